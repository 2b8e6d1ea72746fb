// The horse market: purchases with their reveal, the offers of the sale, and the buyers' ranking.
#include <algorithm>

#include "engine/world/object.h"
#include "net/pump.h"
#include "ranch/buyers.h"
#include "ranch/market.h"
#include "ranch/rows.h"
#include "rules/horse_store.h"
#include "rules/player.h"
#include "server/clock.h"
#include "server/goods.h"
#include "server/sale.h"
#include "state/events.h"
#include "state/notices.h"
#include "state/race_table.h"
#include "tests/support/faults.h"
#include "tests/support/game_test.h"
#include "tests/support/video.h"
#include "text/labels.h"
#include "text/messages.h"
#include "ui/base/hooks/ranch.h"
#include "ui/base/loading.h"
#include "ui/frame/frame.h"

using namespace BuyHorseF;
using namespace PubF;
using namespace RanchF;
using TxtF::getMsg;

namespace {

struct Market : GameTest {
  static constexpr Point first_offer{410, 420}, sale_band{700, 20};
  void visit(const Prepare& prepare = {}, Language language = english) {
    log_in_at("BuyHorse", prepare, language);
    until([] { return gBuyHorseEvents_get; });
    settle();
  }
  void watch_reveal() {
    until([] { return gFullDisplay; });
    phone->frame();
    wait(5.2f);
  }
  void close_reveal() {
    watch_reveal();
    tap(anywhere);
    EXPECT_FALSE(gFullDisplay);
  }
  static int own_rank() {
    return int(std::ranges::find(gBuyHorseRecord, gUserID, &Buyer::id) - gBuyHorseRecord.begin()) + 1;
  }
};

// With horses of these grades, called H1, H2 and so on
std::string purchase_reply(const std::vector<int>& grades) {
  Record reply = Record().add("").add(0).add(11).add(12).add(13).add(1).add(15).add("01").add(0).add(18);
  reply.add(19).add(20).add(21).add(1).add(2).add(3).add(4).add(5).add(grades.size());
  for (int number = 1; const int grade : grades) {
    reply.add(900 + number).add(4).add("H" + CStr(number)).add(grade).add("F").add(1600).add(1800).add("24");
    reply.encoded("父").encoded("母").add(1).add(24).add(9).add(77).add("0350").add(1);
    ++number;
  }
  return reply.text();
}

}  // namespace

TEST_F(Market, TenHorsesAreRevealedAndStandFirstInTheRanch) {
  visit([](server::World& world, server::Player& player) { server::new_horse(world, player, {.stars = 6}); });
  see("market");
  PrepareRanchList();
  arrive("Ranch");
  jump(std::chrono::minutes(31));  // the ranch will be asked for anew
  tap(ButBuyHorse);
  arrive("BuyHorse");
  settle();
  server.misbehave(server::Fault::hang_up, 1);
  tap_picture("btn_draw_horse_10");
  until([] { return gFullDisplay; });
  phone->frame();
  in_vain().tap(1240, 20);  // where the way back was
  EXPECT_TRUE(gFullDisplay);
  for (const char* const step : {"running", "half way", "finish", "swing", "curtain"}) {
    for (int frame = 0; frame < 8; ++frame) phone->frame(0.11f);
    see(step);
  }
  wait(2);
  see("details");
  EXPECT_EQ(gCoin, 70);
  EXPECT_EQ(account().wallet.coin, 70);
  EXPECT_EQ(gSelectNo, std::ranges::max_element(gBuyHorse, {}, &BoughtHorse::grade) - gBuyHorse.begin());
  EXPECT_GE(gBuyHorse[gSelectNo].grade, 5);
  tap(1100, 140);
  EXPECT_EQ(gSelectNo, 7);
  tap(anywhere);
  see("offers unlocked");

  tap_picture("btn_pasture");
  arrive("Ranch");
  ASSERT_EQ(gRanchLines.size(), 11u);
  EXPECT_EQ(gRanchLines.back().row, 1);
}

