// The race list in both tabs, and the results of a full field.
#include "bench/screen.h"
#include "gallery/made_up_race.h"
#include "state/card_replies.h"
#include "state/race_card.h"
#include "state/views.h"

namespace {

template <int tab>
void show_list(Player& player) {
  RaceListF::gSelectTimeTable = tab;
  player.log_in_at("RaceList", server::far_along);
  player.settle();
}

void show_results(Player& player) {
  player.log_in_at("Gift");
  start_race({.land = 4, .distance = 2400, .runners = 20}, 1);
  RaceCardF::gRaceCardRaceType = CardType::regular;
  player.go_to("RaceResult");
}

const ScreenBenchmarks fixture("RaceList64", show_list<1>), last_races("RaceList128", show_list<2>),
    results("RaceResults", show_results);

}  // namespace
