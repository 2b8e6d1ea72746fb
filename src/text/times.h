// How long something still takes, and how long ago it was, as screens say it.
#pragma once
#include <string>
#include <string_view>

#include "core/date.h"

namespace PubF {

std::string TimeStrFromSec(std::string_view lDateTime);      // until then: "1day 01:01:01"
std::string TimeToRemindTime(std::string_view lDateTime);    // since then: "2min ago"; "" if it is ahead
std::string to_the_minute(std::string_view lDateTime);       // the nearest: "2020/03/21 08:05"; "" for no date
std::string getRemindTimeStr(Time lFromTime, Time lToTime);  // "45", "03:07", at most "99:59"
std::string getRemindTime(std::int64_t lTotalSec);           // "03:07", "01:03:07"
std::string getAdvBuyHorseDate();                            // until the next horse for an advert

}  // namespace PubF
