// A whole race: it is the same everywhere, leads to the server's result, and always ends.
#include <gtest/gtest.h>

#include <bit>
#include <cmath>
#include <vector>

#include "race/sim/replay.h"
#include "race/sim/sideways.h"
#include "state/race_course.h"
#include "state/race_signals.h"
#include "tests/support/race_in_test.h"

using namespace RunV;

namespace {

// Of every place in every step, and of how far the random streams have come
std::uint32_t hash_of_loaded_race() {
  std::uint32_t hash = 2166136261;
  const auto add = [&](std::uint32_t value) { hash = (hash ^ value) * 16777619; };
  RaceEvents nobody;
  run_race(nobody, [&] {
    for (int i = 1; i <= gNoofRacingHorse; ++i) {
      add(std::bit_cast<std::uint32_t>(gRacRunHor[i]));
      add(std::bit_cast<std::uint32_t>(gRacRunVer[i]));
    }
    for (const std::string* const stream : {&PubF::gRndSeed, &PubF::gRndClickSeed})
      for (const char digit : stream->substr(0, 9)) add(std::uint32_t(digit));
  });
  for (int i = 1; i <= gNoofRacingHorse; ++i) add(std::uint32_t(gRacRunTime[i]));
  return hash;
}

std::uint32_t hash_of_race(const MadeUpRace& card, unsigned seed) {
  return load_card(card, seed) ? hash_of_loaded_race() : 0;
}

// Fused arithmetic shows here first: few races feel the last digit of a part's length.
std::uint32_t hash_of_all_parts() {
  std::uint32_t hash = 2166136261;
  for (int land = 1; land <= land_count; ++land) {
    EXPECT_TRUE(load_card({land, calendar::lands[land - 1].routes[0].distance}, 1)) << land;
    for (const float length : RacecourceF::gPart_Distance)
      hash = (hash ^ std::bit_cast<std::uint32_t>(length)) * 16777619;
  }
  return hash;
}

// Writes down what the race tells those who show it.
struct Witness : RaceEvents {
  std::vector<std::string> heard;
  void gate_opens_soon() override { heard.emplace_back("ready"); }
  void gate_opens() override { heard.emplace_back("gate"); }
  void spurt_begins(int) override { heard.emplace_back("cut-in"); }
  void show_spurt(int, bool on) override { heard.emplace_back(on ? "effect" : "no effect"); }
  void finished() override { heard.emplace_back("finished"); }
  void replay_begins() override { heard.emplace_back("replay"); }
  void presentation_over() override {
    heard.emplace_back("over");
    MainF::lRacingFinish = true;
  }
};

// Runs the loaded race, and tells how far a runner came in one step at most, forward or back and aside.
float longest_step() {
  RaceEvents nobody;
  PerRunner<float> hor = gRacRunHor, ver = gRacRunVer;
  float longest = 0;
  run_race(nobody, [&] {
    for (int i = 1; i <= gNoofRacingHorse; ++i)
      longest = std::max(longest, std::abs(gRacRunHor[i] - hor[i]) + std::abs(gRacRunVer[i] - ver[i]));
    hor = gRacRunHor;
    ver = gRacRunVer;
  });
  return longest;
}

void run_to_status(int status, RaceEvents& events) {
  while (gRacStatus != status) MainF::CalHorsePos(events);
}

}  // namespace

// Every device, compiler and build must get these numbers. They change with the courses and with the model of the race
// alone.
TEST(Race, IsTheSameOnEveryDevice) {
  EXPECT_EQ(hash_of_race({1, 1200, 14, 1, true}, 1), 1793409732);
  EXPECT_EQ(hash_of_race({2, 2200, 12, 4}, 2), 2543193055);
  EXPECT_EQ(hash_of_race({14, 1000, 20, 0}, 3), 2482520228);
  EXPECT_EQ(hash_of_race({16, 1600, 14, 3, true}, 4), 437817586);
  EXPECT_EQ(hash_of_all_parts(), 3360167540) << "after a new course, or a changed one, this is its new value";
}

TEST(Race, IsTheSameOnEveryDisplay) {
  const auto times_at = [](float frame) {
    EXPECT_TRUE(load_card({1, 1200, 14, 1, true}, 1));
    PubF::gTimeElapsed = frame;
    RaceEvents nobody;
    run_race(nobody, [] {});
    return std::vector(gRacRunTime.begin(), gRacRunTime.end());
  };
  EXPECT_EQ(times_at(7), times_at(40));
}

