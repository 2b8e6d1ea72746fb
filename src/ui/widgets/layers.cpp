#include "ui/widgets/layers.h"

#include <algorithm>
#include <cmath>

#include "rules/silks.h"

namespace PubF {

void CopyTex(Pixels& lTex1, const Pixels& lTex2) {
  if (lTex1.rgba.empty() || lTex2.rgba.empty()) return;
  const bool same_size = lTex1.width == lTex2.width && lTex1.height == lTex2.height;
  lTex1 = same_size ? lTex2 : resize(lTex2, lTex1.width, lTex1.height);
}

void CombineTexNew(Pixels& lTex1, const Pixels& lTex2, int lLeft, int lTop) {
  if (lTex2.rgba.size() > lTex1.rgba.size()) return;
  const int left = std::max(lLeft, 0), right = std::min(lLeft + lTex2.width, lTex1.width);
  const int top = std::max(lTop, 0), bottom = std::min(lTop + lTex2.height, lTex1.height);
  for (int y = top; y < bottom; ++y) {
    std::uint8_t* to = lTex1.rgba.data() + 4 * (std::ptrdiff_t(y) * lTex1.width + left);
    const std::uint8_t* from = lTex2.rgba.data() + 4 * (std::ptrdiff_t(y - lTop) * lTex2.width + left - lLeft);
    for (int x = left; x < right; ++x, to += 4, from += 4) {
      const int alpha = from[3];
      if (alpha == 0) continue;
      for (int i = 0; i < 3; ++i) to[i] = std::uint8_t((to[i] * (255 - alpha) + from[i] * alpha + 127) / 255);
      to[3] = 255;
    }
  }
}

void CombineTex(Pixels& lTex1, const Pixels& lTex2, int lLeft, int lBottom) {
  CombineTexNew(lTex1, lTex2, lLeft, lTex1.height - lBottom - lTex2.height);
}

void TexAddcolor(Pixels& lTex1, Color lColor) {
  const auto amount = [](float part) { return int(std::lround(part * 255)); };
  const int amounts[] = {amount(lColor.r), amount(lColor.g), amount(lColor.b), 0};
  for (std::size_t i = 0; i < lTex1.rgba.size(); ++i)
    lTex1.rgba[i] = std::uint8_t(std::max(lTex1.rgba[i] - amounts[i % 4], 0));
}

Pixels Init_Texture(std::string_view lTexFile, int lColour) {
  Pixels layer = read_pixels(load_picture(lTexFile));
  if (lColour > 0) TexAddcolor(layer, ComHorseF::getJockeyColor(lColour));
  return layer;
}

}  // namespace PubF
