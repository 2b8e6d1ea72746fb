// A thing of a scene: a model at its place, in its parent's axes.
#pragma once
#include <string_view>

#include "engine/world/object.h"

inline Object put(Object where, std::string_view name, const Model& model, Vec3 place, float yaw = 0) {
  Object one = where.add(name, &model);
  one.set_local_position(place);
  one.set_local_angles({0, yaw, 0});
  return one;
}
