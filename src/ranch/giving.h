// The replies when a horse or a foal is given to another player (B03, C09).
#pragma once
#include "net/kit.h"

void tell_receiver(Reply& r);  // by his name, which comes next; the box in which he was named closes
void explain_no_gift(Reply& r, TxtF::Key has_no_room);
