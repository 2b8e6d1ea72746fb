// Limits of which the player is told. The texts name them, as {Limit} (see text/form.cpp), and so say what the rules
// do.
#pragma once

namespace Limit {

struct Range {
  int first, last;
  constexpr bool holds(int number) const { return number >= first && number <= last; }
};

// Characters of a name
inline constexpr Range latin_name{4, 20}, japanese_name{2, 10}, chinese_name{2, 8}, chinese_horse_name{2, 4};

inline constexpr int founder_g1_wins = 3;  // a group's founder, and whoever leads it later
inline constexpr int sub_leaders = 3, seniors = 8;
inline constexpr int sub_leader_g1_wins = 10, senior_wins = 3;  // for the group: his career before does not count

inline constexpr int g1_rating = 105;                // a horse's, to enter a GI race
inline constexpr int medal_runners = 12;             // with fewer, a medal race is not run
inline constexpr int medal_g1_wins = 3;              // in medal races of the lower classes, to do without that rating
inline constexpr int last_international_entry = 30;  // entries are taken until this slot starts
inline constexpr int stalls = 20, ranch_places = 1000;
inline constexpr int ring_closes = 10;  // seconds before the start

}  // namespace Limit
