// Boxes, buttons, badges and countdowns: what they are made of, where it stands and where it can be touched.
#include <gtest/gtest.h>

#include <filesystem>

#include "engine/gui/gui.h"
#include "state/badge_colors.h"
#include "state/identity.h"
#include "tests/support/blank_pictures.h"
#include "tests/support/tapped_screen.h"
#include "text/labels.h"
#include "ui/base/animated.h"
#include "ui/base/boxes.h"
#include "ui/base/buttons.h"
#include "ui/base/draw.h"
#include "ui/base/hints.h"
#include "ui/base/kinds.h"
#include "ui/base/palette.h"
#include "ui/base/ripples.h"
#include "ui/base/scale.h"
#include "ui/base/scroll.h"
#include "ui/base/textures.h"
#include "ui/widgets/badges.h"
#include "ui/widgets/countdown.h"

namespace {

Rect place_of(std::string_view name) {
  const auto found = drawn_as(name);
  return found.empty() ? Rect{} : found[0].place;
}

std::vector<std::string> texts() {
  std::vector<std::string> found;
  for (const Drawn& drawn : Recording::drawn())
    if (drawn.kind == Drawn::text) found.push_back(drawn.name);
  return found;
}

}  // namespace

TEST(Scale, StretchesTheDesignSpaceOverTheScreen) {
  Phone phone({.width = 2560, .height = 1080, .output = EngineOptions::recorded, .first_scene = ""});
  EXPECT_EQ(PubF::ARect(640, 360, 100, 100), (Rect{1280, 540, 200, 150}));
  EXPECT_EQ(PubF::AWidth_Rev(2560), 1280);
  EXPECT_EQ(PubF::AHeight_Rev(1080), 720);
  EXPECT_TRUE(PubF::CheckInArea({400, 300}, {100, 100, 100, 100}));
  EXPECT_FALSE(PubF::isMouseOver({100, 100, 100, 100}, 200, 150));
  const Texture texture = blank("picture", 10, 10);
  phone.show([&] { DrawF::DrawRenderTexture(texture, 100, 100, 8, 8, 4, 4); });
  EXPECT_EQ(place_of("picture"), (Rect{192, 144, 20, 15}));
}

TEST(Drawing, PicturesPulseAtAnySteadyFrameRate) {
  for (const int frames_a_second : {30, 60, 144}) {
    Phone phone;
    const Texture texture = blank("picture", 10, 10);
    phone.show([&] {
      DrawF::DrawTextureShrink(texture, 0, 0, 1);
      EXPECT_EQ(Gui::color.a, 1);
    });
    std::vector<float> alphas;
    for (int i = 0; i < frames_a_second; ++i) {
      phone.frame(1.f / float(frames_a_second));
      alphas.push_back(drawn_as("picture").at(0).color.a);
    }
    const auto [dimmest, brightest] = std::ranges::minmax(alphas);
    EXPECT_NEAR(dimmest, 0.4f, 0.05f) << frames_a_second;
    EXPECT_NEAR(brightest, 1, 0.05f) << frames_a_second;
  }
}

template <class Last>
concept ends_a_box = requires(Last last) {
  BoxF::Draw_NewBox(BoxLook::popup, 100, 50, 600, 400, last);
};
static_assert(ends_a_box<bool> && !ends_a_box<const char*>, "a title is not taken for the cross");

TEST(Buttons, AreTouchedWhereTheyStandAlsoInAScrollView) {
  struct TwoButtons : TappedScreen {
    void Draw_Main() override {
      draw_button(button, texture, {200, 100}, {.disabled = disabled});
      DrawF::BeginScroll({100, 150, 600, 400}, {0, 200}, {0, 0, 600, 2000});
      draw_button(scrolled, texture, {20, 300});
      DrawF::EndScroll();
    }
    const Texture texture = blank("button", 100, 60);
    Button button, scrolled;
    bool disabled = false;
  };
  Phone phone;
  TwoButtons& screen = phone.show<TwoButtons>();
  phone.frame();
  EXPECT_EQ(screen.button.place(), (Rect{200, 100, 100, 60}));
  EXPECT_EQ(screen.scrolled.place(), (Rect{120, 250, 100, 60}));
  EXPECT_EQ(drawn_as("button").at(0).place, screen.button.place());
  EXPECT_EQ(drawn_as("button").at(1).place, screen.scrolled.place());

  phone.press(250, 130);
  phone.frame();
  EXPECT_EQ(screen.button.place(), (Rect{200, 100, 100, 60}));
  EXPECT_EQ(drawn_as("button").at(0).place, (Rect{200, 102, 100, 56}));
  EXPECT_EQ(drawn_as("button").at(0).color, (Color{0.8f, 0.8f, 0.8f, 1}));
  EXPECT_EQ(drawn_as("button").at(1).place, screen.scrolled.place());
  screen.disabled = true;  // that does not go down
  phone.frame();
  EXPECT_EQ(drawn_as("button").at(0).place, screen.button.place());
  EXPECT_EQ(drawn_as("button").at(0).color, (Color{0.4f, 0.4f, 0.4f, 1}));
}

