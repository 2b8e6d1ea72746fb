/*
 * Turns a tap on one of the bars into what belongs to its button. TopBarMouseUp walks a table of
 * buttons in order, and the first that reports a click runs its function and ends the search.
 * Those functions change the scene, set a dialog or view that a screen reads, or start a request.
 * Some depend on whether the player's region has its ranch open, and some also move the guided
 * player's step gNewUser on.
 */
#include "ui/frame/navigation.h"

#include <algorithm>

#include "core/date.h"
#include "net/pump.h"
#include "race/calendar/race_clock.h"
#include "rules/player.h"
#include "state/chat.h"
#include "state/frame.h"
#include "state/groups.h"
#include "state/home.h"
#include "state/identity.h"
#include "state/lessons.h"
#include "state/notices.h"
#include "state/race_table.h"
#include "state/ranch.h"
#include "state/views.h"
#include "ui/base/hooks/horses.h"
#include "ui/base/hooks/races.h"
#include "ui/base/hooks/ranch.h"
#include "ui/base/hooks/services.h"
#include "ui/base/hooks/shop.h"
#include "ui/base/hooks/social.h"
#include "ui/base/hooks/stable.h"
#include "ui/base/loading.h"
#include "ui/frame/frame.h"
#include "ui/widgets/bet_currency.h"

