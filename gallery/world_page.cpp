// What the 3D scene can do: skies, light, fog and rain, a gate with its clips, a board with a text and a picture, dust,
// marks on the ground, and a second camera that draws into a picture. A tap beside the list changes the weather.
#include <array>
#include <cmath>
#include <string>

#include "content/scenes/plain.h"
#include "engine/engine.h"
#include "engine/gui/gui.h"
#include "engine/platform/device.h"
#include "engine/platform/pointer.h"
#include "engine/world/model.h"
#include "engine/world/object.h"
#include "gallery/pages.h"

namespace {

struct Weather {
  const char* name;
  Sky sky;
  Color above, beside, below;  // ambient light
  Color sun;
  float rain;  // drops a second
};
constexpr Weather weathers[] = {
    {"Sunny", Sky::sunny, {1.8f, 1.8f, 1.8f, 1}, {1, 1, 1, 1}, {1.8f, 1.76f, 1.67f, 1}, {0.9f, 0.85f, 0.7f, 1}, 0},
    {"Hazy",
     Sky::sunny2,
     {1.5f, 1.5f, 1.5f, 1},
     {1.13f, 1.15f, 1.2f, 1},
     {1.21f, 1.23f, 1.3f, 1},
     {0.6f, 0.55f, 0.4f, 1},
     0},
    {"Rain",
     Sky::rain,
     {0.8f, 0.8f, 0.8f, 1},
     {1.2f, 1.2f, 1.2f, 1},
     {0.46f, 0.47f, 0.5f, 1},
     {0.8f, 0.8f, 0.8f, 1},
     800},
    {"Night",
     Sky::night,
     {1.6f, 1.6f, 1.6f, 1},
     {1.3f, 1.26f, 1.19f, 1},
     {0.5f, 0.46f, 0.47f, 1},
     {0.3f, 0.3f, 0.35f, 1},
     0},
};
std::size_t weather = 0;
Texture inset;

void add_box(Model& model, glm::vec3 low, glm::vec3 high, glm::vec3 color, std::uint8_t bone = 0) {
  const glm::vec3 middle = (low + high) * 0.5f, half = (high - low) * 0.5f;
  for (int side = 0; side < 6; ++side) {
    const int axis = side / 2;
    glm::vec3 out(0), across(0), up(0);
    out[axis] = side % 2 ? 1.0f : -1.0f;
    across[(axis + 1) % 3] = out[axis];
    up[(axis + 2) % 3] = 1;
    const auto first = std::uint32_t(model.vertices.size());
    for (const Point corner : {Point{-1, -1}, Point{1, -1}, Point{-1, 1}, Point{1, 1}})
      model.vertices.push_back({.position = middle + (out + across * corner.x + up * corner.y) * half,
                                .normal = out,
                                .uv = corner,
                                .color = color,
                                .bones = {bone}});
    for (const std::uint32_t corner : {0, 1, 2, 2, 1, 3}) model.surfaces[0].corners.push_back(first + corner);
  }
}

const Model& gate() {
  static const Model model = [] {
    Model made;
    made.surfaces.resize(1);
    made.bones = {{"frame", -1, {}}, {"left", 0, {-1.5f, 0, 0}}, {"right", 0, {1.5f, 0, 0}}};
    constexpr glm::vec3 green{0.1f, 0.35f, 0.2f}, white{0.95f};
    for (const float x : {-1.6f, 1.6f}) add_box(made, {x - 0.1f, 0, -0.1f}, {x + 0.1f, 3, 0.1f}, green);
    add_box(made, {-1.7f, 2.8f, -0.1f}, {1.7f, 3.3f, 0.1f}, green);
    add_box(made, {-1.5f, 0.6f, -0.04f}, {-0.02f, 2.2f, 0.04f}, white, 1);
    add_box(made, {0.02f, 0.6f, -0.04f}, {1.5f, 2.2f, 0.04f}, white, 2);
    const auto open = [](float phase, Model::Pose pose) {
      const float swing = 110 * std::min(1.0f, phase * 1.3f);
      pose[1].degrees.y = -swing;
      pose[2].degrees.y = swing;
    };
    made.states = {{.name = "idle"}, {.name = "OpenGate", .length = 0.5f, .pose = open, .loops = false}};
    return made;
  }();
  return model;
}

// A flat piece of ground, seen from above. The picture repeats.
Model ground(float size, float repeats, Color tint) {
  Model made;
  for (const Point corner : {Point{-1, 1}, Point{1, 1}, Point{-1, -1}, Point{1, -1}})
    made.vertices.push_back({.position = glm::vec3(corner.x, 0, corner.y) * size / 2.0f,
                             .uv = {(corner.x + 1) * repeats / 2, (1 - corner.y) * repeats / 2}});
  made.surfaces.push_back({.corners = {0, 1, 2, 2, 1, 3}, .tint = tint});
  return made;
}

Texture grass() {
  static const Texture picture = [] {
    Pixels pixels{128, 128, {}};
    std::uint32_t seed = 1;
    for (int i = 0; i < 128 * 128; ++i) {
      seed = seed * 1664525 + 1013904223;
      const float shade = 0.8f + 0.2f * float(seed >> 24) / 255;
      for (const int part : {90, 135, 60}) pixels.rgba.push_back(std::uint8_t(float(part) * shade));
      pixels.rgba.push_back(255);
    }
    return make_picture("grass", pixels);
  }();
  return picture;
}

void set_weather() {
  const Weather& now = weathers[weather];
  set_sky(now.sky);
  set_ambient(now.above, now.beside, now.below);
  const bool hazy = now.sky == Sky::sunny2 || now.sky == Sky::rain;
  set_fog(hazy ? Color{0.75f, 0.77f, 0.79f, 1} : Color{}, 20, hazy ? 500 : 0);
  Object sun = find_object("Sun"), rain = find_object("Rain Particle");
  sun.make_sun(now.sun);
  rain.make_particles("rain", now.rain);
  find_object("Board/Text").set_text(std::string(now.name) + "\n天氣 天気", 450);
  const Texture sign = load_picture("PT_info_tag_weather_" + std::to_string(weather + 1));
  find_object("Board/Picture").set_picture(sign, 1.2f, 1.2f);
}

void add_things() {
  static const Model meadow = ground(1500, 400, {}), print = ground(0.25f, 1, {0.1f, 0.07f, 0.02f, 0.5f});
  static const Model tree = [] {
    Model made;
    made.surfaces.resize(1);
    add_box(made, {-0.2f, 0, -0.2f}, {0.2f, 2, 0.2f}, {0.3f, 0.2f, 0.1f});
    add_box(made, {-1.5f, 2, -1.5f}, {1.5f, 6, 1.5f}, {0.15f, 0.32f, 0.12f});
    return made;
  }();
  scene_root().add("Ground", &meadow).set_texture(grass());
  for (int i = 0; i < 120; ++i) {
    Object one = scene_root().add("Tree", &tree);
    one.set_position({float(i % 40) * 9 - 180, 0, 40 + float(i / 40) * 12 + float(i * 37 % 11)});
    one.turn({0, float(i * 53 % 90), 0});
  }
  for (int i = 0; i < 300; ++i)
    scene_root().add("FootPrint", &print).set_position({float(i % 4) * 0.4f - 0.6f, 0.01f, float(i / 4) * 0.5f - 20});
}

}  // namespace