TEST_F(Market, ReadsEveryFieldAndRevealsTenAtTheMost) {
  visit({}, japanese);
  see("market");
  server.say(purchase_reply({3, 5, 4, 5, 3, 3, 3, 3, 3, 3, 6, 3}), 1);
  tap_picture("btn_draw_horse_10");
  watch_reveal();
  see("details");
  EXPECT_EQ(gSelectNo, 2);
  EXPECT_EQ(gRanch.size(), 13);
  EXPECT_EQ((std::vector<std::int64_t>{gCoin, gCredits, gGold, gURG_BuyHorseTime, gURG_RanchHorse, gBuyHorse_TotalPoint,
                                       gBuyHorse_TotalCoin, gBHENoofBuy[5], gRanchID[12], gRanchHHCNo[12],
                                       gRanchBorn[12], gRanchHR[12], gRanchHair[12], gRanchNotTransfer[12]}),
            (std::vector<std::int64_t>{11, 12, 13, 15, 18, 19, 20, 5, 912, 4, 1, 9, 77, 1}));
  EXPECT_EQ(gRanchFather[1] + gRanchMother[1] + gRanchRunningMethod[1] + gRanchSkill[1], "父母240350");
  EXPECT_TRUE(sees("1600-1800"));
}

TEST_F(Market, OffersThatDidNotComeHaveNotEnded) {
  log_in_at("Gift");
  server.misbehave(server::Fault::hang_up, 1000);
  go_to("BuyHorse");
  is_told(getMsg("Sys_DataTransferError"));
  cancel();
  wait(0.5f);
  see("no offers");
  EXPECT_TRUE(sees(TxtF::List_NotLoaded));
  EXPECT_FALSE(sees(TxtF::BuyHorse_EndEvent));
  server.misbehave(server::Fault::none);
}

// The server may have sold them: he looks, and what he finds is new to him. To buy again costs once more.
TEST_F(Market, APurchaseInDoubtIsFoundOnTheRanch) {
  visit([](server::World& world, server::Player& player) { server::new_horse(world, player, {.stars = 6}); });
  const ExpectedFault fault("request B02");
  std::string damaged = purchase_reply({});
  server.say(damaged.replace(damaged.size() - 2, 1, "999999"), 1);  // counts as lost, like the next two
  tap_picture("btn_draw_horse_10");
  until([&] { return fault.count() > 0; });
  server.misbehave(server::Fault::hang_up, 2);
  is_told(getMsg("Sys_DataTransferError"));
  cancel();
  is_told(getMsg("Sys_InDoubt"));
  see("in doubt");
  read("");
  arrive("MainScr");
  EXPECT_EQ(gCoin, 70);
  PrepareRanchList();
  arrive("Ranch");
  read("horses were transferred to your ranch");
  see("ranch");
  ASSERT_EQ(gRanch.size(), 12);
  for (int row = 1; row < gRanch.size(); ++row) EXPECT_EQ(gRanchIsNew[row], row > 1) << row;
  tap(ButBuyHorse);
  arrive("BuyHorse");
  settle();
  tap_picture("btn_draw_horse_10");
  until([] { return gFullDisplay; });
  EXPECT_EQ(gCoin, 40);
}

TEST_F(Market, AFreeHorseStartsTheCountdown) {
  visit();
  tap_picture("btn_draw_horse_ad");
  watch_video(*this);
  watch_reveal();
  see("one horse");
  EXPECT_FALSE(find_object("Toy1").shown());
  tap(100, 60);  // no horses to choose from
  EXPECT_TRUE(sees("00:59:"));
  see("countdown");
  jump(std::chrono::hours(1));
  change_account([](server::Player& player) { holding(player).free_horse_from += 60 * 60; });
  tap_picture("btn_draw_horse_ad");
  watch_video(*this);
  read(getMsg("BuyHorse_FreeTooEarly", gAdvBuyHorseDate));
  EXPECT_EQ(gURG_RanchHorse, 1);
}

TEST_F(Market, AFullRanchOffersSpaceAndSendsNothing) {
  visit([](server::World& world, server::Player& player) {
    holding(player).ranch_places = 10;
    give(world, player, {.five_star_horses = 1});
  });
  EXPECT_TRUE(sees("1/10")) << "it has a place, though he has not looked at it";
  tap_picture("btn_draw_horse_10");
  EXPECT_FALSE(NetProcessF::gNetProcessStart);
  see("space");
  tap(more_ranch_places);
  is_told(getMsg("Ranch_AddSpaceFinish", 60));
  tap(20, 400);
  settle();
  EXPECT_EQ(gGold, 70);
  gURG_MaxRanchHorse = 1000;
  tap_picture("btn_pasture_add");
  read(getMsg("Ranch_Full"));
}

