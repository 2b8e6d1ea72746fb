// The breeding farm, the pedigrees, and breeding itself.
#include "tests/support/farm.h"

#include <map>
#include <set>

#include "core/date.h"
#include "engine/world/object.h"
#include "horses/entry.h"
#include "panels/open_card.h"
#include "ranch/breeding/pedigree.h"
#include "ranch/breeding/rows.h"
#include "rules/horse_store.h"
#include "server/computer.h"
#include "server/goods.h"
#include "stable/main_view.h"
#include "state/career.h"
#include "state/horse_market.h"
#include "state/identity.h"
#include "state/jockeys.h"
#include "state/notices.h"
#include "state/open.h"
#include "state/wallet.h"
#include "tests/support/faults.h"
#include "tests/support/game_test.h"
#include "tests/support/horse_list.h"
#include "tests/support/video.h"
#include "text/labels.h"
#include "text/messages.h"
#include "ui/base/hooks/ranch.h"
#include "ui/base/hooks/stable.h"
#include "ui/frame/frame.h"

using namespace BreedF;
using namespace BreedInfoF;
using namespace PubF;
using server::Place;
using TxtF::getMsg;

namespace {

template <class... Values>
std::string reply_of(const Values&... fields) {
  Record reply;
  (reply.add(fields), ...);
  return reply.text();
}

constexpr Point raise_limit{1160, 150}, send{945, 515}, own_region{695, 305}, analysis_cross{1241, 62}, cross{1250, 20};

struct Farm : GameTest {
  void open_pair(const Prepare& prepare = family, Language language = english) {
    visit_farm(*this, prepare, language);
    show_both_parents(*this);
    see("pair");
    tap_breed();
  }
  void tap_breed() {
    tap(pedigree_or_breed);
    settle();
  }
  void show_foals() { tap_picture("icon_horse_stand_baby"); }
  void close_box() { tap(cross); }
  void ask_to_breed() { tap(180, 440); }
  void ask_trainer() { tap(180, 362); }
  static bool shows(const char* object) { return find_object(object).shown(); }
  static bool asks_server() { return NetProcessF::gNetProcessStart; }
};

struct BredHorse : AtHorseList {};

struct FarmInLanguage : Farm, testing::WithParamInterface<Player::Language> {};

}  // namespace

TEST(BornDetail, IsWrittenAndRead) {
  BornDetail aster{812, "Aster", 0, "", 3, 4, 60, {1, 2, 5, 9}};
  EXPECT_EQ(setBornDetail(aster), "812~Aster~0~~3~4~60~4~1~2~5~9~");
  aster.name = "A~5~疾";
  aster.catalogue_name = "~";
  aster.id = 5'000'000'000;
  EXPECT_EQ(getBornDetail(setBornDetail(aster)), aster);
  EXPECT_EQ(getBornDetail(""), BornDetail{});
  EXPECT_EQ(getBornDetail("1~A~0~~1~3~0~2000000000~11~0~7~3").strong_skills, std::set{7});
}

TEST_F(Farm, AFoalAgesAMonthEachHour) {
  log_in_at("Gift");
  const auto age = [](int years, int months) {
    return CStr(years) + TxtF::Horse_AgeYear + " " + CStr(months) + TxtF::Horse_AgeMonth;
  };
  const std::string grown = "2" + TxtF::Horse_AgeYear;
  const std::pair<int, std::string> cases[] = {
      {-5, grown}, {390, age(1, 5)}, {750, age(0, 11)}, {1434, age(0, 0)}, {1800, age(0, 0)}};
  for (const auto& [minutes, text] : cases) EXPECT_EQ(getNewHorseAge(NowAddMin(minutes)), text) << minutes;
  EXPECT_EQ(getNewHorseAge(""), grown);
}

TEST_F(Farm, AnEmptyOneHasNoHorsesAndNoActions) {
  visit_farm(*this, {});
  show_both_parents(*this);
  see("empty");
  EXPECT_FALSE(sees("Breed") || shows("HorseFHPmodel") || shows("HorseMHPmodel"));
  tap_picture("btn_pasture_add");
  choose(2);
  read(getMsg("Breed_AddSpaceFinish", 10));
  EXPECT_EQ(gGold, 95);
}

