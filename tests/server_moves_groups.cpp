// Moves of the long test: groups.
#include <algorithm>

#include "server/computer.h"
#include "server/goods.h"
#include "server/group_records.h"
#include "state/prices.h"
#include "tests/support/long_play.h"

using namespace server;

namespace {

// A copy, since a request renews the world. Without a group its id is 0.
Group own_group(const LongPlay& play) {
  const Group* const his = play.world().group_of(play.player().id);
  return his ? *his : Group{};
}

Id any_member(LongPlay& play, const Group& his) {
  if (his.members.empty() || play.luck.percent(10)) return play.other_player().id;
  return his.members[play.luck.below(int(his.members.size()))].id;
}

void find_group(LongPlay& play) {
  const Fields directory = play.ask("N01");
  if (directory.whole(1) != 0) {
    EXPECT_EQ(directory.size(), 2 + 41);
    return;
  }
  const int rows = directory.num(2);
  ASSERT_EQ(directory.size(), 3 + 10 * rows);
  if (rows > 0 && play.luck.percent(50))
    play.ask("N03", directory.whole(3 + 10 * play.luck.below(rows)));
  else if (play.ask("N02", "Club " + std::to_string(play.luck.below(3))).text(0).empty())
    play.expect_paid({.coin = PubF::gCreateGroupCoin});
}

void answer_applicants(LongPlay& play) {
  const Group his = own_group(play);
  for (const Id id : his.applicants) play.ask(play.luck.percent(70) ? "N05" : "N07", his.id, id);
  play.ask("N06", his.id, 2, "", play.luck.below(2));
  const Group after = own_group(play);
  EXPECT_LE(std::ssize(after.members), member_limit(after));
  EXPECT_EQ(play.ask("N08", his.id).size(), 2 + 68 * std::ssize(after.members));
}

void move_members(LongPlay& play) {
  const Group his = own_group(play);
  const Id member = any_member(play, his);
  play.ask("N23", his.id, member, play.luck.one_of(std::array{0, 1, 8, 8, 8, 9}));
  play.ask(play.luck.percent(60) ? "N13" : "N10", his.id, member);
  if (play.luck.percent(40)) play.ask("N11", his.id);
}

// What leaves the funds has been received by somebody.
void pay_out(LongPlay& play) {
  const auto all_money = [&] {
    const Group his = own_group(play);
    Goods all = his.funds;
    for (const Member& member : his.members) all += member.received;
    return all;
  };
  play.change([](World& world, Player& player) {
    if (Group* const his = world.group_of(player.id)) his->funds += {.credits = 2000, .coin = 20, .gold = 10};
  });
  const Goods before = all_money();
  const int gold = play.luck.between(-1, 1), credits = play.luck.below(300);
  play.ask("N12", own_group(play).id, gold, credits, 1);
  EXPECT_EQ(all_money(), before);
  EXPECT_TRUE(covers(own_group(play).funds, {}));
}

const Moves moves{{"find a group", find_group},
                  {"answer applicants", answer_applicants},
                  {"move members", move_members},
                  {"pay out", pay_out}};

}  // namespace
