// What a race has changed in the selected horse: the report, and beside it the abilities.
#include <cstdint>

#include "engine/gui/gui.h"
#include "panels/result_panels.h"
#include "rules/horse_store.h"
#include "rules/horses.h"
#include "ui/toolkit.h"
#include "ui/widgets/badges.h"

using MainScrF::gOld_HOR;

namespace {

DrawF::MoveIn gHorseUpgradVector3_Skill;  // slides in once a run

void draw_report(int row, DrawF::MoveIn& slid) {
  const DrawF::Tint fading(Gui::color);
  const auto [x, y] = report_sheet(TxtF::Racing_Report, 450, slid);
  report_health(row, x, report_horse(row, x, y, gOld_HOR), gOld_HOR);
}

void draw_abilities(int row) {
  constexpr int in_first_column = 6;
  const DrawF::Tint fading(Gui::color);
  const auto [x, y] = report_sheet(TxtF::HorseList_Skill, 860, gHorseUpgradVector3_Skill);
  int shown = 0;
  for (const int skill : {1, 2, 4, 5, 6, 7, 8, 9, 3, 10, 11, 12}) {
    const int level = PubF::skill_levels(skill)[row];
    if (level == gOld_HOR.skills[skill]) continue;
    const int left = x + (shown < in_first_column ? 40 : 210), top = y + 140 + 65 * (shown % in_first_column);
    DrawF::Draw_Skill(skill, level, true, left, top, 60, 60, false);
    emboss("+" + PubF::CStr(std::int64_t{level} - gOld_HOR.skills[skill]), left + 75, top + 4);
    ++shown;
  }
}

}  // namespace

void RaceResultF::Draw_HorseUpgrade(DrawF::MoveIn& report) {
  draw_report(MainScrF::selected_horse(), report);
  draw_abilities(MainScrF::selected_horse());
}
