// The race that runs, or ran last. There is one at a time, and it stays readable when its scene has closed. Runners go
// by post number; entry 0 is nobody's and stays 0. Distances are cm from the start, or from the inner rail outward;
// speeds are cm per interval; times are ms of race time.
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

inline constexpr int gRacTimeFlag = 50;              // a step, in ms
inline constexpr int gRacRunCount = 10;              // steps of an interval
inline constexpr float gRunHorseActualWidth = 320;   // a horse length, behind the nose
inline constexpr float gRunHorseActualHeight = 82;   // what a runner takes of the width of the course
inline constexpr float gRunRaceCourseTop = 0;        // the rail
inline constexpr float gRunRaceCourseBottom = 2748;  // the outer limit
inline constexpr float gPI = 3.1415927f;

// Which race
inline int gRacINT = 0;  // 1 for an international race
inline int gRacClass = 0;
inline float gRacDistance = 0;  // metres: the finish lies at 100 times that
inline int gRacLand = 0;        // the track, as race/calendar/courses.h names them
inline bool gRacStraight = false;
inline std::int64_t gRacLastTime = 0;  // the race ends when it takes longer
inline int gRacUserControlHorse = 0;   // the player's own runner, 0 for none

// Marks of the course
inline Array<float, 11> gRacFirstDistance, gRacLastDistance;  // so many 100 m after the start, before the finish
inline Array<float, 5> gRacRunDistance;  // 3 lies before the last bend, 4 where the home straight starts
inline float gRacControlLFStart = 0, gRacControlLFEnd = 0;              // the last metres before the home straight
inline Array<float, 11> gRacRoundStart, gRacRoundEnd, gRacRoundLength;  // the bends, the last one first

// Where the race stands
inline int gRacMode = 0;    // 1 live, 2 replay of the last 200 m
inline int gRacStatus = 0;  // 0 being prepared, 6 waiting in the gate, 7 the gate opens, 8 running, 9 finished
inline bool gGateOpen = false;
inline std::int64_t gRacTotalTime = 0;
inline Array<std::int64_t, 7> gRacTime;    // the leader's time in each section, from 1
inline Array<std::string, 7> gRacTimeStr;  // and as a text

// From the card
inline PerRunner<std::int64_t> gRacUserID;  // 0 for a runner without owner
inline PerRunner<int> gRacRunStandNo;       // stall
inline PerRunner<int> gRacHORHR, gRacHORHair;
inline PerRunner<int> gRacUserBodyStyle, gRacUserBodyColour0, gRacUserBodyColour1, gRacUserBodyColour2,
    gRacUserSleeveStyle, gRacUserSleeveColour0, gRacUserSleeveColour1, gRacUserSleeveColour2, gRacUserCapStyle,
    gRacUserCapColour0, gRacUserCapColour1, gRacUserCapColour2;
inline PerRunner<int> gRacHORMaxSpeed, gRacHORStarting, gRacHORControl, gRacHORTurnRound;
inline PerRunner<int> gRacHORRunningMethod;  // 1 runs in front ... 4 comes from behind
inline PerRunner<int> gRacHORFire;           // its spurt; 0 once it is far past the finish
inline PerRunner<int> gRacRunTopPower;       // reserve for the sprint
inline PerRunner<float> gRacHORMaxPower;     // stamina, in cm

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
inline PerRunner<int> gRacRunImageNo;                  // what he is seen doing, 0 to 14
inline PerRunner<int> gRacRunLastImageNo;              // the same, when he last whipped
inline PerRunner<int> gRacUserImagePrev, gRacUserLeftImageCount;  // how he is seen moving aside, for so many intervals

// The runners
inline PerRunner<float> gRacRunHor;                      // distance run: where the nose is
inline PerRunner<float> gRacRunVer;                      // from the rail
inline PerRunner<float> gRacRunTempHor, gRacRunTempVer;  // the same, before the last step and when last shown
inline PerRunner<float> gRacRunCurSpeed;
inline PerRunner<int> gRacRunCurMaxSpeed;  // the ceiling that the reserve allows
inline PerRunner<float> gRacRunCurPower, gRacRunCurTopPower;
inline PerRunner<int> gRacRunGateDelate;                  // stays in the gate while this is above 0
inline PerRunner<float> gRacRunLastMove;                  // the last step
inline int gRacRunTheFastestHorseNo = 0;                  // whose last step was the longest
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

// The server's result, and how the race is led to it
inline PerRunner<int> gRacRunAIWinner;              // by place
inline PerRunner<float> gRacRunAIWinnerDis;         // margin: the first has the largest
inline PerRunner<std::int64_t> gRacRunWinDistance;  // by place: cm behind the winner
inline PerRunner<float> gRacRunLastAddSpeed;        // the step that brings the runner to its place
inline float gRacRunFinishAddSpeed = 0;             // the winner's step at the finish, at which all run on

// The result of the race as it ran
inline PerRunner<int> gRacRunSortHor;  // by position, the leader first
inline PerRunner<int> gRacRunResult;   // by place, 0 until somebody has it
inline int gRacTempResult = 0;         // places given
inline PerRunner<bool> gRacRunFinish;
inline PerRunner<std::int64_t> gRacRunTime;             // below 0 for a runner who was still on his way
inline Array<PerRunner<std::int64_t>, 7> gRacRunTimes;  // in each section, from 1
inline Array<std::string, 7> gRacRunTimeStr;            // those of the player's runner, as texts
inline std::int64_t gRacRunUserTime = 0;

// The last 200 m, to be shown again: all runners, once a step
struct Recorded {
  float hor = 0, ver = 0, speed = 0, last_move = 0;
  int image = 0;
};
inline List<Recorded> gRacReplay;
inline int gRacReplayCount = 0;          // shown already
inline std::string gRacReplayClickSeed;  // the click stream where the recording begins

// Drawn with the race, for those who show it
inline int gRacRunActionWinPost = 0;  // how the winner's jockey cheers, 20 to 24

}  // namespace RunV::inline of_run

// What the race and its scene tell each other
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
