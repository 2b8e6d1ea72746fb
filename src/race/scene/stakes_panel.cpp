/*
 * Collects the confirmed bets once, in the constructor, and paints them from left to right
 * whenever draw is called. A running x passes through the drawing functions: each takes the place
 * where it may begin and returns the place where the next may. A selection that would win with the
 * present first three is left out in one part of the blink, while x moves on as if it had been
 * drawn. Bets in line form do not blink.
 */
#include "race/scene/stakes_panel.h"

#include "panels/runner_numbers.h"
#include "rules/bets.h"
#include "state/race_run.h"
#include "ui/base/motion.h"
#include "ui/toolkit.h"

using namespace RunV;
using namespace PubF;
using DrawF::DrawSimpleTexture;

namespace {

constexpr int last_start = 1200;  // behind it the row is full

bool lShrinkOn() { return cycle(500) < 0.5f; }  // what blinks can be seen

bool would_win(Pool pool, Selection on) {
  return wins(pool, on, {gRacRunSortHor[1], gRacRunSortHor[2], gRacRunSortHor[3]});
}

int DrawBetTitle(Pool pool, int x) {
  // The letters are looked up by pool, so state/pools.inc has to list the pools in the order of
  // Pool.
  constexpr PerPool<std::string_view> titles{{
#define POOL(name, on, word, letters) letters,
#include "state/pools.inc"
#undef POOL
  }};
  {
    const DrawF::Tint orange({0.8f, 0.6f, 0, 1});
    DrawSimpleTexture(TexClass_Bar, x, 682, 38, 37);
  }
  draw_text(titles[pool], x, 682, 38, 37, {.size = 0.85f, .align = Align::centre});
  return x + 45;
}

void draw_number(int runner, int x) {
  RaceCardF::DrawBetNo(runner, RunV::gNoofRacingHorse, {float(x), 686, 30, 30}, {float(x - 3), 683, 36, 36});
}

void draw_pair(Pool pool, Selection pair, int x) {
  const bool ordered = order_counts(pool);
  draw_number(pair.first, x);
  DrawSimpleTexture(ordered ? Textag_record_arrow : Texbtn_bet_150x56_tag2, x + 30, ordered ? 694 : 698);
  draw_number(pair.second, x + 42);
}

int draw_line(Pool pool, const BetLine& line, int x) {
  x = DrawBetTitle(pool, x);
  for (const bool banker : {true, false})
    for (int runner = 1; runner <= gMaxRacingHorse && x <= last_start; ++runner) {
      if (!(banker ? line.bankers : line.legs)[runner]) continue;
      RaceCardF::draw_line_number(runner, x, 684, banker);
      x += 40;
    }
  return x + 5;
}

}  // namespace

StakesPanel::StakesPanel() {
  for (const Pool pool : all_pools) {
    Bets bets{pool, {}, RaceCardF::read_bet_lines(RaceCardF::gBetConfirmLines[pool])};
    if (!is_line_pool(pool))
      for (const Selection on : Selections(pool, gNoofRacingHorse))
        if (RaceCardF::gBetConfirmCredits.at(pool, on) > 0) bets.selections.push_back(on);
    // A pool without a stake is dropped here, so that draw gives it no title and empty() can go by
    // the list alone.
    if (!bets.selections.empty() || !bets.lines.empty()) pools_.push_back(std::move(bets));
  }
}

void StakesPanel::draw() const {
  if (pools_.empty()) return;
  DrawSimpleTexture(Texbar_bottom_1, 0, 680, 40, 40);
  DrawSimpleTexture(Texbar_bottom_2, 40, 680, 1200, 40);
  DrawSimpleTexture(Texbar_bottom_3, 1240, 680, 40, 40);

  int x = 4;
  for (const Bets& bets : pools_) {
    if (x > last_start) break;
    if (is_line_pool(bets.pool))
      for (const BetLine& line : bets.lines) x = draw_line(bets.pool, line, x);
    else
      x = is_pair_pool(bets.pool) ? draw_pairs(bets, x) : draw_runners(bets, x);
    x += bets.pool == Pool::win ? 10 : 15;
  }
}

int StakesPanel::draw_runners(const Bets& bets, int x) const {
  x = DrawBetTitle(bets.pool, x);
  for (const Selection on : bets.selections) {
    // A hidden number keeps its 35 pixels, so that those behind it stay where they are.
    if (lShrinkOn() || !would_win(bets.pool, on)) draw_number(on.first, x);
    x += 35;
    // A title at 1200 puts its first number at 1245, and the frame around that ends at 1278, just
    // inside the bar of 1280.
    if (x > last_start + 20) break;
  }
  return x;
}

// Winning pairs come first, so that they show in a row that is full.
int StakesPanel::draw_pairs(const Bets& bets, int x) const {
  x = DrawBetTitle(bets.pool, x);
  for (const bool winning : {true, false}) {
    // The break further down leaves only the inner loop, so a row that the winning pairs have
    // filled must be stopped here again.
    if (!winning && x > last_start) break;
    for (const Selection on : bets.selections) {
      if (would_win(bets.pool, on) != winning) continue;
      if (lShrinkOn() || !winning) draw_pair(bets.pool, on, x);
      // 72 pixels for the pair and 10 for the gap: a title at 4 leads to 49, and the pairs stand
      // at 49, 131 and 213.
      x += 82;
      if (x > last_start) break;
    }
  }
  return x;
}
