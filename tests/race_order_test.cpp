// What is seen is what is paid: the races of the stand-in server, run as the game runs them.
#include <gtest/gtest.h>

#include <algorithm>
#include <cstdio>

#include "net/reply.h"
#include "race/calendar/open_race.h"
#include "race/calendar/race_table.h"
#include "race/card/race_start.h"
#include "race/card/runner_records.h"
#include "rules/jockeys.h"
#include "server/clock.h"
#include "server/computer.h"
#include "server/runner_records.h"
#include "state/race_course.h"
#include "state/race_signals.h"
#include "tests/support/race_in_test.h"

using namespace RunV;

namespace {

// The card as the client reads it. False when the race is refused.
bool take_card(const server::World& world, const server::Race& race) {
  Record card;
  card.add("");
  const server::Field field(world, race);
  for (const server::Runner& runner : race.runners) add_card_runner(card, field, runner);
  Reply reply(card.text());
  gNoofRacingHorse = int(race.runners.size());
  RaceF::read_card_runners(reply, gNoofRacingHorse);
  PubF::gRndServerSeed = race_seed(world, race.key);
  using namespace RaceCardF;
  return MainF::StartSinglePlayRun(gCur_RaceInt, gCur_RaceClass, gCur_RaceDistance, gCur_RaceLand, gCur_RaceSeries);
}

// So many on each land, from the first count on. race: called once the card says which one it is
template <class Race>
void for_some_races(int on_each_land, Race race) {
  using namespace RaceCardF;
  std::array<int, land_count + 1> ran{on_each_land};
  gRaceCardRaceType = 1;
  for (gRaceCardCount = 1; std::ranges::min(ran) < on_each_land; ++gRaceCardCount) {
    ASSERT_LT(gRaceCardCount, 20) << "few races are run on land " << std::ranges::min_element(ran) - ran.begin();
    for (PubF::gUserRegion = 1; PubF::gUserRegion <= server::regions; ++PubF::gUserRegion) {
      RaceF::getRaceList(PubF::gUserRegion);
      RaceF::getRaceIntList();
      for (gRaceCardRacNo = 1; gRaceCardRacNo <= server::slots; ++gRaceCardRacNo) {
        describe_race();
        if (ran[std::size_t(gCur_RaceLand)]++ < on_each_land)
          race(server::race_key(PubF::gUserRegion, {gRaceCardCount, int(gRaceCardRacNo)}));
      }
    }
  }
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
  JockeyF::getJockeyList();
  server::World world = server::new_world(1);
  int races = 0, whole = 0;
  ReplayEnds events;
  for_some_races(8, [&](const server::RaceKey& key) {
    SCOPED_TRACE(testing::Message() << "land " << RaceCardF::gCur_RaceLand << ", region " << key.region << ", count "
                                    << key.slot.count << ", slot " << key.slot.number);
    world.now = start_of(key.slot + 2);
    ASSERT_TRUE(take_card(world, race_of(world, key)));
    MainF::load_race(course_markers(racecourse_scene(gRacLand)));
    PubF::gTimeElapsed = 45;
    run_race(events, [] {});
    EXPECT_EQ(places_kept(gRacRunResult), gNoofRacingHorse);
    whole += places_kept(gRacRunResult) == gNoofRacingHorse;
    while (!MainF::lRacingFinish) MainF::CalHorsePos(events);
    EXPECT_GE(places_kept(gRacRunSortHor), std::min(4, gNoofRacingHorse)) << "in the replay";
    ++races;
  });
  std::printf("%d of %d races had all runners in the server's order\n", whole, races);
}
