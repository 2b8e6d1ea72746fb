#include "server/group_records.h"

#include <algorithm>

#include "server/clock.h"
#include "server/computer.h"
#include "server/goods.h"
#include "server/luck.h"
#include "server/seasons.h"
#include "state/group_levels.h"

namespace server {
namespace {

// More than twenty can join a group of people, while those of the computer have eight.
bool is_his_turn(const World& world, Id trainer, std::int64_t season) {
  return season < world.turns_begun || Luck(world.seed, "turn", trainer, season).below(3) == 0;
}

}  // namespace

std::set<std::int64_t> seasons_for(const World& world, const Group& group, const Member& joined) {
  std::set<std::int64_t> seasons;
  for (const Run& run : world.runs)
    if (run.group == group.id && run.key.slot.count > count_at(joined.joined)) seasons.insert(run.key.slot.count);
  std::erase_if(seasons, [&](std::int64_t season) { return !is_his_turn(world, joined.id, season); });
  return seasons;
}

Career career_for(const World& world, const Group& group, const Member& member, std::int64_t first_season) {
  if (!is_computer(member.id))
    return career_of(world, [&](const Run& run) {
      return run.player == member.id && run.group == group.id && run.key.slot.count >= first_season;
    });
  if (began_with(member))
    return first_season ? career_since(world, member.id, first_season) : career_of_computer(world, member.id);
  Career career;
  for (const std::int64_t season : seasons_for(world, group, member))
    if (season >= first_season) career += career_in(world, member.id, season);
  return career;
}

Career career_of(const World& world, const Group& group) {
  Career all;
  for (const Member& member : group.members) all += career_for(world, group, member);
  return all;
}

GroupRecord record_of(const World& world, const Group& group) {
  GroupRecord now{group, career_of(world, group)};
  for (int& level = now.group.level; level < top_group_level; ++level) {
    const GroupLevel next = UserGroupF::getGroupNewLevel(level);
    if (now.career.g1 < next.g1_wins) break;
    now.group.funds += {.credits = next.credits, .coin = next.coin, .gold = next.gold};
  }
  return now;
}

std::vector<GroupRecord> groups_by_g1_wins(const World& world) {
  std::vector<GroupRecord> groups;
  for (const auto& [id, group] : world.groups) groups.push_back(record_of(world, group));
  std::ranges::stable_sort(groups, std::greater(), [](const GroupRecord& row) { return row.career.g1; });
  return groups;
}

void raise_level(const World& world, Group& group) { group = record_of(world, group).group; }

Id leader_of(const Group& group) {
  const auto leader = std::ranges::find(group.members, Member::leader, &Member::position);
  return leader == group.members.end() ? 0 : leader->id;
}

int member_limit(const Group& group) {
  constexpr int of_a_new_group = 10;
  return group.level == 0 ? of_a_new_group : UserGroupF::getGroupNewLevel(group.level - 1).members;
}

}  // namespace server
