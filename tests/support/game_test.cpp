#include "tests/support/game_test.h"

#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <stdexcept>

#include "core/text.h"

GameTest::GameTest() {
  const testing::TestInfo& test = *testing::UnitTest::GetInstance()->current_test_info();
  picture_prefix = replaced(std::string(test.test_suite_name()) + "." + test.name() + "_", "/", ".");
}

void GameTest::earlier_run(const std::function<void()>& play) {
  if (phone) throw std::logic_error("an earlier run comes before the phone is switched on");
  std::fflush(nullptr);
  const pid_t other = server.fork_process();
  if (other == 0) {
    picture_prefix += "earlier_";
    try {
      play();
    } catch (const std::exception& problem) { ADD_FAILURE() << problem.what(); }
    phone.reset();
    std::fflush(nullptr);
    _exit(HasFailure() ? 1 : 0);
  }
  int result = -1;
  if (other > 0) waitpid(other, &result, 0);
  if (result != 0) throw std::runtime_error("the earlier run went wrong");
}
