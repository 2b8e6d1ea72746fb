// The race card: how it comes, what it shows, the parade ring, and the way to the race.
#include <algorithm>
#include <glm/geometric.hpp>

#include "core/random.h"
#include "engine/world/object.h"
#include "net/pump.h"
#include "panels/runner_looks.h"
#include "race/card/race_start.h"
#include "race/sim/layouts.h"
#include "race/sim/race.h"
#include "race/sim/race_setup.h"
#include "rules/player.h"
#include "server/computer.h"
#include "server/race.h"
#include "server/runs.h"
#include "state/frame.h"
#include "state/race_course.h"
#include "state/race_run.h"
#include "tests/support/card_test.h"
#include "tests/support/faults.h"
#include "text/labels.h"
#include "ui/base/hooks/races.h"
#include "ui/base/loading.h"

using namespace RaceCardF;
using namespace RaceF;
using namespace std::chrono_literals;

namespace {

struct RaceCard : CardTest {
  server::Race race() {
    return server.world([](server::World& world) {
      return race_of(world, server::race_key(PubF::gUserRegion, {gRaceCardCount, gRaceCardRacNo}));
    });
  }
  std::string name_of(server::Id horse) {
    return server.world([=](server::World& world) { return horse_of(world, horse).name; });
  }
  void open_last_race() {
    open_listed_card(gRAILastCount, int(gRAILastRacNo));
    arrive("RaceCard");
  }
  void arrive_at_racecourse() {
    until([] { return LoadingBoxF::gLoadingScene.starts_with("PlayGround"); });
  }
};

// Each field of a runner holds its own position, plus 100 for each post number.
void add_numbered_runner(Record& reply, int runner, int fields, std::initializer_list<int> names, int place_at) {
  for (int field = 0; field < fields; ++field) {
    const bool is_small = field == 0 || field == place_at || field == place_at - 2;
    const int value = is_small ? runner : 100 * runner + field;
    std::ranges::count(names, field) ? reply.encoded("名" + std::to_string(value)) : reply.add(value);
  }
}

std::string page(int runners, int cursor, std::initializer_list<int> rows) {
  Record reply = Record().add("").add(runners).add(3).add(1).add(0).add(std::string(100, '5')).add("");
  reply.add(777).add(cursor).add(8);
  for (int field = 9; field <= 23; ++field) reply.add(field == 9 || field == 10 ? 0 : field);
  reply.add(rows.size());
  for (const int runner : rows) add_numbered_runner(reply, runner, 96, {14, 35, 64, 65, 82}, 8);
  return reply.text();
}

}  // namespace

TEST_F(RaceCard, ShowsTheRunnersAndTheOddsOfTheServer) {
  open_next_race(server::far_along);
  const server::Race ours = race();
  const odds::Table odds = server.world([&](server::World& world) { return odds_of(world, ours); });
  ASSERT_EQ(RunV::gNoofRacingHorse, std::ssize(ours.runners));
  for (const server::Runner& runner : ours.runners) {
    EXPECT_EQ(gRAC_HOR_Name[runner.number], name_of(runner.horse));
    EXPECT_EQ(gRAC_BetWin[runner.number], odds.win[runner.number]);
    EXPECT_EQ(gRAC_Result[runner.number], 0);
  }
  EXPECT_EQ(gSelectRaceHorseNo, odds.favourite_win);
  EXPECT_TRUE(sees(gRAC_HOR_Name[gSelectRaceHorseNo]));
  for (const char* const title : {"Player", "Horse Syndicate", "Recent results", "Achievements", "Player"}) {
    EXPECT_TRUE(sees(title));
    see(title);
    for (const float forward : {600.0f, 850.0f, 1200.0f}) tap(forward, 80);
  }
}

