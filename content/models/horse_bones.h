// The joints of the horse, shared by its shape and its gaits.
#pragma once
#include <glm/vec2.hpp>
#include <vector>

#include "engine/world/model.h"

namespace Horse {

enum Bone {
  body,      // everything
  hind,      // behind the loin
  neck,      // three joints
  head = 5,  // at the poll
  jaw,
  left_ear,
  right_ear,
  mane,       // the free ends of its locks, a joint for each of the neck's
  tail = 12,  // five joints
  legs = 17,  // five joints each
  reins = 37,
  bone_count
};
inline constexpr int tail_joints = 5;
enum Leg { left_fore, right_fore, left_hind, right_hind };
enum Joint { upper, lower, cannon, pastern, hoof };  // shoulder or hip, elbow or stifle, knee or hock, fetlock, coronet
inline int leg_bone(int leg, int joint) { return legs + leg * 5 + joint; }

// Where a fore and a hind leg have their joints at rest: z and y.
inline constexpr glm::vec2 fore_joints[] = {
    {0.50f, 1.27f}, {0.545f, 0.93f}, {0.59f, 0.47f}, {0.582f, 0.205f}, {0.632f, 0.115f}};
inline constexpr glm::vec2 hind_joints[] = {
    {-0.58f, 1.27f}, {-0.47f, 0.98f}, {-0.735f, 0.60f}, {-0.742f, 0.21f}, {-0.692f, 0.11f}};

std::vector<Model::Bone> skeleton();

}  // namespace Horse
