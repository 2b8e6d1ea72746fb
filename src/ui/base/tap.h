// A place that the player can tap. A screen draws it anew on every pass, and says what a tap on it does:
//
//   ButAdd = DrawF::DrawButtonDown(PubF::Texbtn_add, 1000, 620, ButAdd.down);  // drawing
//   press({&ButAdd, &ButBack});                                                // MouseDown
//   if (ButAdd.clicked(SoundF::AudSelect)) return add_place();                 // MouseUp
#pragma once
#include <initializer_list>

#include "ui/base/sound.h"
#include "ui/base/touch.h"

struct Button {
  Rect place{};       // in pixels; empty as long as it is not drawn, and then it takes no tap
  bool down = false;  // held: it is drawn pressed

  Button& operator=(const Rect& drawn) {
    place = drawn;
    return *this;
  }
  void clear() { *this = Button{}; }

  // True once, for the one button that the release belongs to.
  bool clicked(Sound sound = {}) const {
    if (!Control2F::isMouseUp(place)) return false;
    if (sound) SoundF::SoundPlay(0, sound, SoundF::gSoundVolume, false);
    return true;
  }
};

// Where places overlap, the first one takes the press.
inline void press(std::initializer_list<Button*> buttons) {
  for (Button* const button : buttons) button->down = Control2F::isMouseDown(button->place);
}
