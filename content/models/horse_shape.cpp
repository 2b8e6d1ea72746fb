#include "content/models/horse_shape.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <numbers>

#include "content/models/horse_bones.h"
#include "content/models/shape.h"

namespace Horse {
namespace {

enum Surface { coat, hair };

constexpr float pi = std::numbers::pi_v<float>;

// ---- trunk, neck and head: one tube from the buttocks to the lips, each section from its top to its bottom

struct BodyRow {
  Section section;
  float bone;  // 0 hindquarters, 1 body, 2 to 4 neck, 5 head, and between
  float u;     // where it lies in its chart
};
constexpr BodyRow trunk_rows[] = {
    {{{-0.785f, 1.490f}, {-0.752f, 1.05f}, 0.00f, 0.5f, 2, 2, 0.015f}, 0, 256},
    {{{-0.775f, 1.515f}, {-0.715f, 0.95f}, 0.150f, 0.52f, 2.0f, 3.2f, 0.080f}, 0, 249},
    {{{-0.700f, 1.555f}, {-0.600f, 0.94f}, 0.232f, 0.56f, 2.0f, 4.0f, 0.045f}, 0, 240},
    {{{-0.570f, 1.592f}, {-0.480f, 0.95f}, 0.268f, 0.56f, 1.9f, 4.2f}, 0.05f, 229},
    {{{-0.430f, 1.607f}, {-0.370f, 0.97f}, 0.272f, 0.48f, 1.9f, 3.2f}, 0.2f, 218},
    {{{-0.280f, 1.590f}, {-0.270f, 0.935f}, 0.262f, 0.48f, 1.8f, 2.3f}, 0.5f, 206},
    {{{-0.130f, 1.555f}, {-0.150f, 0.880f}, 0.282f, 0.54f, 1.8f, 2.1f}, 0.8f, 194},
    {{{0.020f, 1.530f}, {-0.01f, 0.835f}, 0.298f, 0.57f, 1.8f, 2.1f}, 1, 179},
    {{{0.150f, 1.530f}, {0.13f, 0.808f}, 0.293f, 0.58f, 1.7f, 2.1f}, 1, 166},
    {{{0.270f, 1.555f}, {0.26f, 0.798f}, 0.268f, 0.60f, 1.6f, 2.1f}, 1, 150},
    {{{0.380f, 1.585f}, {0.40f, 0.805f}, 0.242f, 0.60f, 1.5f, 2.2f}, 1, 136},
    {{{0.480f, 1.602f}, {0.53f, 0.822f}, 0.234f, 0.60f, 1.4f, 2.3f}, 1, 122},
    {{{0.580f, 1.606f}, {0.66f, 0.860f}, 0.228f, 0.62f, 1.4f, 2.3f}, 1, 114},
    {{{0.670f, 1.620f}, {0.785f, 0.950f}, 0.205f, 0.62f, 1.5f, 2.2f}, 1.12f, 106},
    {{{0.750f, 1.650f}, {0.865f, 1.080f}, 0.160f, 0.62f, 1.6f, 2.0f}, 1.35f, 98},
};
constexpr BodyRow neck_rows[] = {
    {{{0.750f, 1.650f}, {0.865f, 1.080f}, 0.160f, 0.62f, 1.6f, 2.0f}, 1.35f, 98},
    {{{0.830f, 1.695f}, {0.915f, 1.175f}, 0.126f, 0.60f, 1.6f, 2.0f}, 1.7f, 82},
    {{{0.940f, 1.752f}, {0.990f, 1.290f}, 0.102f, 0.60f, 1.6f, 2.0f}, 2.25f, 62},
    {{{1.055f, 1.805f}, {1.080f, 1.395f}, 0.086f, 0.58f, 1.7f, 2.0f}, 3, 42},
    {{{1.165f, 1.845f}, {1.160f, 1.475f}, 0.077f, 0.55f, 1.8f, 2.0f}, 4, 21},
    {{{1.270f, 1.872f}, {1.232f, 1.500f}, 0.078f, 0.52f, 2.0f, 2.0f}, 4.6f, 0},
};
constexpr BodyRow head_rows[] = {
    {{{1.270f, 1.872f}, {1.232f, 1.500f}, 0.078f, 0.52f, 2.0f, 2.0f}, 4.6f, 256},
    {{{1.335f, 1.858f}, {1.272f, 1.440f}, 0.092f, 0.50f, 2.3f, 2.0f}, 5, 240},
    {{{1.395f, 1.805f}, {1.330f, 1.415f}, 0.104f, 0.42f, 2.6f, 1.9f}, 5, 220},
    {{{1.442f, 1.735f}, {1.388f, 1.385f}, 0.102f, 0.36f, 2.7f, 1.8f}, 5, 200},
    {{{1.482f, 1.662f}, {1.435f, 1.355f}, 0.083f, 0.40f, 2.6f, 1.8f}, 5, 181},
    {{{1.522f, 1.590f}, {1.475f, 1.328f}, 0.066f, 0.45f, 2.5f, 1.9f}, 5, 163},
    {{{1.562f, 1.520f}, {1.510f, 1.300f}, 0.056f, 0.48f, 2.4f, 2.0f}, 5, 147},
    {{{1.598f, 1.458f}, {1.540f, 1.275f}, 0.056f, 0.45f, 2.4f, 2.2f}, 5, 134},
    {{{1.624f, 1.408f}, {1.566f, 1.262f}, 0.054f, 0.42f, 2.6f, 2.4f}, 5, 122},
    {{{1.634f, 1.365f}, {1.592f, 1.268f}, 0.042f, 0.45f, 2.6f, 2.4f}, 5, 113},
    {{{1.630f, 1.340f}, {1.608f, 1.288f}, 0.000f}, 5, 109},
};
constexpr int body_steps = 10;  // from the top to the bottom

// Muscles and hollows that the sections don't show: z and y of their middle, how far they reach and how high they are.
struct Swelling {
  Vec2 middle;
  float reach, height;
};
constexpr Swelling swellings[] = {
    {{0.68f, 1.13f}, 0.13f, 0.018f},    // point of the shoulder
    {{0.47f, 1.05f}, 0.15f, 0.022f},    // above the elbow
    {{0.53f, 1.38f}, 0.12f, 0.010f},    // shoulder blade
    {{0.30f, 1.10f}, 0.10f, -0.015f},   // behind the elbow
    {{0.78f, 1.35f}, 0.10f, -0.010f},   // where the neck begins
    {{-0.38f, 1.50f}, 0.09f, 0.022f},   // point of the hip
    {{-0.30f, 1.22f}, 0.13f, -0.026f},  // flank
    {{-0.45f, 1.05f}, 0.12f, 0.020f},   // stifle
    {{-0.66f, 1.25f}, 0.16f, 0.016f},   // buttock
};

// ---- legs: each section from its front to its back

struct LegRow {
  Section section;
  float joint;  // 0 shoulder or hip, 1 elbow or stifle ... 4 the hoof, and between
  float v;
};
constexpr LegRow fore_rows[] = {
    {{{0.712f, 0.860f}, {0.470f, 0.850f}, 0.078f, 0.5f, 2.2f, 2.2f, 0, 0.150f}, 0.75f, 62},
    {{{0.690f, 0.770f}, {0.492f, 0.770f}, 0.070f, 0.45f, 2, 2, 0, 0.146f}, 1, 76},
    {{{0.666f, 0.670f}, {0.515f, 0.670f}, 0.058f, 0.45f, 2, 2, 0, 0.142f}, 1, 96},
    {{{0.652f, 0.575f}, {0.534f, 0.575f}, 0.048f, 0.5f, 2, 2, 0, 0.139f}, 1.1f, 115},
    {{{0.656f, 0.510f}, {0.530f, 0.515f}, 0.051f, 0.45f, 2.4f, 2.2f, 0, 0.138f}, 1.4f, 127},
    {{{0.652f, 0.445f}, {0.530f, 0.455f}, 0.048f, 0.45f, 2.4f, 2.2f, 0, 0.138f}, 1.7f, 137},
    {{{0.632f, 0.390f}, {0.540f, 0.390f}, 0.037f, 0.45f, 2, 2, 0, 0.137f}, 2, 146},
    {{{0.624f, 0.300f}, {0.545f, 0.300f}, 0.032f, 0.45f, 2, 2, 0, 0.136f}, 2, 160},
    {{{0.628f, 0.240f}, {0.538f, 0.238f}, 0.036f, 0.45f, 2, 2, 0, 0.136f}, 2.2f, 171},
    {{{0.636f, 0.208f}, {0.528f, 0.192f}, 0.039f, 0.5f, 2, 2, 0, 0.136f}, 2.6f, 178},
    {{{0.656f, 0.165f}, {0.558f, 0.138f}, 0.034f, 0.5f, 2, 2, 0, 0.136f}, 3, 188},
    {{{0.684f, 0.122f}, {0.574f, 0.090f}, 0.044f, 0.45f, 2.1f, 2.1f, 0, 0.136f}, 3.5f, 196},
    {{{0.694f, 0.102f}, {0.576f, 0.070f}, 0.050f, 0.45f, 2.1f, 2.1f, 0, 0.136f}, 4, 199},
    {{{0.738f, 0.000f}, {0.588f, 0.000f}, 0.063f, 0.45f, 2.2f, 2.2f, 0, 0.136f}, 4, 214},
};
constexpr LegRow hind_rows[] = {
    {{{-0.470f, 0.900f}, {-0.785f, 0.930f}, 0.104f, 0.5f, 2.3f, 2.2f, 0, 0.160f}, 0.8f, 61},
    {{{-0.528f, 0.815f}, {-0.765f, 0.845f}, 0.084f, 0.5f, 2, 2, 0, 0.156f}, 1, 76},
    {{{-0.588f, 0.735f}, {-0.750f, 0.760f}, 0.064f, 0.45f, 2, 2, 0, 0.152f}, 1, 93},
    {{{-0.638f, 0.665f}, {-0.755f, 0.695f}, 0.049f, 0.45f, 2, 1.8f, 0, 0.149f}, 1.15f, 108},
    {{{-0.662f, 0.610f}, {-0.802f, 0.650f}, 0.045f, 0.4f, 2.2f, 1.7f, 0, 0.147f}, 1.45f, 118},
    {{{-0.672f, 0.550f}, {-0.800f, 0.585f}, 0.047f, 0.4f, 2.3f, 1.8f, 0, 0.146f}, 1.75f, 129},
    {{{-0.688f, 0.485f}, {-0.792f, 0.500f}, 0.041f, 0.4f, 2.2f, 1.9f, 0, 0.145f}, 2, 139},
    {{{-0.700f, 0.400f}, {-0.788f, 0.402f}, 0.034f, 0.45f, 2, 2, 0, 0.144f}, 2, 152},
    {{{-0.702f, 0.255f}, {-0.792f, 0.250f}, 0.036f, 0.45f, 2, 2, 0, 0.143f}, 2.2f, 170},
    {{{-0.692f, 0.214f}, {-0.798f, 0.198f}, 0.039f, 0.5f, 2, 2, 0, 0.143f}, 2.6f, 178},
    {{{-0.668f, 0.165f}, {-0.766f, 0.138f}, 0.034f, 0.5f, 2, 2, 0, 0.143f}, 3, 188},
    {{{-0.640f, 0.120f}, {-0.750f, 0.088f}, 0.043f, 0.45f, 2.1f, 2.1f, 0, 0.143f}, 3.5f, 196},
    {{{-0.630f, 0.100f}, {-0.748f, 0.068f}, 0.048f, 0.45f, 2.1f, 2.1f, 0, 0.143f}, 4, 199},
    {{{-0.588f, 0.000f}, {-0.732f, 0.000f}, 0.060f, 0.45f, 2.2f, 2.2f, 0, 0.143f}, 4, 214},
};
constexpr int leg_steps = 5;  // from the front to the back

// The legs grow out of the trunk where these of its faces are left out.
constexpr int hole_top = 7, hole_bottom = 9, fore_hole = 10, hind_hole = 1, hole_length = 3;

bool in_hole(int ring, int step) {
  const auto within = [&](int first) { return ring >= first && ring < first + hole_length; };
  return step >= hole_top && step < hole_bottom && (within(fore_hole) || within(hind_hole));
}

// Between two bones that follow each other.
Shape::Carriers carriers_between(float place, std::span<const int> bones) {
  const int first = std::min(int(place), int(bones.size()) - 1);
  const float rest = place - float(first);
  Shape::Carriers carriers{{bones[std::size_t(first)], 1 - rest}};
  if (rest > 0) carriers.push_back({bones[std::size_t(first) + 1], rest});
  return carriers;
}

float swelling(Vec3 place) {
  float sum = 0;
  for (const Swelling& one : swellings) {
    const float distance = glm::distance(Vec2(place.z, place.y), one.middle) / one.reach;
    sum += one.height * std::exp(-distance * distance);
  }
  return sum * glm::smoothstep(0.02f, 0.12f, place.x);
}

// How far a leg takes the skin of shoulder or haunch along.
float pull(Vec3 place, const Vec2* joints) {
  const Vec2 way = joints[1] - joints[0], from = Vec2(place.z, place.y) - joints[0];
  const float along = glm::clamp(glm::dot(from, way) / glm::dot(way, way), 0.0f, 1.0f);
  const float near = 1 - glm::smoothstep(0.08f, 0.30f, glm::distance(from, way * along));
  return near * glm::smoothstep(0.0f, 0.8f, along) * glm::smoothstep(0.03f, 0.14f, place.x);
}

class Maker {
 public:
  explicit Maker(bool with_reins) : with_reins_(with_reins) {}

