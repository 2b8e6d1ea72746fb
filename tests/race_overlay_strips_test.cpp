// The minimap, the running order and the stakes, with runners that the test puts where it wants them.
#include "core/text.h"
#include "gallery/made_up_race.h"
#include "panels/runner_looks.h"
#include "panels/runner_numbers.h"
#include "race/scene/minimap.h"
#include "race/scene/running_order.h"
#include "race/scene/stakes_panel.h"
#include "state/badge_colors.h"
#include "state/race_run.h"
#include "tests/support/furnished_phone.h"

using namespace RunV;
using namespace RaceCardF;
using Lefts = std::vector<float>;

namespace {

class RaceStrips : public FurnishedPhone {
 protected:
  void SetUp() override {
    FurnishedPhone::SetUp();
    PubF::gUserID = 7;
    ASSERT_TRUE(start_race({.land = 1, .distance = 1200, .runners = 12}, 1));
    gRacMode = 1;
    gRacStatus = RaceStatus::running;
    put_in_order({}, 50000);
  }

  // These lead and the others follow by number, 2 m apart.
  static void put_in_order(std::vector<int> order, float leader_at) {
    for (int runner = 1; runner <= gNoofRacingHorse; ++runner)
      if (std::ranges::count(order, runner) == 0) order.push_back(runner);
    for (int place = 1; const int runner : order) {
      gRacRunHor[runner] = leader_at - 200 * (place - 1);
      gRacRunSortHor[place++] = runner;
    }
  }

  void draw_after(float ms, auto& strip) {
    if constexpr (requires { strip.update(ms); }) strip.update(ms);
    phone.show([&] { strip.draw(); });
    phone.frame(ms / 1000);
  }

  // The row of stakes as it reads: tags, and numbers.
  static std::string stakes_row() {
    std::string row;
    for (const Drawn& drawn : Recording::drawn()) {
      if (drawn.kind == Drawn::text) row += drawn.name + " ";
      if (drawn.name.starts_with("MM_No")) row += PubF::CStr(std::stoi(drawn.name.substr(5))) + " ";
    }
    return row;
  }
};

}  // namespace

TEST(RunnerNumbers, ShareTheirColoursFromTheOutsideIn) {
  const Color colors[] = {gBetColor0, gBetColor1, gBetColor2, gBetColor3, gBetColor4,
                          gBetColor5, gBetColor6, gBetColor7, gBetColor8};
  for (const std::string_view field : {"12345", "12345678", "123456788", "1234455667788", "1122334455667788",
                                       "11223344556677888", "11223344555666777888"}) {
    const int runners = int(field.size());
    for (int number = 1; number <= runners; ++number)
      EXPECT_EQ(getBetNoColor(number, runners), colors[field[number - 1] - '0']) << number << " of " << runners;
    EXPECT_EQ(getBetNoColor(runners + 1, runners), gBetColor0);
  }
}

TEST_F(RaceStrips, TheLeaderStandsStillOnTheMinimapWhileTheCourseScrolls) {
  struct Case {
    float leader_at;
    int turn;
    float leader, second;  // the left edges of their tags
  };
  for (const auto& c : {Case{1000, 1, 1150, 1194}, Case{9800, 1, 270, 314}, Case{60000, 1, 270, 314},
                        Case{119000, 1, 170, 214}, Case{60000, 2, 1010, 966}}) {
    gCur_RaceLeftRightTurn = c.turn;
    RaceF::gRAC_USR_ID.fill(0);
    put_in_order({}, c.leader_at);
    Minimap minimap;
    draw_after(0, minimap);
    const auto tags = lefts(c.turn == 2 ? "MM_tag_R" : "MM_tag");
    ASSERT_GE(tags.size(), 2u);
    EXPECT_EQ(Lefts(tags.begin(), tags.begin() + 2), (Lefts{c.leader, c.second})) << c.leader_at;
  }
}

TEST_F(RaceStrips, ASpurtFlickersOnTopOfTheOthersUntilAllAreHome) {
  put_in_order({}, 5000);
  RaceF::gRAC_HOR_Fire[1] = 3;
  RaceF::gRAC_HOR_FireOn[1] = 1;
  Minimap minimap;
  draw_after(60, minimap);  // a flare lasts 50 ms
  EXPECT_GT(phone.picture("MM_OnFireA01"), phone.picture("MM_tag"));
  draw_after(60, minimap);
  EXPECT_TRUE(phone.picture("MM_OnFireA02"));
  put_in_order({}, 122200);
  draw_after(60, minimap);
  EXPECT_FALSE(phone.picture("MM_BG"));
}

