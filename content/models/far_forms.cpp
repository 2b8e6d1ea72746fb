#include "content/models/far_forms.h"

#include <meshoptimizer.h>

#include <algorithm>
#include <memory>

namespace {

using Corners = std::vector<std::uint32_t>;

Corners every_other_card(Model& model, const Corners& corners) {
  constexpr std::size_t card = 6;
  constexpr float growth = 1.35f;
  Corners left;
  for (std::size_t i = 0; i < corners.size(); i += 2 * card) {
    left.insert(left.end(), corners.begin() + std::ptrdiff_t(i), corners.begin() + std::ptrdiff_t(i + card));
    for (const std::size_t each : {0, 1, 2, 5}) {  // two triangles share the others
      Point& spread = model.vertices[corners[i + each]].spread;
      spread = {spread.x * growth, spread.y * growth};
    }
  }
  return left;
}

Corners simplified(Model& model, const Corners& corners) {
  constexpr std::size_t least = 36;
  constexpr float any_error = 1;
  if (corners.size() < least) return corners;
  if (model.vertices[corners[0]].spread != Point{}) return every_other_card(model, corners);
  Corners left(corners.size());
  left.resize(meshopt_simplify(left.data(), corners.data(), corners.size(), &model.vertices[0].position.x,
                               model.vertices.size(), sizeof(Model::Vertex), corners.size() / 2, any_error, 0,
                               nullptr));
  return left;
}

bool is_carried(const Model& model, const std::uint32_t* triangle, int bone) {
  return std::any_of(triangle, triangle + 3, [&](std::uint32_t corner) {
    const Model::Vertex& vertex = model.vertices[corner];
    for (std::size_t i = 0; i < vertex.bones.size(); ++i)
      if (vertex.bones[i] == bone && vertex.weights[i] > 0) return true;
    return false;
  });
}

void drop_unused_vertices(Model& model) {
  constexpr std::uint32_t unused = ~0u;
  Corners places(model.vertices.size(), unused);
  std::vector<Model::Vertex> used;
  for (Model::Surface& surface : model.surfaces)
    for (std::uint32_t& corner : surface.corners) {
      if (places[corner] == unused) {
        places[corner] = std::uint32_t(used.size());
        used.push_back(model.vertices[corner]);
      }
      corner = places[corner];
    }
  model.vertices = std::move(used);
}

}  // namespace

void add_far_forms(Model& model, FarForms wanted) {
  if (wanted.count == 0 || model.vertices.empty()) return;
  Model coarser;
  coarser.vertices = model.vertices;
  coarser.bones = model.bones;
  coarser.far = model.far;
  coarser.for_shadows = wanted.count == wanted.for_shadows;
  for (const Model::Surface& surface : model.surfaces) {
    const bool hair = surface.thin && !model.bones.empty();
    const auto stays = [&](std::size_t triangle) {
      return !coarser.for_shadows && (hair || is_carried(model, &surface.corners[triangle], wanted.kept));
    };
    Corners kept, others;
    for (std::size_t i = 0; i < surface.corners.size(); i += 3)
      for (const std::size_t corner : {i, i + 1, i + 2}) (stays(i) ? kept : others).push_back(surface.corners[corner]);
    Model::Surface& made = coarser.surfaces.emplace_back();
    made.thin = surface.thin;
    made.corners = simplified(coarser, others);
    made.corners.insert(made.corners.end(), kept.begin(), kept.end());
  }
  drop_unused_vertices(coarser);
  const int left = wanted.count - 1;
  add_far_forms(coarser, {left, std::min(left, wanted.for_shadows), wanted.kept});
  model.far = std::make_shared<Model>(std::move(coarser));
}
