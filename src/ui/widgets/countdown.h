// The time left until a race, drawn large, and the number tags of its runners.
#pragma once
#include "core/date.h"
#include "core/geometry.h"
#include "engine/pictures/resources.h"
#include "state/badge_colors.h"

namespace PubF {

// Both give back the seconds left. The first has minutes and seconds, the second hours too; the last minute is yellow.
std::int64_t DrawRemindTime(Time lFromTime, Time lToTime, int lLeft, int lTop, int lWidth, int lHeight);
std::int64_t DrawLongRemindTime(Time lFromTime, Time lToTime, int lLeft, int lTop, int lWidth, int lHeight);

// The number of a runner, dark or light, whichever stands out from the ground.
Texture getMMNoTex(int lNo, const NumberGround& ground);

}  // namespace PubF
