/*
 * Keeps the pictures in one numbered list and hands out handles that carry a place in it and an
 * edition, so that a handle to a removed picture finds nothing. Packed pictures are entered when
 * first asked for and their handles kept by pack entry; made and camera pictures are entered at
 * once. Pictures::get resolves the handles, while textures of the 3D scene are made when drawing
 * first asks for them and go when the scene ends. Pictures::start must come first, since it fills
 * place 0 and sizes the list of packed handles.
 */
#include "engine/pictures/pictures.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <deque>

#include "core/fault.h"
#include "engine/pictures/mipmaps.h"
#include "engine/pictures/picture_pack.h"
#include "engine/platform/device.h"

namespace {

constexpr std::uint32_t place_bits = 20;  // of a handle; the rest is the edition

// A deque leaves its elements where they are when it grows at the end, so a pointer from
// Pictures::get outlives later additions.
std::deque<Picture> pictures;  // place 0 is none
std::vector<std::uint32_t> free_places;
bool has_graphics = false;

std::vector<Texture> handles;  // of the packed pictures that were asked for

}  // namespace

void Pictures::start(std::string_view content_folder, bool drawn) {
  has_graphics = drawn;
  constexpr float lines_of_small_screens = 800;
  finest = Device::screen_size().y > lines_of_small_screens ? 2 : 1;
  pictures.emplace_back();
  PicturePack::open(std::string(content_folder) + "/pictures.pack");
  handles.resize(PicturePack::entries().size());
}

void Pictures::end_scene() {
  for (Picture& picture : pictures) {
    // A camera's texture belongs to the caller, so it stays; the others are made anew by
    // Pictures::texture when they are next drawn.
    if (!picture.texture || picture.drawn_into) continue;
    glDeleteTextures(1, &picture.texture);
    picture.texture = 0;
  }
}

void Pictures::stop() {
  has_graphics = false;
  pictures.clear();
  free_places.clear();
  handles.clear();
  PicturePack::close();
}

Picture* Pictures::get(Texture texture) {
  const auto place = texture.id_ & ((1u << place_bits) - 1);
  if (place == 0 || place >= pictures.size()) return nullptr;
  Picture& picture = pictures[place];
  return picture.edition == texture.id_ >> place_bits ? &picture : nullptr;
}

Texture Pictures::add(Picture picture) {
  // Places above 1048575 would run into the bits of the edition, so a full list gives none.
  if (pictures.size() >= 1u << place_bits && free_places.empty()) return {};
  std::uint32_t place = static_cast<std::uint32_t>(pictures.size());
  if (free_places.empty()) {
    pictures.emplace_back();
  } else {
    place = free_places.back();
    free_places.pop_back();
  }
  // The edition belongs to the place, not to the new picture; with the argument's own 1, a handle
  // from before could match again.
  picture.edition = pictures[place].edition;
  pictures[place] = std::move(picture);
  Texture texture;
  // Place 5 in edition 1 has the id 5 + 1048576 = 1048581, from which get takes the low 20 bits as
  // 5 and the rest as 1.
  texture.id_ = place | pictures[place].edition << place_bits;
  return texture;
}

void Pictures::remove(Texture texture) {
  Picture* const picture = get(texture);
  if (!picture) return;
  // The hook has to run while the picture still holds its spots and textures, for the assignment
  // below forgets them.
  if (before_removal) before_removal(*picture);
  // The edition has 12 bits: after 4095 comes 4096 % 4096 = 0, which is raised to 1.
  const std::uint32_t next = (picture->edition + 1) % (1u << (32 - place_bits));
  *picture = {.edition = std::max(next, 1u)};
  free_places.push_back(texture.id_ & ((1u << place_bits) - 1));
}

Pixels Pictures::pixels(const Picture& picture) {
  return picture.packed ? PicturePack::unpack(*picture.packed, picture.fineness) : picture.pixels;
}

unsigned Pictures::texture(Texture texture) {
  Picture* const picture = get(texture);
  // An unknown handle gives 0, a texture that exists is returned without being bound, and without
  // graphics nothing is made.
  if (!picture || !has_graphics || picture->texture) return picture ? picture->texture : 0;
  glGenTextures(1, &picture->texture);
  glBindTexture(GL_TEXTURE_2D, picture->texture);
  fill_texture(pixels(*picture), Alpha::apart);
  const bool blended = Device::quality() > 1;  // reading two sizes of it takes twice the time
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, blended ? GL_LINEAR_MIPMAP_LINEAR : GL_LINEAR_MIPMAP_NEAREST);
  return picture->texture;
}

Texture Pictures::from_camera(std::string_view name, unsigned texture, int width, int height) {
  return add({.name = std::string(name), .width = width, .height = height, .texture = texture, .drawn_into = true});
}

Texture load_picture(std::string_view name) {
  const Texture texture = load_optional_picture(name);
  const bool started = !pictures.empty();  // rules and requests are also run without a screen
  if (!texture && started) report_missing("picture", name);
  return texture;
}

Texture load_optional_picture(std::string_view name) {
  const PackEntry* const packed = PicturePack::find(name);
  if (!packed) return {};
  // The entry's distance from the first one is its index in handles, which start made as long as
  // the pack's list.
  Texture& texture = handles[static_cast<std::size_t>(packed - PicturePack::entries().data())];
  if (!texture)
    texture = Pictures::add({.name = std::string(name),
                             .width = static_cast<int>(packed->width),
                             .height = static_cast<int>(packed->height),
                             .fineness = std::min(static_cast<int>(packed->fineness), Pictures::finest),
                             .packed = packed});
  return texture;
}

Texture make_picture(std::string_view name, const Pixels& pixels) {
  // Four bytes a pixel, so 2 by 3 pixels need 24. A negative side counts as 0, for as an unsigned
  // number it would be huge.
  const std::size_t wanted = std::size_t(std::max(pixels.width, 0)) * std::size_t(std::max(pixels.height, 0)) * 4;
  if (wanted == 0 || pixels.rgba.size() != wanted) return {};
  return Pictures::add({.name = std::string(name), .width = pixels.width, .height = pixels.height, .pixels = pixels});
}

// A packed picture costs nothing while it is not drawn, and another screen may still hold it.
void release_picture(Texture& texture) {
  if (const Picture* const picture = Pictures::get(texture); picture && !picture->packed) Pictures::remove(texture);
  texture = {};
}

Pixels read_pixels(Texture texture) {
  const Picture* const picture = Pictures::get(texture);
  if (!picture) return {};
  // Fineness 1 makes the pixels agree with width() and height(), however finely the picture is
  // drawn.
  return picture->packed ? PicturePack::unpack(*picture->packed, 1) : picture->pixels;
}

int Texture::width() const {
  const Picture* const picture = Pictures::get(*this);
  return picture ? picture->width : 0;
}

int Texture::height() const {
  const Picture* const picture = Pictures::get(*this);
  return picture ? picture->height : 0;
}

const std::string& Texture::name() const {
  // The caller gets a reference, so the empty name must outlive the call.
  static const std::string none;
  const Picture* const picture = Pictures::get(*this);
  return picture ? picture->name : none;
}
