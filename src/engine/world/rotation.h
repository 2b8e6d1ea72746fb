// A turn in the scene: as degrees about x, y and z, which are applied z, x, y, and as one rotation.
#pragma once
#include <glm/gtc/quaternion.hpp>

#include "engine/world/vec3.h"

glm::dquat rotation_of(Vec3 degrees);
Vec3 angles_of(const glm::dquat& rotation);
