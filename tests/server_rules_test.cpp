// The rules by which the stand-in server plays.
#include <gtest/gtest.h>

#include <algorithm>
#include <set>

#include "server/account.h"
#include "server/championships.h"
#include "server/computer.h"
#include "server/far_along.h"
#include "server/goods.h"
#include "server/group_records.h"
#include "server/groups.h"
#include "server/race.h"
#include "server/runner_records.h"
#include "server/runs.h"
#include "server/sale.h"
#include "server/seasons.h"
#include "server/settle.h"
#include "state/race_class.h"
#include "tests/support/bare_client.h"
#include "tests/support/server_answers.h"

using namespace server;

namespace {

constexpr std::int64_t count = 9125;
constexpr int grade_five_jockey = 70, grade_seven_jockey = 1;

struct ServerRules : testing::Test {
  ServerRules() { settle(world, start_of(count)); }
  void win(const RaceKey& key) {
    horse.stars = 20;  // hundreds of times as likely to win as all the others
    player.rested = {};
    ASSERT_EQ(enter(world, horse, key, grade_five_jockey), Entry::made);
    settle(world, start_of(key.slot));
  }
  World world = new_world(1);
  Player& player = sign_up(world, "Ann Other", 1);
  Horse& horse = horse_for(world, player, Place::stable, "Ace", {.kind = all_rounder});
};

}  // namespace

TEST(ServerClock, TellsTheNextRace) {
  const std::pair<const char*, Slot> cases[] = {{"2020/03/21 08:05:00", {2, 3}},  {"2020/03/21 08:03:40", {2, 3}},
                                                {"2020/03/21 08:03:39", {2, 2}},  {"2020/03/22 03:41:00", {6, 62}},
                                                {"2020/03/21 23:54:59", {5, 64}}, {"2020/03/21 23:58:00", {6, 1}}};
  for (const auto& [date, next] : cases) EXPECT_TRUE(next_race(*time_of(date)) == next) << date;
  EXPECT_EQ(date_of(entries_close({1, {3, 1}})), "2020/03/21 11:54:30");
  EXPECT_EQ(terms_of({all_regions, {2, 61}}).number, 5);
  EXPECT_EQ(terms_of({all_regions, {9, 64}}).number, 1);
}

// One request must not move the world for everybody.
TEST(ServerClock, FollowsTheMachineAndNotADateFarAhead) {
  constexpr Seconds noon = start_of(count);
  Server running({.clock = [] { return noon; }});
  const Player player = running.world([](World& world) { return sign_up(world, "Ann Other", 1); });
  for (const auto& [sent, taken] : {std::pair(noon + 365 * day, noon), {noon - day, noon}, {noon + 60, noon + 60}}) {
    BareClient{running, &player, sent}.ask("U22");
    EXPECT_EQ(running.world([](World& world) { return world.now; }), taken);
  }
}

TEST_F(ServerRules, FieldsAreFitForTheirRaces) {
  for (int i = 0; i < regions * slots; ++i) {
    const Race ran = race_of(world, race_key(i / slots + 1, {count, i % slots + 1}));
    const auto silks = Field(world, ran).silks;
    for (auto one = silks.begin(); one != silks.end(); ++one)
      EXPECT_TRUE(std::none_of(silks.begin(), one, [&](const Silks& other) { return look_alike(*one, other); }));
    for (const Runner& runner : ran.runners) {
      EXPECT_EQ(std::ranges::count(ran.runners, runner.trainer, &Runner::trainer), 1);
      EXPECT_TRUE(meets_conditions(world, horse_of(world, ran, runner), ran.key)) << ran.terms.condition;
      const int behind = runner.place == 1 ? 0 : ran.placed(runner.place - 1).margin - runner.margin;
      EXPECT_TRUE(runner.place == 1 ? runner.margin == 4000 : behind >= 10 && behind <= 160);
    }
  }
}

// In an international race horses of all regions meet.
TEST_F(ServerRules, NoTwoRunnersBearOneName) {
  for (int later = 0; later < 20; ++later) {
    const Race ran = race_of(world, {all_regions, {count + later, slots}});
    std::set<std::string> names;
    for (const Runner& runner : ran.runners) names.insert(horse_of(world, ran, runner).name);
    EXPECT_EQ(names.size(), ran.runners.size()) << later;
  }
}

