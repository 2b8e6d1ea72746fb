/*
 * Draws tables column by column from state that is shared by the whole program. Callers clear the
 * header, add columns from left to right, and draw the heading; then, for each row, they fill the
 * cells by column number and draw the row. Widths belong to the header, so heading and rows line
 * up. Drawing does not empty the cells: one that is not set again shows the previous row's
 * content.
 */
#include "ui/widgets/table.h"

#include <optional>
#include <string>

#include "core/number.h"
#include "state/frame.h"
#include "ui/base/boxes.h"
#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/base/kinds.h"
#include "ui/base/palette.h"
#include "ui/base/textures.h"
#include "ui/widgets/marks.h"

namespace PubF {
namespace {

// A cell colour equal to none stands for the colour of the row, so fully clear black cannot be
// chosen as a text colour.
constexpr Color none{0, 0, 0, 0}, line{0.9f, 0.74f, 0.36f, 0.2f};

struct Icon {
  Texture picture;
  int width = 0, height = 0;
};

struct Title {
  std::string text{};
  Icon icon{};
  int alignment = 0;
  std::optional<WinBadge> badge{};
};

struct Cell {
  std::string text{};
  int type = 0;
  Color color = none;
  int alignment = 4;
  Icon icon{};
};

Column<Title> titles{gHeader};
Column<Cell> cells{gHeader};

void add_column(int width, Title title) {
  // The column must be added first, since its number is the index for the width and the title.
  const int column = gHeader.add();
  gHeaderWidth[column] = width;
  titles[column] = std::move(title);
}

// These alignments get an indent, 5 in headings and 8 in cells, so that text does not touch the
// separator.
bool is_left_aligned(int alignment) { return alignment == 0 || alignment == 3 || alignment == 6; }

void draw_icon(const Icon& icon, int left, int top, int width, int height) {
  // Half of the spare room goes on each side: an icon 26 wide in a column of 100 starts at 37. One
  // wider than its column sticks out on both sides.
  DrawF::DrawSimpleTexture(icon.picture, to_int(left + (width - icon.width) * 0.5),
                           to_int(top + (height - icon.height) * 0.5), icon.width, icon.height);
}

void draw_separator(int left, int top, int height) {
  const DrawF::Tint tint(line);
  // The line takes the last unit of the column before, which is why the first column is drawn
  // without one.
  DrawF::DrawSimpleTexture(TexPT_line1, left - 1, top, 1, height);
}

struct RowColors {
  Color text, bar;
};

// Only type 1 looks at local and own, and local wins when both are set. Types outside 1 to 6 give
// clear colours for both text and bar.
RowColors row_colors(int type, bool local, bool own) {
  constexpr Color light{0.9f, 0.9f, 0.9f, 1};
  switch (type) {
    case 1:
      return {light, local ? Color{0, 0, 0.3f, 0.9f} : own ? Color{0, 0, 0.2f, 1} : Color{0.15f, 0.15f, 0.15f, 0.9f}};
    case 2: return {{0.05f, 0.05f, 0.05f, 1}, gDefaultWhite};
    case 3: return {light, {0.5f, 0.3f, 0, 1}};
    case 4: return {light, {0.6f, 0, 0, 1}};
    case 5: return {light, {0, 0, 0.2f, 1}};
    case 6: return {light, {0, 0.2f, 0, 1}};
    default: return {none, none};
  }
}

void draw_cell(const Cell& cell, Color row_color, int left, int top, int width, int height) {
  if (cell.text.empty()) {
    Icon icon = cell.icon;
    // Only when both sizes are 0 does the picture's own size count; a single 0 is used as it
    // stands.
    if (icon.width == 0 && icon.height == 0) icon = {icon.picture, icon.picture.width(), icon.picture.height()};
    return draw_icon(icon, left, top, width, height);
  }
  const bool is_number = cell.type == 3;
  // Text of a type outside 1 to 3 is not drawn. In type 3 the exact text "0" leaves the cell
  // empty, so zero counts do not fill the table.
  if (cell.type < 1 || cell.type > 3 || (is_number && cell.text == "0")) return;
  const bool inset = is_left_aligned(cell.alignment);
  DrawF::DrawText(cell.text, inset ? left + 8 : left, top, inset ? width - 10 : width, height, is_number ? 1.05f : 1,
                  cell.color == none ? row_color : cell.color, gDefaultColor, cell.alignment);
}

}  // namespace

void ClearHeaderArr() { gHeader.clear(); }

void SetHeaderArr(std::string_view lTitle, int lFieldWidth, int lAlignment) {
  add_column(lFieldWidth, {.text = std::string(lTitle), .alignment = lAlignment});
}
void SetHeaderArr(WinBadge badge, int lFieldWidth) { add_column(lFieldWidth, {.badge = badge}); }
// The size is read when the column is added. Headings have no fallback for a size of 0 such as
// draw_cell has.
void SetHeaderArr(Texture lTex, int lFieldWidth) { SetHeaderArr(lTex, lFieldWidth, lTex.width(), lTex.height()); }
void SetHeaderArr(Texture lTex, int lFieldWidth, int lTexWidth, int lTexHeight) {
  add_column(lFieldWidth, {.icon = {lTex, lTexWidth, lTexHeight}});
}

// Emptying a cell by hand is needed when the next row has nothing for that column.
void SetDetailArr(int lArrNo) { cells[lArrNo] = {}; }
void SetDetailArr(int lArrNo, std::string_view lDesc, int lTextType, int lAlignment) {
  SetDetailArr(lArrNo, lDesc, lTextType, none, lAlignment);
}
void SetDetailArr(int lArrNo, std::string_view lDesc, int lTextType, Color lTextColor, int lAlignment) {
  cells[lArrNo] = {.text = std::string(lDesc), .type = lTextType, .color = lTextColor, .alignment = lAlignment};
}
void SetDetailArr(int lArrNo, Texture lTex, int lTexWidth, int lTexHeight) {
  cells[lArrNo] = {.icon = {lTex, lTexWidth, lTexHeight}};
}

int Draw_New_Bar_Heading(int lLeft, int lTop) {
  constexpr int height = 50;
  const Texture ground = load_picture("table_head");
  int offset = 0;
  for (int column = 0; column < gHeader.size(); ++column) {
    const int left = lLeft + offset, width = gHeaderWidth[column];
    DrawF::DrawSimpleTexture(ground, left, lTop, width, height);
    if (column > 0) draw_separator(left, lTop, height);
    const Title& title = titles[column];
    // A badge goes before text, and text before an icon, so the icon is drawn only where the title
    // is empty.
    if (title.badge)
      Draw_Class(title.badge->international, title.badge->race_class, left + (width - 58) / 2, lTop + 8, 58, 38);
    else if (title.text.empty())
      draw_icon(title.icon, left, lTop, width, height);
    else
      draw_text(title.text, is_left_aligned(title.alignment) ? left + 5 : left, lTop, width, height,
                {.size = 0.9f, .color = gDefaultWhite, .align = title.alignment, .fit = true});
    // Kept relative to lLeft, not as a place on the screen. With widths of 100 and 60 the columns
    // get 0 and 100, and the function returns the whole width, 160.
    gHeaderLeft[column] = offset;
    offset += width;
  }
  return offset;
}

int Draw_New_Bar_Detail(int lColorType, bool lLocal, bool lHighLight, int lLeft, int lTop, bool lRecordUserHighLight) {
  // The last column's number as the limit lights the whole row.
  return Draw_New_Bar_Detail(lColorType, lLocal, lHighLight, gHeader.size() - 1, lLeft, lTop, lRecordUserHighLight);
}

int Draw_New_Bar_Detail(int lColorType, bool lLocal, bool lHighLight, int lHighLightCols, int lLeft, int lTop,
                        bool lRecordUserHighLight) {
  const RowColors colors = row_colors(lColorType, lLocal, lRecordUserHighLight);
  const int height = PubF::Texbar_H60.height() - 4;
  int whole = 0, lit = 0;
  for (int column = 0; column < gHeader.size(); ++column) {
    whole += gHeaderWidth[column];
    // lHighLightCols is a column number and is itself included: widths of 100, 60 and 40 with a
    // limit of 1 light 160 units, and -1 lights none.
    if (lHighLight && column <= lHighLightCols) lit = whole;
  }
  {
    // The tint lives in a block of its own so that it colours the bar but not the highlight and
    // cells drawn after it. Light rows keep their colour; the others pass through Palette::turf.
    const DrawF::Tint tint(lColorType == RowColor::light ? colors.bar : Palette::turf(colors.bar));
    DrawF::DrawSimpleTexture(PubF::Texbar_H60, lLeft, lTop, whole, height);
  }
  if (lit > 0) DrawF::Draw_HighLight(lLeft, lTop, lit, height);
  int left = lLeft;
  for (int column = 0; column < gHeader.size(); ++column) {
    const int width = gHeaderWidth[column];
    if (column > 0) draw_separator(left, lTop, height);
    draw_cell(cells[column], colors.text, left, lTop, width, height);
    left += width;
  }
  // This is the right edge including lLeft, whereas the heading returns only the width: from 20,
  // widths of 100 and 60 give 180 here.
  return left;
}

}  // namespace PubF
