// How long a whole race takes without a window, and a single step of it.
#include <benchmark/benchmark.h>

#include "tests/support/race_in_test.h"

// Every round loads a card with the next seed, so the time is an average over different races and
// includes the loading. The seeds start from 1 in each call, which keeps runs comparable.
static void run_race(benchmark::State& state, int land, int distance, int bends) {
  RaceEvents nobody;
  unsigned seed = 0;
  for (auto _ : state) {
    load_card({land, distance, 20, bends}, ++seed);
    // Not a recursion: two arguments choose the overload that runs the loaded race.
    run_race(nobody, [] {});
  }
}
static void RaceOver1200OfTwentyRunners(benchmark::State& state) { run_race(state, 1, 1200, 1); }
static void RaceOver2400OfTwentyRunners(benchmark::State& state) { run_race(state, 1, 2400, 2); }
static void RaceOver2200OnSixBendsOfTwentyRunners(benchmark::State& state) { run_race(state, 2, 2200, 4); }
BENCHMARK(RaceOver1200OfTwentyRunners)->Unit(benchmark::kMillisecond);
BENCHMARK(RaceOver2400OfTwentyRunners)->Unit(benchmark::kMillisecond);
BENCHMARK(RaceOver2200OnSixBendsOfTwentyRunners)->Unit(benchmark::kMillisecond);
