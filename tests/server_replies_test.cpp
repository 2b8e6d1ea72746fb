// The replies on the way to the home screen, by the positions of their fields. The world is set up so that neighbours
// differ: zeros could not show a swapped field.
#include <gtest/gtest.h>

#include "server/account.h"
#include "server/computer.h"
#include "server/far_along.h"
#include "server/goods.h"
#include "server/groups.h"
#include "server/mail.h"
#include "server/runs.h"
#include "server/settle.h"
#include "tests/support/bare_client.h"

using namespace server;

namespace {

constexpr std::int64_t count = 9125;
constexpr Seconds now = start_of(count) + 1000;  // slot 6 is next

struct ServerReplies : testing::Test {
  void prepare(const std::function<void(World&, Player&)>& how, int region = 1) {
    player = running.world([&](World& world) {
      settle(world, now);
      Player& made = sign_up(world, "Ann Other", region);
      how(world, made);
      return made;
    });
  }
  void ask(std::string_view code, const auto&... own) {
    reply = BareClient{running, &player, now}.ask(code, own...);
    ASSERT_EQ(reply.text(0), "");
  }
  // Positions count from behind the status.
  void expect_from(int position, const auto&... values) {
    Record expected, told;
    add(expected, values...);
    for (int i = 0; i < Fields(expected.text()).size(); ++i) told.add(reply.text(position + 1 + i));
    EXPECT_EQ(replaced(told.text(), PubF::gSep, ","), replaced(expected.text(), PubF::gSep, ","))
        << "from " << position;
  }
  Server running;
  Player player;
  Fields reply{""};
};

// In region 1 slot 1 is GIII, slot 2 GII and slot 7 GI; medal races are GII and GI by turns.
void add_runs(World& world, const Horse& horse) {
  const struct {
    int region, slot, place, times;
  } runs[] = {{all_regions, 61, 1, 1},
              {1, 7, 1, 2},
              {1, 2, 1, 3},
              {1, 1, 1, 4},
              {1, 3, 2, 5},
              {1, 3, 3, 6},
              {1, 3, 4, 7},
              {1, 3, 12, 8},
              {medal_races, 5, 1, 1},
              {medal_races, 1, 1, 2},
              {medal_races, 1, 2, 4},
              {medal_races, 1, 3, 5},
              {medal_races, 1, 4, 6}};
  std::int64_t past = count;
  for (const auto& [region, slot, place, times] : runs)
    for (int i = 0; i < times; ++i)
      world.runs.push_back({.key = {region, {--past, slot}},
                            .player = horse.owner,
                            .horse = horse.id,
                            .region = 1,
                            .jockey = 70,
                            .closed = true,
                            .place = place});
}

void add_belongings(World& world, Player& one) {
  one.wallet = {11, 12, 13, {0, 21, 22, 23, 24, 25, 26, 27, 28}, 29};
  one.farm_places = 9;
  one.holdings[1] = {
      .stalls = 15, .ranch_places = 80, .weather_count = 77, .horses_bought = 66, .free_horse_from = now + 55};
  one.packages_from = {{1, 0}, {2, now + 52}, {3, now + 53}, {4, now + 54}};
  world.purchases.push_back({one.id, 2, 899});
  for (const auto& [place, horses] :
       {std::pair(Place::legend, 1), {Place::foal, 2}, {Place::farm, 1}, {Place::stable, 4}, {Place::ranch, 5}})
    for (int i = 0; i < horses; ++i) horse_for(world, one, place, "Any", {.stars = 3});
  give(world, one, {.five_star_horses = 1});
  stabled(world, one, 2).king_count = count;
  add_runs(world, stabled(world, one, 1));
}

void add_company(World& world, Player& one) {
  Group& his = found_group(world, one, "Club");
  his.applicants = {first_computer + 16, first_computer + 17, first_computer + 18};
  one.friends = {first_computer + 1, first_computer + 2};
  world.messages.push_back({world.new_id(), his.id, first_computer});
  for (int type = 1; type <= 3; ++type)
    for (int i = 0; i < 3 + 2 * type; ++i) send_mail(world, {.receiver = one.id, .type = type});
  int times = 0;
  for (const int event : {5, 8, 22, 19, 9, 4, 6, 7})
    world.titles.insert(world.titles.end(), ++times, {event, 1, count - 1, event == 6 || event == 7 ? his.id : one.id});
}

}  // namespace

