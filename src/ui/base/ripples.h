// The ripples where a tap met nothing. The touch asks for one; the shared pass draws them all.
#pragma once
#include "core/checked.h"
#include "core/geometry.h"

namespace PubF {

inline float gWaterInterval = 0;  // life in ms of a ripple that is asked for, 0 for none
inline Point gWaterPos{-1, -1};   // its place in pixels

// The last five
inline int gWaterCurNo = 0;
inline Array<float, 5> gWaterCurInterval;  // life left
inline Array<Point, 5> gWaterCurPos;       // in design units

void Draw_Water(float lTimeElapsed);

}  // namespace PubF
