// How the player's own horses look, by their row of gHOR. A coat is made when it is first asked for and stays with its
// row; after a change of equipment, empty gHORTrainTexture of that row.
#pragma once
#include "engine/world/object.h"
#include "ui/widgets/coats.h"

Texture mane_picture(int mane);  // 1 to 6; any other is the first

RaceDress equipment_of(int row);
Texture plain_coat(int row);
Texture equipped_coat(int row);

void groom_horse(Object model, int row);  // its plain coat, and its mane
void equip_horse(Object model, int row);  // the same with its equipment