namespace PubF {
namespace {

bool has_ranch() { return CheckRegionOpenRanch(gUserRegion); }
constexpr auto on = LoadingBoxF::in_scene;
bool came_from_sale() { return LoadingBoxF::came_from("BuyHorse"); }

// Without an open ranch, a player who came from the sale goes to the home screen instead of one
// scene back.
void go_back() {
  if (has_ranch() || !came_from_sale())
    LoadingBoxF::BackScene(1);
  else
    LoadingBoxF::GoScene("MainScr");
}

void open_home_menu() {
  // Adding one relies on the step to follow being the next number. It is done before the menu
  // starts, so the menu finds the new step.
  if (gNewUser == Lesson::way_to_password || gNewUser == Lesson::way_to_market) ++gNewUser;
  FuncListF::Start_FuncList();
}

void show_news() {
  if (gNewUser == Lesson::open_news) {
    gNewUser = Lesson::close_news;
    FlurryF::Flurry_logEvent("New011-Notice");
  }
  MainScrF::gMainScreen = HomeDialog::event_links;
}

void show_missions() {
  if (gNewUser == Lesson::open_missions) {
    FlurryF::Flurry_logEvent("New012-Mission Move Horse");
    gNewUser = Lesson::first_mission;
  } else {
    MainScrF::gMissionLight = false;
  }
  MainScrF::PrepareUserEventsValue();
}

void show_horses() {
  // Without a ranch nothing opens, but the tap still counts as taken.
  if (has_ranch()) HorseListF::Start_HorseList();
}

void buy_horse() {
  if (on("MainScr")) {
    if (gNewUser == Lesson::buy_ten) FlurryF::Flurry_logEvent("New006-BuyHorse");
    // Step 0 ends the guide: Guide::allows_tap lets taps through below 1.
    if (gNewUser == Lesson::way_to_market) gNewUser = 0;
    LoadingBoxF::GoScene("BuyHorse");
  } else if (has_ranch()) {
    // In other scenes the sale opens only with a ranch. Without one, the ranch scene offers to
    // open the region, and elsewhere the tap does nothing.
    came_from_sale() ? LoadingBoxF::BackScene(1) : LoadingBoxF::GoScene("BuyHorse");
  } else if (on("Ranch")) {
    RanchF::gRanchScreen = RanchView::open_region;
  }
}

void open_chat() {
  const bool group = on("UserGroup");
  if (group) UserGroupF::gGroupChatShrink = false;
  ChatF::Start_Chat(group);
}

void go_to_race() {
  using namespace RaceF;
  // An entry in a started race comes first, and count 0 means there is none. Next comes the
  // nearest registered race, but only if it is also the next race. Otherwise the player gets the
  // dialog of registered races.
  if (const RaceNo started = started_entry(); started.count != 0)
    MainScrF::PrepareRaceCard(started.count, started.slot);
  else if (RaceNo{gRaceNearRegister_Count, gRaceNearRegister_RacNo} == next_race())
    MainScrF::PrepareRaceCard(gRaceNearRegister_Count, gRaceNearRegister_RacNo);
  else
    MainScrF::gMainScreen = HomeDialog::registered_races;
}

void toggle_record() {
  UserInfoF::gShowUserRecord = UserInfoF::gShowUserRecord < 1 ? 1 : 0;
  // Closing resets the slide, so that the panel slides in afresh when it is next opened.
  if (UserInfoF::gShowUserRecord == 0) UserInfoF::gUserRecordVector3 = {};
}

void choose_secretary() {
  UserInfoF::gUserInfoScreen = OfficeView::secretary_choice;
  UserInfoF::gTempGirlNo = gGirlNo;
}

// 1, 3, 5, 10, 20 and so on up to the most, then 1 again
void raise_bet() {
  int& unit = RaceCardF::gBetUnit;
  const int most = BetMaxBet();
  // The cap comes last: with a most of 25, 20 becomes 30 and is cut to 25, and the next tap gives
  // 1. Values between the steps come from lower_bet: 4 goes to 5, 7 to 10, but 19 to 29.
  if (unit == most)
    unit = 1;
  else
    unit = unit <= 2 ? 3 : unit <= 4 ? 5 : unit <= 9 ? 10 : unit + 10;
  unit = std::min(unit, most);
}

void lower_bet() {
  if (RaceCardF::gBetUnit >= 2) --RaceCardF::gBetUnit;
}

// The first one that was tapped counts.
const struct {
  Button& button;
  void (*open)();
  const Sound& sound;
} buttons[] = {
    {ButBack, go_back, SoundF::AudClose},
    {ButFuncList, open_home_menu, SoundF::AudClick},
    {ButInfo, show_news, SoundF::AudClick},
    {ButMission, show_missions, SoundF::AudClose},
    {ButRanch, go_to_ranch, SoundF::AudClick},
    {ButRace, show_races, SoundF::AudClick},
    {ButCup, [] { LoadingBoxF::GoScene("Record"); }, SoundF::AudClick},
    {ButPackage, NewShopF::PreparePackageSell, SoundF::AudClick},
    {ButRegion, [] { LoadingBoxF::GoScene("Map"); }, SoundF::AudClick},
    {ButHorseList, show_horses, SoundF::AudClick},
    {ButBuyHorse, buy_horse, SoundF::AudClick},
    {ButBag, [] { LoadingBoxF::GoScene("Bag"); }, SoundF::AudClick},
    {ButGift, show_gifts, SoundF::AudClick},
    {ButShop, [] { NewShopF::Start_NewShop(ShopView::coins); }, SoundF::AudClick},
    {ButAddCredits, [] { NewShopF::Start_NewShop(ShopView::coins); }, SoundF::AudSelect},
    {ButAddCoin, [] { NewShopF::Start_NewShop(ShopView::diamonds); }, SoundF::AudSelect},
    {ButAddGold, [] { NewShopF::Start_NewShop(ShopView::medals); }, SoundF::AudSelect},
    {ButAddActionPoint, MainScrF::Start_RecoverAP, SoundF::AudSelect},
    {ButChat, open_chat, SoundF::AudClick},
    {ButRoom, show_rooms, SoundF::AudClick},
    {ButRaceStart, go_to_race, SoundF::AudClick},
    {ButUserDetail, [] { UserInfoF::gShowUserDetail = !UserInfoF::gShowUserDetail; }, SoundF::AudClick},
    {ButUserRecord, toggle_record, SoundF::AudClick},
    {ButChangeShirt, [] { LoadingBoxF::GoScene("JockeyCloth"); }, SoundF::AudClick},
    {ButGirl, choose_secretary, SoundF::AudClick},
    {ButAddBetUnit, raise_bet, SoundF::AudSelect},
    {ButReductBetUnit, lower_bet, SoundF::AudSelect},
};

}  // namespace

void go_to_ranch() {
  if (has_ranch())
    RanchF::PrepareRanchList();
  else
    MainScrF::gMainScreen = HomeDialog::open_region;
}

void show_races() {
  // Set before the scene changes, so that the list opens on the fixture.
  RaceListF::gSelectTimeTable = Timetable::fixture;
  LoadingBoxF::GoScene("RaceList");
}

void show_rooms() {
  // Until the rooms are fresh, only the request starts and the scene stays.
  if (!RoomListF::gRooms_Fresh)
    NetProcessF::start_request("U19");
  else
    LoadingBoxF::GoScene("RoomList");
}

void show_gifts() { gUserGiftConnected ? LoadingBoxF::GoScene("Gift") : NetProcessF::start_request("G01"); }

bool TopBarMouseUp(bool isPress) {
  // The caller's click is already taken, so no button is asked and no sound is played.
  if (isPress) return true;
  for (const auto& row : buttons) {
    if (!row.button.clicked(row.sound)) continue;
    row.open();
    return true;
  }
  return false;
}

}  // namespace PubF
