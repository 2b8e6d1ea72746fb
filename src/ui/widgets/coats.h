// The coats of horses: plain, or dressed for a race with saddle cloth, number, and the tack in the owner's colours.
//
//   coat = PubF::Prepare_HorseTexture(hair_color, {.cloth = 1, .number = 7, .reins = 15});  // an OwnPicture
//   horse.set_texture(coat);
#pragma once
#include <string_view>

#include "engine/pictures/own_picture.h"

// Colours are numbers of rules/silks.h; 0 is not worn. The levels of reins and bit don't show.
struct RaceDress {
  int cloth = 0;                       // of PubF::getClothColor
  int number = 1;                      // 1 to 20
  int saddle = 0, horseshoes = 0;      // levels 0 to 10: HA, HD
  int reins = 0;                       // HBColor; always worn, white without a colour
  int hood1 = 0, hood2 = 0;            // HEColor1, HEColor2
  int pacifiers1 = 0, pacifiers2 = 0;  // HFColor1, HFColor2
  int bandages = 0;                    // HGColor1
  bool operator==(const RaceDress&) const = default;
};

namespace PubF {

// lHR: the coat's number, 1 to 25; any other is coat 1. TexSource: a coat that was made before, in place of lHR.
OwnPicture Prepare_HorseTexture(int lHR, Texture TexSource = {});
OwnPicture Prepare_HorseTexture(int lHR, const RaceDress& dress, Texture TexSource = {});

OwnPicture PrepareSpecialHorseTex(std::string_view lSex, int lHR);  // the sex icon with the badge of a special coat
void Reset_Texture();                                               // forgets what all horses share

}  // namespace PubF
