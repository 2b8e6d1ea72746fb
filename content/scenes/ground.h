// Ground and what grows on it.
#pragma once
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include "content/models/trees.h"
#include "engine/world/object.h"

// Level, with the origin in its middle, in fields a little unlike each other. The picture on it repeats after so many
// metres.
Model flat_ground(glm::vec2 size, float picture_size, int fields = 24);

// Woods and hills all round the origin.
void add_horizon(Object where);

// The number makes each one a little different.
Object plant(Object where, Tree kind, glm::vec3 place, int number);
