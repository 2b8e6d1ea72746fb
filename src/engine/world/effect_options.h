// The settings of the effects in engine/world/effects.h.
#pragma once
#include <array>
#include <cstddef>

#include "core/geometry.h"

// Rings that spread from a point, and from three of the model's vertices.
struct Waves {
  float Height = 1, Speed = 1;
  std::array<float, 4> frequencies{0.3f, 0.5f, 0.9f, 1.5f};  // half waves a metre
  Point v_zero{};                                            // x and z
  std::array<std::size_t, 3> vertices{10, 30, 80};
  Point uv_direction{0.5f, 0.5f};
};

struct Mirror {
  bool Flip = true;           // false: it shows what lies behind it
  float farClipPlane = 3000;  // metres; what is further away does not show
  float share = 0.7f;         // of the colour; the rest is the object's own
};

struct GaussianBlur {
  float BlurRadius = 1;  // pixels between the samples
  int downSample = 2;    // the picture is first halved so many times
  int iteration = 1;
};
