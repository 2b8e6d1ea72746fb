#include "engine/scene.h"

const std::span<const SceneRow> scenes{};
const std::span<void (*const)(float)> every_frame{};
