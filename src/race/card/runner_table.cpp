#include "race/card/runner_table.h"

#include <algorithm>
#include <string>

#include "core/text.h"
#include "panels/runner_numbers.h"
#include "race/calendar/open_race.h"
#include "race/card/race_start.h"
#include "race/card/runner_cells.h"
#include "state/card_replies.h"
#include "state/views.h"
#include "ui/base/hooks/ranch.h"
#include "ui/toolkit.h"
#include "ui/widgets/table.h"

using namespace PubF;
using namespace RaceCardF;
using namespace RaceF;

namespace {

enum TableColumn { number_column, horse_column, draw_column, form_column, fourth_column, fifth_column };
constexpr int table_left = 20, table_top = 55;

RunnerTable::Choices players_choices{1, parents_cell, 1};  // they last for the whole run
RunnerTable::Choices medal_choices{weights_cell, 1, 1};    // no arrows change them

bool is_betting() { return gRaceCardInfo == CardView::betting; }

const CellKind& chosen(std::span<const CellKind> kinds, int choice) { return kinds[choice - 1]; }

}  // namespace

RunnerTable::RunnerTable() : choices_(is_medal_race() ? medal_choices : players_choices) {}

void RunnerTable::scroll_to(int runner) {
  constexpr int whole_rows = 8;
  list_.position = list_.top_of(std::max(runner - whole_rows, 0) + 1);
}

void RunnerTable::Draw_RaceCard() {
  BoxF::Draw_NewBox(Color{0.5f, 0.5f, 0.5f, 0.5f}, 10, 50, 1260, 570, false);
  draw_headings();
  list_.draw(RunV::gNoofRacingHorse, [&](int runner, float top) { draw_row(runner, int(top)); });
  if (is_betting()) bets_.draw_bar_and_lines();
}

void RunnerTable::draw_headings() {
  const std::string_view form = chosen(form_cells, choices_.gField_Fit_Weight).title,
                         stable = chosen(stable_cells, choices_.gField_HosreSkill_Train).title,
                         owner = chosen(owner_cells, choices_.gField_User_Group).title;
  const bool plain = is_medal_race();
  ClearHeaderArr();
  SetHeaderArr(TxtF::Race_HorseNo, 60);
  SetHeaderArr(TxtF::Horse_Name, 300);
  SetHeaderArr(TxtF::Race_DrawNo, 60);
  SetHeaderArr(plain ? form : "", 200);
  SetHeaderArr(plain ? stable : "", is_betting() ? 142 : 250);
  SetHeaderArr(plain ? owner : "", is_betting() ? 464 : 360);
  Draw_New_Bar_Heading(table_left, table_top);
  if (plain) return;
  ButField_Fit_Weight.draw(form, form_column, table_left, table_top + 5);
  fourth_heading_.draw(is_betting() ? single_pool_title() : std::string(stable), fourth_column, table_left,
                       table_top + 5);
  fifth_heading_.draw(is_betting() ? combination_title() : std::string(owner), fifth_column, table_left, table_top + 5);
}

void RunnerTable::draw_row(int runner, int top) {
  const auto cell = [&](int column) { return RunnerCell{runner, gHeaderLeft[column], top, gHeaderWidth[column]}; };
  SetDetailArr(draw_column, CStr(gRAC_DrawNo[runner]), 3, Align::centre);
  Draw_New_Bar_Detail(RowColor::dark, false, is_betting() && runner == gSelectRaceHorseNo, form_column, 0, top);
  Draw_HorseNo((gHeaderWidth[number_column] - TexMM_tag.width()) / 2, top + 12, runner);
  draw_horse_cell(cell(horse_column));
  chosen(form_cells, choices_.gField_Fit_Weight).draw(cell(form_column));

  if (is_betting()) {
    if (runner != gSelectRaceHorseNo)
      ButSelectHorse[runner] = DrawF::touchable({0, float(top), float(gHeaderLeft[fourth_column]), 60});
    return bets_.draw_cells(runner, gHeaderLeft[fourth_column] + 10, gHeaderLeft[fifth_column] + 10, top);
  }
  chosen(stable_cells, choices_.gField_HosreSkill_Train).draw(cell(fourth_column));
  chosen(owner_cells, choices_.gField_User_Group).draw(cell(fifth_column));
  if (choices_.gField_HosreSkill_Train == parents_cell && gRAC_HOR_NoofBornGen[runner] != 0)
    draw_button(ButBreedInfo[runner], Texbtn_blood, {gHeaderLeft[fifth_column] - 53, top + 9, 50, 40});
}

void RunnerTable::MouseUp() {
  if (ButField_Fit_Weight.turn(choices_.gField_Fit_Weight, int(form_cells.size()), SoundF::AudClose)) return;
  is_betting() ? tap_betting() : tap_runners();
}

void RunnerTable::tap_runners() {
  if (fourth_heading_.turn(choices_.gField_HosreSkill_Train, int(stable_cells.size()), SoundF::AudClose)) return;
  if (fifth_heading_.turn(choices_.gField_User_Group, int(owner_cells.size()), SoundF::AudClose)) return;
  if (const auto runner = ButBreedInfo.clicked(SoundF::AudSelect))
    BreedInfoF::show_race_horse(gRAC_HOR_ID[*runner], gRAC_HOR_HHCNo[*runner]);
}

void RunnerTable::tap_betting() {
  if (fourth_heading_.turn(gField_Win_Place, 2, SoundF::AudClose) ||
      fifth_heading_.turn(gField_Q_PQ_SQ_T, BetPanel::behind_last - 1, SoundF::AudClose))
    return;
  if (const auto runner = ButSelectHorse.clicked(SoundF::AudClick))
    gSelectRaceHorseNo = *runner;
  else if (gBetOpen)
    bets_.MouseUp();
}