TEST_F(ServerRules, FavouritesWinAsOftenAsTheirPointsSay) {
  double expected = 0, won = 0;
  for (int i = 0; i < 1000; ++i) {
    const Race ran = race_of(world, race_key(1, Slot{count, 1} + i));
    const Runner& favourite = *std::ranges::max_element(ran.runners, {}, &Runner::bet_points);
    double all = 0;
    for (const Runner& runner : ran.runners) all += runner.bet_points;
    expected += favourite.bet_points / all;
    won += favourite.place == 1;
  }
  EXPECT_NEAR(won, expected, 45) << "three standard deviations";
}

TEST_F(ServerRules, TrainingDoesWhatTheHintsPromise) {
  using Change = std::array<int, 6>;  // speed, fit, weight, allowance, thirst, gates
  const struct {
    int training, food, allowance, thirst;
    Change change;
  } cases[] = {
      {1, 0, 5, 3, {5, 5, -4, -1, -1, 0}}, {2, 0, 5, 3, {10, 10, -8, -1, -1, 2}},
      {2, 0, 5, 0, {0, 0, -8, -1, 0, 0}},  {3, 0, 5, 3, {0, 5, -4, -1, -1, 2}},
      {4, 0, 5, 3, {0, 5, -4, -1, -1, 0}}, {2, 0, 0, 3, {-10, -10, -8, 0, -1, 0}},
      {5, 0, 0, 0, {0, 0, 8, 2, 0, 0}},    {0, 1, 5, 0, {0, 0, 4, 0, 0, 0}},
      {0, 5, 5, 1, {10, 10, 0, 2, 0, 0}},  {0, 9, 5, 0, {0, 0, 4, 2, 3, 0}},
      {0, 3, 5, 1, {0, 0, 0, 0, 2, 0}},    {0, 12, 5, 1, {0, 0, 0, 0, 0, 2}},
  };
  for (const auto& [training, food, allowance, thirst, change] : cases) {
    Horse one = horse;
    one.style = 2;
    one.allowance = allowance;
    one.thirst = thirst;
    training ? train(world, one, training) : feed(world, one, food);
    EXPECT_EQ((Change{one.speed - 70, one.fit - 70, one.weight - 1050, one.allowance - allowance, one.thirst - thirst,
                      one.skills[gates] - 20}),
              change)
        << "training " << training << ", food " << food;
    EXPECT_EQ(may_train(world, one), training == 0);
  }
}

TEST_F(ServerRules, EntriesAreRefusedForTimeAndMoney) {
  const RaceKey key{1, {count, 10}};
  player.wallet = {.credits = 49};
  EXPECT_EQ(enter(world, horse, key, grade_five_jockey), Entry::no_money);
  player.wallet.credits = 50;
  EXPECT_EQ(enter(world, horse, key, grade_seven_jockey), Entry::no_coupons);
  EXPECT_EQ(action_points(world, player), 60);
  settle(world, start_of(Slot{count, 9}) - 31);
  World later = world;
  EXPECT_EQ(enter(world, horse, key, grade_five_jockey), Entry::made);
  EXPECT_EQ(action_points(world, player), 55);
  EXPECT_FALSE(move(world, horse, Place::gone));
  settle(later, later.now + 1);
  settle(later, later.now - hour);
  EXPECT_EQ(enter(later, later.horses.at(horse.id), key, grade_five_jockey), Entry::closed);
}

TEST_F(ServerRules, AWinCountsWhenItIsCollected) {
  ASSERT_EQ(jockey_grade(grade_five_jockey), 5);
  const Group& his = found_group(world, player, "Club");
  const RaceKey key{1, {count, 10}};  // GI: 50 to enter, 500 to win
  win(key);
  EXPECT_GT(rank_in(world, *championship(2), player), 0) << "the rankings do not wait";
  EXPECT_EQ(player.wallet.credits, 1000 - 50);
  EXPECT_EQ(trainer_career(world, player.id).races, 0);
  ASSERT_TRUE(collect(world, horse.id, key));
  EXPECT_FALSE(collect(world, horse.id, key));
  EXPECT_EQ(player.wallet.credits, 1000 - 50 + 500 - 100 - 15);
  EXPECT_EQ(his.funds.credits, 15);
  EXPECT_EQ((std::array{horse.rating, horse.speed, horse.allowance, horse.skills[turf], horse.age}),
            (std::array{88, 60, 8, 21, 2500}));
  EXPECT_EQ(horse_results(world, horse.id), "81101070");
}

