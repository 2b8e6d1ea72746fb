/*
 * Describes the race on the open card by copying its row of the race table into the gCur_Race...
 * fields, and compares it with the race clock. The fields hold the last race described, so
 * describe_race has to run again when the card changes.
 */
#include "race/calendar/open_race.h"

#include "race/calendar/race_clock.h"
#include "race/calendar/race_table.h"
#include "state/card_replies.h"
#include "state/identity.h"
#include "state/race_card.h"
#include "state/race_table.h"

using namespace RaceF;

namespace RaceCardF {

bool is_medal_race() { return gRaceCardRaceType == CardType::medal; }
bool is_next_race() { return RaceNo{gRaceCardCount, gRaceCardRacNo} == next_race(); }

void describe_race() {
  const int region = is_medal_race() ? gRaceFCR_Region : PubF::gUserRegion, slot = gRaceCardRacNo;
  // Slots above 60 hold a different international race in each race count, so the row is set for
  // this count before it is read.
  enter_international_race(gRaceCardCount, slot);
  gCur_RaceInt = gRaceInt[region][slot];
  gCur_RaceClass = gRaceClass[region][slot];
  gCur_RaceSeries = gRaceSeries[region][slot];
  gCur_RaceDistance = gRaceDistance[region][slot];
  gCur_RaceLand = gRaceLand[region][slot];
  gCur_RaceRacecourse = gRaceRacecourse[region][slot];
  gCur_RaceFirstCredits = gRaceFirstCredits[region][slot];
  gCur_RaceGround = gRaceGround[region][slot];
  gCur_RaceLeftRightTurn = gRaceLeftRightTurn[region][slot];
}

}  // namespace RaceCardF
