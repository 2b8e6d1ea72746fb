#include "ranch/market_screen.h"

#include "core/text.h"
#include "net/pump.h"
#include "net/refusals.h"
#include "net/renewal.h"
#include "ranch/region_dialog.h"
#include "rules/player.h"
#include "services/video.h"
#include "state/career.h"
#include "state/events.h"
#include "state/home.h"
#include "state/identity.h"
#include "state/limits.h"
#include "state/prices.h"
#include "state/wallet.h"
#include "text/times.h"
#include "ui/base/hooks/ranch.h"
#include "ui/frame/frame.h"
#include "ui/frame/navigation.h"
#include "ui/toolkit.h"

using namespace BuyHorseF;
using namespace PubF;

namespace {

bool gFirstEnter = true;  // the ranking has not been opened in this run

Fresh& stock_is_known = of_season;  // how many of the limited horse are left: others buy it too

void note_stock() { stock_is_known.until({Fresh::in(std::chrono::minutes{5})}); }

void keep_offers_up_to_date() {
  const bool is_old = gBuyHorseEvents_get && !stock_is_known;
  if (renew(gBuyHorseEvents_get, "B01") || (is_old && NetProcessF::start_quiet_request("B01"))) note_stock();
}

bool has_ranch() { return CheckRegionOpenRanch(gUserRegion); }

void offer_space() {
  if (gURG_MaxRanchHorse >= Limit::ranch_places) return show_message("Ranch_Full");
  gBuyHorseScreen = MarketView::add_space;
}

void PrepareRanchAddSpace() {
  if (gGold < gRanchAddSpaceGold) return MsgBoxF::NoGold();
  if (gURG_MaxRanchHorse >= Limit::ranch_places) return show_message("Ranch_SpaceFull");
  NetProcessF::start_request("B11");
}

// Who cannot is led to the shop.
bool can_pay(const Order& order) {
  const auto covers = [](std::int64_t balance, int price, void (*too_little)()) {
    if (balance < price) too_little();
    return balance >= price;
  };
  switch (order.type) {
    case Order::diamonds: return covers(gCoin, order.horses == 1 ? gBuyHorseCoin : gBuyTenHorseCoin, MsgBoxF::NoCoin);
    case Order::coins: return covers(gCredits, gBuyHorseCredits, MsgBoxF::NoCredits);
    case Order::video: return true;
    case Order::offer: break;
  }
  return gBHE[order.offer_number - 1].grade == 6 ? covers(gGold, offer_price, MsgBoxF::NoGold)
                                                 : covers(gCoin, offer_price, MsgBoxF::NoCoin);
}

bool has_room_for(int horses) { return std::int64_t{horses} + gURG_RanchHorse + gURG_NewHorse <= gURG_MaxRanchHorse; }

void BuyHorseProcess(const Order& order) {
  if (!has_room_for(order.horses)) return offer_space();
  if (!can_pay(order)) return;
  gOrder = order;
  NetProcessF::start_request("B02");
}

void tell_of_no_ranch() { show_message("RanchBuyHorse_UserHavenotRanch", region_name(gUserRegion)); }

void order_horses(const Order& order) {
  if (!has_ranch()) {
    MainScrF::gMainScreen = HomeDialog::open_region;
    return tell_of_no_ranch();
  }
  // Nobody should sit through a video for a horse that has no room.
  if (order.type != Order::video || !has_room_for(order.horses)) return BuyHorseProcess(order);
  AdmobF::Admob_ShowRewardVideo([order] { BuyHorseProcess(order); });
}

void buy_offer(int number) {
  if (!has_ranch()) return tell_of_no_ranch();
  if (gURG_BuyHorseSpecOffer.empty()) return show_message("Ranch_BuyHorseSpecOffer");
  BuyHorseProcess({.type = Order::offer, .offer_number = number});
}

void write(std::string_view text, const Rect& place, Color color = Colors::white, float size = 1) {
  draw_text(text, place.x, place.y, place.width, place.height,
            {.size = size, .color = color, .align = Align::centre, .fit = true});
}

void draw_diamond_price(std::string_view caption, int price, float left) {
  DrawF::DrawSimpleTexture(Texicon_diamond, left + 33, 593, 42, 36);
  write(caption, {left + 13, 556, 168, 36});
  write(CStr(price), {left + 82, 591, 80, 36}, Colors::yellow);
  if (gUserBuyStar6Per > 0 && !gBHE.empty())
    DrawF::DrawText("UP +" + CStr(gUserBuyStar6Per) + "%", left, 642, 250, 36, 1.4f, {1, 0.5f, 0.5f, 1}, gDefaultColor,
                    Align::centre, 2);
}

}  // namespace

