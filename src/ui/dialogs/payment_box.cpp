#include "ui/dialogs/payment_box.h"

#include <array>
#include <string>

#include "core/number.h"
#include "core/text.h"
#include "engine/gui/gui.h"
#include "net/pump.h"
#include "rules/group_members.h"
#include "state/frame.h"
#include "state/groups.h"
#include "text/labels.h"
#include "text/messages.h"
#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/base/scale.h"
#include "ui/base/textures.h"
#include "ui/dialogs/input_box.h"

namespace MsgBoxF {
namespace {

using namespace UserGroupF;

constexpr Color warning{1, 0.5f, 0.5f, 1}, ground{0, 0.1f, 0.2f, 0.9f};

// A column for each currency, in the order of the fields.
struct Currency {
  std::int64_t &each, &total, &funds;
  const Texture& icon;
  Rect icon_place;  // on its bar
  float number;     // where the amount begins
  const TxtF::Label& too_little;
  TxtF::Key refusal;
  float left;
};
const Currency currencies[] = {
    {gGroupLeaderPaidMember_Gold,
     gGroupLeaderPaidMember_TotalGold,
     gGroupInfo_Gold,
     PubF::Texicon_gold_tag,
     {10, 7, 45, 30},
     67,
     TxtF::Group_GoldNoenough,
     "Group_GoldNotEnough",
     280},
    {gGroupLeaderPaidMember_Coin,
     gGroupLeaderPaidMember_TotalCoin,
     gGroupInfo_Coin,
     PubF::Texicon_diamond,
     {10, 7, 35, 33},
     60,
     TxtF::Group_CoinNoenough,
     "Group_CoinNotEnough",
     510},
    {gGroupLeaderPaidMember_Credits,
     gGroupLeaderPaidMember_TotalCredits,
     gGroupInfo_Credits,
     PubF::Texicon_coin,
     {10, 7, 35, 33},
     60,
     TxtF::Group_CreditsNoenough,
     "Group_CreditsNotEnough",
     740},
};

struct Rank {
  int position;
  int factor;  // its members get so many times the amount
  Color color;
};
constexpr Rank ranks[] = {
    {9, 10, Colors::yellow}, {8, 5, {0.6f, 0.6f, 0.8f, 1}}, {1, 2, {0.6f, 0.8f, 0.6f, 1}}, {0, 1, Colors::white}};

void write(std::string_view text, const Rect& r, TextScale size, Color color, int alignment) {
  DrawF::DrawText(text, r.x, r.y, r.width, r.height, size, color, Gui::color, alignment);
}

void draw_number(std::int64_t number, float left, float top) {
  BoxF::Draw_NewBar(5, ground, left, top, 200, 44, "", Colors::white, Align::right);
  write(PubF::CStr(number), {left, top, 190, 44}, 1.1f, Colors::yellow, Align::right);
}

void draw_icon(const Currency& currency, float left, float top) {
  const Rect place = currency.icon_place;
  DrawF::DrawSimpleTexture(currency.icon, left + place.x, top + place.y, place.width, place.height);
}

void draw_field(int field, const Currency& currency, float left, float top) {
  const Rect number{left + currency.number, top, 120, 44};
  BoxF::Draw_NewBar(5, ground, left, top, 200, 44, "", Colors::white, Align::right);
  draw_icon(currency, left, top);
  ButStartNumber[field] = PubF::ARect(number.x - 10, number.y, number.width, number.height);
  const std::string& typed = gInputBoxText[field];
  typed.empty() ? write(TxtF::Group_LeaderPaidInput, number, 0.9f, Colors::grey, Align::right)
                : write(typed, number, 1.1f, Colors::white, Align::right);
}

void draw_rank(const Rank& rank, int members, float left, float top) {
  std::string label = TxtF::Group_Grade[rank.position];
  if (rank.position != 9) label += " (" + PubF::CStr(members) + ")";
  BoxF::Draw_NewBar(3, {0.1f, 0.1f, 0.1f, 0.9f}, left, top, 180, 44, "", Colors::white, Align::centre);
  write(label, {left, top, 180, 44}, 0.9f, rank.color, Align::centre);
  BoxF::Draw_NewBar(4, left + 185, top, 50, 44, "x" + PubF::CStr(rank.factor), Colors::white, Align::centre);
}

}  // namespace

void forget_payment() {
  for (const Currency& currency : currencies) currency.each = currency.total = 0;
}

void Draw_LeaderPaid(const BoxPlace& box) {
  draw_text(TxtF::Group_LeaderPaidCondition, box.x + 280, box.y + 70, 660, 30,
            {.size = 0.9f, .align = Align::centre, .wrap = true, .fit = true});
  int field = 0;
  for (const Currency& currency : currencies) {
    draw_field(++field, currency, box.x + currency.left, box.y + 120);
    currency.each = to_int<std::int64_t>(PubF::Val(gInputBoxText[field]));
    currency.total = 0;
  }
  float top = box.y + 186;
  for (const Rank& rank : ranks) {
    const int members = members_at(rank.position);
    draw_rank(rank, members, box.x + 20, top);
    for (const Currency& currency : currencies) {
      const std::int64_t cost = currency.each * rank.factor * members;
      draw_number(cost, box.x + currency.left, top);
      currency.total += cost;
    }
    top += 55;
  }
  BoxF::Draw_NewBar(ground, box.x + 55, box.y + 416, 200, 44, TxtF::Group_LeaderPaidTotal, Colors::white,
                    Align::centre);
  for (const Currency& currency : currencies) {
    const float left = box.x + currency.left;
    draw_number(currency.total, left, box.y + 416);
    draw_icon(currency, left, box.y + 417);
    if (currency.funds < currency.total)
      draw_text(currency.too_little, left - 10, box.y + 461, 220, 44,
                {.color = warning, .align = Align::centre, .fit = true});
  }
}

void confirm_payment() {
  std::int64_t all = 0;
  for (const Currency& currency : currencies) all += currency.each;
  if (all < 1) return Start_MsgBox(TxtF::getMsg("Group_InputCreditsorCoin"), BoxMode::notice);
  for (const Currency& currency : currencies)
    if (currency.funds < currency.total)
      return Start_MsgBox(TxtF::getMsg(currency.refusal, currency.funds), BoxMode::notice);
  NetProcessF::start_request("N12");
}

}  // namespace MsgBoxF
