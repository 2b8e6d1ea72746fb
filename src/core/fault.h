// Mistakes of the program itself. A player is spared: the game writes a line to the log and goes on. A test fails,
// unless it has announced the fault (tests/support/faults.h).
#pragma once
#include <string>
#include <string_view>

void report_fault(std::string_view where, std::string_view what);
void report_fault(std::string_view where);                          // within a catch block: tells what was thrown
void report_missing(std::string_view kind, std::string_view name);  // a picture, a sound ...; once for each

// Who hears of each fault beside the log, on whichever thread it happens.
void watch_faults(void (*watcher)(const std::string& fault));