  Model make() {
    make_body();
    make_leg(fore_rows, right_fore, fore_hole, 0);
    make_leg(hind_rows, right_hind, hind_hole, 50);
    shape_.relax(8, [](const Shape::Spot& spot) { return joint_softness(spot.place); });
    make_ear();
    make_eye();
    shape_.mirror(other_side, cloth_from_the_right);
    make_mane();
    make_forelock();
    make_tail();
    shape_.smooth_normals();
    shape_.shade(0.6f);
    if (with_reins_) make_reins();
    Model model;
    shape_.write(model, std::array{256.0f, 128.0f});
    model.surfaces[hair].thin = true;
    model.bones = skeleton();
    return model;
  }

 private:
  static float joint_softness(Vec3 place) {
    const auto near = [&](Vec2 middle, float radius) {
      return 1 - glm::smoothstep(0.5f, 1.0f, glm::distance(Vec2(place.z, place.y), middle) / radius);
    };
    return std::max(near({0.58f, 0.92f}, 0.22f), near({-0.60f, 0.96f}, 0.27f));
  }

  static int other_side(int bone) {
    if (bone == left_ear || bone == right_ear) return left_ear + right_ear - bone;
    if (bone < legs || bone >= reins) return bone;
    const int leg = (bone - legs) / 5;
    return leg_bone(leg ^ 1, (bone - legs) % 5);
  }

