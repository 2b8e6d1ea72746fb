// The start screen: what it knows of the player, and its buttons.
#include "account/new_player.h"
#include "account/recovery.h"
#include "account/start_screen.h"
#include "net/pump.h"
#include "net/request.h"
#include "state/deployment.h"
#include "state/sound.h"
#include "storage/save_data.h"
#include "tests/support/furnished_phone.h"
#include "tests/support/player.h"
#include "tests/support/server_in_test.h"
#include "text/labels.h"
#include "text/messages.h"
#include "ui/dialogs/message_box.h"

namespace {

struct Start : FurnishedPhone {
  void open() {
    phone.show<StartScreen>();
    phone.run(0.1f);
  }
  void go_on() { phone.tap(Player::anywhere.x, Player::anywhere.y); }
  void keep(std::int64_t id) {  // as after a login in Japanese, without music
    PubF::gLang = Language::japanese;
    PubF::gUserID = id;
    PubF::gPWD = "password";
    SoundF::gBGMusic = 0;
    SaveDataF::SaveSetting();
  }
  void answer(const char* button, TxtF::Key message) {
    server.finish([&](float seconds) { phone.frame(seconds); });
    phone.run(0.6f);
    EXPECT_EQ(MsgBoxF::gMessage, TxtF::getMsg(message));
    phone.tap(phone.text(button));
    phone.run(0.1f);
  }
  ServerInTest server;
};

}  // namespace

TEST_F(Start, KnowsThePlayerOfThisDevice) {
  SoundF::gBGMusic = 0;
  open();
  EXPECT_EQ(SoundF::gBGMusic, 1) << "a new player hears the music";
  EXPECT_FALSE(phone.text("ID : "));
  keep(123456789);
  open();
  EXPECT_TRUE(phone.text("ID : 123 456 789"));
  EXPECT_EQ(SoundF::gBGMusic, 0);
  EXPECT_EQ(TxtF::Login_SelectGirl, "秘書を選択");
}

TEST_F(Start, InvitesATapInThePlayersLanguage) {
  keep(123456789);
  open();
  EXPECT_TRUE(phone.picture("LC_title"));
  EXPECT_TRUE(phone.picture("LC_tap_Jpn"));
}

TEST_F(Start, OpensThePageForFeedback) {
  open();
  phone.tap(1230, 110);
  EXPECT_EQ(Recording::opened().back(), Deployment::feedback);
}

TEST_F(Start, LetsChoicesBeTakenBack) {
  open();
  go_on();
  phone.frame();
  phone.tap(phone.text("English"));
  phone.frame();
  phone.tap(Player::third_secretary.x, Player::third_secretary.y);  // who is locked
  EXPECT_EQ(PubF::gGirlNo, 1);
  phone.tap(1121, 42);
  EXPECT_EQ(LoginScrF::gLoginScreen, 1);
  phone.frame();
  phone.tap(846, 162);
  EXPECT_EQ(LoginScrF::gLoginScreen, 0);
}

// The server refuses the password that the device keeps: the player is asked whether the device shall forget it.
TEST_F(Start, ForgetsAnAccountThatIsRefused) {
  keep(100000005);
  PubF::gLang = Language::english;
  SaveDataF::SaveSetting();
  open();
  server.say("P\x1f", 1);
  go_on();
  answer("Cancel", "Sys_SystemError_Login");
  answer("Confirm", "Setting_SelectReset");
  answer("Confirm", "Setting_DeleteAllSuccess");
  EXPECT_EQ(SaveDataF::load_settings().size(), 0);
  go_on();
  EXPECT_EQ(LoginScrF::gLoginScreen, 1) << "he begins anew";
}

TEST(Recovery, SendsWhatBelongsToItsKind) {
  using namespace LoginScrF;
  gRecoverUserID = gRecoverUserPWD = gRecoverFBID = "old";
  PrepareRecover(1);
  EXPECT_EQ(gRecoverUserID + gRecoverUserPWD + gRecoverFBID, "oldold");
  EXPECT_EQ(NetProcessF::gConnectType, "U02");
  gRecoverFBID = "new";
  PrepareRecover(2);
  EXPECT_EQ(gRecoverUserID + gRecoverUserPWD + gRecoverFBID, "new");
}

TEST(Recovery, KeepsThePlayerWhenTheReplyNamesNobody) {
  PubF::gUserID = 123456789;
  PubF::gPWD = "password";
  SaveDataF::SaveSetting();
  Reply nothing("\x1f");
  EXPECT_THROW(NetProcessF::Result_UserRecover(nothing), std::exception);
  EXPECT_EQ(SaveDataF::load_settings().whole(6), 123456789);
}
