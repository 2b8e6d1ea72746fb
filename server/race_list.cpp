// What a region's races are like: R09, R10.
#include <algorithm>

#include "server/blocks.h"
#include "server/championships.h"
#include "server/clock.h"
#include "server/replies.h"

namespace server {
namespace {

void add_series(Record& reply, int region) {
  int last = 5;
  while (last > 0 && series_slots(region, last).empty()) --last;
  add(reply, last);
  for (int series = 1; series <= last; ++series) {
    add(reply, series, needs_one_horse(series) ? 1 : 2, series_prize.credits, series_prize.coin);
    add_foods(reply, series_prize);
    for (int item = 1; item <= 6; ++item) add(reply, unused);
    add(reply, series_prize.coupons, series_prize.five_star_horses, series_prize.six_star_horses);
  }
}

// Four rows for trainers, then the same for horses
void add_points(Record& reply) {
  constexpr std::pair<int, bool> classes[] = {{6, false}, {7, false}, {8, false}, {8, true}};
  constexpr int fewest_runners = 0;
  add(reply, 2 * std::size(classes));
  for (const int type : {1, 2}) {
    for (const auto& [race_class, local] : classes) {
      add(reply, type, race_class, local);
      for (int place = 1; place <= 11; ++place) add(reply, points_of(race_class, local, place));
      add(reply, fewest_runners);
    }
  }
}

// Backwards from far enough ahead: the client lists a whole count, and asks again only 30 races later.
void add_weather(Record& reply, const World& world, int region) {
  constexpr int told = 200, ahead = 100;
  const Slot last = next_race(world.now) + ahead;
  add(reply, told, last);
  for (int back = 0; back < told; ++back) {
    const int weather = weather_of(world, race_key(region, last - back));
    const bool is_wet = weather >= 3;  // the client knows the other skills of a race by itself
    add(reply, std::to_string(weather) + (is_wet ? "6" : ""));
  }
}

void add_event_dates(Record& reply, const World& world) {
  const std::int64_t count = count_at(world.now);
  const Period period = championship_period(world);
  add(reply, championships.size());
  for (const Championship& one : championships)
    add(reply, one.event, period.start, period.end, distance_group_of(one, count));
}

Record describe_region(Request& request) {
  Record reply = accepted(request.region, open_medal_races(request.world));
  add_series(reply, request.region);
  add_points(reply);
  add_weather(reply, request.world, request.region);
  add_event_dates(reply, request.world);
  return reply;
}

Record tell_weather(Request& request) {
  Record reply = accepted(request.region);
  add_weather(reply, request.world, request.region);
  return reply;
}

}  // namespace

Feature race_list_feature() {
  return {
      .rows =
          {
              {"R09", record, "vfl.dc", describe_region},
              {"R10", record, "vldc", tell_weather},
          },
  };
}

}  // namespace server
