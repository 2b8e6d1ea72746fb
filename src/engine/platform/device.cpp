/*
 * Answers for the system around the game: screen size, data folder, id, language, quality, and the
 * opening of links and files. start sets up the shared variables that the other functions read and
 * change. Links and files go through hand_over, which starts another program without waiting for
 * it; take_unopened has to be called repeatedly, since it collects how those programs ended and
 * reports what failed. A wanted screen capture is likewise kept until it is taken, once.
 */
#include "engine/platform/device.h"

#include <SDL.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <memory>
#include <random>
#include <string>
#include <utility>

#include "core/file.h"
#include "core/log.h"

namespace {

Point screen;
std::string folder;
std::string own_id;
int quality_level = 2, usual_level = 2;
bool background = false;
std::string capture;
bool pretends = false;
std::vector<std::string> handed_over;

// What has been asked to open something. SDL does not tell how that went.
struct Opener {
  pid_t process;
  std::string what;
  bool is_needed;
};
std::vector<Opener> openers;
std::optional<std::string> unopened;

void hand_over(const std::string& what, bool is_needed = true) {
  // Written down before the early return, so that opened() also tells of it while nothing is
  // really started.
  handed_over.push_back(what);
  if (pretends) return;
  std::string command = "xdg-open", argument = what;
  // The argument list wants writable text and a null at its end. No shell reads it, so spaces in a
  // path need no quoting.
  char* const arguments[] = {command.data(), argument.data(), nullptr};
  pid_t process = 0;
  if (posix_spawnp(&process, command.c_str(), nullptr, nullptr, arguments, environ) == 0)
    openers.push_back({process, what, is_needed});
  else if (is_needed)
    unopened = what;
}

std::string new_id() {
  static constexpr char digits[] = "0123456789abcdef";
  std::random_device source;
  std::string id;
  for (int i = 0; i < 32; ++i) id += digits[source() % 16];
  return id;
}

}  // namespace

void Device::start(Point screen_size, std::string_view data_folder, bool graphics_card) {
  screen = screen_size;
  folder = data_folder;
  own_id.clear();
  quality_level = usual_level = graphics_card ? 3 : 2;
  background = false;
  capture.clear();
  handed_over.clear();
  unopened.reset();
}

Point Device::screen_size() { return screen; }
void Device::set_screen_size(Point size) { screen = size; }
const std::string& Device::data_folder() { return folder; }

std::string Device::place_of(std::string_view path) {
  // An absolute path replaces the folder: with "/data", "a.png" gives "/data/a.png", while
  // "/tmp/a.png" stays as it is.
  return (std::filesystem::path(folder) / std::filesystem::path(path)).string();
}

std::string Device::id() {
  if (!own_id.empty()) return own_id;
  const std::string file = place_of("device_id");
  // Anything but 32 characters counts as no id, and a new one takes its place.
  if (std::ifstream(file) >> own_id && own_id.size() == 32) return own_id;
  own_id = new_id();
  if (!replace_file(file, own_id + '\n')) log_line("The device id cannot be kept in " + file);
  return own_id;
}

std::string Device::locale() {
  // SDL puts the preferred language first and leaves it to the caller to free the list, so the
  // result is copied into a string before that.
  const std::unique_ptr<SDL_Locale, decltype(&SDL_free)> wanted(SDL_GetPreferredLocales(), SDL_free);
  if (!wanted || !wanted->language) return "en";
  return wanted->country ? std::string(wanted->language) + "_" + wanted->country : wanted->language;
}

std::string Device::system_language() {
  static constexpr std::pair<std::string_view, const char*> names[] = {
      {"zh", "Chinese"}, {"ja", "Japanese"}, {"en", "English"},    {"ko", "Korean"},  {"fr", "French"},
      {"de", "German"},  {"es", "Spanish"},  {"pt", "Portuguese"}, {"it", "Italian"}, {"th", "Thai"}};
  const std::string language = locale();
  for (const auto& [code, name] : names)
    if (language.starts_with(code)) return name;
  return "Unknown";
}

void Device::set_quality(int level) { quality_level = std::clamp(level, 1, 3); }
int Device::usual_quality() { return usual_level; }
int Device::quality() { return quality_level; }

void Device::set_sleep_timeout(int seconds) {
  // A number other than 0 sets no time of its own; it only lets the screen saver work again.
  if (SDL_WasInit(SDL_INIT_VIDEO)) seconds == 0 ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
}

void Device::set_multi_touch(bool) {}  // the pointer follows the first finger alone
void Device::set_run_in_background(bool on) { background = on; }
bool Device::runs_in_background() { return background; }

void Device::pretend_to_open(bool on) { pretends = on; }
const std::vector<std::string>& Device::opened() { return handed_over; }

void Device::open_link(std::string_view link) {
  std::string start(link.substr(0, 8));
  std::ranges::transform(start, start.begin(), [](unsigned char c) { return static_cast<char>(std::tolower(c)); });
  const bool web = start.starts_with("http://") || start == "https://";
  // Taken as unsigned, the bytes of UTF-8 beyond ASCII lie above 127 and pass; as negative numbers
  // they would count as less than a space.
  const bool clean = std::ranges::none_of(link, [](unsigned char c) { return c <= ' ' || c == 127; });
  if (!web || !clean) {
    log_line("A link was refused: it is no web address");
    unopened.emplace(link);
    return;
  }
  hand_over(std::string(link));
}

void Device::open_app(std::string_view link) { hand_over(std::string(link), false); }

// A desktop has no share sheet: the file is shown, and the text waits in the clipboard.
void Device::share_file(std::string_view path, std::string_view text) {
  if (!text.empty() && !pretends) SDL_SetClipboardText(std::string(text).c_str());
  hand_over(place_of(path));
}

std::optional<std::string> Device::take_unopened() {
  std::erase_if(openers, [](const Opener& opener) {
    int status = 0;
    // 0 means that the program still runs, so it is asked again next time. Any other answer ends
    // the waiting, and a status other than 0 means that it failed or was killed.
    if (waitpid(opener.process, &status, WNOHANG) == 0) return false;
    if (status != 0 && opener.is_needed) unopened = opener.what;
    return true;
  });
  return std::exchange(unopened, std::nullopt);
}

void Device::capture_screen(std::string_view path) { capture = place_of(path); }
std::string Device::take_capture() { return std::exchange(capture, {}); }
