// What the request that trains or feeds a horse leaves for the report.
#pragma once
#include "panels/horse_report.h"

namespace MainScrF {

inline HorseBefore gOldTrain;

inline constexpr int training_failed = 2;
inline int gTrainSuccess = 1;

}  // namespace MainScrF
