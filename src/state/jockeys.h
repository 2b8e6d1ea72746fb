// The jockeys, by their number (1 to 198), and what those who rode for the player have won for him.
#pragma once
#include <cstdint>
#include <string>

#include "core/fresh.h"
#include "core/lifetime.h"
#include "core/rows.h"
#include "state/lookup.h"

namespace JockeyF::inline of_run {

inline constexpr int gNoofJockey = 198;

template <class T>
using PerJockey = Lookup<T, gNoofJockey + 1>;

inline PerJockey<std::string> gJOCName;                   // in the player's language
inline PerJockey<int> gJOCRegion, gJOCPhoto, gJOCAction;  // nothing reads them
inline PerJockey<int> gJOCGrade;                          // 1 to 7
// How well he rides each running method: 2 well, 1, 0 not at all
inline PerJockey<int> gJOCRunningMethod1, gJOCRunningMethod2, gJOCRunningMethod3, gJOCRunningMethod4;

}  // namespace JockeyF::inline of_run

namespace JockeyF {

inline Rows gUJO{of_region};
inline Column<int> gUJO_JOC_ID{gUJO};
inline Column<int> gUJO_Friend{gUJO};  // friendship, 0 to 100
inline Column<std::int64_t> gUJO_INT{gUJO}, gUJO_G1{gUJO}, gUJO_G2{gUJO}, gUJO_G3{gUJO}, gUJO_NoofRace{gUJO};
inline Fresh& gUJO_getData = of_region;

}  // namespace JockeyF
