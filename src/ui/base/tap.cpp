#include "ui/base/tap.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/gui/gui.h"
#include "ui/base/inspection.h"
#include "ui/base/scale.h"
#include "ui/base/scroll.h"

namespace {

struct DragArea {
  const void* owner;
  Rect place;
};

// What the finger does in a frame. A button shows it in the next pass, a list moves in the next frame.
struct Finger {
  Rect held{};
  const void* dragged = nullptr;
  float step = 0;
};

std::uint64_t present_sheet = 1;
std::vector<Rect> places;
std::vector<DragArea> drag_areas;
Finger finger, last_finger;

// Where places lie in each other, the smallest is meant: a button in a row, or one before a tap beside it.
void find_held_place() {
  if (Control2F::gMouseStatus != Control2F::pressed && Control2F::gMouseStatus != Control2F::on_button) return;
  std::ranges::sort(places, {}, [](const Rect& place) { return place.width * place.height; });
  const auto held = std::ranges::find_if(places, Control2F::isMouseDown);
  if (held != places.end()) finger.held = *held;
}

// The drag, and the glide after it, belong to the area in which the press began.
void drag() {
  for (auto area = drag_areas.rbegin(); area != drag_areas.rend(); ++area) {
    if (!PubF::isMouseOver(area->place, Control2F::gMouseStartPos.x, Control2F::gMouseStartPos.y)) continue;
    finger.dragged = area->owner;
    finger.step = Control2F::isMouseMove(area->place);
    return;
  }
}

}  // namespace

Button& Button::operator=(const Rect& drawn) {
  place_ = DrawF::gScrollStart ? Touch::overlap(drawn, DrawF::scroll_window()) : drawn;
  drawn_on_ = present_sheet;
  if (place_ != Rect{}) places.push_back(place_);
  return *this;
}

bool Button::down() const { return place_ != Rect{} && place_ == finger.held; }
bool Button::clicked(Sound sound) const { return Touch::click(place(), sound); }
bool Button::touched() const { return place() != Rect{} && Control2F::CheckMouseDown(place_); }
Rect Button::place() const { return drawn_on_ == present_sheet ? place_ : Rect{}; }

std::optional<int> Buttons::clicked(Sound sound) const {
  if (Control2F::gMouseStatus != Control2F::released) return {};
  for (const auto& [number, button] : buttons_)
    if (button.clicked(sound)) return number;
  return {};
}

void cover_buttons() {
  ++present_sheet;
  places.clear();
  drag_areas.clear();
}

std::span<const Rect> Inspection::buttons() { return places; }

namespace Touch {

void begin_pass() {
  cover_buttons();
  if (Gui::takes_input()) last_finger = std::exchange(finger, {});
}

void read() {
  Control2F::MousePos();
  find_held_place();
  drag();
}

std::uint64_t sheet() { return present_sheet; }

float drag_area(const void* owner, const Rect& area) {
  drag_areas.push_back({owner, area});
  return owner == last_finger.dragged ? std::exchange(last_finger.step, 0) : 0;
}

Rect overlap(const Rect& a, const Rect& b) {
  const float left = std::max(a.x, b.x), right = std::min(a.x + a.width, b.x + b.width);
  const float top = std::max(a.y, b.y), bottom = std::min(a.y + a.height, b.y + b.height);
  return right > left && bottom > top ? Rect{left, top, right - left, bottom - top} : Rect{};
}

bool click(const Rect& place, Sound sound) {
  if (!Control2F::isMouseUp(place)) return false;
  if (sound) SoundF::play(sound);
  return true;
}

}  // namespace Touch
