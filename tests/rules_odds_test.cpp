// The odds, which every device and the server must work out alike.
#include <gtest/gtest.h>

#include "rules/odds.h"

namespace {
const std::string fives(100, '5');
}

TEST(Odds, OfTwoRunners) {
  odds::Stream stream(fives);
  const odds::Table table = odds::work_out(std::array{30, 10}, stream);
  EXPECT_EQ((std::array{table.win[1], table.win[2], table.place[1], table.place[2]}),
            (std::array{1.1f, 2.6f, 1.01f, 1.01f}));
  EXPECT_EQ(table.quinella[1][2], 1.1f);
  EXPECT_EQ(table.quinella_place[1][2], 1.1f);
  EXPECT_EQ(table.forecast[1][2], 1.1f);
  EXPECT_EQ(table.forecast[2][1], 2.6f);
  EXPECT_EQ(table.favourite_place, 1) << "of equal odds the first";
  EXPECT_EQ(table.favourite_forecast, (odds::Pair{1, 2}));
}

TEST(Odds, OfARunnerWithoutPointsAreDrawn) {
  odds::Stream stream(fives);
  const odds::Table table = odds::work_out(std::array{0, 10, 45, 45}, stream);
  EXPECT_EQ(table.win[1], 9555);
  EXPECT_EQ(table.place[1], 3555);
  EXPECT_EQ(table.quinella[1][2], 9555);
  EXPECT_EQ(table.favourite_win, 3);
  EXPECT_EQ(table.favourite_quinella, (odds::Pair{3, 4}));
}

// Three runners take six draws. This seed makes the next three 0.009, 0.09 and 0.9, and all others 0.001.
TEST(Odds, TakeTheirDrawsInOrder) {
  odds::Stream stream(std::string(8, '0') + '9' + std::string(391, '0'));
  const odds::Table table = odds::work_out(std::array{10, 10, 80}, stream);
  EXPECT_EQ(table.quinella[1][2], 35) << "180 / 3.5135 x 0.691";
  EXPECT_EQ(table.quinella_place[1][2], 10) << "a third of 180 / 3.5135, x 0.61";
}

TEST(Odds, AreRounded) {
  const std::pair<float, float> cases[] = {{1, 1.01f},  {1.05f, 1.05f}, {1.2345f, 1.2f},
                                           {9.995f, 9}, {4000, 4000},   {4001, 3555}};
  for (const auto& [raw, shown] : cases) {
    odds::Stream stream(fives);
    EXPECT_EQ(odds::shown(raw, odds::place, stream), shown) << raw;
  }
}

TEST(Odds, AreLeftToChanceByAShortSeed) {
  EXPECT_EQ(odds::Stream(fives.substr(1), [] { return 0.25f; }).draw(), 0.25f);
}
