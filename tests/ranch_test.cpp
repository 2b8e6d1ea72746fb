// The ranch: its list, the filter, and all the ways on which a horse leaves it.
#include "ui/base/hooks/ranch.h"
#include "engine/world/object.h"
#include "net/pump.h"
#include "ranch/market.h"
#include "ranch/rows.h"
#include "rules/horse_store.h"
#include "server/computer.h"
#include "server/goods.h"
#include "state/home.h"
#include "state/lessons.h"
#include "state/notices.h"
#include "state/views.h"
#include "tests/support/faults.h"
#include "tests/support/game_test.h"
#include "text/labels.h"
#include "text/messages.h"
#include "ui/dialogs/message_box.h"
#include "ui/frame/frame.h"

using namespace PubF;
using namespace RanchF;
using TxtF::getMsg;

namespace {

using Names = std::vector<std::string>;

Names shown_names() {
  Names names;
  for (const Line& line : gRanchLines) names.push_back(gRanchName[line.row]);
  return names;
}

void add_horse(server::World& world, server::Player& player, const char* name, int kind, int stars) {
  server::new_horse(world, player, {.kind = kind, .stars = stars}).name = name;
}

void three_horses(server::World& world, server::Player& player) {
  add_horse(world, player, "Cleo", 2, 3);  // 1000 to 1400 metres
  add_horse(world, player, "Zeno", 4, 6);  // 1400 to 1800
  add_horse(world, player, "Abel", 8, 3);  // 2000 to 3200
}

struct Ranch : GameTest {
  static constexpr Point combine{1130, 555}, fly{590, 575};
  void visit(const Prepare& prepare, Language language = english) {
    log_in_at("Gift", prepare, language);
    PrepareRanchList();
    arrive("Ranch");
  }
  int count_at(server::Place place, int region = 1) {
    return server.world([&](server::World& all) { return count_in(all, *all.find(gUserID), place, region); });
  }
};

}  // namespace

