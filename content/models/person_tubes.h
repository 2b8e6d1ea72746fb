// Trunk, head, limbs and fingers are tubes through a few rings, smoothed as finely as the person is seen.
#pragma once
#include <functional>
#include <vector>

#include "content/models/shape.h"

namespace Person {

// A ring of a tube: where, half its width along the first direction and along the second, and its place in the picture.
struct Ring {
  Vec3 middle;
  float width, depth;
  Shape::Carriers carriers;
  float v;
};

// What lies on a tube: told where it is along the tube, from 0 to 1, and round it, as an angle. Metres outwards.
using Relief = std::function<float(float along, float turn)>;

struct Dress {
  float left, right;  // where it lies in the picture
  float gloss = 0;
  bool round_end = true;
  Relief relief{};
  bool face = false;  // the side opposite the seam gets most of the picture, and most of the corners
};

class Tubes {
 protected:
  explicit Tubes(int detail) : detail_(detail) {}  // 1 for a distance, more for who stands beside the person

  // `first` is where the picture's left edge lies; the ring goes from there over `second`.
  void tube(const std::vector<Ring>& rings, Vec3 first, Vec3 second, int around, const Dress& dress, int detail = 0);

  int detail_;
  Shape shape_{1};
};

}  // namespace Person
