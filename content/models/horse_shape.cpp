/*
 * Builds the horse's skin, hair and optional reins as a mesh tied to a skeleton. Tables of
 * cross-sections become rings of points; neighbouring rings are joined by faces, first for the
 * trunk, neck and head, then for two legs that grow from holes in the trunk. Only the right half
 * is modelled and then mirrored, so the ear and eye must exist before that step. The finishing
 * step adds relief to a copy of this coarse skin, then hair and reins, and writes the model. Point
 * numbers kept per ring link the steps, so the order of rows and rings matters throughout.
 */
#include "content/models/horse_shape.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <memory>
#include <numbers>

#include "content/models/far_forms.h"
#include "content/models/horse_bones.h"
#include "content/models/horse_hair.h"
#include "content/models/shape.h"

namespace Horse {
namespace {

// These values number the two surfaces of shape_ and index model.surfaces, so their order must
// agree with the two numbers that finish hands to write: first the coat, then the hair.
enum Surface { coat, hair };

constexpr float pi = std::numbers::pi_v<float>;

// ---- trunk, neck and head: one tube from the buttocks to the lips, each section from its top to its bottom

struct BodyRow {
  // Its places are z and y in metres, z forwards and y up. A width of 0 marks the closed end of a
  // tube.
  Section section;
  // The whole part picks a bone and the fraction is the share of the next one: 1.35 is 0.65 body
  // and 0.35 neck.
  float bone;  // 0 hindquarters, 1 body, 2 to 4 neck, 5 head, and between
  float u;     // where it lies in its chart
};
// The order is from back to front, and row numbers are used elsewhere: the leg holes start at rows
// 1 and 10, and the mane begins four rows before the end. Inserting a row means adjusting those.
constexpr BodyRow trunk_rows[] = {
    {{{-0.775f, 1.475f}, {-0.735f, 1.060f}, 0.00f, 0.5f, 2, 2, 0.015f}, 0, 256},
    {{{-0.765f, 1.505f}, {-0.705f, 0.970f}, 0.150f, 0.52f, 2.0f, 3.2f, 0.080f}, 0, 249},
    {{{-0.690f, 1.550f}, {-0.595f, 0.955f}, 0.228f, 0.60f, 1.75f, 4.0f, 0.045f}, 0, 240},
    {{{-0.570f, 1.583f}, {-0.480f, 0.965f}, 0.265f, 0.58f, 1.7f, 4.0f}, 0.05f, 226},
    {{{-0.430f, 1.600f}, {-0.370f, 0.985f}, 0.268f, 0.50f, 1.75f, 3.0f}, 0.2f, 211},
    {{{-0.285f, 1.590f}, {-0.270f, 0.975f}, 0.255f, 0.46f, 1.8f, 2.3f}, 0.5f, 194},
    {{{-0.140f, 1.565f}, {-0.150f, 0.932f}, 0.270f, 0.52f, 1.8f, 2.1f}, 0.8f, 176},
    {{{0.010f, 1.547f}, {-0.010f, 0.893f}, 0.284f, 0.56f, 1.8f, 2.1f}, 1, 160},
    {{{0.145f, 1.550f}, {0.130f, 0.864f}, 0.280f, 0.58f, 1.7f, 2.1f}, 1, 146},
    {{{0.270f, 1.578f}, {0.260f, 0.848f}, 0.258f, 0.60f, 1.5f, 2.1f}, 1, 133},
    {{{0.380f, 1.610f}, {0.400f, 0.845f}, 0.236f, 0.62f, 1.35f, 2.2f}, 1, 122},
    {{{0.475f, 1.630f}, {0.530f, 0.855f}, 0.226f, 0.62f, 1.3f, 2.3f}, 1, 116},
    {{{0.560f, 1.630f}, {0.660f, 0.890f}, 0.220f, 0.62f, 1.4f, 2.3f}, 1, 110},
    {{{0.620f, 1.636f}, {0.765f, 0.965f}, 0.200f, 0.62f, 1.5f, 2.2f}, 1.12f, 104},
    {{{0.680f, 1.652f}, {0.840f, 1.085f}, 0.160f, 0.62f, 1.6f, 2.0f}, 1.35f, 98},
};
// The first row repeats the last of the trunk. Because this tube is joined on, only the u of that
// row is read and its points are the trunk's, so a change of shape at the joint has to be made in
// trunk_rows.
constexpr BodyRow neck_rows[] = {
    {{{0.680f, 1.652f}, {0.840f, 1.085f}, 0.160f, 0.62f, 1.6f, 2.0f}, 1.35f, 98},
    {{{0.765f, 1.692f}, {0.910f, 1.225f}, 0.122f, 0.60f, 1.6f, 2.0f}, 1.7f, 82},
    {{{0.870f, 1.742f}, {0.995f, 1.365f}, 0.097f, 0.58f, 1.6f, 2.0f}, 2.25f, 62},
    {{{0.985f, 1.795f}, {1.080f, 1.480f}, 0.083f, 0.56f, 1.7f, 2.0f}, 3, 42},
    {{{1.100f, 1.845f}, {1.155f, 1.560f}, 0.076f, 0.54f, 1.8f, 2.0f}, 4, 21},
    {{{1.200f, 1.880f}, {1.215f, 1.605f}, 0.074f, 0.52f, 2.0f, 2.0f}, 4.6f, 2},
};
// Again the first row stands for the ring already made by the neck, but with u 254 instead of 2:
// the head has its own chart, and the shared points need other picture places on this side of the
// joint.
constexpr BodyRow head_rows[] = {
    {{{1.200f, 1.880f}, {1.215f, 1.605f}, 0.074f, 0.52f, 2.0f, 2.0f}, 4.6f, 254},
    {{{1.285f, 1.893f}, {1.245f, 1.560f}, 0.080f, 0.50f, 2.1f, 2.0f}, 4.9f, 250},
    {{{1.350f, 1.880f}, {1.290f, 1.505f}, 0.094f, 0.46f, 2.3f, 2.0f}, 5, 234},
    {{{1.410f, 1.838f}, {1.348f, 1.468f}, 0.104f, 0.40f, 2.6f, 1.9f}, 5, 218},
    {{{1.458f, 1.776f}, {1.405f, 1.435f}, 0.104f, 0.34f, 2.7f, 1.8f}, 5, 200},
    {{{1.500f, 1.708f}, {1.458f, 1.402f}, 0.088f, 0.36f, 2.6f, 1.8f}, 5, 184},
    {{{1.542f, 1.640f}, {1.506f, 1.370f}, 0.071f, 0.42f, 2.5f, 1.9f}, 5, 168},
    {{{1.584f, 1.574f}, {1.550f, 1.336f}, 0.060f, 0.46f, 2.4f, 2.0f}, 5, 153},
    {{{1.626f, 1.512f}, {1.590f, 1.304f}, 0.056f, 0.44f, 2.4f, 2.1f}, 5, 140},
    {{{1.664f, 1.456f}, {1.622f, 1.276f}, 0.060f, 0.40f, 2.5f, 2.3f}, 5, 128},
    {{{1.696f, 1.405f}, {1.655f, 1.262f}, 0.062f, 0.38f, 2.6f, 2.4f}, 5, 118},
    {{{1.710f, 1.362f}, {1.684f, 1.276f}, 0.050f, 0.42f, 2.6f, 2.4f}, 5, 112},
    {{{1.710f, 1.330f}, {1.697f, 1.300f}, 0.000f}, 5, 109},
};
// The hole limits 7 and 9 and the mane's side point 4 are counted in these steps, so they must
// move along if this changes.
constexpr int body_steps = 10;  // from the top to the bottom

// Muscles, bones and hollows that the sections don't show, as seen from the side: ridges from one place to another, how
// far they reach and how high they are.
struct Relief {
  // The two ends must differ, since relief divides by the squared length of the way between them.
  Vec2 from, to;
  float reach, height;
};
// Overlapping entries add up, which is how the nostril works: a wide swelling of 0.015 with a
// narrow pit of -0.014 inside it.
constexpr Relief reliefs[] = {
    {{0.72f, 1.12f}, {0.70f, 1.16f}, 0.085f, 0.016f},       // point of the shoulder
    {{0.50f, 1.52f}, {0.66f, 1.20f}, 0.050f, 0.008f},       // ridge of the shoulder blade
    {{0.44f, 1.15f}, {0.50f, 1.00f}, 0.085f, 0.020f},       // above the elbow
    {{0.34f, 1.32f}, {0.36f, 0.98f}, 0.060f, -0.012f},      // behind the shoulder
    {{0.60f, 1.30f}, {0.52f, 1.10f}, 0.035f, -0.007f},      // between the two muscles of the shoulder
    {{0.76f, 1.55f}, {0.84f, 1.28f}, 0.060f, -0.010f},      // where the neck begins
    {{0.90f, 1.33f}, {1.20f, 1.63f}, 0.040f, -0.008f},      // jugular groove
    {{-0.33f, 1.50f}, {-0.37f, 1.47f}, 0.060f, 0.020f},     // point of the hip
    {{-0.24f, 1.30f}, {-0.30f, 1.12f}, 0.085f, -0.026f},    // flank
    {{-0.43f, 1.06f}, {-0.46f, 1.01f}, 0.080f, 0.016f},     // stifle
    {{-0.62f, 1.38f}, {-0.74f, 1.12f}, 0.090f, 0.012f},     // buttock
    {{-0.64f, 1.36f}, {-0.56f, 1.05f}, 0.026f, -0.007f},    // and the furrow before it
    {{1.430f, 1.745f}, {1.472f, 1.715f}, 0.026f, 0.016f},   // brow
    {{1.470f, 1.640f}, {1.572f, 1.490f}, 0.017f, 0.011f},   // cheekbone
    {{1.535f, 1.615f}, {1.620f, 1.480f}, 0.026f, -0.008f},  // beside the nose
    {{1.330f, 1.600f}, {1.370f, 1.540f}, 0.058f, 0.013f},   // cheek
    {{1.450f, 1.490f}, {1.560f, 1.380f}, 0.034f, -0.010f},  // behind the lips
    {{1.672f, 1.425f}, {1.684f, 1.395f}, 0.022f, 0.015f},   // nostril
    {{1.676f, 1.408f}, {1.680f, 1.400f}, 0.009f, -0.014f},
    {{1.625f, 1.345f}, {1.700f, 1.318f}, 0.010f, -0.008f},  // mouth
};

// ---- legs: each section from its front to its back

struct LegRow {
  Section section;
  // Read like BodyRow::bone, but along the five bones of one leg: 1.4 is 0.6 of the second bone
  // and 0.4 of the third.
  float joint;  // 0 shoulder or hip, 1 elbow or stifle ... 4 the hoof, and between
  float v;
};
// Both leg tables run downwards and end at y 0, the ground. The last ring is what the sole closes.
constexpr LegRow fore_rows[] = {
    {{{0.716f, 0.880f}, {0.466f, 0.870f}, 0.080f, 0.5f, 2.2f, 2.2f, 0, 0.150f}, 0.75f, 62},
    {{{0.694f, 0.780f}, {0.486f, 0.780f}, 0.070f, 0.45f, 2, 2, 0, 0.146f}, 1, 76},
    {{{0.668f, 0.670f}, {0.514f, 0.670f}, 0.056f, 0.45f, 2, 2, 0, 0.142f}, 1, 96},
    {{{0.650f, 0.570f}, {0.540f, 0.570f}, 0.044f, 0.5f, 2, 2, 0, 0.139f}, 1.1f, 115},
    {{{0.656f, 0.510f}, {0.534f, 0.515f}, 0.051f, 0.45f, 2.6f, 2.2f, 0, 0.138f}, 1.4f, 127},
    {{{0.653f, 0.445f}, {0.526f, 0.462f}, 0.048f, 0.45f, 2.6f, 2.0f, 0, 0.138f}, 1.7f, 137},
    {{{0.630f, 0.390f}, {0.546f, 0.395f}, 0.034f, 0.45f, 2, 2, 0, 0.137f}, 2, 146},
    {{{0.622f, 0.300f}, {0.547f, 0.300f}, 0.029f, 0.45f, 2, 2, 0, 0.136f}, 2, 160},
    {{{0.626f, 0.240f}, {0.540f, 0.238f}, 0.034f, 0.45f, 2, 2, 0, 0.136f}, 2.2f, 171},
    {{{0.638f, 0.208f}, {0.524f, 0.190f}, 0.039f, 0.5f, 2, 2, 0, 0.136f}, 2.6f, 178},
    {{{0.656f, 0.165f}, {0.564f, 0.138f}, 0.032f, 0.5f, 2, 2, 0, 0.136f}, 3, 188},
    {{{0.684f, 0.122f}, {0.578f, 0.090f}, 0.043f, 0.45f, 2.1f, 2.1f, 0, 0.136f}, 3.5f, 196},
    {{{0.692f, 0.104f}, {0.578f, 0.066f}, 0.049f, 0.45f, 2.1f, 2.1f, 0, 0.136f}, 4, 199},
    {{{0.730f, 0.018f}, {0.590f, 0.014f}, 0.060f, 0.45f, 2.2f, 2.2f, 0, 0.136f}, 4, 212},
    {{{0.734f, 0.000f}, {0.593f, 0.000f}, 0.060f, 0.45f, 2.2f, 2.2f, 0, 0.136f}, 4, 214},
};
constexpr LegRow hind_rows[] = {
    {{{-0.462f, 0.905f}, {-0.790f, 0.940f}, 0.106f, 0.5f, 2.3f, 2.2f, 0, 0.160f}, 0.8f, 61},
    {{{-0.520f, 0.820f}, {-0.770f, 0.855f}, 0.086f, 0.5f, 2, 2, 0, 0.156f}, 1, 76},
    {{{-0.586f, 0.735f}, {-0.752f, 0.765f}, 0.063f, 0.45f, 2, 2, 0, 0.152f}, 1, 93},
    {{{-0.640f, 0.665f}, {-0.762f, 0.700f}, 0.046f, 0.45f, 2, 1.7f, 0, 0.149f}, 1.15f, 108},
    {{{-0.660f, 0.610f}, {-0.814f, 0.655f}, 0.046f, 0.4f, 2.3f, 1.6f, 0, 0.147f}, 1.45f, 118},
    {{{-0.670f, 0.550f}, {-0.808f, 0.590f}, 0.048f, 0.4f, 2.4f, 1.7f, 0, 0.146f}, 1.75f, 129},
    {{{-0.690f, 0.485f}, {-0.796f, 0.500f}, 0.039f, 0.4f, 2.2f, 1.9f, 0, 0.145f}, 2, 139},
    {{{-0.702f, 0.400f}, {-0.788f, 0.402f}, 0.032f, 0.45f, 2, 2, 0, 0.144f}, 2, 152},
    {{{-0.704f, 0.255f}, {-0.790f, 0.250f}, 0.034f, 0.45f, 2, 2, 0, 0.143f}, 2.2f, 170},
    {{{-0.690f, 0.214f}, {-0.802f, 0.196f}, 0.039f, 0.5f, 2, 2, 0, 0.143f}, 2.6f, 178},
    {{{-0.668f, 0.165f}, {-0.760f, 0.138f}, 0.032f, 0.5f, 2, 2, 0, 0.143f}, 3, 188},
    {{{-0.640f, 0.120f}, {-0.746f, 0.088f}, 0.042f, 0.45f, 2.1f, 2.1f, 0, 0.143f}, 3.5f, 196},
    {{{-0.630f, 0.102f}, {-0.744f, 0.064f}, 0.047f, 0.45f, 2.1f, 2.1f, 0, 0.143f}, 4, 199},
    {{{-0.594f, 0.018f}, {-0.730f, 0.014f}, 0.057f, 0.45f, 2.2f, 2.2f, 0, 0.143f}, 4, 212},
    {{{-0.590f, 0.000f}, {-0.727f, 0.000f}, 0.057f, 0.45f, 2.2f, 2.2f, 0, 0.143f}, 4, 214},
};
// A ring has twice as many points, 10. The edge of a hole must have just as many, so this has to
// equal hole_length + 2.
constexpr int leg_steps = 5;  // from the front to the back

// The legs grow out of the trunk where these of its faces are left out.
constexpr int hole_top = 7, hole_bottom = 9, fore_hole = 10, hind_hole = 1, hole_length = 3;

// Ring and step name the face's first corner, so the hole spans rings 10 to 13 and steps 7 to 9 in
// front, a patch of 3 by 2 faces. Ring numbers count from the buttocks, so the test suits the
// trunk only.
bool in_hole(int ring, int step) {
  const auto within = [&](int first) { return ring >= first && ring < first + hole_length; };
  return step >= hole_top && step < hole_bottom && (within(fore_hole) || within(hind_hole));
}

// Between two bones that follow each other.
Shape::Carriers carriers_between(float place, std::span<const int> bones) {
  // The place must lie between 0 and the last index. At exactly the last one, such as 5 for the
  // head, the rest is 0 and no bone beyond the end is read.
  const int first = std::min(int(place), int(bones.size()) - 1);
  const float rest = place - float(first);
  Shape::Carriers carriers{{bones[std::size_t(first)], 1 - rest}};
  if (rest > 0) carriers.add(bones[std::size_t(first) + 1], rest);
  return carriers;
}

// Finds the nearest place on each ridge in side view and lets its height fall off as a bell curve.
// At a distance of one reach, the point of the shoulder still adds 0.016 / e, about 0.006 m.
float relief(Vec3 place) {
  float sum = 0;
  for (const Relief& one : reliefs) {
    const Vec2 way = one.to - one.from, from = Vec2(place.z, place.y) - one.from;
    const float along = glm::clamp(glm::dot(from, way) / glm::dot(way, way), 0.0f, 1.0f);
    const float distance = glm::distance(from, way * along) / one.reach;
    // Beyond three reaches the curve is below 0.00013 of the height, so skipping it leaves no
    // visible step.
    if (distance < 3) sum += one.height * std::exp(-distance * distance);
  }
  // The relief fades out towards the middle plane, where left and right meet: nothing at 0.01 m,
  // half at 0.055 m and all from 0.10 m on the body. The head is narrower and gets it in full from
  // 0.035 m. The absolute value makes it serve both sides.
  return sum * glm::smoothstep(0.01f, place.z > 1.2f ? 0.035f : 0.10f, std::abs(place.x));
}

// How far a leg takes the skin of shoulder or haunch along.
float pull(Vec3 place, const Vec2* joints) {
  const Vec2 way = joints[1] - joints[0], from = Vec2(place.z, place.y) - joints[0];
  const float along = glm::clamp(glm::dot(from, way) / glm::dot(way, way), 0.0f, 1.0f);
  const float near = 1 - glm::smoothstep(0.08f, 0.30f, glm::distance(from, way * along));
  // Three factors must agree: close to the line between the leg's first two joints, well down that
  // line, and away from the middle. Skin at the upper joint gets 0, halfway to the 0.8 mark it
  // gets half. The sign of x counts here, as only the right half exists when this is called.
  return near * glm::smoothstep(0.0f, 0.8f, along) * glm::smoothstep(0.03f, 0.14f, place.x);
}

// Holds the coarse skin after construction and is used up by finish, which changes shape_ in
// place. A second finish on the same object would add relief and hair again, so callers work on
// copies.
class Maker {
 public:
  // The skin, with few corners.
  Maker() {
    // The body must come first, because the legs start from the points in its rings.
    make_body();
    make_leg(fore_rows, right_fore, fore_hole, 0);
    make_leg(hind_rows, right_hind, hind_hole, 50);
    // Only the skin around the leg joints is relaxed, where the softness is above 0. The ear and
    // eye come later and so keep their exact form.
    shape_.relax(8, [](const Shape::Spot& spot) { return joint_softness(spot.place); });
    make_ear();
    // This overwrites the gloss of whatever exists so far, so the eye is made after it to keep its
    // gloss of 1.
    for (Shape::Spot& spot : shape_.points) spot.gloss = spot.place.y < 0.11f ? 0.3f : 0.55f;
    make_eye();
    // Mirroring comes before the normals, so that those along the middle line are worked out from
    // both halves.
    shape_.mirror(other_side, cloth_from_the_right);
    shape_.smooth_normals();
    shape_.shade(0.6f, shape_);
  }

