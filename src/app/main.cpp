// Starts the game. Options, mostly for looking at a piece of it:
//   --scene NAME   instead of the start screen        --page NAME     of the gallery
//   --size WxH     of the screen                      --data FOLDER   where the game keeps its files
//   --shot FILE    writes the last frame to a PNG     --seconds N     ends after so long
//   --ports A-B    where the login server listens on this machine
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

#include "engine/engine.h"
#include "engine/platform/device.h"
#include "gallery/gallery.h"
#include "gallery/toolkit.h"
#include "state/connection.h"

namespace {

struct Options {
  EngineOptions engine{.first_scene = ""};
  std::string scene = "LoginScr", page, shot;
  std::optional<double> seconds;  // until the player closes the game
};

bool read(int count, char** words, Options& options) {
  for (int i = 1; i < count; i += 2) {
    if (i + 1 == count) return false;
    const std::string_view name = words[i];
    const std::string value = words[i + 1];
    if (name == "--scene") {
      options.scene = value;
    } else if (name == "--page") {
      options.page = value;
    } else if (name == "--size") {
      if (std::sscanf(value.c_str(), "%dx%d", &options.engine.width, &options.engine.height) != 2) return false;
    } else if (name == "--ports") {
      if (std::sscanf(value.c_str(), "%d-%d", &LangF::gDefaultStartPort, &LangF::gDefaultEndPort) != 2) return false;
    } else if (name == "--data") {
      options.engine.data_folder = value;
    } else if (name == "--shot") {
      options.shot = std::filesystem::absolute(value).string();
    } else if (name == "--seconds") {
      options.seconds = std::atof(value.c_str());
    } else {
      return false;
    }
  }
  return options.engine.width > 0 && options.engine.height > 0;
}

// Where nobody sees the game, it runs for a while and leaves a picture.
void run(Options options) {
  if (Engine::output() != EngineOptions::window && !options.seconds) {
    options.seconds = 3;
    if (options.shot.empty()) options.shot = Device::data_folder() + "/game.png";
  }
  while (Engine::frame())
    if (options.seconds && Engine::run_time() >= *options.seconds) break;
  if (options.shot.empty()) return;
  std::error_code ignored;
  std::filesystem::remove(options.shot, ignored);
  Device::capture_screen(options.shot);
  Engine::frame(0);  // also when the player has closed the game
  if (std::filesystem::exists(options.shot, ignored))
    std::printf("The last picture of the game: %s\n", options.shot.c_str());
}

}  // namespace

int main(int count, char** words) {
  Options options;
  if (!read(count, words, options)) {
    std::fputs(
        "usage: game [--scene NAME] [--page NAME] [--size WxH] [--data FOLDER] [--shot FILE] [--seconds N]\n"
        "            [--ports FIRST-LAST]\n",
        stderr);
    return 2;
  }
  if (!Engine::start(options.engine)) return 1;
  if (options.scene != "LoginScr") load_toolkit();
  const bool found = options.page.empty() ? load_scene(options.scene) : Gallery::open(options.page);
  if (found || load_scene("Gallery")) run(options);
  Engine::stop();
}
