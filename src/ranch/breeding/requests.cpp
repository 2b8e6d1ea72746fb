// The farm's list (C03) and more places on it (B16). A horse retires (B14) or may breed more often (C07); a foal moves
// to a stable (C06), grows at once (C08) or goes to another player (C09).
#include <algorithm>
#include <array>

#include "net/kit.h"
#include "net/pages.h"
#include "ranch/breeding/rows.h"
#include "ranch/giving.h"
#include "ranch/region_dialog.h"
#include "rules/farm_store.h"
#include "rules/horse_store.h"
#include "rules/player_lists.h"
#include "state/career.h"
#include "state/identity.h"
#include "state/notices.h"
#include "state/prices.h"
#include "state/views.h"
#include "state/wallet.h"
#include "ui/base/loading.h"

using namespace BreedF;
using namespace PubF;

namespace {

std::array<std::int64_t, roles.size()> selected_ids{};  // in the list that a new one replaces

void begin_list() {
  std::ranges::transform(roles, selected_ids.begin(), [](Role role) { return id_of(selected(role)); });
  ClearBornHorseList();
}

// Who has come from the stable since may stand elsewhere now.
void select_again() {
  for (std::size_t role = 0; role < roles.size(); ++role)
    if (const int row = gBHO_ID.row_of(selected_ids[role])) herd(roles[role]).selection = row;
}

void read_start_date(Reply& r) {
  const int seconds = r.num();
  gBHO_StartDate[selected(Role::foal)] = seconds >= 1 ? DateToStr(NowAddSec(seconds)) : "";
}

int read_birth_limit(Reply& r) { return gBHO_NoofMaxBorn[gSelectAddMaxBornArrNo] = r.num(); }

void foal_is_too_young(Reply& r) {
  read_start_date(r);
  show_message("Born_HorseToRaceYear2", gSpeedUpAgeCoin);
}

void stable_is_full(Reply& r) {
  const int horses = r.num(), stalls = r.num();
  if (gSelectRegion == gUserRegion) {
    gURG_Horse = horses;
    gURG_MaxHorse = stalls;
  }
  show_message("Born_OverMaxHorse", stalls);
}

}  // namespace

void NetProcessF::BornHorseList(Body& b) {
  b.head().user().filler().password().login().page(gBornHorseListLastNo).add(gBornNewHorseOnly);
}

void NetProcessF::Result_BornHorseList(Reply& r) {
  const int horses = r.num();
  const auto [rows, is_last] = begin_page(r, gBornHorseListLastNo, begin_list);
  gBornHorse = horses;
  for (int i = 0; i < rows; ++i) append_born_horse(r);
  if (!is_last) return;
  select_again();
  gBornHorseListConnected = true;
  gNewBornHorse = 0;
  LoadingBoxF::GoScene("Breed");
}

void NetProcessF::RanchBornRetire(Body& b) {
  b.filler().filler().head().account().transaction().add(id_of(row_in_front()));
}

void NetProcessF::Result_RanchBornRetire(Reply& r) {
  read_into(r, gBornHorse, gCredits);
  DeleteBornHorseList(row_in_front());
}

void NetProcessF::RanchAddBornSpace(Body& b) {
  b.filler().version().filler().language().device().account().transaction();
}

void NetProcessF::Result_RanchAddBornSpace(Reply& r) {
  read_into(r, gGold, gMaxBornHorse);
  show_message("Breed_AddSpaceFinish", gMaxBornHorse);
}

void NetProcessF::Refused_RanchAddBornSpace(Reply& r) {
  explain(r, {{1, short_of_gold}, {2, [&] {
                                     read_into(r, gMaxBornHorse);
                                     show_message("Breed_SpaceFull", gMaxBornHorse);
                                   }}});
}

void NetProcessF::BornHorseToRace(Body& b) {
  b.filler().head().account().transaction().add(gSelectRegion, id_of(selected(Role::foal)));
}

// Only a foal that comes to this stable is told as a race horse.
void NetProcessF::Result_BornHorseToRace(Reply& r) {
  constexpr int fields_of_a_horse = 145;
  if (gSelectRegion == gUserRegion && r.size() < 2 + fields_of_a_horse) throw DamagedReply("no race horse");
  const int in_stable = r.num();
  read_into(r, gBornHorse);
  if (gSelectRegion == gUserRegion) {
    gURG_Horse = in_stable;
    append_horse(r);
  }
  DeleteBornHorseList(selected(Role::foal));
  gShowSelectRegion = false;
  show_message("Ranch_HorseToRaceFinish");
}

void NetProcessF::Refused_BornHorseToRace(Reply& r) {
  explain(r, {{1, [] { show_message("RanchTransfer_UserHavenotRanch", region_name(gSelectRegion)); }},
              {2, foal_is_too_young},
              {3, stable_is_full}});
}

void NetProcessF::BornHorseAddMaxBorn(Body& b) { b.head().account().transaction().add(id_of(gSelectAddMaxBornArrNo)); }

void NetProcessF::Result_BornHorseAddMaxBorn(Reply& r) {
  read_into(r, gGold);
  show_message("Born_NoofMaxBornFinish", read_birth_limit(r));
}

void NetProcessF::Refused_BornHorseAddMaxBorn(Reply& r) {
  explain(r, {{1, [&] { show_message("Born_FatherNoofMaxBorn", read_birth_limit(r)); }},
              {2, [&] { show_message("Born_MotherNoofMaxBorn", read_birth_limit(r)); }}});
}

void NetProcessF::BornHorseSpeedUpAge(Body& b) { b.head().account().transaction().add(id_of(selected(Role::foal))); }

void NetProcessF::Result_BornHorseSpeedUpAge(Reply& r) {
  read_into(r, gCoin);
  read_start_date(r);
  const std::string& start_date = gBHO_StartDate[selected(Role::foal)];
  if (is_grown(start_date)) return show_message("Born_BornHorseSpeedUpAgeFinish");
  show_message("Born_BornHorseSpeedUpAge", getNewHorseAge(start_date));
}

void NetProcessF::BornHorseTransfer(Body& b) {
  b.filler().head().account().transaction().add(RanchF::gTransferToUserID, id_of(selected(Role::foal)));
}

void NetProcessF::Result_BornHorseTransfer(Reply& r) {
  read_into(r, gCoin, gBornHorse);
  DeleteBornHorseList(selected(Role::foal));
  tell_receiver(r);
}

void NetProcessF::Refused_BornHorseTransfer(Reply& r) { explain_no_gift(r, "Breed_Transfer_Full"); }
