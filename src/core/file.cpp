#include "core/file.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <cstdio>

namespace {

bool write_all(int file, std::string_view contents) {
  while (!contents.empty()) {
    const auto written = write(file, contents.data(), contents.size());
    if (written < 0 && errno == EINTR) continue;
    if (written <= 0) return false;
    contents.remove_prefix(static_cast<std::size_t>(written));
  }
  return true;
}

}  // namespace

bool replace_file(const std::string& path, std::string_view contents) {
  const auto fresh = path + ".new";
  const int file = open(fresh.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, S_IRUSR | S_IWUSR);
  if (file < 0) return false;
  // One that an earlier run left behind keeps its rights, so they are set again.
  const bool written = fchmod(file, S_IRUSR | S_IWUSR) == 0 && write_all(file, contents) && fsync(file) == 0;
  if (close(file) != 0 || !written || std::rename(fresh.c_str(), path.c_str()) != 0) {
    unlink(fresh.c_str());
    return false;
  }
  const auto slash = path.rfind('/');
  const auto folder = slash == std::string::npos ? "." : path.substr(0, slash + 1);
  const int entries = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  if (entries >= 0) {
    fsync(entries);  // the new name
    close(entries);
  }
  return true;
}