void MarketScreen::Init() {
  // The offer of more room, to which the lesson's own button may lead, can always be answered.
  const auto buys_ten = [this] { return ButBuyTenHorse.touched() || gBuyHorseScreen == MarketView::add_space; };
  constexpr Rect back_arrow{1210, 1, 70, 50};
  const auto way_back = Guide::once_idle(Guide::point_at(back_arrow, Hint::below));  // if the ranch does not open
  guide_ = {
      {Lesson::buy_ten, Guide::point_at(ButBuyTenHorse, Hint::left), buys_ten},
      {Lesson::look_at_them, Guide::nothing, Guide::any_tap},
      {Lesson::has_bought, way_back, Guide::only(ButBack)},
      {Lesson::go_on_to_ranch, way_back, Guide::only(ButBack)},
  };
  gBuyHorseScreen = MarketView::main;
  gFullDisplay = false;
  if (gBuyHorseEvents_get) return;
  gBHE.clear();
  NetProcessF::start_request("B01");
  note_stock();
}

void MarketScreen::Update() {
  if (gBuyHorseScreen != MarketView::add_space && !gFullDisplay && !gSystemProcessing) keep_offers_up_to_date();
  sale_.has_come = sale_.has_come || gBuyHorseEvents_get;
  if (gBuyHorseScreen == MarketView::main && !gFullDisplay && back_pressed()) LoadingBoxF::BackScene(1);
  reveal_.update();
  if (gNewUser != Lesson::has_bought || !reveal_.shows_details()) return;
  gNewUser = Lesson::look_at_them;
  show_message("NewUser_BuyTenSuccess1");
}

// The tutorial speaks over the reveal, and a photograph of it is a popup.
bool MarketScreen::plays_film() { return gFullDisplay && gNewUser <= 0 && CaptureScrF::gCapScreenStatus == 0; }

void MarketScreen::Draw_Main() {
  if (gFullDisplay) return reveal_.draw();
  draw_frame();
  if (gBuyHorseScreen == MarketView::ranking) return ranking_.draw();
  draw_ranking_button();
  draw_video_button();
  draw_paid_buttons();
  sale_.draw();
  if (gBuyHorseScreen == MarketView::add_space)
    space_offer_.draw(Texbuy_pasture, TxtF::Ranch_FullSpace1, TxtF::Ranch_FullSpace2, gRanchAddSpaceGold);
  guide_.draw();
}

void MarketScreen::draw_frame() {
  DrawF::Draw_BG();
  Draw_TopBar();
  if (!has_ranch()) return;
  draw_bar_tab(ButToRanch, Texbtn_pasture, 1000);
  draw_bar_tab(Butbtn_pasture_add, Texbtn_pasture_add, 1100);
}

void MarketScreen::draw_ranking_button() {
  const bool lit = gNewUser == 0 && gFirstEnter && CheckBuyHorseEventsStart();
  draw_tab(ButBuyHorseRecord, {}, {560, 1, 300, 40}, {.pulses = lit});
  write(TxtF::Event_Desc[ranking_title], {560, 1, 300, 40}, Colors::white, 0.9f);
}

