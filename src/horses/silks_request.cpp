// A player pays for new racing silks (U05).
#include "horses/silks_editor.h"
#include "net/request.h"
#include "state/wallet.h"
#include "text/messages.h"

void NetProcessF::UserChangeShirt(Body& b) {
  b.filler().version().language().device().user().password().login();
  for (const int* const number : JockeyClothF::sent_silks) b.add(*number);
  b.transaction();
}

void NetProcessF::Result_UserChangeShirt(Reply& r) {
  using namespace JockeyClothF;
  PubF::gCoin = r.whole();
  for (std::size_t i = 0; i < own_silks.size(); ++i) *own_silks[i] = *sent_silks[i];
  gConfirmButtonOn = gCancelButtonOn = false;
  MsgBoxF::Start_MsgBox(TxtF::getMsg("User_ChangeShirtFinish"), 1);
}

void NetProcessF::Refused_UserChangeShirt(Reply& r) {
  if (r.num() != 1) return;
  PubF::gCoin = r.whole();
  MsgBoxF::NoCoin();
}
