// The series of a region: what must be won, the prize, and how the player has done in each round.
#include <cstdint>
#include <vector>

#include "panels/race_cells.h"
#include "state/race_table.h"
#include "ui/base/hooks/races.h"
#include "ui/popup.h"
#include "ui/toolkit.h"
#include "ui/widgets/race_panel.h"
#include "ui/widgets/table.h"

using namespace PubF;
using namespace RaceF;

namespace {

int gSeriesRegion = 0, gSelectSeries = 0;
std::int64_t gSelectCount = 0;  // whose results are shown

void draw_caption(std::string_view text, float left, float top) {
  BoxF::Draw_TitleBar(left, top, 180, 36, text, 0.8f, Colors::caption, Colors::white);
}

void draw_condition(float left, float top) {
  const bool one_horse = gRSE_Type[gSeriesRegion][gSelectSeries] == SeriesWinner::horse;
  draw_caption(TxtF::Series_ConditionTitle, left, top);
  BoxF::Draw_NewBar(Colors::field, left, top + 36, 500, 44, "", Colors::white, Align::left);
  draw_text(one_horse ? TxtF::Series_ConditionHorse : TxtF::Series_ConditionUser, left + 10, top + 36, 480, 44,
            {.size = 1.1f, .fit = true});
}

void draw_prize(int left, int top) {
  constexpr int most_shown = 4;
  draw_caption(TxtF::Series_ConditionSuccess, left, top);
  BoxF::Draw_NewBar(Colors::field, left, top + 36, 455, 100, "", Colors::white, Align::left);
  const auto of = [](auto& amounts) { return amounts[gSeriesRegion][gSelectSeries]; };
  const struct {
    int amount, goods, food;
  } items[] = {{of(gRSE_Coin), Goods::diamonds, 0},
               {of(gRSE_Credits), Goods::coins, 0},
               {of(gRSE_JockeyCoupon), Goods::jockey_tickets, 0},
               {of(gRSE_Food1), 0, 1},
               {of(gRSE_Food2), 0, 2}};
  int shown = 0;
  for (const auto& [amount, goods, food] : items) {
    if (amount == 0 || shown == most_shown) continue;
    const int at = left + 20 + 70 * shown++;
    DrawF::DrawItem(goods, amount, {at, top + 51, 55, 50});  // without goods, the empty box
    if (food != 0) DrawF::DrawSimpleTexture(Texfood[food], at + 8, top + 56, 39, 39);
  }
  DrawF::Draw_Line(Divider::upright, left + 305, top + 51, 64, Colors::grey);
}

void draw_round(int round, int slot, int top) {
  set_slot_cell(1, gSeriesRegion, slot);
  Draw_New_Bar_Detail(RowColor::dark, false, false, 0, top);
  if (round < TxtF::Series_Round.size())
    draw_text(TxtF::Series_Round[round], 5, top, gHeaderWidth[0] - 12, 56, {.align = Align::centre, .fit = true});
  draw_name_cell(2, top, gSeriesRegion, slot);
  DrawRaceInfo(gHeaderLeft[3], top, gSeriesRegion, 0, slot, -1, {0.9f, 0.9f, 0.9f, 1});
  draw_series_tag(gSeriesRegion, gSelectSeries, gHeaderLeft[3] + 207, top + 10);
  draw_own_result(4, top, {gSelectCount, slot});
}

class SeriesBox final : public Popup {
  void Draw_Main() override {
    const BoxPlace box = draw_dialog(ButSeriesClose, 1090, 520, TxtF::User_UserSeries);
    const int x = int(box.x), y = int(box.y);
    for (int series = 1; series <= gNoofSeries; ++series)
      if (gRSE_Series[gSeriesRegion][series] != 0)
        draw_series_tag(ButSeriesNo[series], gSeriesRegion, series, x + 40 + 70 * (series - 1), y + 70,
                        series == gSelectSeries);
    draw_condition(box.x + 40, box.y + 130);
    draw_prize(x + 600, y + 79);
    DrawF::Draw_Line(Divider::level, x + 10, y + 230, 1070, Colors::grey);
    draw_rounds(x + 10, y + 245);
  }

  void draw_rounds(int left, int top) {
    ClearHeaderArr();
    SetHeaderArr("", 120);
    SetHeaderArr("", 50);
    SetHeaderArr(TxtF::Race_RaceName, 350);
    SetHeaderArr(TxtF::Race_Racecourse + "/" + TxtF::Race_Distance, 350);
    SetHeaderArr(TxtF::Series_Result, 200);
    Draw_New_Bar_Heading(left, top);

    std::vector<int> slots;
    for (int slot = 1; slot <= gNoofRaceList; ++slot)
      if (gSelectSeries != 0 && gRaceSeries[gSeriesRegion][slot] == gSelectSeries) slots.push_back(slot);
    rounds_.area = {float(left), float(top + 55), 1070, 210};
    rounds_.draw(int(slots.size()),
                 [&](int round, float at) { draw_round(round, slots[std::size_t(round - 1)], int(at)); });
  }

  void MouseUp() override {
    if (const auto series = ButSeriesNo.clicked(SoundF::AudSelect)) gSelectSeries = *series;
    if (ButSeriesClose.clicked(SoundF::AudClose)) close();
  }

  Button ButSeriesClose;
  Buttons ButSeriesNo;
  ScrollList rounds_{{}, 60};
};

}  // namespace

std::unique_ptr<Popup> RaceSeriesF::make_popup() { return std::make_unique<SeriesBox>(); }

void RaceSeriesF::Start_Series(int lRegion, std::int64_t lRaceCount, int lRaceNo, int lSeries) {
  gSeriesRegion = lRegion;
  gSelectCount = lRaceCount;
  gSelectSeries = lSeries != 0 ? lSeries : gRaceSeries[lRegion][lRaceNo];
  open_popup(gShowSeries);
}
