// The editor of the racing silks: what a player taps, what his rider wears then, and what he pays.
#include <algorithm>

#include "account/new_player.h"
#include "horses/silks_editor.h"
#include "net/pump.h"
#include "rules/silks.h"
#include "state/wallet.h"
#include "tests/support/furnished_phone.h"
#include "tests/support/server_in_test.h"
#include "ui/base/loading.h"
#include "ui/dialogs/message_box.h"

using namespace JockeyClothF;

namespace {

enum Part { cap, body, sleeves };

struct SilksEditing : FurnishedPhone {
  void open() {
    load_scene("JockeyCloth");
    phone.run(0.5f);
  }
  void choose_part(Part part) { phone.tap(560, 180 + 95 * float(part)); }
  void choose_style(int place) { phone.tap(687 + 95 * float(place % 6), 186 + 90 * float(place / 6)); }
  void choose_slot(int slot) { phone.tap(560, 490 + 50 * float(slot)); }
  void choose_color(int place) { phone.tap(675 + 80 * float(place % 7), 490 + 50 * float(place / 7)); }
  void confirm() { phone.tap(1158, 685); }

  static std::vector<int> values(const Numbers& numbers) {
    std::vector<int> all;
    for (const int* const number : numbers) all.push_back(*number);
    return all;
  }
  static void wear(const std::vector<int>& silks) {
    for (std::size_t i = 0; i < own_silks.size(); ++i) *own_silks[i] = silks[i];
  }
  static std::size_t slots() { return places("color_80x40").size(); }
};

// A player with an account, as the server knows him
struct ReturningPlayer : SilksEditing {
  void SetUp() override {
    SilksEditing::SetUp();
    player = server.log_in();
    wear(before);
    NetProcessF::getNewTranNo();
  }
  void have(int coin, int on_server) {
    PubF::gCoin = coin;
    server.world([&](server::World& world) { world.find(player.id)->wallet.coin = on_server; });
  }
  void finish() {
    server.finish([&](float seconds) { phone.frame(seconds); });
  }
  const std::vector<int> before{2, 24, 1, 4, 10, 24, 1, 25, 2, 1, 24, 7};
  ServerInTest server;
  server::Player player;
};

}  // namespace

TEST_F(ReturningPlayer, PaysForNewSilksAndHasThemAfterTheNextLogin) {
  have(3, 3);
  open();
  EXPECT_FALSE(phone.text("3"));
  choose_color(9);
  choose_part(body);
  choose_style(6);
  choose_slot(1);
  choose_color(10);
  EXPECT_EQ(values(own_silks), before);
  EXPECT_TRUE(phone.text("Cancel"));
  confirm();
  finish();

  const std::vector<int> after{2, 8, 1, 4, 11, 24, 14, 25, 2, 1, 24, 7};
  EXPECT_EQ(values(own_silks), after);
  EXPECT_EQ(PubF::gCoin, 0);
  EXPECT_TRUE(MsgBoxF::gMessage.starts_with("Jockey silks changed"));
  phone.frame();
  EXPECT_FALSE(phone.text("Cancel"));

  wear(std::vector<int>(12));
  MsgBoxF::drop_boxes();
  LoginScrF::LoginProc(1);
  finish();
  EXPECT_EQ(values(own_silks), after);
}

TEST_F(ReturningPlayer, PaysOnlyForWhatIsSeen) {
  have(3, 3);
  open();
  choose_style(1);  // he wears it
  EXPECT_FALSE(gConfirmButtonOn);
  choose_part(body);
  choose_slot(2);
  choose_style(0);  // takes one colour, and the palette changes that
  choose_color(7);
  confirm();
  finish();
  EXPECT_EQ((std::vector{PubF::gBodyStyle, PubF::gBodyColour0}), (std::vector{0, ComHorseF::gShirtColour[8]}));
}

