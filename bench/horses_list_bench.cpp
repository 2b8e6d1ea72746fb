// The horse list with twenty horses: its busiest tabs, and the medal races as a short list and a long one.
#include "bench/screen.h"
#include "horses/list_state.h"
#include "state/race_table.h"
#include "ui/base/hooks/horses.h"

using namespace HorseListF;

namespace {

void full_stable(server::World& world, server::Player& player) {
  holding(player).stalls = 20;
  for (int i = 0; i < 20; ++i) server::horse_for(world, player, server::Place::stable, "Golden Arrow");
}

template <int tab>
void show_tab(Player& player) {
  player.log_in_at("Gift", full_stable);  // a scene that costs little itself
  gHorseListScreen = tab;
  Start_HorseList();
}

template <int count>
void show_medal_races(Player& player) {
  using namespace RaceF;
  show_tab<Tab::medal_races>(player);
  gFCR_Fresh = true;
  for (int i = 0; i < count; ++i) {
    const int row = gFCR.add();
    gFCR_No[row] = gFCR_SortNo[row] = row;
    gFCR_Region[row] = gFCR_RAC_No[row] = gFCR_RegisterCoin[row] = 1;
    gFCR_Status[row] = row > 3;
  }
}

const ScreenBenchmarks information("HorseList", show_tab<Tab::information>),
    skills("HorseListSkills", show_tab<Tab::skills>), races("HorseListRaces", show_tab<Tab::local_races>),
    few("MedalRaces20", show_medal_races<20>), many("MedalRaces1000", show_medal_races<1000>);

}  // namespace
