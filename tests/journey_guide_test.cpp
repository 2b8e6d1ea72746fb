// A new player's first hour, by one who knows nothing of the game: he taps where the guide points.
#include <algorithm>
#include <cmath>
#include <optional>
#include <tuple>
#include <vector>

#include "account/analytics.h"
#include "net/pump.h"
#include "state/home.h"
#include "state/horses.h"
#include "state/jockeys.h"
#include "state/lessons.h"
#include "state/open.h"
#include "state/race_run.h"
#include "state/race_signals.h"
#include "tests/support/newcomer.h"
#include "tests/support/results_test.h"
#include "text/labels.h"
#include "ui/base/loading.h"
#include "ui/dialogs/input_box.h"
#include "ui/dialogs/message_box.h"
#include "ui/frame/frame.h"

using namespace std::chrono_literals;
using PubF::CStr;
using PubF::gNewUser;

namespace {

Point middle(const Drawn& drawn) {
  return {drawn.place.x + drawn.place.width / 2, drawn.place.y + drawn.place.height / 2};
}

// Here he only looks, and a tap anywhere goes on.
bool explains(int step) {
  return (step >= Lesson::side_buttons && step <= Lesson::top_market) || step == Lesson::look_at_them ||
         step == Lesson::look_at_races || step == Lesson::has_entered;
}

struct Guided : ResultsTest {
  // Before an arrow, or else on the box "Next" or the first button that is lit
  std::optional<Point> pointed_at() const {
    constexpr std::pair<const char*, Point> arrows[] = {{"box_introduction_arrow_R", {50, 0}},
                                                        {"box_introduction_arrow_L", {-50, 0}},
                                                        {"box_introduction_arrow_Down", {0, 40}},
                                                        {"box_introduction_arrow_Up", {0, -40}}};
    for (const auto& [name, ahead] : arrows)
      if (const Drawn* const arrow = phone->picture(name))
        return Point{middle(*arrow).x + ahead.x, middle(*arrow).y + ahead.y};
    for (const Drawn& drawn : Recording::drawn())
      if (drawn.name == TxtF::But_Next || drawn.name == "btn_1_light_2" || drawn.name == "btn_light_2")
        return middle(drawn);
    if (gNewUser == Lesson::look_at_them) return Point{640, 300};
    return {};
  }

  // The buttons along the edges, which would lead away
  void try_other_taps(Point allowed) {
    const auto state = [&] {
      using namespace MainScrF;
      until([] { return !NetProcessF::gNetProcessStart; });
      const auto is_no_poll = [](const std::string& body) {
        return !body.starts_with("U09") && !body.starts_with("R10");
      };
      return std::tuple(gNewUser, gMainScreen, gSelectHorseInfo, gShowHorseRecord, gSelectTrainNo, gSelectEatNo,
                        std::ranges::count_if(server.bodies(), is_no_poll), LoadingBoxF::gLoadingScene,
                        MsgBoxF::CheckShowBox(), HorseListF::gShowHorseList, MissionF::gShowMission,
                        FuncListF::gShowFuncList);
    };
    const auto before = state();
    for (const Point other :
         {Point{665, 20}, {845, 20}, {935, 20}, {1140, 25}, {1265, 425}, {1265, 635}, {790, 560}, {60, 700}}) {
      if (std::abs(other.x - allowed.x) < 150 && std::abs(other.y - allowed.y) < 60) continue;
      perhaps().tap(other);
      ASSERT_EQ(state(), before) << "a tap at " << other.x << ", " << other.y;
    }
  }

  void answer_box() {
    settle();
    see(CStr(gNewUser) + "_box");
    if (MsgBoxF::gShowInputBox) return gNewUser == Lesson::give_name ? enter({horse_name}) : cancel();
    MsgBoxF::ButConfirm.place() != Rect{} ? confirm() : cancel();
  }

  void take_step(int last_step) {
    until([&] {
      const bool is_busy = NetProcessF::gNetProcessStart || LoadingBoxF::gShowLoadingBox;
      return !is_busy && (gNewUser == last_step || MsgBoxF::CheckShowBox() || pointed_at());
    });
    if (gNewUser == last_step) return;
    if (steps.empty() || steps.back() != gNewUser) steps.push_back(gNewUser);
    if (MsgBoxF::CheckShowBox()) return answer_box();
    see(CStr(gNewUser));
    settle();
    const Point place = pointed_at().value();
    if (strays && !explains(gNewUser)) try_other_taps(place);
    settle();
    tap(place.x, place.y);
  }

  void follow_guide(int last_step = Lesson::none) {
    for (int taps = 0; gNewUser != last_step; ++taps) {
      if (taps == 100) throw std::runtime_error("He is stuck at step " + CStr(gNewUser));
      take_step(last_step);
    }
  }

