/*
 * Builds a body as one list of points with faces that refer to them by index, then turns it into
 * vertices and triangles. Points and faces come first, then relaxing, mirroring and refining,
 * which leave normals missing or out of date. Normals must therefore be reckoned after these and
 * before swelling, shading or writing; swelling moves the points, so they are due again after it.
 * Indices stay valid throughout, because points are only ever appended here.
 */
#include "content/models/shape.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <glm/geometric.hpp>
#include <numbers>
#include <numeric>
#include <unordered_map>

namespace {

constexpr float pi = std::numbers::pi_v<float>;

// h runs from 0 to 1, x from 0 to 1 and back, along two quarters of a superellipse.
Vec2 outline(const Section& section, float turn) {
  // Turn 0 is the start, pi / 2 the widest place and pi the end; each quarter has its own
  // bluntness.
  const bool first = turn < pi / 2;
  const float power = 2 / (first ? section.blunt : section.blunt2);
  // Bluntness 2 gives power 1, a plain ellipse; 4 gives 0.5, so at 45 degrees 0.71 becomes 0.84
  // and the corner fills out. The max keeps a sine just below zero at pi from turning pow into
  // NaN.
  const float along = std::pow(std::abs(std::cos(turn)), power), out = std::pow(std::max(std::sin(turn), 0.0f), power);
  return {first ? section.widest * (1 - along) : section.widest + (1 - section.widest) * along, out};
}

Vec3 place_of(const Section& section, Vec2 on_outline) {
  const Vec2 way = section.to - section.from;
  // The floor keeps the division below finite when both ends coincide.
  const float length = std::max(glm::length(way), 1e-6f), h = on_outline.x;
  const Vec2 side = Vec2(way.y, -way.x) / length;
  // 4 * h * (1 - h) is 0 at both ends and 1 halfway, so bow is the full offset in the middle.
  const Vec2 place = section.from + way * h + side * (section.bow * 4 * h * (1 - h));
  return {section.x + section.width * on_outline.y, place.y, place.x};
}

}  // namespace

// Samples the outline finely, adds up the length walked, and then picks points at equal shares of
// it; equal steps of the angle would crowd some places. Gives steps + 1 points, both ends
// included.
std::vector<Vec3> half_section(const Section& section, int steps) {
  constexpr int fine = 96;
  std::vector<Vec3> line;
  std::vector<float> length{0};
  for (int i = 0; i <= fine; ++i) {
    line.push_back(place_of(section, outline(section, std::clamp(pi * float(i) / fine, 0.0f, pi))));
    if (i) length.push_back(length.back() + glm::distance(line[std::size_t(i)], line[std::size_t(i) - 1]));
  }
  // The sine of pi isn't exactly zero in floats. Relaxing and mirroring know the middle plane by x
  // == 0, so the ends have to lie on it exactly.
  line.front().x = line.back().x = section.x;
  std::vector<Vec3> points{line.front()};
  std::size_t at = 1;
  for (int i = 1; i < steps; ++i) {
    // With a length of 2 and 4 steps the wanted places are 0.5, 1 and 1.5. They only grow, so the
    // search goes on from where it stopped.
    const float wanted = length.back() * float(i) / float(steps);
    while (length[at] < wanted) ++at;
    points.push_back(glm::mix(line[at - 1], line[at], (wanted - length[at - 1]) / (length[at] - length[at - 1])));
  }
  points.push_back(line.back());
  return points;
}

std::vector<Vec3> whole_section(const Section& section, int steps) {
  std::vector<Vec3> points = half_section(section, steps);
  // Leaves out both ends, which the two sides share: 4 steps give 5 points out and 3 back, 8 in
  // all.
  for (int i = steps - 1; i > 0; --i) {
    const Vec3 other = points[std::size_t(i)];
    points.push_back({2 * section.x - other.x, other.y, other.z});
  }
  return points;
}

