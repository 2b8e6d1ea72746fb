// What an object of the 3D scene is known by. Handles of an earlier scene lead nowhere.
#pragma once
#include <cstdint>

class NodeHandle {
 public:
  bool operator==(const NodeHandle&) const = default;

 private:
  friend struct Node;
  std::uint32_t id_ = 0;
};
