// The finger: it taps buttons, drags lists and lets them glide on. Screens use Button and ScrollList, which stand on
// it.
//
// A touch counts only for what the player saw when it began: a button or a list that was drawn, with nothing over it,
// in a frame that was shown before. What comes later under his finger, by itself or by his last tap, it does not touch;
// nor what has come into a row of a list since, if the list tells what its rows hold (ui/base/scroll_list.h).
//
// A button may get another meaning, by a reply or by itself (renew_buttons). Then it takes neither the touch that began
// before nor a second tap at the same place, which may be habit. Nor does anything behind the last box that he has
// closed take such a tap (box_has_closed).
#pragma once
#include <cstdint>

#include "core/geometry.h"

// Whether a thing was drawn in this pass with nothing over it, and since when it has been.
class Presence {
 public:
  void renew();  // it is drawn
  void begin_no_earlier(int frame);
  bool now() const;
  int since() const { return since_; }  // the first of these frames
  bool in_list() const { return in_list_; }

 private:
  std::uint64_t sheet_ = 0;
  int since_ = 0;
  bool in_list_ = false;
};

// What has been drawn so far lies under something now, and takes no touch. Popups, boxes and draw_dialog do this on
// every pass.
void cover_buttons();

// For the toolkit. Places are in pixels.
namespace Touch {

void end();  // a scene, a popup or a box takes over: whatever is drawn from now on is new to the player
void begin_pass();
void box_has_closed();  // who closes one after another taps once too often: that touches nothing behind the last
void box_has_opened();
void renew_buttons();        // they may stand for something else now
void begin_row(int filled);  // what is drawn from now on stands in a row that holds it since that frame; 0: in none
void name_front();           // what was drawn last takes the touch, whatever is drawn over it in this pass
void read();  // what the finger does to what has been drawn: by whoever lies in front; once a frame is enough

void add_button(const void* button, const Rect& place, const Presence& there);
// position is how far the content has moved up, in design units, and last is the end of its way.
void add_list(const void* list, float position, float last, const Rect& place, const Presence& there);
float drags(const void* list);  // how far since it was last drawn, in design units; told once

bool presses(const void* button);
bool covers(const Rect& place, const Presence& there);  // the touch began here and is, or ended, here
bool taps(const Rect& place, const Presence& there);    // true once, for the first that asks and is meant
Point place();                                          // where the finger is, or was lifted
Point place_in_list();                                  // the same on what it went down on, as that was drawn last

Rect overlap(const Rect& a, const Rect& b);  // empty if there is none

}  // namespace Touch
