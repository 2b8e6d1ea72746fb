// Which race card has come whole, and what its replies tell besides the runners of state/race_card.h.
#pragma once
#include <cstdint>
#include <optional>

#include "core/lifetime.h"

namespace CardType {
enum : int { regular = 1, medal = 3 };  // of gRaceCardRaceType
}
namespace CardView {
enum : int { runners, parade_ring, betting };  // of gRaceCardInfo
}

// gRaceCardCount and its like name the card that was asked for, which may never have come.
struct LoadedCard {
  std::int64_t player = 0;
  int region = 0;
  std::int64_t count = 0;
  int slot = 0, room = -1;
  std::int64_t server_number = 0;
};
namespace RaceCardF {
inline bool& gCardIsForBadges = of_login;  // the request is: the next race's card costs nothing and brings them along
inline std::optional<LoadedCard>& gLoadedCard = of_login;  // none while one is half read, and for a medal race
}  // namespace RaceCardF

namespace HorseListF {
inline std::int64_t& gSelectFCR_No = of_login;  // the chosen medal race
}

namespace MainScrF {
inline float &gBetTPay = of_login, &gBetSTPay = of_login;  // dividends of tierce and trio, as far as they are known
inline int& gBetAddSpecialPoint = of_login;                // what the bets on the race have earned
}  // namespace MainScrF
