// What the simulation alone knows of its runners. They go by post number, as in state/race_run.h.
#pragma once
#include <cstdint>
#include <string>

#include "core/checked.h"
#include "state/race_card.h"

// What a jockey does for an interval; "hard" is the strong form.
enum class Ride {
  none = 0,
  push = 1,
  push_hard = 11,
  out = 2,
  out_hard = 22,
  in = 3,
  in_hard = 33,
  ease = 4,
  whip_out = 55,  // the horse drifts out
  whip_in = 66
};

namespace RunV::inline of_run {

inline constexpr int gRacTimeFlag = 50;  // a step, in ms
inline constexpr int gRacRunCount = 10;  // steps of an interval
inline constexpr float gPI = 3.1415927f;

// From the card
inline PerRunner<int> gRacHORMaxSpeed, gRacHORStarting, gRacHORControl, gRacHORTurnRound;
inline PerRunner<int> gRacRunTopPower;    // reserve for the sprint
inline PerRunner<float> gRacHORMaxPower;  // stamina, in cm

// What the jockey has in mind
inline PerRunner<float> gRacHorRunningMethodAdj1, gRacHorRunningMethodAdj2,
    gRacHorRunningMethodAdj3;                          // how far he stays below the ceiling: early, midway, late
inline PerRunner<float> gRacHorRunningMethodLeftMove;  // from here on he looks for a way out
inline PerRunner<int> gRacRunTRPos;                    // 1 likes the rail, 2 the middle, 3 the outside
inline PerRunner<Ride> gRacUserActionPrev;             // his last push or whip
inline PerRunner<int> gRacUserActionStopLR;            // intervals for which he does not move in
inline PerRunner<Ride> gRacComputerDefaultHitLR;       // where he would whip,
inline PerRunner<Ride> gRacHorTempLastClickLR;         // and where he did last
inline PerRunner<Ride> gRacHorSelectLR;                // six bends: the side on which he went for a gap
inline PerRunner<int> gRacRunLastImageNo;              // gRacRunImageNo, when he last whipped
inline PerRunner<int> gRacUserImagePrev, gRacUserLeftImageCount;  // how he is seen moving aside, for so many intervals

// How they move
inline PerRunner<float> gRacRunTempHor,
    gRacRunTempVer;  // gRacRunHor, gRacRunVer: before the last step, and when last shown
inline PerRunner<float> gRacRunCurSpeed;
inline PerRunner<int> gRacRunCurMaxSpeed;  // the ceiling that the reserve allows
inline PerRunner<float> gRacRunCurPower, gRacRunCurTopPower;
inline PerRunner<int> gRacRunLeftBoom, gRacRunRightBoom;  // half wobbles still to show after a bump, outward and inward

// An interval's way, in steps
inline PerRunner<int> gRacRunRemindCount;       // steps left
inline PerRunner<int> gRacRunRemindSpeedFlag;   // each is that long,
inline PerRunner<float> gRacRunRemindSpeedMod;  // and so many are 1 cm longer
inline PerRunner<int> gRacRunRemindFrontNext;   // what a runner that was held up may make good
struct Aside {
  int to_go = 0;  // cm aside in this interval
  int step = 0, longer = 0;
  int next = 0;  // cm asked for in the next one
};
inline PerRunner<Aside> gRacRunRemindLeft, gRacRunRemindRight;  // outward, toward the rail

// How the race is led to the server's result
inline PerRunner<float> gRacRunLastAddSpeed;  // the step that brings the runner to its place
inline float gRacRunFinishAddSpeed = 0;       // the winner's step at the finish, at which all run on

// Times of the race as it ran
inline Array<PerRunner<std::int64_t>, 7> gRacRunTimes;  // in each section, from 1
inline Array<std::string, 7> gRacRunTimeStr;            // those of the player's runner, as texts; nothing reads them,
inline std::int64_t gRacRunUserTime = 0;                // nor their sum

}  // namespace RunV::inline of_run
