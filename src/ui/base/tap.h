// A place that the player can tap. It is declared once, drawn once, and acted on once:
//
//   Button ButAdd;
//   draw_button(ButAdd, PubF::Texbtn_add, {1000, 620});         // in Draw_Main
//   if (ButAdd.clicked(SoundF::AudSelect)) return add_place();  // in MouseUp
//
// A button is there only in the pass that drew it, and inside a scroll view only as far as it shows: nobody has to
// empty one. But it must outlast the pass: one that is made anew each time is always new to the player. A place that
// draws nothing is set on every pass too: ButAll = DrawF::touchable({0, 0, 1280, 720}).
#pragma once
#include <map>
#include <optional>

#include "ui/base/sound.h"
#include "ui/base/touch.h"

class Button {
 public:
  ~Button();
  Button& operator=(const Rect& drawn);  // in pixels, as the drawing operations give it back

  bool down() const;                     // the finger rests on it: it is drawn pressed
  bool clicked(Sound sound = {}) const;  // true once, for the first button asked that the release belongs to
  bool touched() const;                  // the press began here and is, or ended, here; uses nothing up
  Rect place() const;                    // empty while it is not there

 private:
  Rect place_{};
  Presence there_;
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
