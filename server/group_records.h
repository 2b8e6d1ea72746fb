// How groups have raced, and what follows from it: their order and their levels.
#pragma once
#include <vector>

#include "server/tally.h"

namespace server {

Career& operator+=(Career& career, const Career& more);  // the counts and the points

// A person's runs while he belonged to it. A computer trainer, whose runs are not kept, brings his whole career.
Career career_for(const World& world, const Group& group, Id member);
Career career_of(const World& world, const Group& group);  // of its present members

struct RankedGroup {
  const Group* group;
  Career career;
};
std::vector<RankedGroup> groups_by_g1_wins(const World& world);

int member_limit(const Group& group);
void raise_level(const World& world, Group& group);  // as far as its GI wins reach; the rewards go to its funds

}  // namespace server