// The light is there, and no picture hides it.
TEST(Buttons, LitTabsShineBehindTheirPictures) {
  Phone phone({.output = EngineOptions::offscreen, .sound = false, .first_scene = ""});
  PubF::LoadPublicTexture();
  Button race, paddock, chat;
  TabLook look;
  phone.show([&] {
    draw_tab(race, PubF::Texbtn_race_W210xH48, {0, 0, 210, 50}, look);
    draw_tab(paddock, load_picture("btn_paddock"), {300, 0, 68, 50}, look);
    draw_tab(chat, PubF::Texbtn_chat_room, {400, 0, 55, 40}, look);
  });
  const Pixels dark = phone.look();
  look.lit = true;
  const Pixels lit = phone.look();
  for (const Button* tab : {&race, &paddock, &chat}) {
    const Rect place = tab->place();
    int brighter = 0;
    for (int y = int(place.y); y < int(place.y + place.height); ++y)
      for (int x = int(place.x); x < int(place.x + place.width); ++x) {
        const std::size_t red = 4 * std::size_t(y * lit.width + x);
        brighter += lit.rgba.at(red) > dark.rgba.at(red) + 30;
      }
    EXPECT_GT(float(brighter), place.width * place.height / 4) << place.x;
  }
}

TEST(Buttons, ShowATextAnIconOrBoth) {
  Phone phone;
  PubF::Texbtn_1[1] = blank("left", 50, 56);
  PubF::Texbtn_2[1] = blank("middle", 8, 56);
  PubF::Texbtn_3[1] = blank("right", 50, 56);
  PubF::Texicon_coin = blank("coin", 88, 44);
  PubF::TexENGWidth[0] = 0;
  int type = 4, amount = 12;
  Button button;
  phone.show([&] { draw_item_button(button, type, {100, 200, 300}, {.quantity = amount}); });
  EXPECT_EQ(button.place(), (Rect{100, 200, 300, 56}));
  EXPECT_EQ(place_of("left"), (Rect{100, 200, 49, 56}));
  EXPECT_EQ(place_of("middle"), (Rect{149, 200, 202, 56}));
  EXPECT_EQ(place_of("right"), (Rect{351, 200, 49, 56}));
  EXPECT_EQ(drawn_as("left").at(0).color, Palette::under_black({0.9f, 1, 1, 1}));
  EXPECT_EQ(place_of("coin"), (Rect{115, 203, 88, 44}));
  EXPECT_TRUE(phone.text("12"));
  amount = 0;  // the icon alone, in the middle
  phone.frame();
  EXPECT_EQ(place_of("coin"), (Rect{206, 203, 88, 44}));
  EXPECT_FALSE(phone.text("0"));
  type = 23;
  phone.frame();
  EXPECT_TRUE(Recording::drawn().empty());
}

TEST(Hints, KeepTheirWordsOffWhatCanBeTapped) {
  Phone phone;
  Button pointed, below, beside;
  bool is_full = false;
  phone.show([&] {
    pointed = DrawF::touchable({600, 300, 200, 50});
    below = DrawF::touchable({500, 405, 400, 50});
    if (is_full) beside = DrawF::touchable({500, 360, 400, 40});
    DrawF::DrawRemark(pointed.place(), Hint::below, "Tap here");
  });
  const Drawn* const words = phone.text("Tap here");
  ASSERT_TRUE(words);
  EXPECT_GE(words->place.y, 350);
  EXPECT_LE(words->place.y + words->place.height, 405);
  is_full = true;
  phone.frame();
  EXPECT_FALSE(phone.text("Tap here"));
}

TEST(Palette, KeepsTheHueAndAWhiteCaptionReadable) {
  constexpr float steps[] = {0, 0.2f, 0.6f, 1};
  for (const float r : steps)
    for (const float g : steps)
      for (const float b : steps) {
        SCOPED_TRACE(testing::Message() << r << " " << g << " " << b);
        const Color paint = Palette::under_white({r, g, b, 0.8f});
        EXPECT_LE(0.3f * paint.r + 0.59f * paint.g + 0.11f * paint.b, 0.43f);
        EXPECT_EQ(paint.a, 0.8f);
        EXPECT_TRUE(r <= std::max(g, b) || paint.r > std::max(paint.g, paint.b));
        EXPECT_TRUE(g <= std::max(r, b) || paint.g > std::max(paint.r, paint.b));
        EXPECT_TRUE(b <= std::max(r, g) || paint.b > std::max(paint.r, paint.g));
      }
}

