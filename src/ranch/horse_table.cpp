#include "ranch/horse_table.h"

#include "core/text.h"
#include "ranch/skill_icons.h"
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

// Of two choices, the one before is also the next: both arrows do the same.
void RanchTable::Choice::draw(std::string_view title, float left, float width) {
  const Rect half = DrawF::DrawHeaderButtonDown(title, left, 60, width, ButTitle.down())[0];
  ButTitle = Rect{half.x, half.y, 2 * half.width, half.height};
}

bool RanchTable::Choice::tap() {
  if (!ButTitle.clicked(SoundF::AudSelect)) return false;
  shows_other = !shows_other;
  return true;
}

void RanchTable::draw() {
  BoxF::Draw_NewBox(Color{0.5f, 0.5f, 0.5f, 0.5f}, 10, 50, 880, 624, false);
  ClearHeaderArr();
  SetHeaderArr("", 60);
  SetHeaderArr(TxtF::Horse_Name, 300);
  SetHeaderArr("", 200);
  SetHeaderArr("", 300);
  Draw_New_Bar_Heading(RowColor::dark, 20, 55);
  const std::string stars = TxtF::Horse_Grade + "/" + TxtF::Horse_Distance;
  stars_or_transfer_.draw(stars_or_transfer_.shows_other ? TxtF::Horse_AllowTransfer : TxtF::Label(stars), 380, 200);
  skills_or_parents_.draw(skills_or_parents_.shows_other ? TxtF::Breed_FM : TxtF::Race_HorsSkill, 580, 300);

  list_.position = gRanchScrollPos;
  list_.draw(int(gRanchLines.size()), [&](int line, float top) { draw_line(gRanchLines[line - 1], int(top)); });
  gRanchScrollPos = list_.position;
}

void RanchTable::draw_line(const Line& line, int top) const {
  const int row = line.row, third = gHeaderLeft[2], fourth = gHeaderLeft[3];
  Draw_New_Bar_Detail(RowColor::dark, false, row == gRanchSelect, 0, top);
  draw_text(CStr(line.place), 0, float(top), 60, row_height, {.size = 0.9f, .align = Align::centre});
  if (gRanchIsNew[row]) DrawF::DrawSimpleTexture(TexML_new, 24, float(top + 14), 40, 40);
  draw_ranch_horse(row, gHeaderLeft[1], top);

  if (stars_or_transfer_.shows_other) {
    const Texture mark = gRanchNotTransfer[row] == 1 ? Texicon_cross : Texicon_tick;
    DrawF::DrawSimpleTexture(mark, float(third + 80), float(top + 10), 40, 40);
  } else {
    DrawHorseStarDistance(third, top, 200, row_height, Colors::white, gRanchGrade[row], gRanchGradePer[row],
                          gRanchBorn[row], gRanchMinDistance[row], gRanchMaxDistance[row]);
    DrawHorseChamp(fourth - 46, top + 23, gRanchBorn[row], gRanchMinDistance[row], gRanchMaxDistance[row]);
  }

  if (skills_or_parents_.shows_other)
    DrawFatherMother(fourth, top, 300, row_height, gRanchFather[row], gRanchMother[row], 2);
  else
    draw_skill_icons(gRanchSkill[row], fourth + 6, top + 8, 40);
}

bool RanchTable::tap_heading() { return stars_or_transfer_.tap() || skills_or_parents_.tap(); }

void RanchTable::tap_row() {
  if (const auto line = list_.tapped(SoundF::AudClick)) gRanchSelect = gRanchLines.at(*line - 1).row;
}
