#include "shop/delivery.h"

#include "core/number.h"
#include "net/kit.h"
#include "net/notices.h"
#include "panels/reward.h"
#include "rules/player.h"
#include "state/career.h"
#include "state/horse_market.h"
#include "state/identity.h"
#include "state/products.h"
#include "state/wallet.h"

using namespace PubF;

namespace {

struct Delivery {
  bool doubled = false;
  Reward goods;
  RewardHorse five_stars{5}, six_stars{6}, for_first_purchase{6};
};

Delivery read_delivery(Reply& r) {
  Delivery got;
  got.doubled = r.num() == 1;
  read_goods(r, got.goods, {Order::money});
  read_wallet(r, {Order::money, Order::stock});
  read_goods(r, got.goods, {Order::stock});
  read_into(r, got.five_stars.born, got.six_stars.born, decoded(got.five_stars.name), decoded(got.six_stars.name));
  read_into(r, got.for_first_purchase.born, decoded(got.for_first_purchase.name));
  read_into(r, gUserPayAmount, gUserBuyStar6Per, gInAppSales);
  read_new_gifts(r);
  read_into(r, gPackageOneTime, date_from_now(gPackageDay), date_from_now(gPackageWeek), gUserFreeOpenRegion);
  return got;
}

std::string package_message(const Delivery& got) {
  std::string text = TxtF::getMsg("Shop_PackageBuySuccess1");
  if (!got.five_stars.name.empty() || !got.six_stars.name.empty())
    text += "\r" + TxtF::getMsg("Shop_PackageBuySuccess2") + horse_line(got.five_stars) + horse_line(got.six_stars);
  const std::string goods = goods_lines(got.goods);
  return goods.empty() ? text : text + "\r" + TxtF::getMsg("Shop_PackageBuySuccess3") + goods;
}

std::string money_added(const Reward& goods) {
  constexpr struct {
    Good good;
    TxtF::Key key;
  } messages[] = {{Good::coins, "Shop_PurchaseSuccessCredits"},
                  {Good::diamonds, "Shop_PurchaseSuccessCoin"},
                  {Good::medals, "Shop_PurchaseSuccessGold"}};
  for (const auto& [good, key] : messages)
    if (goods[good] >= 1) return TxtF::getMsg(key, goods[good]);
  return "";
}

std::string product_message(const Delivery& got) {
  std::string text = TxtF::getMsg("Shop_PurchaseSendSuccess");
  if (got.doubled) text += TxtF::getMsg("Shop_PurchaseSuccessX2");
  return text + money_added(got.goods);
}

std::string first_purchase_message(const Delivery& got) {
  if (got.for_first_purchase.name.empty()) return "";
  return "\r" + TxtF::getMsg("Shop_PackageBuySuccess4") + horse_line(got.for_first_purchase);
}

}  // namespace

std::string NewShopF::take_delivery(Reply& r, int item) {
  const Delivery got = read_delivery(r);
  for (const RewardHorse* horse : {&got.five_stars, &got.six_stars, &got.for_first_purchase})
    add_to(gURG_NewHorse, !horse->name.empty() && CheckRegionOpenRanch(gUserRegion));  // or it arrives elsewhere
  gHaveFirstPay = 0;
  return (item > package_items ? package_message(got) : product_message(got)) + first_purchase_message(got);
}

// Before the market's reply has told them, they are not known, and it counts this purchase too.
void NewShopF::add_buying_points(float price) {
  if (BuyHorseF::gBuyHorse_TotalPoint >= 0) add_to(BuyHorseF::gBuyHorse_TotalPoint, buying_points(price));
}

std::int64_t NewShopF::buying_points(float dollars) {
  if (!(dollars > 0)) return 1;
  float factor = 10;
  if (dollars >= 19.99f && dollars <= 49) factor = 20;
  if (dollars >= 49.99f && dollars <= 99) factor = 30;
  if (dollars >= 99.99f) factor = 40;
  return Int(dollars * factor);
}
