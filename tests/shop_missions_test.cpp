// Missions with their shortcuts and the full-win board, and the calendar of daily gifts.
#include <algorithm>
#include <set>

#include "net/kit.h"
#include "shop/missions.h"
#include "state/career.h"
#include "state/events.h"
#include "state/home.h"
#include "state/notices.h"
#include "state/open.h"
#include "state/race_table.h"
#include "tests/support/faults.h"
#include "tests/support/game_test.h"
#include "text/labels.h"
#include "ui/base/colors.h"
#include "ui/base/hooks/stable.h"
#include "ui/popup.h"

using namespace PubF;
using server::Deed;

namespace {

struct Missions : GameTest {
  static constexpr Point cross{1218, 58};
  void open() {
    MainScrF::PrepareUserEventsValue();
    settle();
  }
  void tap_button_of_row(int row) { tap(845, 70 + 100 * float(row)); }
};

struct DailyGift : GameTest {
  static Prepare on_day(int day, std::vector<int> claimed) {
    return [=](server::Player& player) {
      player.joined -= (day - 1) * server::day;
      player.days_claimed = claimed;
    };
  }
};

Reward rich_reward() {
  Reward reward;
  for (const Good good : {Good::medals, Good::diamonds, Good::coins, Good::coupons, Good::food_1, Good::food_4})
    reward[good] = good == Good::coins ? 12000 : 20;
  reward.six_star_horses = 1;
  reward.horses = {{6, 2, "Northern Light"}};
  return reward;
}

}  // namespace

TEST_F(Missions, FinishedOnesStandFirstAndAreClaimedOnce) {
  log_in([](server::Player& player) {
    player.deeds = {{Deed::fed_honey, 3}, {Deed::renamed_horse, 2}, {Deed::set_password, 1}};
    player.missions_claimed = {2, 16};
  });
  open();
  see("list");
  EXPECT_EQ(std::tuple(gEVT_Finish[15], gEVT_Finish[3], gEVT_Finish[2], gEVT_Finish[16]), std::tuple(1, 2, 3, 3));
  EXPECT_TRUE(sees("40%"));
  const auto order = gEVT_SortNo;
  gEvents_Fresh = false;  // one has ended: they are renewed by themselves
  until([] { return bool(gEvents_Fresh); });
  EXPECT_TRUE(std::ranges::equal(gEVT_SortNo, order));
  gUserGiftConnected = true;
  server.misbehave(server::Fault::hang_up, 1);
  tap_button_of_row(1);
  read(TxtF::getMsg("DailyEvents_GiftGet"));
  EXPECT_EQ(account().missions_claimed, (std::vector{2, 16, 15}));
  EXPECT_EQ(std::tuple(gNewGift, gUserGiftConnected), std::tuple(2, false));
  EXPECT_TRUE(sees(TxtF::News_EventsGiftGot));
  tap_button_of_row(1);
  EXPECT_FALSE(NetProcessF::gNetProcessStart);

  gEVT_Reward[15] = rich_reward();
  see("rich");
  tap(TxtF::News_Events[4]);
  read(TxtF::getMsg("System_FuncOpen"));
}

TEST_F(Missions, AllOfABeginnerBringAHorseAndUnlockTheOthers) {
  log_in([](server::Player& player) {
    for (int mission = 2; mission <= 15; ++mission) player.missions_claimed.push_back(mission);
  });
  open();
  tap_button_of_row(1);
  gEVT_Type[17] = MissionType::advanced;
  EXPECT_TRUE(MissionF::is_locked(17));
  read(TxtF::getMsg("DailyEvents_HorseGet") + "  -  6-star");
  EXPECT_EQ(gURG_NewHorse, 1);
  EXPECT_FALSE(MissionF::is_locked(17));
}

TEST_F(Missions, OfABeginnerStayInSightUntilAllAreClaimed) {
  log_in([](server::Player& player) {
    player.deeds = {{Deed::set_password, 1}, {Deed::renamed_horse, 5}};
    player.missions_claimed = {1};
  });
  const TxtF::Label& tab = TxtF::News_Events[1];
  const auto is_dimmed = [&] { return phone->text(tab)->color == Colors::grey; };
  for (int left = 2; left > 0; --left) {
    open();
    EXPECT_FALSE(is_dimmed());
    tap(tab);
    tap_button_of_row(1);
    read(TxtF::getMsg("DailyEvents_GiftGet"));
    tap(cross);
  }
  open();
  EXPECT_TRUE(is_dimmed());
}

