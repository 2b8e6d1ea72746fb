// The horses that the player has retired as legends, of all regions. Rows come through rules/legends.h.
#pragma once
#include <cstdint>
#include <string>

#include "core/lifetime.h"
#include "core/rows.h"

namespace LegHorseF {

inline Rows gLOR{of_login};
inline Column<std::int64_t> gLOR_ID{gLOR};
inline Column<int> gLOR_Region{gLOR};
inline Column<std::string> gLOR_Name{gLOR}, gLOR_Sex{gLOR};
inline Column<int> gLOR_HR{gLOR}, gLOR_Hair{gLOR}, gLOR_Grade{gLOR};  // coat, mane and stars
inline Column<int> gLOR_INT{gLOR}, gLOR_G1{gLOR};                     // wins
inline Column<std::string> gLOR_IntResultList{gLOR};                  // eight characters a race
inline Column<int> gLOR_TopHorse{gLOR}, gLOR_WorldTopHorse{gLOR};     // titles, each a trophy

inline int& gLegHorseSelect = of_login;  // a row, 0 for none
inline bool& gShowLegHorseList = of_login;

}  // namespace LegHorseF
