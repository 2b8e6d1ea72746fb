// The bag, and over it each popup of the shop: less the bag's time, that is the popup's own.
#include "bench/screen.h"
#include "net/pump.h"
#include "shop/packages.h"
#include "ui/base/hooks/shop.h"
#include "ui/base/hooks/stable.h"
#include "ui/popup.h"

namespace {

// The opening step is a template argument, so each instance is a plain function that
// ScreenBenchmarks can take as its pointer. The bag settles before the popup opens, and the popup
// settles before anything is measured.
template <auto open>
void over_the_bag(Player& player) {
  player.log_in_at("Bag", server::far_along);
  NetProcessF::start_request("U09");
  player.settle();
  open();
  player.settle();
}

// Lets the bag alone go through the same steps as the popups.
void nothing() {}
template <bool& popup>
void open_box() {
  open_popup(popup);
}
void open_shop() { NewShopF::Start_NewShop(ShopView::diamonds); }

template <int count>
void show_packages(Player& player) {
  over_the_bag<NewShopF::PreparePackageSell>(player);
  // Copies of the first package fill the list up to count, and a longer list is cut. The popup
  // must have brought at least one package by now.
  NewShopF::packages.resize(count, Package(NewShopF::packages.front()));
}

const ScreenBenchmarks bag("Bag", over_the_bag<nothing>), shop("Shop", over_the_bag<open_shop>),
    few("Packages20", show_packages<20>), many("Packages1000", show_packages<1000>),
    calendar("DailyGift", over_the_bag<open_box<DailyGiftF::gShowDailyGift>>),
    missions("Missions", over_the_bag<MainScrF::PrepareUserEventsValue>),
    board("FullWin", over_the_bag<open_box<FullWinF::gShowFullWin>>);

}  // namespace