TEST(Boxes, JoinTheirNinePieces) {
  Phone phone;
  for (int row = 0; row < 3; ++row) {
    const int height = row == 1 ? 8 : 45 + row / 2;
    Array<Texture, 7>* const pieces[3][3] = {{&PubF::Texbox_head_1, &PubF::Texbox_head_2, &PubF::Texbox_head_3},
                                             {&PubF::Texbox_body_1, &PubF::Texbox_body_2, &PubF::Texbox_body_3},
                                             {&PubF::Texbox_bottom_1, &PubF::Texbox_bottom_2, &PubF::Texbox_bottom_3}};
    for (int column = 0; column < 3; ++column)
      (*pieces[row][column])[6] = blank(
          std::string("123").substr(std::size_t(row), 1) + "abc" [column],
          std::array { 29, 8, 30 }[std::size_t(column)], height);
  }
  PubF::Texbox_close_1[4] = blank("cross", 46, 46);
  PubF::Texbox_close_2[4] = blank("dark cross", 46, 46);
  PubF::Texbtn_filter_dark_1 = blank("title", 50, 45);
  struct Case {
    int type;
    bool close;
    std::string_view title;
    BoxPlace place;
    Rect first, middle, last, cross;
  };
  for (const Case& c :
       {Case{7,
             true,
             "T",
             {140, 110, 1097, 110},
             {140, 155, 29, 45},
             {169, 200, 942, 365},
             {1111, 565, 29, 45},
             {1097, 114, 37, 37}},
        Case{7,
             true,
             "",
             {140, 110, 1118, 89},
             {140, 110, 29, 45},
             {169, 155, 942, 410},
             {1111, 565, 29, 45},
             {1118, 89, 46, 46}},
        Case{0, false, "", {140, 110, 0, 0}, {140, 110, 29, 45}, {169, 155, 942, 410}, {1111, 565, 29, 45}, {}},
        Case{8, true, "T", {140, 110, 0, 0}, {}, {}, {}, {}}}) {
    BoxPlace place;
    phone.show([&] {
      Gui::color = {1, 1, 1, 0.5f};
      place = BoxF::Draw_NewBox(c.type, 1000, 500, c.close, c.title);
      EXPECT_EQ(Gui::color, (Color{1, 1, 1, 0.5f}));
    });
    EXPECT_TRUE(place.x == c.place.x && place.y == c.place.y && place.z == c.place.z && place.w == c.place.w);
    EXPECT_EQ(place_of("1a"), c.first);
    EXPECT_EQ(place_of("2b"), c.middle);
    EXPECT_EQ(place_of("3c"), c.last);
    EXPECT_EQ(place_of(c.title.empty() ? "cross" : "dark cross"), c.cross);
  }
}

TEST(Badges, CapTheCountAndFollowTheLevel) {
  Phone phone{{.width = 2560, .height = 1440}};
  PubF::TexPT_qty1 = blank("small", 30, 30);
  PubF::TexPT_qty2 = blank("wide", 40, 30);
  PubF::TexPT_qty3 = blank("widest", 50, 30);
  int count = 0;
  phone.show([&] { DrawF::DrawQty(count, 100, 100); });
  EXPECT_TRUE(Recording::drawn().empty());
  struct Case {
    int count;
    const char *badge, *text;
  };
  for (const Case& c : {Case{9, "small", "9"}, Case{10, "wide", "10"}, Case{1000, "widest", "999"}}) {
    count = c.count;
    phone.frame();
    EXPECT_EQ(place_of(c.badge).x, 2 * 95) << "whatever the screen's size";
    EXPECT_EQ(texts(), std::vector<std::string>{c.text});
  }
}

TEST(Badges, LitSkillsMoveAndOthersRest) {
  Phone phone;
  for (int i = 1; i <= 7; ++i) PubF::Texitem_explosive_force[i] = blank(std::to_string(i), 100, 100);
  const auto frames = [&](bool lit) {  // a character for each tenth of a second
    phone.show([=] { DrawF::Draw_Skill(2, 0, 0, 100, 100, lit); });
    std::string shown;
    for (int i = 0; i < 40; ++i) {
      phone.frame(0.1f);
      shown += Recording::drawn().at(0).name;
    }
    return shown;
  };
  EXPECT_EQ(frames(false), std::string(40, '5'));
  const std::string lit = frames(true);
  EXPECT_NEAR(float(std::ranges::count(lit, '1')), 30, 1);
  EXPECT_NE((lit + lit).find("12"), lit.npos);
  EXPECT_NE((lit + lit).find("7711"), lit.npos);
}

