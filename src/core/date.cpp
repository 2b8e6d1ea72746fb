#include "core/date.h"

#include <algorithm>
#include <cstdio>
#include <ctime>
#include <optional>

#include "core/number.h"
#include "core/text.h"

using namespace std::chrono;

namespace {

// Ahead of GMT
seconds device_zone() {
  const std::time_t now = std::time(nullptr);
  std::tm local{};
  localtime_r(&now, &local);
  return seconds{local.tm_gmtoff};
}

Time time_of_day() {
  return Time{time_point_cast<milliseconds>(system_clock::now()).time_since_epoch() + device_zone()};
}

// As long as the device runs, asleep or awake
milliseconds running_time() {
  std::timespec time{};
  clock_gettime(CLOCK_BOOTTIME, &time);
  return duration_cast<milliseconds>(seconds{time.tv_sec} + nanoseconds{time.tv_nsec});
}

// Winter time, a flight or the player himself may turn the device's clock. The game reads it once and goes on from
// there: whatever it shows, counts or keeps for a while stays right, and so does the difference to the server's clock.
Time real_now() {
  static const Time start = time_of_day() - running_time();
  return start + running_time();
}

Time (*clock_now)() = real_now;

// Spans come from replies too: none leads out of the years that have four digits.
Time later(Time time, std::int64_t count, seconds unit = 1s) {
  constexpr seconds most = years{1000};
  return time + std::clamp<std::int64_t>(count, -(most / unit), most / unit) * unit;
}

std::optional<Time> read_date(std::string_view text) {
  const auto part = [&](int start, int length) { return to_int(PubF::Val(PubF::Mid(text, start, length))); };
  const year_month_day date{year{part(1, 4)}, month{static_cast<unsigned>(part(6, 2))},
                            day{static_cast<unsigned>(part(9, 2))}};
  const int hour = part(12, 2), minute = part(15, 2), second = part(18, 2);
  const auto within = [](int value, int end) { return value >= 0 && value < end; };
  if (!date.ok() || int{date.year()} < 1 || !within(hour, 24) || !within(minute, 60) || !within(second, 60)) return {};
  return local_days{date} + hours{hour} + minutes{minute} + seconds{second};
}

}  // namespace

Time device_now() { return clock_now(); }
seconds to_server_zone() { return 8h - device_zone(); }
void set_device_clock(Time (*clock)()) { clock_now = clock ? clock : real_now; }

namespace PubF {

std::string DateToStr(Time lDate) {
  const auto day = floor<days>(lDate);
  const year_month_day date{day};
  const hh_mm_ss time{floor<seconds>(lDate - day)};
  char text[64];
  std::snprintf(text, sizeof text, "%d/%02u/%02u %02d:%02d:%02d", int{date.year()}, unsigned{date.month()},
                unsigned{date.day()}, static_cast<int>(time.hours().count()), static_cast<int>(time.minutes().count()),
                static_cast<int>(time.seconds().count()));
  return text;
}

Time StrToDate(std::string_view lDateStr) { return read_date(lDateStr).value_or(device_now()); }
bool is_date(std::string_view text) { return read_date(text).has_value(); }

Time getCurDateTime() { return NowAddSec(NetProcessF::gServerDiffSec); }
Time NowAddSec(std::int64_t lAddSec) { return later(device_now(), lAddSec); }
Time NowAddHour(std::int64_t lAddHour) { return later(device_now(), lAddHour, 1h); }
std::string NowAddMin(std::int64_t lMin) { return lMin == 0 ? "" : DateToStr(later(device_now(), lMin, 1min)); }

std::string ServerToClientDate(std::string_view lDateTime) {
  return DateToStr(later(StrToDate(lDateTime), -NetProcessF::gServerDiffSec));
}

Time ClientToServerDate(std::string_view lDateTime) { return later(StrToDate(lDateTime), NetProcessF::gServerDiffSec); }

bool DateBetweenNow(std::string_view lStartDate, std::string_view lEndDate) {
  const auto now = DateToStr(device_now());
  return StrCompare(now, lStartDate) >= 0 && StrCompare(now, lEndDate) <= 0;
}

int DateBetweenToSecond(Time lFromDate, Time lToDate) {
  return to_int(static_cast<double>(duration_cast<seconds>(lToDate - lFromDate).count()));
}

float DateBetweenToHours(Time lFromDate, Time lToDate) {
  return static_cast<float>(duration_cast<hours>(lToDate - lFromDate).count());
}

std::int64_t TimeToNumber(std::string_view lTime) {
  const auto part = [&](int start, int length) { return to_int<std::int64_t>(Val(Mid(lTime, start, length))); };
  return part(1, 2) * 60000 + part(4, 2) * 1000 + part(7, 2) * 10 + part(10, 1);
}

std::string getMonthStr(int lMonth) {
  return lMonth < 1 || lMonth > 12 ? "" : Mid("JanFebMarAprMayJunJulAugSepOctNovDec", lMonth * 3 - 2, 3);
}

}  // namespace PubF
