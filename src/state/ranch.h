// The horses on the player's ranch and which one is selected, and to whom a horse shall go.
#pragma once
#include <string>

#include "core/rows.h"

namespace RanchF {

inline Rows gRanch;
inline Column<std::string> gRanchName{gRanch};
inline int gRanchSelect = 1;           // a row of gRanch, 0 for none
inline int gRanchScreen = 0;           // open part of the ranch: 1 combine, 3 add space, 5 open a region, 6 overseas
inline std::string gTransferToUserID;  // who gets the selected horse or foal

}  // namespace RanchF

namespace BreedF {
inline int gSelectNewHorseArrNo = 0;  // the selected foal, a row of gBHO
}
