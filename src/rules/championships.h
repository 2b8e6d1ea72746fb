// The table of championship events (state/championships.h): what several replies tell of it, and what follows.
#pragma once
#include <string>
#include <string_view>

#include "core/record.h"

namespace NetProcessF {

bool is_event(int number);
std::string read_event_date(Fields& reply);  // sent as seconds from now; "" for none
bool RaceStarted(int lEventNo);              // it runs now, by the device's clock

// Reads the player's ranks, with which R04, R06, R16 and E02 end.
void FillAllRanking(Fields& reply);

}  // namespace NetProcessF

namespace RecordF {

int category_of(int event);                   // 0 for none
int gRaceEventStatus(int lEventNo);           // 1 while it runs, else 2
std::string_view why_unranked(int event);     // the number of a RecordChamp_Status; "" for one who has a rank
bool has_king_horse();                        // he has entered one for the contest of the horse kings
std::string getRaceGroupStr(int lRaceGroup);  // " - Short distance", for the end of a title; "" for no group

}  // namespace RecordF
