// The camera of a scene whose panels leave only a part of the screen to what it shows.
#pragma once
#include "engine/world/object.h"

// Builds the plain scene. `aim` is seen at half the screen's height and at this x of the design, whatever its shape.
void build_portrait_scene(Vec3 eye, Vec3 aim, float field_of_view, float design_x);

// Half the width that it sees at a distance of 1: as much as on the design at least, so that on a narrow screen what
// it shows is smaller, and keeps its room beside the panels.
float portrait_half_width(float field_of_view);
float portrait_field_of_view(float field_of_view);  // of a camera that sees so much
