/*
 * Builds silks in memory as pixels and turns them into pictures that the caller owns.
 * Prepare_UserShirtTexture dyes cap, body and sleeves and lays them on a base layer; small_shirt
 * reads such a picture back, cuts pieces from it and stretches them over shaded shapes. The pieces
 * are measured in pixels of the 128 x 128 silks, so small_shirt needs that size and not the
 * close-up.
 */
#include "ui/widgets/silks.h"

#include <algorithm>
#include <cmath>
#include <string>

#include "core/text.h"
#include "state/identity.h"
#include "ui/widgets/layers.h"

namespace PubF {
namespace {

// The ground of a part, and the layers of its style: none, one or two.
Pixels dye(const std::string& part, const Pattern& pattern, const char* size) {
  Pixels cloth = Init_Texture(part + "0" + size, pattern.color0);
  for (const auto& [number, color] : {std::pair{"-1", pattern.color1}, {"-2", pattern.color2}}) {
    // Part "Cap" with style 3 and size "_large" looks for "Cap3-1_large" and "Cap3-2_large". A
    // style with fewer colours simply lacks the picture, and the layer is skipped.
    const std::string layer = part + CStr(pattern.style) + number + size;
    if (load_optional_picture(layer)) CombineTexNew(cloth, Init_Texture(layer, color), 0, 0);
  }
  return cloth;
}

// A part of the small shirt, and the piece of the silks that is stretched over it.
struct ShirtPart {
  const char* shape;
  Rect place, cloth;
  float slant = 0;  // the place moves so far to the right with every row
  bool mirrored = false;
};
// Parts are laid in this order, so body and cap cover the inner ends of the sleeves. With a slant
// of -0.24 the sleeve's left edge, 23 at row 42, has moved to 11 by row 92.
constexpr ShirtPart shirt_parts[] = {{"shirt_sleeve", {23, 42, 24, 72}, {59, 64, 46, 64}, -0.24f},
                                     {"shirt_sleeve", {23, 42, 24, 72}, {59, 64, 46, 64}, -0.24f, true},
                                     {"shirt_body", {36, 39, 56, 84}, {48, 0, 40, 64}},
                                     {"shirt_cap", {44, 4, 40, 27}, {7, 20, 34, 22}}};

// One colour of the cloth at a point between its pixels, given in parts of the piece.
float cloth_at(const Pixels& silks, const Rect& piece, float across, float down, int channel) {
  // Stopping at 0.999 keeps the right-hand neighbour inside the piece: for the body, x reaches at
  // most 48 + 0.999 * 39 = 86.96, so columns 86 and 87 are read, and 87 is its last.
  const float x = piece.x + std::clamp(across, 0.0f, 0.999f) * (piece.width - 1);
  const float y = piece.y + std::clamp(down, 0.0f, 0.999f) * (piece.height - 1);
  const auto row = [&](int top) {
    const auto at = std::size_t(4 * (top * silks.width + int(x)) + channel);
    return std::lerp(float(silks.rgba.at(at)), float(silks.rgba.at(at + 4)), x - std::floor(x));
  };
  return std::lerp(row(int(y)), row(int(y) + 1), y - std::floor(y));
}

void add_part(Pixels& shirt, const ShirtPart& part, const Pixels& silks) {
  const Pixels shape = Init_Texture(part.shape);
  for (int y = 0; y < shape.height; ++y)
    for (int x = 0; x < shape.width; ++x) {
      const std::uint8_t* const shade = &shape.rgba[4 * (y * shape.width + x)];
      // Skipping clear pixels also keeps cover + behind above zero for the divisions below.
      if (shade[3] == 0) continue;
      // Only the target is mirrored; the cloth is still looked up with the unmirrored x, so its
      // pattern is mirrored too.
      std::uint8_t* const to = &shirt.rgba.at(4 * (y * shirt.width + (part.mirrored ? shirt.width - 1 - x : x)));
      const float down = y - part.place.y, across = x - part.place.x - part.slant * down;
      const float cover = shade[3] / 255.0f, behind = to[3] / 255.0f * (1 - cover);
      for (int channel = 0; channel < 3; ++channel) {
        const float cloth = cloth_at(silks, part.cloth, across / part.place.width, down / part.place.height, channel);
        // The shape's grey darkens the cloth, then the result is laid over what is there. A cover
        // of 0.2 on a solid pixel gives 0.2 of the new colour and 0.8 of the old.
        to[channel] = std::uint8_t((cloth * shade[channel] / 255 * cover + to[channel] * behind) / (cover + behind));
      }
      to[3] = std::uint8_t(255 * (cover + behind));
    }
}

}  // namespace

Silks own_silks() {
  return {.cap = {gCapStyle, gCapColour0, gCapColour1, gCapColour2},
          .body = {gBodyStyle, gBodyColour0, gBodyColour1, gBodyColour2},
          .sleeves = {gSleeveStyle, gSleeveColour0, gSleeveColour1, gSleeveColour2}};
}

OwnPicture Prepare_UserShirtTexture(const Silks& silks, int lWidth, int lHeight) {
  // The width alone decides: 512 takes the large pictures and moves the sleeves from 36, 64 to
  // 144, 256. Any other width takes the small ones.
  const int zoom = lWidth == close_up_silks ? 4 : 1;
  const char* const size = zoom > 1 ? "_large" : "";
  Pixels picture = clear_picture(lWidth, lHeight);
  CopyTex(picture, Init_Texture(std::string("Rd_Layer0") + size));
  CombineTexNew(picture, dye("Cap", silks.cap, size), 0, 0);
  CombineTexNew(picture, dye("Body", silks.body, size), 0, 0);
  CombineTexNew(picture, dye("Sleeve", silks.sleeves, size), 36 * zoom, 64 * zoom);
  return OwnPicture(make_picture("silks", picture));
}

OwnPicture small_shirt(Texture silks) {
  const Pixels cloth = read_pixels(silks);
  Pixels shirt = clear_picture(128, 128);
  for (const ShirtPart& part : shirt_parts) add_part(shirt, part, cloth);
  return OwnPicture(make_picture("shirt", shirt));
}

}  // namespace PubF
