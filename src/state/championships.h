// The championships, which run side by side: the rows of contests.inc, and what the server tells of each. Dates are
// texts of the device's time, "" for none.
#pragma once
#include <string>

#include "core/checked.h"
#include "core/lifetime.h"

namespace Contest {
enum : int {
  none,
#define CONTEST(number, name, ...) name = number,
#include "state/contests.inc"
#undef CONTEST
};
}  // namespace Contest

// Whom a championship is for, or what it counts: the buttons of the record scene
namespace Category {
enum : int { none, newcomers, season, g1, betting, international, groups };
}

// Of the points that a place in a race earns
namespace PointsTable {
enum : int { no_points, of_trainers, of_horses, of_groups, of_races_abroad, of_horse_kings };
}

namespace RecordF {

inline constexpr int gRaceNoofEvents = 24;
template <class T>
using PerEvent = Array<T, gRaceNoofEvents + 1>;
using EventNumbers = PerEvent<int>;
using EventTexts = PerEvent<std::string>;

inline EventTexts &gRaceEvents_StartDate = of_season, &gRaceEvents_EndDate = of_season;
inline PerEvent<std::string>& gRaceEvents_X2Date = of_season;         // from then on points count double
inline PerEvent<std::string>& gRaceEvents_NextStartDate = of_season;  // "" keeps the event out of the list
inline EventNumbers& gRaceEvents_Type = of_season;                    // its category
inline EventNumbers& gRaceEvents_Group = of_season;                   // distances: 1 short, 2 middle, 3 long, 0 any

// The horses that score double, [event][1 to 6]; one without a name is none. Nothing reads their grade and coat.
inline PerEvent<Array<std::string, 7>>& gRaceEvents_Name = of_season;
inline PerEvent<Array<int, 7>>& gRaceEvents_Grade = of_season;
inline PerEvent<Array<int, 7>>& gRaceEvents_HR = of_season;

// The prizes by rank, and the horses among them, as they were sent
inline EventTexts &gRaceEvents_GiftList = of_season, &gRaceEvents_HHCNoList = of_season;
inline PerEvent<int>& gRaceEvents_NoofHHCNo = of_season;

// The last winners
inline EventTexts &gRaceEvents_USR_Name = of_season, &gRaceEvents_HOR_Name = of_season,
                  &gRaceEvents_GRP_Name = of_season;
inline EventTexts& gRaceEvents_USR_NameB = of_season;  // a second trainer; nothing reads it

// The player's rank, and before it last changed; 0: none
inline EventNumbers &gRaceEvents_RankNo = of_season, &gRaceEvents_OldRankNo = of_season;

}  // namespace RecordF
