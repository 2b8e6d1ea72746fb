// The way of a new player: language, secretary, silks (scene "JockeyCloth"), region (scene "Map") and name, and then
// the first login. See state/new_player.h for what the two scenes in the middle leave behind.
#pragma once
#include "state/new_player.h"
#include "state/views.h"

namespace LoginScrF {

void StartProc();                 // the tap on the start screen: logs in who has an account, and leads in who has none
void SelectLang();                // PubF::gLang has been chosen
void SelectGirlConfirm();         // and PubF::gGirlNo
void LoginProc(int lTempRegion);  // sends U01

// The map's last step: asks for the trainer's name and logs in to MapF::gSelectRegion. If that fails, or the name is
// taken, it is the last step again, with the name that he has typed.
void name_trainer();

void read_settings();  // what the device keeps of the player; a new one gets the defaults
void UpdateLang();     // brings everything that holds texts to PubF::gLang

}  // namespace LoginScrF

namespace MapF::inline of_run {
inline int gLogNo = 0;  // what the analytics know of this visit to the map: 1 a region was confirmed, 2 a name too
}
