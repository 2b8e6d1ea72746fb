/*
 * Turns rewards into wallet totals, pictures and message text. Two switches hold what differs
 * between goods: one picks the name and picture, the other the field in which the player's stock
 * is kept. Reading, listing and drawing walk the goods in the order that the caller passes. For a
 * reply this order decides which number belongs to which good, so it must be the one in which the
 * numbers were sent.
 */
#include "panels/reward.h"

#include "net/fields.h"
#include "state/wallet.h"
#include "ui/toolkit.h"
#include "ui/widgets/marks.h"

using namespace PubF;

namespace {

struct Look {
  const TxtF::Label& name;
  const Texture& icon;
  int box = 0;  // of DrawF::DrawItem; 0: it has none
  bool wide = false;
};

Look look_of(Good good) {
  constexpr int ordinary_foods = 5;  // they come first among the names
  const int number = static_cast<int>(good);
  switch (good) {
    case Good::coins: return {TxtF::User_Credits, Texicon_coin, Goods::coins};
    case Good::diamonds: return {TxtF::User_Coin, Texicon_diamond, Goods::diamonds};
    case Good::medals: return {TxtF::User_Gold, Texicon_gold_tag, Goods::medals, true};
    case Good::coupons: return {TxtF::User_JockeyCoupon, Texicon_jockey_ticket, Goods::jockey_tickets, true};
    case Good::breeding_cards: return {TxtF::Breed_Point, Texicon_breeding_right, 0, true};
    // Goods without a case are looked up by number: number 2 takes the name at 7, behind the
    // ordinary foods, and the picture at 2.
    default: return {TxtF::TrainingNew_Eat[ordinary_foods + number], Texfood[number]};
  }
}

// Calls `use` with the field in which the player's stock of it is kept.
void with_stock(Good good, auto use) {
  // Handing over the field itself, not its value, lets one switch serve both reading and writing,
  // whatever the number type. A good without a case, breeding cards included, is kept in the food
  // array under its own number.
  switch (good) {
    case Good::coins: return use(gCredits);
    case Good::diamonds: return use(gCoin);
    case Good::medals: return use(gGold);
    case Good::coupons: return use(gUserJockeyCoupon);
    default: return use(gUserFood[static_cast<int>(good)]);
  }
}

void for_each(GoodsOrder order, auto use) {
  for (const std::span<const Good> run : order)
    for (const Good good : run) use(good);
}

std::string line(const std::string& name, const std::string& detail) {
  return "  -  " + name + TxtF::gCYellow + detail + TxtF::gCDefault + "\r";
}

}  // namespace

std::vector<Good> given(const Reward& reward, GoodsOrder order) {
  std::vector<Good> goods;
  for_each(order, [&](Good good) {
    // Negative amounts count as held too, and a good that stands twice in the order is listed
    // twice.
    if (reward[good] != 0) goods.push_back(good);
  });
  return goods;
}

void read_goods(Fields& r, Reward& reward, GoodsOrder order) {
  for_each(order, [&](Good good) {
    // Checked before each number, so the goods read before the reply broke off are already in the
    // reward when this throws.
    if (r.ended()) throw DamagedReply("it ends among the goods");
    reward[good] = r.whole();
  });
}

void read_wallet(Fields& r, GoodsOrder order) {
  Reward totals;
  // Everything is read before any stock is touched: a damaged reply throws here and leaves the
  // wallet as it was.
  read_goods(r, totals, order);
  for_each(order, [&](Good good) {
    with_stock(good, [&]<class Number>(Number& stock) { stock = static_cast<Number>(totals[good]); });
  });
}

std::int64_t held(Good good) {
  std::int64_t amount = 0;
  with_stock(good, [&](auto stock) { amount = stock; });
  return amount;
}