TEST_F(Market, TenHorsesUnlockEachOfferOnce) {
  visit();
  tap(first_offer);
  read(getMsg("Ranch_BuyHorseSpecOffer"));
  tap_picture("btn_draw_horse_10");
  close_reveal();
  gBHE[1].grade = 4;  // its price button sells it, too
  tap(first_offer);
  close_reveal();
  EXPECT_EQ(gBuyHorse[1].name, gBHE[1].name + " 2") << "one of the ten is of this kind too";
  EXPECT_EQ(gBuyHorse[1].grade, 6);
  EXPECT_EQ(gGold, 97);
  perhaps().tap(first_offer);
  EXPECT_FALSE(NetProcessF::gNetProcessStart);
  jump(std::chrono::hours(5));
  EXPECT_TRUE(sees(TxtF::BuyHorse_EndEvent));
  until(sale_is_on);  // the next one, whose offers are to be unlocked again
  tap(first_offer);
  read(getMsg("Ranch_BuyHorseSpecOffer"));
}

TEST_F(Market, OffersStayUnlockedInTheNextSeasonOfALongSale) {
  server.be_contrary();
  visit();
  tap_picture("btn_draw_horse_10");
  close_reveal();
  jump(std::chrono::hours(5));
  until([] { return bool(gBuyHorseEvents_get); });
  tap(first_offer);
  close_reveal();
}

TEST_F(Market, OffersStayUnlockedThoughTheirListComesLater) {
  visit();
  jump(std::chrono::seconds(server::start_of(RaceF::gRAICount + 1) + 1 -
                            server::time_of(DateToStr(getCurDateTime())).value()));
  tap_picture("btn_draw_horse_10");
  close_reveal();
  until([] { return bool(gBuyHorseEvents_get); });
  tap(first_offer);
  close_reveal();
}

TEST_F(Market, TheOpenRankingGoesOnWithTheNextSale) {
  visit([](server::Player& player) { holding(player).buying_points = 62; });
  tap(sale_band);
  settle();
  EXPECT_EQ(gBuyHorse_TotalPoint, 62);
  server.misbehave(server::Fault::hang_up, 1, "D33");
  jump(std::chrono::hours(4));
  until([] { return NetProcessF::quiet_request_was_lost(); });
  jump(std::chrono::minutes(6));
  until([] { return gBuyHorse_TotalPoint == 0; });
  see("next");
  EXPECT_EQ(gBuyHorseScreen, MarketView::ranking);
  EXPECT_EQ(std::ranges::count(gBuyHorseRecord, 62, &Buyer::points), 0);
}

TEST_F(Market, TheRankingIsKeptForAMinuteAndThePlayerMovesInIt) {
  visit([](server::Player& player) { holding(player).buying_points = holding(player).buying_coin = 62; });
  const auto open = [&] {
    phone->tap(sale_band.x, sale_band.y);
    const bool asks = NetProcessF::gNetProcessStart;
    settle();
    see("ranking");
    tap(1268, 12);
    EXPECT_EQ(gBuyHorseScreen, MarketView::main);
    return asks;
  };
  EXPECT_TRUE(open());
  EXPECT_GT(own_rank(), 1);
  tap_picture("btn_draw_horse_10");
  close_reveal();
  EXPECT_FALSE(open());
  EXPECT_EQ(own_rank(), 1);
  EXPECT_EQ(gBuyHorseRecord[0].payback, 46);
  jump(std::chrono::seconds(61));
  EXPECT_TRUE(open());
  EXPECT_EQ(gBuyHorseRecord.size(), 21u);
}

TEST_F(Market, TheBestBuyerIsPaidWhenTheSaleEnds) {
  visit([](server::Player& player) { holding(player).buying_points = holding(player).buying_coin = 200; });
  const std::string prize = gBHE[0].name;
  jump(std::chrono::hours(9));
  tap(sale_band);
  settle();
  EXPECT_EQ(gBuyHorse_TotalPoint, 0);
  server.world([&](server::World& world) {
    const auto horses = horses_in(world, *world.find(gUserID), server::Place::ranch, 1);
    ASSERT_EQ(horses.size(), 1u);
    EXPECT_EQ(horses[0]->name, prize);
    EXPECT_EQ(world.gifts.back().goods.coin, 100);
  });
}