  // The number on the saddle cloth must read from both sides.
  static Vec2 cloth_from_the_right(Vec2 uv) {
    const bool on_cloth = uv.x >= 122 && uv.x <= 194 && uv.y >= 17 && uv.y <= 93;
    return on_cloth ? Vec2(316 - uv.x, uv.y) : uv;
  }

  void make_tube(std::span<const BodyRow> rows, float top, float middle, float bottom, bool joined) {
    static constexpr std::array spine{int(hind), int(body), int(neck), neck + 1, neck + 2, int(head)};
    for (std::size_t row = joined ? 1 : 0; row < rows.size(); ++row) {
      const std::vector<Vec3> section = half_section(rows[row].section, body_steps);
      const bool closed = rows[row].section.width == 0;
      std::vector<int> ring;
      for (Vec3 place : section) {
        place.x += place.x > 0 ? swelling(place) : 0;
        Shape::Carriers carriers = carriers_between(rows[row].bone, spine);
        const float fore = pull(place, fore_joints), back = pull(place, hind_joints);
        for (Shape::Carrier& carrier : carriers) carrier.weight *= 1 - fore - back;
        if (fore > 0) carriers.push_back({leg_bone(right_fore, upper), fore});
        if (back > 0) carriers.push_back({leg_bone(right_hind, upper), back});
        ring.push_back(shape_.add(closed ? Vec3(0, place.y, place.z) : place, carriers));
        if (closed) shape_.points.back().color = Vec3(0.5f);  // between the buttocks, and the lips
      }
      rings_.push_back(ring);
    }
    const std::size_t first = rings_.size() - rows.size();
    const auto v = [&](int step) {
      const float half = body_steps / 2.0f, along = float(step) / half;
      return along < 1 ? glm::mix(top, middle, along) : glm::mix(middle, bottom, along - 1);
    };
    for (std::size_t row = 0; row + 1 < rows.size(); ++row)
      for (int step = 0; step < body_steps; ++step) {
        if (!joined && in_hole(int(row), step)) continue;
        const auto corner = [&](std::size_t at, int down) {
          return Shape::Corner{rings_[first + at][std::size_t(down)], {rows[at].u, v(down)}};
        };
        shape_.face(coat, {corner(row, step), corner(row + 1, step), corner(row + 1, step + 1), corner(row, step + 1)});
      }
  }

