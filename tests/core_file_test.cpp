#include "core/file.h"

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <filesystem>
#include <fstream>
#include <random>

namespace {

constexpr std::size_t size = 100'000;
const std::string path = testing::TempDir() + "file_" + std::to_string(getpid());

bool is_whole() {
  std::string found(size + 1, ' ');
  std::ifstream file(path, std::ios::binary);
  file.read(found.data(), static_cast<std::streamsize>(found.size()));
  found.resize(static_cast<std::size_t>(file.gcount()));
  return found == std::string(size, found[0]);
}

}  // namespace

// What a killed program leaves is what others see at that moment, so the file is also read while it is written.
TEST(File, IsWholeWheneverItsWriterIsKilled) {
  using namespace std::chrono;
  ASSERT_TRUE(replace_file(path, std::string(size, 'a')));
  std::minstd_rand random(7);
  for (int kills = 0; kills < 200; ++kills) {
    const auto writer = fork();
    if (writer == 0)
      for (char letter = 'a';; letter = letter == 'z' ? 'a' : static_cast<char>(letter + 1))
        replace_file(path, std::string(size, letter));
    const auto end = steady_clock::now() + microseconds(random() % 2000);
    while (steady_clock::now() < end) ASSERT_TRUE(is_whole());
    kill(writer, SIGKILL);
    waitpid(writer, nullptr, 0);
    ASSERT_TRUE(is_whole());
  }
  std::filesystem::remove(path);
  std::filesystem::remove(path + ".new");
}

TEST(File, SaysWhenItCannotBeWritten) { EXPECT_FALSE(replace_file(path + "/missing/file", "x")); }
