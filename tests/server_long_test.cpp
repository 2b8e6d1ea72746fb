// What must hold in the stand-in's world, whatever is played. The moves are in server_moves_*.cpp.
#include <algorithm>
#include <set>

#include "server/championships.h"
#include "server/clock.h"
#include "server/computer.h"
#include "server/far_along.h"
#include "server/mail.h"
#include "server/race.h"
#include "server/runs.h"
#include "server/settle.h"
#include "tests/support/long_play.h"

using namespace server;

namespace {

// Prizes may crowd a ranch; they wait there unseen.
void expect_places(const World& world, const Player& player) {
  EXPECT_GE(free_places(world, player, Place::farm, player.region), 0);
  for (int region = 1; region <= regions; ++region) {
    std::set<int> stalls;
    for (const Horse* const horse : horses_in(world, player, Place::stable, region)) {
      EXPECT_TRUE(horse->stall >= 1 && horse->stall <= player.holdings[region].stalls) << horse->stall;
      EXPECT_TRUE(stalls.insert(horse->stall).second) << "two in stall " << horse->stall;
    }
  }
}

void expect_horses(const World& world, const World& before) {
  for (const auto& [id, horse] : world.horses) {
    const Player& owner = world.players.at(horse.owner);
    EXPECT_EQ(horse.stall != 0, horse.place == Place::stable);
    const auto old = before.horses.find(id);
    const bool came = old == before.horses.end() ? !horse.unseen : old->second.place != horse.place;
    EXPECT_TRUE(!came || free_places(world, owner, horse.place, horse.region) >= 0) << id << " overfills its place";
  }
  for (const auto& [id, horse] : before.horses) EXPECT_TRUE(world.horses.contains(id)) << id << " has vanished";
}

std::string card_of(const World& world, const Race& race) {
  Record card;
  std::set<int> places, stalls;
  for (const Runner& runner : race.runners) {
    add(card, runner.horse, runner.jockey, runner.bet_points, runner.place, horse_of(world, race, runner).speed);
    places.insert(runner.place);
    stalls.insert(runner.stall);
  }
  EXPECT_EQ(std::ssize(places), race.terms.runners);
  EXPECT_EQ(*places.rbegin(), race.terms.runners);
  EXPECT_EQ(places, stalls);
  return card.text();
}

void expect_races(const World& world, std::map<std::int64_t, std::string>& cards) {
  for (const Run& run : world.runs) {
    EXPECT_EQ(run.closed, has_closed(world, run.key));
    EXPECT_TRUE(run.collected() || world.horses.at(run.horse).place == Place::stable);
    if (!run.closed || run.key.slot.count < count_at(world.now) - 1) continue;
    const Race ran = race_of(world, run.key);
    const std::string card = card_of(world, ran);
    EXPECT_EQ(cards.emplace(server_number(run.key), card).first->second, card) << "a race has changed";
    EXPECT_TRUE(!run.collected() || run.place == ran.runner_of(run.horse)->place);
  }
}

void expect_records(const World& world, const Player& player) {
  const std::int64_t count = count_at(world.now);
  int races = 0, points = 0, ranked = 0;
  for (const Run& run : world.runs) {
    if (run.player != player.id) continue;
    races += run.collected() && sort_of(run.key) != Sort::medal;
    if (run.key.region == player.region && run.key.slot.count == count && has_started(world, run.key))
      points += points_of(terms_of(run.key), race_of(world, run.key).runner_of(run.horse)->place, run.for_region);
  }
  for (const int event : {2, top_trainer})  // of newcomers, and of the others
    for (const Standing& row : standings(world, *championship(event), player.region, count))
      if (row.id == player.id) ranked += row.career.points;
  EXPECT_EQ(trainer_career(world, player.id).races, races);
  EXPECT_EQ(ranked, points);
}

void expect_company(const World& world) {
  std::set<Id> members;
  for (const auto& [id, one] : world.groups) {
    EXPECT_EQ(std::ranges::count(one.members, Member::leader, &Member::position), 1) << one.name;
    for (const Member& member : one.members)
      EXPECT_TRUE(members.insert(member.id).second) << member.id << " is in two groups";
  }
  for (const auto& [id, player] : world.players)
    for (const Id friend_id : player.friends)
      EXPECT_TRUE(is_computer(friend_id) || std::ranges::count(world.players.at(friend_id).friends, id) == 1);
}

void expect_one_jump_like_many_steps(World jumping) {
  Player& player = jumping.players.begin()->second;
  player.region = 1;
  player.rested = {};
  player.wallet.credits += 100;
  player.holdings[1].stalls = 99;
  Horse& horse = horse_for(jumping, player, Place::stable, "Last");
  ASSERT_EQ(enter(jumping, horse, {1, {count_at(jumping.now) + 1, 30}}, horse.jockeys.front()), Entry::made);
  send_mail(jumping, {.receiver = first_computer, .sender = player.id, .type = Mail::personal});
  World stepping = jumping;
  const Seconds end = jumping.now + 3 * count_length;
  settle(jumping, end);
  while (stepping.now < end) settle(stepping, std::min(stepping.now + 97, end));
  EXPECT_TRUE(jumping == stepping);
  EXPECT_TRUE(jumping.dues.empty() && jumping.runs.back().closed);
}

}  // namespace

// In each round every move is made once, in a drawn order.
TEST(LongPlay, LeavesTheWorldSound) {
  constexpr int rounds = 12, counts = 4;
  std::vector<Move> moves;
  for (const auto& [name, make] : Moves::all()) moves.push_back({name, make});
  const int size = static_cast<int>(moves.size()), pause = counts * count_length / (rounds * size);
  LongPlay play;
  std::map<std::int64_t, std::string> cards;
  for (int made = 0; made < rounds * size && !HasFailure(); ++made) {
    const int next = made % size;
    std::swap(moves[next], moves[play.luck.between(next, size - 1)]);
    SCOPED_TRACE("move " + std::to_string(made) + ": " + std::string(moves[next].name));
    play.begin_move(play.luck.below(2 * pause));
    const World before = play.world();
    moves[next].make(play);
    play.expect_wallets();
    expect_horses(play.world(), before);
    for (const auto& [id, player] : play.world().players) expect_places(play.world(), player);
    expect_races(play.world(), cards);
    expect_records(play.world(), play.player());
    expect_company(play.world());
    if (play.luck.percent(15)) play.expect_kept();  // reading is slow in a build that is not optimised
  }
  expect_one_jump_like_many_steps(play.world());
}
