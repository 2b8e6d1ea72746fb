/*
 * Gathers the squares of a frame as vertices and draws them with one call for each run that shares
 * a texture. An added box is paired with the part of a texture it shows, both are cut at the clip,
 * and four vertices are written; a change of texture begins a new batch. draw uploads everything
 * and goes through the batches in the order of adding, so later pictures lie on top. Pictures that
 * fit go through the atlas, larger ones get a texture of their own, and pictures that were drawn
 * into use the texture they have. begin must come before the first add of a frame.
 */
#include "engine/gui/canvas.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <cmath>
#include <cstring>
#include <memory>
#include <vector>

#include "engine/gui/atlas.h"
#include "engine/gui/style.h"
#include "engine/pictures/mipmaps.h"
#include "engine/pictures/pictures.h"
#include "engine/platform/device.h"
#include "engine/platform/shader.h"

namespace {

// Colours are multiplied by their alpha, so that edges stay clean when a picture is stretched. An alpha above 1 makes
// what is half clear in the picture denser.
constexpr char vertex_source[] = R"(
uniform vec3 scale;  // of places on the screen, and in the picture
layout(location = 0) in vec2 place;
layout(location = 1) in vec2 from;
layout(location = 2) in vec2 page;  // y: 1 for a picture that is not blended
layout(location = 3) in vec4 tint;  // 1 stands for 8
out highp vec3 at;
out vec4 color;
out float least;
void main() {
  gl_Position = vec4(place * scale.xy + vec2(-1.0, 1.0), 0.0, 1.0);
  at = vec3(from * scale.z, page.x);
  color = tint * 8.0;
  color.rgb *= color.a;
  least = page.y > 0.5 ? 0.002 : 1.0;
}
)";

// Dividing by max(alpha, least) does two jobs. For a blended picture least is 1, so only an alpha
// above 1 is brought back to 1. For a solid one it is 0.002, so a pixel of colour 0.3 and alpha
// 0.5 becomes 0.6 and 1, while a fully clear pixel causes no division by zero. The last line keeps
// colour within alpha, as blending with multiplied colours needs.
constexpr char pixel_source[] = R"(
precision mediump float;
#ifdef ATLAS
uniform mediump sampler2DArray picture;
#define PLACE at
#else
uniform sampler2D picture;
#define PLACE at.xy, -0.5  // the larger of two mipmaps, so that a ground stays sharp
#endif
in highp vec3 at;
in vec4 color;
in float least;
out vec4 pixel;
void main() {
  pixel = texture(picture, PLACE) * color;
  pixel /= max(pixel.a, least);
  pixel.rgb = min(pixel.rgb, pixel.a);
}
)";

struct Program {
  GLuint id = 0;
  GLint scale = 0;
};
Program with_atlas, with_picture;

// The layout must agree with the attributes set in Canvas::start, which read page as two halves of
// 16 bits and color as four.
struct Vertex {
  Point place;
  std::uint16_t x, y;  // in the picture
  std::uint32_t page;  // the upper half is 1 for a picture that is not blended
  std::uint64_t color;
};
static_assert(sizeof(Vertex) == 24);

// What is drawn in one call
struct Batch {
  // In vertices; a batch ends where the next one begins, or at vertex_count.
  std::size_t first;
  GLuint texture;
};

std::unique_ptr<Vertex[]> vertices;
std::size_t vertex_count = 0, vertex_room = 0, index_room = 0;
std::vector<Batch> batches;
// Not 0, because 0 stands for the atlas.
constexpr GLuint none_open = ~0u;
GLuint open_texture = none_open;  // of the batch that takes more
GLuint layout = 0, vertex_buffer = 0, index_buffer = 0;

// A part of a texture, in the unit of the vertices.
struct Source {
  GLuint texture;  // 0: the atlas
  std::uint32_t page;
  std::uint16_t left, top, right, bottom;
};
constexpr std::uint32_t solid = 1 << 16;  // added to the page

constexpr int page_unit = 65536;       // a whole page of the atlas
// Half of page_unit: the far edge of a whole picture is used, and 65536 would not fit into 16
// bits.
constexpr float picture_unit = 32768;  // a whole picture

// The same colour serves for many pictures in a row.
Color packed_last{-1, 0, 0, 0};
std::uint64_t packed = 0;

// Red is added last and so lies in the lowest 16 bits, which the shader reads first on a
// little-endian machine. A part of 1 is packed as 8192, and the shader's factor of 8 brings it
// back to about 1; parts are limited to 0 to 8.
[[gnu::noinline]] void pack_color() {
  packed_last = Gui::color;
  packed = 0;
  for (const float part : {Gui::color.a, Gui::color.b, Gui::color.g, Gui::color.r})
    packed = packed << 16 | std::uint16_t(std::clamp(part, 0.f, 8.f) * (65535.f / 8) + 0.5f);
}

