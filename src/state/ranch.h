// The horses on the player's ranch and which one is selected, and to whom a horse shall go. What else is known of a
// horse stands in ranch/rows.h.
#pragma once
#include <string>
#include <vector>

#include "core/lifetime.h"
#include "core/rows.h"

namespace RanchView {
enum : int { list, combination, stable_full = 3, open_region = 5, flight };
}

namespace RanchF {

inline Rows gRanch{of_region};
inline Column<std::string> gRanchName{gRanch};
inline int& gRanchSelect = of_region(1);  // a row of gRanch, 0 for none
inline int& gRanchScreen = of_region;
inline std::string& gTransferToUserID = of_login;  // who gets the selected horse or foal

// The list as the player sees it. A horse keeps its place in the order of all, whatever the filter hides.
struct Line {
  int place, row;
};
inline std::vector<Line>& gRanchLines = of_region;

}  // namespace RanchF

namespace BreedF {
inline int& gSelectNewHorseArrNo = of_region;  // the selected foal, a row of gBHO
}
