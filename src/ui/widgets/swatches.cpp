#include "ui/widgets/swatches.h"

#include "rules/silks.h"
#include "ui/base/buttons.h"
#include "ui/base/draw.h"
#include "ui/widgets/countdown.h"

Rect draw_swatch(Texture picture, int color, float left, float top, bool down) {
  const DrawF::Tint tint(ComHorseF::getJockeyColor(color, true));
  return DrawF::DrawButtonDown(picture, left, top, down);
}

void draw_swatch_number(int number, int color, float left, float top) {
  DrawF::DrawSimpleTexture(PubF::getMMNoTex(number, ComHorseF::getJockeyColor(color)), left, top, 40, 40);
}
