// Dates are local times without a zone. Server time is the device's time plus an offset that accepted replies set.
#pragma once
#include <chrono>
#include <cstdint>
#include <string>
#include <string_view>

using Time = std::chrono::local_time<std::chrono::milliseconds>;

Time device_now();
std::chrono::seconds to_server_zone();   // from the device's to GMT+8
void set_device_clock(Time (*clock)());  // for tests; nullptr gives the real clock back

namespace NetProcessF {
inline std::int64_t gServerDiffSec = 0;
}

namespace PubF {

std::string DateToStr(Time lDate);          // "2020/03/21 08:05:00"
Time StrToDate(std::string_view lDateStr);  // now, when the text is no date
bool is_date(std::string_view text);
Time getCurDateTime();  // the server's now
Time NowAddSec(std::int64_t lAddSec);
Time NowAddHour(std::int64_t lAddHour);
std::string NowAddMin(std::int64_t lMin);  // "" for 0
std::string ServerToClientDate(std::string_view lDateTime);
Time ClientToServerDate(std::string_view lDateTime);
bool DateBetweenNow(std::string_view lStartDate, std::string_view lEndDate);
int DateBetweenToSecond(Time lFromDate, Time lToDate);
float DateBetweenToHours(Time lFromDate, Time lToDate);
std::int64_t TimeToNumber(std::string_view lTime);  // a race time in milliseconds
std::string getMonthStr(int lMonth);

}  // namespace PubF
