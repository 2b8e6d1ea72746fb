// Every way into a race, from the horse list to the server and back.
#include <algorithm>

#include "horses/entry.h"
#include "horses/jockey_cells.h"
#include "net/pump.h"
#include "rules/player.h"
#include "server/race.h"
#include "server/runs.h"
#include "state/career.h"
#include "state/identity.h"
#include "state/jockeys.h"
#include "state/lessons.h"
#include "state/race_table.h"
#include "state/wallet.h"
#include "tests/support/faults.h"
#include "tests/support/horse_list.h"
#include "tests/support/video.h"
#include "ui/base/hooks/stable.h"
#include "ui/dialogs/message_box.h"

using namespace HorseListF;
using namespace PubF;
using namespace RaceF;
using JockeyF::gJOCName;
using TxtF::getMsg;

namespace {

struct Entries : AtHorseList {
  static constexpr Point local_races{960, 150}, first_race{1140, 140}, last_arrow{1240, 75}, help_cross{1238, 58};
  void hire_first() { tap_first(TxtF::SelectJockey_Hire); }
  std::string hired() { return gJOCName[gSelectJockeyID]; }
  void come_to_jockeys(const Prepare& prepare = two_horses) {
    log_in(prepare);
    open(Tab::local_races);
    tap_first(TxtF::Register_OK);
  }
  static int jockey_of_grade(int grade) {
    return static_cast<int>(std::ranges::find(JockeyF::gJOCGrade, grade) - JockeyF::gJOCGrade.begin());
  }

  // The champion of a player who is far along, at any distance
  void bring_champion(int tab, Language language = english) {
    log_in(server::far_along, language);
    gHORMinDistance[row_in(1)] = 1000, gHORMaxDistance[row_in(1)] = 3200;
    open(tab);
  }
};

struct EntriesIn : Entries, testing::WithParamInterface<Player::Language> {};

}  // namespace

TEST_P(EntriesIn, ShowEveryPanelAndDialog) {
  bring_champion(Tab::information, GetParam());
  tap(kinds_of_race);
  see("kinds");
  tap(local_races);
  for (const std::string_view title :
       {TxtF::RaceList_RaceCondition, TxtF::RaceList_HorseSkill, TxtF::RaceList_ChampAddPoint}) {
    see("local");
    tap(750, 75);
    tap(last_arrow);
    EXPECT_TRUE(sees(title));
  }
  see("local");
  choose_local_race({gRAICount, 7});
  if (MsgBoxF::CheckShowBox()) confirm();
  settle();
  see("rooms");
  tap(980, 570);
  settle();
  EXPECT_EQ(gSelectRoomLocal, 1);
  gRegisterJockeyID.insert(gRegisterJockeyID.end(), {jockey_of_grade(5), jockey_of_grade(6), jockey_of_grade(7), 999});
  settle();
  see("jockeys");
  tap_picture("btn_icon_jockey");
  see("own_jockeys");
  EXPECT_TRUE(sees(TxtF::JockeyList_Help));
  tap(help_cross);
  tap(1213, 83);
  EXPECT_EQ(open_dialog, Dialog::none);

  for (const float kind : {280.f, 410.f, 540.f}) {
    tap(kinds_of_race);
    tap(960, kind);
    settle();
    see("kind");
    tap(695, 75);
    settle();
    see("help");
    if (MsgBoxF::CheckShowBox()) read(getMsg("Record_Help8"));
    open_dialog = Dialog::none;
    settle();
  }
  tap(last_arrow);
  phone->drag({900, 600}, {900, 300});
  see("prizes");
  EXPECT_FALSE(gRaceINTHelpShrink || gHorseKingHelpShrink);
  tap(90, 675);
  tap(TxtF::HorseList_GoldChamp);  // leads straight back
  EXPECT_TRUE(gHorseListScreen == Tab::medal_races && !gShowRegisterGroup);
}
INSTANTIATE_TEST_SUITE_P(, EntriesIn, testing::Values(Player::english, Player::japanese));

