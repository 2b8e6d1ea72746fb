#include "stable/stable.h"

#include "core/checks.h"
#include "core/random.h"
#include "panels/horse_looks.h"
#include "rules/horse_store.h"
#include "rules/horses.h"
#include "state/home.h"
#include "state/open.h"
#include "state/race_table.h"
#include "ui/widgets/silks.h"

using namespace PubF;
using namespace MainScrF;

namespace {

// What a horse in its stall can play, by the number that leads there
constexpr int resting = 1, idle_actions = 7, eating = 9;
constexpr std::string_view actions[] = {"",
                                        "StablesIdleA",
                                        "StablesIdle2",
                                        "StablesIdle3",
                                        "StablesIdle4",
                                        "StablesIdle5",
                                        "StablesIdle6",
                                        "StablesIdle7",
                                        "StablesIdle8",
                                        "Eating"};

constexpr float door_slides = 1.52f;

// 0 without a horse, or for one that has none
int selected_stall() {
  const int row = selected_horse();
  return row != 0 && gHORStableNo[row] >= 1 && gHORStableNo[row] <= stalls ? gHORStableNo[row] : 0;
}

}  // namespace

std::string MainScrF::getDispHorseName(std::string_view lName) {
  constexpr int short_name = 10, line = 13;
  if (!CheckisEnglish(lName) || Len(lName) <= short_name) return Left(lName, short_name);
  const auto [first, second] = AdjuctEngName(Left(lName, 2 * line), line);
  return second.empty() ? first : first + "\n" + second;
}

int MainScrF::getHorseNameFontSize(std::string_view lName) {
  if (CheckisEnglish(lName)) return 110;
  const int length = Len(lName);
  return length >= 10 ? 70 : length >= 7 ? 90 : length == 6 ? 120 : 140;
}

Stable::Stable()
    : light_(find_object("Directional Light")),
      item_horse_(find_object("ItemHorse1")),
      item_model_(find_object("ItemHorse_Model1")) {
  for (int number = 1; number <= stalls; ++number) find_stall(number);
  ready_training_grounds();
  gHaveUpdateStableHorse = gUpdateFocusHorse = true;
}

void Stable::find_stall(int number) {
  const std::string own = CStr(number);
  Stall& stall = stalls_[number];
  stall = {.door = find_object("Stables_Prefab/Stables_S1_" + own + "/DoorA" + own),
           .number_card = find_object("Stables_HorseNameCard/HorseNo" + own),
           .name_card = find_object("Stables_HorseNameCard/HorseName" + own),
           .racing_sign = find_object("StablesBoardA_" + own),
           .training_sign = find_object("StablesBoardB_" + own),
           .trough = find_object("StablesCylinder" + own),
           .horse = find_object("Stables_Horse/HorseHPmodel" + own),
           .model = find_object("hpHorse" + own)};
  stall.closed_door = stall.door.position();
  act(stall, resting);
}

// Riders 1 and 4 ride the player's horse, the others its partners.
void Stable::ready_training_grounds() {
  TexCloth = Prepare_UserShirtTexture(own_silks());
  for (int lane = 1; lane <= 4; ++lane) {
    find_object("RaceHorse" + CStr(lane)).play("HorseReady");
    find_object("Ridder" + CStr(lane)).play("JockeyReady");
    const bool is_own = lane == 1 || lane == 4;
    find_object("Ridder_Model" + CStr(lane)).set_texture(is_own ? Texture(TexCloth) : load_picture("trainer"));
  }
  for (const char* const horse : {"ParadeRing_Horse_Walk01", "RanchHorse"})
    find_object(horse).set_parameter("RanchMove", 0);
}

void Stable::update() {
  for (int row = 1; row <= horse_count(); ++row) gHorseInStable[row] = CheckHorseInStable(row);
  if (gTrainingStatus == 0) {
    const RaceNo next_race = RaceF::next_race();
    if (std::exchange(filled_at_, next_race) != next_race || gHaveUpdateStableHorse) fill_stalls();
    for (int number = 1; number <= stalls; ++number) show_whereabouts(number);
  }
  follow_selection();
  if (gSelectHorseInfo != HomePanel::equipment) let_horses_idle();
}

