#include "engine/world/mesh.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/gtc/packing.hpp>
#include <glm/packing.hpp>
#include <glm/trigonometric.hpp>
#include <glm/vec4.hpp>
#include <unordered_map>
#include <utility>

namespace {

struct Corner {
  glm::vec3 position;
  std::uint32_t normal;
  Point uv;
  std::array<std::uint8_t, 4> color;
  std::uint32_t spread;
};
static_assert(sizeof(Corner) == 32);

// Only a model with bones has these.
struct Carriers {
  std::array<std::uint8_t, 4> bones, weights;
};

std::unordered_map<const Model*, Mesh> meshes;

std::array<std::uint8_t, 4> bytes(float a, float b, float c, float d) {
  const auto byte = [](float value) { return std::uint8_t(std::clamp(value, 0.0f, 1.0f) * 255 + 0.5f); };
  return {byte(a), byte(b), byte(c), byte(d)};
}

Corner packed(const Model::Vertex& vertex) {
  return {vertex.position, glm::packSnorm3x10_1x2(glm::vec4(vertex.normal, 0)), vertex.uv,
          bytes(vertex.color.r / 2, vertex.color.g / 2, vertex.color.b / 2, vertex.gloss),
          glm::packHalf2x16({vertex.spread.x, vertex.spread.y})};
}

std::vector<Corner> corners_of(const Model& model) {
  std::vector<Corner> corners;
  corners.reserve(model.vertices.size());
  for (const Model::Vertex& vertex : model.vertices) corners.push_back(packed(vertex));
  return corners;
}

std::vector<Carriers> carriers_of(const Model& model) {
  std::vector<Carriers> carriers;
  carriers.reserve(model.vertices.size());
  for (const Model::Vertex& vertex : model.vertices) {
    const auto& w = vertex.weights;
    carriers.push_back({vertex.bones, bytes(w[0], w[1], w[2], w[3])});
  }
  return carriers;
}

template <class Value>
unsigned buffer_of(GLenum kind, const std::vector<Value>& values) {
  GLuint buffer = 0;
  glGenBuffers(1, &buffer);
  glBindBuffer(kind, buffer);
  glBufferData(kind, GLsizeiptr(values.size() * sizeof(Value)), values.data(), GL_STATIC_DRAW);
  return buffer;
}

// The instance's places are filled by the renderer.
void lay_out_corners() {
  const auto part = [](GLuint place, GLint size, GLenum type, GLboolean scaled, std::size_t offset) {
    glEnableVertexAttribArray(place);
    glVertexAttribPointer(place, size, type, scaled, sizeof(Corner), reinterpret_cast<const void*>(offset));
  };
  part(0, 3, GL_FLOAT, GL_FALSE, offsetof(Corner, position));
  part(1, 4, GL_INT_2_10_10_10_REV, GL_TRUE, offsetof(Corner, normal));
  part(2, 2, GL_FLOAT, GL_FALSE, offsetof(Corner, uv));
  part(3, 4, GL_UNSIGNED_BYTE, GL_TRUE, offsetof(Corner, color));
  part(10, 2, GL_HALF_FLOAT, GL_FALSE, offsetof(Corner, spread));
  for (const GLuint place : instance_places) {
    glEnableVertexAttribArray(place);
    glVertexAttribDivisor(place, 1);
  }
}

void lay_out_carriers() {
  for (const GLuint place : {4, 5}) glEnableVertexAttribArray(place);
  glVertexAttribIPointer(4, 4, GL_UNSIGNED_BYTE, sizeof(Carriers), nullptr);
  glVertexAttribPointer(5, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Carriers),
                        reinterpret_cast<const void*>(offsetof(Carriers, weights)));
}

void enclose(std::span<const Model::Vertex> vertices, float top, glm::vec3& low, glm::vec3& high) {
  low = glm::vec3(1e9f);
  high = glm::vec3(-1e9f);
  for (const Model::Vertex& vertex : vertices) {
    if (vertex.position.y > top) continue;
    const glm::vec3 reach(std::hypot(vertex.spread.x, vertex.spread.y));
    low = glm::min(low, vertex.position - reach);
    high = glm::max(high, vertex.position + reach);
  }
}

