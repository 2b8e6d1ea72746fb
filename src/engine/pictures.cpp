#include "engine/pictures.h"

#include <GLES3/gl3.h>
#include <fcntl.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>
#include <zstd.h>

#include <algorithm>
#include <cstring>
#include <deque>
#include <span>

#include "core/log.h"
#include "engine/frame.h"

namespace {

constexpr std::uint32_t place_bits = 20;  // of a handle; the rest is the edition

std::deque<Picture> pictures;  // place 0 is none
std::vector<std::uint32_t> free_places;
std::set<std::string> missing;

std::span<const std::uint8_t> pack;
std::span<const PackEntry> entries;
std::vector<Texture> handles;  // of the entries that were asked for

// The pack is made by our own build, but a file that was cut short must not end in a crash.
bool sound(std::span<const std::uint8_t> file) {
  PackHead head;
  if (file.size() < sizeof head) return false;
  std::memcpy(&head, file.data(), sizeof head);
  return std::memcmp(head.mark, "PICS", 4) == 0 && head.count <= (file.size() - sizeof head) / sizeof(PackEntry);
}

bool within_pack(const PackEntry& entry) {
  return entry.offset <= pack.size() && entry.size <= pack.size() - entry.offset && entry.width <= 8192 &&
         entry.height <= 8192;
}

void open_pack(const std::string& path) {
  const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
  struct stat about {};
  if (file < 0 || fstat(file, &about) != 0 || about.st_size == 0) {
    log("No pictures: " + path + " is missing");
    if (file >= 0) close(file);
    return;
  }
  const auto size = static_cast<std::size_t>(about.st_size);
  void* const data = mmap(nullptr, size, PROT_READ, MAP_PRIVATE, file, 0);
  close(file);
  if (data == MAP_FAILED) return log("No pictures: " + path + " cannot be mapped");
  pack = {static_cast<const std::uint8_t*>(data), size};
  if (!sound(pack)) return log("No pictures: " + path + " is damaged");
  PackHead head;
  std::memcpy(&head, data, sizeof head);
  entries = {reinterpret_cast<const PackEntry*>(pack.data() + sizeof head), head.count};
  handles.resize(entries.size());
}

std::string_view name_of(const PackEntry& entry) { return {entry.name, strnlen(entry.name, sizeof entry.name)}; }

}  // namespace

void Pictures::start(std::string_view content_folder) {
  pictures.emplace_back();
  open_pack(std::string(content_folder) + "/pictures.pack");
}

void Pictures::end_scene() {
  for (Picture& picture : pictures) {
    if (!picture.texture || picture.drawn_into) continue;
    glDeleteTextures(1, &picture.texture);
    picture.texture = 0;
  }
}

void Pictures::stop() {
  pictures.clear();
  free_places.clear();
  entries = {};
  handles.clear();
  if (!pack.empty()) munmap(const_cast<std::uint8_t*>(pack.data()), pack.size());
  pack = {};
}

Picture* Pictures::get(Texture texture) {
  const auto place = texture.id_ & ((1u << place_bits) - 1);
  if (place == 0 || place >= pictures.size()) return nullptr;
  Picture& picture = pictures[place];
  return picture.edition == texture.id_ >> place_bits ? &picture : nullptr;
}

Texture Pictures::add(Picture picture) {
  if (pictures.size() >= 1u << place_bits && free_places.empty()) return {};
  std::uint32_t place = static_cast<std::uint32_t>(pictures.size());
  if (free_places.empty()) {
    pictures.emplace_back();
  } else {
    place = free_places.back();
    free_places.pop_back();
  }
  picture.edition = pictures[place].edition;
  pictures[place] = std::move(picture);
  Texture texture;
  texture.id_ = place | pictures[place].edition << place_bits;
  return texture;
}

void Pictures::remove(Texture texture) {
  Picture* const picture = get(texture);
  if (!picture) return;
  if (Canvas::on) Canvas::forget(*picture);
  const std::uint32_t next = (picture->edition + 1) % (1u << (32 - place_bits));
  *picture = {.edition = std::max(next, 1u)};
  free_places.push_back(texture.id_ & ((1u << place_bits) - 1));
}

Pixels Pictures::pixels(const Picture& picture) {
  if (!picture.packed) return picture.pixels;
  Pixels pixels{picture.width, picture.height, {}};
  pixels.rgba.resize(std::size_t(picture.width) * std::size_t(picture.height) * 4);
  const std::size_t size = ZSTD_decompress(pixels.rgba.data(), pixels.rgba.size(), pack.data() + picture.packed->offset,
                                           picture.packed->size);
  if (size != pixels.rgba.size()) {
    log("The picture " + picture.name + " is damaged");
    std::ranges::fill(pixels.rgba, std::uint8_t{0});
  }
  return pixels;
}

unsigned Pictures::texture(Texture texture) {
  Picture* const picture = get(texture);
  if (!picture || !Canvas::on || picture->texture) return picture ? picture->texture : 0;
  const Pixels upright = pixels(*picture);
  glGenTextures(1, &picture->texture);
  glBindTexture(GL_TEXTURE_2D, picture->texture);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, upright.width, upright.height, 0, GL_RGBA, GL_UNSIGNED_BYTE,
               upright.rgba.data());
  glGenerateMipmap(GL_TEXTURE_2D);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
  return picture->texture;
}

Texture Pictures::from_camera(std::string_view name, unsigned texture, int width, int height) {
  return add({.name = std::string(name), .width = width, .height = height, .texture = texture, .drawn_into = true});
}

Texture load_picture(std::string_view name) {
  const auto place = std::ranges::lower_bound(entries, name, {}, name_of);
  if (place == entries.end() || name_of(*place) != name || !within_pack(*place)) {
    note_missing(name);
    return {};
  }
  Texture& texture = handles[static_cast<std::size_t>(place - entries.begin())];
  if (!texture)
    texture = Pictures::add({.name = std::string(name),
                             .width = static_cast<int>(place->width),
                             .height = static_cast<int>(place->height),
                             .packed = &*place});
  return texture;
}

Texture make_picture(std::string_view name, const Pixels& pixels) {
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
  return picture ? Pictures::pixels(*picture) : Pixels{};
}

void note_missing(std::string_view resource) { missing.emplace(resource); }
const std::set<std::string>& missing_resources() { return missing; }

int Texture::width() const {
  const Picture* const picture = Pictures::get(*this);
  return picture ? picture->width : 0;
}

int Texture::height() const {
  const Picture* const picture = Pictures::get(*this);
  return picture ? picture->height : 0;
}

const std::string& Texture::name() const {
  static const std::string none;
  const Picture* const picture = Pictures::get(*this);
  return picture ? picture->name : none;
}
