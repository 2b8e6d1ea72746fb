// The panels of races.
#include "rules/races.h"
#include "state/career.h"
#include "state/events.h"
#include "state/race_table.h"
#include "tests/support/furnished_phone.h"
#include "ui/widgets/race_panel.h"

namespace {

class RacePanel : public FurnishedPhone {
 protected:
  void SetUp() override {
    FurnishedPhone::SetUp();
    RaceF::gRAICount = 50;
    RaceF::gRAIRacNo = 10;
  }
};

TEST_F(RacePanel, TheWeatherIsAnOpenSecret) {
  PubF::AddShowWeather(PubF::gUserRegion, 60, 7);
  const struct {
    std::int64_t shown_until, count;
    int slot, weather;
    bool revealed;
  } cases[] = {{0, 49, 64, 2, true},  {0, 50, 10, 2, true},   {0, 50, 11, 2, false},
               {50, 50, 11, 2, true}, {50, 51, 1, 2, false},  {0, 60, 7, 2, true},
               {0, 60, 8, 2, false},  {0, 49, 64, -1, false}, {0, 49, 64, 0, true}};
  for (const auto& c : cases) {
    PubF::gURG_ShowWeatherCount = c.shown_until;
    bool revealed = false;
    draw([&] { revealed = PubF::DrawRaceInfo(100, 10, 1, c.count, c.slot, c.weather); });
    EXPECT_EQ(revealed, c.revealed) << c.count << ' ' << c.slot << ' ' << c.weather;
    EXPECT_EQ(phone.picture("PT_info_tag_weather_2") != nullptr, c.revealed && c.weather == 2);
  }
}

TEST_F(RacePanel, SignsTellTheCourse) {
  const struct {
    int turn, ground, bends, slope;
    const char *turn_sign, *slope_sign;
  } cases[] = {{1, 1, 0, 1, "sign_straight_R_grass", "sign_slope_R_grass"},
               {1, 2, 3, 0, "sign_change_R_mud", ""},
               {2, 1, 1, 2, "sign_change_L_grass", "sign_slope_L_grass"},
               {2, 2, 0, 0, "sign_straight_L_mud", ""},
               {0, 2, 0, 1, "", "sign_slope_L_mud"}};
  for (const auto& c : cases) {
    RaceF::gRaceLeftRightTurn[2][3] = c.turn;
    RaceF::gRaceGround[2][3] = c.ground;
    RaceF::gRaceTurnRoundLevel[2][3] = c.bends;
    RaceF::gRaceObliqueLevel[2][3] = c.slope;
    draw([] {
      PubF::DrawRaceInfoTrack(100, 10, 2, 3);
      PubF::DrawGoldRaceTrack(500, 10, 2, 3);
    });
    EXPECT_EQ(lefts(c.turn_sign), *c.turn_sign ? std::vector<float>({362, 708}) : std::vector<float>());
    EXPECT_EQ(lefts(c.slope_sign), *c.slope_sign ? std::vector<float>({405, 753}) : std::vector<float>());
    EXPECT_EQ(Recording::drawn().size(), (*c.turn_sign ? 2u : 0u) + (*c.slope_sign ? 2u : 0u));
  }
}

TEST_F(RacePanel, ConditionsAreSpelledOut) {
  RaceF::gRaceCondition[1][5] = "A3+/F/W2/";
  draw([] { PubF::DrawRaceCondition(100, 10, 1, 5); });
  for (const char* const text : {"2 win", "Handicap", "Mares", "3 y.o. & up"}) EXPECT_TRUE(phone.text(text)) << text;
  RaceF::gRaceWT[1][5] = 126;
  draw([] { PubF::DrawRaceCondition(100, 10, 1, 5); });
  EXPECT_TRUE(phone.text("126 lbs"));
  PubF::gWeightDisplay = 2;
  draw([] { PubF::DrawRaceCondition(100, 10, 1, 5); });
  EXPECT_TRUE(phone.text("57 kg"));
}

TEST_F(RacePanel, PrizesCanBeDoubled) {
  RaceF::gRaceFirstCredits[1][5] = 500;
  RaceF::gRaceSecondCredits[1][5] = 100;
  RaceF::gRaceFirstCoin[1][5] = 30;
  RaceF::gRaceStartTime[1][5] = Phone::now;
  PubF::gEVE_DoublePrize = 1;
  PubF::gEVE_DoublePrize_StartDate = "2024/05/01 00:00:00";
  PubF::gEVE_DoublePrize_EndDate = "2024/06/01 00:00:00";
  PubF::gEVE_DoublePrize_Gift = ",5,";
  draw([] { PubF::DrawRacePrize(100, 10, 1, 5, 0); });
  for (const char* const amount : {"500", "100"}) EXPECT_TRUE(phone.text(amount)) << amount;
  EXPECT_TRUE(phone.picture("SH_x2"));
  draw([] { PubF::DrawRacePrize(100, 10, 1, 5, 1); });
  for (const char* const amount : {"500", "30"}) EXPECT_TRUE(phone.text(amount)) << amount;
  EXPECT_TRUE(phone.picture("icon_diamond"));
  EXPECT_FALSE(phone.picture("SH_x2"));
}

TEST_F(RacePanel, LongNamesAreSqueezedOrGoOnWithAWholeWord) {
  draw([] {
    PubF::DrawRaceName(0, 0, 350, 56, 0, 8, "Swift Trilogy Second Championship", 0);
    PubF::DrawRaceName(0, 100, 350, 56, 0, 8, "Swift Trilogy Second Leg", 0);
    PubF::DrawRaceName(0, 200, 100, 56, 0, 8, "Incomparable", 0);
  });
  constexpr float two_lines = 50;
  EXPECT_GT(phone.text("Swift Trilogy Second Championship")->place.height, two_lines);
  for (const char* const text : {"Swift Trilogy Second Leg", "Incomparable"})
    EXPECT_LT(phone.text(text)->place.height, two_lines) << text;
}

TEST_F(RacePanel, LocalRacesAreNamedInPink) {
  draw([] {
    PubF::DrawRaceName(0, 0, 300, 56, 0, 8, "Local", 1);
    PubF::DrawRaceName(0, 100, 300, 56, 0, 8, "Open", 0);
    PubF::DrawRaceName(0, 200, 300, 56, 0, 8, "Chosen", 1, {0, 1, 0, 1});
  });
  EXPECT_EQ(color_of("Local"), (Color{1, 0.6f, 0.6f, 1}));
  EXPECT_EQ(color_of("Open"), (Color{1, 1, 1, 1}));
  EXPECT_EQ(color_of("Chosen"), (Color{0, 1, 0, 1}));
}

}  // namespace
