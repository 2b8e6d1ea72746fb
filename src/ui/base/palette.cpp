#include "ui/base/palette.h"

#include <algorithm>
#include <cmath>

namespace Palette {
namespace {

constexpr Color red{0.95f, 0.2f, 0.17f}, green{0.25f, 0.8f, 0.42f}, blue{0.2f, 0.42f, 0.95f};
constexpr Color yellow{1, 0.88f, 0.15f}, cyan{0.3f, 0.75f, 0.8f}, magenta{0.8f, 0.35f, 0.7f};
constexpr Color cream{0.98f, 0.91f, 0.74f};

float most(Color c) { return std::max({c.r, c.g, c.b}); }
float least(Color c) { return std::min({c.r, c.g, c.b}); }
float brightness(Color c) { return 0.3f * c.r + 0.59f * c.g + 0.11f * c.b; }
Color scaled(Color c, float by, float alpha) { return {c.r * by, c.g * by, c.b * by, alpha}; }

}  // namespace

bool is_grey(Color color) { return most(color) - least(color) < 0.03f; }

// Every colour is so much white, so much of a mixed colour and so much of a pure one.
Color enamel(Color color) {
  const float high = most(color), low = least(color);
  const float middle = std::max(std::min(color.r, color.g), std::min(std::max(color.r, color.g), color.b));
  const Color pure = high == color.r ? red : high == color.g ? green : blue;
  const Color mixed = low == color.b ? yellow : low == color.r ? cyan : magenta;
  const auto blend = [&](float Color::*channel) {
    return low + (middle - low) * mixed.*channel + (high - middle) * pure.*channel;
  };
  return {blend(&Color::r), blend(&Color::g), blend(&Color::b), color.a};
}

Color under_white(Color color) {
  constexpr float brightest = 0.42f;
  Color paint = enamel(color);
  const float white = std::clamp(brightness(paint) - brightest, is_grey(color) ? 0 : 0.8f * least(color),
                                 least(color));  // it goes first: the hue stays rich
  paint = {paint.r - white, paint.g - white, paint.b - white, paint.a};
  if (is_grey(color)) return paint;
  const float now = brightness(paint);
  return scaled(paint, (now > brightest ? brightest : now + (brightest - now) / 3) / now, color.a);
}

Color under_black(Color color) {
  const Color paint = enamel(color);
  return {std::lerp(paint.r, cream.r, 0.35f), std::lerp(paint.g, cream.g, 0.35f), std::lerp(paint.b, cream.b, 0.35f),
          color.a};
}

Color turf(Color color) {
  if (is_grey(color)) return scaled({0.45f, 0.98f, 0.66f}, std::min(color.g, 0.27f), color.a);
  const bool is_green = color.g > std::max(color.r, color.b);  // it marks something, and must stand out from the rest
  return is_green ? scaled(under_white(color), 1.25f, color.a) : enamel(color);
}

Color leather(Color color) {
  if (!is_grey(color)) return enamel(color);
  if (color.g > 0.6f) return scaled(cream, 1, color.a);
  return scaled({1, 0.62f, 0.35f}, std::min(0.15f + color.g, 0.5f), color.a);
}

}  // namespace Palette
