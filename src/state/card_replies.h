// Which race card is asked for, whether it has come whole, and what its replies tell besides the runners of
// state/race_card.h.
#pragma once
#include <cstdint>

#include "core/lifetime.h"

namespace CardType {
enum : int { regular = 1, medal = 3 };  // of gRaceCardRaceType
}
namespace CardView {
enum : int { runners, parade_ring, betting };  // of gRaceCardInfo
}

// The card that is being asked for. It may never come: the one that is here is named in state/race_card.h.
struct AskedCard {
  std::int64_t count = 0;
  int slot = 0, room = -1;
  std::int64_t server_number = 0;  // as this device has kept it
};
namespace RaceCardF {
inline AskedCard& gAskedCard = of_login;
inline bool& gCardIsForBadges = of_login;  // the request is: the next race's card costs nothing and brings them along
inline int& gWholeCardRegion = of_login;   // whose race it is; 0 while a card is half read, and for a medal race
}  // namespace RaceCardF

namespace HorseListF {
inline std::int64_t& gSelectFCR_No = of_login;  // the chosen medal race
}

namespace MainScrF {
inline float &gBetTPay = of_login, &gBetSTPay = of_login;  // dividends of tierce and trio, as far as they are known
inline int& gBetAddSpecialPoint = of_login;                // what the bets on the race have earned
}  // namespace MainScrF
