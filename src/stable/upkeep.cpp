#include "stable/upkeep.h"

#include "net/renewal.h"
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
};
// The region comes first: its reply fetches the races and the horses as well.
const Kept all[] = {{PubF::gURG_Fresh, "U17", has_learnt, stay_in_region},
                    {RaceF::gRaceList_Fresh, "R09"},
                    {PubF::gHorseInfoConnected, "H01", has_ranch},
                    {PubF::gEvents_Fresh, "U09"},
                    {MainScrF::gRaceInfoNext_Fresh, "R10"},
                    {PubF::gBadges_Fresh, "R02", has_learnt, want_badges}};

// All phones enter a new season at once: in its first minute each has a second of its own.
bool is_his_turn() {
  return PubF::getCurDateTime() >= Fresh::season_start() + std::chrono::seconds{PubF::gUserID % 60};
}

}  // namespace

void MainScrF::keep_up_to_date() {
  for (const Kept& one : all) {
    if (!one.is_wanted() || (one.fresh.has_ended() && !is_his_turn()) || !renew(one.fresh, one.code)) continue;
    if (one.prepare) one.prepare();
    return;
  }
}
