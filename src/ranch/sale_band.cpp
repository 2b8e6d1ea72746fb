#include "ranch/sale_band.h"

#include <algorithm>

#include "core/date.h"
#include "core/number.h"
#include "core/text.h"
#include "rules/horses.h"
#include "rules/player.h"
#include "state/career.h"
#include "state/connection.h"
#include "state/prices.h"
#include "text/times.h"
#include "ui/base/palette.h"
#include "ui/toolkit.h"
#include "ui/widgets/horse_panel.h"
#include "ui/widgets/marks.h"

using namespace BuyHorseF;
using namespace PubF;

namespace {

void draw_stock(int left_over, float left) {
  const std::string stock =
      left_over < 1 ? std::string(TxtF::BuyHorse_OutofSoldBuy) : TxtF::BuyHorse_NoofBuy + ": " + CStr(left_over);
  draw_text(TxtF::BuyHorse_RestBuy, left, 388, 200, 25, {.size = 0.9f, .align = Align::centre});
  draw_text(stock, left, 416, 200, 25, {.size = 0.95f, .color = Colors::yellow, .align = Align::centre});
}

}  // namespace

bool BuyHorseF::CheckBuyHorseEventsStart() { return !gBHE.empty() && sale_is_on(); }

std::string sex_and_role(std::string_view sex, int born, const std::string& role) {
  const std::string word = getHorseSex(sex, 2, born);
  return word.empty() ? role : word + " (" + role + ")";
}

std::string SaleBand::title() const {
  using namespace TxtF;
  if (!has_come) return NetProcessF::gNetProcessStart ? "" : std::string(List_NotLoaded);
  if (gBHE.empty() || DateToStr(device_now()) > gBHEEndDate) return BuyHorse_EndEvent;
  const std::string header = BuyHorse_EventHeader + " - ";
  if (sale_is_on()) return header + BuyHorse_EventTitle3 + " : " + TimeStrFromSec(gBHEEndDate);
  return header + BuyHorse_EventTitle2 + " " + gBHEStartDate + " ~ " + gBHEEndDate;
}

void SaleBand::draw() {
  DrawSingleColorBar(0, 65, 1280, 50, Palette::enamel({0, 0, 0.2f, 0.9f}));
  draw_text(title(), 10, 65, 1260, 50, {.align = Align::centre, .fit = true});
  const bool is_on = sale_is_on();
  float left = 80;
  for (int number = 1; number <= gBHE.size() && left < 1280; ++number) {
    if (gBHE[number - 1].number == 0) continue;
    draw_card(gBHE[number - 1], left);
    if (is_on) draw_terms(number, left);
    left += 230;
  }
}

void SaleBand::draw_card(const Offer& offer, float left) const {
  struct Look {
    Texture frame;
    Color color;
    TxtF::Label role;
  };
  const auto [frame, color, role] =
      offer.sex != "M"   ? Look{Texbuy_horse_frame_female, Colors::white, TxtF::Horse_Born_1}
      : offer.born == 2  ? Look{Texbuy_horse_frame_male, Colors::white, TxtF::Horse_Born_2}
      : offer.grade == 6 ? Look{Texbuy_horse_frame_6star, {0.9f, 0.9f, 0, 0.9f}, TxtF::Horse_Run}
                         : Look{Texbuy_horse_frame_5star, Colors::white, TxtF::Horse_Run};
  const int x = int(left);
  DrawF::DrawSimpleTexture(frame, left - 17, 143);
  DrawStar(offer.grade, 0, offer.born, x + 98 - 13 * std::clamp(offer.grade, 0, 7), 148, 26, 26);
  draw_text(offer.name, left + 17, 190, 170, 46,
            {.size = 0.9f, .color = color, .align = Align::centre, .wrap = true, .fit = true});
  DrawF::Draw_Line2(Divider::level, x + 10, 245, 180, color);
  DrawF::DrawSimpleTexture(getSpecialHorseTex(offer.sex, offer.coat), left + 20, 260, 34, 34);
  draw_text(sex_and_role(offer.sex, offer.born, role), left + 60, 260, 135, 34, {.size = 0.9f, .fit = true});
  draw_text(distance_range(offer.min_distance, offer.max_distance), left + 17, 294, 170, 34,
            {.align = Align::centre, .fit = true});
  std::string skills;
  for (const char skill : offer.skills) skills += std::string(1, skill) + "01";
  DrawRaceHorseSkill(x + (offer.skills.size() > 3 ? 1 : 25), 332, 48, 48, skills);
}

void SaleBand::draw_terms(int number, float left) {
  const Offer& offer = gBHE[number - 1];
  const int gone = number < gBHENoofBuy.size() ? gBHENoofBuy[number] : offer.gone;
  if (offer.stock > 0) return draw_stock(to_int(double(offer.stock) - gone), left);
  Button& button = ButBuyHorseSpecOffer[number];
  if (gURG_BuyHorseSpecOffer.empty())
    draw_text_button(button, TxtF::BuyHorse_SpecOffer, {left + 15, 394, 170}, {.color = {0.2f, 0.2f, 0.2f, 1}});
  else if (Mid(gURG_BuyHorseSpecOffer, number, 1) != "0")
    draw_item_button(button, offer.grade == 6 ? ItemType::medals : ItemType::diamonds, {left + 15, 394, 170},
                     {.quantity = offer_price});
}
