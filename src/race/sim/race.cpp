#include "race/sim/race.h"

#include <algorithm>
#include <cmath>
#include <string>

#include "core/log.h"
#include "core/number.h"
#include "core/text.h"
#include "race/calendar/courses.h"
#include "race/sim/movement.h"
#include "race/sim/race_texts.h"
#include "race/sim/replay.h"
#include "race/sim/runners.h"
#include "state/frame.h"
#include "state/race_course.h"
#include "state/race_run.h"
#include "state/race_signals.h"

using namespace RunV;
using namespace MainF;

namespace {

constexpr float step_frame = 45;  // ms of frame time that take a step: races run a little faster than life

float finish() { return gRacDistance * 100; }
float leader_at() { return gRacRunHor[gRacRunSortHor[1]]; }  // 0 before the first step
std::int64_t& time_of_place(int place) { return gRacRunTime[gRacRunResult[place]]; }

void step(RaceEvents& events) {
  StartCalRunning(events);
  lGetOnlineValue = true;
  RunF::CalRacTime(0);
  RunF::SortHorse();
}

// A frame takes one step at most. After a slow stretch no more than one is caught up.
bool is_time_for_step() {
  lRunInterval += PubF::gTimeElapsed;
  if (lRunInterval < step_frame) return false;
  lRunInterval = std::min(lRunInterval - step_frame, step_frame);
  return true;
}

void run(RaceEvents& events) {
  gGateOpen = true;
  lGetOnlineValue = false;
  if (lLast400 && leader_at() > 0 && leader_at() < gRacRunDistance[4]) {
    while (gRacStatus == RaceStatus::running && leader_at() < gRacRunDistance[4]) step(events);
    return;
  }
  if (!is_time_for_step()) return;
  if (leader_at() > gRacLastDistance[2]) StoreReplayStr();
  step(events);
}

void replay(RaceEvents& events) {
  if (!is_time_for_step()) return;
  replay_next_step(events);
  RunF::SortHorse();
}

void time_runner(int runner) {
  RunF::CalRacTime(runner);
  gRacRunTime[runner] += gRacTimeFlag;
}

void step_runner(int runner, RaceEvents& events) {
  if (gRacRunGateDelate[runner] >= 1) {
    gRacRunGateDelate[runner] -= 7;
    if (!gRacRunFinish[runner]) time_runner(runner);
    return;
  }
  gRacRunTempHor[runner] = gRacRunHor[runner];
  move_runner(runner, events);
  ++lFootPrintCount[runner];
  if (gRacRunFinish[runner]) return;
  time_runner(runner);
  const float at = gRacRunHor[runner], moved = at - gRacRunTempHor[runner];
  if (at < finish()) return;
  const auto too_late = moved <= 0 ? 0 : to_int<std::int64_t>(std::floor((at - finish()) / moved * 50));
  gRacRunTime[runner] = std::max(gRacRunTime[runner] - too_late, time_of_place(gRacTempResult));
  gRacRunResult[++gRacTempResult] = runner;
  gRacRunFinish[runner] = true;
}

// The last one has run out, or stands still behind the line.
bool all_in() {
  const int last = gRacRunResult[gNoofRacingHorse];
  return last && (gRacRunHor[last] > (gRacDistance + 20) * 100 || gRacTotalTime - gRacRunTime[last] > 10000);
}

bool takes_too_long() {
  if (gRacTotalTime > 2 * gRacLastTime) return true;
  if (gRacTempResult < std::min(3, gNoofRacingHorse)) return false;
  return std::any_of(gRacRunTime.begin() + 1, gRacRunTime.begin() + 1 + gNoofRacingHorse,
                     [](std::int64_t time) { return time > gRacLastTime; });
}

// Those who are still on their way, in the server's order
void place_the_rest() {
  for (int place = 1; place <= gNoofRacingHorse; ++place) {
    const int runner = gRacRunAIWinner[place];
    if (gRacRunFinish[runner]) continue;
    gRacRunResult[++gRacTempResult] = runner;
    gRacRunTime[runner] = -gRacTempResult;
    gRacRunFinish[runner] = true;
  }
}

// Two may share the first or the second place. Behind that all times differ.
void part_dead_heats() {
  const auto level = [](int place) {
    return place < gRacTempResult && time_of_place(place) == time_of_place(place + 1);
  };
  const auto later_from = [](int place) {
    ++time_of_place(place);
    while (++place <= gRacTempResult && time_of_place(place - 1) >= time_of_place(place))
      time_of_place(place) = time_of_place(place - 1) + 1;
  };
  if (level(1) && level(2)) later_from(3);
  if (level(2) && level(3)) later_from(4);
  if (level(3)) later_from(4);
  if (level(4)) later_from(5);
}

void end_race() {
  part_dead_heats();
  place_the_rest();
  log_line("RunV.gRacRunFinishAddSpeed[lHorseNo]=" + PubF::CStr(gRacRunAIWinner[1]) + "-" +
           PubF::CStr(gRacRunFinishAddSpeed));
  gRacStatus = RaceStatus::finished;
}

// The section of the course at a distance, from 1; 0 where none is timed. Each is 400 m long but the first, which takes
// what the others leave: 200, 400 or 450 m.
int section_at(int distance) {
  const int metres = to_int(gRacDistance), left = metres % 400;
  const int first = (left == 200 ? left : left + 400) * 100;
  if (gRacLand > land::sha_tin_dirt || distance > metres * 100 || (distance == 0 && first == 20000)) return 0;
  return distance <= first ? 1 : 2 + (distance - first - 1) / 40000;
}

}  // namespace