TEST_F(Missions, OfASeasonBeginAgainAndEndWithIt) {
  log_in(
      [](server::World& world, server::Player& player) {
        server::did(world, player, Deed::won_g2, 7);
        server::did(world, player, Deed::won_g3, 5);
      },
      japanese);
  open();
  see("beginner");
  tap(TxtF::News_Events[3]);
  see("season");
  tap_button_of_row(1);
  read(TxtF::getMsg("DailyEvents_GiftGet"));
  EXPECT_EQ(gEVT_Finish[34], MissionStatus::unfinished);
  EXPECT_TRUE(sees("100%") && sees(TxtF::News_EventsGiftGet));
  jump(std::chrono::hours(4));  // over the open box
  phone->frame();
  EXPECT_FALSE(sees("100%") || sees(TxtF::News_EventsGiftGet));
}

TEST_F(Missions, ShortcutsLeadToTheirButtons) {
  log_in([](server::World& world, server::Player& player) {
    server::horse_for(world, player, server::Place::stable, "Ace").renamed = false;
    player.deeds.clear();
  });
  open();
  tap_button_of_row(3);
  EXPECT_FALSE(MissionF::gShowMission);
  EXPECT_EQ(gNewUser, 8300);

  const std::pair<int, int> steps[] = {{2, 8200},  {4, 8400},  {5, 8500},  {6, 8600}, {7, 8700}, {8, 0},
                                       {10, 8700}, {11, 8110}, {13, 8130}, {14, 0},   {15, 8600}};
  MainScrF::gSelectHorseInfo = HomePanel::skills;
  for (const auto& [mission, step] : steps) {
    gNewUser = 0;
    MissionF::take_shortcut(mission);
    EXPECT_EQ(gNewUser, step) << mission;
  }
  gNewUser = 0;
  gUserRegionList = "";
  MissionF::take_shortcut(4);
  EXPECT_EQ(std::tuple(gNewUser, MainScrF::gMainScreen), std::tuple(0, int{HomeDialog::open_region}));
}

TEST_F(Missions, TheLessonAllowsOneButtonAndLocksNobodyIn) {
  log_in();
  open();
  tap_button_of_row(3);
  read(TxtF::getMsg("Mission_NoHorse"));
  gNewUser = 720;
  see("lesson");
  in_vain().tap(cross);
  EXPECT_TRUE(MissionF::gShowMission);
  tap_button_of_row(4);
  EXPECT_EQ(gNewUser, 8400);

  gUserEvent[4] = gEVT_AccValue[4] + 1;  // claimed
  gNewUser = 720;
  open();
  tap(cross);
  EXPECT_FALSE(MissionF::gShowMission);
}

TEST_F(Missions, TheBoardLightsTheSlotsThatWereWon) {
  log_in([](server::Player& player) { player.missions_claimed = {1}; });
  gURG_FullWin = "6005xx";
  open();
  see("missions");
  EXPECT_TRUE(sees("5%"));
  tap(1090, 630);
  std::set<std::string> lit;
  for (int page = 0; page < 2; ++page) {
    see("board");
    for (const Drawn& drawn : Recording::drawn())
      for (int slot = 1; slot <= 60; ++slot)
        if (drawn.name == RaceF::gRaceDesc[gUserRegion][slot] && drawn.color.r > 0.9f && drawn.place.y > 45)
          lit.insert(drawn.name);
    phone->drag({640, 700}, {640, 52});
  }
  EXPECT_EQ(lit, (std::set{RaceF::gRaceDesc[gUserRegion][5], RaceF::gRaceDesc[gUserRegion][60]}));
}

TEST_F(Missions, MoreThanTheTableHoldsAreADamagedReply) {
  log_in();
  const ExpectedFault fault("request U22");
  Record reply = Record().add("").add(1).add(51);
  for (int field = 0; field < 52; ++field) reply.add(0);
  server.say(reply.text(), 1);
  open();
  read(TxtF::getMsg("Sys_DataTransferError_Later"));
  EXPECT_FALSE(MissionF::gShowMission);
}

