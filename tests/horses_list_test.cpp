// The horse list: its order, its tabs, the buttons in its rows, and the ways out of the stable.
#include "net/pump.h"
#include "panels/horse_questions.h"
#include "rules/training.h"
#include "server/horse.h"
#include "state/career.h"
#include "state/legends.h"
#include "state/notices.h"
#include "state/wallet.h"
#include "tests/support/horse_list.h"
#include "ui/dialogs/message_box.h"

using namespace HorseListF;
using namespace PubF;
using MainScrF::selected_horse;

namespace {

constexpr Point training_tab{410, 675}, records_tab{735, 675}, second_arrow{900, 75}, left_arrow{400, 75};

struct HorseList : AtHorseList {
  static constexpr Point retire{1010, 515}, to_the_farm{1010, 375}, to_the_legends{1010, 235};
  // Horse 1 to Horse 20; the even ones are rated higher.
  static void full_stable(server::World& world, server::Player& player) {
    holding(player).stalls = 20;
    for (int stall = 1; stall <= 20; ++stall)
      server::horse_for(world, player, server::Place::stable, "Horse " + CStr(stall) + ".").rating += stall % 2 == 0;
  }
  server::Place place_of(std::int64_t horse) {
    return server.world([&](server::World& world) { return world.horses.at(horse).place; });
  }
};

struct HorseListIn : AtHorseList, testing::WithParamInterface<Player::Language> {};

}  // namespace

TEST_P(HorseListIn, ShowsEveryTabAndView) {
  log_in(server::far_along, GetParam());
  const int row = row_in(1);
  gHORTrainTime1[row] = 713, gHORTrainTime2[row] = 752, gHORTrainList[row] = "D1E5K";
  gHORTopHorse[row] = 2, gHORWorldTopHorse[row] = 1, gHORSpecialList[row] = "419112233";
  gHORHEColor1[row] = gHORHEColor2[row] = gHORHGColor1[row] = 3, gHORHA[row] = 10;
  gHORHB[row_in(3)] = 4, gHORDrink[row_in(3)] = 0, gUserFood[stock_of(Food::stout)] = 9999;  // the largest amounts
  gHORComment[row] = "Likes a wet track and a long run to the first bend", gHORBornChampResult[row] = "1";
  open(Tab::information);
  for (int view = 1; view <= 4; ++view) {
    see("information");
    tap(second_arrow);
    tap(1080, 75);
  }
  tap(245, 675);
  see("skills");
  tap(training_tab);
  see("training");
  tap(second_arrow);
  EXPECT_TRUE(sees("1:11.3  (3.9)"));
  tap(575, 675);
  see("equipment");
  EXPECT_TRUE(sees("10/10") && sees_picture("table_equipment_4_face"));
  tap(records_tab);
  see("records");
  EXPECT_TRUE(sees("s2") && !sees("s4") && !sees("s9"));
  tap(left_arrow);  // here the left arrow leads on
  see("medal_wins");
  EXPECT_TRUE(sees(TxtF::HorseList_GoldChamp));
  tap(left_arrow);
  see("championship");
  EXPECT_TRUE(sees("W5"));
  tap(900, 675);
  see("retire");
}
INSTANTIATE_TEST_SUITE_P(, HorseListIn, testing::Values(Player::english, Player::japanese));

TEST_F(HorseList, IsInOrderOfRatingAndOpensAtTheSelectedHorse) {
  log_in(full_stable);
  open(Tab::information, 14);
  see("full");
  EXPECT_FALSE(sees("Horse 12."));
  for (int line = 0; const int stall : {14, 16, 18, 20, 1, 3}) {
    tap(150, 135 + 60 * float(line++));
    EXPECT_EQ(gHORStableNo[selected_horse()], stall);
  }
  tap(records_tab);
  in_vain().tap(1100, 135);  // the series are no part of the row
  EXPECT_EQ(gHORStableNo[selected_horse()], 3);
}

