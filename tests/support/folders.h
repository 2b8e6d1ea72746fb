// Where the project and its built content lie, as seen from the running program in build/<preset>/.
#pragma once
#include <filesystem>

inline std::filesystem::path build_folder() {
  return std::filesystem::read_symlink("/proc/self/exe").parent_path().parent_path();
}
inline std::filesystem::path content_folder() { return build_folder() / "content"; }
inline std::filesystem::path source_folder() { return build_folder().parent_path(); }
