#include "stable/colour_editor.h"

#include "net/pump.h"
#include "panels/horse_looks.h"
#include "rules/equipment.h"
#include "rules/silks.h"
#include "state/equipment.h"
#include "state/horses.h"
#include "state/prices.h"
#include "state/wallet.h"
#include "ui/dialogs/message_box.h"
#include "ui/toolkit.h"
#include "ui/widgets/swatches.h"

using namespace PubF;
using namespace MainScrF;
using namespace Item;

namespace {
int slots_of(int item) { return item == hood || item == pacifiers ? 2 : 1; }
}  // namespace

void ColourEditor::take_from(int row) {
  worn_[reins] = {gHORHBColor[row]};
  worn_[hood] = {gHORHEColor1[row], gHORHEColor2[row]};
  worn_[pacifiers] = {gHORHFColor1[row], gHORHFColor2[row]};
  worn_[bandages] = {gHORHGColor1[row]};
  tried_ = worn_;
}

void ColourEditor::edit(int item) {
  if (item == gSelectChangeColorItem) return;
  gSelectChangeColorItem = item;
  lItemSelectColourPart = 1;
  tried_ = worn_;
}

RaceDress ColourEditor::tried_on(int row) const {
  RaceDress dress = equipment_of(row);
  dress.reins = tried_[reins][0];
  dress.hood1 = tried_[hood][0];
  dress.hood2 = tried_[hood][1];
  dress.pacifiers1 = tried_[pacifiers][0];
  dress.pacifiers2 = tried_[pacifiers][1];
  dress.bandages = tried_[bandages][0];
  return dress;
}

ColourEditor::Pair& ColourEditor::edited() { return tried_.at(std::size_t(gSelectChangeColorItem)); }

// A change, and no item in one of its two colours only
bool ColourEditor::may_confirm() {
  const auto [first, second] = edited();
  return edited() != worn_.at(std::size_t(gSelectChangeColorItem)) &&
         (slots_of(gSelectChangeColorItem) == 1 || (first == 0) == (second == 0));
}

void ColourEditor::draw(float left, float top) {
  const int slots = slots_of(gSelectChangeColorItem);
  BoxF::Draw_NewBar(Color{0.1f, 0.1f, 0.1f, 0.6f}, left + 25, top, 200, 60, "", Colors::white, Align::centre);
  for (int slot = 1; slot <= slots; ++slot) draw_slot(slot, left + 100 * float(slot) - 65, top + 10);
  if (gSelectChangeColorItem != reins && edited()[0] != 0 && edited()[std::size_t(slots - 1)] != 0)
    draw_text_button(ButItemGetoff, TxtF::Horse_ItemGetoff, {left + 250, top + 10, 160},
                     {.color = Colors::grey, .icon = Texicon_cross});
  draw_item_button(ButItemColourConfirm, may_confirm() ? ItemType::coins : ItemType::too_few_coins,
                   {left + 430, top + 10, 160}, {.quantity = gItemChangeColorCredits, .dead = !may_confirm()});
  draw_palette(left + 30, top + 70);
}

void ColourEditor::draw_slot(int slot, float left, float top) {
  const int colour = edited()[std::size_t(slot - 1)];
  Button& button = ButNewColour[slot];
  if (colour != 0) {
    draw_swatch(button, Texcolor_80x40, colour, left, top);
  } else {
    const DrawF::Tint faint({1, 1, 1, 0.2f});
    draw_button(button, Texcolor_80x40, {left, top});
  }
  draw_swatch_number(slot, colour, left + 20, top);
  if (slot == lItemSelectColourPart) DrawF::DrawSimpleTexture(Texcolor_light_80x40, left, top);
}

void ColourEditor::draw_palette(float left, float top) {
  constexpr int entries = 20, in_a_row = 7;
  for (int nth = 0; nth < entries; ++nth) {
    const int colour = ComHorseF::gShirtColour[nth + 1];
    const float x = left + 80 * float(nth % in_a_row), y = top + 50 * float(nth / in_a_row);
    draw_swatch(ButItemColour[colour], Texcolor_70x40, colour, x, y);
    if (colour != edited()[0] && colour != edited()[1]) continue;
    DrawF::DrawSimpleTexture(Texcolor_light_70x40, x, y);
    draw_swatch_number(colour == edited()[0] ? 1 : 2, colour, x + 15, y - 1);
  }
}

void ColourEditor::take_tap() {
  if (const auto slot = ButNewColour.clicked(SoundF::AudClick)) lItemSelectColourPart = *slot;
  if (const auto colour = ButItemColour.clicked(SoundF::AudClick)) pick(*colour);
  if (ButItemGetoff.clicked(SoundF::AudClick)) edited() = {};
  if (ButItemColourConfirm.clicked(SoundF::AudClick)) confirm();
}

// A horse wears a hood or pacifiers, never both.
void ColourEditor::pick(int colour) {
  edited()[std::size_t(lItemSelectColourPart - 1)] = colour;
  if (gSelectChangeColorItem == hood) tried_[pacifiers] = {};
  if (gSelectChangeColorItem == pacifiers) tried_[hood] = {};
}

void ColourEditor::confirm() {
  if (gCredits < gItemChangeColorCredits) return MsgBoxF::NoCredits();
  gSelectChangeColor1 = edited()[0];
  gSelectChangeColor2 = edited()[1];
  NetProcessF::start_request("I02");
}
