// Questions to the player, and who gets the answer.
#include <gtest/gtest.h>

#include "tests/support/tapped_screen.h"
#include "ui/pass.h"

namespace {

std::string said;
std::function<void()> says(std::string text) {
  return [text = std::move(text)] { said += text + " "; };
}

struct Asking : testing::Test {
  Phone phone;
  TappedScreen* screen = &phone.show<TappedScreen>();

  void tap(const char* button) {
    phone.run(0.3f);
    phone.tap(phone.text(button));
    phone.run(0.1f);
  }
};

}  // namespace

TEST_F(Asking, DoesWhatBelongsToTheAnswer) {
  const Answers answers{.confirmed = says("yes"), .closed = says("no")};
  ask("Once?", 2, answers);
  tap("Confirm");
  ask("Twice?", 2, answers);
  tap("Cancel");
  ask("Pay?", 3, {.first = says("film"), .second = says("diamonds")}, {{4, 70}, {3, 50}});
  tap("50");
  ask("No matter", 2, {});
  tap("Confirm");
  ask("Good night", 1, {.closed = says("bye")});
  tap("Confirm");
  EXPECT_EQ(said, "yes no diamonds bye ");
}

TEST_F(Asking, AnAnswerMayAskTheNextQuestion) {
  ask("Sure?", 2, {.confirmed = [] { ask("Really?", 2, {.confirmed = says("yes")}); }});
  tap("Confirm");
  EXPECT_EQ(said, "");
  EXPECT_EQ(MsgBoxF::gMsgBoxResult, -1);
  tap("Confirm");
  EXPECT_EQ(said, "yes ");
}

TEST_F(Asking, WaitsBehindTheTroublesOfTheConnection) {
  ask("Sell the horse?", 2, {.confirmed = says("sold")});
  MsgBoxF::tell_of_trouble("No answer", 2);
  MsgBoxF::tell_of_trouble("It may have been done", 1);
  tap("Confirm");
  EXPECT_EQ(said, "");
  EXPECT_TRUE(phone.text("Sell the horse?"));
  tap("Confirm");
  EXPECT_EQ(said, "sold ");
  EXPECT_FALSE(MsgBoxF::CheckShowBox());
}

TEST_F(Asking, ForgetsAQuestionThatNobodyCanAnswerAnyMore) {
  ask("Sell the horse?", 2, {.confirmed = says("sold")});
  MsgBoxF::Start_MsgBox("You have won", 2);  // takes its place
  tap("Confirm");

  ask("Sell the horse?", 2, {.confirmed = says("sold"), .closed = says("kept")});
  PubF::ClearSystemProcess();
  phone.run(0.1f);

  screen->ask("Leave the screen?", 2, {.confirmed = says("left")});
  ask("For the run", 2, {});
  screen->ask("Leave the screen?", 2, {.confirmed = says("left")});
  screen = &phone.show<TappedScreen>();  // it has left by itself
  tap("Confirm");
  EXPECT_EQ(said, "");
}
