#include "text/times.h"

#include <gtest/gtest.h>

#include "state/wallet.h"
#include "text/color_text.h"
#include "text/language.h"

using namespace PubF;
using namespace std::chrono_literals;

namespace {
Time noon() { return std::chrono::local_days{std::chrono::year{2021} / 3 / 9} + 12h; }
std::string in(std::chrono::seconds span) { return DateToStr(noon() + span); }
}  // namespace

class Times : public testing::Test {
 protected:
  void SetUp() override {
    set_device_clock(noon);
    TxtF::Init_Language();
  }
};

TEST_F(Times, CountDown) {
  const std::pair<std::chrono::seconds, const char*> cases[] = {
      {-5s, "00:00:00"},    {0s, "00:00:00"},        {59s, "00:00:59"},      {60s, "00:01:00"},
      {86399s, "23:59:59"}, {86400s, "1d 00:00:00"}, {90061s, "1d 01:01:01"}};
  for (const auto& [span, text] : cases) EXPECT_EQ(TimeStrFromSec(in(span)), text);
  EXPECT_EQ(TimeStrFromSec(""), "00:00:00");
  gAdvBuyHorseDate = in(360000s + 61s);
  EXPECT_EQ(getAdvBuyHorseDate(), "100:01:01");
  gAdvBuyHorseDate = in(-1s);
  EXPECT_EQ(getAdvBuyHorseDate(), "00:00:00");
  gAdvBuyHorseDate = "";
  EXPECT_EQ(getAdvBuyHorseDate(), "00:00:00");
}

TEST_F(Times, SayHowLongAgo) {
  const std::pair<std::chrono::seconds, const char*> cases[] = {
      {-1s, ""},         {0s, ""},           {5s, "5sec ago"},     {59s, "59sec ago"},
      {60s, "1min ago"}, {150s, "2min ago"}, {86399s, "23hr ago"}, {172800s, "2d ago"}};
  for (const auto& [span, text] : cases) EXPECT_EQ(TimeToRemindTime(in(-span)), text);
  NetProcessF::gServerDiffSec = 3600;
  EXPECT_EQ(TimeToRemindTime(in(0s)), "1hr ago");
}

TEST_F(Times, WriteSpans) {
  const std::pair<std::chrono::seconds, const char*> spans[] = {
      {45s, "45"}, {187s, "03:07"}, {6000s, "99:00"}, {7200s, "99:00"}, {-9s, "00"}};
  for (const auto& [span, text] : spans) EXPECT_EQ(getRemindTimeStr(noon(), noon() + span), text);
  const std::pair<int, const char*> seconds[] = {
      {3725, "01:02:05"}, {59, "00:59"}, {-5, "00:00"}, {360000, "100:00:00"}};
  for (const auto& [count, text] : seconds) EXPECT_EQ(getRemindTime(count), text);
}

TEST(ColorText, IsFourNumbers) {
  EXPECT_EQ(ColorToStr({1, 0.5f, 0, 0.1f}), "1,0.5,0,0.1,");
  EXPECT_EQ(StrToColor("1,0.5,0,1,"), (Color{1, 0.5f, 0, 1}));
  EXPECT_EQ(StrToColor("1,0.5,0,1"), (Color{1, 0.5f, 0, 0}));
}