  void make_body() {
    make_tube(trunk_rows, 17, 93, 164, false);
    make_tube(neck_rows, 0, 27, 54, true);
    make_tube(head_rows, 165, 210, 256, true);
  }

  // The edge of the hole, in the order of a leg's section: from the front, out, back and in again.
  std::vector<int> edge_of_hole(int first) const {
    std::vector<int> edge;
    const auto take = [&](int ring, int step) { edge.push_back(rings_[std::size_t(ring)][std::size_t(step)]); };
    take(first + hole_length, hole_top + 1);
    for (int ring = first + hole_length; ring >= first; --ring) take(ring, hole_top);
    take(first, hole_top + 1);
    for (int ring = first; ring <= first + hole_length; ++ring) take(ring, hole_bottom);
    return edge;
  }

  void make_leg(std::span<const LegRow> rows, int leg, int hole, float left) {
    const std::array bones{leg_bone(leg, upper), leg_bone(leg, lower), leg_bone(leg, cannon), leg_bone(leg, pastern),
                           leg_bone(leg, hoof)};
    std::vector<int> above = edge_of_hole(hole);
    float v_above = 54;
    const int around = 2 * leg_steps;
    for (const LegRow& row : rows) {
      std::vector<int> ring;
      for (const Vec3 place : whole_section(row.section, leg_steps))
        ring.push_back(shape_.add(place, carriers_between(row.joint, bones)));
      for (int i = 0; i < around; ++i) {
        const auto corner = [&](const std::vector<int>& points, int at, float v) {
          const int across = at <= leg_steps ? at : around - at;
          return Shape::Corner{points[std::size_t(at % around)], {left + 1 + 44.0f * float(across) / leg_steps, v}};
        };
        shape_.face(coat, {corner(above, i, v_above), corner(ring, i, row.v), corner(ring, i + 1, row.v),
                           corner(above, i + 1, v_above)});
      }
      above = ring;
      v_above = row.v;
    }
    std::vector<Shape::Corner> sole;
    for (int i = around - 1; i >= 0; --i) sole.push_back({above[std::size_t(i)], {left + 23, 212}});
    shape_.face(coat, sole);
  }

