// The styles of racing silks that a player can choose, in the order in which they are offered.
#pragma once
#include <span>

namespace JockeyClothF {

struct Style {
  int number;
  int colors;  // that it takes
};

inline constexpr Style cap_styles[] = {{0, 1},  {2, 2},  {3, 2},  {4, 2},  {5, 2},  {6, 2},  {8, 2}, {9, 2},
                                       {10, 2}, {11, 2}, {12, 2}, {15, 3}, {17, 3}, {18, 2}, {19, 2}};
inline constexpr Style body_styles[] = {{0, 1},  {1, 2},  {2, 2},  {3, 2},  {9, 2},  {10, 3}, {11, 2}, {13, 2}, {15, 2},
                                        {16, 2}, {17, 2}, {18, 2}, {19, 2}, {20, 2}, {21, 2}, {22, 2}, {23, 2}, {24, 2},
                                        {26, 2}, {27, 2}, {28, 2}, {29, 2}, {31, 2}, {34, 3}, {36, 3}, {37, 3}, {38, 3},
                                        {40, 3}, {41, 3}, {42, 3}, {45, 3}, {46, 3}, {47, 3}, {48, 3}, {50, 2}, {51, 3},
                                        {54, 3}, {55, 3}, {58, 3}, {63, 2}, {64, 2}, {65, 2}};
inline constexpr Style sleeve_styles[] = {{0, 1},  {2, 2},  {3, 3},  {5, 2},  {6, 2},  {7, 2},  {8, 2},
                                          {9, 2},  {10, 2}, {11, 2}, {12, 2}, {13, 2}, {14, 2}, {15, 3},
                                          {19, 3}, {22, 3}, {23, 2}, {24, 2}, {25, 3}};

}  // namespace JockeyClothF
