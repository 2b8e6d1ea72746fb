#include "ui/base/animated.h"

#include <algorithm>
#include <cmath>
#include <numeric>

#include "engine/gui/gui.h"
#include "state/build.h"
#include "ui/base/draw.h"

namespace DrawF {

void draw_animation(std::span<const Texture> frames, std::span<const int> times, const Rect& place) {
  const auto whole = static_cast<float>(std::accumulate(times.begin(), times.end(), 0));
  float left = cycle(whole) * whole;
  std::size_t frame = 0;
  while (frame + 1 < times.size() && left >= static_cast<float>(times[frame]))
    left -= static_cast<float>(times[frame++]);
  if (frame < frames.size()) DrawSimpleTexture(frames[frame], place.x, place.y, place.width, place.height);
}

Point MoveIn::draw(Texture panel, float x, float y, From from) {
  constexpr float sliding = 250, brightening = 150;  // ms
  if (!began_) began_.emplace().begin();
  const float time = began_->ms(), way = std::max(1 - time / sliding, 0.f);
  const float outside = from == From::left ? -float(panel.width()) : PubF::gScreenWidth;
  const Point corner{std::trunc(x + (outside - x) * way), y};
  Gui::color.a = 0.5f + 0.5f * std::clamp((time - sliding) / brightening, 0.f, 1.f);
  DrawSimpleTexture(panel, corner.x, corner.y);
  return corner;
}

}  // namespace DrawF