TEST_F(Entries, ALocalOneIsPaidOnceAndStandsOnTheCard) {
  come_to_jockeys();
  const std::int64_t credits = gCredits, action_points = getCurActionPoint();
  server.misbehave(server::Fault::hang_up, 1);
  hire_first();
  read(getMsg("Register_Success", "Ace", hired()));
  see("entered");
  EXPECT_EQ(gCredits, credits - gRaceRegisterCredits[1][gSelectRacNo]);
  EXPECT_EQ(gCredits, account().wallet.credits);
  EXPECT_EQ(getCurActionPoint(), action_points - gRaceActionPoint[1][gSelectRacNo]);
  EXPECT_EQ(gRaceNearRegister_HorseName, "Ace");
  EXPECT_FALSE(sees(TxtF::Register_OK));
  server.world([&](server::World& world) {
    const server::Race race = race_of(world, {1, {gSelectRacCount, gSelectRacNo}});
    EXPECT_EQ(race.runners.front().horse, gHORID[row_in(1)]);
    EXPECT_EQ(race.runners.front().jockey, gSelectJockeyID);
  });
  tap(150, 195);
  EXPECT_TRUE(sees(hired()) && sees(TxtF::Register_OK));
  tap(horse_list_cross);
  go_to("RaceList");
  EXPECT_TRUE(sees(hired()));
}

TEST_F(Entries, AreNotMadeForTheRaceThatMovesUpUnderTheFinger) {
  log_in(two_horses);
  open(Tab::local_races);
  phone->press(first_race.x, first_race.y);
  jump(std::chrono::seconds{220});
  wait(0.2f);
  phone->release();
  settle();
  EXPECT_EQ(gSelectRacNo, 0);
  tap(first_race);
  EXPECT_EQ(gSelectRacNo, 4);
}

TEST_F(Entries, AreOfferedIntoTheNextRaceCount) {
  log_in(two_horses);
  let_next_slot_be(50);
  open(Tab::local_races);
  EXPECT_LT(phone->text(gRaceDesc[1][51])->place.y, 160);
  for (int i = 0; i < 8; ++i) phone->drag({900, 620}, {900, 120});
  wait(1);
  EXPECT_TRUE(sees(gRaceDesc[1][16]) && !sees(gRaceDesc[1][17]));
  tap_picture("btn_weather_0");
  choose(2);
  settle();
  EXPECT_EQ((std::pair{gURG_ShowWeatherCount, gCoin}), (std::pair{gRAICount + 1, std::int64_t{97}}));
  EXPECT_FALSE(sees_picture("btn_weather_0"));
}

TEST_F(Entries, AForecastIsNotSoldForASeasonThatHasEndedWhileThePhoneSlept) {
  log_in(two_horses);
  open(Tab::local_races);
  tap_picture("btn_weather_0");
  jump(std::chrono::hours{9});
  choose(2);
  read(getMsg("GoldChamp_Error3"));
  EXPECT_EQ(account().wallet.coin, 100);
  NetProcessF::start_request("R11");  // offered again after a loss, it may arrive as late
  read(getMsg("Sys_Refused"));
  EXPECT_EQ(account().wallet.coin, 100);
}

TEST_F(Entries, InternationalRacesTellTheirCourseWhateverTheRegionalOnesShowed) {
  log_in(two_horses);
  open(Tab::local_races);
  tap(750, 75);
  tap(750, 75);
  EXPECT_TRUE(sees(TxtF::RaceList_HorseSkill));
  open(Tab::international_races);
  EXPECT_TRUE(sees(TxtF::Race_Racecourse));
  tap(750, 75);
  EXPECT_TRUE(sees(TxtF::RaceList_RaceCondition));
}

