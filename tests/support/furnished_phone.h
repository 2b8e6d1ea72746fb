// A phone with the game's own pictures and English texts, and what the last frame drew of them. It draws on 1280 x 720,
// so places are design units.
#pragma once
#include <gtest/gtest.h>

#include <filesystem>
#include <functional>
#include <string_view>
#include <vector>

#include "state/identity.h"
#include "tests/support/blank_pictures.h"
#include "tests/support/phone.h"
#include "text/language.h"
#include "ui/base/boxes.h"
#include "ui/base/textures.h"

class FurnishedPhone : public testing::Test {
 protected:
  void SetUp() override {
    PubF::gLang = Language::english;
    TxtF::Init_Language();
    PubF::LoadPublicTexture();
  }

  // Draws it, and nothing else.
  void draw(std::function<void()> gui) {
    phone.show(std::move(gui));
    phone.frame(0);
  }

  // Where a picture or a text was drawn.
  static std::vector<Rect> places(std::string_view name) {
    std::vector<Rect> found;
    for (const Drawn& drawn : Recording::drawn())
      if (drawn.name == name) found.push_back(drawn.place);
    return found;
  }
  static std::vector<float> lefts(std::string_view name) {
    std::vector<float> found;
    for (const Rect& place : places(name)) found.push_back(place.x);
    return found;
  }
  static Color color_of(std::string_view name) {
    for (const Drawn& drawn : Recording::drawn())
      if (drawn.name == name) return drawn.color;
    ADD_FAILURE() << name << " is not drawn";
    return {};
  }

  Phone phone{{.output = EngineOptions::recorded, .sound = false, .first_scene = ""}};
};

inline void PrintTo(const Rect& r, std::ostream* out) {
  *out << r.x << ' ' << r.y << ' ' << r.width << ' ' << r.height;
}
inline void PrintTo(const Color& c, std::ostream* out) { *out << c.r << ' ' << c.g << ' ' << c.b << ' ' << c.a; }