TEST_F(RaceCard, MarksThePlayersOwnHorse) {
  log_in_at("Gift", server::far_along, chinese);
  const server::Run entry = server.world([](server::World& world) {
    return *pending_run(world, stabled(world, world.players.at(PubF::gUserID), 3).id, server::Sort::regional);
  });
  jump(std::chrono::seconds(server::start_of(entry.key.slot) - 100 - server_time()));
  MainScrF::PrepareRaceCard(entry.key.slot.count, entry.key.slot.number);
  arrive("RaceCard");
  see("own");
  EXPECT_EQ(gRAC_HOR_ID[own_runner()], entry.horse);
  EXPECT_EQ(gRAC_USR_Name[own_runner()], PubF::gUserName);
  EXPECT_TRUE(gBetOpen);
  EXPECT_TRUE(sees(TxtF::Race_Comment[gRAC_HOR_CommentNo[gSelectRaceHorseNo]]));

  const auto silks = [] { return read_pixels(runner_silks(own_runner())).rgba; };
  const auto before = silks();
  go_to("JockeyCloth");
  tap(835, 490);  // another colour for the cap
  tap(1158, 685);
  read(TxtF::getMsg("User_ChangeShirtFinish"));
  EXPECT_NE(silks(), before) << "he rides in what he has just paid for";
}

TEST_F(RaceCard, ReadsEveryFieldFromItsPlaceInAnyOrderOfRows) {
  arrive_early();
  server.say(page(3, 0, {3, 1, 2}), 1);
  open_next_card();
  const int* const numbers[] = {&gRAC_JOC_ID[2],
                                &gRAC_BetPoint[2],
                                &gRAC_HOR_Adj4[2],
                                &gRAC_USR_BodyStyle[2],
                                &gRAC_USR_CapColour2[2],
                                &gRAC_HOR_WT[2],
                                &gRAC_HOR_Weight[2],
                                &gRAC_HOR_Condition[2],
                                &gRAC_HOR_TurnRound[2],
                                &gRAC_HOR_HR[2],
                                &gRAC_HOR_HGColor1[2],
                                &gRAC_HOR_Fire[2],
                                &gRAC_HOR_PredNo[2],
                                &gRAC_HOR_HHCNo[2],
                                &gRAC_GRP_G1[2],
                                &gRAC_GRP_TopCup6[2],
                                &gRAC_HOR_ChangeRunningMethod[2]};
  const int places[] = {4, 5, 13, 15, 26, 36, 41, 44, 48, 52, 63, 69, 77, 79, 86, 93, 95};
  for (std::size_t i = 0; i < std::size(places); ++i) EXPECT_EQ(*numbers[i], 200 + places[i]);
  EXPECT_EQ(gRAC_HOR_Name[1], "名135");
  EXPECT_EQ(gRAC_GRP_Name[3], "名382");
  EXPECT_EQ(gRaceCardServerNo, 777);
  EXPECT_EQ(MainScrF::gBetSTPay, 22);
  for (int turn = 0; turn < 4; ++turn) {  // none of these numbers is one that a picture exists for
    for (const float forward : {600.0f, 850.0f, 1200.0f}) tap(forward, 80);
    see("out_of_range");
  }
  tap_picture("btn_paddock");
  wait(2);
  EXPECT_TRUE(sees("名"));
}

TEST_F(RaceCard, IsAskedForAgainOnlyIfItDidNotComeWhole) {
  open_next_race();
  const std::string first = gRAC_HOR_Name[1];
  leave();
  server.misbehave(server::Fault::hang_up, 1);
  open_listed_card(gRAILastCount, int(gRAILastRacNo));
  cancel();
  settle();
  open_listed_card(gRAICount, gRAIRacNo);
  EXPECT_FALSE(NetProcessF::gNetProcessStart);
  arrive("RaceCard");
  EXPECT_TRUE(gBetOpen);
  leave();

  server.say(page(4, 2, {1, 2}), 1);  // the first page of another race, and no second
  open_listed_card(gRAILastCount, int(gRAILastRacNo));
  until([] { return gRAC_HOR_Name[1] == "名135"; });
  server.misbehave(server::Fault::hang_up, 1);
  cancel();
  settle();
  open_next_card();
  EXPECT_EQ(gRAC_HOR_Name[1], first);
  EXPECT_EQ(RunV::gNoofRacingHorse, std::ssize(race().runners));
}

