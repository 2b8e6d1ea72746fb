#include "engine/world/world.h"

#include "engine/platform/device.h"
#include "engine/world/effects.h"
#include "engine/world/mesh.h"
#include "engine/world/node.h"
#include "engine/world/object.h"
#include "engine/world/particles.h"
#include "engine/world/render.h"

namespace {

bool drawn = false;
Render::Air air;

}  // namespace

void World::start(bool with_graphics) { drawn = with_graphics && Render::start(); }

void World::update(float seconds) {
  Node::update_shown();
  for (std::size_t i = 0; i < Node::all.size(); ++i) {
    Node& node = Node::all[i];
    if (!node.visible) continue;
    if (node.animation) node.animation->update(seconds);
    if (node.emitter && drawn) Particles::emit(i, seconds);
  }
  Particles::update(seconds);
  Effects::update(seconds);
  air.seconds += seconds;
}

void World::draw(int width, int height) {
  if (!drawn) return;
  Node::update_shown();
  Node::update_places();
  const Node* on_screen = nullptr;
  for (const Node& node : Node::all) {
    if (!node.visible || !node.camera) continue;
    if (node.camera->picture)
      Render::view_to_picture(node, air);
    else if (!on_screen || node.camera->turn > on_screen->camera->turn)
      on_screen = &node;
  }
  if (on_screen) Particles::follow(on_screen->in_world, on_screen->camera->field_of_view);
  Render::view(on_screen, width, height, air);
}

void World::rehearse() {
  const Point screen = Device::screen_size();
  Render::rehearse(true);
  draw(int(screen.x), int(screen.y));
  Render::rehearse(false);
}

void World::practise() {
  if (drawn) Render::practise();
}

void World::take_corners(Model& model) {
  if (!drawn) return;
  mesh_of(model);
  model.vertices = std::vector<Model::Vertex>();  // clearing it would keep its memory
  for (Model::Surface& surface : model.surfaces) surface.corners = std::vector<std::uint32_t>();
}

void World::clear() {
  for (Node& node : Node::all) {
    release_picture(node.written);
    if (node.camera) Render::close_picture(*node.camera);
  }
  Node::clear();
  Particles::clear();
  Effects::clear();
  air = {};
  if (!drawn) return;
  forget_meshes();
  Render::end_scene();
}

void World::stop() {
  clear();
  if (drawn) Render::stop();
  drawn = false;
}

void set_ambient(Color sky, Color equator, Color ground) {
  air.sky = sky;
  air.equator = equator;
  air.ground = ground;
}

void set_fill_light(float share) { air.fill = share; }

void set_sky(Sky sky) { air.look = sky; }

void set_fog(Color color, float from, float to) {
  air.fog = color;
  air.fog_from = from;
  air.fog_to = to;
}

Texture Object::draw_to_picture(int width, int height) {
  Node* const node = Node::get(*this);
  if (!node || !node->camera) return {};
  const Texture present = node->camera->picture;
  if (present.width() == width && present.height() == height) return present;
  return Render::open_picture(*node, *node->camera, width, height);
}

Pixels Object::photograph(int width, int height) const {
  const Node* const node = Node::get(*this);
  if (!node || !node->camera || width <= 0 || height <= 0) return {};
  if (!drawn) return {width, height, std::vector<std::uint8_t>(std::size_t(width) * std::size_t(height) * 4)};
  Node::update_shown();
  Node::update_places();
  return Render::photograph(*node, width, height, air);
}
