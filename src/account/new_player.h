// The way of a new player: language, secretary, silks (scene "JockeyCloth"), region (scene "Map") and name, and then
// the first login. See state/new_player.h for what the two scenes in the middle leave behind.
#pragma once
#include "ui/tap.h"

namespace LoginScrF {

void StartProc();                 // the tap on the start screen: logs in who has an account, and leads in who has none
void LoginProc(int lTempRegion);  // sends U01

// The map's last step: asks for the trainer's name and logs in to MapF::gSelectRegion. A name that is taken is asked
// for again.
void name_trainer();

void UpdateLang();  // brings everything that holds texts to PubF::gLang

// The card of a secretary. Gives back where it can be tapped: nowhere as long as she is locked.
Rect DrawSelectGirlBox(int lGirl, int lCurGirlNo, float lLeft, float lTop, bool lMDSelect, bool lAllowChange);

}  // namespace LoginScrF

namespace MapF {
inline int gLogNo =
    0;  // what the analytics know of this visit: 1 a region was confirmed, 2 a name. 0 when the map opens
}