TEST_P(FarmInLanguage, ShowsEachListWithItsHorseAndSheets) {
  visit_farm(*this, server::far_along, GetParam());
  see("arrival");
  tap_picture("icon_horse_stand_male");
  EXPECT_TRUE(sees("Thunder King") && shows("HorseFHPmodel") && !shows("HorseMHPmodel"));
  see("stallions");
  tap(TxtF::HorseList_Record);
  see("record");
  tap_picture("icon_horse_stand_female");
  EXPECT_FALSE(sees_picture("adjust_table_bg"));
  tap_picture("icon_horse_stand_male");
  EXPECT_TRUE(sees_picture("adjust_table_bg"));
  tap(TxtF::HorseList_Record);
  see("mares");
  tap(TxtF::HorseList_Skill);
  EXPECT_TRUE(sees("20/70") && sees("50/50") && sees("270/800"));
  see("skills");
  show_foals();
  EXPECT_TRUE(sees("240/800"));
  tap(pedigree_or_breed);
  EXPECT_TRUE(sees("Little Thunder") && sees_picture("ML_new") && shows("HorseNewHPmodel") && !shows("HorseMHPmodel"));
  see("foals");
  tap(755, 646);
  settle();
  EXPECT_EQ(shown_pedigree[2].name, "Meadow Queen");
  see("pedigree");
  tap(1025, 20);
  see("its skills");
  tap(1125, 20);
  EXPECT_TRUE(sees("Grand Ridge") && !sees("Meadow Queen"));
  see("its lineage");
}
INSTANTIATE_TEST_SUITE_P(, FarmInLanguage, testing::Values(Player::english, Player::japanese));

TEST_F(Farm, RetiringSelectsTheNearestEarlierHorse) {
  visit_farm(*this, [](server::World& world, server::Player& player) {
    player.farm_places = 60;
    for (int i = 0; i < 60; ++i) horse_for(world, player, Place::farm, "No " + CStr(i), {.born = 1 + i % 2});
  });
  ASSERT_EQ(gBHO.size(), 61);
  tap_picture("icon_horse_stand_male");
  tap("No 7");
  tap_picture("icon_horse_stand_male");
  tap_picture("icon_horse_stand_female");
  tap("No 4");
  tap("Retire");
  is_told(getMsg("Ranch_ConfirmRetire", "No 4"));
  confirm();
  settle();
  EXPECT_EQ(gBHO_Name[row_in_front()], "No 2");
  EXPECT_EQ(gBHO_Name[selected(Role::stallion)], "No 7") << "the other selection stays with its horse";
  EXPECT_EQ(gBornHorse, 59);
  EXPECT_FALSE(sees("No 4"));
}

TEST_F(Farm, ANewListKeepsThePairThatHeHasChosen) {
  server::Id veteran = 0;
  visit_farm(*this, [&](server::World& world, server::Player& player) {
    veteran = horse_for(world, player, Place::stable, "Veteran", {.kind = 1, .born = 2}).id;
    family(world, player);
  });
  change_account([&](server::World& world, server::Player&) {
    server::must(server::move(world, world.horses.at(veteran), Place::farm));  // which lists it before them
  });
  NetProcessF::start_request("C03");
  settle();
  EXPECT_EQ(gBHO_Name[1], "Veteran");
  EXPECT_EQ(gBHO_Name[selected(Role::stallion)], "Rex");
  EXPECT_EQ(gBHO_Name[selected(Role::mare)], "Bella");
}

TEST_F(Farm, ALimitIsRaisedUpToItsMost) {
  visit_farm(*this);
  show_both_parents(*this);
  tap(raise_limit);
  is_told(getMsg("Born_BornAddMaxMHorse", 3));
  choose(2);
  read(getMsg("Born_NoofMaxBornFinish", 10));
  EXPECT_TRUE(sees("0/10") && sees("0/5"));
  tap(raise_limit);
  EXPECT_FALSE(sees("mare's"));
  tap(510, 150);
  server.say(reply_of("E", 1, 30), 1);
  choose(2);
  read(getMsg("Born_FatherNoofMaxBorn", 30));
  EXPECT_TRUE(sees("0/30"));
  EXPECT_EQ(gGold, 97);
}

TEST_F(Farm, AFoalThatHasGrownWhileHeWasAskedCostsNothing) {
  visit_farm(*this);
  show_foals();
  tap_picture("btn_send_to_race");
  jump(std::chrono::hours(24));
  choose(2);
  is_told(getMsg("Born_ConfirmHorseToRace", "Pip"));
  EXPECT_EQ(std::tuple(gCoin, account().wallet.coin), std::tuple(100, 100));
}