  // A cup that opens forwards and a little outwards.
  void make_ear() {
    struct Row {
      float height, radius;
    };
    constexpr Row rows[] = {{0, 0.024f}, {0.045f, 0.034f}, {0.095f, 0.030f}, {0.130f, 0.017f}, {0.158f, 0.001f}};
    constexpr int around = 6;  // the first is the depth of the cup
    const Vec3 root{0.050f, 1.862f, 1.305f}, up = glm::normalize(Vec3(0.22f, 1, 0.10f));
    const Vec3 ahead = glm::normalize(Vec3(0.55f, -0.1f, 1)), aside = glm::normalize(glm::cross(up, ahead));
    std::vector<int> below;
    float height_below = 0;
    for (const Row& row : rows) {
      std::vector<int> ring;
      for (int i = 0; i < around; ++i) {
        const float turn = 2 * pi * float(i) / around, reach = i ? row.radius : -0.35f * row.radius;
        ring.push_back(shape_.add(root + up * row.height + (ahead * std::cos(turn) + aside * std::sin(turn)) * reach,
                                  {{right_ear, 1}}));
      }
      const auto corner = [&](const std::vector<int>& points, int at, float height, bool inside) {
        const float across = inside ? (at == 0 || at == around ? 226
                                       : at == 1               ? 235
                                                               : 217)
                                    : 237 + 18 * float(at - 1) / (around - 2);
        return Shape::Corner{points[std::size_t(at % around)], {across, 14.5f - 14 * height / 0.158f}};
      };
      for (int i = 0; i < around && !below.empty(); ++i) {
        const bool inside = i == 0 || i == around - 1;
        shape_.face(coat, {corner(below, i, height_below, inside), corner(below, i + 1, height_below, inside),
                           corner(ring, i + 1, row.height, inside), corner(ring, i, row.height, inside)});
      }
      below = ring;
      height_below = row.height;
    }
  }

