// Grandstands and the people on them.
#pragma once
#include <glm/vec3.hpp>

#include "engine/world/model.h"

struct StandStyle {
  enum class Roof { cantilever, vaulted, pitched, spires, crescent };

  glm::vec3 wall, trim;
  int tiers = 1;
  Roof roof = Roof::cantilever;
  glm::vec3 cover{1};  // of the roof
  bool lit = false;
};

// 56 m wide. It looks along +z, and its front wall stands at z = 0.
Model make_stand(const StandStyle& style);

// Thirty-six people side by side.
inline constexpr char crowd_picture[] = "course_crowd";
inline constexpr float crowd_width = 20.4f, crowd_height = 1.95f;

// A row of them that is whole from every side, and cheers. It stands along x about the origin and looks along +z.
Model make_onlookers(float width, std::uint32_t seed);

// People who stand along +x from a place and look along +z. `first` is one of the picture's; the surface is thin.
void add_people(Model& model, std::size_t surface, glm::vec3 from, float width, int first, float light);