  void install(const Newcomer& newcomer) {
    begin_as(*this, newcomer);
    enter({newcomer.trainer});
    arrive("MainScr");
  }

  void begin_at_home() {
    log_in([](server::Player& player) { player.tutorial = Lesson::buy_ten; });
  }

  // At a step that the server keeps: the run before this one has ended there.
  void start_again() {
    switch_on();
    tap(anywhere);
    until([] { return PubF::gUserName != "" && shown_scene() != "LoginScr"; });
  }

  std::vector<server::Run> runs() {
    return server.world([](server::World& world) { return std::vector(world.runs.begin(), world.runs.end()); });
  }

  // The last of the guide: the second horse goes to the stable, and he goes home.
  void finish_first_mission() {
    confirm();
    read(TxtF::getMsg("Ranch_HorseToRaceFinish"));
    tap(PubF::ButBack);
    arrive("MainScr");
  }

  static std::string close_picture() {
    const auto is_cross = [](const Drawn& drawn) { return drawn.name.starts_with("box_close_"); };
    const auto cross = std::ranges::find_if(Recording::drawn(), is_cross);
    return cross == Recording::drawn().end() ? "box_close" : cross->name;
  }

  // What greets him at home, now that the guide is over
  int close_greetings() {
    int greetings = 0;
    for (int quiet = 0; quiet < 3; ++quiet) {
      wait(1);
      settle();
      if (!PubF::gSystemProcessing && MainScrF::gMainScreen == HomeDialog::none) continue;
      see("greeting");
      MsgBoxF::CheckShowBox() ? cancel() : tap_picture(close_picture());
      quiet = 0;
      ++greetings;
    }
    return greetings;
  }

  std::string horse_name = "First Light";
  std::vector<int> steps;  // at which he had something to do
  bool strays = false;
};

struct FirstHour : Guided, testing::WithParamInterface<Newcomer> {};
struct Interrupted : Guided, testing::WithParamInterface<int> {};
struct Unridden : Guided, testing::WithParamInterface<int> {};  // by the grade of the jockeys who offer to

}  // namespace

// The second of them on a contrary server
TEST_P(FirstHour, LeadsFromAnEmptyFolderToTheRanking) {
  if (GetParam().language != std::string_view(newcomers[0].language)) server.be_contrary();
  strays = true;
  install(GetParam());
  follow_guide();
  EXPECT_EQ(steps, (std::vector{101,   1021, 1022, 102,  1053, 1055, 1056, 1057, 1058, 1059, 1061, 1062,
                                1063,  1064, 1065, 1066, 1067, 1068, 1071, 1072, 1074, 2002, 3301, 4001,
                                60031, 6003, 6005, 6011, 710,  713,  714,  716,  720,  8400}));
  std::vector<std::string> events = recorded_analytics.events;
  std::erase_if(events, [](const std::string& event) { return event < "New006"; });
  EXPECT_EQ(events, (std::vector<std::string>{"New006-BuyHorse", "New0061-RanchToRace", "New007-Start Train",
                                              "New008-Start Eat", "New009-Race Register", "New010-Select Jockey",
                                              "New011-Notice", "New012-Mission Move Horse"}));
  EXPECT_EQ(account().tutorial, 0);
  finish_first_mission();
  EXPECT_EQ(close_greetings(), 1);  // the daily gift: the rest he has just been shown

  ASSERT_EQ(runs().size(), 1u);
  const server::Run run = runs().front();
  jump_past(run.key, -100);
  close_greetings();
  see("before_race");
  tap(PubF::ButRaceStart);
  arrive("RaceCard");
  see("card");
  tap("BET");
  for (int drags = 0; drags < 3 && !sees(horse_name); ++drags) phone->drag({600, 300}, {600, 600}, 20);
  ASSERT_TRUE(sees(horse_name));
  tap(710, middle(*phone->text(horse_name)).y);
  see("bet");
  tap(TxtF::Bet_ConfirmBet1);
  read(TxtF::getMsg("Bet_Success"));

  jump_past(run.key, 1);
  wait(0.5f);
  see("start");
  tap(TxtF::Race_RaceCard);
  tap_picture("btn_race_W210xH48");
  until([] { return shown_scene().starts_with("PlayGround"); });
  settle();
  see("race");
  MainF::lLast400 = 1;  // he may skip the rest from there on
  until([] { return RunV::gRacMode == 2; });
  wait(0.2f);
  tap(TxtF::Race_Skip);
  arrive("RaceResult");
  for (int panel = 0; panel < 5; ++panel) {
    wait(1);
    see("result");
    perhaps().tap(result_panel);  // some races have fewer panels
    settle();
  }
  tap(PubF::ButBack);
  arrive("MainScr");
  close_greetings();
  expect_wallet_of_the_server();
  EXPECT_TRUE(runs().front().collected());
  const server::Bet bet = server.world([](server::World& world) { return world.bets.at(0); });
  EXPECT_TRUE(bet.paid);
  EXPECT_EQ(bet.won() > 0, race_of(run.key).runner_of(run.horse)->place == 1);

  tap(PubF::ButCup);
  arrive("Record");
  see("records");
  tap(500, 280);  // the championship of new horses
  tap(TxtF::Champ_CurRecord);
  settle();
  for (int drags = 0; drags < 10 && !sees(horse_name); ++drags) phone->drag({600, 600}, {600, 300}, 20);
  see("ranking");
  EXPECT_EQ(sees(horse_name), race_of(run.key).runner_of(run.horse)->place <= 5) << "only those who have scored";
}
INSTANTIATE_TEST_SUITE_P(Guided, FirstHour, testing::Values(newcomers[0], newcomers[3]),
                         [](const auto& newcomer) { return newcomer.param.language; });

