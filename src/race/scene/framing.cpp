#include "race/scene/framing.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>
#include <glm/vec2.hpp>

#include "engine/world/rotation.h"

namespace {

using Vec2 = glm::vec2;

// Half the picture, a metre ahead
Vec2 half_picture(const CameraView& view) {
  return std::tan(glm::radians(view.field_of_view / 2)) * Vec2(view.shape, 1);
}

// Shares of that, within which a saddle counts as seen. The overlay covers the top and the bottom.
constexpr float room_aside = 0.55f, room_above = 0.45f, room_below = 0.55f;

// Of the saddle: degrees of yaw and pitch from the middle of the picture
Vec2 bearing(const CameraView& view, Vec3 runner) {
  const Vec3 off = angles_along(runner + Vec3(0, 1.4f, 0) - view.eye) - view.angles;
  return {std::remainder(off.y, 360.0f), off.x};
}

// He may be at the very edge when the field trails him into the picture.
float room_of_leader(const CameraView& view, Vec3 leader, Vec3 middle, float otherwise) {
  const float aside = bearing(view, leader).x, further_out = (aside - bearing(view, middle).x) * glm::sign(aside);
  const float nose = 1.7f / (glm::distance(view.eye, leader) * half_picture(view).x);
  return glm::mix(otherwise, std::max(otherwise, 1 - nose), glm::smoothstep(-3.0f, 4.0f, further_out));
}

// room: aside and above
Vec3 turn_to(const CameraView& view, Vec3 runner, Vec2 room) {
  const Vec2 half = glm::degrees(glm::atan(half_picture(view))), seen = bearing(view, runner);
  const Vec2 beyond = seen - glm::clamp(seen, -room * half, Vec2(room.x, room_below) * half);
  return {beyond.y, beyond.x, 0};
}

}  // namespace

Vec3 angles_along(Vec3 way) {
  return glm::degrees(Vec3(std::atan2(-way.y, std::hypot(way.x, way.z)), std::atan2(way.x, way.z), 0));
}

SightLine sight_line_of(const CameraView& view) {
  const glm::quat rotation(rotation_of(view.angles));
  const Vec2 half = half_picture(view);
  return {view.eye, view.aim, rotation * Vec3(0, 0, 1), rotation * Vec3(half.x, 0, 0), rotation * Vec3(0, half.y, 0)};
}

Vec3 turn_to_runners(const CameraView& view, std::span<const Vec3> runners, Vec3 middle, Vec3 turned) {
  if (runners.empty()) return Vec3(0);
  const auto effort = [&](Vec3 turn) { return glm::length(turn) + 0.3f * glm::distance(turn, turned); };
  Vec3 least = turn_to(view, runners.front(), {room_of_leader(view, runners.front(), middle, room_aside), room_above});
  for (const Vec3& runner : runners.subspan(1)) {
    const Vec3 turn = turn_to(view, runner, {room_aside, room_above});
    if (effort(turn) < effort(least)) least = turn;
  }
  return least;
}

Vec3 turn_to_leader(const CameraView& view, Vec3 leader, Vec3 middle) {
  // He keeps near the middle: the chasers are further off, and would run under the minimap or out at the side.
  return turn_to(view, leader, {room_of_leader(view, leader, middle, 0.2f), 0.08f});
}

Vec3 turn_to_company(const CameraView& view, std::span<const Vec3> runners, Vec3 turn) {
  constexpr float near_edge = 0.8f;
  const float room = near_edge * glm::degrees(std::atan(half_picture(view).x));
  const auto aside = [&](const Vec3& runner) { return bearing(view, runner).x - turn.y; };
  if (runners.size() < 2) return turn;
  const float leader = aside(runners.front());
  float least = 2 * room;  // to turn
  for (const Vec3& runner : runners.subspan(1)) {
    const auto [left, right] = std::minmax({leader, aside(runner)});
    if (right - left > 2 * room) continue;
    const float further = std::clamp(0.0f, right - room, left + room);
    if (std::abs(further) < std::abs(least)) least = further;
  }
  if (least < 2 * room) turn.y += least;
  return turn;
}

Vec3 tilt_to_field(const CameraView& view, std::span<const Vec3> runners) {
  constexpr float below_minimap = 0.52f, above_cut_in = -0.2f, most = 0.4f;
  const SightLine picture = sight_line_of(view);
  float wanted = 0, room = most;
  for (const Vec3& runner : runners) {
    const Vec3 cap = picture.in_picture(runner + Vec3(0, 2.4f, 0));
    const float outside = glm::smoothstep(0.7f, 1.5f, std::abs(cap.x));  // so that none who leaves it jerks the camera
    wanted = std::max(wanted, std::min(cap.y - below_minimap, most) * (1 - outside));
    room = std::min(room, glm::mix(std::max(picture.in_picture(runner).y - above_cut_in, 0.0f), most, outside));
  }
  return {-std::min(wanted, room) * view.field_of_view / 2, 0, 0};
}

bool crosses_a_gap(const CameraView& view, Vec3 turn) {
  return std::abs(turn.y) > 2 * (1 - room_aside) * glm::degrees(std::atan(half_picture(view).x));
}

Vec3 eye_over_aim(const CameraView& view) {
  const glm::quat rotation(rotation_of(view.angles));
  const Vec3 seen = glm::inverse(rotation) * (view.aim - view.eye);
  const float distance = glm::length(seen);
  const Vec2 room = 0.35f * distance * half_picture(view), aside = glm::clamp(Vec2(seen), -room, room);
  return view.aim - rotation * Vec3(aside, std::sqrt(distance * distance - glm::dot(aside, aside)));
}
