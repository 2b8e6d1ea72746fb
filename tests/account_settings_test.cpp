#include "core/scrambler.h"
#include "state/identity.h"
#include "state/open.h"
#include "storage/file_store.h"
#include "storage/save_data.h"
#include "tests/support/game_test.h"
#include "text/labels.h"
#include "text/messages.h"
#include "ui/base/language.h"
#include "ui/base/sound.h"
#include "ui/popup.h"

namespace {

using namespace PubF;

struct Settings : GameTest {
  void open() {
    log_in();
    open_popup(SettingF::gShowSetting);
    wait(0.1f);
  }
  void close_box() { tap(1115, 132); }
};

TEST_F(Settings, TakeEffectAndAreThereAfterARestart) {
  sign_up();
  earlier_run([&] {
    open();
    see("before");
    for (const Point place : {Point{460, 380}, {690, 380}, {460, 510}, {690, 510}, {1030, 380}}) tap(place.x, place.y);
    tap_picture("btn_setting_language_off_Jpn");
    tap_picture("btn_setting_language_off_Eng");
    see("after");
    EXPECT_FALSE(SoundF::AudSource[1].playing());
    EXPECT_EQ(Device::quality(), 2);
    tap(TxtF::Setting_ServiceAgree);
    EXPECT_EQ(Device::opened(), std::vector{LangF::gServerAgreementLink});
    close_box();
    EXPECT_FALSE(SettingF::gShowSetting);
    EXPECT_EQ(Device::quality(), 3);
    wait(2);
  });
  switch_on();
  EXPECT_EQ(
      (std::array{SoundF::gBGMusic, SoundF::gSoundOpen, gStopTrainingHints, gWeightDisplay, gDisplayLevel, gLang}),
      (std::array{0, 0, 1, 2, 3, 2}));
}

TEST_F(Settings, ANewLanguageRestartsTheGameAndIsWrittenAtOnce) {
  open();
  tap(880, 380);
  tap_picture("btn_setting_language_off_Jpn");
  close_box();
  read(TxtF::getMsg("Setting_ChangeLang"));  // in the old one, as all around it
  arrive("LoginScr");
  EXPECT_EQ(gDisplayLevel, 1);
  EXPECT_EQ(Fields(DecodeStr(FileStore(Device::data_folder() + "/saved_data").get("QVAData"))).num(0), japanese);
  tap(anywhere);
  arrive("MainScr");
  open_popup(SettingF::gShowSetting);
  see("japanese");
  EXPECT_TRUE(sees("言語"));
}

TEST_F(Settings, AResetNeedsTwoAnswers) {
  open();
  tap(TxtF::Setting_ResetAccount);
  confirm();
  is_told(TxtF::getMsg("Setting_ConfirmReset"));
  cancel();
  EXPECT_TRUE(SaveDataF::HasKey("QVAData"));
  tap(TxtF::Setting_ResetAccount);
  confirm();
  confirm();
  arrive("LoginScr");
  EXPECT_EQ(gUserID, 0);
  EXPECT_EQ(gPWD, "");
}

}  // namespace
