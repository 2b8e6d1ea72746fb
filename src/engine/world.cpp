#include "engine/world.h"

#include "engine/node.h"
#include "engine/particles.h"
#include "engine/render.h"

namespace {

bool drawn = false;
Air air;

std::vector<bool> shown_nodes() {
  std::vector<bool> shown(Node::all.size());
  for (std::size_t i = 0; i < shown.size(); ++i)
    shown[i] = Node::all[i].alive && Node::all[i].shown && (i == 0 || shown[Node::all[i].parent]);
  return shown;
}

}  // namespace

void World::start(bool with_graphics) { drawn = with_graphics && Render::start(); }

void World::update(float seconds) {
  const std::vector<bool> shown = shown_nodes();
  for (std::size_t i = 0; i < shown.size(); ++i) {
    Node& node = Node::all[i];
    if (!shown[i]) continue;
    if (node.animation) node.animation->update(seconds);
    if (node.emitter && drawn) Particles::emit(i, seconds);
  }
  Particles::update(seconds);
}

void World::draw(int width, int height) {
  if (!drawn) return;
  Render::begin_frame();
  const std::vector<bool> shown = shown_nodes();
  std::size_t on_screen = 0;
  unsigned latest = 0;
  for (std::size_t i = 0; i < shown.size(); ++i) {
    const auto& camera = Node::all[i].camera;
    if (!shown[i] || !camera) continue;
    if (camera->picture) {
      Render::view_to_picture(i, air);
    } else if (camera->turn > latest) {
      latest = camera->turn;
      on_screen = i;
    }
  }
  Render::view(on_screen, width, height, air);
}

void World::clear() {
  for (Node& node : Node::all)
    if (node.camera) Render::forget(*node.camera);
  Node::clear();
  Particles::clear();
  if (drawn) Render::clear();
  air = {};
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
  return Render::make_target(node->name, *node->camera, width, height);
}

Pixels Object::photograph(int width, int height) const {
  const Node* const node = Node::get(*this);
  if (!node || !node->camera || width <= 0 || height <= 0) return {};
  if (drawn) return Render::photograph(Node::number(*this), width, height, air);
  return {width, height, std::vector<std::uint8_t>(std::size_t(width) * std::size_t(height) * 4)};
}
