// Mane, forelock and tail: locks of hair that end in points.
#pragma once
#include <span>

#include "content/models/shape.h"

namespace Horse {

// Where a lock of the mane grows: on the crest, and the skin beside it on the right.
struct Root {
  Vec3 crest, side;
  Shape::Carriers carriers{};
};
void add_mane(Shape& shape, int surface, std::span<const Root> roots);
void add_forelock(Shape& shape, int surface, std::span<const Vec3> forehead);  // from the poll down
void add_tail(Shape& shape, int surface);

}  // namespace Horse
