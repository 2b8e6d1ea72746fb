// The lists: the ranch (C01), the horses that have newly arrived there (C02), and the legends (C05).
#include <algorithm>
#include <functional>
#include <map>
#include <set>
#include <utility>
#include <vector>

#include "net/kit.h"
#include "net/pages.h"
#include "ranch/rows.h"
#include "rules/legends.h"
#include "rules/player.h"
#include "rules/player_lists.h"
#include "state/career.h"
#include "state/identity.h"
#include "state/notices.h"
#include "state/wallet.h"
#include "text/labels.h"
#include "ui/base/hooks/account.h"
#include "ui/base/hooks/ranch.h"
#include "ui/base/loading.h"

using namespace PubF;
using namespace RanchF;

namespace {

// clang-format off
const FieldTable ranch_fields{
    gRanchID, gRanchHHCNo, decoded(gRanchName), gRanchGrade, gRanchGradePer, gRanchSex,
    gRanchMinDistance, gRanchMaxDistance, gRanchRunningMethod, decoded(gRanchFather), decoded(gRanchMother), gRanchBorn,
    unused, gRanchCoinChamp_Count, gRanchHR, gRanchHair, gRanchSkill, gRanchNotTransfer, unused, gRanchStatus};
// clang-format on

int read_horse(Reply& r) {
  const int row = PushRanchList();
  ranch_fields.read(r, row);
  return row;
}

// Of the list that a later one replaces
std::set<std::int64_t> marked;  // as new
std::int64_t selected = 0;

void begin_list() {
  marked.clear();
  for (int row = 1; row < gRanch.size(); ++row)
    if (gRanchIsNew[row]) marked.insert(gRanchID[row]);
  selected = gRanchSelect < gRanch.size() ? gRanchID[gRanchSelect] : 0;
  gRanchScreen = RanchView::list;  // a dialog would speak of rows that are gone
  ClearRanchList();
}

// He may just be asked about that horse: what he answers is not done to another one.
void select_again() {
  const auto line = std::ranges::find(gRanchLines, gRanchID.row_of(selected), &Line::row);
  if (line == gRanchLines.end()) return void(gRanchSelect = 0);
  HighlightRanchNo(line->place);
}

// What he knew of a ranch before a reply was lost that would have told of more. He hears of that with its next list,
// though he may be logged in anew or travel until then.
struct Known {
  int count = 0;
  std::set<std::int64_t> ids{};  // none, if the list had not been fetched
};
using Place = std::pair<std::int64_t, int>;  // the player, the region
std::map<Place, Known> known;

Place here() { return {gUserID, gUserRegion}; }

std::vector<int> mark_arrivals() {
  const auto found = known.extract(here());
  if (!found) return {};
  const auto& [count, ids] = found.mapped();
  std::map<std::int64_t, int, std::greater<>> others;  // those that have come last stand first
  for (int row = 1; row < gRanch.size(); ++row)
    if (!ids.contains(gRanchID[row])) others[gRanchID[row]] = row;
  std::vector<int> arrivals;
  for (const auto& [id, row] : others)
    if (!ids.empty() || std::ssize(arrivals) < gRanch.size() - 1 - count) arrivals.push_back(row);
  std::erase_if(arrivals, [](int row) { return gRanchIsNew[row]; });  // he has seen them come
  for (const int row : arrivals) gRanchIsNew[row] = true;
  return arrivals;
}

std::string arrival_line(int row) {
  using namespace TxtF;
  static constexpr const Label* sorts_of_horse[4][3] = {{&Shop_3Star_Run, &Shop_3Star_Born1, &Shop_3Star_Born2},
                                                        {&Shop_4Star_Run, &Shop_4Star_Born1, &Shop_4Star_Born2},
                                                        {&Shop_5Star_Run, &Shop_5Star_Born1, &Shop_5Star_Born2},
                                                        {&Shop_6Star_Run, &Shop_6Star_Born1, &Shop_6Star_Born2}};
  const int grade = gRanchGrade[row], born = gRanchBorn[row];
  const std::string name = " - " + gRanchName[row];
  if (grade < 3 || grade > 6 || born < 0 || born > 2) return name;
  return name + gCGreen + "   (" + *sorts_of_horse[grade - 3][born] + ")" + gCDefault;
}

void tell_of_arrivals(const std::vector<int>& rows) {
  std::string report;
  for (const int row : rows) report += (report.empty() ? "" : "\r") + arrival_line(row);
  gRanchScreen = RanchView::list;
  if (!rows.empty()) show_message("Ranch_NewHorseAdd", rows.size(), report);
}

}  // namespace