TEST_F(Farm, AFoalGrowsUpAndMovesToTheStable) {
  visit_farm(*this);
  show_foals();
  EXPECT_TRUE(sees("1" + TxtF::Horse_AgeYear + " 5" + TxtF::Horse_AgeMonth));
  tap_picture("btn_send_to_race");
  server.say(reply_of("", 100, 6 * server::hour), 1);
  choose(2);
  read(getMsg("Born_BornHorseSpeedUpAge", "1" + TxtF::Horse_AgeYear + " 6" + TxtF::Horse_AgeMonth));
  tap_picture("btn_send_to_race");
  choose(2);
  read(getMsg("Born_BornHorseSpeedUpAgeFinish"));
  EXPECT_EQ(gCoin, 90);
  tap_picture("btn_send_to_race");
  confirm();
  settle();
  tap(send);
  read(getMsg("Born_NoSelectRegion"));
  tap(TxtF::Map_Region[2]);
  read(getMsg("RanchTransfer_UserHavenotRanch", TxtF::Map_Region[2]));
  tap(own_region);
  in_vain().tap_picture("icon_horse_stand_male");
  EXPECT_FALSE(gShowBornFHorseList);
  see("destination");
  tap(send);
  read(getMsg("Ranch_HorseToRaceFinish"));
  EXPECT_EQ(gHORName[MainScrF::selected_horse()], "Pip");
  EXPECT_EQ(gURG_Horse, 1);
  EXPECT_FALSE(sees("Pip") || shows("HorseNewHPmodel") || gShowSelectRegion);
}

TEST_F(Farm, FoalsKeepTheMarkOfTheirContestBeyondTheSeason) {
  visit_farm(*this);
  show_foals();
  EXPECT_TRUE(sees("W5"));
  jump(std::chrono::hours(4));
  until([this] { return sees("W5"); });
}

TEST_F(Farm, ADestinationIsChosenForOneFoal) {
  visit_farm(*this, [](server::World& world, server::Player& player) {
    for (const char* const name : {"Ann", "Bob"}) horse_for(world, player, Place::foal, name).birth -= server::day;
  });
  show_foals();
  const auto choose_stable_of = [&](const char* foal) {
    tap_picture_beside("btn_send_to_race", foal);
    confirm();
    settle();
  };
  choose_stable_of("Ann");
  tap(own_region);
  phone->press_back();
  choose_stable_of("Bob");
  tap(send);
  read(getMsg("Born_NoSelectRegion"));
}

TEST_F(Farm, AFullStableElsewhereLeavesTheCountsOfThisOne) {
  visit_farm(*this);
  gSelectRegion = 2;
  server.say(reply_of("E", 3, 20, 20), 1);
  NetProcessF::start_request("C06");
  read(getMsg("Born_OverMaxHorse", 20));
  EXPECT_EQ(gURG_MaxHorse, 5);
}

TEST_F(Farm, AFoalIsGivenAway) {
  visit_farm(*this, [](server::World& world, server::Player& player) {
    family(world, player);
    player.may_transfer = true;
  });
  show_foals();
  tap_picture("btn_send_to_friend");
  enter({CStr(server::first_computer)});
  read(getMsg("RanchTransfer_Finish2",
              server.world([](server::World& all) { return name_of(all, server::first_computer); })));
  EXPECT_EQ(gCoin, 97);
  EXPECT_EQ(selected(Role::foal), 0);
}

