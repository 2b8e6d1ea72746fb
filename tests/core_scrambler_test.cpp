#include "core/scrambler.h"

#include <gtest/gtest.h>

#include <set>

#include "core/log.h"
#include "core/random.h"
#include "core/text.h"

namespace {

// Streams that make the next two draws choose a row and a start.
float next_draws[2];
int drawn = 0;
float draw() { return next_draws[drawn++ % 2]; }

std::string encode(std::string_view text, int row, int start) {
  next_draws[0] = (static_cast<float>(row) - 0.5f) / 50;
  next_draws[1] = (static_cast<float>(start) - 0.5f) / 60;
  set_uniform(draw);
  return PubF::EncodeStr(text);
}

}  // namespace

TEST(Scrambler, GivesEveryCharacterBackForEveryRowAndStart) {
  std::string all = "\r";
  for (char c = 28; c <= 126; ++c) all += c;
  std::set<std::string> forms;
  for (int row = 1; row <= 50; ++row)
    for (int start = 1; start <= 60; ++start) {
      const auto form = encode(all, row, start);
      ASSERT_EQ(PubF::DecodeStr(form), all) << row << ' ' << start;
      ASSERT_EQ(form.substr(2 + all.size(), 2), two_digits(row));
      ASSERT_EQ(form.substr(form.size() - 2), two_digits(start));
      forms.insert(form);
    }
  EXPECT_EQ(forms.size(), 3000u);
}

TEST(Scrambler, HasAFixedForm) {
  EXPECT_EQ(encode("\r", 7, 9), "M \r0713209");
  const int before = drawn;
  EXPECT_EQ(encode("", 1, 1), "");
  EXPECT_EQ(drawn, before + 2);  // an empty text takes its two draws as well
}

TEST(Scrambler, RefusesWhatIsDamaged) {
  const auto form = encode("a record of some length", 3, 4);
  for (std::size_t i = 2; i < 25; ++i) {
    auto changed = form;
    changed[i] = changed[i] == 'x' ? 'y' : 'x';
    EXPECT_EQ(PubF::DecodeStr(changed), "");
    EXPECT_EQ(logged().back().find("Checksum error"), 0u);
  }
  const auto lines = logged().size();
  for (const char* bad : {"", "M 0113", "N \r0713209", "M \r0713200", "M \r0713261", "M \r0013209", "M \r5113209",
                          "M \r0713009", "M \r0713909", "M 0713209"})
    EXPECT_EQ(PubF::DecodeStr(bad), "") << bad;
  EXPECT_EQ(logged().size(), lines);
}
