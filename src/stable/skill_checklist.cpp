// What the selected horse needs to use its race skill, each condition with a tick, a cross or a question mark.
#include "rules/horse_store.h"
#include "rules/skill_launch.h"
#include "rules/training.h"
#include "stable/cards.h"
#include "state/entry_choice.h"
#include "text/messages.h"
#include "ui/base/hooks/stable.h"
#include "ui/popup.h"
#include "ui/toolkit.h"

using namespace PubF;
using namespace SkillLaunchF;

namespace {

int gDisplayType = horse_alone;  // or with_race

enum Mark { fails, passes, depends_on_race };
Mark mark(bool holds) { return holds ? passes : fails; }
Mark race_mark(bool holds) { return gDisplayType == horse_alone ? depends_on_race : mark(holds); }

struct Condition {
  TxtF::Label text;
  Mark mark;
};

void Draw_EachSkillLaunch(const Condition& condition, float left, float top) {
  const Texture icons[] = {Texicon_cross, Texicon_tick, Texicon_question_mark};
  const Color ground = condition.mark == passes ? Color{0, 0.2f, 0, 0.8f} : Color{0.1f, 0.1f, 0.1f, 0.8f};
  BoxF::Draw_NewBox(ground, left, top, 510, 80, false);
  draw_text(condition.text, left + 10, top, 440, 80, {.size = {0.9f, 0.95f}, .color = gDefaultWhite, .wrap = true});
  DrawF::DrawSimpleTexture(icons[condition.mark], left + 453, top + 15, 50, 50);
}

void draw_column(std::string_view caption, std::initializer_list<Condition> conditions, float left, float top) {
  BoxF::Draw_TitleBar(left, top - 5, 200, 44, "", 1, Colors::caption, gDefaultWhite);
  draw_text(caption, left + 5, top, 190, 36,
            {.size = 0.8f, .color = gDefaultWhite, .align = Align::centre, .fit = true});
  for (float row_top = top + 45; const Condition& condition : conditions) {
    Draw_EachSkillLaunch(condition, left, row_top);
    row_top += 80;
  }
}

bool leads(int row) { return style_skill(row) == HorseSkill::gates; }

std::string uses_left(int row) {
  const int used = gHORFireTime[row], most = gHORFireMaxTime[row];
  std::string text;
  if (used < most) text = (leads(row) ? TxtF::Skill_Condition1 : TxtF::Skill_Condition2) + "\r";
  text += TxtF::getMsg("Skill_Condition1", gHORName[row], most);
  if (used == 0) return text;
  text += " (" + TxtF::getMsg("Skill_Condition2", used) + ")";
  return used < most ? text : text + " " + TxtF::Skill_Condition3;
}

void draw_horse_conditions(int row, float left, float top) {
  constexpr std::size_t recent = 10;
  draw_column(TxtF::Skill_ConditionHorse,
              {{TxtF::Skill_Condition4, mark(has_full_bars(row))},
               {TxtF::Skill_Condition5, mark(gHORTrainList[row].find(special_feed) < recent)},
               {leads(row) ? TxtF::Skill_Condition6 : TxtF::Skill_Condition7, mark(masters(row, style_skill(row)))}},
              left, top);
}

void draw_entry_conditions(int row, float left, float top) {
  using namespace HorseListF;
  const bool suits_any_course = masters(row, HorseSkill::adaptability);
  draw_column(TxtF::Skill_ConditionRegister,
              {{TxtF::Skill_Condition8, race_mark(suits_distance(row, gSelectRacNo))},
               {TxtF::Skill_Condition9, race_mark(suits_ground(row, gSelectRacNo))},
               {TxtF::Skill_Condition10, suits_any_course ? passes : race_mark(suits_course(row, gSelectRacNo))},
               {TxtF::Skill_Condition11, race_mark(has_double_tick(gSelectJockeyTick))},
               {TxtF::Skill_Condition12, race_mark(has_rapport(gSelectJockeyMatchPer))}},
              left, top);
}

class SkillChecklist final : public Popup {
  void Draw_Main() override {
    const int row = MainScrF::selected_horse();
    if (row == 0) return close();
    const BoxPlace box = draw_dialog(ButSkillLaunchClose, 1100, 650, TxtF::Skill_Launch);
    BoxF::Draw_NewBox(BoxLook::brown, box.x + 20, box.y + 70, 1060, 110, false);
    draw_text(uses_left(row), box.x + 40, box.y + 70, 915, 110, {.color = gDefaultWhite, .wrap = true, .fit = true});
    draw_skill_flash(box.x + 960, box.y + 100);
    DrawF::Draw_Line2(Divider::upright, int(box.x) + 548, int(box.y) + 190, 430);
    draw_horse_conditions(row, box.x + 20, box.y + 185);
    draw_entry_conditions(row, box.x + 570, box.y + 185);
  }

  void MouseUp() override {
    if (ButSkillLaunchClose.clicked(SoundF::AudClose)) close();
  }

  Button ButSkillLaunchClose;
};

}  // namespace

std::unique_ptr<Popup> SkillLaunchF::make_popup() { return std::make_unique<SkillChecklist>(); }

void SkillLaunchF::Start_SkillLaunch(int lDisplayType) {
  gDisplayType = lDisplayType;
  open_popup(gShowSkillLaunch);
}
