#include "ui/dialogs/key_pads.h"

#include <string>
#include <string_view>

#include "core/text.h"
#include "engine/gui/gui.h"
#include "state/frame.h"
#include "ui/base/boxes.h"
#include "ui/base/buttons.h"
#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/base/textures.h"
#include "ui/dialogs/modal_box.h"

namespace KeyPads {
namespace {

// Keys that do more than type their letter
constexpr char back = '<', ok = '>', capitals = '^';

// The keys stand 100 apart, from the left edge given.
struct Layout {
  float width, indent;
  struct {
    float left;
    std::string_view keys;
  } rows[4];
};
constexpr Layout layouts[] = {
    {340, 20, {{40, "789"}, {40, "456"}, {40, "123"}, {40, "<0>"}}},
    {1150, 30, {{40, "1234567890<"}, {70, "qwertyuiop"}, {100, "asdfghjkl"}, {30, "^zxcvbnm>"}}}};

const Layout* layout = nullptr;  // none: no pad is shown
int field = 0, longest = 0;
std::string typed;
bool upper_case = false;
Button clear_button, close_button;
Buttons keys;  // by their character

std::string letter(char key) { return {key >= 'a' && key <= 'z' && upper_case ? char(key - 'a' + 'A') : key}; }

void draw_key(char key, float left, float top) {
  constexpr Color blue{0.75f, 0.9f, 1, 1};
  const bool wide = key == capitals || (key == ok && layout == &layouts[letters]);
  const float width = wide ? 120 : 60;
  draw_button(keys[key],
              key == back ? PubF::Texbtn_60x60_backspace
              : wide      ? PubF::Texbtn_120x60
                          : PubF::Texbtn_60x60,
              {left, top, width, 60});
  const auto write = [&](std::string_view text, Color color) {
    DrawF::DrawText(text, left, top, width, 60, 1.1f, color, Gui::color, Align::centre);
  };
  if (key == ok) return write("OK", blue);
  if (key == capitals) return write("CAPS", PubF::gDefaultWhite);
  if (key != back)
    DrawF::DrawText(letter(key), left + 3, top - 3, 60, 60, 2, PubF::gDefaultWhite, Gui::color, Align::centre);
}

void press_key(char key) {
  switch (key) {
    case back: typed = PubF::Left(typed, PubF::Len(typed) - 1); break;
    case capitals: upper_case = !upper_case; break;
    case ok:
      MsgBoxF::gInputBoxText[field] = typed;
      close();
      break;
    default:
      if (PubF::Len(typed) < longest) typed += letter(key);
  }
}

}  // namespace

void open(Pad pad, int field_to_edit, int longest_text) {
  layout = &layouts[pad];
  field = field_to_edit;
  longest = longest_text;
  typed = MsgBoxF::gInputBoxText[field];
}

void close() { layout = nullptr; }
bool shown() { return layout != nullptr; }

void draw() {
  DrawF::Draw_Dark_BG();
  cover_buttons();
  const BoxPlace box = layout == &layouts[letters]
                           ? BoxF::Draw_NewBox(BoxLook::popup, 60, 250, layout->width, 470, true)
                           : BoxF::Draw_NewBox(BoxLook::popup, layout->width, 470, true);
  close_button = box.close_button();
  const float left = box.x + layout->indent, top = box.y + 30;
  BoxF::Draw_NewBar({0, 0.1f, 0.2f, 0.9f}, left, top, 300, 44, typed, PubF::gDefaultWhite, Align::left);
  draw_button(clear_button, PubF::Texbox_close_1[6], {left + 256, top + 4, 38, 38});

  float row_top = box.y + 100;
  for (const auto& row : layout->rows) {
    float key_left = box.x + row.left;
    for (const char key : row.keys) {
      draw_key(key, key_left, row_top);
      key_left += key == capitals ? 150 : 100;
    }
    row_top += 90;
  }
}

void tap() {
  if (clear_button.clicked(SoundF::AudClose)) return typed.clear();
  if (close_button.clicked(SoundF::AudClose)) return close();
  const auto key = keys.clicked();
  if (!key) return;
  const bool types = *key != back && *key != ok && *key != capitals;
  SoundF::play(types ? SoundF::AudSelect : SoundF::AudClose);
  press_key(char(*key));
}

}  // namespace KeyPads