std::vector<Mesh::Piece> pieces_of(const Model& model) {
  std::vector<Mesh::Piece> pieces;
  for (std::size_t i = 0; i < model.pieces.size(); ++i) {
    const std::span corners = model.surfaces[0].corners;
    const std::size_t first = model.pieces[i], end = i + 1 < model.pieces.size() ? model.pieces[i + 1] : corners.size();
    Mesh::Piece& piece = pieces.emplace_back();
    piece.order.assign(corners.begin() + std::ptrdiff_t(first), corners.begin() + std::ptrdiff_t(end));
    piece.low = glm::vec3(1e9f);
    piece.high = glm::vec3(-1e9f);
    for (const std::uint32_t corner : piece.order) {
      const Model::Vertex& vertex = model.vertices[corner];
      const glm::vec3 reach(std::hypot(vertex.spread.x, vertex.spread.y));
      piece.low = glm::min(piece.low, vertex.position - reach);
      piece.high = glm::max(piece.high, vertex.position + reach);
    }
    piece.middle = (piece.low + piece.high) * 0.5f;
    piece.radius = glm::length(piece.high - piece.middle);
  }
  return pieces;
}

void measure(Mesh& mesh, const Model& model) {
  enclose(model.vertices, 1e9f, mesh.low, mesh.high);
  enclose(model.vertices, glm::mix(mesh.low.y, mesh.high.y, 0.2f), mesh.feet_low, mesh.feet_high);
  mesh.middle = (mesh.low + mesh.high) * 0.5f;
  constexpr float reach = 1.3f;  // legs and necks go beyond where they are at rest
  mesh.radius = glm::length(mesh.high - mesh.middle) * (model.states.empty() ? 1 : reach);
}

}  // namespace

const Mesh& mesh_of(const Model& model) {
  Mesh& mesh = meshes[&model];
  if (std::exchange(mesh.stale, false)) {
    const std::vector<Corner> corners = corners_of(model);
    glBindBuffer(GL_ARRAY_BUFFER, mesh.corners);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(corners.size() * sizeof(Corner)), corners.data(), GL_STREAM_DRAW);
  }
  if (mesh.arrays) return mesh;
  measure(mesh, model);
  std::vector<std::uint32_t> order;
  mesh.starts = {0};
  mesh.pieces = pieces_of(model);
  for (const Model::Surface& surface : model.surfaces) {
    order.insert(order.end(), surface.corners.begin(), surface.corners.end());
    mesh.starts.push_back(int(order.size()));
  }
  glGenVertexArrays(1, &mesh.arrays);
  glBindVertexArray(mesh.arrays);
  if (mesh.pieces.empty()) mesh.order = buffer_of(GL_ELEMENT_ARRAY_BUFFER, order);
  mesh.corners = buffer_of(GL_ARRAY_BUFFER, corners_of(model));
  lay_out_corners();
  if (model.bones.empty()) return mesh;
  mesh.carriers = buffer_of(GL_ARRAY_BUFFER, carriers_of(model));
  lay_out_carriers();
  return mesh;
}

void vertices_have_moved(const Model& model) {
  if (const auto known = meshes.find(&model); known != meshes.end()) known->second.stale = true;
}

void forget_meshes() {
  for (auto& [model, mesh] : meshes) {
    glDeleteVertexArrays(1, &mesh.arrays);
    for (const GLuint buffer : {mesh.corners, mesh.carriers, mesh.order}) glDeleteBuffers(1, &buffer);
  }
  meshes.clear();
}

const Model& upright_square() {
  static const Model model = [] {
    Model made;
    for (const Point corner : {Point{0, 0}, Point{1, 0}, Point{0, 1}, Point{1, 1}})
      made.vertices.push_back({.position = {corner.x - 0.5f, 0.5f - corner.y, 0}, .normal = {0, 0, 0}, .uv = corner});
    made.surfaces.push_back({.corners = {0, 1, 2, 2, 1, 3}});
    return made;
  }();
  return model;
}

const Model& sky_dome() {
  static const Model model = [] {
    constexpr std::uint32_t around = 32, up = 8;
    Model made;
    made.surfaces.resize(1);
    for (std::uint32_t row = 0; row <= up; ++row)
      for (std::uint32_t column = 0; column <= around; ++column) {
        const float height = float(row) / up;  // 0 the horizon, 1 the zenith
        const float lift = glm::radians(90 * height), turn = glm::radians(360 * float(column) / around);
        made.vertices.push_back(
            {.position = {std::cos(lift) * std::sin(turn), std::sin(lift), std::cos(lift) * std::cos(turn)},
             .normal = {0, 0, 0},
             .uv = {float(column) / around, std::clamp(1 - height, 0.002f, 0.998f)}});
        if (row == up || column == around) continue;
        const std::uint32_t low = row * (around + 1) + column, high = low + around + 1;
        auto& corners = made.surfaces[0].corners;
        corners.insert(corners.end(), {low, high, low + 1, low + 1, high, high + 1});
      }
    return made;
  }();
  return model;
}