TEST_F(ServerReplies, Login) {
  prepare([](World& world, Player& one) {
    add_belongings(world, one);
    add_company(world, one);
    one.silks = {31, 32, 33, 34, 35, 36, 37, 38, 39, 40, 41, 42};
    one.social_id = "social";
    one.tutorial = 210;
    one.server_local = 3;
    one.room = one.free_regions = 2;
    one.secretaries = 4;
    one.secretary_points = 45;
    one.special_points = 46;
    one.rested = {count, 47};
    one.joined = now - 9 * day;
    one.days_claimed = {1, 8};
    one.may_transfer = one.own_password = true;
    did(world, one, Deed::set_password);
  });
  ask("U01", "English", player.id, player.password, "", 1, player.silks, "Android", "device");
  const World world = running.world([](World& all) { return all; });
  const auto port = [&](Port which) { return running.port(which); };
  const char* const here = "127.0.0.1";
  expect_from(0, 210, here, port(game), port(payment), port(payment) + 2, here, port(record), port(group), port(other));
  expect_from(9, port(race), port(horse_market), port(training), port(ranch), here, port(chat), 0, 0, 0, 0, 3, 4);
  constexpr int k = 29, p = k + 87, m = p + 40;
  expect_from(k, player.id, "social", player.password, world.players.at(player.id).login_code, Encoded{"Ann Other"}, 4,
              45, 1);
  expect_from(k + 9, 13, 11, 12, 46, count, 47, 60, 2, 1, 1, player.silks, "8.99");
  expect_from(k + 36, 1, 3, 9, 36, 1, 2, 3, 4, 10, 5, 6, 7, 8);
  expect_from(k + 49, 1, 2, 3, 4, 5, 6, 7, 8, "010207", 0, 18, 0, 1, 2, 0, 3, 4, 5, 6);
  expect_from(k + 68, world.group_of(player.id)->id, 9, 3, 1, 2, 1, 6, 7, 9, 1, 0, 3, "0100000");
  expect_from(k + 83, 99, count, 1, "");
  expect_from(p, "Y", 2, 4, 15, 5, 80, 1, count, std::string(64, 'Z'), 0, 36, 1, 2, 3, 4, 10, 5, 6, 7, 8);
  expect_from(p + 20, "", "010207", 0, 66, 1, 2, 0, 0, 77, 0, "", 55, 54, "~1~", 52, 53, 0);
  expect_from(p + 38, 1, 1);
  expect_from(m, 21, 22, 23, 24, 25, 26, 27, 28, 29, "1", day, 0, 1, 0, 1);
  expect_from(m + 16, "", 0, 2);
  EXPECT_GT(reply.num(m + 15 + 1), reply.num(p + 37 + 1)) << "his rank in the world, and in the region";
  EXPECT_EQ(reply.size(), 1 + m + 19);
}

