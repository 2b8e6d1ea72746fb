// What the GUI puts where, read from the recording, and what a player can do to a text field.
#include <gtest/gtest.h>

#include "engine/gui/gui.h"
#include "tests/support/phone.h"

namespace {

Texture square() {
  static const Texture texture = make_picture("square", {2, 2, std::vector<std::uint8_t>(16, 255)});
  return texture;
}

Rect place_of(std::string_view picture) {
  const Drawn* const drawn = Recording::find_picture(picture);
  return drawn ? drawn->place : Rect{};
}

// A screen with one field; the rest of it is free.
constexpr Point in_field{150, 120};
struct FieldScreen : Component {
  std::string text;
  int max_length = 10, calls = 0;
  Gui::FieldStyle style;
  bool shown = true, covered = false;
  float top = 100;
  void gui() override {
    ++calls;
    if (shown) text = Gui::text_field({100, top, 200, 40}, text, max_length, style);
    if (covered) Gui::picture({0, 0, 1280, 720}, square());
  }
};

}  // namespace

TEST(Gui, OneOfTwoPassesIsRecorded) {
  Phone phone;
  int passes = 0;
  phone.show([&] {
    ++passes;
    EXPECT_EQ(Gui::color, Color{});
    Gui::picture({1, 2, 3, 4}, square());
    Gui::picture({1, 2, 3, 4}, Texture{});
    Gui::color.a = 3;
    Gui::label({5, 6, 7, 8}, "a\x1eZword", {});
  });
  EXPECT_EQ(passes, 2);
  ASSERT_EQ(Recording::drawn().size(), 2u);
  EXPECT_EQ(Recording::drawn()[0].place, (Rect{1, 2, 3, 4}));
  EXPECT_EQ(Recording::drawn()[1].name, "aword");
  EXPECT_EQ(Recording::drawn()[1].color.a, 3);
}

TEST(Gui, GroupsAndScrollViewsMoveAndClip) {
  Phone phone;
  Point position;
  phone.show([&] {
    Gui::scale(2, 1);
    position = Gui::begin_scroll({100, 150, 300, 400}, {0, 9999}, {0, 0, 300, 1000});
    Gui::begin_group({10, 700, 50, 50});
    Gui::picture({5, 5, 10, 10}, square());
    Gui::end_group();
    Gui::label({0, 590, 50, 10}, "above", {});
    Gui::label({0, 610, 50, 10}, "within", {});
    Gui::end_scroll();
    Gui::label({0, 0, 50, 10}, "behind", {});
  });
  EXPECT_EQ(position, (Point{0, 600}));
  EXPECT_EQ(place_of("square"), (Rect{230, 255, 20, 10}));
  EXPECT_FALSE(phone.text("above"));
  EXPECT_EQ(phone.text("within")->place, (Rect{200, 160, 100, 10}));
  EXPECT_EQ(phone.text("behind")->place, (Rect{0, 0, 100, 10}));
}

TEST(TextField, TakesWhatIsTypedOnceWhileItHasTheFocus) {
  Phone phone;
  auto& screen = phone.show<FieldScreen>();
  phone.type("lost");
  EXPECT_EQ(screen.text, "");
  phone.tap(in_field.x, in_field.y);
  EXPECT_TRUE(Gui::typing());
  phone.type("ab\x1f駿\n");  // the line end finishes it
  EXPECT_EQ(screen.text, "ab駿");
  EXPECT_FALSE(Gui::typing());
  phone.tap(in_field.x, in_field.y);
  phone.type("\b\bcdefghijklmn");
  EXPECT_EQ(screen.text, "acdefghijk");
  phone.tap(600, 600);
  phone.type("x");
  EXPECT_EQ(screen.text, "acdefghijk");
}

TEST(TextField, TakesOfAnEmojiWhatOthersWillSee) {
  Phone phone;
  auto& screen = phone.show<FieldScreen>();
  phone.tap(in_field.x, in_field.y);
  phone.type("👍🏽❤️1️⃣!");
  EXPECT_EQ(screen.text, "👍❤1!");
}

TEST(TextField, KeepsWhatIsStillBeingComposedWhenHeGoesOn) {
  Phone phone;
  auto& screen = phone.show<FieldScreen>();
  phone.tap(in_field.x, in_field.y);
  phone.type("山田");
  TextFields::compose("太郎");
  phone.frame();
  EXPECT_EQ(screen.text, "山田");
  phone.tap(600, 600);
  EXPECT_EQ(screen.text, "山田太郎");
}

TEST(TextField, TakesNoLettersASecondTimeFromAnInputMethodThatWritesThemLate) {
  Phone phone;
  auto& screen = phone.show<FieldScreen>();
  const auto write = [&](const char* text) {
    TextFields::write(text);
    phone.frame();
  };
  phone.tap(in_field.x, in_field.y);
  TextFields::compose("太郎");
  phone.tap(600, 600);
  EXPECT_EQ(screen.text, "太郎");
  phone.tap(in_field.x, in_field.y);
  for (const char* late : {"太", "郎"}) write(late);
  EXPECT_EQ(screen.text, "太郎");
  write("太郎");
  EXPECT_EQ(screen.text, "太郎太郎");

  screen.text = "";
  TextFields::compose("a");
  phone.tap(600, 600);
  phone.tap(in_field.x, in_field.y);
  TextFields::press_key();
  write("a");
  EXPECT_EQ(screen.text, "aa") << "he has typed it once more";
}

TEST(TextField, KeepsLinesAndHidesSecrets) {
  Phone phone;
  auto& screen = phone.show<FieldScreen>();
  screen.style.lines = true;
  phone.tap(in_field.x, in_field.y);
  phone.type("a\r\nb\nc");
  EXPECT_EQ(screen.text, "a\rb\rc");
  screen.style = {};
  screen.style.secret = true;
  screen.text = "pass";
  phone.frame();
  EXPECT_TRUE(phone.text("••••"));
  EXPECT_FALSE(phone.text("pass"));
}

TEST(TextField, HasNoFocusWhileCoveredOrGone) {
  for (const bool covers : {true, false}) {
    Phone phone;
    auto& screen = phone.show<FieldScreen>();
    phone.tap(in_field.x, in_field.y);
    (covers ? screen.covered : screen.shown) = covers;
    phone.frame();
    EXPECT_FALSE(Gui::typing());
    phone.tap(in_field.x, in_field.y);
    phone.type("x");
    EXPECT_EQ(screen.text, "");
  }
}

// As when the keyboard of the phone takes a part of it.
TEST(TextField, KeepsTheFocusWhenTheScreenHasAnotherSize) {
  Phone phone;
  std::string text;
  phone.show([&] {
    const Point screen = Device::screen_size();
    Gui::scale(screen.x / 1280, screen.y / 720);
    text = Gui::text_field({100, 600, 200, 40}, text, 10, {});
  });
  phone.tap(150, 620);
  phone.type("a");
  Device::set_screen_size({1280, 400});
  phone.frame();
  phone.type("b");
  EXPECT_EQ(text, "ab");
}

TEST(TextField, IsTappedWhileItSlidesIn) {
  Phone phone;
  auto& screen = phone.show<FieldScreen>();
  phone.after_frame = [&] { screen.top += 8; };
  phone.frame();
  phone.tap(150, 130);
  phone.run(0.2f);
  phone.type("x");
  EXPECT_EQ(screen.text, "x");
}
