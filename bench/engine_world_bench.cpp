// A frame of a race in 3D: twenty horses with their jockeys on a turf course, and the memory it takes.
#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>

#include <filesystem>
#include <string>

#include "bench/process.h"
#include "content/models/horse.h"
#include "content/models/rider.h"
#include "content/scenes/gallery_course.h"
#include "engine/engine.h"
#include "engine/gui/canvas.h"
#include "engine/world/object.h"
#include "engine/world/world.h"
#include "ui/widgets/coats.h"
#include "ui/widgets/silks.h"

namespace {

constexpr int field = 20;

// race() keeps these until it returns, which is after World::clear(), so the pictures outlast the
// objects that wear them.
struct Runner {
  OwnPicture coat, silks;
};

Runner place_runner(int number) {
  // Rows of four, each 2.4 behind the one before, with every lane 0.5 further back than its
  // neighbour. Number 5 is second in the second row: 2.9 behind the leader and 3.1 across.
  const OnCourse spot =
      on_course(-2.4f * float(number / 4) - 0.5f * float(number % 4), 1.5f + 1.6f * float(number % 4));
  // With a field of 20 the colours run from 1 to 20 without a repeat.
  const int color = 1 + number % 20;
  Runner runner{PubF::Prepare_HorseTexture(color, {.cloth = 1, .number = number + 1, .reins = color}),
                PubF::Prepare_UserShirtTexture({{2, color, 1}, {3, color, 1}, {2, 1, color}})};
  Object horse = scene_root().add("RaceHorse", &race_horse()), rider = scene_root().add("Ridder", &jockey_model());
  horse.set_texture(runner.coat);
  horse.set_texture(load_picture("IR_HorseHair1"), 1);
  rider.set_texture(runner.silks);
  horse.set_parameter("HorseAction", 8);
  rider.set_parameter("JockeyAction", 8);
  Object clods = scene_root().add("Grass_Particle");
  clods.make_particles("turf", 30);
  // The three are separate children of the scene's root, so each has to be placed and turned by
  // itself.
  for (Object one : {horse, rider, clods}) {
    one.set_position(spot.place);
    one.set_angles({0, spot.yaw, 0});
  }
  return runner;
}

void race(benchmark::State& state) {
  const std::string folder = (std::filesystem::temp_directory_path() / "world_bench").string();
  // The library may call this function several times in one process while it looks for a good
  // number of rounds. The engine is started only if the canvas is not on yet.
  if (!Canvas::on &&
      !Engine::start({.output = EngineOptions::offscreen, .data_folder = folder, .sound = false, .first_scene = ""}))
    return state.SkipWithError("no graphics");
  build_gallery_course();
  std::vector<Runner> runners;
  for (int i = 0; i < field; ++i) runners.push_back(place_runner(i));
  // From beside the leaders, with the whole field in the picture, or from before the stand.
  const bool near = state.range(0) == 1;
  Object camera = find_object("Main Camera");
  camera.set_field_of_view(near ? 40 : 30);
  // The field reaches from 0 back to -11.1 and from 1.5 to 6.3 across, so the target at -5 and 4
  // lies close to its middle. The near camera stands at -5 across, the far one at 25, on the other
  // side of the horses.
  camera.set_position(on_course(6, near ? -5 : 25).place + Vec3(0, near ? 2.2f : 5, 0));
  camera.look_at(on_course(-5, 4).place + Vec3(0, 1.2f, 0));
  const auto draw_frame = [] {
    Engine::frame(1 / 60.0f);
    // Waits until everything is drawn. Without it a round could end while the graphics card still
    // has work left.
    glFinish();
  };
  draw_frame();  // the first one loads the pictures and shaders
  for (auto _ : state) draw_frame();
  state.counters["resident_MB"] = resident_megabytes();
  // Empties the world for the next call, which builds the course and the field anew.
  World::clear();
}
BENCHMARK(race)
    ->Arg(0)
    ->Arg(1)
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime()
    ->MeasureProcessCPUTime()
    ->Name("race_of_20_in_3D/near");

}  // namespace
