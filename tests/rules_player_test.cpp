// The rules of wallet, action points and races that screens share.
#include <gtest/gtest.h>

#include "rules/player.h"
#include "rules/races.h"
#include "state/career.h"
#include "state/events.h"
#include "state/frame.h"
#include "state/race_table.h"
#include "state/wallet.h"
#include "text/messages.h"

using namespace PubF;

TEST(Player, ActionPointsComeBackRaceByRace) {
  gMaxActionPoint = 10;
  struct Case {
    std::int64_t full_count;
    int full_slot;
    std::int64_t count;
    int slot, points;
  };
  for (const auto& c : {Case{500, 20, 500, 14, 4}, Case{500, 20, 499, 60, 0}, Case{500, 2, 499, 64, 8},
                        Case{500, 20, 500, 21, 10}, Case{500, 0, 1, 1, 10}, Case{0, 5, 1, 1, 10},
                        Case{INT64_MAX, INT32_MAX, 500, 1, 0}, Case{INT64_MIN, INT32_MIN, 500, 1, 10}}) {
    gActionCount = c.full_count;
    gActionRacNo = c.full_slot;
    RaceF::gRAICount = c.count;
    RaceF::gRAIRacNo = c.slot;
    EXPECT_EQ(getCurActionPoint(), c.points) << c.count << "/" << c.slot;
  }
}

TEST(Player, CalendarHasMonthsOfFourWeeks) {
  struct Case {
    float weeks;
    std::int64_t year, month, week;
  };
  for (const auto& c : {Case{1, 1, 1, 1}, Case{5, 1, 2, 1}, Case{48, 1, 12, 4}, Case{49, 2, 1, 1}, Case{0, 1, 12, 4}}) {
    gNoofWeek = c.weeks;
    EXPECT_EQ(std::tuple(getUserYear(), getUserMonth(), getUserWeek()), std::tuple(c.year, c.month, c.week));
  }
}

TEST(Player, KnowsNewPlayersAndOpenRanches) {
  EXPECT_TRUE(CheckNewUser());
  gUserNoofRace = 1;
  EXPECT_FALSE(CheckNewUser());
  EXPECT_FALSE(CheckRegionOpenRanch(3));
  gUserRegionList = "13";
  EXPECT_TRUE(CheckRegionOpenRanch(3));
  EXPECT_FALSE(CheckRegionOpenRanch(2));
}

TEST(Races, RevealedWeatherIsKeptUntilTheRaceCountHasPassed) {
  RaceF::gRAICount = 500;
  AddShowWeather(1, 500, 10);
  AddShowWeather(1, 500, 12);
  EXPECT_TRUE(CheckShowWeather(1, 500, 10));
  EXPECT_FALSE(CheckShowWeather(2, 500, 10));
  RaceF::gRAICount = 501;
  AddShowWeather(1, 501, 3);
  EXPECT_EQ(gShowWeather.size(), 1);
  EXPECT_TRUE(CheckShowWeather(1, 501, 3));
}

TEST(Races, PrizesAreDoubledWithinTheEvent) {
  const auto at = [](const char* time) { return CheckRacePrizeX2(12, StrToDate(time)); };
  gEVE_DoublePrize = 1;
  gEVE_DoublePrize_StartDate = "2024/05/01 00:00:00";
  gEVE_DoublePrize_EndDate = "2024/05/02 00:00:00";
  EXPECT_FALSE(at("2024/05/01 12:00:00"));
  gEVE_DoublePrize_Gift = ",3,12,";
  EXPECT_TRUE(at("2024/05/01 12:00:00"));
  EXPECT_FALSE(at("2024/05/01 00:00:00"));
  EXPECT_FALSE(at("2024/05/02 00:00:00"));
  EXPECT_FALSE(CheckRacePrizeX2(2, StrToDate("2024/05/01 12:00:00")));
}

TEST(Races, ShortTextsNameTheConditions) {
  struct Case {
    const char* condition;
    int type, message;
  };
  for (const auto& c : {Case{"A3+/F/W2/", 3, 4}, Case{"A3+/F/W2/", 2, 8}, Case{"W2/A4/O/", 1, 10}, Case{"A4/", 3, 5}})
    EXPECT_EQ(getRaceCondition(c.condition, c.type),
              TxtF::getMsg("Register_ShortCondition" + CStr(c.message)).value_or(""));
  EXPECT_EQ(getRaceCondition("A3/", 2), "");
  EXPECT_EQ(getRaceCondition("", 3), "");
}

TEST(Races, ColoursAndDistancesFollowTheRace) {
  EXPECT_EQ(getDistanceNo(1650), 4);
  EXPECT_EQ(getDistanceNo(1000), 1);
  EXPECT_EQ(getDistanceNo(2400), 7);
  EXPECT_EQ(getClothColor(1, 8, 3), 1);
  EXPECT_EQ(getClothColor(0, 7, 4), 2);
  EXPECT_EQ(getClothColor(0, 7, 0), 0);
  EXPECT_EQ(getSeriesColour("8"), 2);
}
