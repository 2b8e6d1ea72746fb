// A player who keeps books: what the lists, the records and his group tell of him is the sum of what has happened.
#include <gtest/gtest.h>

#include "server/account.h"
#include "server/championships.h"
#include "server/clock.h"
#include "server/computer.h"
#include "server/far_along.h"
#include "server/race.h"
#include "server/runs.h"
#include "server/settle.h"
#include "state/race_class.h"
#include "tests/support/server_answers.h"

using namespace server;

namespace {

struct Book {
  std::int64_t points = 0, g1 = 0, g2 = 0, g3 = 0;
  bool operator==(const Book&) const = default;
};
std::ostream& operator<<(std::ostream& out, const Book& one) {
  return out << one.points << " points, " << one.g1 << " + " << one.g2 << " + " << one.g3 << " wins";
}

struct Books : testing::Test {
  Books() {
    settle(world, start_of(9125) - hour);
    far_along(world, sign_up(world, "Ann Other", 1));
    settle(world, start_of(9125) + 1);
  }

  Fields ask(std::string_view code, const auto&... own) { return ::ask(world, id, code, own...); }

  // In a list that may have pages, the field behind his id
  int find_own(Fields& list, std::string_view code) {
    for (int cursor = 1; cursor != 0; cursor = list.num(1)) {
      list = ask(code, cursor);
      for (int field = 1; field < list.size(); ++field)
        if (list.whole(field) == id) return field + 1;
    }
    return 0;
  }

  Book told_by_the_office() {
    constexpr int points = 29, g1 = 32;
    const Fields told = ask("U17", 1);
    return {told.whole(points), told.whole(g1), told.whole(g1 + 1), told.whole(g1 + 2)};
  }

  Book told_by(std::string_view code, int points, int g1) {
    Fields list("");
    const int own = find_own(list, code);
    if (own == 0) return {};
    return {points < 0 ? 0 : list.whole(own + points), list.whole(own + g1), list.whole(own + g1 + 1),
            list.whole(own + g1 + 2)};
  }

  // What he has written down himself, of his whole life and of this season
  void write_down(const RaceKey& key, int place, bool for_region) {
    const Terms terms = terms_of(key);
    season.points += points_of(terms, place, for_region);
    if (place != 1) return;
    for (Book* const book : {&season, &life})
      ++(terms.race_class == RaceClass::g1 ? book->g1 : terms.race_class == RaceClass::g2 ? book->g2 : book->g3);
  }

  void expect_all_to_agree() {
    const Book office = told_by_the_office(), ranking = told_by("D51", -1, 3), champions = told_by("D03", 2, 5);
    const Fields members = ask("N08", world.group_of(id)->id);
    constexpr int own_record = 18, season_points = 35;  // he leads it, and so comes first
    EXPECT_EQ(office.points, season.points);
    EXPECT_EQ((Book{0, office.g1, office.g2, office.g3}), life);
    EXPECT_EQ(ranking, life);
    EXPECT_EQ(champions, season);
    EXPECT_EQ((Book{0, members.whole(2 + own_record), members.whole(3 + own_record), members.whole(4 + own_record)}),
              life);
    EXPECT_EQ(members.whole(2 + season_points - 1), season.points);
  }

  void expect_card_to_know_the_group(Slot slot) {
    constexpr int first_runner = 26, group = 80, long_enough = 100000;  // people's runners come first
    const Fields card = ask("R02", slot, 0, 0, 0, 0, long_enough), page = ask("N01");
    constexpr int number = 2, wins = 14;
    EXPECT_EQ(card.whole(first_runner + group), page.whole(number));
    for (const int international_then_g1 : {0, 1})
      EXPECT_EQ(card.whole(first_runner + group + 5 + international_then_g1), page.whole(wins + international_then_g1));
  }

  World world = new_world(3);
  const Id id = first_person;
  Book life, season;
};

}  // namespace

TEST_F(Books, AgreeWithEveryListAfterEachRaceOfASeason) {
  const Book before = told_by_the_office();
  life = {0, before.g1, before.g2, before.g3};
  Horse& horse = stabled(world, world.players.at(id), 1);
  horse.age = 3 * year;
  for (int raced = 0; world.now < start_of(9126) - hour;) {
    const RaceKey key = race_key(1, next_race(world.now) + 2);
    horse.stars = raced % 3 == 2 ? 1 : 20;  // he does not always win
    world.players.at(id).rested = {};
    const bool for_region = raced % 2 == 0;
    const bool is_entered = meets_conditions(world, horse, key) &&
                            enter(world, horse, key, horse.jockeys.front(), for_region) == Entry::made;
    settle(world, start_of(key.slot));
    if (!is_entered) continue;
    ++raced;
    ASSERT_EQ(ask("R04", horse.id, key.slot).text(0), "");
    write_down(key, race_of(world, key).runner_of(horse.id)->place, for_region);
    SCOPED_TRACE("slot " + std::to_string(key.slot.number));
    expect_all_to_agree();
    expect_card_to_know_the_group(key.slot);
    if (HasFailure()) return;
  }
  settle(world, start_of(9126) - minute);
  SCOPED_TRACE("the next race is of the next season");
  expect_all_to_agree();
}

// The game was closed for a week.
TEST_F(Books, AgreeAfterAWeekAway) {
  settle(world, world.now + 7 * day);
  const Book office = told_by_the_office();
  life = {0, office.g1, office.g2, office.g3};
  expect_all_to_agree();
  EXPECT_EQ(office.points, 0);

  const Fields events = ask("R06", 1), group = ask("N01");
  for (const Championship& one : championships) {
    const std::vector<Standing> last = standings(world, one, 1, count_at(world.now) - 1);
    if (last.empty() || one.who != Championship::trainers) continue;
    bool is_named = false;
    for (int field = 0; field < events.size(); ++field) is_named |= events.decoded(field) == name_of(world, last[0].id);
    EXPECT_TRUE(is_named) << "the winner of event " << one.event;
    EXPECT_GE(trainer_career(world, last[0].id).first, last[0].career.first);
  }
  const Fields mails = ask("M01", 0, 0, 0);
  EXPECT_EQ(mails.whole(2) + mails.whole(3) + mails.whole(4), mails.whole(5)) << "as many letters as the badge says";
}