TEST_F(ReturningPlayer, SendsNothingWithTooFewDiamonds) {
  have(2, 2);
  open();
  choose_color(9);
  confirm();
  EXPECT_FALSE(NetProcessF::gNetProcessStart);
  EXPECT_TRUE(MsgBoxF::CheckShowBox());
  EXPECT_EQ(values(own_silks), before);
  EXPECT_TRUE(gConfirmButtonOn);
}

TEST_F(ReturningPlayer, KeepsHisSilksWhenTheServerRefuses) {
  have(5, 1);
  open();
  choose_color(9);
  confirm();
  finish();
  EXPECT_EQ(PubF::gCoin, 1);
  EXPECT_TRUE(MsgBoxF::CheckShowBox());
  EXPECT_EQ(values(own_silks), before);
  EXPECT_TRUE(gConfirmButtonOn);
}

TEST_F(ReturningPlayer, GoesBackToHisOwnSilks) {
  have(3, 3);
  open();
  EXPECT_EQ(slots(), 2);
  choose_style(11);
  EXPECT_EQ(slots(), 3);
  choose_style(0);
  EXPECT_EQ(slots(), 1);
  phone.tap(phone.text("Cancel"));
  phone.frame();
  EXPECT_EQ(slots(), 2);
  EXPECT_FALSE(gConfirmButtonOn || gCancelButtonOn);
}

TEST_F(SilksEditing, TapsOnWhatTheListHidesGoToTheColours) {
  PubF::gUserID = 1;
  wear({0, 1, 0, 0, 0, 1, 0, 0, 0, 1, 0, 0});
  open();
  choose_part(body);  // its fourth row lies mostly below the list
  choose_color(1);
  phone.frame();
  EXPECT_EQ(slots(), 1);
  EXPECT_TRUE(gConfirmButtonOn);
}

TEST_F(SilksEditing, StylesThatAreNotOfferedAreTakenOff) {
  PubF::gUserID = 1;
  wear({7, 1, 2, 3, 999, 4, 5, 6, -1, 7, 8, 9});
  PubF::gCoin = 3;
  NetProcessF::gNetStartWaitTime = 1'000'000;
  open();
  choose_color(19);
  confirm();
  EXPECT_EQ(values(sent_silks), (std::vector<int>{0, 25, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0}));
}

TEST_F(SilksEditing, GivesANewPlayerHisFirstSilks) {
  PubF::gNewUser = PubF::gNewUser_SetUp;
  open();
  EXPECT_TRUE(MsgBoxF::CheckShowBox());
  MsgBoxF::drop_boxes();
  phone.frame();
  EXPECT_FALSE(phone.text("Cancel") || phone.picture("box_2_close_2"));
  choose_part(sleeves);
  choose_style(1);
  choose_slot(1);
  choose_color(3);
  confirm();
  EXPECT_FALSE(NetProcessF::gNetProcessStart);
  EXPECT_EQ(LoadingBoxF::gLoadingScene, "Map");
  const auto sent = values(sent_silks);
  for (const int color : {sent[1], sent[5], sent[9]})
    EXPECT_GT(std::ranges::count(ComHorseF::gShirtColour, color), 0) << color;
  EXPECT_EQ(sent, (std::vector<int>{0, sent[1], 0, 0, 0, sent[5], 0, 0, 2, sent[9], 17, 0}));
}

TEST(Rider, WearsAColourAtOnce) {
  Phone phone{{.width = 320, .height = 180, .output = EngineOptions::offscreen, .sound = false, .first_scene = ""}};
  PubF::gUserID = 1;
  load_scene("JockeyCloth");
  phone.frame();
  const auto blue_pixels = [&] {
    const Pixels screen = phone.look();
    int found = 0;
    for (std::size_t i = 0; i < screen.rgba.size(); i += 4)
      found += i / 4 % 320 < 100 && screen.rgba[i + 2] > 90 && screen.rgba[i] < 50 && screen.rgba[i + 1] < 50;
    return found;
  };
  EXPECT_LT(blue_pixels(), 10);
  phone.tap(675, 590);
  EXPECT_GT(blue_pixels(), 100);
}