  // A part of a ball that looks out of the head.
  void make_eye() {
    constexpr float radius = 0.027f;
    constexpr int around = 8;
    const Vec3 middle{0.079f, 1.668f, 1.420f}, out = glm::normalize(Vec3(1, 0.10f, 0.42f));
    const Vec3 level = glm::normalize(Vec3(0, 1, 0) - out * out.y), aside = glm::cross(level, out);
    const Vec3 up = level * 0.72f;  // the lids
    const auto point = [&](float tilt, float turn) {
      const Vec3 away = (aside * std::cos(turn) + up * std::sin(turn)) * std::sin(tilt);
      return shape_.add(middle + (out * std::cos(tilt) + away) * radius, {{head, 1}});
    };
    const int pupil = point(0, 0);
    std::array<std::vector<int>, 2> rings;
    for (int i = 0; i < around; ++i) {
      rings[0].push_back(point(0.6f, 2 * pi * float(i) / around));
      rings[1].push_back(point(1.3f, 2 * pi * float(i) / around));
    }
    const auto corner = [&](std::size_t ring, int at) {
      const float turn = 2 * pi * float(at) / around, reach = ring ? 17.0f : 9.0f;
      return Shape::Corner{rings[ring][std::size_t(at % around)],
                           {18 + reach * std::cos(turn), 236 - reach * std::sin(turn)}};
    };
    for (int i = 0; i < around; ++i) {
      shape_.face(coat, {{pupil, {18, 236}}, corner(0, i + 1), corner(0, i)});
      shape_.face(coat, {corner(0, i), corner(0, i + 1), corner(1, i + 1), corner(1, i)});
    }
  }

