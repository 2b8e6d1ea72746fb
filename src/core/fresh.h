// How long an answer of the server is good: until its age limit or the end of what it speaks of, whichever comes first.
// It stands beside the answer, and is the one thing to ask before the server is asked again:
//
//   inline Fresh& gRaceEvents_Fresh = of_region;
//
//   if (!gRaceEvents_Fresh) return NetProcessF::start_request("R06");
//
//   gRaceEvents_Fresh = true;                   // it has come, and ends with the season, as all does
//   gRaceEvents_Fresh.until({Fresh::in(1h)});   // or earlier,
//   gRaceEvents_Fresh.ends_with(gEVT_EndDate);  // and when a period is over of which it tells
//
// Times are the server's, as its replies tell them.
#pragma once
#include <algorithm>
#include <initializer_list>
#include <string_view>

#include "core/date.h"

class Fresh {
 public:
  operator bool() const { return PubF::getCurDateTime() < end_; }
  Fresh& operator=(bool has_come) {
    end_ = has_come ? season_end() : Time{};
    return *this;
  }
  bool has_ended() const { return end_ != Time{} && !*this; }  // what it stands for is here, but old
  void until(std::initializer_list<Time> ends) { end_ = std::min(std::min(ends), season_end()); }
  void ends_with(std::string_view date) {  // by the device's clock; one that has passed ends nothing any more
    if (date > PubF::DateToStr(device_now())) end_ = std::min(end_, PubF::ClientToServerDate(date));
  }

  static Time in(std::chrono::seconds age) { return PubF::getCurDateTime() + age; }
  static Time season_start() { return std::chrono::floor<Season>(PubF::getCurDateTime()); }
  static Time season_end() { return season_start() + Season{1}; }

 private:
  using Season = std::chrono::duration<std::int64_t, std::ratio<4 * 60 * 60>>;
  Time end_{};
};
