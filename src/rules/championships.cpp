#include "rules/championships.h"

#include <algorithm>
#include <utility>

#include "core/date.h"
#include "core/lifetime.h"
#include "state/career.h"
#include "state/championships.h"
#include "state/events.h"
#include "state/horses.h"
#include "state/identity.h"
#include "state/notices.h"
#include "text/labels.h"

using namespace PubF;
using namespace RecordF;

namespace {

bool& ranks_are_known = of_season;

}  // namespace

bool RecordF::has_king_horse() {
  for (int row = 1; row < gHOR.size(); ++row)
    if (!gHORKingHorseList[row].empty()) return true;
  return false;
}

int RecordF::category_of(int event) {
  switch (event) {
#define CONTEST(number, name, category, ...) \
  case number:                               \
    return Category::category;
#include "state/contests.inc"
#undef CONTEST
    default: return Category::none;
  }
}

std::optional<Unranked> RecordF::why_unranked(int event) {
  constexpr int wins_of_a_beginner = 9;
  const bool is_beginner = gUserChampLevel == 0 && gUserFirst <= wins_of_a_beginner;
  switch (category_of(event)) {
    case Category::newcomers:
      if (gUserChampLevel != 0) return Unranked::no_longer_new;
      break;
    case Category::season:
    case Category::g1:
    case Category::betting:
      if (is_beginner) return Unranked::still_new;
      break;
    case Category::groups:
      if (gGRPID == 0) return Unranked::without_group;
  }
  if (!NetProcessF::RaceStarted(event)) return Unranked::not_begun;
  if (gRaceEvents_RankNo[event] != 0) return {};  // for a horse king, that of a horse in another region too
  return event == Contest::horse_kings && !has_king_horse() ? Unranked::no_horse_entered : Unranked::too_low;
}

bool NetProcessF::is_event(int number) { return number >= 1 && number <= gRaceNoofEvents; }

std::string NetProcessF::read_event_date(Fields& reply) {
  constexpr int not_set = -9999;
  const std::int64_t seconds = reply.whole();
  return seconds == not_set ? "" : DateToStr(NowAddSec(seconds));
}

bool NetProcessF::RaceStarted(int lEventNo) {
  const std::string now = DateToStr(device_now());
  return gRaceEvents_StartDate[lEventNo] < now && gRaceEvents_EndDate[lEventNo] > now;
}

// The first ranks tell of no rise.
void NetProcessF::FillAllRanking(Fields& reply) {
  const bool knew = std::exchange(ranks_are_known, true);
  const PerEvent<int> before = std::exchange(gRaceEvents_RankNo, {});
  for (int pairs = reply.num(); pairs > 0 && !reply.ended(); --pairs) {
    const int event = reply.num();
    const int rank = reply.num();
    if (!is_event(event)) continue;
    if (!knew || rank != before[event]) gRaceEvents_OldRankNo[event] = knew ? before[event] : rank;
    gRaceEvents_RankNo[event] = rank;
  }
}

int RecordF::gRaceEventStatus(int lEventNo) {
  const std::string now = PubF::DateToStr(device_now());
  return gRaceEvents_StartDate[lEventNo] <= now && now <= gRaceEvents_EndDate[lEventNo] ? 1 : 2;
}

std::string RecordF::getRaceGroupStr(int lRaceGroup) {
  const TxtF::Label names[] = {TxtF::ChampTitle10_1, TxtF::ChampTitle10_2, TxtF::ChampTitle10_3};
  return lRaceGroup >= 1 && lRaceGroup <= 3 ? " - " + names[lRaceGroup - 1] : "";
}