TEST_F(Farm, EachFieldOfAPedigreeHasItsPlace) {
  log_in_at("Gift");
  Record reply = Record().add("").add(1).add(5'000'000'000).add(0).add(0);
  for (int field = 3; field <= 33; ++field) reply.add("0~Field " + CStr(field) + "~0~~1~3~0~5~1~2~3~4~5~");
  server.say(reply.text(), 1);
  show_race_horse(5'000'000'000, 0);
  settle();
  std::string fields;
  for (int position = 1; position < positions; ++position) fields += shown_pedigree[position].name.substr(5);
  EXPECT_EQ(fields, " 4 19 5 12 20 27 6 9 13 16 21 24 28 31 7 8 10 11 14 15 17 18 22 23 25 26 29 30 32 33");
  EXPECT_TRUE(sees("Field 33"));
  tap(1025, 20);
  see("skills");
  EXPECT_TRUE(sees("Field 33")) << "beside its five strong skills";
  close_box();
  show_race_horse(5'000'000'000, 0);
  EXPECT_TRUE(gShowBreedInfo && !asks_server());
}

TEST_F(Farm, APedigreeToldByItsKindIsThatOfOneHorse) {
  log_in_at("Gift");
  const auto sire_of = [&](std::int64_t horse) {
    show_race_horse(horse, 7);
    settle();
    close_box();
    return shown_pedigree[1].name;
  };
  for (const std::int64_t horse : {1, 2}) {
    Record reply = Record().add("").add(1).add(0).add(0).add(7);
    for (int field = 3; field <= 33; ++field) reply.add("0~Sire of " + CStr(horse) + "~0~~1~3~0~0~");
    server.say(reply.text(), 1);
    EXPECT_EQ(sire_of(horse), "Sire of " + CStr(horse));
  }
  EXPECT_EQ(sire_of(1), "Sire of 1");
}

TEST_F(Farm, APedigreeThatDoesNotComeIsAskedForOnce) {
  log_in_at("Gift");
  for (const std::string& reply : {reply_of("", 0), reply_of("E", 1)}) {
    server.say(reply, 1);
    show_race_horse(server::first_computer_horse, 0);
    read(getMsg("Breed_NotFound"));
    EXPECT_FALSE(gShowBreedInfo || asks_server());
  }
  const ExpectedFault fault("request B12");
  server.say(reply_of("", 2'000'000'000), 1);
  show_race_horse(server::first_computer_horse, 0);
  is_told(getMsg("Sys_DataTransferError"));
}

TEST_F(Farm, ACommonAncestorBlinksAtBothPlaces) {
  open_pair();
  see("box");
  EXPECT_EQ(shown_pedigree[3].name, "Patriarch");
  EXPECT_EQ(shown_pedigree[1].strong_skills, std::set{2});
  EXPECT_EQ(std::vector(gNoofSameHorse.begin() + 1, gNoofSameHorse.begin() + 9), (std::vector{1, 1, 2, 1, 2, 1, 2, 2}));
  std::map<std::string, std::set<float>> brightness;
  for (int look = 0; look < 5; ++look, wait(0.5f))
    for (const char* const name : {"Patriarch", "Rex"}) brightness[name].insert(phone->text(name)->color.a);
  EXPECT_EQ(brightness["Patriarch"].size(), 2u);
  EXPECT_EQ(brightness["Rex"].size(), 1u);
  close_box();
  tap_picture("icon_horse_stand_female");
  tap("Pedigree");
  EXPECT_TRUE(gShowBreedInfo && !asks_server());
  EXPECT_EQ(std::ranges::count(gNoofSameHorse, 0), std::ssize(gNoofSameHorse));
}

TEST_F(Farm, AnAnalysisIsPaidOnceForEachPair) {
  open_pair([](server::World& world, server::Player& player) {
    family(world, player);
    horse_for(world, player, Place::farm, "Other", {.born = 1});
  });
  EXPECT_TRUE(sees("???"));
  ask_trainer();
  choose(2);
  settle();
  EXPECT_TRUE(sees("10%") && sees("70"));
  see("analysis");
  tap(analysis_cross);
  close_box();
  tap_breed();
  ask_trainer();
  EXPECT_TRUE(sees("70") && !asks_server());
  tap(analysis_cross);
  close_box();
  tap("Other");
  tap_breed();
  EXPECT_TRUE(sees("???"));
  ask_trainer();
  choose(1);
  watch_video(*this);
  EXPECT_TRUE(sees("70"));
  EXPECT_EQ(account().wallet.coin, 99);

  of_season.end();  // as on a journey
  phone->frame();
  EXPECT_FALSE(sees("???"));
  jump(std::chrono::hours(4));  // the next season favours other parents
  tap(analysis_cross);
  EXPECT_TRUE(sees("???"));
}

TEST_F(Farm, AnAnalysisAddsTheArrowsOfSireAndDam) {
  open_pair();
  gBBH_Name[1] = "Featured";
  gBBH_Grade[1] = 5;
  ask_trainer();
  server.say(reply_of("", 7, 37, 1, -1, 5, 3, 0, 0, 0, 0, 0, 0, 2, -2, 0, 12, 0, 3, 0, 0, 0, 0, 0, 0), 1);
  choose(2);
  settle();
  see("arrows");
  EXPECT_TRUE(sees("37%") && sees("62") && sees("53") && sees("Featured") && sees_picture("MA_arrow_up"));
  EXPECT_FALSE(sees_picture("MA_arrow_down"));
}

TEST_F(Farm, BreedingPlaysTheFilmAndShowsTheFoal) {
  open_pair([](server::World& world, server::Player& player) {
    player.farm_places = 20;
    family(world, player);
    for (int i = 0; i < 12; ++i) horse_for(world, player, Place::foal, "Elder");
  });
  gShowHorseDetail = Detail::record;  // left open with one of the parents
  ask_to_breed();
  see("payment");
  server.misbehave(server::Fault::hang_up, 1);
  choose(1);
  until([] { return shows("Breeding_Group"); });
  for (const float seconds : {1.f, 3.f, 4.5f, 7.f}) {
    wait(seconds);
    see("film");
  }
  EXPECT_FALSE(shows("Main Camera") || sees("Elder"));
  tap(anywhere);
  see("foal");
  const int foal = gBHO.size() - 1;
  EXPECT_EQ(row_in_front(), foal);
  EXPECT_TRUE(sees(gBHO_Name[foal]) && shows("HorseNewHPmodel") && shows("Main Camera"));
  EXPECT_FALSE(shows("Breeding_Group") || gShowBreedInfo || gShowHorseDetail != Detail::none);
  EXPECT_EQ(account().wallet.coin, 50) << "the first reply was lost";
  EXPECT_EQ((std::vector<std::int64_t>{gCoin, gBornHorse, gBHO_NoofBorn[1], gBHO_NoofBorn[2], skill_level(foal, 2)}),
            (std::vector<std::int64_t>{50, 16, 1, 1, 35}));
  tap("Pedigree");
  settle();
  EXPECT_EQ(shown_pedigree[1].name + shown_pedigree[2].name + shown_pedigree[5].name, "RexBellaPatriarch");
}

TEST_F(Farm, WhatStandsInTheWayOfBreedingIsTold) {
  open_pair();
  const auto is_refused = [&](const std::string& text, int payment = 0) {
    ask_to_breed();
    if (payment) choose(payment);
    read(text);
  };
  gBHO_NoofBorn[1] = gBHO_NoofBorn[2] = 5;
  is_refused(getMsg("Breed_OverNoofBorn", "Bella", 5));
  gBHO_NoofBorn[2] = 4;
  is_refused(getMsg("Breed_OverNoofBorn", "Rex", 5));
  gBHO_NoofBornGen[1] = 0;
  is_refused(getMsg("User_NoFood8"), 2);
  change_account([](server::Player& player) { player.wallet.coin = 49; });
  is_refused(getMsg("User_NoBreedCoin", 49), 1);
  EXPECT_EQ(gCoin, 49);

  gBornHorse = gMaxBornHorse;
  ask_to_breed();
  is_told(getMsg("Breed_FullAddSpace", 5));
  choose(2);
  read(getMsg("Breed_AddSpaceFinish", 10));
  EXPECT_TRUE(gShowBreedInfo);
}

TEST_F(BredHorse, GoesFromTheFarmToARaceAndShowsItsPedigreeOnTheWay) {
  const auto shows_pedigree = [&](const char* where) {
    tap_picture("btn_blood");
    settle();
    see(where);
    EXPECT_TRUE(gShowBreedInfo && sees("Patriarch")) << where;
    tap(cross);
    EXPECT_FALSE(gShowBreedInfo) << where;
  };
  log_in([](server::World& world, server::Player& player) {
    family(world, player);
    server::Horse& foal = world.horses.rbegin()->second;
    foal.birth -= 7 * server::hour;
    foal.kind = server::all_rounder;
  });
  FuncListF::Start_FuncList();
  settle();
  tap_picture("btn_pasture_breeding");
  arrive("Breed");
  tap_picture("icon_horse_stand_baby");
  tap_picture("btn_send_to_race");
  confirm();
  settle();
  tap(own_region);
  tap(send);
  read(getMsg("Ranch_HorseToRaceFinish"));
  tap(ButBack);
  arrive("MainScr");
  tap_picture("box_close_4_2");

  tap(MainScrF::ButHorseTraining);
  EXPECT_TRUE(sees("W5")) << "it takes part in the breeders' contest before its first race";
  shows_pedigree("home");
  open(HorseListF::Tab::information);
  for (int view = 0; view < 3; ++view) tap(900, 75);
  shows_pedigree("horse list");
  EXPECT_TRUE(HorseListF::gShowHorseList);

  open(HorseListF::Tab::local_races);
  tap_first(TxtF::Register_OK);
  tap_first(TxtF::SelectJockey_Hire);
  read(getMsg("Register_Success", "Pip", JockeyF::gJOCName[HorseListF::gSelectJockeyID]));
  const int row = MainScrF::selected_horse();
  tap(cross);
  let_next_slot_be(gHORRegisterRaceNo[row]);
  RaceCardF::open_listed_card(gHORRegisterRaceCount[row], gHORRegisterRaceNo[row]);
  arrive("RaceCard");
  phone->drag({600, 150}, {600, 600});  // it carries the top weight
  settle();
  shows_pedigree("race card");
}
