// The player's race horses in this region, page by page (H01).
#include <algorithm>

#include "core/log.h"
#include "net/kit.h"
#include "rules/horse_store.h"
#include "state/career.h"
#include "state/notices.h"
#include "ui/base/hooks.h"

using namespace PubF;

void NetProcessF::HorseInfo(Body& b) { b.head().account().filler().page(gHorseInfoLastNo); }

void NetProcessF::Result_HorseInfo(Reply& r) {
  int told = 0;
  read_into(r, gURG_Horse, told, gHorseInfoLastNo);
  log_line("H01 Result");
  const int horses = std::min(told, r.rows_left(horse_record_fields));
  for (int i = 0; i < horses; ++i) append_horse(r);
  if (horses > 0) MainScrF::select_horse(1);
  if (ask_next_page(gHorseInfoLastNo)) return;
  gHorseInfoConnected = true;
  Flow::horses_are_here();
}
