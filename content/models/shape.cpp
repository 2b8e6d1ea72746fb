#include "content/models/shape.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <map>
#include <numbers>
#include <tuple>

namespace {

constexpr float pi = std::numbers::pi_v<float>;

// h runs from 0 to 1, x from 0 to 1 and back, along two quarters of a superellipse.
Vec2 outline(const Section& section, float turn) {
  const bool first = turn < pi / 2;
  const float power = 2 / (first ? section.blunt : section.blunt2);
  const float along = std::pow(std::abs(std::cos(turn)), power), out = std::pow(std::max(std::sin(turn), 0.0f), power);
  return {first ? section.widest * (1 - along) : section.widest + (1 - section.widest) * along, out};
}

Vec3 place_of(const Section& section, Vec2 on_outline) {
  const Vec2 way = section.to - section.from;
  const float length = std::max(glm::length(way), 1e-6f), h = on_outline.x;
  const Vec2 side = Vec2(way.y, -way.x) / length;
  const Vec2 place = section.from + way * h + side * (section.bow * 4 * h * (1 - h));
  return {section.x + section.width * on_outline.y, place.y, place.x};
}

}  // namespace

std::vector<Vec3> half_section(const Section& section, int steps) {
  constexpr int fine = 96;
  std::vector<Vec3> line;
  std::vector<float> length{0};
  for (int i = 0; i <= fine; ++i) {
    line.push_back(place_of(section, outline(section, std::clamp(pi * float(i) / fine, 0.0f, pi))));
    if (i) length.push_back(length.back() + glm::distance(line[std::size_t(i)], line[std::size_t(i) - 1]));
  }
  line.front().x = line.back().x = section.x;
  std::vector<Vec3> points{line.front()};
  std::size_t at = 1;
  for (int i = 1; i < steps; ++i) {
    const float wanted = length.back() * float(i) / float(steps);
    while (length[at] < wanted) ++at;
    points.push_back(glm::mix(line[at - 1], line[at], (wanted - length[at - 1]) / (length[at] - length[at - 1])));
  }
  points.push_back(line.back());
  return points;
}

std::vector<Vec3> whole_section(const Section& section, int steps) {
  std::vector<Vec3> points = half_section(section, steps);
  for (int i = steps - 1; i > 0; --i) {
    const Vec3 other = points[std::size_t(i)];
    points.push_back({2 * section.x - other.x, other.y, other.z});
  }
  return points;
}

int Shape::add(Vec3 place, Carriers carriers) {
  points.push_back({.place = place, .carriers = std::move(carriers)});
  return int(points.size()) - 1;
}

void Shape::face(int surface, std::vector<Corner> corners) {
  faces_[std::size_t(surface)].push_back(std::move(corners));
}

// Every other time the points go the opposite way, a little further, so that the body keeps its bulk.
void Shape::relax(int times, const std::function<float(const Spot&)>& softness) {
  std::vector<float> soft;
  for (const Spot& spot : points) soft.push_back(softness(spot));
  for (int time = 0; time < 2 * times; ++time) {
    std::vector<Vec3> sum(points.size(), Vec3(0));
    std::vector<float> count(points.size(), 0);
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
      const bool middle = place.x == 0;
      place = glm::mix(place, sum[i] / count[i], soft[i] * (time % 2 ? -0.52f : 0.5f));
      if (middle) place.x = 0;
    }
  }
}

