// The player's race horses in this region, page by page (H01).
#include "core/log.h"
#include "net/kit.h"
#include "net/pages.h"
#include "rules/horse_store.h"
#include "rules/player_lists.h"
#include "state/career.h"
#include "state/notices.h"
#include "ui/base/hooks.h"

using namespace PubF;

void NetProcessF::HorseInfo(Body& b) { b.head().account().filler().page(gHorseInfoLastNo); }

void NetProcessF::Result_HorseInfo(Reply& r) {
  const int horses = r.num();
  const auto [rows, is_last] = begin_page(r, gHorseInfoLastNo, MainScrF::ClearHorseInfo);
  gURG_Horse = horses;
  log_line("H01 Result");
  for (int i = 0; i < rows; ++i) append_horse(r);
  if (rows > 0) MainScrF::select_horse(1);
  if (!is_last) return;
  gHorseInfoConnected = true;
  Flow::horses_are_here();
}
