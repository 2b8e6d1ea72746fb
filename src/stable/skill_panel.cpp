// The twelve skills of the selected horse. Those with a red dot can be raised, for a video or a diamond.
#include "core/log.h"
#include "rules/horse_store.h"
#include "rules/horses.h"
#include "rules/training.h"
#include "services/video.h"
#include "stable/cards.h"
#include "stable/panel_buttons.h"
#include "stable/part.h"
#include "stable/skill_request.h"
#include "state/home.h"
#include "state/identity.h"
#include "state/lessons.h"
#include "state/prices.h"
#include "text/messages.h"
#include "ui/toolkit.h"
#include "ui/widgets/badges.h"

using namespace PubF;
using namespace MainScrF;
using namespace HorseSkill;

namespace {

constexpr int reading_order[] = {gates, burst, turf,   dirt,         clockwise, anticlockwise,
                                 wet,   slope, temper, adaptability, longevity, fertility};

bool is_offered(int skill, int row) {
  return gHorseInStable[row] == at_home && gHORAddSkill[row].find(skill_code(skill)) != std::string::npos;
}

void DrawSkillBox(int skill, int row, CardPlace at) {
  const int level = skill_levels(skill)[row], limit = skill_limits(skill)[row];
  const bool lit = skill == gSelectHorseSkill;
  Button& button = ButHorseSkillNo[skill];
  draw_card(button, at, TxtF::Horse_Skill[skill], {0.1f, 0.1f, 0.4f, 1}, lit);
  DrawF::Draw_Skill(skill, level, false, int(at.left) - 15, int(at.top) - 5, 80, 80, lit);
  draw_text(CStr(level) + " / " + CStr(limit), at.left + 75, at.top + 38, 170, 25,
            {.color = level < limit ? Colors::white : Colors::yellow});
  if (is_offered(skill, row)) draw_red_dot(at.left + 220, at.top + 33);
}

class SkillPanel final : public HomePart {
  void Draw_Main() override {
    const int row = selected_horse();
    const auto [x, y, width, height] = card_panel;
    BoxF::Draw_NewBox(BoxLook::green, x, y, width, height, false);
    BoxF::Draw_NewBar(Color{0.1f, 0.1f, 0.3f, 1}, x + 10, y + 10, 570, 42, TxtF::Race_HorsSkill, gDefaultWhite,
                      Align::centre);
    for (int nth = 0; const int skill : reading_order) DrawSkillBox(skill, row, card_place(nth++, 70, 82));
    draw_text(TxtF::Horse_SkillTotal + " " + CStr(gHORCurSkillPoint[row]) + " / " + CStr(gHORMaxSkillPoint[row]),
              x + 20, y + 570, 580, 40, {.size = 1.1f, .color = {1, 1, 0, 1}});
  }

  void MouseUp() override {
    if (gShowHorseRecord != 0) return;
    if (const auto skill = ButHorseSkillNo.clicked(SoundF::AudSelect)) choose(*skill);
  }

  void choose(int skill) {
    const bool offered = is_offered(skill, selected_horse());
    gSelectHorseSkill = skill == gSelectHorseSkill && !offered ? 0 : skill;
    if (offered)
      ask(TxtF::getMsg("HorseAddSkill_Upgrade", TxtF::Horse_Skill[skill]), BoxMode::items,
          {.first = [] { AdmobF::Admob_ShowRewardVideo([] { PrepareSkillUpgrade(for_a_video); }); },
           .second = [] { PrepareSkillUpgrade(for_diamonds); }},
          {{ItemType::video}, {ItemType::diamonds, gSkillUpgradeCoin}});
    if (gNewUser == Lesson::choose_skill) gNewUser = Lesson::skill_chosen;
    log_line("PubF.gNewUser=" + CStr(gNewUser));
  }
};

}  // namespace

std::unique_ptr<HomePart> MainScrF::make_skill_panel() { return std::make_unique<SkillPanel>(); }
