// A frame of a race in 3D: twenty skinned horses with jockeys between rails and trees, and the memory it takes.
#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>

#include <filesystem>
#include <fstream>

#include "engine/canvas.h"
#include "engine/engine.h"
#include "engine/object.h"
#include "engine/world.h"
#include "tests/stand_in_horse.h"

namespace {

double resident_megabytes() {
  std::ifstream file("/proc/self/statm");
  double size = 0, resident = 0;
  file >> size >> resident;
  return resident * 4096 / 1e6;
}

Model tube(Vec3 color, float radius, Vec3 from, Vec3 to) {
  Model model;
  model.surfaces.push_back({.corners = {}, .tint = {color.r, color.g, color.b, 1}});
  add_tube(model, {{from, radius, 0}, {to, radius, 0}}, 8, 1);
  return model;
}

Model meadow() {
  Model model;
  for (const Point corner : {Point{-1, 1}, Point{1, 1}, Point{-1, -1}, Point{1, -1}})
    model.vertices.push_back(
        {.position = {corner.x * 1000, 0, corner.y * 1000}, .uv = {corner.x * 300, corner.y * 300}});
  model.surfaces.push_back({.corners = {0, 1, 2, 2, 1, 3}, .tint = {0.45f, 0.6f, 0.3f, 1}});
  return model;
}

Texture turf() {
  Pixels pixels{256, 256, {}};
  for (int i = 0; i < 256 * 256; ++i) {
    const auto shade = static_cast<std::uint8_t>(190 + i * 7919 % 65);
    pixels.rgba.insert(pixels.rgba.end(), {shade, shade, shade, 255});
  }
  return make_picture("turf", pixels);
}

void place_runner(int number, const Model& horse, const Model& jockey) {
  const Vec3 place{float(number % 5) * 1.8f - 3, 0, float(number / 5) * 4};
  Object runner = scene_root().add("RaceHorse", &horse);
  Object rider = scene_root().add("Ridder", &jockey);
  rider.set_scale({0.5f, 0.5f, 0.5f});
  for (Object* const object : {&runner, &rider}) {
    object->set_position(place + Vec3(0, object == &rider ? 0.9f : 0, 0));
    object->set_parameter("Action", 1);
    object->set_tint({0.2f + 0.04f * float(number), 0.3f, 0.2f, 1});
  }
  Object clods = scene_root().add("Grass_Particle");
  clods.set_position(place);
  clods.make_particles("turf", 30);
}

void race(benchmark::State& state) {
  const std::string folder = (std::filesystem::temp_directory_path() / "world_bench").string();
  if (!Canvas::on &&
      !Engine::start({.output = EngineOptions::offscreen, .data_folder = folder, .sound = false, .first_scene = ""}))
    return state.SkipWithError("no graphics");
  const Model ground = meadow(), horse = stand_in_horse(14, 5), jockey = stand_in_horse(14, 5);
  const Model rail = tube({1, 1, 1}, 0.05f, {0, 1.1f, 0}, {0, 1.1f, 4}),
              tree = tube({0.2f, 0.35f, 0.15f}, 2, {0, 0, 0}, {0, 7, 0});
  scene_root().add("Ground", &ground).set_texture(turf());
  for (int i = 0; i < 200; ++i) {
    scene_root().add("Rail", &rail).set_position({i % 2 ? -6.0f : 12.0f, 0, float(i) * 2 - 50});
    scene_root().add("Tree", &tree).set_position({-20 - float(i * 37 % 60), 0, float(i) * 3 - 50});
  }
  for (int i = 0; i < 20; ++i) place_runner(i, horse, jockey);
  Object sun = scene_root().add("Directional Light");
  sun.make_sun({1, 1, 0.9f, 1});
  sun.set_angles({50, -40, 0});
  Object camera = scene_root().add("Main Camera");
  camera.make_camera(30);
  camera.set_position({9, 2.6f, -9});
  camera.look_at({0, 1, 6});
  set_sky(Sky::sunny);
  for (auto _ : state) {
    World::update(1 / 60.0f);
    World::draw(1280, 720);
    glFinish();
  }
  state.counters["triangles_a_horse"] = double(horse.surfaces[0].corners.size()) / 3;
  state.counters["resident_MB"] = resident_megabytes();
  World::clear();
}
BENCHMARK(race)->Unit(benchmark::kMillisecond)->UseRealTime()->Name("race_of_20_in_3D");

}  // namespace
