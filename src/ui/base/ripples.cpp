#include "ui/base/ripples.h"

#include <algorithm>
#include <array>

#include "core/number.h"
#include "engine/platform/clock.h"
#include "ui/base/draw.h"
#include "ui/base/scale.h"
#include "ui/base/textures.h"

namespace PubF {
namespace {

struct Ripple {
  Point place;  // in design units
  double began = -1;
};
std::array<Ripple, 5> ripples;
std::size_t next = 0;

// Which frames show until a ripple is so many ms old: one, or one over the other.
struct Stage {
  double until;
  int frame, over;
};
constexpr Stage stages[] = {{40, 1, 0}, {80, 2, 0}, {120, 2, 3}, {170, 3, 4}, {230, 4, 5}, {290, 5, 0}};

}  // namespace

void start_ripple(Point place) {
  ripples[next] = {{AWidth_Rev(place.x - gScreenRect.x), AHeight_Rev(place.y)}, Engine::run_time()};
  next = (next + 1) % ripples.size();
}

void Draw_Water() {
  const DrawF::Tint tint({1, 1, 1, 0.7f});
  for (const Ripple& ripple : ripples) {
    const double age = (Engine::run_time() - ripple.began) * 1000;
    const auto stage = std::ranges::find_if(stages, [&](const Stage& s) { return age < s.until; });
    if (ripple.began < 0 || stage == std::end(stages)) continue;
    const int left = to_int(ripple.place.x - 97), top = to_int(ripple.place.y - 97);
    DrawF::DrawSimpleTexture(TexPT_touch_ripple[stage->frame], left, top);
    DrawF::DrawSimpleTexture(TexPT_touch_ripple[stage->over], left, top);  // 0 is empty
  }
}

}  // namespace PubF
