#include "content/models/person.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <glm/gtc/matrix_transform.hpp>
#define GLM_ENABLE_EXPERIMENTAL
#include <glm/gtx/euler_angles.hpp>
#include <glm/gtx/quaternion.hpp>
#include <numbers>

#include "content/models/shape.h"

namespace Person {
namespace {

constexpr float pi = std::numbers::pi_v<float>;

Vec3 mirrored(Vec3 place, int side) { return side == right ? place : Vec3(-place.x, place.y, place.z); }

// A ring of a tube: where, half its width along the first direction and along the second, and its place in the picture.
struct Ring {
  Vec3 middle;
  float width, depth;
  Shape::Carriers carriers;
  float v;
};

Vec3 grip(const Posture& at, int side) {
  return mirrored(at.arm[2] + glm::normalize(at.arm[2] - at.arm[1]) * 0.045f, side);
}

std::vector<Model::Bone> skeleton(const Posture& at) {
  std::vector<Model::Bone> bones(bone_count);
  const auto set = [&](int bone, const char* name, int parent, Vec3 joint) {
    bones[std::size_t(bone)] = {name, parent, joint};
  };
  set(ground, "ground", -1, {0, 1.2f, 0.1f});
  set(pelvis, "pelvis", ground, at.hips);
  set(chest, "chest", pelvis, glm::mix(at.hips, at.chest, 0.35f));
  set(head, "head", chest, at.neck);
  for (const int side : {left, right})
    for (int joint = 0; joint < 3; ++joint) {
      set(arm(side, joint), side == left ? "left arm" : "right arm", joint ? arm(side, joint - 1) : int(chest),
          mirrored(at.arm[std::size_t(joint)], side));
      set(leg(side, joint), side == left ? "left leg" : "right leg", joint ? leg(side, joint - 1) : int(pelvis),
          mirrored(at.leg[std::size_t(joint)], side));
    }
  set(tool, "tool", ground, grip(at, right));
  set(tool_end, "end of the rope", ground, at.tool_end);
  return bones;
}

class Maker {
 public:
  explicit Maker(const Posture& posture) : at_(posture) {}

  Model make() {
    make_trunk();
    make_head();
    for (const int side : {left, right}) {
      make_arm(side);
      make_leg(side);
    }
    shape_.smooth_normals();
    shape_.shade(0.5f);
    make_tool();
    Model model;
    shape_.write(model, std::array{128.0f});
    model.bones = skeleton(at_);
    return model;
  }

 private:
  struct Chart {
    float left, right;
  };

  // Each ring lies across the way to the next, without a twist. `first` is where the picture's left edge lies; the ring
  // goes from there over `second`.
  void tube(const std::vector<Ring>& rings, Vec3 first, Vec3 second, int around, Chart chart, bool closed = true) {
    std::vector<int> last;
    Vec3 way{}, one = first;
    bool turned = false;
    for (std::size_t i = 0; i < rings.size(); ++i) {
      const Ring& ring = rings[i];
      way = glm::normalize(rings[std::min(i + 1, rings.size() - 1)].middle - rings[i ? i - 1 : 0].middle);
      one = glm::normalize(one - way * glm::dot(one, way));
      Vec3 other = glm::cross(way, one);
      if (i == 0) turned = glm::dot(other, second) < 0;
      if (turned) other = -other;
      std::vector<int> points;
      for (int k = 0; k < around; ++k) {
        const float turn = 2 * pi * float(k) / float(around);
        points.push_back(shape_.add(
            ring.middle + one * (std::cos(turn) * ring.width) + other * (std::sin(turn) * ring.depth), ring.carriers));
      }
      const auto corner = [&](const std::vector<int>& from, int k, float v) {
        return Shape::Corner{from[std::size_t(k % around)],
                             {glm::mix(chart.left, chart.right, float(k) / float(around)), v}};
      };
      for (int k = 0; k < around && i; ++k) {
        const float v = rings[i - 1].v;
        if (turned)
          shape_.face(0, {corner(last, k, v), corner(points, k, ring.v), corner(points, k + 1, ring.v),
                          corner(last, k + 1, v)});
        else
          shape_.face(0, {corner(last, k, v), corner(last, k + 1, v), corner(points, k + 1, ring.v),
                          corner(points, k, ring.v)});
      }
      last = points;
    }
    if (!closed) return;
    const int tip = shape_.add(rings.back().middle + way * (0.25f * std::min(rings.back().width, rings.back().depth)),
                               rings.back().carriers);
    for (int k = 0; k < around; ++k) {
      const auto corner = [&](int number, float share) {
        return Shape::Corner{number, {glm::mix(chart.left, chart.right, share / float(around)), rings.back().v}};
      };
      const auto a = corner(last[std::size_t(k)], float(k)),
                 b = corner(last[std::size_t((k + 1) % around)], float(k + 1));
      const auto middle = corner(tip, float(k) + 0.5f);
      shape_.face(0, turned ? std::vector{a, middle, b} : std::vector{a, b, middle});
    }
  }

