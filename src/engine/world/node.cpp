#include "engine/world/node.h"

std::deque<Node> Node::all(1);
std::uint32_t Node::first_id = 1;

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
