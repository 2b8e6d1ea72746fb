// What lies in front of a screen: its order, what the touch reaches, and when changes are written.
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>

#include "net/pump.h"
#include "state/frame.h"
#include "state/home.h"
#include "state/open.h"
#include "storage/save_data.h"
#include "tests/support/blank_pictures.h"
#include "tests/support/faults.h"
#include "tests/support/tapped_screen.h"
#include "ui/base/draw.h"
#include "ui/base/loading.h"
#include "ui/base/scroll.h"
#include "ui/base/textures.h"
#include "ui/dialogs/input_box.h"
#include "ui/dialogs/message_box.h"
#include "ui/pass.h"
#include "ui/popup.h"

namespace {

int popup_taps = 0;

int popups_alive = 0, answers = 0;

struct NamedPopup : Popup {
  explicit NamedPopup(const char* its_name) : name(its_name) { ++popups_alive; }
  ~NamedPopup() override { --popups_alive; }
  void Draw_Main() override {
    draw_text(name, 100, 100, 300, 40);
    cross = PubF::ARect(0, 0, 50, 50);
    question = PubF::ARect(1200, 0, 50, 50);
    all = PubF::ARect(0, 0, 1280, 720);
  }
  void MouseUp() override {
    if (cross.clicked()) close();
    if (question.clicked()) ask("Sure?", BoxMode::confirm, {.confirmed = [] { ++answers; }});
    popup_taps += all.clicked();
  }
  const char* name;
  Button cross, question, all;
};
using Made = std::unique_ptr<Popup>;
const PopupRow rows[] = {
    {"Mission", MissionF::gShowMission, MissionF::gCloseMission, [] { return Made(new NamedPopup("Mission")); }},
    {"Setting", SettingF::gShowSetting, SettingF::gCloseSetting, [] { return Made(new NamedPopup("Setting")); },
     SceneName("MainScr")},
    {"NewShop", NewShopF::gShowNewShop, NewShopF::gCloseNewShop, [] { return Made(new NamedPopup("NewShop")); }},
    {"Admob",
     AdmobF::gShowAdmobBox,
     AdmobF::gCloseAdmobBox,
     [] { return Made(new NamedPopup("Admob")); },
     {},
     [] { return New_ResultLogger::gRewardStatus > 0; }},
};

// A request that waits for its turn, far from any server.
void wait_for_request(bool on) {
  NetProcessF::gNetStartWaitTime = 1'000'000;
  on ? NetProcessF::start_request("U18") : NetProcessF::drop_requests();
}

struct Layers : testing::Test {
  Layers() {
    popups = rows;
    PubF::TexPT_Dark_BG = blank("dark", 8, 8);
    for (int i = 1; i <= 4; ++i) PubF::Texconnecting[i] = blank("waiting " + std::to_string(i), 8, 8);
    for (int i = 1; i <= 5; ++i) PubF::Texloading[i] = blank("loading " + std::to_string(i), 8, 8);
  }
  void tap_middle() { phone.tap(600, 300); }
  bool tap_arrives() {
    phone.frame();  // he sees what he taps
    const int before = screen->taps;
    tap_middle();
    phone.run(0.1f);
    return screen->taps != before;
  }
  Phone phone;
  TappedScreen* screen = &phone.show<TappedScreen>();
};

}  // namespace

TEST_F(Layers, LieOverEachOtherInTheirOrder) {
  open_popup(NewShopF::gShowNewShop);
  open_popup(MissionF::gShowMission);
  MsgBoxF::Start_MsgBox("A message", 1);
  LoadingBoxF::gShowLoadingBox = true;
  LoadingBoxF::gDelate1SecInterval = 1e9f;
  wait_for_request(true);
  phone.run(0.3f);
  std::vector<std::string> seen;
  for (const Drawn& drawn : Recording::drawn())
    if (drawn.name.size() > 6 && drawn.name != "Confirm") seen.push_back(drawn.name.substr(0, 7));
  EXPECT_EQ(seen,
            (std::vector<std::string>{"The scr", "Mission", "NewShop", "A messa", "loading", "waiting", "Waiting"}));
}

TEST_F(Layers, TakeTheTouchFromTheScreen) {
  EXPECT_TRUE(tap_arrives());
  bool* const signs[] = {&MissionF::gShowMission,   &NewShopF::gShowNewShop, &AdmobF::gShowAdmobBox,
                         &MsgBoxF::gShowConfirmBox, &MsgBoxF::gShowInputBox, &MsgBoxF::gShowGiftBox,
                         &MsgBoxF::gShowMsgBox};
  MsgBoxF::gInputBoxMode = Input::trainer_name;
  for (bool* const sign : signs) {
    *sign = true;
    EXPECT_FALSE(tap_arrives()) << "sign " << &sign - signs;
    *sign = false;
    EXPECT_TRUE(tap_arrives());
  }
  wait_for_request(true);
  EXPECT_FALSE(tap_arrives());
  wait_for_request(false);
  New_ResultLogger::gRewardStatus = 1;
  EXPECT_FALSE(tap_arrives());
  EXPECT_TRUE(phone.text("Admob"));
  PubF::ClearSystemProcess();
  EXPECT_TRUE(tap_arrives());
}

TEST_F(Layers, OfTheHomeSceneStandThereAlone) {
  open_popup(SettingF::gShowSetting);
  LoadingBoxF::gCurrentScene = "Ranch";
  EXPECT_TRUE(tap_arrives());
  EXPECT_FALSE(phone.text("Setting"));
  LoadingBoxF::gCurrentScene = "MainScr";
  EXPECT_FALSE(tap_arrives());
  EXPECT_TRUE(phone.text("Setting"));
}

