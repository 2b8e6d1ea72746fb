// The race of the open card: what it is, and whether it is next.
#pragma once

namespace RaceCardF {

bool is_medal_race();
bool is_next_race();   // by the race clock
void describe_race();  // takes gCur_Race... from the race table

}  // namespace RaceCardF
