#include "panels/result_panels.h"

#include <algorithm>
#include <string>

#include "core/text.h"
#include "panels/runner_numbers.h"
#include "rules/bets.h"
#include "rules/card_odds.h"
#include "state/card_replies.h"
#include "state/identity.h"
#include "state/race_table.h"
#include "state/wallet.h"
#include "ui/base/palette.h"
#include "ui/toolkit.h"
#include "ui/widgets/bet_currency.h"
#include "ui/widgets/countdown.h"

using namespace PubF;
using namespace MainScrF;
using DrawF::DrawSimpleTexture;

namespace {

constexpr Color golden{0.9f, 0.9f, 0, 0.9f}, row_ground{0.15f, 0.15f, 0.15f, 0.9f}, dark{0.1f, 0.1f, 0.1f, 0.9f};

void draw_box(int left, int top) { BoxF::Draw_NewBox(Color{0.5f, 0.5f, 0.5f, 1}, left, top, 580, 635, false); }

void draw_bar(int left, int top, int width, int height, Color color) {
  const DrawF::Tint tint(Palette::turf(color));
  DrawSimpleTexture(PubF::Texbar_H60, left, top, width, height);
}

void draw_row_title(std::string_view title, int left, int top, int width) {
  BoxF::Draw_TitleBar(left, top - 5, width, 48, "", 0.9f, dark, Colors::white);
  draw_text(title, left + 8, top - 3, width - 14, 48, {.size = 0.9f, .fit = true});
}

void draw_total_title(std::string_view title, int left, int top) {
  BoxF::Draw_TitleBar(left, top - 5, 180, 58, title, 1.1f, {0.8f, 0.6f, 0, 1}, Colors::white);
}

void draw_figure(std::string_view text, int left, int top, int width, Color color) {
  draw_text(text, left, top, width, 40, {.size = 1.1f, .color = color, .align = Align::right, .fit = true});
}

void draw_sum(std::int64_t sum, int right, int top, int width, Color color) {
  draw_text(CStr(sum), right - width, top, width, 50,
            {.size = 1.7f, .color = color, .align = Align::right, .fit = true});
}

void draw_special_points(std::string_view reason, int points, int left, int top) {
  DrawSimpleTexture(Textable_special, left, top, 60, 42);
  draw_text(std::string(reason) + "+" + CStr(points) + " (" + CStr(gSpecialPoint) + "/100)", left + 75, top, 300, 42,
            {.color = golden, .fit = true});
}

// ---- A horse

// False while there is no result
bool draw_place(int left, int top) {
  draw_box(left, top);
  const int place = gResult_RunNo;
  if (place < 1) return false;
  if (place > 1) DrawSimpleTexture(place <= 3 ? Textag_result_payout_bg_2 : Textag_result_payout_bg_3, left + 5, top);
  DrawSimpleTexture(Textag_result_payout_no[place], left + (place == 1 ? 5 : 124), top);
  return true;
}

void draw_prize_bar(std::string_view title, int left, int top) {
  draw_bar(left + 5, top, 565, 40, row_ground);
  draw_row_title(title, left - 2, top, 200);
}

void draw_amounts(std::string_view sign, const Money& money, bool credits_always, int left, int top) {
  const auto draw = [&](std::int64_t amount, int x) {
    draw_figure(std::string(sign) + CStr(amount), left + x, top, 100, golden);
  };
  if (money.gold > 0) draw(money.gold, 180);
  if (money.coin > 0) draw(money.coin, 310);
  if (money.credits > 0 || credits_always) draw(money.credits, 455);
}

// Gives back the top of the last row.
int draw_prize_rows(int left, int top) {
  draw_prize_bar(TxtF::Result_WinCreditsCoin, left, top);
  draw_amounts("+", gResult_Prizes.win, true, left, top);
  const struct {
    std::string_view title, sign;
    const Money& money;
  } rows[] = {{TxtF::Result_SpecialCreditsCoin, "+", gResult_Prizes.series},
              {TxtF::Result_GroupCreditsCoin, "+", gResult_Prizes.group_bonus},
              {TxtF::Result_ReduceJockeyCredits, "-", gResult_Prizes.jockey_fee},
              {TxtF::Result_ReduceGroupCredits, "-", gResult_Prizes.group_fee}};
  std::string_view sign_above = "+";
  for (const auto& [title, sign, money] : rows) {
    if (money.gold < 1 && money.coin < 1 && money.credits < 1) continue;
    top += sign == sign_above ? 45 : 55;  // the fees stand a little apart
    sign_above = sign;
    draw_prize_bar(title, left, top);
    draw_amounts(sign, money, false, left, top);
  }
  return top;
}

// ---- Bets

static_assert(std::ranges::all_of(all_pools,
                                  [](Pool pool) {
                                    return std::ranges::count(winning_lines, pool, &WinningLine::pool) > 0;
                                  }),
              "the results lack the lines on which the new kind of bet pays");

constexpr int first_line = 58, line_height = 40, gap_between_pools = 2, special_points_top = 520;
static_assert(first_line + line_height * int(std::size(winning_lines)) +
                      gap_between_pools * int(std::size(all_pools)) <=
                  special_points_top,
              "the lines of the new kind of bet cover what stands below");

int runners_in(Pool pool) { return is_line_pool(pool) ? 3 : is_pair_pool(pool) ? 2 : 1; }

// Filled up with 0
std::array<int, 3> runners_of(const WinningLine& line, FirstThree order) {
  const std::array by_place{0, order.first, order.second, order.third};
  std::array<int, 3> runners{};
  std::ranges::transform(line.places, runners.begin(), [&](int place) { return by_place[std::size_t(place)]; });
  if (!order_counts(line.pool)) std::sort(runners.begin(), runners.begin() + runners_in(line.pool));
  return runners;
}

void draw_pool(Pool pool, int left, int top) {
  if (pool == Pool::place || pool == Pool::quinella_place)
    draw_bar(left + 5, top, 570, 120, row_ground);
  else
    draw_bar(left + 10, top, 565, 40, row_ground);
  draw_row_title(RaceCardF::title_of(pool), left + 3, top, 120);
}

void draw_runners(const WinningLine& line, FirstThree order, int field, int left, int top) {
  const std::array<int, 3> runners = runners_of(line, order);
  const int count = runners_in(line.pool), step = count == 2 ? 48 : 50;
  const Texture link = order_counts(line.pool) ? Textag_record_arrow : Texbtn_bet_150x56_tag2;
  for (int i = 0, x = left + 185 - step * (count - 1) / 2; i < count; ++i, x += step) {
    if (i > 0) DrawSimpleTexture(link, x - (step - 36 + link.width()) / 2, top + (order_counts(line.pool) ? 12 : 17));
    RaceResultF::DrawMMNo(x, top + 2, runners[std::size_t(i)], field);
  }
}

void draw_payout(const Payout& payout, Color color, int left, int top) {
  draw_figure(CStr(payout.dividend), left + 285, top, 80, Colors::white);
  draw_text("x", left + 376, top, 20, 40);
  draw_figure(CStr(payout.stake), left + 393, top, 40, color);
  draw_text("=", left + 443, top, 20, 40);
  draw_figure(CStr(payout.amount()), left + 460, top, 100, color);
}

}  // namespace