  // A sheet of hair: each line runs from the root to the tip, and u grows from line to line.
  void make_hair(const std::vector<std::vector<int>>& lines, float width) {
    for (std::size_t line = 0; line + 1 < lines.size(); ++line)
      for (std::size_t i = 0; i + 1 < lines[line].size(); ++i) {
        const auto corner = [&](std::size_t across, std::size_t down) {
          const float share = float(down) / float(lines[across].size() - 1);
          return Shape::Corner{lines[across][down], {float(across) * width, share * 127}};
        };
        shape_.face(hair, {corner(line, i), corner(line + 1, i), corner(line + 1, i + 1), corner(line, i + 1)});
      }
  }

  // It falls to the right, with a tuft on the other side so that the crest is not bare.
  void make_mane() {
    std::vector<std::vector<int>> right, left;
    const std::size_t first = std::size(trunk_rows) - 4, last = rings_.size() - std::size(head_rows) + 1;
    for (std::size_t ring = first; ring <= last; ++ring) {
      const float full = glm::smoothstep(0.0f, 3.0f, float(ring - first) + 0.6f);
      const auto& crest = shape_.points[std::size_t(rings_[ring][0])];
      const auto& side = shape_.points[std::size_t(rings_[ring][3])];
      const Vec3 root = crest.place + Vec3(0, 0.022f * full, 0);
      const auto line = [&](float way, std::initializer_list<Vec2> steps) {  // down the neck, and off it
        std::vector<int> points{shape_.add(root, crest.carriers)};
        for (const Vec2 step : steps) {
          const Vec3 skin = glm::mix(crest.place, side.place, step.x * full) + Vec3(step.y, 0, 0);
          points.push_back(shape_.add({skin.x * way, skin.y, skin.z - 0.04f * step.x}, crest.carriers));
        }
        return points;
      };
      right.push_back(line(1, {{0.30f, 0.034f}, {0.75f, 0.038f}, {1.25f, 0.026f}}));
      left.push_back(line(-1, {{0.45f, 0.030f}}));
    }
    make_hair(right, 26);
    make_hair(left, 26);
  }

  void make_forelock() {
    std::vector<std::vector<int>> lines;
    for (int i = 0; i <= 3; ++i) {
      const float aside = (float(i) - 1.5f) * 0.02f;
      lines.push_back({});
      const float down = -0.25f * std::abs(aside);  // round the forehead
      for (const Vec3 place : {Vec3(aside, 1.888f, 1.280f), Vec3(aside * 1.6f, 1.870f + down, 1.348f),
                               Vec3(aside * 1.7f, 1.814f + down, 1.410f), Vec3(aside * 1.2f, 1.725f, 1.462f)})
        lines.back().push_back(shape_.add(place, {{head, 1}}));
    }
    make_hair(lines, 14);
  }

  void make_tail() {
    struct Row {
      Vec2 middle;
      float width, depth, bone;
    };
    constexpr Row rows[] = {{{-0.760f, 1.500f}, 0.024f, 0.022f, 0},    {{-0.832f, 1.465f}, 0.038f, 0.034f, 0.3f},
                            {{-0.880f, 1.340f}, 0.052f, 0.042f, 0.9f}, {{-0.902f, 1.120f}, 0.070f, 0.048f, 1.4f},
                            {{-0.900f, 0.880f}, 0.074f, 0.048f, 2},    {{-0.890f, 0.640f}, 0.060f, 0.038f, 2},
                            {{-0.880f, 0.440f}, 0.038f, 0.024f, 2}};
    static constexpr std::array bones{int(tail), tail + 1, tail + 2};
    constexpr int around = 8;
    std::vector<std::vector<int>> lines(around + 1);
    for (const Row& row : rows) {
      for (int i = 0; i < around; ++i) {
        const float turn = 2 * pi * float(i) / around;
        lines[std::size_t(i)].push_back(
            shape_.add({row.width * std::sin(turn), row.middle.y + 0.3f * row.depth * std::cos(turn),
                        row.middle.x + row.depth * std::cos(turn)},
                       carriers_between(row.bone, bones)));
      }
    }
    lines[around] = lines[0];
    make_hair(lines, 32);
  }