void build_world_page() {
  build_plain_scene();
  add_things();
  scene_root().add("Gate", &gate());
  Object board = scene_root().add("Board");
  board.set_position({4.5f, 1.2f, 0});
  board.turn({0, 15, 0});
  board.add("Picture");
  board.add("Text").set_local_position({0, 1.2f, 0});
  Object dust = scene_root().add("Dust");
  dust.set_position({-4, 0.2f, 2});
  dust.make_particles("dust", 12);
  scene_root().add("Sun").set_angles({45, 35, 0});
  scene_root().add("Rain Particle");
  Object second = scene_root().add("RaceCamera");
  second.make_camera(50);
  second.set_position({0, 2, 9});
  second.look_at({0, 1.2f, 0});
  inset = second.draw_to_picture(320, 180);
  set_weather();
}

void draw_world_page() {
  const Point screen = Device::screen_size();
  if (Gui::takes_input() && Pointer::lifted() && Pointer::place().x > screen.x / 6) {
    weather = (weather + 1) % std::size(weathers);
    set_weather();
  }

  const float time = float(std::fmod(Engine::run_time(), 60));
  Object camera = find_object("Main Camera"), doors = find_object("Gate");
  camera.set_position({4 * std::sin(time * 0.2094395f), 2.2f, -11});
  camera.look_at({1, 1.8f, 0});
  const char* const clip = std::fmod(time, 4) < 2 ? "idle" : "OpenGate";
  if (doors.state() != clip) doors.play(clip);

  Gui::scale(screen.x / 1280, screen.y / 720);
  Gui::picture({940, 20, 320, 180}, inset);
}
