#include "engine/world/effects.h"

#include <algorithm>
#include <cmath>
#include <deque>
#include <glm/geometric.hpp>
#include <numbers>
#include <vector>

#include "core/fault.h"
#include "engine/platform/device.h"
#include "engine/world/mesh.h"
#include "engine/world/node.h"
#include "engine/world/render.h"

namespace {

struct Scroll {
  Object object;
  int material;
  Point direction, offset{};
};

// The three lesser rings swell and ebb: their heights are divided by a number that goes to and fro.
struct Damping {
  float divisor, speed = 1;

  void update(float seconds) {
    divisor = std::clamp(divisor + seconds * speed, 25.0f, 50.0f);
    if (divisor == 25 || divisor == 50) speed = divisor == 25 ? 1 : -1;
  }
};

struct Water {
  Object object;
  Waves waves;
  Model model;  // its own
  float time = 0;
  std::array<Damping, 3> dampings{{{25}, {35}, {40}}};
};

std::vector<Scroll> scrolls;
std::deque<Water> waters;

float height_at(const Water& water, Vec3 place) {
  const Waves& waves = water.waves;
  const auto ring = [&](float x, float z, float frequency) {
    return std::sin(water.time + std::hypot(place.x - x, place.z - z) * frequency * std::numbers::pi_v<float>);
  };
  float height = ring(waves.v_zero.x, waves.v_zero.y, waves.frequencies[0]) / 30;
  for (std::size_t i = 0; i < 3; ++i) {
    const Vec3 centre = water.model.vertices[waves.vertices[i]].position;
    height += ring(centre.x, centre.z, waves.frequencies[i + 1]) / water.dampings[i].divisor;
  }
  return waves.Height * height;
}

void find_normals(Model& model) {
  for (Model::Vertex& vertex : model.vertices) vertex.normal = {0, 1e-6f, 0};
  for (const Model::Surface& surface : model.surfaces)
    for (std::size_t i = 0; i + 2 < surface.corners.size(); i += 3) {
      Model::Vertex &a = model.vertices[surface.corners[i]], &b = model.vertices[surface.corners[i + 1]],
                    &c = model.vertices[surface.corners[i + 2]];
      const Vec3 outward = glm::cross(b.position - a.position, c.position - a.position);
      for (Model::Vertex* const vertex : {&a, &b, &c}) vertex->normal += outward;
    }
  for (Model::Vertex& vertex : model.vertices) vertex.normal = glm::normalize(vertex.normal);
}

void move(Water& water, float seconds) {
  water.time += seconds * water.waves.Speed;
  for (Model::Vertex& vertex : water.model.vertices) vertex.position.y = height_at(water, vertex.position);
  for (Damping& damping : water.dampings) damping.update(seconds);
  find_normals(water.model);
  vertices_have_moved(water.model);
}

}  // namespace

void scroll_texture(Object object, Point uv_direction, int material) {
  scrolls.push_back({object, material, uv_direction});
}

void make_waves(Object object, const Waves& waves) {
  Node* const node = Node::get(object);
  if (!node) return;
  if (!node->model || node->model->vertices.size() <= std::ranges::max(waves.vertices))
    return report_fault(node->name, "has too few vertices for its waves");
  waters.push_back({object, waves, *node->model});
  node->model = &waters.back().model;
  scroll_texture(object, waves.uv_direction);
}

void make_mirror(Object object, const Mirror& mirror) {
  if (Node* const node = Node::get(object); node && node->model) node->mirror = mirror;
}

Texture blur_view(Object camera, std::optional<GaussianBlur> blur) {
  Node* const node = Node::get(camera);
  if (!node || !node->camera) return {};
  node->camera->blur = blur;
  if (!blur) return {};
  const Point screen = Device::screen_size();
  return Render::open_blurred(*node->camera, std::max(int(screen.x) >> blur->downSample, 1),
                              std::max(int(screen.y) >> blur->downSample, 1));
}

void leave_background_clear(Object camera) {
  if (Node* const node = Node::get(camera); node && node->camera) node->camera->background = false;
}

void arrange_in_grid(Object parent, Vec3 item_size, int last_column) {
  if (!parent) return;
  const int columns = std::max(last_column, 0) + 1;
  int item = 0;
  for (std::size_t i = Node::number(parent) + 1; i < Node::all.size(); ++i) {
    Node& node = Node::all[i];
    if (!node.alive || node.parent != Node::number(parent)) continue;
    node.place = item_size * Vec3(item % columns, 0, item / columns);
    ++item;
  }
}

void Effects::update(float seconds) {
  for (auto& [object, material, direction, offset] : scrolls) {
    // Pictures repeat, and a large offset would lose its last digits.
    offset = {std::fmod(offset.x + direction.x * seconds * 0.1f, 1.0f),
              std::fmod(offset.y + direction.y * seconds * 0.1f, 1.0f)};
    object.set_texture_offset(offset, material);
  }
  for (Water& water : waters)
    if (water.object.shown()) move(water, seconds);
}

void Effects::clear() {
  scrolls.clear();
  waters.clear();
}
