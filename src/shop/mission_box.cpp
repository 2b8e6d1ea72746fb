// The missions on their tabs, and beside them the reward of the selected one.
#include <algorithm>
#include <array>
#include <optional>
#include <vector>

#include "net/refusals.h"
#include "net/renewal.h"
#include "panels/reward.h"
#include "shop/missions.h"
#include "state/events.h"
#include "state/identity.h"
#include "ui/base/hooks/shop.h"
#include "ui/guide.h"
#include "ui/popup.h"
#include "ui/toolkit.h"

using namespace MissionF;
using namespace PubF;

namespace {

enum Tab { beginners = 1, missions, season, achievements };
constexpr int first_of_tab[] = {0, 1, full_win_mission, 34};

constexpr int lesson_mission = 4;  // the one that a new player is led to

int gSelectMission = beginners, gSelectEventNo = 1;
float gScrollPos = 0;  // the list opens where it was left

void show_tab(int tab) {
  gSelectMission = tab;
  gSelectEventNo = first_of_tab[tab];
}

int tab_of(int mission) {
  switch (gEVT_Type[mission]) {
    case MissionType::beginner: return beginners;
    case MissionType::standing:
    case MissionType::advanced: return missions;
    case MissionType::seasonal: return season;
    default: return 0;
  }
}

std::vector<int> missions_on(int tab) {
  std::vector<int> listed;
  for (const int mission : gEVT_SortNo)
    if (mission != 0 && tab_of(mission) == tab) listed.push_back(mission);
  return listed;
}

bool has_reward(int tab) { return std::ranges::count(missions_on(tab), int{MissionStatus::finished}, status_of) > 0; }

struct RowButton {
  std::string_view caption;
  Color color;
  bool can_be_tapped = false, is_lit = false;
};

std::optional<RowButton> button_of(int mission) {
  if (is_locked(mission)) return RowButton{TxtF::Event_NoOpen, Colors::grey};
  const bool is_taught = gNewUser == Lesson::first_mission && mission == lesson_mission;
  if (has_shortcut(mission)) return RowButton{TxtF::Event_NoFinish, {0.35f, 0.2f, 0.05f, 1}, true, is_taught};
  switch (status_of(mission)) {
    case MissionStatus::finished: return RowButton{TxtF::News_EventsGiftGet, {0, 0.5f, 0, 1}, true, true};
    case MissionStatus::unfinished: return RowButton{TxtF::Event_NoFinish, {0, 0, 0.3f, 1}};
    case MissionStatus::claimed: return RowButton{TxtF::News_EventsGiftGot, Colors::grey};
    default: return {};
  }
}

void draw_progress(int mission, float top) {
  const float target = float(gEVT_AccValue[mission]);
  const float percent = target == 0 ? 0 : std::clamp(float(progress_of(mission)) * 100 / target, 0.f, 100.f);
  DrawF::DrawSimpleTexture(Texbar_dark_green_frame, 20, top);
  if (percent > 0) DrawF::DrawSimpleTexture(Texbar_dark_green, 22, top + 1, float(Int(percent * 5)), 30);
  draw_text(CStr(Int(percent)) + "%", 22, top + 1, 500, 30, {.color = {1, 1, 0, 1}, .align = Align::centre});
}

// The best of it
void draw_summary(const Reward& reward, float top) {
  if (reward.has_horses()) return DrawF::DrawSimpleTexture(Texicon_horse_stand, 590, top + 1, 40, 40);
  const std::vector<Good> goods = given(reward, {Order::shown});
  if (goods.empty()) return;
  const float icon = has_wide_icon(goods.front()) ? 40 : 30;
  DrawF::DrawSimpleTexture(icon_of(goods.front()), 600 - icon, top + 8, icon, 28);
  draw_text("x" + CStr(reward[goods.front()]), 608, top + 2, 78, 40, {.color = amount_color, .fit = true});
}

void draw_horses(const Reward& reward, Point at) {
  std::vector<RewardHorse> horses = reward.horses;
  if (horses.empty() && reward.six_star_horses != 0) horses.push_back({6});
  if (reward.horses.empty() && reward.five_star_horses != 0) horses.push_back({5});
  constexpr float panel_bottom = 680;
  for (const RewardHorse& horse : horses) {
    if (at.y + 70 > panel_bottom) return;
    draw_horse(horse, at);
    at.y += 72;
  }
}

void draw_selected(float left, float top) {
  const Reward& reward = gEVT_Reward[gSelectEventNo];
  draw_text(is_locked(gSelectEventNo) ? TxtF::Event_NoOpenDetail : TxtF::News_Events_Gift, left + 20, top + 54, 260, 72,
            {.size = 0.95f, .wrap = true, .fit = true});
  DrawF::Draw_Line2(Divider::level, int(left) + 20, int(top) + 130, 260);
  const float line = draw_reward(reward, {Order::shown}, {left + 30, top + 158}, {120, 60});
  const bool stands_alone = given(reward, {Order::shown}).empty();
  if (reward.has_horses()) draw_horses(reward, {left + 23, stands_alone ? line + 10 : line + 60});
}

class MissionBox final : public Popup {
  void Init() override { list_.position = gScrollPos; }

