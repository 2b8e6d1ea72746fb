#include "server/clock.h"

#include <algorithm>
#include <ctime>

namespace server {
namespace {

constexpr std::time_t epoch = 1584748800;  // 2020/03/21 00:00:00
constexpr char date_form[] = "%Y/%m/%d %H:%M:%S";
constexpr Seconds short_slot = 220, long_slot = 300;

}  // namespace

std::optional<Seconds> time_of(const std::string& date) {
  std::tm parts{};
  if (!strptime(date.c_str(), date_form, &parts)) return {};
  return timegm(&parts) - epoch;
}

std::string date_of(Seconds time) {
  const std::time_t moment = epoch + time;
  std::tm parts{};
  char text[32];
  return {text, std::strftime(text, sizeof text, date_form, gmtime_r(&moment, &parts))};
}

Seconds start_of(Slot slot) {
  const int short_ones = std::min(slot.number - 1, regional_slots);
  return start_of(slot.count) + short_ones * short_slot + (slot.number - 1 - short_ones) * long_slot;
}

Slot next_race(Seconds time) {
  const Seconds into = time % count_length, short_ones = std::min<Seconds>(into / short_slot, regional_slots);
  return Slot{count_at(time), 1} + (short_ones + (into - short_ones * short_slot) / long_slot + 1);
}

Slot operator+(Slot slot, std::int64_t later) {
  const std::int64_t index = slot.count * slots + slot.number - 1 + later;
  return {index / slots, static_cast<int>(index % slots) + 1};
}

Slot operator-(Slot slot, std::int64_t earlier) { return slot + -earlier; }
std::int64_t operator-(Slot a, Slot b) { return (a.count - b.count) * slots + a.number - b.number; }

}  // namespace server