TEST_P(Interrupted, GoesOnInTheNextRun) {
  const int kept = GetParam();
  earlier_run([&] {
    install(newcomers[0]);
    // Some of these last for less than a frame: the step after them tells that the server has got there.
    follow_guide(kept == Lesson::has_stabled ? Lesson::side_buttons
                 : kept == Lesson::has_named ? Lesson::open_entries
                                             : kept);
  });
  start_again();
  const bool has_entered = kept == Lesson::has_entered;
  EXPECT_EQ(account().tutorial, has_entered ? 0 : kept);
  follow_guide();
  EXPECT_EQ(account().tutorial, 0);
  EXPECT_EQ(runs().size(), 1u);
  EXPECT_EQ(steps.empty(), has_entered);
}
INSTANTIATE_TEST_SUITE_P(Guided, Interrupted, testing::Values(101, 102, 105, 200, 210, 400, 710),
                         testing::PrintToStringParamName());

// Even in the frame in which the step begins: a dialog that opened under the guide could not be closed.
TEST_F(Guided, LetsNoButtonTakeTheTapThatGoesOn) {
  log_in(server::far_along);
  gNewUser = Lesson::top_news;
  perhaps().tap(PubF::ButInfo);
  EXPECT_EQ(MainScrF::gMainScreen, HomeDialog::none);
}

TEST_F(Guided, GoesOnWithoutNewsThatDoNotCome) {
  log_in(server::far_along);
  gNewUser = Lesson::has_entered;
  server.misbehave(server::Fault::silence, server::Server::always, "U09");
  follow_guide(Lesson::open_missions);
}

TEST_F(Guided, GoesOnThoughRequestsAreRefused) {
  begin_at_home();
  for (const auto& [step, refusal] :
       {std::pair{Lesson::go_on_to_ranch, 1}, {Lesson::choose_jockey, 0}, {Lesson::open_missions, 1}}) {
    follow_guide(step);
    settle();
    server.say(server::refused(refusal).text(), 2);
  }
  follow_guide();
}

// The server has done it, but no reply comes, and he declines to ask again: he is logged in anew, and goes on.
TEST_F(Guided, GoesOnThoughRepliesAreLost) {
  begin_at_home();
  for (const int step : {Lesson::give_name, Lesson::choose_jockey}) {
    follow_guide(step);
    settle();
    server.misbehave(server::Fault::hang_up);
    for (int taps = 0; taps < 5 && !NetProcessF::gConnectRetry; ++taps) {
      take_step(Lesson::none);
      settle();
    }
    ASSERT_TRUE(NetProcessF::gConnectRetry) << step;
    server.misbehave(server::Fault::none);
    cancel();
    read(TxtF::getMsg("Sys_InDoubt"));
    until([] { return shown_scene() == "LoginScr"; });
    arrive("MainScr");
  }
  follow_guide();
  EXPECT_EQ(runs().size(), 1u);
  EXPECT_EQ(steps.back(), Lesson::way_to_ranch) << "as far as everybody";
}

TEST_F(Guided, GetsTheNewsThoughTheyAreLostAtFirst) {
  begin_at_home();
  follow_guide(Lesson::has_entered);
  const auto asked = [&] {
    return std::ranges::count_if(server.bodies(), [](const std::string& body) { return body.starts_with("U09"); });
  };
  const auto before = asked();
  server.misbehave(server::Fault::hang_up, 3, "U09");
  follow_guide();
  EXPECT_EQ(asked() - before, 4);
}

