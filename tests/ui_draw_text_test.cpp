// Where each letter of a text lands, in which colour, and how high the text is.
#include <gtest/gtest.h>

#include <algorithm>
#include <ranges>
#include <utility>

#include "core/text.h"
#include "engine/gui/gui.h"
#include "state/identity.h"
#include "tests/support/blank_pictures.h"
#include "tests/support/phone.h"
#include "ui/base/glyphs.h"
#include "ui/base/line_breaks.h"
#include "ui/base/scroll.h"
#include "ui/base/textures.h"

namespace {

constexpr Color white{1, 1, 1, 1}, red{1, 0, 0, 0.5f};

class DrawnTexts : public testing::Test {
 protected:
  DrawnTexts() {
    letter('A', 30);
    letter('B', 25);
  }
  static void letter(char code, int width) {
    PubF::TexENG[code] = blank(std::string(1, code), width, 60);
    PubF::TexENGWidth[code] = width;
  }
  // The height that the text says it has
  int draw(std::string_view text, const Rect& box, int alignment, bool wrap = false) {
    int height = 0;
    phone.show([=, &height] {
      height = DrawF::DrawText(text, box.x, box.y, box.width, box.height, 1, red, white, alignment, wrap);
      EXPECT_EQ(Gui::color, text.empty() ? Color{} : white);
    });
    return height;
  }
  Phone phone;
};

}  // namespace

TEST_F(DrawnTexts, StandInTheirBox) {
  struct Case {
    int alignment;
    float a_left, top;
  };
  // The line is 28 wide and 24 high.
  for (const auto& [alignment, left, top] : {Case{0, 100, 52}, Case{1, 236, 52}, Case{2, 372, 52}, Case{3, 100, 60},
                                             Case{4, 236, 60}, Case{5, 372, 60}, Case{6, 100, 68}, Case{8, 372, 68}}) {
    EXPECT_EQ(draw("AB", {100, 50, 300, 40}, alignment), 24);
    EXPECT_EQ(drawn_as("A").at(0).place, (Rect{left, top, 12, 24})) << alignment;
    EXPECT_EQ(drawn_as("B").at(0).place, (Rect{left + 15, top, 10, 24})) << alignment;
    EXPECT_EQ(phone.text("AB")->place, (Rect{left, top, 28, 24})) << alignment;
  }
  EXPECT_EQ(draw("", {100, 50, 300, 40}, 0), 0);
}

TEST_F(DrawnTexts, WrapByLetterAndAtLineEnds) {
  struct Case {
    std::string_view text;
    float width;
    bool wrap;
    int height;
    std::vector<Point> letters;  // where each A stands
  };
  for (const Case& c : {Case{"A\rA", 300, false, 24, {{0, 2}, {15, 2}}}, Case{"A\rA", 300, true, 54, {{0, 2}, {0, 32}}},
                        Case{"\r\rA", 300, true, 84, {{0, 62}}}, Case{"AAA", 31, true, 54, {{0, 2}, {15, 2}, {0, 32}}},
                        Case{"AA A", 37, true, 54, {{0, 2}, {15, 2}, {8, 32}}},  // the blank leads the second line
                        Case{"AAA", 31, false, 24, {{0, 2}, {10, 2}, {20, 2}}},  // narrowed,
                        Case{"AAA", 12, false, 24, {{0, 2}, {6, 2}}}}) {         // but not without end
    EXPECT_EQ(draw(c.text, {0, 0, c.width, 100}, 0, c.wrap), c.height);
    std::vector<Point> letters;
    for (const Drawn& a : drawn_as("A")) letters.push_back({a.place.x, a.place.y});
    EXPECT_EQ(letters, c.letters) << c.text << ' ' << c.width;
  }
}

TEST_F(DrawnTexts, ALineMayBeAsWideAsItsBox) {
  const float width = DrawF::text_width("AB AB", 1);
  phone.show([=] { draw_text("AB AB\rA", 0, 0, width, 100, {.wrap = true}); });
  EXPECT_EQ(drawn_as("B").at(0).place.y, drawn_as("B").at(1).place.y);
}

