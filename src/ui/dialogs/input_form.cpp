// The input box on the screen: its fields, its buttons, and what a tap on them does.
#include <algorithm>
#include <array>
#include <string>
#include <utility>

#include "core/checks.h"
#include "core/text.h"
#include "engine/gui/gui.h"
#include "rules/jockeys.h"
#include "state/views.h"
#include "text/labels.h"
#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/base/scroll.h"
#include "ui/base/text_field.h"
#include "ui/dialogs/input_box.h"
#include "ui/dialogs/input_looks.h"
#include "ui/dialogs/input_modes.h"
#include "ui/dialogs/key_pads.h"
#include "ui/dialogs/payment_box.h"

namespace MsgBoxF {
namespace {

std::string title;

// What the box was opened for, last time
struct Occasion {
  int mode = 0;
  std::array<std::string, 3> given{};
  bool operator==(const Occasion&) const = default;
};
Occasion last;

const InputMode& current() { return input_mode(gInputBoxMode); }

BoxPlace draw_box(const InputMode& mode) {
  const Rect& place = mode.place;
  if (place.x == 0) return BoxF::Draw_NewBox(BoxLook::popup, place.width, place.height, true, title);
  const float lower = mode.slides ? 100 - input_box.slide() / 10 : 0;
  return BoxF::Draw_NewBox(BoxLook::popup, place.x, place.y + lower, place.width, place.height, true, title);
}

void draw_field(const InputField& field, const InputRows& rows, float left, float top) {
  std::string& text = gInputBoxText[field.number];
  const Color faded = Gui::color;
  Input::draw_label(*field.label, left, top, rows.width);
  top += 36;
  BoxF::Draw_NewBar(rows.bar, left, top, rows.width, 44, "", Colors::white, Align::left);
  Gui::color = faded;
  text = DrawF::InputText(text, left, top, rows.width - 20, 44, 1.1f, field.longest, faded, 3, false, field.secret);
  const Color grey{rows.hint, rows.hint, rows.hint, 1};
  if (text.empty() && !Gui::typing())
    DrawF::DrawText(TxtF::Input_ClickToEdit, left + 10, top, rows.width, 44, 1, grey, faded, Align::left);
}

void draw() {
  input_box.begin_drawing();
  const InputMode& mode = current();
  const BoxPlace box = draw_box(mode);
  ButClose = box.close_button();
  if (mode.draw) mode.draw(box);
  float top = box.y + mode.rows.top;
  for (const InputField& field : mode.fields) {
    if (!field.label) continue;
    draw_field(field, mode.rows, box.x + mode.rows.left, top);
    top += InputRows::height;
  }
  const float left = mode.button_left < 0 ? (mode.place.width - 160) / 2 : mode.button_left;
  draw_box_button(ButConfirm, mode.button.type, mode.button.quantity, box.x + left, box.y + mode.place.height - 75);
  if (KeyPads::shown()) KeyPads::draw();
}

// Phones write ‘can’t’, and a Latin name has only plain signs.
std::string with_plain_apostrophes(std::string_view typed) { return replaced(replaced(typed, "‘", "'"), "’", "'"); }

void confirm() {
  const InputMode& mode = current();
  const auto refused = [](const InputField& field) {
    std::string& text = gInputBoxText[field.number];
    text = field.in_groups ? without_blanks(text) : std::string(without_outer_blanks(text));
    text = field.in_groups || field.secret ? half_width(text) : with_plain_apostrophes(text);
    return field.valid && !field.valid(text);
  };
  if (std::ranges::none_of(mode.fields, refused)) mode.confirmed();
}

void open_pad(KeyPads::Pad pad, int number) {
  const auto field = std::ranges::find(current().fields, number, &InputField::number);
  if (field != current().fields.end()) KeyPads::open(pad, number, field->longest);
}

void tap() {
  if (KeyPads::shown()) return KeyPads::tap();
  if (ButClose.clicked(SoundF::AudClose)) return CloseInputBox();
  if (ButConfirm.clicked(SoundF::AudSelect)) return confirm();
  if (ButButton1.clicked(SoundF::AudSelect)) return CloseInputBox(2);
  if (ButRandom.clicked(SoundF::AudSelect)) {
    gInputBoxText[1] = JockeyF::RandomName(MapF::gSelectRegion);
    return;
  }
  if (const auto field = ButStartNumber.clicked(SoundF::AudSelect)) return open_pad(KeyPads::numbers, *field);
  if (const auto field = ButStartKeyboard.clicked(SoundF::AudSelect)) open_pad(KeyPads::letters, *field);
}

}  // namespace

constinit ModalBox input_box{"InputBox", gShowInputBox, gInputBoxResult, draw, tap};

void Start_InputBox(int lMode, std::string_view lText1, std::string_view lText2, std::string_view lText3) {
  const InputMode& mode = input_mode(lMode);
  const Occasion now{lMode, {std::string(lText1), std::string(lText2), std::string(lText3)}};
  // What he confirmed has come to nothing, perhaps without a network: he need not type it again.
  const bool is_again = std::exchange(last, now) == now && gInputBoxResult == 1;
  for (int i = 0; i < 3; ++i) {
    const bool is_secret = std::ranges::any_of(
        mode.fields, [&](const InputField& field) { return field.number == i + 1 && field.secret; });
    if (is_again && !is_secret) continue;
    const std::string& given = now.given[std::size_t(i)];
    const InputMode::Preset preset = mode.presets[std::size_t(i)];
    const bool taken = preset == InputMode::text || (preset == InputMode::player_id && PubF::Len(given) == 9);
    gInputBoxText[i + 1] = taken ? given : "";
  }
  title = mode.title();
  KeyPads::close();
  if (lMode == Input::group_payment) forget_payment();
  gInputBoxMode = lMode;
  input_box.open();
}

}  // namespace MsgBoxF
