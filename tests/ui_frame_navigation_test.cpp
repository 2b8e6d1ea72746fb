// Where each button of the bars leads.
#include <gtest/gtest.h>

#include <algorithm>
#include <functional>

#include "net/pump.h"
#include "race/calendar/race_clock.h"
#include "race/calendar/race_table.h"
#include "state/card_replies.h"
#include "state/career.h"
#include "state/chat.h"
#include "state/events.h"
#include "state/frame.h"
#include "state/groups.h"
#include "state/home.h"
#include "state/horses.h"
#include "state/identity.h"
#include "state/notices.h"
#include "state/open.h"
#include "state/race_card.h"
#include "state/race_table.h"
#include "state/ranch.h"
#include "state/views.h"
#include "state/wallet.h"
#include "tests/support/phone.h"
#include "text/labels.h"
#include "text/language.h"
#include "ui/base/loading.h"
#include "ui/frame/frame.h"
#include "ui/frame/navigation.h"
#include "ui/pass.h"
#include "ui/screen.h"

using namespace PubF;

namespace {

struct FramedScreen : Screen {
  void Draw_Main() override { Draw_TopBar(); }
  void MouseUp() override { taken |= TopBarMouseUp(); }
  bool taken = false;
};

struct FrameButtons : testing::Test {
  FrameButtons() {
    TxtF::Init_Language();
    NetProcessF::gNetStartWaitTime = 1'000'000;  // a request waits for its turn, far from any server
    LoadingBoxF::gDelate1SecInterval = 1e9f;     // and no scene loads
    gUserRegionList = "1";
    gMaxActionPoint = 20;
    gActionRacNo = 1;
    gActionCount = 1'000'000;
  }
  Phone phone;
  FramedScreen* screen = &phone.show<FramedScreen>();

  void go_to(const char* scene) {
    LoadingBoxF::gCurrentScene = scene;
    LoadingBoxF::gLoadingSceneArr = {"MainScr", "Mail", scene};
    LoadingBoxF::gLoadingScene = "";
    LoadingBoxF::gShowLoadingBox = false;
    NetProcessF::drop_requests();
    MainScrF::gMainScreen = HomeDialog::none;
    phone.frame();
  }
  void tap(const Button& button) {
    const Rect place = button.place();
    phone.tap(place.x + place.width / 2, place.y + place.height / 2);
  }
};

std::function<bool()> scene(const char* name) {
  return [=] { return LoadingBoxF::gLoadingScene == name; };
}
std::function<bool()> request(const char* code) {
  return [=] { return NetProcessF::gNetProcessStart && NetProcessF::gConnectType == code; };
}
template <class T>
std::function<bool()> is(T& field, T value) {
  return [&field, value] { return field == value; };
}

}  // namespace

TEST_F(FrameButtons, LeadWhereTheyShould) {
  struct Case {
    const char* scene;
    const Button& button;
    std::function<bool()> there;
    std::function<void()> before = [] {};
  };
  const Case cases[] = {
      {"Ranch", ButBack, scene("Mail")},
      {"MainScr", ButFuncList, is(FuncListF::gShowFuncList, true)},
      {"MainScr", ButInfo, is(MainScrF::gMainScreen, 19)},
      {"MainScr", ButMission, request("U22"), [] { gEvents_Fresh = true; }},
      {"MainScr", ButRanch, is(MainScrF::gMainScreen, 20), [] { gUserRegionList = ""; }},
      {"MainScr", ButRanch, request("C01")},
      {"MainScr", ButRace, scene("RaceList")},
      {"MainScr", ButCup, scene("Record")},
      {"MainScr", ButPackage, request("P05")},
      {"MainScr", ButRegion, scene("Map")},
      {"RaceList", ButRegion, scene("Map")},
      {"RaceList", ButHorseList, is(HorseListF::gShowHorseList, true)},
      {"MainScr", ButBuyHorse, scene("BuyHorse"), [] { gNewUser = 1; }},
      {"Ranch", ButBuyHorse, scene("BuyHorse")},
      {"Ranch", ButBuyHorse, is(RanchF::gRanchScreen, 5), [] { gUserRegionList = ""; }},
      {"Mail", ButBag, scene("Bag")},
      {"Mail", ButGift, request("G01")},
      {"Mail", ButGift, scene("Gift"), [] { gUserGiftConnected = true; }},
      {"BuyHorse", ButShop, is(NewShopF::gShowNewShop, true)},
      {"Record", ButAddCredits, is(NewShopF::gShowNewShop, true)},
      {"Record", ButAddCoin, is(NewShopF::gShowNewShop, true)},
      {"Record", ButAddGold, is(NewShopF::gShowNewShop, true)},
      {"RaceList", ButAddActionPoint, MsgBoxF::CheckShowBox},
      {"Record", ButChat, is(ChatF::gShowChat, true)},
      {"UserGroup", ButChat, is(UserGroupF::gGroupChatShrink, false), [] { UserGroupF::gGroupChatShrink = true; }},
      {"MainScr", ButRoom, request("U19")},
      {"MainScr", ButRoom, scene("RoomList"), [] { RoomListF::gRooms_Fresh = true; }},
      {"UserInfo", ButUserDetail, is(UserInfoF::gShowUserDetail, false)},
      {"UserInfo", ButUserRecord, is(UserInfoF::gShowUserRecord, 0)},
      {"UserInfo", ButUserRecord, is(UserInfoF::gShowUserRecord, 1)},
      {"UserInfo", ButChangeShirt, scene("JockeyCloth")},
      {"UserInfo", ButGirl, is(UserInfoF::gTempGirlNo, 2), [] { gGirlNo = 2; }},
  };
  for (const Case& c : cases) {
    const std::string name = std::string(c.scene) + ", row " + std::to_string(&c - cases);
    PubF::ClearSystemProcess();
    gUserRegionList = "1";
    gNewUser = 0;
    c.before();
    go_to(c.scene);
    EXPECT_FALSE(c.there()) << name;
    screen->taken = false;
    tap(c.button);
    EXPECT_TRUE(screen->taken) << name;
    EXPECT_TRUE(c.there()) << name;
  }
}

