#include "server/groups.h"

#include <algorithm>

#include "server/computer.h"
#include "server/goods.h"
#include "server/mail.h"
#include "server/replies.h"

namespace server {
namespace {

// A computer trainer who belongs to no group and has applied to none, of this region if there is one. Else 0.
Id free_computer(const World& world, int region) {
  const auto is_free = [&](Id id) {
    const auto has_applied = [&](const auto& one) { return std::ranges::count(one.second.applicants, id) > 0; };
    return !world.group_of(id) && std::ranges::none_of(world.groups, has_applied);
  };
  for (const int where : {region, all_regions})
    for (const Id id : computers_of(where))
      if (is_free(id)) return id;
  return 0;
}

void accept_applicant(World& world, const Due& due) {
  const auto found = world.groups.find(due.group);
  if (found != world.groups.end() && std::ranges::count(found->second.applicants, due.player))
    join(world, found->second, due.player);
}

void apply_to_group(World& world, const Due& due) {
  const auto found = world.groups.find(due.group);
  if (found == world.groups.end() || !found->second.open) return;
  if (const Id id = free_computer(world, found->second.region)) found->second.applicants.push_back(id);
}

void prepare(World& world, Player& player) {
  Group& his = found_group(world, player, player.name + " Club");
  his.notice = "We race every day.";
  his.private_notice = "Save your best horses for the GI races.";
  his.funds = {.credits = 3000, .coin = 60, .gold = 30};
  for (const int position : {Member::deputy, Member::member}) {
    const Id id = free_computer(world, player.region);
    if (id == 0) break;
    join(world, his, id);
    his.members.back().position = position;
  }
  apply_to_group(world, {.group = his.id});
  send_mail(
      world,
      {.receiver = player.id, .sender = his.members.back().id, .type = Mail::group, .title = "Glad to be on board!"});
}

}  // namespace

Group& found_group(World& world, const Player& leader, const std::string& name) {
  const Id id = world.new_id();
  Group& founded = world.groups[id] = {.id = id, .name = name, .region = leader.region, .founded = world.now};
  join(world, founded, leader.id);
  founded.members.front().position = Member::leader;
  return founded;
}

void join(World& world, Group& group, Id trainer) {
  for (auto& [id, any] : world.groups) std::erase(any.applicants, trainer);
  group.members.push_back({.id = trainer, .joined = world.now});
}

Feature groups_feature() {
  return {
      .rows = {},
      .dues = {{Errand::accept_applicant, accept_applicant}, {Errand::apply_to_group, apply_to_group}},
      .far_along = prepare,
  };
}

}  // namespace server
