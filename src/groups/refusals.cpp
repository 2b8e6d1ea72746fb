#include "groups/refusals.h"

#include "groups/group.h"
#include "groups/members.h"
#include "net/fields.h"
#include "state/identity.h"
#include "ui/dialogs/input_box.h"

namespace UserGroupF {
namespace {

// Both close the box of a payment, which other refusals leave open for new amounts.
void leave() {
  MsgBoxF::CloseInputBox();
  QuitGroupProcess();
}

void move(Reply& r) {
  MsgBoxF::CloseInputBox();
  NetProcessF::FillGroupInfo(r);
}

}  // namespace

Refusal has_left(int number) { return {number, "Group_QuitAlready", leave}; }
Refusal has_moved(int number) { return {number, "Group_ChangeGroup", move}; }

void take_position(Reply& r) {
  PubF::gGRPPosition = read_within(r, Position::member, Position::leader);
  set_position(PubF::gUserID, PubF::gGRPPosition);
  count_applicants(gGroupInfo.applicants);
}

void funds_lack_credits(Reply& r) { show_message("Group_CreditsNotEnough", gGroupInfo_Credits = r.whole()); }
void funds_lack_coin(Reply& r) { show_message("Group_CoinNotEnough", gGroupInfo_Coin = r.whole()); }
void funds_lack_gold(Reply& r) { show_message("Group_GoldNotEnough", gGroupInfo_Gold = r.whole()); }

}  // namespace UserGroupF
