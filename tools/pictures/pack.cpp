/*
 * Draws the pictures whose mark differs from the last run, on all processor cores, and writes the
 * pack together with a file of marks. update_pack loads the old frames, takes over those with an
 * equal mark and hands the others to the threads, each of which fills its own slot in the new map.
 * Only when all threads have ended without an error are the two files replaced. The entries, the
 * pixels and the marks all follow the map's order by name, and reading relies on that.
 */
#include "pack.h"

#include <zstd.h>

#include <algorithm>
#include <atomic>
#include <cstring>
#include <exception>
#include <fstream>
#include <functional>
#include <map>
#include <memory>
#include <mutex>
#include <stdexcept>
#include <thread>

#include "draw.h"
#include "engine/pictures/pack.h"

namespace {

namespace fs = std::filesystem;

// A file that cannot be opened reads as empty, so a first run simply finds no old frames.
std::string read_file(const fs::path& path) {
  std::ifstream file(path, std::ios::binary);
  return {std::istreambuf_iterator<char>(file), {}};
}

// FNV-1a
std::uint64_t mark_of(std::string_view text, std::uint64_t mark = 0xcbf29ce484222325) {
  // The product is meant to wrap round at 64 bits.
  for (const char c : text) mark = (mark ^ static_cast<std::uint8_t>(c)) * 0x100000001b3;
  return mark;
}

struct Frame {
  std::uint64_t mark = 0;  // of everything that the picture is made from, this program included
  std::uint32_t width = 0, height = 0, fineness = 1;
  // Compressed, just as they stand in the pack.
  std::string pixels;
};
using Frames = std::map<std::string, Frame>;

fs::path marks_beside(const fs::path& pack) { return fs::path(pack).replace_extension("marks"); }

// The pictures of an earlier run. The marks are written after the pack and name its size, so half a pair is not used.
Frames read_frames(const fs::path& path) {
  const std::string pack = read_file(path), marks = read_file(marks_beside(path));
  Frames frames;
  PackHead head{};
  // An empty result means that everything is drawn again.
  if (pack.size() < sizeof head) return frames;
  std::memcpy(&head, pack.data(), sizeof head);
  if (std::memcmp(head.mark, pack_mark, sizeof pack_mark) != 0) return frames;
  std::uint64_t size = 0;
  // One word for the size of the pack and then one for each picture: 3 pictures make 32 bytes.
  if (marks.size() != (head.count + 1) * sizeof size) return frames;
  std::memcpy(&size, marks.data(), sizeof size);
  if (size != pack.size()) return frames;
  for (std::uint32_t i = 0; i < head.count; ++i) {
    PackEntry entry;
    // Copied out, because bytes inside a string need not be aligned for the structure.
    std::memcpy(&entry, pack.data() + sizeof head + i * sizeof entry, sizeof entry);
    Frame& frame = frames[entry.name];
    // The first word is the size, so the marks start at the second.
    std::memcpy(&frame.mark, marks.data() + (i + 1) * sizeof frame.mark, sizeof frame.mark);
    frame.width = entry.width;
    frame.height = entry.height;
    frame.fineness = entry.fineness;
    frame.pixels = pack.substr(entry.offset, entry.size);
  }
  return frames;
}

void write_beside(const fs::path& path, const std::string& content) {
  // Written under another name and then renamed, so a write that fails leaves the earlier file
  // untouched.
  const fs::path fresh = path.string() + ".new";
  std::ofstream file(fresh, std::ios::binary);
  file << content;
  // Closing writes out the last bytes; only after that does the state of the stream tell whether
  // all went well.
  file.close();
  if (!file) throw std::runtime_error("cannot write " + fresh.string());
  fs::rename(fresh, path);
}

void write_frames(const fs::path& path, const Frames& frames) {
  std::string entries, pixels, marks;
  // Offsets count from the start of the file, so the head and all entries come before the first
  // pixels.
  const std::uint64_t start = sizeof(PackHead) + frames.size() * sizeof(PackEntry);
  for (const auto& [name, frame] : frames) {
    PackEntry entry{};
    // One byte has to stay free for the zero that ends the name when it is read back.
    if (name.size() >= sizeof entry.name) throw std::runtime_error("the name is too long: " + name);
    std::memcpy(entry.name, name.data(), name.size());
    entry.width = frame.width;
    entry.height = frame.height;
    entry.fineness = frame.fineness;
    // Taken before this frame's pixels are appended, so it points at their first byte.
    entry.offset = start + pixels.size();
    entry.size = static_cast<std::uint32_t>(frame.pixels.size());
    entries.append(reinterpret_cast<const char*>(&entry), sizeof entry);
    pixels += frame.pixels;
    marks.append(reinterpret_cast<const char*>(&frame.mark), sizeof frame.mark);
  }
  PackHead head{{}, static_cast<std::uint32_t>(frames.size())};
  std::memcpy(head.mark, pack_mark, sizeof pack_mark);
  const std::string pack = std::string(reinterpret_cast<const char*>(&head), sizeof head) + entries + pixels;
  const std::uint64_t size = pack.size();
  write_beside(path, pack);
  write_beside(marks_beside(path), std::string(reinterpret_cast<const char*>(&size), sizeof size) + marks);
}

void draw_into(Frame& frame, const Picture& picture) {
  const Drawn drawn = picture.letter ? draw_letter(picture.letter) : draw(picture);
  frame.fineness = static_cast<std::uint32_t>(drawn.fineness);
  // The size is kept in units of the design: 120 pixels at fineness 2 are stored as 60. The
  // fineness must be set first.
  frame.width = static_cast<std::uint32_t>(drawn.width) / frame.fineness;
  frame.height = static_cast<std::uint32_t>(drawn.height) / frame.fineness;
  // Room for the worst case, so that the compression cannot run out of space; below, the string is
  // cut to what was used.
  frame.pixels.resize(ZSTD_compressBound(drawn.rgba.size()));
  const std::unique_ptr<ZSTD_CCtx, decltype(&ZSTD_freeCCtx)> writer(ZSTD_createCCtx(), ZSTD_freeCCtx);
  // 19 saves little more and takes as long as the drawing.
  ZSTD_CCtx_setParameter(writer.get(), ZSTD_c_compressionLevel, 9);
  // Looks back by 128 KB only, and that is all that a phone has to hold which halves the picture while it reads.
  ZSTD_CCtx_setParameter(writer.get(), ZSTD_c_windowLog, 17);
  frame.pixels.resize(
      ZSTD_compress2(writer.get(), frame.pixels.data(), frame.pixels.size(), drawn.rgba.data(), drawn.rgba.size()));
}

}  // namespace

