// Training and feeding: the panel, the request, the run and its report.
#include "engine/world/object.h"
#include "net/pump.h"
#include "rules/horse_store.h"
#include "rules/training.h"
#include "server/far_along.h"
#include "stable/main_view.h"
#include "stable/panel_buttons.h"
#include "state/events.h"
#include "state/home.h"
#include "state/mail.h"
#include "state/notices.h"
#include "state/open.h"
#include "state/race_table.h"
#include "state/wallet.h"
#include "tests/support/game_test.h"
#include "text/labels.h"
#include "text/messages.h"
#include "ui/dialogs/message_box.h"

using namespace PubF;
using namespace MainScrF;

namespace {

void one_horse(server::World& world, server::Player& player) {
  server::horse_for(world, player, server::Place::stable, "Ace", {.kind = 3}).style = 2;
}

struct Yard : GameTest {
  void open(const Prepare& prepare = one_horse, Language language = english) {
    log_in(prepare, language);
    tap(ButHorseTraining);
  }
  void begin(Button& card) {
    tap(card);
    tap(card);
    until([] { return gTrainingStatus != 0; });
  }
  void refuse(Button& card, const Record& reply) {
    gSelectTrainNo = gSelectEatNo = 0;
    server.say(reply.text(), 1);
    tap(card);
    tap(card);
    settle();
    EXPECT_EQ(gTrainingStatus, 0);
  }
  server::Horse horse() {
    return server.world([](server::World& world) { return world.horses.at(gHORID[selected_horse()]); });
  }
};

struct EachTraining : Yard, testing::WithParamInterface<int> {};

}  // namespace

TEST_F(Yard, PreviewsThenTrainsAndReports) {
  open();
  tap("Trials");
  see("preview");
  settle();
  EXPECT_EQ(horse().sessions, 0);
  tap("Trials");
  until([] { return gTrainingStatus != 0; });
  EXPECT_EQ(gCredits, 10000 - 8);
  wait(2.7f);
  EXPECT_FALSE(sees("Training report"));
  wait(1.3f);
  for (const char* const text : {"Training report", "10%", "80%", "Gates", "8 lbs", "I'm energetic"})
    EXPECT_TRUE(sees(text)) << text;
  EXPECT_TRUE(sees_picture("tag_success_Eng"));
  EXPECT_FALSE(sees("Burst"));
  wait(4.6f);
  EXPECT_NE(gTrainingStatus, 0);
  wait(0.8f);
  EXPECT_TRUE(sees("Already been trained"));
  see("trained");
  EXPECT_EQ(gHORTrainList[1], "E");
  EXPECT_EQ(gHORDrink[1], horse().thirst);
  EXPECT_EQ(gHORAgeCount[1], horse().age % server::year);
  EXPECT_EQ(gHORTrainTime2[1], server::gallop_times(horse())[1]);
  EXPECT_EQ(gHORJockeyTimeAdd[1], horse().scouted);

  in_vain().tap("Swim");
  EXPECT_EQ(gSelectTrainNo, 0);
  jump(std::chrono::minutes(5));
  settle();
  tap("Swim");
  EXPECT_EQ(gSelectTrainNo, Training::swim);
}

TEST_F(Yard, IsPointedAtWhileTheTrainerHasAdvice) {
  const auto is_pointed_at = [] {
    return std::ranges::any_of(Recording::drawn(), [place = ButHorseTraining.place()](const Drawn& drawn) {
      return drawn.name == "hints_red_dot" && std::abs(drawn.place.y - place.y) < 20;
    });
  };
  log_in(one_horse);
  EXPECT_TRUE(is_pointed_at()) << "before he has looked";
  see("dots");
  gHORTrainRaceCount[1] = gHOREatRaceCount[1] = RaceF::gRAICount;
  gHORTrainRaceNo[1] = gHOREatRaceNo[1] = RaceF::gRAIRacNo;
  phone->frame();
  EXPECT_FALSE(is_pointed_at());
  jump(std::chrono::minutes(5));
  settle();
  EXPECT_TRUE(is_pointed_at());
}

