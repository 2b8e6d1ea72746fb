#include "engine/pictures/image_file.h"

#include <SDL_image.h>
#include <png.h>

#include <cstring>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <memory>

#include "engine/platform/device.h"

namespace {

constexpr int largest = 4096;  // pixels along a side

// Asks the head of a PNG or JPEG file, since a small file can unpack to more than the memory holds.
bool is_too_large(std::span<const std::uint8_t> file) {
  const auto number = [&](std::size_t at) { return at + 1 < file.size() ? file[at] << 8 | file[at + 1] : 0; };
  constexpr int png = 0x8950, jpeg = 0xFFD8;
  if (number(0) == png) return number(16) || number(20) || number(18) > largest || number(22) > largest;
  if (number(0) != jpeg) return false;
  // Sections follow each other: a mark, then their length. That of the frame, C0 to CF but for three, has the size.
  for (std::size_t at = 2; number(at) >= 0xFF00;) {
    const int mark = number(at) & 0xFF;
    if (mark >= 0xC0 && mark <= 0xCF && mark != 0xC4 && mark != 0xC8 && mark != 0xCC)
      return number(at + 5) > largest || number(at + 7) > largest;
    at += mark == 0xFF ? 1 : 2 + std::size_t(number(at + 2));  // FF FF is padding
  }
  return true;  // without a frame there is no picture
}

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

Pixels pixels_of(SDL_Surface* surface) {
  if (!surface || surface->w < 1 || surface->h < 1 || surface->w > largest || surface->h > largest) return {};
  const bool is_plain = surface->format->format == SDL_PIXELFORMAT_RGBA32;
  const Surface converted(is_plain ? nullptr : SDL_ConvertSurfaceFormat(surface, SDL_PIXELFORMAT_RGBA32, 0),
                          SDL_FreeSurface);
  const SDL_Surface* const plain = is_plain ? surface : converted.get();
  if (!plain) return {};
  Pixels pixels{plain->w, plain->h, {}};
  const auto row = static_cast<std::size_t>(plain->w) * 4;
  pixels.rgba.resize(row * static_cast<std::size_t>(plain->h));
  for (int y = 0; y < plain->h; ++y)
    std::memcpy(pixels.rgba.data() + row * static_cast<std::size_t>(y),
                static_cast<const std::uint8_t*>(plain->pixels) + plain->pitch * y, row);
  return pixels;
}

}  // namespace

Pixels decode_image(std::span<const std::uint8_t> file) {
  if (is_too_large(file)) return {};
  SDL_RWops* const data = SDL_RWFromConstMem(file.data(), static_cast<int>(file.size()));
  if (!data) return {};
  const std::unique_ptr<SDL_RWops, decltype(&SDL_RWclose)> closes(data, SDL_RWclose);
  SDL_Surface* const read = IMG_isPNG(data) ? IMG_LoadPNG_RW(data) : IMG_isJPG(data) ? IMG_LoadJPG_RW(data) : nullptr;
  return pixels_of(Surface(read, SDL_FreeSurface).get());
}

Pixels read_image(const std::string& path) {
  std::ifstream in(path, std::ios::binary);
  const std::string data{std::istreambuf_iterator<char>(in), {}};
  return decode_image({reinterpret_cast<const std::uint8_t*>(data.data()), data.size()});
}

// As quick as the format allows: the player waits in the middle of a frame.
bool write_png(const std::string& path, const Pixels& pixels) {
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  image.width = static_cast<png_uint_32>(pixels.width);
  image.height = static_cast<png_uint_32>(pixels.height);
  image.format = PNG_FORMAT_RGBA;
  image.flags = PNG_IMAGE_FLAG_FAST;
  return png_image_write_to_file(&image, path.c_str(), 0, pixels.rgba.data(), 0, nullptr) != 0;
}

Texture Device::load_file(std::string_view path) {
  return make_picture(std::filesystem::path(path).filename().string(), read_image(place_of(path)));
}