  // Fine: for who stands beside the horse.
  Model finish(bool fine, bool with_reins) {
    // Later steps still look up points through rings_, so refining, like mirroring, has to leave
    // the numbers of existing points as they are.
    if (fine) shape_.refine();
    shape_.smooth_normals();
    // The relief comes after refining, because the narrow ridges need the extra corners to show.
    // It changes the surface, hence new normals after it.
    shape_.swell([](const Shape::Spot& spot) { return relief(spot.place); });
    shape_.smooth_normals();
    // Hair and reins bring their own normals and must not be refined, swollen or smoothed, so they
    // follow those steps. The locks also root on the finished skin this way.
    make_hair();
    if (with_reins) make_reins();
    Model model;
    shape_.write(model, std::array{256.0f, 128.0f});
    model.surfaces[hair].thin = true;
    model.bones = skeleton();
    return model;
  }

 private:
  static float joint_softness(Vec3 place) {
    const auto near = [&](Vec2 middle, float radius) {
      // Full softness within half the radius, none from the radius on: for the shoulder that is
      // 0.11 m and 0.22 m.
      return 1 - glm::smoothstep(0.5f, 1.0f, glm::distance(Vec2(place.z, place.y), middle) / radius);
    };
    return std::max(near({0.58f, 0.92f}, 0.22f), near({-0.60f, 0.96f}, 0.27f));
  }

