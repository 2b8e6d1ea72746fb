#include "stable/main_view.h"

#include <algorithm>

#include "rules/advice.h"
#include "rules/equipment.h"
#include "rules/horse_store.h"
#include "rules/player.h"
#include "stable/greetings.h"
#include "stable/part.h"
#include "stable/stable.h"
#include "state/home.h"
#include "state/identity.h"
#include "state/lessons.h"
#include "text/messages.h"
#include "ui/base/hooks/horses.h"
#include "ui/frame/frame.h"
#include "ui/frame/navigation.h"
#include "ui/toolkit.h"

using namespace MainScrF;
using PubF::gNewUser;

namespace {

bool list_is_on() { return PubF::CheckRegionOpenRanch(PubF::gUserRegion) && gTrainingStatus == 0; }
bool horse_is_on() { return list_is_on() && selected_horse() != 0; }
bool can_step() { return horse_is_on() && horse_count() >= 2; }

// To the next horse in the order of the stalls, round and round
void step(int direction) {
  int stall = std::clamp(PubF::gHORStableNo[selected_horse()], 0, stalls + 1);
  for (int tried = 0; tried < stalls; ++tried) {
    stall += direction;
    stall = stall > stalls ? 1 : stall < 1 ? stalls : stall;
    if (gStableList[stall] != 0) return select_horse(gStableList[stall]);
  }
}

bool has_advice(int row) {
  return gTips_TrainNo1[row] != 0 || gTips_TrainNo2[row] != 0 || gTips_EatNo1[row] != 0 || gTips_EatNo2[row] != 0;
}

bool can_raise_equipment(int row) {
  for (int item = Item::saddle; has_level(item); ++item)
    if (can_be_raised(item, row)) return true;
  return false;
}

bool can_raise_skill(int row) { return !PubF::gHORAddSkill[row].empty(); }

// A step of the lessons that lights a button, and the step that follows its tap
struct Taught {
  int step = -1, next = 0;
};

struct PanelButton {
  Button& button;
  const char* picture;
  float top;
  int panel;
  bool (*has_news)(int row);
  Taught lessons[2];
};

// clang-format off
const PanelButton panel_buttons[] = {
    {ButHorseTraining, "btn_training",  330, HomePanel::training,  has_advice,
     {{Lesson::open_training, Lesson::choose_gallop}, {Lesson::way_to_training}}},
    {ButHorseItem,     "btn_equipment", 400, HomePanel::equipment, can_raise_equipment,
     {{Lesson::open_equipment, Lesson::equipment_opened}, {Lesson::way_to_equipment}}},
    {ButHorseSkill,    "btn_stable",    470, HomePanel::skills,    can_raise_skill,
     {{Lesson::open_skills, Lesson::skills_opened}, {Lesson::way_to_skills}}},
};
// clang-format on

const Taught* lesson_at(const PanelButton& one) {
  const auto found = std::ranges::find(one.lessons, gNewUser, &Taught::step);
  return found == std::end(one.lessons) ? nullptr : found;
}

// It takes taps a little above and below its picture.
void draw_lower_button(Button& button, Texture picture, float top, bool is_taught, bool is_open = false) {
  draw_tab(button, picture, {1210, top, 68, 50},
           {.pulses = is_taught,
            .disabled = !is_taught && !horse_is_on(),
            .framed = is_open,
            .reach = {1210, top - 10, 68, 70}});
}

void draw_panel_button(const PanelButton& one) {
  const bool is_taught = lesson_at(one) != nullptr;
  draw_lower_button(one.button, load_picture(one.picture), one.top, is_taught,
                    horse_is_on() && gSelectHorseInfo == one.panel);
  const int row = selected_horse();
  if (row != 0 && gHorseInStable[row] == at_home && one.has_news(row))
    DrawF::DrawSimpleTexture(PubF::Texhints_red_dot, 1205, one.top - 5, 20, 20);
}

void enter_race() {
  constexpr int races_of_the_region = 4;
  if (gNewUser == Lesson::way_to_entries) gNewUser = 0;
  HorseListF::gShowRegisterGroup = true;
  HorseListF::gHorseListScreen = races_of_the_region;
  HorseListF::Start_HorseList();
}

class MainView final : public HomePart {
  void Update() override { getTips(selected_horse()); }  // the dot leads to a panel that may not have been open yet

