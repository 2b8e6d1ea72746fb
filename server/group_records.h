// How groups have raced, and what follows from it: their order and their levels.
#pragma once
#include <set>
#include <vector>

#include "server/tally.h"

namespace server {

// The seasons in which a computer trainer who has joined it races for it: from the next one on, a third of those in
// which people do. It would rise and earn by itself otherwise, and be champion every time.
std::set<std::int64_t> seasons_for(const World& world, const Group& group, const Member& joined);
constexpr bool began_with(const Member& member) { return member.joined == 0; }  // only the computer's groups have such

// What he has won for it, from this season on
Career career_for(const World& world, const Group& group, const Member& member, std::int64_t first_season = 0);
Career career_of(const World& world, const Group& group);  // of its present members

// A group as it stands now: it rises with its GI wins, and the rewards go to its funds.
struct GroupRecord {
  Group group;
  Career career;
};
GroupRecord record_of(const World& world, const Group& group);
std::vector<GroupRecord> groups_by_g1_wins(const World& world);
void raise_level(const World& world, Group& group);  // the same, before its members or its funds change

Id leader_of(const Group& group);  // 0 for none
int member_limit(const Group& group);

}  // namespace server
