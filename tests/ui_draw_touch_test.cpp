// What a finger does to buttons and lists.
#include <SDL.h>
#include <gtest/gtest.h>

#include <cmath>
#include <string>
#include <utility>
#include <vector>

#include "state/open.h"
#include "tests/support/blank_pictures.h"
#include "tests/support/faults.h"
#include "tests/support/tapped_screen.h"
#include "ui/base/textures.h"
#include "ui/popup.h"
#include "ui/toolkit.h"

namespace {

// Two buttons that overlap and one below, and a long list of rows 60 high, each with a button at its right.
struct Places : Screen {
  void Draw_Main() override {
    first = DrawF::touchable({100, 100, 100, 50});
    second = DrawF::touchable({150, 100, 100, 50});
    below = DrawF::touchable({100, 150, 100, 50});
    list.draw(rows, [&](int row, float top) { in_row[row] = DrawF::touchable({200, top, 100, 60}); });
    if (shows_panel) in_panel = DrawF::touchable({800, 100, 400, 500});
  }
  void MouseUp() override {
    if (first.clicked()) clicks.push_back("first");
    if (second.clicked()) clicks.push_back("second");
    if (below.clicked()) clicks.push_back("below");
    if (in_panel.clicked()) clicks.push_back("panel");
    if (const auto row = in_row.clicked()) clicks.push_back("button " + std::to_string(*row));
    if (const auto row = list.tapped()) clicks.push_back("row " + std::to_string(*row));
  }
  Button first, second, below, in_panel;
  Buttons in_row;
  ScrollList list{{400, 100, 300, 500}, 60};
  int rows = 1000;
  bool shows_panel = false;
  std::vector<std::string> clicks;
};
struct Touching : testing::Test {
  Touching() { PubF::TexPT_touch_ripple[1] = blank("ripple", 194, 194); }
  std::vector<std::string> clicks() { return std::exchange(screen.clicks, {}); }
  void press_first() { phone.press(110, 120); }
  void tap_first() {
    press_first();
    phone.release();
  }
  void press_list() { phone.press(500, 550); }
  void press_middle() { phone.press(600, 300); }
  void tap_panel() { phone.tap(900, 300); }
  void move_on(float x, float y, float seconds) {
    Pointer::move({x, y});
    phone.frame(seconds);
  }

  Phone phone;
  Places& screen = phone.show<Places>();
  float& position = screen.list.position;
};
using Clicks = std::vector<std::string>;

}  // namespace

TEST_F(Touching, ClicksTheFirstButtonOnceWhereItBeganAndEnded) {
  phone.press(170, 120);
  EXPECT_TRUE(screen.first.down() && !screen.second.down());
  phone.release();
  phone.run(0.1f);
  EXPECT_EQ(clicks(), Clicks{"first"});
  EXPECT_TRUE(drawn_as("ripple").empty());

  phone.tap(110, 150);  // on their common edge
  EXPECT_EQ(clicks(), Clicks{"below"});

  phone.drag({110, 120}, {240, 120});  // from one to the other: none
  phone.drag({300, 120}, {240, 120});  // slides onto it
  phone.drag({610, 120}, {450, 120});  // off the button of a row, within the row
  EXPECT_EQ(clicks(), Clicks{});
}

TEST_F(Touching, HeldForLongGivesNoClickUnlessTheFingerSlidOff) {
  press_first();
  phone.run(2.6f);
  phone.release();
  EXPECT_EQ(clicks(), Clicks{});

  press_first();
  phone.run(2);
  phone.move(90, 120);
  EXPECT_FALSE(screen.first.down());
  phone.move(110, 120);
  phone.run(2);
  phone.release();
  EXPECT_EQ(clicks(), Clicks{"first"});
}

TEST_F(Touching, ATapThatMetNothingMakesARipple) {
  phone.tap(300, 300);
  phone.frame();
  ASSERT_EQ(drawn_as("ripple").size(), 1u);
  EXPECT_EQ(drawn_as("ripple")[0].place.x, 300 - 97);
}

