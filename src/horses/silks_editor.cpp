#include "horses/silks_editor.h"

#include <algorithm>
#include <bit>
#include <span>
#include <string>

#include "core/random.h"
#include "core/text.h"
#include "engine/gui/gui.h"
#include "engine/world/object.h"
#include "horses/silks_editor_styles.h"
#include "net/pump.h"
#include "rules/silks.h"
#include "state/frame.h"
#include "state/prices.h"
#include "state/wallet.h"
#include "text/labels.h"
#include "text/messages.h"
#include "ui/base/boxes.h"
#include "ui/base/buttons.h"
#include "ui/base/draw.h"
#include "ui/base/hooks/services.h"
#include "ui/base/loading.h"
#include "ui/base/textures.h"
#include "ui/widgets/coats.h"
#include "ui/widgets/swatches.h"

using namespace JockeyClothF;
using DrawF::Tint;

namespace {

constexpr Color well{0.12f, 0.12f, 0.12f, 0.8f};

struct PartRow {
  std::string_view name;  // of its pictures
  std::span<const Style> styles;
  Pattern Silks::*pattern;
};
constexpr PartRow part_rows[] = {
    {"cap", cap_styles, &Silks::cap}, {"body", body_styles, &Silks::body}, {"sleeves", sleeve_styles, &Silks::sleeves}};
constexpr int Pattern::*color_rows[] = {&Pattern::color0, &Pattern::color1, &Pattern::color2};

// The place in the catalogue, from 0; the first one for a style that it lacks
int place_of(int style, std::span<const Style> styles) {
  const auto found = std::ranges::find(styles, style, &Style::number);
  return found == styles.end() ? 0 : int(found - styles.begin());
}
int colors_of(int style, std::span<const Style> styles) { return styles[std::size_t(place_of(style, styles))].colors; }
bool offers(std::span<const Style> styles, int style) { return std::ranges::count(styles, style, &Style::number) > 0; }

// A colour that the style does not take is not seen.
bool look_the_same(const Silks& silks, const Silks& others) {
  return std::ranges::all_of(part_rows, [&](const PartRow& row) {
    const Pattern &one = silks.*row.pattern, &other = others.*row.pattern;
    const auto taken = std::span(color_rows).first(std::size_t(colors_of(one.style, row.styles)));
    return one.style == other.style &&
           std::ranges::all_of(taken, [&](int Pattern::*color) { return one.*color == other.*color; });
  });
}

void store(const Silks& silks, const Numbers& numbers) {
  const auto values = std::bit_cast<std::array<int, 12>>(silks);
  for (std::size_t i = 0; i < values.size(); ++i) *numbers[i] = values[i];
}

int random_color() { return ComHorseF::gShirtColour[1 + PubF::Rnd_below(20)]; }

}  // namespace

void SilksEditor::Init() {
  Init_ShirtObject();
  LoadPrivateTexture();
  gConfirmButtonOn = gCancelButtonOn = PubF::sets_up_account();
  if (PubF::sets_up_account()) {
    store({.cap = {0, random_color()}, .body = {0, random_color()}, .sleeves = {0, random_color()}}, own_silks);
    MsgBoxF::Start_MsgBox(TxtF::getMsg("NewUser_ChangeCloth", PubF::gUserName), BoxMode::notice);
  }
  Init_AllButton();
}

void SilksEditor::Init_ShirtObject() {
  coat_ = PubF::Prepare_HorseTexture(13, {.cloth = 2});
  Object horse = find_object("Horse_Model1");
  horse.set_texture(coat_, 0);
  horse.set_texture(load_picture("IR_HorseHair1"), 1);
  find_object("RaceHorse1").play("RaceHsStandA");
  find_object("Ridder1").play("RidStandA");
}

void SilksEditor::LoadPrivateTexture() {
  for (std::size_t i = 0; i < parts_.size(); ++i) {
    Part& part = parts_[i];
    const std::string name(part_rows[i].name);
    part.icon = load_picture(name + "_80x80");
    part.chosen_icon = load_picture("light_80x80_" + name);
    for (const Style& style : part_rows[i].styles)
      part.previews.push_back(load_picture(name + "_" + PubF::CStr(style.number)));
  }
}

void SilksEditor::Init_AllButton() {
  silks_ = PubF::own_silks();
  for (const auto& [name, styles, part] : part_rows)
    if (!offers(styles, (silks_.*part).style)) silks_.*part = {};
  lSelectClothPart = lSelectColourNo = 0;
  UpdateUserShirtTexture();
}

void SilksEditor::UpdateUserShirtTexture() {
  TexCloth = PubF::Prepare_UserShirtTexture(silks_, PubF::close_up_silks, PubF::close_up_silks);
  find_object("Ridder_Model1").set_texture(TexCloth);
}

Pattern& SilksEditor::pattern() { return silks_.*part_rows[lSelectClothPart].pattern; }
int& SilksEditor::color(int number) { return pattern().*color_rows[number]; }

int SilksEditor::colors_taken() { return colors_of(pattern().style, part_rows[lSelectClothPart].styles); }

// ---- Drawing