TEST_P(EachTraining, ShowsItsGroundAndEndsWithTwoTaps) {
  constexpr const char* grounds[] = {"Racecource_Prefab", "HorseFarmRanch", "SwimmingPool_Prefab", "ClimbUpHill",
                                     "WalkingMachine"};
  open();
  const Object ground = find_object(grounds[std::max(GetParam() - Training::stayer, 0)]);
  begin(ButNewTrain[GetParam()]);
  wait(0.2f);
  EXPECT_TRUE(ground.shown());
  EXPECT_FALSE(find_object("StableCamera").shown());
  see("run");
  tap(anywhere);
  wait(0.2f);
  EXPECT_TRUE(sees("Training report"));
  tap(anywhere);
  wait(0.2f);
  EXPECT_EQ(gTrainingStatus, 0);
  EXPECT_FALSE(ground.shown());
  EXPECT_TRUE(find_object("StableCamera").shown());
  EXPECT_EQ(find_object("StablesBoardB_1").shown(), GetParam() == Training::spell);
}
INSTANTIATE_TEST_SUITE_P(Yard, EachTraining, testing::Range(1, 9));

TEST_F(Yard, MakesRoomForTheReportWithoutALeapOfTheCamera) {
  open();
  begin(ButNewTrain[Training::gallop]);
  const Object camera = find_object("RunCamera");
  wait(0.2f);
  const float before = camera.angles().y;
  tap(anywhere);
  const float after = camera.angles().y;
  wait(1);
  EXPECT_LT(std::abs(after - before), 5);
  EXPECT_GT(std::abs(camera.angles().y - before), 10);
}

TEST_F(Yard, OffersNoSkillThatATrainingHasBroughtToItsLimit) {
  open([](server::World& world, server::Player& player) {
    server::horse_for(world, player, server::Place::stable, "Ace").skills[server::wet] = 69;
  });
  begin(ButNewTrain[Training::swim]);
  for (int times = 0; times < 2; ++times) tap(anywhere);
  tap(ButHorseSkill);
  tap("Wet");
  EXPECT_TRUE(sees("70 / 70"));
  EXPECT_FALSE(MsgBoxF::CheckShowBox());
}

// Whoever selects the other horse: he, a result, or a list without the first one
TEST_F(Yard, SendsNoOtherHorseWithTheTapThatWasMeantForTheFirst) {
  open([](server::World& world, server::Player& player) {
    for (const char* const name : {"Ace", "Bolt"}) server::horse_for(world, player, server::Place::stable, name);
  });
  tap("Swim");
  gHorseInfoConnected = false;
  until([] { return gHorseInfoConnected; });
  EXPECT_EQ(gSelectTrainNo, Training::swim) << "the same horse has come again";
  tap(ButHorseNameUp);
  tap("Swim");
  EXPECT_FALSE(NetProcessF::gNetProcessStart);
  EXPECT_EQ(gSelectTrainNo, Training::swim);
  DeleteHorseInfo(selected_horse());
  EXPECT_EQ(gSelectTrainNo, 0);
}

TEST_F(Yard, EndsTheTrainingOfAHorseWithoutAStall) {
  open();
  gHORStableNo[1] = 0;
  begin(ButNewTrain[Training::gallop]);
  wait(4);
  EXPECT_TRUE(sees("Training report"));
  until([] { return gTrainingStatus == 0; });
}

TEST_F(Yard, LetsTheStayerComeFromBehind) {
  open();
  begin(ButNewTrain[Training::stayer]);
  const Object own = find_object("RaceHorse1"), partner = find_object("RaceHorse2");
  wait(0.5f);
  EXPECT_GT(own.position().x, partner.position().x + 10);
  EXPECT_EQ(own.int_parameter("HorseAction"), 8);
  EXPECT_EQ(partner.int_parameter("HorseAction"), 1);
  wait(6);
  EXPECT_LT(own.position().x, partner.position().x - 10);
  EXPECT_EQ(own.int_parameter("HorseAction"), 1);
}

