// The game's texts and its font: a character that the font lacks is a box on the screen, and nobody notices it in a
// language that they do not read.
#include <gtest/gtest.h>

#include <set>

#include "core/text.h"
#include "engine/gui/letters.h"

namespace {

constexpr std::string_view texts[] = {
#define LABEL(name, ...) __VA_ARGS__,
#define ELEMENT(name, place, ...) __VA_ARGS__,
#define CELL(name, row, column, ...) __VA_ARGS__,
#define MESSAGE(key, ...) __VA_ARGS__,
#include "text/labels.inc"
#include "text/messages.inc"
};

}  // namespace

TEST(Texts, HaveNoCharacterThatTheFontLacks) {
  ASSERT_TRUE(Letters::start());
  const auto drawn = [](std::string_view character) { return Letters::picture(character, 16).rgba; };
  const auto box = drawn("\uE000");
  ASSERT_NE(box, drawn("A"));
  std::set<std::string> characters;
  for (const std::string_view text : texts)
    for (std::size_t at = 0; at < text.size();) {
      const std::size_t start = at;
      if (next_character(text, at) > ' ') characters.emplace(text.substr(start, at - start));
    }
  for (const std::string& character : characters) EXPECT_NE(drawn(character), box) << character;
  Letters::stop();
}
