// Medals changed to coins or diamonds (U24), and given to another player (U23). The input box has checked what was
// typed, and stays open until the server has agreed.
#include <utility>

#include "net/kit.h"
#include "panels/reward.h"
#include "state/wallet.h"
#include "ui/dialogs/input_box.h"

using namespace MsgBoxF;

void NetProcessF::UserGoldToCoinCredits(Body& b) {
  b.head().account().add(gGoldChangeType, gGoldChangeTotal).transaction();
}

void NetProcessF::Result_UserGoldToCoinCredits(Reply& r) {
  read_wallet(r, {Order::money});
  show_message(gGoldChangeType == 1 ? TxtF::Key("GoldExchange_FinishCredits") : TxtF::Key("GoldExchange_FinishCoin"));
  CloseInputBox();
}

void NetProcessF::UserGoldTransfer(Body& b) {
  b.head().account().add(gGoldTransferUserID, std::exchange(gGoldTransferPWD, ""), gGoldTransferTotal).transaction();
}

void NetProcessF::Result_UserGoldTransfer(Reply& r) {
  read_into(r, PubF::gGold);
  show_message("TransferGold_Finish", read_name(r));
  CloseInputBox();
}

void NetProcessF::Refused_UserGoldTransfer(Reply& r) {
  explain(r, {{1, "RanchTransfer_UserNotFound"}, {2, "TransferGold_InputPWD"}, {3, "TransferGold_PWDNotMatch"}});
}
