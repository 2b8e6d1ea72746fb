// The frames of all panels: boxes of nine pieces in six looks, with a title and a cross to close them, and the title
// strips and labelled bars inside them. Places are design units.
#pragma once
#include <string_view>

#include "core/geometry.h"
#include "ui/base/glyphs.h"

// Where a box stands (x, y) and where its cross does (z, w), both 0 without a cross.
struct BoxPlace {
  float x = 0, y = 0, z = 0, w = 0;
  Rect close_button() const;  // where the cross can be touched, in pixels; empty without a cross
};

namespace BoxF {

// lBoxType: a BoxLook. Without a place the box stands in the middle of the screen.
BoxPlace Draw_NewBox(int lBoxType, float lWidth, float lHeight, bool lHaveExit, std::string_view lTitle = "");
BoxPlace Draw_NewBox(int lBoxType, float lLeft, float lTop, float lWidth, float lHeight, bool lHaveExit,
                     std::string_view lTitle = "");
BoxPlace Draw_NewBox(Color lBoxBackColor, float lLeft, float lTop, float lWidth, float lHeight, bool lHaveExit,
                     std::string_view lTitle = "");
// With lHaveExit forgotten, a title in quotes would be taken for it.
BoxPlace Draw_NewBox(int, float, float, const char*) = delete;
BoxPlace Draw_NewBox(int, float, float, float, float, const char*) = delete;
BoxPlace Draw_NewBox(Color, float, float, float, float, const char*) = delete;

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

}  // namespace BoxF
