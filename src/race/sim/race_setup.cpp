#include "race/sim/race_setup.h"

#include <string>

#include "core/log.h"
#include "core/number.h"
#include "core/random.h"
#include "core/text.h"
#include "race/calendar/open_race.h"
#include "race/sim/placement.h"
#include "race/sim/racecourse.h"
#include "race/sim/replay.h"
#include "race/sim/runners.h"
#include "race/sim/steering.h"
#include "race/sim/tracks.h"
#include "state/frame.h"
#include "state/identity.h"
#include "state/jockeys.h"
#include "state/race_course.h"
#include "state/race_run.h"
#include "state/race_signals.h"

using namespace RunV;
using namespace RaceF;

namespace {

// A whole race: a course, runners, and a place for each.
bool can_be_run(int distance, int land) {
  if (gNoofRacingHorse < 1 || gNoofRacingHorse > gMaxRacingHorse) return false;
  PerRunner<bool> taken;
  for (int i = 1; i <= gNoofRacingHorse; ++i) {
    const int place = gRAC_Result[i];
    if (place < 1 || place > gNoofRacingHorse || taken[place]) return false;
    taken[place] = true;
  }
  for (const tracks::Route& route : tracks::routes)
    if (route.land == land && route.covers(distance)) return true;
  return false;
}

void copy_runner(int i) {
  if (gRAC_USR_ID[i] == PubF::gUserID) gRacUserControlHorse = i;
  gRacUserID[i] = gRAC_USR_ID[i];
  gRacRunStandNo[i] = gRAC_DrawNo[i];
  gRacHORMaxSpeed[i] = gRAC_HOR_MaxSpeed[i];
  gRacRunTopPower[i] = to_int(PubF::Val(gRAC_HOR_TopSpeed[i]));
  gRacHORStarting[i] = gRAC_HOR_Starting[i];
  gRacHORControl[i] = gRAC_HOR_Control[i];
  gRacHORTurnRound[i] = gRAC_HOR_TurnRound[i];
  gRacHORRunningMethod[i] = to_int(PubF::Val(PubF::Left(gRAC_HOR_RunningMethod[i], 1)));
  gRacHORMaxPower[i] = static_cast<float>(RunF::getDefaultMaxPower(gRacDistance));
}

void reset_clock() {
  using namespace MainF;
  PubF::gTimeElapsed = lRunInterval = lGateDelateCount = 0;
  lRunCountDownFlag = lLast400 = gRacTempResult = 0;
  lGateDelateOK = gGateOpen = lGateHide = lReplyStart = lRacingFinish = false;
  gRacTotalTime = gRacRunUserTime = 0;
  gRacTime.fill(0);
  gRacTimeStr.fill("");
  gRacRunTimeStr.fill("");
  gRacRunSortHor.fill(0);
  clear_replay();
  gRacReplay.reserve(600 * gNoofRacingHorse);  // longer than any finish, so that no step has to make room
  prepare_steering();
}

// The margins of the server's result, in cm
void Prepare_Winner() {
  // The point where a runner's steering would turn to its final margin. Both margins are the same: only the draw
  // counts.
  for (int i = 1; i <= gNoofRacingHorse; ++i) PubF::Rnd();
  for (int i = 1; i <= gNoofRacingHorse; ++i) {
    gRacRunAIWinner[gRAC_Result[i]] = i;
    gRacRunAIWinnerDis[i] = static_cast<float>(PubF::Int(gRAC_WinDistance[i] / 100 * gRunHorseActualWidth));
  }
  for (int place = 1; place <= gNoofRacingHorse; ++place)
    gRacRunWinDistance[place] =
        to_int<std::int64_t>(gRacRunAIWinnerDis[gRacRunAIWinner[1]] - gRacRunAIWinnerDis[gRacRunAIWinner[place]]);
}

void reset_runner(int i) {
  gRacRunTempHor[i] = 0;
  gRacRunTempVer[i] = gRacRunVer[i];
  gRacRunResult[i] = 0;
  gRacRunFinish[i] = false;
  gRacRunTime[i] = 0;
  for (auto& times : gRacRunTimes) times[i] = 0;
  gRacRunLastAddSpeed[i] = gRacRunLastMove[i] = 0;
  gRacRunLeftBoom[i] = gRacRunRightBoom[i] = 0;
  gRacRunRemindCount[i] = gRacRunRemindSpeedFlag[i] = gRacRunRemindFrontNext[i] = 0;
  gRacRunRemindSpeedMod[i] = 0;
  gRacRunRemindLeft[i] = gRacRunRemindRight[i] = {};
  gRacRunImageNo[i] = RiderImage::waits;
  gRacRunLastImageNo[i] = gRacUserImagePrev[i] = gRacUserLeftImageCount[i] = gRacUserActionStopLR[i] = 0;
  gRacUserActionPrev[i] = gRacHorSelectLR[i] = gRacHorTempLastClickLR[i] = Ride::none;
  gRacComputerDefaultHitLR[i] = Ride::whip_in;
  gRacHORFire[i] = gRAC_HOR_Fire[i];
  gRAC_HOR_FireOn[i] = gRAC_HOR_FireParticleStart[i] = 0;
  gRAC_HOR_FireStart[i] = gRAC_HOR_FireDistance[i] = gRAC_HOR_FireParticleInterval[i] = 0;
  MainF::lFootPrintCount[i] = 0;
}

int gate_delay(int i) {
  const int start = gRacHORStarting[i];
  switch (gRacHORFire[i]) {
    case 1: return PubF::Rnd_below(20);
    case 2: return PubF::Rnd_below(20) + 20;
    case 3: return PubF::Rnd_below(20) + 100;
    case 4: return PubF::Rnd_below(20) + 120;
    default:
      return PubF::Rnd_below(80) + (start >= 80 ? 0 : start >= 60 ? 20 : start >= 40 ? 40 : start >= 20 ? 60 : 80);
  }
}

// What the jockey adds to a horse's abilities
int skill_of_jockey(int i) {
  const int jockey = gRAC_JOC_ID[i], method = gRacHORRunningMethod[i], grade = 2 * JockeyF::gJOCGrade[jockey];
  if (method < 1 || method > 4) return grade - 2;
  const int rides_method = (method == 1   ? JockeyF::gJOCRunningMethod1
                            : method == 2 ? JockeyF::gJOCRunningMethod2
                            : method == 3 ? JockeyF::gJOCRunningMethod3
                                          : JockeyF::gJOCRunningMethod4)[jockey];
  const bool stranger = gRacUserID[i] != 0 && (rides_method < 1 || gRacUserID[i] < 1);
  return stranger ? grade - 12 : grade - 2 + 5 * rides_method;
}

// How far below the ceiling he will ride; skill: up to 100 and more
float pace_margin(int skill, int spread_of_the_weakest) {
  if (skill >= 91) return static_cast<float>(125 + PubF::Rnd_below(11));
  if (skill >= 81) return static_cast<float>(120 + PubF::Rnd_below(16));
  return static_cast<float>(115 + PubF::Rnd_below(skill >= 71 ? 14 : spread_of_the_weakest));
}

void CalHorseRunningValue(int i) {
  reset_runner(i);
  gRacRunGateDelate[i] = gate_delay(i);
  const int jockey = skill_of_jockey(i), control = gRacHORControl[i];
  gRacRunTRPos[i] = gRAC_HOR_Adj4[i];
  gRacHorRunningMethodAdj1[i] = pace_margin((jockey + control + gRacHORStarting[i]) / 2, 10);
  gRacHorRunningMethodAdj2[i] = pace_margin(jockey + control, 16);
  gRacHorRunningMethodAdj3[i] = pace_margin(jockey + gRacHORTurnRound[i], 10);
  gRacHorRunningMethodLeftMove[i] = gRacControlLFStart + static_cast<float>(PubF::Rnd_below(5000));
  gRacRunCurTopPower[i] = static_cast<float>(gRacRunTopPower[i]);
  gRacRunCurPower[i] = gRacHORMaxPower[i];
  gRacRunCurSpeed[i] = static_cast<float>(gRacHORMaxSpeed[i] - 300);
  gRacRunCurMaxSpeed[i] = gRacHORMaxSpeed[i];
}

// How the winner's jockey cheers, and how all hold their heads at first
void draw_poses() {
  using namespace MainF;
  gRacRunActionWinPost = 20;
  if (gRacUserID[gRacRunAIWinner[1]] != 0) {
    const int pose = PubF::Rnd_below(5) / 2;
    if (pose < 2) gRacRunActionWinPost = (gTrack_LeftRight == 1 ? 21 : 23) + pose;
  }
  for (int i = 1; i <= gNoofRacingHorse; ++i) {
    gHorseHeadMoveDefaultUD[i] = PubF::Rnd() * 2.5f - 1;
    gHorseHeadRandomMoveInterval[i] = PubF::Rnd() * 1000 + 500;
  }
  for (int i = 1; i <= gNoofRacingHorse; ++i) {
    gJockeyHeadMoveDefaultUD[i] = PubF::Rnd() * 2.2f;
    gJockeyHeadRandomMoveInterval[i] = PubF::Rnd() * 3000 + 1000;
  }
  gHorseHeadMoveLeftRight.fill(0);
  gJockeyHeadMoveLeftRight.fill(0);
}

}  // namespace

