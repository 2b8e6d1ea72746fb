#include "shop/gift_screen.h"

#include <string>
#include <vector>

#include "core/date.h"
#include "core/text.h"
#include "net/pump.h"
#include "net/renewal.h"
#include "panels/reward.h"
#include "shop/gifts.h"
#include "state/notices.h"
#include "text/times.h"
#include "ui/frame/frame.h"
#include "ui/frame/navigation.h"
#include "ui/toolkit.h"
#include "ui/widgets/table.h"

using namespace GiftF;
using namespace PubF;

namespace {

std::string description(int row) {
  if (!gUGT_UserName[row].empty()) return TxtF::Gift_From + " " + gUGT_UserName[row];
  if (!gUGT_GiftMsg[row].empty()) return gUGT_GiftMsg[row];
  const int event = gUGT_EVT_No[row];
  if (event > 1000 && event - 1000 < TxtF::ChampTitle.size())
    return TxtF::ChampTitle[event - 1000] + " " + TxtF::Champ_GiftGet;
  return event >= 1 && event < TxtF::Event_Desc.size() ? std::string(TxtF::Event_Desc[event]) : "";
}

// The first three things that a gift holds
void draw_icons(int row, int top) {
  const std::vector<Good> goods = given(gUGT_Reward[row], {Order::shown, Order::cards});
  for (int i = 0; i < 3 && i < std::ssize(goods); ++i) draw_tile(goods[i], 415 + 60 * i, top, 55, 50);
}

}  // namespace

void GiftScreen::Init() {
  gNewGift = 0;  // now he sees them, or that there are none
}

void GiftScreen::Update() {
  if (!gSystemProcessing) renew(gUserGiftConnected, "G01");
}

void GiftScreen::Draw_Main() {
  DrawF::Draw_BG();
  Draw_TopBar();
  BoxF::Draw_NewBox(Color{0.2f, 0.2f, 0.2f, 0.5f}, 10, 50, 1260, 624, false);
  BoxF::Draw_NewBox(Color{0, 0.1f, 0.2f, 0.3f}, 895, 50, 375, 624, false);

  ClearHeaderArr();
  SetHeaderArr(TxtF::Gift_Events, 410);
  SetHeaderArr(TxtF::Gift_Title, 190);
  SetHeaderArr(TxtF::Gift_Date, 120);
  SetHeaderArr(TxtF::Gift_ExpiredDate, 150);
  Draw_New_Bar_Heading(20, 55);
  list_.draw(gUGT.size() - 1, [&](int row, float top) { draw_row(row, top); });

  if (gCurUGTArrNo >= 1 && gCurUGTArrNo < gUGT.size()) draw_selected(gCurUGTArrNo);
}

void GiftScreen::draw_row(int row, float top) {
  constexpr TextLook date{.size = 0.9f, .align = Align::centre, .fit = true};
  list_.holds(top, gUGT_ID[row]);
  Draw_New_Bar_Detail(RowColor::dark, false, row == gCurUGTArrNo, 0, int(top));
  DrawF::DrawSimpleTexture(gUGT_Status[row] == 1 ? Texicon_gift_open : Texicon_gift, 10, top + 7, 40, 40);
  draw_text(description(row), 65, top + 2, 340, 48, {.size = {0.9f, 0.95f}, .wrap = true, .fit = true});
  draw_icons(row, int(top) + 2);
  draw_text(TimeToRemindTime(gUGT_Date[row]), 604, top, 112, 56, date);
  draw_text(Left(ServerToClientDate(gUGT_ExpiredDate[row]), 10), 724, top, 142, 56, date);
}

void GiftScreen::draw_selected(int row) {
  draw_text(description(row), 915, 60, 335, 80, {.size = 0.95f, .wrap = true, .fit = true});
  DrawF::Draw_Line2(Divider::level, 915, 150, 320);
  draw_reward(gUGT_Reward[row], {Order::shown, Order::cards}, {915, 178}, {170, 55});
  const bool is_claimed = gUGT_Status[row] == 1;
  draw_text_button(ButGetGift, is_claimed ? TxtF::News_EventsGiftGot : TxtF::News_EventsGiftGet, {1090, 605, 160},
                   {.ground = is_claimed ? Ground::dead : Ground::gold, .dead = is_claimed});
}

void GiftScreen::MouseUp() {
  if (TopBarMouseUp()) return;
  if (ButGetGift.clicked(SoundF::AudSelect)) return NetProcessF::start_request("G02");
  if (const auto row = list_.tapped(SoundF::AudSelect)) gCurUGTArrNo = *row;
}