TEST_F(Market, TheLimitedHorseIsDrawnUntilItIsSoldOut) {
  visit([](server::World& world, server::Player& player) {
    world.purchases.push_back({.player = player.id, .item = 1, .cents = 99});
    holding(player).ranch_places = player.wallet.coin = 1000;
    holding(player).offers_count = server::count_at(world.now);
    holding(player).offers_bought[1] = server::limited_stock - 1 - offers_gone(world, 1);
  });
  see("one left");
  EXPECT_TRUE(sees(TxtF::BuyHorse_NoofBuy + ": 1") && sees("UP +2%"));
  while (gCoin >= 30 && !sees(TxtF::BuyHorse_OutofSoldBuy)) {
    tap_picture("btn_draw_horse_10");
    close_reveal();
  }
  see("sold out");
  EXPECT_TRUE(
      std::ranges::any_of(gBuyHorse, [](const auto& one) { return one.grade == 6 && one.name == gBHE[0].name; }));

  gBHEStartDate = gBHEEndDate = "2099/01/01 00:00";
  phone->frame();
  see("not begun");
  EXPECT_TRUE(sees(TxtF::BuyHorse_EventTitle2) && !sees(TxtF::BuyHorse_RestBuy));
}

TEST(Buyers, ThePlayerFindsHisPlace) {
  gUserID = 7;
  gBuyHorseRecord_GiftList = "1~33.5~9~50~";
  gBuyHorse_TotalCoin = 200;
  const struct {
    std::vector<Buyer> rows;
    std::int64_t points;
    std::string last_buy;
    std::vector<std::int64_t> order;
  } cases[] = {{{}, 5, "1", {7}},
               {{{1, 9, "4"}, {2, 5, "4"}, {7, 1, "4"}}, 5, "5", {1, 7, 2}},
               {{{1, 5, "a"}, {2, 5, "b"}}, 5, "c", {1, 2, 7}},
               {{{7, 9, "4"}, {2, 5, "4"}}, -1, "", {7, 2}}};
  for (const auto& one : cases) {
    gBuyHorseRecord = one.rows;
    gBuyHorse_TotalPoint = one.points;
    gBuyHorse_LastBuyDate = one.last_buy;
    SortBuyHorseRecord();
    std::vector<std::int64_t> order;
    for (const Buyer& buyer : gBuyHorseRecord) order.push_back(buyer.id);
    EXPECT_EQ(order, one.order);
    EXPECT_EQ(gBuyHorseRecord[0].percent, 33);
    EXPECT_EQ(gBuyHorseRecord[0].payback, 67);
  }
}

TEST_F(Market, ANewPlayerIsLedFromTenHorsesToHisFirstStall) {
  visit([](server::Player& player) { player.tutorial = 101; });
  see("lesson");
  in_vain().tap_picture("btn_draw_horse_silver");
  EXPECT_FALSE(NetProcessF::gNetProcessStart);
  tap_picture("btn_draw_horse_10");
  watch_reveal();
  read(getMsg("NewUser_BuyTenSuccess1"));
  tap(anywhere);
  read(getMsg("NewUser_BuyTenSuccess2"));
  arrive("Ranch");
  read(getMsg("NewUser_SeeHorse"));
  see("ranch lesson");
  in_vain().tap_picture("btn_send_to_earth");
  EXPECT_EQ(gRanchScreen, RanchView::list);
  tap_picture("btn_send_to_race");
  confirm();
  arrive("MainScr");
  EXPECT_EQ(account().tutorial, 105);
  ASSERT_EQ(MainScrF::selected_horse(), 1);
  EXPECT_TRUE(gHORName[1].starts_with(server::kind_of(server::all_rounder).name)) << gHORName[1];
}

TEST_F(Market, SaleGoesOnForOneWhoStaysIntoTheNextCount) {
  log_in();
  const std::int64_t count = RaceF::gRAICount;
  const auto now = server::time_of(DateToStr(getCurDateTime())).value();
  jump(std::chrono::seconds(server::start_of(count + 1) - 200 - now));
  jump(std::chrono::minutes(10));
  until([] { return ButBuyHorse.place() != Rect{}; });
}
