// A folder of its own for a test, which goes with it. One with a fixed name would meet that of another user, or of
// another copy.
#pragma once
#include <cstdlib>
#include <filesystem>
#include <stdexcept>
#include <string>

struct ScratchFolder {
  ScratchFolder() {
    std::string name = std::filesystem::temp_directory_path() / "scratch_XXXXXX";
    if (!mkdtemp(name.data())) throw std::runtime_error("no temporary folder");
    path = name;
  }
  ScratchFolder(const ScratchFolder&) = delete;
  ~ScratchFolder() { std::filesystem::remove_all(path); }
  std::filesystem::path path;
};
