// A plan cannot know how a field will spread out, or how small it is. Where a shot would show empty turf, the camera is
// moved as far as it takes to see the runners; all other shots stay as they are.
#pragma once
#include <span>

#include "content/scenes/racecourse/sight_line.h"
#include "engine/world/vec3.h"

struct CameraView {
  Vec3 eye{0}, aim{0};  // in the scene
  Vec3 angles{0};
  float field_of_view = 30;
  float shape = 16 / 9.0f;  // of the picture: width by height
};

Vec3 angles_along(Vec3 way);  // of a camera that looks that way
SightLine sight_line_of(const CameraView& view);

// Degrees to add to its angles. runners: where they stand, the leader first. It would rather stay with the one
// to whom it has turned.
Vec3 turn_to_runners(const CameraView& view, std::span<const Vec3> runners, Vec3 middle, Vec3 turned = Vec3(0));
// The same in the home straight, where any runner will not do: the leader must be seen, and those who chase him.
Vec3 turn_to_leader(const CameraView& view, Vec3 leader, Vec3 middle);
// Beyond that turn: as far as it takes to hold the leader and one who runs with him, if the picture has room for both
Vec3 turn_to_company(const CameraView& view, std::span<const Vec3> runners, Vec3 turn);
// And upwards, where those in the picture would run under the minimap and there is room below.
Vec3 tilt_to_field(const CameraView& view, std::span<const Vec3> runners);
// Whether there would be nobody in the picture during a turn from one runner to another
bool crosses_a_gap(const CameraView& view, Vec3 turn);

// Where a camera that may not turn must stand to have its aim well within the picture
Vec3 eye_over_aim(const CameraView& view);
