#include "engine/world/object.h"

#include <algorithm>
#include <cmath>
#include <glm/gtc/matrix_transform.hpp>
#include <ranges>

#include "core/fault.h"
#include "engine/pictures/pictures.h"
#include "engine/world/node.h"
#include "engine/world/render.h"
#include "engine/world/rotation.h"

namespace {

unsigned camera_turns = 0;

const glm::dquat no_turn{1, 0, 0, 0};

// A missing object is an empty one that nobody sees, and so are its animation and its materials.
Node& node_of(Object object) {
  static Node none;
  Node* const node = Node::get(object);
  return node ? *node : none = {};
}

template <class Visit>
void visit_below(Object object, Visit visit) {  // and the object itself; ends when the visitor has found what it wants
  if (!object) return;
  const std::size_t above = Node::number(object);
  for (std::size_t i = above; i < Node::all.size(); ++i)
    if (Node::is_below(i, above) && visit(Node::all[i])) return;
}

// The object's own model, or the first animated one below it.
Animation& animation_of(Object object) {
  static const Model still{
      .vertices = {}, .surfaces = {}, .pieces = {}, .bones = {}, .states = {{.name = ""}}, .leads = {}, .bends = {}};
  static Animation none(still);
  Animation* found = nullptr;
  visit_below(object, [&](Node& node) { return node.animation && (found = &*node.animation); });
  return found ? *found : none = Animation(still);
}

Node::Material& material_of(Object object, int number) {
  static Node::Material none;
  std::vector<Node::Material>& materials = node_of(object).materials;
  return number >= 0 && std::size_t(number) < materials.size() ? materials[std::size_t(number)] : none = {};
}

const Node& above(const Node& node) { return Node::all[node.parent]; }

glm::dquat world_rotation(const Node& node) {
  return &node == &Node::all[0] ? node.rotation : world_rotation(above(node)) * node.rotation;
}

void turn_to(Node& node, const glm::dquat& rotation) {
  node.rotation = rotation;
  node.angles = angles_of(rotation);
}

// The last name of the path is the node's, and those before it are the names of what it hangs on.
bool fits(std::size_t number, std::size_t above, std::string_view path) {
  while (true) {
    const std::size_t slash = path.rfind('/');
    if (number == above || Node::all[number].name != path.substr(slash + 1)) return false;
    if (slash == path.npos) return true;
    path = path.substr(0, slash);
    number = Node::all[number].parent;
  }
}

}  // namespace

Object scene_root() { return Node::handle(0); }
Object find_object(std::string_view path) { return scene_root().find(path); }

Object::operator bool() const { return Node::get(*this); }

const std::string& Object::name() const { return node_of(*this).name; }

Object Object::find(std::string_view path) const {
  const Object found = find_optional(path);
  if (!found && *this) report_missing("object", path);
  return found;
}

Object Object::find_optional(std::string_view path) const {
  if (!Node::get(*this)) return {};
  const std::size_t above = Node::number(*this);
  for (std::size_t i = above + 1; i < Node::all.size(); ++i)
    if (Node::all[i].alive && fits(i, above, path)) return Node::handle(i);
  return {};
}

Object Object::add(std::string_view name, const Model* model) const {
  if (!Node::get(*this)) return {};
  Node node{.name = std::string(name), .parent = static_cast<std::uint32_t>(Node::number(*this)), .model = model};
  if (model) {
    for (const Model::Surface& surface : model->surfaces)
      node.materials.push_back({surface.picture.empty() ? Texture{} : load_picture(surface.picture), surface.tint, {}});
    if (!model->states.empty()) node.animation.emplace(*model);
  }
  Node::all.push_back(std::move(node));
  return Node::handle(Node::all.size() - 1);
}

Object Object::clone() const {
  if (!Node::get(*this) || Node::number(*this) == 0) return {};
  const std::size_t source = Node::number(*this), end = Node::all.size();
  std::vector<std::uint32_t> copies(end - source);  // by the number of what was copied
  for (std::size_t i = source; i < end; ++i) {
    if (!Node::all[i].alive || !Node::is_below(i, source)) continue;
    Node copy = Node::all[i];
    if (i != source) copy.parent = copies[copy.parent - source];
    if (copy.camera) copy.camera = Node::Camera{.field_of_view = copy.camera->field_of_view, .turn = copy.camera->turn};
    if (copy.written)
      copy.written = copy.materials[0].texture = make_picture(copy.written.name(), read_pixels(copy.written));
    copies[i - source] = static_cast<std::uint32_t>(Node::all.size());
    Node::all.push_back(std::move(copy));
  }
  return Node::handle(copies[0]);
}