  void make_trunk() {
    const Vec3 spine = at_.chest - at_.hips, ahead = forward(spine), across{1, 0, 0};
    const auto on = [&](float share, float out) { return at_.hips + spine * share + ahead * out; };
    const Vec3 collar = glm::mix(at_.chest, at_.neck, 0.75f);
    tube({{on(-0.02f, 0), 0.150f, 0.108f, {{pelvis, 1}}, 63},
          {on(0.18f, -0.01f), 0.142f, 0.104f, {{pelvis, 0.7f}, {chest, 0.3f}}, 54},
          {on(0.45f, -0.02f), 0.146f, 0.106f, {{chest, 0.7f}, {pelvis, 0.3f}}, 40},
          {on(0.72f, -0.02f), 0.168f, 0.112f, {{chest, 1}}, 26},
          {on(0.93f, -0.015f), 0.178f, 0.098f, {{chest, 1}}, 14},
          {on(1.05f, -0.01f), 0.135f, 0.080f, {{chest, 1}}, 7},
          {collar, 0.062f, 0.060f, {{chest, 1}}, 1}},
         across, ahead, 12, {48.8f, 127.2f}, false);
    tube({{on(0.10f, 0), 0.146f, 0.106f, {{pelvis, 1}}, 89},
          {on(-0.10f, -0.005f), 0.162f, 0.122f, {{pelvis, 1}}, 92},
          {on(-0.27f, 0), 0.125f, 0.105f, {{pelvis, 1}}, 96}},
         across, ahead, 12, {12.5f, 35.5f});
  }

  // At a right angle to the spine.
  static Vec3 forward(Vec3 up) { return glm::normalize(glm::cross(Vec3(1, 0, 0), up)); }

  void make_head() {
    const Vec3 up = glm::normalize(at_.crown - at_.neck), ahead = forward(up), across{1, 0, 0};
    const auto on = [&](float height, float out) { return at_.neck + up * height + ahead * out; };
    const Shape::Carriers carried{{head, 1}};
    tube({{on(-0.05f, -0.01f), 0.050f, 0.050f, {{chest, 0.6f}, {head, 0.4f}}, 87.5f},
          {on(0.045f, 0.005f), 0.047f, 0.052f, carried, 84},
          {on(0.065f, 0.025f), 0.050f, 0.074f, carried, 81},
          {on(0.105f, 0.018f), 0.066f, 0.088f, carried, 75},
          {on(0.150f, 0.012f), 0.070f, 0.092f, carried, 68},
          {on(0.185f, 0.010f), 0.070f, 0.090f, carried, 64.5f}},
         -ahead, -across, 12, {0, 36}, false);
    make_cap(on(0.155f, 0.005f), up, ahead);
  }

  void make_cap(Vec3 middle, Vec3 up, Vec3 ahead) {
    constexpr int around = 12, rows = 3;
    const Shape::Carriers carried{{head, 1}};
    std::vector<std::vector<int>> rings(rows + 1);
    const auto uv = [](float reach, float turn) {
      return Vec2(24 + 23 * reach * std::cos(turn), 24 + 23 * reach * std::sin(turn));
    };
    const int top = shape_.add(middle + up * 0.122f, carried);
    for (int row = 1; row <= rows; ++row)
      for (int k = 0; k < around; ++k) {
        const float turn = 2 * pi * float(k) / around, tilt = (row == rows ? 1.72f : 0.55f * float(row));
        const Vec3 out = Vec3(1, 0, 0) * (std::cos(turn) * 0.094f) + ahead * (std::sin(turn) * 0.116f);
        rings[std::size_t(row)].push_back(
            shape_.add(middle + out * std::sin(tilt) + up * (std::cos(tilt) * 0.122f), carried));
      }
    const auto corner = [&](int row, int k) {
      return Shape::Corner{rings[std::size_t(row)][std::size_t(k % around)],
                           uv(float(row) / rows, 2 * pi * float(k) / around)};
    };
    for (int k = 0; k < around; ++k) {
      shape_.face(0, {{top, {24, 24}}, corner(1, k + 1), corner(1, k)});
      for (int row = 1; row < rows; ++row)
        shape_.face(0, {corner(row, k), corner(row, k + 1), corner(row + 1, k + 1), corner(row + 1, k)});
    }
    // The peak, seen from above and from below.
    std::vector<int> edge;
    for (int k = 1; k <= 5; ++k) {
      const float turn = 2 * pi * float(k) / around;
      const Vec3 out = Vec3(1, 0, 0) * (std::cos(turn) * 0.098f) + ahead * (std::sin(turn) * 0.120f);
      const float reach = 1 + 0.55f * std::pow(std::sin(turn), 3.0f);
      edge.push_back(shape_.add(middle + out * reach - up * 0.022f, carried));
    }
    for (int k = 1; k < 5; ++k) {
      const auto rim = [&](int at) { return Shape::Corner{rings[rows][std::size_t(at)], {48 - 8 * float(at), 51}}; };
      const auto tip = [&](int at) { return Shape::Corner{edge[std::size_t(at) - 1], {48 - 8 * float(at), 61}}; };
      shape_.face(0, {rim(k), rim(k + 1), tip(k + 1), tip(k)});
      shape_.face(0, {tip(k), tip(k + 1), rim(k + 1), rim(k)});
    }
  }