TEST_F(DailyGift, OpensByItselfAndTheLastOfSevenBringsTheBonus) {
  is_greeted = true;
  log_in(on_day(7, {0, 1, 2, 3, 4}));
  until([] { return DailyGiftF::gShowDailyGift; });
  see("calendar");
  tap(750, 592);
  read(TxtF::gCDefault + " x 700\r");
  tap(TxtF::DailyBonus_Lastday);
  choose(1);
  EXPECT_FALSE(NetProcessF::gNetProcessStart);
  tap(TxtF::DailyBonus_Lastday);
  choose(2);
  read(TxtF::User_Coin + TxtF::gCDefault + " x 10\r");
  EXPECT_EQ(std::tuple(gCredits, gCoin, gUserLoginGiftStr), std::tuple(11300, 107, "1111111"));
  tap(1118, 83);
  wait(2);
  EXPECT_FALSE(DailyGiftF::gShowDailyGift);
}

// He need not even log in for it: his phone only sleeps. Where he has no ranch, it waits until he has left.
TEST_F(DailyGift, OpensByItselfOnceADay) {
  log_in(on_day(1, {}));
  MainScrF::gFirstDispEvents = 0;
  const std::string ranches = std::exchange(gUserRegionList, "");
  wait(5);
  EXPECT_FALSE(DailyGiftF::gShowDailyGift);
  gUserRegionList = ranches;
  for (const int day : {1, 2, 3}) {
    until([] { return DailyGiftF::gShowDailyGift; });
    EXPECT_EQ(gUserLoginGift, day);
    tap(1118, 83);
    wait(5);
    EXPECT_FALSE(DailyGiftF::gShowDailyGift) << "he has seen it";
    PubF::gRestartTime += std::chrono::hours(24);
    jump(std::chrono::hours(24));
  }
}

TEST_F(DailyGift, MovesOnAtMidnightSoThatTodayIsAlwaysFree) {
  log_in(on_day(6, {}));
  open_popup(DailyGiftF::gShowDailyGift);
  for (const auto& [day, collected] : {std::pair{7, "0000001"}, {1, "1000000"}}) {
    jump(std::chrono::hours(24));
    settle();
    tap(750, 88 + 72 * float(day));
    read(TxtF::getMsg("DailyBonus_Finish"));
    EXPECT_EQ(std::tuple(gUserLoginGiftStr, gCoin), std::tuple(collected, 100));
  }
}

TEST_F(DailyGift, ThatDidNotComeThroughIsNotPaidForAfterMidnight) {
  log_in(on_day(6, {}));
  open_popup(DailyGiftF::gShowDailyGift);
  phone->frame();
  const server::World before = server.world([](server::World& world) { return world; });
  server.misbehave(server::Fault::hang_up, 3);
  tap(750, 520);
  until([] { return NetProcessF::gConnectRetry; });
  server.world([&](server::World& world) { world = before; });  // it never got there
  jump(std::chrono::hours(24));
  confirm();
  read(TxtF::getMsg("Sys_InDoubt"));
  arrive("MainScr");
  EXPECT_EQ(std::tuple(gCoin, account().wallet.coin), std::tuple(100, 100));
}

TEST_F(DailyGift, MissedDaysAreCrossedAndAReplyNamesItsHorses) {
  log_in(on_day(4, {0}), chinese);
  gDPY_Reward[8] = gDPY_Reward[6] = rich_reward();
  open_popup(DailyGiftF::gShowDailyGift);
  see("calendar");
  EXPECT_TRUE(sees_picture("icon_cross") && sees_picture("icon_tick"));
  Record reply = Record().add("").add("1001000");
  for (int field = 1; field <= 24; ++field) reply.add(field);
  server.say(reply.add(2).encoded("One").encoded("Two").text(), 1);
  tap(750, 376);
  is_told(TxtF::getMsg("DailyBonus_NewHorse", "One, Two"));
  read(TxtF::User_Credits + TxtF::gCDefault + " x 13\r" + TxtF::gCYellow + TxtF::User_JockeyCoupon + TxtF::gCDefault +
       " x 24\r");
  EXPECT_EQ(std::tuple(gGold, gUserFood[8], gUserJockeyCoupon, gURG_NewHorse), std::tuple(3, 11, 12, 2));
}
