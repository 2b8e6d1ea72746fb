#include "content/models/person.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <glm/gtc/matrix_transform.hpp>
#define GLM_ENABLE_EXPERIMENTAL
#include <glm/gtx/euler_angles.hpp>
#include <glm/gtx/quaternion.hpp>

namespace Person {
namespace {

glm::mat4 turned(Vec3 joint, const Model::Turn& turn) {
  const Vec3 angles = glm::radians(turn.degrees);
  return glm::translate(glm::mat4(1), joint + turn.shift) * glm::eulerAngleYXZ(angles.y, angles.x, angles.z) *
         glm::translate(glm::mat4(1), -joint);
}

Vec3 angles_of(const glm::mat3& rotation) {
  float y = 0, x = 0, z = 0;
  glm::extractEulerAngleYXZ(glm::mat4(rotation), y, x, z);
  return glm::degrees(Vec3(x, y, z));
}

// The frame of a limb's part: along it, and across the plane that the limb bends in.
glm::mat3 frame(Vec3 along, Vec3 across) {
  const Vec3 one = glm::normalize(along), two = glm::normalize(across - one * glm::dot(across, one));
  return {one, two, glm::cross(one, two)};
}

}  // namespace

Vec3 mirrored(Vec3 place, int side) { return side == right ? place : Vec3(-place.x, place.y, place.z); }

Vec3 grip(const Posture& at, int side) {
  return mirrored(at.arm[2] + glm::normalize(at.arm[2] - at.arm[1]) * 0.045f, side);
}

glm::mat4 Figure::place_of(int bone) const {
  const Vec3 waist = glm::mix(posture_->hips, posture_->chest, 0.35f);
  glm::mat4 place = turned({0, 1.2f, 0.1f}, pose_[ground]);
  if (bone >= pelvis) place = place * turned(posture_->hips, pose_[pelvis]);
  if (bone >= chest) place = place * turned(waist, pose_[chest]);
  return place;
}

void Figure::hand(int side, Vec3 away, Vec3 out, Vec3 degrees) {
  reach(arm(side), posture_->arm, chest, side, away, out, degrees);
}
void Figure::foot(int side, Vec3 away, Vec3 out, Vec3 degrees) {
  reach(leg(side), posture_->leg, pelvis, side, away, out, degrees);
}

void Figure::reach(int first, const std::array<Vec3, 3>& rest, int parent, int side, Vec3 away, Vec3 out,
                   Vec3 degrees) {
  const Vec3 a = mirrored(rest[0], side), b = mirrored(rest[1], side), c = mirrored(rest[2], side);
  const glm::mat4 above = place_of(parent), base = place_of(ground);
  const Vec3 from = above * glm::vec4(a, 1);
  Vec3 to = base * glm::vec4(c + mirrored(away, side), 1);
  const float upper = glm::distance(a, b), lower = glm::distance(b, c);
  const float far = glm::clamp(glm::distance(from, to), std::abs(upper - lower) + 0.02f, (upper + lower) * 0.998f);
  const Vec3 way = glm::normalize(to - from);
  to = from + way * far;
  const Vec3 pole = glm::mat3(base) * mirrored(out, side);
  const Vec3 aside = glm::normalize(pole - way * glm::dot(pole, way));
  const float along = (upper * upper - lower * lower + far * far) / (2 * far);
  const Vec3 middle = from + way * along + aside * std::sqrt(std::max(0.0f, upper * upper - along * along));

  const Vec3 plane = glm::cross(b - a, c - b), new_plane = glm::cross(middle - from, to - middle);
  const glm::mat3 parent_turn(above);
  const glm::mat3 one = frame(middle - from, new_plane) * glm::transpose(frame(b - a, plane));
  const glm::mat3 two = frame(to - middle, new_plane) * glm::transpose(frame(c - b, plane));
  pose_[std::size_t(first)].degrees = angles_of(glm::transpose(parent_turn) * one);
  pose_[std::size_t(first) + 1].degrees = angles_of(glm::transpose(one) * two);
  if (first < legs) hands_[std::size_t(side)] = glm::inverse(base) * glm::vec4(to, 1);
  // Hand and foot keep their own direction, whatever the limb does.
  const Vec3 own =
      glm::radians(Vec3(degrees.x, side == right ? degrees.y : -degrees.y, side == right ? degrees.z : -degrees.z));
  pose_[std::size_t(first) + 2].degrees =
      angles_of(glm::transpose(two) * glm::mat3(base) * glm::mat3(glm::eulerAngleYXZ(own.y, own.x, own.z)));
}

void Figure::hold(int side, Vec3 way) {
  const Vec3 wrist = mirrored(posture_->arm[2], side);
  const Vec3 from = grip(*posture_, right), rest = posture_->tool_end - from;
  pose_[tool].shift = hands_[std::size_t(side)] + (grip(*posture_, side) - wrist) - from;
  pose_[tool].degrees = angles_of(glm::mat3_cast(glm::rotation(glm::normalize(rest), glm::normalize(way))));
}

}  // namespace Person
