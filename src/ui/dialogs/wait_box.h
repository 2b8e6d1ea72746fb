// The wait box: the screen dimmed, and a small animation. Whoever waits for something outside the game draws it, on
// every pass.
#pragma once
#include "net/hooks.h"

namespace ConnectBoxF {
inline int lCountNo = 1;            // the frame, 1 to 4
inline float lConnectInterval = 0;  // ms on that frame
inline bool drawn = false;          // since someone last wanted to know
}  // namespace ConnectBoxF