  static int other_side(int bone) {
    // Subtracting one ear from the sum of both gives the other.
    if (bone == left_ear || bone == right_ear) return left_ear + right_ear - bone;
    if (bone < legs || bone >= reins) return bone;
    const int leg = (bone - legs) / 5;
    // Legs are numbered in pairs, left before right, so flipping the lowest bit swaps 0 with 1 and
    // 2 with 3. The joint within the leg stays, which relies on five bones per leg.
    return leg_bone(leg ^ 1, (bone - legs) % 5);
  }

  // The number on the saddle cloth must read from both sides. The saddle above it stays as it is.
  static Vec2 cloth_from_the_right(Vec2 uv) {
    // The limits are inclusive because sections of the trunk lie exactly at u 122 and 194, and
    // step 5 exactly at v 93. Reflecting about 158 maps the range onto itself: 130 becomes 186.
    const bool on_cloth = uv.x >= 122 && uv.x <= 194 && uv.y >= 48 && uv.y <= 93;
    return on_cloth ? Vec2(316 - uv.x, uv.y) : uv;
  }

  // Adds one ring of points per row and joins neighbours with faces. A joined tube skips its first
  // row and uses the last ring made before, so the tubes must be built in order without anything
  // else added to rings_ between them.
  void make_tube(std::span<const BodyRow> rows, float top, float middle, float bottom, bool joined) {
    static constexpr std::array spine{int(hind), int(body), int(neck), neck + 1, neck + 2, int(head)};
    for (std::size_t row = joined ? 1 : 0; row < rows.size(); ++row) {
      const std::vector<Vec3> section = half_section(rows[row].section, body_steps);
      const bool closed = rows[row].section.width == 0;
      std::vector<int> ring;
      for (const Vec3 place : section) {
        const float fore = pull(place, fore_joints), back = pull(place, hind_joints);
        Shape::Carriers carriers;
        // The trunk keeps what the legs do not take, so the weights of a point still add up to 1.
        carriers.add(carriers_between(rows[row].bone, spine), 1 - fore - back);
        if (fore > 0) carriers.add(leg_bone(right_fore, upper), fore);
        if (back > 0) carriers.add(leg_bone(right_hind, upper), back);
        // At a closed end x is set to exactly 0, so that the two halves meet without a gap.
        ring.push_back(shape_.add(closed ? Vec3(0, place.y, place.z) : place, carriers));
        if (closed) shape_.points.back().color = Vec3(0.5f);  // between the buttocks, and the lips
      }
      rings_.push_back(ring);
    }
    // With a joined tube one ring fewer was added than there are rows, so this lands on the last
    // ring of the tube before: for the neck, 20 - 6 = 14, the trunk's last.
    const std::size_t first = rings_.size() - rows.size();
    const auto v = [&](int step) {
      const float half = body_steps / 2.0f, along = float(step) / half;
      // The upper and lower half of the side are spread separately over the chart. In the trunk,
      // step 5 lies at 93 and step 7 at 93 + 0.4 * 69.5 = 120.8.
      return along < 1 ? glm::mix(top, middle, along) : glm::mix(middle, bottom, along - 1);
    };
    for (std::size_t row = 0; row + 1 < rows.size(); ++row)
      for (int step = 0; step < body_steps; ++step) {
        // Neck and head count their rows from 0 again, so without the first test they would get
        // holes as well.
        if (!joined && in_hole(int(row), step)) continue;
        const auto corner = [&](std::size_t at, int down) {
          return Shape::Corner{rings_[first + at][std::size_t(down)], {rows[at].u, v(down)}};
        };
        shape_.face(coat, {corner(row, step), corner(row + 1, step), corner(row + 1, step + 1), corner(row, step + 1)});
      }
  }

