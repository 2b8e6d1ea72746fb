#include "shop/packages.h"

#include <algorithm>
#include <limits>
#include <utility>

#include "core/log.h"
#include "net/kit.h"
#include "net/notices.h"
#include "panels/reward.h"
#include "rules/player.h"
#include "services/video.h"
#include "shop/purchase.h"
#include "shop/views.h"
#include "state/career.h"
#include "state/events.h"
#include "state/home.h"
#include "state/horse_market.h"
#include "state/identity.h"
#include "state/open.h"
#include "state/products.h"
#include "state/rankings.h"
#include "state/wallet.h"
#include "ui/base/hooks/shop.h"

using namespace NewShopF;
using namespace PubF;

namespace {

struct Timer {
  int package;
  const std::string& until;
  TxtF::Key message;
};
const Timer timers[] = {{Chest::daily, gPackageDay, "Chest_OneDayOpen"},
                        {Chest::weekly, gPackageWeek, "Chest_OneWeekOpen"},
                        {Chest::for_video, gPackageAdv, "Chest_AdvOpen"}};

const Timer* running_timer(const Package& package) {
  const auto timer = std::ranges::find(timers, package.id, &Timer::package);
  return timer != std::end(timers) && timer->until > DateToStr(device_now()) ? timer : nullptr;
}

std::string date_or_none(Fields& r) {
  constexpr int none = -9999;
  const std::int64_t seconds = r.whole();
  return seconds == none ? "" : DateToStr(NowAddSec(seconds));
}

// Gives back how many the package holds; those on offer are listed behind that number.
int read_horses(Reply& r, Reward& reward, int stars) {
  const int number = r.num();
  for (int listed = r.count(); listed > 0; --listed) {
    RewardHorse horse{stars};
    read_into(r, unused, horse.born, decoded(horse.name));
    reward.horses.push_back(horse);
  }
  return number;
}

Package read_package(Reply& r) {
  Package package;
  read_into(r, within(package.id, 1, std::numeric_limits<int>::max() - package_items), package.store_id, package.art);
  read_into(r, as_sent(package.title), package.price);
  read_goods(r, package.reward, {Order::listed_money, Order::stock});
  package.reward.five_star_horses = read_horses(r, package.reward, 5);
  package.reward.six_star_horses = read_horses(r, package.reward, 6);
  read_into(r, converted(package.start, date_or_none), converted(package.end, date_or_none));
  read_into(r, package.one_time, package.luck, package.event, package.place);
  log_line("Desc=(" + CStr(package.id) + ") " + package.title);
  return package;
}

}  // namespace

std::string NewShopF::title_of(const Package& package) {
  if (!package.title.empty() || package.event < 1 || package.event >= TxtF::Event_Desc.size()) return package.title;
  return TxtF::Event_Desc[package.event];
}

bool NewShopF::is_sold_out(const Package& package) {
  return package.one_time == 1 && gPackageOneTime.find("~" + CStr(package.id) + "~") != std::string::npos;
}

bool NewShopF::must_wait(const Package& package) { return running_timer(package) != nullptr; }

void NewShopF::take_package(const Package& package) {
  if (!CheckRegionOpenRanch(gUserRegion)) {
    gCloseNewShop = true;
    MainScrF::gMainScreen = HomeDialog::open_region;
    return;
  }
  if (const Timer* const timer = running_timer(package)) return show_message(timer->message, timer->until);
  if (package.id != Chest::for_video)
    return buy_package(package.id, package.store_id, package.price, title_of(package));
  AdmobF::Admob_ShowRewardVideo([] { NetProcessF::start_request("P07"); });
}

// ---- P05

void NewShopF::PreparePackageSell() {
  if (!gPKS_Fresh) return NetProcessF::start_request("P05");
  Start_NewShop(ShopView::packages);
}

void NetProcessF::PaymentPackageSell(Body& b) { b.filler().head().account(); }

void NetProcessF::Result_PaymentPackageSell(Reply& r) {
  const int count = r.count();
  log_line("lCount=" + CStr(count));
  std::vector<Package> list;
  for (int i = 0; i < count; ++i) list.push_back(read_package(r));
  std::ranges::stable_sort(list, {}, [](const Package& package) { return Right("0000" + CStr(package.place), 4); });
  packages = std::move(list);
  gPKS_Fresh = true;
  for (const Package& package : packages) gPKS_Fresh.ends_with(package.end);
  if (!quiet_request_runs()) Start_NewShop(ShopView::packages);
}

// ---- P06 lists the horses that come with a purchase. No screen sends it.

void NetProcessF::PaymentGiftHorseList(Body& b) { b.head().account(); }
void NetProcessF::Result_PaymentGiftHorseList(Reply&) {}

// ---- P07: the chest for a video

void NetProcessF::PaymentPackageAdv(Body& b) { b.head().account().add(package_items + Chest::for_video).transaction(); }

void NetProcessF::Result_PaymentPackageAdv(Reply& r) {
  Reward got;
  read_goods(r, got, {Order::money});
  read_wallet(r, {Order::money, Order::stock});
  read_goods(r, got, {Order::stock});
  read_new_gifts(r);
  read_into(r, date_from_now(gPackageAdv));
  gURG_NoofPackage = std::max(gURG_NoofPackage - 1, 0);
  if (BuyHorseF::gBuyHorse_TotalPoint >= 0) ++BuyHorseF::gBuyHorse_TotalPoint;  // the ranking of buyers counts it
  show_text(TxtF::getMsg("Shop_PackageBuySuccess3") + goods_lines(got));
}

void NetProcessF::Refused_PaymentPackageAdv(Reply& r) {
  const auto too_early = [&] {
    read_into(r, date_from_now(gPackageAdv));
    show_message("Chest_AdvOpen", gPackageAdv);
  };
  explain(r, {{1, too_early}});
}
