// The table widget: its columns, and what the cells of a row show.
#include <stdexcept>

#include "core/text.h"
#include "tests/support/furnished_phone.h"
#include "ui/base/palette.h"
#include "ui/widgets/table.h"

namespace {

// Each test empties the column list with ClearHeaderArr and fills it anew before it draws, so no
// test depends on the columns of another.
class Table : public FurnishedPhone {};
using PubF::SetDetailArr;

// Without columns the heading has width 0, the row ends where it starts, at 20, and nothing is
// drawn even though the row asks to be lit.
TEST_F(Table, StandsInColumns) {
  int width = -1, right = -1;
  draw([&] {
    PubF::ClearHeaderArr();
    width = PubF::Draw_New_Bar_Heading(20, 0);
    right = PubF::Draw_New_Bar_Detail(1, 0, true, 20, 0);
  });
  EXPECT_EQ(width, 0);
  EXPECT_EQ(right, 20);
  EXPECT_TRUE(Recording::drawn().empty());

  draw([&] {
    PubF::ClearHeaderArr();
    PubF::SetHeaderArr("Name", 300, 3);
    PubF::SetHeaderArr("Wins", 100);
    PubF::SetHeaderArr(PubF::Texicon_coin, 80, 30, 20);
    width = PubF::Draw_New_Bar_Heading(20, 10);
    SetDetailArr(2, PubF::TexPT_icon_male);
    right = PubF::Draw_New_Bar_Detail(1, 0, false, 20, 60);
  });
  // 300 + 100 + 80 make 480, and the row ends at 20 + 480 = 500.
  EXPECT_EQ(width, 480);
  EXPECT_EQ(right, 500);
  // Column offsets count from the table's own left edge: 300 + 100 = 400, without the 20.
  EXPECT_EQ(PubF::gHeaderLeft[2], 400);
  EXPECT_EQ(PubF::gHeaderWidth[1], 100);
  EXPECT_EQ(lefts("Name"), std::vector<float>{25});
  // The last column starts at 20 + 400 = 420 and is 80 wide, so an icon of 30 is centred at 420 +
  // 25 = 445.
  EXPECT_EQ(places("icon_coin"), (std::vector<Rect>{{445, 25, 30, 20}}));
  // Centred both ways in the cell: 420 + (80 - 32) / 2 = 444 across and 60 + (56 - 32) / 2 = 72
  // down.
  EXPECT_EQ(places("PT_icon_male"), (std::vector<Rect>{{444, 72, 32, 32}}));
  EXPECT_EQ(places("bar_H60"), (std::vector<Rect>{{20, 60, 480, 56}}));
  // Three columns have the indices 0 to 2.
  EXPECT_THROW(SetDetailArr(3, "", 1, 4), std::out_of_range);
}

TEST_F(Table, CellsKeepWhatTheyHold) {
  const auto rows = [](int first_color, int second_color) {
    PubF::ClearHeaderArr();
    for (int column = 0; column < 4; ++column) PubF::SetHeaderArr("", 100);
    SetDetailArr(0, "Kept", 1, 4);
    SetDetailArr(1, "0", 3, 4);
    SetDetailArr(2, "Silent", 0, 4);
    SetDetailArr(3, "0", 1, {1, 0, 0, 1}, 4);
    PubF::Draw_New_Bar_Detail(first_color, 0, false, 0, 0);
    // The icon takes the place of the text in this cell, and the call without content below
    // empties it; the other cells are not set again.
    SetDetailArr(3, PubF::Texicon_coin);
    PubF::Draw_New_Bar_Detail(second_color, 0, false, 0, 60);
    SetDetailArr(3);
    PubF::Draw_New_Bar_Detail(second_color, 0, false, 0, 120);
  };
  draw([&] { rows(1, 2); });
  // Set once, shown in all three rows.
  EXPECT_EQ(places("Kept").size(), 3u);
  for (const Drawn& drawn : drawn_as("bar_H60"))
    EXPECT_EQ(drawn.color, drawn.place.y == 0 ? Palette::turf({0.15f, 0.15f, 0.15f, 0.9f}) : (Color{1, 1, 1, 1}));
  EXPECT_EQ(color_of("Kept"), (Color{0.9f, 0.9f, 0.9f, 1}));  // also in the light rows
  EXPECT_EQ(lefts("0").size(), 1u);                           // as a text, not as a number
  EXPECT_EQ(color_of("0"), (Color{1, 0, 0, 1}));
  EXPECT_TRUE(places("Silent").empty());
  EXPECT_EQ(places("icon_coin").size(), 1u);
}

TEST_F(Table, RowsAreLitAndMarked) {
  draw([] {
    PubF::ClearHeaderArr();
    for (const int width : {40, 100, 100}) PubF::SetHeaderArr("", width);
    PubF::Draw_New_Bar_Detail(1, 0, true, 1, 0, 0);
    PubF::Draw_New_Bar_Detail(1, 0, false, 0, 60, true);
    PubF::Draw_New_Bar_Detail(1, 5, true, 0, 120, true);
  });
  // The row at 60 passes false and has no light pieces.
  EXPECT_EQ(places("bar_H60_light_2"), (std::vector<Rect>{{20, 0, 100, 56}, {20, 120, 200, 56}}));
  // The end piece starts where the middle one stops: 20 + 100 = 120 and 20 + 200 = 220.
  EXPECT_EQ(lefts("bar_H60_light_3"), (std::vector<float>{120, 220}));
  const std::vector<Drawn> bars = drawn_as("bar_H60");
  EXPECT_EQ(bars.at(1).color, Palette::enamel({0, 0, 0.2f, 1}));
  EXPECT_EQ(bars.at(2).color, Palette::enamel({0, 0, 0.3f, 0.9f}));
}

}  // namespace