  void Update() override {
    if (on_top() && !renew(gEvents_Fresh, "U09")) renew(gUserEvent_Fresh, "U22");
  }

  void Draw_Main() override {
    constexpr Color panel{0, 0.1f, 0.2f, 0.3f};
    const BoxPlace box = draw_dialog(ButClose, 1200, 650, TxtF::FuncList_Mission);
    BoxF::Draw_NewBox(panel, box.x, box.y + 45, 180, 605, false);
    BoxF::Draw_NewBox(panel, box.x + 900, box.y + 45, 300, 605, false);
    draw_tabs(box.x + 10, box.y + 80);
    draw_selected(box.x + 900, box.y);

    const std::vector<int> listed = missions_on(gSelectMission);
    list_.area = {box.x + 195, box.y + 70, 700, 550};
    if (gNewUser == Lesson::first_mission) prepare_lesson(listed);
    list_.draw(int(listed.size()), [&](int row, float top) { draw_row(listed[row - 1], top); });
    gScrollPos = list_.position;

    if (gSelectMission == missions && gSelectEventNo == full_win_mission)
      draw_text_button(ButFullWin, TxtF::Event_Desc[full_win_mission], {box.x + 920, box.y + 570, 260},
                       {.color = Color{0.8f, 0.5f, 0, 1}});
    guide_.draw();
  }

  // Without the one button that it allows, the lesson would lock the player in.
  void prepare_lesson(const std::vector<int>& listed) {
    const auto place = std::ranges::find(listed, lesson_mission);
    const auto button = button_of(lesson_mission);
    if (place == listed.end() || !button || !button->can_be_tapped) return void(gNewUser = 0);
    list_.bring_into_view(int(place - listed.begin()) + 1);
  }

  // The last one is dimmed: what is not open yet, or what the player has behind him, unless he can still claim there.
  void draw_tabs(float left, float top) {
    const auto order = gUserEventLevel == 0 ? std::array{beginners, missions, season, achievements}
                                            : std::array{missions, season, achievements, beginners};
    for (const Tab tab : order) {
      const bool is_chosen = tab == gSelectMission;
      if (tab != achievements || gIOSFuncDisable == 0) {
        const bool is_dimmed = tab == order.back() && !has_reward(tab);
        const int ground = is_dimmed ? Ground::dead : is_chosen ? Ground::gold : Ground::leather;
        draw_text_button(ButTab[tab], TxtF::News_Events[tab], {left, top, 160}, {.ground = ground, .lit = is_chosen});
      }
      top += 80;
    }
  }

  void draw_row(int mission, float top) {
    list_.holds(top, mission);
    const Color ground = mission == gSelectEventNo ? Color{0, 0.2f, 0.4f, 0.8f} : Color{0.1f, 0.1f, 0.1f, 0.8f};
    BoxF::Draw_NewBox(ground, 0, top, 690, 95, false);
    if (const int text = gEVT_EventNo[mission]; text >= 1 && text < TxtF::Event_Desc.size())
      draw_text(TxtF::Event_Desc[text], 30, top + 2, 520, 46, {.size = {0.95f, 1}, .fit = true});
    draw_progress(mission, top + 47);
    draw_summary(gEVT_Reward[mission], top);

    const auto button = button_of(mission);
    if (!button) return;
    draw_text_button(ButMission[mission], button->caption, {550, top + 40, 120},
                     {.color = button->color,
                      .ink = button->can_be_tapped ? Colors::white : Color{0.9f, 0.9f, 0.9f, 1},
                      .pulses = button->is_lit,
                      .dead = !button->can_be_tapped});
  }

  // What can be claimed stands at the top.
  void turn_to(int tab) {
    show_tab(tab);
    list_.position = 0;
  }

  bool CheckNewUserButton() override { return guide_.allows_tap(); }

  void MouseUp() override {
    if (ButClose.clicked(SoundF::AudClose)) return close();
    if (const auto tab = ButTab.clicked(SoundF::AudClose))
      return *tab == achievements ? show_message("System_FuncOpen") : turn_to(*tab);
    if (const auto mission = ButMission.clicked(SoundF::AudClick)) {
      gSelectEventNo = *mission;
      return has_shortcut(*mission) ? take_shortcut(*mission) : PrepareUserGetEventsGift(*mission);
    }
    if (const auto row = list_.tapped(SoundF::AudClick))
      return void(gSelectEventNo = missions_on(gSelectMission).at(*row - 1));
    if (ButFullWin.clicked(SoundF::AudClose)) open_popup(FullWinF::gShowFullWin);
  }

  ScrollList list_{{}, 100};
  Button ButClose, ButFullWin;
  Buttons ButTab, ButMission;
  Guide guide_{Guide::lead_to(Lesson::first_mission, ButMission[lesson_mission], Hint::right, TxtF::Event_NoFinish)};
};

}  // namespace

std::unique_ptr<Popup> MissionF::make_popup() { return std::make_unique<MissionBox>(); }

void MissionF::Start_Mission() {
  SortMissionhList();  // what he has claimed goes to the end
  show_tab(gUserEventLevel == 0 ? beginners : missions);
  open_popup(gShowMission);
}
