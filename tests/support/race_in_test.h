// Made-up races without a window.
#pragma once
#include "core/random.h"
#include "core/text.h"
#include "gallery/made_up_race.h"
#include "race/calendar/courses.h"
#include "race/sim/layouts.h"
#include "race/sim/race.h"
#include "race/sim/race_setup.h"
#include "state/frame.h"
#include "state/identity.h"
#include "state/race_run.h"
#include "state/race_table.h"

// All stand in the gate, or false when the card is refused.
inline bool load_card(const MadeUpRace& card, unsigned seed) {
  if (!start_race(card, seed)) return false;
  MainF::load_race(course_markers(racecourse_scene(card.land)));
  PubF::gTimeElapsed = 45;
  return true;
}

// To the end of the race, a step a frame; step is called after each.
template <class Step>
void run_race(RaceEvents& events, Step step) {
  while (RunV::gRacStatus != RaceStatus::finished) {
    MainF::CalHorsePos(events);
    if (RunV::gRacStatus == RaceStatus::running) step();
  }
}
