/*
 * Works out careers, ranks and result texts from world.runs afresh at each call; no totals are
 * kept here. The career functions narrow a Choice and end in count_runs, except for computer
 * trainers and horses, which are passed on to career_of_computer. The texts have fields of fixed
 * width and are taken apart by position: g1_results does so with horse_results, and full_boards
 * goes by the length of slots_won.
 */
#include "server/tally.h"

#include <algorithm>
#include <set>
#include <tuple>

#include "core/text.h"
#include "server/clock.h"
#include "server/computer.h"
#include "server/seasons.h"

namespace server {
namespace {

Career count_runs(const World& world, bool medal, const Choice& chosen) {
  Career career;
  // The choice is asked last, so it sees collected runs of the wanted sort and need not test for
  // that itself.
  for (const Run& run : world.runs)
    if (run.collected() && (run.key.region == medal_races) == medal && chosen(run))
      career.count(terms_of(run.key), run.place, run.for_region);
  return career;
}

bool is_regional_win(const Run& run) { return run.place == 1 && is_region(run.key.region); }

}  // namespace

Career career_of(const World& world, const Choice& chosen) { return count_runs(world, false, chosen); }
Career medal_career_of(const World& world, const Choice& chosen) { return count_runs(world, true, chosen); }

Career season_of(const World& world, const Choice& chosen) {
  const std::int64_t season = count_at(world.now);
  return career_of(world, [&](const Run& run) { return run.key.slot.count == season && chosen(run); });
}

Career trainer_career(const World& world, Id trainer, int region) {
  if (is_computer(trainer)) return career_of_computer(world, trainer);
  // A value that is no region, such as the default, lets runs of all regions through. The run's
  // own region is compared, since the key of an international race has all_regions.
  return career_of(
      world, [&](const Run& run) { return run.player == trainer && (!is_region(region) || run.region == region); });
}

Career horse_career(const World& world, Id horse) {
  if (is_computer_horse(horse)) return career_of_computer(world, horse);
  return career_of(world, [&](const Run& run) { return run.horse == horse; });
}

int champion_level(const World& world, Id player) { return trainer_career(world, player).first >= 10; }

int friendship(const World& world, Id player, int region, int jockey) {
  const auto rode = [&](const Run& run) {
    return run.player == player && run.region == region && run.jockey == jockey;
  };
  // Seven races give 35, and from 20 races on it stays at 100. Medal races add nothing, as
  // career_of leaves them out.
  return std::min(5 * career_of(world, rode).races, 100);
}

std::vector<Id> trainers_by_career(const World& world, int region) {
  std::vector<Id> ids = computers_of(region);
  for (const auto& [id, player] : world.players) ids.push_back(id);
  // Counts are negated so that rising order puts the best first. The id settles ties in favour of
  // the lower one and keeps equal careers from merging into one row.
  std::set<std::tuple<int, int, int, int, Id>> sorted;
  for (const Id id : ids)
    if (const Career career = trainer_career(world, id, region); career.races > 0)
      sorted.emplace(-career.international, -career.g1, -career.g2, -career.g3, id);
  ids.clear();
  for (const auto& row : sorted) ids.push_back(std::get<Id>(row));
  return ids;
}

int career_rank(const World& world, Id trainer, int region) {
  const std::vector<Id> ids = trainers_by_career(world, region);
  const auto found = std::ranges::find(ids, trainer);
  return found == ids.end() ? 0 : static_cast<int>(found - ids.begin()) + 1;
}

std::string three_digits(int number) { return std::to_string(1000 + number).substr(1); }

char place_code(int place) { return static_cast<char>(place < 10 ? '0' + place : 'A' + place - 10); }

std::string season_results(const World& world, Id player, int region) {
  const std::int64_t season = count_at(world.now);
  // Slot 1 is the first character, hence the number less 1 below; an index outside the text makes
  // at() throw.
  std::string places(slots, 'Z');
  for (const Run& run : world.runs)
    if (run.player == player && run.region == region && run.key.slot.count == season && run.collected() &&
        run.key.region != medal_races)
      places.at(run.key.slot.number - 1) = place_code(run.place);
  return places;
}

std::string horse_results(const World& world, Id horse) {
  std::map<Slot, std::string, std::greater<>> newest_first;
  for (const Run& run : world.runs) {
    if (run.horse != horse || !run.collected() || run.key.region == medal_races) continue;
    const Terms terms = terms_of(run.key);
    // Eight characters: class, region, race number, place and jockey. A win in region 1, race 12
    // of class 6, under jockey 7 is "61121007"; an international race has 9 for its class. Class
    // and region must stay single digits, or readers that step by eight lose their place.
    newest_first[run.key.slot] = std::to_string(terms.international ? 9 : terms.race_class) +
                                 std::to_string(run.region) + two_digits(terms.number) + place_code(run.place) +
                                 three_digits(run.jockey);
  }
  std::string text;
  for (const auto& [slot, result] : newest_first) text += result;
  return text;
}

bool fills_board(const Run& run) { return is_regional_win(run) && run.for_region; }

std::string slots_won(const World& world, Id player, int region) {
  // The set makes a slot won in several counts appear once, and in rising order.
  std::set<int> won;
  for (const Run& run : world.runs)
    if (run.player == player && run.key.region == region && fills_board(run)) won.insert(run.key.slot.number);
  std::string text;
  for (const int slot : won) text += two_digits(slot);
  return text;
}

bool wins_series(const World& world, const Run& run) {
  const int series = is_regional_win(run) ? terms_of(run.key).series : 0;
  // This run is counted as well. The wins must share the region, the count and the series, and the
  // horse or just the player, depending on the series; with two of them the answer is still no.
  return series != 0 && std::ranges::count_if(world.runs, [&](const Run& other) {
                          return other.place == 1 && other.key.region == run.key.region &&
                                 other.key.slot.count == run.key.slot.count &&
                                 (needs_one_horse(series) ? other.horse == run.horse : other.player == run.player) &&
                                 terms_of(other.key).series == series;
                        }) == 3;
}

std::string series_won(const World& world, const Choice& chosen) {
  std::set<char> digits;
  for (const Run& run : world.runs)
    if (chosen(run) && wins_series(world, run)) digits.insert(static_cast<char>('0' + terms_of(run.key).series));
  return {digits.begin(), digits.end()};
}

std::size_t full_boards(const World& world, Id player) {
  std::size_t boards = 0;
  // The whole division gives 1 for a region with every slot won and 0 otherwise, since a single
  // slot missing leaves the text two characters short.
  for (int region = 1; region <= regions; ++region)
    boards += slots_won(world, player, region).size() / (2 * regional_slots);
  return boards;
}

std::string season_wins(const World& world, Id horse) {
  const Career season = season_of(world, [&](const Run& run) { return run.horse == horse; });
  return two_digits(season.international) + two_digits(season.g1) + two_digits(season.g2) + two_digits(season.g3);
}

std::string g1_results(const World& world, Id horse) {
  const std::string all = horse_results(world, horse);
  std::string results;
  // Goes from entry to entry; the first character is the class, or 9 for international races, so
  // one comparison keeps both sorts.
  for (std::size_t at = 0; at < all.size(); at += 8)
    if (all[at] >= '8') results += all.substr(at, 8);
  return results;
}

}  // namespace server
