// Has the graphics draw a list, and binds only what one batch wants otherwise than the one before it.
#pragma once
#include <map>

#include "engine/world/draw_list.h"

namespace Painter {
using Reflections = std::map<const Node*, Target>;  // by the mirror

bool start();  // false when the graphics cannot run our shaders
void stop();
std::size_t bone_rows();  // that a shader reads at a time
// Into the current frame buffer; the shaders' air is bound. A rehearsal draws a triangle of each batch.
void draw(DrawList list, Color fog, const Reflections& reflections, bool rehearsal);
}  // namespace Painter
