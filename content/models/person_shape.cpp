#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <numbers>
#include <span>

#include "content/models/far_forms.h"
#include "content/models/person.h"
#include "content/models/person_tubes.h"

namespace Person {
namespace {

constexpr float pi = std::numbers::pi_v<float>;
constexpr int close_up = 4;  // the detail that shows ears and fingers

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

float hill(float place, float middle, float reach) {
  const float away = (place - middle) / reach;
  return std::exp(-away * away);
}

// Loose silk: it gathers at the waist, and hangs in curved folds between the arms, more in front than over the back.
float shirt_folds(float along, float turn) {
  const float gathered = hill(along, 0.12f, 0.12f) * std::sin(9 * turn + 7 * along);
  const float hanging =
      hill(along, 0.40f, 0.20f) * std::sin(27 * (along + 0.30f * std::abs(std::cos(turn))) + 1.5f * std::cos(turn));
  return 0.0055f * gathered + (0.0022f + 0.0016f * std::sin(turn)) * hanging;
}

float sleeve_folds(float along, float turn) {
  const float elbow = hill(along, 0.56f, 0.11f) * std::sin(52 * along + 2.2f * std::cos(turn));
  const float cuff = hill(along, 0.90f, 0.07f) * std::sin(7 * turn);
  return 0.0035f * elbow + 0.0025f * cuff;
}

float breeches_folds(float along, float turn) {
  return 0.0045f * hill(along, 0.15f, 0.20f) * std::sin(30 * along + 3 * std::sin(turn)) +
         0.0045f * hill(along, 0.68f, 0.09f) * std::sin(60 * along + 2 * std::cos(turn));
}

// The face is told as it is seen from in front: metres aside and up from the neck's joint, and how far they reach.
struct Feature {
  glm::vec2 from, to;
  float reach, height;
};
constexpr Feature features[] = {
    {{0.000f, 0.130f}, {0.000f, 0.108f}, 0.0085f, 0.007f},   // nose
    {{0.000f, 0.106f}, {0.000f, 0.101f}, 0.0100f, 0.012f},   // its tip
    {{0.011f, 0.098f}, {0.012f, 0.099f}, 0.0065f, 0.005f},   // its wings
    {{0.012f, 0.146f}, {0.046f, 0.147f}, 0.0090f, 0.003f},   // brow
    {{0.020f, 0.130f}, {0.036f, 0.130f}, 0.0120f, -0.005f},  // eye
    {{0.036f, 0.106f}, {0.048f, 0.110f}, 0.0150f, 0.004f},   // cheekbone
    {{0.000f, 0.080f}, {0.014f, 0.079f}, 0.0070f, 0.003f},   // lips
    {{0.000f, 0.063f}, {0.014f, 0.063f}, 0.0070f, -0.002f},  // below them
    {{0.000f, 0.048f}, {0.010f, 0.048f}, 0.0150f, 0.003f},   // chin
};

float feature_at(glm::vec2 place) {
  float sum = 0;
  place.x = std::abs(place.x);
  for (const Feature& one : features) {
    const glm::vec2 way = one.to - one.from, from = place - one.from;
    const float along = glm::clamp(glm::dot(from, way) / std::max(glm::dot(way, way), 1e-9f), 0.0f, 1.0f);
    sum += one.height * hill(glm::distance(from, way * along), 0, one.reach);
  }
  return sum;
}

class Maker : Tubes {
 public:
  Maker(const Posture& posture, int detail) : Tubes(detail), at_(posture) {}

  Shape make() {
    make_trunk();
    make_head();
    for (const int side : {left, right}) {
      make_arm(side);
      make_leg(side);
    }
    shape_.smooth_normals();
    return shape_;
  }

  Model finish(Shape shape) {
    shape_ = std::move(shape);
    make_tool();
    Model model;
    shape_.write(model, std::array{128.0f});
    model.bones = skeleton(at_);
    return model;
  }

 private:
  // At a right angle to the spine.
  static Vec3 forward(Vec3 up) { return glm::normalize(glm::cross(Vec3(1, 0, 0), up)); }

