#include "ui/dialogs/input_actions.h"

#include <algorithm>
#include <string>
#include <string_view>

#include "core/checks.h"
#include "core/log.h"
#include "core/number.h"
#include "core/text.h"
#include "net/pump.h"
#include "state/groups.h"
#include "state/identity.h"
#include "state/prices.h"
#include "state/ranch.h"
#include "state/wallet.h"
#include "text/messages.h"
#include "text/written_id.h"
#include "ui/base/hooks/groups.h"
#include "ui/dialogs/ask.h"
#include "ui/dialogs/input_box.h"
#include "ui/dialogs/name_checks.h"
#include "ui/dialogs/payment_box.h"

using namespace MsgBoxF;

namespace Input {
namespace {

bool has_medals(std::int64_t medals) {
  if (medals <= 0)
    Start_MsgBox(TxtF::getMsg("GoldExchange_InputGold"), BoxMode::notice);
  else if (medals > PubF::gGold)
    Start_MsgBox(TxtF::getMsg("User_NoGold", PubF::gGold), BoxMode::notice);
  return medals > 0 && medals <= PubF::gGold;
}

bool is_for_another(std::string_view receiver) {
  const bool is_own_id = PubF::to_whole(receiver) == PubF::gUserID;
  if (is_own_id) Start_MsgBox(TxtF::getMsg("User_InputTransferUser"), BoxMode::notice);
  return !is_own_id;
}

void open_transfers() {
  log_line("Transfer Open");
  NetProcessF::start_request("B18");
}

}  // namespace

void answer() {
  CloseInputBox();
  gInputBoxResult = 1;
}

void name_group() {
  log_line("Input group name=" + gInputBoxText[1]);
  answer();
}

void comment_on_horse() {
  std::string& comment = gInputBoxText[1];
  comment = PubF::Left(comment, PubF::CheckisEnglish(comment) ? 15 : 8);
  answer();
}

void send_mail() {
  if (gInputBoxText[3].empty()) return;  // as in the chat
  gInputBoxText[3] = PubF::Left(gInputBoxText[3], 100);
  NetProcessF::start_request("M03");
}

void change_notice() {
  UserGroupF::gGroupChangeInfo_PrivateNotice = PubF::Left(gInputBoxText[1], 100);
  UserGroupF::PrepareGroupInfoUpdate();
}

void exchange_medals() {
  const std::int64_t medals = typed_medals();
  if (!has_medals(medals)) return;
  const bool to_coins = gInputBoxMode == medals_to_coins;
  gGoldChangeType = to_coins ? 1 : 2;
  gGoldChangeTotal = medals;
  const TxtF::Key question =
      to_coins ? TxtF::Key("GoldExchange_ConfirmCredits") : TxtF::Key("GoldExchange_ConfirmCoin");
  ask(TxtF::getMsg(question, medals, worth_of_medals()), BoxMode::confirm,
      {.confirmed = [] { NetProcessF::start_request("U24"); }});
}

void give_medals() {
  const std::int64_t medals = typed_medals();
  if (!has_medals(medals) || !is_for_another(gInputBoxText[2])) return;
  gGoldTransferUserID = PubF::to_whole(gInputBoxText[2]);
  gGoldTransferPWD = gInputBoxText[3];
  gGoldTransferTotal = medals;
  ask(TxtF::getMsg("TransferGold_ConfirmCoin", medals, written_id(gInputBoxText[2])), BoxMode::confirm,
      {.confirmed = [] { NetProcessF::start_request("U23"); }});
}

// To the player whose id was typed. Whoever does so for the first time pays for the right to.
void give_horse() {
  log_line("Confirm gInputBoxMode==" + PubF::CStr(gInputBoxMode));
  if (PubF::gUSR_TransferHorse == 0)
    return ask(TxtF::getMsg("RanchTransfer_Open"), BoxMode::items, {.second = open_transfers},
               {{ItemType::cancel}, {ItemType::medals, PubF::gTransferOtherUserOpen}});
  const bool foal = gInputBoxMode == foal_to_player;
  if (foal && PubF::gCoin < PubF::gTransferBornHorseCoin) return NoCoin();
  if (!foal && PubF::gCredits < PubF::gTransferHorseCredits) return NoCredits();
  const std::string& receiver = RanchF::gTransferToUserID = gInputBoxText[1];
  if (!CheckUserIDValid(receiver) || !is_for_another(receiver)) return;
  NetProcessF::start_request(foal ? RequestCode("C09") : RequestCode("B03"));
}

std::int64_t typed_medals() { return to_int<std::int64_t>(PubF::Val(half_width(gInputBoxText[1]))); }

std::int64_t worth_of_medals() {
  const int rate = gInputBoxMode == medals_to_coins ? PubF::credits_for_gold : PubF::coin_for_gold;
  return std::max<std::int64_t>(typed_medals(), 0) * rate;
}

void pay_group() {
  log_line("Confirm gInputBoxMode==" + PubF::CStr(gInputBoxMode));
  confirm_payment();
}

}  // namespace Input
