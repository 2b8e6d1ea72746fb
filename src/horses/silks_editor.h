// The editor of the racing silks: a rider on his horse wears at once what is chosen. A new player finds his first silks
// here, all others pay for a change. Scene "JockeyCloth".
#pragma once
#include <array>
#include <vector>

#include "engine/pictures/own_picture.h"
#include "state/identity.h"
#include "state/new_player.h"
#include "ui/base/scroll_list.h"
#include "ui/screen.h"
#include "ui/widgets/silks.h"

namespace JockeyClothF::inline of_run {

inline bool gConfirmButtonOn = false, gCancelButtonOn = false;  // what is chosen has not been kept yet

// The twelve numbers of the silks, in the order of the requests
using Numbers = std::array<int*, 12>;
inline constexpr Numbers own_silks{&PubF::gCapStyle,      &PubF::gCapColour0,    &PubF::gCapColour1,
                                   &PubF::gCapColour2,    &PubF::gBodyStyle,     &PubF::gBodyColour0,
                                   &PubF::gBodyColour1,   &PubF::gBodyColour2,   &PubF::gSleeveStyle,
                                   &PubF::gSleeveColour0, &PubF::gSleeveColour1, &PubF::gSleeveColour2};
inline constexpr Numbers sent_silks{&gSendCapStyle,    &gSendCapColour0,    &gSendCapColour1,    &gSendCapColour2,
                                    &gSendBodyStyle,   &gSendBodyColour0,   &gSendBodyColour1,   &gSendBodyColour2,
                                    &gSendSleeveStyle, &gSendSleeveColour0, &gSendSleeveColour1, &gSendSleeveColour2};

}  // namespace JockeyClothF::inline of_run

class SilksEditor final : public Screen {
  void Init() override;
  void Draw_Main() override;
  void MouseUp() override;

  void Init_ShirtObject();
  void Init_AllButton();  // back to the player's own silks
  void LoadPrivateTexture();
  void UpdateUserShirtTexture();

  void draw_parts();
  void draw_styles();
  void draw_colors();
  void draw_palette();
  void draw_buttons();

  void choose_part(int part);
  void choose_style(int place);
  void choose_color(int offered);
  void changed();
  void PrepareSendShirt();

  Pattern& pattern();      // of the part that is being edited
  int& color(int number);  // of its three colours
  int colors_taken();      // by its style

  Silks silks_;
  int lSelectClothPart = 0;                             // 0 cap, 1 body, 2 sleeves
  int lSelectColourNo = 0;                              // the colour that the palette changes, 0 to 2
  ScrollList style_list_{{620, 136, 590, 281}, 90, 5};  // six in a row
  OwnPicture coat_, TexCloth;

  struct Part {
    Texture icon, chosen_icon;
    std::vector<Texture> previews;
  };
  std::array<Part, 3> parts_;
  const Texture Texlight_70x70 = load_picture("light_70x70");
  const Texture Texcolor_80x40 = load_picture("color_80x40");
  const Texture Texcolor_light_80x40 = load_picture("color_light_80x40");
  const Texture Texcolor_70x40 = load_picture("color_70x40");
  const Texture Texcolor_light_70x40 = load_picture("color_light_70x40");
  Buttons ButPart, ButStyle, ButColor, ButPalette;
  Button ButBack, ButClothConfirm, ButClothBack;
};
