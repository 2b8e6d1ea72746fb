// The race that runs, or ran last. There is one at a time, and it stays readable when its scene has closed. Runners go
// by post number; entry 0 is nobody's and stays 0. Distances are cm from the start, or from the inner rail outward;
// speeds are cm per interval; times are ms of race time.
#pragma once
#include <cstdint>
#include <string>

#include "core/checked.h"
#include "state/race_card.h"

// Of gRacStatus
namespace RaceStatus {
enum : int { preparing, in_gate = 6, gate_opens, running, finished };
}

// Of gRacRunImageNo: what a jockey is seen doing. A horse drifts out under the whips `out`, and in under the others.
namespace RiderImage {
enum : int {
  rides,
  waits,
  pushes,
  drives,
  held_up,
  goes_out,
  goes_out_hard,
  goes_in,
  goes_in_hard,
  whips_out_high,
  whips_out_behind,
  whips_in_high,
  whips_in_behind,
  whips_out_shoulder,
  whips_in_shoulder,
};
}

namespace RunV::inline of_run {

// Where the race stands
inline int gRacMode = 0;  // 1 live, 2 replay of the last 200 m
inline int gRacStatus = RaceStatus::preparing;
inline bool gGateOpen = false;
inline std::int64_t gRacTotalTime = 0;
inline Array<std::int64_t, 7> gRacTime;    // the leader's time in each section, from 1
inline Array<std::string, 7> gRacTimeStr;  // and as a text

// The runners
inline PerRunner<std::int64_t> gRacUserID;   // 0 for a runner without owner
inline PerRunner<int> gRacRunStandNo;        // stall
inline PerRunner<int> gRacHORRunningMethod;  // 1 runs in front ... 4 comes from behind
inline PerRunner<int> gRacHORFire;           // its spurt; 0 once it is far past the finish
inline PerRunner<float> gRacRunHor;          // distance run: where the nose is
inline PerRunner<float> gRacRunVer;          // from the rail
inline PerRunner<int> gRacRunGateDelate;     // stays in the gate while this is above 0
inline PerRunner<int> gRacRunImageNo;
inline PerRunner<float> gRacRunLastMove;  // the last step
inline int gRacRunTheFastestHorseNo = 0;  // whose last step was the longest

// The server's result
inline PerRunner<int> gRacRunAIWinner;              // by place
inline PerRunner<float> gRacRunAIWinnerDis;         // margin: the first has the largest
inline PerRunner<std::int64_t> gRacRunWinDistance;  // by place: cm behind the winner

// The result of the race as it ran
inline PerRunner<int> gRacRunSortHor;  // by position, the leader first
inline PerRunner<int> gRacRunResult;   // by place, 0 until somebody has it
inline int gRacTempResult = 0;         // places given
inline PerRunner<bool> gRacRunFinish;
inline PerRunner<std::int64_t> gRacRunTime;  // below 0 for a runner who was still on his way

// Drawn with the race, for those who show it
inline int gRacRunActionWinPost = 0;  // how the winner's jockey cheers, 20 to 24

}  // namespace RunV::inline of_run
