// Race cards and starts: R02, R03, R17.
#include <algorithm>

#include "server/blocks.h"
#include "server/contrary.h"
#include "server/goods.h"
#include "server/replies.h"
#include "server/runner_records.h"
#include "state/prices.h"

namespace server {
namespace {

// The runners behind `after` that fit the budget, one at the least: gives the number of the last.
int end_of_page(const Field& field, int after, std::int64_t budget) {
  const std::vector<Runner>& runners = field.race.runners;
  Record measured;
  for (int last = after; last < std::ssize(runners); ++last) {
    add_card_runner(measured, field, runners[last]);
    if (last > after && std::ssize(measured.text()) > budget) return last;
  }
  return static_cast<int>(runners.size());
}

Record show_card(Request& request) {
  const World& world = request.world;
  Player& player = *request.player;
  const auto key = race_key(player.region, request.own.whole(0), request.own.whole(1));
  if (!key) return refused(1);
  if (!has_closed(world, *key)) return refused(2);

  const Race race = race_of(world, *key);
  const int runners = static_cast<int>(race.runners.size()), after = std::clamp(request.own.num(4), 0, runners);
  const bool is_run = has_started(world, *key);
  if (is_run && after == 0 && !spend_action_points(world, player, PubF::gViewRacingActionPoint))
    return refused(3).add(player.rested.count).add(player.rested.number);

  const Field field(world, race);
  const int last = end_of_page(field, after, request.own.whole(6));
  Record reply = accepted(runners, race.weather, true, unused, bet_seed(world, *key));
  add(reply, is_run ? race_seed(world, *key) : "", server_number(*key), last == runners ? 0 : last, unused);
  add(reply, player.rested);
  add_badges(reply, world, player);
  add(reply, is_run ? tierce_odds(race) : 0, is_run ? trio_odds(race) : 0, unused, last - after);
  for (int index = after; index < last; ++index) add_card_runner(reply, field, race.runners[index]);
  return reply;
}

Record start_race(Request& request) {
  const World& world = request.world;
  const auto key = race_key(request.player->region, request.own.whole(0), request.own.whole(1));
  if (!key) return refused(2);
  if (!has_started(world, *key)) return refused(1);
  const Race race = race_of(world, *key);
  Record reply = accepted(race_seed(world, *key), tierce_odds(race), trio_odds(race), race.runners.size());
  for (const Runner& runner : race.runners) add_finish(reply, world, race, runner);
  return reply;
}

Record show_medal_card(Request& request) {
  const World& world = request.world;
  const auto key = medal_race(request.own.whole());
  if (!key || is_cancelled(world, *key)) return refused(1);
  if (!has_started(world, *key)) return refused(2);
  const Race race = race_of(world, *key);
  Record reply = accepted(race.terms.region, race.terms.number, race.weather, race_seed(world, *key));
  add(reply, race.runners.size());
  const Field field(world, race);
  for (const Runner& runner : race.runners) add_medal_runner(reply, field, runner);
  return reply;
}

}  // namespace

Feature card_feature() {
  return {
      .rows =
          {
              {"R02", race, "vldufp....ct...", show_card},
              {"R03", race, "vfldup....c", start_race},
              {"R17", race, "vldup.ct", show_medal_card},
          },
  };
}

}  // namespace server