TEST_F(Entries, ARefusalThatBringsTheRecordChangesTheListAtOnce) {
  come_to_jockeys();
  refuse(9, [](server::Horse& horse) { horse.rating = 77, horse.age = 10 * server::year; });
  hire_first();
  read(getMsg("Register_Message9", 77));
  EXPECT_FALSE(sees(TxtF::Register_OK));
  tap_first(TxtF::Register_Invalid);
  is_told(getMsg("Register_Message7"));
}

TEST_F(Entries, RefusalsAreExplained) {
  come_to_jockeys();
  gSelectFCR_ArrNo = gFCR.add();
  gFCR_RegisterActionPoint[1] = 4;
  const auto no = [](auto... fields) {
    Record reply = server::status("E");
    server::add(reply, fields...);
    return reply.text();
  };
  const struct {
    RequestCode code;
    std::string reply, message;
    bool leaves_jockeys = false;
  } cases[] = {
      {"R01", no(3), getMsg("Register_Message3", "", "")},
      {"R01", no(6), getMsg("Register_Message6")},
      {"R01", no(22), getMsg("Register_Message22", gRaceDistance[1][gSelectRacNo], 1200, 2000)},
      {"R01", no(44, gRAICount, gRAIRacNo + 59), getMsg("User_NoActionPoint", gRaceActionPoint[1][gSelectRacNo], 1)},
      {"R12", no(3, server::Encoded{"疾風"}, 12), getMsg("RegisterInt_Message3", "疾風", gJOCName[12])},
      {"R12", no(44), getMsg("RegisterInt_CoinUpdate")},
      {"R01", no(31), getMsg("Sys_Refused")},
      {"R12", no(22), getMsg("Register_Message22", gRaceDistance[1][gSelectRacNo], 1200, 2000)},
      {"R12", no(42), getMsg("User_NoCoin", gCoin)},
      {"R12", no(31), getMsg("Sys_Refused"), true},
      {"R15", no(10, 2), getMsg("GoldChamp_Error8", 2)},
      {"R15", no(44, gRAICount, gRAIRacNo + 58), getMsg("User_NoActionPoint", 4, 2)},
      {"R15", no(11), getMsg("Sys_Refused"), true}};
  for (const auto& one : cases) {
    SCOPED_TRACE(one.reply);
    open_dialog = Dialog::jockey_choice;
    server.say(one.reply, 1);
    NetProcessF::start_request(one.code);
    settle();
    EXPECT_EQ(open_dialog == Dialog::jockey_choice, one.leaves_jockeys);
    read(one.message);
    EXPECT_FALSE(MsgBoxF::CheckShowBox());
  }
  EXPECT_EQ(gHORName[row_in(1)], "Ace");
}

TEST_F(Entries, NeedActionPointsAndForAGreatJockeyTickets) {
  come_to_jockeys();
  gUserJockeyCoupon = 1;
  gRegisterJockeyID = {jockey_of_grade(7)};
  settle();
  hire_first();
  is_told(getMsg("User_NoJockeyCoupon"));
  EXPECT_EQ(gSelectJockeyID, 0);  // nothing was sent
  EXPECT_TRUE(BuyItemF::gShowBuyItem);

  open_dialog = Dialog::none;
  gActionCount = gRAICount, gActionRacNo = gRAIRacNo + 59;
  PrepareUserJockeyList();
  is_told(getMsg("User_NoActionPoint", gRaceActionPoint[1][gSelectRacNo], 1));
  EXPECT_EQ(open_dialog, Dialog::none);
}