TEST_F(ServerRules, AGroupPaysWhatItsGuidePromisesForWinsAsLongAsItCan) {
  Group& his = found_group(world, player, "Club");
  his.funds = {.credits = 100, .coin = 5, .gold = 2};
  const std::array abroad{RaceKey{all_regions, {count, 61}}, RaceKey{all_regions, {count, 62}}};
  Horse& other = horse_for(world, player, Place::stable, "Other", {.kind = all_rounder});
  other.stars = 20;
  ASSERT_EQ(enter(world, horse, abroad[0], grade_five_jockey), Entry::made);
  ASSERT_EQ(enter(world, other, abroad[1], grade_five_jockey), Entry::made);

  int g1_wins = 0, other_wins = 0;
  for (int slot = 1; slot <= regional_slots; ++slot) {
    const RaceKey key{1, {count, slot}};
    if (has_closed(world, key)) continue;
    player.wallet.credits = 1000;
    win(key);
    const bool is_g1 = terms_of(key).race_class == RaceClass::g1;
    const int wins = ++(is_g1 ? g1_wins : other_wins);
    const Goods promised{.credits = !is_g1 && wins == 10 ? 100 : 0, .coin = is_g1 && wins == 5 ? 5 : 0};
    const auto won = collect(world, horse.id, key);
    ASSERT_EQ(won->place, 1);
    EXPECT_EQ(won->groups_bonus, promised) << slot;
  }
  EXPECT_TRUE(g1_wins > 5 && other_wins > 10);
  settle(world, start_of(abroad[1].slot));
  EXPECT_EQ(collect(world, horse.id, abroad[0])->groups_bonus, Goods{.gold = 2});
  EXPECT_EQ(collect(world, other.id, abroad[1])->groups_bonus, Goods{});
  EXPECT_EQ(his.members.front().received, (Goods{.credits = 100, .coin = 5, .gold = 2}));
}

TEST_F(ServerRules, APlainMemberScoresNothingForHisGroup) {
  Group& his = found_group(world, player, "Club");
  win({1, {count, 10}});
  const auto is_ranked = [&] {
    return std::ranges::count(standings(world, *championship(top_group), 1, count), his.id, &Standing::id) > 0;
  };
  EXPECT_TRUE(is_ranked());
  his.members.front().position = Member::member;
  EXPECT_FALSE(is_ranked());
}

TEST_F(ServerRules, AnInternationalRaceTakesAHorseOfEachRegion) {
  const RaceKey key{all_regions, {count, slots}};
  Horse& other = horse_for(world, player, Place::stable, "Other", {.kind = all_rounder});
  EXPECT_EQ(enter(world, horse, key, grade_five_jockey), Entry::made);
  EXPECT_EQ(enter(world, other, key, grade_five_jockey), Entry::no_room);
  other.region = 2;
  EXPECT_EQ(enter(world, other, key, grade_five_jockey), Entry::made);
}

// As the events and the help of the breeders' championship say
TEST_F(ServerRules, FeaturedParentsAndTheBestOfTheirSeasonHaveBetterFoals) {
  const Horse& mare = horse_for(world, player, Place::farm, "Mare", {.stars = 3, .born = 1});
  const auto rate = [&](const Horse& sire) { return ask(world, player.id, "C10", sire.id, mare.id, 1).num(2); };
  Horse& featured = horse_for(world, player, Place::farm, "Featured", featured_parent(world, 1));
  EXPECT_EQ(rate(featured), 15);
  featured.stars = 5;
  EXPECT_EQ(rate(featured), 10);

  horse.born = 2;
  horse.female = false;
  horse.stabled = world.now;
  win({1, {count, 10}});
  ASSERT_TRUE(collect(world, horse.id, {1, {count, 10}}));
  horse.stars = 5;
  ASSERT_TRUE(move(world, horse, Place::farm));
  EXPECT_EQ(rate(horse), 20) << "it has won a GI race, too";
}

TEST_F(ServerRules, ABetCountsInItsContestWithoutBeingAskedAfter) {
  constexpr int newcomers_bets = 1;
  const RaceKey key{1, {count, 10}};
  settle(world, entries_close(key));
  const std::string winner = std::to_string(100 + race_of(world, key).placed(1).number).substr(1);
  const std::string bet = "B" + winner + "99";
  ASSERT_EQ(ask(world, player.id, "E01", count, 10, "", bet, bet, "", "", "", "", "").text(0), "");
  settle(world, start_of(count + 1));
  const auto winner_then = [&] { return standings(world, *championship(newcomers_bets), 1, count).front(); };
  EXPECT_EQ(winner_then().id, player.id);
  EXPECT_EQ(titles_of(world, player.id, newcomers_bets), 1);
  ASSERT_EQ(ask(world, player.id, "E02", count, 10, "").text(0), "");
  EXPECT_EQ(winner_then().id, player.id);
  EXPECT_EQ(winner_then().winning_bets, 2) << "on the win and on a place";
  EXPECT_EQ(player.deeds.at(Deed::won_bet), 2) << "the mission counts them alike";
}

