// The patches from which colours of silks and equipment are chosen. Colours are numbers of rules/silks.h.
#pragma once
#include "core/geometry.h"
#include "engine/pictures/resources.h"
#include "ui/base/tap.h"

void draw_swatch(Button& button, Texture picture, int color, float left, float top);  // picture: a white one
void draw_swatch_number(int number, int color, float left, float top);                // 40 x 40, legible on that colour
