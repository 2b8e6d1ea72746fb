#include "core/random.h"

#include <gtest/gtest.h>

#include "core/scrambler.h"
#include "core/text.h"

using namespace PubF;

namespace {
std::string seed(std::string begin, std::size_t length = 100) {
  for (int i = 7; begin.size() < length; i = i * 31 % 1009) begin += CStr(i % 10);
  return begin;
}
}  // namespace

TEST(Random, ReadsThousandthsFromALoadedStream) {
  gRndSeed = gRndClickSeed = seed("0470001");
  const auto loaded = gRndSeed;
  EXPECT_EQ(Rnd(), 0.047f);
  EXPECT_EQ(gRndSeed, loaded.substr(1) + "0");
  EXPECT_EQ(Rnd(), 0.47f);
  Rnd();
  EXPECT_EQ(Rnd(), 0.001f);  // 000
  EXPECT_EQ(gRndClickSeed, loaded);
  EXPECT_EQ(RndClick(), 0.047f);
  for (int i = 4; i < 100; ++i) Rnd();
  EXPECT_EQ(gRndSeed, loaded);
}

TEST(Random, LeavesAShortStreamAlone) {
  gRndSeed = seed("", 99);
  const auto loaded = gRndSeed;
  set_uniform([] { return 0.75f; });
  EXPECT_EQ(Rnd(), 0.75f);
  EXPECT_EQ(gRndSeed, loaded);
  set_uniform(nullptr);
  for (int i = 0; i < 1000; ++i) ASSERT_TRUE(Rnd() >= 0 && Rnd() < 1);
}

TEST(Random, TakesTheLengthOfAKeyFirst) {
  gRndSeed = seed("999");
  EXPECT_EQ(RndStrNo().size(), 19u);
  gRndSeed = seed("0009990");
  EXPECT_EQ(RndStrNo(), "AFz");  // 0.001, then 0.009, 0.099 and 0.999
}

TEST(Random, MultipliesInThirtyTwoBits) {
  gRndSeed = seed("580");
  EXPECT_EQ(Rnd_below(50), 29);  // 28 in double
}

// Every device must draw the same numbers in the same order, however it was built.
TEST(Random, DrawsTheSameEverywhere) {
  gRndSeed = gRndClickSeed = seed("31415926535");
  std::uint64_t sum = 14695981039346656037u;
  const auto add = [&](const std::string& text) {
    for (const char c : text) sum = (sum ^ static_cast<unsigned char>(c)) * 1099511628211u;
  };
  for (int i = 0; i < 10000; ++i) {
    switch (i % 8) {
      case 0: add(CStr(Rnd())); break;
      case 1: add(CStr(RndClick())); break;
      case 2: add(CStr(Rnd_below(i + 1))); break;
      case 3: add(RndStrNo()); break;
      case 4: add(RndShortStrNo()); break;
      case 5: add(RndSeed(6)); break;
      case 6: add(RndKey(6)); break;
      case 7: add(EncodeStr("")); break;
    }
  }
  EXPECT_EQ(sum, 14127800185455717448u);
}
