// Another player, as the chat's lists know him: in the room, as a friend, or asking to be one.
#pragma once
#include <cstdint>
#include <string>

namespace social {

struct Trainer {
  std::int64_t id = 0;
  std::string name{};
  int room = 0;
  bool online = false;
  std::int64_t international = 0, g1 = 0, g2 = 0, g3 = 0;  // wins
  std::int64_t first = 0, second = 0, third = 0, fourth = 0, lost = 0;
  std::int64_t region_top_trainer = 0, world_top_trainer = 0;  // how often
};

// Lists are sorted by the last six digits of each figure.
constexpr std::int64_t sort_digits(std::int64_t figure) { return figure % 1'000'000; }

}  // namespace social
