// The way through the scenes, and the overlay in between.
#include <gtest/gtest.h>

#include "state/frame.h"
#include "tests/support/blank_pictures.h"
#include "tests/support/tapped_screen.h"
#include "ui/base/loading.h"
#include "ui/base/textures.h"

using namespace LoadingBoxF;

TEST(Way, LeadsBackAlongTheScenes) {
  struct Case {
    List<std::string> way;
    int back;
    const char* to;
    List<std::string> left;
  };
  const Case cases[] = {
      {{"MainScr", "Ranch", "BuyHorse"}, 1, "Ranch", {"MainScr", "Ranch"}},
      {{"MainScr", "Ranch", "BuyHorse"}, 2, "MainScr", {"MainScr"}},
      {{"MainScr", "Ranch", "BuyHorse"}, 3, "LoginScr", {}},
      {{"MainScr", "Ranch", "BuyHorse"}, 0, "LoginScr", {}},
      {{}, 1, "LoginScr", {}},
  };
  for (const Case& c : cases) {
    gLoadingSceneArr = c.way;
    EXPECT_EQ(getLastScene(), c.way.empty() ? "" : "Ranch");
    BackScene(c.back);
    EXPECT_EQ(gLoadingScene, c.to);
    EXPECT_EQ(gLoadingSceneArr, c.left);
    EXPECT_EQ(getLastScene(), "");
  }
}

TEST(Way, GoesToASceneAndBackUnderTheOverlay) {
  Phone phone;
  for (int i = 1; i <= 5; ++i) PubF::Texloading[i] = blank("loading " + std::to_string(i), 8, 8);
  phone.show<TappedScreen>();
  for (const char* const name : {"Stop 1", "Stop 2"})
    add_scene({name, [] { return make_component<TappedScreen>(); }, nullptr});
  gLoadingSceneArr = {"Stop 2"};
  gCurrentScene = "Stop 2";
  go_to_scene_named("Stop 1");
  phone.run(0.1f);
  EXPECT_TRUE(phone.picture("loading 1"));
  EXPECT_EQ(shown_scene(), "Test");
  phone.run(0.06f);
  EXPECT_EQ(shown_scene(), "Stop 1");
  EXPECT_EQ(gCurrentScene, "Stop 1");
  phone.frame();
  EXPECT_FALSE(phone.picture("loading 1"));

  BackScene(1);
  phone.run(0.1f);
  EXPECT_EQ(shown_scene(), "Stop 1");
  phone.run(0.1f);
  EXPECT_EQ(gCurrentScene, "Stop 2");
  EXPECT_EQ(gLoadingSceneArr, List<std::string>{"Stop 2"});
}

TEST(Way, ASceneThatDoesNotExistDoesNotHoldThePlayer) {
  Phone phone;
  phone.show<TappedScreen>();
  EXPECT_FALSE(go_to_scene_named("Nowhere"));
  phone.run(0.3f);
  EXPECT_FALSE(gShowLoadingBox);
  EXPECT_TRUE(gLoadingSceneArr.empty());
  EXPECT_NE(gCurrentScene, "Nowhere");
}

TEST(FocusStack, ForgetsABoxHoweverOftenItWasOpened) {
  CloseShowBox("MsgBox");
  EXPECT_EQ(CurShowBox(), "");
  for (const char* const name : {"Chat", "MsgBox", "NewShop", "MsgBox", "MsgBox"}) PushShowBox(name);
  CloseShowBox("MsgBox");
  EXPECT_EQ(gShowBoxArr, (List<std::string>{"Chat", "NewShop"}));
  EXPECT_EQ(CurShowBox(), "NewShop");
}