TEST_F(Entries, AJockeyIsFoundForAVideoOrADiamondAndStandsFirst) {
  come_to_jockeys();
  tap(TxtF::HorseList_JockeyAdd);
  choose(1);
  watch_video(*this);
  read(getMsg("JockeyAdd_HaveJockey", gJOCName[gRegisterJockeyID[0]]));
  EXPECT_EQ(gCoin, 100);
  tap(TxtF::HorseList_JockeyAdd);
  choose(2);
  settle();
  read(getMsg("JockeyAdd_HaveJockey", gJOCName[gRegisterJockeyID[0]]));
  EXPECT_EQ(gCoin, 99);
  EXPECT_EQ(gRegisterJockeyID.size(), 5u);
  EXPECT_FALSE(sees(TxtF::HorseList_JockeyAdd));

  gHORResultList[row_in(1)] = "8161101281613012816150128161101381";
  EXPECT_EQ(getJokceyMatchPer(12), 45);
  gHORResultList[row_in(1)] = "81611012816110128161101281611012";
  EXPECT_EQ(getJokceyMatchPer(12), 100);
}

TEST_F(Entries, TheMenuShowsWhoHasRidden) {
  log_in(server::far_along);
  FuncListF::Start_FuncList();
  settle();
  tap_picture("btn_icon_jockey");
  settle();
  EXPECT_TRUE(sees(gJOCName[JockeyF::gUJO_JOC_ID[1]]));
  std::int64_t rides = 0, g1 = 0;
  for (int row = 1; row < JockeyF::gUJO.size(); ++row)
    rides += JockeyF::gUJO_NoofRace[row], g1 += JockeyF::gUJO_G1[row];
  EXPECT_EQ((std::pair{rides, g1}), (std::pair{gURG_NoofRace, gURG_G1}));
  tap(help_cross);
  EXPECT_FALSE(FuncListF::gShowUserJockeyList);
}

TEST_F(Entries, AnInternationalOneIsWithdrawnWithoutRefundAndLeavesTheLocalOne) {
  bring_champion(Tab::international_races);
  const int row = row_in(1);
  const std::int64_t before = gCoin;
  tap(1170, 255);
  settle();
  hire_first();
  read(getMsg("RegisterInt_Success", gHORName[row], hired()));
  see("entered");
  tap_first(TxtF::RaceINT_Ranking);
  see("ranking");
  EXPECT_TRUE(sees(TxtF::RaceINT_Region));
  tap(1163, 33);

  gHORRegisterRaceCount[row] = int(gRAICount), gHORRegisterRaceNo[row] = 60;
  let_next_slot_be(40);
  tap(TxtF::RegisterINT_Quit);
  confirm();
  read(getMsg("UnRegisterInt_Success"));
  EXPECT_EQ((std::pair{gHORRegisterIntRaceNo[row], gHORRegisterRaceNo[row]}), (std::pair{0, 60}));
  EXPECT_EQ(gCoin, before - 3);
  EXPECT_EQ(account().wallet.coin, before - 3);

  gHORRegisterIntRaceCount[row] = int(gRAICount), gHORRegisterIntRaceNo[row] = 63;
  let_next_slot_be(23);
  ASSERT_EQ(gRAIRacNo, 61);
  EXPECT_FALSE(sees(TxtF::RegisterINT_Quit));
}

TEST_F(Entries, ForTheHorseKingCostOnceThoughTheyGoOutTwice) {
  log_in(two_horses);
  open(Tab::horse_king);
  for (const auto& [name, top] : {std::pair{"Ace", 135.f}, {"Bolt", 195.f}}) {
    tap(960, top);
    confirm();
    read(getMsg("HorseKing_RegisterSuccess", name));
    see("entered");
  }
  EXPECT_EQ((std::vector<std::int64_t>{gCoin, account().wallet.coin, gURG_NoofHorseKing}),
            (std::vector<std::int64_t>{99, 99, 2}));

  // A GI race against the region scores double.
  change_account([](server::World& world, server::Player& player) {
    server::Horse& ace = server::stabled(world, player, 1);
    world.runs.push_back({.key = {1, {ace.king_count, 7}},
                          .player = player.id,
                          .horse = ace.id,
                          .region = 1,
                          .jockey = 1,
                          .closed = true,
                          .copy = ace,
                          .place = 2});
  });
  gHORKingHorseList[row_in(1)].clear();
  settle();
  tap(960, 135);
  confirm();
  read(getMsg("HorseKing_RegisterAlready"));
  see("scored");
  EXPECT_TRUE(sees("36"));
}

