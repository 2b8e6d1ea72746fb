#include "ui/base/glyphs.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <map>
#include <tuple>
#include <vector>

#include "core/number.h"
#include "core/text.h"
#include "engine/gui/gui.h"
#include "engine/gui/recording.h"
#include "state/frame.h"
#include "state/identity.h"
#include "ui/base/draw.h"
#include "ui/base/inspection.h"
#include "ui/base/language.h"
#include "ui/base/line_breaks.h"
#include "ui/base/motion.h"
#include "ui/base/scale.h"
#include "ui/base/scroll.h"
#include "ui/base/textures.h"

namespace DrawF {
namespace {

// All lengths follow from the scale, in design units.
struct Sizes {
  explicit Sizes(TextScale scale) : a(scale.x / 2.5f), b(scale.y / 2.5f) {}
  float a, b;
  float space = 20 * a, gap = 8 * a, cell = 60 * a;  // cell: of a character without a picture
  float line = 60 * b, between = 16 * b;             // the height of a line, and what lies between two
  float cell_height = line + 20;
};

// A character of the text: a letter has a picture, a label is drawn in the font.
struct Character {
  enum Kind { letter, label, space, line_end, color } kind;
  unsigned char code;  // of a letter; the first byte of a label; of a colour, 0 if the text ends there
  std::size_t length;  // in bytes, with the character behind a colour code
};

std::size_t length_of(std::string_view text) {
  const auto first = static_cast<unsigned char>(text[0]);
  const std::size_t wanted = first < 0xC0 ? 1 : first < 0xE0 ? 2 : first < 0xF0 ? 3 : 4;
  std::size_t length = 1;
  while (length < wanted && length < text.size() && (text[length] & 0xC0) == 0x80) ++length;
  return length;
}

Character first_of(std::string_view text) {
  const auto code = static_cast<unsigned char>(text[0]);
  if (code == ' ') return {Character::space, code, 1};
  if (code == PubF::gRGB[0]) {
    const std::string_view rest = text.substr(1);
    if (rest.empty()) return {Character::color, 0, 1};
    return {Character::color, static_cast<unsigned char>(rest[0]), 1 + length_of(rest)};
  }
  if (code == line_end) return {Character::line_end, code, 1};
  if (code < 127 && PubF::TexENGWidth[code] >= 1) return {Character::letter, code, 1};
  if (text.starts_with("’") || text.starts_with("‘")) return {Character::letter, '\'', 3};  // phones write ‘can’t’
  return {Character::label, code, length_of(text)};
}

float letter_width(unsigned char code, const Sizes& sizes) {
  return std::max(1.f, std::trunc(sizes.a * static_cast<float>(PubF::TexENGWidth[code])));
}

// Of the Latin letters. They begin with these bytes, many Vietnamese ones with the last.
bool is_accented(const Character& c) { return (c.code >= 0xC2 && c.code <= 0xC8) || c.code == 0xE1; }

// A Chinese one is twice as wide as an accented one, and a Russian one may be.
float label_width(const Character& c, const Sizes& sizes) { return is_accented(c) ? sizes.cell / 2 : sizes.cell; }

float step_of(const Character& c, const Sizes& sizes) {
  if (c.kind == Character::letter) return letter_width(c.code, sizes) + sizes.gap;
  if (c.kind == Character::label) return label_width(c, sizes) + sizes.gap;
  return c.kind == Character::space ? sizes.space : 0;
}

struct Line {
  std::string_view text;
  float width = 0;
};

float width_of(std::string_view text, const Sizes& sizes) {
  float width = 0;
  for (; !text.empty(); text.remove_prefix(first_of(text).length))
    width = std::trunc(width + step_of(first_of(text), sizes));
  return width;
}

// Up to a line end, or to the letter that would go beyond the width. The first letter always has room.
Line first_line(std::string_view text, float width, const Sizes& sizes) {
  float line_width = 0;
  std::size_t at = 0;
  while (at < text.size()) {
    const Character c = first_of(text.substr(at));
    const float step = step_of(c, sizes);
    if (c.kind == Character::line_end || (step > 0 && line_width > 0 && line_width + step > width)) break;
    line_width = std::trunc(line_width + step);
    at += c.length;
  }
  return {text.substr(0, at), line_width};
}

// Where lines have been broken already, in whole units: by fractions, the last letter of a full one would not fit.
constexpr float as_broken = std::numeric_limits<float>::infinity();

std::vector<Line> lay_out(std::string_view text, float width, bool wrap, const Sizes& sizes) {
  if (!wrap) return {{text, width_of(text, sizes)}};
  std::vector<Line> lines{first_line(text, width, sizes)};
  while (lines.back().text.size() < text.size()) {
    text.remove_prefix(lines.back().text.size());
    if (text.front() == line_end) text.remove_prefix(1);
    lines.push_back(first_line(text, width, sizes));
  }
  return lines;
}

Color color_of(unsigned char code, Color text_color) {
  constexpr Color colors[] = {{0, 0, 0, 1},       {0.7f, 0.7f, 1, 1}, {0, 1, 1, 1}, {0.5f, 0.5f, 0.5f, 1},
                              {0.7f, 1, 0.7f, 1}, {1, 0.7f, 0.7f, 1}, {1, 1, 1, 1}, {1, 0.9215686f, 0.0156863f, 1}};
  if (code >= '1' && code <= '8') return colors[code - '1'];
  return code == '9' ? PubF::gColorBorn2 : code == 'A' ? PubF::gColorBorn1 : text_color;
}

// The font of what has no picture. Inside a scroll view its size follows the height of the line. One that is narrowed
// more than it is lowered has narrower characters there: they would run into each other.
struct LabelFont {
  float x, y;  // scale of the transform
  Gui::Style style;
};

LabelFont label_font(TextScale scale, const Sizes& sizes) {
  const bool japanese = PubF::gLang == Language::japanese;
  LabelFont font{scale.x, scale.y, {.size = 26, .anchor = Gui::Anchor::middle}};
  if (gScrollStart) {
    font.style.size = std::trunc((japanese ? 24 : 26) * scale.y);
    font.x = std::min(1.f, (sizes.cell + sizes.gap) / font.style.size);
    font.y = 1;
  } else if (japanese) {
    font.x *= 0.85f;
  }
  return font;
}

void draw_label(std::string_view character, const Rect& cell, const LabelFont& font) {
  const auto around = Gui::transform;
  const float shift = gScrollStart ? 0 : PubF::AWidth_Rev(PubF::gScreenRect.x / font.x);
  Gui::scale(PubF::AWidth(font.x), PubF::AHeight(font.y));
  Gui::label({cell.x / font.x + shift, cell.y / font.y, cell.width / font.x, cell.height / font.y}, character,
             font.style);
  Gui::transform = around;
}

struct Tops {
  float letters, labels;
};

void draw_line(std::string_view line, float left, float right, Tops tops, const Sizes& sizes, const LabelFont& font,
               Color color) {
  float pen = left;
  for (std::size_t at = 0; at < line.size();) {
    const Character c = first_of(line.substr(at));
    switch (c.kind) {
      case Character::letter: {
        const float width = letter_width(c.code, sizes);
        if (pen + width > right) return;
        DrawSimpleTexture(PubF::TexENG[c.code], std::trunc(pen), tops.letters, width, std::trunc(sizes.line));
        pen = std::trunc(pen + sizes.gap + width);
        break;
      }
      case Character::label: {
        const float width = label_width(c, sizes);
        const float raised = is_accented(c) ? 5 * sizes.b : 0;  // to stand on one line with the letters
        if (pen > right) return;
        draw_label(line.substr(at, c.length), {pen, tops.labels - raised, width, sizes.cell_height}, font);
        pen = std::trunc(pen + width + sizes.gap);
        break;
      }
      case Character::space: pen = std::trunc(pen + sizes.space); break;
      case Character::line_end: break;
      case Character::color: Gui::color = color_of(c.code, color); break;
    }
    at += c.length;
  }
}

std::string in_lines(std::string_view text, float width, TextScale size) {
  return break_lines(text, width, PubF::gLang, [&](std::string_view part) { return text_width(part, size); });
}

// A Latin word that is wider than a line would be cut in two.
bool has_room_for_words(std::string_view text, float width, TextScale size) {
  const auto is_in_word = [](char c) { return (c > ' ' && c < 0x7F) || c == PubF::gRGB[0]; };
  for (auto begin = text.begin(); begin != text.end();) {
    const auto end = std::find_if_not(begin, text.end(), is_in_word);
    if (text_width({begin, end}, size) > width) return false;
    begin = std::find_if(end, text.end(), is_in_word);
  }
  return true;
}

bool fits(std::string_view text, float width, float height, TextScale size, bool wrap) {
  if (!wrap) return text_width(text, size) <= width;
  if (!has_room_for_words(text, width, size)) return false;
  const Sizes sizes(size);
  const auto lines = float(lay_out(in_lines(text, width, size), as_broken, true, sizes).size());
  return lines * (sizes.line + sizes.between) - sizes.between <= height;
}

// Letters are whole units wide, so smaller sizes can only be tried. One line is narrowed more than it is lowered.
TextScale fitting_size(std::string_view text, float width, float height, const TextLook& look) {
  TextScale size = look.size;
  for (float part = 0.95f; part > 0.4f && !fits(text, width, height, size, look.wrap); part -= 0.05f)
    size = {look.size.x * part, look.size.y * (look.wrap ? part : std::max(part, 0.8f))};
  return size;
}

// A text that has been broken into lines. It is found once, not in every pass.
struct Broken {
  std::string lines;
  TextScale size;
};

const Broken& broken(std::string_view text, float width, float height, const TextLook& look) {
  using Key = std::tuple<std::string, float, float, float, float, bool, int>;
  static std::map<Key, Broken, std::less<>> known;
  const std::tuple wanted{text, width, look.fit ? height : 0, look.size.x, look.size.y, look.fit, PubF::gLang};
  if (const auto found = known.find(wanted); found != known.end()) return found->second;
  constexpr std::size_t most = 500;  // texts that change all the time must not pile up
  if (known.size() >= most) known.clear();
  const TextScale size = look.fit ? fitting_size(text, width, height, look) : look.size;
  return known.try_emplace(Key(wanted), Broken{in_lines(text, width, size), size}).first->second;
}

constexpr float margin = 4;  // the gap behind the last letter, and the air above and below a line

void inspect(std::string_view text, const Rect& box, const std::vector<Line>& lines, float height) {
  using namespace Inspection;
  if (lines.front().width > box.width + margin) caption_watcher(Flaw::too_wide, text, box);
  if (lines.size() > 1 && height > box.height + 2 * margin) caption_watcher(Flaw::too_high, text, box);
}

// caption: the text as it was before it was broken into lines. wrap_at: 0 if it is to be one line.
int write(std::string_view caption, std::string_view text, const Rect& place, TextScale size, Color color, int align,
          float wrap_at) {
  const bool wraps = wrap_at > 0;
  Sizes sizes(size);
  std::vector<Line> lines = lay_out(text, wrap_at, wraps, sizes);
  const auto count = static_cast<float>(lines.size());
  const float height = sizes.between * (count - 1) + std::trunc(sizes.line * count);
  if (Inspection::caption_watcher) inspect(caption, place, lines, height);
  if (!wraps && lines.front().width > place.width + margin) {  // cut off, a number would be another
    size.x = fitting_size(text, place.width, place.height, {.size = size}).x;
    sizes = Sizes(size);
    lines = lay_out(text, wrap_at, wraps, sizes);
  }
  const float across = static_cast<float>(align % 3) / 2, down = static_cast<float>(align / 3) / 2;
  const float lowered = (place.height - height) * down;
  const Tops first{std::trunc(place.y + 7 * sizes.b + lowered), place.y - 10 + lowered};
  const float right = place.x + place.width;

  Gui::skin = PubF::MainSkin[Language::english];
  const LabelFont font = label_font(size, sizes);
  const Color first_color = Gui::color;
  Rect ink{right, first.letters, 0, height};
  for (std::size_t i = 0; i < lines.size(); ++i) {
    const Line& line = lines[i];
    const float left = across == 0 ? place.x : std::trunc(place.x + (place.width - line.width) * across);
    const auto lower = [&, n = static_cast<float>(i)](float top) {
      return i == 0 ? top : std::trunc(std::trunc(top + sizes.line * n) + sizes.between * n);
    };
    draw_line(line.text, left, right, {lower(first.letters), lower(first.labels)}, sizes, font, color);
    ink.x = std::min(ink.x, left);
    ink.width = std::max(ink.width, std::min(line.width, right - left));
  }
  Recording::note_text(caption, gScrollStart ? ink : PubF::ARect(ink), first_color);
  return to_int(height);
}

}  // namespace

int DrawText(std::string_view lText, float lLeft, float lTop, float lWidth, float lHeight, TextScale lFont,
             Color lColor, Color lDefaultColor, int lAlignment, bool lWrap, int lShrinkSpeed) {
  if (!lText.data() && Inspection::caption_watcher)  // a label that no row has filled
    Inspection::caption_watcher(Inspection::Flaw::unworded, lText, {lLeft, lTop, lWidth, lHeight});
  if (lText.empty()) return 0;
  Gui::color = lColor;
  if (lShrinkSpeed >= 1 && cycle(1000) < 0.5f) Gui::color.a = 0.2f;  // dim for half a second, bright for as long

  const int height = write(lText, lText, {lLeft, lTop, lWidth, lHeight}, lFont, lColor, lAlignment, lWrap ? lWidth : 0);
  Gui::color = lDefaultColor;
  return height;
}

int DrawText(std::string_view lText, float lLeft, float lTop, float lWidth, float lHeight, TextScale lFont,
             Color lColor, Color lDefaultColor, int lAlignment, int lShrinkSpeed) {
  return DrawText(lText, lLeft, lTop, lWidth, lHeight, lFont, lColor, lDefaultColor, lAlignment, false, lShrinkSpeed);
}

float text_width(std::string_view lText, TextScale lFont) { return width_of(lText, Sizes(lFont)); }

}  // namespace DrawF

int draw_text(std::string_view text, float left, float top, float width, float height, const TextLook& look) {
  const float length = look.fit || look.wrap ? DrawF::text_width(text, look.size) : 0;
  const bool too_long = length > width;  // most are not
  if (too_long && look.wrap && look.fit && length < 1.2f * width &&
      text.find(line_end) == text.npos)  // no line for a stub
    return draw_text(text, left, top, width, height,
                     {.size = look.size, .color = look.color, .align = look.align, .fit = true});
  if (!look.wrap || (!too_long && text.find(line_end) == text.npos)) {
    const TextScale size = look.fit && too_long ? DrawF::fitting_size(text, width, height, look) : look.size;
    return DrawF::DrawText(text, left, top, width, height, size, look.color, Gui::color, look.align);
  }
  const DrawF::Broken& broken = DrawF::broken(text, width, height, look);
  const DrawF::Tint tint(look.color);
  return DrawF::write(text, broken.lines, {left, top, width, height}, broken.size, look.color, look.align,
                      DrawF::as_broken);
}