  void make_trunk() {
    const Vec3 spine = at_.chest - at_.hips, ahead = forward(spine), across{1, 0, 0};
    const auto on = [&](float share, float out) { return at_.hips + spine * share + ahead * out; };
    const auto throat = [&](float share) { return glm::mix(at_.chest, at_.neck, share) - ahead * 0.004f; };
    const Shape::Carriers up{{chest, 1}};
    tube({{on(-0.03f, 0), 0.128f, 0.092f, {{pelvis, 1}}, 63},
          {on(0.04f, -0.005f), 0.147f, 0.108f, {{pelvis, 1}}, 60},
          {on(0.20f, -0.01f), 0.142f, 0.102f, {{pelvis, 0.7f}, {chest, 0.3f}}, 53},
          {on(0.45f, -0.02f), 0.142f, 0.098f, {{chest, 0.7f}, {pelvis, 0.3f}}, 40},
          {on(0.72f, -0.02f), 0.158f, 0.102f, up, 26},
          {on(0.91f, -0.015f), 0.176f, 0.092f, up, 15},
          {on(1.025f, 0.006f), 0.170f, 0.074f, up, 8},
          {on(1.10f, 0.004f), 0.104f, 0.062f, up, 4},
          {throat(0.75f), 0.058f, 0.056f, up, 2}},
         across, ahead, 12, {48.8f, 127.2f, 0.32f, false, shirt_folds}, detail_);
    tube({{throat(0.42f), 0.078f, 0.070f, up, 5},
          {throat(0.80f), 0.068f, 0.064f, up, 3},
          {throat(1.15f), 0.064f, 0.062f, up, 1},
          {throat(1.12f), 0.056f, 0.054f, up, 1}},
         across, ahead, 12, {48.8f, 127.2f, 0.32f, false}, detail_ == close_up ? 2 : 1);
    tube({{on(0.10f, 0), 0.130f, 0.092f, {{pelvis, 1}}, 89},
          {on(-0.10f, -0.005f), 0.142f, 0.104f, {{pelvis, 1}}, 92},
          {on(-0.27f, 0), 0.112f, 0.088f, {{pelvis, 1}}, 96}},
         across, ahead, 12, {12.5f, 35.5f, 0.1f});
  }

  void make_head() {
    const Vec3 up = glm::normalize(at_.crown - at_.neck), ahead = forward(up), across{1, 0, 0};
    const auto on = [&](float height, float out) { return at_.neck + up * height + ahead * out; };
    const Shape::Carriers carried{{head, 1}};
    const std::size_t first = shape_.points.size();
    tube({{on(-0.050f, -0.010f), 0.050f, 0.054f, {{chest, 0.6f}, {head, 0.4f}}, 87.5f},
          {on(0.012f, -0.006f), 0.053f, 0.052f, carried, 86.6f},
          {on(0.036f, 0.008f), 0.066f, 0.057f, carried, 84.9f},
          {on(0.052f, 0.013f), 0.078f, 0.065f, carried, 82.2f},
          {on(0.076f, 0.014f), 0.083f, 0.072f, carried, 78.6f},
          {on(0.104f, 0.011f), 0.087f, 0.074f, carried, 74.4f},
          {on(0.132f, 0.009f), 0.090f, 0.077f, carried, 70.2f},
          {on(0.158f, 0.008f), 0.092f, 0.079f, carried, 66.3f},
          {on(0.200f, 0.004f), 0.090f, 0.076f, carried, 64.5f}},
         -ahead, -across, 12, {0.2f, 35.8f, 0.12f, false, {}, true}, detail_);
    if (detail_ > 1)
      for (std::size_t i = first; i < shape_.points.size(); ++i) {
        Vec3& place = shape_.points[i].place;
        const Vec3 from = place - at_.neck;
        const float in_front = glm::smoothstep(0.02f, 0.06f, glm::dot(from, ahead));
        place += ahead * (in_front * feature_at({from.x, glm::dot(from, up)}));
      }
    if (detail_ == close_up)
      for (const float side : {-1.0f, 1.0f})
        make_ear(on(0.118f, -0.002f) + across * (0.075f * side), up, across * side);
    make_cap(on(0.180f, 0.002f), up, ahead);
  }

  void make_ear(Vec3 middle, Vec3 up, Vec3 out) {
    const auto ring = [&](float height, float away, float width) {
      return Ring{middle + up * height + out * away, 0.6f * width, width, {{head, 1}}, 100};
    };
    tube({ring(-0.026f, -0.002f, 0.005f), ring(-0.010f, 0.003f, 0.011f), ring(0.010f, 0.007f, 0.015f),
          ring(0.024f, 0.007f, 0.010f)},
         out, forward(up), 4, {3, 9});
  }

