/*
 * Tells from a RaceKey what a race is, when it closes and what it pays, using the calendar tables
 * and Luck. race_key and medal_race check numbers and make keys; terms_of then sends a key by its
 * region to the regional, international or medal terms. all_regions and medal_races must not reach
 * regional_terms, where the region is an index. Terms are not stored but worked out again from the
 * key.
 */
#include "server/terms.h"

#include <algorithm>

#include "race/calendar/races.h"
#include "server/clock.h"
#include "server/luck.h"
#include "state/race_class.h"

namespace server {
namespace {

// slots has to be a multiple of 4, or the slot numbers of medal races would drift away from 1, 5,
// 9 and so on, by which medal_races_on finds them.
constexpr int medal_gap = 4, medals_a_count = slots / medal_gap;
constexpr std::int64_t last_count = 20000000;  // beyond the year 9999

Terms from_table(int region, int number, calendar::Course course, int distance, const calendar::Terms& row) {
  const auto& where = calendar::courses[course];
  const auto& land = calendar::lands[where.land - 1];
  const auto prize = [&](int place) { return Goods{.credits = row.credits[place], .coin = row.coin[place]}; };
  return {.region = region,
          .number = number,
          .distance = distance,
          .ground = land.ground,
          .turn = land.turn,
          .slope = where.slope,
          .race_class = row.race_class,
          .international = row.international,
          .local = row.local,
          .series = row.series,
          .weight = row.weight,
          .runners = row.runners,
          .action_points = row.action_points,
          .condition = row.condition,
          .fee = row.international ? Goods{.coin = row.fee} : Goods{.credits = row.fee},
          .prizes = {prize(0), prize(1), prize(2)}};
}

Terms regional_terms(int region, int slot) {
  const auto& race = calendar::races[region - 1][slot - 1];
  return from_table(region, slot, race.course, race.distance, calendar::terms_of(race));
}

// Four of the 35 in each count, round and round; count 1 runs the first four.
Terms international_terms(Slot slot) {
  // Slot 61 of count 1 gives (4 + 31 + 0) % 35 = 0 and slot 64 gives 3. Count 9 takes 32, 33, 34
  // and then 0 again.
  const auto& race = calendar::international_races[(4 * slot.count + 31 + slot.number - 61) % 35];
  return from_table(race.region, race.number, race.course, race.distance, calendar::terms_of(race));
}

// By turns like a GI race of the table, for medals, and like a GII race, for diamonds.
Terms medal_terms(std::int64_t number) {
  const bool for_medals = number % 2;
  const auto amount = [&](int many) { return for_medals ? Goods{.gold = many} : Goods{.coin = many}; };
  // The seed is 0 and not the world's, so a number means the same race in every world and terms_of
  // needs no World.
  Luck luck(0, "medal race", number);
  // Draws again until a race has the wanted class and is not local; the table must hold such a
  // race, or the loop would not end.
  for (;;) {
    const int region = luck.between(1, regions);
    Terms terms = regional_terms(region, luck.between(1, regional_slots));
    if (terms.race_class != (for_medals ? RaceClass::g1 : RaceClass::g2) || terms.local) continue;
    terms.series = terms.action_points = 0;
    terms.runners = 12;
    terms.condition = "";
    terms.fee = amount(1);
    terms.prizes = {amount(5), amount(2), amount(1)};
    return terms;
  }
}

}  // namespace

std::optional<RaceKey> race_key(int region, std::int64_t count, std::int64_t slot) {
  if (!is_region(region) || count < 1 || count > last_count || slot < 1 || slot > slots) return {};
  return race_key(region, {count, static_cast<int>(slot)});
}

// Slots above the regional ones lose their region, so that entrants from different regions get
// equal keys.
RaceKey race_key(int region, Slot slot) { return {slot.number > regional_slots ? all_regions : region, slot}; }

// The region takes the lowest three bits, so its values must lie within 0 to 7 for the numbers of
// different keys to stay apart.
std::int64_t server_number(const RaceKey& key) { return (key.slot.count * slots + key.slot.number) * 8 + key.region; }

std::optional<RaceKey> medal_race(std::int64_t number) {
  // The first number allowed is the first medal race of count 1, matching the lowest count that
  // race_key accepts.
  if (number < medals_a_count || number > last_count * medals_a_count) return {};
  return RaceKey{medal_races, Slot{0, 1} + number * medal_gap};
}

std::int64_t medal_number(const RaceKey& key) { return (key.slot - Slot{0, 1}) / medal_gap; }

std::vector<RaceKey> medal_races_on(const World& world) {
  std::vector<RaceKey> keys;
  const Slot running = next_race(world.now) - 1;
  // Looks at 13 slots from the running one: from slot 5 it finds 5, 9, 13 and 17, from slot 6 only
  // 9, 13 and 17.
  for (int later = 0; later <= 3 * medal_gap; ++later)
    if (const Slot slot = running + later; slot.number % medal_gap == 1) keys.push_back({medal_races, slot});
  return keys;
}

std::string open_medal_races(const World& world) {
  std::string text;
  const auto has_runners = [&](const RaceKey& key) { return std::ranges::count(world.runs, key, &Run::key) > 0; };
  for (const RaceKey& key : medal_races_on(world))
    if (!world.contrary || has_runners(key)) text += "~" + std::to_string(medal_number(key)) + "~";
  return text;
}

Seconds entries_close(const RaceKey& key) {
  // Medal races take entries up to their own start, other races until 30 seconds before the slot
  // ahead of them starts.
  return key.region == medal_races ? start_of(key.slot) : start_of(key.slot - 1) - 30;
}

bool has_closed(const World& world, const RaceKey& key) { return world.now >= entries_close(key); }
bool has_started(const World& world, const RaceKey& key) { return world.now >= start_of(key.slot); }

Terms terms_of(const RaceKey& key) {
  if (key.region == medal_races) return medal_terms(medal_number(key));
  return key.region == all_regions ? international_terms(key.slot) : regional_terms(key.region, key.slot.number);
}

Goods prize_of(const Terms& terms, int place) { return place >= 1 && place <= 3 ? terms.prizes[place - 1] : Goods{}; }

int points_of(int race_class, bool for_region, int place) {
  constexpr int points[] = {10, 6, 4, 2, 1};
  // A win in class 7 gives 10 * 2 = 20 points and second place in class 6 gives 6 * 1 = 6, while
  // class 5 earns 0. GI counts double when run for the region.
  const int weight = (race_class - 5) * (race_class == RaceClass::g1 && for_region ? 2 : 1);
  return place >= 1 && place <= 5 ? points[place - 1] * weight : 0;
}

int points_of(const Terms& terms, int place, bool for_region) {
  return terms.international ? 0 : points_of(terms.race_class, terms.local || for_region, place);
}

int weather_of(const World& world, const RaceKey& key) {
  constexpr int weathers[] = {1, 1, 1, 2, 2, 2, 2, 3, 3, 4};
  // Of the ten entries, 1 has three, 2 has four, 3 has two and 4 has one. Seed and race number
  // decide, so the weather can be asked for repeatedly without being stored.
  return Luck(world.seed, "weather", server_number(key)).one_of(weathers);
}

std::string suited_skills(const Terms& terms, int weather) {
  // Ground 1, weather 3, turn 1, no slope and an international race give "467C".
  std::string codes(1, terms.ground == 1 ? '4' : '5');
  if (weather >= 3) codes += '6';
  codes += terms.turn == 1 ? '7' : '8';
  if (terms.slope > 0) codes += '9';
  if (terms.international) codes += 'C';
  return codes;
}

std::vector<int> series_slots(int region, int series) {
  std::vector<int> found;
  // Races outside a series have 0 there, so asking for series 0 must find nothing instead of all
  // of those.
  for (const auto& race : calendar::races[region - 1])
    if (series != 0 && race.series == series) found.push_back(race.slot);
  return found;
}

}  // namespace server
