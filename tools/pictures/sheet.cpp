/*
 * Draws the chosen pictures, groups them by family and writes one PNG for each family. The
 * pictures go back into cairo surfaces, which the family map holds until their sheet is written.
 * lay_out runs twice over the same list with the same zoom: first without a context to learn the
 * height, then to paint, so both passes place everything alike.
 */
#include "sheet.h"

#include <cairo.h>

#include <algorithm>
#include <cctype>
#include <map>
#include <string>

#include "draw.h"

namespace {

// The width is fixed, and only the height grows with the number of pictures.
constexpr double sheet_width = 1500, gap = 14, text_height = 14;

// The way back from straight alpha to cairo's form. The caller has to destroy the surface.
cairo_surface_t* surface_of(const Drawn& drawn) {
  cairo_surface_t* surface = cairo_image_surface_create(CAIRO_FORMAT_ARGB32, drawn.width, drawn.height);
  const int stride = cairo_image_surface_get_stride(surface);
  unsigned char* const data = cairo_image_surface_get_data(surface);
  for (int y = 0; y < drawn.height; ++y) {
    auto* row = reinterpret_cast<std::uint32_t*>(data + y * stride);
    for (int x = 0; x < drawn.width; ++x) {
      const std::uint8_t* rgba = &drawn.rgba[(static_cast<std::size_t>(y) * drawn.width + x) * 4];
      // 127 rounds to the nearest: 128 at alpha 128 gives (16384 + 127) / 255 = 64.
      const auto part = [&](int i) { return static_cast<std::uint32_t>((rgba[i] * rgba[3] + 127) / 255); };
      row[x] = static_cast<std::uint32_t>(rgba[3]) << 24 | part(0) << 16 | part(1) << 8 | part(2);
    }
  }
  // Cairo has to be told of pixels that were written past it.
  cairo_surface_mark_dirty(surface);
  // Lets the picture be measured and painted in units of the design instead of pixels.
  cairo_surface_set_device_scale(surface, drawn.fineness, drawn.fineness);
  return surface;
}

// Places the pictures in rows; draws them when there is a context, and returns the height that they need.
double lay_out(cairo_t* context, const std::vector<std::pair<std::string, cairo_surface_t*>>& pictures, double zoom) {
  double x = gap, y = gap, row = 0;
  for (const auto& [name, surface] : pictures) {
    double across = 1, down = 1;
    cairo_surface_get_device_scale(surface, &across, &down);
    const double own = cairo_image_surface_get_width(surface) / across;
    // The zoom is cut down to what fits between the two gaps: a picture 2944 wide gets 1472 / 2944
    // = 0.5.
    const double scale = std::min(zoom, (sheet_width - 2 * gap) / own);
    const double width = own * scale, height = cairo_image_surface_get_height(surface) / down * scale;
    // The name stands below the picture and may be wider; it is reckoned at 5.4 for each
    // character.
    const double cell = std::max(width, static_cast<double>(name.size()) * 5.4);
    // The first cell of a row stays there even when it is too wide, as a new row would give it no
    // more room.
    if (x + cell > sheet_width - gap && x > gap) {
      x = gap;
      y += row + text_height + gap;
      row = 0;
    }
    if (context) {
      // The shift and the scale hold for the picture only; the name is set at the sheet's own
      // size.
      cairo_save(context);
      cairo_translate(context, x, y);
      cairo_scale(context, scale, scale);
      cairo_set_source_surface(context, surface, 0, 0);
      // Enlarged pictures keep hard pixels, and reduced ones are smoothed.
      cairo_pattern_set_filter(cairo_get_source(context), zoom > 1 ? CAIRO_FILTER_NEAREST : CAIRO_FILTER_GOOD);
      cairo_paint(context);
      cairo_restore(context);
      cairo_set_source_rgb(context, 0.85, 0.85, 0.8);
      cairo_move_to(context, x, y + height + 11);
      cairo_show_text(context, name.c_str());
    }
    x += cell + gap;
    row = std::max(row, height);
  }
  // The last row has not been added to y yet, so it is counted here.
  return y + row + text_height + gap;
}

}  // namespace

void write_sheets(const std::filesystem::path& folder, std::span<const Picture> pictures, double zoom,
                  std::string_view only) {
  std::filesystem::create_directories(folder);
  std::map<std::string, std::vector<std::pair<std::string, cairo_surface_t*>>> families;
  for (const Picture& picture : pictures) {
    // An empty "only" is found in every name, so it keeps all pictures.
    if (picture.family.find(only) == std::string::npos && picture.name.find(only) == std::string::npos) continue;
    const Drawn drawn = picture.letter ? draw_letter(picture.letter) : draw(picture);
    families[picture.family].emplace_back(picture.name, surface_of(drawn));
  }
  for (const auto& [family, drawn] : families) {
    const double height = lay_out(nullptr, drawn, zoom);
    cairo_surface_t* sheet =
        cairo_image_surface_create(CAIRO_FORMAT_RGB24, static_cast<int>(sheet_width), static_cast<int>(height));
    cairo_t* context = cairo_create(sheet);
    cairo_set_source_rgb(context, 0.16, 0.24, 0.2);
    cairo_paint(context);
    // lay_out draws the names but chooses no font, so the font has to be set before the second
    // pass.
    cairo_select_font_face(context, "Roboto Condensed", CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_NORMAL);
    cairo_set_font_size(context, 11);
    lay_out(context, drawn, zoom);
    std::string name = family;
    // "Big cups/gold" becomes Big_cups_gold, as blanks and slashes do not belong in the file name.
    std::ranges::replace_if(
        name, [](unsigned char c) { return !std::isalnum(c); }, '_');
    cairo_surface_write_to_png(sheet, (folder / (name + ".png")).c_str());
    cairo_destroy(context);
    cairo_surface_destroy(sheet);
    // The surfaces are bare pointers, and this is where they are given back.
    for (const auto& [_, surface] : drawn) cairo_surface_destroy(surface);
  }
}
