// What the bars show in each scene.
#include <gtest/gtest.h>

#include <algorithm>

#include "engine/gui/gui.h"
#include "race/calendar/race_clock.h"
#include "race/calendar/race_table.h"
#include "state/frame.h"
#include "state/horse_market.h"
#include "state/horses.h"
#include "state/identity.h"
#include "state/notices.h"
#include "state/race_card.h"
#include "state/race_table.h"
#include "state/views.h"
#include "state/wallet.h"
#include "tests/support/blank_pictures.h"
#include "tests/support/phone.h"
#include "text/labels.h"
#include "text/language.h"
#include "ui/base/textures.h"
#include "ui/frame/frame.h"

using namespace PubF;

namespace {

struct FrameBars : testing::Test {
  FrameBars() {
    gLang = Language::english;
    TxtF::Init_Language();
    RaceF::getRaceIntList();
    RaceF::getRaceList(1);
    phone.now += std::chrono::seconds(1);  // the race clock looks at the time once a second
    phone.show([this] {
      gTimeElapsed = 20;
      if (Gui::takes_input()) follow_next_race();
      Touch::begin_pass();
      Draw_TopBar(current, count, slot);
    });
  }
  Phone phone;
  int slot = 0;
  bool current = true;
  std::int64_t count = 0;

  void go_to(const char* scene) {
    LoadingBoxF::gCurrentScene = scene;
    phone.frame();
  }
};

}  // namespace

TEST_F(FrameBars, TheHomeScreenMakesRoomForWhatIsNew) {
  struct Case {
    const char* what;
    int new_user, no_news, gifts;
    bool sale;
    std::vector<float> places;
  };
  const Case cases[] = {
      {"all", 0, 0, 0, false, {550, 640, 730, 820, 910, 1000, 1090}},
      {"no news", 0, 1, 0, false, {550, 640, 730, 820, 910, 1000}},
      {"a gift", 0, 1, 1, false, {550, 640, 730, 820, 910, 1000}},
      {"a sale", 0, 0, 0, true, {550, 630, 710, 790, 870, 950, 1030, 1110}},
      {"a new player", 1, 1, 0, false, {550, 630, 710, 790, 870, 950, 1030, 1110}},
  };
  for (Texture* const picture : {&Texbtn_list, &Texbtn_notice, &Texbtn_mission, &Texbtn_pasture, &Texbtn_race,
                                 &Texbtn_cup, &Texbtn_chest_box, &Texbtn_buy_horse})
    *picture = blank("tab", 110, 80);
  for (const Case& c : cases) {
    gNewUser = c.new_user;
    gIOSFuncDisable = c.no_news;
    gNewGift = c.gifts;
    BuyHorseF::gSaleHasPlace = c.sale;
    go_to("MainScr");
    std::vector<float> places;
    for (const Drawn& tab : drawn_as("tab")) places.push_back(tab.place.x);
    EXPECT_EQ(places, c.places) << c.what;
    EXPECT_EQ(ButBuyHorse.place().width > 0, c.places.size() == 8) << c.what;
  }
}

TEST_F(FrameBars, TellOfTheNextRaceAndItsWeather) {
  const int next = RaceF::gRAIRacNo;
  RaceF::gRaceInfoNext_Count[1][5] = RaceF::gRAICount;
  RaceF::gRaceInfoNext_RacNo[1][5] = next;
  RaceF::gRaceInfoNext_Str[1][5] = "3AB";
  go_to("RaceList");
  EXPECT_TRUE(phone.text(RaceF::gRaceDesc[1][next]));
  EXPECT_TRUE(phone.text(TxtF::Weather_Str[3]));
  EXPECT_GT(gRaceRemindSec, 0);
  go_to("Record");
  EXPECT_FALSE(phone.text(TxtF::Weather_Str[3]));

  // The race after it: its weather has not come yet.
  phone.now += std::chrono::seconds(gRaceRemindSec + 1);
  go_to("RaceList");
  EXPECT_TRUE(phone.text(RaceF::gRaceDesc[1][next + 1]));
  EXPECT_FALSE(phone.text(TxtF::Weather_Str[3]));
  RaceF::gRaceCurWeather = 2;  // its card tells it
  go_to("RaceCard");
  EXPECT_TRUE(phone.text(TxtF::Weather_Str[2]));
}

TEST_F(FrameBars, CountTheHoursToAFarRaceOfHis) {
  gUserRegion = 1;
  go_to("MainScr");
  const int horse = gHOR.add();
  gHORRegisterRaceCount[horse] = RaceF::gRAICount;
  gHORRegisterRaceNo[horse] = RaceF::gRAIRacNo + 28;  // 220 seconds each
  phone.frame();
  EXPECT_TRUE(phone.text("01:4"));
}

TEST_F(FrameBars, TellOfAnInternationalRaceByItsRecord) {
  current = false;
  count = 100;
  slot = 62;
  RaceF::gRaceWeather = 2;
  go_to("RaceCard");
  const int record = RaceF::enter_international_race(count, slot);
  EXPECT_TRUE(phone.text(RaceF::gRIN_Desc[record]));
  EXPECT_TRUE(phone.text(std::to_string(record)));
  EXPECT_TRUE(phone.text(TxtF::Weather_Str[2]));
}

TEST_F(FrameBars, TickWhileHalfAMinuteIsLeft) {
  go_to("Record");
  phone.now += std::chrono::seconds(gRaceRemindSec - 33);
  std::vector<int> ticks;  // the seconds left at each
  for (int frame = 0; frame < 300; ++frame) {
    const float counted = gLast5SoundInterval;
    phone.frame();
    if (gLast5SoundInterval < counted) ticks.push_back(gRaceRemindSec);
  }
  EXPECT_EQ(ticks, (std::vector{31, 30, 29}));
}

TEST_F(FrameBars, LeaveOnlyTheRaceOnAScreenshot) {
  Texbar_top = blank("plate", 494, 41);
  Texbtn_back = blank("back", 140, 100);
  gCredits = 777;
  go_to("Mail");
  EXPECT_TRUE(phone.picture("plate") && phone.picture("back") && phone.text("777"));
  CaptureScrF::gCapScreenStatus = 1;
  phone.frame();
  EXPECT_TRUE(phone.picture("plate"));
  EXPECT_FALSE(phone.picture("back") || phone.text("777"));
  EXPECT_EQ(ButBack.place(), Rect{});
  EXPECT_EQ(ButAddCredits.place(), Rect{});
}

TEST_F(FrameBars, TheBettingPageTakesThePlaceOfTheMedals) {
  gGold = 777;
  gMaxBet = 45;
  go_to("RaceCard");
  EXPECT_TRUE(phone.text("777"));
  RaceCardF::gRaceCardInfo = 2;
  phone.frame();
  EXPECT_FALSE(phone.text("777"));
  EXPECT_EQ(ButAddGold.place(), Rect{});
  EXPECT_TRUE(phone.text("1/45"));
  RaceCardF::gRaceCardRacNo = 62;  // an international race
  phone.frame();
  EXPECT_TRUE(phone.text("1/30"));
}
