#include "ranch/breeding/skill_sheet.h"

#include "core/text.h"
#include "ranch/breeding/rows.h"
#include "ui/toolkit.h"
#include "ui/widgets/badges.h"

using namespace BreedF;
using PubF::CStr;

namespace {

constexpr int skills_in_order[] = {1, 2, 4, 5, 6, 7, 8, 9, 3, 10, 11, 12}, columns = 4;

void draw_cell(int row, int skill, float left, float top) {
  const int level = skill_level(row, skill);
  BoxF::Draw_NewBox(Color{0.1f, 0.1f, 0.1f, 0.5f}, left + 6, top - 4, 138, 162, false);
  DrawF::Draw_Skill(skill, level, false, int(left) + 25, int(top) + 2, 100, 100, true);
  draw_text(TxtF::Horse_Skill[skill], left + 12, top + 101, 126, 26,
            {.size = 0.8f, .align = Align::centre, .fit = true});
  draw_text(CStr(level) + "/" + CStr(skill_cap(row, skill)), left + 12, top + 126, 126, 28,
            {.size = 0.9f, .color = Colors::yellow, .align = Align::centre});
}

}  // namespace

void draw_skill_sheet(int row, float left) {
  constexpr float top = 45;
  BoxF::Draw_NewBox(BoxLook::green, left, top, 595, 580, false);
  BoxF::Draw_NewBar(Color{0.2f, 0, 0, 1}, left + 10, top + 8, 575, 44, "", Colors::white, Align::left);
  draw_text(TxtF::Race_HorsSkill + " (Max:" + CStr(gBHO_EachMaxSkillPoint[row]) + ")", left + 20, top + 12, 555, 35,
            {.size = 0.9f});
  draw_text(TxtF::Horse_SkillTotal + " " + CStr(gBHO_CurSkillPoint[row]) + "/" + CStr(gBHO_MaxSkillPoint[row]), left,
            top + 12, 565, 35, {.size = 0.9f, .color = Colors::yellow, .align = Align::right});
  for (int cell = 0; const int skill : skills_in_order) {
    draw_cell(row, skill, left + float(10 + 142 * (cell % columns)), top + float(70 + 165 * (cell / columns)));
    ++cell;
  }
}