TEST_F(RaceCard, EndsInTheErrorBoxWhenItsNumbersAreOutOfRange) {
  arrive_early();
  const ExpectedFault fault("request R02");
  for (const std::string& reply : {page(21, 0, {1}), page(0, 0, {}), page(3, 0, {4}), page(3, 0, {0})}) {
    server.say(reply, 1);
    open_listed_card(gRAICount, gRAIRacNo);
    cancel();
    settle();
    EXPECT_FALSE(LoadingBoxF::in_scene("RaceCard"));
  }
  EXPECT_EQ(fault.count(), 4);
}

TEST_F(RaceCard, TellsWhyItIsRefused) {
  arrive_early();
  HorseListF::gSelectFCR_No = 4711;
  const auto regular = [] { open_listed_card(gRAICount, gRAIRacNo); };
  const struct {
    void (*open)();
    int reason;
    std::string message;
  } cases[] = {{regular, 1, TxtF::getMsg("RaceCard_RaceCancel")},
               {regular, 2, TxtF::getMsg("RaceCard_NotReady")},
               {regular, 4, TxtF::getMsg("RaceCard_2DayReplay")},
               {MainScrF::PrepareGoldChampRaceCard, 1, "4711"},
               {MainScrF::PrepareGoldChampRaceCard, 2, TxtF::getMsg("GoldChamp_NoStart")}};
  for (const auto& [open, reason, message] : cases) {
    server.say(Record().add("E").add(reason).text(), 1);
    open();
    read(message);
    settle();
    EXPECT_EQ(gRaceCardRacNo, 0);
  }
  open_next_card();
}

TEST_F(RaceCard, ChargesAnActionPointForAReplayOnly) {
  arrive_early();
  const auto before = PubF::getCurActionPoint();
  open_last_race();
  EXPECT_EQ(PubF::getCurActionPoint(), before - 1);
  EXPECT_FALSE(gBetOpen);
  tap_picture("btn_paddock");
  read(TxtF::getMsg("RaceCard_PadClose"));
  tap("BET");
  see("closed");
  leave();

  PubF::gActionCount = gRAICount + 2;
  open_next_card();
  leave();
  PubF::gActionCount = gRAICount + 2;
  open_listed_card(gRAILastCount, int(gRAILastRacNo));
  EXPECT_NE(NetProcessF::gConnectType, "R02");
  is_told("to recover");
}

TEST_F(RaceCard, LeadsToTheRaceFromItsStartOn) {
  open_next_race();
  tap_picture("btn_race_W210xH48");
  read(TxtF::getMsg("RaceCard_NotStart"));
  jump_to(-1s);
  tap("RACE");
  arrive_at_racecourse();
  MainF::load_race(course_markers(racecourse_scene(RunV::gRacLand)));
  PubF::gTimeElapsed = 45;
  RaceEvents nobody;
  while (RunV::gRacStatus != RaceStatus::finished) MainF::CalHorsePos(nobody);
  const server::Race ran = race();
  for (const server::Runner& runner : ran.runners) {
    EXPECT_EQ(RunV::gRacRunResult[runner.place], runner.number);
    EXPECT_EQ(gRAC_WinDistance[runner.number], runner.margin);
    EXPECT_EQ(RunV::gRacHORRunningMethod[runner.number], runner.style);
  }
}

