// The selected horse's equipment: above the colours, which it tries on in the hall; below the levels.
#include "panels/care_pictures.h"
#include "panels/horse_looks.h"
#include "rules/equipment.h"
#include "rules/horse_store.h"
#include "stable/colour_editor.h"
#include "stable/panel_buttons.h"
#include "stable/part.h"
#include "stable/stable.h"
#include "state/equipment.h"
#include "state/home.h"
#include "state/identity.h"
#include "state/lessons.h"
#include "ui/base/hooks/stable.h"
#include "ui/base/palette.h"
#include "ui/toolkit.h"

using namespace PubF;
using namespace MainScrF;
using namespace Item;

namespace {

constexpr float panel_left = 590;

constexpr int coloured_items[] = {reins, hood, pacifiers, bandages};
constexpr struct {
  int item;
  const TxtF::Label* effect;
  int lesson;  // in which its button is lit
} levelled_items[] = {{saddle, &TxtF::HorseItemUpgrade1, Lesson::raise_saddle},
                      {reins, &TxtF::HorseItemUpgrade2, Lesson::raise_reins},
                      {bit, &TxtF::HorseItemUpgrade3, Lesson::raise_bit},
                      {horseshoes, &TxtF::HorseItemUpgrade4, Lesson::raise_horseshoes}};

float tile_left(int nth) { return panel_left + 20 + 145 * float(nth); }

void draw_tile(Button& button, int item, float left, float top, const Place& picture, Color tint, bool lit) {
  {
    const DrawF::Tint tinted(Palette::enamel(tint));
    draw_button(button, TexClass_Bar, {left, top, 140, 130});
  }
  draw_on_button(button, item_picture(item), picture);
  draw_text(TxtF::Horse_NewItem[item], left + 6, top + 93, 128, 28,
            {.size = 0.9f, .color = gDefaultWhite, .align = Align::centre, .fit = true});
  if (lit) DrawF::DrawSimpleTexture(TexPT_btn_light_selecting, left, top, 140, 130);
}

// Below the picture, which it would cover
void draw_level(int item, int row, float left, float top) {
  DrawF::DrawSimpleTexture(Texbar_bg_px, left + 26, top + 67, 88, 21);
  draw_text("lv " + CStr(item_levels(item)[row]) + "/" + CStr(item_limits(item)[row]), left + 26, top + 62, 92, 30,
            {.size = 0.95f, .color = Colors::yellow, .align = Align::centre});
}

ItemButton upgrade_button(int item, int row) {
  if (!can_be_raised(item, row))
    return {item_limits(item)[row] >= top_item_level ? ItemType::most : ItemType::no_upgrade};
  const auto [amount, in_diamonds] = price_of_level(item_levels(item)[row] + 1);
  return {in_diamonds ? ItemType::diamonds : ItemType::coins, amount};
}

class EquipmentPanel final : public HomePart {
  void Init() override {
    stable().item_view_started = [this] {
      const int row = selected_horse();
      colours_.take_from(row);
      worn_ = shown_ = equipment_of(row);
      TexItemHorse = {};
    };
  }

  // A reply may have changed what the horse wears.
  void Update() override {
    const int row = selected_horse();
    if (row == 0 || gSelectHorseInfo != HomePanel::equipment) return;
    const RaceDress worn = equipment_of(row);
    if (worn != worn_ && has_other_colours(worn)) colours_.take_from(row);
    worn_ = worn;
    UpdateHorseItemTex(row);
  }

  // New colours end the trying on; a new level does not.
  bool has_other_colours(RaceDress worn) const {
    worn.saddle = worn_.saddle;
    worn.horseshoes = worn_.horseshoes;
    return worn != worn_;
  }

  void UpdateHorseItemTex(int row) {
    const RaceDress tried = colours_.tried_on(row);
    if (tried == worn_) {
      equip_horse(stable().item_horse_model(), row);
      TexItemHorse = {};
    } else if (tried != shown_) {
      TexItemHorse = Prepare_HorseTexture(gHORHR[row], tried, plain_coat(row));
      stable().item_horse_model().set_texture(TexItemHorse);
    }
    shown_ = tried;
  }

  void Draw_Main() override {
    const int row = selected_horse();
    if (gHorseInStable[row] != at_home) return;
    draw_colours();
    draw_levels(row);
  }

  void draw_colours() {
    BoxF::Draw_NewBox(BoxLook::green, panel_left, 45, 615, 380, false);
    for (int nth = 0; const int item : coloured_items) {
      const float left = tile_left(nth++);
      draw_tile(ButNewItem[item], item, left, 55, {left + 7, 60, 126, 85}, {0.6f, 0, 0.3f, 1},
                item == gSelectChangeColorItem);
    }
    colours_.draw(panel_left, 195);
  }

  void draw_levels(int row) {
    BoxF::Draw_NewBox(BoxLook::green, panel_left, 425, 615, 255, false);
    for (int nth = 0; const auto& [item, effect, lesson] : levelled_items) {
      const float left = tile_left(nth++);
      draw_tile(ButSelectItem[item], item, left, 440, {left + 24, 444, 92, 62}, {0.55f, 0.27f, 0.075f, 1},
                item == gSelectChangeItem);
      draw_level(item, row, left, 440);
      const auto [type, price] = upgrade_button(item, row);
      Button& button = ButNewItemUpgrade[item];
      draw_item_button(button, type, {left + 5, 580, 130}, {.quantity = price, .pulses = gNewUser == lesson});
      if (item == gSelectChangeItem) draw_text(*effect, panel_left + 30, 633, 555, 40, {.fit = true});
    }
  }

  void MouseUp() override {
    if (!panel_is_usable()) return;
    if (const auto item = ButNewItemUpgrade.clicked(SoundF::AudSelect)) {
      gSelectChangeItem = gChangeItem = *item;
      return PrepareItemUpgrade();
    }
    if (const auto item = ButSelectItem.clicked(SoundF::AudSelect)) gSelectChangeItem = *item;
    if (const auto item = ButNewItem.clicked(SoundF::AudSelect)) colours_.edit(*item);
    colours_.take_tap();
    UpdateHorseItemTex(selected_horse());
  }

  ColourEditor colours_;
  RaceDress worn_, shown_;  // by the horse's record, and by the horse in the hall
  OwnPicture TexItemHorse;  // while they differ
  Buttons ButNewItem, ButSelectItem;
};

}  // namespace

std::unique_ptr<HomePart> MainScrF::make_equipment_panel() { return std::make_unique<EquipmentPanel>(); }
