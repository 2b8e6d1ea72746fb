#include "ranch/buyers.h"

#include <algorithm>

#include "core/date.h"
#include "core/number.h"
#include "core/record.h"
#include "net/pump.h"
#include "ranch/market.h"
#include "state/identity.h"
#include "ui/toolkit.h"
#include "ui/widgets/horse_panel.h"
#include "ui/widgets/marks.h"
#include "ui/widgets/table.h"

using namespace BuyHorseF;
using namespace PubF;

namespace {

constexpr int last_rank = 100;

void place_player() {
  std::erase_if(gBuyHorseRecord, [](const Buyer& buyer) { return buyer.id == gUserID; });
  const auto behind = std::ranges::find_if(gBuyHorseRecord, [](const Buyer& buyer) {
    if (buyer.points != gBuyHorse_TotalPoint) return buyer.points < gBuyHorse_TotalPoint;
    return Val(gBuyHorse_LastBuyDate) > Val(buyer.last_buy);
  });
  gBuyHorseRecord.insert(behind, {gUserID, gBuyHorse_TotalPoint, gBuyHorse_LastBuyDate});
}

void share_out_prizes() {
  for (Buyer& buyer : gBuyHorseRecord) buyer.payback = buyer.percent = 0;
  for (Fields prizes(getData2(gBuyHorseRecord_GiftList, "~")); !prizes.ended();) {
    const int rank = prizes.num();
    const auto percent = float(prizes.number());
    if (rank < 1 || rank > std::ssize(gBuyHorseRecord) || !(percent > 0)) continue;
    Buyer& buyer = gBuyHorseRecord[rank - 1];
    buyer.percent = to_int(percent);
    if (gBuyHorse_TotalCoin >= 1) buyer.payback = to_int<std::int64_t>(percent * float(gBuyHorse_TotalCoin) / 100);
  }
}

void draw_payback(const Buyer& buyer, float left, float top) {
  const std::string percent = CStr(buyer.percent) + "%";
  if (buyer.id != gUserID || gBuyHorse_TotalCoin == 0) {
    draw_text(percent, left, top, 250, 60, {.align = Align::centre});
    return;
  }
  DrawF::DrawSimpleTexture(Texicon_diamond, left + 20, top + 10, 40, 40);
  draw_text(CStr(buyer.payback) + "  (" + percent + ")", left + 80, top, 165, 60,
            {.color = Colors::yellow, .fit = true});
}

void draw_prize_horse(float left, float top) {
  if (!gBuyHorseRecord_Sex.empty())
    DrawF::DrawSimpleTexture(getSpecialHorseTex(gBuyHorseRecord_Sex, gBuyHorseRecord_HR), left + 20, top + 13, 30, 30);
  DrawStar(gBuyHorseRecord_Grade, 0, gBuyHorseRecord_Born, int(left) + 65, int(top) + 3, 20, 20);
  draw_text(gBuyHorseRecord_Name, left + 65, top + 26, 260, 30, {.fit = true});
}

void draw_buyer(int rank, float top) {
  const Buyer& buyer = gBuyHorseRecord[rank - 1];
  SetDetailArr(0, CStr(rank > last_rank ? 0 : rank), 1, Colors::white, Align::centre);
  SetDetailArr(1, CStr(buyer.points), 1, Colors::yellow, Align::centre);
  Draw_New_Bar_Detail(RowColor::dark, false, false, 0, int(top), buyer.id == gUserID);
  if (buyer.percent == 0) return;
  draw_payback(buyer, float(gHeaderLeft[2]), top);
  if (gBuyHorseRecord_HR != 0) draw_prize_horse(float(gHeaderLeft[3]), top);
}

void draw_explanation(float left) {
  using namespace TxtF;
  const struct {
    Label text;
    float top, size = 1;
  } lines[] = {{BuyHorse_AddPointTitle, 20}, {BuyHorseRecord2, 70},        {BuyHorseRecord3, 120},
               {BuyHorseRecord4, 170},       {BuyHorseRecord1, 230},       {BuyHorseRecord10, 280},
               {BuyHorseRecord5, 340},       {BuyHorseRecord6, 380, 0.9f}, {BuyHorseRecord7, 410, 0.9f},
               {BuyHorseRecord8, 440, 0.9f}, {BuyHorseRecord9, 470, 0.9f}};
  const BoxPlace panel = BoxF::Draw_NewBox(Color{0, 0.1f, 0.2f, 1}, left, 55, 400, 655, false);
  for (const auto& line : lines)
    draw_text(line.text, panel.x + 30, panel.y + line.top, 350, 50, {.size = line.size, .fit = true});
}

}  // namespace

void BuyHorseF::Load_BuyHorseRecord() {
  if (!gBuyHorseRecord_Fresh) return NetProcessF::start_request("D33");
  SortBuyHorseRecord();  // he may have bought something since
  gBuyHorseScreen = MarketView::ranking;
}

void BuyHorseF::SortBuyHorseRecord() {
  if (gBuyHorse_TotalPoint > 0) place_player();
  share_out_prizes();
}

void BuyersRanking::draw() {
  const BoxPlace box = draw_dialog(ButBuyHorseRecordClose, 1280, 700, TxtF::Event_Desc[ranking_title]);
  ClearHeaderArr();
  SetHeaderArr("", 80);
  SetHeaderArr(TxtF::BuyHorse_Point, 200);
  SetHeaderArr(TxtF::BuyHorse_RetrunCoin, 250);
  SetHeaderArr(TxtF::BuyHorseEvents_Horse, 330);
  Draw_New_Bar_Heading(int(box.x) + 10, int(box.y) + 52);
  list_.area = {box.x + 10, box.y + 107, 880, 575};
  list_.draw(int(gBuyHorseRecord.size()), draw_buyer);
  draw_explanation(box.x + 880);
}

void BuyersRanking::tap() const {
  if (ButBuyHorseRecordClose.clicked(SoundF::AudClose)) gBuyHorseScreen = MarketView::main;
}
