// What lies in front of a screen: its order, what the touch reaches, and when changes are written.
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>

#include "net/pump.h"
#include "state/open.h"
#include "storage/save_data.h"
#include "tests/support/blank_pictures.h"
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

void draw_popup(const char* name) {
  DrawF::DrawText(name, 100, 100, 300, 40, 1, {}, {}, 3);
  if (!on_top(name)) return;
  Control2F::MousePos();
  popup_taps += Control2F::isMouseUp(PubF::ARect(0, 0, 1280, 720));
}
const Popup rows[] = {
    {"Mission", MissionF::gShowMission, [](float) { draw_popup("Mission"); }},
    {"Setting", SettingF::gShowSetting, [](float) { draw_popup("Setting"); }, "MainScr"},
    {"NewShop", NewShopF::gShowNewShop, [](float) { draw_popup("NewShop"); }},
    {"Admob", AdmobF::gAdmobRefreshAdv, [](float) { draw_popup("Admob"); }},
};

void open(bool& popup, const char* name) {
  popup = true;
  LoadingBoxF::PushShowBox(name);
}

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
  bool tap_arrives() {
    const int before = screen->taps;
    phone.tap(600, 300);
    phone.run(0.1f);
    return screen->taps != before;
  }
  Phone phone;
  TappedScreen* screen = &phone.show<TappedScreen>();
};

}  // namespace

TEST_F(Layers, LieOverEachOtherInTheirOrder) {
  open(NewShopF::gShowNewShop, "NewShop");
  open(MissionF::gShowMission, "Mission");
  MsgBoxF::Start_MsgBox("A message", 1);
  LoadingBoxF::gShowLoadingBox = true;
  LoadingBoxF::gDelate1SecInterval = 1e9f;
  wait_for_request(true);
  phone.run(0.3f);
  std::vector<std::string> seen;
  for (const Drawn& drawn : Recording::drawn())
    if (drawn.name.size() > 6 && drawn.name != "Confirm") seen.push_back(drawn.name.substr(0, 7));
  EXPECT_EQ(seen, (std::vector<std::string>{"The scr", "Mission", "NewShop", "A messa", "loading", "waiting"}));
}

TEST_F(Layers, TakeTheTouchFromTheScreen) {
  EXPECT_TRUE(tap_arrives());
  bool* const signs[] = {&MissionF::gShowMission,   &NewShopF::gShowNewShop, &AdmobF::gAdmobRefreshAdv,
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
  open(SettingF::gShowSetting, "Setting");
  LoadingBoxF::gCurrentScene = "Ranch";
  EXPECT_TRUE(tap_arrives());
  EXPECT_FALSE(phone.text("Setting"));
  LoadingBoxF::gCurrentScene = "MainScr";
  EXPECT_FALSE(tap_arrives());
  EXPECT_TRUE(phone.text("Setting"));
}

TEST_F(Layers, OnlyThePopupOnTopIsTouched) {
  open(NewShopF::gShowNewShop, "NewShop");
  open(MissionF::gShowMission, "Mission");
  phone.tap(600, 300);
  EXPECT_EQ(popup_taps, 1);
  EXPECT_TRUE(on_top("Mission"));
  wait_for_request(true);
  EXPECT_FALSE(on_top("Mission"));
  wait_for_request(false);
  MsgBoxF::Start_MsgBox("A message", 1);
  phone.run(0.1f);
  phone.tap(600, 300);
  EXPECT_EQ(popup_taps, 1);
}

TEST_F(Layers, ASlowRequestShowsTheWaitBoxAndAQuickOneDoesNot) {
  wait_for_request(true);
  phone.run(0.14f);  // counted twice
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
  EXPECT_EQ(frames, (std::vector{1, 2, 3, 4, 1, 2}));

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
  struct Failing : TappedScreen {
    void Draw_Main() override {
      TappedScreen::Draw_Main();
      throw std::out_of_range("a horse that is not there");
    }
  };
  screen = &phone.show<Failing>();
  static bool open_popup = true;
  static int passes = 0;
  static const Popup failing[] = {{"Chat", open_popup, [](float) {
                                     if (++passes < 2) return;  // the player sees the second one
                                     DrawF::BeginScroll({100, 100, 50, 50}, {0, 200}, {0, 0, 50, 500});
                                     throw std::out_of_range("a line");
                                   }}};
  popups = failing;
  MsgBoxF::Start_MsgBox("A message", 1);
  phone.frame(0.5f);
  EXPECT_FALSE(open_popup);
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
  phone.run(0.3f);  // counted twice
  MsgBoxF::Start_MsgBox("A message", 1);
  phone.run(1);
  MsgBoxF::CloseMsgBox();
  phone.run(0.18f);
  EXPECT_FALSE(saved());
  phone.run(0.06f);
  EXPECT_TRUE(saved());
  EXPECT_TRUE(std::filesystem::exists(Device::data_folder() + "/saved_data"));

  MainScrF::gMainScreen = 20;
  change();
  phone.run(1);
  EXPECT_FALSE(saved());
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