TEST(LineBreaks, KeepWordsWholeAndLinesEven) {
  // A Latin letter is 1 wide, a Chinese or Japanese one 2.
  const auto width_of = [](std::string_view text) {
    float width = 0;
    for (std::size_t at = 0; at < text.size();) {
      const char32_t code = next_character(text, at);
      if (code == 30) next_character(text, at);
      width += code == 30 ? 0 : code < 0x2E80 ? 1 : 2;
    }
    return width;
  };
  using namespace Language;
  struct Case {
    int language;
    float width;
    std::string_view text, lines;
  };
  for (const Case& c :
       {Case{english, 9, "on and on", "on and on"},
        {english, 10, "the first one is on", "the first\rone is on"},
        {english, 18, "all the horses won it", "all the\rhorses won it"},  // no stub
        {english, 4, "abcdef", "abc\rdef"},
        {english, 9, "6-star horse\r\ron", "6-star\rhorse\r\ron"},
        {english, 5, "gold \x1e\x38medal", "gold\r\x1e\x38medal"},
        {chinese, 10, "冠軍馬王排名", "冠軍馬王\r排名"},
        {chinese, 12, "沒有足夠鑽石。", "沒有足夠\r鑽石。"},
        {simplified, 14, "你没有足够的钻石，请到商店购买", "你没有足够的\r钻石，\r请到商店购买"},
        {japanese, 24, "この馬はまだ2歳のため、出走できません。", "この馬はまだ2歳のため、\r出走できません。"},
        {japanese, 18, "騎手はJ.スミスです。", "騎手は\rJ.スミスです。"},
        {japanese, 22, "ショップで購入してください。", "ショップで\r購入してください。"}})
    EXPECT_EQ(break_lines(c.text, c.width, c.language, width_of), c.lines) << c.text;
}

TEST_F(DrawnTexts, ColourCodesHoldUntilTheNext) {
  draw(
      "A\x1e"
      "3A\rA\x1e"
      "9A\x1e"
      "0A\x1e",
      {0, 0, 300, 100}, 0, true);
  std::vector<Color> colors;
  for (const Drawn& a : drawn_as("A")) colors.push_back(a.color);
  const Color cyan{0, 1, 1, 1}, blue{0.145f, 0.565f, 0.871f, 1};
  EXPECT_EQ(colors, (std::vector{red, cyan, cyan, blue, red}));
}

TEST_F(DrawnTexts, OtherCharactersAreLabelsOfTheSameSizeEverywhere) {
  // A surrogate pair is one label. Outside a scroll view the transform is set for each label, inside it stays.
  const std::string_view text = "A馬🐎";
  draw(text, {100, 50, 300, 40}, 0);
  EXPECT_EQ(drawn_as("馬").at(0).place, (Rect{115, 40, 24, 44}));
  EXPECT_EQ(drawn_as("🐎").at(0).place, (Rect{142, 40, 24, 44}));
  phone.show([&] {
    DrawF::BeginScroll({100, 50, 300, 200}, {0, 100}, {0, 0, 300, 900});
    DrawF::DrawText(text, 0, 100, 300, 40, 1, red, white, 0);
    DrawF::EndScroll();
  });
  EXPECT_EQ(drawn_as("A").at(0).place, (Rect{100, 52, 12, 24}));
  EXPECT_EQ(drawn_as("馬").at(0).place, (Rect{115, 40, 24, 44}));
}

// A long name in a list, say. Its characters would run into each other if only their places moved together.
TEST(NarrowedTexts, KeepTheirCharactersApartInAScrollView) {
  Phone phone({.output = EngineOptions::offscreen, .sound = false, .first_scene = ""});
  phone.show([] {
    DrawF::BeginScroll({0, 0, 600, 200}, {}, {0, 0, 600, 200});
    DrawF::DrawText("口口口口口口口口口口", 50, 50, 150, 40, 1, white, white, 0);
    DrawF::EndScroll();
  });
  const Pixels seen = phone.look();
  int characters = 0;
  for (bool was_ink = false; const int x : std::views::iota(0, 300)) {
    const bool is_ink = std::ranges::any_of(
        std::views::iota(40, 100), [&](int y) { return seen.rgba.at(4 * std::size_t(y * seen.width + x)) > 100; });
    characters += !std::exchange(was_ink, is_ink) && is_ink;
  }
  EXPECT_EQ(characters, 10);
}

TEST_F(DrawnTexts, WithAccentsHaveNoGapsInTheirWords) {
  letter('\'', 10);
  draw("é’AЖơ", {100, 50, 300, 40}, 0);
  EXPECT_EQ(drawn_as("é").at(0).place, (Rect{100, 38, 12, 44}));
  EXPECT_EQ(drawn_as("'").at(0).place, (Rect{115, 52, 4, 24}));
  EXPECT_EQ(drawn_as("A").at(0).place, (Rect{122, 52, 12, 24}));
  EXPECT_EQ(drawn_as("Ж").at(0).place, (Rect{137, 40, 24, 44})) << "it is as wide as a Chinese one";
  EXPECT_EQ(drawn_as("ơ").at(0).place, (Rect{164, 38, 12, 44}));
}

TEST_F(DrawnTexts, BlinkEveryHalfSecond) {
  phone.show([] { DrawF::DrawText("A", 0, 0, 90, 30, 1, white, white, 0, 1); });
  std::vector<float> alphas;
  for (int i = 0; i < 4; ++i) {
    alphas.push_back(drawn_as("A").at(0).color.a);
    phone.frame(0.25f);
  }
  EXPECT_EQ(alphas, (std::vector{0.2f, 0.2f, 1.f, 1.f}));
}
