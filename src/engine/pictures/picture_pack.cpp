#include "engine/pictures/picture_pack.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>
#include <zstd.h>

#include <algorithm>
#include <cstring>
#include <memory>
#include <utility>
#include <vector>

#include "core/log.h"

namespace {

// The file is read, not mapped: what has been seen of a mapped one stays with the process, in the end all of it.
int file = -1;
std::size_t file_size = 0;
std::vector<PackEntry> listed;

struct Release {
  void operator()(ZSTD_DCtx* reader) const { ZSTD_freeDCtx(reader); }
};
std::unique_ptr<ZSTD_DCtx, Release> reader;

std::string_view name_of(const PackEntry& entry) { return {entry.name, strnlen(entry.name, sizeof entry.name)}; }

// The pack is made by our own build, but a file that was cut short must not end in a crash.
bool within_pack(const PackEntry& entry) {
  return entry.offset <= file_size && entry.size <= file_size - entry.offset && entry.width <= 4096 &&
         entry.height <= 4096 && (entry.fineness == 1 || entry.fineness == 2);
}

bool read_at(std::size_t offset, void* to, std::size_t size) {
  return pread(file, to, size, static_cast<off_t>(offset)) == static_cast<ssize_t>(size);
}

// Makes one row of two: each pixel is the mean of four, whose colours count as much as they are dense.
void halve(const std::uint8_t* from, std::size_t row, std::uint8_t* to) {
  constexpr std::uint32_t two_parts = 0x00FF00FF;
  for (const std::uint8_t* const end = from + row; from < end; from += 8, to += 4) {
    std::uint32_t four[4], mean = 0, density = 0;
    for (std::size_t i = 0; i < 4; ++i) std::memcpy(&four[i], from + i / 2 * row + i % 2 * 4, 4);
    for (const std::uint32_t pixel : four) density += pixel >> 24;
    if (std::ranges::all_of(four, [&](std::uint32_t pixel) { return pixel >> 24 == four[0] >> 24; })) {
      for (const int shift : {0, 8}) {
        std::uint32_t sum = 0x00020002;
        for (const std::uint32_t pixel : four) sum += pixel >> shift & two_parts;
        mean |= (sum >> 2 & two_parts) << shift;
      }
    } else {
      for (const int shift : {0, 8, 16}) {
        std::uint32_t sum = density / 2;
        for (const std::uint32_t pixel : four) sum += (pixel >> shift & 0xFF) * (pixel >> 24);
        mean |= sum / density << shift;
      }
      mean |= (density + 2) / 4 << 24;
    }
    std::memcpy(to, &mean, 4);
  }
}

bool read_whole(std::span<const std::uint8_t> packed, Pixels& pixels) {
  return ZSTD_decompressDCtx(reader.get(), pixels.rgba.data(), pixels.rgba.size(), packed.data(), packed.size()) ==
         pixels.rgba.size();
}

// Two rows at a time, so that a small phone never holds the large picture.
bool read_halved(std::span<const std::uint8_t> packed, Pixels& pixels) {
  const std::size_t row = std::size_t(pixels.width) * 4;
  std::vector<std::uint8_t> two_rows(row * 4);
  ZSTD_inBuffer in{packed.data(), packed.size(), 0};
  ZSTD_DCtx_reset(reader.get(), ZSTD_reset_session_only);
  for (std::size_t done = 0; done < pixels.rgba.size(); done += row) {
    ZSTD_outBuffer out{two_rows.data(), two_rows.size(), 0};
    while (out.pos < out.size) {
      const std::size_t before = in.pos + out.pos;
      if (ZSTD_isError(ZSTD_decompressStream(reader.get(), &out, &in)) || in.pos + out.pos == before) return false;
    }
    halve(two_rows.data(), row * 2, &pixels.rgba[done]);
  }
  return true;
}

}  // namespace

void PicturePack::open(const std::string& path) {
  file = ::open(path.c_str(), O_RDONLY | O_CLOEXEC);
  struct stat about {};
  if (file < 0 || fstat(file, &about) != 0 || about.st_size == 0)
    return log_line("No pictures: " + path + " is missing");
  file_size = static_cast<std::size_t>(about.st_size);
  PackHead head{};
  const bool has_head = read_at(0, &head, sizeof head);
  if (std::memcmp(head.mark, pack_mark, sizeof pack_mark) != 0)
    return log_line("No pictures: " + path +
                    " belongs to another version of the game; build the target \"content\" again");
  const bool has_list = has_head && head.count <= (file_size - sizeof head) / sizeof(PackEntry);
  std::vector<PackEntry> list(has_list ? head.count : 0);
  if (!has_list || !read_at(sizeof head, list.data(), list.size() * sizeof(PackEntry)))
    return log_line("No pictures: " + path + " is damaged");
  listed = std::move(list);
  reader.reset(ZSTD_createDCtx());
}

void PicturePack::close() {
  listed.clear();
  if (file >= 0) ::close(std::exchange(file, -1));
  reader.reset();
}

std::span<const PackEntry> PicturePack::entries() { return listed; }

const PackEntry* PicturePack::find(std::string_view name) {
  const auto place = std::ranges::lower_bound(listed, name, {}, name_of);
  return place != listed.end() && name_of(*place) == name && within_pack(*place) ? &*place : nullptr;
}

Pixels PicturePack::unpack(const PackEntry& entry, int fineness) {
  const bool whole = fineness >= int(entry.fineness);
  const std::uint32_t shown = whole ? entry.fineness : 1;
  Pixels pixels{int(entry.width * shown), int(entry.height * shown), {}};
  pixels.rgba.resize(std::size_t(pixels.width) * std::size_t(pixels.height) * 4);
  std::vector<std::uint8_t> packed(entry.size);
  if (read_at(entry.offset, packed.data(), packed.size()) && (whole ? read_whole : read_halved)(packed, pixels))
    return pixels;
  log_line("The picture " + std::string(name_of(entry)) + " is damaged");
  std::ranges::fill(pixels.rgba, std::uint8_t{0});
  return pixels;
}
