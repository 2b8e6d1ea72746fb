// Sells one special food, or jockey coupons, for diamonds: in packs of 1, 3 and 10 (U06). Who has some among his gifts
// is given those first.
#include "core/fault.h"
#include "net/kit.h"
#include "panels/reward.h"
#include "shop/gifts.h"
#include "state/connection.h"
#include "state/notices.h"
#include "state/prices.h"
#include "state/wallet.h"
#include "ui/base/hooks/shop.h"
#include "ui/popup.h"
#include "ui/toolkit.h"

using namespace BuyItemF;
using namespace GiftF;
using namespace PubF;

namespace {

Good gBuyItemNo = Good::food_1;
int gBuyItemPlanNo = 1;  // the pack, 1 to 3

int price_of(int plan) {
  return is_food(gBuyItemNo) ? food_pack_prices[int(gBuyItemNo) - 1][plan - 1] : coupon_pack_prices[plan - 1];
}

bool may_wait_as_gift() { return gNewGift > 0 && !gUserGiftConnected; }

void PrepareBuyItem(int plan) {
  if (gCoin < price_of(plan)) return MsgBoxF::NoCoin();
  gBuyItemPlanNo = plan;
  NetProcessF::start_request("U06");
}

class ItemPurchase final : public Popup {
  void Draw_Main() override {
    // Whoever is refused his gift may buy.
    const int gift = has_claimed_ && !NetProcessF::gNetProcessStart ? 0 : unclaimed_gift_with(gBuyItemNo);
    const BoxPlace box = draw_dialog(ButClose, 600, 450, gift != 0 ? TxtF::FuncList_Gift : TxtF::Shop_BuyQty);
    if (gift != 0) return draw_gift(gift, box.x + 30, box.y + 80);
    if (may_wait_as_gift() && NetProcessF::gNetProcessStart) return;
    for (int plan = 1; plan <= 3; ++plan) draw_plan(plan, box.x + 30, box.y + 80 + 120 * float(plan - 1));
  }

  void draw_good(float left, float top) {
    BoxF::Draw_NewBar(Color{0.1f, 0.1f, 0.1f, 0.8f}, left, top, 540, 90, "", Colors::white, Align::centre);
    draw_tile(gBuyItemNo, int(left) + 10, int(top) + 5, 90, 80);
  }

  void draw_gift(int gift, float left, float top) {
    draw_good(left, top);
    draw_text(name_of(gBuyItemNo) + TxtF::gCYellow + " x " + CStr(gUGT_Reward[gift][gBuyItemNo]), left + 120, top, 250,
              90, {.size = 1.1f, .fit = true});
    draw_text_button(ButClaim, TxtF::News_EventsGiftGet, {left + 380, top + 18, 150},
                     {.ground = Ground::gold, .pulses = true});
    draw_text(TxtF::Gift_Waits, left, top + 110, 540, 120, {.align = Align::centre, .wrap = true, .fit = true});
  }

  void draw_plan(int plan, float left, float top) {
    draw_good(left, top);
    const bool on_offer = is_on_offer(gBuyItemNo);
    draw_text(name_of(gBuyItemNo) + TxtF::gCYellow + " x " + CStr(pack_sizes[plan - 1]) + TxtF::gCDefault, left + 120,
              top, on_offer ? 190 : 250, 90, {.size = 1.1f, .fit = true});
    if (on_offer) DrawF::DrawSimpleTexture(TexNSP_x2, left + 310, top + 40, 62, 50);
    draw_item_button(ButBuyItem[plan], ItemType::diamonds, {left + 380, top + 18, 150}, {.quantity = price_of(plan)});
  }

  void Update() override {
    if (on_top() && may_wait_as_gift() && !std::exchange(has_asked_, true)) look_through_gifts();
  }

  void MouseUp() override {
    if (ButClaim.clicked(SoundF::AudSelect)) {
      has_claimed_ = true;
      gCurUGTArrNo = unclaimed_gift_with(gBuyItemNo);
      return NetProcessF::start_request("G02");
    }
    if (const auto plan = ButBuyItem.clicked(SoundF::AudCoin)) return PrepareBuyItem(*plan);
    if (ButClose.clicked(SoundF::AudClose)) close();
  }

  bool has_asked_ = false, has_claimed_ = false;  // for the gifts, and one of them
  Button ButClose, ButClaim;
  Buttons ButBuyItem;
};

}  // namespace

std::unique_ptr<Popup> BuyItemF::make_popup() { return std::make_unique<ItemPurchase>(); }

void BuyItemF::Start_BuyItem(int lFoodNo, int lJockeycoupon) {
  if (lJockeycoupon != 1 && !is_food(Good(lFoodNo))) return report_fault("No food on sale", CStr(lFoodNo));
  gBuyItemNo = lJockeycoupon == 1 ? Good::coupons : Good(lFoodNo);
  open_popup(gShowBuyItem);
}

void NetProcessF::UserCoinToItem(Body& b) {
  constexpr int coupons = 100;  // in this request alone
  b.filler().head().account().add(is_food(gBuyItemNo) ? int(gBuyItemNo) : coupons, gBuyItemPlanNo).transaction();
}

void NetProcessF::Result_UserCoinToItem(Reply& r) {
  read_into(r, gCoin, gSpecialOffer_ItemNo1, gSpecialOffer_ItemNo2);
  read_wallet(r, {Order::stock});
  gCloseBuyItem = true;
  show_message("User_CoinToItemSuccess", name_of(gBuyItemNo), held(gBuyItemNo));
}

void NetProcessF::Refused_UserCoinToItem(Reply& r) { explain(r, {{1, short_of_coin}}); }
