// How long this program has been running, and the memory it takes. Each benchmark has a process of its own.
#pragma once
#include <sys/resource.h>
#include <unistd.h>

#include <ctime>
#include <fstream>
#include <iterator>
#include <sstream>
#include <string>

inline double processor_ms(clockid_t clock) {
  timespec used{};
  clock_gettime(clock, &used);
  return 1e3 * double(used.tv_sec) + double(used.tv_nsec) / 1e6;
}

// The kernel counts it in hundredths of a second.
inline double seconds_since_process_start() {
  std::ifstream file("/proc/self/stat");
  std::string text{std::istreambuf_iterator<char>(file), {}};
  std::istringstream fields(text.substr(text.rfind(')') + 2));
  std::string field;
  for (int i = 3; i <= 22; ++i) fields >> field;
  return processor_ms(CLOCK_BOOTTIME) / 1000 - std::stod(field) / double(sysconf(_SC_CLK_TCK));
}

inline double resident_megabytes() {
  std::ifstream file("/proc/self/statm");
  double size = 0, resident = 0;
  file >> size >> resident;
  return resident * 4096 / 1e6;
}

// The most that was ever resident, be it only within a frame or while a scene was built.
inline double peak_megabytes() {
  rusage used{};
  getrusage(RUSAGE_SELF, &used);
  return double(used.ru_maxrss) * 1024 / 1e6;
}
