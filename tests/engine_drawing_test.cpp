// What the GUI's drawing looks like: real pictures, drawn off screen.
#include <SDL.h>
#include <gtest/gtest.h>

#include <fstream>

#include "engine/gui/gui.h"
#include "engine/world/model.h"
#include "engine/world/object.h"
#include "tests/support/phone.h"
#include "tests/support/scratch_folder.h"

namespace {

using Rgb = std::array<int, 3>;

const EngineOptions offscreen{.width = 320, .height = 180, .output = EngineOptions::offscreen, .first_scene = ""};

Rgb at(const Pixels& pixels, int x, int y) {
  const std::uint8_t* const p = &pixels.rgba[std::size_t(y * pixels.width + x) * 4];
  return {p[0], p[1], p[2]};
}

Texture plain(int width, int height, std::array<std::uint8_t, 4> color) {
  Pixels pixels{width, height, {}};
  for (int i = 0; i < width * height; ++i) pixels.rgba.insert(pixels.rgba.end(), color.begin(), color.end());
  return make_picture("plain", pixels);
}

int inked(const Pixels& pixels, Rect place) {
  int count = 0;
  for (int y = int(place.y); y < int(place.y + place.height); ++y)
    for (int x = int(place.x); x < int(place.x + place.width); ++x) count += at(pixels, x, y)[0] > 100;
  return count;
}

}  // namespace

TEST(Drawing, MixesColoursAndCutsAtClips) {
  Phone phone(offscreen);
  const Texture half = plain(4, 4, {200, 100, 50, 128}), red = plain(4, 4, {255, 0, 0, 255});
  const Texture large = plain(1100, 4, {0, 0, 255, 255});
  phone.show([&] {
    Gui::picture({0, 0, 20, 20}, half);
    Gui::color.a = 3;  // what is half clear gets dense
    Gui::picture({20, 0, 20, 20}, half);
    Gui::color = {0.5f, 1, 1, 0.5f};
    Gui::picture({40, 0, 20, 20}, red);
    Gui::color = {};
    Gui::picture({60, 0, 20, 20}, half, false);
    Gui::begin_group({100, 100, 20, 20});
    Gui::picture({-50, -50, 200, 200}, red);
    Gui::picture({0, 10, 10, 200}, large);
    Gui::end_group();
  });
  const Pixels seen = phone.look();
  const std::pair<Point, Rgb> expected[] = {
      {{10, 10}, {100, 50, 25}}, {{30, 10}, {200, 100, 50}}, {{50, 10}, {64, 0, 0}},    {{70, 10}, {200, 100, 50}},
      {{99, 110}, {0, 0, 0}},    {{101, 101}, {255, 0, 0}},  {{119, 118}, {255, 0, 0}}, {{120, 110}, {0, 0, 0}},
      {{102, 112}, {0, 0, 255}}, {{90, 125}, {0, 0, 0}},
  };
  for (const auto& [place, color] : expected)
    for (std::size_t i = 0; i < 3; ++i)
      EXPECT_NEAR(at(seen, int(place.x), int(place.y))[i], color[i], 2) << place.x << ", " << place.y << " part " << i;
}

// Boxes are made of pieces that are stretched to touch each other, at any size of the screen.
TEST(Drawing, LeavesNoSeams) {
  Phone phone(offscreen);
  const Texture pieces[] = {plain(40, 40, {240, 240, 240, 255}), plain(4, 4, {240, 240, 240, 255})};
  for (const Point scale : {Point{1.171875f, 0.93f}, {1.5f, 1.5f}}) {
    phone.show([&] {
      Gui::scale(scale.x, scale.y);
      for (int i = 0; i < 7; ++i)
        for (int k = 0; k < 7; ++k) Gui::picture({float(i) * 17, float(k) * 21, 17, 21}, pieces[(i + k) % 2]);
    });
    const Pixels seen = phone.look();
    EXPECT_EQ(inked(seen, {0, 0, 135, 135}), 135 * 135);
  }
}

// Nine pages of them, each seen by its upper left corner.
TEST(Drawing, ShowsMorePicturesThanTheAtlasHolds) {
  Phone phone(offscreen);
  std::vector<Texture> pictures;
  Pixels pixels{500, 500, std::vector<std::uint8_t>(500 * 500 * 4, 255)};
  for (int i = 0; i < 36; ++i) {
    for (int x = 0; x < 10; ++x) pixels.rgba[std::size_t(5 * 500 + x) * 4] = std::uint8_t(i * 7);
    pictures.push_back(make_picture("marked", pixels));
  }
  const auto place = [](int i) { return Point{float(i % 6 * 50), float(i / 6 * 30)}; };
  phone.show([&] {
    for (int i = 0; i < 36; ++i) Gui::picture({place(i).x, place(i).y, 500, 500}, pictures[std::size_t(i)]);
  });
  for (int frame = 0; frame < 2; ++frame) {
    const Pixels seen = phone.look();
    for (int i = 0; i < 36; ++i)
      ASSERT_EQ(at(seen, int(place(i).x) + 5, int(place(i).y) + 5), (Rgb{i * 7, 255, 255})) << i;
  }
}