// The way of a list is the way of the finger, from where it went down.
TEST_F(Touching, AListFollowsASlowFingerAtAnyFrameRate) {
  for (const float frames : {30.f, 60.f, 144.f}) {
    for (const float speed : {30.f, 150.f, 600.f}) {  // units a second
      position = 3000;
      press_list();
      for (float way = 0; way < 300; way += speed / frames) move_on(500, std::round(550 - way), 1 / frames);
      move_on(500, 250, 1 / frames);
      EXPECT_FLOAT_EQ(position, 3300) << speed << " units/s at " << frames << " frames/s";
      phone.run(0.4f);
      phone.release();
      phone.run(0.2f);
      EXPECT_FLOAT_EQ(position, 3300);
    }
  }
  for (const float y : {552.f, 550.f, 548.f, 551.f}) {  // a finger that hardly moves
    press_list();
    phone.move(500, y);
  }
  EXPECT_FLOAT_EQ(position, 3300);
  EXPECT_EQ(clicks(), Clicks{});
}

TEST_F(Touching, AFlickedListSlowsDownAlikeAtAnyFrameRate) {
  std::vector<float> ways;
  for (const float frames : {30.f, 60.f, 144.f}) {
    position = 3000;
    press_list();
    for (float time = 1 / frames; time < 0.101f; time += 1 / frames) move_on(500, 550 - 2000 * time, 1 / frames);
    Pointer::move({500, 345});  // it is lifted in the midst of a frame
    Pointer::release();
    float last_step = 1e9f;
    for (float time = 0; time < 1.4f; time += 0.2f) {
      const float before = position;
      for (float passed = 0; passed < 0.199f; passed += 1 / frames) phone.frame(1 / frames);
      EXPECT_GT(position, before);
      EXPECT_LT(position - before, last_step);
      last_step = position - before;
    }
    phone.run(0.3f);
    ways.push_back(position - 3000);
    phone.run(0.2f);
    EXPECT_EQ(position - 3000, ways.back()) << "it stands";
  }
  EXPECT_GT(ways[0], 1000);
  for (const float way : ways) EXPECT_NEAR(way, ways[0], ways[0] / 10);
  EXPECT_EQ(clicks(), Clicks{});
}

TEST_F(Touching, WhatStopsAGlidingListOnlyStopsIt) {
  const auto flick = [&] {
    phone.drag({500, 500}, {500, 300});
    phone.run(0.1f);
  };
  for (const float x : {450.f, 650.f}) {  // a row, and the button in it
    flick();
    phone.press(x, 300);
    const float stopped = position;
    phone.run(0.1f);
    phone.release();
    phone.run(0.1f);
    EXPECT_EQ(position, stopped);
    EXPECT_EQ(clicks(), Clicks{});
  }
  phone.tap(450, 110);  // it stands now
  EXPECT_EQ(clicks().size(), 1u);

  flick();
  tap_first();  // beside the list
  EXPECT_EQ(clicks(), Clicks{"first"});

  screen.rows = 12;  // and one that has come to its end
  position = 0;
  flick();
  phone.tap(450, 590);
  EXPECT_EQ(clicks(), Clicks{"row 12"});
}

TEST_F(Touching, ASlowOrShortDragStopsDeadAndIsNoClick) {
  phone.drag({500, 350}, {500, 324}, 4);
  EXPECT_EQ(position, 26);
  phone.run(0.2f);
  EXPECT_EQ(position, 26);

  phone.drag({500, 500}, {500, 150}, 60);
  EXPECT_EQ(position, 376);
  phone.run(0.2f);
  EXPECT_EQ(position, 376);
  EXPECT_EQ(clicks(), Clicks{});
}

TEST_F(Touching, AFingerThatTremblesStillClicks) {
  // The row is 340 to 400 high. The first two press near its edges, and carry it with them.
  struct Case {
    float from, to;
    bool click;
  };
  for (const Case& c : {Case{342, 356, true}, Case{398, 384, true}, Case{370, 382, true}, Case{370, 352, false}}) {
    position = 600;
    phone.frame();
    phone.press(500, c.from);
    for (const float part : {0.3f, 0.6f, 1.f}) phone.move(500, c.from + (c.to - c.from) * part);
    EXPECT_FLOAT_EQ(position, 600 + c.from - c.to);
    phone.release();
    EXPECT_EQ(clicks(), c.click ? Clicks{"row 15"} : Clicks{}) << c.from;
  }
}

