// Buttons are drawn anew on every pass, with the look that the screen's flags ask for. Each operation gives back where
// the button can be touched, in pixels, also inside a scroll view: that goes into a Button (ui/base/tap.h).
#pragma once
#include <array>
#include <string_view>

#include "core/geometry.h"
#include "engine/pictures/resources.h"
#include "ui/base/kinds.h"

namespace DrawF {

// A picture. lShrink: it is lit, and pulses when a time is given; lDirection: the side of its Hint.
Rect DrawButtonDown(Texture lTexture, float lLeft, float lTop, bool lMouseDown, bool lDisable = false);
Rect DrawButtonDown(Texture lTexture, float lLeft, float lTop, float lWidth, float lHeight, bool lMouseDown,
                    bool lDisable = false);
Rect DrawButtonDown(Texture lTexture, float lLeft, float lTop, bool lMouseDown, bool lShrink, float lTimeElapsed,
                    int lDirection, std::string_view lRemarkText);
Rect DrawButtonDown(Texture lTexture, float lLeft, float lTop, float lWidth, float lHeight, bool lMouseDown,
                    bool lShrink, float lTimeElapsed, bool lDisable);
Rect DrawButtonDown(Texture lTexture, float lLeft, float lTop, float lWidth, float lHeight, bool lMouseDown,
                    bool lShrink, float lTimeElapsed, int lDirection, std::string_view lRemarkText, bool lDisable);

// A tab: a picture on a plain ground. lLinePos: the Edge that has a line.
Rect DrawButtonDown2(Texture lTexture, float lLeft, float lTop, int lLinePos, bool lMouseDown, bool lDisable = false);
Rect DrawButtonDown2(Texture lTexture, float lLeft, float lTop, float lWidth, float lHeight, int lLinePos,
                     bool lMouseDown, bool lDisable = false);
Rect DrawButtonDown2(Texture lTexture, float lLeft, float lTop, int lLinePos, bool lMouseDown, bool lShrink,
                     float lTimeElapsed, int lDirection, std::string_view lRemarkText);
Rect DrawButtonDown2(Texture lTexture, float lLeft, float lTop, float lWidth, float lHeight, int lLinePos,
                     bool lMouseDown, bool lShrink, float lTimeElapsed, bool lDisable);
Rect DrawButtonDown2(Texture lTexture, float lLeft, float lTop, float lWidth, float lHeight, int lLinePos,
                     bool lMouseDown, bool lShrink, float lTimeElapsed, int lDirection, std::string_view lRemarkText,
                     bool lDisable);

// A text, an icon or both on the ground of a ButtonLook; "0" counts as no text. lLightOn: lit, lShrink: pulsing.
Rect DrawTextButtonDown(std::string_view lText, Texture lTexture, float lLeft, float lTop, float lWidth,
                        bool lMouseDown, Color lButtonColor, Color lTextColor, bool lLightOn = false,
                        bool lShrink = false);
Rect DrawTextButtonDown(std::string_view lText, Texture lTexture, float lLeft, float lTop, float lWidth,
                        bool lMouseDown, int lButtonType, bool lLightOn = false, bool lShrink = false);
Rect DrawTextButtonDown(std::string_view lText, Texture lTexture, float lLeft, float lTop, float lWidth,
                        bool lMouseDown, int lButtonType, Color lButtonColor, Color lTextColor, bool lLightOn,
                        bool lShrink);

// The usual buttons. lButtonType: an ItemType.
Rect DrawItemButton(int lButtonType, int lButtonQty, int lLeft, int lTop, int lWidth, bool lMouseDown,
                    bool lLightOn = false, bool lShrink = false);

// The title of a column with an arrow at both ends: two halves that can be touched. Not for scroll views.
std::array<Rect, 2> DrawHeaderButtonDown(std::string_view lText, float lLeft, float lTop, float lWidth,
                                         bool lMouseDown);

// One of the player's goods in a box. lItem: one of Goods.
Rect DrawItem(int lItem, int lQty, int lLeft, int lTop);
Rect DrawItem(int lItem, int lQty, int lLeft, int lTop, int lWidth, int lHeight);
Rect DrawItem(int lItem, int lQty, int lLeft, int lTop, bool lisButton, bool lMouseDown);
Rect DrawItem(int lItem, int lQty, int lLeft, int lTop, int lWidth, int lHeight, bool lisButton, bool lMouseDown);

void Draw_HighLight(float lLeft, float lTop, float lWidth, float lHeight, bool lButtonOn);

}  // namespace DrawF
