/*
 * Scales pictures in two passes, first across each row and then down the columns, with weights
 * that shares works out once for each side. Between the passes the values stay floats, with the
 * colours multiplied by their alpha; the last step divides them again and rounds to bytes.
 */
#include <algorithm>
#include <cmath>

#include "engine/pictures/resources.h"

namespace {

// What a pixel of the new side takes of the old one: the stretch that it covers, or when the picture grows, the two
// pixels beside its middle.
struct Share {
  int first = 0;
  std::vector<float> parts;  // sum 1
};

std::vector<Share> shares(int from, int to) {
  const float step = float(from) / float(to);
  std::vector<Share> result(static_cast<std::size_t>(to));
  for (int i = 0; i < to; ++i) {
    Share& share = result[static_cast<std::size_t>(i)];
    // From 4 to 2 pixels the step is 2, so pixel 0 has its middle at 1, reaches from 0 to 2 and
    // takes half of each. From 2 to 4 the reach is held at half a pixel: pixel 1 has its middle at
    // 0.75 and takes 0.75 of the first and 0.25 of the second.
    const float middle = (float(i) + 0.5f) * step, reach = std::max(step, 1.f) / 2;
    // At the edges the stretch is cut off; dividing by what is left of it keeps the sum at 1.
    const float start = std::max(middle - reach, 0.f), end = std::min(middle + reach, float(from));
    share.first = std::min(int(start), from - 1);
    for (int pixel = share.first; float(pixel) < end; ++pixel)
      share.parts.push_back((std::min(end, float(pixel + 1)) - std::max(start, float(pixel))) / (end - start));
  }
  return result;
}

}  // namespace

// Colours count as much as their pixel is dense, so that what is clear leaves no dark edge.
Pixels resize(const Pixels& pixels, int width, int height) {
  if (pixels.rgba.empty() || width < 1 || height < 1) return {};
  const auto columns = shares(pixels.width, width), rows = shares(pixels.height, height);
  const auto old_row = static_cast<std::size_t>(pixels.width) * 4, new_row = static_cast<std::size_t>(width) * 4;
  std::vector<float> narrow(new_row * static_cast<std::size_t>(pixels.height));
  float* to = narrow.data();
  for (int y = 0; y < pixels.height; ++y)
    for (const Share& share : columns) {
      const std::uint8_t* from = &pixels.rgba[old_row * std::size_t(y) + std::size_t(share.first) * 4];
      for (const float part : share.parts) {
        const float alpha = float(from[3]) * part;
        for (int i = 0; i < 3; ++i) to[i] += float(from[i]) * alpha;
        to[3] += alpha;
        from += 4;
      }
      to += 4;
    }
  Pixels result{width, height, std::vector<std::uint8_t>(new_row * std::size_t(height))};
  std::vector<float> sum(new_row);
  for (int y = 0; y < height; ++y) {
    const Share& share = rows[std::size_t(y)];
    std::ranges::fill(sum, 0.f);
    for (std::size_t k = 0; k < share.parts.size(); ++k) {
      const float* const from = &narrow[new_row * (std::size_t(share.first) + k)];
      for (std::size_t i = 0; i < new_row; ++i) sum[i] += from[i] * share.parts[k];
    }
    std::uint8_t* const row = &result.rgba[new_row * std::size_t(y)];
    for (std::size_t i = 0; i < new_row; i += 4) {
      const float alpha = sum[i + 3];
      // An opaque red and a clear pixel in equal parts give 32512.5 / 127.5 = 255, so red stays
      // full while alpha becomes 128. Where alpha is 0 there is nothing to divide by.
      for (std::size_t c = 0; c < 3; ++c) row[i + c] = alpha > 0 ? std::uint8_t(sum[i + c] / alpha + 0.5f) : 0;
      row[i + 3] = std::uint8_t(alpha + 0.5f);
    }
  }
  return result;
}
