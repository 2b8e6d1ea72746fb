#include "stable/horse_info.h"

#include "panels/condition_bars.h"
#include "panels/horse_questions.h"
#include "rules/advice.h"
#include "rules/championships.h"
#include "rules/horse_store.h"
#include "rules/horses.h"
#include "rules/skill_launch.h"
#include "stable/cards.h"
#include "stable/part.h"
#include "stable/training_hints.h"
#include "state/championships.h"
#include "state/home.h"
#include "state/identity.h"
#include "state/lessons.h"
#include "state/race_table.h"
#include "ui/base/hooks/ranch.h"
#include "ui/base/hooks/stable.h"
#include "ui/base/palette.h"
#include "ui/popup.h"
#include "ui/toolkit.h"
#include "ui/widgets/badges.h"
#include "ui/widgets/horse_panel.h"
#include "ui/widgets/marks.h"

using namespace PubF;
using namespace MainScrF;
using DrawF::DrawSimpleTexture;

namespace {

constexpr Color cell{0.1f, 0.1f, 0.1f, 1}, pale_red{1, 0.8f, 0.8f, 0.9f}, divider{0.9f, 0.74f, 0.36f, 0.25f};

bool gSelectHorseInfo_Change = false;  // the strip tells age and growth, not stars and weight

bool is_entered(int row) { return gHORRegisterRaceCount[row] != 0 && gHORRegisterRaceNo[row] != 0; }
std::string age_of(int row) { return getAgeCount(gHORAge[row], gHORAgeCount[row]); }
std::string retirement_of(int row) {
  return getMaxAge(gHORPeriod[row], gHORSkill11[row]) + " " + TxtF::HorseList_Retire;
}
std::string growth_text(int row) { return getPeriodStatusStr(growth_of(row)); }

std::string_view condition_of(int row) {
  if (gHORAllowTrain[row] < 1) return TxtF::Horse_AllowTried;
  if (gHORDrink[row] < 1) return TxtF::Horse_Allowthirsty;
  return gHORAllowTrain[row] < 6 ? TxtF::Horse_AllowNormal : TxtF::Horse_AllowGood;
}

void draw_weight(int row, int left, int top, int width, int height, int align) {
  DrawHorseWeight(left, top, width, height, gHORWeight[row], gHORBWeight1[row], gHORBWeight2[row], true, align);
}

// ---- The strip

void draw_divider(int left) { DrawF::Draw_Line(Divider::upright, left, 618, 54, divider); }

void draw_age_and_growth(int row) {
  constexpr TextLook look{.size = 0.9f, .align = Align::centre, .fit = true};
  draw_text(age_of(row), 8, 615, 180, 28, look);
  draw_text(retirement_of(row), 8, 642, 180, 28,
            {.size = 0.9f, .color = pale_red, .align = Align::centre, .fit = true});
  draw_divider(193);
  draw_text(growth_text(row), 203, 615, 120, 28, look);
  draw_text(getPeriod(gHORPeriod[row]), 203, 642, 120, 28, look);
}

void draw_stars_and_weight(int row) {
  DrawHorseStarDistance(8, 616, 200, 59, Colors::clear, gHORGrade[row], gHORGradePer[row], gHORBorn[row],
                        gHORMinDistance[row], gHORMaxDistance[row]);
  draw_divider(150);
  draw_weight(row, 155, 616, 108, 59, Align::centre);
  DrawAllowTrain(gHORAllowTrain[row], gHORDrink[row], 278, 620, 50, 50);
}

void draw_strip(int row) {
  BoxF::Draw_NewBox(BoxLook::green, 0, 545, 605, 140, false);
  DrawF::Draw_Line(Divider::level, 10, 610, 316, divider);
  DrawHorseInfo(8, 555, 320, 59, Colors::clear, "", style_of(row), Left(gHORRunningMethod[row], 1), gHORSex[row],
                gHORHR[row], gHORAge[row]);
  const float room = is_entered(row) ? 175 : gHORChangeName[row] == 0 ? 200 : 248;  // up to the stamp, or the pencil
  draw_text(gHORName[row], 16, 552, room, 56, {.color = gDefaultWhite, .wrap = true, .fit = true});
  if (gHORChangeName[row] == 0) {
    const bool is_taught = gNewUser == Lesson::give_name || gNewUser == Lesson::way_to_rename;
    draw_button(ButChangeHorseName, TexUG_btn_edit, {218, 560}, {.pulses = is_taught, .reach = {8, 550, 260, 56}});
  }
  if (is_entered(row)) DrawSimpleTexture(Textag_stamp_enrolled, 191, 554, 75, 54);
  HorseListF::Draw_SpeedPowerFit(row, 329, 551, ConditionLayout::wide_bars);
  gSelectHorseInfo_Change ? draw_age_and_growth(row) : draw_stars_and_weight(row);
  ButHorseInfo_Change = DrawF::touchable({0, 625, 328, 58});
}

// ---- The card

constexpr int line_height = 40;

// Of what takes no tap while the horse is away or its record is open
ButtonLook usable_look() { return {.disabled = !panel_is_usable(), .dead = !panel_is_usable()}; }

void draw_line(float top, std::string_view title, std::string_view value, int width, Color color = Colors::white) {
  BoxF::Draw_NewBar2(cell, 20, top, 130, width, line_height, title, value, color, {0.2f, 0.2f, 0.2f, 1}, Colors::white);
}

void draw_cell(float left, float top, std::string_view text, Color color = Colors::white) {
  BoxF::Draw_NewBar(cell, left, top, 585 - left, line_height, text, color, Align::left);
}

void draw_name_and_stars(int row) {
  draw_line(60, TxtF::Horse_Name, "", 332);
  const float room = gHORChangeName[row] == 0 ? 265 : 312;  // up to the pencil
  draw_text(gHORName[row], 165, 60, room, line_height, {.size = 1.1f, .fit = true});
  draw_cell(487, 60, CStr(gHORPoint[row]));
  if (gHORChangeName[row] == 0)
    draw_button(ButChangeHorseName, TexUG_btn_edit, {432, 60}, {.reach = {412, 60, 80, 60}});
  draw_line(102, TxtF::Horse_Star, "", 295);
  DrawStar(gHORGrade[row], gHORGradePer[row], gHORBorn[row], 160, 108, 28, 28);
  draw_cell(452, 102, "");
  DrawSimpleTexture(TexMA_style_sign_bg, 458, 102, 120, 40);
  draw_style_marker(TexRA_style_arrow_orange, style_of(row), false);
}

void draw_body(int row) {
  draw_line(144, TxtF::Horse_Age, age_of(row), 200);
  DrawSimpleTexture(getSpecialHorseTex(gHORSex[row], gHORHR[row]), 308, 144, 40, 40);
  draw_cell(357, 144, retirement_of(row), pale_red);
  draw_line(186, TxtF::Horse_Period, growth_text(row), 200);
  draw_cell(357, 186, getPeriod(gHORPeriod[row]));

  draw_line(244, TxtF::Horse_Weight, "", 200);
  draw_weight(row, 165, 244, 180, 40, Align::left);
  draw_line(286, TxtF::Horse_Distance, distance_range(gHORMinDistance[row], gHORMaxDistance[row]), 200);
  draw_line(328, TxtF::Horse_AllowTrain, condition_of(row), 200);
  DrawAllowTrain(gHORAllowTrain[row], gHORDrink[row], 308, 328, 40, 40);
  HorseListF::Draw_SpeedPowerFit(row, 360, 245, ConditionLayout::narrow_bars);
}

void draw_parents(int row) {
  draw_line(386, TxtF::Horse_Father, gHORFather[row], 435, {0.7f, 0.7f, 1, 1});
  draw_line(428, TxtF::Horse_Mother, gHORMother[row], 435, {1, 0.6f, 1, 1});
  if (gHORFather_HOR_ID[row] != 0 && gHORMother_HOR_ID[row] != 0)
    draw_button(ButHorseInfoBreed, Texbtn_blood, {520, 406, 50, 50}, usable_look());
}

// The contests in which the horse takes part
void draw_badges(int row) {
  int left = 25;
  const auto draw_title = [&](int event) { DrawF::Draw_ChampTitleCode(event, std::exchange(left, left + 70), 481); };
  if (gHORRegisterIntRaceCount[row] == RaceF::gRAICount) {
    {
      const DrawF::Tint amber(Palette::enamel({0.8f, 0.5f, 0, 1}));
      DrawSimpleTexture(TexClass_Bar, 25, 481, 60, 42);
    }
    draw_text("INT", 25, 481, 60, 42, {.align = Align::centre});
    left += 70;
  }
  if (!gHORKingHorseList[row].empty()) draw_title(Contest::horse_kings);
  const bool breeds = gHORBorn[row] != 0;
  const int event = breeds ? Contest::bred_horses : Contest::race_horses;
  const std::string& results = (breeds ? gHORBornChampResult : gHORRaceChampResult)[row];
  if (!results.empty() && !results.starts_with('R') && NetProcessF::RaceStarted(event)) draw_title(event);
  if (gHORRegisterFCR_No[row] != 0) draw_title(Contest::medal_races);
  if (is_entered(row)) DrawSimpleTexture(Textag_stamp_enrolled, 500, 468, 90, 60);
}

void draw_skill_box() {
  BoxF::Draw_NewBox(BoxLook::green, 0, 482, 610, 200, false);
  if (gSelectHorseSkill >= 1 && gSelectHorseSkill <= 12) {
    draw_text(TxtF::Skill_Desc1[gSelectHorseSkill], 20, 492, 580, 45, {.wrap = true});
    draw_text(TxtF::Skill_Desc2[gSelectHorseSkill], 20, 544, 580, 45, {.wrap = true});
  }
  draw_skill_flash(210, 609);
  const bool is_covered = gShowHorseRecord != 0, can = SkillLaunchF::CheckSkillLaunch(SkillLaunchF::horse_alone, 1);
  const Color color = is_covered ? Colors::grey : can ? Color{0.8f, 0.5f, 0, 1} : Color{0, 0.4f, 0, 1};
  draw_text_button(ButSkillLaunch, TxtF::Skill_Launch, {330, 617, 250}, {.color = color, .dead = is_covered});
}

void draw_trainer_box(int row) {
  BoxF::Draw_NewBox(BoxLook::green, 0, 532, 610, 150, false);
  getTips(row);
  DrawSimpleTexture(Textrainer, 6, 552, 120, 120);
  draw_text(gTips_Desc, 150, 532, 380, 70, {.wrap = true});
  draw_button(ButTrainerTip, Texbtn_race_card, {525, 537, 70, 60}, usable_look());
  DrawF::Draw_Line(Divider::level, 150, 602, 430, {0.5f, 0.5f, 0.2f, 0.5f});
  if (gHORComment[row].empty())
    draw_text(TxtF::Horse_InputComment, 150, 607, 380, 60, {.color = {0.7f, 0.7f, 0.7f, 0.9f}, .wrap = true});
  else
    draw_text(gHORComment[row], 150, 607, 380, 60, {.wrap = true});
  draw_button(ButInputHorseComment, TexUG_btn_edit, {540, 617}, usable_look());
}

void draw_card(int row) {
  BoxF::Draw_NewBox(BoxLook::green, 0, 45, 610, 635, false);
  draw_name_and_stars(row);
  draw_body(row);
  draw_parents(row);
  if (gSelectHorseInfo == HomePanel::skills) return draw_skill_box();  // in the place of the badges too
  draw_badges(row);
  draw_trainer_box(row);
  if (gStopTrainingHints == 0 && (gSelectTrainNo >= 1 || gSelectEatNo >= 1))
    draw_training_hints(hints_for(row, gSelectTrainNo, gSelectEatNo), row,
                        is_entered(row) ? 445 : 537);  // beside the stamp
}

class HorseInfo final : public HomePart {
  void Draw_Main() override {
    const bool has_panel = gSelectHorseInfo == HomePanel::skills || gSelectHorseInfo == HomePanel::training;
    has_panel ? draw_card(selected_horse()) : draw_strip(selected_horse());
  }

  void MouseUp() override {
    const int row = selected_horse();
    if (row == 0) return;
    if (ButChangeHorseName.clicked()) return ask_for_name(row);
    if (ButHorseInfo_Change.clicked()) gSelectHorseInfo_Change = !gSelectHorseInfo_Change;
    if (ButSkillLaunch.clicked(SoundF::AudSelect)) return SkillLaunchF::Start_SkillLaunch(1);
    if (ButTrainerTip.clicked(SoundF::AudSelect)) return open_popup(TrainerTipF::gShowTrainerTip);
    if (ButInputHorseComment.clicked(SoundF::AudSelect)) return ask_for_horse_comment(row);
    if (ButHorseInfoBreed.clicked(SoundF::AudSelect)) BreedInfoF::show_race_horse(gHORID[row], gHORHHCNo[row]);
  }

  void ask_for_name(int row) {
    if (gNewUser == Lesson::way_to_rename) gNewUser = 0;
    ask_for_horse_name(row);
  }
};

}  // namespace

std::unique_ptr<HomePart> MainScrF::make_horse_info() { return std::make_unique<HorseInfo>(); }