  void Draw_Main() override {
    PubF::Draw_SideBar();
    PubF::Draw_TopBar();
    for (const PanelButton& one : panel_buttons) draw_panel_button(one);
    const bool learns_to_enter = gNewUser == Lesson::open_entries || gNewUser == Lesson::way_to_entries;
    draw_lower_button(ButRegister, PubF::Texbtn_send_to_race, 540, learns_to_enter);
    draw_lower_button(ButHorseRecord, PubF::Texbtn_horse_cup, 610, false);
    draw_stall_buttons();
    if (horse_count() == 0) draw_empty_board();
  }

  static void draw_empty_board() {
    constexpr Rect board{400, 180, 480, 80};
    BoxF::Draw_NewBox(BoxLook::popup, board.x, board.y, board.width, board.height, false);
    draw_empty(board, PubF::CheckRegionOpenRanch(PubF::gUserRegion)
                          ? replaced(TxtF::getMsg("Mission_NoHorse"), "\r", "")
                          : std::string(TxtF::User_NoRanch));
  }

  void draw_stall_buttons() {
    const auto draw = [](Button& button, Texture picture, float top, float height, bool is_on) {
      draw_tab(button, picture, {1210, top, 68, height}, {.disabled = !is_on});
    };
    draw(ButHorseNameUp, Texbtn_up, 70, 60, can_step());
    draw(ButHorseList, PubF::Texbtn_race_card_fixture, 135, 70, horse_is_on());
    draw(ButHorseNameDown, Texbtn_down, 210, 60, can_step());
    const int row = selected_horse();
    if (row == 0) return;
    draw_text(PubF::CStr(PubF::gHORStableNo[row]), 1210, 136, 68, 70,
              {.size = 1.2f, .color = horse_is_on() ? Colors::white : Colors::grey, .align = Align::centre});
  }

  void Poll() override { greet_player(); }

  void MouseUp() override {
    const Sound& sound = SoundF::AudSelect;
    if (PubF::TopBarMouseUp()) return;
    if (can_step() && ButHorseNameUp.clicked(sound)) return step(1);
    if (can_step() && ButHorseNameDown.clicked(sound)) return step(-1);
    if (list_is_on() && ButHorseList.clicked(sound)) return HorseListF::Start_HorseList();
    if (!horse_is_on()) return;
    for (const PanelButton& one : panel_buttons)
      if (one.button.clicked(sound)) return switch_panel(one);
    if (ButRegister.clicked(sound)) return enter_race();
    if (ButHorseRecord.clicked(sound)) gShowHorseRecord = gShowHorseRecord == 0 ? 1 : 0;
  }

  // A panel that lies under the record is uncovered, not closed.
  void switch_panel(const PanelButton& one) {
    const int before = gSelectHorseInfo;
    gSelectHorseInfo = before == one.panel && gShowHorseRecord == 0 ? int{HomePanel::none} : one.panel;
    gShowHorseRecord = 0;
    if (gSelectHorseInfo == HomePanel::equipment && before != HomePanel::equipment) stable().StartHorseItem();
    const Taught* const lesson = lesson_at(one);
    if (!lesson) return;
    if (lesson->step == Lesson::open_training) gSelectTrainOrEat = CarePage::trainings;
    gNewUser = lesson->next;
  }

  const Texture Texbtn_up = load_picture("btn_up"), Texbtn_down = load_picture("btn_down");
};

}  // namespace

std::unique_ptr<HomePart> MainScrF::make_main_view() { return std::make_unique<MainView>(); }
