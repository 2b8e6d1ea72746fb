// The jockeys who have ridden for the player: a dialog of the home menu, and of the choice of a jockey.
#include "core/text.h"
#include "horses/jockey_cells.h"
#include "state/jockeys.h"
#include "ui/base/hooks/horses.h"
#include "ui/toolkit.h"
#include "ui/widgets/career.h"
#include "ui/widgets/table.h"

using namespace JockeyF;
using namespace PubF;

namespace {

struct Wins {
  WinBadge badge;
  Column<std::int64_t>& count;
  Color color;
};
constexpr Wins wins[] = {{international_badge, gUJO_INT, Colors::yellow},
                         {g1_badge, gUJO_G1, Colors::yellow},
                         {g2_badge, gUJO_G2, Colors::white},
                         {g3_badge, gUJO_G3, Colors::white}};
constexpr int friendship_column = 2, rides_column = 3;

Button ButUserJockeyClose;
ScrollList jockeys{{}, 60};

void draw_heading(int left, int top) {
  HorseListF::declare_jockey_columns();
  SetHeaderArr(TxtF::SelectJockey_FriendMatch, 120);
  SetHeaderArr(TxtF::UserJockey_NoofRace, 140);
  for (const Wins& kind : wins) SetHeaderArr(kind.badge, 110);
  Draw_New_Bar_Heading(left, top);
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
