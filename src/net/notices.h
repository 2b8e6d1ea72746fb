// The ten counts behind the badges of the frame and the menu, which several replies bring along.
#pragma once
#include "core/record.h"

void read_badge_counts(Fields& r);