  void make_body() {
    // A little inside of their charts, so that no neighbour shows along the middle.
    make_tube(trunk_rows, 18.5f, 93, 162.5f, false);
    // The three numbers are v at the top, halfway down and at the bottom.
    make_tube(neck_rows, 1.5f, 27, 52.5f, true);
    make_tube(head_rows, 166.5f, 210, 254.5f, true);
  }

  // The edge of the hole, in the order of a leg's section: from the front, out, back and in again.
  std::vector<int> edge_of_hole(int first) const {
    // The walk gives 1 + 4 + 1 + 4 = 10 points. They must match a leg's ring one to one, or the
    // first band of faces would be twisted or read past the end.
    std::vector<int> edge;
    const auto take = [&](int ring, int step) { edge.push_back(rings_[std::size_t(ring)][std::size_t(step)]); };
    take(first + hole_length, hole_top + 1);
    for (int ring = first + hole_length; ring >= first; --ring) take(ring, hole_top);
    take(first, hole_top + 1);
    for (int ring = first; ring <= first + hole_length; ++ring) take(ring, hole_bottom);
    return edge;
  }

  // Hangs ring after ring below the edge of the hole. The edge's own points serve as the first
  // ring above, so the leg and trunk share them and the skin does not tear when the leg moves.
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
          // The inner side runs back over the same strip of the picture as the outer: positions 3
          // and 7 both give 3. Position 10 is point 0 again and gives 0, so the ring closes
          // without a seam.
          const int across = at <= leg_steps ? at : around - at;
          return Shape::Corner{points[std::size_t(at % around)], {left + 1 + 44.0f * float(across) / leg_steps, v}};
        };
        shape_.face(coat, {corner(above, i, v_above), corner(ring, i, row.v), corner(ring, i + 1, row.v),
                           corner(above, i + 1, v_above)});
      }
      above = ring;
      v_above = row.v;
    }
    // The whole sole takes its colour from a single place in the picture.
    const auto sole = [&](int i) { return Shape::Corner{above[std::size_t(i)], {left + 23, 212}}; };
    shape_.face(coat, {sole(1), sole(0), sole(around - 1)});
    // Quads span from the outer to the inner side, for example points 2, 1, 9 and 8, between a
    // triangle at the toe and one at the heel.
    for (int i = 1; i + 1 < leg_steps; ++i)
      shape_.face(coat, {sole(i + 1), sole(i), sole(around - i), sole(around - i - 1)});
    shape_.face(coat, {sole(leg_steps), sole(leg_steps - 1), sole(leg_steps + 1)});
  }

  // A cup that opens forwards and a little outwards.
  void make_ear() {
    struct Row {
      float height, radius;
    };
    constexpr Row rows[] = {{0, 0.024f}, {0.045f, 0.034f}, {0.095f, 0.030f}, {0.130f, 0.017f}, {0.158f, 0.001f}};
    constexpr int around = 6;  // the first is the depth of the cup
    const Vec3 root{0.048f, 1.878f, 1.300f}, up = glm::normalize(Vec3(0.22f, 1, 0.10f));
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
        // The two faces next to point 0 are the inside and use u 217 to 235; the others use 237 to
        // 255. The rim points 1 and 5 therefore have two picture places, depending on the face.
        const float across = inside ? (at == 0 || at == around ? 226
                                       : at == 1               ? 235
                                                               : 217)
                                    : 237 + 18 * float(at - 1) / (around - 2);
        return Shape::Corner{points[std::size_t(at % around)], {across, 14.5f - 14 * height / 0.158f}};
      };
      // The lowest ring has nothing below it and makes no faces.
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
    constexpr float radius = 0.038f;
    constexpr int around = 8;
    const Vec3 middle{0.0665f, 1.702f, 1.438f}, out = glm::normalize(Vec3(1, 0.10f, 0.42f));
    // Taking away the part of the upward direction that lies along out leaves a direction square
    // to it, so the eye stays level although it is tilted.
    const Vec3 level = glm::normalize(Vec3(0, 1, 0) - out * out.y), aside = glm::cross(level, out);
    const Vec3 up = level * 0.72f;  // the lids
    // Tilt is the angle away from the direction of view, in radians. The rings at 0.6 and 1.3 stay
    // short of a quarter turn, so the cap is a little less than half a ball.
    const auto point = [&](float tilt, float turn) {
      const Vec3 away = (aside * std::cos(turn) + up * std::sin(turn)) * std::sin(tilt);
      const int number = shape_.add(middle + (out * std::cos(tilt) + away) * radius, {{head, 1}});
      shape_.points.back().gloss = 1;
      return number;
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
      shape_.face(coat, {{pupil, {18, 236}}, corner(0, i), corner(0, i + 1)});
      shape_.face(coat, {corner(0, i + 1), corner(0, i), corner(1, i), corner(1, i + 1)});
    }
  }

  void make_hair() {
    std::vector<Root> roots;
    // The trunk has 15 rings, the neck adds 5 and the head 12, 32 in all. This gives rings 11 to
    // 20, from the withers to the poll, and add_mane needs that order since it makes the first
    // locks shorter.
    const std::size_t first = std::size(trunk_rows) - 4, last = rings_.size() - std::size(head_rows) + 2;
    for (std::size_t ring = first; ring < last; ++ring)
      for (const float on : {0.0f, 0.5f}) {
        // A second root halfway to the next ring doubles the locks to 20. It takes its place from
        // both rings but its carriers from the rear one.
        const auto between = [&](std::size_t step) {
          const Vec3 one = shape_.points[std::size_t(rings_[ring][step])].place;
          return glm::mix(one, shape_.points[std::size_t(rings_[ring + 1][step])].place, on);
        };
        roots.push_back({between(0), between(4), shape_.points[std::size_t(rings_[ring][0])].carriers});
      }
    add_mane(shape_, hair, roots);
    std::vector<Vec3> forehead;
    // Six points down the middle of the forehead, starting from the ring where the mane ends.
    for (std::size_t ring = last - 1; ring < last + 5; ++ring)
      forehead.push_back(shape_.points[std::size_t(rings_[ring][0])].place);
    add_forelock(shape_, hair, forehead);
    add_tail(shape_, hair);
  }

  // From the bit to where the rider holds them, seen from both sides.
  void make_reins() {
    constexpr Vec3 bit{0.060f, 1.375f, 1.600f}, hand{0.045f, 1.735f, 0.79f};
    constexpr int steps = 9;
    for (const float side : {1.0f, -1.0f}) {
      std::vector<std::array<int, 2>> line;
      for (int i = 0; i <= steps; ++i) {
        // The arch is 0 at both ends and 1 in the middle, where the rein stands out 0.085 m and
        // sags 0.03 m.
        const float share = float(i) / steps, arch = 4 * share * (1 - share);
        Vec3 place = glm::mix(bit, hand, share) + Vec3(0.085f * arch, -0.03f * arch, 0);
        place.x *= side;
        // The weight passes evenly from the head to the reins bone, so each end stays fixed to its
        // holder and the strip stretches between them when they move apart.
        const Shape::Carriers carriers{{head, 1 - share}, {reins, share}};
        line.push_back({shape_.add(place + Vec3(0, 0.009f, 0), carriers), shape_.add(place, carriers)});
        for (const int point : line.back()) shape_.points[std::size_t(point)].normal = glm::normalize(Vec3(side, 1, 0));
      }
      for (int i = 0; i < steps; ++i) {
        const auto corner = [&](int at, int low) {
          return Shape::Corner{line[std::size_t(at)][std::size_t(low)],
                               {101 + 110.0f * float(at) / steps, low ? 11.0f : 3.0f}};
        };
        // The same strip is laid twice with opposite order of corners, once for each side it is
        // seen from.
        shape_.face(coat, {corner(i, 0), corner(i + 1, 0), corner(i + 1, 1), corner(i, 1)});
        shape_.face(coat, {corner(i, 1), corner(i + 1, 1), corner(i + 1, 0), corner(i, 0)});
      }
    }
  }

  Shape shape_{2};
  // Point numbers by ring from the buttocks to the lips, and within a ring from top to bottom, for
  // the right half and the middle line.
  std::vector<std::vector<int>> rings_;
};

}  // namespace

