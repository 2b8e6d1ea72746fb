// Pictures and panels that move by the run time.
#pragma once
#include <optional>
#include <span>

#include "core/geometry.h"
#include "engine/pictures/resources.h"
#include "ui/base/motion.h"

namespace DrawF {

// Runs through its frames, each shown for its time in ms.
void draw_animation(std::span<const Texture> frames, std::span<const int> times, const Rect& place);

// A panel that slides in from the side and then brightens. The caller keeps it; a new one begins with its first
// drawing.
class MoveIn {
 public:
  enum From { left, right };
  // Gives back its corner. The GUI colour keeps the panel's alpha, so what is drawn next on it fades with it.
  Point draw(Texture panel, float x, float y, From from = right);

 private:
  std::optional<Since> began_;
};

}  // namespace DrawF
