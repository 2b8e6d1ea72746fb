// The shelf of the office shows the championships that the player has won, as far as it has room.
#pragma once

namespace UserInfoF {
bool fill_trophy_shelf();  // false if he has won none: then the books stay
}
