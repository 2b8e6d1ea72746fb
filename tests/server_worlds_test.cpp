// A month in many worlds, with players who try to get rich by other ways than racing. They ask the server's own
// answers, without a network.
#include <gtest/gtest.h>

#include <algorithm>

#include "server/account.h"
#include "server/championships.h"
#include "server/clock.h"
#include "server/computer.h"
#include "server/far_along.h"
#include "server/goods.h"
#include "server/groups.h"
#include "server/missions.h"
#include "server/race.h"
#include "server/runs.h"
#include "server/settle.h"
#include "tests/support/server_answers.h"

using namespace server;

namespace {

constexpr int worlds = 100, shards = 10, days = 30;
constexpr std::int64_t first_count = 9125;

class Month {
 public:
  explicit Month(int seed) : luck_(seed, "month"), world_(new_world(seed)) {
    settle(world_, start_of(first_count) + hour);
    id_ = sign_up(world_, "Ann Other", luck_.between(1, regions)).id;
    player().tutorial = 0;
  }

  void play() {
    for (int day_number = 0; day_number < days; ++day_number) {
      settle(world_, world_.now + day);
      ask("U21", gift_day(world_, player()));
      spend();
      if (day_number % 10 == 5) race();
      if (day_number % 10 == 7) found_and_leave();
    }
    settle(world_, world_.now + 2 * count_length);
    EXPECT_GE(trainer_career(world_, id_).first, 3) << "he has raced";
    expect_prizes_where_he_can_use_them();
  }

 private:
  Player& player() { return world_.players.at(id_); }

  Fields ask(std::string_view code, const auto&... own) { return ::ask(world_, id_, code, own...); }

  // In coins, as medals are changed; with what waits in the gift box, and without horses, which nobody buys
  std::int64_t wealth() {
    Goods all = player().wallet;
    for (const Gift& gift : world_.gifts)
      if (gift.receiver == id_ && !gift.taken) all += gift.goods;
    return all.credits + 10 * (all.coin + all.gold);
  }

  void spend() {
    constexpr int for_diamonds = 1, for_coins = 2;
    const std::int64_t before = wealth();
    ask("B02", 1, luck_.between(for_diamonds, for_coins), 0);
    std::map<std::pair<int, int>, std::vector<Id>> alike;
    for (const Horse* const horse : horses_in(world_, player(), Place::ranch, player().region))
      alike[{horse->kind, horse->stars}].push_back(horse->id);
    for (const auto& [kind, ids] : alike)
      if (ids.size() >= 5) ask("B09", ids[0], ids[1], ids[2], ids[3], ids[4]);
    EXPECT_LE(wealth(), before);
  }

  // A horse that can hardly lose wins what a race pays, and no more.
  void race() {
    Horse& horse = horse_for(world_, player(), Place::ranch, "Ace", {.kind = all_rounder, .stars = 6});
    if (!move(world_, horse, Place::stable)) return;
    horse.stars = 20;
    player().rested = {};
    for (int ahead = 3; ahead < 12; ahead += 3) {
      const RaceKey key = race_key(player().region, next_race(world_.now) + 3);
      if (sort_of(key) != Sort::regional || !meets_conditions(world_, horse, key)) continue;
      const std::int64_t before = wealth(), pending = std::ssize(world_.gifts);
      if (enter(world_, horse, key, horse.jockeys.front()) != Entry::made) continue;
      settle(world_, start_of(key.slot));
      const auto won = collect(world_, horse.id, key);
      ASSERT_TRUE(won);
      if (std::ssize(world_.gifts) == pending) {
        EXPECT_LE(wealth(), before + won->prize.credits + 10 * won->prize.coin);
      }
    }
  }

  void found_and_leave() {
    player().wallet += {.coin = 20};
    const std::int64_t before = wealth();
    const Id group = found_group(world_, player(), "Club " + std::to_string(world_.next_id)).id;
    player().wallet -= {.coin = 20};
    settle(world_, world_.now + 5 * minute);
    for (const Id applicant : std::vector(world_.groups.at(group).applicants)) ask("N05", group, applicant);
    const Goods& funds = world_.groups.at(group).funds;
    ask("N12", group, funds.gold / 11, funds.credits / 11, funds.coin / 11);
    for (const Member& member : std::vector(world_.groups.at(group).members)) ask("N10", group, member.id);
    ask("N11", group);
    EXPECT_FALSE(world_.group_of(id_));
    EXPECT_LT(wealth(), before) << "founding has paid";
  }

  void expect_prizes_where_he_can_use_them() {
    for (const auto& [id, horse] : world_.horses)
      EXPECT_TRUE(is_open(world_.players.at(horse.owner), horse.region)) << horse.name;
    for (const Title& title : world_.titles)
      if (title.owner == id_) { EXPECT_TRUE(title.region == all_regions || is_open(player(), title.region)); }
  }

  Luck luck_;
  World world_;
  Id id_ = 0;
};

struct HundredWorlds : testing::TestWithParam<int> {};

}  // namespace

TEST_P(HundredWorlds, KnowNoWayToMoneyButPlaying) {
  for (int seed = 1 + GetParam(); seed <= worlds && !HasFailure(); seed += shards) {
    SCOPED_TRACE("world " + std::to_string(seed));
    Month(seed).play();
  }
}
INSTANTIATE_TEST_SUITE_P(Shards, HundredWorlds, testing::Range(0, shards));

// The seasons are added up race by race, as the lists of each season are.
TEST(Careers, AreTheSumsOfTheirSeasons) {
  constexpr int region = 2, seasons = 12;
  World world = new_world(7);
  settle(world, start_of(first_count) - 1);  // each season ends with the next second
  const auto standings_of = [&](Championship::Who who) {
    return season_standings(world, who, region, count_at(world.now));
  };
  const auto career_of_row = [&](Championship::Who who, Id id) {
    return who == Championship::trainers ? trainer_career(world, id) : horse_career(world, id);
  };
  for (const auto who : {Championship::trainers, Championship::horses}) {
    std::map<Id, Career> before, since;
    for (int season = 0; season < seasons; ++season) {
      settle(world, world.now + count_length);
      for (const Standing& row : standings_of(who)) {
        if (!before.contains(row.id)) {
          before[row.id] = career_of_row(who, row.id);
          continue;
        }
        since[row.id] += row.career;
        const Career now = career_of_row(who, row.id);
        EXPECT_EQ(now.g1 - before[row.id].g1, since[row.id].g1) << row.id;
        EXPECT_EQ(now.points - before[row.id].points, since[row.id].points) << row.id;
        EXPECT_EQ(now.first - now.international - before[row.id].first + before[row.id].international,
                  since[row.id].first)
            << row.id;
      }
    }
  }
}
