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

#include "app/gallery/gallery.h"
#include "app/gallery/toolkit.h"
#include "engine/device.h"
#include "engine/engine.h"
#include "state/connection.h"

namespace {

struct Wishes {
  EngineOptions engine{.first_scene = ""};
  std::string scene = "LoginScr", page, shot;
  std::optional<double> seconds;  // until the player closes the game
};

bool read(int count, char** words, Wishes& wishes) {
  for (int i = 1; i < count; i += 2) {
    if (i + 1 == count) return false;
    const std::string_view name = words[i];
    const std::string value = words[i + 1];
    if (name == "--scene") {
      wishes.scene = value;
    } else if (name == "--page") {
      wishes.page = value;
    } else if (name == "--size") {
      if (std::sscanf(value.c_str(), "%dx%d", &wishes.engine.width, &wishes.engine.height) != 2) return false;
    } else if (name == "--ports") {
      if (std::sscanf(value.c_str(), "%d-%d", &LangF::gDefaultStartPort, &LangF::gDefaultEndPort) != 2) return false;
    } else if (name == "--data") {
      wishes.engine.data_folder = value;
    } else if (name == "--shot") {
      wishes.shot = std::filesystem::absolute(value).string();
    } else if (name == "--seconds") {
      wishes.seconds = std::atof(value.c_str());
    } else {
      return false;
    }
  }
  return wishes.engine.width > 0 && wishes.engine.height > 0;
}

// Where nobody sees the game, it runs for a while and leaves a picture.
void run(Wishes wishes) {
  if (Engine::output() != EngineOptions::window && !wishes.seconds) {
    wishes.seconds = 3;
    if (wishes.shot.empty()) wishes.shot = Device::data_folder() + "/game.png";
  }
  while (Engine::frame())
    if (wishes.seconds && Engine::run_time() >= *wishes.seconds) break;
  if (wishes.shot.empty()) return;
  std::error_code ignored;
  std::filesystem::remove(wishes.shot, ignored);
  Device::capture_screen(wishes.shot);
  Engine::frame(0);  // also when the player has closed the game
  if (std::filesystem::exists(wishes.shot, ignored))
    std::printf("The last picture of the game: %s\n", wishes.shot.c_str());
}

}  // namespace

int main(int count, char** words) {
  Wishes wishes;
  if (!read(count, words, wishes)) {
    std::fputs(
        "usage: game [--scene NAME] [--page NAME] [--size WxH] [--data FOLDER] [--shot FILE] [--seconds N]\n"
        "            [--ports FIRST-LAST]\n",
        stderr);
    return 2;
  }
  if (!Engine::start(wishes.engine)) return 1;
  if (wishes.scene != "LoginScr") load_toolkit();
  const bool found = wishes.page.empty() ? load_scene(wishes.scene) : Gallery::open(wishes.page);
  if (found || load_scene("Gallery")) run(wishes);
  Engine::stop();
}
