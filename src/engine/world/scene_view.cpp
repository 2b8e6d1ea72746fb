#include "engine/world/scene_view.h"

#include <algorithm>
#include <cmath>
#include <glm/gtc/matrix_access.hpp>
#include <glm/gtc/matrix_transform.hpp>

namespace {

// Tilts the near plane until it is the given one, so that nothing before that is drawn. The plane is in the camera's
// own axes.
glm::mat4 clipped(const glm::mat4& projection, glm::vec4 plane) {
  const glm::vec4 far_corner = glm::inverse(projection) * glm::vec4(glm::sign(plane.x), glm::sign(plane.y), 1, 1);
  return glm::row(projection, 2, plane * (2 / glm::dot(plane, far_corner)) - glm::row(projection, 3));
}

}  // namespace

const Detail& detail_of(int quality) {
  static constexpr Detail details[] = {
      {7000, 1e9f, 2 / 3.0f, 147000}, {10000, 0.09f, 1, 147000}, {45000, 0.04f, 1, 1e9f}};
  return details[std::clamp(quality, 1, 3) - 1];
}

SceneView::SceneView(const Node& camera, float aspect, const Detail& fineness)
    : eye(camera.in_world[3]),
      ahead(glm::normalize(Vec3(camera.in_world[2]))),
      up(glm::normalize(Vec3(camera.in_world[1]))),
      detail(fineness) {
  right = glm::cross(up, ahead);
  high = std::tan(glm::radians(std::clamp(camera.camera->field_of_view, 1.0f, 170.0f)) / 2);
  wide = high * aspect;
  matrix = projection() * glm::lookAtLH(eye, eye + ahead, up);
}

glm::mat4 SceneView::projection() const {
  return glm::perspectiveLH_NO(2 * std::atan(high), wide / high, near_plane, far_plane);
}

SceneView SceneView::through(const Node& mirror) const {
  const Vec3 point = mirror.in_world[3], normal = glm::normalize(Vec3(mirror.in_world[1]));
  const bool flip = mirror.mirror->Flip;
  SceneView view = *this;
  view.in_mirror = true;
  view.reach = mirror.mirror->farClipPlane;
  view.detail = detail_of(1);
  if (flip) {
    view.eye = point + glm::reflect(eye - point, normal);
    view.ahead = glm::reflect(ahead, normal);
    view.right = glm::reflect(right, normal);
    view.up = -glm::reflect(up, normal);
  }
  const glm::mat4 to_view = glm::lookAtLH(view.eye, view.eye + view.ahead, view.up);
  const Vec3 beyond = to_view * glm::vec4(flip ? normal : -normal, 0), on_plane = to_view * glm::vec4(point, 1);
  view.matrix = clipped(projection(), {beyond, -glm::dot(beyond, on_plane)}) * to_view;
  return view;
}

float SceneView::depth(Vec3 place) const { return glm::dot(place - eye, ahead); }

float SceneView::size_of(Vec3 middle, float radius) const {
  return rehearsal ? 10 : radius / (high * std::max(depth(middle), 0.01f));
}

bool SceneView::sees(Vec3 middle, float radius) const {
  if (rehearsal) return true;
  const Vec3 way = middle - eye;
  const float deep = depth(middle);
  return deep + radius > near_plane && deep - radius < reach &&
         std::abs(glm::dot(way, right)) < wide * deep + radius * std::sqrt(1 + wide * wide) &&
         std::abs(glm::dot(way, up)) < high * deep + radius * std::sqrt(1 + high * high);
}

// Unless all its corners lie beyond the same edge of the picture
bool SceneView::sees_box(const glm::mat4& place, Vec3 low_corner, Vec3 high_corner) const {
  const glm::mat4 to_picture = matrix * place;
  unsigned beyond_all = ~0u;
  for (int i = 0; i < 8; ++i) {
    const Vec3 corner = glm::mix(low_corner, high_corner, Vec3(i & 1, i >> 1 & 1, i >> 2));
    const glm::vec4 seen = to_picture * glm::vec4(corner, 1);
    beyond_all &= unsigned((seen.x < -seen.w) | (seen.x > seen.w) << 1 | (seen.y < -seen.w) << 2 |
                           (seen.y > seen.w) << 3 | (seen.w < 0) << 4);
  }
  return beyond_all == 0 || rehearsal;
}
