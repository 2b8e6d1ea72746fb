// The rows and actions that the refusals of many group requests share. Each request gives them numbers of its own.
#pragma once
#include "net/refusals.h"

namespace UserGroupF {

Refusal has_left(int number);   // he is in no group any more
Refusal has_moved(int number);  // he is in another one, whose record follows

void take_position(Reply& r);  // the next field is the one that he really has

// The next field is what the funds really hold.
void funds_lack_credits(Reply& r);
void funds_lack_coin(Reply& r);
void funds_lack_gold(Reply& r);

}  // namespace UserGroupF
