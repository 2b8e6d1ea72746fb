#include "content/models/solid.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <numbers>

namespace {

using Vec3 = glm::vec3;

std::uint32_t add_corner(Model& model, Vec3 place, Vec3 normal, Point uv, const Paint& paint) {
  model.vertices.push_back({.position = place,
                            .normal = paint.shines ? Vec3(0) : normal,
                            .uv = uv,
                            .color = paint.color,
                            .bones = {paint.bone}});
  return std::uint32_t(model.vertices.size()) - 1;
}

void add_face(Model& model, const Vec3 (&corners)[4], const Point (&uv)[4], Vec3 normal, const Paint& paint) {
  const auto first = std::uint32_t(model.vertices.size());
  for (std::size_t i = 0; i < 4; ++i) add_corner(model, corners[i], normal, uv[i], paint);
  for (const std::uint32_t corner : {0, 1, 2, 0, 2, 3}) model.surfaces[paint.surface].corners.push_back(first + corner);
}

}  // namespace

void add_board(Model& model, const Vec3 (&corners)[4], Vec3 normal, const Paint& paint) {
  const auto repeats = [&](float length) { return paint.picture > 0 ? length / paint.picture : 1; };
  // A cone's boards have a point at one end.
  const float wide = repeats(std::max(glm::distance(corners[0], corners[1]), glm::distance(corners[3], corners[2]))),
              high = repeats(glm::distance(corners[0], corners[3]));
  add_face(model, corners, {{0, 0}, {wide, 0}, {wide, high}, {0, high}}, normal, paint);
}

// The picture runs along the longer edge of each side, as the grain of wood does.
void add_box(Model& model, Vec3 low, Vec3 high, const Paint& paint) {
  const Vec3 middle = (low + high) * 0.5f, half = (high - low) * 0.5f;
  for (int side = 0; side < 6; ++side) {
    const int axis = side / 2, one = (axis + 1) % 3, other = (axis + 2) % 3;
    const int along = half[one] > half[other] ? one : other, down = along == one ? other : one;
    Vec3 out(0), across(0), up(0);
    out[axis] = side % 2 ? 1.0f : -1.0f;
    across[one] = out[axis];
    up[other] = 1;
    const Vec3 corners[] = {middle + (out - across - up) * half, middle + (out + across - up) * half,
                            middle + (out + across + up) * half, middle + (out - across + up) * half};
    Point uv[4] = {{0, 0}, {1, 0}, {1, 1}, {0, 1}};
    if (paint.picture > 0)
      for (std::size_t i = 0; i < 4; ++i)
        uv[i] = {(corners[i][along] + low[down]) / paint.picture,
                 (corners[i][axis] - corners[i][down]) / paint.picture};
    add_face(model, corners, uv, out, paint);
  }
}

void add_beam(Model& model, Vec3 from, Vec3 to, float width, float height, const Paint& paint) {
  const Vec3 way = glm::normalize(to - from);
  const Vec3 across = glm::normalize(glm::cross(std::abs(way.y) > 0.99f ? Vec3(0, 0, 1) : Vec3(0, 1, 0), way)),
             up = glm::cross(way, across);
  const Vec3 sides[] = {across, up, -across, -up};
  for (std::size_t i = 0; i < 4; ++i) {
    const Vec3 out = sides[i] * (i % 2 ? height : width) * 0.5f,
               edge = sides[(i + 1) % 4] * (i % 2 ? width : height) * 0.5f;
    add_board(model, {from + out + edge, to + out + edge, to + out - edge, from + out - edge}, sides[i], paint);
  }
}

