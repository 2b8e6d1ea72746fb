#include "tests/support/faults.h"

#include <gtest/gtest.h>

#include <map>
#include <mutex>
#include <set>

#include "core/fault.h"

namespace {

struct Announcement {
  std::string part;
  int count = 0;
};

std::mutex guard;
std::map<const ExpectedFault*, Announcement> announced;
std::set<std::string> told;  // a screen that throws does so on every pass

void judge(const std::string& fault) {
  const std::lock_guard lock(guard);
  bool wanted = false;
  for (auto& [owner, announcement] : announced) {
    if (fault.find(announcement.part) == std::string::npos) continue;
    ++announcement.count;
    wanted = true;
  }
  if (wanted) return;
  if (told.insert(fault).second || !testing::Test::HasFailure()) ADD_FAILURE() << "A fault in " << fault;
}

[[maybe_unused]] const bool watching = (watch_faults(judge), true);

}  // namespace

ExpectedFault::ExpectedFault(std::string part) {
  const std::lock_guard lock(guard);
  announced[this] = {std::move(part)};
}

ExpectedFault::~ExpectedFault() {
  const std::lock_guard lock(guard);
  EXPECT_GT(announced[this].count, 0) << "The announced fault did not come: " << announced[this].part;
  announced.erase(this);
}

int ExpectedFault::count() const {
  const std::lock_guard lock(guard);
  return announced.at(this).count;
}