  void make_cap(Vec3 middle, Vec3 up, Vec3 ahead) {
    const int finer = std::min(detail_, 2), around = 12 * finer, rows = 3 * finer;
    const Shape::Carriers carried{{head, 1}};
    std::vector<std::vector<int>> rings(std::size_t(rows) + 1);
    // Its picture shows it from above, with the front at the bottom: his right side is on the left.
    const auto uv = [](float reach, float turn) {
      return Vec2(24 - 23 * reach * std::cos(turn), 24 + 23 * reach * std::sin(turn));
    };
    const auto add = [&](Vec3 place, float gloss) {
      const int point = shape_.add(place, carried);
      shape_.points.back().gloss = gloss;
      return point;
    };
    const int top = add(middle + up * 0.112f, 0.45f);
    for (int row = 1; row <= rows; ++row)
      for (int k = 0; k < around; ++k) {
        const float turn = 2 * pi * float(k) / float(around), tilt = 1.72f * float(row) / float(rows);
        const Vec3 out = Vec3(1, 0, 0) * (std::cos(turn) * 0.093f) + ahead * (std::sin(turn) * 0.114f);
        rings[std::size_t(row)].push_back(add(middle + out * std::sin(tilt) + up * (std::cos(tilt) * 0.112f), 0.45f));
      }
    const auto corner = [&](int row, int k) {
      return Shape::Corner{rings[std::size_t(row)][std::size_t(k % around)],
                           uv(float(row) / float(rows), 2 * pi * float(k) / float(around))};
    };
    for (int k = 0; k < around; ++k) {
      shape_.face(0, {{top, {24, 24}}, corner(1, k + 1), corner(1, k)});
      for (int row = 1; row < rows; ++row)
        shape_.face(0, {corner(row, k), corner(row, k + 1), corner(row + 1, k + 1), corner(row + 1, k)});
    }
    const int below = add(middle - up * 0.018f, 0);
    for (int k = 0; k < around; ++k) shape_.face(0, {{below, {20, 87}}, corner(rows, k), corner(rows, k + 1)});
    // The peak, seen from above and from below.
    const int from = around / 12, to = 5 * around / 12;
    std::vector<int> edge;
    for (int k = from; k <= to; ++k) {
      const float turn = 2 * pi * float(k) / float(around);
      const Vec3 out = Vec3(1, 0, 0) * (std::cos(turn) * 0.096f) + ahead * (std::sin(turn) * 0.118f);
      const float reach = 1 + 0.34f * std::pow(std::sin(turn), 3.0f);
      edge.push_back(add(middle + out * reach - up * 0.020f, 0.3f));
    }
    for (int k = from; k < to; ++k) {
      const auto left = [&](int at) { return 48 * (1 - 2 * float(at) / float(around)); };
      const auto rim = [&](int at) { return Shape::Corner{rings[std::size_t(rows)][std::size_t(at)], {left(at), 51}}; };
      const auto tip = [&](int at) { return Shape::Corner{edge[std::size_t(at - from)], {left(at), 61}}; };
      shape_.face(0, {rim(k), rim(k + 1), tip(k + 1), tip(k)});
      shape_.face(0, {tip(k), tip(k + 1), rim(k + 1), rim(k)});
    }
  }

