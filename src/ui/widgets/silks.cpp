#include "ui/widgets/silks.h"

#include <string>

#include "core/text.h"
#include "state/identity.h"
#include "ui/widgets/layers.h"

namespace PubF {
namespace {

// The ground of a part, and the layers of its style: none, one or two.
Pixels dye(const std::string& part, const Pattern& pattern) {
  Pixels cloth = Init_Texture(part + "0", pattern.color0);
  const std::string style = part + CStr(pattern.style);
  CombineTexNew(cloth, Init_Texture(style + "-1", pattern.color1), 0, 0);
  CombineTexNew(cloth, Init_Texture(style + "-2", pattern.color2), 0, 0);
  return cloth;
}

}  // namespace

Silks own_silks() {
  return {.cap = {gCapStyle, gCapColour0, gCapColour1, gCapColour2},
          .body = {gBodyStyle, gBodyColour0, gBodyColour1, gBodyColour2},
          .sleeves = {gSleeveStyle, gSleeveColour0, gSleeveColour1, gSleeveColour2}};
}

OwnPicture Prepare_UserShirtTexture(const Silks& silks, int lWidth, int lHeight) {
  Pixels picture = clear_picture(lWidth, lHeight);
  CopyTex(picture, Init_Texture("Rd_Layer0"));
  CombineTexNew(picture, dye("Cap", silks.cap), 0, 0);
  CombineTexNew(picture, dye("Body", silks.body), 0, 0);
  CombineTexNew(picture, dye("Sleeve", silks.sleeves), 36, 64);
  return OwnPicture(make_picture("silks", picture));
}

}  // namespace PubF
