#include "ranch/ranch_screen.h"

#include <algorithm>

#include "net/pump.h"
#include "net/refusals.h"
#include "net/renewal.h"
#include "rules/player.h"
#include "state/career.h"
#include "state/identity.h"
#include "state/limits.h"
#include "state/notices.h"
#include "state/prices.h"
#include "state/race_table.h"
#include "state/wallet.h"
#include "ui/base/hooks/services.h"
#include "ui/dialogs/input_box.h"
#include "ui/frame/frame.h"
#include "ui/frame/navigation.h"
#include "ui/toolkit.h"
#include "ui/widgets/badges.h"

using namespace PubF;
using namespace RanchF;

namespace {

bool fills_first_stable() { return gNewUser >= Lesson::has_bought && gNewUser <= Lesson::stable_third; }
bool learns_to_stable() { return fills_first_stable() || gNewUser == Lesson::way_to_ranch; }

constexpr int most_stars = 6;

bool has_selection() { return gRanchSelect >= 1 && gRanchSelect < gRanch.size(); }
bool has_ranch() { return CheckRegionOpenRanch(gUserRegion); }
bool has_list() { return has_ranch() && gURG_RanchHorse > 0; }
bool can_act() { return has_list() && has_selection() && !gRanchLines.empty(); }
// The mission that leads here counts horses of five stars: without one that can go, another would go for nothing.
bool select_five_stars() {
  const auto line = std::ranges::find_if(
      gRanchLines, [](const Line& one) { return gRanchGrade[one.row] >= 5 && !is_at_auction(one.row); });
  if (line == gRanchLines.end()) return false;
  HighlightRanchNo(line->place);
  return true;
}
bool must_stay() { return gRanchNotTransfer[gRanchSelect] == 1; }

HorseOnDisplay::Look selected_look() {
  if (!has_selection() || gURG_RanchHorse <= 0) return {};
  const int row = gRanchSelect;
  return {gRanchID[row], gRanchHR[row], gRanchHair[row], gRanchHorseRotY[row], gRanchHorseHeadHD[row]};
}

void draw_button(Button& button, Texture picture, float top, bool disabled = false) {
  draw_tab(button, picture, {1210, top, 70, 50}, {.disabled = disabled});
}

void keep_up_to_date() {
  if (gNewUser == 0) renew(RaceF::gRaceList_Fresh, "R09");  // the contests that it marks
  const bool came_half_way = !gRanchListConnected && !gRanchListConnected.has_ended();
  if (has_ranch() && came_half_way) renew(gRanchListConnected, "C01");
}

void give_away() {
  if (must_stay()) return show_message("RanchTransfer_FirstHorseCannot");
  gTransferToUserID.clear();
  ask_for_text(Input::horse_to_player, {}, {});
}

}  // namespace

void RanchScreen::Init() {
  const auto pointer = Guide::point_at(ButToStable, Hint::left, TxtF::But_RanchToRace);
  // A lesson whose horse cannot go could never end: then all may be tapped.
  const auto allows = [this] {
    return ButToStable.touched() || !can_act() || is_at_auction(gRanchSelect) || gRanchScreen != RanchView::list;
  };
  guide_ = {{Lesson::has_bought, pointer, allows},
            {Lesson::stable_second, pointer, allows},
            {Lesson::stable_third, pointer, allows},
            {Lesson::way_to_ranch, pointer, allows}};
  SoundF::Prepare_AudioChannel(2);
  // A dialog that was left open by a way back to the start has lost its horses.
  if (gRanchScreen == RanchView::combination || gRanchScreen == RanchView::flight) gRanchScreen = RanchView::list;
  if (!has_ranch()) gRanchScreen = RanchView::open_region;  // he has come here by the map
  if (gNewUser == Lesson::go_on_to_ranch) gNewUser = Lesson::has_bought;
  if (fills_first_stable()) {  // a filter that the player before has left must not hide his horses
    gRanchSortIsOff = {};
    FillerFunc();
  }
  if (gNewUser == Lesson::has_bought) {
    gRanchScrollPos = 0;
    show_message("NewUser_SeeHorse");
  }
  if (gNewUser == Lesson::way_to_ranch && !(can_act() && select_five_stars())) gNewUser = 0;
}

void RanchScreen::Update() {
  if (!gSystemProcessing) keep_up_to_date();
  SoundF::SoundPlay(1, AudBGMusic, SoundF::gBGMusicVolume, true);
  if (gRanchScreen == RanchView::list && back_pressed()) LoadingBoxF::BackScene(1);
  horse_.show(selected_look());
  horse_.idle();
}

