// Pictures put together from layers, in memory. Layers are white where they take a colour.
#pragma once
#include <string_view>

#include "core/geometry.h"
#include "engine/pictures/resources.h"

namespace PubF {

inline Pixels clear_picture(int width, int height) {
  return {width, height, std::vector<std::uint8_t>(4 * std::size_t(width) * std::size_t(height))};
}

// Without pixels nothing happens. What lies outside the first picture is left out.
void CopyTex(Pixels& lTex1, const Pixels& lTex2);  // the first one keeps its size
void CombineTexNew(Pixels& lTex1, const Pixels& lTex2, int lLeft, int lTop);
void CombineTex(Pixels& lTex1, const Pixels& lTex2, int lLeft, int lBottom);  // measured from the lower edges

void TexAddcolor(Pixels& lTex1, Color lColor);                    // takes the colour off
Pixels Init_Texture(std::string_view lTexFile, int lColour = 0);  // a layer in a colour of rules/silks.h, 0: as it is

}  // namespace PubF
