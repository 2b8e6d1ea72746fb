// The packages: their list, their panels, and the chest for a video.
#include "net/kit.h"
#include "server/clock.h"
#include "services/simulated_store.h"
#include "shop/packages.h"
#include "state/career.h"
#include "state/events.h"
#include "state/home.h"
#include "state/open.h"
#include "state/products.h"
#include "state/rankings.h"
#include "tests/support/faults.h"
#include "tests/support/game_test.h"
#include "tests/support/tour.h"
#include "tests/support/video.h"
#include "text/labels.h"
#include "ui/base/hooks/shop.h"
#include "ui/dialogs/message_box.h"
#include "ui/frame/frame.h"

using namespace std::chrono_literals;
using namespace PubF;

namespace {

struct Listed {
  int id, place;
  std::array<int, 12> goods{};  // medals, coins, diamonds, eight foods, coupons
  int luck = 0, start = -9999, end = -9999;
  std::string horse{};
};

std::string list_of(const std::vector<Listed>& packages) {
  Record reply = Record().add("").add(packages.size());
  for (const Listed& one : packages) {
    reply.add(one.id).add("id").add(one.id - 4).encoded("Chest " + CStr(one.id)).add(one.id);
    for (const int amount : one.goods) reply.add(amount);
    reply.add(0).add(0).add(!one.horse.empty()).add(!one.horse.empty());
    if (!one.horse.empty()) reply.add(77).add(1).encoded(one.horse);
    reply.add(one.start).add(one.end).add(0).add(one.luck).add(9999).add(one.place);
  }
  return reply.text();
}

struct Packages : GameTest {
  void open() {
    NewShopF::PreparePackageSell();
    settle();
  }
  void buy(std::string_view price, TxtF::Key told = "Shop_PackageBuySuccess1") {
    tap(price);
    until([] { return !simulated_store.on_sale.empty(); });
    wait(0.2f);
    tap(simulated_store.ButPay);
    read(TxtF::getMsg(told));
  }
};

}  // namespace

TEST_F(Packages, HomeShowsWhenTheFreeOneIsThereAgain) {
  log_in([](server::World& world, server::Player& player) {
    player.packages_from[Chest::for_video] = world.now + 30 * server::minute;
  });
  EXPECT_EQ(gURG_NoofPackage, 0);
  jump(31min);
  for (int polls = 0; polls < 4; ++polls) wait(0.5f), settle();
  EXPECT_EQ(gURG_NoofPackage, 1);
}

TEST_F(Packages, OneThatIsSoldOnceDisappearsAndADailyOneWaits) {
  log_in_at("Bag");
  open();
  see("list");
  buy("USD 4.99", "Shop_PackageBuySuccess4");  // his first purchase brings a horse of its own
  EXPECT_FALSE(sees(TxtF::Event_Desc[17]));
  buy("USD 1.99");
  EXPECT_EQ(gCoin, 110);
  see("bought");
  tap("USD 1.99");
  read(TxtF::getMsg("Chest_OneDayOpen", gPackageDay));

  gPackageDay = "";  // the server knows better
  tap("USD 1.99");
  until([] { return !gPackageDay.empty(); });
  read(TxtF::getMsg("Chest_OneDayOpen", gPackageDay));
  EXPECT_EQ(simulated_store.charges(), 2);
}

TEST_F(Packages, TheNewsTellOfASixStarHorseUntilHeHasBoughtIt) {
  const auto open_news = [&] {
    tap(ButInfo);
    until([&] { return sees("Competitions"); });
  };
  log_in();
  open_news();
  tap("Super ");
  settle();
  see("list");
  EXPECT_EQ(std::ranges::count(NewShopF::packages, 1, [](const auto& one) { return one.reward.six_star_horses; }), 1);
  buy("USD 4.99", "Shop_PackageBuySuccess4");
  const auto of_six_stars = [](const auto& horse) { return horse.second.owner == gUserID && horse.second.stars == 6; };
  EXPECT_EQ(server.world([&](server::World& world) { return std::ranges::count_if(world.horses, of_six_stars); }), 2)
      << "one comes with any first purchase";

  close_all(*this);
  jump(4h + 1min);
  until([] { return bool(gEvents_Fresh); });
  open_news();
  EXPECT_FALSE(sees("Super "));
}

