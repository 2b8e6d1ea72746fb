// Pictures from the web, from a server of our own.
#include <SDL_image.h>
#include <gtest/gtest.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <fstream>
#include <iterator>
#include <optional>
#include <thread>

#include "engine/pictures/image_file.h"
#include "engine/pictures/web_picture.h"
#include "tests/support/phone.h"

namespace {

// Answers each request with the next reply; with none left it keeps silent.
class Server {
 public:
  explicit Server(std::vector<std::string> replies) : replies_(std::move(replies)) {
    sockaddr_in place{};
    place.sin_family = AF_INET;
    place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof place;
    bind(listener_, reinterpret_cast<sockaddr*>(&place), size);
    listen(listener_, 5);
    getsockname(listener_, reinterpret_cast<sockaddr*>(&place), &size);
    address = "http://127.0.0.1:" + std::to_string(ntohs(place.sin_port)) + "/picture";
    thread_ = std::thread([this] { serve(); });
  }
  ~Server() {
    shutdown(listener_, SHUT_RDWR);
    thread_.join();
    close(listener_);
  }
  std::string address;

 private:
  void serve() {
    std::vector<int> silent;
    for (std::size_t next = 0;; ++next) {
      const int client = accept(listener_, nullptr, nullptr);
      if (client < 0) break;
      char request[2000];
      if (read(client, request, sizeof request) > 0 && next < replies_.size()) {
        const std::string head =
            "HTTP/1.0 200 OK\r\nContent-Length: " + std::to_string(replies_[next].size()) + "\r\n\r\n";
        for (const std::string& part : {head, replies_[next]}) send(client, part.data(), part.size(), MSG_NOSIGNAL);
        close(client);
      } else {
        silent.push_back(client);
      }
    }
    for (const int client : silent) close(client);
  }

  int listener_ = socket(AF_INET, SOCK_STREAM, 0);
  std::vector<std::string> replies_;
  std::thread thread_;
};

WebPicture::State wait(const WebPicture& picture) {
  for (int i = 0; i < 500 && picture.state() == WebPicture::loading; ++i)
    std::this_thread::sleep_for(std::chrono::milliseconds(10));
  return picture.state();
}

}  // namespace

// The head of a file tells its size, so that nothing is unpacked that the memory cannot hold.
TEST(ImageFile, ReadsBothKindsUpToASize) {
  const std::string file = (std::filesystem::temp_directory_path() / "image_file_test").string();
  for (const auto save : {IMG_SavePNG, +[](SDL_Surface*made, const char*to) { return IMG_SaveJPG(made, to, 90); }})
    for (const auto& [width, height] : {std::pair{300, 20}, {20, 4096}, {4097, 1}, {1, 4097}}) {
      SDL_Surface* const made = SDL_CreateRGBSurfaceWithFormat(0, width, height, 24, SDL_PIXELFORMAT_RGB24);
      ASSERT_EQ(save(made, file.c_str()), 0);
      SDL_FreeSurface(made);
      const Pixels read = read_image(file);
      const bool fits = width <= 4096 && height <= 4096;
      EXPECT_EQ(std::pair(read.width, read.height), fits ? std::pair(width, height) : std::pair(0, 0));
    }
  std::filesystem::remove(file);
}

TEST(WebPicture, ComesOrFailsAndNeverHoldsUpTheEnd) {
  std::optional<Phone> phone(std::in_place);
  const std::string file = Device::data_folder() + "/made.png";
  write_png(file, {3, 2, std::vector<std::uint8_t>(24, 7)});
  std::ifstream in(file, std::ios::binary);
  const std::string png{std::istreambuf_iterator<char>(in), {}};
  const Server server({png, png.substr(0, png.size() / 2), "<html>"});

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
