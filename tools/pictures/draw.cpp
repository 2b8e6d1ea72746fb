/*
 * Turns a picture record into pixels with straight alpha, from its composed SVG, from a PNG or
 * from a single letter of a font. All three are drawn or loaded as a cairo surface, and straight()
 * then divides the alpha out again and cuts off the margin. draw() finishes by giving the clear
 * pixels a colour, while draw_letter() simply makes every pixel white and keeps the alpha.
 * Failures to load or render an SVG or PNG are thrown with the picture's name in front. No state
 * is kept between calls.
 */
#include "draw.h"

#include <cairo.h>
#include <librsvg/rsvg.h>

#include <algorithm>
#include <cctype>
#include <cmath>
#include <memory>
#include <stdexcept>

namespace {

// Makes a deleter without any state out of a C release function. A unique_ptr does not call it for
// null, so a handle that could not be made needs no special case.
template <auto release>
struct Release {
  template <class T>
  void operator()(T* thing) const {
    release(thing);
  }
};
using Surface = std::unique_ptr<cairo_surface_t, Release<cairo_surface_destroy>>;
using Context = std::unique_ptr<cairo_t, Release<cairo_destroy>>;
using Handle = std::unique_ptr<RsvgHandle, Release<g_object_unref>>;

// A new image surface starts out fully transparent. On failure cairo returns a surface with an
// error status, not null.
Surface blank(int width, int height) { return Surface(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height)); }

// Cairo keeps colours multiplied by their alpha, as native 32-bit words.
Drawn straight(cairo_surface_t* surface, int margin = 0) {
  // Pending drawing has to reach the memory before it is read directly.
  cairo_surface_flush(surface);
  Drawn drawn;
  // The margin is counted in pixels of the surface and goes off on both sides.
  drawn.width = cairo_image_surface_get_width(surface) - 2 * margin;
  drawn.height = cairo_image_surface_get_height(surface) - 2 * margin;
  drawn.rgba.reserve(static_cast<std::size_t>(drawn.width) * drawn.height * 4);
  for (int y = 0; y < drawn.height; ++y) {
    // The stride counts bytes, so it is added before the cast; the margin is added after it and
    // counts whole pixels.
    const auto* row = reinterpret_cast<const std::uint32_t*>(cairo_image_surface_get_data(surface) +
                                                             (y + margin) * cairo_image_surface_get_stride(surface)) +
                      margin;
    for (int x = 0; x < drawn.width; ++x) {
      const std::uint32_t alpha = row[x] >> 24;
      for (const int shift : {16, 8, 0}) {
        const std::uint32_t part = row[x] >> shift & 255;
        // Half the alpha is added to round to nearest: a part of 64 at alpha 128 gives (16320 +
        // 64) / 128 = 128. Clear pixels have no colour to recover and would divide by zero, so
        // they become 0.
        drawn.rgba.push_back(alpha ? static_cast<std::uint8_t>(std::min(255u, (part * 255 + alpha / 2) / alpha)) : 0);
      }
      drawn.rgba.push_back(static_cast<std::uint8_t>(alpha));
    }
  }
  return drawn;
}

// Gives the clear pixels round a shape the colour of their neighbours, a few rings outwards: a stretched picture mixes
// them in, and black ones would draw a dark line round every light shape.
void spread_colours(Drawn& drawn) {
  const int width = drawn.width, height = drawn.height;
  std::vector<std::uint8_t> filled(static_cast<std::size_t>(width) * height);
  for (std::size_t i = 0; i < filled.size(); ++i) filled[i] = drawn.rgba[i * 4 + 3] > 0;
  // A picture without clear pixels has nothing to fill.
  if (std::ranges::all_of(filled, [](auto f) { return f; })) return;
  for (int ring = 0; ring < 4; ++ring) {
    // Pixels filled in this ring are noted in a copy and count as neighbours only in the next one.
    // Otherwise the colour would run on to the right and downwards within a single pass.
    std::vector<std::uint8_t> next = filled;
    for (int y = 0; y < height; ++y) {
      for (int x = 0; x < width; ++x) {
        const std::size_t here = static_cast<std::size_t>(y) * width + x;
        if (filled[here]) continue;
        int sum[3] = {}, count = 0;
        for (int v = std::max(0, y - 1); v <= std::min(height - 1, y + 1); ++v) {
          for (int u = std::max(0, x - 1); u <= std::min(width - 1, x + 1); ++u) {
            const std::size_t there = static_cast<std::size_t>(v) * width + u;
            if (!filled[there]) continue;
            ++count;
            for (int part = 0; part < 3; ++part) sum[part] += drawn.rgba[there * 4 + part];
          }
        }
        if (!count) continue;
        next[here] = 1;
        // The plain average of the filled neighbours. The alpha stays 0, so the picture itself
        // looks the same.
        for (int part = 0; part < 3; ++part) drawn.rgba[here * 4 + part] = static_cast<std::uint8_t>(sum[part] / count);
      }
    }
    filled = std::move(next);
  }
}

