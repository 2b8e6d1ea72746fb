#include "panels/horse_looks.h"

#include "state/horses.h"

using namespace PubF;

Texture mane_picture(int mane) {
  constexpr int manes = 6;
  return load_picture("IR_HorseHair" + CStr(mane >= 1 && mane <= manes ? mane : 1));
}

RaceDress equipment_of(int row) {
  return {.saddle = gHORHA[row],
          .horseshoes = gHORHD[row],
          .reins = gHORHBColor[row],
          .hood1 = gHORHEColor1[row],
          .hood2 = gHORHEColor2[row],
          .pacifiers1 = gHORHFColor1[row],
          .pacifiers2 = gHORHFColor2[row],
          .bandages = gHORHGColor1[row]};
}

Texture plain_coat(int row) {
  if (!gHORTexture[row]) gHORTexture[row] = Prepare_HorseTexture(gHORHR[row]);
  return gHORTexture[row];
}

Texture equipped_coat(int row) {
  if (!gHORTrainTexture[row])
    gHORTrainTexture[row] = Prepare_HorseTexture(gHORHR[row], equipment_of(row), plain_coat(row));
  return gHORTrainTexture[row];
}

void groom_horse(Object model, int row) {
  model.set_texture(plain_coat(row), 0);
  model.set_texture(mane_picture(gHORHair[row]), 1);
}

void equip_horse(Object model, int row) {
  model.set_texture(equipped_coat(row), 0);
  model.set_texture(mane_picture(gHORHair[row]), 1);
}
