// Whether the player has to be reminded of what he has paid for and not received.
#pragma once

namespace NewShopF::inline of_run {
inline bool gFindUnfinished = false;  // at home, in a quiet moment: set by each login and each return to the app
}
