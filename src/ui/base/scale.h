// Every screen is laid out on 1280 x 720 design units, stretched over the whole screen. These maps lead from there to
// pixels and back.
#pragma once
#include "core/geometry.h"
#include "state/build.h"
#include "state/frame.h"

namespace PubF {

// Design units to pixels
inline float AWidth(float lValue) {
  const float screen = gScreenRect.width, design = gScreenWidth;
  return screen == design ? lValue : screen * (lValue / design);
}
inline float AHeight(float lValue) {
  const float screen = gScreenRect.height, design = gScreenHeight;
  return screen == design ? lValue : screen * (lValue / design);
}
inline float ALeft(float lValue) { return AWidth(lValue) + gScreenRect.x; }
inline float ATop(float lValue) { return AHeight(lValue); }
inline Rect ARect(float lLeft, float lTop, float lWidth, float lHeight) {
  return {ALeft(lLeft), ATop(lTop), AWidth(lWidth), AHeight(lHeight)};
}
inline Rect ARect(const Rect& lRect) { return ARect(lRect.x, lRect.y, lRect.width, lRect.height); }

// Pixels to design units
inline float AWidth_Rev(float lValue) {
  const float screen = gScreenRect.width, design = gScreenWidth;
  return screen == design ? lValue : design * lValue / screen;
}
inline float AHeight_Rev(float lValue) {
  const float screen = gScreenRect.height, design = gScreenHeight;
  return screen == design ? lValue : design * lValue / screen;
}

// A point of the screen in an area in design units; the edges belong to it.
inline bool CheckInArea(Point lPos, const Rect& lArea) {
  return lPos.x >= ALeft(lArea.x) && lPos.x <= ALeft(lArea.x + lArea.width) && lPos.y >= ATop(lArea.y) &&
         lPos.y <= ATop(lArea.y + lArea.height);
}

// Both in the same units; the edges do not belong to it.
inline bool isMouseOver(const Rect& lRect, float lMX, float lMY) {
  return lMX > lRect.x && lMX < lRect.x + lRect.width && lMY > lRect.y && lMY < lRect.y + lRect.height;
}

}  // namespace PubF
