#include "engine/gui/letters.h"

#include <fcntl.h>
#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H
#include <unistd.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <memory>
#include <span>
#include <utility>

#include "core/log.h"
#include "core/text.h"
#include "engine/gui/atlas.h"
#include "engine/gui/gui_pass.h"
#include "engine/platform/device.h"

namespace {

constexpr const char* font_files[] = {
    "/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc", "/usr/share/fonts/noto-cjk/NotoSansCJK-Regular.ttc",
    "/usr/share/fonts/google-noto-cjk/NotoSansCJK-Regular.ttc", "/system/fonts/NotoSansCJK-Regular.ttc"};

// Latin letters come from the typeface of the picture font, so that a typed name looks like its caption.
constexpr const char* latin_font_files[] = {"/usr/share/fonts/truetype/roboto/unhinted/RobotoCondensed-Medium.ttf",
                                            "/usr/share/fonts/google-roboto/RobotoCondensed-Medium.ttf",
                                            "/system/fonts/RobotoCondensed-Medium.ttf"};
constexpr char32_t last_latin = 0x17F;

// What people write to each other has signs that neither of them knows.
constexpr const char* symbol_font_files[] = {"/usr/share/fonts/truetype/ancient-scripts/Symbola_hint.ttf",
                                             "/system/fonts/NotoSansSymbols-Regular-Subsetted.ttf"};

// The characters of the font stand in a square of its size; lines are a quarter further apart.
constexpr float line_step = 1.25f, base_line = 1.005f;

// Thickens the strokes by this part of the size, to go with the bold letters of the picture font.
constexpr int boldness = 40;

FT_Library library = nullptr;
FT_Face latin_face = nullptr;   // may be missing: `face` has these letters too
FT_Face symbol_face = nullptr;  // may be missing
FT_Face face = nullptr;         // opened for the first character that needs it
Gui::Forms forms = Gui::Forms::traditional;
int face_file = -1;
FT_StreamRec face_stream{};

// All glyphs of one size, in blocks that are made when one of them is first needed.
struct Font {
  static constexpr std::size_t block = 256, codes = 0x30000;
  int width, height;  // in quarters of a pixel
  std::array<std::unique_ptr<std::array<Glyph, block>>, codes / block> blocks;
};
std::vector<std::unique_ptr<Font>> fonts;
Font* font = nullptr;    // used last
Font* chosen = nullptr;  // the one that FreeType has been told of
std::uint32_t edition = 0;

std::vector<Letter> letters;

// One file holds the regional forms of the characters. They follow the phone's language until the game has one.
Gui::Forms forms_of_phone() {
  const std::string language = Device::locale();
  if (language.starts_with("ja")) return Gui::Forms::japanese;
  return language == "zh_CN" || language == "zh_SG" ? Gui::Forms::simplified : Gui::Forms::traditional;
}

// FreeType asks for no bytes to learn whether there is such a place: 0 is yes.
unsigned long read_face(FT_Stream, unsigned long place, unsigned char* to, unsigned long count) {
  if (count == 0) return place > face_stream.size;
  return static_cast<unsigned long>(std::max(pread(face_file, to, count, static_cast<off_t>(place)), ssize_t{0}));
}

// The file is read, not mapped: what has been seen of a mapped one stays with the process, in Chinese more and more.
void open_face() {
  for (const char* const name : font_files) {
    face_file = open(name, O_RDONLY | O_CLOEXEC);
    if (face_file < 0) continue;
    face_stream = {};
    face_stream.size = static_cast<unsigned long>(lseek(face_file, 0, SEEK_END));
    face_stream.read = read_face;
    FT_Open_Args opened{};
    opened.flags = FT_OPEN_STREAM;
    opened.stream = &face_stream;
    if (FT_Open_Face(library, &opened, int(forms), &face) == 0) break;
    close(face_file);
  }
  chosen = nullptr;
}

void close_face() {
  letters.clear();
  fonts.clear();
  font = chosen = nullptr;
  if (!face) return;
  FT_Done_Face(face);
  face = nullptr;
  close(face_file);
}

struct Size {
  float width, height;  // of the font in pixels: they differ where the transform stretches
};

Size size_on_screen(float size) { return {size * Gui::transform.x, size * Gui::transform.y}; }

Font& font_of(Size size) {
  const int width = std::clamp(int(size.width * 4 + 0.5f), 4, 2000);
  const int height = std::clamp(int(size.height * 4 + 0.5f), 4, 2000);
  if (font && font->width == width && font->height == height) return *font;
  // Sizes that are no longer used go with the old atlas. An animation asks for new ones on every frame.
  if (edition != Atlas::edition || fonts.size() == 100) {
    fonts.clear();
    chosen = nullptr;
    edition = Atlas::edition;
  }
  const auto known =
      std::ranges::find_if(fonts, [&](const auto& f) { return f->width == width && f->height == height; });
  if (known != fonts.end()) return *(font = known->get());
  fonts.push_back(std::make_unique<Font>());
  font = fonts.back().get();
  font->width = width;
  font->height = height;
  return *font;
}

void choose(Font& wanted) {
  if (chosen == &wanted) return;
  chosen = &wanted;
  for (const FT_Face each : {face, latin_face, symbol_face})
    if (each) FT_Set_Char_Size(each, wanted.width * 16, wanted.height * 16, 72, 72);
}

FT_Face open_first_of(std::span<const char* const> files) {
  FT_Face opened = nullptr;
  for (const char* const file : files)
    if (FT_New_Face(library, file, 0, &opened) == 0) break;
  return opened;
}

FT_Face face_for(char32_t code) {
  if (latin_face && (code <= last_latin || code == U'‘' || code == U'’')) return latin_face;  // phones write ‘can’t’
  if (!face) open_face();
  const auto has_it = [=](FT_Face one) { return one && FT_Get_Char_Index(one, code) != 0; };
  return !has_it(face) && has_it(symbol_face) ? symbol_face : face;
}

FT_GlyphSlot load(Font& wanted, char32_t code, FT_Int32 how) {
  const FT_Face from = face_for(code);
  choose(wanted);
  return from && FT_Load_Char(from, code, how | FT_LOAD_TARGET_LIGHT) == 0 ? from->glyph : nullptr;
}

Glyph& glyph_of(Font& wanted, char32_t code) {
  if (code >= Font::codes) code = U'\uFFFD';
  auto& block = wanted.blocks[code / Font::block];
  if (!block) block = std::make_unique<std::array<Glyph, Font::block>>();
  Glyph& glyph = (*block)[code % Font::block];
  if (glyph.advance >= 0) return glyph;
  const FT_GlyphSlot loaded = load(wanted, code, FT_LOAD_DEFAULT);
  glyph.code = code;
  glyph.advance = loaded ? float(loaded->linearHoriAdvance) / 65536 : 0;
  return glyph;
}

// Of the font that was used last. Also tells where the pen stands to them.
Pixels pixels_of(Glyph& glyph) {
  const FT_GlyphSlot drawn = load(*font, glyph.code, FT_LOAD_NO_BITMAP);
  if (!drawn) return {};
  if (drawn->face == face)
    FT_Outline_EmboldenXY(&drawn->outline, font->width * 16 / boldness, font->height * 16 / boldness);
  if (FT_Render_Glyph(drawn, FT_RENDER_MODE_NORMAL) != 0) return {};
  glyph.left = std::int16_t(drawn->bitmap_left);
  glyph.above = std::int16_t(drawn->bitmap_top);
  const FT_Bitmap& bitmap = drawn->bitmap;
  Pixels pixels{int(bitmap.width), int(bitmap.rows), {}};
  pixels.rgba.assign(std::size_t(bitmap.width) * bitmap.rows * 4, 255);
  for (unsigned y = 0; y < bitmap.rows; ++y)
    for (unsigned x = 0; x < bitmap.width; ++x)
      pixels.rgba[(std::size_t(y) * bitmap.width + x) * 4 + 3] = bitmap.buffer[std::ptrdiff_t(y) * bitmap.pitch + x];
  return pixels;
}

// Chinese and Japanese run on without blanks: a line can end before any character but these.
bool stays_with_the_one_before(char32_t code) {
  constexpr std::u32string_view kept = U"、。，．・：；？！）」』】〉》〕｝ー々ぁぃぅぇぉっゃゅょァィゥェォッャュョ";
  return kept.find(code) != kept.npos;
}

bool line_can_end_before(char32_t code) { return code >= 0x2E80 && !stays_with_the_one_before(code); }

// Sets one line after the other: the pen goes right, and a word that does not fit moves down.
class Setting {
 public:
  Setting(Font& wanted, float width, Gui::Anchor anchor) : font_(wanted), width_(width), column_(int(anchor) % 3) {}

