// The ways to a race card. Each asks the server unless the card is here already, and ends in the scene "RaceCard".
// Those from the home screen and the records are hooks, defined beside these: MainScrF::PrepareRaceCard and
// MainScrF::PrepareGoldChampRaceCard.
#pragma once
#include <cstdint>

namespace RaceCardF {

void open_listed_card(std::int64_t count, int slot);  // from the race list. Any race but the next costs an action point
void forget_card();                                   // the next one is asked for, whichever it is

}  // namespace RaceCardF
