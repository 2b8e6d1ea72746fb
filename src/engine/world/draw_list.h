// What one view of the 3D scene shows, in the order in which it is drawn. Equal things stand together: they are drawn
// in one call.
#pragma once
#include <array>
#include <glm/mat4x4.hpp>
#include <tuple>
#include <vector>

#include "engine/pictures/resources.h"
#include "engine/world/mesh.h"
#include "engine/world/node.h"
#include "engine/world/scene_view.h"

inline constexpr std::size_t most_bones = 64;  // of a model; the shader knows the number too

struct DrawList {
  // Solid things hide what lies behind them, so the near ones come first. What can be seen through needs all that lies
  // behind it, so the far ones come first. Wires have soft edges, and hide dust.
  enum class Step { solid, sky, shadows, cast_shadows, see_through, particles, wires };

  // As the shader has it.
  struct Place {
    std::array<glm::vec4, 3> rows;
    Color tint;
    Point offset{};              // of its picture
    float bones = 0, layer = 0;  // where its own begin in their block, and its picture in the texture
  };

  struct Item {
    Step step;
    bool thin;
    const Mesh* mesh;
    std::size_t surface;
    unsigned texture;
    float far_edge;
    Place place;
    Model::Form form = Model::Form::plain;
    int bones = -1;  // their block among the list's, -1 for none
    const Node* mirror = nullptr;
    const Mesh::Piece* piece = nullptr;  // only this one

    auto kind() const { return std::tuple(step, thin, mirror, mesh, surface, texture, bones); }
  };

  struct Batch {
    std::size_t first = 0, count = 0;     // of the items
    std::size_t corner = 0, corners = 0;  // of the mesh; pieces have theirs in the list's own order
  };

  std::vector<Item> items;
  std::vector<Batch> batches;
  std::vector<std::uint32_t> order;
  std::vector<glm::vec4> bones;  // three rows a matrix
};

struct ScenePictures {
  Texture plain, spot, shadow, sky;
};

struct SceneLight {
  Vec3 on_particles;
  Vec3 sun_way;
  float shadows;  // how dark those are that it casts
};

// The shader reads so many rows of bones at a time.
DrawList draw_list(const SceneView& view, const ScenePictures& pictures, const SceneLight& light,
                   std::size_t bone_block);