TEST(Drawing, WritesAllScriptsWhereTheyBelong) {
  Phone phone(offscreen);
  for (const char* const text : {"Race", "I’ll I’ll I’ll", "賽馬", "赛马", "競馬の日"}) {
    phone.show([&] {
      Gui::scale(2, 1);
      Gui::label({50, 50, 60, 60}, text, {.size = 13, .anchor = Gui::Anchor::bottom_right});
    });
    const Pixels seen = phone.look();
    const int all = inked(seen, {0, 0, 320, 180});
    EXPECT_GT(all, 60) << text;
    EXPECT_EQ(inked(seen, {110, 92, 110, 20}), all) << text;  // the right lower corner, twice as wide as high
  }
}

// What an input method is about to write, short and long, stands in the field without being its text yet.
TEST(Drawing, ShowsWhatIsBeingComposed) {
  Phone phone(offscreen);
  std::string text;
  phone.show([&] { text = Gui::text_field({10, 10, 300, 40}, text, 50, {{.size = 13}}); });
  phone.tap(400, 80);
  const auto seen_after = [&](SDL_Event event) {  // the first letters, and those far to the right
    SDL_PushEvent(&event);
    Engine::frame();
    const Pixels seen = phone.look();
    return std::pair(inked(seen, {15, 10, 25, 20}) > 20, inked(seen, {160, 10, 40, 20}) > 20);
  };
  SDL_Event composed{.type = SDL_TEXTEDITING};
  SDL_strlcpy(composed.edit.text, "けいば", sizeof composed.edit.text);
  EXPECT_EQ(seen_after(composed), std::pair(true, false));
  composed = {.type = SDL_TEXTEDITING_EXT};
  composed.editExt.text = SDL_strdup("けいばのひはあさからはれていた");
  EXPECT_EQ(seen_after(composed), std::pair(true, true));
  EXPECT_EQ(text, "");
}

// On a desktop he can begin before any field has the focus.
TEST(Drawing, TakesAWordThatWasBegunBeforeTheFieldWasTapped) {
  Phone phone(offscreen);
  std::string text;
  phone.show([&] { text = Gui::text_field({10, 10, 300, 40}, text, 50, {}); });
  TextFields::compose("太郎");
  phone.tap(400, 80);
  TextFields::write("太郎");
  phone.frame();
  EXPECT_EQ(text, "太郎");
}

TEST(Drawing, HidesAPasswordThatIsBeingComposed) {
  Phone phone(offscreen);
  phone.show([] { Gui::text_field({10, 10, 300, 40}, "", 50, {{.size = 13}, false, true}); });
  phone.tap(400, 80);
  const auto seen_with = [&](std::string_view composed) {
    TextFields::compose(composed);
    phone.frame(0);
    return phone.look().rgba;
  };
  const auto seen = seen_with("けいば");
  EXPECT_EQ(seen_with("あさひ"), seen);
  EXPECT_NE(seen_with(""), seen);
}

TEST(Pixels, AreResizedWithoutDarkEdges) {
  const Pixels red_and_clear{2, 1, {200, 10, 0, 255, 0, 0, 0, 0}};
  EXPECT_EQ(resize(red_and_clear, 1, 1).rgba, (std::vector<std::uint8_t>{200, 10, 0, 128}));
  EXPECT_EQ(resize(red_and_clear, 2, 1).rgba, red_and_clear.rgba);
  const Pixels grown = resize(red_and_clear, 4, 3);
  const std::vector<std::uint8_t> row{200, 10, 0, 255, 200, 10, 0, 191, 200, 10, 0, 64, 0, 0, 0, 0};
  for (std::size_t y = 0; y < 3; ++y)
    EXPECT_TRUE(std::equal(row.begin(), row.end(), grown.rgba.begin() + std::ptrdiff_t(y * 16)));
}

TEST(Drawing, ReadsThePackAndMissesQuietly) {
  const ScratchFolder folder;
  std::ofstream(folder.path / "pictures.pack") << "PICS, but cut short";
  Phone phone({.output = EngineOptions::recorded, .content_folder = folder.path.string(), .first_scene = ""});
  EXPECT_FALSE(load_optional_picture("icon"));
  Texture made = plain(3, 2, {1, 2, 3, 4});
  const Texture copy = made;
  EXPECT_EQ(read_pixels(copy).rgba[3], 4);
  release_picture(made);
  EXPECT_FALSE(made);
  EXPECT_EQ(copy.width(), 0);
  EXPECT_NE(plain(1, 1, {}), copy);  // its place is used again
}

TEST(Drawing, SmoothsEdgesAtTheHighestQualityOnly) {
  Phone phone(offscreen);
  Model white;
  for (const Vec3 corner : {Vec3(-1, -1, 3), Vec3(0.3f, 1, 3), Vec3(1, -0.8f, 3)})
    white.vertices.push_back({.position = corner, .normal = Vec3(0)});
  white.surfaces.push_back({.corners = {0, 1, 2}});
  scene_root().add("Triangle", &white);
  scene_root().add("Camera").make_camera(60);
  for (const int quality : {2, 3, 2}) {
    Device::set_quality(quality);
    const Pixels seen = phone.look();
    int grey = 0;
    for (std::size_t i = 0; i < seen.rgba.size(); i += 4) grey += seen.rgba[i] > 30 && seen.rgba[i] < 225;
    EXPECT_EQ(at(seen, 160, 100), (Rgb{255, 255, 255})) << quality;
    EXPECT_EQ(grey > 100, quality == 3) << quality;
  }
}
