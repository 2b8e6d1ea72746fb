// A race card for races without a window, drawn from a seed of its own: the same one gives the same race anywhere.
#pragma once
#include <algorithm>
#include <array>
#include <random>
#include <string>

#include "core/random.h"
#include "core/text.h"
#include "race/calendar/courses.h"
#include "race/sim/layouts.h"
#include "race/sim/race.h"
#include "race/sim/race_setup.h"
#include "rules/jockeys.h"
#include "state/frame.h"
#include "state/identity.h"
#include "state/jockeys.h"
#include "state/race_run.h"
#include "state/race_table.h"

struct RaceInTest {
  int land, distance, runners = 14, bends = 1;
  bool spurts = false;
};

inline void fill_card(const RaceInTest& card, unsigned seed) {
  using namespace RaceF;
  std::mt19937 numbers(seed);  // gives the same everywhere; the standard distributions would not
  const auto below = [&](int count) { return int(numbers() % unsigned(count)); };
  RunV::gNoofRacingHorse = card.runners;
  std::array<int, 21> runner_at{};
  for (int i = 1; i <= card.runners; ++i) {
    const int place = 1 + below(i);
    runner_at[std::size_t(i)] = runner_at[std::size_t(place)];
    runner_at[std::size_t(place)] = i;
  }
  float margin = 4000;
  for (int place = 1; place <= card.runners; ++place) {
    const int i = runner_at[std::size_t(place)];
    gRAC_Result[i] = place;
    gRAC_WinDistance[i] = margin;
    margin -= float(below(161));
  }
  for (int i = 1; i <= card.runners; ++i) {
    gRAC_DrawNo[i] = i;
    gRAC_USR_ID[i] = below(3) ? 0 : 1000 + i;
    gRAC_JOC_ID[i] = 1 + below(198);
    gRAC_HOR_MaxSpeed[i] = 985 + below(41);
    gRAC_HOR_TopSpeed[i] = PubF::CStr(2500 + below(1201));
    gRAC_HOR_Starting[i] = 30 + below(71);
    gRAC_HOR_Control[i] = 30 + below(71);
    gRAC_HOR_TurnRound[i] = 30 + below(71);
    gRAC_HOR_RunningMethod[i] = PubF::CStr(1 + below(4));
    gRAC_HOR_Adj4[i] = below(4);
    gRAC_HOR_Fire[i] = card.spurts && below(4) == 0 ? 1 + below(4) : 0;
  }
  PubF::gRndServerSeed.clear();
  for (int i = 0; i < 400; ++i) PubF::gRndServerSeed += char('0' + below(10));
  PubF::gUserRegion = 1;
  RaceCardF::gRaceCardRaceType = 1;
  RaceCardF::gRaceCardRacNo = 1;
  RaceCardF::gCur_RaceLeftRightTurn = calendar::lands[card.land - 1].turn;
  gRaceTurnRoundLevel[1][1] = card.bends;
}

// All stand in the gate, or false when the card is refused.
inline bool load_card(const RaceInTest& card, unsigned seed) {
  if (JockeyF::gJOCGrade[1] == 0) JockeyF::getJockeyList();
  fill_card(card, seed);
  if (!MainF::StartSinglePlayRun(0, 7, card.distance, card.land, 0)) return false;
  MainF::load_race(course_markers(racecourse_scene(card.land)));
  PubF::gTimeElapsed = 45;
  return true;
}

// To the end of the race, a step a frame; step is called after each.
template <class Step>
void run_race(RaceEvents& events, Step step) {
  while (RunV::gRacStatus != 9) {
    MainF::CalHorsePos(events);
    if (RunV::gRacStatus == 8) step();
  }
}
