#include "horses/horse_cells.h"

#include "core/number.h"
#include "horses/list_state.h"
#include "panels/race_cells.h"
#include "race/sim/race_texts.h"
#include "rules/championships.h"
#include "rules/horses.h"
#include "state/championships.h"
#include "state/horses.h"
#include "state/identity.h"
#include "state/race_class.h"
#include "state/race_table.h"
#include "ui/base/hooks/horses.h"
#include "ui/base/palette.h"
#include "ui/toolkit.h"
#include "ui/widgets/badges.h"
#include "ui/widgets/horse_panel.h"
#include "ui/widgets/marks.h"

using namespace PubF;

namespace HorseListF {
namespace {

constexpr int skills = 12, skill_step = 65;

void draw_two_lines(std::string_view first, std::string_view second, Color second_color, int left, int top, int width) {
  draw_text(first, left, top + 2, width, 28, {.size = 0.9f, .align = Align::centre, .fit = true});
  draw_text(second, left, top + 28, width, 28,
            {.size = 0.9f, .color = second_color, .align = Align::centre, .fit = true});
}

// Horses that can breed have a championship of their own.
void draw_championship(int row, int left, int top) {
  const int event = gHORBorn[row] != 0 ? Contest::bred_horses : Contest::race_horses;
  const std::string& result = (event == Contest::race_horses ? gHORRaceChampResult : gHORBornChampResult)[row];
  if (result.empty() || result.starts_with('R') || !NetProcessF::RaceStarted(event)) return;
  const std::string group =
      event == Contest::race_horses ? RecordF::getRaceGroupStr(RecordF::gRaceEvents_Group[event]) : "";
  DrawF::Draw_ChampTitleCode(event, left + 10, top + 10);
  draw_text(TxtF::ChampTitle[event] + group, left + 72, top, 300, 56,
            {.size = 0.95f, .color = Colors::yellow, .fit = true});
}

}  // namespace

std::string getTrainTimeStr(int lHorseNo) {
  const std::int64_t first = gHORTrainTime1[lHorseNo], second = gHORTrainTime2[lHorseNo];
  if (first == 0 || second == 0) return "";
  return RunF::DispRacTime(100 * first, 1) + "  (" + RunF::DispRacTime(100 * (second - first), 1) + ")";
}

void draw_rating(int row, int top) {
  constexpr TextLook look{.size = 0.9f, .align = Align::centre};
  const bool goes_abroad = gHORRegisterIntRaceCount[row] == RaceF::gRAICount;
  draw_text(CStr(gHORPoint[row]), 0, goes_abroad ? top + 28 : top, 60, goes_abroad ? 28 : 56, look);
  if (!goes_abroad) return;
  {
    const DrawF::Tint tint(Palette::enamel(orange_ground));
    DrawF::DrawSimpleTexture(TexClass_Bar, 3, top + 2, 53, 28);
  }
  draw_text("INT", 0, top + 2, 60, 28, look);
}

void draw_name(int row, int left, int top, float room, bool with_distances) {
  draw_text(gHORName[row], left + 8, with_distances ? top + 3 : top, room, with_distances ? 28 : 56,
            {.color = gDefaultWhite, .fit = true});
  const std::string method = Left(gHORRunningMethod[row], 1);
  if (with_distances)
    DrawHorseInfoDist(left, top, 300, 56, Colors::clear, "", to_int(Val(method)), method, gHORSex[row], gHORHR[row],
                      gHORAge[row], gHORMinDistance[row], gHORMaxDistance[row]);
  else
    DrawHorseInfo(left, top, 300, 56, Colors::clear, "", to_int(Val(method)), method, gHORSex[row], gHORHR[row],
                  gHORAge[row]);
}

void draw_age(int view, int row, int left, int top) {
  const std::string& period = gHORPeriod[row];
  if (view == AgeView::age)
    draw_two_lines(getAgeCount(gHORAge[row], gHORAgeCount[row]),
                   getMaxAge(period, gHORSkill11[row]) + " " + TxtF::HorseList_Retire, {1, 0.8f, 0.8f, 0.9f}, left, top,
                   180);
  if (view == AgeView::growth)
    draw_two_lines(getPeriodStatusStr(CheckHorseStatus(period, gHORAge[row], gHORAgeCount[row], gHORSkill11[row])),
                   getPeriod(period), Colors::white, left, top, 180);
  if (view == AgeView::weight)
    DrawHorseWeight(left, top, 180, 56, gHORWeight[row], gHORBWeight1[row], gHORBWeight2[row], true);
}

void draw_care(int row, int left, int top) {
  if (CheckHorseTrain(row)) DrawF::DrawSimpleTexture(Texicon_tick, left + 15, top + 8, 50, 40);
  DrawF::Draw_Line(Divider::upright, left + 79, top, 58, divider);
  if (CheckHorseEat(row)) DrawF::DrawSimpleTexture(Texicon_tick, left + 95, top + 8, 50, 40);
}

void draw_skill_points(int row, int left, int top) {
  draw_two_lines(CStr(gHORCurSkillPoint[row]), CStr(gHORMaxSkillPoint[row]), Colors::yellow, left, top, 85);
}

void draw_skill_icons(int left, int top) {
  for (int i = 0; i < skills; ++i)
    DrawRaceHorseSkill(left + 20 + skill_step * i, top, 48, 48, "123456789ABC"[i] + std::string("01"));
}

void draw_skills(int row, int left, int top) {
  for (int i = 0; i < skills; ++i)
    draw_text(CStr(skill_levels(i + 1)[row]), left + 20 + skill_step * i, top, 48, 56, {.align = Align::centre});
}

void draw_training(int view, int row, int left, int top) {
  if (view == TrainingView::sessions) return DrawHorseTrain(left + 9, top + 4, 48, 48, Left(gHORTrainList[row], 5));
  draw_two_lines(distance_range(gHORMinDistance[row], gHORMaxDistance[row]), getTrainTimeStr(row), Colors::yellow, left,
                 top, 267);
}

void draw_clothing(int row, int left, int top) {
  DrawF::Draw_Line(Divider::upright, left, top, 58, divider);
  if (gHORHEColor1[row] != 0 && gHORHEColor2[row] != 0)
    DrawF::DrawSimpleTexture(Textable_equipment_4_face, left + 16, top + 3, 70, 50);
  else if (gHORHFColor1[row] != 0 && gHORHFColor2[row] != 0)
    DrawF::DrawSimpleTexture(Textable_equipment_6_eye, left + 16, top + 3, 70, 50);
  if (gHORHGColor1[row] != 0) DrawF::DrawSimpleTexture(Textable_equipment_7_leg, left + 106, top + 3, 70, 50);
}

void draw_record(int view, int row, int left, int top) {
  if (view == RecordView::results) return DrawHorseLastTenRecord(left + 10, top, gHORResultList[row]);
  if (view == RecordView::championship) return draw_championship(row, left, top);
  for (int i = 0; const std::int64_t wins : {gHORFCG1[row], gHORFCG2[row], gHORFCG3[row]}) {
    Draw_Class(0, RaceClass::g1 - i, left + 10 + 130 * i, top + 10, 50, 38, true, wins, 80);
    ++i;
  }
}

void draw_cups(int row, int left, int top) {
  constexpr int world_cup = 3, region_cup = 5;
  left += 10;
  if (gHORWorldTopHorse[row] > 0) left = DrawUserCup(world_cup, to_int(double(gHORWorldTopHorse[row])), left, top + 3);
  DrawUserCup(region_cup, to_int(double(gHORTopHorse[row])), left, top + 3);
}

void draw_series(int row, int left, int top) {
  draw_won_series(gHORSpecialList[row], SeriesWinner::horse, 6, left + 10, top + 9);
}

void draw_king_results(int row, int left, int top) {
  const int points = DrawHorseKing20Record(left + 87, top, gHORKingHorseList[row]);
  draw_two_lines(TxtF::Record_TotalPoint, CStr(points), Colors::yellow, left, top, 82);
}

}  // namespace HorseListF