TEST_F(Yard, FeedsOnceThoughTwoRepliesAreLost) {
  open(server::far_along, japanese);
  tap(std::string(TxtF::HorseList_Eat));
  tap(ButNewEat[Food::honey]);
  see("foods");
  const auto credits = gCredits;
  const int sessions = horse().sessions, points = gSpecialPoint;
  server.misbehave(server::Fault::hang_up, 2);
  tap(ButNewEat[Food::honey]);
  until([] { return gTrainingStatus != 0; });
  EXPECT_EQ(horse().sessions, sessions + 1);
  EXPECT_EQ(gCredits, credits - 10);
  EXPECT_EQ(gSpecialPoint, points - 100);
  EXPECT_TRUE(gHORTrainList[1].starts_with('5'));
  wait(4);
  see("eating");
  EXPECT_TRUE(find_object("StablesCylinder1").shown());
  wait(6);  // it has eaten up before its time is over
  EXPECT_EQ(gTrainingStatus, 0);
  EXPECT_FALSE(find_object("StablesCylinder1").shown());
  see("fed");
}

TEST_F(Yard, SendsNothingThatThePlayerCannotPayFor) {
  open();
  gStopTrainingHints = 1;
  const auto is_stopped = [&](Button& card, const std::string& message) {
    tap(card);
    EXPECT_FALSE(NetProcessF::gNetProcessStart);
    read(message);
    NewShopF::gCloseNewShop = NewShopF::gShowNewShop;
    BuyItemF::gCloseBuyItem = BuyItemF::gShowBuyItem;
    settle();
  };
  tap("Feeds");
  gSpecialPoint = 99;
  is_stopped(ButNewEat[Food::honey], TxtF::getMsg("User_NoSpecialPoint"));
  is_stopped(ButNewEat[Food::ginseng], "Ginseng");
  gCredits = 4;
  tap(ButNewEat[Food::beer]);
  is_told(TxtF::getMsg("User_NoCredits", 4));
  EXPECT_EQ(horse().sessions, 0);
}

TEST_F(Yard, FeedsWhatWasBoughtOnTheSpot) {
  open();
  gHORName[1] = "Golden Arrow of the Steppe";
  gHORChangeName[1] = 0;
  tap("Feeds");
  tap("Ginseng");
  tap("Ginseng");
  read("Ginseng");
  settle();  // no gift holds one
  tap(820, 260);
  read(TxtF::getMsg("User_CoinToItemSuccess", "Ginseng", 1));
  see("bought");
  tap("Ginseng");  // it is still chosen
  until([] { return gTrainingStatus != 0; });
  EXPECT_EQ(gUserFood[stock_of(Food::ginseng)], 0);
  EXPECT_EQ(gHORTrainList[1], "6");
}

TEST_F(Yard, TakesTheTruthFromARefusal) {
  open();
  const auto refusal = [](int number) { return Record().add("E").add(number); };
  refuse(ButNewTrain[1], refusal(5).add(7));  // of a food, though none was asked for
  EXPECT_EQ(std::ranges::count(gUserFood, 7), 0);
  refuse(ButNewTrain[1], refusal(11).add(900000).add(62).add(17));
  read(TxtF::getMsg("Horse_RacingCantGreen", "Ace"));
  EXPECT_EQ(gHORRegisterIntJOC_ID[1], 17);
  refuse(ButNewTrain[1], refusal(7).add(900000).add(3).add(18));
  read(TxtF::getMsg("Horse_RacingCantGreen", "Ace"));
  EXPECT_EQ(RaceF::gRaceNearRegister_RacNo, 3);
  refuse(ButNewTrain[1], refusal(3).add(900000).add(1));
  read(TxtF::getMsg("Horse_AlreadyTraining", "Ace"));
  EXPECT_TRUE(sees("Already been trained"));
  tap("Feeds");
  gUserFood[4] = 2;
  refuse(ButNewEat[Food::stout], refusal(5).add(0));
  is_told("Stout");
  EXPECT_EQ(gUserFood[4], 0);
}

