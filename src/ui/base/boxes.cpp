#include "ui/base/boxes.h"

#include <algorithm>

#include "engine/gui/gui.h"
#include "state/build.h"
#include "state/frame.h"
#include "ui/base/draw.h"
#include "ui/base/palette.h"
#include "ui/base/scale.h"
#include "ui/base/textures.h"
#include "ui/base/trim.h"

using DrawF::Ends;
using DrawF::Pieces;
using DrawF::Tint;
using namespace PubF;

Rect BoxPlace::close_button() const { return z == 0 && w == 0 ? Rect{} : PubF::ARect(z, w, 46, 46); }

namespace BoxF {
namespace {

constexpr Ends strip{49, 49};
constexpr float centred = -9999;
constexpr float title_height = 45;

bool is_look(int type) { return type >= 1 && type < Texbox_body_1.size(); }

Pieces title_of(int type) { return {Texbox_title_1[type], Texbox_title_2[type], Texbox_title_3[type]}; }

void draw_title(const Pieces& pieces, float left, float top, float width, std::string_view text, float text_top,
                Color color) {
  DrawF::draw_row(pieces, strip, left, top, width);
  DrawF::DrawText(text, left, text_top, width, pieces.left.height(), 1, color, Gui::color, Align::centre);
}

// A strip within a bar, clear of its edges.
void draw_cell(const Pieces& pieces, float left, float top, float width, float height, Color color) {
  const Tint tint(color);
  DrawF::draw_row(pieces, strip, left + 1, top + 5, width - 1, {.height = height - 8});
}

// What a box type stands for
struct Look {
  int pieces;
  Color tint;
  int title;  // 0: the dark strip
  int close;
};

Look look_of(int type, Color color) {
  // What lies behind a box must not be read through it: nothing at all behind a dialog.
  if (type == BoxLook::popup) return {BoxLook::pale, Palette::turf({0.24f, 0.24f, 0.24f, 1}), 0, 4};
  color.a = (1 + color.a) / 2;
  if (type == BoxLook::tinted) return {BoxLook::pale, Palette::turf(color), 5, 4};
  return {type, Colors::white, type, type};
}

BoxPlace draw_box(int lBoxType, Color lBoxBackColor, float lLeft, float lTop, float lWidth, float lHeight,
                  bool lHaveExit, std::string_view lTitle) {
  const Look look = look_of(lBoxType, lBoxBackColor);
  const int n = look.pieces;
  BoxPlace place{lLeft == centred ? (PubF::gScreenWidth - lWidth) / 2 : lLeft,
                 lTop == centred ? (PubF::gScreenHeight - lHeight) / 2 : lTop};
  if (!is_look(n)) return place;

  const bool titled = !lTitle.empty();
  if (titled && look.title == 0) Draw_DarkTitle(place.x, place.y, lWidth, lTitle);
  if (titled && look.title != 0) Draw_Title(look.title, place.x, place.y, lWidth, lTitle);
  const float head = titled ? title_height : 0;
  const Rect body{place.x, place.y + head, lWidth, lHeight - head};
  const float corner = std::min(45.f, body.height / 2);  // in a low box they would lie over each other
  {
    const Tint tint(look.tint);
    DrawF::draw_frame({Texbox_head_1[n], Texbox_head_2[n], Texbox_head_3[n]},
                      {Texbox_body_1[n], Texbox_body_2[n], Texbox_body_3[n]},
                      {Texbox_bottom_1[n], Texbox_bottom_2[n], Texbox_bottom_3[n]}, {29, 29}, {corner, corner}, body);
  }
  if (n == BoxLook::pale) Trim::draw_round_box(body);
  if (!lHaveExit) return place;
  place.z = place.x + lWidth - (titled ? 43 : 22);
  place.w = place.y - (titled ? 0 : 21);
  if (titled && look.title == 0)
    DrawF::DrawSimpleTexture(Texbox_close_2[look.close], place.z, place.w + 4, 37, 37);
  else
    DrawF::DrawSimpleTexture(Texbox_close_1[look.close], place.z, place.w);
  return place;
}

}  // namespace

BoxPlace Draw_NewBox(int lBoxType, float lWidth, float lHeight, bool lHaveExit, std::string_view lTitle) {
  return draw_box(lBoxType, Colors::white, centred, centred, lWidth, lHeight, lHaveExit, lTitle);
}
BoxPlace Draw_NewBox(int lBoxType, float lLeft, float lTop, float lWidth, float lHeight, bool lHaveExit,
                     std::string_view lTitle) {
  return draw_box(lBoxType, Colors::white, lLeft, lTop, lWidth, lHeight, lHaveExit, lTitle);
}
BoxPlace Draw_NewBox(Color lBoxBackColor, float lLeft, float lTop, float lWidth, float lHeight, bool lHaveExit,
                     std::string_view lTitle) {
  return draw_box(BoxLook::tinted, lBoxBackColor, lLeft, lTop, lWidth, lHeight, lHaveExit, lTitle);
}

void Draw_Title(int lBoxType, float lLeft, float lTop, float lWidth, std::string_view lTitle) {
  if (!is_look(lBoxType)) return;
  draw_title(title_of(lBoxType), lLeft, lTop, lWidth, lTitle, lTop - 2,
             lBoxType == 6 ? Color{0, 0, 1, 1} : Colors::white);
}

void Draw_DarkTitle(float lLeft, float lTop, float lWidth, std::string_view lTitle) {
  draw_title({Texbtn_filter_dark_1, Texbtn_filter_dark_2, Texbtn_filter_dark_3}, lLeft, lTop, lWidth, lTitle, lTop,
             PubF::gDefaultWhite);
}

void Draw_TitleBar(float lLeft, float lTop, float lWidth, float lHeight, std::string_view lTitle, TextScale lFontSize,
                   Color lTitleBackColor, Color lTitleTextColor) {
  draw_cell({Texbox_bar_cover_1, Texbox_bar_cover_2, Texbox_bar_cover_3}, lLeft, lTop, lWidth, lHeight,
            Palette::leather(lTitleBackColor));
  DrawF::DrawText(lTitle, lLeft + 8, lTop + 2, lWidth + 2, lHeight, lFontSize, lTitleTextColor, Gui::color,
                  Align::left);
}

void Draw_TitleBar2(float lLeft, float lTop, float lWidth, float lHeight, Color lTitleBackColor) {
  draw_cell(title_of(6), lLeft, lTop, lWidth, lHeight, Palette::enamel(lTitleBackColor));
}

void Draw_NewBar(int lBarType, Color lBackColor, float lLeft, float lTop, float lWidth, float lHeight,
                 std::string_view lText, Color lTextColor, int lAlignment) {
  const int n = lBarType == 0 ? 6 : lBarType;
  if (!is_look(n)) return;
  const Tint tint(lBarType == BoxLook::tinted ? Palette::turf(lBackColor) : lBackColor);
  const Pieces head{Texbox_bar_head_1[n], Texbox_bar_head_2[n], Texbox_bar_head_3[n]};
  const Pieces bottom{Texbox_bar_bottom_1[n], Texbox_bar_bottom_2[n], Texbox_bar_bottom_3[n]};
  if (lHeight > head.left.height() + bottom.left.height()) {
    DrawF::draw_frame(head, {Texbox_bar_body_1[n], Texbox_bar_body_2[n], Texbox_bar_body_3[n]}, bottom, strip, {21, 21},
                      {lLeft, lTop, lWidth, lHeight});
  } else {
    DrawF::draw_row(head, strip, lLeft, lTop, lWidth, {.height = lHeight / 2 + 2});
    DrawF::draw_row(bottom, strip, lLeft, lTop + lHeight / 2, lWidth, {.height = lHeight / 2});
  }
  const float indent = lAlignment % 3 == 0 ? 10 : 0;
  DrawF::DrawText(lText, lLeft + indent, lTop, lWidth, lHeight, 1.1f, lTextColor, PubF::gDefaultColor, lAlignment);
}

void Draw_NewBar(int lBarType, float lLeft, float lTop, float lWidth, float lHeight, std::string_view lText,
                 Color lTextColor, int lAlignment) {
  Draw_NewBar(lBarType, Colors::white, lLeft, lTop, lWidth, lHeight, lText, lTextColor, lAlignment);
}
void Draw_NewBar(Color lBackColor, float lLeft, float lTop, float lWidth, float lHeight, std::string_view lText,
                 Color lTextColor, int lAlignment) {
  Draw_NewBar(0, lBackColor, lLeft, lTop, lWidth, lHeight, lText, lTextColor, lAlignment);
}

void Draw_NewBar2(int lBarType, Color lBarColor, float lLeft, float lTop, int lTitleWidth, int lTextWidth, int lHeight,
                  std::string_view lTitle, std::string_view lText, Color lTextColor, Color lTitleBackColor,
                  Color lTitleTextColor) {
  Draw_NewBar(lBarType, lBarType == 0 ? lBarColor : Colors::white, lLeft + 5, lTop, lTitleWidth + lTextWidth - 5,
              lHeight, "", Colors::white, Align::left);
  Draw_TitleBar(lLeft, lTop - 3, lTitleWidth, lHeight + 5, lTitle, {1, 1.1f}, lTitleBackColor, lTitleTextColor);
  DrawF::DrawText(lText, lLeft + lTitleWidth + 15, lTop, lTextWidth, lHeight, 1.1f, lTextColor, Gui::color,
                  Align::left);
}

void Draw_NewBar2(int lBarType, float lLeft, float lTop, int lTitleWidth, int lTextWidth, int lHeight,
                  std::string_view lTitle, std::string_view lText, Color lTextColor, Color lTitleBackColor,
                  Color lTitleTextColor) {
  Draw_NewBar2(lBarType, Colors::white, lLeft, lTop, lTitleWidth, lTextWidth, lHeight, lTitle, lText, lTextColor,
               lTitleBackColor, lTitleTextColor);
}
void Draw_NewBar2(Color lBarColor, float lLeft, float lTop, int lTitleWidth, int lTextWidth, int lHeight,
                  std::string_view lTitle, std::string_view lText, Color lTextColor, Color lTitleBackColor,
                  Color lTitleTextColor) {
  Draw_NewBar2(0, lBarColor, lLeft, lTop, lTitleWidth, lTextWidth, lHeight, lTitle, lText, lTextColor, lTitleBackColor,
               lTitleTextColor);
}

}  // namespace BoxF
