#include "text/times.h"

#include <algorithm>

#include "core/text.h"
#include "state/wallet.h"
#include "text/labels.h"

namespace {

constexpr std::int64_t minute = 60, hour = 3600, day = 86400;

std::int64_t seconds_between(Time from, Time to) {
  return std::chrono::duration_cast<std::chrono::seconds>(to - from).count();
}

std::string hours_in_full(std::int64_t seconds) {
  const auto hours = seconds / hour;
  return hours < 10 ? two_digits(hours) : PubF::CStr(hours);
}

std::string minutes_seconds(std::int64_t seconds) {
  return two_digits(seconds / minute % 60) + ":" + two_digits(seconds % minute);
}

}  // namespace

namespace PubF {

std::string TimeStrFromSec(std::string_view lDateTime) {
  const auto left = std::max<std::int64_t>(seconds_between(device_now(), StrToDate(lDateTime)), 0);
  const auto days = left < day ? "" : CStr(left / day) + TxtF::Pub_Day + " ";
  return days + hours_in_full(left % day) + ":" + minutes_seconds(left);
}

std::string TimeToRemindTime(std::string_view lDateTime) {
  const auto ago = seconds_between(StrToDate(lDateTime), getCurDateTime());
  if (ago <= 0) return "";
  if (ago < minute) return CStr(ago) + TxtF::Mail_Sec;
  if (ago < hour) return CStr(ago / minute) + TxtF::Mail_Min;
  if (ago < day) return CStr(ago / hour) + TxtF::Mail_Hrs;
  return CStr(ago / day) + TxtF::Mail_Day;
}

// What the server tells in seconds from now falls just short of its minute on a phone whose clock is a little slow.
std::string to_the_minute(std::string_view lDateTime) {
  constexpr std::chrono::seconds half{minute / 2};
  return is_date(lDateTime) ? DateToStr(StrToDate(lDateTime) + half).substr(0, 16) : "";
}

std::string getRemindTimeStr(Time lFromTime, Time lToTime) {
  const auto left = std::max(DateBetweenToSecond(lFromTime, lToTime), 0);
  const auto minutes = std::min(left / 60, 99);
  return (minutes == 0 ? "" : two_digits(minutes) + ":") + two_digits(left % 60);
}

std::string getRemindTime(std::int64_t lTotalSec) {
  const auto left = std::max<std::int64_t>(lTotalSec, 0);
  return (left < hour ? "" : hours_in_full(left) + ":") + minutes_seconds(left);
}

std::string getAdvBuyHorseDate() {
  const auto left = gAdvBuyHorseDate.empty() ? 0 : DateBetweenToSecond(device_now(), StrToDate(gAdvBuyHorseDate));
  return hours_in_full(std::max(left, 0)) + ":" + minutes_seconds(std::max(left, 0));
}

}  // namespace PubF
