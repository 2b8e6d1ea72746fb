// The nine counts that tell how a group or a member has raced.
#pragma once
#include <cstdint>

#include "core/record.h"

namespace UserGroupF {

struct Wins {
  std::int64_t international = 0, g1 = 0, g2 = 0, g3 = 0;
};
struct Results {
  Wins wins{};
  std::int64_t first = 0, second = 0, third = 0, fourth = 0, lost = 0;
};

// Every reply sends them in the order in which they stand here.
Wins read_wins(Fields& r);
Results read_results(Fields& r);

}  // namespace UserGroupF
