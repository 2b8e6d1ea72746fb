// Models on the graphics card, and the two that the scene itself needs.
#pragma once
#include <glm/vec3.hpp>
#include <vector>

#include "engine/world/model.h"

struct Mesh {
  struct Piece {
    std::vector<std::uint32_t> order;
    glm::vec3 low{0}, high{0}, middle{0};
    float radius = 0;
  };

  unsigned arrays = 0, corners = 0, carriers = 0, order = 0;
  std::vector<Piece> pieces;  // then there is no other order
  std::vector<int> starts;    // of the surfaces in the order, and the end of the last
  glm::vec3 low{0}, high{0};
  glm::vec3 feet_low{0}, feet_high{0};  // of its lowest fifth
  glm::vec3 middle{0};
  float radius = 0;  // of a ball about the middle that holds it in any pose
  bool stale = false;
};

inline constexpr unsigned instance_places[] = {6, 7, 8, 9, 11};  // in the shader, four numbers each

const Mesh& mesh_of(const Model& model);       // valid until they are forgotten
void vertices_have_moved(const Model& model);  // a little: its measures stay
void forget_meshes();

// A square of one metre that stands upright and is seen along +z: texts, pictures, particles, shadows.
const Model& upright_square();
// From the horizon up to the zenith, seen from within. Below is the colour of the horizon.
const Model& sky_dome();
