#include "race/card/line_panel.h"

#include <algorithm>
#include <string>
#include <utility>
#include <vector>

#include "core/text.h"
#include "panels/runner_numbers.h"
#include "race/card/bet_cells.h"
#include "state/badge_colors.h"
#include "state/views.h"
#include "ui/base/palette.h"
#include "ui/toolkit.h"

using namespace PubF;
using namespace RaceCardF;
using RunV::gMaxRacingHorse;

namespace {

constexpr Color banker_color = gBetColor8, leg_color = gBetColor6;

void draw_separator(int top) { DrawF::Draw_Line(Divider::level, 925, top, 340, {0.4f, 0.4f, 0.4f, 0.5f}); }

void draw_amount(std::string_view label, std::int64_t amount, const Rect& place) {
  draw_text(std::string(label) + " : " + CStr(amount), place.x, place.y, place.width, place.height,
            {.size = 0.9f, .fit = true});
}

// These two give back where the next one begins.
int draw_line(Pool pool, const BetLine& line, int top) {
  constexpr int margin = 930, step = 40, last_leg = 1229;
  int left = margin;
  for (int runner = 1; runner <= gMaxRacingHorse; ++runner)
    if (line.bankers[runner]) draw_line_number(runner, std::exchange(left, left + step), top, true);

  const int first_leg = left == margin ? margin : left + 10;
  left = first_leg;
  for (int runner = 1; runner <= gMaxRacingHorse; ++runner) {
    if (!line.legs[runner]) continue;
    if (left > last_leg) {
      left = first_leg;
      top += 36;
    }
    draw_line_number(runner, std::exchange(left, left + step), top, false);
  }
  draw_amount(TxtF::Bet_EachBet, line.unit, {935, float(top + 36), 135, 25});
  draw_amount(TxtF::Bet_TotalBet, CalTotalBetT(pool, line), {1085, float(top + 36), 175, 25});
  draw_separator(top + 61);
  return top + 71;
}

int draw_lines(Pool pool, std::string_view title, const std::vector<BetLine>& lines, int top) {
  if (lines.empty()) return top;
  BoxF::Draw_TitleBar(930, top, 200, 36, title, 0.9f, {0.1f, 0.1f, 0.1f, 1}, Colors::white);
  top += 40;
  for (const BetLine& line : lines) top = draw_line(pool, line, top);
  return top;
}

std::vector<BetLine> temporary_lines(Pool pool) {
  std::vector<BetLine> lines;
  for (const PlacedBet& bet : gBetHistory)
    if (bet.pool == pool) lines.push_back(bet.line);
  return lines;
}

void draw_tick(Button& button, int runner, int left, int top, bool offered, Color color) {
  if (gBetOpen && offered)
    Draw_MultiNo(button, runner, left + 1, top + 1, color);
  else
    Draw_DisableMultiNo(left, top, runner);
}

void draw_key(const Button& button, std::string_view label, int left, Color ground, Color ink) {
  {
    const DrawF::Tint tint(Palette::enamel(ground));
    draw_on_button(button, TexClass_Bar, {left, 620, 58, 56});
  }
  draw_text(label, left + 3, 618, 52, 56,
            {.size = 0.8f, .color = ink, .align = Align::centre, .wrap = true, .fit = true});
}

}  // namespace

bool LinePanel::may_be_banker(int runner) const {
  return ticked_.bankers[runner] || (!ticked_.legs[runner] && std::ranges::count(ticked_.bankers, true) < 2);
}

void LinePanel::draw_row(int runner, int left, int top) {
  draw_tick(ButBanker[runner], runner, left, top, may_be_banker(runner),
            ticked_.bankers[runner] ? banker_color : gBetColor0);
  draw_tick(ButLeg[runner], runner, left + 60, top, may_be_leg(runner), ticked_.legs[runner] ? leg_color : gBetColor0);
  draw_divider(left + 125, top);
}

void LinePanel::draw_panel() {
  BoxF::Draw_NewBox(Color{0.2f, 0.2f, 0.2f, 1}, 917, 110, 354, 575, false);
  constexpr int first = 110;
  int top = first;
  if (gBetOpen) {
    draw_legend();
    top = draw_lines(pool_, TxtF::Bet_NotConfirmT, temporary_lines(pool_), top);
    draw_separator(612);
    draw_cost();
  }
  top = draw_lines(pool_, TxtF::Bet_ConfirmT, read_bet_lines(gBetConfirmLines[pool_]), top);
  if (top == first) draw_empty({917, first, 354, 500});
}

void LinePanel::draw_legend() {
  draw_key({}, TxtF::Bet_T1, 793, banker_color, Colors::black);
  draw_key(ButTFull, TxtF::Bet_T2, 854, leg_color, Colors::white);
  ButTFull = DrawF::touchable({854, 620, 58, 56});
}

void LinePanel::draw_cost() {
  const std::int64_t cost = CalTotalBetT(pool_, {ticked_.bankers, ticked_.legs, gBetUnit});
  if (cost <= 0) {
    draw_text_button(ButAddBet, TxtF::Race_AddBet, {1105, 622, 150},
                     {.color = {0.2f, 0.2f, 0.2f, 0.9f}, .ink = Colors::grey, .dead = true});
    return;
  }
  draw_amount(TxtF::Bet_TotalBet, cost, {935, 622, 165, 46});
  draw_text_button(ButAddBet, TxtF::Race_AddBet, {1105, 622, 150}, {.color = {0.5f, 0.5f, 0.9f, 0.9f}});
}

void LinePanel::MouseUp() {
  if (ButAddBet.clicked(SoundF::AudSelect)) return show_refusal(add_bet_line(pool_, ticked_));
  if (const auto runner = ButBanker.clicked(SoundF::AudSelect)) ticked_.bankers[*runner] = !ticked_.bankers[*runner];
  if (const auto runner = ButLeg.clicked(SoundF::AudSelect)) ticked_.legs[*runner] = !ticked_.legs[*runner];
  if (ButTFull.clicked(SoundF::AudSelect))
    for (int runner = 1; runner <= RunV::gNoofRacingHorse; ++runner) ticked_.legs[runner] = may_be_leg(runner);
}
