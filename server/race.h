// A race is never stored: its field and its finish follow from the seed and the people's Runs, alike at every asking
// once entries have closed. What a player may be told, and when, is the caller's to ask (has_closed, has_started).
#pragma once
#include "rules/odds.h"
#include "server/terms.h"
#include "server/world.h"

namespace server {

struct Runner {
  int number = 0, stall = 0;
  Id trainer = 0, horse = 0;
  const Run* run = nullptr;  // null for the computer's. Good until the world's runs change
  int jockey = 0, kind = 0, style = 0, born = 0;
  bool spurt = false;
  int strength = 0, bet_points = 0;
  int place = 0;
  int margin = 0;  // 4000 for the winner, less for each behind it
};

struct Race {
  RaceKey key;
  Terms terms;
  int weather;
  std::vector<Runner> runners;  // by number: the people's first

  const Runner& placed(int place) const;
  const Runner* runner_of(Id horse) const;
};
Race race_of(const World& world, const RaceKey& key);
Horse horse_of(const World& world, const Race& race, const Runner& runner);  // as it went into the race

std::string bet_seed(const World& world, const RaceKey& key);
std::string race_seed(const World& world, const RaceKey& key);
odds::Table odds_of(const World& world, const Race& race);
int tierce_odds(const Race& race);  // of the first three as they finish
int trio_odds(const Race& race);

int jockey_grade(int jockey);  // 0 for a number that is nobody's

// What the simulation and the horse's record are told of a strength
struct Figures {
  int max_speed, min_speed, top_speed, ability;
};
Figures figures_of(int strength);
Figures figures_of(const Horse& horse);  // outside races

}  // namespace server
