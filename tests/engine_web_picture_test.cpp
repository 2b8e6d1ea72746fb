// Pictures from the web, from a server of our own.
#include <SDL_image.h>
#include <gtest/gtest.h>

#include <fstream>
#include <iterator>
#include <optional>
#include <thread>

#include "engine/pictures/image_file.h"
#include "engine/pictures/web_picture.h"
#include "tests/support/phone.h"
#include "tests/support/scratch_folder.h"
#include "tests/support/web_server.h"

namespace {

WebPicture::State wait(const WebPicture& picture) {
  for (int i = 0; i < 500 && picture.state() == WebPicture::loading; ++i)
    std::this_thread::sleep_for(std::chrono::milliseconds(10));
  return picture.state();
}

}  // namespace

// The head of a file tells its size, so that nothing is unpacked that the memory cannot hold.
TEST(ImageFile, ReadsBothKindsUpToASize) {
  const ScratchFolder folder;
  const std::string file = (folder.path / "image").string();
  for (const auto save : {IMG_SavePNG, +[](SDL_Surface*made, const char*to) { return IMG_SaveJPG(made, to, 90); }})
    for (const auto& [width, height] : {std::pair{300, 20}, {20, 4096}, {4097, 1}, {1, 4097}}) {
      SDL_Surface* const made = SDL_CreateRGBSurfaceWithFormat(0, width, height, 24, SDL_PIXELFORMAT_RGB24);
      ASSERT_EQ(save(made, file.c_str()), 0);
      SDL_FreeSurface(made);
      const Pixels read = read_image(file);
      const bool fits = width <= 4096 && height <= 4096;
      EXPECT_EQ(std::pair(read.width, read.height), fits ? std::pair(width, height) : std::pair(0, 0));
    }
}

TEST(WebPicture, ComesOrFailsAndNeverHoldsUpTheEnd) {
  std::optional<Phone> phone(std::in_place);
  const std::string file = Device::data_folder() + "/made.png";
  write_png(file, {3, 2, std::vector<std::uint8_t>(24, 7)});
  std::ifstream in(file, std::ios::binary);
  const std::string png{std::istreambuf_iterator<char>(in), {}};
  const WebServer server({png, png.substr(0, png.size() / 2), "<html>"});

  EXPECT_EQ(WebPicture().state(), WebPicture::idle);
  WebPicture good(server.address);
  ASSERT_EQ(wait(good), WebPicture::ready);
  const Texture picture = good.take();
  EXPECT_EQ(picture.width(), 3);
  EXPECT_EQ(read_pixels(picture).rgba[0], 7);
  EXPECT_EQ(good.state(), WebPicture::idle);
  for (const std::string& address : {server.address, server.address, "file://" + file, std::string("nonsense")})
    EXPECT_EQ(wait(WebPicture(address)), WebPicture::failed) << address;

  const WebPicture silent(server.address);
  const auto begin = std::chrono::steady_clock::now();
  phone.reset();
  EXPECT_LT(std::chrono::steady_clock::now() - begin, std::chrono::seconds(2));
}
