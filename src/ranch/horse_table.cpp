#include "ranch/horse_table.h"

#include "core/text.h"
#include "ranch/skill_icons.h"
#include "rules/player.h"
#include "state/career.h"
#include "state/identity.h"
#include "ui/toolkit.h"
#include "ui/widgets/horse_panel.h"
#include "ui/widgets/table.h"

using namespace PubF;
using namespace RanchF;

namespace {
constexpr int row_height = 56;
}

void draw_ranch_horse(int row, int left, int top) {
  constexpr int age = 2;
  DrawHorseInfo(left, top, 300, row_height, Colors::white, gRanchName[row], 0, gRanchRunningMethod[row], gRanchSex[row],
                gRanchHR[row], age);
}

void RanchTable::draw() {
  BoxF::Draw_NewBox(Color{0.5f, 0.5f, 0.5f, 0.5f}, 10, 50, 880, 624, false);
  ClearHeaderArr();
  SetHeaderArr("", 60);
  SetHeaderArr(TxtF::Horse_Name, 300);
  SetHeaderArr("", 200);
  SetHeaderArr("", 300);
  Draw_New_Bar_Heading(20, 55);
  const std::string stars = TxtF::Horse_Grade + "/" + TxtF::Horse_Distance;
  third_title_.draw(gField_Star_Skill == 2 ? TxtF::Horse_AllowTransfer : TxtF::Label(stars), 2, 20, 60);
  fourth_title_.draw(gField_HosreAction_FM == 2 ? TxtF::Breed_FM : TxtF::Race_HorsSkill, 3, 20, 60);

  const bool has_ranch = CheckRegionOpenRanch(gUserRegion), has_horses = has_ranch && gURG_RanchHorse > 0;
  list_.position = gRanchScrollPos;
  list_.draw(
      has_horses ? int(gRanchLines.size()) : 0,
      [&](int line, float top) {
        list_.holds(top, gRanchID[gRanchLines[line - 1].row]);
        draw_line(gRanchLines[line - 1], int(top));
      },
      has_horses          ? TxtF::Ranch_AllFiltered
      : !has_ranch        ? TxtF::User_NoRanch
      : gURG_NewHorse > 0 ? TxtF::User_HorseReady  // behind a button of their own
                          : TxtF::List_Empty);
  gRanchScrollPos = list_.position;
}

void RanchTable::draw_line(const Line& line, int top) const {
  const int row = line.row, third = gHeaderLeft[2], fourth = gHeaderLeft[3];
  Draw_New_Bar_Detail(RowColor::dark, false, row == gRanchSelect, 0, top);
  draw_text(CStr(line.place), 0, float(top), 60, row_height, {.size = 0.9f, .align = Align::centre});
  if (gRanchIsNew[row]) DrawF::DrawSimpleTexture(TexML_new, 35, float(top + 29), 28, 28);
  draw_ranch_horse(row, gHeaderLeft[1], top);

  if (gField_Star_Skill == 2) {
    const Texture mark = gRanchNotTransfer[row] == 1 ? Texicon_cross : Texicon_tick;
    DrawF::DrawSimpleTexture(mark, float(third + 80), float(top + 10), 40, 40);
  } else {
    DrawHorseStarDistance(third, top, 200, row_height, Colors::white, gRanchGrade[row], gRanchGradePer[row],
                          gRanchBorn[row], gRanchMinDistance[row], gRanchMaxDistance[row]);
    DrawHorseChamp(fourth - 46, top + 23, gRanchBorn[row], gRanchMinDistance[row], gRanchMaxDistance[row]);
  }

  if (gField_HosreAction_FM == 2)
    DrawFatherMother(fourth, top, 300, row_height, gRanchFather[row], gRanchMother[row], 2);
  else
    draw_skill_icons(gRanchSkill[row], fourth + 6, top + 8, 40);
}

bool RanchTable::tap_heading() {
  return third_title_.turn(gField_Star_Skill, 2, SoundF::AudSelect) ||
         fourth_title_.turn(gField_HosreAction_FM, 2, SoundF::AudSelect);
}

void RanchTable::tap_row() {
  if (const auto line = list_.tapped(SoundF::AudClick)) gRanchSelect = gRanchLines.at(*line - 1).row;
}
