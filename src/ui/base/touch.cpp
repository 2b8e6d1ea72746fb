#include "ui/base/touch.h"

#include <algorithm>
#include <cmath>
#include <optional>
#include <utility>

#include "engine/platform/pointer.h"
#include "state/frame.h"
#include "ui/base/inspection.h"
#include "ui/base/motion.h"
#include "ui/base/ripples.h"
#include "ui/base/scale.h"
#include "ui/base/scroll.h"

namespace {

// Design units
constexpr float slack = 2;       // a finger never rests quite still
constexpr float trembling = 16;  // what a list may follow a finger that only taps: over 1 mm
constexpr float shortest_flick = 100;
constexpr float same_place = 50;  // a double tap strays no further

// ms
constexpr float longest_flick = 300, longest_tap = 2500, glide_time = 1500;

struct ButtonPlace {
  const void* button;
  Rect place;
  Presence there;
};
struct ListPlace {
  const void* list;
  float position, last;
  Rect place;
  int since;
};

// Each pass draws on a new sheet, and so does what covers the one before. Only what is on the front sheet is there: the
// last one, unless an earlier one was named.
std::uint64_t sheet = 1, named_front = 0, front_before = 0;  // the last: of the pass before
int buttons_since = 0;                                       // then they may have got another meaning
std::optional<Since> box_closed;                             // and no other has opened
int row_filled = 0;                                          // since this frame it holds what is drawn now
std::vector<ButtonPlace> buttons;
std::vector<ListPlace> lists;

// Of neighbours that share an edge, only one has it: else the guide would let a tap beside its button through.
bool inside(Point point, const Rect& rect) {
  return point.x >= rect.x && point.x < rect.x + rect.width && point.y >= rect.y && point.y < rect.y + rect.height;
}

float size(const ButtonPlace& button) { return button.place.width * button.place.height; }

// One touch, from where the finger goes down to the end of the glide that may follow it.
class Finger {
 public:
  void read() {
    if (std::exchange(frame_, Pointer::frame()) == Pointer::frame()) return;
    if (phase_ == lifted) end();
    if (Pointer::last_press().number != press_.number) begin(Pointer::last_press());
    if (phase_ == down) move(Pointer::place());
    if (phase_ == down && !Pointer::down()) lift();
    if (phase_ != down) glide();
  }

  bool presses(const void* button) const { return phase_ == down && on_button_ && button == button_; }

  bool covers(const Rect& place, const Presence& there) const {
    const Point began = press_.place;
    if (!list_ || !there.in_list()) return inside(began, place) && inside(at_, place);
    const Point now = place_in_list();
    return inside({began.x, now.y}, place) && inside(now, place);
  }

  bool taps(const Rect& place, const Presence& there) {
    if (phase_ != lifted || !saw_button(there.since()) || !covers(place, there) || !may_tap_) return false;
    may_tap_ = false;
    ++Inspection::taps_taken;
    return true;
  }

  float drags(const void* list) { return list == list_ ? std::exchange(step_, 0) : 0; }

  Point place() const { return at_; }

  // A list carries along what the touch began on. It has not yet been drawn with the last step.
  Point place_in_list() const { return list_ ? Point{at_.x, press_.place.y - carried_ + PubF::AHeight(step_)} : at_; }

 private:
  enum Phase { away, down, lifted };

  static bool taps_on_behind_box() { return box_closed && box_closed->ms() < 2000 * Pointer::reaction_time; }
  bool saw(int since) const { return since <= press_.seen; }
  bool came_after(int frame) const { return press_.frame > frame; }  // enough to scroll, which orders nothing
  bool saw_button(int since) const { return saw(since) && (repeats_ ? saw(buttons_since) : came_after(buttons_since)); }

  // A touch that lands on a gliding list only stops it. One that began while a request or a film took none is over.
  void begin(const Pointer::Press& press) {
    const ListPlace* const gliding = glide_left_ > 0 ? own_list() : nullptr;
    const bool stops_glide = gliding && inside(press.place, gliding->place);
    const Point before = press_.place;
    *this = Finger();
    repeats_ = std::hypot(press.place.x - before.x, press.place.y - before.y) < PubF::AHeight(same_place);
    frame_ = Pointer::frame();
    press_ = press;
    at_ = press.place;
    phase_ = press.frame == frame_ ? down : away;
    stopped_glide_ = stops_glide;
    may_tap_ = !stops_glide && !(repeats_ && taps_on_behind_box());
  }

  void move(Point place) {
    const Point before = std::exchange(at_, place);
    press_button();
    drag_list(before);
  }

  void lift() {
    phase_ = lifted;
    if (button_ && (!on_button_ || held_ >= longest_tap)) may_tap_ = false;
    const bool flicked = dragged_ < longest_flick && std::abs(way()) > shortest_flick;
    if (list_ && flicked) glide_left_ = glide_time;
    if (stopped_glide_) speed_ *= 1.5f;  // who flicks again wants to get further
  }

  void end() {
    phase_ = away;
    const bool was_meant =
        std::ranges::any_of(buttons, [&](const ButtonPlace& button) { return saw(button.there.since()); });
    if (may_tap_ && !moves_list_ && was_meant) PubF::start_ripple(at_);
  }

  // Where places lie in each other, the smallest is meant: a button in a row, or one before a tap beside it.
  void press_button() {
    const ButtonPlace* own = nullptr;
    for (const ButtonPlace& button : buttons) {
      const bool is_meant =
          saw_button(button.there.since()) && (button_ ? button.button == button_ : covers(button.place, button.there));
      if (is_meant && (!own || size(button) < size(*own))) own = &button;
    }
    if (own) button_ = own->button;
    on_button_ = own && may_tap_ && covers(own->place, own->there);
    held_ = on_button_ ? held_ + PubF::gTimeElapsed : 0;
  }