void MarketScreen::draw_video_button() {
  if (const std::string wait = getAdvBuyHorseDate(); wait != "00:00:00") {
    DrawF::DrawSimpleTexture(Texbtn_draw_horse_ad_dark, 56, 480, 250, 160);
    write(TxtF::BuyHorse_AdvBuyHorseNextTime, {69, 556, 168, 36});
    return write(wait, {69, 593, 168, 36});
  }
  draw_button(ButBuyAdvHorse, Texbtn_draw_horse_ad, {56, 480, 250, 160});
  DrawF::DrawSimpleTexture(Texicon_ads, 72, 593, 46, 36);
  write(TxtF::BuyHorse_AdvHorse2, {69, 556, 168, 36});
  write(TxtF::BuyHorse_AdvHorse1, {120, 593, 117, 36}, Colors::white, 0.95f);
}

void MarketScreen::draw_paid_buttons() {
  draw_button(ButBuyHorseCredits, Texbtn_draw_horse_silver, {362, 480, 250, 160});
  DrawF::DrawSimpleTexture(Texicon_coin, 395, 593, 36, 36);
  write(TxtF::BuyHorse_BuyHorse, {375, 556, 168, 36});
  write(CStr(gBuyHorseCredits), {432, 591, 102, 36});

  draw_button(ButBuyOneHorse, Texbtn_draw_horse_1, {668, 480, 250, 160});
  draw_diamond_price(TxtF::BuyHorse_BuyHorse, gBuyHorseCoin, 668);
  draw_button(ButBuyTenHorse, Texbtn_draw_horse_10, {974, 480, 250, 160}, {.pulses = gNewUser == Lesson::buy_ten});
  draw_diamond_price(TxtF::BuyHorse_BuyTenHorse, gBuyTenHorseCoin, 974);
}

bool MarketScreen::CheckNewUserButton() { return guide_.allows_tap(); }

void MarketScreen::MouseUp() {
  if (gFullDisplay) return tap_reveal();
  switch (gBuyHorseScreen) {
    case MarketView::main: return tap_main();
    case MarketView::add_space: return tap_space_offer();
    case MarketView::ranking: return ranking_.tap();
  }
}

void MarketScreen::tap_main() {
  if (TopBarMouseUp()) return;
  if (Butbtn_pasture_add.clicked(SoundF::AudCoin)) return offer_space();
  if (ButBuyHorseRecord.clicked(SoundF::AudClose)) {
    gFirstEnter = false;
    return Load_BuyHorseRecord();
  }
  if (ButToRanch.clicked(SoundF::AudClick))
    return LoadingBoxF::came_from("Ranch") ? LoadingBoxF::BackScene(1) : RanchF::PrepareRanchList();
  if (ButBuyAdvHorse.clicked(SoundF::AudCoin)) return order_horses({Order::video});
  if (ButBuyHorseCredits.clicked(SoundF::AudCoin)) return order_horses({Order::coins});
  if (ButBuyOneHorse.clicked(SoundF::AudCoin)) return order_horses({Order::diamonds});
  if (ButBuyTenHorse.clicked(SoundF::AudCoin)) return order_horses({Order::diamonds, 10});
  if (const auto offer = sale_.tapped()) buy_offer(*offer);
}

void MarketScreen::tap_reveal() {
  if (!reveal_.tap() || gNewUser != Lesson::look_at_them) return;
  gNewUser = Lesson::go_on_to_ranch;
  ask(TxtF::getMsg("NewUser_BuyTenSuccess2"), BoxMode::notice,
      {.confirmed = RanchF::PrepareRanchList, .closed = RanchF::PrepareRanchList});
}

void MarketScreen::tap_space_offer() {
  if (space_offer_.ButAddSpace.clicked(SoundF::AudCoin)) return PrepareRanchAddSpace();
  if (space_offer_.ButClose.clicked(SoundF::AudCoin)) gBuyHorseScreen = MarketView::main;
}