// No race takes a horse without jockeys, and for the best he would need tickets.
TEST_P(Unridden, GoesOnWithoutAnEntry) {
  begin_at_home();
  follow_guide(Lesson::open_entries);
  std::string offer;
  for (int jockey = 1; jockey < 100; ++jockey)
    if (JockeyF::gJOCGrade[jockey] == GetParam()) offer = PubF::Right("00" + CStr(jockey), 3);
  for (int row = 1; row < PubF::gHOR.size(); ++row) PubF::gHORJockeyTime[row] = offer;
  PubF::gUserJockeyCoupon = 0;
  follow_guide();
  EXPECT_TRUE(runs().empty());
}
INSTANTIATE_TEST_SUITE_P(Guided, Unridden, testing::Values(0, 7));

TEST_F(Guided, TrainsAndFeedsAtOneTapWithoutHints) {
  begin_at_home();
  PubF::gStopTrainingHints = 1;
  follow_guide(Lesson::give_name);
  EXPECT_EQ(std::ranges::count(steps, Lesson::start_gallop), 0);
}

TEST_F(Guided, RaisesEquipmentForAServerThatAsksForIt) {
  using namespace Lesson;
  begin_at_home();
  follow_guide(give_name);
  steps.clear();
  strays = true;
  gNewUser = open_skills;
  for (const auto& [step, next] : {std::pair<int, int>{raise_saddle, raise_reins},
                                   {raise_reins, raise_bit},
                                   {raise_bit, raise_horseshoes},
                                   {raise_horseshoes, about_naming}}) {
    follow_guide(step);
    change_account([next](server::Player& player) { player.tutorial = next; });
  }
  follow_guide(give_name);
  change_account([](server::Player& player) { player.tutorial = has_named; });
  follow_guide(open_entries);
  EXPECT_EQ(steps, (std::vector{2102, 2104, 2107, 2109, 300, 310, 320, 3301}));
}

TEST_F(Guided, IsShownTheWayToEachMission) {
  using namespace Lesson;
  log_in(server::far_along);
  strays = true;
  const struct {
    int step;
    bool (*has_arrived)();
  } ways[] = {
      {way_to_training, [] { return MainScrF::gSelectHorseInfo == HomePanel::training; }},
      {way_to_skills, [] { return MainScrF::gSelectHorseInfo == HomePanel::skills; }},
      {way_to_equipment, [] { return MainScrF::gSelectHorseInfo == HomePanel::equipment; }},
      {way_to_rename, [] { return MsgBoxF::gShowInputBox; }},  // though the equipment hides its button
      {way_to_password, [] { return shown_scene() == "UserInfo" && MsgBoxF::gShowInputBox; }},
      {way_to_market, [] { return shown_scene() == "BuyHorse"; }},
      {way_to_bet, [] { return RaceCardF::gRaceCardInfo == CardView::betting; }},
      {way_to_entries, [] { return HorseListF::gShowHorseList; }},
  };
  PubF::gHORChangeName[MainScrF::gSelectHorseNo] = 0;
  for (const auto& [step, has_arrived] : ways) {
    if (shown_scene() != "MainScr") go_to("MainScr");
    gNewUser = step;
    wait(0.1f);
    follow_guide();
    settle();
    EXPECT_TRUE(has_arrived()) << step;
    if (MsgBoxF::CheckShowBox()) cancel();
  }
}

TEST_F(Guided, IsNeverLeftAtAStepWithoutAControl) {
  log_in(server::far_along);
  constexpr std::pair<int, int> moves[] = {{2103, 2104}, {2105, 2107}, {2106, 2107}, {2108, 2109}, {6002, 4001},
                                           {500, 0},     {5001, 0},    {600, 0},     {6001, 0},    {29, 0}};
  for (const auto& [from, to] : moves) {
    gNewUser = from;
    wait(0.2f);
    EXPECT_EQ(gNewUser, to) << from;
  }
}

// His sign-up has gone through, but not the way home. Wherever he taps on the map, his ranch is where he has signed up.
TEST_F(Guided, ComesHomeFromTheMapThoughItsLastRepliesWereLost) {
  begin_as(*this, newcomers[0]);
  server.say("", 0);
  enter({newcomers[0].trainer});
  until([] { return NetProcessF::gConnectType == "R09"; });
  server.misbehave(server::Fault::hang_up, 1);
  until([] { return NetProcessF::gConnectRetry; });
  cancel();
  settle();
  tap(newcomers[3].region.x, newcomers[3].region.y);
  tap(chosen_region);
  arrive("MainScr");
  follow_guide(Lesson::look_at_them);
}
