// Placing bets: E01.
#include <algorithm>

#include "core/text.h"
#include "server/goods.h"
#include "server/race.h"
#include "server/replies.h"
#include "server/runs.h"
#include "server/stakes.h"
#include "server/tally.h"

namespace server {
namespace {

constexpr int most_units_in_coin = 30;
constexpr std::size_t most_lines = 3;

bool exceeds(const Staked& staked, int cap) {
  for (const auto& pool : staked.units)
    for (const auto& [pick, amount] : pool)
      if (amount > cap) return true;
  return false;
}

bool lines_exceed(const Staked& staked, int cap) {
  return std::ranges::any_of(staked.lines, [=](const std::vector<Line>& lines) {
    return lines.size() > most_lines || std::ranges::any_of(lines, [=](const Line& one) { return one.unit > cap / 3; });
  });
}

// New stakes join those that he has on the race, and all of them are told.
Record place_bet(Request& request) {
  World& world = request.world;
  Player& player = *request.player;
  const auto key = race_key(player.region, request.own.whole(0), request.own.whole(1));
  if (!key || !has_closed(world, *key)) return refused(1);
  if (has_started(world, *key)) return refused(2);

  const Terms terms = race_of(world, *key).terms;
  BetTexts sent;
  request.own.go_to(3);
  for (std::string& text : sent) text = request.own.text();
  const auto added = read_stakes(sent, terms.runners);
  if (!added || added->cost() == 0) return status("S");

  Bet* bet = find_bet(world, player, *key);
  const BetTexts held = bet ? bet->stakes : BetTexts{};
  Staked all = read_stakes(held, terms.runners).value();
  all += *added;
  const Goods price = bet_money(terms, added->cost());
  const int cap = price.coin > 0 ? most_units_in_coin : most_bet_units;
  if (exceeds(all, cap)) {
    Record reply = refused(4);
    add(reply, held, most_bet_units, unused);
    return reply;
  }
  if (lines_exceed(all, cap)) return refused(6).add(most_bet_units).add(unused);
  if (!pay(player, price))
    return price.coin > 0 ? refused(8).add(player.wallet.coin) : refused(3).add(player.wallet.credits);

  if (!bet) {
    const bool newcomer = champion_level(world, player.id) == 0;
    bet =
        &world.bets.emplace_back(Bet{.key = *key, .player = player.id, .region = player.region, .newcomer = newcomer});
  }
  bet->stakes = write_stakes(all);
  return accepted(player.wallet.credits, player.wallet.coin, bet->stakes);
}

// On the winner of the race that he has still to collect
void prepare(World& world, Player& player) {
  for (const Run& run : world.runs) {
    if (run.player != player.id || run.collected() || !has_started(world, run.key)) continue;
    const Race ran = race_of(world, run.key);
    if (!pay(player, bet_money(ran.terms, 5))) return;
    world.bets.push_back({run.key, player.id, player.region, {"B" + two_digits(ran.placed(1).number) + "05"}});
  }
}

}  // namespace

Feature bets_feature() {
  return {
      .rows =
          {
              {"E01", race, "vldup..........ct", place_bet},
          },
      .far_along = prepare,
  };
}

}  // namespace server