bool MainF::StartSinglePlayRun(int lInt, int lClass, int lDistance, int lLand, int /*lSeries*/) {
  if (!can_be_run(lDistance, lLand)) return false;
  gRacINT = lInt;
  gRacClass = lClass;
  gRacDistance = static_cast<float>(lDistance);
  gRacLand = lLand;
  const bool medal_race = RaceCardF::is_medal_race();
  gRacStraight =
      RacecourceF::CheckStraight(medal_race ? gRaceFCR_Region : PubF::gUserRegion, RaceCardF::gRaceCardRacNo);
  gRacLastTime = RunF::getRacLastTime(gRacDistance);
  log_line("RunV.gRacLastTime=" + PubF::CStr(gRacLastTime) + "(" + PubF::CStr(gRacDistance) + ")");
  gRacUserControlHorse = 0;
  for (int i = 1; i <= gNoofRacingHorse; ++i) copy_runner(i);
  return true;
}

void MainF::load_race(const CourseMarkers& markers) {
  gRacStatus = RaceStatus::preparing;
  PubF::gRndSeed = PubF::gRndClickSeed = PubF::gRndServerSeed;
  Init_TrackPoint(markers);
  reset_clock();
  gRAC_HOR_HaveFireParticle = false;
  RacecourceF::Init_HorseStartPos();
  Prepare_Winner();
  for (int i = 1; i <= gNoofRacingHorse; ++i) CalHorseRunningValue(i);
  draw_poses();
  stand_upright();
  gRacMode = 1;
  gRacStatus = RaceStatus::in_gate;
}

int RunF::getRacLastTime(float lDistance) {
  struct Row {
    float metres;
    int seconds;
  };
  static constexpr Row rows[] = {{1000, 62},  {1100, 70},  {1200, 75},  {1300, 82},  {1400, 88},  {1500, 93},
                                 {1600, 105}, {1650, 110}, {1700, 115}, {1800, 118}, {1900, 129}, {2000, 135},
                                 {2100, 143}, {2200, 150}, {2410, 165}, {2500, 175}, {2600, 185}};
  for (const Row& row : rows)
    if (lDistance <= row.metres) return row.seconds * 1000;
  return 230000;
}

int RunF::getDefaultMaxPower(float lDistance) {
  switch (to_int(lDistance)) {
    case 1000:
    case 1100:
    case 1200: return 135000;
    case 1300: return 140000;
    case 1400: return 150000;
    case 1500: return 170000;
    case 1600: return 178000;
    case 1650:
    case 1700:
    case 1800: return 200000;
    case 1900: return 210000;
    case 2000: return 220000;
    case 2100: return 230000;
    case 2200:
    case 2400: return 265000;
    case 2500:
    case 2600: return 295000;
    default: return 360000;
  }
}
