// What horses and jockeys wear, pixel by pixel.
#include "tests/support/furnished_phone.h"
#include "ui/widgets/coats.h"
#include "ui/widgets/layers.h"
#include "ui/widgets/silks.h"

namespace {

using Pixel = std::vector<int>;

Pixels plain(int width, int height, const Pixel& pixel) {
  Pixels picture = PubF::clear_picture(width, height);
  for (std::size_t i = 0; i < picture.rgba.size(); ++i) picture.rgba[i] = std::uint8_t(pixel[i % 4]);
  return picture;
}

Pixel at(const Pixels& picture, int x, int y) {
  const auto first = picture.rgba.begin() + 4 * (y * picture.width + x);
  return {first, first + 4};
}

TEST(PictureLayers, LieOverEachOther) {
  const Pixel white{255, 255, 255, 255}, clear_white{255, 255, 255, 0};
  struct Case {
    Pixel layer, ground, result;
  };
  for (const Case& c :
       {Case{{255, 0, 0, 255}, white, {255, 0, 0, 255}}, Case{{255, 0, 0, 128}, white, {255, 127, 127, 255}},
        Case{{255, 0, 0, 128}, clear_white, {255, 127, 127, 255}}, Case{{255, 0, 0, 0}, clear_white, clear_white}}) {
    Pixels ground = plain(4, 4, c.ground);
    PubF::CombineTexNew(ground, plain(2, 2, c.layer), 1, 0);
    EXPECT_EQ(at(ground, 2, 1), c.result);
    EXPECT_EQ(at(ground, 0, 0), c.ground);
    EXPECT_EQ(at(ground, 3, 1), c.ground);
    EXPECT_EQ(at(ground, 2, 2), c.ground);
  }
}

TEST(PictureLayers, StayWithinTheGround) {
  const Pixel white{255, 255, 255, 255}, red{255, 0, 0, 255};
  Pixels ground = plain(4, 4, white);
  PubF::CombineTexNew(ground, plain(3, 3, red), -2, -2);
  PubF::CombineTex(ground, plain(3, 3, red), 3, -2);
  EXPECT_EQ(at(ground, 0, 0), red);
  EXPECT_EQ(at(ground, 1, 1), white);
  EXPECT_EQ(at(ground, 3, 3), red);
  EXPECT_EQ(at(ground, 3, 2), white);
  PubF::CombineTexNew(ground, plain(17, 1, red), 0, 1);  // larger than the ground
  PubF::CombineTexNew(ground, {}, 0, 0);
  EXPECT_EQ(at(ground, 0, 1), white);
}

TEST(PictureLayers, LoseTheColorTheyAreTintedWith) {
  Pixels layer = plain(1, 1, {200, 20, 100, 70});
  PubF::TexAddcolor(layer, {0, 0.2f, 0.1f, 0.9f});
  EXPECT_EQ(at(layer, 0, 0), (Pixel{200, 0, 74, 70}));
}

TEST(OwnPicture, GoesWhenItIsReplaced) {
  Phone phone;
  const auto make = [] { return OwnPicture(make_picture("shirt", plain(3, 3, {0, 0, 0, 255}))); };
  OwnPicture shown = make();
  const Texture first = shown;
  shown = make();
  const Texture second = shown;
  EXPECT_EQ(first.width(), 0);
  EXPECT_EQ(second.width(), 3);
  { const OwnPicture taken = std::move(shown); }
  EXPECT_EQ(second.width(), 0);
  EXPECT_FALSE(shown);
}

class Wardrobe : public FurnishedPhone {
 protected:
  static auto coat(int number) { return read_pixels(PubF::Prepare_HorseTexture(number)).rgba; }
  static auto coat(const RaceDress& dress, int number = 1) {
    return read_pixels(PubF::Prepare_HorseTexture(number, dress)).rgba;
  }
};

TEST_F(Wardrobe, UnknownCoatsAreTheFirstOne) {
  EXPECT_EQ(coat(0), coat(1));
  EXPECT_EQ(coat(26), coat(1));
  EXPECT_NE(coat(25), coat(1));
}

TEST_F(Wardrobe, RaceDressFollowsTheHorsesRecord) {
  const auto bare = coat(RaceDress{});
  for (const RaceDress& dress :
       {RaceDress{.horseshoes = 1}, {.horseshoes = 11}, {.saddle = 5}, {.saddle = 11}, {.reins = 1}, {.hood1 = 5}})
    EXPECT_EQ(coat(dress), bare);
  for (const RaceDress& dress :
       {RaceDress{.number = 2}, {.saddle = 6}, {.saddle = 10}, {.horseshoes = 10}, {.reins = 7}, {.bandages = 3}})
    EXPECT_NE(coat(dress), bare);
  EXPECT_EQ(coat({.hood2 = 5, .pacifiers1 = 7, .pacifiers2 = 9}),  // a hood needs both colours
            coat({.hood1 = 7, .hood2 = 9, .pacifiers1 = 2, .pacifiers2 = 2}));
}

TEST_F(Wardrobe, TheClothTellsTheRace) {
  const Pixel grounds[] = {{255, 255, 255, 255}, {0, 0, 76, 255}, {127, 0, 0, 255}};
  const Pixel numbers[] = {{0, 0, 76, 255}, {255, 255, 0, 255}, {255, 255, 0, 255}};
  for (int cloth = 0; cloth < 3; ++cloth) {
    const Pixels dressed = read_pixels(PubF::Prepare_HorseTexture(1, {.cloth = cloth, .number = 1}));
    EXPECT_EQ(at(dressed, 130, 85), grounds[cloth]);
    EXPECT_EQ(at(dressed, 160, 75), numbers[cloth]);
  }
}

TEST_F(Wardrobe, ACoatCanBeDressedAgain) {
  const OwnPicture plain_coat = PubF::Prepare_HorseTexture(9);
  EXPECT_EQ(read_pixels(PubF::Prepare_HorseTexture(1, plain_coat)).rgba, coat(9));
  EXPECT_EQ(read_pixels(PubF::Prepare_HorseTexture(1, {.number = 3}, plain_coat)).rgba, coat({.number = 3}, 9));
  PubF::Reset_Texture();
  EXPECT_EQ(read_pixels(plain_coat).rgba, coat(9));
}

TEST_F(Wardrobe, SilksTakeTheColorsOfEachPart) {
  const Pixel yellow{255, 255, 0, 255}, red{127, 0, 0, 255}, blue{0, 0, 76, 255}, pink{255, 134, 183, 255};
  PubF::gCapColour0 = 15;
  PubF::gBodyStyle = 10, PubF::gBodyColour0 = 24, PubF::gBodyColour1 = 25, PubF::gBodyColour2 = 23;
  PubF::gSleeveColour0 = 25, PubF::gSleeveColour1 = 15;  // style 0 has no pattern
  const Pixels silks = read_pixels(PubF::Prepare_UserShirtTexture(PubF::own_silks()));
  ASSERT_EQ(silks.width, 128);
  EXPECT_EQ(at(silks, 24, 24), yellow);
  const auto shows = [&](Rect part, const Pixel& color) {
    for (int y = int(part.y); y < int(part.y + part.height); ++y)
      for (int x = int(part.x); x < int(part.x + part.width); ++x)
        if (at(silks, x, y) == color) return true;
    return false;
  };
  const Rect body{50, 2, 76, 60}, sleeves{38, 66, 88, 60};
  for (const Pixel& color : {red, blue, pink}) EXPECT_TRUE(shows(body, color)) << color[0];
  EXPECT_TRUE(shows(sleeves, blue));
  EXPECT_FALSE(shows(sleeves, yellow));
}

TEST_F(Wardrobe, SilksForACloseUpAreTheSameSilks) {
  const Silks silks{{15, 1, 24, 25}, {34, 15, 24, 25}, {3, 25, 15, 24}};
  const Pixels small = read_pixels(PubF::Prepare_UserShirtTexture(silks));
  const Pixels large = read_pixels(PubF::Prepare_UserShirtTexture(silks, PubF::close_up_silks, PubF::close_up_silks));
  int alike = 0;
  for (int y = 0; y < 128; ++y)
    for (int x = 0; x < 128; ++x) alike += at(small, x, y) == at(large, 4 * x + 2, 4 * y + 2);
  EXPECT_GT(alike, 128 * 128 * 8 / 10);  // all but the edges
}

TEST_F(Wardrobe, SpecialCoatsHaveABadge) {
  const auto icon = [](const char* sex, int hair) { return read_pixels(PubF::PrepareSpecialHorseTex(sex, hair)).rgba; };
  EXPECT_EQ(icon("F", 13), read_pixels(PubF::TexPT_icon_female).rgba);
  EXPECT_EQ(icon("G", 26), read_pixels(PubF::TexPT_icon_male).rgba);
  EXPECT_NE(icon("F", 14), icon("F", 13));
  EXPECT_NE(icon("F", 14), icon("M", 14));
  EXPECT_NE(icon("M", 25), icon("M", 26));
}

}  // namespace
