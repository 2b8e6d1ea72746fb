// The boxes that speak to the player: their buttons, and what a tap says.
#include <gtest/gtest.h>

#include <filesystem>

#include "state/wallet.h"
#include "storage/save_data.h"
#include "tests/support/tapped_screen.h"
#include "ui/base/loading.h"
#include "ui/dialogs/message_box.h"

using namespace MsgBoxF;

namespace {

struct MessageBoxes : testing::Test {
  Phone phone;
  TappedScreen& screen = phone.show<TappedScreen>();

  void open_message(int mode, int button1 = 0, int button2 = 0, int button3 = 0) {
    Start_MsgBox("A message", mode, button1, 11, button2, 22, button3, 33);
    phone.run(0.3f);
  }
  // Below the text and beside the buttons
  void press_outside() { phone.press(640, 660); }
  void tap_outside() {
    press_outside();
    phone.release();
  }
};

}  // namespace

TEST_F(MessageBoxes, AnswerWithTheButtonThatWasTapped) {
  struct Case {
    int mode;
    std::array<int, 3> types;
    const char* button;  // "" for a tap outside
    int result;
    const char* seen = "";
    const char* unseen = "nothing";
  };
  const Case cases[] = {
      {1, {}, "Confirm", 0, "", "Cancel"},
      {2, {}, "Cancel", 0},
      {2, {}, "Confirm", 1},
      {2, {}, "", 0},
      {3, {3}, "11", 1},
      {3, {3, 4}, "11", 1, "22"},
      {3, {3, 4}, "22", 2},
      {3, {3, 4, 7}, "11", 1},
      {3, {3, 4, 7}, "33", 3},
      {3, {11, 4}, "Facebook", 1},
      {3, {0, 4}, "", 0, "", "22"},
      {3, {3, 0, 7}, "11", 1, "", "33"},
      {7, {}, "", 0, "", "Confirm"},
  };
  for (const Case& c : cases) {
    const std::string name = "mode " + std::to_string(c.mode) + ", button " + c.button;
    open_message(c.mode, c.types[0], c.types[1], c.types[2]);
    EXPECT_EQ(gMsgBoxResult, -1) << name;
    EXPECT_TRUE(phone.text(c.seen)) << name;
    EXPECT_FALSE(phone.text(c.unseen)) << name;
    *c.button ? phone.tap(phone.text(c.button)) : tap_outside();
    EXPECT_EQ(gMsgBoxResult, c.result) << name;
    EXPECT_FALSE(CheckShowBox()) << name;
    EXPECT_EQ(LoadingBoxF::CurShowBox(), "");
  }
  phone.run(0.1f);
  EXPECT_EQ(screen.taps, 0);  // none went through
}

TEST_F(MessageBoxes, CloseOnlyByATapThatWasMeantForThem) {
  Start_MsgBox("A message", 2);
  phone.run(0.1f);
  tap_outside();  // still opening
  EXPECT_TRUE(gShowMsgBox);
  phone.run(0.3f);
  phone.tap(700, 400);  // on the text
  EXPECT_TRUE(gShowMsgBox);

  press_outside();
  open_message(2);  // while the finger lies there
  phone.release();
  phone.run(0.1f);
  EXPECT_TRUE(gShowMsgBox);
  tap_outside();
  EXPECT_FALSE(gShowMsgBox);
}

TEST_F(MessageBoxes, TakeNoSecondTapForAnAnswer) {
  Pointer::reaction_time = Phone::players_reaction_time;
  constexpr float beside = 100;
  const struct {
    int mode;
    float first_tap, pause;  // how far to the left of the button, and seconds after it
    bool closes;
  } cases[] = {{BoxMode::confirm, 0, 0.45f, false},
               {BoxMode::confirm, 0, 0.6f, true},
               {BoxMode::confirm, beside, 0.35f, true},
               {BoxMode::notice, 0, 0.35f, true},
               {BoxMode::notice, 0, 0.25f, false}};
  for (const auto& [mode, first_tap, pause, closes] : cases) {
    phone.run(0.5f);
    phone.tap(1040 - first_tap, 570);
    Start_MsgBox("A message", mode);
    phone.run(pause);
    phone.tap(1040, 570);
    EXPECT_EQ(gShowMsgBox, !closes) << "mode " << mode << " after " << pause << " s";
    CloseMsgBox();
  }
}

TEST_F(MessageBoxes, LetAHabitualTapGoNoFurtherThanTheLastOne) {
  Pointer::reaction_time = Phone::players_reaction_time;
  const struct {
    float aside, pause;  // from the button of the one that he has closed
    bool next_opens;
    int taps;  // that the screen gets
  } cases[] = {{0, 0.45f, false, 0}, {0, 0.65f, false, 1}, {100, 0.35f, false, 1}, {0, 0.35f, true, 0}};
  for (const auto& [aside, pause, next_opens, taps] : cases) {
    SCOPED_TRACE(testing::Message() << aside << " aside, after " << pause << " s");
    open_message(BoxMode::notice);
    phone.run(0.5f);
    phone.tap(1040, 570);
    ASSERT_FALSE(gShowMsgBox);
    screen.taps = 0;
    if (next_opens) Start_MsgBox("Another one", BoxMode::notice);
    phone.run(pause);
    phone.tap(1040 - aside, 570);
    EXPECT_FALSE(gShowMsgBox);
    phone.run(0.1f);
    EXPECT_EQ(screen.taps, taps);
  }
}

