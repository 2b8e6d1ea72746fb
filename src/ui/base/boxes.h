// The frames of all panels: boxes of nine pieces in six looks, with a title and a cross to close them, and the title
// strips and labelled bars inside them. Places are design units.
#pragma once
#include <string_view>

#include "core/checked.h"
#include "core/geometry.h"
#include "engine/pictures/resources.h"
#include "ui/base/glyphs.h"

// Where a box stands (x, y) and where its cross does (z, w), both 0 without a cross.
struct BoxPlace {
  float x = 0, y = 0, z = 0, w = 0;
  Rect close_button() const;  // where the cross can be touched, in pixels; empty without a cross
};

namespace BoxF {

// lBoxType: 1 to 6 a look, 7 the dark frame of popups, 0 tinted in lBoxBackColor. Without a place the box stands in the
// middle of the screen. lAlignment changes nothing: titles are centred.
BoxPlace Draw_NewBox(int lBoxType, float lWidth, float lHeight, bool lHaveExit, std::string_view lTitle = "",
                     int lAlignment = 4);
BoxPlace Draw_NewBox(int lBoxType, float lLeft, float lTop, float lWidth, float lHeight, bool lHaveExit,
                     std::string_view lTitle = "");
BoxPlace Draw_NewBox(Color lBoxBackColor, float lWidth, float lHeight, bool lHaveExit, std::string_view lTitle = "",
                     int lAlignment = 4);
BoxPlace Draw_NewBox(Color lBoxBackColor, float lLeft, float lTop, float lWidth, float lHeight, bool lHaveExit,
                     std::string_view lTitle = "");
BoxPlace Draw_NewBox(int lBoxType, Color lBoxBackColor, float lLeft, float lTop, float lWidth, float lHeight,
                     bool lHaveExit, std::string_view lTitle, int lAlignment);

void Draw_Title(int lBoxType, float lLeft, float lTop, float lWidth, std::string_view lTitle);
void Draw_DarkTitle(float lLeft, float lTop, float lWidth, std::string_view lTitle);
void Draw_TitleBar(float lLeft, float lTop, float lWidth, float lHeight, std::string_view lTitle, TextScale lFontSize,
                   Color lTitleBackColor, Color lTitleTextColor);
void Draw_TitleBar2(float lLeft, float lTop, float lWidth, float lHeight, Color lTitleBackColor);

// A bar with a text. lBarType: 1 to 6 a look, 0 the sixth.
void Draw_NewBar(int lBarType, Color lBackColor, float lLeft, float lTop, float lWidth, float lHeight,
                 std::string_view lText, Color lTextColor, int lAlignment);
void Draw_NewBar(int lBarType, float lLeft, float lTop, float lWidth, float lHeight, std::string_view lText,
                 Color lTextColor, int lAlignment);
void Draw_NewBar(Color lBackColor, float lLeft, float lTop, float lWidth, float lHeight, std::string_view lText,
                 Color lTextColor, int lAlignment);

// A bar with a title cell and a text. lBarColor counts only for lBarType 0.
void Draw_NewBar2(int lBarType, Color lBarColor, float lLeft, float lTop, int lTitleWidth, int lTextWidth, int lHeight,
                  std::string_view lTitle, std::string_view lText, Color lTextColor, Color lTitleBackColor,
                  Color lTitleTextColor);
void Draw_NewBar2(int lBarType, float lLeft, float lTop, int lTitleWidth, int lTextWidth, int lHeight,
                  std::string_view lTitle, std::string_view lText, Color lTextColor, Color lTitleBackColor,
                  Color lTitleTextColor);
void Draw_NewBar2(Color lBarColor, float lLeft, float lTop, int lTitleWidth, int lTextWidth, int lHeight,
                  std::string_view lTitle, std::string_view lText, Color lTextColor, Color lTitleBackColor,
                  Color lTitleTextColor);

void Init_Texture();  // loads the pieces that are still missing

// The pieces, by look; 0 is empty.
inline Array<Texture, 7> Texbox_body_1, Texbox_body_2, Texbox_body_3, Texbox_bottom_1, Texbox_bottom_2, Texbox_bottom_3,
    Texbox_head_1, Texbox_head_2, Texbox_head_3, Texbox_title_1, Texbox_title_2, Texbox_title_3, Texbox_close_1,
    Texbox_close_2, Texbox_bar_body_1, Texbox_bar_body_2, Texbox_bar_body_3, Texbox_bar_bottom_1, Texbox_bar_bottom_2,
    Texbox_bar_bottom_3, Texbox_bar_head_1, Texbox_bar_head_2, Texbox_bar_head_3;
inline Texture Texbox_bar_cover_1, Texbox_bar_cover_2, Texbox_bar_cover_3, Texbar_H60, Texbar_H60_light_1,
    Texbar_H60_light_2, Texbar_H60_light_3, Texbtn_filter_dark_1, Texbtn_filter_dark_2, Texbtn_filter_dark_3,
    Texbtn_filter_H70_1, Texbtn_filter_H70_2, Texbtn_filter_H70_3, Texbtn_filter_H70_light_1, Texbtn_filter_H70_light_2,
    Texbtn_filter_H70_light_3;

}  // namespace BoxF