namespace {

// The normal stays zero, so a point made this way needs smooth_normals before it is shown.
Shape::Spot mean_of(const std::vector<Shape::Spot>& points, std::span<const int> numbers) {
  const float share = 1 / float(numbers.size());
  Shape::Spot mean{.place = Vec3(0), .color = Vec3(0)};
  for (const int number : numbers) {
    const Shape::Spot& spot = points[std::size_t(number)];
    mean.place += spot.place * share;
    mean.color += spot.color * share;
    mean.gloss += spot.gloss * share;
    mean.carriers.add(spot.carriers, share);
  }
  return mean;
}

Model::Vertex vertex_of(const Shape::Spot& spot, Vec2 uv) {
  Model::Vertex vertex{
      .position = spot.place, .normal = spot.normal, .uv = {uv.x, uv.y}, .color = spot.color, .gloss = spot.gloss};
  std::vector<Shape::Carrier> carriers(spot.carriers.begin(), spot.carriers.end());
  // Heaviest first, so that the cut to four, all a vertex takes, drops the least important bones.
  std::ranges::sort(carriers, std::greater{}, &Shape::Carrier::weight);
  carriers.resize(std::min<std::size_t>(carriers.size(), 4));
  float sum = 0;
  for (const Shape::Carrier& carrier : carriers) sum += carrier.weight;
  for (std::size_t i = 0; i < carriers.size(); ++i) {
    vertex.bones[i] = std::uint8_t(carriers[i].bone);
    // Weights of 0.6, 0.4, 0.4 and 0.2 add up to 1.6 and become 0.375, 0.25, 0.25 and 0.125. A
    // point without carriers skips both loops, so nothing is divided by zero.
    vertex.weights[i] = carriers[i].weight / sum;
  }
  return vertex;
}

}  // namespace

void Shape::Carriers::add(int bone, float weight) {
  // A bone already present gains weight, a new one takes a free place, and when all eight are
  // taken it replaces the lightest, but only if it is heavier. The replaced weight is lost.
  const auto present = std::span(all_).first(std::size_t(count_));
  const auto same = std::ranges::find(present, bone, &Carrier::bone);
  if (same != present.end())
    same->weight += weight;
  else if (std::size_t(count_) < all_.size())
    all_[std::size_t(count_++)] = {bone, weight};
  else if (const auto least = std::ranges::min_element(present, {}, &Carrier::weight); least->weight < weight)
    *least = {bone, weight};
}

int Shape::add(Vec3 place, Carriers carriers) {
  points.push_back({.place = place, .carriers = carriers});
  return int(points.size()) - 1;
}

// A face has room for four corners; their order decides which side is outside.
void Shape::face(int surface, std::initializer_list<Corner> corners) {
  Face& face = faces_[std::size_t(surface)].emplace_back();
  for (const Corner& corner : corners) face.corners[std::size_t(face.count++)] = corner;
}

// Every other time the points go the opposite way, a little further, so that the body keeps its bulk.
void Shape::relax(int times, const std::function<float(const Spot&)>& softness) {
  // Softness is asked once, before anything moves, so it depends on the original places and not on
  // the pass.
  std::vector<float> soft;
  for (const Spot& spot : points) soft.push_back(softness(spot));
  for (int time = 0; time < 2 * times; ++time) {
    // Sums are gathered from the places before the pass, so the order of the points doesn't
    // matter.
    std::vector<Vec3> sum(points.size(), Vec3(0));
    std::vector<float> count(points.size(), 0);
    // Only the first surface pulls; points used by other surfaces alone have no count and stay. An
    // edge between two faces is counted twice, a rim edge once.
    for (const auto& face : faces_[0])
      for (std::size_t i = 0; i < face.size(); ++i) {
        const auto a = std::size_t(face[i].point), b = std::size_t(face[(i + 1) % face.size()].point);
        sum[a] += points[b].place;
        sum[b] += points[a].place;
        ++count[a];
        ++count[b];
      }
    for (std::size_t i = 0; i < points.size(); ++i) {
      if (soft[i] <= 0 || count[i] <= 0) continue;
      Vec3& place = points[i].place;
      // A half body has neighbours on one side only, which would pull its middle points off the
      // plane; mirror would then double them.
      const bool middle = place.x == 0;
      place = glm::mix(place, sum[i] / count[i], soft[i] * (time % 2 ? -0.52f : 0.5f));
      if (middle) place.x = 0;
    }
  }
}

