#include "ui/base/ripples.h"

#include <algorithm>

#include "core/number.h"
#include "ui/base/draw.h"
#include "ui/base/scale.h"
#include "ui/base/textures.h"

namespace PubF {
namespace {

// Which frames show while more than so many ms are left: one, or one over the other.
struct Stage {
  float above;
  int frame, over;
};
constexpr Stage stages[] = {{500, 1, 0}, {420, 2, 0}, {340, 2, 3}, {240, 3, 4}, {120, 4, 5}, {-1e9f, 5, 0}};

}  // namespace

void Draw_Water(float lTimeElapsed) {
  if (gWaterInterval > 0) {
    gWaterCurNo = (gWaterCurNo + 1) % gWaterCurInterval.size();
    gWaterCurInterval[gWaterCurNo] = gWaterInterval;
    gWaterCurPos[gWaterCurNo] = {AWidth_Rev(gWaterPos.x - gScreenRect.x), AHeight_Rev(gWaterPos.y)};
    gWaterInterval = 0;
  }
  const DrawF::Tint tint({1, 1, 1, 0.7f});
  for (int i = 0; i < gWaterCurInterval.size(); ++i) {
    float& life = gWaterCurInterval[i];
    if (life <= 0) continue;
    life -= lTimeElapsed;
    const int left = to_int(gWaterCurPos[i].x - 97), top = to_int(gWaterCurPos[i].y - 97);
    const Stage& stage = *std::ranges::find_if(stages, [&](const Stage& s) { return life > s.above; });
    DrawF::DrawSimpleTexture(TexPT_touch_ripple[stage.frame], left, top);
    DrawF::DrawSimpleTexture(TexPT_touch_ripple[stage.over], left, top);  // 0 is empty
  }
}

}  // namespace PubF
