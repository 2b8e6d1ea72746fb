// Makes the game's sounds: sounds SONGS FOLDER. The noises are built here, the music is played from written songs.
#include <vorbis/vorbisenc.h>

#include <algorithm>
#include <cstdio>
#include <exception>
#include <filesystem>
#include <fstream>
#include <future>
#include <stdexcept>
#include <vector>

#include "effects.h"
#include "song.h"

namespace {

namespace fs = std::filesystem;

void write_ogg(const fs::path& path, const Clip& clip) {
  vorbis_info info;
  vorbis_info_init(&info);
  if (vorbis_encode_init_vbr(&info, 2, rate, 0.3F) != 0) throw std::runtime_error("the encoder does not start");
  vorbis_comment comment;
  vorbis_comment_init(&comment);
  vorbis_dsp_state encoder;
  vorbis_analysis_init(&encoder, &info);
  vorbis_block block;
  vorbis_block_init(&encoder, &block);
  ogg_stream_state stream;
  ogg_stream_init(&stream, 1);
  const fs::path fresh = path.string() + ".new";
  std::ofstream file(fresh, std::ios::binary);
  const auto write = [&file](const ogg_page& page) {
    file.write(reinterpret_cast<const char*>(page.header), page.header_len);
    file.write(reinterpret_cast<const char*>(page.body), page.body_len);
  };

  ogg_packet packet, comments, books;
  ogg_page page;
  vorbis_analysis_headerout(&encoder, &comment, &packet, &comments, &books);
  for (ogg_packet* const head : {&packet, &comments, &books}) ogg_stream_packetin(&stream, head);
  while (ogg_stream_flush(&stream, &page)) write(page);
  for (std::size_t at = 0; at <= clip.size();) {
    const std::size_t count = std::min<std::size_t>(1024, clip.size() - at);
    float** const buffer = vorbis_analysis_buffer(&encoder, int(count));
    std::copy_n(clip.left.begin() + long(at), count, buffer[0]);
    std::copy_n(clip.right.begin() + long(at), count, buffer[1]);
    vorbis_analysis_wrote(&encoder, int(count));  // 0 at the end tells that it is the end
    while (vorbis_analysis_blockout(&encoder, &block) == 1) {
      vorbis_analysis(&block, nullptr);
      vorbis_bitrate_addblock(&block);
      while (vorbis_bitrate_flushpacket(&encoder, &packet)) {
        ogg_stream_packetin(&stream, &packet);
        while (ogg_stream_pageout(&stream, &page)) write(page);
      }
    }
    if (count == 0) break;
    at += count;
  }
  while (ogg_stream_flush(&stream, &page)) write(page);
  ogg_stream_clear(&stream);
  vorbis_block_clear(&block);
  vorbis_dsp_clear(&encoder);
  vorbis_comment_clear(&comment);
  vorbis_info_clear(&info);
  file.close();
  if (!file) throw std::runtime_error("cannot write " + fresh.string());
  fs::rename(fresh, path);
}

}  // namespace

int main(int count, char** words) {
  if (count != 3) return std::fputs("usage: sounds SONGS FOLDER\n", stderr), 2;
  try {
    const fs::path folder = words[2];
    fs::create_directories(folder);
    std::vector<std::future<void>> work;
    for (const auto& file : fs::directory_iterator(words[1])) {
      if (file.path().extension() != ".song") continue;
      work.push_back(std::async(std::launch::async, [=] {
        std::ifstream song(file.path());
        try {
          write_ogg(folder / file.path().filename().replace_extension("ogg"), play_song(song));
        } catch (const std::exception& error) {
          throw std::runtime_error(file.path().filename().string() + ": " + error.what());
        }
      }));
    }
    for (const auto& [name, clip] : make_effects()) write_ogg(folder / (name + ".ogg"), clip);
    for (auto& one : work) one.get();
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
}
