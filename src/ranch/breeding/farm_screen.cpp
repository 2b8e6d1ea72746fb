#include "ranch/breeding/farm_screen.h"

#include <algorithm>
#include <utility>

#include "core/text.h"
#include "engine/engine.h"
#include "net/pump.h"
#include "net/renewal.h"
#include "panels/farm_offer.h"
#include "ranch/breeding/pedigree.h"
#include "ranch/breeding/skill_sheet.h"
#include "state/open.h"
#include "state/race_table.h"
#include "text/messages.h"
#include "ui/frame/frame.h"
#include "ui/frame/navigation.h"
#include "ui/toolkit.h"

using namespace BreedF;
using namespace PubF;

namespace {

constexpr float buttons_top = 626;
constexpr Color green{0.078f, 0.514f, 0.216f, 1}, navy{0.055f, 0.267f, 0.541f, 1}, orange{0.925f, 0.267f, 0.125f, 1},
    blue{0.125f, 0.467f, 0.925f, 1};

void draw_action(Button& button, std::string_view caption, float left, Color color, bool lit = false) {
  draw_text_button(button, caption, {left, buttons_top, 150}, {.color = color, .lit = lit});
}

void toggle(Detail detail) { gShowHorseDetail = gShowHorseDetail == detail ? Detail::none : detail; }

void DeleteBreedHorseProcess() {
  ask(TxtF::getMsg("Ranch_ConfirmRetire", gBHO_Name[row_in_front()]), BoxMode::confirm,
      {.confirmed = [] { NetProcessF::start_request("B14"); }});
}

}  // namespace

void FarmScreen::Init() {
  SoundF::Prepare_AudioChannel(2);
  UpdateSelectHorseArrNo();
  gSelectRegion = 0;
  gShowSelectRegion = false;  // the foal that it asked about may be gone
}

void FarmScreen::Update() {
  if (std::exchange(gBreedAnimationStart, false)) film_.start();
  forget_destination();
  show_horses();
  if (film_.runs()) return back_pressed() ? film_.end() : film_.update(Engine::delta());
  if (!gSystemProcessing) renew(RaceF::gRaceList_Fresh, "R09");  // the contests that it marks
  SoundF::SoundPlay(1, AudBGMusic, SoundF::gBGMusicVolume, true);
  if (!back_pressed()) return;
  if (!Destination::is_open()) return LoadingBoxF::BackScene(1);
  gShowSelectRegion = false;
}

// It was chosen for the foal that was selected then.
void FarmScreen::forget_destination() {
  const std::int64_t foal = id_of(selected(Role::foal));
  if (std::exchange(foal_, foal) != foal) gSelectRegion = 0;
}

// Beside its own list. When both are open, that is where the other's horse would stand.
HorseOnDisplay& FarmScreen::display_of(Role role) {
  if (role == Role::foal || !shows_pair()) return horses_[std::size_t(role)];
  return horses_[std::size_t(role == Role::mare ? Role::stallion : Role::mare)];
}

void FarmScreen::show_horses() {
  for (const Role role : roles) {
    HorseOnDisplay& horse = display_of(role);
    const int row = herd(role).is_shown && !film_.runs() ? selected(role) : 0;
    horse.show(row == 0 ? HorseOnDisplay::Look{}
                        : HorseOnDisplay::Look{.id = gBHO_ID[row],
                                               .coat = std::max(gBHO_HR[row], 1),
                                               .mane = gBHO_Hair[row],
                                               .made_coat = coat_of(row)});
    horse.idle();
  }
}

void FarmScreen::Draw_Main() {
  if (film_.runs()) {
    // A tap anywhere goes on; the button says so. It stands where a tap too many buys nothing.
    draw_text_button(ButNext, TxtF::But_Next, {1070, 560, 190}, {.ground = Ground::gold});
    ButBreedAnimationClose = DrawF::touchable({0, 0, 1280, 720});
    return;
  }
  follow_rows();                           // the horse list, too, sends horses here
  if (BreedInfoF::gShowBreedInfo) return;  // it fills the screen: lists beneath it would only shimmer through
  const bool has_dialog = Destination::is_open();
  if (!has_dialog) draw_bars();
  draw_tabs();
  draw_actions();
  for (FarmList& list : lists_) list.draw();
  if (std::ranges::none_of(roles, [](Role role) { return herd(role).is_shown || !herd(role).rows.empty(); }))
    draw_empty_board();
  draw_detail();
  if (!has_dialog) return;
  cover_buttons();
  draw_bars();
  destination_.draw();
}