bool is_on_offer(Good good) {
  const int number = static_cast<int>(good);
  // The offer names its goods by number. One that comes after the coupons is refused even if its
  // number matches.
  return good <= Good::coupons && (number == gSpecialOffer_ItemNo1 || number == gSpecialOffer_ItemNo2);
}

// Relies on the foods standing side by side in the enum.
bool is_food(Good good) { return good >= Good::food_1 && good <= Good::food_7; }
std::string name_of(Good good) { return look_of(good).name; }
Texture icon_of(Good good) { return look_of(good).icon; }
bool has_wide_icon(Good good) { return look_of(good).wide; }

void draw_tile(Good good, int left, int top, int width, int height) {
  const Look look = look_of(good);
  if (look.box != 0) return DrawF::DrawItem(look.box, 0, {left, top, width, height});
  // A wide icon fills the width; any other is a square as high as the tile, centred. In a tile 100
  // wide and 60 high it is 60 wide and starts 20 from the left.
  const int side = look.wide ? width : height;
  DrawF::DrawSimpleTexture(look.icon, float(left + (width - side) / 2), float(top), float(side), float(height));
}

void draw_amount(Good good, std::int64_t amount, Point at, float width) {
  const Point icon = has_wide_icon(good) ? Point{50, 40} : Point{38, 38};
  const float indent = has_wide_icon(good) ? 60 : 50;
  DrawF::DrawSimpleTexture(icon_of(good), at.x, at.y, icon.x, icon.y);
  draw_text("x" + CStr(amount), at.x + indent, at.y, width - indent, 40, {.color = amount_color, .fit = true});
}

float draw_reward(const Reward& reward, GoodsOrder order, Point first, Point step) {
  Point at = first;
  for (const Good good : given(reward, order)) {
    // Medals, coins and coupons take a whole line when they start one; any other good leaves room
    // for a neighbour. Whatever lands in the second column ends the line. With a step of 160 by
    // 40, two foods stand at 0 and 160, and the next good starts at 0 again, 40 lower.
    const bool ends_line = at.x != first.x || good == Good::medals || good == Good::coins || good == Good::coupons;
    draw_amount(good, reward[good], at, ends_line ? 150 : step.x - 4);
    at = ends_line ? Point{first.x, at.y + step.y} : Point{first.x + step.x, at.y};
  }
  // After a lone good in the first column this is still the top of that good's own line.
  return at.y;
}

void draw_horse(const RewardHorse& horse, Point at) {
  const float left = at.x + 68;
  DrawF::DrawSimpleTexture(Texicon_horse_stand, at.x, at.y, 60, 60);
  DrawStar(horse.stars, 0, horse.born, int(left), int(at.y), 26, 26);
  if (!horse.name.empty()) return void(draw_text(horse.name, left, at.y + 30, 200, 36, {.fit = true}));
  // A horse without a name gets four question marks instead, 35 apart.
  for (int mark = 0; mark < 4; ++mark)
    DrawF::DrawSimpleTexture(Texicon_question_mark, left + 5 + 35 * float(mark), at.y + 32, 30, 35);
}

std::string goods_lines(const Reward& reward) {
  std::string lines;
  // Negative amounts, which given() lets through, are dropped here.
  for (const Good good : given(reward, {Order::money, Order::stock}))
    if (reward[good] > 0) lines += line(name_of(good), " x " + CStr(reward[good]));
  return lines;
}

std::string horse_line(const RewardHorse& horse) {
  using namespace TxtF;
  // The check on the kind also keeps the column index below within 0 to 2.
  if (horse.name.empty() || horse.born < 0 || horse.born > 2) return "";
  const Label kinds[2][3] = {{Shop_5Star_Run, Shop_5Star_Born1, Shop_5Star_Born2},
                             {Shop_6Star_Run, Shop_6Star_Born1, Shop_6Star_Born2}};
  // Six stars pick the second row and any other count the first, so the caller must pass only
  // horses of five or six.
  return line(kinds[horse.stars == 6][horse.born], " (" + horse.name + ")");
}
