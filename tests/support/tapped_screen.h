// A screen of the game that counts the taps it gets, wherever they fall.
#pragma once
#include "state/identity.h"
#include "tests/support/phone.h"
#include "text/language.h"
#include "ui/base/glyphs.h"
#include "ui/base/scale.h"
#include "ui/screen.h"

struct TappedScreen : Screen {
  explicit TappedScreen(float save_delay = 500) : Screen(save_delay) {
    PubF::gLang = Language::english;
    TxtF::Init_Language();
  }
  using Screen::ask;
  using Screen::ask_for_text;

  void Draw_Main() override {
    DrawF::DrawText("The screen", 100, 600, 300, 40, 1, {}, {}, 3);
    all = PubF::ARect(0, 0, 1280, 720);
  }
  void MouseUp() override { taps += all.clicked(); }

  Button all;
  int taps = 0;
};
