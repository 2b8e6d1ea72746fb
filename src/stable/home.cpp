#include "stable/home.h"

#include "core/fresh.h"
#include "core/log.h"
#include "rules/horse_store.h"
#include "rules/player.h"
#include "stable/rest.h"
#include "stable/upkeep.h"
#include "state/connection.h"
#include "state/events.h"
#include "state/home.h"
#include "state/horse_market.h"
#include "state/identity.h"
#include "state/lessons.h"
#include "text/messages.h"
#include "ui/base/hooks/ranch.h"
#include "ui/base/hooks/services.h"
#include "ui/base/loading.h"

using namespace MainScrF;
using PubF::gNewUser;

namespace {

using MakePart = std::unique_ptr<HomePart> (*)();

bool always() { return true; }
bool shows_result() { return gMainScreen >= HomeDialog::race_result && gMainScreen <= HomeDialog::bet_result; }
bool shows_horse() { return selected_horse() != 0 && gTrainingStatus == 0 && !shows_result(); }

// From the back to the front
const struct {
  MakePart make;
  bool (*shows)();
} drawing_order[] = {
    {make_main_view, always},
    {make_results, shows_result},
    {make_training_run, [] { return horse_count() > 0 && gTrainingStatus != 0 && !shows_result(); }},
    {make_horse_info, [] { return shows_horse() && gSelectHorseInfo != HomePanel::equipment; }},
    {make_skill_panel, [] { return shows_horse() && gSelectHorseInfo == HomePanel::skills; }},
    {make_training_panel, [] { return shows_horse() && gSelectHorseInfo == HomePanel::training; }},
    {make_equipment_panel, [] { return shows_horse() && gSelectHorseInfo == HomePanel::equipment; }},
    {make_record_panel, [] { return shows_horse() && gShowHorseRecord > 0; }},
    {make_event_links, [] { return gMainScreen == HomeDialog::event_links; }},
    {make_open_region, [] { return gMainScreen == HomeDialog::open_region; }},
    {make_registered_races, [] { return gMainScreen == HomeDialog::registered_races; }},
    {make_tutorial, [] { return gNewUser != 0; }},
};

// A tap belongs to the first button that is asked. A dialog has covered all that was drawn before it.
constexpr MakePart release_order[] = {
    make_tutorial,    make_training_run, make_main_view,      make_record_panel,
    make_skill_panel, make_horse_info,   make_training_panel, make_equipment_panel,
    make_results,     make_event_links,  make_open_region,    make_registered_races,
};

// Results come before all that greets the player.
constexpr MakePart poll_order[] = {make_results, make_main_view, make_open_region, make_event_links};

// The server knows a new player's stage only roughly: here it becomes the lesson with which he goes on.
void resume_lessons() {
  const auto say = [](TxtF::Key key) { MsgBoxF::Start_MsgBox(TxtF::getMsg(key), BoxMode::notice); };
  log_line("PubF.gNewUser=" + PubF::CStr(gNewUser));
  switch (gNewUser) {
    case Lesson::none: return;
    case Lesson::buy_ten: say("NewUser_Stable"); break;
    case Lesson::has_bought:
    case Lesson::stable_second:
    case Lesson::stable_third: RanchF::PrepareRanchList(); break;
    case Lesson::has_stabled:
      gNewUser = Lesson::side_buttons;
      say("NewUser_StableIntro1");
      break;
    case Lesson::has_trained:
      gNewUser = Lesson::about_feeding;
      gSelectHorseInfo = HomePanel::training;
      break;
    case Lesson::has_fed:
    case Lesson::about_naming:
      gNewUser = Lesson::about_naming;
      gSelectHorseInfo = HomePanel::none;
      break;
    case Lesson::raise_reins:
    case Lesson::raise_bit:
    case Lesson::raise_horseshoes: gSelectHorseInfo = HomePanel::equipment; break;
  }
  FlurryF::Flurry_logEvent("New0056-New Login");
}

// The server tells a sale's end in whole minutes: in the last one of a season it may be over though the next follows.
void keep_place_of_sale() {
  const bool is_last_minute = Fresh::in(std::chrono::minutes{1}) >= Fresh::season_end();
  if (PubF::gEvents_Fresh && !is_last_minute) BuyHorseF::gSaleHasPlace = BuyHorseF::sale_is_on();
}

}  // namespace

HomeScreen::~HomeScreen() {
  for (auto& [make, part] : parts_) part->drop_questions();
}

std::vector<bool> HomeScreen::parts_in_view() {
  std::vector<bool> in_view;
  for (const auto& row : drawing_order) in_view.push_back(row.shows());
  return in_view;
}

void HomeScreen::Init() {
  log_line("Start Init");
  SoundF::Prepare_AudioChannel(2);
  AudBGMusic = load_sound("MainScreen");
  home_rest = {};
  gSelectTrainNo = gSelectEatNo = gTrainingStatus = 0;
  stable_.emplace();
  for (const auto& row : drawing_order) {
    std::unique_ptr<HomePart> part = row.make();
    part->stable_ = &*stable_;
    part->Init();
    parts_[row.make] = std::move(part);
  }
  resume_lessons();
  LoadingBoxF::GoMainScene();
}

void HomeScreen::Update() {
  keep_place_of_sale();
  stable_->update();
  for (const auto& row : drawing_order) parts_[row.make]->Update();
  SoundF::SoundPlay(1, AudBGMusic, SoundF::gBGMusicVolume, true);
  if (home_rest.reason() == HomeRest::has_just_opened)
    home_rest.opening -= PubF::gTimeElapsed;
  else if (home_rest.reason() == HomeRest::none)
    poll();
}

void HomeScreen::Draw_Main() {
  for (const auto& [make, shows] : drawing_order) {
    HomePart& part = *parts_[make];
    const bool showed = std::exchange(part.showed_, shows());
    if (part.showed_ && !showed) part.Appear();
    if (part.showed_) part.Draw_Main();
  }
}

void HomeScreen::poll() {
  if (device_now() > PubF::gRestartTime)
    return ask(TxtF::getMsg("Sys_RestartLogin"), BoxMode::notice, {.closed = [] { LoadingBoxF::BackScene(0); }});
  keep_up_to_date();
  if (gNewUser != 0) return;
  for (const MakePart make : poll_order) parts_[make]->Poll();
}

bool HomeScreen::CheckNewUserButton() { return parts_[make_tutorial]->CheckNewUserButton(); }

void HomeScreen::MouseUp() {
  for (const MakePart make : release_order)
    if (parts_[make]->showed_) parts_[make]->MouseUp();
}
