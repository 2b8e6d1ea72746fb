#include "engine/pictures/mipmaps.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <cstring>
#include <utility>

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

// The three colours of a pixel times its alpha, which is the uppermost byte. Two bytes are reckoned at once; each sum
// is the product divided by 255, to the nearest.
std::uint32_t multiplied(std::uint32_t pixel) {
  const std::uint32_t alpha = pixel >> 24, two = 0x00FF00FF, half = 0x00800080;
  if (alpha == 255) return pixel;
  const auto divided = [&](std::uint32_t sum) { return (sum + (sum >> 8 & two)) >> 8 & two; };
  const std::uint32_t red_blue = divided((pixel & two) * alpha + half);
  const std::uint32_t green = divided((pixel >> 8 & 0xFF) * alpha + half);
  return alpha << 24 | green << 8 | red_blue;
}

template <class Send>
void send_each_size(Pixels pixels, Alpha alpha, const Send& send) {
  for (int level = 0;; ++level) {
    const bool is_last = pixels.width <= 1 && pixels.height <= 1;
    Pixels next = is_last ? Pixels{} : halved(pixels);
    if (alpha == Alpha::multiplied_in) multiply_by_alpha(pixels);
    send(level, pixels);
    if (is_last) return;
    pixels = std::move(next);
  }
}

}  // namespace

void multiply_by_alpha(Pixels& pixels) {
  for (std::uint8_t *at = pixels.rgba.data(), *const end = at + pixels.rgba.size(); at < end; at += 4) {
    std::uint32_t pixel = 0;
    std::memcpy(&pixel, at, 4);
    pixel = multiplied(pixel);
    std::memcpy(at, &pixel, 4);
  }
}

void fill_texture(Pixels pixels, Alpha alpha) {
  send_each_size(std::move(pixels), alpha, [](int level, const Pixels& size) {
    glTexImage2D(GL_TEXTURE_2D, level, GL_RGBA8, size.width, size.height, 0, GL_RGBA, GL_UNSIGNED_BYTE,
                 size.rgba.data());
  });
}

void fill_layer(int layer, Pixels pixels) {
  send_each_size(std::move(pixels), Alpha::apart, [&](int level, const Pixels& size) {
    glTexSubImage3D(GL_TEXTURE_2D_ARRAY, level, 0, 0, layer, size.width, size.height, 1, GL_RGBA, GL_UNSIGNED_BYTE,
                    size.rgba.data());
  });
}