  float way() const { return PubF::AHeight_Rev(press_.place.y - at_.y); }

  // The drag, and the glide after it, belong to the list in which the touch began.
  void drag_list(Point before) {
    if (!list_) list_ = list_where_it_began();
    if (!list_) return;
    const float aside = PubF::AWidth_Rev(press_.place.x - at_.x);
    float step = 0;
    if (moves_list_ || std::abs(way()) > slack || std::abs(aside) > slack)
      step = std::exchange(moves_list_, true) ? PubF::AHeight_Rev(before.y - at_.y) : way();
    if (std::abs(way()) > trembling) may_tap_ = false;
    measure(step);
    scroll(step);
  }

  // The speed of the last moments. It went down at the end of its first frame, and was lifted somewhere in the last:
  // that one tells the speed only where slow frames leave no other.
  void measure(float step) {
    constexpr float moment = 40;  // ms
    const float time = PubF::gTimeElapsed;
    if (press_.frame == frame_ || time <= 0) return;
    dragged_ += time;
    if (Pointer::down() || speed_ == 0) speed_ += (step / time - speed_) * (1 - std::exp(-time / moment));
  }

  const void* list_where_it_began() const {
    const void* last = nullptr;  // of those that overlap
    for (const ListPlace& list : lists)
      if (came_after(list.since) && inside(press_.place, list.place)) last = list.list;
    return last;
  }

  ListPlace* own_list() const {
    const auto own = std::ranges::find_if(
        lists, [&](const ListPlace& list) { return list.list == list_ && came_after(list.since); });
    return own == lists.end() ? nullptr : &*own;
  }

  // False when the list is at its end, or gone.
  bool scroll(float step) {
    ListPlace* const list = own_list();
    if (!list) return false;
    const float wanted = list->position + step, reached = std::clamp(wanted, 0.f, list->last);
    const float moved = reached - std::exchange(list->position, reached);
    step_ += moved;
    carried_ += PubF::AHeight(moved);
    return reached == wanted;
  }

  // It slows down evenly until it stands.
  void glide() {
    const float time = std::min(PubF::gTimeElapsed, glide_left_);
    if (time <= 0) return;
    const float slowed = time / glide_left_;
    const bool goes_on = scroll(speed_ * time * (1 - slowed / 2));
    speed_ *= 1 - slowed;
    glide_left_ = goes_on ? glide_left_ - time : 0;
  }

  int frame_ = 0;  // in which it was read
  Phase phase_ = away;
  Pointer::Press press_;
  Point at_{-1, -1};
  bool repeats_ = false;  // at the place of the touch before
  bool may_tap_ = false;  // until something has taken the tap, or it was none

  const void* button_ = nullptr;  // on which it began
  bool on_button_ = false;
  float held_ = 0;  // for so many ms

  const void* list_ = nullptr;  // in which it began
  float step_ = 0;              // which the list has not yet been told
  bool moves_list_ = false, stopped_glide_ = false;
  float carried_ = 0;  // how far the list has followed, in pixels
  float dragged_ = 0;  // for so many ms
  float speed_ = 0;    // design units a ms
  float glide_left_ = 0;
};
Finger finger;

}  // namespace

// It was there if it stood on the front sheet of the pass before. What is drawn again in this pass has been asked.
void Presence::renew() {
  if (sheet_ < front_before) since_ = Pointer::frame();
  sheet_ = sheet;
  in_list_ = DrawF::gScrollStart;
  begin_no_earlier(row_filled);
}

void Presence::begin_no_earlier(int frame) { since_ = std::max(since_, frame); }

bool Presence::now() const { return sheet_ == sheet; }

void cover_buttons() {
  ++sheet;
  Inspection::dialog = {};
  buttons.clear();
  lists.clear();
}

std::vector<Rect> Inspection::buttons() {
  std::vector<Rect> places;
  for (const ButtonPlace& button : ::buttons) places.push_back(button.place);
  return places;
}

namespace Touch {

void end() {
  named_front = 0;
  cover_buttons();
  begin_pass();
}

void begin_pass() {
  front_before = named_front != 0 ? named_front : sheet;
  named_front = 0;
  cover_buttons();
}

void box_has_closed() { box_closed.emplace().begin(); }
void box_has_opened() { box_closed.reset(); }

void renew_buttons() { buttons_since = Pointer::frame(); }

void begin_row(int filled) { row_filled = filled; }

void name_front() { named_front = sheet; }

void read() { finger.read(); }

void add_button(const void* button, const Rect& place, const Presence& there) {
  buttons.push_back({button, place, there});
}

void add_list(const void* list, float position, float last, const Rect& place, const Presence& there) {
  lists.push_back({list, position, last, place, there.since()});
}

float drags(const void* list) { return finger.drags(list); }
bool presses(const void* button) { return finger.presses(button); }
bool covers(const Rect& place, const Presence& there) { return finger.covers(place, there); }
bool taps(const Rect& place, const Presence& there) { return there.now() && finger.taps(place, there); }
Point place() { return finger.place(); }
Point place_in_list() { return finger.place_in_list(); }

Rect overlap(const Rect& a, const Rect& b) {
  const float left = std::max(a.x, b.x), right = std::min(a.x + a.width, b.x + b.width);
  const float top = std::max(a.y, b.y), bottom = std::min(a.y + a.height, b.y + b.height);
  return right > left && bottom > top ? Rect{left, top, right - left, bottom - top} : Rect{};
}

}  // namespace Touch
