#include "server/group_lists.h"

#include <algorithm>

#include "server/badges.h"
#include "server/blocks.h"
#include "server/championships.h"
#include "server/computer.h"
#include "server/group_records.h"
#include "server/records.h"

namespace server {
namespace {

Career season_for(const World& world, const Group& group, const Member& member) {
  return career_for(world, group, member, count_at(world.now));
}

void add_season(Record& reply, const Career& season) {
  add(reply, season.points);
  add_results(reply, season);
}

void add_identity(Record& reply, const World& world, const Group& group) {
  const Id leader = leader_of(group);
  add(reply, leader, Encoded{name_of(world, leader)}, Encoded{group.name}, group.region, group.level);
}

void add_group(Record& reply, const World& world, const Player& player) {
  const std::vector<GroupRecord> ranking = groups_by_g1_wins(world);
  const auto ranked =
      std::ranges::find(ranking, world.group_of(player.id)->id, [](const GroupRecord& row) { return row.group.id; });
  const Group& group = ranked->group;
  Career season;
  for (const Member& member : group.members) {
    Career his = season_for(world, group, member);
    if (member.position == Member::member) his.points = 0;  // as in the groups' championships
    season += his;
  }

  add(reply, group.id, world.position_of(player.id));
  add_identity(reply, world, group);
  add(reply, date_of(group.founded).substr(0, 10), group.members.size(), member_limit(group), group.applicants.size());
  add(reply, ranked - ranking.begin() + 1);
  add_results(reply, ranked->career);
  add_season(reply, season);
  add(reply, titles_of(world, group.id, top_group), group.open ? 1 : 0, Encoded{group.private_notice});
  add(reply, group.funds.gold, group.funds.credits, group.funds.coin);
  add(reply, no_date, no_date, unused, "");  // it holds no championship of its own
}

// Those of his region first
void add_directory(Record& reply, const World& world, const Player& player) {
  std::vector<GroupRecord> groups = groups_by_g1_wins(world);
  std::erase_if(groups, [&](const GroupRecord& row) {
    const Group& group = row.group;
    return !group.open || std::ssize(group.members) >= member_limit(group) ||
           std::ranges::count(group.applicants, player.id) > 0;
  });
  std::ranges::stable_partition(groups, [&](const GroupRecord& row) { return row.group.region == player.region; });
  add(reply, groups.size());
  for (const auto& [group, career] : groups) {
    add(reply, group.id);
    add_identity(reply, world, group);
    add(reply, group.members.size(), member_limit(group), career.international, career.g1);
  }
}

}  // namespace

Record list_groups(Request& request) {
  const World& world = request.world;
  const Group* const his = world.group_of(request.player->id);
  // Who fetches the chat names nobody, so this counts as reading it: the phone takes its badge away too.
  mark_group_chat_read(world, *request.player);
  Record reply = accepted(his ? his->id : 0);
  (his ? add_group : add_directory)(reply, world, *request.player);
  return reply;
}

Record list_applicants(Request& request, Group& group) {
  const World& world = request.world;
  Record reply = accepted(group.applicants.size());
  for (const Id id : group.applicants) {
    const Player trainer = trainer_of(world, id);
    const Career career = trainer_career(world, id);
    add(reply, id, trainer.social_id, trainer.region, champion_level(world, id), Encoded{trainer.name});
    add(reply, career.international, career.g1, career.g2);
  }
  return reply;
}

Record list_members(Request& request, Group& group) {
  const World& world = request.world;
  Record reply = accepted(group.members.size());
  for (const Member& member : group.members) {
    const Player trainer = trainer_of(world, member.id);
    const Career career = trainer_career(world, member.id);
    add_trainer(reply, world, member.id);
    add(reply, member.position, trainer.region, trainer.silks, career.international);
    add_wins(reply, career);
    add_titles(reply, world, member.id);
    add_results(reply, career_for(world, group, member));
    add_season(reply, season_for(world, group, member));
    add(reply, std::array<int, 18>{});  // two records that no rule feeds
    add(reply, member.given.gold, member.received.gold, member.given.credits, member.received.credits);
    add(reply, member.given.coin, member.received.coin);
  }
  return reply;
}

Record refused_with_group(const Request& request, int number) {
  Record reply = refused(number);
  add_group(reply, request.world, *request.player);
  return reply;
}

}  // namespace server
