// What the player has and may do, as the game itself works it out between two replies of the server.
#pragma once
#include <cstdint>
#include <string>

namespace PubF {

std::int64_t getCurActionPoint();
bool CheckNewUser();  // no horse in this region, and no race yet
bool CheckRegionOpenRanch(int lTempRegion);
std::int64_t unread_mails();  // on this phone and, as far as it has been told, at the server

// The game's calendar: months of 4 weeks, years of 12 months
std::int64_t getUserYear();
std::int64_t getUserMonth();
std::int64_t getUserWeek();

}  // namespace PubF

namespace BuyHorseF {
bool sale_is_on();  // by the clock of the device
}
