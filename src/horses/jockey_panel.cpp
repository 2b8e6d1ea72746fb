// The jockeys who have ridden for the player: a dialog of the home menu, and of the choice of a jockey.
#include "core/text.h"
#include "horses/jockey_cells.h"
#include "state/jockeys.h"
#include "ui/base/hooks/horses.h"
#include "ui/toolkit.h"
#include "ui/widgets/marks.h"
#include "ui/widgets/table.h"

using namespace JockeyF;
using namespace PubF;

namespace {

struct Wins {
  int international, race_class;
  Column<std::int64_t>& count;
  Color color;
};
constexpr Wins wins[] = {{1, 8, gUJO_INT, Colors::yellow},
                         {0, 8, gUJO_G1, Colors::yellow},
                         {0, 7, gUJO_G2, Colors::white},
                         {0, 6, gUJO_G3, Colors::white}};
constexpr int friendship_column = 2, rides_column = 3;

Button ButUserJockeyClose;
ScrollList jockeys{{}, 60};

void draw_heading(int left, int top) {
  HorseListF::declare_jockey_columns();
  SetHeaderArr(TxtF::SelectJockey_FriendMatch, 120);
  SetHeaderArr(TxtF::UserJockey_NoofRace, 140);
  for (std::size_t i = 0; i < std::size(wins); ++i) SetHeaderArr("", 110);
  Draw_New_Bar_Heading(left, top);
  for (int column = rides_column; const Wins& kind : wins)
    Draw_Class(kind.international, kind.race_class, left + gHeaderLeft[++column] + 26, top + 8, 58, 38);
}

void draw_row(int row, float top) {
  SetDetailArr(rides_column, CStr(gUJO_NoofRace[row]), 1, Colors::white, Align::centre);
  for (int column = rides_column; const Wins& kind : wins)
    SetDetailArr(++column, CStr(kind.count[row]), 1, kind.color, Align::centre);
  Draw_New_Bar_Detail(RowColor::dark, false, false, 0, int(top));
  HorseListF::draw_jockey(gUJO_JOC_ID[row], top);
  HorseListF::draw_percent(gUJO_Friend[row], friendship_column, top);
}

}  // namespace

void HorseListF::Draw_UserJockeyList() {
  const BoxPlace box = draw_dialog(ButUserJockeyClose, 1250, 650, TxtF::HorseList_UsedJockey);
  const int left = int(box.x) + 10, top = int(box.y);
  draw_heading(left, top + 52);
  jockeys.area = {box.x + 10, box.y + 107, 1230, 470};
  jockeys.draw(gUJO.size() - 1, draw_row);
  DrawF::Draw_Line(Divider::level, left, top + 585, 1230, {0.6f, 0.6f, 0.6f, 0.8f});
  draw_text(TxtF::JockeyList_Help, box.x + 30, box.y + 587, 1190, 56, {.color = {1, 0.7f, 0.7f, 1}, .fit = true});
}

bool HorseListF::user_jockey_list_closed() { return ButUserJockeyClose.clicked(SoundF::AudClose); }
