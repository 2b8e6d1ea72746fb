// A field is known by its place: the caller keeps its text and calls it on each pass.
#include "engine/gui/text_field.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <string>
#include <utility>
#include <vector>

#include "core/text.h"
#include "engine/gui/canvas.h"
#include "engine/gui/gui_pass.h"
#include "engine/gui/letters.h"
#include "engine/gui/recording.h"
#include "engine/platform/clock.h"
#include "engine/platform/pointer.h"

namespace {

struct Field {
  Box place;
  int since;  // the first frame in which it was there, with nothing over it
  bool covered = false;
};
std::vector<Field> fields;         // of this pass
std::vector<Field> fields_before;  // of the frame that was shown last

// The one field that has it.
struct {
  bool on = false;
  Box place;
  std::size_t caret = 0;  // in bytes
  Point shift;            // of a text that is larger than its field, so that the caret shows
  double since = 0;       // the last key, from which the caret blinks
} focus;

std::string typed;     // in this frame; the first pass applies it
std::string composed;  // what the input method shows and may still change
std::string settled;   // what was composed when its field was left, which has taken it
int last_press = 0;
bool pressed = false;  // in this frame

// It may slide in with its box.
bool same_field(const Box& a, const Box& b) {
  const Rect one = a.rect(), other = b.rect();
  return std::abs(one.width - other.width) < 1 && std::abs(one.height - other.height) < 1 && a.meets(b);
}

int since(const Box& place) {
  const auto before = std::ranges::find_if(fields_before, [&](const Field& f) { return same_field(f.place, place); });
  return before == fields_before.end() || before->covered ? Pointer::frame() : before->since;
}

// All that stands on the screen stretches with it: the fields are still the same.
void follow_screen() {
  static Point screen;
  const Point before = std::exchange(screen, {gui_pass.clip.right, gui_pass.clip.bottom});
  if (before == screen || before == Point{}) return;
  const auto stretch = [by = Point{screen.x / before.x, screen.y / before.y}](Box& place) {
    place = {place.left * by.x, place.top * by.y, place.right * by.x, place.bottom * by.y};
  };
  stretch(focus.place);
  for (Field& field : fields_before) stretch(field.place);
}

std::string settle() {
  if (!composed.empty()) settled = composed;
  return std::exchange(composed, "");
}

void set_focus(bool on) {
  if (on && Canvas::on && !SDL_IsTextInputActive()) SDL_StartTextInput();  // he may have put the keyboard away
  if (focus.on == on) return;
  focus.on = on;
  if (on) return;  // what is being composed already goes on in the field
  settle();
  if (Canvas::on) SDL_StopTextInput();
}

// ---- the text

// As others will read it
std::string cleaned(std::string_view text, bool lines) {
  std::string clean;
  for (std::size_t at = 0; at < text.size();) {
    const std::size_t start = at;
    const char32_t code = next_character(text, at);
    if (code == '\r' || (code == '\n' && (start == 0 || text[start - 1] != '\r'))) {
      if (lines) clean += '\r';
    } else if (code >= ' ' && code != char32_t(Key::erase) && !only_changes_another(code)) {
      clean += text.substr(start, at - start);
    }
  }
  return clean;
}

bool within_character(std::string_view text, std::size_t at) { return at < text.size() && (text[at] & 0xC0) == 0x80; }

std::size_t before(std::string_view text, std::size_t at) {
  while (at > 0 && within_character(text, --at)) {}
  return at;
}

std::size_t after(std::string_view text, std::size_t at) {
  while (at < text.size() && within_character(text, ++at)) {}
  return at;
}

void erase(std::string& text, std::size_t from, std::size_t to) {
  text.erase(from, to - from);
  focus.caret = from;
}

void press_key(std::string& text, char key) {
  switch (key) {
    case Key::left: focus.caret = before(text, focus.caret); break;
    case Key::right: focus.caret = after(text, focus.caret); break;
    case Key::home: focus.caret = 0; break;
    case Key::end: focus.caret = text.size(); break;
    case Key::back: erase(text, before(text, focus.caret), focus.caret); break;
    case Key::erase: erase(text, focus.caret, after(text, focus.caret)); break;
    default: break;
  }
}

void edit(std::string& text, int max_length, bool lines) {
  focus.since = Engine::run_time();
  for (std::size_t at = 0; at < typed.size() && focus.on;) {
    const auto is_letter = [&](char c) {
      return (c < 0 || c >= ' ' || (lines && (c == '\r' || c == '\n'))) && c != Key::erase;
    };
    const std::size_t end =
        std::size_t(std::find_if_not(typed.begin() + std::ptrdiff_t(at), typed.end(), is_letter) - typed.begin());
    const std::string letters = PubF::Left(cleaned(typed.substr(at, end - at), lines), max_length - PubF::Len(text));
    text.insert(focus.caret, letters);
    focus.caret += letters.size();
    if (end < typed.size()) press_key(text, typed[end]);
    if (end < typed.size() && (typed[end] == '\r' || typed[end] == '\n')) set_focus(false);  // the line is finished
    at = end + 1;
  }
}

// ---- what is seen of it

constexpr std::string_view dot = "•";

std::string hidden(std::string_view text) {
  std::string dots;
  for (std::size_t at = 0; at < text.size(); at = after(text, at)) dots += dot;
  return dots;
}

// The letter before which the caret stands.
const Letter& letter_at(const std::vector<Letter>& letters, std::size_t place) {
  return *std::ranges::find_if(letters, [&](const Letter& letter) { return letter.at >= place; });
}

// How far the text must move so that a stretch of it, from the caret to its far side, lies within the field.
float shift_for(float near, float far, float room) { return near < 0 ? -near : std::min(0.f, room - far); }

void show(Rect place, std::string seen, std::size_t caret, const Gui::FieldStyle& style, bool here) {
  const std::string composing = style.secret ? hidden(composed) : composed;
  if (here) seen.insert(caret, composing);
  const Box box = gui_pass.on_screen(place);
  gui_pass.open_group(place);
  const Rect inner{0, 0, place.width, place.height};
  const std::vector<Letter>& letters = Letters::set(seen, inner, style);
  if (!here || letters.empty()) {
    Letters::draw(inner);
  } else {
    constexpr float width = 2;
    const float height = Letters::line_height(style);
    const Point pen = letter_at(letters, caret + composing.size()).pen;
    focus.shift = {shift_for(pen.x, pen.x + width, box.right - box.left),
                   shift_for(pen.y - height * 0.75f, pen.y + height * 0.25f, box.bottom - box.top)};
    Letters::draw(inner, focus.shift);
    const float x = std::round(box.left + pen.x + focus.shift.x), y = box.top + pen.y + focus.shift.y;
    const Box bar{x, y - height * 0.75f, x + width, y + height * 0.15f};
    if (!composing.empty()) {
      const float from = box.left + letter_at(letters, caret).pen.x + focus.shift.x;
      Canvas::add_plain({from, y + height * 0.1f, x, y + height * 0.1f + 1});
    }
    if (std::fmod(Engine::run_time() - focus.since, 1.0) < 0.5) Canvas::add_plain(bar);
    const SDL_Rect below{int(bar.left), int(bar.top), int(width), int(height)};
    SDL_SetTextInputRect(&below);
  }
  gui_pass.close_group();
}

std::size_t nearest_letter(Rect place, std::string_view text, const Gui::FieldStyle& style, Point finger) {
  const Box box = gui_pass.on_screen(place);
  const Point at{finger.x - box.left - focus.shift.x, finger.y - box.top - focus.shift.y};
  const float line = Letters::line_height(style);
  const auto distance = [&](const Letter& letter) {
    const float lines = std::round((letter.pen.y - line * 0.3f - at.y) / line);
    return std::abs(lines) * 10000 + std::abs(letter.pen.x - at.x);
  };
  const std::vector<Letter>& letters = Letters::set(style.secret ? hidden(text) : text, place, style);
  const auto nearest = std::ranges::min_element(letters, {}, distance);
  if (nearest == letters.end()) return text.size();
  if (!style.secret) return nearest->at;
  std::size_t caret = 0;
  for (std::size_t dots = nearest->at / dot.size(); dots > 0; --dots) caret = after(text, caret);
  return caret;
}

}  // namespace

