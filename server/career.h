// What somebody or some horse has achieved in a number of races.
#pragma once
#include "server/terms.h"

namespace server {

struct Career {
  int races = 0;
  int international = 0, g1 = 0, g2 = 0, g3 = 0;  // wins
  int first = 0, second = 0, third = 0, fourth = 0, lost = 0;
  int points = 0;
  std::int64_t prize_money = 0;  // credits
  void count(const Terms& terms, int place, bool for_region = true);
  Career& operator+=(const Career& more);
  bool operator==(const Career&) const = default;
};

}  // namespace server
