// What a horse, a player or a group has won, as their records show it. Places are design units.
#pragma once
#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>

#include "core/geometry.h"
#include "state/race_class.h"

namespace PubF {

// A kind of win, as its badge tells it
struct WinBadge {
  int international, race_class;
};
inline constexpr WinBadge international_badge{1, RaceClass::g1}, g1_badge{0, RaceClass::g1}, g2_badge{0, RaceClass::g2},
    g3_badge{0, RaceClass::g3};
inline constexpr WinBadge win_badges[] = {international_badge, g1_badge, g2_badge, g3_badge};

// Counts on bars of the given width, one `step` below the other: the wins in the order of win_badges, and below them
// the placings, of which the last stands for all that are behind.
struct CareerColumn {
  int left, top, step;
  void draw_wins(std::initializer_list<std::int64_t> wins, int width) const;
  void draw_placings(std::initializer_list<std::int64_t> placings, int width) const;
};

std::string place_of(char code);                             // as results tell it: "A" to "K" are 10 to 20
void draw_place(std::string_view place, const Rect& where);  // a medal up to the fourth, else the number

}  // namespace PubF
