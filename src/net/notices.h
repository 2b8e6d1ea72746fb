// The counts behind the badges of the frame and the menu, which several replies bring along.
#pragma once
#include "core/record.h"

void read_badge_counts(Fields& r);  // ten of them
void read_mail_counts(Fields& r);   // three of the ten
void read_new_gifts(Fields& r);     // how many wait; if any, the gift box fetches its list again
void read_deeds(Fields& r);         // how many missions this deed has brought forward