void FarmScreen::draw_bars() {
  if (CaptureScrF::gCapScreenStatus != 0) return;
  Draw_TopBar();
  draw_bar_tab(Butbtn_pasture_add, Texbtn_pasture_add, 1100, {.edge = Edge::left});
}

void FarmScreen::draw_tabs() {
  const std::pair<Texture, Color> looks[] = {{Texicon_horse_stand_male, gColorBorn2},
                                             {Texicon_horse_stand_female, gColorBorn1},
                                             {Texicon_horse_stand_baby, gColorBornNew}};
  for (int tab = 0; const auto& [icon, color] : looks) {
    const Herd& horses = herd(roles[tab]);
    draw_text_button(ButTab[tab], CStr(horses.rows.size()), {float(20 + 150 * tab), buttons_top, 130},
                     {.color = color, .ink = Colors::black, .icon = icon, .lit = horses.is_shown});
    ++tab;
  }
  DrawF::Draw_Line(Divider::upright, 480, 624, 48, {0.6f, 0.6f, 0.6f, 0.8f});
}

void FarmScreen::draw_actions() {
  if (row_in_front() == 0) return;
  if (shows_pair()) {
    if (selected(Role::stallion)) draw_action(ButHorseBorn, TxtF::Retire_Breed_Breed, 510, orange);
    return;
  }
  const bool has_record = !gShowBornNewHorseList;
  const float left = has_record ? 680 : 510;
  if (has_record) draw_action(ButHorseRecord, TxtF::HorseList_Record, 510, green, gShowHorseDetail == Detail::record);
  draw_action(ButHorseSkill, TxtF::HorseList_Skill, left, navy, gShowHorseDetail == Detail::skills);
  draw_action(ButHorseBreed, TxtF::Breed_FM, left + 170, orange);
  draw_action(ButHorseRetire, TxtF::HorseList_Retire, 1110, blue);
}

void FarmScreen::draw_detail() {
  const int row = row_in_front();
  if (row == 0 || shows_pair() || gShowHorseDetail == Detail::none) return;
  if (gShowHorseDetail == Detail::skills) return draw_skill_sheet(row, gShowBornMHorseList ? 10 : 680);
  record_.draw({.name = gBHO_Name[row],
                .sex = gBHO_Sex[row],
                .region = gBHO_Region[row],
                .grade = gBHO_Grade[row],
                .grade_percent = gBHO_GradePer[row],
                .international_wins = gBHO_INT[row],
                .g1_wins = gBHO_G1[row],
                .results = gBHO_IntResultList[row]},
               gShowBornMHorseList ? 10 : 860, 45);
}

void FarmScreen::MouseUp() {
  if (film_.runs()) {
    if (!ButBreedAnimationClose.clicked()) return;
    film_.end();
    return SoundF::play(SoundF::AudClick);
  }
  if (TopBarMouseUp()) return;
  if (Destination::is_open()) return destination_.tap();
  if (Butbtn_pasture_add.clicked(SoundF::AudClick)) return offer_farm_places(TxtF::getMsg("Breed_FullAddSpace1"));
  if (const auto tab = ButTab.clicked(SoundF::AudClick)) return toggle_list(roles[*tab]);
  if (tap_action()) return;
  for (FarmList& list : lists_)
    if (list.tap()) return;
}

bool FarmScreen::tap_action() {
  if (ButHorseBorn.clicked(SoundF::AudClick))
    BreedInfoF::show_pair(selected(Role::stallion), selected(Role::mare));
  else if (ButHorseRecord.clicked(SoundF::AudClick))
    toggle(Detail::record);
  else if (ButHorseSkill.clicked(SoundF::AudClick))
    toggle(Detail::skills);
  else if (ButHorseBreed.clicked(SoundF::AudClick))
    BreedInfoF::show_farm_horse(row_in_front());
  else if (ButHorseRetire.clicked(SoundF::AudClick))
    DeleteBreedHorseProcess();
  else
    return false;
  return true;
}
