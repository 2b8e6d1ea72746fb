// How fast the rules are: the race clock runs on every pass, and a change of language loads all tables.
#include <benchmark/benchmark.h>

#include "race/calendar/race_clock.h"
#include "race/calendar/race_table.h"
#include "rules/jockeys.h"
#include "state/horses.h"
#include "state/identity.h"
#include "state/race_table.h"

static void load_all_tables() {
  // Regions count from 1, and the last one is included.
  for (int region = 1; region <= RaceF::gNoofRegion; ++region) RaceF::getRaceList(region);
  RaceF::getRaceIntList();
  JockeyF::getJockeyList();
}

static void RaceClockWhenNothingChanged(benchmark::State& state) {
  load_all_tables();
  // Gives the stable twenty horses, so that the search for the nearest entry has a list to go
  // through.
  for (int horse = 1; horse <= 20; ++horse) PubF::gHOR.add();
  RaceF::gLastGetRaceNoDate = device_now() + std::chrono::hours{1};  // read already
  for (auto _ : state) {
    RaceF::getCurRaceInfo();
    RaceF::find_nearest_entry();
  }
}
BENCHMARK(RaceClockWhenNothingChanged);

static void RaceClockOnceASecond(benchmark::State& state) {
  load_all_tables();
  // Static, because the clock is a function without captures and can still reach it. It also keeps
  // its value if the library calls this benchmark again, so the time runs on.
  static Time now = device_now();
  set_device_clock([] { return now; });
  RaceF::gLastGetRaceNoDate = now;
  for (auto _ : state) {
    // Each round is a second later: 3600 of them pass through an hour of races, with the changes
    // that fall into it.
    now += std::chrono::seconds{1};
    RaceF::getCurRaceInfo();
  }
  // Takes the made-up clock away again, since it would outlast this function.
  set_device_clock(nullptr);
}
BENCHMARK(RaceClockOnceASecond);

static void LoadAllTablesInOneLanguage(benchmark::State& state) {
  // Set before the loading, so that every round reads the tables in the same language.
  PubF::gLang = Language::japanese;
  for (auto _ : state) load_all_tables();
}
BENCHMARK(LoadAllTablesInOneLanguage);