TEST(Countdown, ShowsTheTimeLeft) {
  Phone phone;
  struct Case {
    int seconds;
    bool hours;
    std::vector<std::string> texts;
  };
  for (const Case& c : {Case{-5, false, {"00"}}, Case{59, false, {"59"}}, Case{60, false, {"01", ":", "00"}},
                        Case{6000, false, {"99", ":", "00"}}, Case{7509, true, {"2", ":", "05", ":", "09"}},
                        Case{3599, true, {"59", ":", "59"}}, Case{7, true, {"07"}}}) {
    std::int64_t left = 0;
    phone.show([&] {
      const Time to = Phone::now + std::chrono::seconds(c.seconds);
      left = (c.hours ? PubF::DrawLongRemindTime : PubF::DrawRemindTime)(Phone::now, to, 0, 0, 200, 40);
    });
    EXPECT_EQ(left, std::max(c.seconds, 0));
    EXPECT_EQ(texts(), c.texts);
  }
  PubF::TexMM_No[3] = blank("light", 1, 1);
  PubF::TexMM_No_black[3] = blank("dark", 1, 1);
  EXPECT_EQ(PubF::getMMNoTex(3, {{0, 0, 1, 1}, true}).name(), "dark");
  EXPECT_EQ(PubF::getMMNoTex(3, RaceCardF::gBetColor8).name(), "dark");
  EXPECT_EQ(PubF::getMMNoTex(3, {{0, 0, 1, 1}}).name(), "light");
}

TEST(Ripples, FiveLiveAtOnceAndEndOnTheLastFrame) {
  Phone phone;
  for (int i = 1; i <= 5; ++i) PubF::TexPT_touch_ripple[i] = blank("ripple" + std::to_string(i), 194, 194);
  phone.show([] { PubF::Draw_Water(); });
  for (int i = 0; i < 6; ++i) {
    phone.frame(0.025f);
    PubF::start_ripple({200.f + 100.f * float(i), 300});
  }
  phone.frame(0);
  EXPECT_EQ(drawn_as("ripple1").size(), 2u);
  EXPECT_EQ(drawn_as("ripple2").size(), 3u);
  for (const Drawn& ripple : Recording::drawn()) EXPECT_GE(ripple.place.x, 300 - 97);  // the first one has gone
  phone.run(0.28f);
  EXPECT_EQ(drawn_as("ripple5").size(), 1u);
  phone.frame();
  EXPECT_TRUE(Recording::drawn().empty());
}

TEST(Animated, PanelsSlideInAndBrighten) {
  Phone phone;
  const Texture panel = blank("panel", 400, 500);
  DrawF::MoveIn slide;
  phone.show([&] { slide.draw(panel, 450, 70); });
  const std::pair<float, float> frames[] = {{1280, 0.5f}, {948, 0.5f}, {616, 0.5f}, {450, 0.6667f}, {450, 1}};
  for (const auto& [left, alpha] : frames) {
    const Point corner = slide.draw(panel, 450, 70);
    EXPECT_EQ(corner.x, left);
    EXPECT_NEAR(Gui::color.a, alpha, 0.001f);
    phone.frame(0.1f);
  }
}

TEST(SharedPictures, AreAllThere) {
  Phone phone({.output = EngineOptions::recorded, .first_scene = ""});
  PubF::LoadPublicTexture();
  EXPECT_EQ(PubF::TexENGWidth['A'], PubF::TexENG['A'].width());

  const Texture stamp = PubF::Textag_stamp_enrolled, coin = PubF::Texicon_coin;
  PubF::gLangStr = "_Jpn";
  PubF::gGirlNo = 3;
  PubF::LoadPublicTexture();
  EXPECT_EQ(PubF::Textag_stamp_enrolled.name(), "tag_stamp_enrolled_Jpn");
  EXPECT_NE(PubF::Textag_stamp_enrolled, stamp);
  EXPECT_EQ(PubF::TexMD_Girl.name(), "Girl3");
  EXPECT_EQ(PubF::Texicon_coin, coin);
  PubF::gUserRegion = 2;
  PubF::LoadTrainer();
  EXPECT_EQ(PubF::Textrainer.name(), "trainer_AU_" + std::to_string(PubF::gUserTrainerNo));
}