void Shape::mirror(const std::function<int(int)>& other_bone, const std::function<Vec2(Vec2)>& own_uv) {
  std::vector<int> twin(points.size());
  for (std::size_t i = 0; i < twin.size(); ++i) {
    // A copy, since push_back below may move the points. Its normal isn't mirrored and has to be
    // reckoned anew.
    Spot other = points[i];
    other.carriers = {};
    for (const Carrier& carrier : points[i].carriers) other.carriers.add(other_bone(carrier.bone), carrier.weight);
    if (other.place.x == 0) {  // carried by both sides alike
      twin[i] = int(i);
      // Adds the other side's bones to its own: left 1 becomes left 1 and right 1, which vertex_of
      // brings to a half each.
      points[i].carriers.add(other.carriers);
      continue;
    }
    other.place.x = -other.place.x;
    twin[i] = int(points.size());
    points.push_back(other);
  }
  for (auto& faces : faces_) {
    // The count is taken before the list grows, so new faces aren't mirrored again.
    const std::size_t count = faces.size();
    for (std::size_t i = 0; i < count; ++i) {
      Face other = faces[i];
      // Mirroring turns the order of the corners round; reversing them keeps the outside outside.
      std::reverse(other.begin(), other.end());
      for (Corner& corner : other) corner.point = twin[std::size_t(corner.point)];
      faces.push_back(std::move(other));
      // The old face moves in the picture only if every corner does, so that no face is stretched
      // between two places. The new one was copied before and keeps the old place.
      bool all_turned = true;
      for (const Corner& corner : faces[i]) all_turned = all_turned && own_uv(corner.uv) != corner.uv;
      if (all_turned)
        for (Corner& corner : faces[i]) corner.uv = own_uv(corner.uv);
    }
  }
}

void Shape::refine() {
  struct Edge {
    int point, faces = 0;
    Vec3 sides{0};  // the middles of its faces
  };
  struct Around {  // a point
    int faces = 0, rims = 0;
    Vec3 middles{0}, edges{0}, rim{0};
  };
  // Points below this number are the old ones, which are moved last; middles and edge points come
  // after them.
  const std::size_t old = points.size();
  std::unordered_map<std::uint64_t, Edge> edges;
  const auto edge_of = [&](int a, int b) -> Edge& {
    // The smaller number goes first, so 3 to 7 and 7 to 3 give the same key and neighbouring faces
    // share one point, even across surfaces.
    const auto [low, high] = std::minmax(a, b);
    const auto [place, fresh] =
        edges.try_emplace(std::uint64_t(low) << 32 | std::uint64_t(high), Edge{int(points.size())});
    if (fresh) points.push_back(mean_of(points, std::array{a, b}));
    return place->second;
  };

  std::vector<Around> around(old);
  for (auto& faces : faces_) {
    std::vector<Face> finer;
    finer.reserve(faces.size() * 4);
    for (const auto& face : faces) {
      const std::size_t count = face.size();
      std::array<int, 4> numbers{};
      Vec2 uv(0);
      for (std::size_t i = 0; i < count; ++i) {
        numbers[i] = face[i].point;
        uv += face[i].uv / float(count);
      }
      const Corner middle{int(points.size()), uv};
      points.push_back(mean_of(points, std::span(numbers).first(count)));
      // Copied, because edge_of may add points and move the list.
      const Vec3 place = points.back().place;
      std::array<Corner, 4> halves{};
      for (std::size_t i = 0; i < count; ++i) {
        const Corner &corner = face[i], &next = face[(i + 1) % count];
        Edge& edge = edge_of(corner.point, next.point);
        ++edge.faces;
        edge.sides += place;
        halves[i] = {edge.point, (corner.uv + next.uv) / 2.0f};
        Around& own = around[std::size_t(corner.point)];
        ++own.faces;
        own.middles += place;
      }
      // One four-cornered face for each old corner: the corner, the half after it, the middle and
      // the half before it, in the old turning direction.
      for (std::size_t i = 0; i < count; ++i)
        finer.push_back({{face[i], halves[i], middle, halves[(i + count - 1) % count]}, 4});
    }
    faces = std::move(finer);
  }

  for (auto& [ends, edge] : edges) {
    Vec3& place = points[std::size_t(edge.point)].place;
    for (const std::size_t end : {ends >> 32, ends & 0xffffffff}) {
      // Needs the plain midpoint, so it must come before the edge point is moved below.
      around[end].edges += place;
      if (edge.faces == 2) continue;
      around[end].rim += place;
      ++around[end].rims;
    }
    // The mean of both ends and both face middles. On a cube from -1 to 1, midpoint (1, 1, 0) with
    // middles (1, 0, 0) and (0, 1, 0) goes to (0.75, 0.75, 0).
    if (edge.faces == 2) place = (place * 2.0f + edge.sides) / 4.0f;
  }
  for (std::size_t i = 0; i < old; ++i) {
    const Around& own = around[i];
    Vec3& place = points[i].place;
    const auto count = float(own.faces);
    // On an open rim only the rim counts, so its curve doesn't depend on the faces inside. Points
    // that fit neither case stay where they are.
    if (own.rims == 2)
      place = place * 0.5f + own.rim * 0.25f;
    else if (own.rims == 0 && own.faces > 2)
      place = (own.middles / count + own.edges * (2 / count) + place * (count - 3)) / count;
  }
}

