// What a new player chooses before there is an account. The screens on the way keep it here, and the login sends it.
#pragma once
#include "core/lifetime.h"
#include "state/identity.h"

namespace PubF {

// On the way from the first tap to the first login gNewUser is 100; then it is the stage that the server tells.
inline constexpr int gNewUser_SetUp = 100;
inline bool sets_up_account() { return gNewUser != 0 && gUserID == 0; }

}  // namespace PubF

namespace JockeyClothF::inline of_run {

// The racing silks that go to the server: a new player's first ones, or those that he wants to change to
inline int gSendCapStyle = 0, gSendCapColour0 = 0, gSendCapColour1 = 0, gSendCapColour2 = 0;
inline int gSendBodyStyle = 0, gSendBodyColour0 = 0, gSendBodyColour1 = 0, gSendBodyColour2 = 0;
inline int gSendSleeveStyle = 0, gSendSleeveColour0 = 0, gSendSleeveColour1 = 0, gSendSleeveColour2 = 0;

}  // namespace JockeyClothF::inline of_run

namespace LoginScrF {
inline int& gLoginScreen = of_login;  // open dialog of the start scene: 1 language, 2 secretary
}
