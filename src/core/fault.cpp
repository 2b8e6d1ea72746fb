#include "core/fault.h"

#include <exception>
#include <set>

#include "core/log.h"

namespace {
void (*fault_watcher)(const std::string&) = nullptr;
}

void report_fault(std::string_view where, std::string_view what) {
  const std::string fault = std::string(where) + ": " + std::string(what);
  log_line(fault);
  if (fault_watcher) fault_watcher(fault);
}

void report_fault(std::string_view where) {
  try {
    throw;
  } catch (const std::exception& error) { report_fault(where, error.what()); } catch (...) {
    report_fault(where, "something that is no exception was thrown");
  }
}

void report_missing(std::string_view kind, std::string_view name) {
  static std::set<std::string> reported;
  const std::string what = "there is no " + std::string(kind) + " " + std::string(name);
  if (reported.insert(what).second) report_fault("The content", what);
}

void watch_faults(void (*watcher)(const std::string&)) { fault_watcher = watcher; }
