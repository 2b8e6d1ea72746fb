#include "engine/platform/pointer.h"

#include <algorithm>
#include <deque>
#include <string>
#include <utility>

#include "engine/platform/clock.h"

namespace {

struct Event {
  enum Kind { press, move, release } kind;
  Point place;
  int seen;
};
std::deque<Event> events;
std::string typed;
bool back_waits = false;

bool held = false, was_held = false;
bool back = false;
Point at;
Pointer::Press pressed;
int frames_shown = 0;

// From the last one that a press may answer to by now
struct Shown {
  int frame;
  double at;  // in run time
};
std::deque<Shown> frames;

void add(Event::Kind kind, Point place) { events.push_back({kind, place, frames_shown}); }

int last_frame_to_answer() {
  const double now = Engine::run_time(), then = now - double(Pointer::reaction_time);
  if (!frames.empty() && frames.back().at > now) frames.clear();  // the clock has begun anew
  frames.push_back({frames_shown, now});
  while (frames.size() > 1 && frames[1].at <= then) frames.pop_front();
  return frames[0].at <= then ? frames[0].frame : frames[0].frame - 1;
}

}  // namespace

bool Pointer::down() { return held; }
bool Pointer::lifted() { return was_held && !held; }
Point Pointer::place() { return at; }
bool Pointer::back_pressed() { return back; }
int Pointer::frame() { return frames_shown + 1; }
const Pointer::Press& Pointer::last_press() { return pressed; }

void Pointer::reset() {
  events.clear();
  held = was_held = back = back_waits = false;
}

void Pointer::press(Point place) { add(Event::press, place); }
void Pointer::move(Point place) { add(Event::move, place); }
void Pointer::release() { add(Event::release, {}); }
void Pointer::press_back() { back_waits = true; }
void Pointer::type(const char* text) { typed += text; }

// A frame takes the moves up to the next press or release and no more, so however fast the finger is, each press and
// each release shows for a frame, and at the place where it happened.
void Pointer::sample() {
  back = std::exchange(back_waits, false);
  was_held = held;
  for (const int latest = last_frame_to_answer(); Event & event : events) event.seen = std::min(event.seen, latest);
  while (!events.empty()) {
    const Event event = events.front();
    events.pop_front();
    if (event.kind == Event::press) pressed = {pressed.number + 1, event.place, event.seen, frame()};
    if (event.kind == Event::press || (event.kind == Event::move && held)) at = event.place;
    if (event.kind == Event::move) continue;
    held = event.kind == Event::press;
    if (was_held != held) return;
  }
}

void Pointer::frame_is_shown() { ++frames_shown; }

std::string Pointer::take_typed() { return std::exchange(typed, {}); }
