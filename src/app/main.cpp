// Starts the game. Options, mostly for looking at a piece of it:
//   --scene NAME   instead of the start screen        --page NAME     of the gallery
//   --size WxH     of the screen                      --data FOLDER   where the game keeps its files
//   --shot FILE    writes the last frame to a PNG     --seconds N     ends after so long
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <string>
#include <string_view>

#include "app/gallery/gallery.h"
#include "engine/device.h"
#include "engine/engine.h"

namespace {

struct Wishes {
  EngineOptions engine;
  std::string page, shot;
  double seconds = 0;  // 0: until the player closes the game
};

bool read(int count, char** words, Wishes& wishes) {
  for (int i = 1; i < count; i += 2) {
    if (i + 1 == count) return false;
    const std::string_view name = words[i];
    const std::string value = words[i + 1];
    if (name == "--scene") {
      wishes.engine.first_scene = value;
    } else if (name == "--page") {
      wishes.page = value;
    } else if (name == "--size") {
      if (std::sscanf(value.c_str(), "%dx%d", &wishes.engine.width, &wishes.engine.height) != 2) return false;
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

void run(Wishes wishes) {
  const bool seen = Engine::output() == EngineOptions::window;
  if (!seen && wishes.seconds == 0) wishes.seconds = 3;
  if (!seen && wishes.shot.empty()) wishes.shot = Device::data_folder() + "/game.png";
  while (Engine::frame())
    if (wishes.seconds > 0 && Engine::run_time() >= wishes.seconds) break;
  if (wishes.shot.empty()) return;
  Device::capture_screen(wishes.shot);
  Engine::frame();
  std::printf("The last picture of the game: %s\n", wishes.shot.c_str());
}

}  // namespace

int main(int count, char** words) {
  Wishes wishes;
  if (!read(count, words, wishes)) {
    std::fputs("usage: game [--scene NAME] [--page NAME] [--size WxH] [--data FOLDER] [--shot FILE] [--seconds N]\n",
               stderr);
    return 2;
  }
  if (!Engine::start(wishes.engine)) return 1;
  if (!wishes.page.empty()) Gallery::open(wishes.page);
  run(wishes);
  Engine::stop();
}
