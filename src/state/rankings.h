// Until when the lists that fit one region only are not asked for again: dates of the device's clock, "" asks at once.
// The rankings themselves keep theirs in ranking/lists.h.
#pragma once
#include <string>

namespace RecordF {
inline std::string gRaceEvents_RefreshTime;  // the table of the championships
}
namespace RaceF {
inline std::string gRAW_RefreshTime;  // the races of the world event
}
namespace NewShopF {
inline std::string gPKS_RefreshTime;  // the packages
}