TEST(Race, LeadsToTheServersResult) {
  const MadeUpRace cards[] = {
      {1, 1000, 14, 0}, {2, 1650, 14, 3}, {4, 1400, 14, 1}, {13, 1200, 14, 0}, {17, 1200, 14, 1}};
  for (const MadeUpRace& card : cards) {
    for (unsigned seed = 1; seed <= 5; ++seed) {
      SCOPED_TRACE(testing::Message() << "land " << card.land << ", seed " << seed);
      ASSERT_TRUE(load_card(card, seed));
      EXPECT_LT(longest_step(), 300);
      ASSERT_EQ(gRacRunResult[1], gRacRunAIWinner[1]);
      for (const int place : {2, 3}) {  // they run about 1.9 cm in a millisecond
        EXPECT_EQ(gRacRunResult[place], gRacRunAIWinner[place]);
        const auto behind = float(gRacRunTime[gRacRunAIWinner[place]] - gRacRunTime[gRacRunAIWinner[1]]) * 1.9f;
        EXPECT_NEAR(behind, float(gRacRunWinDistance[place]), 640) << "place " << place;
      }
    }
  }
}

// Whoever is boxed in, slow or late: nobody is seen behind the line before one who is placed before him.
TEST(Race, KeepsTheServersOrderInEveryField) {
  struct Case {
    MadeUpRace card;
    unsigned seed;
    float apart = -1;           // hundredths of a length from place to place; below 0 as drawn
    int place = 1;              // this one has so many percent of his speed,
    int speed = 100, late = 0;  // and stays in the gate for so many seconds more
  };
  const Case cases[] = {{{8, 1400, 20}, 587},  // the second is boxed in down the whole straight
                        {{17, 1800, 20}, 641},
                        {{17, 1800, 20}, 135, 0},  // a dead heat of all
                        {{8, 1400, 20}, 65, 0},
                        {{17, 1800, 20}, 898, 8},  // all within two lengths
                        {{8, 1400, 20}, 1407, 8},
                        {.card = {17, 1800}, .seed = 1, .speed = 85},
                        {.card = {12, 2500}, .seed = 8, .speed = 85},
                        {.card = {11, 1200}, .seed = 604, .late = 5},
                        {.card = {12, 2500}, .seed = 8, .place = 2, .late = 5},
                        {.card = {3, 1650}, .seed = 46, .late = 10}};
  RaceEvents nobody;
  for (const Case& c : cases) {
    SCOPED_TRACE(testing::Message() << "case " << &c - cases);
    ASSERT_TRUE(start_race(c.card, c.seed));
    for (int i = 1; i <= gNoofRacingHorse; ++i) {
      if (c.apart >= 0) RaceF::gRAC_WinDistance[i] = 4000 - c.apart * float(RaceF::gRAC_Result[i]);
      if (RaceF::gRAC_Result[i] == c.place) gRacHORMaxSpeed[i] = gRacHORMaxSpeed[i] * c.speed / 100;
    }
    MainF::load_race(course_markers(racecourse_scene(c.card.land)));
    gRacRunGateDelate[gRacRunAIWinner[c.place]] += 140 * c.late;
    PubF::gTimeElapsed = 45;
    int too_early = 0;
    run_race(nobody, [&] {
      for (int place = 2; place <= gNoofRacingHorse; ++place) {
        const float at = gRacRunHor[gRacRunAIWinner[place]];
        too_early += at >= gRacDistance * 100 && at > gRacRunHor[gRacRunAIWinner[place - 1]];
      }
    });
    EXPECT_EQ(too_early, 0);
    for (int place = 1; place <= gNoofRacingHorse; ++place) EXPECT_EQ(gRacRunResult[place], gRacRunAIWinner[place]);
  }
}

// Two races in which many are held up
TEST(Race, NobodyLeapsOrCrawls) {
  struct Case {
    MadeUpRace card;
    unsigned seed;
  };
  for (const Case& c : {Case{{2, 1200, 14, 2}, 10},             // by one who is slow in the bends
                        Case{{16, 2000, 14, 2, true}, 214}}) {  // and all wait for the winner
    ASSERT_TRUE(load_card(c.card, c.seed));
    EXPECT_LT(longest_step(), 300);
    for (int i = 1; i <= gNoofRacingHorse; ++i) {
      EXPECT_GT(gRacRunTime[i], 0);
      EXPECT_LT(gRacRunTime[i] - gRacRunTime[gRacRunAIWinner[1]], 6000);
    }
  }
}