void Object::destroy() {
  if (Node::get(*this) == &Node::all[0]) return;
  visit_below(*this, [](Node& node) {
    release_picture(node.written);
    if (node.camera) Render::close_picture(*node.camera);
    node = {.parent = node.parent, .alive = false};
    return false;
  });
  *this = {};
}

void Object::show(bool on) {
  Node& node = node_of(*this);
  if (on && node.camera) node.camera->turn = ++camera_turns;
  if (on && !node.shown)
    visit_below(*this, [](Node& below) {
      if (below.animation) below.animation->restart();
      return false;
    });
  node.shown = on;
}

bool Object::shown() const {
  const Node* node = Node::get(*this);
  while (node && node->shown && node != &Node::all[0]) node = &above(*node);
  return node && node->shown;
}

void Object::draw(bool on) { node_of(*this).drawn = on; }

Vec3 Object::position() const { return to_world({0, 0, 0}); }

void Object::set_position(Vec3 place) {
  Node& node = node_of(*this);
  node.place = glm::inverse(above(node).to_world()) * glm::dvec4(place, 1);
}

void Object::set_local_position(Vec3 place) { node_of(*this).place = place; }

// Angles that were set come back as they were, to the last digit, unless something above turns.
Vec3 Object::angles() const {
  const Node& node = node_of(*this);
  const glm::dquat turn = world_rotation(above(node));
  return turn == no_turn ? node.angles : angles_of(turn * node.rotation);
}

void Object::set_angles(Vec3 degrees) {
  Node& node = node_of(*this);
  const glm::dquat turn = world_rotation(above(node));
  if (turn == no_turn)
    set_local_angles(degrees);
  else
    turn_to(node, glm::inverse(turn) * rotation_of(degrees));
}

void Object::set_local_angles(Vec3 degrees) {
  Node& node = node_of(*this);
  node.angles = degrees;
  node.rotation = rotation_of(degrees);
}

void Object::set_scale(Vec3 scale) { node_of(*this).scale = scale; }

void Object::move(Vec3 step) { set_position(position() + Vec3(world_rotation(node_of(*this)) * glm::dvec3(step))); }

void Object::turn(Vec3 degrees) {
  Node& node = node_of(*this);
  turn_to(node, node.rotation * rotation_of(degrees));
}

void Object::turn_about(Vec3 point, float yaw) {
  set_position(point + Vec3(rotation_of({0, yaw, 0}) * glm::dvec3(position() - point)));
  set_angles(angles() + Vec3(0, yaw, 0));
}

void Object::look_at(Vec3 point) {
  const glm::dvec3 way = point - position();
  if (way == glm::dvec3(0)) return;
  set_angles(glm::degrees(glm::dvec3(std::atan2(-way.y, std::hypot(way.x, way.z)), std::atan2(way.x, way.z), 0)));
}

Vec3 Object::to_world(Vec3 local) const { return node_of(*this).to_world() * glm::dvec4(local, 1); }
Vec3 Object::forward() const { return world_rotation(node_of(*this)) * glm::dvec3(0, 0, 1); }

void Object::set_texture(Texture texture, int material) { material_of(*this, material).texture = texture; }
void Object::set_tint(Color tint, int material) { material_of(*this, material).tint = tint; }
void Object::set_texture_offset(Point offset, int material) { material_of(*this, material).offset = offset; }

void Object::set_parameter(std::string_view name, int value) { animation_of(*this).set(name, value); }
void Object::set_parameter(std::string_view name, float value) { animation_of(*this).set(name, value); }
int Object::int_parameter(std::string_view name) const { return animation_of(*this).whole(name); }
void Object::play(std::string_view state, float phase) { animation_of(*this).play(state, phase); }
bool Object::plays(std::string_view parameter, int value) const { return animation_of(*this).plays(parameter, value); }
void Object::set_play_speed(float speed) { animation_of(*this).speed = speed; }
std::string_view Object::state() const { return animation_of(*this).state(); }

void Object::make_camera(float field_of_view) {
  node_of(*this).camera = Node::Camera{.field_of_view = field_of_view, .turn = ++camera_turns};
}

void Object::set_field_of_view(float degrees) {
  if (auto& camera = node_of(*this).camera) camera->field_of_view = degrees;
}

float Object::field_of_view() const {
  const auto& camera = node_of(*this).camera;
  return camera ? camera->field_of_view : 0;
}

void Object::make_sun(Color color) { node_of(*this).sun = color; }
void Object::cast_shadows_on(Object ground) { node_of(*this).ground = ground; }

void Object::make_particles(std::string_view kind, float per_second) {
  node_of(*this).emitter = Node::Emitter{std::string(kind), per_second};
}