void RaceResultF::Draw_HorseResult(int lLeft, int lTop, const Money& total) {
  if (!draw_place(lLeft, lTop)) return;
  DrawSimpleTexture(Texicon_gold_tag, lLeft + 239, lTop + 166, 50, 38);
  DrawSimpleTexture(Texicon_diamond, lLeft + 369, lTop + 166, 40, 38);
  DrawSimpleTexture(Texicon_coin, lLeft + 510, lTop + 164, 40, 40);
  const int top = draw_prize_rows(lLeft, lTop + 209) + 55;
  draw_bar(lLeft + 5, top, 565, 50, dark);
  draw_total_title(TxtF::Result_Title, lLeft, top);
  draw_sum(total.gold, lLeft + 284, top, 100, golden);
  draw_sum(total.coin, lLeft + 414, top, 120, golden);
  draw_sum(total.credits, lLeft + 559, top, 135, golden);
  if (const int points = gResult_AddSpecialPoint; points > 0)
    draw_special_points((points >= 20 ? TxtF::Friend_ST : TxtF::Friend_Q) + "  ", points, lLeft + 15, 610);
}

void RaceResultF::draw_medal_result(int left, int top) {
  if (!draw_place(left, top)) return;
  const Money& won = gResult_Prizes.win;
  const std::int64_t amount = won.gold > 0 ? won.gold : won.coin > 0 ? won.coin : won.credits;
  if (won.gold > 0)
    DrawSimpleTexture(Texicon_gold_tag, left + 490, top + 166, 50, 38);
  else if (won.coin > 0)
    DrawSimpleTexture(Texicon_diamond, left + 490, top + 166, 40, 38);
  else if (won.credits > 0)
    DrawSimpleTexture(Texicon_coin, left + 490, top + 164, 40, 40);
  draw_prize_bar(TxtF::Result_WinCreditsCoin, left, top + 209);
  draw_figure(amount > 0 ? "+" + CStr(amount) : "0", left + 430, top + 209, 100, golden);
}

