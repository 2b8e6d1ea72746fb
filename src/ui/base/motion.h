// What moves: models that play, points that glide, bars that fill.
//
// What is drawn follows from the run time, which stands still within a frame: it looks the same however often it is
// drawn, and moves as fast at any frame rate. What has to count does so in an Update.
#pragma once
#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <string_view>

#include "core/number.h"
#include "engine/platform/clock.h"
#include "engine/world/object.h"

// How long something has gone on, in ms.
class Since {
 public:
  void begin() { began_ = Engine::run_time(); }
  float ms() const { return static_cast<float>((Engine::run_time() - began_) * 1000); }

 private:
  double began_ = 0;
};

// Where an endless cycle stands that lasts so many ms: from 0 to below 1.
inline float cycle(float ms) {
  constexpr float last = 0x1.fffffep-1f;  // rounding must not bring it to 1
  return std::min(static_cast<float>(std::fmod(Engine::run_time() * 1000 / ms, 1.0)), last);
}

// The picture, from 1, of an animation in which each shows for so many ms.
inline int picture_now(int pictures, float ms) { return 1 + to_int(cycle(ms * float(pictures)) * float(pictures)); }

namespace PubF {

inline bool CheckAnimationisPlay(Object lAnimator, std::string_view lCurAnimationStr) {
  return lAnimator.state() == lCurAnimationStr;
}

// On the line from the first point to the second, so much short of the second.
inline Vec3 MovePointBetweenVector(Vec3 lFirstVec, Vec3 lSecondVec, float lDistance) {
  const float whole = glm::distance(lFirstVec, lSecondVec);
  return whole == 0 ? lFirstVec : lFirstVec + (lSecondVec - lFirstVec) * ((whole - lDistance) / whole);
}

inline float CalBarRatio(float lFlag1, float lFlag2) {
  return lFlag2 <= 0 ? 0 : std::clamp(lFlag1 / lFlag2, 0.0f, 1.0f);
}

}  // namespace PubF