  void make_arm(int side) {
    const Vec3 shoulder = mirrored(at_.arm[0], side), elbow = mirrored(at_.arm[1], side),
               wrist = mirrored(at_.arm[2], side);
    const Vec3 inwards = mirrored({-1, 0, 0}, side), over = glm::normalize(glm::cross(elbow - shoulder, inwards));
    const int upper = arm(side), lower = arm(side, 1), hand = arm(side, 2);
    const Vec3 collar = glm::mix(shoulder, at_.chest, 0.45f);
    tube({{collar, 0.050f, 0.058f, {{chest, 1}}, 65},
          {shoulder, 0.060f, 0.064f, {{upper, 0.6f}, {chest, 0.4f}}, 70},
          {glm::mix(shoulder, elbow, 0.45f), 0.050f, 0.052f, {{upper, 1}}, 84},
          {glm::mix(shoulder, elbow, 0.86f), 0.044f, 0.046f, {{upper, 0.85f}, {lower, 0.15f}}, 96},
          {glm::mix(elbow, wrist, 0.10f), 0.043f, 0.045f, {{lower, 0.8f}, {upper, 0.2f}}, 104},
          {glm::mix(elbow, wrist, 0.55f), 0.039f, 0.040f, {{lower, 1}}, 116},
          {glm::mix(elbow, wrist, 0.97f), 0.029f, 0.031f, {{lower, 1}}, 127}},
         inwards, over, 8, {36, 128});
    const Vec3 on = glm::normalize(wrist - elbow);
    tube({{wrist - on * 0.015f, 0.018f, 0.024f, {{hand, 1}}, 90},
          {wrist + on * 0.035f, 0.021f, 0.040f, {{hand, 1}}, 98},
          {wrist + on * 0.080f, 0.019f, 0.036f, {{hand, 1}}, 108}},
         inwards, over, 6, {1, 11});
  }

  void make_leg(int side) {
    const Vec3 hip = mirrored(at_.leg[0], side), knee = mirrored(at_.leg[1], side), ankle = mirrored(at_.leg[2], side),
               toes = mirrored(at_.toes, side);
    const Vec3 inwards = mirrored({-1, 0, 0}, side), over = glm::normalize(glm::cross(knee - hip, inwards));
    const int thigh = leg(side), shin = leg(side, 1), foot = leg(side, 2);
    const Vec3 above = hip - glm::normalize(knee - hip) * 0.05f;
    tube({{above, 0.070f, 0.080f, {{pelvis, 0.8f}, {thigh, 0.2f}}, 94},
          {glm::mix(hip, knee, 0.15f), 0.080f, 0.090f, {{thigh, 0.8f}, {pelvis, 0.2f}}, 97},
          {glm::mix(hip, knee, 0.50f), 0.068f, 0.076f, {{thigh, 1}}, 103},
          {glm::mix(hip, knee, 0.90f), 0.052f, 0.056f, {{thigh, 0.8f}, {shin, 0.2f}}, 109},
          {glm::mix(knee, ankle, 0.10f), 0.049f, 0.053f, {{shin, 0.8f}, {thigh, 0.2f}}, 111.5f}},
         inwards, over, 8, {12.5f, 35.5f}, false);
    tube({{glm::mix(knee, ankle, 0.08f), 0.044f, 0.048f, {{shin, 0.8f}, {thigh, 0.2f}}, 112.5f},
          {glm::mix(knee, ankle, 0.11f), 0.053f, 0.057f, {{shin, 0.85f}, {thigh, 0.15f}}, 113},
          {glm::mix(knee, ankle, 0.35f), 0.052f, 0.058f, {{shin, 1}}, 116},
          {glm::mix(knee, ankle, 0.85f), 0.037f, 0.040f, {{shin, 1}}, 121},
          {ankle, 0.038f, 0.042f, {{foot, 0.5f}, {shin, 0.5f}}, 123}},
         inwards, over, 8, {0, 36});
    const Vec3 on = glm::normalize(toes - ankle),
               sole = glm::normalize(glm::cross(on, inwards)) * (side == right ? 1.0f : -1.0f);
    tube({{ankle - on * 0.055f + sole * 0.035f, 0.026f, 0.030f, {{foot, 1}}, 124},
          {ankle - on * 0.010f + sole * 0.030f, 0.034f, 0.042f, {{foot, 1}}, 125},
          {ankle + on * 0.085f + sole * 0.046f, 0.040f, 0.026f, {{foot, 1}}, 126},
          {ankle + on * 0.160f + sole * 0.054f, 0.024f, 0.016f, {{foot, 1}}, 127}},
         inwards, sole, 6, {0, 36});
  }

