// Moves of the long test: race cards, starts and bets.
#include "server/race.h"
#include "server/stakes.h"
#include "tests/support/long_play.h"

namespace {

server::Slot near_race(LongPlay& play) { return server::next_race(play.world().now) + play.luck.between(-2, 2); }

// Every runner comes once, and the start tells the same places as the card, and as the results.
void look_at_card(LongPlay& play) {
  constexpr int rows = 25, first_row = 26, card_fields = 96;
  const server::Slot slot = near_race(play);
  std::vector<int> places;
  int cursor = 0;
  do {
    const Fields page = play.ask("R02", slot, 0, -1, cursor, 0, 1500);
    if (!page.text(0).empty()) return;
    ASSERT_EQ(page.size(), first_row + card_fields * page.num(rows));
    for (int at = first_row; at < page.size(); at += card_fields) {
      places.push_back(page.num(at + 8));
      EXPECT_EQ(page.num(at), std::ssize(places));
    }
    cursor = page.num(8);
  } while (cursor != 0);
  EXPECT_EQ(std::ssize(places), terms_of(server::race_key(play.player().region, slot)).runners);

  const Fields start = play.ask("R03", slot, 0, 0);
  const server::Race race = race_of(play.world(), server::race_key(play.player().region, slot));
  for (int row = 0; row < std::ssize(places); ++row) {
    EXPECT_EQ(start.num(6 + 12 * row), places[row]);
    EXPECT_EQ(places[row], has_started(play.world(), race.key) ? race.runners[row].place : 0);
  }
}

void look_at_medal_card(LongPlay& play) {
  const Fields card = play.ask("R17", server::medal_number(medal_races_on(play.world()).front()) - play.luck.below(2));
  if (card.text(0).empty()) { EXPECT_EQ(card.size(), 6 + 57 * card.num(5)); }
}

void place_bet(LongPlay& play) {
  const server::Slot slot = play.luck.percent(70) ? server::next_race(play.world().now) : near_race(play);
  const server::Terms terms = terms_of(server::race_key(play.player().region, slot));
  const struct {
    server::BetTexts texts;
    int cost;
  } bets[] = {{{"F01", "B0205"}, terms.runners + 5},
              {{"", "", "B010302", "B020401", "B030107"}, 10},
              {{"0304" + std::string(terms.runners - 2, 'N')}, 7},
              {{"", "", "", "", "", "0204-0106/2/~", "01020304/1/~"}, 28},
              {{"B2501"}, -1},
              {{"", "", "B030101"}, -1},
              {{"", "", "", "", "", "01-02/1/~"}, -1}};
  const auto& [texts, cost] = play.luck.one_of(bets);
  if (!play.ask("E01", slot, 0, texts).text(0).empty()) return;
  EXPECT_GT(cost, 0);
  play.expect_paid(bet_money(terms, cost));
}

const Moves moves{{"look at a card", look_at_card}, {"look at a medal card", look_at_medal_card}, {"bet", place_bet}};

}  // namespace
