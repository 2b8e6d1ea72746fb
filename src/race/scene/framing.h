// A plan cannot know how a field will spread out, or how small it is. Where a shot would show empty turf, the camera is
// moved as far as it takes to see the runners; all other shots stay as they are.
#pragma once
#include <span>

#include "engine/world/vec3.h"

struct CameraView {
  Vec3 eye{0}, aim{0};  // in the scene
  Vec3 angles{0};
  float field_of_view = 30;
};

Vec3 angles_along(Vec3 way);  // of a camera that looks that way

// Degrees to add to its angles. runners: where they stand, the leader first.
Vec3 turn_to_runners(const CameraView& view, std::span<const Vec3> runners, Vec3 middle);
// The same in the home straight, where any runner will not do: the leader must be seen, and those who chase him.
Vec3 turn_to_leader(const CameraView& view, Vec3 leader, Vec3 middle);

// Where a camera that may not turn must stand to have its aim well within the picture
Vec3 eye_over_aim(const CameraView& view);