  // From the bit to where the rider holds them, seen from both sides.
  void make_reins() {
    constexpr Vec3 bit{0.058f, 1.345f, 1.515f}, hand{0.045f, 1.735f, 0.79f};
    constexpr int steps = 4;
    for (const float side : {1.0f, -1.0f}) {
      std::vector<std::array<int, 2>> line;
      for (int i = 0; i <= steps; ++i) {
        const float share = float(i) / steps, arch = 4 * share * (1 - share);
        Vec3 place = glm::mix(bit, hand, share) + Vec3(0.085f * arch, -0.03f * arch, 0);
        place.x *= side;
        const Shape::Carriers carriers{{head, 1 - share}, {reins, share}};
        line.push_back({shape_.add(place + Vec3(0, 0.009f, 0), carriers), shape_.add(place, carriers)});
        for (const int point : line.back()) shape_.points[std::size_t(point)].normal = glm::normalize(Vec3(side, 1, 0));
      }
      for (int i = 0; i < steps; ++i) {
        const auto corner = [&](int at, int low) {
          return Shape::Corner{line[std::size_t(at)][std::size_t(low)],
                               {101 + 110.0f * float(at) / steps, low ? 11.0f : 3.0f}};
        };
        shape_.face(coat, {corner(i, 0), corner(i + 1, 0), corner(i + 1, 1), corner(i, 1)});
        shape_.face(coat, {corner(i, 1), corner(i + 1, 1), corner(i + 1, 0), corner(i, 0)});
      }
    }
  }

  Shape shape_{2};
  std::vector<std::vector<int>> rings_;
  bool with_reins_;
};

}  // namespace

std::vector<Model::Bone> skeleton() {
  std::vector<Model::Bone> bones(bone_count);
  const auto set = [&](int bone, const char* name, int parent, Vec3 joint) {
    bones[std::size_t(bone)] = {name, parent, joint};
  };
  set(body, "body", -1, {0, 1.2f, 0.1f});
  set(hind, "hindquarters", body, {0, 1.42f, -0.2f});
  set(neck, "neck", body, {0, 1.36f, 0.68f});
  set(neck + 1, "neck middle", neck, {0, 1.52f, 0.94f});
  set(neck + 2, "neck top", neck + 1, {0, 1.64f, 1.12f});
  set(head, "head", neck + 2, {0, 1.79f, 1.27f});
  set(jaw, "jaw", head, {0, 1.58f, 1.36f});
  set(left_ear, "left ear", head, {-0.055f, 1.87f, 1.30f});
  set(right_ear, "right ear", head, {0.055f, 1.87f, 1.30f});
  set(tail, "tail", hind, {0, 1.49f, -0.77f});
  set(tail + 1, "tail middle", tail, {0, 1.30f, -0.885f});
  set(tail + 2, "tail end", tail + 1, {0, 1.02f, -0.90f});
  constexpr const char* names[] = {"left fore", "right fore", "left hind", "right hind"};
  for (int leg = 0; leg < 4; ++leg)
    for (int joint = upper; joint <= hoof; ++joint) {
      const Vec2 place = (leg < left_hind ? fore_joints : hind_joints)[joint];
      const int above = joint > upper ? leg_bone(leg, joint - 1) : leg < left_hind ? int(body) : int(hind);
      set(leg_bone(leg, joint), names[leg], above, {leg % 2 ? 0.14f : -0.14f, place.y, place.x});
    }
  set(reins, "reins", body, {0, 1.75f, 0.55f});
  return bones;
}

const Model& body_model(bool with_reins) {
  if (with_reins) {
    static const Model bridled = Maker(true).make();
    return bridled;
  }
  static const Model bare = Maker(false).make();
  return bare;
}

}  // namespace Horse