// Also when the list cannot follow, or has not yet been drawn where the finger took it.
TEST_F(Touching, AFingerThatMovesAsItLiftsClicksWhatItWentDownOn) {
  for (const float first : {6000.f, 0.f}) {
    for (const float move : {3.f, 14.f, -3.f, -14.f}) {
      for (const float x : {450.f, 650.f}) {  // a row, and the button in it
        position = first;
        phone.frame();
        phone.press(x, move > 0 ? 278 : 222);
        Pointer::move({x, move > 0 ? 278 + move : 222 + move});
        Pointer::release();
        phone.frame();
        const std::string row = first > 0 ? "103" : "3";
        EXPECT_EQ(clicks(), Clicks{(x < 600 ? "row " : "button ") + row}) << move;
      }
    }
  }
}

// ---- No touch counts that began before the player saw what it hits.

TEST_F(Touching, AButtonThatIsMadeAnewOnEveryPassIsAFault) {
  struct Forgetful : Screen {
    void Draw_Main() override {
      Button button;
      button = DrawF::touchable({100, 100, 100, 50});
    }
  };
  const ExpectedFault fault("The button at 100, 100");
  phone.show<Forgetful>();
}

TEST_F(Touching, BegunBeforeAPartOfTheScreenWasSeenHitsNothingOfIt) {
  phone.press(900, 300);
  screen.shows_panel = true;
  phone.frame();
  phone.release();
  EXPECT_EQ(clicks(), Clicks{});
  tap_panel();
  EXPECT_EQ(clicks(), Clicks{"panel"});
}

// As when one tap closes what lay over a price, and a second one follows by itself.
TEST_F(Touching, SoonerThanAPlayerReactsHitsOnlyWhatWasThereBefore) {
  Pointer::reaction_time = 0.15f;
  phone.run(0.2f);
  screen.shows_panel = true;
  phone.run(0.12f);
  tap_panel();
  tap_first();
  EXPECT_EQ(clicks(), Clicks{"first"});
  phone.run(0.1f);
  tap_panel();
  EXPECT_EQ(clicks(), Clicks{"panel"});
}

namespace {

int popup_taps = 0;

struct FullPopup : Popup {
  void Draw_Main() override { all = DrawF::touchable({0, 0, 1280, 720}); }
  void MouseUp() override { popup_taps += all.clicked(); }
  Button all;
};
const PopupRow full_popup[] = {{"Mission", MissionF::gShowMission, MissionF::gCloseMission,
                                []() -> std::unique_ptr<Popup> { return std::make_unique<FullPopup>(); }}};

void tap_as_the_device_does() {
  for (const Uint32 type : {SDL_MOUSEBUTTONDOWN, SDL_MOUSEBUTTONUP}) {
    SDL_Event event{};
    event.type = type;
    event.button.button = SDL_BUTTON_LEFT;
    SDL_PushEvent(&event);
  }
}

// It takes so long to load that an impatient player taps again, and presses the back key.
struct SlowScreen : TappedScreen {
  void Init() override {
    tap_as_the_device_does();
    SDL_Event back{};
    back.type = SDL_KEYDOWN;
    back.key.keysym.sym = SDLK_AC_BACK;
    SDL_PushEvent(&back);
  }
  void Update() override { backs += back_pressed(); }
  int backs = 0;
};

}  // namespace

TEST_F(Touching, BegunBeforeAPopupWasSeenHitsNothingOfIt) {
  popups = full_popup;
  press_middle();
  open_popup(MissionF::gShowMission);
  phone.run(0.1f);
  phone.release();
  EXPECT_EQ(popup_taps, 0);
  press_middle();
  phone.release();
  EXPECT_EQ(popup_taps, 1);
}

TEST_F(Touching, MadeWhileASceneLoadsIsForgotten) {
  ASSERT_EQ(SDL_InitSubSystem(SDL_INIT_EVENTS), 0);
  press_middle();  // and a finger that rests while the scene changes by itself
  SlowScreen& next = phone.show<SlowScreen>();
  phone.release();
  for (int i = 0; i < 6; ++i) Engine::frame();
  EXPECT_EQ(next.taps + next.backs, 0);
  tap_as_the_device_does();
  for (int i = 0; i < 3; ++i) Engine::frame();
  EXPECT_EQ(next.taps, 1);
}
