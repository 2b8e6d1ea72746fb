#include "engine/platform/pointer.h"

#include <deque>
#include <string>
#include <utility>

namespace {

struct Event {
  enum Kind { press, move, release } kind;
  Point place;
};
std::deque<Event> events;
std::string typed;
bool back_waits = false;

bool held = false;
bool back = false;
Point at;

}  // namespace

bool Pointer::down() { return held; }
Point Pointer::place() { return at; }
bool Pointer::back_pressed() { return back; }

void Pointer::reset() {
  events.clear();
  held = back = back_waits = false;
}

void Pointer::press(Point place) { events.push_back({Event::press, place}); }
void Pointer::move(Point place) { events.push_back({Event::move, place}); }
void Pointer::release() { events.push_back({Event::release, {}}); }
void Pointer::press_back() { back_waits = true; }
void Pointer::type(const char* text) { typed += text; }

// A frame takes the moves up to the next press or release and no more, so however fast the finger is, each press and
// each release shows for a frame, and at the place where it happened.
void Pointer::sample() {
  back = std::exchange(back_waits, false);
  while (!events.empty()) {
    const Event event = events.front();
    events.pop_front();
    if (event.kind != Event::release) at = event.place;
    if (event.kind == Event::move) continue;
    const bool was_held = std::exchange(held, event.kind == Event::press);
    if (was_held != held) return;
  }
}

std::string Pointer::take_typed() { return std::exchange(typed, {}); }
