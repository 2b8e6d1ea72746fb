#include "rules/horse_store.h"

#include <algorithm>
#include <vector>

#include "core/log.h"
#include "core/number.h"
#include "net/fields.h"
#include "race/calendar/race_clock.h"
#include "rules/horses.h"
#include "rules/training.h"
#include "state/home.h"

using namespace PubF;

namespace {

// In the list of horses the others keep their order.
void erase_horse(int row) {
  std::vector<int> order{0};
  for (int place = 1; place < gHOR.size(); ++place)
    if (const int other = gHORSortID[place]; other != row) order.push_back(other > row ? other - 1 : other);
  gHOR.erase(row);
  gHORSortID.assign(order);
}

}  // namespace

int MainScrF::horse_count() { return std::max(gHOR.size() - 1, 0); }

int MainScrF::selected_horse() { return gSelectHorseNo >= 1 && gSelectHorseNo <= horse_count() ? gSelectHorseNo : 0; }

void MainScrF::select_horse(int row) {
  if (row != selected_horse()) gSelectTrainNo = gSelectEatNo = 0;
  gSelectHorseNo = row;
  gUpdateFocusHorse = true;
}

// The first row from that stall on follows, or else the last one.
void MainScrF::DeleteHorseInfo(int lArrNo) {
  const int stall = gHORStableNo[lArrNo];
  erase_horse(lArrNo);
  int next = std::min(1, horse_count());
  while (next < horse_count() && gHORStableNo[next] < stall) ++next;
  gSelectHorseNo = 0;  // its row may be another horse's now
  select_horse(next);
  log_line("gSelectHorseNo=" + CStr(next));
  SortStableList();
  gHaveUpdateStableHorse = true;
}

// Of two horses that claim one stall, the lower row gets it.
void MainScrF::SortStableList() {
  std::ranges::fill(gStableList, 0);
  for (int row = horse_count(); row >= 1; --row)
    if (gHORStableNo[row] != 0) gStableList[gHORStableNo[row]] = row;
}

MainScrF::Whereabouts MainScrF::CheckHorseInStable(int row) {
  if (RaceF::CheckisRacing(row) > 0) return away_racing;
  return gHORTrainList[row].starts_with('H') && CheckHorseTrain(row) ? away_training : at_home;
}

void NetProcessF::ChangeHorseInfo(Fields& reply, int row) {
  if (row == 0) return reply.skip(horse_record_fields);
#define FIELD(read, column) column[row] = ListedField{reply}.read();
#include "state/horse_record.inc"
#undef FIELD

  // The server tells how far a limit lies above the one that all horses have. Longevity and fertility have no more.
  constexpr int common_limit = 50;
  for (int skill = 1; skill <= HorseSkill::fertility; ++skill) {
    int& limit = skill_limits(skill)[row];
    limit = skill < HorseSkill::longevity ? to_int(double{common_limit} + limit) : common_limit;
  }
  gSumSkillPoint(row);
  RaceF::find_nearest_entry();
}

int NetProcessF::append_horse(Fields& reply) {
  const int row = gHOR.add();
  ChangeHorseInfo(reply, row);
  gHORSortID[row] = row;
  MainScrF::select_horse(row);
  MainScrF::gHaveUpdateStableHorse = true;
  return row;
}