void Shape::swell(const std::function<float(const Spot&)>& height) {
  for (Spot& spot : points) spot.place += spot.normal * height(spot);
}

void Shape::smooth_normals() {
  for (Spot& spot : points) spot.normal = Vec3(0);
  for (const auto& faces : faces_)
    for (const auto& face : faces)
      for (std::size_t i = 0; i < face.size(); ++i) {
        Spot& spot = points[std::size_t(face[i].point)];
        const Vec3 next = points[std::size_t(face[(i + 1) % face.size()].point)].place - spot.place;
        const Vec3 last = points[std::size_t(face[(i + face.size() - 1) % face.size()].point)].place - spot.place;
        const float size = glm::length(next) * glm::length(last);
        // Corners that coincide give no direction and would divide by zero.
        if (size < 1e-9f) continue;
        const Vec3 up = glm::cross(next, last);  // as long as the sine of the corner's angle, once divided by the size
        spot.normal += up / size;
      }
  for (Spot& spot : points)
    spot.normal = glm::dot(spot.normal, spot.normal) > 1e-12f ? glm::normalize(spot.normal) : Vec3(0, 1, 0);
}

// Each face is cut into a fan. A cross product is twice the triangle's area and each corner gets a
// third, hence the 6; a unit square gives 1/3 to two corners and 1/6 to the others.
std::vector<float> Shape::areas() const {
  std::vector<float> all(points.size());
  for (const auto& faces : faces_)
    for (const auto& face : faces)
      for (std::size_t i = 2; i < face.size(); ++i) {
        const Vec3 a = points[std::size_t(face[0].point)].place;
        const float size = glm::length(glm::cross(points[std::size_t(face[i - 1].point)].place - a,
                                                  points[std::size_t(face[i].point)].place - a)) /
                           6;
        for (const std::size_t corner : {std::size_t{0}, i - 1, i}) all[std::size_t(face[corner].point)] += size;
      }
  return all;
}

