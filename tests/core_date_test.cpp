#include "core/date.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <ctime>

using namespace PubF;
using namespace std::chrono_literals;

namespace {
Time noon() { return std::chrono::local_days{std::chrono::year{2021} / 3 / 9} + 12h + 250ms; }
}  // namespace

class Date : public testing::Test {
 protected:
  void SetUp() override { set_device_clock(noon); }
};

TEST_F(Date, IsATextOfFixedWidth) {
  EXPECT_EQ(DateToStr(noon() - 5h + 5min + 3s), "2021/03/09 07:05:03");
  EXPECT_EQ(StrToDate("2021/03/09 07:05:03"), noon() - 250ms - 5h + 5min + 3s);
  EXPECT_EQ(DateToStr(StrToDate("2020/02/29 23:59:59")), "2020/02/29 23:59:59");
  EXPECT_EQ(DateToStr(StrToDate("2020-02-29")), "2020/02/29 00:00:00");
  for (const char* bad : {"", "2021/13/01 00:00:00", "2021/02/30 00:00:00", "0000/01/01 00:00:00",
                          "2021/01/01 24:00:00", "2021/01/01 00:60:00", "2021/01/-1 00:00:00", "later"}) {
    EXPECT_EQ(StrToDate(bad), noon()) << bad;
    EXPECT_FALSE(is_date(bad)) << bad;
  }
}

TEST_F(Date, KnowsTheServersClock) {
  NetProcessF::gServerDiffSec = 3600;
  EXPECT_EQ(getCurDateTime(), noon() + 1h);
  EXPECT_EQ(ServerToClientDate("2021/03/09 12:00:00"), "2021/03/09 11:00:00");
  EXPECT_EQ(NowAddSec(-5), noon() - 5s);
  EXPECT_EQ(NowAddHour(30), noon() + 30h);
  EXPECT_EQ(NowAddMin(90), "2021/03/09 13:30:00");
  EXPECT_EQ(NowAddMin(0), "");
  EXPECT_EQ(DateToStr(NowAddHour(INT64_MAX)).size(), 19u);
  EXPECT_EQ(DateToStr(NowAddSec(INT64_MIN)).size(), 19u);
}

// A flight, and the end of summer time
TEST(DeviceClock, GoesOnEvenlyThoughTheDevicesOwnIsTurned) {
  const Time before = device_now();
  for (const auto& [zone, to_server] : {std::pair("East-9", -1h), std::pair("West+5", 13h)}) {
    setenv("TZ", zone, 1);
    tzset();
    EXPECT_LT(abs(device_now() - before), 1min) << zone;
    EXPECT_EQ(to_server_zone(), to_server) << zone;
  }
}

TEST_F(Date, ComparesAndMeasures) {
  EXPECT_TRUE(DateBetweenNow("2021/03/09 12:00:00", "2021/03/09 12:00:00"));
  EXPECT_FALSE(DateBetweenNow("2021/03/09 12:00:01", "2021/03/10 12:00:00"));
  EXPECT_FALSE(DateBetweenNow("2021/03/01 12:00:00", "2021/03/09 11:59:59"));
  EXPECT_EQ(DateBetweenToSecond(noon(), noon() - 1500ms), -1);
  EXPECT_EQ(DateBetweenToSecond(noon(), noon() + 24h + 2h + 3min + 4s), 93784);
  EXPECT_EQ(DateBetweenToHours(noon(), noon() + 50h + 59min), 50);
  EXPECT_EQ(DateBetweenToHours(noon(), noon() - 59min), 0);
  EXPECT_EQ(TimeToNumber("01:02:00.0"), 62000);
  EXPECT_EQ(TimeToNumber("02:15:37.4"), 135374);
  EXPECT_EQ(getMonthStr(12) + getMonthStr(0) + getMonthStr(13) + getMonthStr(1), "DecJan");
}
