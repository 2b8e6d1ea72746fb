#include "ui/base/tap.h"

#include "ui/base/scroll.h"

Button& Button::operator=(const Rect& drawn) {
  place_ = DrawF::gScrollStart ? Touch::overlap(drawn, DrawF::scroll_window()) : drawn;
  if (place_ == Rect{}) return *this;
  there_.renew();
  Touch::add_button(this, place_, there_);
  return *this;
}

bool Button::down() const { return Touch::presses(this); }
bool Button::touched() const { return place() != Rect{} && Touch::covers(place_); }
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