TEST_F(RaceStrips, TheFirstTenSlideToTheirPlaces) {
  RaceF::gRAC_HOR_Name[2] = "ディープブルースカイ号";
  RaceF::gRAC_HOR_Name[3] = "Lord of the Isles";
  RaceF::gRAC_HOR_Name[4] = "Thunderclap";
  gRacUserID[2] = PubF::gUserID;
  RunningOrder order;
  put_in_order({}, 2000);
  draw_after(0, order);
  EXPECT_EQ(places("shirt").size(), 10u);
  for (const char* line : {"ディープブルースカ", "イ号", "Lord of", "the Isles", "Thunderclap"})
    EXPECT_EQ(places(line).size(), 5u) << line;  // black on all sides
  EXPECT_EQ(color_of("RB_no2"), (Color{0.2f, 1, 0.2f, 1}));

  put_in_order({2}, 2001);
  draw_after(100, order);
  EXPECT_EQ(lefts("RB_no2"), Lefts{185 - 60 + 61});
  draw_after(1000, order);
  EXPECT_EQ(lefts("RB_no2"), Lefts{72 + 61});
}

TEST_F(RaceStrips, TheSmallShirtWearsTheRunnersColours) {
  RaceF::gRAC_USR_BodyStyle[1] = RaceF::gRAC_USR_SleeveStyle[1] = 0;
  const Pixels silks = read_pixels(runner_silks(1)), shirt = read_pixels(runner_shirt(1));
  const auto at = [](const Pixels& picture, int x, int y, int channel) {
    return picture.rgba.at(4 * (y * picture.width + x) + channel);
  };
  for (const int channel : {0, 1, 2}) {
    EXPECT_NEAR(at(shirt, 56, 80, channel), at(silks, 62, 31, channel), 25);
    EXPECT_NEAR(at(shirt, 127 - 25, 72, channel), at(silks, 82, 90, channel), 25);
  }
  EXPECT_EQ(at(shirt, 56, 80, 3), 255);
  EXPECT_EQ(at(shirt, 5, 5, 3), 0);
}

TEST_F(RaceStrips, BetsBlinkExactlyWhileTheyWouldWin) {
  struct Case {
    Pool pool;
    std::vector<Selection> staked;
    std::string lit, dark;
  };
  put_in_order({7, 4, 2, 9}, 50000);
  for (const auto& c : std::vector<Case>{
           {Pool::win, {{4}, {7}}, "W 4 7 ", "W 4 "},
           {Pool::place, {{2}, {7}, {9}}, "P 2 7 9 ", "P 9 "},
           {Pool::quinella, {{2, 7}, {4, 7}}, "Q 4 7 2 7 ", "Q 2 7 "},
           {Pool::quinella_place, {{2, 4}, {2, 7}, {2, 9}, {4, 7}}, "QP 2 4 2 7 4 7 2 9 ", "QP 2 9 "},
           {Pool::forecast, {{4, 7}, {7, 4}}, "FO 7 4 4 7 ", "FO 4 7 "},
       }) {
    gBetConfirmCredits = {};
    for (const Selection on : c.staked) gBetConfirmCredits.at(c.pool, on) = 1;
    StakesPanel stakes;
    draw_after(250, stakes);
    EXPECT_EQ(stakes_row(), c.dark);
    draw_after(250, stakes);
    EXPECT_EQ(stakes_row(), c.lit);
  }
}

TEST_F(RaceStrips, LinesNeverBlinkAndAFullRowKeepsTheWinningPair) {
  StakesPanel none;
  draw_after(0, none);
  EXPECT_TRUE(Recording::drawn().empty());

  gBetConfirmLines[Pool::tierce] = "03-0102/1/~010204/2/~";
  gBetConfirmLines[Pool::trio] = "010203/1/~";
  StakesPanel lines;
  draw_after(0, lines);
  EXPECT_EQ(stakes_row(), "T 3 1 2 T 1 2 4 TR 1 2 3 ");

  for (const Selection on : Selections(Pool::quinella, 12)) gBetConfirmCredits.at(Pool::quinella, on) = 1;
  put_in_order({12, 11}, 50000);
  StakesPanel full;
  draw_after(500, full);
  EXPECT_TRUE(stakes_row().starts_with("Q 11 12 1 2 "));
  EXPECT_TRUE(stakes_row().ends_with(" 2 4 2 5 ")) << stakes_row();
}
