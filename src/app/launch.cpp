#include "app/launch.h"

#include <cstdio>
#include <cstdlib>
#include <filesystem>

#include "engine/pictures/picture_pack.h"
#include "engine/platform/device.h"
#include "state/connection.h"

namespace {

bool read(int count, char** words, LaunchOptions& options) {
  for (int i = 1; i < count; i += 2) {
    if (i + 1 == count) return false;
    const std::string name = words[i];
    const std::string value = words[i + 1];
    if (options.own.contains(name)) {
      options.own[name] = value;
    } else if (name == "--size") {
      if (std::sscanf(value.c_str(), "%dx%d", &options.engine.width, &options.engine.height) != 2) return false;
    } else if (name == "--host") {
      LangF::gSysIPAddress = value;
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

}  // namespace

bool read_options(int count, char** words, LaunchOptions& options) {
  if (read(count, words, options)) return true;
  std::string own;
  for (const auto& [name, value] : options.own) own += " [" + name + " NAME]";
  std::fprintf(
      stderr,
      "usage: %s%s [--size WxH] [--data FOLDER] [--shot FILE] [--seconds N] [--host NAME] [--ports FIRST-LAST]\n",
      words[0], own.c_str());
  return false;
}

bool start_engine(const LaunchOptions& options) {
  if (!Engine::start(options.engine)) return false;
  if (!PicturePack::entries().empty()) return true;
  Engine::stop();  // without pictures there is not even a letter to read
  return false;
}

// Where nobody sees the game, it runs for a while and leaves a picture.
void run_until_closed(LaunchOptions options) {
  if (Engine::output() != EngineOptions::window && !options.seconds) {
    options.seconds = 3;
    if (options.shot.empty()) options.shot = (std::filesystem::path(Device::data_folder()) / "game.png").string();
  }
  while (Engine::frame())
    if (options.seconds && Engine::run_time() >= *options.seconds) break;
  if (options.shot.empty()) return;
  std::error_code still_there;
  std::filesystem::remove(options.shot, still_there);
  Device::capture_screen(options.shot);
  Engine::frame(0);  // also when the player has closed the game
  if (!still_there && std::filesystem::exists(options.shot, still_there))
    std::printf("The last picture of the game: %s\n", options.shot.c_str());
}