TEST_F(Entries, ForTheHorseKingCostWhatTheyDidWhenAHorseThatIsEnteredHasRetired) {
  log_in(two_horses);
  open(Tab::horse_king);
  tap(960, 135);
  confirm();
  read(getMsg("HorseKing_RegisterSuccess", "Ace"));
  tap_first(TxtF::HorseList_RetireBreed);
  tap_first(TxtF::HorseList_Retire);
  confirm();
  settle();
  tap(960, 135);
  confirm();
  read(getMsg("HorseKing_RegisterSuccess", "Bolt"));
  EXPECT_EQ(gCoin, 99);
}

TEST_F(Entries, TheFirstJockeyIsSelectedWhereFewerOfferThanBefore) {
  come_to_jockeys();
  int expert = 1;
  while (skill_at(expert, gHORRunningMethod[row_in(1)][0] - '0') != 2) ++expert;
  gRegisterJockeyID = {expert, jockey_of_grade(2), jockey_of_grade(3)};
  phone->frame();
  tap(gJOCName[jockey_of_grade(3)]);
  gRegisterJockeyID = {expert};
  phone->frame();
  EXPECT_EQ(gSelectJockeyTick, 2) << "the list of the skill's conditions speaks of him";
}

TEST_F(Entries, AMedalRaceTakesHorsesOfItsClass) {
  log_in(two_horses);
  open(Tab::medal_races);
  const bool g1_is_first = gFCR_RegisterGold[gFCR_SortNo[1]] != 0;
  tap(1180, g1_is_first ? 140 : 265);
  read(getMsg("GoldChamp_Error7"));
  tap(1180, g1_is_first ? 265 : 140);
  settle();
  EXPECT_FALSE(sees(TxtF::Skill_Launch));
  hire_first();
  read(getMsg("Register_Success", "Ace", hired()));
  see("entered");
  EXPECT_TRUE(sees("1/12") && sees(TxtF::RaceINT_Registered));
  EXPECT_EQ(gCoin, 99);
  tap(1180, 570);  // one that has been run
  arrive("RaceCard");
  EXPECT_FALSE(gShowHorseList);
}

TEST_F(Entries, TheMedalListIsMergedEveryFifteenSecondsAndRenewedAfterAnHour) {
  log_in(two_horses);
  const auto say = [&](std::initializer_list<std::pair<int, int>> races) {
    Record reply = server::accepted("stamp", "~1~", 3, races.size());
    for (const auto& [number, status] : races)
      server::add(reply, number, 9, 99, 60, 5, 7, std::array<int, 12>{}, status);  // no such region, slot or weather
    server.say(reply.text(), 1);
  };
  const auto order_after = [&](int seconds) {
    jump(std::chrono::seconds{seconds});
    phone->frame();
    settle();
    std::vector<int> numbers;
    for (int line = 1; line < gFCR.size(); ++line) numbers.push_back(gFCR_No[gFCR_SortNo[line]]);
    return numbers;
  };
  say({{1, 0}, {2, 2}, {3, 1}, {4, 0}});
  open(Tab::medal_races);
  say({{1, 1}, {5, 0}});
  EXPECT_EQ(order_after(10), (std::vector{1, 4, 3, 2}));
  EXPECT_EQ(order_after(7), (std::vector{4, 5, 1, 3, 2}));
  server.say(server::accepted("").text(), 1);
  EXPECT_EQ(order_after(17).size(), 5u);
  say({{6, 0}});
  EXPECT_EQ(order_after(3700), std::vector{6});

  const ExpectedFault fault("request R14");
  server.say(server::accepted("stamp", "", 3, 1'000'000).text(), 1);
  EXPECT_EQ(order_after(17), std::vector{6});
}