void SilksEditor::Draw_Main() {
  const bool is_new = PubF::sets_up_account();
  if (!is_new) draw_button(ButBack, PubF::Texbox_close_2[2], {1220, 17});
  BoxF::Draw_Title(BoxLook::green, 460, 58, 340, is_new ? TxtF::User_NewShirtTitle : TxtF::User_ChangeShirtTitle);
  BoxF::Draw_NewBox(BoxLook::green, 460, 100, 800, 550, false);
  BoxF::Draw_NewBox(well, 510, 130, 100, 290, false);
  BoxF::Draw_NewBox(well, 620, 130, 590, 290, false);
  draw_parts();
  draw_styles();
  BoxF::Draw_NewBox(well, 510, 460, 100, 160, false);
  BoxF::Draw_NewBox(well, 620, 460, 590, 160, false);
  draw_colors();
  draw_palette();
  draw_buttons();
}

void SilksEditor::draw_parts() {
  for (int i = 0; i < 3; ++i) {
    Part& part = parts_[std::size_t(i)];
    const Texture icon = i == lSelectClothPart ? part.chosen_icon : part.icon;
    draw_button(ButPart[i], icon, {520, 140 + 95 * float(i)});
  }
}

void SilksEditor::draw_styles() {
  Part& part = parts_[std::size_t(lSelectClothPart)];
  const int count = int(part.previews.size()), rows = (count + 5) / 6;
  const int current = place_of(pattern().style, part_rows[lSelectClothPart].styles);
  style_list_.draw(rows, [&](int row, float top) {
    for (int i = (row - 1) * 6; i < std::min(row * 6, count); ++i) {
      const float left = 20 + 95 * float(i % 6);
      draw_button(ButStyle[i], part.previews[std::size_t(i)], {left, top});
      if (i == current) DrawF::DrawSimpleTexture(Texlight_70x70, left, top);
    }
  });
}

void SilksEditor::draw_colors() {
  for (int i = 0; i < colors_taken(); ++i) {
    const float top = 470 + 50 * float(i);
    draw_swatch(ButColor[i], Texcolor_80x40, color(i), 520, top);
    draw_swatch_number(i + 1, color(i), 540, top - 2);
    if (i == lSelectColourNo) DrawF::DrawSimpleTexture(Texcolor_light_80x40, 520, top);
  }
}

void SilksEditor::draw_palette() {
  for (int i = 0; i < 20; ++i) {
    const int offered = ComHorseF::gShirtColour[i + 1];
    const float left = 640 + 80 * float(i % 7), top = 470 + 50 * float(i / 7);
    draw_swatch(ButPalette[offered], Texcolor_70x40, offered, left, top);
    int number = 0;  // of the colours that the style takes
    while (number < colors_taken() && color(number) != offered) ++number;
    const bool worn = number < colors_taken();
    if (worn || color(lSelectColourNo) == offered) DrawF::DrawSimpleTexture(Texcolor_light_70x40, left, top);
    if (worn) draw_swatch_number(number + 1, offered, left + 15, top - 1);
  }
}

void SilksEditor::draw_buttons() {
  const int price = PubF::sets_up_account() ? 0 : PubF::gChangeShirtCoin;
  if (gConfirmButtonOn) draw_item_button(ButClothConfirm, price ? 3 : 1, {1078, 660, 160}, {.quantity = price});
  if (gCancelButtonOn && price) draw_item_button(ButClothBack, ItemType::cancel, {868, 660, 160});
}

// ---- Touch

void SilksEditor::MouseUp() {
  if (ButBack.clicked(SoundF::AudClose)) return LoadingBoxF::BackScene(1);
  if (const auto part = ButPart.clicked(SoundF::AudClick)) return choose_part(*part);
  if (const auto style = ButStyle.clicked(SoundF::AudClick)) return choose_style(*style);
  if (const auto number = ButColor.clicked(SoundF::AudClick)) lSelectColourNo = *number;
  if (const auto offered = ButPalette.clicked(SoundF::AudClick)) return choose_color(*offered);
  if (ButClothConfirm.clicked(SoundF::AudCoin)) return PrepareSendShirt();
  if (!ButClothBack.clicked(SoundF::AudClose)) return;
  Init_AllButton();
  gConfirmButtonOn = gCancelButtonOn = false;
}

void SilksEditor::choose_part(int part) {
  const bool other = part != lSelectClothPart;
  lSelectClothPart = part;
  lSelectColourNo = 0;
  const int place = 1 + place_of(pattern().style, part_rows[part].styles);
  if (other) style_list_.position = 90 * float(place / 6) - 90;
}

void SilksEditor::choose_style(int place) {
  pattern().style = part_rows[lSelectClothPart].styles[std::size_t(place)].number;  // the colours stay
  lSelectColourNo = std::min(lSelectColourNo, colors_taken() - 1);
  changed();
}

void SilksEditor::choose_color(int offered) {
  color(lSelectColourNo) = offered;
  changed();
}

void SilksEditor::changed() {
  gConfirmButtonOn = gCancelButtonOn = PubF::sets_up_account() || !look_the_same(silks_, PubF::own_silks());
  UpdateUserShirtTexture();
}

void SilksEditor::PrepareSendShirt() {
  if (!PubF::sets_up_account() && PubF::gCoin < PubF::gChangeShirtCoin) return MsgBoxF::NoCoin();
  store(silks_, sent_silks);
  if (!PubF::sets_up_account()) return NetProcessF::start_request("U05");
  FlurryF::Flurry_logEvent("New004-Jockey Shirt");
  LoadingBoxF::GoScene("Map");
}
