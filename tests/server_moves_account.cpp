// Moves of the long test: the account, and the way to the home screen.
#include "server/horse.h"
#include "state/prices.h"
#include "tests/support/long_play.h"

namespace {

void change_silks(LongPlay& play) {
  std::array<int, 12> silks{};
  for (int& value : silks) value = play.luck.between(1, 20);
  const Fields reply = play.ask("U05", silks);
  if (reply.text(0).empty()) play.expect_paid({.coin = PubF::gChangeShirtCoin});
}

// There and back, so that the other moves find his horses.
void visit_region(LongPlay& play) {
  const int home = play.player().region, region = play.luck.between(0, 7);
  play.ask("U17", region);
  if (play.ask("U18", region).text(0).empty()) play.expect_paid({.coin = PubF::gOpenRegionCoin});
  const int told = play.ask("R10").num(1);
  EXPECT_EQ(told, play.player().region);
  play.ask("U17", home);
}

void go_home(LongPlay& play) {
  play.ask("R09", 1);
  play.ask("U09", 0);
  int horses = 0;
  server::Id last = 0;
  do {
    const Fields page = play.ask("H01", last, 2000);
    ASSERT_EQ(page.size(), 4 + 145 * page.num(2));
    horses += page.num(2);
    last = page.whole(3);
  } while (last != 0);
  EXPECT_EQ(horses, count_in(play.world(), play.player(), server::Place::stable, play.player().region));
}

// Both players want the same two ids: no id may ever belong to two.
void link_or_unlink(LongPlay& play) {
  play.luck.percent(30) ? play.ask("U15") : play.ask("U14", play.luck.between(1, 2));
  EXPECT_TRUE(play.player().social_id.empty() || play.player().social_id != play.other_player().social_id);
}

void unlock_secretary(LongPlay& play) {
  const int points = play.luck.between(90, 110);
  play.change([&](server::World&, server::Player& player) { player.secretary_points = points; });
  if (play.ask("U26").text(0).empty()) play.expect_paid({.gold = 5});
  EXPECT_GE(play.player().secretary_points, 0);
  EXPECT_LE(play.player().secretaries, 8);
}

const Moves moves{{"link or unlink", link_or_unlink},
                  {"unlock a secretary", unlock_secretary},
                  {"change silks", change_silks},
                  {"visit a region", visit_region},
                  {"go home", go_home}};

}  // namespace