TEST_F(Entries, AMedalRaceKeepsItsPriceWhenTheWholeListComesMeanwhile) {
  bring_champion(Tab::medal_races);
  const int race = gFCR_SortNo[gFCR_RegisterGold[gFCR_SortNo[1]] != 0 ? 1 : 2];
  Record with_it = server::accepted("stamp", "~1~", 3, 1);
  server::add(with_it, gFCR_No[race], gFCR_Region[race], gFCR_RAC_No[race], 60, 5, 1, std::array<int, 12>{4}, 0);
  const auto bring = [&](const Record& list) {
    gFCR_UpdateDateTime.clear();
    server.say(list.text(), 1);
    NetProcessF::start_quiet_request("R14");
    until([] { return gFCR_UpdateDateTime == "stamp"; });
  };
  choose_medal_race(race);
  settle();
  bring(with_it);
  EXPECT_EQ(price_of_entry().gold, 4);
  bring(server::accepted("stamp", "~1~", 3, 0));  // without it
  read(getMsg("GoldChamp_Error3"));
  EXPECT_EQ(open_dialog, Dialog::none);
}

// Another season has begun, and the calendar's list is renewed first.
TEST_F(Entries, TheMedalListIsRenewedAtOnceAfterALongPause) {
  log_in(two_horses);
  open(Tab::medal_races);
  const int first = gFCR_No[gFCR_SortNo[1]];
  jump(std::chrono::hours{5});
  for (int requests = 0; requests < 4; ++requests) settle();
  EXPECT_GT(gFCR_No[gFCR_SortNo[1]], first) << "the medal race that he is offered has long been run";
}

TEST_F(Entries, AMedalRaceIsOfferedUntilItsEntriesClose) {
  log_in(two_horses);
  open(Tab::medal_races);
  const int first = gFCR_No[gFCR_SortNo[1]];
  const Time end = StrToDate(gFCR_EndDate[gFCR_SortNo[1]]);
  const auto offered = [&](int after) {
    Phone::now = end + std::chrono::seconds{after};
    phone->frame();
    settle();
    return gFCR_No[gFCR_SortNo[1]];
  };
  EXPECT_EQ(offered(-2), first);
  server.set_clock_ahead(-1);  // the phone knows its time to the second only
  EXPECT_EQ(offered(0), first);
  EXPECT_EQ(offered(1), first + 1);
}

TEST_F(Entries, TheMedalListTellsOnceThatItDoesNotCome) {
  log_in(two_horses);
  server.misbehave(server::Fault::hang_up, 1000);
  open(Tab::medal_races);
  is_told(getMsg("Sys_DataTransferError"));
  jump(std::chrono::seconds{120});
  cancel();
  for (const int pause : {5, 17, 17}) {
    jump(std::chrono::seconds{pause});
    wait(5);
    EXPECT_FALSE(MsgBoxF::CheckShowBox() || NetProcessF::gNetProcessStart) << pause;
  }
}

TEST_F(Entries, ANewPlayerIsLedToHisFirst) {
  log_in(two_horses);
  gNewUser = Lesson::open_entries;
  open(Tab::local_races);
  read(getMsg("NewUser_StableIntro21"));
  see("kinds");
  in_vain().tap(960, 280);
  tap(local_races);
  read(getMsg("NewUser_StableIntro21_1"));
  see("next");
  tap(TxtF::But_Next);
  read(getMsg("NewUser_StableIntro22"));
  see("race");
  in_vain().tap(horse_list_cross);
  tap(first_race);
  read(getMsg("NewUser_StableIntro23"));
  server.say(server::refused(5).text(), 1);
  hire_first();
  read(getMsg("Register_Message5"));
  tap(first_race);
  read(getMsg("NewUser_StableIntro23"));
  see("jockey");
  hire_first();
  is_told(getMsg("Register_Success_New", "Ace", hired()));
  EXPECT_FALSE(gShowHorseList);
  EXPECT_NE(gNewUser, Lesson::choose_jockey);
}
