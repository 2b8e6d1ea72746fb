#include "content/models/horse_hair.h"

#include <array>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <numbers>
#include <vector>

#include "content/models/horse_bones.h"

namespace Horse {
namespace {

constexpr float pi = std::numbers::pi_v<float>;
constexpr float picture_end = 116;  // below that the picture is frayed, and would show its upper edge again

// A row of a lock: its middle, half its breadth, where it looks, and what carries its two ends.
struct Row {
  Vec3 middle, half, out;
  std::array<Shape::Carriers, 2> carriers;
};

// Rows from the root to the tip, where the last one is a point.
void add_lock(Shape& shape, int surface, std::span<const Row> rows, float left, float width, float dark_root = 0.7f) {
  std::vector<std::array<Shape::Corner, 2>> line;
  for (std::size_t i = 0; i < rows.size(); ++i) {
    const Row& row = rows[i];
    const float share = float(i) / float(rows.size() - 1), v = picture_end * share;
    const auto add = [&](float side) {
      const int point = shape.add(row.middle + row.half * side, row.carriers[side < 0 ? 0 : 1]);
      Shape::Spot& spot = shape.points[std::size_t(point)];
      spot.normal = glm::normalize(row.out + row.half * (side * 0.5f / std::max(glm::length(row.half), 1e-4f)));
      spot.gloss = 0.3f;
      spot.color = Vec3(glm::mix(dark_root, 1.1f, std::min(1.0f, 1.6f * share)));
      return point;
    };
    const int one = add(-1), other = i + 1 == rows.size() ? one : add(1);
    line.push_back({Shape::Corner{one, {left, v}}, {other, {left + width, v}}});
  }
  for (std::size_t i = 0; i + 1 < line.size(); ++i) {
    const auto &above = line[i], &below = line[i + 1];
    if (i + 2 == line.size())
      shape.face(surface, {above[0], above[1], below[0]});
    else
      shape.face(surface, {above[0], above[1], below[1], below[0]});
  }
}

// The same scatter every time.
float scatter(int number, float step) { return std::fmod(float(number) * step + 0.37f, 1.0f); }

// The further from its root, the more of a lock goes with the mane's own joints: it stays straight when they move.
Shape::Carriers free_carriers(const Shape::Carriers& root, float freedom) {
  Shape::Carriers carriers;
  for (const auto& [bone, weight] : root) {
    carriers.add(bone, weight * (1 - freedom));
    carriers.add(mane + std::clamp(bone - neck, 0, 2), weight * freedom);
  }
  return carriers;
}

}  // namespace

// It falls to the right, with a short fringe on the other side so that the crest is not bare.
void add_mane(Shape& shape, int surface, std::span<const Root> roots) {
  for (std::size_t i = 0; i < roots.size(); ++i) {
    const Root& root = roots[i];
    const Vec3 before = (roots[i ? i - 1 : 0].crest + root.crest) * 0.5f,
               behind = (roots[std::min(i + 1, roots.size() - 1)].crest + root.crest) * 0.5f;
    const Vec3 along = (behind - before) * 0.5f;
    const auto shared = [&](std::size_t neighbour) {
      Shape::Carriers carriers = root.carriers;
      carriers.add(roots[neighbour].carriers);
      return carriers;
    };
    const Shape::Carriers back = shared(i ? i - 1 : 0), ahead = shared(std::min(i + 1, roots.size() - 1));
    const float full = glm::smoothstep(-1.0f, 7.0f, float(i));  // shorter towards the withers
    const float length = full * (0.85f + 0.55f * scatter(int(i), 0.618f)), out = 0.012f + 0.012f * float(i % 2);
    const Vec3 down = root.side - root.crest;
    const auto row = [&](float share, float lift, float breadth, float side) {
      const float freedom = std::min(0.8f, share * (0.44f + 0.12f * scatter(int(i), 0.377f)));
      Vec3 skin = root.crest + Vec3(down.x * std::min(1.0f, 1.5f * share), down.y * share, down.z * share);
      skin += Vec3(lift, 0, -0.05f * share * share);
      skin.x *= side;
      const auto &one = side > 0 ? ahead : back, &other = side > 0 ? back : ahead;
      return Row{skin,
                 along * (breadth * -side),
                 {side, 0.5f, 0},
                 {free_carriers(one, freedom), free_carriers(other, freedom)}};
    };
    const Vec3 top(0, -0.008f, 0);  // in the skin, or the sky would show below a mane that flies
    Row first = row(0, 0, 1, 1);
    first.middle = (before + behind) * 0.5f + top;
    add_lock(shape, surface,
             std::array{first, row(0.28f * length, 0.022f + out, 2.0f, 1), row(0.68f * length, 0.026f + out, 1.9f, 1),
                        row(1.05f * length, 0.018f + out, 1.1f, 1), row(1.5f * length, 0.006f + out, 0, 1)},
             29 * float(i), 31);
    Row fringe = row(0, 0, 1, -1);
    fringe.middle = first.middle;
    add_lock(shape, surface,
             std::array{fringe, row(0.25f * length, 0.020f, 1.6f, -1), row(0.62f * length, 0.014f, 0, -1)},
             29 * float(i), 31);
  }
}

void add_forelock(Shape& shape, int surface, std::span<const Vec3> forehead) {
  const Shape::Carriers carriers{{head, 1}};
  for (int i = 0; i < 7; ++i) {
    const float aside = float(i) - 3, length = 1 - 0.09f * std::abs(aside) + 0.12f * scatter(i, 0.41f);
    std::vector<Row> rows;
    for (std::size_t k = 0; k < forehead.size(); ++k) {
      const float down = length * float(k), on = down - std::floor(down);
      const auto above = std::min(std::size_t(down), forehead.size() - 1),
                 below = std::min(above + 1, forehead.size() - 1);
      const float x = aside * (0.007f + 0.0022f * float(k)), lift = 0.012f - 5 * x * x;
      rows.push_back({glm::mix(forehead[above], forehead[below], on) + Vec3(x, lift, 0.7f * lift),
                      {k + 1 < forehead.size() ? 0.011f : 0, 0, 0},
                      {0.2f * aside, 0.6f, 1},
                      {carriers, carriers}});
    }
    add_lock(shape, surface, rows, 25 * float(i), 22);
  }
}

namespace {

struct TailRow {
  Vec2 middle;         // z and y
  float width, depth;  // half of them
};
constexpr TailRow tail_rows[] = {{{-0.720f, 1.502f}, 0.022f, 0.016f}, {{-0.806f, 1.458f}, 0.038f, 0.032f},
                                 {{-0.848f, 1.330f}, 0.050f, 0.042f}, {{-0.866f, 1.150f}, 0.062f, 0.052f},
                                 {{-0.872f, 0.960f}, 0.070f, 0.058f}, {{-0.872f, 0.780f}, 0.066f, 0.054f},
                                 {{-0.866f, 0.620f}, 0.050f, 0.042f}, {{-0.860f, 0.450f}, 0.028f, 0.022f}};

// Anywhere on the way down: 0 at the dock, 1 at the tip.
TailRow tail_at(float share) {
  const float place = share * (std::size(tail_rows) - 1);
  const auto row = std::min(std::size_t(place), std::size(tail_rows) - 2);
  const TailRow &a = tail_rows[row], &b = tail_rows[row + 1];
  const float on = place - float(row);
  return {glm::mix(a.middle, b.middle, on), glm::mix(a.width, b.width, on), glm::mix(a.depth, b.depth, on)};
}

Shape::Carriers tail_carriers(float share) {
  const float place = std::clamp(share * 6.2f - 0.6f, 0.0f, float(tail_joints - 1));
  const int joint = std::min(int(place), tail_joints - 2);
  const float next = place - float(joint);
  return {{tail + joint, 1 - next}, {tail + joint + 1, next}};
}

}  // namespace

// Locks lie round the dock like tiles, each a little longer or shorter than its neighbours.
void add_tail(Shape& shape, int surface) {
  constexpr int locks = 11, rows = 7;
  for (int i = 0; i < locks; ++i) {
    const float turn = 2 * pi * float(i) / locks, inner = i % 2 ? 1.0f : 0.86f;
    const float length = 0.86f + 0.16f * scatter(i, 0.618f);
    std::array<Row, rows + 1> lock;
    for (int k = 0; k <= rows; ++k) {
      const float share = length * float(k) / rows, twist = turn + 0.5f * share * (scatter(i, 0.27f) - 0.5f);
      TailRow at = tail_at(share);
      at.width += 0.05f * share * share * scatter(i, 0.73f);  // the tips go apart
      at.depth += 0.07f * share * share * scatter(i, 0.29f);
      const Vec3 out{at.width * std::sin(twist), 0.25f * at.depth * std::cos(twist), at.depth * std::cos(twist)};
      const Vec3 across{at.width * std::cos(twist), -0.25f * at.depth * std::sin(twist), -at.depth * std::sin(twist)};
      const float breadth = k == 0 ? 0.4f : k + 1 >= rows ? 0.26f : 0.42f;
      lock[std::size_t(k)] = {Vec3(0, at.middle.y, at.middle.x) + out * inner,
                              across * breadth,
                              glm::normalize(out),
                              {tail_carriers(share), tail_carriers(share)}};
    }
    add_lock(shape, surface, lock, 31 * float(i), 33);
  }
}

}  // namespace Horse
