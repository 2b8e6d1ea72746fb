#include "ranch/breeding/farm_list.h"

#include <algorithm>

#include "core/number.h"
#include "core/text.h"
#include "net/pump.h"
#include "rules/horses.h"
#include "state/prices.h"
#include "text/messages.h"
#include "ui/dialogs/ask.h"
#include "ui/dialogs/input_box.h"
#include "ui/toolkit.h"
#include "ui/widgets/horse_panel.h"
#include "ui/widgets/table.h"

using namespace BreedF;
using namespace PubF;
using NetProcessF::start_request;

namespace {

constexpr int most_births_of_stallion = 30, most_births_of_mare = 10;
constexpr TextLook upper_line{.size = 0.9f, .color = Colors::yellow, .align = Align::centre},
    lower_line{.size = 0.9f, .align = Align::centre};

Rect window_of(Role role) { return {role == Role::mare ? 660.f : 10.f, 105, role == Role::foal ? 870.f : 610.f, 505}; }

void declare_columns(Role role) {
  using namespace TxtF;
  ClearHeaderArr();
  SetHeaderArr(role == Role::foal ? Breed_NewHorse : role == Role::mare ? Horse_Born_1 : Horse_Born_2, 290);
  SetHeaderArr(Horse_Grade + "/" + Horse_Distance, 200);
  if (role != Role::foal) return SetHeaderArr(Breed_NoofBorn, 120);
  SetHeaderArr(Horse_Period, 180);
  SetHeaderArr("", 200);
}

void offer_births(Role role, int row) {
  gSelectAddMaxBornArrNo = row;
  ask(role == Role::mare ? TxtF::getMsg("Born_BornAddMaxMHorse", gAddMaxBornGold)
                         : TxtF::getMsg("Born_BornAddMaxFHorse", gAddMaxBornGold),
      BoxMode::items, {.second = [] { start_request("C07"); }},
      {{ItemType::close}, {ItemType::medals, gAddMaxBornGold}});
}

void send_to_race(Role, int row) {
  if (is_grown(gBHO_StartDate[row]))
    return ask(TxtF::getMsg("Born_ConfirmHorseToRace", gBHO_Name[row]), BoxMode::confirm,
               {.confirmed = [] { gShowSelectRegion = true; }});
  // While he is asked the phone may sleep, and the foal grow by itself.
  const auto hasten = [row] { is_grown(gBHO_StartDate[row]) ? send_to_race(Role::foal, row) : start_request("C08"); };
  ask(TxtF::getMsg("Born_HorseToRaceYear2", gSpeedUpAgeCoin), BoxMode::items, {.second = hasten},
      {{ItemType::close}, {ItemType::diamonds, gSpeedUpAgeCoin}});
}

void give_away(Role, int) {
  RanchF::gTransferToUserID.clear();
  ask_for_text(Input::foal_to_player, {}, {});
}

}  // namespace

FarmList::FarmList(Role role) : role_(role), herd_(herd(role)), list_(window_of(role), 60) {}

void FarmList::draw() {
  if (!herd_.is_shown) return;
  const Rect window = list_.area;
  const Rect first_row{window.x, window.y, window.width, 56};
  // No higher than it must be: the horses stand behind it.
  const float height = std::min(68 + 60 * float(std::max<std::size_t>(herd_.rows.size(), 1)), 580.f);
  BoxF::Draw_NewBox(Color{0.5f, 0.5f, 0.5f, 0.5f}, window.x - 10, 45, window.width + 20, height, false);
  declare_columns(role_);
  Draw_New_Bar_Heading(int(window.x), 50);
  list_.position = herd_.scrolled;
  if (herd_.rows.empty()) draw_empty(first_row);
  list_.draw(
      int(herd_.rows.size()), [&](int line, float top) { draw_row(herd_.rows[line - 1], int(top)); }, "");
  herd_.scrolled = list_.position;
}

void FarmList::draw_row(int row, int top) {
  const bool is_foal = role_ == Role::foal;
  const std::string style = Left(gBHO_BRunningMethod[row], 1);
  const int born = gBHO_Born[row], shortest = gBHO_MinDistance[row], longest = gBHO_MaxDistance[row];
  Draw_New_Bar_Detail(RowColor::dark, false, row == herd_.selection, 0, top);
  const int name_left = is_foal && gBHO_New[row] == 1 ? 36 : 0;
  if (name_left != 0) DrawF::DrawSimpleTexture(TexML_new, 4, float(top + 14), 36, 27);
  DrawHorseInfo(name_left, top, 290 - name_left, 56, Colors::white, gBHO_Name[row], to_int(Val(style)), style,
                gBHO_Sex[row], gBHO_HR[row], 0);
  DrawHorseStarDistance(290, top, 200, 56, Colors::white, gBHO_Grade[row], gBHO_GradePer[row], born, shortest, longest);
  if (!is_foal) return draw_births(row, float(top));
  DrawHorseChamp(444, top + 23, born, shortest, longest);
  draw_growth(row, float(top));
}

void FarmList::draw_births(int row, float top) {
  const int limit = gBHO_NoofMaxBorn[row];
  const bool is_mare = role_ == Role::mare;
  const std::string births = CStr(gBHO_NoofBorn[row]) + (limit != 0 || is_mare ? "/" + CStr(limit) : "");
  draw_text(births, 490, top + 2, 120, 28, upper_line);
  draw_text("G=" + CStr(gBHO_NoofBornGen[row]), 490, top + 28, 120, 28, lower_line);
  if (limit == 0 || limit >= (is_mare ? most_births_of_mare : most_births_of_stallion)) return;
  draw_button(ButAddAge[row], Texbtn_add, {575, top + 3, 30, 30}, {.reach = {490, top, 120, 60}});
}

void FarmList::draw_growth(int row, float top) {
  draw_text(getNewHorseAge(gBHO_StartDate[row]), 490, top + 2, 180, 28, upper_line);
  draw_text(getPeriod(gBHO_Period[row]), 490, top + 28, 180, 28, lower_line);
  if (gShowHorseDetail == Detail::skills) return;  // that sheet lies over the buttons
  draw_tab(ButToRace[row], Texbtn_send_to_race, {690, top + 3, 70, 50}, {.disabled = !is_grown(gBHO_StartDate[row])});
  draw_tab(ButToFriend[row], Texbtn_send_to_friend, {780, top + 3, 70, 50});
}

bool FarmList::tap() {
  struct Offer {
    const Buttons& buttons;
    void (*make)(Role, int row);
  };
  for (const Offer& offer : {Offer{ButToRace, send_to_race}, {ButToFriend, give_away}, {ButAddAge, offer_births}}) {
    const auto row = offer.buttons.clicked(SoundF::AudSelect);
    if (!row) continue;
    herd_.selection = *row;
    offer.make(role_, *row);
    return true;
  }
  const auto line = list_.tapped(SoundF::AudSelect);
  if (line) herd_.selection = herd_.rows.at(*line - 1);
  return line.has_value();
}
