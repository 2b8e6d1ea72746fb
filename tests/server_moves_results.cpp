// Moves of the long test: collecting what races have brought, also too early, and a second time, which pays nothing.
#include "server/race.h"
#include "server/runs.h"
#include "server/stakes.h"
#include "tests/support/long_play.h"

using namespace server;

namespace {

template <class Kept>
std::optional<Kept> one_of_his_last(LongPlay& play, const std::vector<Kept>& all) {
  std::vector<Kept> his;
  for (auto one = all.rbegin(); one != all.rend() && his.size() < 4; ++one)
    if (one->player == play.player().id && one->region == play.player().region) his.push_back(*one);
  if (his.empty()) return {};
  return play.luck.one_of(his);
}

void expect_first_three(LongPlay& play, const RaceKey& key, const Fields& reply, int field) {
  const Race ran = race_of(play.world(), key);
  for (int place = 1; place <= 3; ++place) EXPECT_EQ(reply.num(field + place), ran.placed(place).number);
}

void fetch_result(LongPlay& play) {
  const auto run = one_of_his_last(play, play.world().runs);
  if (!run) return;
  const bool is_medal = sort_of(run->key) == Sort::medal;
  const Fields reply =
      is_medal ? play.ask("R16", run->horse, medal_number(run->key)) : play.ask("R04", run->horse, run->key.slot);
  ASSERT_EQ(reply.text(0).empty(), has_started(play.world(), run->key));
  if (!reply.text(0).empty()) return;
  expect_first_three(play, run->key, reply, is_medal ? 9 : 97);
  if (run->collected()) {
    EXPECT_EQ(reply.num(is_medal ? 3 : 35), run->place) << "told again";
    return;
  }
  if (is_medal) return play.expect_given({.credits = reply.num(8), .coin = reply.num(4), .gold = reply.num(6)});
  play.expect_given({.credits = reply.num(36), .coin = reply.num(37)});
  play.expect_given({.credits = reply.num(43), .coin = reply.num(44), .gold = reply.num(45)});
  play.expect_paid({.credits = reply.num(40) + reply.num(41), .coin = reply.num(42)});
}

void fetch_payout(LongPlay& play) {
  const auto bet = one_of_his_last(play, play.world().bets);
  if (!bet) return;
  const Fields reply = play.ask("E02", bet->key.slot, server_number(bet->key));
  ASSERT_EQ(reply.text(0).empty(), has_started(play.world(), bet->key));
  if (!reply.text(0).empty()) return;
  expect_first_three(play, bet->key, reply, 27);
  std::int64_t total = 0;
  for (int line = 0; line < 11; ++line) total += int(float(reply.number(6 + line)) * float(reply.num(17 + line)));
  if (!bet->paid) play.expect_given(bet_money(terms_of(bet->key), total));
}

const Moves moves{{"fetch a result", fetch_result}, {"fetch a payout", fetch_payout}};

}  // namespace