  void add(std::uint32_t at, char32_t code, bool wrap) {
    Glyph& glyph = glyph_of(font_, code);
    if (line_can_end_before(code)) word_ = letters.size();
    if (wrap && code != ' ' && pen_ + glyph.advance > width_ && letters.size() > line_) move_word_down();
    letters.push_back({at, {pen_, base_}, &glyph});
    pen_ += glyph.advance;
    if (code != ' ') inked_ = pen_;
    if (code == ' ' || code >= 0x2E80) word_ = letters.size();
  }

  void end_line(std::uint32_t at) {
    letters.push_back({at, {pen_, base_}, nullptr});
    settle(letters.size(), inked_);
    begin_line(0);
  }

  float height() const { return base_; }  // of the lines that have ended

 private:
  void begin_line(float pen) {
    line_ = letters.size();
    word_ = line_;
    base_ += step();
    pen_ = inked_ = pen;
  }
  float step() const { return float(font_.height) / 4 * line_step; }

  void move_word_down() {
    if (word_ <= line_) word_ = letters.size();  // a word longer than the line breaks where it must
    const float from = word_ < letters.size() ? letters[word_].pen.x : pen_;
    const std::size_t first = word_;
    float end = 0;
    for (std::size_t i = line_; i < first; ++i)
      if (letters[i].glyph && letters[i].glyph->code != ' ') end = letters[i].pen.x + letters[i].glyph->advance;
    settle(first, end);
    const float pen = pen_ - from;
    begin_line(pen);
    line_ = word_ = first;
    for (std::size_t i = first; i < letters.size(); ++i) {
      letters[i].pen.x -= from;
      letters[i].pen.y = base_;
    }
  }

