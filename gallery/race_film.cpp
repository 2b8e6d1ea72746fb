#include "gallery/race_film.h"

#include <filesystem>

#include "engine/engine.h"
#include "engine/platform/device.h"
#include "state/race_course.h"
#include "state/race_run.h"
#include "state/race_signals.h"

using namespace RunV;

namespace {

constexpr float step = 0.045f;  // seconds

void save(const std::string& name) {
  Device::capture_screen(std::filesystem::absolute(name + ".png").string());
  Engine::frame(step);
}

void wait(float seconds) {
  for (; seconds > 0; seconds -= step) Engine::frame_unseen(step);
}

}  // namespace

void film_race(const std::string& prefix, float metres_apart, float from, float to) {
  wait(1);
  for (float metres = from; metres <= to; metres += metres_apart) {
    while (gRacMode == 1 && gRacRunHor[gRacRunSortHor[1]] < (metres - 2) * 100) Engine::frame_unseen(step);
    save(prefix + std::to_string(10000 + int(metres)).substr(1));
  }
  if (gRacINT != 1) return;
  while (!MainF::lRacingFinish) Engine::frame_unseen(step);
  wait(5);
  save(prefix + "winner");
}
