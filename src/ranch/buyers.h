// The ranking of those who buy horses during a sale. The best get a share of their diamonds back, and a horse.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "core/lifetime.h"
#include "ui/base/scroll_list.h"
#include "ui/base/tap.h"

namespace BuyHorseF {

struct Buyer {
  std::int64_t id = 0, points = 0;
  std::string last_buy{};    // a number; of two with equal points, the greater comes first
  int percent = 0;           // that this rank pays back
  std::int64_t payback = 0;  // what that would be of the player's own diamonds
};
inline std::vector<Buyer>& gBuyHorseRecord = of_season;  // the best first

inline constexpr int ranking_title = 58;  // of TxtF::Event_Desc

void Load_BuyHorseRecord();  // opens it; the server is asked once a minute at the most
void SortBuyHorseRecord();   // puts the player where his own totals belong, so that a purchase shows at once

}  // namespace BuyHorseF

class BuyersRanking {
 public:
  void draw();
  void tap() const;

 private:
  ScrollList list_{{}, 60};
  Button ButBuyHorseRecordClose;
};
