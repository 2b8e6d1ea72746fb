// What is seen is what is paid: the races of the stand-in server, run as the game runs them.
#include <gtest/gtest.h>

#include <algorithm>
#include <cstdio>

#include "net/reply.h"
#include "race/calendar/race_table.h"
#include "race/card/race_start.h"
#include "race/card/runner_records.h"
#include "rules/jockeys.h"
#include "server/clock.h"
#include "server/computer.h"
#include "server/runner_records.h"
#include "tests/support/race_in_test.h"

using namespace RunV;

namespace {

// The card as the client reads it. False when the race is refused.
bool take_card(const server::World& world, const server::Race& race) {
  Record card;
  card.add("");
  for (const server::Runner& runner : race.runners) add_card_runner(card, world, race, runner);
  Reply reply(card.text());
  gNoofRacingHorse = int(race.runners.size());
  RaceF::read_card_runners(reply, gNoofRacingHorse);
  PubF::gRndServerSeed = race_seed(world, race.key);
  using namespace RaceCardF;
  gRaceCardRaceType = 1;
  gRaceCardCount = race.key.slot.count;
  gRaceCardRacNo = race.key.slot.number;
  describe_race();
  return MainF::StartSinglePlayRun(gCur_RaceInt, gCur_RaceClass, gCur_RaceDistance, gCur_RaceLand, gCur_RaceSeries);
}

// How many places, from the first, have the server's runner. order: by place
template <class Order>
int places_kept(const Order& order) {
  int place = 1;
  while (place <= gNoofRacingHorse && order[place] == gRacRunAIWinner[place]) ++place;
  return place - 1;
}

struct ReplayEnds : RaceEvents {
  void presentation_over() override { MainF::lRacingFinish = true; }
};

}  // namespace

TEST(RaceOrder, IsTheServersAtTheLineAndInTheReplayOnEveryLand) {
  constexpr int races_a_land = 8;
  JockeyF::getJockeyList();
  server::World world = server::new_world(1);
  std::array<int, land_count + 1> ran{};
  int races = 0, whole = 0;
  ReplayEnds events;
  for (server::Slot slot{1, 1}; std::ranges::count(ran, races_a_land) < land_count; slot = slot + 1) {
    ASSERT_LT(slot.count, 20) << "few races are run on land "
                              << std::ranges::min_element(ran.begin() + 1, ran.end()) - ran.begin();
    world.now = start_of(slot + 2);
    for (PubF::gUserRegion = 1; PubF::gUserRegion <= server::regions; ++PubF::gUserRegion) {
      RaceF::getRaceList(PubF::gUserRegion);
      RaceF::getRaceIntList();
      ASSERT_TRUE(take_card(world, race_of(world, server::race_key(PubF::gUserRegion, slot))));
      if (ran[gRacLand] == races_a_land) continue;
      SCOPED_TRACE(testing::Message() << "land " << gRacLand << ", region " << PubF::gUserRegion << ", count "
                                      << slot.count << ", slot " << slot.number);
      MainF::load_race(course_markers(racecourse_scene(gRacLand)));
      PubF::gTimeElapsed = 45;
      run_race(events, [] {});
      const int first = std::min(4, gNoofRacingHorse);
      EXPECT_GE(places_kept(gRacRunResult), first);
      whole += places_kept(gRacRunResult) == gNoofRacingHorse;
      while (!MainF::lRacingFinish) MainF::CalHorsePos(events);
      EXPECT_GE(places_kept(gRacRunSortHor), first) << "in the replay";
      ++ran[gRacLand];
      ++races;
    }
  }
  std::printf("%d of %d races had all runners in the server's order\n", whole, races);
}
