// The three forms in which the server tells runners. Each row begins with its post number, and rows come in any order.
#pragma once
#include "net/reply.h"

namespace RaceF {

void ClearRacingData();  // no runner of the last card is left

// These read so many rows into the arrays of state/race_card.h.
void read_card_runners(Reply& r, int rows);   // of a race of the table
void read_medal_runners(Reply& r, int rows);  // of a medal race
void read_finishes(Reply& r, int rows);       // places, margins and what the race is run on

}  // namespace RaceF
