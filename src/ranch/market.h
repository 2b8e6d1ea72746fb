// The horse market: the offers of its sale, the purchase that is asked for, and the horses that it has brought.
#pragma once
#include <string>
#include <vector>

#include "core/checked.h"
#include "core/lifetime.h"
#include "state/horse_market.h"

namespace MarketView {
enum : int { main, add_space, ranking };
}

namespace BuyHorseF {

inline int& gBuyHorseScreen = of_login(MarketView::main);

struct Offer {
  int number = 0;  // 0: it is not shown
  std::string name, sex;
  int grade = 0, born = 0, coat = 0, min_distance = 0, max_distance = 0;
  int gone = 0, stock = 0;  // a stock of 0 has no limit; of the first five, gBHENoofBuy knows better how many are gone
  std::string skills;       // a character each
};
inline List<Offer>& gBHE = of_season;  // offer 1 is element 0

struct Order {
  enum Type { diamonds = 1, coins, video, offer };
  Type type = diamonds;
  int horses = 1;  // or 10, for diamonds
  int offer_number = 0;
};
inline Order& gOrder = of_login;

struct BoughtHorse {
  std::string name, sex, styles, skills;
  int grade = 0, born = 0, coat = 0, mane = 0, min_distance = 0, max_distance = 0;
};
inline constexpr int most_revealed = 10;
inline Array<BoughtHorse, most_revealed + 1>& gBuyHorse = of_login;  // from 1 on
inline int& gSelectNo = of_login;                                    // the one that is featured
inline bool& gFullDisplay = of_login;                                // the reveal shows

}  // namespace BuyHorseF
