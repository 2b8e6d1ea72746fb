#include "core/log.h"

#include <cstdio>
#include <mutex>

namespace {
constexpr int kept = 500;
std::mutex guard;  // the transport's workers log too
std::vector<std::string> lines;
}  // namespace

void log(std::string_view line) {
  const std::lock_guard lock(guard);
  std::fprintf(stderr, "%.*s\n", static_cast<int>(line.size()), line.data());
  if (lines.size() == 2 * kept) lines.erase(lines.begin(), lines.begin() + kept);
  lines.emplace_back(line);
}

const std::vector<std::string>& logged() { return lines; }
