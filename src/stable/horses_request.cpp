// The player's race horses in this region, page by page (H01).
#include <algorithm>
#include <set>
#include <tuple>
#include <utility>

#include "core/log.h"
#include "net/kit.h"
#include "net/pages.h"
#include "rules/championships.h"
#include "rules/horse_store.h"
#include "state/career.h"
#include "state/connection.h"
#include "state/home.h"
#include "state/notices.h"
#include "state/wallet.h"
#include "ui/base/hooks/account.h"
#include "ui/base/touch.h"
#include "ui/dialogs/modal_box.h"

using namespace PubF;
using namespace MainScrF;

namespace {

std::set<std::int64_t>& listed = of_region;

// One that is here already keeps its row: the list may come anew while the player looks at it.
void read_horse(Reply& r) {
  const std::int64_t id = r.whole(r.place());
  listed.insert(id);
  const int row = gHORID.row_of(id);
  row == 0 ? void(NetProcessF::append_horse(r)) : NetProcessF::ChangeHorseInfo(r, row);
}

// Not the selected one while he is asked about it, or has just answered: it would be done to another horse. False when
// it has stayed, to be asked for again.
bool drop_unlisted() {
  const bool acts_on_it =
      NetProcessF::quiet_request_runs() && (MsgBoxF::CheckShowBox() || NetProcessF::gNetProcessStart);
  bool all = true;
  for (int row = horse_count(); row > 0; --row) {
    if (listed.contains(gHORID[row])) continue;
    if (acts_on_it && row == selected_horse())
      all = false;
    else
      DeleteHorseInfo(row);
  }
  return all;
}

}  // namespace

void NetProcessF::HorseInfo(Body& b) { b.head().account().filler().page(gHorseInfoLastNo); }

void NetProcessF::Result_HorseInfo(Reply& r) {
  const int horses = r.num();
  const auto [rows, is_last] = begin_page(r, gHorseInfoLastNo, [] { listed.clear(); });
  gURG_Horse = horses;
  log_line("H01 Result");
  const std::int64_t selected = selected_horse() != 0 ? gHORID[selected_horse()] : 0;
  const std::pair care{gSelectTrainNo, gSelectEatNo};
  for (int i = 0; i < rows; ++i) read_horse(r);
  const bool is_complete = is_last && drop_unlisted();
  const int row = std::max(gHORID.row_of(selected), 1);
  if (horse_count() > 0 && row != selected_horse()) select_horse(row);
  if (gHORID.row_of(selected) != 0)
    std::tie(gSelectTrainNo, gSelectEatNo) = care;  // it is the same horse
  else
    Touch::renew_buttons();  // they are about another one now, though a finger may lie on them
  if (!is_last) return;
  if (gHorseInfoConnected.has_ended() && !RecordF::has_king_horse())
    HorseListF::gHorseKingRegisterCoin = 0;  // a new season: his first entry for the horse kings is free again
  gHorseInfoConnected = is_complete;
  Flow::horses_are_here();
}