// The room stays a multiple of four, so vertex_count, which grows by four, meets it exactly and
// the test for equality in write is enough. The new array is not cleared, since its rest is
// written before it is read.
[[gnu::noinline]] void make_room() {
  vertex_room = std::max<std::size_t>(4096, vertex_room * 2);
  auto larger = std::make_unique_for_overwrite<Vertex[]>(vertex_room);
  std::copy_n(vertices.get(), vertex_count, larger.get());
  vertices = std::move(larger);
}

[[gnu::noinline]] void begin_batch(GLuint texture) {
  batches.push_back({vertex_count, texture});
  open_texture = texture;
}

// Expects a box that has already been cut at the clip. The rare cases are kept out of line, so
// that a square usually costs three comparisons and four stores.
[[gnu::always_inline]] inline void write(const Box& box, const Source& source) {
  if (source.texture != open_texture) [[unlikely]]
    begin_batch(source.texture);
  if (vertex_count == vertex_room) [[unlikely]]
    make_room();
  if (std::memcmp(&Gui::color, &packed_last, sizeof(Color)) != 0) [[unlikely]]
    pack_color();
  Vertex* const to = &vertices[vertex_count];
  vertex_count += 4;
  to[0] = {{box.left, box.top}, source.left, source.top, source.page, packed};
  to[1] = {{box.right, box.top}, source.right, source.top, source.page, packed};
  to[2] = {{box.right, box.bottom}, source.right, source.bottom, source.page, packed};
  to[3] = {{box.left, box.bottom}, source.left, source.bottom, source.page, packed};
}

// Leaves out what lies outside the clip. False when nothing is left.
[[gnu::noinline]] bool cut(Box& box, Source& source) {
  // x and y are texture units for each pixel of the screen. If a box from 100 to 200 shows units 0
  // to 1000 and the clip begins at 150, x is 10 and the left edge of the source becomes 500. For a
  // picture that is upside down y is negative, and the same sums hold.
  const Box whole = box, clip = gui_pass.clip;
  const float x = float(source.right - source.left) / (whole.right - whole.left);
  const float y = float(source.bottom - source.top) / (whole.bottom - whole.top);
  box = {std::max(box.left, clip.left), std::max(box.top, clip.top), std::min(box.right, clip.right),
         std::min(box.bottom, clip.bottom)};
  // Asked before the edges are converted, as an edge outside the whole box could give a number
  // that does not fit into 16 bits.
  if (box.empty()) return false;
  const auto across = [&](float edge) { return std::uint16_t(float(source.left) + (edge - whole.left) * x + 0.5f); };
  const auto down = [&](float edge) { return std::uint16_t(float(source.top) + (edge - whole.top) * y + 0.5f); };
  source = {source.texture, source.page, across(box.left), down(box.top), across(box.right), down(box.bottom)};
  return true;
}

[[gnu::always_inline]] inline void add(Box box, Source source) {
  if (gui_pass.clip.holds(box) || cut(box, source)) write(box, source);
}

// So pictures that touch each other leave no gap, and overlap nowhere.
Box on_whole_pixels(const Box& box) {
  // Boxes with a common edge get the same number for it. The max leaves at least one pixel, so a
  // thin line does not vanish when both its edges land on the same one.
  const float left = whole_pixel(box.left), top = whole_pixel(box.top);
  return {left, top, std::max(whole_pixel(box.right), left + 1), std::max(whole_pixel(box.bottom), top + 1)};
}

// part is given in fractions of whole, whose height may be negative to turn the picture over. With
// y 32768 and height -32768, a part from 0.25 to 0.75 runs from 24576 up to 8192.
Source part_of(GLuint texture, std::uint32_t page, Rect whole, Rect part) {
  const auto across = [&](float x) { return std::uint16_t(whole.x + x * whole.width + 0.5f); };
  const auto down = [&](float y) { return std::uint16_t(whole.y + y * whole.height + 0.5f); };
  return {texture, page, across(part.x), down(part.y), across(part.x + part.width), down(part.y + part.height)};
}

Source source_of(const Spot& spot) {
  // Units for one pixel, 32 for a page of 2048; the page size has to divide 65536. The spot's
  // margin keeps its far edge below a whole page, so that it fits into 16 bits.
  const int unit = page_unit / Atlas::page_size;
  return {0,
          spot.page,
          std::uint16_t(spot.left * unit),
          std::uint16_t(spot.top * unit),
          std::uint16_t((spot.left + spot.width) * unit),
          std::uint16_t((spot.top + spot.height) * unit)};
}

