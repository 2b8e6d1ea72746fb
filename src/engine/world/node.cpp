#include "engine/world/node.h"

#include <cmath>

std::deque<Node> Node::all(1);
std::uint32_t Node::first_id = 1;

glm::dquat rotation_of(Vec3 degrees) {
  const glm::dvec3 turn = glm::radians(glm::dvec3(degrees));
  return glm::angleAxis(turn.y, glm::dvec3(0, 1, 0)) * glm::angleAxis(turn.x, glm::dvec3(1, 0, 0)) *
         glm::angleAxis(turn.z, glm::dvec3(0, 0, 1));
}

Vec3 angles_of(const glm::dquat& rotation) {
  const glm::dvec3 right = rotation * glm::dvec3(1, 0, 0);
  const glm::dvec3 up = rotation * glm::dvec3(0, 1, 0);
  const glm::dvec3 forward = rotation * glm::dvec3(0, 0, 1);
  const double level = std::hypot(forward.x, forward.z);
  const double pitch = std::atan2(-forward.y, level);
  // Looking straight up or down, yaw and roll are the same turn: it counts as yaw.
  const bool straight = level < 1e-7;
  const double yaw = straight ? std::atan2(-right.z, right.x) : std::atan2(forward.x, forward.z);
  const double roll = straight ? 0 : std::atan2(right.y, up.y);
  return glm::degrees(glm::dvec3(pitch, yaw, roll));
}

glm::dmat4 Node::matrix() const {
  glm::dmat4 matrix = glm::mat4_cast(rotation);
  for (int axis = 0; axis < 3; ++axis) matrix[axis] *= scale[axis];
  matrix[3] = glm::dvec4(place, 1);
  return matrix;
}

glm::dmat4 Node::to_world() const { return this == &all[0] ? matrix() : all[parent].to_world() * matrix(); }

void Node::update_shown() {
  for (Node& node : all) node.visible = node.alive && node.shown && (&node == &all[0] || all[node.parent].visible);
}

void Node::update_places() {
  for (Node& node : all) {
    node.in_world = glm::mat4(node.matrix());
    if (&node != &all[0]) node.in_world = all[node.parent].in_world * node.in_world;
  }
}

void Node::clear() {
  first_id += static_cast<std::uint32_t>(all.size());
  all.clear();
  all.emplace_back();
}

Node* Node::get(NodeHandle object) {
  if (object.id_ < first_id || object.id_ - first_id >= all.size()) return nullptr;
  Node& node = all[object.id_ - first_id];
  return node.alive ? &node : nullptr;
}

NodeHandle Node::handle(std::size_t number) {
  NodeHandle object;
  object.id_ = first_id + static_cast<std::uint32_t>(number);
  return object;
}

std::size_t Node::number(NodeHandle object) { return object.id_ - first_id; }

bool Node::is_below(std::size_t number, std::size_t above) {
  while (number > above) number = all[number].parent;
  return number == above;
}
