// The trainer's report: how far the selected horse has come in maturity, in the skills for a kind of race that the
// player picks, and in equipment.
#include <algorithm>
#include <cstdint>
#include <vector>

#include "panels/horse_report.h"
#include "rules/equipment.h"
#include "rules/horse_store.h"
#include "rules/horses.h"
#include "rules/skill_launch.h"
#include "rules/training.h"
#include "state/identity.h"
#include "ui/popup.h"
#include "ui/toolkit.h"
#include "ui/widgets/badges.h"

using namespace PubF;
using namespace HorseSkill;

namespace {

// The kind of race, as the skills that it asks for; 0 for none. It is kept for the next opening.
int gSelectGreenDirt = turf, gSelectLeftRight = 0, gSelectSlope = 0, gSelectRain = 0;

constexpr struct {
  int skill;
  int* choice;
} selectors[] = {{turf, &gSelectGreenDirt},          {dirt, &gSelectGreenDirt}, {clockwise, &gSelectLeftRight},
                 {anticlockwise, &gSelectLeftRight}, {slope, &gSelectSlope},    {wet, &gSelectRain}};

std::vector<int> counted_skills(int row) {
  std::vector<int> skills{
      SkillLaunchF::style_skill(row), gSelectGreenDirt, gSelectLeftRight, temper, gSelectSlope, gSelectRain};
  std::erase(skills, 0);
  return skills;
}

std::int64_t maturity(int row) {
  const std::int64_t to_grow =
      std::int64_t{gHORBMaxSpeed[row]} + gHORBMinSpeed[row] - gHORMaxSpeed[row] - gHORMinSpeed[row];
  return std::clamp<std::int64_t>(100 - 2 * to_grow, 0, 100);
}

std::int64_t mean_level(const std::vector<int>& skills, int row) {
  std::int64_t sum = 0;
  for (const int skill : skills) sum += skill_levels(skill)[row];
  return sum / std::ssize(skills);
}

std::int64_t equipment(int row) {
  std::int64_t sum = 0;
  for (int item = Item::saddle; has_level(item); ++item) sum += item_levels(item)[row];
  return sum * 100 / (4 * top_item_level);
}

void draw_section(std::string_view label, float label_top, std::int64_t percent, float top) {
  draw_text(label, 820, label_top, 400, 40, {.size = 0.9f, .color = Paper::ink});
  DrawF::DrawSimpleTexture(Texpower_bar_bg_single, 820, top, 300, 30);
  if (percent > 0)
    DrawF::DrawSimpleTexture(Textable_power_bar_green, 822, top + 1, 3 * std::min(float(percent), 100.0f) - 2, 28);
  draw_text(CStr(percent) + "%", 1122, top, 60, 30, {.size = 0.95f, .color = Paper::ink, .align = Align::centre});
}

class TrainerTips final : public Popup {
  void Draw_Main() override {
    const int row = MainScrF::selected_horse();
    if (row == 0) return close();
    DrawF::DrawSimpleTexture(Texadjust_table_bg, 800, 70);
    ButTrainerTipClose = DrawF::touchable({0, 0, 1280, 720});
    draw_text(TxtF::TrainerTips_Title, 800, 140, 400, 40, {.color = Paper::ink, .align = Align::centre});
    for (const int top : {180, 455}) DrawF::Draw_Line2(Divider::level, 820, top, 360, Paper::faint);

    const std::vector<int> skills = counted_skills(row);
    draw_section(TxtF::TrainerTips_SpeedUp, 190, maturity(row), 225);
    draw_section(TxtF::TrainerTips_Skill, 260, mean_level(skills, row), 345);
    draw_section(TxtF::TrainerTips_Item, 380, equipment(row), 415);
    for (int nth = 0; const int skill : skills)
      DrawF::Draw_Skill(skill, skill_levels(skill)[row], false, 820 + 55 * nth++, 293, 50, 50, false);
    draw_selectors();
  }

  void draw_selectors() {
    for (int nth = 0; const auto& [skill, choice] : selectors) {
      const Color color = *choice == skill ? Color{0, 0.4f, 0, 1} : Color{0.3f, 0.3f, 0.3f, 1};
      draw_text_button(ButSelector[nth], TxtF::Horse_Skill[skill], {825 + 180 * (nth % 2), 470 + 50 * (nth / 2), 170},
                       {.color = color, .ink = {0.9f, 0.9f, 0.9f, 1}});
      ++nth;
    }
  }

  void MouseUp() override {
    if (const auto nth = ButSelector.clicked(SoundF::AudClose)) {
      const auto [skill, choice] = selectors[*nth];
      const bool is_ground = choice == &gSelectGreenDirt;  // a race always has one
      *choice = *choice == skill && !is_ground ? 0 : skill;
    }
    if (ButTrainerTipClose.clicked(SoundF::AudClose)) close();
  }

  bool CheckNewUserButton() override { return gNewUser < 1; }

  Buttons ButSelector;
  Button ButTrainerTipClose;
};

}  // namespace

std::unique_ptr<Popup> TrainerTipF::make_popup() { return std::make_unique<TrainerTips>(); }
