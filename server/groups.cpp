#include "server/groups.h"

#include <algorithm>

#include "server/computer.h"
#include "server/goods.h"
#include "server/group_lists.h"
#include "server/group_records.h"
#include "server/luck.h"
#include "server/mail.h"
#include "server/records.h"
#include "server/replies.h"
#include "server/settle.h"
#include "state/limits.h"
#include "state/prices.h"

namespace server {
namespace {

constexpr std::size_t most_applicants = 20;

bool is_full(const Group& group) { return std::ssize(group.members) >= member_limit(group); }
bool has_applied(const Group& group, Id trainer) { return std::ranges::count(group.applicants, trainer) > 0; }
int position_of_player(const Request& request) { return request.world.position_of(request.player->id); }

Group* find_group(World& world, Id id) {
  const auto found = world.groups.find(id);
  if (found == world.groups.end()) return nullptr;
  raise_level(world, found->second);
  return &found->second;
}

Member* member_of(Group& group, Id trainer) {
  const auto found = std::ranges::find(group.members, trainer, &Member::id);
  return found == group.members.end() ? nullptr : &*found;
}

void remove(Group& group, Id trainer) {
  std::erase_if(group.members, [&](const Member& member) { return member.id == trainer; });
}

// The game tells it in the group's chat, to each in his own language, when a person joins. That is news, for which his
// phone looks at the groups anew.
void admit(World& world, Group& group, Id applicant) {
  join(world, group, applicant);
  if (is_computer(applicant)) return;
  const std::string name = PubF::in_hex(name_of(world, applicant));  // which may hold a "~"
  world.messages.push_back({.number = world.new_id(),
                            .channel = group.id,
                            .time = world.now,
                            .text = "STM~Group_RequestAcceptSuccess~" + name + "~"});
}

// ---- What the computer's trainers do

// A computer trainer who belongs to no group and has applied to none. Else 0. He can be of any region: the few who are
// free in one would soon be those who have been turned down.
Id free_computer(const World& world) {
  std::vector<Id> ids = computers_of(all_regions);
  std::erase_if(ids, [&](Id id) {
    return world.group_of(id) ||
           std::ranges::any_of(world.groups, [&](const auto& one) { return has_applied(one.second, id); });
  });
  return ids.empty() ? 0 : Luck(world.seed, "applicant", world.now).one_of(ids);
}

void accept_applicant(World& world, const Due& due) {
  Group* const group = find_group(world, due.group);
  if (group && has_applied(*group, due.player) && !is_full(*group)) admit(world, *group, due.player);
}

void apply_to_group(World& world, const Due& due) {
  Group* const group = find_group(world, due.group);
  if (!group || !group->open || is_full(*group) || group->applicants.size() >= most_applicants) return;
  if (const Id id = free_computer(world)) group->applicants.push_back(id);
}

// As long as a group of people recruits and has room, somebody asks to join it.
void attract_applicants(World& world) {
  for (const auto& [id, group] : world.groups) {
    if (!group.open || is_full(group) || !group.applicants.empty() || is_computer(leader_of(group))) continue;
    const bool is_on_his_way = std::ranges::any_of(
        world.dues, [&](const Due& due) { return due.errand == Errand::apply_to_group && due.group == id; });
    if (!is_on_his_way && free_computer(world) != 0)
      in_a_minute(world, {.errand = Errand::apply_to_group, .group = id});
  }
}

// ---- Without a group

Record found_own(Request& request) {
  enum { has_group = 3, too_few_wins, name_is_taken, no_coin };
  World& world = request.world;
  Player& player = *request.player;
  const std::string name = request.own.decoded();
  if (world.group_of(player.id)) return refused_with_group(request, has_group);
  if (name.empty()) return status("NG1");
  if (trainer_career(world, player.id).g1 < Limit::founder_g1_wins) return refused(too_few_wins);
  if (std::ranges::any_of(world.groups, [&](const auto& one) { return one.second.name == name; }))
    return refused(name_is_taken);
  if (!pay(player, {.coin = PubF::gCreateGroupCoin})) return refused(no_coin).add(player.wallet.coin);
  const Group& founded = found_group(world, player, name);
  return accepted(founded.id, player.wallet.coin, member_limit(founded));
}

Record ask_to_join(Request& request) {
  enum { closed = 1, full, has_group, asked_before, too_many_ask };
  World& world = request.world;
  const Id player = request.player->id;
  if (world.group_of(player)) return refused_with_group(request, has_group);
  Group* const asked = find_group(world, request.own.whole());
  if (!asked || !asked->open) return refused(closed);
  Group& group = *asked;
  if (is_full(group)) return refused(full).add(member_limit(group));
  if (has_applied(group, player)) return refused(asked_before);
  if (group.applicants.size() >= most_applicants) return refused(too_many_ask);
  group.applicants.push_back(player);
  if (is_computer(leader_of(group)))
    in_a_minute(world, {.errand = Errand::accept_applicant, .player = player, .group = group.id});
  return accepted();
}

// ---- In a group

// The first field names the group that he takes for his. The numbers refuse one who has left it, or is in another.
template <Record (*answer)(Request&, Group&), int has_left = 1, int has_moved = 2>
Record in_group(Request& request) {
  Group* const group = request.world.group_of(request.player->id);
  if (!group) return refused(has_left);
  raise_level(request.world, *group);
  return group->id == request.own.whole() ? answer(request, *group) : refused_with_group(request, has_moved);
}

Record accept(Request& request, Group& group) {
  enum { no_right = 1, in_another, full, is_member = 6, unknown };
  World& world = request.world;
  const Id id = request.own.whole();
  const std::string name = name_of(world, id);
  if (position_of_player(request) < Member::deputy) return refused(no_right).add(position_of_player(request));
  if (member_of(group, id)) return refused(is_member).encoded(name);
  if (world.group_of(id)) return refused(in_another);
  if (!has_applied(group, id)) return refused(unknown);
  if (is_full(group)) return refused(full).add(member_limit(group));
  admit(world, group, id);
  return accepted(Encoded{name});
}

Record turn_down(Request& request, Group& group) {
  enum { no_right = 1 };
  if (position_of_player(request) < Member::deputy) return refused(no_right).add(position_of_player(request));
  const auto turned_down = std::erase(group.applicants, request.own.whole());
  if (turned_down > 0 && group.applicants.empty())  // he is left alone for a while, and his menu without a badge
    request.world.dues.push_back(
        {.time = request.world.now + 3 * hour, .errand = Errand::apply_to_group, .group = group.id});
  return accepted();
}

Record change_setting(Request& request, Group& group) {
  enum { notice = 1, recruiting, no_right };
  if (position_of_player(request) < Member::deputy) return refused(no_right).add(position_of_player(request));
  const int setting = request.own.num(1);
  if (setting == notice) group.private_notice = request.own.decoded(2);
  if (setting == recruiting) group.open = request.own.num(3) == 1;
  return accepted();
}

Record expel(Request& request, Group& group) {
  enum { no_right = 3, gone, not_below_him };
  const int own = position_of_player(request);
  const Member* const member = member_of(group, request.own.whole());
  if (own < Member::deputy) return refused(no_right).add(own);
  if (!member) return refused(gone);
  if (member->position >= own) return refused(not_below_him);
  remove(group, member->id);
  return accepted();
}

Record leave(Request& request, Group& group) {
  enum { leads_others = 3 };
  if (position_of_player(request) == Member::leader && group.members.size() > 1) return refused(leads_others);
  remove(group, request.player->id);
  if (group.members.empty()) request.world.groups.erase(Id(group.id));
  return accepted();
}

int shares_of(const Member& member) {
  return member.position == Member::leader ? 10 : member.position == Member::deputy ? 5 : 1 + member.position;
}

// The reply tells no wallet, so a person's part goes to his gift box.
Record pay_out(Request& request, Group& group) {
  enum { no_right = 3, nothing = 5, no_credits, no_coin, no_gold };
  const Goods share{.credits = request.own.whole(2), .coin = request.own.whole(3), .gold = request.own.whole(1)};
  if (position_of_player(request) != Member::leader) return refused(no_right);
  if (share == Goods{} || std::min({share.credits, share.coin, share.gold}) < 0) return refused(nothing);
  int shares = 0;
  for (const Member& member : group.members) shares += shares_of(member);
  Goods& funds = group.funds;
  if (share.credits > funds.credits / shares) return refused(no_credits).add(funds.credits);
  if (share.coin > funds.coin / shares) return refused(no_coin).add(funds.coin);
  if (share.gold > funds.gold / shares) return refused(no_gold).add(funds.gold);

  funds -= share * shares;
  Record reply = accepted(funds.gold, funds.coin, funds.credits, group.members.size());
  for (Member& member : group.members) {
    const Goods paid = share * shares_of(member);
    member.received += paid;
    send_gift(request.world, {.receiver = member.id, .text = group.name, .goods = paid});
    add(reply, member.id, paid.gold, paid.coin, paid.credits);
  }
  return reply;
}

Record hand_over(Request& request, Group& group) {
  enum { no_right = 3, gone, no_deputy = 6 };
  Member& own = *member_of(group, request.player->id);
  Member* const heir = member_of(group, request.own.whole());
  if (own.position != Member::leader) return refused(no_right).add(own.position);
  if (!heir) return refused(gone);
  if (heir->position != Member::deputy) return refused(no_deputy);
  std::swap(own.position, heir->position);
  return accepted();
}

Record change_position(Request& request, Group& group) {
  enum { no_right = 3, gone, not_below_him = 11 };
  const int own = position_of_player(request), position = request.own.num(2);
  Member* const member = member_of(group, request.own.whole(1));
  if (own < Member::deputy) return refused(no_right).add(own);
  if (!member) return refused(gone);
  const bool exists = position == Member::member || position == Member::senior || position == Member::deputy;
  if (!exists || position >= own || member->position >= own) return refused(not_below_him);
  member->position = position;
  return accepted();
}

// ---- To begin with

void prepare(World& world, Player& player) {
  Group& his = found_group(world, player, player.name + " Club");
  his.founded = player.joined;
  for (Run& run : world.runs)
    if (run.player == player.id) run.group = his.id;
  his.private_notice = "Save your best horses for the GI races.";
  his.funds = his.members.front().given = {.credits = 3000, .coin = 60, .gold = 30};
  for (const int position : {Member::deputy, Member::member}) {
    const Id id = free_computer(world);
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
  const int home = leader.open_regions.empty() ? leader.region : leader.open_regions[0] - '0';  // as his phone has it
  Group& founded = world.groups[id] = {.id = id, .name = name, .region = home, .founded = world.now};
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
      .rows =
          {
              {"N01", group, "fvldupc", list_groups},
              {"N02", group, "vldupc.t", found_own},
              {"N03", group, "ffvldupc.t", ask_to_join},
              {"N04", group, "fvldup.c", in_group<list_applicants>},
              {"N05", group, "ffvldupc..t", in_group<accept, 4, 5>},
              {"N06", group, "vldupc....t", in_group<change_setting>},
              {"N07", group, "ffvldupc..t", in_group<turn_down, 2, 3>},
              {"N08", group, "fvldup.c", in_group<list_members>},
              {"N10", group, "ffvldupc..t", in_group<expel>},
              {"N11", group, "ffvldupc.t", in_group<leave>},
              {"N12", group, "fvldupc....t", in_group<pay_out>},
              {"N13", group, "fvfldupc..t", in_group<hand_over>},
              {"N23", group, "fvfldupc...t", in_group<change_position>},
          },
      .dues = {{Errand::accept_applicant, accept_applicant}, {Errand::apply_to_group, apply_to_group}},
      .far_along = prepare,
      .intend = attract_applicants,
  };
}

}  // namespace server
