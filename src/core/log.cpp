#include "core/log.h"

#include <cstdio>
#include <mutex>

namespace {
constexpr int kept = 500;
std::mutex guard;  // threads that read sounds log too
std::deque<std::string> lines;
}  // namespace

void log_line(std::string_view line) {
  const std::lock_guard lock(guard);
  std::fprintf(stderr, "%.*s\n", static_cast<int>(line.size()), line.data());
  if (lines.size() == kept) lines.pop_front();
  lines.emplace_back(line);
}

const std::deque<std::string>& logged() { return lines; }