// ---- pictures too large for the atlas

constexpr std::size_t large_limit = 16 << 20;  // bytes; above that, those that are not in use go
int frame = 0;
// Does not own the pictures; forget takes one out before it is removed.
std::vector<Picture*> large;
std::vector<GLuint> released;  // after the frame, which may still show them

std::size_t bytes(const Picture& picture) {
  // Four bytes for a pixel, and a third more for the mipmaps: 4 * 4 / 3 is 16 / 3.
  return std::size_t(picture.width * picture.height) * std::size_t(picture.fineness * picture.fineness) * 16 / 3;
}

GLuint large_texture(Picture& picture) {
  // Marked at each use, also when the texture exists already, because release_large goes by it.
  picture.last_drawn = frame;
  if (picture.flat) return picture.flat;
  glGenTextures(1, &picture.flat);
  glBindTexture(GL_TEXTURE_2D, picture.flat);
  fill_texture(Pictures::pixels(picture), Alpha::multiplied_in);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
  for (const GLenum edge : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
    glTexParameteri(GL_TEXTURE_2D, edge, GL_CLAMP_TO_EDGE);
  large.push_back(&picture);
  return picture.flat;
}

void release_large() {
  std::size_t held = 0;
  for (const Picture* const picture : large) held += bytes(*picture);
  if (held < large_limit) return;
  std::erase_if(large, [](Picture* picture) {
    // begin has already counted the new frame, so frame - 1 is the one drawn last; what it showed
    // is likely to be needed again.
    if (picture->last_drawn >= frame - 1) return false;
    glDeleteTextures(1, &picture->flat);
    picture->flat = 0;
    return true;
  });
}

// Called by Pictures before it removes a picture. The textures are only put on a list, since
// batches of the current frame may still name them; a 0 among them is ignored by OpenGL.
void forget(Picture& picture) {
  std::erase(large, &picture);
  released.push_back(picture.flat);
  if (!picture.drawn_into) released.push_back(picture.texture);
  picture.flat = picture.texture = 0;
  Atlas::forget(picture);
}

void* at_byte(std::size_t offset) { return reinterpret_cast<void*>(offset); }  // NOLINT: what OpenGL asks for

void fill_buffers() {
  glBindVertexArray(layout);
  glBindBuffer(GL_ARRAY_BUFFER, vertex_buffer);
  glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(vertex_count * sizeof(Vertex)), vertices.get(), GL_STREAM_DRAW);
  // The indices follow the same pattern for every square, 0 1 2 0 2 3 and then 4 5 6 4 6 7, so
  // they are made again only when the room for vertices has grown.
  if (index_room >= vertex_room) return;
  index_room = vertex_room;
  std::vector<std::uint32_t> corners;
  for (std::uint32_t i = 0; i < index_room; i += 4)
    for (const std::uint32_t corner : {0, 1, 2, 0, 2, 3}) corners.push_back(i + corner);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, index_buffer);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(corners.size() * 4), corners.data(), GL_STATIC_DRAW);
}

const Program& program_for(bool own_texture) {
  Program& program = own_texture ? with_picture : with_atlas;
  if (program.id) return program;
  program.id = build_program(own_texture ? "" : "#define ATLAS\n", vertex_source, pixel_source);
  program.scale = glGetUniformLocation(program.id, "scale");
  return program;
}

void draw_batch(const Batch& batch, std::size_t end) {
  const Point screen = Device::screen_size();
  const Program& program = program_for(batch.texture != 0);
  glUseProgram(program.id);
  // Maps pixels to the range -1 to 1: on a screen 1280 wide, 640 becomes 0. The height is negative
  // because the GUI counts downwards and OpenGL upwards.
  glUniform3f(program.scale, 2 / screen.x, -2 / screen.y, batch.texture ? 1 / picture_unit : 1.f / page_unit);
  glBindTexture(batch.texture ? GL_TEXTURE_2D : GL_TEXTURE_2D_ARRAY, batch.texture ? batch.texture : Atlas::texture);
  // Four vertices need six indices of four bytes, so vertex n begins at byte n * 6. A batch from
  // vertex 8 to 20 has 18 indices from byte 48.
  glDrawElements(GL_TRIANGLES, GLsizei((end - batch.first) / 4 * 6), GL_UNSIGNED_INT, at_byte(batch.first * 6));
}

}  // namespace

