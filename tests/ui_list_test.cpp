// Buttons and lists as a screen uses them: drawn, and asked.
#include <gtest/gtest.h>

#include <vector>

#include "tests/support/phone.h"
#include "ui/screen.h"
#include "ui/toolkit.h"

namespace {

// A list of rows 60 high, each with a button at its right; a second list beside it; a dialog over both.
struct ListScreen : Screen {
  void Draw_Main() override {
    drawn.clear();
    list.draw(rows, [&](int row, float top) {
      drawn.push_back(row);
      list.holds(top, gone + row);
      in_row[row] = DrawF::touchable({300, top, 100, 60});
    });
    other.draw(5000, [] {});
    if (shows_button) button = DrawF::touchable({0, 0, 50, 50});
    if (shows_dialog) draw_dialog(cross, 400, 300);
  }
  void MouseUp() override {
    if (button.clicked()) taps.push_back(0);
    if (const auto row = in_row.clicked()) taps.push_back(-*row);
    if (const auto row = list.tapped()) taps.push_back(*row);
  }

  int rows = 1000, gone = 0;  // these from the top: the others have moved up
  bool shows_button = true, shows_dialog = false;
  ScrollList list{{100, 100, 400, 270}, 60};
  ScrollView other{{600, 100, 400, 270}};
  Buttons in_row;
  Button button, cross;
  std::vector<int> drawn, taps;  // a row, minus the row of a button, or 0 for the lone button
};

struct ScrollLists : testing::Test {
  Phone phone{{.width = 1920, .height = 900, .output = EngineOptions::recorded, .sound = false, .first_scene = ""}};
  ListScreen& screen = phone.show<ListScreen>();

  void tap_button() { phone.tap(20, 20); }
  void tap_first_row() { phone.tap(200, 110); }
};

}  // namespace

TEST_F(ScrollLists, DrawAndTakeTapsOnlyInTheirWindow) {
  screen.list.position = 90;
  phone.frame();
  EXPECT_EQ(screen.drawn, (std::vector{2, 3, 4, 5, 6}));
  for (const float x : {200.f, 450.f})
    for (const float y : {90.f, 110.f, 140.f, 365.f, 380.f}) phone.tap(x, y);
  EXPECT_EQ(screen.taps, (std::vector{2, 3, 6, -2, -3, -6}));

  screen.taps.clear();
  screen.rows = 2;  // the position falls back at once, and below the last row there is nothing
  phone.frame();
  tap_first_row();
  phone.tap(200, 300);
  phone.tap(450, 300);
  EXPECT_EQ(screen.taps, std::vector{1});
}

TEST_F(ScrollLists, FollowTheFingerThatBeganInThemAndGlideToTheirEnd) {
  screen.rows = 20;
  phone.frame();
  EXPECT_FALSE(screen.list.near_end());
  phone.drag({450, 350}, {450, 150});
  phone.run(1);
  EXPECT_EQ(screen.list.position, 20 * 60 - 270);
  EXPECT_TRUE(screen.list.near_end());
  EXPECT_EQ(screen.other.position, 0);
  EXPECT_TRUE(screen.taps.empty());
  screen.list.bring_into_view(3);
  EXPECT_EQ(screen.list.position, 120);
  screen.list.bring_into_view(10);
  EXPECT_EQ(screen.list.position, 600 - 270);
}

TEST_F(ScrollLists, AButtonIsThereOnlyWhileItIsDrawnAndNotCovered) {
  phone.press(20, 20);
  EXPECT_TRUE(screen.button.down());
  EXPECT_FALSE(screen.in_row[1].down());
  phone.release();
  EXPECT_FALSE(screen.button.down());
  EXPECT_EQ(screen.taps, std::vector{0});

  screen.shows_button = false;
  tap_button();
  screen.shows_button = screen.shows_dialog = true;
  tap_button();
  tap_first_row();
  phone.drag({200, 350}, {200, 150});
  EXPECT_EQ(screen.taps, std::vector{0});
  EXPECT_EQ(screen.list.position, 0);
}

TEST_F(ScrollLists, ATouchMeansWhatTheRowHeldWhenItWasSeen) {
  for (const float x : {200.f, 450.f}) {  // the row, and the button in it
    phone.press(x, 110);
    ++screen.gone;
    phone.frame();
    phone.release();
    EXPECT_TRUE(screen.taps.empty()) << "it moved up under the finger";
  }
  screen.list.position = 1000 * 60;
  phone.frame();
  phone.press(450, 200);
  --screen.rows;  // the last one: those above move down
  phone.frame();
  phone.release();
  EXPECT_TRUE(screen.taps.empty()) << "it moved down under the finger";
  screen.list.position = 0;

  Pointer::reaction_time = 0.15f;
  ++screen.gone;
  phone.run(0.1f);
  phone.tap(450, 110);
  EXPECT_TRUE(screen.taps.empty()) << "nobody reads so fast";
  phone.run(0.1f);
  phone.tap(450, 110);
  EXPECT_EQ(screen.taps, std::vector{-1});
}