TEST_F(HorseList, ItsButtonsActOnTheHorseOfTheirRow) {
  log_in([](server::World& world, server::Player& player) {
    two_horses(world, player);
    server::stabled(world, player, 1).renamed = false;
    server::stabled(world, player, 2).rating = 90;
  });
  open(Tab::equipment);
  const int ace = row_in(1), bolt = row_in(2);
  tap(640, 135);
  settle();
  EXPECT_EQ((std::pair{gHORHB[ace], gHORHB[bolt]}), (std::pair{0, 1}));
  tap(290, 195);
  enter({"Comet"});
  settle();
  EXPECT_EQ((std::pair{gHORName[ace], gHORName[bolt]}), (std::pair<std::string, std::string>{"Comet", "Bolt"}));
  if (MsgBoxF::CheckShowBox()) read("");
  tap(training_tab);
  tap(1010, 135);
  settle();
  EXPECT_TRUE(gHORTrainList[ace].empty() && !gHORTrainList[bolt].empty());
}

TEST_F(HorseList, WithoutHorsesOffersNothing) {
  log_in();
  for (const int tab : {Tab::information, Tab::local_races, Tab::international_races, Tab::medal_races}) {
    open(tab);
    see("empty");
    EXPECT_FALSE(sees(TxtF::HorseList_RetireBreed) || sees(TxtF::Register_OK));
  }
  tap(horse_list_cross);
  EXPECT_FALSE(gShowHorseList);
}

TEST_F(HorseList, ARetiredChampionPaysItsCardsOnceAndTheNextStallIsSelected) {
  log_in(server::far_along);
  open(Tab::information);
  const std::int64_t id = gHORID[row_in(1)];
  const int cards = 3 * gHORINT[row_in(1)] + gHORG1[row_in(1)], before = gUserFood[8];
  tap(TxtF::HorseList_RetireBreed);
  EXPECT_TRUE(sees(" x " + CStr(cards)));
  tap(retire);
  server.misbehave(server::Fault::hang_up, 1);
  confirm();
  read(TxtF::getMsg("HorseRetire_Return", cards));
  EXPECT_EQ(place_of(id), server::Place::gone);
  EXPECT_EQ(gUserFood[8], before + cards);
  EXPECT_EQ(account().wallet.food[8], before + cards);
  EXPECT_EQ((std::vector{row_in(1), gURG_Horse, gHORStableNo[selected_horse()]}), (std::vector{0, 3, 2}));
  EXPECT_EQ(gHORSortID[1] * gHORSortID[2] * gHORSortID[3], 6);

  tap(TxtF::HorseList_RetireBreed);  // this one has a race to collect
  tap(retire);
  read(TxtF::getMsg("Horse_RetireRegistered", gHORName[selected_horse()]));
  gHORRegisterRaceCount[selected_horse()] = gHORRegisterRaceNo[selected_horse()] = 0;
  tap(retire);
  confirm();
  read(TxtF::getMsg("Horse_RetireRegistered", gHORName[selected_horse()]));
  EXPECT_NE(gHORRegisterRaceNo[selected_horse()], 0);
}

TEST_F(HorseList, ShowsTheHorseThatFollowsARetiredOne) {
  log_in(full_stable);
  open(Tab::information, 19);  // the last in the list
  tap(TxtF::HorseList_RetireBreed);
  tap(retire);
  confirm();
  settle();
  EXPECT_EQ(gHORStableNo[selected_horse()], 20);
  tap(150, 195);
  EXPECT_EQ(gHORStableNo[selected_horse()], 1) << "that is the row below it, which stands at the top now";
}

TEST_F(HorseList, GoesOnWithoutAHorseThatHasLeftOnTheServer) {
  log_in(server::far_along);
  open(Tab::information);
  change_account([](server::World& world, server::Player& player) {
    server::stabled(world, player, 1).place = server::Place::gone;
  });
  gHorseInfoConnected = false;
  until([] { return MainScrF::horse_count() == 3; });
  wait(0.1f);
  see("one_less");
  EXPECT_TRUE(gShowHorseList);
  EXPECT_EQ(gHORSortID[1] * gHORSortID[2] * gHORSortID[3], 6);
}

