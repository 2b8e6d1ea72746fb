// The form in which the leader of a group pays its members: so much for each, and more for those of a higher rank.
#pragma once
#include "ui/base/boxes.h"

namespace MsgBoxF {

void Draw_LeaderPaid(const BoxPlace& box);  // and works out what it costs
void forget_payment();
void confirm_payment();

}  // namespace MsgBoxF