TEST_F(MessageBoxes, ALongTextIsDraggedAndTheNextOneBeginsAtItsTop) {
  std::string text;
  for (int line = 1; line <= 30; ++line) text += "Line " + std::to_string(line) + "\r";
  const auto top = [&] { return phone.text("Line 1")->place.y; };
  for (int box = 0; box < 2; ++box) {
    Start_MsgBox(text, 1);
    phone.run(0.5f);
    EXPECT_NEAR(top(), 250, 10);
    phone.drag({700, 500}, {700, 300});
    EXPECT_LT(top(), 150);
    EXPECT_TRUE(gShowMsgBox);
  }
}

TEST_F(MessageBoxes, CanLeadToTheStartOrEraseEverything) {
  LoadingBoxF::gLoadingSceneArr = {"MainScr", "Ranch"};
  open_message(4);
  tap_outside();
  EXPECT_TRUE(gShowMsgBox);  // he has hardly seen it
  phone.run(1.2f);
  tap_outside();
  EXPECT_EQ(LoadingBoxF::gLoadingScene, "LoginScr");
  EXPECT_TRUE(LoadingBoxF::gLoadingSceneArr.empty());
  EXPECT_FALSE(gShowMsgBox);
  phone.run(0.3f);

  LoadingBoxF::gLoadingSceneArr = {"MainScr", "Ranch"};
  open_message(BoxMode::new_login);
  phone.tap(phone.text("Confirm"));
  EXPECT_TRUE(LoadingBoxF::gLoadingSceneArr.empty());
  phone.run(0.3f);

  SaveDataF::save_plain("bet", "10");
  open_message(5);
  phone.tap(phone.text("Cancel"));
  EXPECT_TRUE(SaveDataF::HasKey("bet"));
  open_message(5);
  phone.tap(phone.text("Confirm"));
  EXPECT_FALSE(SaveDataF::HasKey("bet"));
  EXPECT_EQ(gMsgBoxResult, 0);
}

TEST_F(MessageBoxes, OfTroubleOutlastImpatientTapsButNotTheirButtons) {
  const auto tell = [&] {
    tell_of_trouble("Try again?", BoxMode::confirm);
    phone.run(0.3f);
  };
  tell();
  phone.tap(phone.text("Cancel"));
  EXPECT_FALSE(gShowMsgBox);
  tell();
  phone.run(0.7f);
  tap_outside();
  EXPECT_TRUE(gShowMsgBox);
  phone.run(0.5f);
  tap_outside();
  EXPECT_FALSE(gShowMsgBox);
}

TEST_F(MessageBoxes, LeadToTheStartOnceAllIsRead) {
  LoadingBoxF::gLoadingSceneArr = {"MainScr", "Ranch"};
  Start_MsgBox("It may have been done", BoxMode::new_login);
  tell_of_trouble("Logged in elsewhere", BoxMode::back_to_start);
  phone.run(1.6f);
  EXPECT_TRUE(phone.text("Logged in elsewhere"));
  tap_outside();
  phone.run(0.3f);
  Start_MsgBox("No link", BoxMode::notice);
  tell_of_trouble("No answer", BoxMode::notice);
  phone.run(0.3f);
  phone.tap(phone.text("Confirm"));
  phone.run(0.3f);
  EXPECT_TRUE(phone.text("No link"));
  phone.tap(phone.text("Confirm"));
  phone.run(0.3f);
  EXPECT_FALSE(LoadingBoxF::gShowLoadingBox);
  EXPECT_TRUE(phone.text("It may have been done"));
  phone.tap(phone.text("Confirm"));
  EXPECT_EQ(LoadingBoxF::gLoadingScene, "LoginScr");
  phone.run(0.3f);
  EXPECT_FALSE(gShowMsgBox);
}

TEST_F(MessageBoxes, OnlyTheForemostIsTouched) {
  Start_ConfirmBox("Below", "");
  open_message(2);
  phone.tap(phone.text("Confirm"));
  EXPECT_EQ(gMsgBoxResult, 1);
  EXPECT_EQ(gConfirmBoxResult, -1);
  phone.frame();
  phone.tap(phone.text("Confirm"));
  EXPECT_EQ(gConfirmBoxResult, 1);
  EXPECT_FALSE(CheckShowBox());
}

TEST_F(MessageBoxes, AConfirmBoxAsksWithATitleOrPrices) {
  Start_ConfirmBox("Question", "");
  phone.run(0.3f);
  EXPECT_TRUE(phone.text("Notice"));
  phone.tap(phone.text("Cancel"));
  EXPECT_EQ(gConfirmBoxResult, 0);

  Start_ConfirmBox("Question", "Title", 3, 3, 50, 4, 70);
  phone.run(0.3f);
  EXPECT_TRUE(phone.text("Title") && phone.text("50") && phone.text("70"));
  phone.tap(917, 180);  // its cross
  EXPECT_FALSE(gShowConfirmBox);
}

TEST_F(MessageBoxes, AGiftBoxTakesItsListAndAnyTap) {
  Start_GiftBox("5~1~7~20~");
  EXPECT_EQ(gGiftBoxItemNo[1], 5);
  EXPECT_EQ(gGiftBoxQty[2], 20);
  EXPECT_EQ(gGiftBoxItemNo[3], 0);
  phone.frame();
  phone.tap(5, 5);
  EXPECT_FALSE(gShowGiftBox);
}

TEST_F(MessageBoxes, SayWhatIsShort) {
  PubF::gCredits = 1234;
  NoCredits();
  phone.run(0.3f);
  EXPECT_TRUE(phone.text("1234"));
  NoItem(2);
  EXPECT_NE(gMessage.find("Big carrot"), std::string::npos);
}
