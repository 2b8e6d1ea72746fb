// The championship events, 1 to 24, that run side by side. Dates are texts of the device's time, "" for none.
#pragma once
#include <string>

#include "core/checked.h"

namespace RecordF {

inline constexpr int gRaceNoofEvents = 24;
inline Array<std::string, gRaceNoofEvents + 1> gRaceEvents_StartDate, gRaceEvents_EndDate;
inline Array<int, gRaceNoofEvents + 1> gRaceEvents_Group;  // distances: 1 short, 2 middle, 3 long, 0 any

}  // namespace RecordF