void TextFields::begin_pass(bool shown) {
  fields.clear();
  any = false;
  if (shown) return;
  follow_screen();
  typed = Pointer::take_typed();
  const int press = Pointer::last_press().number;
  pressed = std::exchange(last_press, press) != press;
}

void TextFields::end_pass() {
  if (!gui_pass.shown) return;
  const auto live = std::ranges::find_if(
      fields, [](const Field& field) { return !field.covered && same_field(field.place, focus.place); });
  if (live == fields.end()) set_focus(false);
  fields_before = fields;
}

void TextFields::compose(std::string_view text) {
  composed = text;
  if (!text.empty()) settled.clear();
}

// Some input methods still write what has been settled, in one piece or several, when the next field has the focus.
void TextFields::write(const std::string& text) {
  if (settled.starts_with(text)) return void(settled.erase(0, text.size()));
  settled.clear();
  Pointer::type(text.c_str());
}

void TextFields::press_key() {
  if (focus.on) settled.clear();
}

void TextFields::cover(const Box& picture) {
  for (Field& field : fields) field.covered = field.covered || picture.holds(field.place);
}

std::string Gui::text_field(Rect place, std::string_view given, int max_length, const FieldStyle& style) {
  std::string text = PubF::Left(cleaned(given, style.lines), max_length);
  const Box box = gui_pass.on_screen(place);
  const auto has_focus = [&] { return focus.on && same_field(focus.place, box); };
  const Point finger = Pointer::place();
  const bool is_here =
      pressed && since(box) <= Pointer::last_press().seen && box.holds(finger) && gui_pass.clip.holds(finger);
  // In the second pass: the field that he leaves, above or below, has taken its letters in the first.
  if (gui_pass.shown && is_here) {
    if (!has_focus()) focus.shift = {};
    set_focus(true);
    focus.place = box;
    focus.caret = nearest_letter(place, text, style, finger);
    focus.since = Engine::run_time();
  }
  if (has_focus()) {
    focus.place = box;
    focus.caret = std::min(focus.caret, text.size());
    while (within_character(text, focus.caret)) --focus.caret;
    const bool leaves = pressed && !is_here;
    if (leaves || (pressed && !SDL_IsTextInputActive())) typed += settle();  // he sees them in the field already
    if (!gui_pass.shown && !typed.empty()) edit(text, max_length, style.lines);
    if (leaves) set_focus(false);
  }
  fields.push_back({box, since(box)});
  TextFields::any = true;
  if (!gui_pass.shown) return text;
  const std::string seen = style.secret ? hidden(text) : text;
  if (Recording::on) Recording::note(Drawn::field, seen, box.rect(), color);
  const std::string_view front = std::string_view(text).substr(0, focus.caret);
  if (Canvas::on)
    show(place, seen, style.secret && has_focus() ? hidden(front).size() : focus.caret, style, has_focus());
  return text;
}

bool Gui::typing() { return focus.on; }
