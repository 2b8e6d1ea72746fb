// The home screen without horses.
#include "stable/home.h"
#include "state/frame.h"
#include "state/wallet.h"
#include "storage/save_data.h"
#include "tests/support/furnished_phone.h"
#include "ui/base/loading.h"
#include "ui/dialogs/message_box.h"
#include "ui/frame/frame.h"

struct Home : FurnishedPhone {
  void SetUp() override {
    FurnishedPhone::SetUp();
    PubF::gUserID = 1;
    PubF::gUserName = "Ann Other";
    PubF::gCredits = 12345;
    PubF::gCoin = 678;
    PubF::gGold = 90;
    LoadingBoxF::gCurrentScene = "MainScr";
    LoadingBoxF::gLoadingSceneArr = {"LoginScr", "Map", "MainScr"};
  }
};

TEST_F(Home, ShowsWhoPlaysAndWhatHeOwns) {
  phone.show<HomeScreen>();
  phone.frame();
  for (const char* const text : {"Ann Other", "12345", "678", "90"}) EXPECT_TRUE(phone.text(text)) << text;
  EXPECT_EQ(LoadingBoxF::gLoadingSceneArr, List<std::string>{"MainScr"});
  EXPECT_FALSE(MsgBoxF::CheckShowBox());
  phone.tap(24, 20);
  EXPECT_EQ(LoadingBoxF::gLoadingScene, "Map");
}

TEST_F(Home, WelcomesANewPlayer) {
  PubF::gNewUser = 101;
  phone.show<HomeScreen>();
  EXPECT_TRUE(MsgBoxF::gMessage.starts_with("Welcome to the STABLE"));
}

TEST_F(Home, KeepsWhatHasChangedSoon) {
  phone.show<HomeScreen>();
  SaveDataF::gNeedSaveData = true;
  phone.run(0.2f);
  EXPECT_FALSE(SaveDataF::gNeedSaveData);
}