// Each point of the body stands for a small disc; what a disc covers of another's sky is known in closed form. Eight of
// them are reckoned at once: they were made one after the other, so they lie together, and are too far away together.
void Shape::shade(float strength, const Shape& body) {
  constexpr std::size_t lanes = 8;
  constexpr float far = 0.42f;  // metres
  struct Discs {
    // Lanes left over in the last group keep area 0 and cover nothing.
    std::array<float, lanes> x{}, y{}, z{}, up_x{}, up_y{}, up_z{}, area{};
    Vec3 middle{0};
    float reach = 0;
  };
  const std::vector<float> areas = body.areas();
  std::vector<Discs> all;
  for (std::size_t i = 0; i < areas.size(); ++i) {
    const Spot& spot = body.points[i];
    const std::size_t lane = i % lanes;
    // The first point is the group's middle; reach grows to the farthest of the eight, so the
    // group can be skipped as a whole.
    if (lane == 0) all.emplace_back().middle = spot.place;
    Discs& to = all.back();
    to.x[lane] = spot.place.x, to.y[lane] = spot.place.y, to.z[lane] = spot.place.z;
    to.up_x[lane] = spot.normal.x, to.up_y[lane] = spot.normal.y, to.up_z[lane] = spot.normal.z;
    to.area[lane] = areas[i];
    to.reach = std::max(to.reach, glm::distance(spot.place, to.middle));
  }
  for (Spot& spot : points) {
    const Vec3 place = spot.place, up = spot.normal;
    std::array<float, lanes> covered{};
    for (const Discs& disc : all) {
      const Vec3 away = disc.middle - place;
      const float near = far + disc.reach;
      // Skips a group that is out of range, or wholly below the point's horizon, where rise would
      // be negative for every disc.
      if (glm::dot(away, away) > near * near || glm::dot(away, up) < -disc.reach) continue;
      for (std::size_t i = 0; i < lanes; ++i) {
        const float x = disc.x[i] - place.x, y = disc.y[i] - place.y, z = disc.z[i] - place.z;
        const float square = x * x + y * y + z * z + 1e-9f, area = disc.area[i];
        const float rise = x * up.x + y * up.y + z * up.z;
        const float facing = -x * disc.up_x[i] - y * disc.up_y[i] - z * disc.up_z[i];
        // Rise and facing each still hold the distance, which dividing by square removes. A disc
        // straight ahead, facing the point, covers half when its area equals pi * square; discs
        // below or turned away count nothing.
        covered[i] += area * std::max(rise, 0.0f) * std::max(facing, 0.0f) / (square * (pi * square + area));
      }
    }
    const float sum = std::accumulate(covered.begin(), covered.end(), 0.0f);
    // Strength 0.5 and a sum of 0.4 leave 0.8 of the colour. It multiplies, so a second call
    // darkens further.
    spot.color *= 1 - strength * std::min(sum, 1.0f);
  }
}

// Appends to whatever the model holds, so several shapes can go into one. There must be a picture
// size for each surface of the shape.
void Shape::write(Model& model, std::span<const float> picture_sizes) const {
  struct Written {
    Vec2 uv;
    std::uint32_t number;
    int next;  // of the same point, elsewhere in the picture; -1 for none
  };
  model.surfaces.resize(std::max(model.surfaces.size(), faces_.size()));
  for (std::size_t surface = 0; surface < faces_.size(); ++surface) {
    std::vector<int> first(points.size(), -1);
    std::vector<Written> written;
    // Follows the chain of vertices already written for this point and reuses one with the same
    // place in the picture. A point on a picture seam becomes several vertices with the same
    // normal, so the light still runs over it.
    const auto number_of = [&](const Corner& corner) {
      int& start = first[std::size_t(corner.point)];
      for (int i = start; i >= 0; i = written[std::size_t(i)].next)
        if (written[std::size_t(i)].uv == corner.uv) return written[std::size_t(i)].number;
      const auto number = std::uint32_t(model.vertices.size());
      written.push_back({corner.uv, number, start});
      start = int(written.size()) - 1;
      model.vertices.push_back(vertex_of(points[std::size_t(corner.point)], corner.uv / picture_sizes[surface]));
      return number;
    };
    auto& order = model.surfaces[surface].corners;
    // A four-cornered face becomes triangles 0, 1, 2 and 0, 2, 3.
    for (const auto& face : faces_[surface])
      for (std::size_t i = 2; i < face.size(); ++i)
        for (const std::size_t corner : {std::size_t{0}, i - 1, i}) order.push_back(number_of(face[corner]));
  }
}
