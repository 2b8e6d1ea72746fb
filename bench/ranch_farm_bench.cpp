// The breeding farm with few horses and with many, the pedigree of a pair, and the film.
#include "bench/screen.h"
#include "tests/support/farm.h"

namespace {

template <int count>
void show_farm(Player& player) {
  visit_farm(player, [](server::World& world, server::Player& one) {
    one.farm_places = count;
    for (int i = 0; i < count; ++i) horse_for(world, one, server::Place::farm, "Parent", {.born = 1 + i % 2});
  });
  show_both_parents(player);
}

void show_pedigree(Player& player) {
  visit_farm(player);
  show_both_parents(player);
  player.tap("Breed");
  player.settle();
}

void show_film(Player& player) {
  show_pedigree(player);
  player.tap(180, 440);
  player.choose(1);
  player.settle();
  player.wait(8);
}

const ScreenBenchmarks few("Farm20", show_farm<20>), many("Farm1000", show_farm<1000>),
    pedigree("Pedigree", show_pedigree), film("BreedingFilm", show_film);

}  // namespace