  void settle(std::size_t end, float inked) {
    const float free = (width_ - inked) * float(column_) / 2;
    for (std::size_t i = line_; i < end; ++i) letters[i].pen.x += free;
  }

  Font& font_;
  float width_;
  int column_;
  float pen_ = 0, inked_ = 0, base_ = 0;
  std::size_t line_ = 0, word_ = 0;  // where they begin
};

void set_letters(std::string_view text, Size size, Point room, Gui::Anchor anchor, bool wrap) {
  letters.clear();
  if (!library) return;
  Font& wanted = font_of(size);
  Setting setting(wanted, room.x, anchor);
  for (std::size_t at = 0; at < text.size();) {
    const auto start = static_cast<std::uint32_t>(at);
    const char32_t code = next_character(text, at);
    if (code == '\r' || (code == '\n' && (start == 0 || text[start - 1] != '\r'))) {
      setting.end_line(start);
    } else if (code >= ' ') {
      setting.add(start, code, wrap);
    }
  }
  setting.end_line(static_cast<std::uint32_t>(text.size()));
  const float free = (room.y - setting.height()) * float(int(anchor) / 3) / 2;
  const float down = free + float(wanted.height) / 4 * base_line;
  for (Letter& letter : letters) letter.pen.y += down;
}

const Spot& spot_of(Glyph& glyph) {
  if (glyph.spot.edition != Atlas::edition) glyph.spot = Atlas::store(pixels_of(glyph));
  return glyph.spot;
}

}  // namespace