Payouts RaceResultF::payouts_on_card(FirstThree order) {
  using namespace RaceCardF;
  Payouts payouts;
  std::ranges::transform(winning_lines, payouts.begin(), [&](const WinningLine& line) -> Payout {
    if (is_line_pool(line.pool))
      return {RaceF::odds_of(line.pool, {}),
              CalTotalPayBetT(RunV::gNoofRacingHorse, gBetConfirmLines[line.pool], order)};
    const std::array<int, 3> runners = runners_of(line, order);
    const Selection on{runners[0], runners[1]};
    return {RaceF::odds_of(line.pool, on), gBetConfirmCredits.at(line.pool, on)};
  });
  return payouts;
}

std::int64_t RaceResultF::total_of(const Payouts& payouts) {
  std::int64_t total = 0;
  for (const Payout& line : payouts) total += line.amount();
  return total;
}

void RaceResultF::Draw_BetResult(int lLeft, int lTop, int lRacNo, FirstThree order, const Payouts& payouts,
                                 std::int64_t total) {
  const Color color = BetColor(lRacNo);
  draw_box(lLeft, lTop);
  DrawSimpleTexture(isCreditsBet(lRacNo) ? Textag_bet_payout : Textag_bet_payout_diamond, lLeft + 5, lTop);
  int top = lTop + first_line;
  for (std::size_t i = 0; i < payouts.size(); ++i, top += line_height) {
    const WinningLine& line = winning_lines[i];
    if (i == 0 || line.pool != winning_lines[i - 1].pool) draw_pool(line.pool, lLeft, top += gap_between_pools);
    draw_runners(line, order, RaceF::gRaceNoofRacingHorse[gUserRegion][lRacNo], lLeft, top);
    draw_payout(payouts[i], color, lLeft, top);
  }
  if (gBetAddSpecialPoint > 0) draw_special_points("", gBetAddSpecialPoint, lLeft + 20, lTop + special_points_top);
  draw_bar(lLeft + 10, lTop + 572, 565, 50, dark);
  draw_total_title(TxtF::Bet_TotalPay, lLeft + 3, lTop + 572);
  DrawSimpleTexture(Beticon(lRacNo), lLeft + 205, lTop + 580, 40, 40);
  draw_sum(total, lLeft + 562, lTop + 572, 300, color);
}

void RaceResultF::draw_place_frame(int place, int left, int top, int width, int height) {
  const DrawF::Pieces frames[] = {{Texletter_1st_frame_1, Texletter_1st_frame_2, Texletter_1st_frame_3},
                                  {Texletter_2nd_frame_1, Texletter_2nd_frame_2, Texletter_2nd_frame_3},
                                  {Texletter_3rd_frame_1, Texletter_3rd_frame_2, Texletter_3rd_frame_3}};
  const DrawF::Pieces& frame = frames[place - 1];
  DrawF::DrawStandardBar(left, top, width, height, frame.left, frame.middle, frame.right);
}

void RaceResultF::DrawMMNo(int lLeft, int lTop, int lNo, int lMaxHorse) {
  const float left = float(lLeft), top = float(lTop);
  RaceCardF::DrawBetNo(lNo, lMaxHorse, {left, top, 36, 36}, {left - 4, top - 4, 44, 44});
}