TEST_F(FrameButtons, LeadHomeInsteadOfBackToASaleWithoutARanch) {
  for (const auto& [regions, expected] : {std::pair("1", "BuyHorse"), std::pair("", "MainScr")}) {
    gUserRegionList = regions;
    go_to("Ranch");
    LoadingBoxF::gLoadingSceneArr = {"MainScr", "BuyHorse", "Ranch"};
    tap(ButBack);
    EXPECT_EQ(LoadingBoxF::gLoadingScene, expected);
  }
}

TEST_F(FrameButtons, TakeANewPlayerToHisNextLesson) {
  struct Case {
    const Button& button;
    int lesson, next;
  };
  for (const Case& c : {Case{ButFuncList, 8200, 8201}, Case{ButFuncList, 8500, 8501}, Case{ButInfo, 713, 714},
                        Case{ButMission, 716, 720}, Case{ButBuyHorse, 8500, 0}, Case{ButBuyHorse, 101, 101}}) {
    PubF::ClearSystemProcess();
    gNewUser = c.lesson;
    go_to("MainScr");
    tap(c.button);
    EXPECT_EQ(gNewUser, c.next);
  }
}

TEST_F(FrameButtons, LeadToThePlayersNextRace) {
  RaceF::getRaceList(1);
  phone.run(1.1f);  // the race clock looks at the time once a second
  const int horse = gHOR.add();
  gHORRegisterRaceCount[horse] = RaceF::gRAICount;
  gHORRegisterRaceNo[horse] = RaceF::gRAIRacNo + 1;
  go_to("MainScr");
  tap(ButRaceStart);
  EXPECT_EQ(MainScrF::gMainScreen, 21);
  gHORRegisterRaceNo[horse] = RaceF::gRAIRacNo;
  go_to("MainScr");
  gActionRacNo = 0;  // a card costs an action point
  tap(ButRaceStart);
  EXPECT_TRUE(request("R02")());

  // It has started, and its result is still to come.
  const int started = gHORRegisterRaceNo[horse];
  NetProcessF::drop_requests();
  phone.now = RaceF::gRaceStartTimeCur;
  phone.run(1.1f);
  go_to("MainScr");
  EXPECT_TRUE(phone.text(TxtF::HorseList_ChampNow));
  tap(ButRaceStart);
  EXPECT_TRUE(request("R02")());
  EXPECT_EQ(RaceCardF::gAskedCard.slot, started);
}

TEST_F(FrameButtons, ChangeWhatATapBets) {
  gMaxBet = 30;
  RaceCardF::gRaceCardInfo = 2;
  go_to("RaceCard");
  const auto units = [&](const Button& button, int taps) {
    std::vector<int> seen;
    for (int i = 0; i < taps; ++i) {
      tap(button);
      seen.push_back(RaceCardF::gBetUnit);
    }
    return seen;
  };
  EXPECT_EQ(units(ButAddBetUnit, 6), (std::vector{3, 5, 10, 20, 30, 1}));
  EXPECT_EQ(units(ButReductBetUnit, 1), std::vector{1});
  RaceCardF::gBetUnit = 26;
  EXPECT_EQ(units(ButReductBetUnit, 1), std::vector{25});
  EXPECT_EQ(units(ButAddBetUnit, 1), std::vector{30});
  gMaxBet = 1;
  RaceCardF::gBetUnit = 1;
  EXPECT_EQ(units(ButAddBetUnit, 1), std::vector{1});
}
