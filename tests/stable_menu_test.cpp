// The home menu: its tiles, their badges, and the choice of a server.
#include "stable/server_chooser.h"
#include "state/identity.h"
#include "state/mail.h"
#include "state/notices.h"
#include "state/open.h"
#include "tests/support/game_test.h"
#include "text/labels.h"
#include "text/messages.h"
#include "ui/base/hooks/stable.h"
#include "ui/base/loading.h"

namespace {

struct HomeMenu : GameTest {
  void open(int lesson = 0) {
    PubF::gNewUser = lesson;
    FuncListF::Start_FuncList();
    settle();
  }
};

}  // namespace

TEST_F(HomeMenu, ClosesItsRanksWithoutTheContactTile) {
  log_in();
  PubF::gIOSFuncDisable = 0;
  PubF::gNewMail = 40;
  PubF::gNewUserMail = 7;
  PubF::gNewGift = 3;
  open();
  see("menu");
  const float mail = phone->picture("btn_mail")->place.x, badge = phone->text("47")->place.x;
  EXPECT_EQ(mail, 125 + 60 + 320);
  PubF::gIOSFuncDisable = 1;
  settle();
  EXPECT_FALSE(sees_picture("btn_help"));
  EXPECT_EQ(phone->picture("btn_mail")->place.x, mail - 160);
  EXPECT_EQ(phone->text("47")->place.x, badge - 160);
}

TEST_F(HomeMenu, LeadsToTheGiftsAndCloses) {
  log_in({}, japanese);
  open();
  see("menu");
  tap_picture("btn_gift");
  arrive("Gift");
  EXPECT_FALSE(FuncListF::gShowFuncList);
}

TEST_F(HomeMenu, TakesFromANewPlayerOnlyTheTapOfHisLesson) {
  log_in();
  open(8501);
  for (const char* const picture : {"btn_earth", "btn_player_data"}) in_vain().tap_picture(picture);
  EXPECT_TRUE(FuncListF::gShowFuncList);
  phone->tap(560, 395);  // the purchase of a horse
  EXPECT_FALSE(FuncListF::gShowFuncList);
  EXPECT_EQ(PubF::gNewUser, 0);
}

TEST_F(HomeMenu, MovesToAnotherServerWhenThatAgrees) {
  log_in();
  open();
  tap_picture("btn_area_connection");
  tap(TxtF::ServerLocal[3]);
  server.say(Record().add("E").add(1).text(), 1);
  tap(TxtF::But_Confirm);
  read(TxtF::getMsg("Sys_Refused"));
  EXPECT_TRUE(FuncListF::gShowServerLocal);
  EXPECT_EQ(NetProcessF::gUSR_ServerLocal, 1);

  NetProcessF::gRecordIP = "elsewhere";
  tap(TxtF::But_Confirm);
  settle();
  EXPECT_EQ(NetProcessF::gUSR_ServerLocal, 3);
  EXPECT_EQ(NetProcessF::gRecordIP, "127.0.0.1");
  EXPECT_FALSE(FuncListF::gShowServerLocal);
  EXPECT_TRUE(FuncListF::gShowFuncList);
}

TEST_F(HomeMenu, OffersToConfirmOnlyAnotherServer) {
  log_in();
  open();
  NetProcessF::gUSR_ServerLocal = 9;
  tap_picture("btn_area_connection");
  EXPECT_FALSE(sees(TxtF::But_Confirm));
  tap(TxtF::ServerLocal[3]);
  see("servers");
  EXPECT_TRUE(sees(TxtF::But_Confirm));
  in_vain().tap_picture("btn_earth");  // lies under the dialog
  tap(TxtF::ServerLocal[1]);
  EXPECT_FALSE(sees(TxtF::But_Confirm));
  tap(890, 100);
  EXPECT_FALSE(FuncListF::gShowServerLocal);
  EXPECT_TRUE(FuncListF::gShowFuncList);
}
