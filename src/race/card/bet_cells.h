// The pieces that the betting view is made of. Those that can be tapped give back where.
#pragma once
#include <string_view>

#include "core/geometry.h"
#include "engine/pictures/resources.h"
#include "rules/bets.h"

class BetCells {
 public:
  // A runner or a pair, with its odds and what is staked on it
  Rect draw_selection(Pool pool, Selection on, int left, int top, bool down) const;

  Rect draw_full_cell(int left, int top, bool down) const;                             // in the place of a pair
  Rect draw_bar_button(std::string_view label, int left, int width, bool down) const;  // in the bar below the table
  void draw_guide_arrow(int left) const;                                               // from that bar to the ticks

 private:
  void draw_runner(int runner, int left, int top, bool down) const;

  const Texture Texbtn_bet_120x56 = load_picture("btn_bet_120x56");
  const Texture Texbtn_bet_120x56_light = load_picture("btn_bet_120x56_light");
  const Texture Texbtn_bet_150x56 = load_picture("btn_bet_150x56");
  const Texture Texbtn_bet_150x56_light = load_picture("btn_bet_150x56_light");
  const Texture Texbtn_bet_right_corner = load_picture("btn_bet_right_corner");
  const Texture Texbtn_bet_WinNo = load_picture("btn_bet_120x56_tag");
  const Texture Texbtn_all_bet_150x56_arrow = load_picture("btn_all_bet_150x56_arrow");
  const Texture Texbtn_all_bet_120x40 = load_picture("btn_all_bet_120x40");
  const Texture Texicon_arrow_guide = load_picture("icon_arrow_guide");
};

namespace RaceCardF {

// A runner's number that can be ticked, in the colour of its state
Rect Draw_MultiNo(int lNo, int lLeft, int lTop, Color color, bool lMouseDown);
void Draw_DisableMultiNo(int lLeft, int lTop, int lNo);
void draw_divider(int left, int top);

Color getPayColor(float lBet);
void show_refusal(const BetRefusal& refusal);  // if there is one

}  // namespace RaceCardF