Surface from_svg(const Picture& picture) {
  GError* error = nullptr;
  const auto* text = reinterpret_cast<const guint8*>(picture.svg.data());
  const Handle handle(rsvg_handle_new_from_data(text, picture.svg.size(), &error));
  // The margin lies on both sides and is enlarged along with the picture: 100 wide with a margin
  // of 24 at fineness 2 gives (100 + 48) * 2 = 296 pixels.
  const int width = (picture.width + 2 * picture.margin) * picture.fineness;
  const int height = (picture.height + 2 * picture.margin) * picture.fineness;
  Surface surface = blank(width, height);
  const Context context(cairo_create(surface.get()));
  const RsvgRectangle whole{0, 0, static_cast<double>(width), static_cast<double>(height)};
  // Without a handle the rendering is skipped, and the message is the one from parsing.
  if (!handle || !rsvg_handle_render_document(handle.get(), context.get(), &whole, &error))
    throw std::runtime_error(picture.name + ": " + error->message);
  return surface;
}

}  // namespace

Drawn draw(const Picture& picture) {
  // Both branches yield a bare pointer, which is why the first gives up its ownership; the new
  // Surface takes over either one.
  const Surface surface(picture.png.empty() ? from_svg(picture).release()
                                            : cairo_image_surface_create_from_png(picture.png.c_str()));
  if (cairo_surface_status(surface.get()) != CAIRO_STATUS_SUCCESS)
    throw std::runtime_error(picture.name + ": " + cairo_status_to_string(cairo_surface_status(surface.get())));
  // Only a drawn SVG has a margin round it; a PNG is taken whole.
  Drawn drawn = straight(surface.get(), picture.png.empty() ? picture.margin * picture.fineness : 0);
  // A PNG tells its fineness by its size: 120 pixels high for a listed height of 60 is 2, as long
  // as the width can be halved too. Any other size counts as 1.
  const bool doubled = drawn.height == picture.height * 2 && drawn.width % 2 == 0;
  drawn.fineness = picture.png.empty() ? picture.fineness : doubled ? 2 : 1;
  spread_colours(drawn);
  return drawn;
}

Drawn draw_letter(char letter) {
  constexpr double size = 62, baseline = 45, gap = 8;  // the text renderer leaves the gap between two letters
  const char text[] = {letter, 0};
  const auto use_font = [](cairo_t* context) {
    cairo_select_font_face(context, "Roboto Condensed Medium", CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_NORMAL);
    cairo_set_font_size(context, size);
  };
  // Cairo measures text only through a context, and a context needs a surface, however small.
  const Surface probe = blank(1, 1);
  const Context measure(cairo_create(probe.get()));
  use_font(measure.get());
  cairo_text_extents_t ink;
  // All figures are equally wide, so that columns stand and a countdown does not shake.
  cairo_text_extents(measure.get(), std::isdigit(static_cast<unsigned char>(letter)) ? "0" : text, &ink);
  // Wide enough for the ink and one unit more, even where the advance less the gap is smaller: an
  // ink of 24 and an advance of 30.4 give max(25, 22.4) = 25.
  const double width = std::ceil(std::max(ink.width + 1, ink.x_advance - gap));
  // Measured again, since the width may come from "0" but the placing needs the ink of the letter
  // itself.
  cairo_text_extents(measure.get(), text, &ink);

  constexpr int fineness = 2;
  const Surface surface = blank(static_cast<int>(width) * fineness, 60 * fineness);
  // From here on all coordinates are units, and the 60 units of height fill 120 pixels.
  cairo_surface_set_device_scale(surface.get(), fineness, fineness);
  const Context context(cairo_create(surface.get()));
  use_font(context.get());
  cairo_set_source_rgb(context.get(), 1, 1, 1);
  // Brackets and strokes are taller than the line: they are pressed into it.
  const double above = -ink.y_bearing, below = ink.height - above;
  // Centres the ink, not the advance, and puts the origin on the baseline, so that the pressing
  // below leaves the baseline where it is.
  cairo_translate(context.get(), (width - ink.width) / 2 - ink.x_bearing, baseline);
  // 1 when it fits, so nothing is enlarged. With 44.5 of room, a stroke of 50 above the baseline
  // is pressed to 0.89 of its height.
  const auto part_that_fits = [](double room, double needed) { return needed > room ? room / needed : 1.0; };
  cairo_scale(context.get(), 1,
              std::min(part_that_fits(baseline - 0.5, above), part_that_fits(59.5 - baseline, below)));
  cairo_move_to(context.get(), 0, 0);
  cairo_show_text(context.get(), text);
  Drawn drawn = straight(surface.get());
  drawn.fineness = fineness;
  // Clear pixels become white as well, so a stretched letter gets no dark rim and spread_colours
  // is not needed.
  for (std::size_t i = 0; i < drawn.rgba.size(); ++i)
    if (i % 4 != 3) drawn.rgba[i] = 255;
  return drawn;
}