TEST(Race, GoesFromTheGateToTheReplay) {
  ASSERT_TRUE(load_card({1, 1000, 5, 0, true}, 2));
  RaceF::gRAC_HOR_Fire[1] = gRacHORFire[1] = 1;
  Witness witness;
  const auto frames_to = [&](int status) {
    int frames = 0;
    for (; gRacStatus != status; ++frames) MainF::CalHorsePos(witness);
    return frames;
  };
  EXPECT_EQ(frames_to(RaceStatus::gate_opens), 67);
  EXPECT_EQ(frames_to(RaceStatus::running), 12);

  // A step takes 45 ms of frame time, and a frame takes one step at most. Of a slow stretch one more is caught up.
  const auto steps_in = [&](std::initializer_list<float> frames) {
    const std::int64_t before = gRacTotalTime;
    for (const float ms : frames) {
      PubF::gTimeElapsed = ms;
      MainF::CalHorsePos(witness);
    }
    return (gRacTotalTime - before) / 50;
  };
  EXPECT_EQ(steps_in({1000}), 1);
  EXPECT_EQ(steps_in({0, 0, 0}), 1);
  EXPECT_EQ(steps_in({30}), 0);
  EXPECT_EQ(steps_in({30}), 1);

  PubF::gTimeElapsed = 45;
  frames_to(RaceStatus::finished);
  const PerRunner<float> at_the_end = gRacRunHor;
  const int recorded = gRacReplay.size() / 5;
  EXPECT_GT(recorded, 200);
  for (int frame = 0; frame < recorded + 1 && !MainF::lRacingFinish; ++frame) MainF::CalHorsePos(witness);
  EXPECT_GT(gRacRunHor[gRacRunSortHor[3]], 102000);
  EXPECT_LE(gRacRunHor[1], at_the_end[1]);
  std::erase_if(witness.heard, [](const std::string& word) { return word == "cut-in" || word.ends_with("effect"); });
  EXPECT_EQ(witness.heard, (std::vector<std::string>{"ready", "gate", "finished", "replay", "over"}));
}

TEST(Race, SkipsToTheHomeStraightInOneFrame) {
  ASSERT_TRUE(load_card({4, 2400, 6, 2}, 1));
  RaceEvents nobody;
  run_to_status(RaceStatus::running, nobody);
  while (gRacRunHor[gRacRunSortHor[1]] < 5000) MainF::CalHorsePos(nobody);
  MainF::lLast400 = 1;
  MainF::CalHorsePos(nobody);
  const float leader = gRacRunHor[gRacRunSortHor[1]];
  EXPECT_GE(leader, gRacRunDistance[4]);
  EXPECT_LT(leader, gRacRunDistance[4] + 200);
  const std::int64_t time = gRacTotalTime;
  MainF::CalHorsePos(nobody);
  EXPECT_EQ(gRacTotalTime, time + 50);
}

TEST(Race, CanBeShownAgainFromTheSameCard) {
  RaceEvents nobody;
  ASSERT_TRUE(load_card({1, 1400, 10, 1, true}, 5));
  const std::uint32_t first = hash_of_loaded_race();
  for (int frame = 0; frame < 40; ++frame) MainF::CalHorsePos(nobody);  // left in the middle of its replay
  ASSERT_TRUE(MainF::StartSinglePlayRun(0, 7, 1400, 1, 0));
  MainF::load_race(course_markers(racecourse_scene(1)));
  PubF::gTimeElapsed = 45;
  EXPECT_EQ(hash_of_loaded_race(), first);
}

// Nobody waits for ever: not for a runner who stands still, nor in a field of one.
TEST(Race, AlwaysEnds) {
  RaceEvents nobody;
  for (const int runners : {1, 2, 4}) {
    ASSERT_TRUE(load_card({1, 1000, runners, 0}, 1));
    run_race(nobody, [] {});
    for (int place = 1; place <= runners; ++place) EXPECT_GT(gRacRunTime[gRacRunResult[place]], 0);
    MainF::CalHorsePos(nobody);
    EXPECT_EQ(gRacMode, 2);
  }
  ASSERT_TRUE(load_card({1, 1000, 4, 0}, 1));
  const int last = gRacRunAIWinner[4];
  gRacRunGateDelate[last] = 1000000;
  run_race(nobody, [] {});
  EXPECT_EQ(gRacRunResult[4], last);
  EXPECT_EQ(gRacRunTime[last], -4);

  ASSERT_TRUE(load_card({1, 1000, 4, 0}, 1));
  for (int i = 1; i <= 4; ++i) gRacRunGateDelate[i] = 1000000;
  run_race(nobody, [] {});
  for (int place = 1; place <= 4; ++place) EXPECT_EQ(gRacRunTime[gRacRunResult[place]], -place);
}

