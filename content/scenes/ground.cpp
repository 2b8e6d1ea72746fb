#include "content/scenes/ground.h"

Model flat_ground(float size, float picture_size) {
  Model made;
  for (const Point corner : {Point{-1, 1}, Point{1, 1}, Point{-1, -1}, Point{1, -1}}) {
    const glm::vec3 place = glm::vec3(corner.x, 0, corner.y) * size / 2.0f;
    made.vertices.push_back({.position = place, .uv = {place.x / picture_size, -place.z / picture_size}});
  }
  made.surfaces.push_back({.corners = {0, 1, 2, 2, 1, 3}});
  return made;
}
