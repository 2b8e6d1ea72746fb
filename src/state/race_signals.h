// What the race and its scene tell each other.
#pragma once
#include "core/checked.h"
#include "state/race_card.h"

namespace MainF::inline of_run {

inline float lRunInterval = 0;          // frame time that no step has used yet, in ms
inline float lGateDelateCount = 0;      // ms in the gate
inline int lRunCountDownFlag = 0;       // ms since it began to open
inline bool lGateDelateOK = false;      // it is open: runners may leave
inline bool lGateHide = false;          // it has been taken away
inline bool lGetOnlineValue = false;    // runners are to be placed in this frame
inline int lLast400 = 0;                // 1: the player wants to see the home straight now; 2 once the cameras know
inline bool lReplyStart = false;        // the replay has begun; the cameras take it back
inline bool lRacingFinish = false;      // the presentation is over
inline PerRunner<int> lFootPrintCount;  // steps since the last footprint

// Heads of horses and jockeys: where they look while the runner moves aside, and their first pose
inline PerRunner<float> gHorseHeadMoveLeftRight, gJockeyHeadMoveLeftRight;
inline PerRunner<float> gHorseHeadMoveDefaultUD, gJockeyHeadMoveDefaultUD;
inline PerRunner<float> gHorseHeadRandomMoveInterval, gJockeyHeadRandomMoveInterval;  // ms until the next one

}  // namespace MainF::inline of_run
