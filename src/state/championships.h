// The championship events, 1 to 24, that run side by side. Dates are texts of the device's time, "" for none.
#pragma once
#include <string>

#include "core/checked.h"

namespace RecordF {

inline constexpr int gRaceNoofEvents = 24;
template <class T>
using PerEvent = Array<T, gRaceNoofEvents + 1>;

inline PerEvent<std::string> gRaceEvents_StartDate, gRaceEvents_EndDate;
inline PerEvent<std::string> gRaceEvents_X2Date;         // from then on points count double
inline PerEvent<std::string> gRaceEvents_NextStartDate;  // "" keeps the event out of the list
inline PerEvent<int> gRaceEvents_Type;   // 1 newcomers, 2 season, 3 GI, 4 betting, 5 international, 6 groups
inline PerEvent<int> gRaceEvents_Group;  // distances: 1 short, 2 middle, 3 long, 0 any

// The horses that score double, [event][1 to 6]; one without a name is none.
inline PerEvent<Array<std::string, 7>> gRaceEvents_Name;
inline PerEvent<Array<int, 7>> gRaceEvents_Grade, gRaceEvents_HR;

// The prizes by rank, and the horses among them, as they were sent
inline PerEvent<std::string> gRaceEvents_GiftList, gRaceEvents_HHCNoList;
inline PerEvent<int> gRaceEvents_NoofHHCNo;

// The last winners
inline PerEvent<std::string> gRaceEvents_USR_Name, gRaceEvents_USR_NameB, gRaceEvents_HOR_Name, gRaceEvents_GRP_Name;

inline PerEvent<int> gRaceEvents_RankNo, gRaceEvents_OldRankNo;  // the player's, and before it last changed; 0: none
inline PerEvent<std::string> gRaceEvents_Register;  // why he has none, the number of a RecordChamp_Status; else ""

}  // namespace RecordF