TEST_F(Ranch, ReadsEveryFieldOfARow) {
  log_in_at("Gift");
  Record page = Record().add("").add(1).add(4).add(1).add(0).add(5'000'000'000).add(21).encoded("疾風").add(5).add(40);
  page.add("F").add(1200).add(2400).add("13").add("Sire").add("Dam").add(1).add(24).add(2).add(7).add(99);
  server.say(page.add("035013010351").add(1).add(0).add(1).text(), 1);
  PrepareRanchList();
  arrive("Ranch");
  EXPECT_EQ((std::vector<std::int64_t>{gRanchID[1], gRanchHHCNo[1], gRanchGrade[1], gRanchGradePer[1], gRanchBorn[1],
                                       gRanchCoinChamp_Count[1], gRanchHR[1], gRanchHair[1], gURG_NewHorse}),
            (std::vector<std::int64_t>{5'000'000'000, 21, 5, 40, 1, 2, 7, 99, 4}));
  for (const char* const text : {"疾風", "1200-2400m", "40%"}) EXPECT_TRUE(sees(text)) << text;
  tap(400, 80);
  tap(860, 80);  // an arrow of each heading
  EXPECT_TRUE(sees("Sire") && sees("Dam") && sees_picture("icon_cross"));
  see("other columns");
  for (const char* const way : {"race", "friend", "earth", "mix", "delete"}) {  // it is at auction
    tap_picture("btn_send_to_" + std::string(way));
    read(getMsg("Ranch_HorseBid", 1));
  }
  gRanchStatus[1] = 0;
  tap_picture("btn_send_to_friend");
  read(getMsg("RanchTransfer_FirstHorseCannot"));
}

TEST_F(Ranch, ManyPagesArriveOnceAndInOrderThoughOneIsBroken) {
  log_in_at("Gift", [](server::World& world, server::Player& player) {
    for (int i = 0; i < 250; ++i) server::new_horse(world, player);
  });
  PrepareRanchList();
  until([] { return gRanchListLastNo != 0; });
  {
    const ExpectedFault fault("request C01");
    server.say(Record().add("").add(250).add(0).add(1'000'000).add(7).text(), 1);
    is_told(getMsg("Sys_DataTransferError"));
  }
  cancel();
  EXPECT_FALSE(gRanchListConnected);
  PrepareRanchList();
  arrive("Ranch");
  ASSERT_EQ(gRanch.size(), 251);
  for (int row = 2; row <= 250; ++row) ASSERT_LT(gRanchID[row - 1], gRanchID[row]);
}

// What he confirms is done to the horse that he was asked about.
TEST_F(Ranch, AListThatCameHalfWayIsRenewedBehindAQuestion) {
  visit(three_horses);
  tap("Cleo");
  change_account([](server::World& world, server::Player& player) { add_horse(world, player, "Aida", 5, 6); });
  gRanchListConnected = false;
  phone->frame();
  tap_picture("btn_send_to_delete");
  until([] { return bool(gRanchListConnected); });
  see("question");
  confirm();
  settle();
  EXPECT_EQ(shown_names(), (Names{"Aida", "Zeno", "Abel"}));
}

TEST_F(Ranch, SortsFiltersAndKeepsASelection) {
  visit(three_horses);
  EXPECT_EQ(shown_names(), (Names{"Zeno", "Abel", "Cleo"}));
  tap_picture("btn_filter");
  tap(TxtF::Horse_RunningMethod3);
  EXPECT_EQ(shown_names(), (Names{"Zeno", "Cleo"}));
  EXPECT_EQ(gRanchLines[1].place, 3);
  see("filter");

  tap("Cleo");
  tap_picture("btn_send_to_delete");
  confirm();
  settle();
  EXPECT_EQ(gRanchName[gRanchSelect], "Zeno");
  EXPECT_EQ(count_at(server::Place::ranch), 2);

  tap(940, 380);
  tap(1010, 380);  // both sexes
  EXPECT_EQ(shown_names(), Names{});
  EXPECT_FALSE(find_object("HorseHPmodel").shown());
  see("nothing left");
  in_vain().tap_picture("btn_send_to_earth");
  EXPECT_EQ(gRanchScreen, RanchView::list);

  // A mission's pointer at a horse that does not show would hold him here, and at home.
  go_to("Bag");
  gNewUser = Lesson::way_to_ranch;
  go_to("Ranch");
  EXPECT_EQ(gNewUser, Lesson::none);
}

// It cannot come back, and the mission would not count it.
TEST_F(Ranch, TheMissionOfFiveStarsSendsNoOther) {
  log_in([](server::World& world, server::Player& player) { three_horses(world, player); });
  for (const int stars : {4, 5}) {
    change_account([&](server::World& world, server::Player& player) {
      for (auto& [id, horse] : world.horses)
        if (horse.owner == player.id) horse.stars = horse.name == "Cleo" ? stars : 4;
    });
    gRanchListConnected = false;
    gNewUser = Lesson::way_to_ranch;
    go_to("MainScr");
    tap(ButRanch);
    arrive("Ranch");
    EXPECT_EQ(gNewUser == Lesson::way_to_ranch, stars == 5);
  }
  EXPECT_EQ(gRanchName[gRanchSelect], "Cleo");

  gRanchStatus[gRanchSelect] = 1;  // at auction it cannot go either
  go_to("Ranch");
  EXPECT_EQ(gNewUser, Lesson::none);
}

TEST_F(Ranch, AHorseGoesToTheStableUntilThatIsFull) {
  log_in([](server::World& world, server::Player& player) {
    three_horses(world, player);
    holding(player).stalls = 1;
  });
  tap(ButRanch);
  arrive("Ranch");
  tap_picture("btn_send_to_race");
  is_told("Zeno");
  server.misbehave(server::Fault::hang_up, 1);
  confirm();
  read(getMsg("Ranch_HorseToRaceFinish"));
  EXPECT_EQ(shown_names(), (Names{"Abel", "Cleo"}));
  tap_picture("btn_send_to_race");
  EXPECT_TRUE(sees(TxtF::Horse_FullSpace1));
  see("stable full");
  tap(more_ranch_places);
  read(getMsg("Horse_AddSpaceFinish", 6));
  gURG_MaxHorse = gURG_Horse = 20;
  tap_picture("btn_send_to_race");
  read(getMsg("Horse_SpaceFull"));

  phone->press_back();
  arrive("MainScr");
  ASSERT_EQ(MainScrF::horse_count(), 1);
  EXPECT_EQ(gHORName[1], "Zeno");
  EXPECT_EQ(gHORStableNo[1], 1);
}

TEST_F(Ranch, FiveAlikeBecomeTheFirstTickedWithAStarMore) {
  visit([](server::World& world, server::Player& player) {
    add_horse(world, player, "Other", 3, 3);
    for (const char* const name : {"G", "F", "E", "D", "C", "Alike"}) add_horse(world, player, name, 2, 3);
  });
  const std::int64_t before = gCoin;
  const auto tap_twice = [&](float number) { tap(300, 185 + 60 * number), tap(300, 185 + 60 * number); };
  tap_picture("btn_send_to_mix");
  see("combination");
  tap_twice(6);
  read(getMsg("Ranch_CombineSelect5Horse"));
  tap_twice(1);
  tap(combine);
  read(getMsg("Ranch_Combine5Horse"));
  tap_twice(6);
  server.misbehave(server::Fault::hang_up, 1);
  tap(combine);
  read(getMsg("RanchMix_Success"));
  EXPECT_EQ(shown_names(), (Names{"F", "G", "Other"}));
  EXPECT_EQ(gRanchGrade[gRanchSelect], 4);
  EXPECT_EQ(gCoin, before - 30);
  EXPECT_EQ(account().wallet.coin, before - 30);
}

TEST_F(Ranch, AHorseFliesOnlyToOwnRanches) {
  visit(
      [](server::World& world, server::Player& player) {
        three_horses(world, player);
        player.open_regions = "13";
      },
      japanese);
  tap_picture("btn_send_to_earth");
  tap(fly);
  read(getMsg("RanchTransfer_SelectRegion"));
  tap(TxtF::Map_Region[2]);
  read(getMsg("RanchTransfer_UserHavenotRanch", TxtF::Map_Region[2]));
  tap(TxtF::Map_Region[3]);
  see("flight");
  tap(fly);
  read(getMsg("RanchTransfer_OverseaSuccess", TxtF::Map_Region[3]));
  EXPECT_EQ(shown_names(), (Names{"Abel", "Cleo"}));
  EXPECT_EQ(count_at(server::Place::ranch, 3), 1);
  EXPECT_EQ(gGold, 99);
}

TEST_F(Ranch, AHorseIsGivenAwayOnceThatIsUnlocked) {
  visit(three_horses);
  const server::Id receiver = server::computer_id(1, 0);
  tap_picture("btn_send_to_friend");
  enter({CStr(receiver)});
  choose(2);
  read(getMsg("RanchTransferOpen_Success"));
  enter({CStr(receiver)});
  read(getMsg("RanchTransfer_Finish2", server.world([&](server::World& all) { return name_of(all, receiver); })));
  EXPECT_EQ(shown_names(), (Names{"Abel", "Cleo"}));
  EXPECT_EQ(gCredits, account().wallet.credits);
  EXPECT_EQ(gGold, 97);
}

TEST_F(Ranch, RefusalsHaveTheirTexts) {
  visit(three_horses);
  const struct {
    RequestCode code;
    int number;
    std::string text;
  } refusals[] = {{"B08", 20, TxtF::InputName_InputEnglish},
                  {"B08", 100, TxtF::InputName_InvalidWord},
                  {"B03", 4, getMsg("RanchTransfer_NotOpenRanch", "Hong Kong")},
                  {"B03", 9, getMsg("RanchTransfer_UserNotOpen")},
                  {"B09", 2, getMsg("Ranch_Combine6Star")},
                  {"B11", 2, getMsg("Ranch_SpaceFull")}};
  for (const auto& refusal : refusals) {
    server.say(Record().add("E").add(refusal.number).add(1000).text(), 1);
    NetProcessF::start_request(refusal.code);
    read(refusal.text);
  }
  EXPECT_EQ(gURG_MaxRanchHorse, 1000);
  EXPECT_EQ(shown_names().size(), 3u);
}

TEST_F(Ranch, ArrivalsAreFetchedAndStandFirst) {
  visit(server::far_along);
  see("full");
  const int before = gURG_RanchHorse;
  EXPECT_EQ(std::ssize(gRanchLines), before);
  const int arrivals = gURG_NewHorse;
  tap_picture("btn_pasture");
  is_told("5-star");
  see("arrivals");
  read("5-star");
  EXPECT_EQ(gURG_RanchHorse, before + arrivals);
  EXPECT_TRUE(gRanchIsNew[gRanchSelect]);
  EXPECT_FALSE(sees_picture("btn_pasture"));

  change_account([](server::World& world, server::Player& player) { give(world, player, {.five_star_horses = 2}); });
  gURG_NewHorse = 2;
  phone->frame();
  server.misbehave(server::Fault::hang_up, 1, "C02");
  tap_picture("btn_pasture");
  read(getMsg("Sys_DataTransferError"));
  EXPECT_FALSE(gURG_Fresh) << "home asks how many he has";
  tap_picture("btn_pasture");
  is_told("5-star");
  see("arrivals that a lost reply told of");
  read("5-star");
  EXPECT_EQ(std::ranges::count_if(gRanchLines, [](const Line& line) { return gRanchIsNew[line.row]; }), arrivals + 2);
  EXPECT_EQ(gURG_RanchHorse, before + arrivals + 2);
  EXPECT_EQ(gURG_NewHorse, 0);
  tap_picture("btn_back");
  arrive("Gift");

  change_account([](server::World& world, server::Player& player) { give(world, player, {.five_star_horses = 1}); });
  PrepareRanchList();
  arrive("Ranch");
  gURG_NewHorse = 1;
  phone->frame();
  server.misbehave(server::Fault::hang_up, 1, "C02");
  tap_picture("btn_pasture");
  read(getMsg("Sys_DataTransferError"));
  go_to("MainScr");
  until([] { return bool(gURG_Fresh); });
  settle();
  PrepareRanchList();
  read("5-star");
  arrive("Ranch");
  EXPECT_FALSE(MsgBoxF::gShowMsgBox);
}

// The server tells of new horses once, and he may be logged in anew or travel before he looks.
TEST_F(Ranch, HorsesWhoseNewsWereLostAreToldOfThoughMoreIsLostMeanwhile) {
  log_in([](server::Player& player) {
    player.wallet.coin = 500;
    player.open_regions = "13";
  });
  const auto lose = [&](RequestCode code) {
    server.misbehave(server::Fault::hang_up, 3, std::string(code.text()));
    NetProcessF::start_request(code);
    read(getMsg("Sys_DataTransferError"));
    read(getMsg("Sys_InDoubt"));
    arrive("MainScr");
  };
  const auto travel = [&](int region) {
    go_to("Map");
    MapF::gSelectRegion = region;
    NetProcessF::start_request("U17");
    arrive("MainScr");
  };
  const auto count_new = [] {
    return std::ranges::count_if(gRanchLines, [](const Line& line) { return gRanchIsNew[line.row]; });
  };
  BuyHorseF::gOrder.horses = 10;
  lose("B02");
  lose("U05");
  travel(3);
  lose("U05");
  travel(1);
  PrepareRanchList();
  read("-star");
  EXPECT_EQ(count_new(), 10);

  for (const int horses : {2, 1}) {
    change_account(
        [&](server::World& world, server::Player& player) { give(world, player, {.five_star_horses = horses}); });
    gURG_NewHorse = horses;
    phone->frame();
    if (horses == 2) server.misbehave(server::Fault::hang_up, 1, "C02");
    tap_picture("btn_pasture");
    read(horses == 2 ? getMsg("Sys_DataTransferError") : "5-star");
  }
  EXPECT_EQ(count_new(), 13);
}

TEST_F(Ranch, AChangeOfRegionComesBackToTheOtherRanch) {
  visit([](server::World& world, server::Player& player) {
    player.open_regions = "13";
    three_horses(world, player);
    server::Horse& flown = server::new_horse(world, player);
    flown.region = 3;
    flown.unseen = true;
  });
  tap(ButRegion);
  arrive("Map");
  MapF::gSelectRegion = 3;
  MapF::gChangeRegionProcess = true;
  NetProcessF::start_request("U17");
  arrive("Ranch");
  EXPECT_TRUE(gRanchListConnected);
  EXPECT_EQ(shown_names(), Names{});
  EXPECT_TRUE(sees(TxtF::User_HorseReady));
  see("arrival");

  gUserRegionList = "1";
  tap(ButBuyHorse);
  EXPECT_TRUE(sees(TxtF::User_OpenRegion1));
}
