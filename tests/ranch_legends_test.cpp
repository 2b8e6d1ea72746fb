// The legends, with their trophies and their wins.
#include "engine/world/object.h"
#include "server/far_along.h"
#include "state/jockeys.h"
#include "state/legends.h"
#include "state/race_table.h"
#include "tests/support/game_test.h"
#include "ui/base/hooks/ranch.h"

using namespace LegHorseF;

namespace {

struct Legends : GameTest {
  void visit() {
    PrepareLegHorseList();
    arrive("LegHorse");
  }
  static std::string trophies() {
    std::string shown;
    for (const char* const kind : {"Cup03_", "Cup05_"})
      for (const char* const number : {"0", "1", "2"})
        shown += find_object(std::string(kind) + number).shown() ? "x" : "-";
    return shown;
  }
};

}  // namespace

TEST_F(Legends, ShowTheirTrophiesAndOnlyTheirWins) {
  log_in_at("Gift", {}, japanese);
  Record page = Record().add("").add(2).add(2).add(0);
  page.add(71).add(3).encoded("流星").add("F").add(1).add(8).add(6).add(6).add(11).add(22);
  page.add(
          "91051007"
          "83102008"
          "83121000"
          "89991999"
          "8")
      .add(2)
      .add(5)
      .add("")
      .add("");
  page.add(72)
      .add(99)
      .add("Ghost")
      .add("M")
      .add(0)
      .add(0)
      .add(-4)
      .add(3)
      .add(0)
      .add(0)
      .add("")
      .add(1)
      .add(0)
      .add("")
      .add("");
  server.say(page.text(), 1);
  visit();
  see("legend");
  EXPECT_EQ(trophies(), "xxxxx-");
  EXPECT_TRUE(sees(RaceF::gRIN_Desc[5]) && sees(JockeyF::gJOCName[7]) && sees(RaceF::gRaceDesc[3][12]));
  EXPECT_FALSE(sees(JockeyF::gJOCName[8]));

  tap_picture("btn_race_card");
  see("list");
  tap("Ghost");
  phone->frame();
  EXPECT_EQ(trophies(), "---x--");
  EXPECT_FALSE(find_object("HorseHPmodel").shown());
  tap("Ghost");
  EXPECT_FALSE(gShowLegHorseList);
}

TEST_F(Legends, AChampionKeepsWhatItHasWon) {
  log_in_at("Gift", server::far_along);
  visit();
  see("champion");
  EXPECT_EQ(gLOR_G1[gLegHorseSelect], 5);
  EXPECT_TRUE(sees_picture("icon_jockey"));
  EXPECT_EQ(trophies(), "x--xx-");
}

TEST_F(Legends, WithoutOneTheCourtIsEmpty) {
  log_in_at("Gift");
  visit();
  see("empty");
  EXPECT_EQ(trophies(), "------");
  EXPECT_FALSE(sees_picture("adjust_table_bg"));
}
