#include "ui/animated.h"

#include <algorithm>

#include "core/checked.h"
#include "core/number.h"
#include "engine/gui.h"
#include "state/build.h"
#include "ui/buttons.h"
#include "ui/draw.h"
#include "ui/scale.h"

namespace DrawF {

Rect DrawAnimationButton(std::span<const Texture> lTexture, std::span<const int> lTimeFrame, int lLeft, int lTop,
                         int lWidth, int lHeight, bool lMouseDown, bool lNewUser, float lTimeElapsed, int lDirector,
                         std::string_view lRemarkText, int lChannel) {
  struct Channel {
    int left = 0, top = 0;
    std::size_t frame = 0;
    float time = 0;
  };
  static Array<Channel, last_animation_channel + 1> channels;
  Channel& channel = channels[lChannel];
  const std::size_t count = std::min(lTexture.size(), lTimeFrame.size());
  if (count == 0) return {};
  if (channel.left != lLeft || channel.top != lTop) channel = {lLeft, lTop, 0, channel.time};
  if (channel.frame >= count) channel.frame = 0;
  if (channel.time > static_cast<float>(lTimeFrame[channel.frame])) {
    channel.frame = (channel.frame + 1) % count;
    channel.time = 0;
  } else {
    channel.time += lTimeElapsed;
  }
  return DrawButtonDown(lTexture[channel.frame], lLeft, lTop, lWidth, lHeight, lMouseDown, lNewUser, lTimeElapsed,
                        lNewUser ? lDirector : 0, lRemarkText, false);
}

Rect DrawAnimationButton(std::span<const Texture> lTexture, std::span<const int> lTimeFrame, int lLeft, int lTop,
                         int lWidth, int lHeight, bool lMouseDown, float lTimeElapsed, int lChannel) {
  return DrawAnimationButton(lTexture, lTimeFrame, lLeft, lTop, lWidth, lHeight, lMouseDown, false, lTimeElapsed, 0, "",
                             lChannel);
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

namespace {

// A step on the way from one edge to the place, which takes `whole` ms however long it is.
float approach(float at, float from, float to, float elapsed, float whole) {
  const float next = at + (to - from) * elapsed / whole;
  return from < to ? std::min(next, to) : std::max(next, to);
}

}  // namespace

MoveIn DrawTextureMoveIn(Texture lTexture, int lLeft, int lTop, int lLeftToRight, int lTopToBottom, MoveIn lRetVector3,
                         float lMSec, float lTimeElapsed) {
  const auto left = static_cast<float>(lLeft), top = static_cast<float>(lTop);
  const auto start = [](int way, float before, float behind, float place) {
    return way == 1 ? before : way == 2 ? behind : place;
  };
  const Point from{start(lLeftToRight, static_cast<float>(-lTexture.width()), PubF::gScreenWidth, left),
                   start(lTopToBottom, static_cast<float>(-lTexture.height()), PubF::gScreenHeight, top)};
  MoveIn now = lRetVector3.alpha == 0 ? MoveIn{from.x, from.y, 0} : lRetVector3;
  now.x = approach(now.x, from.x, left, lTimeElapsed, lMSec);
  now.y = approach(now.y, from.y, top, lTimeElapsed, lMSec);
  const bool arrived = now.x == left && now.y == top;
  now.alpha = arrived ? std::min(1.f, std::max(now.alpha, 0.5f) + lTimeElapsed * 0.5f / 300) : 0.5f;
  Gui::color.a = now.alpha;
  DrawSimpleTexture(lTexture, to_int(now.x), to_int(now.y));
  return now;
}

}  // namespace DrawF
