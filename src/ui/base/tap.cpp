#include "ui/base/tap.h"

#include <string>
#include <utility>

#include "core/fault.h"
#include "core/text.h"
#include "engine/platform/pointer.h"
#include "ui/base/scroll.h"

// What closes a screen or a popup goes by Touch::end, and nothing of it is there any more.
Button::~Button() {
  if (place_ == Rect{} || !there_.now() || there_.since() != Pointer::frame()) return;
  static bool told = false;
  if (std::exchange(told, true)) return;
  report_fault("The button at " + PubF::CStr(int(place_.x)) + ", " + PubF::CStr(int(place_.y)),
               "ends with the pass that drew it, so no tap ever counts: make it a member");
}

Button& Button::operator=(const Rect& drawn) {
  place_ = DrawF::gScrollStart ? Touch::overlap(drawn, DrawF::scroll_window()) : drawn;
  if (place_ == Rect{}) return *this;
  there_.renew();
  Touch::add_button(this, place_, there_);
  return *this;
}

bool Button::down() const { return Touch::presses(this); }
bool Button::touched() const { return place() != Rect{} && Touch::covers(place_, there_); }
Rect Button::place() const { return there_.now() ? place_ : Rect{}; }

bool Button::clicked(Sound sound) const {
  if (place_ == Rect{} || !Touch::taps(place_, there_)) return false;
  if (sound) SoundF::play(sound);
  return true;
}

std::optional<int> Buttons::clicked(Sound sound) const {
  for (const auto& [number, button] : buttons_)
    if (button.clicked(sound)) return number;
  return {};
}