void Shape::mirror(const std::function<int(int)>& other_bone, const std::function<Vec2(Vec2)>& own_uv) {
  std::vector<int> twin(points.size());
  for (std::size_t i = 0; i < twin.size(); ++i) {
    Spot other = points[i];
    for (Carrier& carrier : other.carriers) carrier.bone = other_bone(carrier.bone);
    if (other.place.x == 0) {  // carried by both sides alike
      twin[i] = int(i);
      points[i].carriers.insert(points[i].carriers.end(), other.carriers.begin(), other.carriers.end());
      continue;
    }
    other.place.x = -other.place.x;
    twin[i] = int(points.size());
    points.push_back(other);
  }
  for (auto& faces : faces_) {
    const std::size_t count = faces.size();
    for (std::size_t i = 0; i < count; ++i) {
      std::vector<Corner> other(faces[i].rbegin(), faces[i].rend());
      for (Corner& corner : other) corner.point = twin[std::size_t(corner.point)];
      faces.push_back(std::move(other));
      bool all_turned = true;
      for (const Corner& corner : faces[i]) all_turned = all_turned && own_uv(corner.uv) != corner.uv;
      if (all_turned)
        for (Corner& corner : faces[i]) corner.uv = own_uv(corner.uv);
    }
  }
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
        if (size < 1e-9f) continue;
        const Vec3 up = glm::cross(next, last);  // as long as the sine of the corner's angle, once divided by the size
        spot.normal += up / size;
      }
  for (Spot& spot : points)
    spot.normal = glm::dot(spot.normal, spot.normal) > 1e-12f ? glm::normalize(spot.normal) : Vec3(0, 1, 0);
}

// Each point stands for a small disc; what a disc covers of another's sky is known in closed form.
void Shape::shade(float strength) {
  std::vector<float> area(points.size(), 0);
  for (const auto& faces : faces_)
    for (const auto& face : faces)
      for (std::size_t i = 2; i < face.size(); ++i) {
        const Vec3 a = points[std::size_t(face[0].point)].place;
        const float size = glm::length(glm::cross(points[std::size_t(face[i - 1].point)].place - a,
                                                  points[std::size_t(face[i].point)].place - a)) /
                           6;
        for (const std::size_t corner : {std::size_t{0}, i - 1, i}) area[std::size_t(face[corner].point)] += size;
      }
  for (Spot& spot : points) {
    float covered = 0;
    for (std::size_t i = 0; i < points.size(); ++i) {
      const Vec3 way = points[i].place - spot.place;
      const float square = glm::dot(way, way);
      if (square > 0.4f) continue;  // too far to matter
      const float rise = glm::dot(way, spot.normal), facing = -glm::dot(way, points[i].normal);
      if (rise <= 0 || facing <= 0) continue;
      covered += area[i] * rise * facing / (square * (pi * square + area[i]));
    }
    spot.color *= 1 - strength * std::min(covered, 1.0f);
  }
}

void Shape::write(Model& model, std::span<const float> picture_sizes) const {
  model.surfaces.resize(std::max(model.surfaces.size(), faces_.size()));
  for (std::size_t surface = 0; surface < faces_.size(); ++surface) {
    std::map<std::tuple<int, float, float>, std::uint32_t> written;
    const auto number_of = [&](const Corner& corner) {
      const auto [place, fresh] =
          written.try_emplace({corner.point, corner.uv.x, corner.uv.y}, std::uint32_t(model.vertices.size()));
      if (!fresh) return place->second;
      const Spot& spot = points[std::size_t(corner.point)];
      const Vec2 uv = corner.uv / picture_sizes[surface];
      Model::Vertex vertex{.position = spot.place, .normal = spot.normal, .uv = {uv.x, uv.y}, .color = spot.color};
      Carriers carriers;
      for (const Carrier& carrier : spot.carriers) {
        const auto same = std::ranges::find(carriers, carrier.bone, &Carrier::bone);
        if (same == carriers.end())
          carriers.push_back(carrier);
        else
          same->weight += carrier.weight;
      }
      std::ranges::sort(carriers, std::greater{}, &Carrier::weight);
      carriers.resize(std::min<std::size_t>(carriers.size(), 4));
      float sum = 0;
      for (const Carrier& carrier : carriers) sum += carrier.weight;
      for (std::size_t i = 0; i < carriers.size(); ++i) {
        vertex.bones[i] = std::uint8_t(carriers[i].bone);
        vertex.weights[i] = carriers[i].weight / sum;
      }
      model.vertices.push_back(vertex);
      return place->second;
    };
    auto& order = model.surfaces[surface].corners;
    for (const auto& face : faces_[surface])
      for (std::size_t i = 2; i < face.size(); ++i)
        for (const std::size_t corner : {std::size_t{0}, i - 1, i}) order.push_back(number_of(face[corner]));
  }
}
