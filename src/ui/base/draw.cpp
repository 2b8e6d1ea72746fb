#include "ui/base/draw.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/gui/gui.h"
#include "engine/platform/device.h"
#include "state/frame.h"
#include "ui/base/motion.h"
#include "ui/base/scale.h"
#include "ui/base/scroll.h"
#include "ui/base/textures.h"

namespace DrawF {
namespace {

// From dim to bright and back. What pulses at one speed does so in step.
float pulse(int speed) {
  constexpr std::array factors{1.f, 2.f, 3.5f, 5.f, 6.5f};
  constexpr float slowest = 1200;  // ms
  const float factor = speed >= 0 && speed < 5 ? factors[static_cast<std::size_t>(speed)] : 8;
  return 0.4f + 0.6f * std::abs(1 - 2 * cycle(slowest / factor));
}

float width_of(Texture texture) { return static_cast<float>(texture.width()); }
float height_of(Texture texture) { return static_cast<float>(texture.height()); }

// Where the GUI draws it: inside a scroll view the transform is scaled already.
Rect on_gui(const Rect& place) { return gScrollStart ? place : PubF::ARect(place); }

// Along one axis: where a piece stands, and which part of its picture shows there, in fractions.
struct Slice {
  float at, length, from = 0, part = 1;
};

std::array<Slice, 3> slices(Ends ends, float at, float length, float first_size, float last_size) {
  const float first = std::min(ends.first, first_size), last = std::min(ends.last, last_size);
  return {{{at, first, 0, first / first_size},
           {at + ends.first, length - ends.first - ends.last},
           {at + length - last, last, 1 - last / last_size, last / last_size}}};
}

void draw_slice(Texture texture, const Slice& x, const Slice& y) {
  if (!texture || x.length <= 0 || y.length <= 0) return;
  Gui::picture_part(on_gui({x.at, y.at, x.length, y.length}), texture, {x.from, y.from, x.part, y.part});
}

}  // namespace

void DrawSimpleTexture(Texture lTexture, float lLeft, float lTop) {
  DrawSimpleTexture(lTexture, lLeft, lTop, lTexture.width(), lTexture.height());
}

void DrawSimpleTexture(Texture lTexture, float lLeft, float lTop, float lWidth, float lHeight) {
  if (!lTexture || lWidth <= 0 || lHeight <= 0) return;
  Gui::picture(on_gui({lLeft, lTop, lWidth, lHeight}), lTexture);
}

void DrawTextureShrink(Texture lTexture, float lLeft, float lTop, int lSpeed) {
  DrawTextureShrink(lTexture, lLeft, lTop, lTexture.width(), lTexture.height(), lSpeed);
}

void DrawTextureShrink(Texture lTexture, float lLeft, float lTop, float lWidth, float lHeight, int lSpeed) {
  Gui::color.a = pulse(lSpeed);
  DrawSimpleTexture(lTexture, lLeft, lTop, lWidth, lHeight);
  Gui::color.a = 1;
}

void DrawSimpleTexturePartial(Texture lTexture, float lLeft, float lTop, float lWidth, float lHeight, float lWRatio,
                              float lHRatio) {
  if (!lTexture) return;
  const float width = lWidth * std::clamp(lWRatio, 0.f, 1.f);
  const float height = lHeight * (lHRatio < 0 || lHRatio > 1 ? 1 : lHRatio);
  if (gScrollStart) {
    Gui::begin_group({lLeft, lTop, width, height});
    Gui::picture({0, 0, lWidth, lHeight}, lTexture);
  } else {
    Gui::begin_group(PubF::ARect(lLeft, lTop, std::trunc(width), std::trunc(height)));
    Gui::picture({0, 0, PubF::AWidth(lWidth), PubF::AHeight(lHeight)}, lTexture);
  }
  Gui::end_group();
}

void DrawRenderTexture(Texture lTexture, int lLeft, int lTop, int lWidth, int lHeight, int lTexStartLeft,
                       int lTexStartTop) {
  if (!lTexture) return;
  Gui::begin_group(PubF::ARect(lLeft, lTop, lWidth, lHeight));
  Gui::picture({PubF::AWidth(-lTexStartLeft), PubF::AHeight(-lTexStartTop), PubF::AWidth(width_of(lTexture)),
                PubF::AHeight(height_of(lTexture))},
               lTexture, false);
  Gui::end_group();
}

void Draw_BG() { DrawSimpleTexture(PubF::TexPT_Dark_logo_bg, 0, 0); }
void Draw_Dark_BG() { DrawSimpleTexture(PubF::TexPT_Dark_BG, 0, 0, PubF::gScreenWidth, PubF::gScreenHeight); }

void Draw_Line(int lType, int lLeft, int lTop, int lWidthHeight, Color lColor) {
  const Tint tint(lColor);
  if (lType == 1)
    DrawSimpleTexture(PubF::TexPT_line1, lLeft, lTop, 2, lWidthHeight);
  else
    DrawSimpleTexture(PubF::TexPT_line2, lLeft, lTop, lWidthHeight, 2);
}

void Draw_Line2(int lType, int lLeft, int lTop, int lWidthHeight, Color lColor) {
  const Tint tint(lColor == Color{0, 0, 0, 0} ? Color{0.9f, 0.74f, 0.36f, 0.6f} : lColor);
  const bool upright = lType == 1;
  const auto piece = [&](Texture texture, float from, float to) {
    if (upright)
      DrawSimpleTexture(texture, lLeft - 7, lTop + from, 16, to - from);
    else
      DrawSimpleTexture(texture, lLeft + from, lTop - 7, to - from, 16);
  };
  const Pieces pieces = upright ? Pieces{PubF::Texdivider_line_1, PubF::Texdivider_line_2, PubF::Texdivider_line_3}
                                : Pieces{PubF::Texdivider_line_horizontal_1, PubF::Texdivider_line_horizontal_2,
                                         PubF::Texdivider_line_horizontal_3};
  const float first = upright ? height_of(pieces.left) : width_of(pieces.left);
  const float last = upright ? height_of(pieces.right) : width_of(pieces.right);
  piece(pieces.left, 0, first);
  piece(pieces.middle, first, lWidthHeight - last);
  piece(pieces.right, lWidthHeight - last, lWidthHeight);
}

void Draw_HighLight(float lLeft, float lTop, float lWidth, float lHeight) {
  const Pieces bar{PubF::Texbar_H60_light_1, PubF::Texbar_H60_light_2, PubF::Texbar_H60_light_3};
  draw_row(bar, own_ends(bar), lLeft, lTop, lWidth, {.height = lHeight});
}

void DrawStandardBar(int lLeft, int lTop, int lWidth, int lHeight, Texture lLeftTex, Texture lMidTex,
                     Texture lRightTex) {
  const Pieces bar{lLeftTex, lMidTex, lRightTex};
  draw_row(bar, own_ends(bar), lLeft, lTop, lWidth, {.height = static_cast<float>(lHeight)});
}

void Draw_SizeBox(float lLeft, float lTop, float lWidth, float lHeight, Color lColor) {
  using namespace PubF;
  const Tint tint(lColor);
  draw_frame({Texbox_introduction_head_1, Texbox_introduction_head_2, Texbox_introduction_head_3},
             {Texbox_introduction_body_1, Texbox_introduction_body_2, Texbox_introduction_body_3},
             {Texbox_introduction_bottom_1, Texbox_introduction_bottom_2, Texbox_introduction_bottom_3}, {19, 19},
             {19, 19}, {lLeft, lTop, lWidth, lHeight});
}

Color DarkColor(Color lColor) {
  const auto darker = [](float channel) { return std::max(channel - 0.2f, 0.f); };
  return {darker(lColor.r), darker(lColor.g), darker(lColor.b), 1};
}

Ends own_ends(const Pieces& pieces) { return {width_of(pieces.left), width_of(pieces.right)}; }

void draw_row(const Pieces& pieces, Ends ends, float left, float top, float width, const RowLook& look) {
  if (look.pulse != 0) Gui::color.a = pulse(look.pulse);
  const auto across = slices(ends, left, width, width_of(pieces.left), width_of(pieces.right));
  const auto draw = [&](Texture texture, const Slice& x) {
    draw_slice(texture, x, {top, (look.height < 0 ? height_of(texture) : look.height) - look.trim});
  };
  draw(pieces.left, across[0]);
  draw(pieces.middle, across[1]);
  draw(pieces.right, across[2]);
  if (look.pulse != 0) Gui::color.a = 1;
}

void draw_frame(const Pieces& head, const Pieces& body, const Pieces& bottom, Ends across, Ends down,
                const Rect& place) {
  const auto x = slices(across, place.x, place.width, width_of(head.left), width_of(head.right));
  const auto y = slices(down, place.y, place.height, height_of(head.left), height_of(bottom.left));
  const Pieces* const rows[] = {&head, &body, &bottom};
  for (std::size_t i = 0; i < 3; ++i) {
    draw_slice(rows[i]->left, x[0], y[i]);
    draw_slice(rows[i]->middle, x[1], y[i]);
    draw_slice(rows[i]->right, x[2], y[i]);
  }
}

Tint::Tint(Color color) : before_(Gui::color) { Gui::color = color; }
Tint::~Tint() { Gui::color = before_; }

}  // namespace DrawF

void PubF::Draw_Line(int lType, int lLeft, int lTop, int lWidthHeight) {
  if (lType == 1)
    DrawF::DrawSimpleTexture(TexMA_box_leather_inside_separate, lLeft, lTop, lWidthHeight, 1);
  else
    DrawF::DrawSimpleTexture(TexMA_box_leather_inside_separate_2, lLeft, lTop, 1, lWidthHeight);
}

void PubF::DrawLeftRightDarkBar() {
  if (gScreenRect.x <= 0) return;
  const DrawF::Tint black({0, 0, 0, 1});
  const Point screen = Device::screen_size();
  const float right = gScreenRect.x + gScreenRect.width;
  Gui::picture({0, 0, gScreenRect.x, screen.y}, PubF::Texbox_body_2[6]);
  Gui::picture({right, 0, screen.x - right, screen.y}, PubF::Texbox_body_2[6]);
}
