// The ten counts behind the badges of the frame and the menu, which several replies bring along.
#pragma once
#include "core/record.h"

void read_badge_counts(Fields& r);
void add_finished_missions(int count);  // that a deed has finished, to their badge; whatever number the reply gives
