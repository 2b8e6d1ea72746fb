#include "engine/gui/recording.h"

#include "engine/frame.h"

namespace {

std::vector<Drawn> written;
std::vector<std::string> handed_over;

std::string without_color_codes(std::string_view text) {
  std::string plain;
  for (std::size_t i = 0; i < text.size(); ++i) {
    if (text[i] == '\x1e')
      ++i;  // and the character behind it
    else
      plain += text[i];
  }
  return plain;
}

// What was drawn last lies on top; a whole text is a better find than a part of one.
template <class Fits>
const Drawn* topmost(Fits fits) {
  for (auto drawn = written.rbegin(); drawn != written.rend(); ++drawn)
    if (fits(*drawn)) return &*drawn;
  return nullptr;
}

}  // namespace

void Recording::start(bool wanted) {
  on = wanted;
  written.clear();
  handed_over.clear();
}
void Recording::clear() { written.clear(); }

void Recording::note(Drawn::Kind kind, std::string_view name, Rect on_screen, Color color) {
  written.push_back({kind, kind == Drawn::picture ? std::string(name) : without_color_codes(name), on_screen, color});
}
void Recording::note_opened(std::string_view what) { handed_over.emplace_back(what); }

const std::vector<Drawn>& Recording::drawn() { return written; }
const std::vector<std::string>& Recording::opened() { return handed_over; }

const Drawn* Recording::find_text(std::string_view text) {
  const Drawn* const whole = topmost([&](const Drawn& d) { return d.kind != Drawn::picture && d.name == text; });
  if (whole) return whole;
  return topmost([&](const Drawn& d) { return d.kind != Drawn::picture && d.name.find(text) != std::string::npos; });
}

const Drawn* Recording::find_picture(std::string_view name) {
  return topmost([&](const Drawn& d) { return d.kind == Drawn::picture && d.name == name; });
}
