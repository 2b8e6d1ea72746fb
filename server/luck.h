// All luck of the world follows from its seed and from what the luck is for, so that it is the same at every asking.
//
//   Luck luck(world.seed, "foal", foal.id);
//   if (luck.percent(rate)) ++foal.stars;
#pragma once
#include <cstdint>
#include <iterator>
#include <string>
#include <string_view>

namespace server {

class Luck {
 public:
  Luck(std::uint64_t seed, std::string_view purpose, std::int64_t a = 0, std::int64_t b = 0);
  int below(int limit);
  int between(int least, int most) { return least + below(most - least + 1); }
  bool percent(int chance) { return below(100) < chance; }
  std::string digits(int count);
  const auto& one_of(const auto& list) { return list[below(static_cast<int>(std::size(list)))]; }

 private:
  std::uint64_t next();
  std::uint64_t state_;
};

// Really drawn: for passwords, login codes and the scrambler.
int draw(int below);
std::string draw_letters(int count);

}  // namespace server