TEST_F(Layers, OnlyThePopupOnTopIsTouched) {
  open_popup(NewShopF::gShowNewShop);
  open_popup(MissionF::gShowMission);
  phone.frame();
  tap_middle();
  EXPECT_EQ(popup_taps, 1);
  wait_for_request(true);
  tap_middle();
  wait_for_request(false);
  MsgBoxF::Start_MsgBox("A message", 1);
  phone.run(0.1f);
  tap_middle();
  EXPECT_EQ(popup_taps, 1);
}

TEST_F(Layers, APopupLivesUntilItIsClosedAndItsQuestionsWithIt) {
  open_popup(NewShopF::gShowNewShop);
  open_popup(MissionF::gShowMission);
  open_popup(MissionF::gShowMission);
  phone.frame();
  phone.tap(20, 20);
  EXPECT_FALSE(MissionF::gShowMission);
  EXPECT_EQ(LoadingBoxF::CurShowBox(), "NewShop");  // which the same tap has not closed
  EXPECT_EQ(popups_alive, 1);

  for (const bool closed_by_a_reply : {false, true}) {
    phone.tap(1220, 20);
    NewShopF::gCloseNewShop = closed_by_a_reply;
    phone.frame(0.5f);
    phone.tap(phone.text("Confirm"));
    EXPECT_EQ(answers, 1);
  }
  EXPECT_EQ(popups_alive, 0);
  EXPECT_TRUE(tap_arrives());
}

TEST_F(Layers, ASlowRequestShowsTheWaitBoxAndAQuickOneDoesNot) {
  wait_for_request(true);
  phone.run(0.14f);
  EXPECT_TRUE(drawn_as("dark").empty());
  phone.run(0.06f);
  const auto frame = [&] {
    for (int i = 1; i <= 4; ++i)
      if (phone.picture("waiting " + std::to_string(i))) return i;
    return 0;
  };
  std::vector<int> frames;
  for (int i = 0; i < 25; ++i) {
    if (frames.empty() || frames.back() != frame()) frames.push_back(frame());
    phone.frame();
  }
  EXPECT_GE(frames.size(), 5u);
  for (std::size_t i = 1; i < frames.size(); ++i) EXPECT_EQ(frames[i], frames[i - 1] % 4 + 1);

  MsgBoxF::Start_MsgBox("A message", 2);  // beneath it
  phone.run(0.3f);
  phone.tap(phone.text("Confirm"));
  EXPECT_EQ(MsgBoxF::gMsgBoxResult, -1);
  wait_for_request(false);
  phone.run(0.1f);
  EXPECT_EQ(frame(), 0);
  phone.tap(phone.text("Confirm"));
  EXPECT_EQ(MsgBoxF::gMsgBoxResult, 1);
}

TEST_F(Layers, SurviveADrawingThatFails) {
  const ExpectedFault faults("has failed");
  struct Failing : TappedScreen {
    void Draw_Main() override {
      TappedScreen::Draw_Main();
      throw std::out_of_range("a horse that is not there");
    }
  };
  screen = &phone.show<Failing>();
  struct FailingPopup : Popup {
    void Draw_Main() override {
      if (++passes < 2) return;  // the player sees the second one
      DrawF::BeginScroll({100, 100, 50, 50}, {0, 200}, {0, 0, 50, 500});
      throw std::out_of_range("a line");
    }
    int passes = 0;
  };
  static const PopupRow failing[] = {
      {"Chat", ChatF::gShowChat, ChatF::gCloseChat, [] { return Made(new FailingPopup); }}};
  popups = failing;
  open_popup(ChatF::gShowChat);
  MsgBoxF::Start_MsgBox("A message", 1);
  phone.frame(0.5f);
  EXPECT_FALSE(ChatF::gShowChat);
  EXPECT_EQ(phone.picture("dark")->place, (Rect{0, 0, 1280, 720}));
  phone.tap(phone.text("Confirm"));
  EXPECT_FALSE(MsgBoxF::CheckShowBox());
  phone.frame();
  EXPECT_TRUE(tap_arrives());
}

namespace {

struct Saving : Layers {
  void change() {
    SaveDataF::save_plain("bet", std::to_string(++changes));
    SaveDataF::gNeedSaveData = true;
  }
  static bool saved() { return !SaveDataF::gNeedSaveData; }
  int changes = 0;
};

}  // namespace

TEST_F(Saving, WaitsForAQuietSecond) {
  change();
  phone.run(0.3f);
  MsgBoxF::Start_MsgBox("A message", 1);
  phone.run(1);
  MsgBoxF::CloseMsgBox();
  phone.run(0.18f);
  EXPECT_FALSE(saved());
  phone.run(0.06f);
  EXPECT_TRUE(saved());
  EXPECT_TRUE(std::filesystem::exists(Device::data_folder() + "/saved_data"));

  MainScrF::gMainScreen = HomeDialog::open_region;
  change();
  phone.run(1);
  EXPECT_FALSE(saved());
}

TEST_F(Saving, IsTriedAgainUntilItHasSucceeded) {
  const std::string folder = Device::data_folder();
  change();
  std::filesystem::remove_all(folder);
  std::ofstream{folder};  // a file stands in the folder's way
  screen->pause();
  EXPECT_FALSE(saved());
  std::filesystem::remove(folder);
  std::filesystem::create_directory(folder);
  phone.run(0.6f);
  EXPECT_TRUE(saved());
  EXPECT_TRUE(std::filesystem::exists(folder + "/saved_data"));
}

TEST_F(Saving, HappensInEveryScreenWhenTheGameIsLeft) {
  screen = &phone.show<TappedScreen>(0.f);
  change();
  phone.run(2);
  EXPECT_FALSE(saved());
  screen->pause();
  EXPECT_TRUE(saved());
  change();
  screen->quit();
  EXPECT_TRUE(saved());
}
