// The race clock, written apart from the client's. A count lasts four hours: 60 slots of 220 seconds, then 4 of 300.
#pragma once
#include <compare>
#include <cstdint>
#include <optional>
#include <string>

namespace server {

using Seconds = std::int64_t;  // a time counts them from 2020/03/21 00:00:00
constexpr Seconds minute = 60, hour = 60 * minute, day = 24 * hour, count_length = 4 * hour;
constexpr int slots = 64, regional_slots = 60;

// A place in the race clock. All 0 stands for none.
struct Slot {
  std::int64_t count = 0;
  int number = 0;  // 1 to 64
  auto operator<=>(const Slot&) const = default;
};

std::optional<Seconds> time_of(const std::string& date);  // "2020/03/21 08:05:00"
std::string date_of(Seconds time);

constexpr std::int64_t count_at(Seconds time) { return time / count_length; }
constexpr Seconds start_of(std::int64_t count) { return count * count_length; }
Seconds start_of(Slot slot);
Slot next_race(Seconds time);  // the first that starts later. Its count is the one that the client calls current

Slot operator+(Slot slot, std::int64_t later);
Slot operator-(Slot slot, std::int64_t earlier);
std::int64_t operator-(Slot a, Slot b);

}  // namespace server
