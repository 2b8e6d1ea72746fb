// Stands in until the 3D scene is built, whose definitions take over.
#include "engine/world.h"

namespace World {
[[gnu::weak]] void start(bool) {}
[[gnu::weak]] void update(float) {}
[[gnu::weak]] void draw(int, int) {}
[[gnu::weak]] void clear() {}
[[gnu::weak]] void stop() {}
}  // namespace World
