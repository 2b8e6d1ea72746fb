#include "shop/bag_screen.h"

#include <algorithm>

#include "core/text.h"
#include "panels/reward.h"
#include "shop/views.h"
#include "ui/base/hooks/shop.h"
#include "ui/frame/frame.h"
#include "ui/frame/navigation.h"
#include "ui/toolkit.h"
#include "ui/widgets/badges.h"
#include "ui/widgets/marks.h"

using namespace PubF;

namespace {

Good gSelectItem = Good::medals;  // the bag opens on what was selected last

struct Effect {
  Good food;
  int skill;  // that it raises
};
constexpr Effect effects[] = {
    {Good::food_1, 11}, {Good::food_5, 12}, {Good::food_6, 10}, {Good::food_7, 1}, {Good::food_7, 2}};

const Currency* selected_currency() {
  const auto currency = std::ranges::find(currencies, gSelectItem, &Currency::good);
  return currency != std::end(currencies) ? currency : nullptr;
}

void draw_use(Good good) {
  constexpr int of_coupons = 8;
  const float height = float(draw_text(TxtF::Food_Desc[is_food(good) ? int(good) : of_coupons], 800, 215, 430, 40,
                                       {.align = Align::top_left, .wrap = true}));
  const int top = int(std::max(295.f, 230 + height));
  int left = 800;
  for (const auto& [food, skill] : effects) {
    if (food != good) continue;
    DrawF::Draw_Skill(skill, 1, false, left, top, 110, 110, true);
    BoxF::Draw_TitleBar(float(left), float(top + 110), 115, 40, TxtF::Horse_Skill[skill], 0.8f, {0.1f, 0.1f, 0.1f, 1},
                        Colors::white);
    for (const int arrow : {115, 125}) Draw_ArrowUpDown(1, left + arrow, top + 40);
    left += 170;
  }
}

void buy_more() {
  if (const Currency* const currency = selected_currency()) return NewShopF::Start_NewShop(currency->view);
  is_food(gSelectItem) ? BuyItemF::Start_BuyItem(int(gSelectItem), 0) : BuyItemF::Start_BuyItem(0, 1);
}

}  // namespace

void BagScreen::Draw_Main() {
  DrawF::Draw_BG();
  Draw_TopBar();
  BoxF::Draw_NewBox(Color{0.2f, 0.2f, 0.2f, 0.5f}, 10, 50, 1260, 624, false);
  BoxF::Draw_NewBox(Color{0, 0.1f, 0.2f, 0.6f}, 755, 50, 515, 624, false);

  constexpr float row_tops[] = {80, 275, 445};
  for (int cell = 0; const Good good : Order::shown) {
    draw_cell(good, 40 + 170 * float(cell % 4), row_tops[cell / 4]);
    ++cell;
  }
  DrawF::Draw_Line2(Divider::level, 40, 252, 660);
  draw_selected();
}

void BagScreen::draw_cell(Good good, float left, float top) {
  const Color ground = good == gSelectItem ? Color{0, 0.5f, 0, 0.8f} : Color{0.1f, 0.1f, 0.1f, 0.5f};
  Button& button = ButGood[int(good)];
  const int sunk = button.down() ? 3 : 0;
  BoxF::Draw_NewBox(ground, left, top, 150, 155, false);
  draw_tile(good, int(left) + 20, int(top) + 15 + sunk, 110, 100);
  draw_text("x " + CStr(held(good)), left + 10, top + 118, 120, 30,
            {.color = {0.8f, 0.8f, 0.8f, 0.9f}, .align = Align::right, .fit = true});
  if (is_on_offer(good)) DrawF::DrawSimpleTexture(TexNSP_x2, left, top + 100, 62, 50);
  button = DrawF::touchable({left, top, 150, 155});
}

void BagScreen::draw_selected() {
  draw_text(name_of(gSelectItem), 800, 100, 410, 40, {.size = 1.1f, .color = Colors::yellow, .fit = true});
  DrawF::Draw_Line2(Divider::level, 800, 150, 410);
  draw_text(TxtF::Item_Stock + "  x " + CStr(held(gSelectItem)), 800, 165, 410, 40);
  if (const Currency* const currency = selected_currency())
    draw_text_button(ButExchange, currency->exchange, {790, 590, 280},
                     {.ground = currency->exchange_look, .icon = Texicon_gold_tag});
  else
    draw_use(gSelectItem);
  draw_text_button(ButBuy, TxtF::Bag_Buy, {1080, 590, 150}, {.ground = Ground::orange});
}

void BagScreen::MouseUp() {
  if (TopBarMouseUp()) return;
  if (const auto good = ButGood.clicked(SoundF::AudSelect)) return void(gSelectItem = Good(*good));
  if (ButBuy.clicked(SoundF::AudSelect)) return buy_more();
  if (ButExchange.clicked(SoundF::AudSelect)) MsgBoxF::Start_InputBox(selected_currency()->exchange_box, "", "", "");
}
