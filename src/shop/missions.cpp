#include "shop/missions.h"

#include <algorithm>
#include <numeric>

#include "net/kit.h"
#include "net/notices.h"
#include "panels/reward.h"
#include "race/calendar/race_clock.h"
#include "rules/horse_store.h"
#include "rules/player.h"
#include "state/build.h"
#include "state/career.h"
#include "state/events.h"
#include "state/home.h"
#include "state/horses.h"
#include "state/identity.h"
#include "state/lessons.h"
#include "state/open.h"
#include "ui/base/hooks/shop.h"

using namespace MissionF;
using namespace PubF;

namespace {

constexpr int all_for_newcomers = 1;  // the text of the mission to complete all of theirs, which unlocks the others

int being_claimed = 1;

struct Shortcut {
  enum Needs { nothing, ranch, horse, horse_to_rename };
  int mission;
  Needs needs;
  int step;                     // at which the home screen points at the right button
  int panel = HomePanel::none;  // that the button opens: no need to point while it is open
};
constexpr Shortcut shortcuts[] = {
    {2, Shortcut::nothing, Lesson::way_to_password},
    {3, Shortcut::horse_to_rename, Lesson::way_to_rename},
    {4, Shortcut::ranch, Lesson::way_to_ranch},
    {5, Shortcut::ranch, Lesson::way_to_market},
    {6, Shortcut::horse, Lesson::way_to_training, HomePanel::training},
    {7, Shortcut::horse, Lesson::way_to_entries},
    {9, Shortcut::horse, Lesson::way_to_entries},
    {10, Shortcut::horse, Lesson::way_to_entries},
    {11, Shortcut::nothing, Lesson::way_to_bet},
    {12, Shortcut::horse, Lesson::way_to_training, HomePanel::training},
    {13, Shortcut::horse, Lesson::way_to_equipment, HomePanel::equipment},
    {14, Shortcut::horse, Lesson::way_to_skills, HomePanel::skills},
    {15, Shortcut::horse, Lesson::way_to_training, HomePanel::training},
};

// The server tells a claim by one step more than the target.
int status_by(int progress, int target) {
  if (progress == target) return MissionStatus::finished;
  return progress > target ? MissionStatus::claimed : MissionStatus::unfinished;
}

bool is_past(int mission) {
  return gEVT_Type[mission] == MissionType::seasonal && gUserEventRaceCount < RaceF::this_season();
}

void read_progress(Reply& r, int mission) {
  gUserEvent[mission] = r.num();
  const bool is_claimed = gUserEvent[mission] > gEVT_AccValue[mission];
  if (mission == full_win_mission && !is_claimed) gUserEvent[mission] = Len(gURG_FullWin) / 2;
  const int progress = progress_of(mission), target = gEVT_AccValue[mission];
  const bool can_be_repeated = gEVT_Type[mission] == MissionType::seasonal;
  gEVT_Finish[mission] = status_by(can_be_repeated ? std::min(progress, target) : progress, target);
}

}  // namespace

int MissionF::progress_of(int mission) { return is_past(mission) ? 0 : gUserEvent[mission]; }

// Other replies than U22 tell progress, too. That of a season goes beyond the target without being claimed.
int MissionF::status_of(int mission) {
  if (gEVT_Type[mission] != MissionType::seasonal) return status_by(gUserEvent[mission], gEVT_AccValue[mission]);
  return is_past(mission) ? MissionStatus::unfinished : gEVT_Finish[mission];
}

bool MissionF::is_locked(int mission) { return gUserEventLevel == 0 && gEVT_Type[mission] == MissionType::advanced; }

void MissionF::SortMissionhList() {
  std::iota(gEVT_SortNo.begin(), gEVT_SortNo.end(), 0);
  std::ranges::stable_sort(gEVT_SortNo.begin() + 1, gEVT_SortNo.end(), {},
                           [](int mission) { return std::pair(gEVT_Finish[mission], gEVT_SortStr[mission]); });
}

bool MissionF::has_shortcut(int mission) {
  return gEVT_Type[mission] == MissionType::beginner && status_of(mission) == MissionStatus::unfinished &&
         std::ranges::count(shortcuts, mission, &Shortcut::mission) > 0;
}

void MissionF::take_shortcut(int mission) {
  if (!has_shortcut(mission)) return;
  const Shortcut& shortcut = *std::ranges::find(shortcuts, mission, &Shortcut::mission);
  if (shortcut.needs >= Shortcut::horse && MainScrF::selected_horse() == 0) return show_message("Mission_NoHorse");
  if (shortcut.needs == Shortcut::horse_to_rename && gHORChangeName[MainScrF::selected_horse()] != 0)
    return show_message("Mission_SelectChangeNameHorse");

  if (shortcut.needs == Shortcut::ranch && !CheckRegionOpenRanch(gUserRegion))
    MainScrF::gMainScreen = HomeDialog::open_region;
  else if (shortcut.panel == HomePanel::none || shortcut.panel != MainScrF::gSelectHorseInfo)
    gNewUser = shortcut.step;
  gCloseMission = FuncListF::gCloseFuncList = true;
}

// ---- U22

void NetProcessF::UserEventsValue(Body& b) { b.head().user(); }

void NetProcessF::Result_UserEventsValue(Reply& r) {
  read_into(r, gUserEventRaceCount);
  const int count = r.count(gUserNoofEvents);
  for (int mission = 1; mission <= count; ++mission) read_progress(r, mission);
  SortMissionhList();
  read_into(r, gURG_NewHorse);
  gUserEventValueGet = 0;
  gUserEvent_Fresh = true;
  if (!quiet_request_runs()) Start_Mission();  // a quiet one renews the open box
}

// ---- U13

void MissionF::PrepareUserGetEventsGift(int mission) {
  if (gEVT_Reward[mission].has_horses() && !CheckRegionOpenRanch(gUserRegion))
    return show_message("DailyEvents_Error3");
  being_claimed = mission;
  NetProcessF::start_request("U13");
}

void NetProcessF::UserGetEventsGift(Body& b) { b.filler().head().account().add(being_claimed).transaction(); }

void NetProcessF::Result_UserGetEventsGift(Reply& r) {
  read_into(r, gUserEvent[being_claimed]);
  read_new_gifts(r);
  read_into(r, gURG_NewHorse);
  const bool is_in_gift_box = r.num() == 1;
  RewardHorse five_stars{5}, six_stars{6};
  read_into(r, five_stars.born, six_stars.born, decoded(five_stars.name), decoded(six_stars.name));
  gEVT_Finish[being_claimed] = status_by(gUserEvent[being_claimed], gEVT_AccValue[being_claimed]);
  if (gEVT_EventNo[being_claimed] == all_for_newcomers) gUserEventLevel = std::max(gUserEventLevel, 1);

  std::string text = is_in_gift_box ? TxtF::getMsg("DailyEvents_GiftGet") : "";
  if (!five_stars.name.empty() || !six_stars.name.empty()) {
    if (is_in_gift_box) text += "\r";
    text += TxtF::getMsg("DailyEvents_HorseGet") + horse_line(five_stars) + horse_line(six_stars);
  }
  show_text(text);
}

void NetProcessF::Refused_UserGetEventsGift(Reply& r) {
  const auto true_progress = [&] { read_into(r, gUserEvent[being_claimed]); };
  explain(
      r,
      {{1, "DailyEvents_Error1", true_progress}, {2, "DailyEvents_Error2", true_progress}, {3, "DailyEvents_Error3"}});
}
