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

  struct Place {
    std::array<glm::vec4, 3> rows;
    Color tint;
  };

  struct Item {
    Step step;
    bool thin;
    const Mesh* mesh;
    std::size_t surface;
    unsigned texture;
    Point offset;
    int bones;  // where they begin in the list's, -1 for none
    float far_edge;
    Place place;
    const Node* mirror = nullptr;
    Model::Form form = Model::Form::plain;

    auto kind() const { return std::tuple(step, thin, mirror, mesh, surface, texture, bones, offset.x, offset.y); }
  };

  std::vector<Item> items;
  std::vector<std::size_t> batches;  // where each begins, and the end of the last
  std::vector<glm::vec4> bones;      // three rows a matrix
};

struct ScenePictures {
  Texture plain, spot, shadow, sky;
};

struct SceneLight {
  Vec3 on_particles;
  Vec3 sun_way;
  float shadows;  // how dark those are that it casts
};

// The shader's blocks of bones begin at multiples of the step, in bytes.
DrawList draw_list(const SceneView& view, const ScenePictures& pictures, const SceneLight& light,
                   std::size_t bone_step);