void add_tube(Model& model, Vec3 from, Vec3 to, float radius, int sides, const Paint& paint) {
  const Vec3 way = glm::normalize(to - from);
  const Vec3 one = glm::normalize(glm::cross(way, std::abs(way.y) > 0.9f ? Vec3(0, 0, 1) : Vec3(0, 1, 0)));
  const Vec3 other = glm::cross(way, one);
  const auto first = std::uint32_t(model.vertices.size()), count = std::uint32_t(sides);
  for (int i = 0; i < sides; ++i) {
    const float turn = 2 * std::numbers::pi_v<float> * float(i) / float(sides);
    const Vec3 out = one * std::cos(turn) + other * std::sin(turn);
    for (const Vec3 end : {from, to}) add_corner(model, end + out * radius, out, {}, paint);
  }
  for (std::uint32_t i = 0; i < count; ++i) {
    const std::uint32_t a = first + 2 * i, b = first + 2 * ((i + 1) % count);
    for (const std::uint32_t corner : {a, b, b + 1, a, b + 1, a + 1})
      model.surfaces[paint.surface].corners.push_back(corner);
  }
}

void add_wire(Model& model, std::initializer_list<WirePoint> points, float radius, const Paint& paint) {
  const auto first = std::uint32_t(model.vertices.size());
  for (const auto& [place, way] : points)
    for (const float side : {-radius, radius})
      model.vertices[add_corner(model, place, glm::normalize(way), {}, paint)].spread.x = side;
  for (std::uint32_t pair = first; pair + 2 < model.vertices.size(); pair += 2)
    for (const std::uint32_t corner : {0, 1, 2, 2, 1, 3})
      model.surfaces[paint.surface].corners.push_back(pair + corner);
}

void add_wire(Model& model, Vec3 from, Vec3 to, float radius, const Paint& paint) {
  add_wire(model, {{from, to - from}, {to, to - from}}, radius, paint);
}

void add_disc(Model& model, Vec3 middle, Vec3 half_axis, float radius, int sides, const Paint& paint) {
  const std::size_t rim = model.vertices.size();
  add_tube(model, middle - half_axis, middle + half_axis, radius, sides, paint);
  for (const std::uint32_t end : {0u, 1u}) {
    const auto first = std::uint32_t(model.vertices.size());
    const Vec3 out = glm::normalize(end ? half_axis : -half_axis);
    for (std::size_t i = 0; i < std::size_t(sides); ++i)
      add_corner(model, model.vertices[rim + 2 * i + end].position, out, {}, paint);
    for (std::uint32_t i = 2; i < std::uint32_t(sides); ++i)
      for (const std::uint32_t corner : {0u, i - end, i - 1 + end})
        model.surfaces[paint.surface].corners.push_back(first + corner);
  }
}

void add_cone(Model& model, Vec3 foot, float height, float radius, float top_radius, int sides, const Paint& paint) {
  const auto out = [&](float side) {
    const float turn = 2 * std::numbers::pi_v<float> * (side + 0.5f) / float(sides);
    return Vec3(std::cos(turn), 0, std::sin(turn));
  };
  const Vec3 top = foot + Vec3(0, height, 0);
  for (int i = 0; i < sides; ++i) {
    const Vec3 one = out(float(i)), next = out(float(i + 1));
    const Vec3 normal = glm::normalize(out(float(i) + 0.5f) * height + Vec3(0, radius - top_radius, 0));
    add_board(model, {top + one * top_radius, top + next * top_radius, foot + next * radius, foot + one * radius},
              normal, paint);
  }
}

std::size_t add_surface(Model& model, const std::string& picture, bool thin) {
  model.surfaces.push_back({.corners = {}, .picture = picture, .thin = thin});
  return model.surfaces.size() - 1;
}

void add_shade(Model& model, float half_width, float half_depth) {
  const std::size_t surface = add_surface(model, "course_shade");
  model.surfaces[surface].tint = {0.02f, 0.04f, 0.03f, 0.5f};
  const float x = half_width, y = 0.08f, z = half_depth;
  add_board(model, {{-x, y, z}, {x, y, z}, {x, y, -z}, {-x, y, -z}}, {0, 1, 0}, {.surface = surface});
}
