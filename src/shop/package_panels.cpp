#include "shop/package_panels.h"

#include <algorithm>
#include <string>
#include <vector>

#include "core/text.h"
#include "panels/reward.h"
#include "shop/packages.h"
#include "shop/purchase.h"
#include "state/products.h"
#include "text/times.h"
#include "ui/toolkit.h"

using namespace NewShopF;
using namespace PubF;

namespace {

float gScrollPos = 0;  // the list opens where it was left

// These packages say how much more they give than the usual offer.
struct Bargain {
  int package;
  Good good;
  int usual, extra;
};
constexpr Bargain bargains[] = {
    {5, Good::coins, 3030, 5858}, {6, Good::diamonds, 303, 585}, {7, Good::medals, 303, 585}};

void draw_art(int art, float top) {
  constexpr int frames[] = {0, 1, 1, 1, 3, 2, 3, 4, 5};
  if (art < 1 || art >= int(std::size(frames))) art = 1;
  DrawF::DrawSimpleTexture(load_picture("buy_chest_box_" + CStr(frames[art])), 0, top);
  DrawF::DrawSimpleTexture(load_picture("buy_chest_img_" + CStr(art)), 13, top + 20);
}

// Gives back whether it is on sale now.
bool draw_sale_window(const Package& package, float top) {
  constexpr TextLook look{.align = Align::right, .fit = true};
  if (package.start.empty() || package.end.empty()) return true;
  const std::string now = DateToStr(device_now());
  const bool has_begun = now >= package.start;
  if (has_begun && now > package.end) {
    draw_text(TxtF::Gift_EventTitle1, 750, top, 220, 70, look);
    return false;
  }
  draw_text(has_begun ? TxtF::Gift_EventTitle3 : TxtF::Gift_EventTitle2, 750, top + 7, 220, 35, look);
  draw_text(has_begun ? TimeStrFromSec(package.end) : to_the_minute(package.start), 750, top + 37, 220, 35, look);
  return has_begun;
}

RewardHorse first_horse(const Reward& reward) {
  const int stars = reward.five_star_horses != 0 ? 5 : 6;
  const auto horse = std::ranges::find(reward.horses, stars, &RewardHorse::stars);
  return horse != reward.horses.end() ? *horse : RewardHorse{stars};
}

void draw_bargain(const Package& package, Good good, float left, float top) {
  using namespace TxtF;
  for (const Bargain& bargain : bargains) {
    if (bargain.package != package.id || bargain.good != good) continue;
    const std::string extra = Shop_ItemDesc5 + gCYellow + CStr(bargain.extra) + gCDefault + Shop_ItemDesc2;
    draw_text("(" + CStr(bargain.usual) + Shop_ItemDesc2 + " + " + extra + ")", left, top, 500, 40);
  }
}

void draw_large(const Package& package, float left, float top) {
  for (const Good good : given(package.reward, {Order::shown_money, Order::stock})) {
    const float icon = has_wide_icon(good) ? 80 : good == Good::diamonds ? 60 : 50;
    DrawF::DrawSimpleTexture(icon_of(good), left + 20, top, icon, 50);
    draw_text("x " + CStr(package.reward[good]), left + icon + 36, top + 5, 110, 40,
              {.size = 1.5f, .color = amount_color, .fit = true});
    draw_bargain(package, good, left + 280, top + 5);
    left += icon + 130;
  }
}

void draw_small(const Reward& reward, GoodsOrder order, float left, float top) {
  for (const Good good : given(reward, order)) {
    const float width = good == Good::coins ? 75 : has_wide_icon(good) ? 70 : 60;
    DrawF::DrawSimpleTexture(icon_of(good), left, top, has_wide_icon(good) ? 50 : 38, 38);
    draw_text("x" + CStr(reward[good]), left, top + 35, width - 4, 40,
              {.size = {0.9f, 1}, .color = amount_color, .fit = true});
    left += width;
  }
}

void draw_goods(const Package& package, float left, float top) {
  const auto draw_sure = [&](GoodsOrder order) {
    BoxF::Draw_TitleBar(left, top + 80, 200, 36, TxtF::Chest_SureItem, 0.8f, {0, 0, 0.6f, 1}, Colors::white);
    draw_small(package.reward, order, left, top + 120);
    left += 280;
  };
  const auto draw_one_of = [&](GoodsOrder order) {
    BoxF::Draw_TitleBar(left, top + 80, 280, 36, TxtF::Chest_RandomItem, 0.8f, {0, 0.6f, 0, 1}, Colors::white);
    draw_small(package.reward, order, left, top + 120);
  };
  switch (package.luck) {
    case Package::all_given:
      if (given(package.reward, {Order::shown}).size() < 4) return draw_large(package, left, top + 110);
      return draw_sure({Order::shown_money, Order::stock});
    case Package::money_and_one:
      if (!given(package.reward, {Order::money}).empty()) draw_sure({Order::shown_money});
      return draw_one_of({Order::stock});
    case Package::just_one: return draw_one_of({Order::shown_money, Order::stock});
  }
}

}  // namespace

PackagePanels::PackagePanels() { list_.position = gScrollPos; }

void PackagePanels::draw(Button& close) {
  std::vector<int> on_show;
  for (int index = 0; index < std::ssize(packages); ++index)
    if (!is_sold_out(packages[index])) on_show.push_back(index);

  const BoxPlace box = draw_dialog(close, 1280, 700, TxtF::Chest_Title);
  list_.area = {box.x + 20, box.y + 70, 1240, 610};
  list_.draw(int(on_show.size()), [&](int row, float top) {
    const int index = on_show[row - 1];
    list_.holds(top, packages[index].id);
    draw_panel(packages[index], ButPAS_Buy[index], top);
  });
  gScrollPos = list_.position;
}

void PackagePanels::draw_panel(const Package& package, Button& buy, float top) const {
  BoxF::Draw_NewBox(Color{0.1f, 0.1f, 0.1f, 0.8f}, 0, top, 1240, 205, false);
  draw_art(package.art, top);
  draw_text(title_of(package), 200, top, 540, 70, {.size = 1.1f, .fit = true});
  const bool is_on_sale = draw_sale_window(package, top);
  if (package.reward.has_horses()) draw_horse(first_horse(package.reward), {200, top + 100});
  draw_goods(package, package.reward.has_horses() ? 470 : 200, top);

  const bool is_video = package.id == Chest::for_video, is_dimmed = must_wait(package) || !(is_on_sale || is_video);
  draw_text_button(buy, is_video ? "" : price_text(package.price), {1000, top + 10, 200},
                   {.ground = is_dimmed  ? Ground::dead
                              : is_video ? Ground::leather
                                         : Ground::orange,
                    .icon = is_video ? Texicon_ads : Texture{},
                    .dead = !is_on_sale && !is_video});
}

void PackagePanels::tap() {
  if (const auto index = ButPAS_Buy.clicked(SoundF::AudClick)) take_package(packages.at(*index));
}
