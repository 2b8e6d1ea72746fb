// Blurs what has been drawn, into a small picture.
#pragma once
#include "engine/world/effect_options.h"
#include "engine/world/target.h"

namespace Blur {
// Of what is being drawn into, which is so large.
void draw(const GaussianBlur& blur, int width, int height, const Target& result);
void stop();
}  // namespace Blur