bool Canvas::start() {
  // Both programs are built here, so that a shader that fails shows at the start and leaves the
  // canvas off.
  if (!program_for(false).id || !program_for(true).id) return false;
  glGenVertexArrays(1, &layout);
  glGenBuffers(1, &vertex_buffer);
  glGenBuffers(1, &index_buffer);
  glBindVertexArray(layout);
  glBindBuffer(GL_ARRAY_BUFFER, vertex_buffer);
  glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), at_byte(offsetof(Vertex, place)));
  glVertexAttribPointer(1, 2, GL_UNSIGNED_SHORT, GL_FALSE, sizeof(Vertex), at_byte(offsetof(Vertex, x)));
  glVertexAttribPointer(2, 2, GL_UNSIGNED_SHORT, GL_FALSE, sizeof(Vertex), at_byte(offsetof(Vertex, page)));
  // Only the colour is normalised to 0 to 1; the others arrive as whole numbers and are scaled in
  // the shader.
  glVertexAttribPointer(3, 4, GL_UNSIGNED_SHORT, GL_TRUE, sizeof(Vertex), at_byte(offsetof(Vertex, color)));
  for (const GLuint attribute : {0, 1, 2, 3}) glEnableVertexAttribArray(attribute);
  glBindVertexArray(0);
  Pictures::before_removal = forget;
  on = true;
  return true;
}

// The graphics context goes as well, and with it all that it holds.
void Canvas::stop() {
  on = false;
  Pictures::before_removal = nullptr;
  Atlas::stop();
  large.clear();
  released.clear();
  batches.clear();
  with_atlas = with_picture = {};
  vertices.reset();
  vertex_count = vertex_room = index_room = 0;
}

void Canvas::end_scene() {
  for (Picture* const picture : large) {
    glDeleteTextures(1, &picture->flat);
    picture->flat = 0;
  }
  large.clear();
  if (!Atlas::texture) return;
  Atlas::shrink();
  // Empties the batches, which could still name textures deleted above, and prepares the atlas for
  // the empty square.
  begin();
  // The graphics hold on to the texture that they last drew with, which may be the old atlas: draw an empty square.
  write({}, {});
  draw();
}

void Canvas::begin() {
  vertex_count = 0;
  batches.clear();
  open_texture = none_open;
  ++frame;
  Atlas::begin_frame();
  // The batches are already empty, so nothing refers to these textures any more.
  glDeleteTextures(GLsizei(released.size()), released.data());
  released.clear();
  release_large();
}

void Canvas::add(const Box& box, const Spot& spot) {
  if (spot.width) ::add(box, source_of(spot));
}

void Canvas::add(const Box& box, Picture& picture, Rect part, bool blend) {
  const std::uint32_t page = blend ? 0 : solid;
  const Box place = on_whole_pixels(box);
  if (picture.drawn_into)  // upside down
    return ::add(place, part_of(picture.texture, page, {0, picture_unit, picture_unit, -picture_unit}, part));
  if (!Atlas::fits(picture))
    return ::add(place, part_of(large_texture(picture), page, {0, 0, picture_unit, picture_unit}, part));

  const bool all = part == Rect{0, 0, 1, 1};
  // The copy in the atlas is made as small as it is shown, but only along a side that is shown
  // whole: 64 pixels shown at 20 get a copy 20 wide. Where only a part is shown, that side keeps
  // its full size, so that the part loses no detail.
  int width = picture.width * picture.fineness, height = picture.height * picture.fineness;
  if (part.width == 1) width = std::min(width, int(place.right - place.left));
  if (part.height == 1) height = std::min(height, int(place.bottom - place.top));
  Source source = source_of(Atlas::spot_of(picture, width, height));
  if (!all)
    source = part_of(
        0, source.page,
        {float(source.left), float(source.top), float(source.right - source.left), float(source.bottom - source.top)},
        part);
  source.page |= page;
  ::add(place, source);
}

void Canvas::add_plain(const Box& box) {
  static Spot white;
  // Stored again when the edition has changed. One white pixel is enough, as the tint gives the
  // colour and the margin repeats it.
  if (white.edition != Atlas::edition) white = Atlas::store({1, 1, {255, 255, 255, 255}});
  ::add(box, source_of(white));
}

void Canvas::draw() {
  if (vertex_count == 0) return;
  fill_buffers();
  glDisable(GL_DEPTH_TEST);
  glDisable(GL_CULL_FACE);
  glEnable(GL_BLEND);
  // The shader's colours are already multiplied by alpha, so the source is added in full.
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  glActiveTexture(GL_TEXTURE0);
  for (std::size_t i = 0; i < batches.size(); ++i)
    draw_batch(batches[i], i + 1 < batches.size() ? batches[i + 1].first : vertex_count);
  glBindVertexArray(0);
}
