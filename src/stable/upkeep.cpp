#include "stable/upkeep.h"

#include <algorithm>
#include <chrono>

#include "core/fresh.h"
#include "net/pump.h"
#include "rules/player.h"
#include "state/card_replies.h"
#include "state/career.h"
#include "state/events.h"
#include "state/identity.h"
#include "state/lessons.h"
#include "state/notices.h"
#include "state/race_list.h"
#include "state/race_table.h"
#include "state/views.h"

using namespace std::chrono_literals;
using PubF::gNewUser;

namespace {

bool always() { return true; }
bool has_learnt() { return gNewUser == Lesson::none; }
bool has_ranch() { return PubF::CheckRegionOpenRanch(PubF::gUserRegion); }

void stay_in_region() { MapF::gSelectRegion = PubF::gUserRegion; }
void want_badges() { RaceCardF::gCardIsForBadges = true; }

struct Kept {
  const Fresh& fresh;
  RequestCode code;
  bool (*is_wanted)() = always;
  void (*prepare)() = nullptr;  // what the request tells
  Time rests_until{};
  std::chrono::seconds rest = 1min;
};
// The region comes first: its reply fetches the races and the horses as well.
Kept all[] = {{PubF::gURG_Fresh, "U17", has_learnt, stay_in_region},
              {RaceF::gRaceList_Fresh, "R09"},
              {PubF::gHorseInfoConnected, "H01", has_ranch},
              {PubF::gEvents_Fresh, "U09"},
              {MainScrF::gRaceInfoNext_Fresh, "R10"},
              {PubF::gBadges_Fresh, "R02", has_learnt, want_badges}};

// In the first minute of a season each phone has a second of its own.
bool is_his_turn() { return PubF::getCurDateTime() >= Fresh::season_start() + PubF::gUserID % 60 * 1s; }

}  // namespace

// Some servers may not let him enter the region where he is: what was asked for in vain rests, each time longer.
void MainScrF::keep_up_to_date() {
  for (Kept& one : all) {
    if (one.fresh) {
      one.rest = 1min;
      one.rests_until = {};
    }
    if (one.fresh.has_ended() && !is_his_turn()) continue;
    if (one.fresh || !one.is_wanted() || device_now() < one.rests_until) continue;
    if (!NetProcessF::start_quiet_request(one.code)) return;
    if (one.prepare) one.prepare();
    one.rests_until = device_now() + (gNewUser == Lesson::wait_for_news ? 2s : one.rest);
    one.rest = std::min(one.rest * 2, std::chrono::seconds{1h});
    return;
  }
}