TEST_F(HorseList, AHorseThatHasLeftStaysUntilHeHasAnswered) {
  log_in(two_horses);
  const auto name = [] { return gHORName[selected_horse()]; };
  open(Tab::information, 1);
  ASSERT_EQ(name(), "Ace");
  change_account([](server::World& world, server::Player& player) {
    server::stabled(world, player, 1).place = server::Place::gone;
  });
  gHorseInfoConnected = false;
  until([] { return NetProcessF::quiet_request_runs(); });
  ask_for_horse_comment(selected_horse());
  until([] { return !NetProcessF::quiet_request_runs(); });
  EXPECT_EQ(name(), "Ace");
  cancel();
  jump(std::chrono::minutes{2});
  until([] { return MainScrF::horse_count() == 1; });
  EXPECT_EQ(name(), "Bolt");
}

TEST_F(HorseList, AnEmptyPageIsNotItsEnd) {
  log_in(two_horses);
  server.say(server::accepted(2, 0, 1).text(), 1);  // two horses, none of them here, more to come
  NetProcessF::start_request("H01");
  settle();
  EXPECT_EQ(MainScrF::horse_count(), 2);
}

TEST_F(HorseList, ALegendCostsThirtyDiamonds) {
  log_in(server::far_along);
  open(Tab::information);
  const std::string name = gHORName[row_in(1)];
  const std::int64_t id = gHORID[row_in(1)], before = gCoin;
  const int wins = gHORG1[row_in(1)];
  tap(TxtF::HorseList_RetireBreed);
  tap(to_the_legends);
  choose(2);
  read(TxtF::getMsg("Horse_ConfirmRetireLegend_Finish", name));
  EXPECT_EQ(place_of(id), server::Place::legend);
  EXPECT_EQ(gCoin, before - 30);
  EXPECT_EQ(gNoofLegHorse, 2);
  EXPECT_EQ(LegHorseF::gLOR_Name[LegHorseF::gLegHorseSelect], name);
  EXPECT_EQ(LegHorseF::gLOR_G1[LegHorseF::gLegHorseSelect], wins);
}

TEST_F(HorseList, OnlyAFertileHorseGoesToAFarmWithRoom) {
  log_in([](server::World& world, server::Player& player) {
    two_horses(world, player);
    server::stabled(world, player, 1).skills[server::fertility] = 50;
  });
  open(Tab::information);
  gBornHorseListConnected = true;
  tap(TxtF::HorseList_RetireBreed);
  gHORSkill12[row_in(1)] = 49;
  phone->frame();
  in_vain().tap(to_the_farm);
  in_vain().tap(to_the_legends);
  EXPECT_FALSE(MsgBoxF::CheckShowBox());
  gHORSkill12[row_in(1)] = 50;
  change_account([](server::Player& player) { player.farm_places = 0; });
  phone->frame();
  tap(to_the_farm);
  confirm();
  is_told(TxtF::getMsg("Breed_FullAddSpace", 0));
  choose(1);

  change_account([](server::Player& player) { gMaxBornHorse = player.farm_places = 1; });
  tap(to_the_farm);
  confirm();
  read(TxtF::getMsg("Horse_SendToBreedFinish", "Ace"));
  using namespace BreedF;
  EXPECT_EQ(gBHO_Name[1], "Ace");
  EXPECT_EQ(gBHO_HOR_ID[1], gBHO_ID[1]);
  EXPECT_EQ((std::vector{gBornHorse, gBHO_Skill12[1], gBHO_MaxSkill10[1], gBHO_Born[1], gBHO_NoofMaxBorn[1]}),
            (std::vector{1, 50, 70, 1, 5}));
  EXPECT_EQ(open_dialog, Dialog::none);
}
