#include "content/models/person_tubes.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <numbers>

namespace Person {
namespace {

constexpr float pi = std::numbers::pi_v<float>;

// The same with its directions, as long as it is wide there.
struct Cut {
  Vec3 middle, one, other;
  Shape::Carriers carriers;
  float v;
};

Vec3 curve(Vec3 before, Vec3 from, Vec3 to, Vec3 behind, float share) {
  const float s2 = share * share, s3 = s2 * share;
  return 0.5f * (2.0f * from + (to - before) * share + (2.0f * before - 5.0f * from + 4.0f * to - behind) * s2 +
                 (3.0f * from - before - 3.0f * to + behind) * s3);
}

// Each ring lies across the way to the next, without a twist.
std::vector<Cut> cuts_of(const std::vector<Ring>& rings, Vec3 one) {
  std::vector<Cut> cuts;
  for (std::size_t i = 0; i < rings.size(); ++i) {
    const Ring& ring = rings[i];
    const Vec3 way = glm::normalize(rings[std::min(i + 1, rings.size() - 1)].middle - rings[i ? i - 1 : 0].middle);
    one = glm::normalize(one - way * glm::dot(one, way));
    cuts.push_back({ring.middle, one * ring.width, glm::cross(way, one) * ring.depth, ring.carriers, ring.v});
  }
  return cuts;
}

std::vector<Cut> smoothed(const std::vector<Cut>& cuts, int steps) {
  std::vector<Cut> finer;
  for (std::size_t i = 0; i + 1 < cuts.size(); ++i)
    for (int step = 0; step < steps; ++step) {
      const float share = float(step) / float(steps);
      const Cut &from = cuts[i], &to = cuts[i + 1];
      const Cut &before = cuts[i ? i - 1 : 0], &behind = cuts[std::min(i + 2, cuts.size() - 1)];
      const auto at = [&](Vec3 Cut::*part) { return curve(before.*part, from.*part, to.*part, behind.*part, share); };
      Shape::Carriers carriers;
      carriers.add(from.carriers, 1 - share);
      carriers.add(to.carriers, share);
      finer.push_back({at(&Cut::middle), at(&Cut::one), at(&Cut::other), carriers, glm::mix(from.v, to.v, share)});
    }
  finer.push_back(cuts.back());
  return finer;
}

// Of a ring's corner, from 0 to 1.
float way_round(int corner, int around, const Dress& dress) {
  const float even = float(corner) / float(around), aside = 2 * even - 1;
  return dress.face ? 0.5f + aside * (0.2f + 0.3f * std::abs(aside)) : even;
}

float place_in_picture(int corner, int around, const Dress& dress) {
  const float share = way_round(corner, around, dress), aside = 2 * share - 1;
  const float spread = 0.5f + std::copysign(0.5f - 0.5f * std::pow(1 - std::abs(aside), 3.0f), aside);
  return glm::mix(dress.left, dress.right, dress.face ? spread : share);
}

Cut narrowed(Cut cut, float share) {
  cut.one *= share;
  cut.other *= share;
  return cut;
}

// Closes the end of a tube in so many steps.
void close(std::vector<Cut>& cuts, int steps, float depth) {
  const Cut last = cuts.back();
  const Vec3 way = glm::normalize(last.middle - cuts[cuts.size() - 2].middle);
  const float deep = depth * std::min(glm::length(last.one), glm::length(last.other));
  for (int i = 1; i <= steps; ++i) {
    const float turn = pi / 2 * float(i) / float(steps);
    cuts.push_back(narrowed(last, std::max(std::cos(turn), 0.02f)));
    cuts.back().middle += way * (deep * std::sin(turn));
  }
}

std::vector<int> add_ring(Shape& shape, const Cut& cut, int around, float along, const Dress& dress, bool folds) {
  std::vector<int> points;
  for (int k = 0; k < around; ++k) {
    const float turn = 2 * pi * way_round(k, around, dress);
    const Vec3 out = cut.one * std::cos(turn) + cut.other * std::sin(turn);
    const float relief = dress.relief && folds ? dress.relief(along, turn) : 0;
    points.push_back(shape.add(cut.middle + out * (1 + relief / glm::length(out)), cut.carriers));
    Shape::Spot& spot = shape.points.back();
    spot.color = Vec3(1 + 30 * std::clamp(relief, -0.008f, 0.002f));  // light does not reach into the folds
    spot.gloss = dress.gloss;
  }
  return points;
}

}  // namespace

void Tubes::tube(const std::vector<Ring>& rings, Vec3 first, Vec3 second, int around, const Dress& dress, int detail) {
  detail = detail ? detail : std::min(detail_, 2);
  std::vector<Cut> cuts = cuts_of(rings, first);
  const bool turned = glm::dot(cuts[0].other, second) < 0;
  if (turned)
    for (Cut& cut : cuts) cut.other = -cut.other;
  cuts = smoothed(cuts, detail);
  if (dress.round_end) close(cuts, detail, 0.4f);
  if (detail_ > 1) {  // so that nobody looks into a sleeve
    if (!dress.round_end) close(cuts, 1, 0);
    cuts.insert(cuts.begin(), narrowed(cuts.front(), 0.02f));
  }
  around *= detail == 4 ? 3 : detail;

  std::vector<int> last;
  for (std::size_t i = 0; i < cuts.size(); ++i) {
    const std::vector<int> points =
        add_ring(shape_, cuts[i], around, float(i) / float(cuts.size() - 1), dress, detail_ > 1);
    const auto corner = [&](const std::vector<int>& from, int k, float v) {
      return Shape::Corner{from[std::size_t(k % around)], {place_in_picture(k, around, dress), v}};
    };
    for (int k = 0; k < around && i; ++k) {
      const float v = cuts[i - 1].v;
      const auto a = corner(last, k, v), b = corner(last, k + 1, v), c = corner(points, k + 1, cuts[i].v),
                 d = corner(points, k, cuts[i].v);
      if (turned)
        shape_.face(0, {a, d, c, b});
      else
        shape_.face(0, {a, b, c, d});
    }
    last = points;
  }
}

}  // namespace Person