// Else a group would rise, and fill its funds, while its founder sleeps, and be champion whenever he is awake.
TEST_F(ServerRules, ComputerTrainersRaceForAGroupOnlyWhenPeopleDoAndAsMuchAsForTheirOwn) {
  Group& his = found_group(world, player, "Club");
  for (const Id id : computers_of(all_regions))
    if (!world.group_of(id)) join(world, his, id);
  settle(world, world.now + 6 * count_length);
  EXPECT_EQ(career_of(world, his).races, 0);
  const std::int64_t season = count_at(world.now);
  for (int later = 0; later < 12; ++later) {
    win({1, {season + later, 10}});
    collect(world, horse.id, {1, {season + later, 10}});
  }
  settle(world, start_of(season + 13));
  Career own;
  for (const auto& [id, group] : world.groups)
    for (const Member& member : group.members)
      if (id != his.id) own += career_for(world, group, member, season);
  const int a_group = own.points / (2 * regions);
  EXPECT_NEAR(career_of(world, his).points - trainer_career(world, player.id).points, a_group, a_group / 4);
  world.turns_begun = season + 13;
  EXPECT_GT(career_of(world, his).points, 2 * a_group) << "an older world keeps what they have won in every season";
  const auto title = std::ranges::find(world.titles, top_group, &Title::event);
  EXPECT_EQ(title->winner, winner_of(world, *championship(top_group), 1, season).id);
  title->winner = his.id;
  EXPECT_EQ(his.id, winner_of(world, *championship(top_group), 1, season).id)
      << "also if others had scored more by now";
}

TEST_F(ServerRules, SomebodyAsksToJoinAGroupWhileItRecruitsAndHasRoom) {
  Group& his = found_group(world, player, "Club");
  const auto after = [&](std::string_view code, const auto&... own) {
    EXPECT_EQ(ask(world, player.id, code, his.id, own...).text(0), "") << code;
    settle(world, world.now + 2 * minute);
    return his.applicants.size();
  };
  const auto after_recruiting = [&](bool open) { return after("N06", 2, "", open); };
  EXPECT_EQ(after_recruiting(true), 1);
  const Id first = his.applicants.at(0);
  EXPECT_EQ(after("N07", first), 0) << "the leader has some rest";
  settle(world, world.now + 3 * hour);
  ASSERT_EQ(his.applicants.size(), 1);
  EXPECT_NE(his.applicants.at(0), first);
  while (std::ssize(his.members) < member_limit(his) - 1) ASSERT_EQ(after("N05", his.applicants.at(0)), 1);
  EXPECT_EQ(after("N05", his.applicants.at(0)), 0) << "it is full";
  EXPECT_EQ(after("N10", his.members.back().id), 1);
  after_recruiting(false);
  after("N10", his.members.back().id);
  EXPECT_EQ(after("N05", his.applicants.at(0)), 0) << "it is closed";
  EXPECT_EQ(after_recruiting(true), 1);
}

TEST_F(ServerRules, GroupsRiseByTheClockHoweverOftenTheyAreLookedAt) {
  const auto computers_group = [](World& in) -> Group& { return in.groups.begin()->second; };
  const int level = record_of(world, computers_group(world)).group.level;
  World watched = world;
  for (int season = 0; season < 60; ++season) {
    settle(watched, watched.now + count_length);
    raise_level(watched, computers_group(watched));
  }
  settle(world, watched.now);
  raise_level(world, computers_group(world));
  EXPECT_GT(computers_group(world).level, level);
  EXPECT_TRUE(computers_group(world) == computers_group(watched));
}

TEST_F(ServerRules, SeriesAndChampionshipsArePaidOnce) {
  const std::size_t welcome = world.gifts.size();
  for (const int slot : {10, 17, 24, 36, 41, 45, 52, 60}) {  // the first three are series 4
    win({1, {count, slot}});
    collect(world, horse.id, {1, {count, slot}});
    EXPECT_EQ(world.gifts.size(), welcome + (slot >= 24)) << slot;
  }
  settle(world, world.now + 365 * day);
  settle(world, world.now + count_length);
  for (const int event : {2, 3}) {  // of newcomers and of their horses
    EXPECT_EQ(std::ranges::count(world.gifts, 1000 + event, &Gift::event), 1);
    EXPECT_EQ(titles_of(world, player.id, event), 1);
  }
  EXPECT_EQ(titles_of(world, player.id, top_trainer), 0);
}
