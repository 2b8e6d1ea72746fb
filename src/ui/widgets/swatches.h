// The patches from which colours of silks and equipment are chosen. Colours are numbers of rules/silks.h.
#pragma once
#include "core/geometry.h"
#include "engine/pictures/resources.h"

Rect draw_swatch(Texture picture, int color, float left, float top, bool down);  // a white picture, as a button
void draw_swatch_number(int number, int color, float left, float top);           // 40 x 40, legible on that colour
