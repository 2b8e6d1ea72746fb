/*
 * Draws colour patches and the numbers on them. The tint colours what is drawn while it is in
 * scope, so the button must be drawn before the function returns.
 */
#include "ui/widgets/swatches.h"

#include "rules/silks.h"
#include "ui/base/buttons.h"
#include "ui/base/draw.h"
#include "ui/widgets/countdown.h"

void draw_swatch(Button& button, Texture picture, int color, float left, float top) {
  const DrawF::Tint tint(ComHorseF::getJockeyColor(color, true));
  draw_button(button, picture, {left, top});
}

void draw_swatch_number(int number, int color, float left, float top) {
  DrawF::DrawSimpleTexture(PubF::getMMNoTex(number, ComHorseF::getJockeyColor(color)), left, top, 40, 40);
}