// Joints are given in the model's own space, not relative to the parent. Bones of one leg, of the
// mane and of the tail share a name, so they can only be told apart by number.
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
  set(head, "head", neck + 2, {0, 1.79f, 1.25f});
  set(jaw, "jaw", head, {0, 1.60f, 1.36f});
  set(left_ear, "left ear", head, {-0.052f, 1.885f, 1.30f});
  set(right_ear, "right ear", head, {0.052f, 1.885f, 1.30f});
  // Here and in the dock below, z comes first and then y, so they change places when the joint is
  // set.
  constexpr Vec2 crest[] = {{0.78f, 1.70f}, {0.98f, 1.79f}, {1.15f, 1.86f}};
  for (int i = 0; i < 3; ++i) set(mane + i, "mane", neck + i, {0, crest[i].y, crest[i].x});
  constexpr Vec2 dock[tail_joints] = {
      {-0.74f, 1.50f}, {-0.83f, 1.39f}, {-0.86f, 1.21f}, {-0.87f, 1.00f}, {-0.87f, 0.78f}};
  for (int i = 0; i < tail_joints; ++i) set(tail + i, "tail", i ? tail + i - 1 : int(hind), {0, dock[i].y, dock[i].x});
  constexpr const char* names[] = {"left fore", "right fore", "left hind", "right hind"};
  for (int leg = 0; leg < 4; ++leg)
    for (int joint = upper; joint <= hoof; ++joint) {
      // Even legs are left and get a negative x. Fore legs hang from the body and hind legs from
      // the hindquarters, so the haunches take the hind legs along.
      const Vec2 place = (leg < left_hind ? fore_joints : hind_joints)[joint];
      const int above = joint > upper ? leg_bone(leg, joint - 1) : leg < left_hind ? int(body) : int(hind);
      set(leg_bone(leg, joint), names[leg], above, {leg % 2 ? 0.14f : -0.14f, place.y, place.x});
    }
  set(reins, "reins", body, {0, 1.75f, 0.55f});
  return bones;
}

// Builds a model on the first call that asks for it and returns the same one afterwards. The
// reference stays good until the program ends.
const Model& body_model(bool with_reins) {
  // The coarse skin is worked out once and copied for the near and far models, with or without
  // reins, because finish alters the Maker it runs on.
  static const Maker skin;
  const auto make = [&] {
    Model model = Maker(skin).finish(true, with_reins), far = Maker(skin).finish(false, with_reins);
    add_far_forms(far, {.count = 4, .for_shadows = 2, .kept = reins});
    // The unrefined model hangs on the fine one, so callers get both through one reference.
    model.far = std::make_shared<Model>(std::move(far));
    add_far_forms(model, {.kept = reins});
    return model;
  };
  if (with_reins) {
    static const Model bridled = make();
    return bridled;
  }
  static const Model bare = make();
  return bare;
}

}  // namespace Horse
