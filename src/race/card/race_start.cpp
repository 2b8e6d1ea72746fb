#include "race/card/race_start.h"

#include "core/log.h"
#include "core/random.h"
#include "net/kit.h"
#include "race/calendar/open_race.h"
#include "race/card/runner_records.h"
#include "race/sim/layouts.h"
#include "race/sim/race_setup.h"
#include "state/card_replies.h"
#include "state/career.h"
#include "state/identity.h"
#include "state/notices.h"
#include "state/race_card.h"
#include "state/race_table.h"
#include "ui/base/loading.h"

using namespace PubF;
using namespace RaceCardF;
using namespace RaceF;
using RunV::gNoofRacingHorse;

namespace {

int tries = 0;  // for the result of a race that the server may not have settled yet

void ask_for_result() {
  ++tries;
  gRaceCardSelectBak = 0;
  NetProcessF::start_request("R03");
}

void go_to_racecourse() {
  log_line("RaceStart4");
  describe_race();  // the race clock may have entered another international race in its row
  for (const auto& [name, value] : {std::pair{"Int", gCur_RaceInt},
                                    {"Distance", gCur_RaceDistance},
                                    {"Land", gCur_RaceLand},
                                    {"Series", gCur_RaceSeries}})
    log_line(std::string("gCur_Race") + name + "=" + CStr(value));
  if (MainF::StartSinglePlayRun(gCur_RaceInt, gCur_RaceClass, gCur_RaceDistance, gCur_RaceLand, gCur_RaceSeries)) {
    LoadingBoxF::go_to_scene_named(racecourse_scene(gCur_RaceLand));
    return;
  }
  gRndServerSeed.clear();  // these places are no finish: the next tap asks for them again
  show_message("Sys_DataTransferError_Later");
}

}  // namespace

int RaceCardF::own_runner() {
  for (int runner = 1; runner <= gNoofRacingHorse; ++runner)
    if (gRAC_USR_ID[runner] == gUserID) return runner;
  return 0;
}

bool RaceCardF::RaceButtonOn() { return is_medal_race() || !is_next_race() || getCurDateTime() >= gRaceStartTimeCur; }

bool RaceF::CheckRacingStart() {
  for (int runner = 1; runner <= gNoofRacingHorse; ++runner)
    if (gRAC_Result[runner] == 0) return false;
  return !gRndServerSeed.empty();
}

void RaceCardF::RaceStart() {
  if (!RaceButtonOn()) {
    log_line("RaceStart1");
    return show_message("RaceCard_NotStart");
  }
  if (is_medal_race() || CheckRacingStart()) return go_to_racecourse();
  log_line("RaceStart2");
  tries = 0;
  ask_for_result();
}

void NetProcessF::RaceCardStart(Body& b) {
  b.version().filler().language().device().user().password();
  b.add(gRaceCardCount, gRaceCardRacNo, gRaceCardServerNo, gRaceCardSelectBak).login();
}

void NetProcessF::Result_RaceCardStart(Reply& r) {
  constexpr int most_tries = 10;
  gRndServerSeed.clear();  // without it, what a damaged reply leaves behind counts as no result
  const std::string seed = r.text();
  read_into(r, MainScrF::gBetTPay, MainScrF::gBetSTPay);
  const int rows = r.count(gNoofRacingHorse);
  read_finishes(r, rows);
  gRndServerSeed = seed;
  log_line("PubF.gRndServerSeed=" + seed);
  if (rows > 0) log_line("Result_RaceCardStart ok");
  if (CheckRacingStart()) return RaceStart();
  if (tries >= most_tries) return show_message("RacingResult_RaceNoResult");  // he may leave, or tap again
  gNetStartWaitTime = 500;  // the server has not settled the race: give it time
  ask_for_result();
}

void NetProcessF::Refused_RaceCardStart(Reply& r) {
  explain(r, {{1, "RaceCard_NotStart"}, {2, "RaceCard_RaceCancel"}});
}
