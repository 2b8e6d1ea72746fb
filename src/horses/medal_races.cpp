#include "horses/medal_races.h"

#include <algorithm>

#include "horses/entry.h"
#include "horses/race_plate.h"
#include "rules/entry_check.h"
#include "rules/horse_store.h"
#include "state/jockeys.h"
#include "state/limits.h"
#include "state/race_class.h"
#include "state/race_table.h"
#include "text/times.h"
#include "ui/toolkit.h"
#include "ui/widgets/marks.h"
#include "ui/widgets/race_panel.h"
#include "ui/widgets/table.h"

using namespace PubF;
using namespace RaceF;

namespace HorseListF {
namespace {

enum View { runners = 1, prizes };
constexpr int full_field = Limit::medal_runners, line_height = 125, bar_height = 55;

// These outlast the popup.
int gField_GoldChamp_Condition = runners;
ScrollView plates{plates_window};

int class_of(int race) { return gRaceClass[gFCR_Region[race]][gFCR_RAC_No[race]]; }

// Fees and prizes are sent in three currencies, of which the first that is not 0 counts.
struct Amount {
  int value = 0;
  Texture icon{};
  Color color{};
};
Amount first_of(std::initializer_list<Amount> amounts) {
  const auto found = std::ranges::find_if(amounts, [](const Amount& amount) { return amount.value != 0; });
  return found == amounts.end() ? Amount{} : *found;
}
Amount prize(int gold, int coin, int credits) {
  return first_of({{gold, Texicon_gold_tag, Colors::yellow},
                   {coin, Texicon_diamond, {0.4f, 0.9f, 0.9f, 1}},
                   {credits, Texicon_coin, Colors::white}});
}

void draw_prizes(int race, int top) {
  DrawF::DrawSimpleTexture(TexPT_icon_First, 450, top + 63, 40, 28);
  DrawF::DrawSimpleTexture(TexPT_icon_Second, 513, top + 61, 40, 28);
  DrawF::DrawSimpleTexture(TexPT_icon_Third, 513, top + 86, 40, 28);
  const auto write = [](const Amount& amount, float left, float line, float width, int align) {
    if (amount.value != 0)
      draw_text(CStr(amount.value), left, line, width, 28,
                {.size = 0.9f, .color = amount.color, .align = align, .fit = true});
  };
  const Amount first = prize(gFCR_FirstGold[race], gFCR_FirstCoin[race], gFCR_FirstCredits[race]);
  const float width = gFCR_FirstGold[race] != 0 ? 60 : 40;
  DrawF::DrawSimpleTexture(first.icon, 402 - width / 2, top + 70, width, 36);
  write(first, 435, top + 86, 70, Align::centre);
  write(prize(gFCR_SecondGold[race], gFCR_SecondCoin[race], gFCR_SecondCredits[race]), 558, top + 61, 38, Align::left);
  write(prize(gFCR_ThirdGold[race], gFCR_ThirdCoin[race], gFCR_ThirdCredits[race]), 558, top + 86, 38, Align::left);
}

void draw_runners(int race, int top) {
  const int entered = gFCR_NoofRegister[race];
  DrawF::DrawSimpleTexture(TexPT_User_icon, 390, top + 66, 25, 25);
  draw_text(CStr(entered) + "/" + CStr(full_field), 375, top + 88, 60, 28,
            {.size = 0.9f, .color = entered == full_field ? Colors::yellow : Colors::white, .align = Align::centre});
  if (gFCR_Status[race] != MedalRace::open) return;
  if (const std::string left = TimeStrFromSec(gFCR_EndDate[race]); left != "00:00:00")
    draw_text(left, 448, top + 60, 140, 56, {.color = Colors::yellow, .align = Align::centre, .fit = true});
}

void draw_remark(std::string_view text, Color color, int top, int height) {
  draw_text(text, 442, top, 150, height, {.size = 0.95f, .color = color, .align = Align::centre, .fit = true});
}

}  // namespace

void MedalRaces::draw() {
  const int count = gFCR.size() - 1;
  if (count < 1) return;
  draw_heading();
  int open_races = 0;
  while (open_races < count && gFCR_Status[gFCR_SortNo[open_races + 1]] == MedalRace::open) ++open_races;
  const auto top_of = [&](int line) { return line_height * (line - 1) + (line > open_races ? bar_height : 0); };

  plates.draw(top_of(count) + line_height, [&] {
    if (open_races < count)
      BoxF::Draw_NewBar(Color{0, 0.2f, 0, 0.9f}, 0, line_height * open_races, 600, 50, TxtF::GoldChampFinishRace,
                        Colors::white, Align::centre);
    const int first = std::max(int(plates.position) / line_height, 1), last = std::min(first + 6, count);
    for (int line = first; line <= last; ++line) {
      if (!plates.shows(top_of(line), plate_height)) continue;
      plates.holds(top_of(line), gFCR_No[gFCR_SortNo[line]]);
      draw_race(gFCR_SortNo[line], top_of(line));
    }
  });
}

void MedalRaces::draw_heading() {
  ClearHeaderArr();
  SetHeaderArr(TxtF::GoldChampRaceInfo, 300);
  SetHeaderArr("", 240);
  Draw_New_Bar_Heading(list_left + 719, list_top + 5);
  ButField_GoldChamp_Condition.draw(
      gField_GoldChamp_Condition == runners ? TxtF::GoldChampNoofRegister : TxtF::GoldChampPrize, 1, list_left + 719,
      switch_top);
  draw_help_button(ButGoldChampHelp, gGoldChampHelpShrink);
}

void MedalRaces::draw_race(int race, int top) {
  const int region = gFCR_Region[race], slot = gFCR_RAC_No[race], horse = MainScrF::selected_horse();
  const bool is_entered = horse != 0 && gHORRegisterFCR_No[horse] == gFCR_No[race];
  {
    const DrawF::Tint tint({0, 0, 0, 0.7f});
    DrawF::DrawSimpleTexture(Texsign_up_box_bg, 0, top);
  }
  draw_plate_frame(region, slot, top, plate_height, is_entered);
  DrawFlag(region, 4, top + 10, 50, 40);
  Draw_Class(gRaceInt[region][slot], class_of(race), 0, top + 63, 58, 42);
  draw_text("No. " + CStr(gFCR_No[race]), 65, top + 4, 300, 28, {.size = 0.85f, .color = {1, 1, 1, 0.7f}});
  draw_text(gRaceDesc[region][slot], 65, top + 29, is_entered ? 300 : 375, 28, {.size = {1, 0.95f}, .fit = true});
  DrawGoldRace(58, top + 58, region, slot, gFCR_Weather[race]);
  gField_GoldChamp_Condition == runners ? draw_runners(race, top) : draw_prizes(race, top);
  if (horse != 0) draw_entry(race, horse, top);
  if (is_entered) draw_stamp(366, top + 4);
}

void MedalRaces::draw_entry(int race, int horse, int top) {
  const int status = gFCR_Status[race];
  if (status == MedalRace::closed)
    draw_text_button(ButFCR_Register[race], "", {448, top + 5, 140},
                     {.color = {0, 0.5f, 0, 0.9f}, .icon = Texicon_racecourse_img});
  if (status == MedalRace::cancelled) draw_remark(TxtF::GoldChampRaceCancel, Colors::white, top + 2, 56);
  if (status != MedalRace::open) return;
  if (gHORRegisterFCR_No[horse] == gFCR_No[race]) {
    draw_remark(TxtF::RaceINT_Registered, Colors::yellow, top + 4, 32);
    return draw_remark(JockeyF::gJOCName[gHORRegisterFCRJOC_ID[horse]], Colors::yellow, top + 33, 24);
  }
  if (gHORRegisterFCR_No[horse] != 0) return;
  if (gFCR_NoofRegister[race] >= full_field)
    return draw_remark(TxtF::GoldChampRegisterFull, Colors::yellow, top + 2, 56);
  if (getGoldChampRegisterHorse(gFCR_No[race]) < gFCR_MaxRegisterUser) draw_price(race, horse, top);
}

// For a horse of the wrong class the button is grey, and a tap explains why.
void MedalRaces::draw_price(int race, int horse, int top) {
  const Amount price = first_of({{gFCR_RegisterCoin[race], Texicon_diamond, {0.1f, 0.1f, 0.8f, 1}},
                                 {gFCR_RegisterGold[race], Texicon_gold_tag, orange_ground},
                                 {gFCR_RegisterActionPoint[race], Texicon_energy, {0, 0.5f, 0, 0.9f}}});
  if (price.value == 0 || class_of(race) > RaceClass::g1) return;
  const bool fits = fits_medal_race(horse, class_of(race));
  const DrawF::Tint tint(fits ? gDefaultColor : Colors::grey);
  draw_text_button(ButFCR_Register[race], CStr(price.value), {448, top + 5, 140},
                   {.color = fits ? price.color : Color{0.2f, 0.2f, 0.2f, 1},
                    .ink = fits ? Colors::white : Colors::grey,
                    .icon = price.icon});
}

void MedalRaces::tap() {
  ButField_GoldChamp_Condition.turn(gField_GoldChamp_Condition, prizes, SoundF::AudClose);
  if (const auto race = ButFCR_Register.clicked(SoundF::AudSelect)) choose_medal_race(*race);
  if (ButGoldChampHelp.clicked(SoundF::AudSelect)) open_dialog = Dialog::medal_help;
}

}  // namespace HorseListF
