// Coarser forms of a model, for where it is small in the picture.
#pragma once
#include "engine/world/model.h"

struct FarForms {
  int count = 1;        // each of half the triangles of the one before it
  int for_shadows = 0;  // so many of them, the last
  int kept = -1;        // what this bone carries stays as it is, and so does hair; but not in shadows
};
// Before those that it has. Of tufts, which face the camera, every other one is left, and larger.
void add_far_forms(Model& model, FarForms wanted);
