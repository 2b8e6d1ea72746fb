// The player who is far along has what the tests of all screens count on: in every region, at every time of day.
#include <gtest/gtest.h>

#include <algorithm>

#include "server/account.h"
#include "server/badges.h"
#include "server/blocks.h"
#include "server/clock.h"
#include "server/computer.h"
#include "server/far_along.h"
#include "server/group_records.h"
#include "server/missions.h"
#include "server/runs.h"
#include "server/settle.h"
#include "tests/support/bare_client.h"

using namespace server;

namespace {

void expect_horses(World& world, const Player& player) {
  const Career champion = horse_career(world, stabled(world, player, 1).id);
  EXPECT_GE(champion.first, 10);
  EXPECT_GE(champion.g1, 5);
  EXPECT_FALSE(pending_run(world, stabled(world, player, 1).id, Sort::regional));
  const Run* const ran = pending_run(world, stabled(world, player, 2).id, Sort::regional);
  const Run* const ahead = pending_run(world, stabled(world, player, 3).id, Sort::regional);
  ASSERT_TRUE(ran && ahead);
  EXPECT_TRUE(has_started(world, ran->key));
  EXPECT_FALSE(has_closed(world, ahead->key));
  for (const Place place : {Place::ranch, Place::farm, Place::foal, Place::legend})
    EXPECT_GT(count_in(world, player, place, player.region), 0);
  EXPECT_EQ(free_places(world, player, Place::stable, player.region), 1);
}

// Also once the last race is collected
void expect_one_record(World world, const Player& player) {
  const Run ran = *pending_run(world, stabled(world, player, 2).id, Sort::regional);
  ASSERT_TRUE(collect(world, ran.horse, ran.key));
  const Group& his = *world.group_of(player.id);
  EXPECT_EQ(career_for(world, his, his.members.front()), trainer_career(world, player.id));
}

void expect_company(const World& world, const Player& player) {
  const Badges badges = badges_of(world, player);
  for (const int badge : {badges.group_actions, badges.friend_requests, badges.foals, badges.gifts, badges.system_mails,
                          badges.personal_mails, badges.group_mails, badges.missions})
    EXPECT_GT(badge, 0);
  EXPECT_EQ(world.position_of(player.id), Member::leader);
  EXPECT_EQ(std::ranges::count(world.bets, player.id, &Bet::player), 1);
  EXPECT_EQ(gift_days_claimed(world, player)[gift_day(world, player) - 1], '1');
  EXPECT_EQ(player.tutorial, 0);
}

}  // namespace

TEST(FarAlong, HasItAllEverywhereAndAlways) {
  for (int i = 0; i < 12; ++i) {
    SCOPED_TRACE(i);
    World world = new_world(i);
    const Seconds now = start_of(Slot{9000 + i, 1} + i * 63 / 11) + 7;
    settle(world, now);
    for (const char* const name : {"First", "Second"}) {
      Player& player = sign_up(world, name, i % regions + 1);
      far_along(world, player);
      EXPECT_EQ(world.now, now);
      expect_horses(world, player);
      expect_company(world, player);
      expect_one_record(world, player);
    }
  }
}

TEST(FarAlong, IsHowANewAccountBeginsOnRequest) {
  Server running({.far_along = true});
  const Fields reply = BareClient{running, nullptr, start_of(9125)}.ask("U01", "English", 0, "", Encoded{"Ann"}, 4,
                                                                        std::array<int, 12>{}, "Android", "mine");
  EXPECT_EQ(reply.text(0), "");
  EXPECT_EQ(reply.text(1), "0") << "no tutorial";
  running.world([](World& world) { expect_horses(world, world.players.at(first_person)); });
}
