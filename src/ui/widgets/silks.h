// Racing silks: what a jockey wears. The picture lies on his model, see content/pictures/TEXTURE_MAP.md.
//
//   shirt = PubF::Prepare_UserShirtTexture(PubF::own_silks());  // an OwnPicture
//   jockey.set_texture(shirt);
#pragma once
#include "engine/pictures/own_picture.h"

// A style and its colours by number, see rules/silks.h. Styles take one to three colours.
struct Pattern {
  int style = 0, color0 = 0, color1 = 0, color2 = 0;
};
struct Silks {
  Pattern cap, body, sleeves;
};

namespace PubF {

inline constexpr int close_up_silks = 512;  // the width and height for jockey_close_up(): sharp patterns, a bare face

Silks own_silks();  // the player's
OwnPicture Prepare_UserShirtTexture(const Silks& silks, int lWidth = 128, int lHeight = 128);

// Jacket and cap on clear ground, 128 x 128, for lists and strips. It is cut from a picture of the function above.
OwnPicture small_shirt(Texture silks);

}  // namespace PubF