void MainF::CalHorsePos(RaceEvents& events) {
  if (gRacMode == 2) {
    if (gRacStatus == RaceStatus::running) replay(events);
    return;
  }
  switch (gRacStatus) {
    case RaceStatus::in_gate:
      lGateDelateCount += PubF::gTimeElapsed;
      if (lGateDelateCount < 3000) return;
      events.gate_opens_soon();
      gRacStatus = RaceStatus::gate_opens;
      return;
    case RaceStatus::gate_opens:
      lRunCountDownFlag = to_int(PubF::gTimeElapsed + static_cast<float>(lRunCountDownFlag));
      if (lRunCountDownFlag < 500) return;
      lGateDelateOK = true;
      events.gate_opens();
      gRacStatus = RaceStatus::running;
      return;
    case RaceStatus::running: run(events); return;
    case RaceStatus::finished:
      events.finished();
      ReadyReplay(events);
      return;
    default: return;
  }
}

float MainF::share_of_step() { return std::min(lRunInterval / step_frame, 1.0f); }

void MainF::StartCalRunning(RaceEvents& events) {
  if (all_in() || takes_too_long()) return end_race();
  for (int place = 1; place <= gNoofRacingHorse; ++place) step_runner(gRacRunAIWinner[place], events);
}

void RunF::CalRacTime(int lHorseNo) {
  if (lHorseNo == 0) {
    gRacTotalTime += gRacTimeFlag;
    const float first = *std::max_element(gRacRunHor.begin() + 1, gRacRunHor.begin() + 1 + gNoofRacingHorse);
    if (const int section = section_at(to_int(std::max(first, 0.f)))) {
      gRacTime[section] += gRacTimeFlag;
      gRacTimeStr[section] = DispRacTime(gRacTime[section], 2);
    }
    return;
  }
  const bool own = lHorseNo == gRacUserControlHorse;
  if (own) gRacRunUserTime += gRacTimeFlag;
  if (const int section = section_at(to_int(gRacRunHor[lHorseNo]))) {
    std::int64_t& time = gRacRunTimes[section][lHorseNo];
    time += gRacTimeFlag;
    if (own) gRacRunTimeStr[section] = DispRacTime(time, 2);
  }
}

void RunF::SortHorse() {
  const auto is_ahead = [](int runner, int other) {
    if (gRacRunHor[runner] != gRacRunHor[other]) return gRacRunHor[runner] > gRacRunHor[other];
    return gRacRunFinish[runner] && RaceF::gRAC_Result[runner] < RaceF::gRAC_Result[other];  // not told earlier
  };
  for (int i = 1; i <= gNoofRacingHorse; ++i) {
    int place = i;
    for (; place > 1 && is_ahead(i, gRacRunSortHor[place - 1]); --place)
      gRacRunSortHor[place] = gRacRunSortHor[place - 1];
    gRacRunSortHor[place] = i;
  }
}
