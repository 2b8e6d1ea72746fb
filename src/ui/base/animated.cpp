#include "ui/base/animated.h"

#include <algorithm>

#include "core/checked.h"
#include "core/number.h"
#include "engine/gui/gui.h"
#include "state/build.h"
#include "ui/base/draw.h"
#include "ui/base/motion.h"
#include "ui/base/scale.h"

namespace DrawF {

void DrawAnimation(std::span<const Texture> lTexture, std::span<const int> lTimeFrame, int lLeft, int lTop, int lWidth,
                   int lHeight, float lTimeElapsed, int lChannel) {
  struct Channel {
    int left = 0, top = 0;
    std::size_t frame = 0;
    float time = 0;
  };
  static Array<Channel, last_animation_channel + 1> channels;
  Channel& channel = channels[lChannel];
  const std::size_t count = std::min(lTexture.size(), lTimeFrame.size());
  if (count == 0) return;
  if (channel.left != lLeft || channel.top != lTop) channel = {lLeft, lTop, 0, channel.time};
  if (channel.frame >= count) channel.frame = 0;
  if (channel.time > static_cast<float>(lTimeFrame[channel.frame])) {
    channel.frame = (channel.frame + 1) % count;
    channel.time = 0;
  } else {
    channel.time += lTimeElapsed;
  }
  DrawSimpleTexture(lTexture[channel.frame], lLeft, lTop, lWidth, lHeight);
}

// It grows tall and narrow, springs back, grows wide and low, springs back, and rests: 200 ms each but the rest.
void DrawButtonJump(Texture lTexture, int lLeft, int lTop, float lTimeElapsed, int lChannel) {
  static Array<float, last_jump_channel + 1> times;
  float& time = times[lChannel];
  time += lTimeElapsed;
  if (time > 1500) time -= 1500;
  if (time > 800) return DrawSimpleTexture(lTexture, lLeft, lTop);
  const int phase = std::clamp(to_int(std::ceil(time / 200)) - 1, 0, 3);
  const float step = std::min(5.f, (time - 200.f * static_cast<float>(phase)) / 200 * 5);
  const float grown = phase % 2 == 0 ? step : 5 - step;
  const float narrower = phase < 2 ? grown : -grown;
  const float width = lTexture.width(), height = lTexture.height();
  Gui::picture(PubF::ARect(lLeft + narrower, lTop - narrower, width - 2 * narrower, height + 2 * narrower), lTexture);
}

MoveIn DrawTextureMoveIn(Texture lTexture, int lLeft, int lTop, int lLeftToRight, int lTopToBottom, MoveIn lRetVector3,
                         float lMSec, float lTimeElapsed) {
  const auto start = [](int way, int size, int screen, int place) {
    return static_cast<float>(way == 1 ? -size : way == 2 ? screen : place);
  };
  const Point from{start(lLeftToRight, lTexture.width(), PubF::gScreenWidth, lLeft),
                   start(lTopToBottom, lTexture.height(), PubF::gScreenHeight, lTop)};
  const Point to{static_cast<float>(lLeft), static_cast<float>(lTop)};
  const Vec3 last =
      lRetVector3.alpha == 0 ? Vec3{from.x, from.y, 0.5f} : Vec3{lRetVector3.x, lRetVector3.y, lRetVector3.alpha};
  const Vec3 now = PubF::VectorMove(from, to, last, lMSec, lTimeElapsed);
  Gui::color.a = now.z;
  DrawSimpleTexture(lTexture, to_int(now.x), to_int(now.y));
  return {now.x, now.y, now.z};
}

}  // namespace DrawF
