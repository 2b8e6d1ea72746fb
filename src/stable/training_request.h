// What the request that trains or feeds a horse leaves for the report.
#pragma once
#include "core/lifetime.h"
#include "panels/horse_report.h"

namespace MainScrF {

inline HorseBefore& gOldTrain = of_login;

inline constexpr int training_failed = 2;
inline int& gTrainSuccess = of_login(1);

}  // namespace MainScrF
