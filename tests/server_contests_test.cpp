// What the championships count is told in three places: in the rules by which the server adds up, in the client's help
// pages, and in its table of points.
#include <algorithm>

#include "core/text.h"
#include "race/calendar/race_rules.h"
#include "records/events.h"
#include "rules/championships.h"
#include "server/championships.h"
#include "tests/support/game_test.h"

using namespace server;
using namespace RecordF;

namespace {

struct Said {
  const char* phrase;
  bool (*holds)(const Championship&);
};
bool counts_season(const Championship& one) {
  return one.races == Championship::regional && one.score == Championship::points && !one.limits.new_horses;
}
const Said phrases[] = {
    {"GI", [](const Championship& one) { return one.score == Championship::wins; }},
    {"G1", [](const Championship& one) { return one.score == Championship::g1_wins; }},
    {"races in a season", counts_season},
    {"International Races", [](const Championship& one) { return one.races == Championship::international; }},
    {"Medals Races", [](const Championship& one) { return one.races == Championship::medal; }},
    {"The principal is deducted", [](const Championship& one) { return one.races == Championship::bets; }},
    {"enrol at", [](const Championship& one) { return one.among == Championship::kings; }},
    {"racehorses only", [](const Championship& one) { return one.among == Championship::racehorses; }},
    {"stallions and mares only", [](const Championship& one) { return one.among == Championship::breeders; }},
    {"20 races", [](const Championship& one) { return one.limits.races == 20; }},
    {"top 2 scores", [](const Championship& one) { return one.limits.horses_a_trainer == 2; }},
    {"at least 3 races", [](const Championship& one) { return one.limits.wins == 3; }},
    {"moved to stable during the competition", [](const Championship& one) { return one.limits.new_horses; }},
    {"The horse's range shall include", [](const Championship& one) { return one.limits.distance; }},
    {"Double score for Leader and Co-leaders", [](const Championship& one) { return one.limits.position; }},
};

struct Contests : GameTest {
  Contests() { log_in_at("Record"); }
};

// Colours are for the eye.
std::string plain(std::string text) {
  std::string words;
  for (std::size_t i = 0; i < text.size(); ++i) text[i] == PubF::gRGB[0] ? void(++i) : words.push_back(text[i]);
  return words;
}

}  // namespace

TEST_F(Contests, TheHelpPagesSayWhatTheServerCounts) {
  for (const Championship& one : championships) {
    const std::string help = plain(help_of(one.event));
    EXPECT_EQ(category_of(one.event), one.category) << one.event;
    for (const auto& [phrase, holds] : phrases)
      EXPECT_EQ(help.find(phrase) != help.npos, holds(one)) << one.event << ", " << phrase << ": " << help;
  }
}

// The popup's lines: a scheme, a class and whether the race is the region's, for the races that a championship counts.
TEST_F(Contests, ThePointsTableSaysWhatARaceEarns) {
  constexpr int trainers = 1, horses = 2, groups = 3, kings = 5;
  const auto expect = [](int event, const Terms& terms, bool for_region, int scheme, int local) {
    for (int place = 1; place <= 11; ++place)
      EXPECT_EQ(score_of(*championship(event), terms, place, for_region),
                RaceF::getChampAddPoint(scheme, terms.race_class, 0, local, place, -1))
          << "event " << event << ", class " << terms.race_class << ", place " << place;
  };
  const std::pair<int, int> schemes[] = {{5, trainers}, {7, groups},  {8, horses},
                                         {10, horses},  {13, horses}, {19, horses}};
  for (const auto& [event, scheme] : schemes)
    for (int slot = 1; slot <= regional_slots; ++slot) {
      const Terms terms = terms_of({1, {9125, slot}});
      for (const bool for_region : {false, true}) expect(event, terms, for_region, scheme, terms.local || for_region);
    }
  const Terms international = terms_of({all_regions, {9125, 61}});
  expect(world_top_trainer, international, true, trainers, 1);
  expect(world_top_horse, international, true, kings, 0);
}

TEST_F(Contests, OfWinsAreInTheOrderOfTheWinsThatTheyShow) {
  server.world([](const World& world) {
    for (const Championship& one : championships) {
      if (one.score != Championship::wins && one.score != Championship::g1_wins) continue;
      const std::vector<Standing> rows = standings(world, one, 1, count_at(world.now) - 1);
      EXPECT_TRUE(std::ranges::is_sorted(rows, std::greater(), [](const Standing& row) { return row.career.g1; }))
          << one.event;
    }
  });
}
