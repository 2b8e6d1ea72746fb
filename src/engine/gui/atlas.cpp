/*
 * Packs small pictures into the pages of one array texture, so that they can be drawn without
 * changing textures. A picture's spots carry the edition they were stored in; starting anew only
 * raises the edition and empties the rows, after which spot_of finds no match and stores the
 * picture again. That happens between frames, in begin_frame or shrink, so spots handed out during
 * a frame hold until it is drawn. begin_frame must come before the first store, as it makes the
 * texture and sets the page size.
 */
#include "engine/gui/atlas.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <cstring>
#include <utility>
#include <vector>

#include "engine/pictures/mipmaps.h"
#include "engine/platform/memory.h"

namespace Atlas {
namespace {

constexpr int largest = 512 * 512;  // units of the design; what is larger gets a texture of its own

int pages = 0;        // that the texture has
int pages_limit = 0;  // when more are in use, the atlas begins anew

// A page is filled in rows, each as high as its first picture.
struct Row {
  int page, top, height, used;
};
std::vector<Row> rows;
int pages_used = 0, page_bottom = 0;  // of the last page in use
int frame = 0, first_of_edition = 0;
int dead_pixels = 0;  // of pictures that have been released

GLuint make_texture(int count) {
  GLuint made = 0;
  glGenTextures(1, &made);
  glBindTexture(GL_TEXTURE_2D_ARRAY, made);
  glTexStorage3D(GL_TEXTURE_2D_ARRAY, 1, GL_RGBA8, page_size, page_size, count);
  for (const GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
    glTexParameteri(GL_TEXTURE_2D_ARRAY, filter, GL_LINEAR);
  for (const GLenum edge : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
    glTexParameteri(GL_TEXTURE_2D_ARRAY, edge, GL_CLAMP_TO_EDGE);
  return made;
}

// The storage of a texture cannot grow, so a larger one is made and the old pages are copied into
// the same places, which keeps existing spots valid. The copy goes to the texture that
// make_texture left bound, and the caller's read frame buffer is put back afterwards.
void add_pages(int count) {
  const GLuint larger = make_texture(pages + count);
  GLint frame_buffer = 0;
  glGetIntegerv(GL_READ_FRAMEBUFFER_BINDING, &frame_buffer);
  GLuint reader = 0;
  glGenFramebuffers(1, &reader);
  glBindFramebuffer(GL_READ_FRAMEBUFFER, reader);
  for (int page = 0; page < pages; ++page) {
    glFramebufferTextureLayer(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, texture, 0, page);
    glCopyTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, 0, 0, page, 0, 0, page_size, page_size);
  }
  glBindFramebuffer(GL_READ_FRAMEBUFFER, GLuint(frame_buffer));
  glDeleteFramebuffers(1, &reader);
  glDeleteTextures(1, &texture);
  texture = larger;
  pages += count;
  if (pages > 2) Memory::give_back_soon();
}

void open() {
  page_size = 1024 * Pictures::finest;
  pages_limit = 3;
  // Counts as a full page, so the first call of row_for opens page 0.
  page_bottom = page_size;
  pages = 1;
  texture = make_texture(pages);
}

void begin_anew() {
  ++edition;
  first_of_edition = frame;
  rows.clear();
  pages_used = dead_pixels = 0;
  page_bottom = page_size;
}

Row& row_for(int width, int height) {
  Row* best = nullptr;
  for (Row& row : rows)
    if (row.height >= height && row.used + width <= page_size && (!best || row.height < best->height)) best = &row;
  const bool page_is_full = page_bottom + height > page_size;
  // A row that is a little too high is accepted: for height 20 up to 27. A higher one is taken
  // only when a new row would need another page.
  if (best && (page_is_full || best->height <= height + height / 4 + 2)) return *best;
  if (page_is_full) {
    // The texture grows from 1 page to 2, then 4, 6 and so on.
    if (pages_used == pages) add_pages(std::min(pages, 2));
    ++pages_used;
    page_bottom = 0;
  }
  rows.push_back({pages_used - 1, page_bottom, height, 0});
  page_bottom += height;
  return rows.back();
}

// With a margin that repeats its edge
std::vector<std::uint32_t> with_margin(const Pixels& pixels, int margin) {
  const auto width = std::size_t(pixels.width), row = width + 2 * std::size_t(margin);
  std::vector<std::uint32_t> result(row * std::size_t(pixels.height + 2 * margin));
  std::uint32_t* to = result.data();
  for (int y = -margin; y < pixels.height + margin; ++y, to += row) {
    // Clamping y repeats the first and last row in the margin, so that linear filtering at the
    // edge does not mix in a neighbour.
    const std::uint8_t* const from = &pixels.rgba[std::size_t(std::clamp(y, 0, pixels.height - 1)) * width * 4];
    std::uint32_t* const inner = to + margin;
    std::memcpy(inner, from, width * 4);
    std::fill_n(to, margin, inner[0]);
    std::fill_n(inner + width, margin, inner[width - 1]);
  }
  return result;
}

}  // namespace

void begin_frame() {
  ++frame;
  if (!texture) open();
  if (dead_pixels > page_size * page_size / 4) begin_anew();  // or it would grow with the silks of every race
  if (pages_used <= pages_limit) return;
  constexpr int soon = 30;  // frames; a screen that fills so many pages at once shall have them
  // Filling the pages within 30 frames of a new start raises the limit, from 3 to 5 at first, so
  // that a crowded screen does not start the atlas anew again and again.
  if (frame - first_of_edition < soon) pages_limit += 2;
  begin_anew();
  Memory::give_back_soon();  // what unpacking so many pictures has left
}

void shrink() {
  if (pages == 1) return;
  glDeleteTextures(1, &texture);
  open();
  begin_anew();
}

void stop() {
  // Zero makes the next begin_frame open a new texture.
  texture = 0;
  begin_anew();
}

Spot store(Pixels pixels) {
  constexpr int margin = 1;
  Spot spot{.edition = edition};
  if (pixels.width < 1 || pixels.height < 1) return spot;
  Row& row = row_for(pixels.width + 2 * margin, pixels.height + 2 * margin);
  // Has to come before the upload, as the canvas blends colours that are already multiplied by
  // alpha.
  multiply_by_alpha(pixels);
  glBindTexture(GL_TEXTURE_2D_ARRAY, texture);
  glTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, row.used, row.top, row.page, pixels.width + 2 * margin,
                  pixels.height + 2 * margin, 1, GL_RGBA, GL_UNSIGNED_BYTE, with_margin(pixels, margin).data());
  spot.page = std::uint16_t(row.page);
  spot.left = std::uint16_t(row.used + margin);
  spot.top = std::uint16_t(row.top + margin);
  spot.width = std::uint16_t(pixels.width);
  spot.height = std::uint16_t(pixels.height);
  row.used += pixels.width + 2 * margin;
  return spot;
}

bool fits(const Picture& picture) {
  // The area is measured in units of the design, the sides in pixels; the 2 is for the margin on
  // both sides.
  return picture.width * picture.height <= largest &&
         std::max(picture.width, picture.height) * picture.fineness <= page_size - 2;
}

// The reference points into picture.spots and holds only until that list changes.
const Spot& spot_of(Picture& picture, int width, int height) {
  for (const Spot& spot : picture.spots)
    if (spot.width == width && spot.height == height && spot.edition == edition) return spot;
  constexpr std::size_t most_sizes = 8;
  // Spots of earlier editions go first; if eight sizes are still left, the oldest makes room.
  std::erase_if(picture.spots, [](const Spot& spot) { return spot.edition != edition; });
  if (picture.spots.size() == most_sizes) picture.spots.erase(picture.spots.begin());
  Pixels pixels = Pictures::pixels(picture);
  const bool whole = width == pixels.width && height == pixels.height;
  picture.spots.push_back(store(whole ? std::move(pixels) : resize(pixels, width, height)));
  return picture.spots.back();
}

void forget(Picture& picture) {
  for (const Spot& spot : picture.spots)
    if (spot.edition == edition) dead_pixels += spot.width * spot.height;
  picture.spots.clear();
}

}  // namespace Atlas
