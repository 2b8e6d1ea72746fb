#include "ui/base/touch.h"

#include <cmath>

#include "engine/platform/pointer.h"
#include "state/frame.h"
#include "ui/base/ripples.h"
#include "ui/base/scale.h"

namespace Control2F {
namespace {

constexpr float ripple_life = 580;
constexpr float glide_time = 750;          // ms
constexpr float longest_quick_drag = 300;  // ms
constexpr float shortest_glide = 100;      // pixels that the drag must have covered
constexpr float slack = 2;                 // design units: a finger never rests quite still
constexpr float trembling = 16;            // design units that a list may follow a finger that only taps: over 1 mm

bool inside(Point point, const Rect& rect) {
  return point.x >= rect.x && point.x <= rect.x + rect.width && point.y >= rect.y && point.y <= rect.y + rect.height;
}

bool shown(const Rect& rect) { return rect != Rect{}; }

// A trembling finger carries the list along, and with it the place where the press began.
bool began_in(const Rect& rect) {
  return inside(gMouseStartPos, rect) ||
         (!gMouseDragged && inside({gMouseStartPos.x, gMouseStartPos.y - gMouseCarried}, rect));
}

float beyond_slack(float step, float limit) { return std::abs(step) <= limit ? 0 : step; }

void weigh(float step) {
  if (gDeltaTime > longest_quick_drag) {
    gMouseAutoScrollTime = 0;
    gMouseAutoScrollFlag = 1;
  } else if (gMouseAutoScrolling) {
    gMouseAutoScrolling = false;
    gMouseAutoScrollTime = 0;
    gMouseAutoScrollFlag = 1.5f;
  } else {
    gTotalDeltaPosY += step * gMouseAutoScrollFlag;
    ++gNoofDeltaPosY;
    gDeltaTime += PubF::gTimeElapsed;
  }
}

void follow(float step) {
  gMouseCarried += step;
  if (std::abs(gMouseCarried) > PubF::AHeight(trembling)) gMouseDragged = true;
  if (gMouseStatus == on_button) gMouseStatus = pressed;  // the button is found again where it stands now
}

float drag(const Rect& area) {
  if (!inside(gMousePos, area)) return 0;
  if (gMouseScrollLastPos.y == 0) {
    gMouseScrollLastPos = gMousePos;
    gTotalDeltaPosY = gDeltaTime = 0;
    gNoofDeltaPosY = 0;
    return 0;
  }
  gMouseScrollOn = true;
  const float across = beyond_slack(gMouseScrollLastPos.x - gMousePos.x, PubF::AWidth(slack));
  const float down = beyond_slack(gMouseScrollLastPos.y - gMousePos.y, PubF::AHeight(slack));
  if (across != 0 || down != 0) gMouseWaterOn = false;
  if (down != 0) follow(down);
  weigh(down);
  gMouseScrollLastPos.y = gMousePos.y;
  return PubF::AHeight_Rev(down);
}

float glide() {
  if (gTotalDeltaPosY != 0) {
    const bool quick = gDeltaTime < longest_quick_drag && std::abs(gTotalDeltaPosY) > shortest_glide;
    gMouseAutoScrollTime = quick ? glide_time : 0;
    gMouseAutoScroll = quick ? gTotalDeltaPosY / static_cast<float>(gNoofDeltaPosY) : 0;
    if (quick) gMouseAutoScrolling = true;
    gTotalDeltaPosY = gDeltaTime = 0;
    gNoofDeltaPosY = 0;
  }
  if (gMouseAutoScrollTime > 0) {
    gMouseAutoScrollTime -= PubF::gTimeElapsed;
    return PubF::AHeight_Rev(gMouseAutoScroll);
  }
  gMouseScrollOn = false;
  gMouseScrollLastPos.y = 0;
  return 0;
}

}  // namespace

void MousePos() {
  if (gMouseStatus == released || gMouseStatus == used_up) {
    gMouseStatus = idle;
    if (gMouseWaterOn) {
      PubF::gWaterInterval = ripple_life;
      PubF::gWaterPos = gMousePos;
    }
  }
  if (!Pointer::down()) {
    if (gMouseStatus == pressed || gMouseStatus == on_button) gMouseStatus = released;
    return;
  }
  gMousePos = Pointer::place();
  if (gMouseStatus != idle) return;
  gMouseDownButton = {-1, -1, 0, 0};
  gMouseStartPos = gMousePos;
  gMouseStatus = pressed;
  gMouseWaterOn = true;
  gMouseDragged = gMouseScrollOn = false;
  gMouseCarried = gMouseScrollLastPos.y = 0;
}

bool CheckMouseDown(const Rect& lRect) { return inside(gMousePos, lRect) && began_in(lRect); }

bool isMouseDown(const Rect& lRect) {
  if (!shown(lRect) || gMouseDragged) return false;
  if (gMouseStatus == pressed && CheckMouseDown(lRect)) {
    gMouseDownButton = lRect;
    gMouseDownHoldTime = 0;
    gMouseStatus = on_button;
    return true;
  }
  if (gMouseStatus != on_button || lRect != gMouseDownButton) return false;
  if (!CheckMouseDown(lRect)) {
    gMouseDownHoldTime = 0;
    return false;
  }
  if (gMouseDownHoldTime < gMouseHoldTime) gMouseDownHoldTime += PubF::gTimeElapsed;
  return true;
}

bool isMouseUp(const Rect& lRect) {
  if (!shown(lRect) || gMouseStatus != released) return false;
  const bool own = lRect == gMouseDownButton;
  const bool hit = CheckMouseDown(lRect);
  if (!own && !hit) return false;
  gMouseStatus = used_up;
  gMouseWaterOn = false;
  if (own && gMouseDownHoldTime >= gMouseHoldTime) {
    gMouseDownHoldTime = 0;
    return false;
  }
  return hit && !gMouseDragged;
}

float isMouseMove(const Rect& lRect) {
  if (gMouseStatus == pressed || gMouseStatus == on_button) return drag(lRect);
  return gMouseScrollOn ? glide() : 0;
}

}  // namespace Control2F
