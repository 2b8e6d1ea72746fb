// The pictures that all screens share: the rows of textures.inc. A field is called "Tex" and the name of its picture.
#pragma once
#include <span>
#include <string_view>

#include "core/checked.h"
#include "engine/pictures/resources.h"

namespace PubF {

#define PICTURE(name) inline Texture Tex##name;
#define NUMBERED(name, size, ...) inline Array<Texture, size> Tex##name;
#include "ui/base/textures.inc"
#undef PICTURE
#undef NUMBERED
inline Array<int, 127> TexENGWidth;  // of each letter in pixels; 0: there is no picture of it

// Pictures that follow what the player has chosen
inline Texture Textag_stamp_enrolled;  // in the language that is set
inline Texture TexMD_Girl;             // the secretary
inline Texture Textrainer;             // the player's portrait

void LoadPublicTexture();  // at every opening of the start scene
void LoadGirl();           // the chosen secretary, picture and name
void LoadTrainer();        // the portrait, once

}  // namespace PubF

// A row of numbered pictures, from cell `first` on: "box_" 1 "_head" is in cell 1, or in cell 0 if `shift` is 1.
void load_numbered(std::span<Texture> cells, int first, std::string_view before, std::string_view after = "",
                   int shift = 0);
