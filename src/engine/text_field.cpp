// Fields that the player types into. A field is known by its place: the caller keeps its text and calls it on each
// pass.
#include <algorithm>
#include <vector>

#include "core/text.h"
#include "engine/frame.h"
#include "engine/gui.h"
#include "engine/gui_pass.h"
#include "engine/pointer.h"

namespace {

struct Field {
  Box place;
  bool covered = false;
};
std::vector<Field> fields;         // of this pass
std::vector<Field> fields_before;  // of the pass that was shown last

struct {
  bool on = false;
  Box place;
  std::size_t caret = 0;  // in bytes
} focus;

std::string typed;     // in this frame; the first pass applies it
bool pressed = false;  // in this frame, for the first time
bool was_down = false;

bool same_place(const Box& a, const Box& b) { return a.left == b.left && a.top == b.top; }

std::string cleaned(std::string_view text, bool lines) {
  std::string clean;
  for (std::size_t i = 0; i < text.size(); ++i) {
    const char c = text[i];
    const bool line_end = c == '\n' || c == '\r';
    if (line_end && c == '\n' && i > 0 && text[i - 1] == '\r') continue;
    if (line_end && lines) clean += '\r';
    if (static_cast<unsigned char>(c) >= ' ' && c != Key::erase) clean += c;
  }
  return clean;
}

std::size_t before(std::string_view text, std::size_t at) {
  while (at > 0 && (text[--at] & 0xC0) == 0x80) {}
  return at;
}

std::size_t after(std::string_view text, std::size_t at) {
  if (at < text.size()) next_character(text, at);
  return at;
}

void insert(std::string& text, std::string_view piece, int max_length) {
  const int room = max_length - PubF::Len(text);
  const std::string fits = PubF::Left(piece, room);
  text.insert(focus.caret, fits);
  focus.caret += fits.size();
}

void edit(std::string& text, int max_length, bool lines) {
  std::string letters;
  const auto flush = [&] {
    if (!letters.empty()) insert(text, cleaned(letters, lines), max_length);
    letters.clear();
  };
  for (const char c : typed) {
    const bool key = (c >= 0 && c < ' ' && c != '\n' && c != '\r') || c == Key::erase;
    if (!key && (lines || (c != '\n' && c != '\r'))) {
      letters += c;
      continue;
    }
    flush();
    switch (c) {
      case Key::left: focus.caret = before(text, focus.caret); break;
      case Key::right: focus.caret = after(text, focus.caret); break;
      case Key::home: focus.caret = 0; break;
      case Key::end: focus.caret = text.size(); break;
      case Key::back: {
        const std::size_t from = before(text, focus.caret);
        text.erase(from, focus.caret - from);
        focus.caret = from;
        break;
      }
      case Key::erase: text.erase(focus.caret, after(text, focus.caret) - focus.caret); break;
      case Key::enter:
      case '\n': focus.on = false; return;  // a line that is finished
      default: break;
    }
  }
  flush();
}

}  // namespace

void TextFields::begin_pass(bool shown) {
  fields.clear();
  any = false;
  if (shown) return;
  typed = Pointer::take_typed();
  pressed = Pointer::down() && !was_down;
  was_down = Pointer::down();
}

void TextFields::end_pass() {
  if (!gui_pass.shown) return;
  const auto live = std::ranges::find_if(
      fields, [](const Field& field) { return !field.covered && same_place(field.place, focus.place); });
  if (live == fields.end()) focus.on = false;
  fields_before = fields;
}

void TextFields::cover(const Box& picture) {
  for (Field& field : fields) field.covered = field.covered || picture.holds(field.place);
}

std::string Gui::text_field(Rect place, std::string_view given, int max_length, const FieldStyle& style) {
  std::string text = PubF::Left(cleaned(given, style.lines), max_length);
  const Box box = gui_pass.on_screen(place);
  const auto last = std::ranges::find_if(fields_before, [&](const Field& f) { return same_place(f.place, box); });
  const bool covered = last != fields_before.end() && last->covered;
  bool here = focus.on && same_place(focus.place, box);
  if (!gui_pass.shown && pressed) {
    const bool hit = box.holds(Pointer::place()) && gui_pass.clip.holds(Pointer::place()) && !covered;
    if (hit) focus = {true, box, text.size()};
    if (here && !hit) focus.on = false;
    here = hit;
  }
  focus.caret = here ? std::min(focus.caret, text.size()) : focus.caret;
  if (here && !gui_pass.shown && !typed.empty()) edit(text, max_length, style.lines);
  fields.push_back({box});
  TextFields::any = true;
  if (gui_pass.shown && Recording::on()) {
    std::string seen = text;
    if (style.secret) seen.assign(static_cast<std::size_t>(PubF::Len(text)), '*');
    Recording::note(Drawn::field, seen, box.rect(), color);
  }
  return text;
}

bool Gui::typing() { return focus.on; }
