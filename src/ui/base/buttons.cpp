#include "ui/base/buttons.h"

#include "engine/gui/gui.h"
#include "state/frame.h"
#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/base/hints.h"
#include "ui/base/scale.h"
#include "ui/base/scroll.h"
#include "ui/base/textures.h"
#include "ui/base/trim.h"

namespace DrawF {
namespace {

constexpr Color disabled{0.4f, 0.4f, 0.4f, 1}, pressed_tab{0.8f, 0.4f, 0.4f, 1};

// A light that pulses when a time is given.
void draw_light(Texture light, const Rect& place, Color color, float elapsed) {
  const Tint tint(color);
  DrawSimpleTexture(light, place.x, place.y, place.width, place.height, elapsed, elapsed != 0 ? 3 : 0);
}

Rect with_hint(const Rect& button, bool lit, int direction, std::string_view text) {
  const Rect place = touchable(button);
  if (lit && direction != 0) DrawRemark(place, direction, text);
  return place;
}

Pieces highlight() { return {PubF::TexPT_btn_highlight_1, PubF::TexPT_btn_highlight_2, PubF::TexPT_btn_highlight_3}; }

// A tab with lines all round stands by itself; the others are a part of a bar.
void draw_tab_ground(const Rect& r, int edge) {
  if (edge == Edge::all) return Trim::draw_tile(r);
  DrawSimpleTexture(PubF::Texbth_bg_px, r.x, r.y, r.width, r.height);
  const Tint brass({0.9f, 0.74f, 0.36f, 0.35f});
  if (edge == Edge::left) DrawSimpleTexture(PubF::TexPT_line1, r.x, r.y, 1, r.height);
  if (edge == Edge::top) DrawSimpleTexture(PubF::TexPT_line2, r.x, r.y, r.width, 1);
  if (edge == Edge::right) DrawSimpleTexture(PubF::TexPT_line1, r.x + r.width - 1, r.y, 1, r.height);
  if (edge == Edge::bottom) DrawSimpleTexture(PubF::TexPT_line2, r.x, r.y + r.height - 1, r.width, 1);
}

}  // namespace

Rect DrawButtonDown(Texture lTexture, float lLeft, float lTop, float lWidth, float lHeight, bool lMouseDown,
                    bool lShrink, float lTimeElapsed, int lDirection, std::string_view lRemarkText, bool lDisable) {
  const Rect place{lLeft, lTop, lWidth, lHeight};
  {
    const Tint tint(lDisable ? disabled : lMouseDown ? DarkColor(Gui::color) : Gui::color);
    const float lower = lMouseDown ? 2 : 0;
    DrawSimpleTexture(lTexture, lLeft, lTop + lower, lWidth, lHeight - 2 * lower);
  }
  if (lShrink) draw_light(PubF::Texbtn_light, place, Colors::white, lTimeElapsed);
  return with_hint(place, lShrink, lDirection, lRemarkText);
}

Rect DrawButtonDown2(Texture lTexture, float lLeft, float lTop, float lWidth, float lHeight, int lLinePos,
                     bool lMouseDown, bool lShrink, float lTimeElapsed, int lDirection, std::string_view lRemarkText,
                     bool lDisable) {
  const Rect place{lLeft, lTop, lWidth, lHeight};
  draw_tab_ground(place, lLinePos);
  if (lShrink) {
    draw_light(PubF::Texbtn_light_white, place, {1, 0.85f, 0.35f, 1}, lTimeElapsed);
    draw_row(highlight(), own_ends(highlight()), lLeft, lTop, lWidth,
             {.height = lHeight, .pulse = lTimeElapsed != 0 ? 3 : 0});
  }
  {
    const Tint tint(lMouseDown ? pressed_tab : lDisable ? disabled : Gui::color);
    DrawSimpleTexture(lTexture, lLeft, lTop, lWidth, lHeight);
  }
  return with_hint(place, lShrink, lDirection, lRemarkText);
}

// The shorter forms
Rect DrawButtonDown(Texture lTexture, float lLeft, float lTop, bool lMouseDown, bool lDisable) {
  return DrawButtonDown(lTexture, lLeft, lTop, lTexture.width(), lTexture.height(), lMouseDown, lDisable);
}
Rect DrawButtonDown(Texture lTexture, float lLeft, float lTop, float lWidth, float lHeight, bool lMouseDown,
                    bool lDisable) {
  return DrawButtonDown(lTexture, lLeft, lTop, lWidth, lHeight, lMouseDown, false, 0, 0, "", lDisable);
}
Rect DrawButtonDown(Texture lTexture, float lLeft, float lTop, bool lMouseDown, bool lShrink, float lTimeElapsed,
                    int lDirection, std::string_view lRemarkText) {
  return DrawButtonDown(lTexture, lLeft, lTop, lTexture.width(), lTexture.height(), lMouseDown, lShrink, lTimeElapsed,
                        lDirection, lRemarkText, false);
}
Rect DrawButtonDown(Texture lTexture, float lLeft, float lTop, float lWidth, float lHeight, bool lMouseDown,
                    bool lShrink, float lTimeElapsed, bool lDisable) {
  return DrawButtonDown(lTexture, lLeft, lTop, lWidth, lHeight, lMouseDown, lShrink, lTimeElapsed, 0, "", lDisable);
}
Rect DrawButtonDown2(Texture lTexture, float lLeft, float lTop, int lLinePos, bool lMouseDown, bool lDisable) {
  return DrawButtonDown2(lTexture, lLeft, lTop, lTexture.width(), lTexture.height(), lLinePos, lMouseDown, lDisable);
}
Rect DrawButtonDown2(Texture lTexture, float lLeft, float lTop, float lWidth, float lHeight, int lLinePos,
                     bool lMouseDown, bool lDisable) {
  return DrawButtonDown2(lTexture, lLeft, lTop, lWidth, lHeight, lLinePos, lMouseDown, false, 0, 0, "", lDisable);
}
Rect DrawButtonDown2(Texture lTexture, float lLeft, float lTop, int lLinePos, bool lMouseDown, bool lShrink,
                     float lTimeElapsed, int lDirection, std::string_view lRemarkText) {
  return DrawButtonDown2(lTexture, lLeft, lTop, lTexture.width(), lTexture.height(), lLinePos, lMouseDown, lShrink,
                         lTimeElapsed, lDirection, lRemarkText, false);
}
Rect DrawButtonDown2(Texture lTexture, float lLeft, float lTop, float lWidth, float lHeight, int lLinePos,
                     bool lMouseDown, bool lShrink, float lTimeElapsed, bool lDisable) {
  return DrawButtonDown2(lTexture, lLeft, lTop, lWidth, lHeight, lLinePos, lMouseDown, lShrink, lTimeElapsed, 0, "",
                         lDisable);
}

namespace {

void draw_pressable_row(const Pieces& pieces, Ends ends, float left, float top, float width, float height,
                        bool pressed) {
  const Tint tint(pressed ? DarkColor(Gui::color) : Gui::color);
  const float lower = pressed ? 2 : 0;
  draw_row(pieces, ends, left, top + lower, width, {.height = height, .trim = 2 * lower});
}

}  // namespace

std::array<Rect, 2> DrawHeaderButtonDown(std::string_view lText, float lLeft, float lTop, float lWidth,
                                         bool lMouseDown) {
  const float height = PubF::Texbtn_filter_1.height();
  draw_pressable_row({PubF::Texbtn_filter_1, PubF::Texbtn_filter_2, PubF::Texbtn_filter_3}, {49, 49}, lLeft, lTop,
                     lWidth, height, lMouseDown);
  DrawButtonDown(PubF::Texbtn_H40_arrow_L, lLeft + 7, lTop + 13, lMouseDown);
  DrawButtonDown(PubF::Texbtn_H40_arrow_R, lLeft + lWidth - 22, lTop + 13, lMouseDown);
  draw_text(lText, lLeft + 24, lTop, lWidth - 48, height,
            {.size = lMouseDown ? 0.8f : 0.9f, .align = Align::centre, .fit = true});
  return {PubF::ARect(lLeft, lTop, lWidth / 2, height), PubF::ARect(lLeft + lWidth / 2, lTop, lWidth / 2, height)};
}

void Draw_HighLight(float lLeft, float lTop, float lWidth, float lHeight, bool lButtonOn) {
  draw_pressable_row(highlight(), own_ends(highlight()), lLeft, lTop, lWidth, lHeight, lButtonOn);
}

}  // namespace DrawF
