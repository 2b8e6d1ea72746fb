// The horse's panels, and each training ground with its report.
#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>

#include "bench/process.h"
#include "bench/screen.h"
#include "rules/horse_store.h"
#include "state/home.h"
#include "state/horses.h"
#include "ui/base/hooks/stable.h"

using namespace MainScrF;

namespace {

template <int panel>
void show_panel(Player& player) {
  player.log_in(server::far_along);
  gSelectHorseInfo = panel;
  gSelectTrainOrEat = 2;
}

// Each race adds eight characters to the emptied record, so 1,000 races make a text of 8,000.
template <int races>
void show_record(Player& player) {
  player.log_in(server::far_along);
  PubF::gHORResultList[1].clear();
  for (int race = 0; race < races; ++race) PubF::gHORResultList[1] += "81121007";
  gShowHorseRecord = 3;
  player.wait(1);
}

template <int training>
void show_run(Player& player) {
  player.log_in(server::far_along);
  gSelectTrainNo = training;
  MainScrF::PrepareTraining();
  // The run does not start at once, so the wait of 3.5 seconds counts from the moment its status
  // leaves 0.
  player.until([] { return gTrainingStatus != 0; });
  player.wait(3.5f);
}

const ScreenBenchmarks screens[] = {
    {"Skills", show_panel<HomePanel::skills>},
    {"Foods", show_panel<HomePanel::training>},
    {"Equipment", show_panel<HomePanel::equipment>},
    {"HorseRecord20", show_record<20>},
    {"HorseRecord1000", show_record<1000>},
    {"TrainingTrials", show_run<2>},
    {"TrainingLead", show_run<3>},
    {"TrainingSpell", show_run<5>},
    {"TrainingSwim", show_run<6>},
    {"TrainingHill", show_run<7>},
    {"TrainingWalker", show_run<8>},
};

// How much memory a hundred rounds add to what the first eight took
template <void (*round)(Player&, int)>
void memory_after_100(benchmark::State& state) {
  // The first eight rounds take each of the eight trainings, or each of the seven colours, at
  // least once. What is loaded on first use is thus in the figure before, and the hundred rounds
  // show only what repetition adds.
  Player player;
  player.phone_options.output = EngineOptions::offscreen;
  player.log_in(server::far_along);
  const auto play = [&](int rounds) {
    for (int nth = 0; nth < rounds; ++nth) {
      round(player, nth);
      player.phone->draws_every_frame = true;
      player.phone->frame();
      // Waits until the drawing is done, so that its memory is not read halfway through.
      glFinish();
      player.phone->draws_every_frame = false;
    }
    return resident_megabytes();
  };
  const double before = play(8);
  for (auto _ : state) state.counters["added_MB"] = play(100) - before;
}

// A run still going is tapped away until its status is 0. The numbers then go from 1 to 8 and
// start over.
void next_run(Player& player, int nth) {
  while (gTrainingStatus != 0) player.tap(Player::anywhere);
  gSelectTrainNo = 1 + nth % 8;
  gTrainingStatus = 1;
  player.wait(0.2f);
}

void next_colour(Player& player, int nth) {
  gSelectHorseInfo = HomePanel::equipment;
  // Seven places, 80 apart, from x = 655 to 1135.
  player.tap(655 + 80 * float(nth % 7), 285);
}

// One iteration, as the figure before is taken only once, ahead of the loop.
BENCHMARK(memory_after_100<next_run>)->Name("TrainingRuns/memory")->Iterations(1);
BENCHMARK(memory_after_100<next_colour>)->Name("EquipmentColours/memory")->Iterations(1);

}  // namespace