TEST_F(RaceCard, AsksForTheResultUntilItIsAFinish) {
  open_next_race();
  jump_to(-1s);
  Record dead_heat = Record().add("").add(std::string(100, '7')).add(0).add(0).add(RunV::gNoofRacingHorse);
  for (int runner = 1; runner <= RunV::gNoofRacingHorse; ++runner) {
    dead_heat.add(runner);
    for (int field = 1; field < 12; ++field) dead_heat.add(1);
  }
  server.say(dead_heat.text(), 1);
  tap("RACE");
  read(TxtF::getMsg("Sys_DataTransferError_Later"));
  server.say(Record().add("").add("").add(0).add(0).add(0).text(), 2);  // not settled yet
  tap("RACE");
  arrive_at_racecourse();
  EXPECT_EQ(gRAC_Result[race().placed(2).number], 2);
}

TEST_F(RaceCard, GivesUpOnARaceThatIsNeverSettled) {
  open_next_race();
  jump_to(-1s);
  server.say(Record().add("").add("").add(0).add(0).add(0).text(), 1000);
  tap("RACE");
  read(TxtF::getMsg("RacingResult_RaceNoResult"));
  leave();
  EXPECT_LT(std::ranges::count_if(server.bodies(), [](const auto& body) { return body.starts_with("R03"); }), 20);
}

TEST_F(RaceCard, OfAMedalRaceHasNeitherBetsNorRing) {
  open_next_race();
  tap("BET");
  leave();
  const server::RaceKey key{server::medal_races, {gRAICount - 1, 5}};
  HorseListF::gSelectFCR_No = server::medal_number(key);
  MainScrF::PrepareGoldChampRaceCard();
  arrive("RaceCard");
  see("medal");
  const server::Race medal = server.world([&](server::World& world) { return race_of(world, key); });
  EXPECT_TRUE(sees(name_of(medal.runners[0].horse)) && sees("Weights") && sees("Jockey"));
  EXPECT_FALSE(sees("BET") || sees_picture("btn_paddock"));
  EXPECT_EQ(gRAC_HOR_Control[12], 100);
  EXPECT_EQ(gRAC_HOR_Father[12], server.world([&](server::World& world) {
    return father_name(world, horse_of(world, medal, medal.runners[11]));
  }));
  leave();
  EXPECT_EQ(gRaceCardInfo, CardView::betting);
  MainScrF::PrepareGoldChampRaceCard();
  arrive("RaceCard");
  tap("RACE");
  arrive_at_racecourse();
  EXPECT_EQ(RunV::gRacDistance, medal.terms.distance);
  EXPECT_EQ(gRAC_Result[medal.placed(1).number], 1);
}

TEST_F(RaceCard, HasARingThatFollowsThePickedHorseAndClosesBeforeTheStart) {
  open_next_race();
  tap("BET");
  tap_picture("btn_paddock");
  wait(2);
  see("favourite");
  const int picked = gSelectRaceHorseNo == 3 ? 4 : 3;
  tap(1240, 30 + 60 * float(picked));
  EXPECT_FALSE(sees(gRAC_HOR_Name[picked]));
  wait(2);
  EXPECT_TRUE(sees(gRAC_HOR_Name[picked]));
  EXPECT_EQ(gSelectRaceHorseNo, picked);
  const Vec3 horse = find_object("PRingHorseGroup" + std::to_string(picked)).position();
  EXPECT_NEAR(glm::distance(find_object("PRingCamera").position(), horse), 15, 0.01);
  jump_to(11s);
  EXPECT_EQ(gRaceCardInfo, CardView::parade_ring);
  jump_to(10s);
  EXPECT_EQ(gRaceCardInfo, CardView::betting);
  see("closed");
  tap_picture("btn_paddock");
  read(TxtF::getMsg("RaceCard_PadClose"));
}

TEST_F(RaceCard, LetsAGuidedPlayerTapOnlyBet) {
  arrive_early();
  PubF::gNewUser = 8110;
  open_next_card();
  see("guided");
  in_vain().tap_picture("btn_paddock");
  EXPECT_EQ(gRaceCardInfo, CardView::runners);
  tap(300, 650);
  EXPECT_EQ(gRaceCardInfo, CardView::betting);
  EXPECT_EQ(PubF::gNewUser, 0);
}
