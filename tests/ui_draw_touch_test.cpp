// What a finger does to buttons and lists.
#include <gtest/gtest.h>

#include "engine/gui/gui.h"
#include "tests/support/phone.h"
#include "ui/base/ripples.h"
#include "ui/base/scale.h"
#include "ui/base/touch.h"

namespace {

// Two buttons that overlap, and a list above a third.
struct Places : Component {
  struct Button {
    Rect place;
    bool down = false;
    int clicks = 0;
  };
  std::array<Button, 3> buttons{{{{100, 100, 100, 50}}, {{150, 100, 100, 50}}, {{400, 320, 300, 60}}}};
  Rect list{400, 100, 300, 500};
  float scrolled = 0, last_step = 0;

  void gui() override {
    if (!Gui::takes_input()) return;
    PubF::gTimeElapsed = Engine::delta() * 1000;
    Control2F::MousePos();
    for (Button& button : buttons) button.down = Control2F::isMouseDown(now(button));
    last_step = Control2F::isMouseMove(list);
    scrolled += last_step;
    for (Button& button : buttons) button.clicks += Control2F::isMouseUp(now(button));
    EXPECT_FALSE(Control2F::isMouseDown({}) || Control2F::isMouseUp({}));
  }
  Rect now(const Button& button) const {
    Rect place = button.place;
    if (&button == &buttons[2]) place.y -= scrolled;
    return place;
  }
};

class Touch : public testing::Test {
 protected:
  Phone phone;
  Places& screen = phone.show<Places>();
  Places::Button &first = screen.buttons[0], &second = screen.buttons[1], &row = screen.buttons[2];
};

}  // namespace

TEST_F(Touch, ClicksTheFirstButtonOnceWhereItBeganAndEnded) {
  phone.press(170, 120);
  EXPECT_TRUE(first.down && !second.down);
  phone.release();
  phone.run(0.1f);
  EXPECT_EQ(first.clicks, 1);
  EXPECT_EQ(second.clicks, 0);
  EXPECT_EQ(PubF::gWaterInterval, 0);

  phone.drag({110, 120}, {240, 120});  // from one to the other: none
  phone.drag({300, 120}, {240, 120});  // slides onto it
  EXPECT_EQ(first.clicks, 1);
  EXPECT_EQ(second.clicks, 0);
}

TEST_F(Touch, HeldForLongGivesNoClickUnlessTheFingerSlidOff) {
  phone.press(110, 120);
  phone.run(2.6f);
  phone.release();
  EXPECT_EQ(first.clicks, 0);

  phone.press(110, 120);
  phone.run(2);
  phone.move(90, 120);
  EXPECT_FALSE(first.down);
  phone.move(110, 120);
  phone.run(2);
  phone.release();
  EXPECT_EQ(first.clicks, 1);
}

TEST_F(Touch, ATapThatMetNothingAsksForARipple) {
  phone.tap(300, 300);
  phone.frame();
  EXPECT_EQ(PubF::gWaterInterval, 580);
  EXPECT_EQ(PubF::gWaterPos, (Point{300, 300}));
}

TEST_F(Touch, AQuickDragGlidesOnAndATouchStopsIt) {
  phone.drag({500, 400}, {500, 200}, 5);  // 40 a frame
  EXPECT_EQ(row.clicks, 0);
  const float dragged = screen.scrolled;
  phone.run(0.2f);
  EXPECT_GT(screen.scrolled, dragged + 200);
  EXPECT_EQ(PubF::gWaterInterval, 0);
  phone.press(50, 50);  // anywhere
  const float stopped = screen.scrolled;
  phone.run(0.2f);
  phone.release();
  phone.run(0.2f);
  EXPECT_EQ(screen.scrolled, stopped);

  phone.drag({500, 200}, {500, 400}, 5);
  phone.run(3);
  const float ended = screen.scrolled;
  phone.run(0.2f);
  EXPECT_EQ(screen.scrolled, ended);
}

TEST_F(Touch, ASlowOrShortDragStopsDeadAndIsNoClick) {
  phone.drag({500, 350}, {500, 324}, 4);
  EXPECT_EQ(row.clicks, 0);  // the row has moved with the finger, which is still on it
  const float after_short = screen.scrolled;
  EXPECT_GT(after_short, 15);
  phone.run(0.2f);
  EXPECT_EQ(screen.scrolled, after_short);

  phone.drag({500, 500}, {500, 150}, 60);
  const float after_slow = screen.scrolled;
  EXPECT_GT(after_slow, after_short + 300);
  phone.run(0.2f);
  EXPECT_EQ(screen.scrolled, after_slow);

  phone.press(500, 350);  // a finger that hardly moves scrolls nothing
  for (int i = 0; i < 10; ++i) phone.move(500, i % 2 ? 350 : 352);
  EXPECT_EQ(screen.scrolled, after_slow);
}

TEST_F(Touch, AFingerThatTremblesStillClicks) {
  // The row is 320 to 380 high. The first two press near its edges, and carry it with them.
  struct Case {
    float from, to;
    bool click;
  };
  int clicks = 0;
  for (const Case& c : {Case{322, 336, true}, Case{378, 364, true}, Case{350, 362, true}, Case{350, 332, false}}) {
    screen.scrolled = 0;
    phone.press(500, c.from);
    for (const float part : {0.3f, 0.6f, 1.f}) phone.move(500, c.from + (c.to - c.from) * part);
    phone.frame();
    EXPECT_FLOAT_EQ(screen.scrolled, c.from - c.to);
    EXPECT_EQ(row.down, c.click);
    phone.release();
    EXPECT_EQ(row.clicks, clicks += c.click) << c.from;
  }
}