  // The leathers that hang from the saddle, seen from both sides.
  void make_stirrups() {
    for (const int side : {left, right}) {
      std::array<std::array<Shape::Corner, 2>, 2> strap;
      const std::array ends{Vec3(0.22f, 1.46f, 0.27f), at_.leg[2] + Vec3(0, 0, 0.03f)};
      for (std::size_t end = 0; end < 2; ++end)
        for (std::size_t edge = 0; edge < 2; ++edge) {
          const Vec3 place = ends[end] + Vec3(0.01f, 0, edge ? 0.014f : -0.014f);
          strap[end][edge] = {shape_.add(mirrored(place, side), {{ground, 1}}), {3, 114}};
          shape_.points.back().normal = mirrored({1, 0, 0}, side);
        }
      shape_.face(0, {strap[0][0], strap[0][1], strap[1][1], strap[1][0]});
      shape_.face(0, {strap[0][0], strap[1][0], strap[1][1], strap[0][1]});
    }
  }

  void make_tool() {
    const Tool kind = at_.tool;
    const Vec3 hand = grip(at_, right), end = at_.tool_end, way = end - hand;
    if (kind == Tool::whip) make_stirrups();
    const Vec3 across = glm::normalize(glm::cross(way, Vec3(0.3f, 0.2f, 1)));
    const std::size_t first = shape_.points.size();
    const Vec3 over = glm::cross(way, across);
    if (kind == Tool::whip)
      tube({{hand - way * 0.15f, 0.008f, 0.008f, {{tool, 1}}, 124},
            {hand, 0.009f, 0.009f, {{tool, 1}}, 125},
            {end - way * 0.15f, 0.005f, 0.005f, {{tool, 1}}, 125},
            {end, 0.004f, 0.022f, {{tool, 1}}, 126}},
           across, over, 4, {2, 6});
    else if (kind == Tool::rope)
      tube({{hand, 0.008f, 0.008f, {{arm(right, 2), 1}}, 114},
            {hand + way * 0.5f - Vec3(0, 0.06f, 0), 0.007f, 0.007f, {{arm(right, 2), 0.5f}, {tool_end, 0.5f}}, 114},
            {end, 0.007f, 0.007f, {{tool_end, 1}}, 114}},
           across, over, 4, {2, 6});
    else
      tube({{hand - Vec3(0, 0.05f, 0), 0.05f, 0.022f, {{tool, 1}}, 113},
            {hand + Vec3(0, 0.05f, 0), 0.05f, 0.022f, {{tool, 1}}, 113}},
           {0, 0, 1}, {1, 0, 0}, 8, {8, 12});
    for (std::size_t i = first; i < shape_.points.size(); ++i) {
      const Vec3 from = shape_.points[i].place,
                 on_way = hand + way * glm::clamp(glm::dot(from - hand, way) / glm::dot(way, way), 0.0f, 1.0f);
      shape_.points[i].normal = glm::distance(from, on_way) > 1e-4f ? glm::normalize(from - on_way) : Vec3(0, 1, 0);
    }
  }

  const Posture& at_;
  Shape shape_{1};
};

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

Model body_model(const Posture& posture) { return Maker(posture).make(); }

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
