// The parade ring: an oval path round a lawn, with flower beds, a rail, onlookers on their steps, and stands behind.
#pragma once
#include "engine/world/object.h"
#include "ui/widgets/silks.h"

// Two straights and two half turns, walked clockwise
inline constexpr float ring_length = 158.96101f;
struct OnRing {
  Vec3 place;
  float heading;
};
OnRing on_ring(float walked);

Object build_parade_ring();  // with its light, and "PRingCamera", which is not shown yet

struct LedHorse {
  Object group, horse, groom;
};
LedHorse add_led_horse(Object ring, int number);

inline constexpr Silks grooms_livery{{0, 25}, {0, 25}, {0, 25}};  // navy, with a cap to match