TEST(Race, RefusesACardThatIsNone) {
  const auto start = [] { return MainF::StartSinglePlayRun(0, 7, 1200, 1, 0); };
  ASSERT_TRUE(load_card({1, 1200, 4}, 1));
  RaceF::gRAC_JOC_ID[1] = 5000;  // rides like a beginner
  EXPECT_TRUE(start());
  EXPECT_FALSE(MainF::StartSinglePlayRun(0, 7, 1250, 1, 0));
  EXPECT_FALSE(MainF::StartSinglePlayRun(0, 7, 1200, land_count + 1, 0));
  for (const int runners : {0, 3, 5, 21, -1}) {
    gNoofRacingHorse = runners;
    EXPECT_FALSE(start()) << runners;
  }
  gNoofRacingHorse = 4;
  for (const int place : {0, 5, RaceF::gRAC_Result[2]}) {
    RaceF::gRAC_Result[1] = place;
    EXPECT_FALSE(start()) << place;
  }
}

TEST(Race, PartsDeadHeatsBehindTheSecondPlace) {
  struct Case {
    std::int64_t crossed[6], shown[6];
  };
  const Case cases[] = {{{500, 500, 510, 520, 530, 540}, {500, 500, 510, 520, 530, 540}},
                        {{500, 510, 510, 520, 530, 540}, {500, 510, 510, 520, 530, 540}},
                        {{500, 500, 500, 500, 501, 540}, {500, 500, 501, 502, 503, 540}},
                        {{500, 510, 510, 510, 510, 510}, {500, 510, 510, 511, 512, 513}},
                        {{500, 510, 520, 520, 520, 530}, {500, 510, 520, 521, 522, 530}},
                        {{500, 510, 520, 530, 530, 530}, {500, 510, 520, 530, 531, 532}}};
  RaceEvents nobody;
  for (const Case& c : cases) {
    ASSERT_TRUE(load_card({1, 1000, 6, 0}, 1));
    gRacTempResult = 6;
    for (int i = 1; i <= 6; ++i) {
      gRacRunResult[i] = i;
      gRacRunFinish[i] = true;
      gRacRunTime[i] = c.crossed[i - 1];
      gRacRunHor[i] = 200000;
    }
    MainF::StartCalRunning(nobody);
    EXPECT_EQ(gRacStatus, RaceStatus::finished);
    for (int i = 1; i <= 6; ++i) EXPECT_EQ(gRacRunTime[i], c.shown[i - 1]) << "place " << i << ", case " << &c - cases;
  }

  ASSERT_TRUE(load_card({1, 1000, 4, 0}, 1));  // who never arrived has no time, even behind a dead heat
  gRacTempResult = 3;
  for (int i = 1; i <= 3; ++i) {
    gRacRunResult[i] = i;
    gRacRunFinish[i] = true;
    gRacRunTime[i] = gRacLastTime + 1;
  }
  MainF::StartCalRunning(nobody);
  EXPECT_EQ(gRacRunTime[3], gRacLastTime + 2);
  EXPECT_EQ(gRacRunTime[4], -4);
}

// Two runners side by side; the first one wants to go in.
TEST(Race, RunnersMakeRoomForEachOther) {
  struct Case {
    float ver, other;
    int move;
    int room, own_push, other_push;
  };
  const Case cases[] = {{200, 100, 100, 17, 100, 83},  // he asks the other for the rest
                        {200, 160, 40, 0, 40, 40},     // side by side in one lane
                        {30, 1000, 40, 30, 40, 0},     // the rail
                        {500, 100, 100, 100, 100, 0}};
  for (const Case& c : cases) {
    ASSERT_TRUE(load_card({1, 1200, 2}, 1));
    gRacRunHor[1] = gRacRunHor[2] = 30000;
    gRacRunVer[1] = c.ver;
    gRacRunVer[2] = c.other;
    EXPECT_EQ(RunF::CheckSideHorse(1, c.move, Side::in).cm, c.room);
    RunF::CalSideMove(1, c.move, Side::in);
    EXPECT_EQ(gRacRunRemindRight[1].next, c.own_push);
    EXPECT_EQ(gRacRunRemindRight[2].next, c.other_push);
  }
  gRacRunVer[1] = 3000;  // as some start: beyond the outer limit. He comes back.
  RunF::HorseSideMove(1, 10, Side::out);
  EXPECT_EQ(gRacRunVer[1], 2748 - 82);
}