void RanchScreen::Draw_Main() {
  Draw_SideBar();
  Draw_TopBar();
  table_.draw();
  if (has_list() && lShowFiller) filter_.draw();
  if (has_ranch()) draw_buttons();
  switch (gRanchScreen) {
    case RanchView::combination: return combination_.draw();
    case RanchView::stable_full:
      return stall_offer_.draw(Texbuy_stable, TxtF::Horse_FullSpace1, TxtF::Horse_FullSpace2, gHorseAddSpaceGold);
    case RanchView::open_region: return region_offer_.draw();
    case RanchView::flight: return flight_.draw();
  }
  guide_.draw();
}

void RanchScreen::draw_buttons() {
  const bool filters = lShowFiller || std::ranges::count(gRanchSortIsOff, true) > 0;
  draw_tab(ButRanchFiller, Texbtn_filter, {1210, 90, 70, 50}, {.lit = filters});
  const bool has_actions = gRanch.size() > 1;  // they stay, greyed, while the filter hides every horse
  if (has_actions) draw_actions();
  if (gURG_NewHorse > 0) draw_arrivals(has_actions ? 570 : 170);
}

void RanchScreen::draw_actions() {
  const bool idle = !can_act();
  draw_tab(ButToStable, Texbtn_send_to_race, {1210, 170, 70, 50}, {.pulses = learns_to_stable(), .disabled = idle});
  draw_button(ButToPlayer, Texbtn_send_to_friend, 250, idle || must_stay());
  draw_button(ButToRegion, Texbtn_send_to_earth, 330, idle);
  draw_button(ButCombine, Texbtn_send_to_mix, 410, idle);
  draw_button(ButRetire, Texbtn_send_to_delete, 490, idle);
}

void RanchScreen::draw_arrivals(float top) {
  draw_button(ButNewHorse, Texbtn_pasture, top);
  DrawF::DrawSimpleTexture(TexML_new, 1237, top + 8, 40, 40);
  DrawF::DrawQty(gURG_NewHorse, 1205, int(top) - 10);
}

bool RanchScreen::CheckNewUserButton() { return guide_.allows_tap(); }

void RanchScreen::MouseUp() {
  switch (gRanchScreen) {
    case RanchView::list: return tap_list();
    case RanchView::combination: return combination_.tap();
    case RanchView::stable_full: return tap_stall_offer();
    case RanchView::flight: return flight_.tap();
    case RanchView::open_region:
      if (region_offer_.tap()) gRanchScreen = RanchView::list;
  }
}

void RanchScreen::tap_list() {
  if (TopBarMouseUp()) return;
  if (ButRanchFiller.clicked(SoundF::AudClick)) lShowFiller = !lShowFiller;
  if ((can_act() && tap_action()) || filter_.tap() || table_.tap_heading()) return;
  if (ButNewHorse.clicked(SoundF::AudSelect)) return NetProcessF::start_request("C02");
  table_.tap_row();
}

bool RanchScreen::tap_action() {
  const std::pair<const Button&, std::function<void()>> actions[] = {{ButToStable, [this] { send_to_stable(); }},
                                                                     {ButCombine, [this] { combine(); }},
                                                                     {ButToPlayer, give_away},
                                                                     {ButToRegion, Flight::open},
                                                                     {ButRetire, [this] { retire(); }}};
  for (const auto& [button, act] : actions) {
    if (!button.clicked(SoundF::AudClick)) continue;
    constexpr int he_stays_here = 1;  // the server tells the same, and then he has to log in again
    is_at_auction(gRanchSelect) ? show_message("Ranch_HorseBid", he_stays_here) : act();
    return true;
  }
  return false;
}

void RanchScreen::tap_stall_offer() {
  if (stall_offer_.ButClose.clicked(SoundF::AudSelect)) gRanchScreen = RanchView::list;
  if (!stall_offer_.ButAddSpace.clicked(SoundF::AudSelect)) return;
  gGold < gHorseAddSpaceGold ? MsgBoxF::NoGold() : NetProcessF::start_request("H04");
}

void RanchScreen::send_to_stable() {
  if (gNewUser == Lesson::has_bought) FlurryF::Flurry_logEvent("New0061-RanchToRace");
  if (gNewUser == Lesson::way_to_ranch) gNewUser = 0;
  if (gURG_Horse < gURG_MaxHorse || gRanchCoinChamp_Count[gRanchSelect] != 0)
    return ask(TxtF::getMsg("Ranch_ConfirmHorseToRace", gRanchName[gRanchSelect]), BoxMode::confirm,
               {.confirmed = [] { NetProcessF::start_request("B08"); }});
  if (gURG_MaxHorse >= Limit::stalls) return show_message("Horse_SpaceFull");
  gRanchScreen = RanchView::stable_full;
}

void RanchScreen::combine() {
  gRanchGrade[gRanchSelect] == most_stars ? show_message("Ranch_Combine6Star") : combination_.open();
}

void RanchScreen::retire() {
  ask(TxtF::getMsg("Ranch_ConfirmRetire", gRanchName[gRanchSelect]), BoxMode::confirm,
      {.confirmed = [] { NetProcessF::start_request("B04"); }});
}
