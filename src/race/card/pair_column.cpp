#include "race/card/pair_column.h"

#include "state/badge_colors.h"
#include "text/labels.h"

using namespace RaceCardF;

Selection PairColumn::pair_with(int runner) const {
  return place_ == 1 ? pair_in(pool_, gSelectRaceHorseNo, runner) : pair_in(pool_, runner, gSelectRaceHorseNo);
}

void PairColumn::draw_row(const BetCells& cells, int runner, int left, int top) {
  left += offset_;
  if (runner != gSelectRaceHorseNo)
    cells.draw_selection(ButBet[runner], pool_, pair_with(runner), left, top);
  else if (gBetOpen)
    cells.draw_full_cell(ButFull, left, top);
  draw_divider(left + 159, top);
  if (!has_ticks()) return;

  Button& tick = ButMultiBetNo[runner];
  if (gBetOpen)
    Draw_MultiNo(tick, runner, left + 161, top + 1, ticked_[runner] ? gBetColor8 : gBetColor0);
  else
    Draw_DisableMultiNo(left + 160, top, runner);
  if (pool_ != Pool::quinella_place) draw_divider(left + 219, top);
}

void PairColumn::draw_bar(const BetCells& cells) {
  if (!has_ticks()) return;
  cells.draw_bar_button(ButMultiBet, TxtF::Race_MultiBet, 793 + offset_, 150);
  cells.draw_guide_arrow(943 + offset_);
}

void PairColumn::MouseUp() {
  if (ButFull.clicked(SoundF::AudCredits)) return show_refusal(BetFullCredits(pool_, gSelectRaceHorseNo, place_));
  if (ButMultiBet.clicked(SoundF::AudCredits)) return show_refusal(BetMultiCredits(pool_, ticked_));
  if (const auto runner = ButBet.clicked(SoundF::AudCredits))
    return show_refusal(BetCredits(pool_, pair_with(*runner)));
  if (const auto runner = ButMultiBetNo.clicked(SoundF::AudSelect)) ticked_[*runner] = !ticked_[*runner];
}
