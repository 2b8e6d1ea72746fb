#include "rules/odds.h"

#include <algorithm>

#include "core/text.h"
#include "rules/bet_selections.h"

namespace odds {
namespace {

float after_take_out(float raw, const Pool& pool, Stream& stream) {
  const float kept = (70 - 10 * stream.draw()) / 100;
  return shown(raw * kept, pool, stream);
}

float or_else(float raw, float otherwise) { return raw <= 0 ? otherwise : raw; }

// Of equal odds the first stays the favourite.
void consider(Pair& favourite, const PerPair& pool, int a, int b) {
  if (favourite[0] == 0 || pool[a][b] < pool[favourite[0]][favourite[1]]) favourite = {a, b};
}

struct Field {
  std::span<const int> points;
  int size() const { return static_cast<int>(points.size()); }
  float of(int runner) const { return static_cast<float>(points[runner - 1]); }
  float all_but(int runner) const {
    float sum = 0;
    for (int other = 1; other <= size(); ++other) sum += other == runner ? 0 : of(other);
    return sum;
  }
  float to_win(int runner) const { return all_but(0) / of(runner); }
  float in_order(int first, int second) const { return to_win(first) * (all_but(first) / of(second)); }
};

void work_out_singles(Table& table, const Field& field, Stream& stream) {
  for (int runner = 1; runner <= field.size(); ++runner) {
    const float raw = or_else(field.to_win(runner), 2);
    table.win[runner] = after_take_out(raw, win, stream);
    table.place[runner] = after_take_out(raw / 3, place, stream);
    if (table.win[runner] < table.win[table.favourite_win]) table.favourite_win = runner;
    if (table.place[runner] < table.place[table.favourite_place]) table.favourite_place = runner;
  }
}

void work_out_quinellas(Table& table, const Field& field, Stream& stream) {
  for (const auto [a, b] : Selections(::Pool::quinella, field.size())) {
    const float raw = or_else(field.in_order(a, b) + field.in_order(b, a), 5) / (1.5f * stream.draw() + 3.5f);
    table.quinella[a][b] = after_take_out(raw, quinella, stream);
    table.quinella_place[a][b] = after_take_out(raw / 3, quinella_place, stream);
    consider(table.favourite_quinella, table.quinella, a, b);
    consider(table.favourite_quinella_place, table.quinella_place, a, b);
  }
}

void work_out_forecasts(Table& table, const Field& field, Stream& stream) {
  for (const auto [first, second] : Selections(::Pool::forecast, field.size())) {
    table.forecast[first][second] = after_take_out(or_else(field.in_order(first, second), 8), quinella, stream);
    consider(table.favourite_forecast, table.forecast, first, second);
  }
}

}  // namespace

float Stream::draw() {
  if (seed_.size() < 100) return chance_ ? chance_() : 0.5f;
  std::string digits;
  for (std::size_t i = 0; i < 3; ++i) digits += seed_[(at_ + i) % seed_.size()];
  ++at_;
  const auto value = static_cast<float>(PubF::Val(digits));
  return value == 0 ? 0.001f : value / 1000;
}

// Odds that are no number (nobody has points) count as very high.
float shown(float raw, const Pool& pool, Stream& stream) {
  if (raw < pool.least) return pool.least;
  if (raw < 1.1f) return PubF::Round(raw, 2);
  if (raw <= 9.99f) return PubF::Round(raw, 1);
  if (raw <= pool.high_mark) return static_cast<float>(PubF::Int(raw));
  return pool.base + static_cast<float>(PubF::Int(stream.draw() * 1000));
}

Table work_out(std::span<const int> points, Stream& stream) {
  const Field field{points.first(std::min<std::size_t>(points.size(), most_runners))};
  Table table;
  work_out_singles(table, field, stream);
  work_out_quinellas(table, field, stream);
  work_out_forecasts(table, field, stream);
  return table;
}

}  // namespace odds
