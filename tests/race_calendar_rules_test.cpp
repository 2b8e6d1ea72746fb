// What a race asks of a horse, and what a finish earns.
#include <gtest/gtest.h>

#include "race/calendar/race_rules.h"
#include "race/calendar/race_table.h"
#include "state/horses.h"
#include "state/race_table.h"

using namespace RaceF;

TEST(RaceRules, PointsFollowTheKindTheRaceAndThePlace) {
  EXPECT_EQ(getChampAddPoint(1, 8, 0, 0, 1, -1), 0);  // the server has not sent the points yet
  for (int row = 1; row <= 8; ++row) {
    gCAP.add();
    gCAP_Run1[row] = row * 100 + 1;
    gCAP_Run2[row] = row * 100 + 2;
    gCAP_Run10[row] = row * 100 + 10;
    gCAP_RunOther[row] = row;
    gCAP_MinHorse[row] = 10;
  }
  struct Case {
    int type, race_class, international, local, place, runners, points;
  };
  for (const auto& c : {
           Case{1, 6, 0, 0, 1, -1, 101},
           Case{1, 7, 1, 1, 2, 12, 202},  // below GI the signs do not matter
           Case{1, 8, 0, 0, 10, -1, 310},
           Case{1, 8, 0, 1, 1, 10, 401},
           Case{1, 8, 0, 1, 1, 9, 0},
           Case{1, 8, 1, 0, 1, -1, 0},
           Case{2, 6, 0, 0, 1, -1, 501},
           Case{2, 8, 0, 1, 11, -1, 8},
           Case{3, 8, 0, 0, 0, -1, 3},
           Case{5, 8, 0, 0, 2, -1, 2808},
           Case{5, 8, 0, 1, 1, -1, 0},
           Case{5, 7, 0, 0, 1, -1, 0},
           Case{4, 6, 0, 0, 1, -1, 0},
           Case{1, 5, 0, 0, 1, -1, 0},
       })
    EXPECT_EQ(getChampAddPoint(c.type, c.race_class, c.international, c.local, c.place, c.runners), c.points)
        << c.type << " " << c.race_class << " " << c.place;
}

TEST(RaceRules, ADistanceSuitsSomeHorses) {
  const int horse = PubF::gHOR.add();
  struct Case {
    int shortest, longest, distance;
    bool suits;
  };
  for (const auto& c : {Case{1800, 1800, 1800, true}, Case{1400, 1600, 1800, false}, Case{1400, 1600, 1650, true},
                        Case{1600, 1800, 1650, true}, Case{1700, 2000, 1650, false}, Case{1200, 1200, 1000, true},
                        Case{1400, 1600, 1000, false}, Case{2600, 2300, 2400, true}, Case{1800, 2200, 2400, false},
                        Case{1800, 2400, 3200, true}}) {
    PubF::gHORMinDistance[horse] = c.shortest;
    PubF::gHORMaxDistance[horse] = c.longest;
    EXPECT_EQ(CheckRaceDistance(horse, c.distance), c.suits) << c.shortest << "-" << c.longest << " " << c.distance;
  }
}

TEST(RaceRules, BetterHorsesCarryMore) {
  const int horse = PubF::gHOR.add();
  struct Case {
    int fixed, race_class, gi_wins, wins, points, weight;
  };
  for (const auto& c :
       {Case{126, 8, 5, 9, 99, 126}, Case{0, 8, 3, 3, 0, 129}, Case{0, 7, 4, 4, 0, 133}, Case{0, 6, 0, 1, 81, 126},
        Case{0, 6, 0, 1, 82, 127}, Case{0, 6, 0, 1, 93, 132}, Case{0, 6, 0, 1, 95, 133}, Case{0, 6, 0, 0, 95, 130},
        Case{0, 6, 0, 0, 0, 126}, Case{0, 5, 9, 9, 99, 0}}) {
    PubF::gHORG1[horse] = c.gi_wins;
    PubF::gHORFirst[horse] = c.wins;
    PubF::gHORPoint[horse] = c.points;
    EXPECT_EQ(CalHorseWT(horse, c.fixed, c.race_class), c.weight) << c.race_class << " " << c.points;
  }
  getRaceList(1);
  EXPECT_EQ(getSeriesRound(1, 5, 59), 2);
}

TEST(RaceRules, AGroupsChampionshipCostsHalfAndPaysNoPrizes) {
  getRaceList(1);
  struct Case {
    int count, state, fee, first, second;
  };
  for (const auto& c : {Case{500, 1, 7, 0, 0}, Case{501, 2, 7, 0, 0}, Case{502, 0, 15, 150, 30}}) {
    const GroupRace race{c.count, 1, 31, 500, 501};
    EXPECT_EQ(CheckGroupChampCount(race), c.state);
    EXPECT_EQ(getRegisterCredits(race), c.fee);
    EXPECT_EQ(getRaceFirstPrize(race), c.first);
    EXPECT_EQ(getRaceSecondPrize(race), c.second);
  }
  gRaceInt[1][31] = 1;
  EXPECT_EQ(CheckGroupChampCount({500, 1, 31, 500, 501}), 0);
}
