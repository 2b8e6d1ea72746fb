// What moves: models that play, points that glide, bars that fill.
#pragma once
#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <string_view>

#include "engine/world/object.h"

namespace PubF {

inline bool CheckAnimationisPlay(Object lAnimator, std::string_view lCurAnimationStr) {
  return lAnimator.state() == lCurAnimationStr;
}

// On the line from the first point to the second, so much short of the second.
inline Vec3 MovePointBetweenVector(Vec3 lFirstVec, Vec3 lSecondVec, float lDistance) {
  const float whole = glm::distance(lFirstVec, lSecondVec);
  return whole == 0 ? lFirstVec : lFirstVec + (lSecondVec - lFirstVec) * ((whole - lDistance) / whole);
}

// One step of a glide that takes lMSec in all. z is how far it has faded in: 0.5 on the way, then up to 1.
inline Vec3 VectorMove(Point lStartVec, Point lEndVec, Vec3 lCurVec, float lMSec, float lTimeElapsed) {
  const auto step = [&](float start, float end, float now) {
    const float length = std::abs(end - start) * lTimeElapsed / lMSec;
    if (start == end || lMSec <= 0) return end;
    return now < end ? std::min(now + length, end) : std::max(now - length, end);
  };
  const Point now{step(lStartVec.x, lEndVec.x, lCurVec.x), step(lStartVec.y, lEndVec.y, lCurVec.y)};
  const float faded = lCurVec.z >= 1 ? lCurVec.z : std::min(lCurVec.z + 0.5f * lTimeElapsed / 300, 1.0f);
  return {now.x, now.y, now == lEndVec ? faded : 0.5f};
}

inline float CalBarRatio(float lFlag1, float lFlag2) {
  return lFlag2 <= 0 ? 0 : std::clamp(lFlag1 / lFlag2, 0.0f, 1.0f);
}

}  // namespace PubF
