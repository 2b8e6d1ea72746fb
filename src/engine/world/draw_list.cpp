#include "engine/world/draw_list.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/gtc/matrix_transform.hpp>
#include <glm/matrix.hpp>
#include <span>
#include <utility>

#include "engine/pictures/pictures.h"
#include "engine/world/particles.h"
#include "engine/world/wardrobe.h"

namespace {

using Item = DrawList::Item;
using Step = DrawList::Step;
using Batch = DrawList::Batch;

constexpr float finest_shadow = 1000;  // triangles

std::array<glm::vec4, 3> rows_of(const glm::mat4& matrix) {
  const glm::mat4 rows = glm::transpose(matrix);
  return {rows[0], rows[1], rows[2]};
}

std::size_t corners_of(const Item& item) {
  return std::size_t(item.mesh->starts[item.surface + 1] - item.mesh->starts[item.surface]);
}

Item square(Step step, unsigned texture, const glm::mat4& place, Color tint, float far_edge) {
  return {step, false, &mesh_of(upright_square()), 0, texture, far_edge, {rows_of(place), tint}};
}

// All of a model's are in one block. Says where they begin.
std::size_t add_bones(DrawList& list, const Node& node, std::size_t block) {
  std::array<glm::mat4, most_bones> matrices;
  const auto placed = std::span(matrices).first(std::min(node.model->bones.size(), most_bones));
  node.animation->place_bones(placed);
  if (list.bones.size() % block + placed.size() * 3 > block) list.bones.resize((list.bones.size() / block + 1) * block);
  const std::size_t start = list.bones.size();
  for (const glm::mat4& matrix : placed)
    for (const glm::vec4& row : rows_of(matrix)) list.bones.push_back(row);
  return start;
}

// On the ground, and not the ground itself.
bool stands(const Mesh& mesh) {
  const Vec3 size = mesh.high - mesh.low;
  return mesh.low.y < 0.1f && mesh.high.y > 0.5f && size.y > 0.1f * std::max(size.x, size.z);
}

// A soft dark spot round the feet.
Item shadow_of(const Mesh& mesh, const glm::mat4& place, unsigned texture, float darkness) {
  const Vec3 size = mesh.feet_high - mesh.feet_low + 0.7f, under = (mesh.feet_low + mesh.feet_high) * 0.5f;
  const glm::vec4 middle = place * glm::vec4(under.x, 0.02f, under.z, 1);
  return square(Step::shadows, texture, {place[0] * size.x, place[2] * size.z, glm::vec4(0, -1, 0, 0), middle},
                {0, 0, 0, darkness}, 0);
}

// Presses a body flat onto the ground, along the way of the light.
glm::mat4 flattened(Vec3 light_way, const glm::mat4& ground) {
  const Vec3 up = glm::normalize(Vec3(ground[1]));
  const float down = -glm::dot(light_way, up);
  const Vec3 per_height = (light_way + up * down) / std::max(down, 0.35f) - up;  // a low sun's shadows would never end
  glm::mat4 matrix(glm::mat3(1) + glm::outerProduct(per_height, up));
  matrix[3] = glm::vec4(-per_height * (glm::dot(Vec3(ground[3]), up) + 0.01f), 1);
  return matrix;
}

// Null where the scene has named none
const Node* ground_of(const Node& node) {
  if (const Node* const ground = Node::get(node.ground)) return ground;
  return node.parent == 0 ? nullptr : ground_of(Node::all[node.parent]);
}

// A group of people shows its faces, which are the first surface, or its backs. Seen right from aside it may be either.
bool shows(const glm::mat4& place, Vec3 eye, std::size_t surface) {
  constexpr float either = 0.01f;
  const float facing = glm::dot(glm::normalize(eye - Vec3(place[3])), glm::normalize(Vec3(place[2])));
  return std::abs(facing) < either || (facing > 0) == (surface == 0);
}

// Triangles that cover a few pixels each are small enough. Forms for shadows serve where even the others are far too
// fine.
const Mesh& mesh_for(const Model& model, float enough, bool shadow = false) {
  const Mesh& mesh = mesh_of(model);
  const float triangles = float(mesh.starts.back()) / 3;
  const bool has_coarser = model.far && (shadow || !model.far->for_shadows || triangles > 3 * enough);
  return has_coarser && triangles > enough ? mesh_for(*model.far, enough, shadow) : mesh;
}

void add_pieces(DrawList& list, const Item& whole, const glm::mat4& place, const SceneView& view) {
  for (const Mesh::Piece& piece : whole.mesh->pieces) {
    const Vec3 middle = place * glm::vec4(piece.middle, 1);
    if (!view.sees(middle, piece.radius) || !view.sees_box(place, piece.low, piece.high)) continue;
    Item& item = list.items.emplace_back(whole);
    item.piece = &piece;
    item.far_edge = view.depth(middle) + piece.radius;
  }
}

// A node that is in view.
struct Seen {
  const Node& node;
  glm::mat4 place;
  float radius, size;
  float enough;  // triangles
  bool moves;
};

void add_surfaces(DrawList& list, const Seen& seen, const SceneView& view, const ScenePictures& pictures, Item item) {
  const Node& node = seen.node;
  const bool written = node.model == &upright_square();
  for (; item.surface < node.materials.size(); ++item.surface) {
    const Node::Material& worn = node.materials[item.surface];
    const Model::Surface& made = node.model->surfaces[item.surface];
    if (worn.tint.a == 0 || corners_of(item) == 0) continue;
    if (made.form == Model::Form::figure && !shows(seen.place, view.eye, item.surface)) continue;
    const Texture picture = worn.texture ? worn.texture : pictures.plain;
    const auto [texture, layer] =
        seen.moves ? Wardrobe::place_of(picture) : Wardrobe::Place{Pictures::texture(picture)};
    const Step dense = made.form == Model::Form::wire ? Step::wires : Step::solid;
    item.step = written || worn.tint.a < 1 ? Step::see_through : dense;
    item.thin = made.thin;
    item.form = made.form;
    item.texture = texture;
    item.place.layer = float(layer);
    item.place.tint = worn.tint;
    item.place.offset = worn.offset;
    item.mesh->pieces.empty() ? list.items.push_back(item) : add_pieces(list, item, seen.place, view);
  }
}

void add_shadows(DrawList& list, const Seen& seen, const SceneView& view, const ScenePictures& pictures,
                 const SceneLight& light, Item item) {
  const Node& node = seen.node;
  const bool on_feet = stands(*item.mesh);
  if (!on_feet && !node.model->rides) return;
  const float from = view.detail.outlined;
  const float outlined = light.sun_way.y < -0.1f ? light.shadows * glm::smoothstep(from, 1.38f * from, seen.size) : 0;
  const Node* const named = ground_of(node);
  const glm::mat4 ground = named ? named->in_world : glm::translate(glm::mat4(1), Vec3(seen.place[3]));
  if (on_feet)
    list.items.push_back(shadow_of(*item.mesh, named ? flattened({0, -1, 0}, ground) * seen.place : seen.place,
                                   Pictures::texture(pictures.shadow), 0.5f - 0.4f * outlined));
  if (outlined <= 0) return;
  const auto [texture, layer] = Wardrobe::place_of(pictures.plain);
  item.step = Step::cast_shadows;
  item.mesh = &mesh_for(*node.model, std::min(seen.enough / 6, finest_shadow), true);
  item.texture = texture;
  item.place.rows = rows_of(flattened(light.sun_way, ground) * seen.place);
  item.place.tint = {0, 0, 0, outlined};
  item.place.layer = float(layer);
  for (; item.surface < node.materials.size(); ++item.surface) {
    item.form = node.model->surfaces[item.surface].form;
    if (corners_of(item) > 0) list.items.push_back(item);
  }
}

void add_object(DrawList& list, const Node& node, const SceneView& view, const ScenePictures& pictures,
                const SceneLight& light, std::size_t bone_block) {
  if (node.model == &upright_square() && !node.materials[0].texture) return;
  const Mesh& mesh = mesh_of(*node.model);
  const glm::mat4 place = glm::scale(node.in_world, node.stretch);
  const Vec3 middle = place * glm::vec4(mesh.middle, 1);
  const float radius = mesh.radius * std::max({glm::length(place[0]), glm::length(place[1]), glm::length(place[2])});
  if (!view.sees(middle, radius) || (node.mirror && view.in_mirror)) return;
  if (!node.animation && !view.sees_box(place, mesh.low, mesh.high)) return;
  if (view.rehearsal) mesh_for(*node.model, 0, true);  // its coarser forms too

  constexpr float largest = 2;  // what is higher than two pictures shows only a part of itself
  const float size = std::min(view.size_of(middle, radius), largest);
  const bool moves = node.animation && !node.model->bones.empty();
  // All eyes are on what moves: as it gets smaller, it keeps more.
  const float enough = view.detail.triangles * size * (moves ? 0.55f : size);
  const std::size_t bones = moves ? add_bones(list, node, bone_block) : 0;
  const Item item{.step = Step::solid,
                  .thin = false,
                  .mesh = &mesh_for(*node.model, enough),
                  .surface = 0,
                  .texture = 0,
                  .far_edge = view.depth(middle) + radius,
                  .place = {.rows = rows_of(place), .tint = {}, .bones = float(bones % bone_block)},
                  .bones = moves ? int(bones / bone_block) : -1,
                  .mirror = node.mirror ? &node : nullptr};
  const Seen seen{node, place, radius, size, enough, moves};
  add_surfaces(list, seen, view, pictures, item);
  if (moves) add_shadows(list, seen, view, pictures, light, item);
}

void add_particle(DrawList& list, const Particle& particle, const SceneView& view, unsigned texture, Vec3 light) {
  if (!view.sees(particle.place, 1)) return;
  Vec3 up = view.up * particle.size, right = view.right * particle.size;
  if (particle.stretch > 0) {
    up = particle.speed * particle.stretch;
    right = glm::normalize(glm::cross(up, particle.place - view.eye)) * particle.size;
  }
  if (particle.glows) light = Vec3(1);
  const Color& color = particle.color;
  const float fading = std::min(1.0f, 3 * (1 - particle.age / particle.life));
  const glm::mat4 place{glm::vec4(right, 0), glm::vec4(up, 0), glm::vec4(view.ahead, 0), glm::vec4(particle.place, 1)};
  list.items.push_back(square(Step::particles, texture, place,
                              {color.r * light.r, color.g * light.g, color.b * light.b, color.a * fading},
                              view.depth(particle.place)));
}

// Models and pictures are ready by now. A driver makes its shaders for each way of drawing a picture.
void keep_one_of_each_way(std::vector<Item>& items) {
  const auto way = [](const Item& item) {
    return std::tuple(item.step, item.thin, item.mirror, item.texture, item.bones >= 0, item.form);
  };
  std::ranges::sort(items, {}, way);
  items.erase(std::ranges::unique(items, {}, way).begin(), items.end());
}

// First the kinds come together, each in its own order, and then the batches get theirs.
void sort(DrawList& list) {
  const auto order = [](const Item& item) { return item.step < Step::sky ? item.far_edge : -item.far_edge; };
  std::ranges::sort(list.items, [&](const Item& a, const Item& b) {
    const auto kind = a.kind(), other = b.kind();
    return kind != other ? kind < other : order(a) < order(b);
  });
  for (std::size_t i = 0; i < list.items.size(); ++i) {
    if (i == 0 || list.items[i].kind() != list.items[i - 1].kind()) list.batches.push_back({i});
    ++list.batches.back().count;
  }
  std::ranges::sort(list.batches, {}, [&](const Batch& batch) {
    const Item& item = list.items[batch.first];
    return std::pair(item.step, order(item));
  });
}

void choose_corners(DrawList& list, Batch& batch) {
  const Item& item = list.items[batch.first];
  batch.corner = std::size_t(item.mesh->starts[item.surface]);
  batch.corners = corners_of(item);
  if (!item.piece) return;
  batch.corner = list.order.size();
  for (const Item& each : std::span(list.items).subspan(batch.first, std::exchange(batch.count, 1)))
    list.order.insert(list.order.end(), each.piece->order.begin(), each.piece->order.end());
  batch.corners = list.order.size() - batch.corner;
}

}  // namespace

DrawList draw_list(const SceneView& view, const ScenePictures& pictures, const SceneLight& light,
                   std::size_t bone_block) {
  DrawList list;
  for (const Node& node : Node::all)
    if (node.model && (view.rehearsal || (node.visible && node.drawn)))
      add_object(list, node, view, pictures, light, bone_block);
  const unsigned spot = Pictures::texture(pictures.spot);
  for (const Particle& particle : Particles::all) add_particle(list, particle, view, spot, light.on_particles);
  if (view.rehearsal) list.items.push_back(square(Step::particles, spot, glm::mat4(1), {}, 0));
  if (pictures.sky) {
    const glm::mat4 place = glm::scale(glm::translate(glm::mat4(1), view.eye), Vec3(SceneView::far_plane * 0.95f));
    list.items.push_back(
        {Step::sky, false, &mesh_of(sky_dome()), 0, Pictures::texture(pictures.sky), 0, {rows_of(place), {}}});
  }
  if (view.rehearsal) keep_one_of_each_way(list.items);
  sort(list);
  for (Batch& batch : list.batches) choose_corners(list, batch);
  return list;
}
