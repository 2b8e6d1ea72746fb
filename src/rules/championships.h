// The table of championship events (state/championships.h): what several replies tell of it, and what follows.
#pragma once
#include <optional>
#include <string>

#include "core/record.h"

namespace NetProcessF {

bool is_event(int number);
std::string read_event_date(Fields& reply);  // sent as seconds from now; "" for none
bool RaceStarted(int lEventNo);              // it runs now, by the device's clock

// Reads the player's ranks, with which R04, R06, R16 and E02 end.
void FillAllRanking(Fields& reply);

}  // namespace NetProcessF

namespace RecordF {

// In the order of the texts that tell it
enum class Unranked { not_begun, no_horse_entered, no_horse_ran, too_low, still_new, no_longer_new, without_group };
std::optional<Unranked> why_unranked(int event);  // empty for one who has a rank

int category_of(int event);                   // 0 for none
int gRaceEventStatus(int lEventNo);           // 1 while it runs, else 2
bool has_king_horse();                        // he has entered one for the contest of the horse kings
std::string getRaceGroupStr(int lRaceGroup);  // " - Short distance", for the end of a title; "" for no group

}  // namespace RecordF