  void make_arm(int side) {
    const Vec3 shoulder = mirrored(at_.arm[0], side), elbow = mirrored(at_.arm[1], side),
               wrist = mirrored(at_.arm[2], side);
    const Vec3 inwards = mirrored({-1, 0, 0}, side), over = glm::normalize(glm::cross(elbow - shoulder, inwards));
    const int upper = arm(side), lower = arm(side, 1), hand = arm(side, 2);
    // A ball about the joint stays a ball however the arm turns.
    const Vec3 down = glm::normalize(elbow - shoulder);
    tube({{shoulder - down * 0.036f + inwards * 0.022f, 0.020f, 0.022f, {{upper, 1}}, 65},
          {shoulder - down * 0.016f + inwards * 0.009f, 0.046f, 0.052f, {{upper, 1}}, 69},
          {glm::mix(shoulder, elbow, 0.14f), 0.054f, 0.057f, {{upper, 1}}, 78},
          {glm::mix(shoulder, elbow, 0.86f), 0.048f, 0.050f, {{upper, 0.85f}, {lower, 0.15f}}, 96},
          {glm::mix(elbow, wrist, 0.10f), 0.047f, 0.049f, {{lower, 0.8f}, {upper, 0.2f}}, 104},
          {glm::mix(elbow, wrist, 0.60f), 0.043f, 0.044f, {{lower, 1}}, 117},
          {glm::mix(elbow, wrist, 0.88f), 0.034f, 0.036f, {{lower, 1}}, 124},
          {glm::mix(elbow, wrist, 0.93f), 0.028f, 0.030f, {{lower, 1}}, 125.5f},
          {glm::mix(elbow, wrist, 1.00f), 0.030f, 0.032f, {{lower, 1}}, 127}},
         inwards, over, 8, {36, 128, 0.32f, true, sleeve_folds}, detail_);
    const Vec3 on = glm::normalize(wrist - elbow);
    if (detail_ == close_up) return make_fist(hand, wrist, on, glm::normalize(inwards - on * glm::dot(inwards, on)));
    tube({{wrist - on * 0.025f, 0.020f, 0.026f, {{hand, 1}}, 90},
          {wrist + on * 0.030f, 0.021f, 0.040f, {{hand, 1}}, 98},
          {wrist + on * 0.062f, 0.024f, 0.041f, {{hand, 1}}, 104},
          {wrist + on * 0.082f, 0.019f, 0.034f, {{hand, 1}}, 108}},
         inwards, over, 6, {1, 11});
  }

  // Four fingers close round the rein, one above the other, and the thumb lies on top.
  void make_fist(int hand, Vec3 wrist, Vec3 on, Vec3 in) {
    const Vec3 across = glm::cross(on, in), up = across.y > 0 ? across : -across;
    const auto ring = [&](Vec3 place, float width, float depth) {
      return Ring{wrist + in * place.x + up * place.y + on * place.z, width, depth, {{hand, 1}}, 100};
    };
    const Dress skin{3, 9};
    tube({ring({0, 0, -0.025f}, 0.019f, 0.024f), ring({-0.002f, 0, 0.008f}, 0.018f, 0.027f),
          ring({-0.010f, 0, 0.040f}, 0.017f, 0.039f), ring({-0.015f, 0, 0.068f}, 0.013f, 0.040f)},
         in, up, 6, skin);
    constexpr float sizes[] = {0.88f, 0.98f, 1.05f, 1};  // from the little finger up
    for (int finger = 0; finger < 4; ++finger) {
      const float size = sizes[finger], y = 0.0205f * (float(finger) - 1.5f), radius = 0.0098f * size;
      tube({ring({-0.017f, 0.9f * y, 0.052f}, radius, radius), ring({-0.016f, y, 0.080f * size}, 0.012f, radius),
            ring({0.016f, y, 0.094f * size}, radius, radius), ring({0.032f, y, 0.070f * size}, radius, radius),
            ring({0.022f, y, 0.048f}, 0.008f, 0.008f)},
           in, up, 3, skin);
    }
    tube({ring({0.002f, 0.012f, 0.008f}, 0.015f, 0.015f), ring({0.012f, 0.036f, 0.038f}, 0.013f, 0.013f),
          ring({0.014f, 0.049f, 0.064f}, 0.011f, 0.010f), ring({0.015f, 0.047f, 0.088f}, 0.010f, 0.008f)},
         in, up, 4, skin);
  }

