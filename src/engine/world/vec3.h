// A place or a direction in the 3D scene.
#pragma once
#include <glm/vec3.hpp>

using Vec3 = glm::vec3;
