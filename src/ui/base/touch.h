// The one touch: press, hold, drag and release. It tells which rectangle, in pixels, is pressed or clicked, and how far
// a list has been dragged or glides on. Screens use Button and ScrollList, which stand on it.
#pragma once
#include <cstdint>

#include "core/geometry.h"

namespace Control2F {

// How far the touch has come. A release is used up by the one button that it clicks.
enum { idle, pressed, on_button, released, used_up };
inline int gMouseStatus = idle;
inline Point gMousePos{-1, -1};
inline Point gMouseStartPos{-1, -1};           // where the press began
inline Rect gMouseDownButton{-1, -1, 0, 0};    // the button that took the press
inline float gMouseDownHoldTime = 0;           // how long it has been held, in ms
inline constexpr float gMouseHoldTime = 2500;  // held so long, it gives no click
inline bool gMouseWaterOn = true;              // the release may end in a ripple

// Dragging and gliding. Steps are in pixels, times in ms.
inline bool gMouseScrollOn = false;
inline Point gMouseScrollLastPos{-1, -1};  // x of the first sample of the press, y of the last; y 0: none yet
inline float gTotalDeltaPosY = 0;          // the steps of this drag, weighted
inline std::int64_t gNoofDeltaPosY = 0;
inline float gDeltaTime = 0;
inline float gMouseAutoScroll = 0, gMouseAutoScrollTime = 0;  // the step of a glide, and its time left
inline bool gMouseAutoScrolling = false;
inline float gMouseAutoScrollFlag = 1;  // weight of the steps: more when one glide follows another
inline float gMouseCarried = 0;         // how far lists have followed the finger in this press
inline bool gMouseDragged = false;      // too far for a click: the list was meant, not what stands on it

void MousePos();                         // reads the pointer, once a pass
bool isMouseDown(const Rect& lRect);     // the button is pressed
bool isMouseUp(const Rect& lRect);       // the button is clicked: true once for one button a release
float isMouseMove(const Rect& lRect);    // what to add to a scroll position, in design units
bool CheckMouseDown(const Rect& lRect);  // the press began here and is, or ended, here

}  // namespace Control2F