int update_pack(const fs::path& path, std::span<const Picture> pictures) {
  // A rebuilt program gets another mark, and with it every picture is drawn again.
  const std::uint64_t program = mark_of(read_file("/proc/self/exe"));
  const Frames old = read_frames(path);
  Frames frames;
  std::vector<std::pair<Frame*, const Picture*>> changed;
  for (const Picture& picture : pictures) {
    // The listed height decides the fineness of a PNG, so it belongs to the source. In an SVG the
    // sizes are already part of the text.
    const std::string source =
        picture.png.empty() ? picture.svg : read_file(picture.png) + std::to_string(picture.height);
    // Letters have an empty SVG; without the letter in the starting value they would all share one
    // mark.
    const std::uint64_t mark = mark_of(source, program ^ static_cast<std::uint64_t>(picture.letter));
    Frame& frame = frames[picture.name];
    if (const auto same = old.find(picture.name); same != old.end() && same->second.mark == mark) {
      frame = same->second;
    } else {
      frame.mark = mark;
      // Pointers into a map stay valid while further pictures are added.
      changed.emplace_back(&frame, &picture);
    }
  }
  // When pictures were only removed, nothing is drawn, but the pack is still written anew.
  if (changed.empty() && old.size() == frames.size()) return 0;

  // The largest ones first: none of them is left for the end, when the other threads have nothing to do.
  std::ranges::sort(changed, std::greater{}, [](const auto& one) { return one.second->width * one.second->height; });

  std::atomic<std::size_t> next = 0;
  std::exception_ptr failure;
  std::mutex lock;
  const auto work = [&] {
    // Each index goes to one thread only, so the frames need no lock.
    for (std::size_t i; (i = next++) < changed.size();) {
      try {
        draw_into(*changed[i].first, *changed[i].second);
      } catch (...) {
        const std::lock_guard held(lock);
        failure = std::current_exception();
        // Makes the other threads stop after the picture they are working on.
        next = changed.size();
      }
    }
  };
  {
    // The threads are joined at the end of this block, so what follows sees finished frames and
    // the final failure.
    std::vector<std::jthread> threads;
    for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i) threads.emplace_back(work);
  }
  // Thrown before anything is written, so the old pair of files stays in use.
  if (failure) std::rethrow_exception(failure);
  write_frames(path, frames);
  return static_cast<int>(changed.size());
}