  void make_leg(int side) {
    const Vec3 hip = mirrored(at_.leg[0], side), knee = mirrored(at_.leg[1], side), ankle = mirrored(at_.leg[2], side),
               toes = mirrored(at_.toes, side);
    const Vec3 inwards = mirrored({-1, 0, 0}, side), over = glm::normalize(glm::cross(knee - hip, inwards));
    const int thigh = leg(side), shin = leg(side, 1), foot = leg(side, 2);
    const Vec3 above = hip - glm::normalize(knee - hip) * 0.05f;
    tube({{above, 0.062f, 0.070f, {{pelvis, 0.8f}, {thigh, 0.2f}}, 94},
          {glm::mix(hip, knee, 0.15f), 0.070f, 0.078f, {{thigh, 0.8f}, {pelvis, 0.2f}}, 97},
          {glm::mix(hip, knee, 0.50f), 0.062f, 0.069f, {{thigh, 1}}, 103},
          {glm::mix(hip, knee, 0.90f), 0.050f, 0.054f, {{thigh, 0.8f}, {shin, 0.2f}}, 109},
          {glm::mix(knee, ankle, 0.07f), 0.048f, 0.052f, {{shin, 0.8f}, {thigh, 0.2f}}, 110.5f},
          {glm::mix(knee, ankle, 0.22f), 0.042f, 0.046f, {{shin, 1}}, 111.5f}},
         inwards, over, 8, {12.5f, 35.5f, 0.1f, false, breeches_folds}, detail_);
    tube({{glm::mix(knee, ankle, 0.16f), 0.044f, 0.048f, {{shin, 1}}, 112.5f},
          {glm::mix(knee, ankle, 0.10f), 0.056f, 0.060f, {{shin, 1}}, 113},
          {glm::mix(knee, ankle, 0.15f), 0.057f, 0.061f, {{shin, 1}}, 113.5f},
          {glm::mix(knee, ankle, 0.35f), 0.052f, 0.058f, {{shin, 1}}, 116},
          {glm::mix(knee, ankle, 0.85f), 0.037f, 0.040f, {{shin, 1}}, 121},
          {ankle, 0.038f, 0.042f, {{foot, 0.5f}, {shin, 0.5f}}, 123}},
         inwards, over, 8, {0, 36, 0.8f});
    const Vec3 on = glm::normalize(toes - ankle),
               sole = glm::normalize(glm::cross(on, inwards)) * (side == right ? 1.0f : -1.0f);
    tube({{ankle - on * 0.055f + sole * 0.035f, 0.026f, 0.030f, {{foot, 1}}, 124},
          {ankle - on * 0.010f + sole * 0.030f, 0.034f, 0.042f, {{foot, 1}}, 125},
          {ankle + on * 0.085f + sole * 0.046f, 0.040f, 0.026f, {{foot, 1}}, 126},
          {ankle + on * 0.160f + sole * 0.054f, 0.024f, 0.016f, {{foot, 1}}, 127}},
         inwards, sole, 6, {0, 36, 0.8f});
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
           across, over, 4, {2, 6}, 1);
    else if (kind == Tool::rope)
      tube({{hand, 0.008f, 0.008f, {{arm(right, 2), 1}}, 114},
            {hand + way * 0.5f - Vec3(0, 0.06f, 0), 0.007f, 0.007f, {{arm(right, 2), 0.5f}, {tool_end, 0.5f}}, 114},
            {end, 0.007f, 0.007f, {{tool_end, 1}}, 114}},
           across, over, 4, {2, 6}, 1);
    else
      tube({{hand - Vec3(0, 0.05f, 0), 0.05f, 0.022f, {{tool, 1}}, 113},
            {hand + Vec3(0, 0.05f, 0), 0.05f, 0.022f, {{tool, 1}}, 113}},
           {0, 0, 1}, {1, 0, 0}, 8, {8, 12}, 1);
    for (std::size_t i = first; i < shape_.points.size(); ++i) {
      const Vec3 from = shape_.points[i].place,
                 on_way = hand + way * glm::clamp(glm::dot(from - hand, way) / glm::dot(way, way), 0.0f, 1.0f);
      shape_.points[i].normal = glm::distance(from, on_way) > 1e-4f ? glm::normalize(from - on_way) : Vec3(0, 1, 0);
    }
  }

  const Posture& at_;
};

}  // namespace

Model body_model(const Posture& posture, int finest) {
  const Shape outline = Maker(posture, 1).make();
  Model model;
  for (int detail = 1; detail <= finest; detail *= 2) {
    Maker maker(posture, detail);
    Shape shape = detail == 1 ? outline : maker.make();
    shape.shade(0.5f, outline);
    Model finer = maker.finish(std::move(shape));
    if (detail == 1)
      add_far_forms(finer, {.count = 4, .for_shadows = 3});
    else
      finer.far = std::make_shared<Model>(std::move(model));
    model = std::move(finer);
  }
  return model;
}

}  // namespace Person
