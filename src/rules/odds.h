// The odds of a race, from the runners' bet points and a seed. Every device and the server work them out alike, to the
// bit: all is 32-bit floats, and the draws come in one fixed order.
//
//   odds::Stream stream(PubF::gBetRndSeed, chance);
//   const odds::Table table = odds::work_out(points, stream);
#pragma once
#include <array>
#include <span>
#include <string>
#include <utility>

namespace odds {

// Draws from the digits of a seed, 0.001 to 0.999. A seed of fewer than 100 leaves them to chance, 0 to 1.
class Stream {
 public:
  explicit Stream(std::string seed, float (*chance)() = nullptr) : seed_(std::move(seed)), chance_(chance) {}
  float draw();

 private:
  std::string seed_;
  float (*chance_)();
  std::size_t at_ = 0;
};

struct Pool {
  float least, high_mark, base;  // odds above the mark are shown as the base and a draw
};
inline constexpr Pool win{1.1f, 10000, 9000}, place{1.01f, 4000, 3000};
inline constexpr Pool quinella{1.1f, 10000, 9000},
    quinella_place{1.1f, 4000, 3000};  // a forecast is shown as a quinella
float shown(float raw, const Pool& pool, Stream& stream);

// By runner number, 1 to 20
constexpr int most_runners = 20;
using PerRunner = std::array<float, most_runners + 1>;
using PerPair = std::array<PerRunner, most_runners + 1>;
using Pair = std::array<int, 2>;

struct Table {
  PerRunner win{}, place{};
  PerPair quinella{}, quinella_place{};  // [lower][higher]
  PerPair forecast{};                    // [first][second]
  int favourite_win = 1, favourite_place = 1;
  Pair favourite_quinella{}, favourite_quinella_place{}, favourite_forecast{};
};
Table work_out(std::span<const int> points, Stream& stream);  // the first are those of runner 1

}  // namespace odds
