// The rows of the tour. A way taps where it can, and in any language: by picture, by label or by place.
#include "account/new_player.h"
#include "gallery/made_up_race.h"
#include "horses/entry.h"
#include "horses/list_state.h"
#include "net/pump.h"
#include "panels/open_card.h"
#include "panels/results.h"
#include "race/calendar/courses.h"
#include "race/calendar/race_clock.h"
#include "race/sim/layouts.h"
#include "ranch/market.h"
#include "ranch/rows.h"
#include "records/all_ranking.h"
#include "rules/horse_store.h"
#include "services/screenshot.h"
#include "services/simulated_store.h"
#include "services/simulated_video.h"
#include "services/video.h"
#include "social/chat.h"
#include "state/card_replies.h"
#include "state/home.h"
#include "state/horse_market.h"
#include "state/horses.h"
#include "state/identity.h"
#include "state/open.h"
#include "state/race_run.h"
#include "state/race_table.h"
#include "state/ranch.h"
#include "state/views.h"
#include "tests/support/tour.h"
#include "text/labels.h"
#include "text/messages.h"
#include "ui/base/hooks/groups.h"
#include "ui/base/hooks/horses.h"
#include "ui/base/hooks/races.h"
#include "ui/base/hooks/ranch.h"
#include "ui/base/hooks/records.h"
#include "ui/base/hooks/shop.h"
#include "ui/base/hooks/social.h"
#include "ui/base/hooks/stable.h"
#include "ui/base/loading.h"
#include "ui/base/scale.h"
#include "ui/dialogs/ask.h"
#include "ui/dialogs/input_box.h"
#include "ui/frame/frame.h"
#include "ui/frame/navigation.h"
#include "ui/popup.h"

using namespace MainScrF;
using HorseListF::Dialog;
using LoadingBoxF::GoScene;
using NetProcessF::start_request;
namespace Tab = HorseListF::Tab;
using enum Stop::Open;

