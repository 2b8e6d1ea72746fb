#include "engine/pictures/mipmaps.h"

#include <GLES3/gl3.h>

#include <algorithm>

namespace {

// Of each four pixels, the dense ones give the colour, so that what is clear leaves no edge.
Pixels halved(const Pixels& large) {
  Pixels small{std::max(large.width / 2, 1), std::max(large.height / 2, 1), {}};
  small.rgba.resize(std::size_t(small.width) * std::size_t(small.height) * 4);
  const std::size_t right = large.width > 1 ? 4 : 0, row = std::size_t(large.width) * 4,
                    down = large.height > 1 ? row : 0;
  std::uint8_t* to = small.rgba.data();
  for (int y = 0; y < small.height; ++y)
    for (int x = 0; x < small.width; ++x, to += 4) {
      const std::uint8_t* const from = &large.rgba[std::size_t(y) * 2 * down + std::size_t(x) * 2 * right];
      unsigned red = 0, green = 0, blue = 0, weight = 0;
      for (const std::size_t pixel : {std::size_t{0}, right, down, down + right}) {
        const unsigned dense = from[pixel + 3] + 1u;
        red += from[pixel] * dense;
        green += from[pixel + 1] * dense;
        blue += from[pixel + 2] * dense;
        weight += dense;
      }
      to[0] = std::uint8_t(red / weight);
      to[1] = std::uint8_t(green / weight);
      to[2] = std::uint8_t(blue / weight);
      to[3] = std::uint8_t((weight - 4) / 4);
    }
  return small;
}

}  // namespace

void fill_texture(const Pixels& pixels) {
  Pixels small;
  for (int level = 0;; ++level) {
    const Pixels& now = level ? small : pixels;
    glTexImage2D(GL_TEXTURE_2D, level, GL_RGBA8, now.width, now.height, 0, GL_RGBA, GL_UNSIGNED_BYTE, now.rgba.data());
    if (now.width <= 1 && now.height <= 1) return;
    small = halved(now);
  }
}
