// Several players in one world: what one of them does, as the others see it.
#include <gtest/gtest.h>

#include "server/account.h"
#include "server/badges.h"
#include "server/computer.h"
#include "server/far_along.h"
#include "server/groups.h"
#include "server/runs.h"
#include "server/settle.h"
#include "server/terms.h"
#include "tests/support/server_answers.h"
#include "text/messages.h"

using namespace server;

namespace {

struct SeveralPlayers : testing::Test {
  SeveralPlayers() { settle(world, start_of(count)); }
  Id join_world(const std::string& name) { return sign_up(world, name, 1).id; }
  std::string answer(Id player, std::string_view code, const auto&... own) {
    const Fields reply = ask(world, player, code, own...);
    return reply.text(0) + reply.text(1);  // the status and a refusal's number
  }

  static constexpr std::int64_t count = 9125;
  World world = new_world(1);
  const Id ann = join_world("Ann Other"), bob = join_world("Bob~Other"), cat = join_world("Cat Other");
};

}  // namespace

TEST_F(SeveralPlayers, MayAskEachOtherForFriendship) {
  ask(world, ann, "F03", bob);
  ask(world, bob, "F03", ann);
  for (const auto& [one, other] : {std::pair(ann, bob), {bob, ann}}) {
    EXPECT_EQ(answer(one, "F05", other), std::to_string(other));
    EXPECT_EQ(world.find(one)->friends, std::vector{other});
    EXPECT_EQ(std::ranges::count(world.find(one)->friend_requests, other), 0);
  }
  EXPECT_EQ(answer(cat, "F05", ann), "E2") << "she has not asked";
}

TEST_F(SeveralPlayers, EachLearnThatTheyWereTakenIntoAGroup) {
  const Id club = found_group(world, *world.find(ann), "Club").id;
  const auto news = [&](Id player) { return badges_of(world, *world.find(player)).group_messages; };
  for (const Id applicant : {bob, cat}) {
    ask(world, applicant, "N01");
    ask(world, applicant, "N03", club);
    ask(world, ann, "N05", club, applicant);
    ask(world, ann, "MSG8", club, "");
    EXPECT_EQ(news(applicant), 1);
    const Message& told = world.messages.back();
    EXPECT_EQ(TxtF::ChangeSystemMessage(told.text, told.sender),
              TxtF::getMsg("Group_RequestAcceptSuccess", world.find(applicant)->name))
        << "and no words are put into the leader's mouth";
  }
  EXPECT_EQ(news(bob), 2);
  ask(world, bob, "N01");
  EXPECT_EQ(news(bob), 0);
  EXPECT_EQ(news(cat), 1);
  ask(world, cat, "MSG7", 1, club, "", "Cat Other", "Thanks");
  EXPECT_EQ(news(cat), 0) << "who answers has read it";
  EXPECT_EQ(news(bob), 1);
}

TEST_F(SeveralPlayers, AreToldThatARaceIsFullAndNotThatTheyRunInIt) {
  const RaceKey key{1, {count, 11}};
  const auto enter_race = [&](Id player) {
    Horse& horse = horse_for(world, *world.find(player), Place::stable, "Ace");
    horse.jockeys = {70};
    return answer(player, "R01", horse.id, key.slot, 70, 1, 1, 1);
  };
  for (int entered = 0; entered < terms_of(key).runners; ++entered)
    EXPECT_FALSE(enter_race(join_world("Trainer " + std::to_string(entered))).starts_with("E"));
  EXPECT_EQ(enter_race(ann), "E41");
  EXPECT_EQ(enter_race(world.runs.front().player), "E3");
}
