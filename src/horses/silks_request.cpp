// A player pays for new racing silks (U05).
#include "horses/silks_editor.h"
#include "net/kit.h"
#include "panels/runner_looks.h"
#include "state/wallet.h"

void NetProcessF::UserChangeShirt(Body& b) {
  b.filler().head().account();
  for (const int* const number : JockeyClothF::sent_silks) b.add(*number);
  b.transaction();
}

void NetProcessF::Result_UserChangeShirt(Reply& r) {
  using namespace JockeyClothF;
  PubF::gCoin = r.whole();
  for (std::size_t i = 0; i < own_silks.size(); ++i) *own_silks[i] = *sent_silks[i];
  renew_own_silks();
  gConfirmButtonOn = gCancelButtonOn = false;
  show_message("User_ChangeShirtFinish");
}

void NetProcessF::Refused_UserChangeShirt(Reply& r) { explain(r, {{1, short_of_coin}}); }
