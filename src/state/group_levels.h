// How a group rises: what the next level asks for, and what it brings.
#pragma once
#include <iterator>

struct GroupLevel {
  int g1_wins = 0, members = 0;
  int credits = 0, coin = 0, gold = 0;  // for its funds
};

// By the level that the group has now. A new one has level 0.
// clang-format off
inline constexpr GroupLevel next_group_levels[] = {
    {   50, 11,  1000,    0,   0},
    {  100, 12,  2000,    0,   0},
    {  200, 13,  3000,  100,   0},
    {  400, 14,  4000,  200,   0},
    {  600, 15,  5000,  300,   0},
    {  800, 16,  6000,  400,   0},
    { 1000, 17,  8000,  500,  10},
    { 1200, 18,  8000,  500,  20},
    { 1400, 19, 10000,  500,  30},
    { 1700, 20, 10000,  500,  40},
    { 2000, 21, 10000,  500,  50},
    { 2500, 22, 15000,  700,  70},
    { 3500, 23, 15000,  700,  70},
    { 5000, 24, 15000,  700,  70},
    { 7500, 25, 20000, 1000, 100},
    {10000, 26, 20000, 1000, 100},
    {15000, 27, 20000, 1000, 100},
    {20000, 28, 20000, 1000, 100},
    {25000, 29, 30000, 2000, 200}};
// clang-format on
inline constexpr int top_group_level = static_cast<int>(std::size(next_group_levels));

namespace UserGroupF {

constexpr GroupLevel getGroupNewLevel(int level) {  // all 0 where there is none
  return level >= 0 && level < top_group_level ? next_group_levels[level] : GroupLevel{};
}

}  // namespace UserGroupF
