// Whether the player has to be reminded of what he has paid for and not received.
#pragma once

namespace NewShopF::inline of_run {
// By home or the shop, in a quiet moment: set by each login, each return to the app and each opening of the shop
inline bool gFindUnfinished = false;
}  // namespace NewShopF::inline of_run