void Stable::fill_stalls() {
  gHaveUpdateStableHorse = false;
  SortStableList();
  for (int number = 1; number <= stalls; ++number) {
    Stall& stall = stalls_[number];
    const int row = gStableList[number];
    const std::string name = row != 0 ? gHORName[row] : "";
    stall.name_card.set_text(getDispHorseName(name), float(getHorseNameFontSize(name)));
    if (row != 0) groom_horse(stall.model, row);
    stall.shown.reset();
  }
  if (gSelectHorseInfo == HomePanel::equipment && !item_horse_.shown()) StartHorseItem();  // else it stays as it is
}

void Stable::show_whereabouts(int number) {
  Stall& stall = stalls_[number];
  const int row = gStableList[number];
  const Whereabouts where = row != 0 ? gHorseInStable[row] : at_home;
  if (std::exchange(stall.shown, where) == where) return;
  const bool is_in = row != 0 && where == at_home;
  const float slid = !is_in ? 0 : is_far_stall(number) ? door_slides : -door_slides;
  stall.door.set_position(stall.closed_door + Vec3(slid, 0, 0));
  if (stall.horse.shown() != is_in) stall.horse.show(is_in);
  stall.racing_sign.show(where == away_racing);
  stall.training_sign.show(where == away_training);
  if (shows_item_ && row == selected_horse() && !is_in) StartHorseItem();
}

void Stable::follow_selection() {
  const int stall = selected_stall();
  const bool wants_item = stall != 0 && gSelectHorseInfo == HomePanel::equipment;
  if (shows_item_ && !wants_item) EndHorseItem();
  if (stall == 0) return camera_.widen();
  const bool has_changed = std::exchange(gUpdateFocusHorse, false);
  if (wants_item) {
    if (has_changed || !shows_item_) StartHorseItem();
    return;
  }
  if (has_changed) camera_.glide_to(stall);
  camera_.move_on(HorseListF::gShowHorseList);
}

// Now and then a resting horse does something else, once. The selected one only finishes what it has begun.
void Stable::let_horses_idle() {
  for (int number = 1; number <= stalls; ++number) {
    const int row = gStableList[number];
    if (row == 0 || row > horse_count() || gHorseInStable[row] != at_home) continue;
    Stall& stall = stalls_[number];
    if (stall.action == eating) continue;
    const std::string_view plays = stall.horse.state();
    if (stall.action != resting && plays == actions[stall.action]) {
      act(stall, resting);
    } else if (plays == actions[resting] && row != selected_horse()) {
      const int drawn = Rnd_below(2000);
      if (drawn >= 1 && drawn <= idle_actions) act(stall, resting + drawn);
    }
  }
}

void Stable::act(Stall& stall, int action) {
  stall.action = action;
  stall.horse.set_parameter("StableHorse", action);
}

void Stable::show_indoors(bool on) {
  camera_.show(on);
  light_.show(on);
}

// Stall 0 holds no objects, so nothing happens there.
Object Stable::selected_stall_horse() const { return stalls_[selected_stall()].horse; }

void Stable::start_eating() {
  Stall& stall = stalls_[selected_stall()];
  stall.trough.show(true);
  act(stall, eating);
  stall.horse.play(actions[eating]);
  if (selected_stall() != 0) camera_.glide_to_trough(selected_stall());
}

void Stable::stop_eating() {
  Stall& stall = stalls_[selected_stall()];
  stall.trough.show(false);
  act(stall, resting);
  stall.horse.play(actions[resting]);
  gUpdateFocusHorse = true;
}

void Stable::StartHorseItem() {
  const int stall = selected_stall(), row = selected_horse();
  if (stall == 0) return;
  shows_item_ = true;
  const bool is_in = CheckHorseInStable(row) == at_home;
  if (item_horse_.shown() != is_in) item_horse_.show(is_in);
  ShowStableHorseName(!is_in);
  if (is_in) equip_horse(item_model_, row);
  is_in ? camera_.look_at_item_horse() : camera_.look_at_door(stall, stalls_[stall].horse.position());
  if (item_view_started) item_view_started();
}

void Stable::EndHorseItem() {
  shows_item_ = false;
  item_horse_.show(false);
  ShowStableHorseName(true);
  if (selected_stall() != 0) camera_.jump_to(selected_stall());
}

void Stable::ShowStableHorseName(bool show) {
  for (Stall& stall : stalls_) {
    stall.number_card.show(show);
    stall.name_card.show(show);
  }
}