void RanchF::remember_horses() {
  const auto [place, is_first] = known.try_emplace(here());
  if (!is_first) return;  // he has yet to hear of what came then
  place->second.count = gURG_RanchHorse;
  if (gRanchListConnected || gRanchListConnected.has_ended())
    for (int row = 1; row < gRanch.size(); ++row) place->second.ids.insert(gRanchID[row]);
}

void RanchF::PrepareRanchList() {
  if (!CheckRegionOpenRanch(gUserRegion)) return;
  gRanchListConnected ? LoadingBoxF::GoScene("Ranch") : NetProcessF::start_request("C01");
}

void NetProcessF::RanchList(Body& b) { b.head().user().filler().password().login().page(gRanchListLastNo); }

void NetProcessF::Result_RanchList(Reply& r) {
  const int horses = r.num(), waiting = r.num();
  const auto [rows, is_last] = begin_page(r, gRanchListLastNo, begin_list);
  gURG_RanchHorse = horses;
  gURG_NewHorse = waiting;
  for (int i = 0; i < rows; ++i) {
    const int row = read_horse(r);
    gRanchIsNew[row] = marked.contains(gRanchID[row]);
  }
  if (!is_last) return;
  gRanchListConnected.until({Fresh::in(std::chrono::minutes{30})});  // others may give him a horse
  const std::vector<int> arrivals = mark_arrivals();
  FillerFunc();
  if (quiet_request_runs() && selected != 0) select_again();
  if (!LoadingBoxF::in_scene("Ranch")) Flow::ranch_is_here();
  tell_of_arrivals(arrivals);
}

void NetProcessF::RanchNewHorseList(Body& b) { b.head().user().filler().password().login(); }

// The server tells of them once. When a reply was lost that did, the whole list shows which ones have come.
void NetProcessF::Result_RanchNewHorseList(Reply& r) {
  const int horses = r.num(), count = r.count();
  if (count == 0 || known.contains(here())) {
    remember_horses();
    return start_request("C01");
  }
  gURG_RanchHorse = horses;
  gURG_NewHorse = 0;
  std::vector<int> arrivals;
  for (int i = 0; i < count; ++i) gRanchIsNew[arrivals.emplace_back(read_horse(r))] = true;
  FillerFunc();
  tell_of_arrivals(arrivals);
}

// They may count among the others by now, as the next purchase tells.
void NetProcessF::Failed_RanchNewHorseList(Reply& r) {
  remember_horses();
  gURG_Fresh = false;
  tell_standard_error(r.status, r.payload);
}

void LegHorseF::PrepareLegHorseList() {
  gLegHorseListConnected ? LoadingBoxF::GoScene("LegHorse") : NetProcessF::start_request("C05");
}

void NetProcessF::RanchLegendList(Body& b) { b.head().account().page(gLegHorseListLastNo); }

void NetProcessF::Result_RanchLegendList(Reply& r) {
  const int horses = r.num();
  const auto [rows, is_last] = begin_page(r, gLegHorseListLastNo, LegHorseF::ClearLegHorseList);
  gNoofLegHorse = horses;
  LegHorseF::append_legends(r, rows);
  if (!is_last) return;
  gLegHorseListConnected = true;
  LoadingBoxF::GoScene("LegHorse");
}
