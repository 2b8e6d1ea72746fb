#include "ranch/legend_screen.h"

#include "core/text.h"
#include "services/screenshot.h"
#include "state/legends.h"
#include "state/race_class.h"
#include "state/wallet.h"
#include "ui/frame/frame.h"
#include "ui/frame/navigation.h"
#include "ui/toolkit.h"
#include "ui/widgets/career.h"
#include "ui/widgets/table.h"

using namespace LegHorseF;
using namespace PubF;

namespace {

int selected_row() { return gNoofLegHorse > 0 && gLegHorseSelect < gLOR.size() ? gLegHorseSelect : 0; }

void draw_row(int row, float top) {
  for (int column = 1; const int count : {gLOR_WorldTopHorse[row], gLOR_TopHorse[row], gLOR_INT[row], gLOR_G1[row]})
    SetDetailArr(column++, CStr(count), 3, Colors::yellow, Align::centre);
  Draw_New_Bar_Detail(RowColor::dark, false, row == gLegHorseSelect, 0, int(top));
  draw_text(gLOR_Name[row], 8, top, 236, 56, {.color = {0.7f, 1, 0.7f, 1}, .fit = true});
}

}  // namespace

void LegendScreen::Init() {
  SoundF::Prepare_AudioChannel(2);
  if (gLegHorseSelect == 0 && gNoofLegHorse > 0 && gLOR.size() > 1) gLegHorseSelect = 1;
  for (int i = 0; i < trophies_of_a_kind; ++i) {
    lCupObject3[i] = find_object("Cup03_" + CStr(i));
    lCupObject5[i] = find_object("Cup05_" + CStr(i));
  }
}

void LegendScreen::Update() {
  SoundF::SoundPlay(1, AudBGMusic, SoundF::gBGMusicVolume, true);
  const int row = selected_row();
  horse_.show(row ? HorseOnDisplay::Look{gLOR_ID[row], gLOR_HR[row], gLOR_Hair[row]} : HorseOnDisplay::Look{});
  horse_.idle();
  for (int i = 0; i < trophies_of_a_kind; ++i) {
    lCupObject3[i].show(row && i < gLOR_WorldTopHorse[row]);
    lCupObject5[i].show(row && i < gLOR_TopHorse[row]);
  }
}

void LegendScreen::Draw_Main() {
  if (CaptureScrF::gCapScreenStatus == 0) draw_buttons();
  if (gShowLegHorseList) return draw_list();  // it would cover the sheet
  const int row = selected_row();
  if (row == 0) return draw_empty_board();
  sheet_.draw({.name = gLOR_Name[row],
               .sex = gLOR_Sex[row],
               .region = gLOR_Region[row],
               .grade = gLOR_Grade[row],
               .international_wins = gLOR_INT[row],
               .g1_wins = gLOR_G1[row],
               .results = gLOR_IntResultList[row]},
              850, 70);
}

void LegendScreen::draw_buttons() {
  Draw_TopBar();
  draw_button(ButTakePhoto, Texcamera_btn, {30, 70, 60, 60});
  draw_bar_tab(ButLegHorseList, Texbtn_race_card, 1000, {.edge = Edge::left, .lit = gShowLegHorseList});
}

void LegendScreen::draw_list() {
  constexpr int left = 690, top = 65;
  BoxF::Draw_NewBox(BoxLook::popup, 680, 60, 590, 600, false);
  ClearHeaderArr();
  SetHeaderArr(TxtF::Horse_Name, 250);
  SetHeaderArr(Tex3D_cup[3], 80, 30, 40);
  SetHeaderArr(Tex3D_cup[5], 80, 30, 40);
  SetHeaderArr(international_badge, 80);
  SetHeaderArr(g1_badge, 80);
  Draw_New_Bar_Heading(left, top);
  list_.draw(gLOR.size() - 1, draw_row);
}

void LegendScreen::MouseUp() {
  if (TopBarMouseUp()) return;
  if (ButLegHorseList.clicked(SoundF::AudClick)) gShowLegHorseList = !gShowLegHorseList;
  if (ButTakePhoto.clicked(SoundF::AudClick)) return CaptureScrF::Start_CaptureScr(Screenshot::legend_horse);
  if (const auto row = list_.tapped(SoundF::AudSelect)) {
    gShowLegHorseList = *row != gLegHorseSelect;
    gLegHorseSelect = *row;
  }
}