TEST_F(ServerReplies, HorseRecord) {
  Id id = 0;
  prepare([&](World& world, Player& one) {
    const Id father = horse_for(world, one, Place::farm, "Sire", {.kind = 3}).id;
    Horse& horse = horse_for(world, one, Place::stable, "Ace", {.kind = 4, .stars = 5, .born = 1});
    horse = {.id = horse.id,
             .owner = one.id,
             .place = Place::stable,
             .region = 1,
             .stall = 3,
             .name = "Ace",
             .comment = "Good",
             .renamed = true,
             .kind = 4,
             .stars = 5,
             .female = true,
             .born = 1,
             .father = father,
             .age = 3900,
             .rating = 111,
             .weight = 1033,
             .speed = 71,
             .power = 72,
             .fit = 73,
             .allowance = 7,
             .thirst = 2,
             .style = 4,
             .skills = {0, 70, 22, 23, 24, 25, 26, 27, 28, 29, 30, 50, 32},
             .gear = {1, 2, 3, 4},
             .colours = {11, 12, 13, 14, 15, 16},
             .trainings = "5H",
             .sessions = 19,
             .trained = {count, 4},
             .fed = {count - 1, 5},
             .jockeys = {7, 170},
             .scouted = 4,
             .king_count = count};
    id = horse.id;
    add_runs(world, horse);
    for (const RaceKey key : {RaceKey{1, {count, 20}}, {all_regions, {count, 62}}, {medal_races, {count, 9}}})
      EXPECT_EQ(enter(world, horse, key, 100 + key.slot.number), Entry::made);
  });
  ask("H01", 0, 4000);
  constexpr int at = 3;
  expect_from(0, 1, 1, 0, id, 3, Encoded{"Ace"}, 1, count, 20, 120, count, 62, 162, count * 16 + 2, 109);
  expect_from(at + 12, count - 1, 61, count, 4, count - 1, 5, 19, 111, 3, 300, 36, "F", "21260", 1033, 1040, 1060);
  expect_from(at + 33, 71, 72, 7, 0, 1600, 1400, 1800, 4);
  expect_from(at + 44, 73, 2, 70, 22, 23, 24, 25, 26, 27, 28, 29, 30, 50, 32, 20);
  expect_from(at + 71, 800, 70, "23456789AC", 7, 1, 1, 2, 11, 3, 4, 12, 13, 14, 15, 16, 10, 10, 10, 10);
  expect_from(at + 91, Encoded{"Sire"}, id - 1, 3);
  expect_from(at + 97, "5H", 0, 0, Encoded{"Good"}, 4, 5, 0, count, "00000000", 0, 1, 2, 3, 4, 10, 5, 6, 7, 8);
  expect_from(at + 119, "R", 0, 0, "", "", 18, 0, 1, 2, 0, 3, 4, 5, 6, "007170", 4);
  expect_from(at + 136, 1, 0, 0, 0, 0, 0, 99, 0, 0);
  EXPECT_TRUE(reply.text(at + 117 + 1).ends_with("7103C070"));
  EXPECT_EQ(reply.size(), 1 + at + 145);
}

TEST_F(ServerReplies, RaceListIsOfThePortsRegion) {
  prepare([](World&, Player&) {}, 2);
  ask("R09", 1);
  expect_from(0, 2, "~146001~~146002~~146003~~146004~", 3, 1, 1, 0, 10);
  constexpr int points = 3 + 3 * 21, weather = points + 1 + 8 * 15, dates = weather + 3 + 200;
  expect_from(points, 8, 1, 6, 0, 10, 6, 4, 2, 1, 0);
  expect_from(points + 1 + 7 * 15, 2, 8, 1, 60, 36, 24, 12, 6, 0);
  expect_from(weather, 200, count + 1, 42);
  expect_from(dates, 15, 1, -1000, count_length - 1000, 0);
  EXPECT_EQ(reply.size(), 1 + dates + 1 + 15 * 4);
}

TEST_F(ServerReplies, Events) {
  prepare([](World&, Player&) {});
  ask("U09", 0);
  expect_from(0, -17, 224, count);
  expect_from(20 + 6 * 20, 700, 0);
  expect_from(20 + 7 * 20, 0, 10);
  expect_from(180, 25, 1, 1, 1, 1);
  expect_from(181 + 19, 0, 0, 0, 1, 0);
  expect_from(181 + 24 * 24, 35, 51, 35, 5, -1000, count_length - 1000, count, 0, 5);
  expect_from(181 + 24 * 24 + 20, 5);
  expect_from(181 + 25 * 24, 7, "", "ban_firstbuy", 0, 0, 9, 1, "Shop");
  EXPECT_EQ(reply.size(), 1 + 181 + 25 * 24 + 2 + 7 * 6);
}