namespace {

template <auto open, auto... arguments>
void call(Player&) {
  open(arguments...);
}

template <bool& popup>
void open(Player&) {
  open_popup(popup);
}

template <int x, int y>
void tap_at(Player& player) {
  player.tap(x, y);
}

void stay(Player&) {}
void press_back(Player& player) { player.phone->press_back(); }
void close_dialog(Player& player) {  // one of the scene itself: the cross that was drawn last
  close_all(player);
  if (!tap_cross(player)) throw std::runtime_error("There is no cross in " + std::string(shown_scene()));
}

// ---- Home

void select_champion() {
  SortStableList();
  if (horse_count() > 0) select_horse(gStableList[1]);
}

template <int panel, int page = 1>
void show_panel(Player&) {
  select_champion();
  gSelectHorseInfo = panel;
  gSelectTrainOrEat = page;
}

template <int page>
void show_record(Player& player) {
  show_panel<HomePanel::none>(player);
  gShowHorseRecord = page;
  player.wait(1);
}

void open_chat(Player& player) {  // it fills quietly
  ChatF::Start_Chat(false);
  player.until([] { return !ChatF::gRoomUsers.empty(); });
}

void close_panels(Player&) { gSelectHorseInfo = gShowHorseRecord = gSelectTrainNo = gSelectEatNo = 0; }

template <int dialog>
void show_dialog(Player&) {
  gMainScreen = dialog;
}

template <int training, int food>
void care(Player& player) {
  select_champion();
  gSelectTrainNo = training;
  gSelectEatNo = food;
  PrepareTraining();
  player.until([] { return gTrainingStatus != 0; });
  player.wait(3.5f);
}

template <float& interval>
void fetch_result(Player& player) {
  const float before = std::exchange(interval, 0);
  player.read("");
  interval = before;
  player.until([] { return gMainScreen != HomeDialog::none; });
}

void show_medal_result(Player&) {  // with the runners of the result before
  gResult_Region = PubF::gUserRegion;
  gMainScreen = HomeDialog::medal_result;
}

void show_lesson(Player& player) {
  PubF::gNewUser = 2001;
  show_panel<HomePanel::training>(player);
}

void end_lesson(Player& player) {
  PubF::gNewUser = 0;
  close_panels(player);
}

template <const TxtF::Label& tile>
void choose_in_menu(Player& player) {
  player.tap(PubF::ButFuncList);
  if (!player.sees(tile)) player.fail("The menu does not open");
  const Rect caption = player.phone->text(tile)->place;
  player.tap(PubF::AWidth_Rev(caption.x + caption.width / 2), PubF::AHeight_Rev(caption.y) + 60);
}

template <int tab, Dialog dialog = Dialog::none>
void show_horse_list(Player& player) {
  select_champion();
  HorseListF::gHorseListScreen = tab;
  HorseListF::gShowRegisterGroup = false;
  HorseListF::Start_HorseList();
  player.settle();
  if (dialog == Dialog::room_choice) HorseListF::gRegisterType = HorseListF::EntryKind::local;  // as its way in does
  HorseListF::open_dialog = dialog;
}

constexpr auto turn_training_view = tap_at<855, 75>;
void show_gallop_times(Player& player) {
  show_horse_list<Tab::training>(player);
  turn_training_view(player);
}

void show_kinds_of_race(Player& player) {
  show_horse_list<Tab::information>(player);
  player.tap(Player::kinds_of_race);
}

void show_jockey_choice(Player& player) {
  show_horse_list<Tab::local_races>(player);
  HorseListF::gSelectRacCount = RaceF::gRAICount + 1;
  HorseListF::gSelectRacNo = 7;
  HorseListF::open_jockey_choice();
}

void show_pedigree(Player&) {
  select_champion();
  const int row = selected_horse();
  BreedInfoF::show_race_horse(PubF::gHORID[row], PubF::gHORHHCNo[row]);
}

template <int mode>
void show_input_box(Player&) {
  ask_for_text(mode, {}, [] {});
}

void begin_purchase(Player& player) {
  NewShopF::Start_NewShop(ShopView::diamonds);
  player.settle();
  player.tap("USD 19.99");
  player.until([] { return !simulated_store.on_sale.empty(); });
}

void begin_video(Player& player) {
  AdmobF::Admob_ShowRewardVideo([] {});
  player.until([] { return New_ResultLogger::gRewardStatus == VideoStatus::showing; });
}

// ---- Races

void open_next_card(Player& player) {
  using namespace RaceF;
  getCurRaceInfo();
  player.jump(std::chrono::ceil<std::chrono::seconds>(gRaceStartTimeCur - PubF::getCurDateTime()));  // time to bet
  getCurRaceInfo();
  RaceCardF::open_listed_card(gRAICount, gRAIRacNo);
}

void show_runners(Player&) { RaceCardF::gRaceCardInfo = 0; }

void show_parade_ring(Player& player) {
  player.tap_picture("btn_paddock");
  player.wait(2);
}

template <int land>
void run_race(Player&) {
  start_race({.land = land, .distance = calendar::lands[land - 1].routes[1].distance, .runners = 14}, 1);
  LoadingBoxF::go_to_scene_named(racecourse_scene(land));
}

void show_race_result(Player&) {
  const int region = PubF::gUserRegion;
  start_race({.land = 4, .distance = 2400, .runners = 14}, 1);
  PubF::gUserRegion = region;
  RaceCardF::gWholeCardRegion = 0;                                    // no list leads back to a card that is made up
  for (int runner = 1; runner <= RunV::gNoofRacingHorse; ++runner) {  // as if it had been run
    const int place = RaceF::gRAC_Result[runner];
    RunV::gRacRunAIWinner[place] = RunV::gRacRunResult[place] = runner;
    RunV::gRacRunTime[runner] = 143'000 + 25 * place * place;
    RunV::gRacRunWinDistance[place] = 40 * (2 * place - 1);
  }
  for (const char* const scene : {"RaceList", "RaceCard", "PlayGround_Tokyo"})  // its way back passes them by
    LoadingBoxF::gLoadingSceneArr.push_back(scene);
  GoScene("RaceResult");
}

constexpr auto leave_race = call<LoadingBoxF::BackScene, 1>;

// ---- The rest

void show_office(Player& player) {
  GoScene("UserInfo");
  close_all(player);  // the secretary's advice to set a password
}

constexpr auto turn_ranch_column = tap_at<730, 80>;

void show_combination(Player& player) {
  using namespace RanchF;
  gRanchSelect = gRanchGrade.row_of(3);
  if (gRanchSelect == 0) player.fail("He has no horse of three stars");
  player.phone->frame();
  player.tap_picture("btn_send_to_mix");
}

void reveal_horses(Player& player) {
  player.tap_picture("btn_draw_horse_10");
  player.until([] { return BuyHorseF::gFullDisplay; });
  player.wait(5.5f);
}

template <const TxtF::Label& entry>
void choose_record(Player& player) {
  player.tap(Player::records_menu);
  player.tap(entry);
}

#define PICTURE(name) [](Player& player) { player.tap_picture(name); }
#define SCENE(name) name, name, [](Player&) { GoScene(name); }
#define COURSE(name, land) name, name, run_race<land>, to_all, leave_race, 8

constexpr std::string_view home = "MainScr";

const Stop stops[] = {
    {home, home, stay},
    {"Skills", home, show_panel<HomePanel::skills>, to_all, close_panels},
    {"Trainings", home, show_panel<HomePanel::training>, to_all, close_panels},
    {"Foods", home, show_panel<HomePanel::training, 2>, to_all, close_panels},
    {"Equipment", home, show_panel<HomePanel::equipment>, to_all, close_panels},
    {"HorseCareer", home, show_record<1>, to_all, close_panels},
    {"HorseWins", home, show_record<2>, to_all, close_panels},
    {"HorseRaces", home, show_record<3>, to_all, close_panels},
    {"TrainingRun", home, care<2, 0>, once},
    {"Feeding", home, care<0, 1>, once},
    {"HorseResult", home, fetch_result<gCheckResultInterval>, once},
    {"MedalResult", home, show_medal_result, once},
    {"BetResult", home, fetch_result<gCheckBetInterval>, once},
    {"EventLinks", home, show_dialog<HomeDialog::event_links>},
    {"OpenRegion", home, show_dialog<HomeDialog::open_region>},
    {"RegisteredRaces", home, show_dialog<HomeDialog::registered_races>},
    {"Lesson", home, show_lesson, to_far_along, end_lesson},

    {"FuncList", home, call<FuncListF::Start_FuncList>},
    {"OwnJockeys", home, choose_in_menu<TxtF::FuncList_UserJockey>},
    {"Servers", home, choose_in_menu<TxtF::ServerLocal_Title>},
    {"Setting", home, open<SettingF::gShowSetting>},
    {"Chat", home, open_chat},
    {"HorseList", home, show_horse_list<Tab::information>},
    {"HorseListSkills", home, show_horse_list<Tab::skills>},
    {"HorseListTraining", home, show_horse_list<Tab::training>},
    {"GallopTimes", home, show_gallop_times, to_far_along, turn_training_view},
    {"HorseListEquipment", home, show_horse_list<Tab::equipment>},
    {"HorseListRecords", home, show_horse_list<Tab::records>},
    {"KindsOfRace", home, show_kinds_of_race, to_far_along},
    {"LocalRaces", home, show_horse_list<Tab::local_races>},
    {"InternationalRaces", home, show_horse_list<Tab::international_races>},
    {"HorseKing", home, show_horse_list<Tab::horse_king>},
    {"MedalRaces", home, show_horse_list<Tab::medal_races>},
    {"InternationalHelp", home, show_horse_list<Tab::international_races, Dialog::international_help>},
    {"MedalHelp", home, show_horse_list<Tab::medal_races, Dialog::medal_help>},
    {"RoomChoice", home, show_horse_list<Tab::local_races, Dialog::room_choice>, to_far_along},
    {"JockeyChoice", home, show_jockey_choice, to_far_along},
    {"Retirement", home, show_horse_list<Tab::information, Dialog::retirement>, to_far_along},
    {"BreedInfo", home, show_pedigree, to_far_along},
    {"TrainerTip", home, open<TrainerTipF::gShowTrainerTip>, to_far_along},
    {"SkillLaunch", home, call<SkillLaunchF::Start_SkillLaunch, 1>, to_far_along},
    {"Series", home, [](Player&) { RaceSeriesF::Start_Series(PubF::gUserRegion, RaceF::gRAICount, 0, 1); }},
    {"DailyGift", home, open<DailyGiftF::gShowDailyGift>},
    {"Mission", home, call<PrepareUserEventsValue>},
    {"FullWin", home, open<FullWinF::gShowFullWin>},
    {"BuyItem", home, call<BuyItemF::Start_BuyItem, 7, 0>},
    {"ActionPoints", home, call<Start_RecoverAP>},
    {"PointList", home, call<PointListF::Start_PointList, 1>},
    {"AllRanking", home, call<AllRankingF::Start_AllRanking>},
    {"CaptureScr", home,
     [](Player& player) {
       CaptureScrF::Start_CaptureScr(Screenshot::new_horse);
       player.wait(2);
     }},
    {"NewShop", home, call<NewShopF::Start_NewShop, ShopView::coins>},
    {"ShopDiamonds", home, call<NewShopF::Start_NewShop, ShopView::diamonds>},
    {"ShopMedals", home, call<NewShopF::Start_NewShop, ShopView::medals>},
    {"ShopPackages", home, call<NewShopF::PreparePackageSell>},
    {"InApp", home, begin_purchase, to_all, [](Player& player) { player.tap(simulated_store.ButCancel); }},
    {"AdmobBox", home, begin_video, to_all, [](Player& player) { player.tap(simulated_video.ButClose); }},
    {"HorseName", home, show_input_box<Input::horse_name>},
    {"NewPassword", home, show_input_box<Input::new_password>},
    {"WriteMail", home, show_input_box<Input::mail>},
    {"SendMedals", home, show_input_box<Input::medals_to_player>},

    {SCENE("Map")},
    {"UserInfo", "UserInfo", show_office},
    {"UserDetail", "UserInfo", [](Player&) { UserInfoF::gShowUserDetail = true; }},
    {"Secretaries", "UserInfo", [](Player& player) { player.tap(PubF::ButGirl); }, to_all, close_dialog},
    {SCENE("JockeyCloth")},
    {"Gift", "Gift", call<PubF::show_gifts>},
    {SCENE("Bag")},
    {"Mail", "Mail", [](Player&) { start_request("M01"); }},
    {"OpenMail", "Mail", tap_at<500, 100>, to_far_along},
    {"RoomList", "RoomList", [](Player&) { start_request("U19"); }},

    {"RaceList", "RaceList", [](Player& player) { player.tap(PubF::ButRace); }},
    {"LastRaces", "RaceList", [](Player&) { RaceListF::gSelectTimeTable = Timetable::last_races; }},
    {"RaceCard", "RaceCard", open_next_card},
    {"Betting", "RaceCard", [](Player&) { RaceCardF::gRaceCardInfo = 2; }, to_all, show_runners},
    {"ParadeRing", "RaceCard", show_parade_ring, to_all, show_runners},
    {"RaceResult", "RaceResult", show_race_result},

    {SCENE("BuyHorse")},
    {"NewHorses", "BuyHorse", reveal_horses, once, tap_at<640, 300>},
    {"Ranch", "Ranch", call<RanchF::PrepareRanchList>},
    {"Parents", "Ranch", turn_ranch_column, to_all, turn_ranch_column},
    {"Combination", "Ranch", show_combination, to_far_along, close_dialog},
    {"LegHorse", "LegHorse", call<LegHorseF::PrepareLegHorseList>},
    {"Breed", "Breed", [](Player&) { start_request("C03"); }},
    {"Stallions", "Breed", PICTURE("icon_horse_stand_male")},

    {SCENE("Record")},
    {"Championships", "Record", [](Player& player) { player.tap(TxtF::Champ_IntRecord); }},
    {"WorldRanking", "Record", choose_record<TxtF::User_WorldRank>, to_all, close_dialog},
    {"PastRaces", "Record", choose_record<TxtF::Record_IntRaceRecord>, to_all, close_dialog},
    {"UserGroup", "UserGroup", call<UserGroupF::PrepareUserGroupList>},
    {"Members", "UserGroup", PICTURE("btn_race_card"), to_far_along, press_back},
    {"Applicants", "UserGroup", PICTURE("btn_organization_join_request"), to_far_along, press_back},
    {"GroupHelp", "UserGroup", PICTURE("btn_help"), to_far_along, press_back},

    {"LoginScr", "LoginScr", call<LoadingBoxF::BackScene, 0>, to_all, nullptr, 1.5f},

    {COURSE("PlayGround_Tokyo", 4)},
    {COURSE("PlayGround_HK_SaiTin", 1)},
    {COURSE("PlayGround_HK_HappyValley", 2)},
    {COURSE("PlayGround_Nakayama", 16)},
    {COURSE("PlayGround_RoseHill", 6)},
    {COURSE("PlayGround_Flemington", 12)},
    {COURSE("PlayGround_ChurchillDowns", 7)},
    {COURSE("PlayGround_Longchamp", 9)},
    {COURSE("PlayGround_Meydan", 10)},
    {COURSE("PlayGround_Acsot", 13)},
    {COURSE("PlayGround_Newmarket", 15)},
};

}  // namespace

std::span<const Stop> tour() { return stops; }
