// The pieces that the betting view is made of.
#pragma once
#include <string_view>

#include "core/geometry.h"
#include "engine/pictures/resources.h"
#include "rules/bets.h"
#include "ui/base/tap.h"

class BetCells {
 public:
  // A runner or a pair, with its odds and what is staked on it
  void draw_selection(Button& button, Pool pool, Selection on, int left, int top) const;

  void draw_full_cell(Button& button, int left, int top) const;  // in the place of a pair
  void draw_bar_button(Button& button, std::string_view label, int left,
                       int width) const;  // in the bar below the table
  void draw_guide_arrow(int left) const;  // from that bar to the ticks

 private:
  void draw_runner(const Button& button, int runner, int left, int top) const;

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
void Draw_MultiNo(Button& button, int lNo, int lLeft, int lTop, Color color);
void Draw_DisableMultiNo(int lLeft, int lTop, int lNo);
void draw_divider(int left, int top);

Color getPayColor(float lBet);
void show_refusal(const BetRefusal& refusal);  // if there is one

}  // namespace RaceCardF