TEST_F(Packages, TheFreeChestNeedsTheWholeVideoAndThenADay) {
  log_in_at("Gift", {}, japanese);
  open();
  see("list");
  tap_picture("icon_ads");
  close_video_early(*this);
  EXPECT_EQ(gUserFood[7], 0);
  EXPECT_EQ(gURG_NoofPackage, 1) << "home shows that it waits";
  tap_picture("icon_ads");
  watch_video(*this);
  read(TxtF::TrainingNew_Eat[12] + TxtF::gCYellow + " x 1");
  EXPECT_EQ(std::tuple(gUserFood[1], gUserFood[7], account().wallet.food[7]), std::tuple(1, 1, 1));
  EXPECT_EQ(gURG_NoofPackage, 0);
  tap_picture("icon_ads");
  read(TxtF::getMsg("Chest_AdvOpen", gPackageAdv));
  jump(24h);
  tap_picture("icon_ads");
  watch_video(*this);
  EXPECT_EQ(gUserFood[1], 2);
}

TEST_F(Packages, TheFreeChestIsGivenInEverySceneWithTheTopBar) {
  log_in(server::far_along);
  constexpr SceneName with_top_bar[] = {"MainScr",  "UserInfo",  "RaceList", "RaceCard", "RaceResult",
                                        "BuyHorse", "LegHorse",  "Ranch",    "Record",   "RoomList",
                                        "Mail",     "UserGroup", "Gift",     "Bag"};
  for (const SceneName scene : with_top_bar) {
    SCOPED_TRACE(std::string_view(scene));
    gPackageAdv = "";
    change_account([](server::Player& player) { player.packages_from.clear(); });
    if (std::string_view(scene) != "MainScr") go_to(scene);
    MsgBoxF::CloseMsgBox();  // what the scene has to say on arrival
    const int before = gUserFood[7];
    open();
    tap_picture("icon_ads");
    watch_video(*this);
    read(TxtF::getMsg("Shop_PackageBuySuccess3"));
    EXPECT_EQ(gUserFood[7], before + 1);
    NewShopF::gCloseNewShop = true;
    settle();
  }
}

TEST_F(Packages, StandInTheirOrderAndSellOnlyWithinTheirWindow) {
  log_in_at("Bag");
  server.say(list_of({{10, 5, {1, 2000, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12}, 0, -60, 90000, "Morning Glory"},
                      {11, 10001, {5, 0, 6, 1, 2, 0, 0, 0, 0, 0, 3, 4}, 1, 7200, 9000},
                      {12, 5, {0, 0, 0, 10, 0, 20, 0, 0, 0, 0, 0, 30}, 0, -600, -60},
                      {6, 6, {0, 0, 888}},
                      {8, 7, {9, 9, 9, 9}, 2},
                      {9, 8, {}, 7}}),
             1);
  open();
  see("windows");
  EXPECT_LT(phone->text("Chest 11")->place.y, phone->text("Chest 10")->place.y);
  EXPECT_LT(phone->text("Chest 10")->place.y, phone->text("Chest 12")->place.y);
  EXPECT_TRUE(sees("2024/05/20 14:00") && sees(TxtF::Gift_EventTitle1) && sees("Morning Glory"));
  const Reward& all = NewShopF::packages.at(1).reward;
  EXPECT_EQ(std::tuple(all[Good::medals], all[Good::coins], all[Good::diamonds], all[Good::coupons]),
            std::tuple(1, 2000, 3, 12));
  for (const char* const price : {"USD 11", "USD 12"}) {
    in_vain().tap(price);
    EXPECT_FALSE(NetProcessF::gNetProcessStart) << price;
  }
  phone->drag({600, 680}, {600, 90});
  see("bargains");
  EXPECT_TRUE(sees("303"));

  gUserRegionList = "";
  tap("USD 8");
  EXPECT_FALSE(NewShopF::gShowNewShop);
  EXPECT_EQ(MainScrF::gMainScreen, HomeDialog::open_region);
}

TEST_F(Packages, AreFetchedAgainWhenOneHasEndedAndADamagedListChangesNothing) {
  log_in_at("Bag");
  jump(1h);
  open();
  jump(2h);
  NewShopF::PreparePackageSell();
  EXPECT_FALSE(NetProcessF::gNetProcessStart);

  jump(2h);
  server.say(list_of({{10, 5, {}, 0, -60, 600}}), 1);
  open();
  jump(11min);  // what is on sale for a time has gone, and others may be there

  const ExpectedFault fault("request P05");
  server.say(Record().add("").add(2).add(1).add("id").text(), 1);
  NewShopF::PreparePackageSell();
  read(TxtF::getMsg("Sys_DataTransferError"));
  EXPECT_EQ(NewShopF::packages.size(), 1u);
  server.say(list_of({}), 1);
  open();
  see("empty");
  EXPECT_FALSE(sees("USD"));
}
