#include "content/models/course_plants.h"

#include <cmath>
#include <glm/geometric.hpp>
#include <memory>
#include <set>

#include "content/models/dice.h"
#include "content/models/far_forms.h"
#include "content/models/solid.h"

namespace {

using Vec3 = glm::vec3;

// It arches out from the crown, and hangs the more the lower it set out.
void add_frond(Model& made, std::size_t surface, Vec3 crown, float turn, float rise, int steps) {
  const Vec3 out{std::cos(turn), 0, std::sin(turn)};
  const Vec3 across = glm::cross(out, Vec3(0, 1, 0)) * 0.5f, droop{0, -0.3f, 0};
  const auto at = [&](float share) { return crown + out * (3.3f * share) + Vec3(0, (rise - 2.4f * share) * share, 0); };
  for (int step = 0; step < steps; ++step)
    for (const float side : {-1.0f, 1.0f}) {
      const float from = float(step) / float(steps), to = float(step + 1) / float(steps);
      const Vec3 edge = across * side + droop;
      add_board(made, {at(from), at(to), at(to) + edge, at(from) + edge}, {0, 1, 0},
                {.color = Vec3(0.75f + 0.1f * rise), .surface = surface});
      for (Model::Vertex& corner : std::span(made.vertices).last(4))
        corner.uv = {glm::mix(from, to, corner.uv.x), 0.5f + 0.48f * side * corner.uv.y};
    }
}

Model palm(int rings, int fronds, int steps) {
  constexpr float height = 6.3f;
  Model made;
  add_surface(made);
  for (int ring = 0; ring < rings; ++ring)
    add_cone(made, {0, height * float(ring) / float(rings), 0}, height / float(rings), 0.2f, 0.26f, 5,
             {Vec3(0.56f, 0.44f, 0.31f) * (ring % 2 ? 1.0f : 0.88f)});
  const std::size_t leaves = add_surface(made, "course_frond", true);
  for (int i = 0; i < fronds; ++i) {
    const float share = float(i) / float(fronds);
    add_frond(made, leaves, {0, height, 0}, 38.4f * share, 0.6f + 3.84f * share, steps);
  }
  add_shade(made, 2.6f, 2.6f);
  return made;
}

// The trunk wears the dense middle of the leaves' picture, so that a tree is drawn in one go.
void join_trunk_and_leaves(Model& tree) {
  constexpr float grey = 0.7f;  // of the picture there
  std::vector<std::uint32_t>&trunk = tree.surfaces[0].corners, &leaves = tree.surfaces[1].corners;
  for (const std::uint32_t number : std::set(trunk.begin(), trunk.end())) {
    Model::Vertex& corner = tree.vertices[number];
    corner.uv = {0.5f + 0.03f * corner.normal.x, 0.5f + 0.03f * corner.normal.z};
    corner.color /= grey;
  }
  leaves.insert(leaves.end(), trunk.begin(), trunk.end());
  trunk.clear();
  if (!tree.far) return;
  Model far = *tree.far;
  join_trunk_and_leaves(far);
  tree.far = std::make_shared<Model>(std::move(far));
}

}  // namespace

Model make_course_tree(Tree kind, Vec3 leaves, float scale) {
  Model made = tree(kind);
  made.surfaces[1].picture = made.surfaces[2].picture = "course_leaves";
  for (const std::uint32_t corner : std::set(made.surfaces[1].corners.begin(), made.surfaces[1].corners.end()))
    made.vertices[corner].color *= leaves;
  for (Model::Vertex& corner : made.vertices) {
    corner.position *= scale;
    corner.spread = {corner.spread.x * scale, corner.spread.y * scale};
  }
  add_far_forms(made, {.count = 2});
  join_trunk_and_leaves(made);
  return made;
}

Model make_palm() {
  Model made = palm(7, 16, 4), far = palm(2, 16, 2);
  far.far = std::make_shared<Model>(palm(1, 10, 1));
  made.far = std::make_shared<Model>(std::move(far));
  return made;
}

Model make_flower_bed(const std::string& picture, float length, float height, float apart, std::uint32_t seed) {
  Model made;
  add_surface(made, picture, true);
  Dice dice(seed);
  float side = 1;
  for (float x = -length / 2; x < length / 2; x += apart, side = -side) {
    const Vec3 foot{x, 0, side * dice.between(0.2f, 0.6f)};
    const float size = height * dice.between(0.8f, 1.15f), mirrored = dice.next() < 0.5f ? -1 : 1;
    add_board(made, {foot, foot, foot, foot}, {0, 1, 0}, {Vec3(dice.between(0.9f, 1.15f))});
    for (Model::Vertex& corner : std::span(made.vertices).last(4)) {
      corner.position.y = 0.5f * size * (1 - corner.uv.y);  // it leans back only half as far as the camera looks down
      corner.spread = {(corner.uv.x - 0.5f) * 1.65f * size * mirrored, 0.5f * size * (1 - corner.uv.y)};
      corner.uv.y = 0.02f + 0.94f * corner.uv.y;
    }
  }
  return made;
}

Model make_topiary() {
  Model made;
  const Paint leaves{.color = Vec3(0.95f), .surface = add_surface(made, "course_hedge"), .picture = 2};
  add_cone(made, {0, 0, 0}, 0.5f, 0.6f, 0.8f, 9, leaves);
  add_cone(made, {0, 0.5f, 0}, 1.9f, 0.8f, 0, 9, leaves);
  // Its tip catches the light: to a camera above, a dark one is a hole in the ground.
  for (Model::Vertex& corner : made.vertices) corner.color *= 1 + 0.45f * corner.position.y;
  add_shade(made, 1.3f, 1.3f);
  return made;
}
