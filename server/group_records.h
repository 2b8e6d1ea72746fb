// How groups have raced, and what follows from it: their order and their levels.
#pragma once
#include <vector>

#include "server/tally.h"

namespace server {

// What he has won since he joined it. A computer trainer counts from the season after that on.
Career career_for(const World& world, const Group& group, const Member& member);
Career career_of(const World& world, const Group& group);  // of its present members

struct RankedGroup {
  const Group* group;
  Career career;
};
std::vector<RankedGroup> groups_by_g1_wins(const World& world);

Id leader_of(const Group& group);  // 0 for none
int member_limit(const Group& group);
void raise_level(const World& world, Group& group);  // as far as its GI wins reach; the rewards go to its funds

}  // namespace server
