// The calendar of seven daily gifts, with a bonus for all of them. Yesterday's can still be had for diamonds (U21).
#include <chrono>
#include <string>
#include <vector>

#include "core/number.h"
#include "net/kit.h"
#include "net/renewal.h"
#include "panels/reward.h"
#include "rules/player.h"
#include "state/career.h"
#include "state/events.h"
#include "state/gift_day.h"
#include "state/identity.h"
#include "state/prices.h"
#include "state/wallet.h"
#include "ui/base/hooks/shop.h"
#include "ui/popup.h"
#include "ui/toolkit.h"

using namespace DailyGiftF;
using namespace PubF;

namespace {

constexpr int days = 7, all_days = 8;

int gDailyGift_Day = 1;  // that is being collected

void PrepareDailyGift(int day) {
  gDailyGift_Day = day;
  NetProcessF::start_request("U21");
}

// Else, after the server's midnight, "today" would be its yesterday, and cost diamonds without a word.
void turn_the_page() {
  constexpr auto date_of = [](Time time) { return std::chrono::floor<std::chrono::days>(time); };
  const Time now = getCurDateTime();
  const int passed = int((date_of(now) - date_of(gUserLoginGiftTime)).count());
  if (passed < 1 || gUserLoginGift < 1 || gUserLoginGift > days) return;
  gUserLoginGiftTime = now;
  if (gUserLoginGift + passed > days) gUserLoginGiftStr.assign(days, '0');
  gUserLoginGift = (gUserLoginGift - 1 + passed) % days + 1;
}

void draw_bonus() {
  const Reward& bonus = gDPY_Reward[all_days];
  BoxF::Draw_NewBox(Color{0, 0.1f, 0.2f, 0.3f}, 840, 105, 300, 555, false);
  draw_text(TxtF::DailyBonus_AddGift, 860, 116, 260, 68, {.size = 0.95f, .wrap = true, .fit = true});
  DrawF::Draw_Line2(Divider::level, 860, 190, 260);
  const float line = draw_reward(bonus, {Order::shown}, {870, 218}, {120, 60});
  if (!bonus.horses.empty()) draw_horse(bonus.horses.front(), {863, line + 82});
}

// Where they would not fit in a line, the amounts stand under their icons.
void draw_goods(const Reward& gift, Point at) {
  constexpr float room = 415;
  const std::vector<Good> goods = given(gift, {Order::shown});
  const auto width_of = [](Good good) { return good == Good::coins ? 135.f : 100.f; };
  float needed = 0;
  for (const Good good : goods) needed += width_of(good);
  for (const Good good : goods) {
    const float width = needed <= room ? width_of(good) : room / float(goods.size());
    if (needed <= room) {
      draw_amount(good, gift[good], at, width);
    } else {
      DrawF::DrawSimpleTexture(icon_of(good), at.x + width / 2 - 16, at.y - 5, 32, 30);
      draw_text("x" + CStr(gift[good]), at.x, at.y + 24, width, 24,
                {.size = 0.8f, .color = amount_color, .align = Align::centre, .fit = true});
    }
    at.x += width;
  }
}

class Calendar final : public Popup {
  void Update() override {
    turn_the_page();
    if (on_top()) renew(gEvents_Fresh, "U09");
  }

  void Draw_Main() override {
    draw_dialog(ButClose, 1000, 600, TxtF::DailyBonus_Header);
    draw_bonus();
    for (int day = 1; day <= days; ++day) draw_day(day, 160, 130 + 72 * float(day - 1));
  }

  void draw_day(int day, float left, float top) {
    const bool is_today = day == gUserLoginGift;
    BoxF::Draw_NewBox(is_today ? Color{0, 0.2f, 0, 0.8f} : Color{0.1f, 0.1f, 0.1f, 0.8f}, left, top, 660, 60, false);
    draw_text(TxtF::DailyBonus_Day[day], left + 10, top, 95, 60,
              {.color = is_today ? amount_color : Colors::white, .fit = true});
    draw_goods(gDPY_Reward[day], {left + 110, top + 10});
    if (day <= gUserLoginGift) draw_status(day, left + 530, top + 6);
  }

  void draw_status(int day, float left, float top) {
    const std::string mark = Mid(gUserLoginGiftStr, day, 1);
    const int age = gUserLoginGift - day;
    if (mark == "1" || (mark == "0" && age > 1))
      return DrawF::DrawSimpleTexture(mark == "1" ? Texicon_tick : Texicon_cross, left + 42, top + 3, 40, 40);
    if (age > 1 || !CheckRegionOpenRanch(gUserRegion)) return;
    const bool is_today = age == 0;
    draw_text_button(ButDailyGift[day], is_today ? TxtF::DailyBonus_Now : TxtF::DailyBonus_Lastday, {left, top, 120},
                     {.color = is_today ? Color{0.6f, 0, 0, 1} : Color{0, 0.5f, 0, 0.9f}, .pulses = is_today});
  }

  void MouseUp() override {
    if (ButClose.clicked(SoundF::AudClose)) return close();
    const auto day = ButDailyGift.clicked(SoundF::AudSelect);
    if (!day) return;
    if (*day == gUserLoginGift) return PrepareDailyGift(*day);
    ask(TxtF::getMsg("DailyBonus_3Coin"), BoxMode::items, {.second = [day] { PrepareDailyGift(*day); }},
        {{ItemType::cancel}, {ItemType::diamonds, late_daily_gift_coin}});
  }

  Button ButClose;
  Buttons ButDailyGift;
};

}  // namespace

void DailyGiftF::offer_todays_gift() {
  turn_the_page();
  if (Mid(gUserLoginGiftStr, gUserLoginGift, 1) == "0") open_popup(gShowDailyGift);
}

std::unique_ptr<Popup> DailyGiftF::make_popup() { return std::make_unique<Calendar>(); }

void NetProcessF::UserDailyGift(Body& b) { b.head().account().add(gDailyGift_Day).transaction(); }

void NetProcessF::Result_UserDailyGift(Reply& r) {
  const std::string collected = r.text();
  read_wallet(r, {Order::money, Order::stock});
  Reward got;
  read_goods(r, got, {Order::money, Order::stock});
  const int horses = read_within(r, 0, 100);
  const std::string first = read_name(r), second = read_name(r);
  gUserLoginGiftStr = collected;
  if (CheckRegionOpenRanch(gUserRegion)) add_to(gURG_NewHorse, horses);  // or they arrive elsewhere

  std::string text = TxtF::getMsg("DailyBonus_Finish") + "\r";
  if (horses > 0)
    text += TxtF::getMsg("DailyBonus_NewHorse", first + (first.empty() || second.empty() ? "" : ", ") + second) + "\r";
  for (const Good good : Order::shown)
    if (got[good] > 0) text += TxtF::gCYellow + name_of(good) + TxtF::gCDefault + " x " + CStr(got[good]) + "\r";
  show_text(text);
}

void NetProcessF::Refused_UserDailyGift(Reply& r) { explain(r, {{1, "DailyBonus_Already"}, {2, "DailyBonus_ReTick"}}); }
