// Fills the texture that is bound, and its smaller copies. The graphics driver would make those too, but one that draws
// in software takes longer for them than for all the rest of the first frame.
#pragma once
#include "engine/pictures/resources.h"

enum class Alpha { apart, multiplied_in };  // how the texture holds its colours

void fill_texture(Pixels pixels, Alpha alpha);
void fill_layer(int layer, Pixels pixels);  // of a texture of many
void multiply_by_alpha(Pixels& pixels);
