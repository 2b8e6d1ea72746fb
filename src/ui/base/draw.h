// Pictures, lines and bars. Places are design units; a picture's own size in pixels counts as its size in units. A
// missing picture draws nothing.
#pragma once
#include "core/geometry.h"
#include "engine/pictures/resources.h"

namespace DrawF {

void DrawSimpleTexture(Texture lTexture, float lLeft, float lTop);  // at its own size
void DrawSimpleTexture(Texture lTexture, float lLeft, float lTop, float lWidth, float lHeight);

// It pulses by the run time. lSpeed: 0 to 5.
void DrawTextureShrink(Texture lTexture, float lLeft, float lTop, int lSpeed);
void DrawTextureShrink(Texture lTexture, float lLeft, float lTop, float lWidth, float lHeight, int lSpeed);

// The upper left part of the picture, as fractions of its width and height.
void DrawSimpleTexturePartial(Texture lTexture, float lLeft, float lTop, float lWidth, float lHeight, float lWRatio,
                              float lHRatio);
// A window onto a picture at its own size, without blending.
void DrawRenderTexture(Texture lTexture, int lLeft, int lTop, int lWidth, int lHeight, int lTexStartLeft,
                       int lTexStartTop);

void Draw_BG();
void Draw_Dark_BG();

// lType 1 is vertical, all others are horizontal.
void Draw_Line(int lType, int lLeft, int lTop, int lWidthHeight, Color lColor);
void Draw_Line2(int lType, int lLeft, int lTop, int lWidthHeight, Color lColor = {0, 0, 0, 0});  // gold by default

void Draw_HighLight(float lLeft, float lTop, float lWidth, float lHeight);
void DrawStandardBar(int lLeft, int lTop, int lWidth, int lHeight, Texture lLeftTex, Texture lMidTex,
                     Texture lRightTex);
void Draw_SizeBox(float lLeft, float lTop, float lWidth, float lHeight, Color lColor);
Color DarkColor(Color lColor);

// Three pieces in a row: the outer ones keep their size, the middle one is stretched between them.
struct Pieces {
  Texture left, middle, right;
};

// How much of the outer pieces shows. The middle one begins right there: most pieces let something shine through, and
// would show a seam where two lie over each other.
struct Ends {
  float first, last;
};
Ends own_ends(const Pieces& pieces);  // all of them

struct RowLook {
  float height = -1;  // of all pieces; below 0 they keep their own
  float trim = 0;     // how much lower they are
  int pulse = 0;      // 0 stands still
};
void draw_row(const Pieces& pieces, Ends ends, float left, float top, float width, const RowLook& look = {});

// Nine pieces: the rows follow each other as the pieces of a row do.
void draw_frame(const Pieces& head, const Pieces& body, const Pieces& bottom, Ends across, Ends down,
                const Rect& place);

// Sets the GUI colour, and sets the old one again at the end of the block.
class Tint {
 public:
  explicit Tint(Color color);
  Tint(const Tint&) = delete;
  ~Tint();

 private:
  Color before_;
};

}  // namespace DrawF

namespace PubF {
void Draw_Line(int lType, int lLeft, int lTop, int lWidthHeight);  // here lType 1 is horizontal, all others vertical
void DrawLeftRightDarkBar();                                       // what the design space leaves free at both sides
}  // namespace PubF
