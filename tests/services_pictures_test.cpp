#include <fstream>
#include <iterator>
#include <map>

#include "engine/pictures/image_file.h"
#include "engine/platform/device.h"
#include "services/profile_pictures.h"
#include "tests/support/game_test.h"
#include "tests/support/web_server.h"
#include "ui/base/hooks/services.h"
#include "ui/base/textures.h"

namespace {

using FacebookF::getFacebookPic;

struct ProfilePictures : GameTest {
  ProfilePictures() { log_in_at("Gift"); }

  // The host has square pictures of these sizes. It fails for a size of 0, and is silent about all others.
  void host_has(const std::map<std::string, int>& sides) {
    FacebookF::download_picture = [this, sides](const std::string& path) -> FacebookF::Download {
      asked.push_back(path);
      if (!sides.contains(path)) return [] { return std::nullopt; };
      const int side = sides.at(path);
      return [side] { return Pixels{side, side, std::vector<std::uint8_t>(std::size_t(side * side * 4), 200)}; };
    };
  }
  Texture fetched(const std::string& id) {
    getFacebookPic(id);
    wait(0.3f);
    return getFacebookPic(id);
  }
  std::vector<std::string> asked;
};

TEST_F(ProfilePictures, AreFetchedOnceAndShownIfTheyAreFit) {
  EXPECT_EQ(fetched("simulated").name(), "profile simulated");
  host_has({{"1/picture", 30}, {"2/picture", 29}, {"3/picture", 0}, {"4/picture", 600}});
  EXPECT_EQ(getFacebookPic("1"), PubF::TexFB_Photo);
  EXPECT_EQ(fetched("1").width(), 30);
  EXPECT_EQ(fetched("4").width(), 128);
  for (const char* id : {"2", "3", "3", "silent"}) EXPECT_EQ(fetched(id), PubF::TexFB_Photo) << id;
  EXPECT_EQ(asked.size(), 5u);
}

TEST_F(ProfilePictures, ComeFromAHostOnTheWeb) {
  const std::string file = Device::data_folder() + "/face.png";
  write_png(file, {200, 200, std::vector<std::uint8_t>(200 * 200 * 4, 255)});
  std::ifstream png(file, std::ios::binary);
  const WebServer host({"<html>", {std::istreambuf_iterator<char>(png), {}}});
  FacebookF::download_picture = FacebookF::web_host(host.address);

  const FacebookF::Download no_picture = FacebookF::download_picture("1/picture");
  std::optional<Pixels> came;
  until([&] { return came || (came = no_picture()); });
  EXPECT_TRUE(came->rgba.empty());
  until([] { return getFacebookPic("2") != PubF::TexFB_Photo; });
  EXPECT_EQ(getFacebookPic("2").width(), 128);
}

TEST_F(ProfilePictures, AreNotAskedForByAnIdThatLeadsElsewhere) {
  host_has({});
  for (const char* id : {"", "..", "a/b", "@evil.example", "1?x=", "1#", "%2f", "1 2"}) fetched(id);
  EXPECT_EQ(asked, std::vector<std::string>{});
}

TEST_F(ProfilePictures, MakeRoomAfterFiveHundred) {
  host_has({{"1/picture", 40}});
  fetched("1");
  for (int id = 2; id <= 500; ++id) getFacebookPic(std::to_string(id));
  EXPECT_NE(getFacebookPic("1"), PubF::TexFB_Photo);
  getFacebookPic("501");
  EXPECT_EQ(getFacebookPic("1"), PubF::TexFB_Photo);
}

}  // namespace
