// A place that the player can tap. It is declared once, drawn once, and acted on once:
//
//   Button ButAdd;
//   draw_button(ButAdd, PubF::Texbtn_add, {1000, 620});         // in Draw_Main
//   if (ButAdd.clicked(SoundF::AudSelect)) return add_place();  // in MouseUp
//
// A button is there only in the pass that drew it, and inside a scroll view only as far as it shows: nobody has to
// empty one. A place that draws nothing is set on every pass too: ButAll = DrawF::touchable({0, 0, 1280, 720}).
#pragma once
#include <cstdint>
#include <map>
#include <optional>

#include "ui/base/sound.h"
#include "ui/base/touch.h"

class Button {
 public:
  Button& operator=(const Rect& drawn);  // in pixels, as the drawing operations give it back

  bool down() const;                     // the finger rests on it: it is drawn pressed
  bool clicked(Sound sound = {}) const;  // true once, for the first button asked that the release belongs to
  bool touched() const;                  // the press began here and is, or ended, here; uses nothing up
  Rect place() const;                    // empty while it is not there

 private:
  Rect place_{};
  std::uint64_t drawn_on_ = 0;  // see Touch::sheet
};

// Buttons of one kind, told apart by any number: tabs, tiles, the button in each row of a list.
//
//   draw_text_button(ButTab[tab], name, {left, top, 200}, {.ground = Ground::gold});
//   if (const auto tab = ButTab.clicked(SoundF::AudSelect)) return show(*tab);
class Buttons {
 public:
  Button& operator[](int number) { return buttons_[number]; }
  std::optional<int> clicked(Sound sound = {}) const;

 private:
  std::map<int, Button> buttons_;
};

// What has been drawn so far lies under something now, and takes no touch. Popups, boxes and draw_dialog do this.
void cover_buttons();

// For the toolkit: what the pass has drawn to be touched, and what the finger does to it.
namespace Touch {

void begin_pass();
void read();  // once a frame, by whoever lies in front, when it has drawn itself

// Counts up with every pass and every cover. Only what was drawn on the present sheet is there.
std::uint64_t sheet();

// An area, in pixels, that the finger can drag. Gives back how far it has in this frame, in design units.
float drag_area(const void* owner, const Rect& area);

Rect overlap(const Rect& a, const Rect& b);  // empty if there is none
bool click(const Rect& place, Sound sound);  // takes the release, if it belongs there

}  // namespace Touch