// Every field holds its own place, so that two that are swapped show.
TEST_F(Yard, KeepsEachFieldOfTheReplyWhereItBelongs) {
  open();
  gHORTrainList[1] = "D";
  const int events = gUserEventValueGet;
  Record reply = Record().add("");
  for (int place = 0; place < 56; ++place) reply.add(place == 54 ? 0 : place);
  server.say(reply.text(), 1);
  begin(ButNewTrain[Training::trials]);
  const std::pair<int, int> fields[] = {{gSpecialPoint, 1},         {gUserFood[1], 2},
                                        {gUserFood[7], 8},          {gGroupAction, 9},
                                        {gFriendRequest, 11},       {gNewGift, 13},
                                        {MailF::gMailGroupQty, 16}, {gUSR_PackageSell, 18},
                                        {gHORSpeedPer[1], 19},      {gHORPower[1], 20},
                                        {gHORFit[1], 21},           {gHORDrink[1], 22},
                                        {gHORWeight[1], 23},        {gHORAllowTrain[1], 24},
                                        {gHORSkill1[1], 25},        {gHORSkill12[1], 36},
                                        {gHORMaxSkillPoint[1], 37}, {gHORAge[1], 41},
                                        {gHORAgeCount[1], 42},      {gHORTrainRaceCount[1], 44},
                                        {gHORTrainRaceNo[1], 45},   {gHOREatRaceCount[1], 46},
                                        {gHOREatRaceNo[1], 47},     {gHORNoofTrainEat[1], 48},
                                        {gHORTrainTime1[1], 49},    {gHORTrainTime2[1], 50},
                                        {gHORJockeyTimeAdd[1], 53}, {gUserEventValueGet - events, 55}};
  for (const auto& [kept, place] : fields) EXPECT_EQ(kept, place);
  EXPECT_EQ(gHORTopSpeed[1] + gHORRunningMethod[1] + gHORBRunningMethod[1] + gHORJockeyTime[1], "38394052");
  EXPECT_EQ(gHORTrainList[1], "43D");
  wait(4);  // the report has more lines than room
  go_to("Gift");
}

TEST_F(Yard, StampsTheWorkOfATiredHorseAsFailed) {
  open([](server::World& world, server::Player& player) {
    server::horse_for(world, player, server::Place::stable, "Ace").allowance = 0;
  });
  gWeightDisplay = 2;
  begin(ButNewTrain[Training::gallop]);
  wait(4);
  see("failed");
  EXPECT_TRUE(sees_picture("tag_failure_Eng"));
  EXPECT_TRUE(sees("3.6 kg"));
}

TEST_F(Yard, MovesANewPlayersLessonsOn) {
  open();
  change_account([](server::Player& player) { player.tutorial = 105; });
  begin(ButNewTrain[Training::gallop]);
  EXPECT_EQ(gNewUser, 200);
  wait(6.5f);
  EXPECT_GE(gNewUser, 2001);
  EXPECT_EQ(gSelectTrainOrEat, 2);
}

TEST_F(Yard, HasTipsForTheKindOfRaceThatIsPicked) {
  open([](server::World& world, server::Player& player) {
    server::Horse& horse = server::horse_for(world, player, server::Place::stable, "Ace");
    horse.style = 1;
    horse.skills = {0, 60, 5, 0, 30, 0, 0, 50, 10};
    horse.gear = {1, 2, 3, 5};
  });
  tap_picture("btn_race_card");
  EXPECT_TRUE(sees("30%"));
  EXPECT_TRUE(sees("27%"));
  tap("CounterCW");
  EXPECT_TRUE(sees("25%"));
  tap("Clockwise");
  see("tips");
  EXPECT_TRUE(sees("35%"));
  tap("Clockwise");
  tap("Turf");
  EXPECT_TRUE(sees("30%"));
  tap(100, 100);
  settle();
  EXPECT_FALSE(sees("Trainer report"));
}
