// The selected horse's skills, equipment, name and record.
#include "engine/pictures/pictures.h"
#include "engine/world/node.h"
#include "engine/world/object.h"
#include "net/pump.h"
#include "rules/equipment.h"
#include "rules/horse_store.h"
#include "rules/training.h"
#include "server/far_along.h"
#include "stable/main_view.h"
#include "stable/panel_buttons.h"
#include "state/entry_choice.h"
#include "state/home.h"
#include "state/jockeys.h"
#include "state/notices.h"
#include "state/race_table.h"
#include "state/wallet.h"
#include "tests/support/game_test.h"
#include "tests/support/video.h"
#include "text/labels.h"
#include "text/messages.h"
#include "ui/base/hooks/stable.h"

using namespace PubF;
using namespace MainScrF;

namespace {

void ace(server::World& world, server::Player& player) {
  server::Horse& horse = server::horse_for(world, player, server::Place::stable, "Ace", {.kind = 1});
  horse.renamed = false;
  horse.gear = {4, 5, 10, 0};
  horse.colours = {0, 0, 0, 9, 12, 0};
  horse.skills[server::turf] = 70;
}

struct Gear : GameTest {
  static constexpr Point next_page{1120, 160};
  server::Horse horse() {
    return server.world([](server::World& world) { return world.horses.at(gHORID[selected_horse()]); });
  }
  void pick(int entry) { tap(655 + 80 * float((entry - 1) % 7), 285 + 50 * float((entry - 1) / 7)); }
  void second_slot() { tap(765, 225); }
  bool pays_for_colours() {
    perhaps().tap(1100, 225);
    return NetProcessF::gNetProcessStart;
  }
  int count(std::string_view picture) { return int(std::ranges::count(Recording::drawn(), picture, &Drawn::name)); }
};

}  // namespace

TEST_F(Gear, RaisesASkillForADiamondOrAVideo) {
  log_in(ace);
  tap(ButHorseSkill);
  tap("Turf");  // at its limit
  see("skills");
  EXPECT_EQ(gSelectHorseSkill, HorseSkill::turf);
  tap(ButHorseSkillNo[HorseSkill::turf]);
  EXPECT_EQ(gSelectHorseSkill, 0);

  tap("Longevity");
  choose(2);
  read(TxtF::getMsg("HorseAddSkill_Finish", "Longevity", 20, 5, 800, 5));
  EXPECT_TRUE(sees("25 / 50"));
  EXPECT_TRUE(sees("295 / 805"));
  EXPECT_EQ(gCoin, 99);

  gCoin = 0;
  tap(ButHorseSkillNo[HorseSkill::longevity]);
  choose(1);
  watch_video(*this);
  read("Longevity");
  EXPECT_EQ(horse().skills[server::longevity], 30);
  EXPECT_EQ(account().wallet.coin, 99);

  server.say(Record().add("E").add(1).add("C").text(), 1);
  tap(ButHorseSkillNo[HorseSkill::gates]);
  choose(2);
  read(TxtF::getMsg("HorseAddSkill_Already"));
  EXPECT_EQ(gHORAddSkill[1], "C");
}

TEST_F(Gear, TicksTheChecklistOnlyForARecentSpecialFeed) {
  log_in(ace);
  gHORTrainList[1] = "DDDDDDDDD5";
  gHORSkill10[1] = 30;
  tap(ButHorseSkill);
  tap("Skill use");
  see("checklist");
  EXPECT_EQ(count("icon_tick"), 2);
  EXPECT_EQ(count("icon_question_mark"), 4);

  gHORTrainList[1].insert(0, "D");
  gHORFireTime[1] = gHORFireMaxTime[1] = 2;
  HorseListF::gSelectRacNo = 1;
  HorseListF::gSelectJockeyTick = 2;
  RaceF::gRaceGround[1][1] = 1;
  RaceF::gRaceDistance[1][1] = 3200;
  SkillLaunchF::Start_SkillLaunch(2);
  wait(0.1f);
  EXPECT_EQ(count("icon_tick"), 3);
  EXPECT_EQ(count("icon_cross"), 5);
  EXPECT_TRUE(sees("Cannot induce any skill"));
}

TEST_F(Gear, UpgradesForCoinsThenDiamondsUpToTheLimit) {
  log_in(ace);
  tap(ButHorseItem);
  for (const int item : {Item::saddle, Item::reins}) {
    tap(ButNewItemUpgrade[item]);
    read(TxtF::getMsg("Item_UpgradeFinish"));
  }
  EXPECT_EQ(horse().gear, (std::array{5, 6, 10, 0}));
  EXPECT_EQ(gCredits, 10000 - 20);
  EXPECT_EQ(gCoin, 100 - 1);
  EXPECT_TRUE(sees("lv 6/10"));

  tap(ButNewItemUpgrade[Item::bit]);
  EXPECT_FALSE(NetProcessF::gNetProcessStart);
  read(TxtF::getMsg("Item_UpgradeMax"));

  server.say(Record().add("E").add(3).add(2).add(2).text(), 1);
  tap(ButNewItemUpgrade[Item::horseshoes]);
  read(TxtF::getMsg("Item_UpgradeFull"));
  EXPECT_TRUE(sees("lv 2/2"));
  see("levels");
}

TEST_F(Gear, IsNotRaisedForTheNextHorseWhenOneVanishesUnderTheFinger) {
  log_in([](server::World& world, server::Player& player) {
    ace(world, player);
    ace(world, player);
  });
  tap(ButHorseItem);
  const Rect place = ButNewItemUpgrade[Item::saddle].place();
  Pointer::press({place.x + place.width / 2, place.y + place.height / 2});
  phone->frame();
  server.world([](server::World& world) { world.horses.erase(gHORID[selected_horse()]); });
  gHorseInfoConnected = false;
  until([] { return horse_count() == 1; });
  phone->release();
  EXPECT_FALSE(NetProcessF::gNetProcessStart);
  EXPECT_EQ(horse().gear, (std::array{4, 5, 10, 0}));
}

