// What the request that trains or feeds a horse leaves for the report.
#pragma once
#include <string>

#include "core/checked.h"
#include "panels/horse_report.h"

namespace MainScrF {

// The horse as it was before
struct OldTrain {
  Bars bars;
  int weight = 0;
  std::string running_method;
  Array<int, 13> skills;
};
inline OldTrain gOldTrain;

inline constexpr int training_failed = 2;
inline int gTrainSuccess = 1;

}  // namespace MainScrF
