// The shop: coins, diamonds and medals for real money, five products of each, and the packages.
#include <algorithm>
#include <string>
#include <utility>

#include "core/text.h"
#include "net/renewal.h"
#include "panels/reward.h"
#include "shop/package_panels.h"
#include "shop/purchase.h"
#include "shop/views.h"
#include "state/connection.h"
#include "state/events.h"
#include "state/products.h"
#include "state/purchase.h"
#include "state/rankings.h"
#include "state/wallet.h"
#include "ui/base/hooks/shop.h"
#include "ui/popup.h"
#include "ui/toolkit.h"

using namespace NewShopF;
using namespace PubF;

namespace {

// The view in numbers from 1, as currencies and the product numbers are reckoned from it. It lives
// outside the popup, so Start_NewShop can choose the view before the popup opens.
int gNewShop_BuyType = ShopView::coins;

// All that he gets, and below it how that comes about
void draw_quantity(const Currency& currency, int number, float left, float top) {
  using namespace TxtF;
  constexpr Color color{0.9f, 0.9f, 0.9f, 0.9f};
  // The bonus is already part of the total, so the sum below has to take it out again.
  const auto [total, bonus] = std::pair{products[number].total, products[number].bonus};
  const bool is_doubled = times_sold(number) == 2, is_plain = bonus == 0 && !is_doubled;
  // A plain product has this line alone and sets it lower, at 22; otherwise it moves up to 3 and
  // leaves room for the sum at 40.
  draw_text(Shop_ItemDesc1 + goods_of(number), left, top + (is_plain ? 22 : 3), 340, 50,
            {.size = 1.2f, .color = color, .fit = true});
  if (is_plain) return;
  // A total of 120 with a bonus of 20, sold doubled, reads as 100 + 20 in brackets and then x 2.
  // The brackets make the doubling cover both parts; without a bonus there is one part and they
  // are left out.
  std::string sum = CStr(total - bonus) + currency.unit;
  if (bonus != 0) sum = "(" + sum + " + " + Shop_ItemDesc5 + gCRed + CStr(bonus) + gCDefault + currency.unit + ")";
  draw_text(sum + (is_doubled ? " x 2" : ""), left + 30, top + 40, 310, 50, {.color = color, .fit = true});
}

class Shop final : public Popup {
  void Draw_Main() override {
    if (gNewShop_BuyType == ShopView::packages) return packages_.draw(ButClose);
    // The rows of currencies must stay in the order of the views, as this index and the product
    // numbers rest on it. The packages have no row, which is why they are drawn and left before
    // this.
    const Currency& currency = currencies[gNewShop_BuyType - 1];
    draw_counter();
    for (int row = 1; row <= products_of_a_kind; ++row) draw_product(currency, row);
    draw_text_button(ButExchange, currency.exchange, {180, 590, 280},
                     {.ground = currency.exchange_look, .icon = Texicon_gold_tag});
    if (gHaveFirstPay == 1)
      draw_text(TxtF::EventLink_Title[first_purchase_banner], 480, 590, 630, 50, {.size = 1.1f, .fit = true});
  }

  void draw_counter() {
    DrawF::Draw_Dark_BG();
    DrawF::DrawSimpleTexture(Texbuy_shop_bg_1, 140, 60, 100, 601);
    DrawF::DrawSimpleTexture(Texbuy_shop_bg_2, 240, 60, 800, 601);
    DrawF::DrawSimpleTexture(Texbuy_shop_bg_3, 1040, 60, 100, 601);
    DrawF::DrawSimpleTexture(PubF::Texbox_close_2[1], 1097, 60);
    ButClose = DrawF::touchable({1077, 20, 103, 83});
    for (const Currency& tab : currencies)
      draw_button(ButTab[tab.view], load_picture(std::string("btn_") + tab.word), {1010, 50 + 100 * float(tab.view)},
                  {.lit = tab.view == gNewShop_BuyType});
  }

  void draw_product(const Currency& currency, int row) {
    // Products are numbered through all the currencies, five to each: view 3 and row 2 give 5 * (3
    // - 1) + 2 = 12.
    const int number = products_of_a_kind * (currency.view - 1) + row;
    // The fifth row starts at 480 and its picture ends at 585, just above the exchange button at
    // 590.
    const float top = 80 + 100 * float(row - 1);
    const std::string word = currency.word;
    DrawF::DrawSimpleTexture(load_picture("buy_box_bg_" + word), 180, top);
    DrawF::DrawSimpleTexture(load_picture("buy_" + word + "_" + CStr(row)), 160, top - 5, 140, 110);
    draw_quantity(currency, number, 310, top);
    if (times_sold(number) == 2) DrawF::DrawSimpleTexture(TexNSP_x2, 650, top - 10, 124, 100);
    draw_text_button(ButSelectBuyItem[number], price_text(products[number].price()), {810, top + 23, 150},
                     {.ground = Ground::orange});
  }

  // The offer waits for the box that the shop may have been opened with.
  void Update() override {
    // The flag is cleared only once the shop is on top, so an offer that has to wait is not lost,
    // and it is made once for an opening. The next line asks on_top again, as the offer may have
    // put a box above the shop.
    if (on_top() && std::exchange(gFindUnfinished, false)) offer_unfinished_purchase();
    if (on_top() && gNewShop_BuyType == ShopView::packages) renew(gPKS_Fresh, "P05");
  }

  void MouseUp() override {
    // The first button that was hit ends the tap; what none of them takes goes on to the packages.
    if (ButClose.clicked(SoundF::AudClose)) return close();
    if (const auto view = ButTab.clicked(SoundF::AudSelect)) return void(gNewShop_BuyType = *view);
    if (ButExchange.clicked(SoundF::AudSelect))
      return MsgBoxF::Start_InputBox(currencies[gNewShop_BuyType - 1].exchange_box, "", "", "");
    // The buttons are indexed by product number when drawn, so the index that comes back is the
    // product itself.
    if (const auto product = ButSelectBuyItem.clicked(SoundF::AudSelect)) return buy_product(*product);
    packages_.tap();
  }

  Button ButClose, ButExchange;
  Buttons ButTab, ButSelectBuyItem;
  PackagePanels packages_;
  const Texture Texbuy_shop_bg_1 = load_picture("buy_shop_bg_1");
  const Texture Texbuy_shop_bg_2 = load_picture("buy_shop_bg_2");
  const Texture Texbuy_shop_bg_3 = load_picture("buy_shop_bg_3");
};

}  // namespace

std::unique_ptr<Popup> NewShopF::make_popup() { return std::make_unique<Shop>(); }

void NewShopF::Start_NewShop(int lBuyType) {
  // A number outside the views goes to the nearest one, 0 to the coins for instance; unclamped, it
  // would reach past the ends of currencies.
  gNewShop_BuyType = std::clamp<int>(lBuyType, ShopView::coins, ShopView::packages);
  gFindUnfinished = true;
  open_popup(gShowNewShop);
}
