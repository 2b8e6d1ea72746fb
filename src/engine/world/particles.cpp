#include "engine/world/particles.h"

#include <algorithm>
#include <cmath>
#include <glm/matrix.hpp>
#include <glm/trigonometric.hpp>
#include <random>
#include <string_view>

#include "core/fault.h"
#include "engine/world/node.h"

namespace {

struct Kind {
  std::string_view name;
  float life, size, growth, weight, stretch;
  glm::vec3 speed;   // along the axes of what throws it
  glm::vec3 spread;  // added at random, either way
  Color color;
  float carried = 0;                       // its share of the speed of what throws it
  glm::vec3 from{0}, room{0.3f, 0, 0.6f};  // where it begins, and how far from there either way
  glm::vec3 hues{0};                       // added to the colour at random, either way
  bool glows = false;
};

// clang-format off
constexpr Kind kinds[] = {
{"rain", 1.2f, 0.016f, 0, 0, 0.08f, {0.6f, -7, 0}, {0.2f, 1, 0.2f}, {1.2f, 1.25f, 1.35f, 0.55f}},
{"turf", 0.7f, 0.05f, 0, 9.8f, 0.012f, {0, 2.6f, -2.5f}, {0.9f, 1.7f, 2.2f}, {0.27f, 0.29f, 0.1f, 1},
 0.6f, {0, 0, -0.4f}, {0.3f, 0, 0.6f}, {0.08f, 0.1f, 0.03f}},
{"dirt", 0.7f, 0.04f, 0.2f, 9, 0.022f, {0, 2.6f, -2.2f}, {1, 1.5f, 2}, {0.42f, 0.31f, 0.22f, 0.6f}, 0.65f, {0, 0, -0.4f}},
{"dust", 1.8f, 0.35f, 0.9f, -0.3f, 0, {0, 0.5f, -1}, {0.6f, 0.3f, 0.6f}, {0.84f, 0.74f, 0.6f, 0.24f}, 0.45f},
{"spray", 0.55f, 0.035f, 0.03f, 7, 0, {0, 1.5f, -0.9f}, {0.9f, 0.6f, 0.5f}, {1.15f, 1.25f, 1.3f, 0.75f},
 0, {0, 0, 0}, {0.36f, 0, 0.2f}},
{"foam", 2.4f, 0.05f, 0.012f, 0, 0, {0, 0, -1.35f}, {0.42f, 0, 0.15f}, {1.15f, 1.25f, 1.3f, 0.5f},
 0, {0, 0, -0.4f}, {0.34f, 0, 0.5f}},
{"sparks", 0.5f, 0.085f, -0.1f, -1, 0.035f, {0, 0.1f, 0}, {0.4f, 0.4f, 1.5f}, {1.2f, 0.8f, 0.3f, 0.85f},
 0.68f, {0, 1.25f, 0.2f}, {0.42f, 0.65f, 1.1f}, {0, 0.26f, 0.2f}, true},
{"confetti", 4, 0.06f, 0, 0.08f, 0, {0.2f, -0.9f, 0}, {0.4f, 0.3f, 0.4f}, {0.85f, 0.65f, 0.5f, 1},
 0, {0, 0, 0}, {4, 0.5f, 4.5f}, {0.6f, 0.5f, 0.6f}, true},
};
// clang-format on

constexpr float fastest = 45;  // metres a second; what seems faster has been put somewhere else

glm::mat4 camera{1};
float half_height = 0.5f;  // of its view, a metre ahead

std::minstd_rand random_source;  // for looks alone: the game's own streams are not touched

float either_way() { return std::uniform_real_distribution<float>(-1, 1)(random_source); }
glm::vec3 either_way(glm::vec3 reach) { return reach * glm::vec3(either_way(), either_way(), either_way()); }

// However narrow the view is, as many drops fall through it, and they look as large.
glm::vec3 place_in_view() {
  constexpr float from = 1, to = 4;  // half the height of the view where the drop is
  const float height = (from + to) / 2 + either_way() * (to - from) / 2;
  return camera * glm::vec4(either_way() * height * 2, height + 0.4f * either_way(), height / half_height, 1);
}

}  // namespace

void Particles::emit(std::size_t number, float seconds) {
  Node& node = Node::all[number];
  Node::Emitter& emitter = *node.emitter;
  const auto kind = std::ranges::find(kinds, std::string_view(emitter.kind), &Kind::name);
  if (kind == std::end(kinds)) return report_missing("kind of particles", emitter.kind);
  const glm::dmat4 to_world = node.to_world();
  const float size = node.scale.x;
  const bool rain = kind->name == "rain";
  glm::vec3 way = glm::vec3(to_world[3]) - emitter.last_place;  // in this frame
  emitter.last_place = to_world[3];
  if (glm::length(way) >= fastest * seconds) way = {};
  const glm::vec3 carried = seconds > 0 ? way * (kind->carried / seconds) : glm::vec3(0);
  emitter.due = std::min(emitter.due + emitter.per_second * seconds, emitter.per_second);
  for (; emitter.due >= 1; --emitter.due) {
    const glm::vec3 speed = kind->speed + either_way(kind->spread), hue = either_way(kind->hues);
    Particle particle{.place = {},
                      .speed = speed,
                      .age = 0,
                      .life = kind->life * (1 + 0.3f * either_way()),
                      .size = kind->size * size * (1 + 0.5f * either_way()),
                      .growth = kind->growth * size,
                      .weight = kind->weight,
                      .stretch = kind->stretch,
                      .color = {kind->color.r + hue.r, kind->color.g + hue.g, kind->color.b + hue.b, kind->color.a},
                      .glows = kind->glows,
                      .in_view = rain};
    if (rain) {
      particle.place = place_in_view();
    } else {
      particle.place = to_world * glm::dvec4(kind->from + either_way(kind->room), 1);
      particle.place -= way * (0.5f + 0.5f * either_way());  // somewhere on the way, or they would come in puffs
      particle.speed = glm::vec3(to_world * glm::dvec4(speed, 0)) + carried;
    }
    all.push_back(particle);
  }
}

void Particles::update(float seconds) {
  for (Particle& particle : all) {
    particle.age += seconds;
    particle.speed.y -= particle.weight * seconds;
    particle.place += particle.speed * seconds;
    particle.size += particle.growth * seconds;
  }
  std::erase_if(all, [](const Particle& particle) { return particle.age >= particle.life; });
}

void Particles::follow(const glm::mat4& place, float field_of_view) {
  const glm::mat4 moved = place * glm::inverse(camera);
  for (Particle& particle : all)
    if (particle.in_view) particle.place = moved * glm::vec4(particle.place, 1);
  camera = place;
  half_height = std::tan(glm::radians(field_of_view) / 2);
}

void Particles::clear() { all.clear(); }