TEST_F(Gear, KeepsAHoodOnlyWhenBothColoursAreConfirmed) {
  sign_up(ace);
  earlier_run([&] {
    log_in();
    tap(ButHorseItem);
    tap("Hood");
    pick(2);
    EXPECT_FALSE(pays_for_colours());
    second_slot();
    pick(20);
    tap("Bandages");
    tap("Hood");
    EXPECT_FALSE(pays_for_colours());
    EXPECT_FALSE(sees("Remove"));

    pick(3);
    second_slot();
    pick(9);
    tap(ButNewItemUpgrade[Item::saddle]);  // this leaves what is tried on
    read(TxtF::getMsg("Item_UpgradeFinish"));
    see("hood");
    EXPECT_TRUE(pays_for_colours());
    read(TxtF::getMsg("Item_ChangeColorFinish"));
    EXPECT_FALSE(pays_for_colours());
    EXPECT_EQ(gCredits, 10000 - 20 - 10);
  });
  log_in();
  EXPECT_EQ((std::array{gHORHEColor1[1], gHORHEColor2[1], gHORHFColor1[1]}), (std::array{9, 11, 0}));
}

TEST_F(Gear, TriesColoursOnTheHorseAndFreesTheirCoats) {
  log_in(ace, chinese);
  tap(ButHorseItem);
  wait(0.1f);
  see("worn");
  const auto coat = [] { return Node::get(find_object("ItemHorse_Model1"))->materials[0].texture; };
  const Texture own = coat();
  tap(std::string(TxtF::Horse_NewItem[Item::bandages]));
  pick(3);
  const Texture first = coat();
  jump(std::chrono::minutes{4});  // races start, and the stalls are filled anew
  wait(0.1f);
  EXPECT_TRUE(coat() == first);
  pick(9);
  const Texture second = coat();
  see("bandages");
  EXPECT_FALSE(Pictures::get(first));
  EXPECT_TRUE(Pictures::get(second) && second != own);
  tap(std::string(TxtF::Horse_NewItem[Item::pacifiers]));
  EXPECT_FALSE(Pictures::get(second));
  EXPECT_TRUE(coat() == own);
  tap(std::string(TxtF::Horse_ItemGetoff));
  EXPECT_TRUE(pays_for_colours());
  settle();
  EXPECT_EQ(horse().colours, (std::array<int, 6>{}));
  EXPECT_TRUE(Pictures::get(coat()) && coat() != own);
}

TEST_F(Gear, NamesAHorseOnceAndKeepsItsComment) {
  log_in(ace);
  gHORName[1] = "Ace of Clubs";
  wait(0.1f);
  tap_picture("UG_btn_edit");
  enter({"Ace of Clubs "});  // leaves it as it was, and the one change unused
  EXPECT_FALSE(NetProcessF::gNetProcessStart);
  tap_picture("UG_btn_edit");
  enter({"Blue Moon"});
  read(TxtF::getMsg("Horse_ChangeNameFinish", "Blue Moon"));
  EXPECT_TRUE(sees("Blue Moon"));
  EXPECT_FALSE(sees_picture("UG_btn_edit"));
  EXPECT_EQ(horse().name, "Blue Moon");

  gHORChangeName[1] = 0;
  wait(0.1f);
  tap_picture("UG_btn_edit");
  enter({"Red Sun"});
  read(TxtF::getMsg("Horse_ChangeNameAlready"));
  EXPECT_EQ(gHORName[1], "Blue Moon");

  tap(ButHorseTraining);
  tap_picture("UG_btn_edit");
  enter({"雨に強い"});
  settle();
  EXPECT_TRUE(sees("雨に強い"));
  EXPECT_EQ(horse().comment, "雨に強い");
}

TEST_F(Gear, BuysStallsUpToTwenty) {
  log_in([](server::Player& player) { holding(player).stalls = 15; });
  NetProcessF::start_request("H04");
  read(TxtF::getMsg("Horse_AddSpaceFinish", 20));
  NetProcessF::start_request("H04");
  read(TxtF::getMsg("Horse_SpaceFull"));
  EXPECT_EQ(gGold, 70);
  EXPECT_EQ(account().wallet.gold, 70);
}

TEST_F(Gear, ShowsTheRecordOnThreePages) {
  log_in(server::far_along);
  gHORSpecialList[1] = "0123459x";
  gHORResultList[1].insert(0,
                           "91031007"
                           "91052008"
                           "8199K000"
                           "89011999"
                           "91991999");
  gHORResultList[1] += "71";
  tap(ButHorseRecord);
  wait(1);
  see("career");
  tap(next_page);
  see("wins");
  EXPECT_TRUE(sees(RaceF::gRIN_Desc[3]));
  EXPECT_TRUE(sees(JockeyF::gJOCName[7]));
  EXPECT_FALSE(sees(RaceF::gRIN_Desc[5]));
  tap(next_page);
  see("races");
  EXPECT_TRUE(sees(RaceF::gRIN_Desc[5]));
  EXPECT_TRUE(sees_picture("PT_icon_Lost_blank"));
  phone->drag({1000, 600}, {1000, 250});
  EXPECT_FALSE(sees(RaceF::gRIN_Desc[5]));
  tap(next_page);
  EXPECT_TRUE(sees("This season"));
  tap(880, 160);
  EXPECT_TRUE(sees("Race records"));
}
