#include "engine/gui/recording.h"

#include "engine/gui/gui_pass.h"
#include "engine/platform/device.h"

namespace {

std::vector<Drawn> written;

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
}
void Recording::clear() { written.clear(); }

void Recording::note(Drawn::Kind kind, std::string_view name, Rect on_screen, Color color) {
  written.push_back({kind, kind == Drawn::picture ? std::string(name) : without_color_codes(name), on_screen, color});
}

void Recording::note_text(std::string_view text, Rect place, Color color) {
  if (!on || !gui_pass.shown || text.empty()) return;
  const Box box = gui_pass.on_screen(place);
  if (box.meets(gui_pass.clip)) note(Drawn::text, text, box.rect(), color);
}

const std::vector<Drawn>& Recording::drawn() { return written; }
const std::vector<std::string>& Recording::opened() { return Device::opened(); }

const Drawn* Recording::find_text(std::string_view text) {
  const Drawn* const whole = topmost([&](const Drawn& d) { return d.kind != Drawn::picture && d.name == text; });
  if (whole) return whole;
  return topmost([&](const Drawn& d) { return d.kind != Drawn::picture && d.name.find(text) != std::string::npos; });
}

const Drawn* Recording::find_picture(std::string_view name) {
  return topmost([&](const Drawn& d) { return d.kind == Drawn::picture && d.name == name; });
}
