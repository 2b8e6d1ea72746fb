// Race times, margins, and values that glide.
#include <gtest/gtest.h>

#include "race/sim/race_texts.h"
#include "state/identity.h"
#include "text/language.h"

using namespace RunF;

TEST(RaceTexts, TellTimes) {
  struct Case {
    std::int64_t time;
    int digits;
    const char* text;
  };
  for (const Case& c : {Case{59999, 2, "59.99"},
                        {60000, 2, "1:00.00"},
                        {0, 2, ""},
                        {-4, 2, ""},
                        {62350, 1, "1:02.3"},
                        {62350, 0, "1:02."},
                        {9870, 2, "9.87"},
                        {600000, 5, "10:00.000"}})
    EXPECT_EQ(DispRacTime(c.time, c.digits), c.text) << c.time;
}

TEST(RaceTexts, TellMargins) {
  PubF::gLang = Language::english;
  TxtF::Init_Language();
  struct Case {
    float cm;
    const char* text;
  };
  for (const Case& c : {Case{0, "Level"},
                        {0.5f, "Distanced"},
                        {5, "Nose"},
                        {6, "Short head"},
                        {50, "Head"},
                        {110, "Neck"},
                        {111, "1/4"},
                        {220, "1/2"},
                        {320, "3/4"},
                        {430, "1"},
                        {431, "1-1/4 lengths"},
                        {860, "2-1/4 lengths"},
                        {1000, "2-1/4 lengths"},
                        {1001, "2-1/2 lengths"},
                        {1100, "2-3/4 lengths"},
                        {1250, "3 lengths"},
                        {9900, "23-1/4 lengths"},
                        {9950, "Distanced"},
                        {9999, "Nil"},
                        {10000, "Distanced"},
                        {-1, "Distanced"}})
    EXPECT_EQ(getWinDistance(c.cm), c.text) << c.cm;
}

TEST(RaceTexts, GlideToATarget) {
  EXPECT_FLOAT_EQ(CalNewCur(10, 0, CalFlagBySecond(0, 10, 1), 1, 1000), 10 / 3.f);
  EXPECT_EQ(CalNewCur(10, 9, 10, 1, 1000), 10);
  EXPECT_FLOAT_EQ(CalNewCur(0, 10, 10, 1, 1000), 20 / 3.f);
  EXPECT_EQ(CalNewCur(0, 5, 5, 0, 16), 0);
}