bool Letters::start() {
  if (FT_Init_FreeType(&library) != 0) return false;
  latin_face = open_first_of(latin_font_files);
  symbol_face = open_first_of(symbol_font_files);
  forms = forms_of_phone();
  if (std::ranges::any_of(font_files, [](const char* file) { return std::filesystem::exists(file); })) return true;
  log_line("No Chinese or Japanese: the font Noto Sans CJK is missing (Debian's package fonts-noto-cjk)");
  return false;
}

void Letters::stop() {
  close_face();
  if (library) FT_Done_FreeType(library);
  library = nullptr;
  latin_face = symbol_face = nullptr;  // they went with the library
}

void Letters::use_forms(Gui::Forms wanted) {
  if (std::exchange(forms, wanted) != wanted) close_face();
}

const std::vector<Letter>& Letters::set(std::string_view text, Rect place, const Gui::Style& style) {
  const Size one = size_on_screen(1);
  set_letters(text, {one.width * style.size, one.height * style.size},
              {place.width * one.width, place.height * one.height}, style.anchor, style.wrap);
  return letters;
}

float Letters::line_height(const Gui::Style& style) { return size_on_screen(style.size).height * line_step; }

void Letters::draw(Rect place, Point shift) {
  const Point corner = gui_pass.on_screen(Point{place.x, place.y});
  for (const Letter& letter : letters) {
    if (!letter.glyph) continue;
    const Spot& spot = spot_of(*letter.glyph);
    const Point pen{letter.pen.x + shift.x, letter.pen.y + shift.y};
    // Whole pixels, so that the letters stay sharp.
    Box box{whole_pixel(pen.x + corner.x) + letter.glyph->left, whole_pixel(pen.y + corner.y) - letter.glyph->above, 0,
            0};
    box.right = box.left + spot.width;
    box.bottom = box.top + spot.height;
    if (box.meets(gui_pass.clip)) Canvas::add(box, spot);
  }
}

Pixels Letters::picture(std::string_view text, int size) {
  const float points = float(std::clamp(size, 4, 200));
  set_letters(text, {points, points}, {}, Gui::Anchor::top_left, false);
  Pixels whole;
  for (const Letter& letter : letters)
    if (!letter.glyph) whole.width = std::max(whole.width, int(std::ceil(letter.pen.x)) + 2);
  whole.height = int(std::ceil(letters.empty() ? 0 : letters.back().pen.y + points * (line_step - base_line)));
  whole.rgba.assign(std::size_t(whole.width) * std::size_t(whole.height) * 4, 255);
  for (std::size_t i = 3; i < whole.rgba.size(); i += 4) whole.rgba[i] = 0;
  for (const Letter& letter : letters) {
    if (!letter.glyph) continue;
    const Pixels drawn = pixels_of(*letter.glyph);
    const int left = int(std::lround(letter.pen.x)) + letter.glyph->left + 1;
    const int top = int(std::lround(letter.pen.y)) - letter.glyph->above;
    for (int y = std::max(0, -top); y < std::min(drawn.height, whole.height - top); ++y)
      for (int x = std::max(0, -left); x < std::min(drawn.width, whole.width - left); ++x) {
        std::uint8_t& alpha =
            whole.rgba[(std::size_t(top + y) * std::size_t(whole.width) + std::size_t(left + x)) * 4 + 3];
        alpha = std::max(alpha, drawn.rgba[(std::size_t(y) * std::size_t(drawn.width) + std::size_t(x)) * 4 + 3]);
      }
  }
  return whole;
}
