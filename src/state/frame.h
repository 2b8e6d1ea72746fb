// What one frame tells the next: time, whether something modal lies in front, and the shared colours.
#pragma once
#include <cstdint>
#include <string>

#include "core/geometry.h"
#include "core/rows.h"

namespace PubF::inline of_run {

inline float gTimeElapsed = 0;  // ms of this frame, for what counts in an Update
inline bool gSystemProcessing = false;
inline Rect gScreenRect{};      // where the design space lies on the screen; empty until the start scene sets it
inline int gRaceRemindSec = 0;  // until the next race
inline float gLast5SoundInterval = 0;

inline constexpr Color gDefaultColor{1, 1, 1, 1}, gDefaultWhite{1, 1, 1, 1}, gDefaultBlack{0.1f, 0.1f, 0.1f, 0.9f};
inline constexpr Color gColorBorn1{0.867f, 0.184f, 0.882f, 1};  // stallions
inline constexpr Color gColorBorn2{0.145f, 0.565f, 0.871f, 1};  // mares
inline constexpr Color gColorBornNew{0, 1, 0, 1};               // foals

// Races whose weather the player has revealed
inline Rows gShowWeather{0};
inline Column<int> gShowWeather_Region{gShowWeather}, gShowWeather_RacNo{gShowWeather};
inline Column<std::int64_t> gShowWeather_RacCount{gShowWeather};

}  // namespace PubF::inline of_run

namespace LoadingBoxF::inline of_run {
inline std::string gCurrentScene;
}
namespace CaptureScrF::inline of_run {
inline int gCapScreenStatus = 0;  // 0 while no screenshot is being taken
}
