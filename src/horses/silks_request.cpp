// A player pays for new racing silks (U05).
#include "horses/silks_editor.h"
#include "net/kit.h"
#include "panels/runner_looks.h"
#include "state/race_card.h"
#include "state/wallet.h"

using namespace JockeyClothF;
using namespace RaceF;

namespace {

// In the order of own_silks
PerRunner<int>* const silks_on_card[] = {&gRAC_USR_CapStyle,      &gRAC_USR_CapColour0,    &gRAC_USR_CapColour1,
                                         &gRAC_USR_CapColour2,    &gRAC_USR_BodyStyle,     &gRAC_USR_BodyColour0,
                                         &gRAC_USR_BodyColour1,   &gRAC_USR_BodyColour2,   &gRAC_USR_SleeveStyle,
                                         &gRAC_USR_SleeveColour0, &gRAC_USR_SleeveColour1, &gRAC_USR_SleeveColour2};

// The open card came with his old ones, and he may be about to ride.
void wear_them_on_card() {
  for (int runner = 1; runner <= RunV::gNoofRacingHorse; ++runner) {
    if (gRAC_USR_ID[runner] != PubF::gUserID || gRAC_Result[runner] != 0) continue;
    for (std::size_t i = 0; i < own_silks.size(); ++i) (*silks_on_card[i])[runner] = *own_silks[i];
  }
  forget_runner_looks();
}

}  // namespace

void NetProcessF::UserChangeShirt(Body& b) {
  b.filler().head().account();
  for (const int* const number : sent_silks) b.add(*number);
  b.transaction();
}

void NetProcessF::Result_UserChangeShirt(Reply& r) {
  PubF::gCoin = r.whole();
  for (std::size_t i = 0; i < own_silks.size(); ++i) *own_silks[i] = *sent_silks[i];
  wear_them_on_card();
  gConfirmButtonOn = gCancelButtonOn = false;
  show_message("User_ChangeShirtFinish");
}

void NetProcessF::Refused_UserChangeShirt(Reply& r) { explain(r, {{1, short_of_coin}}); }
