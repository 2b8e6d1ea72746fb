#include "records/prizes.h"

#include <algorithm>

#include "core/record.h"
#include "core/text.h"
#include "net/fields.h"
#include "panels/reward.h"
#include "ranking/view.h"
#include "state/championships.h"
#include "ui/toolkit.h"
#include "ui/widgets/marks.h"

using namespace PubF;

namespace RecordF {
namespace {

constexpr int foods = 8;

std::vector<Prize::Horse> read_horses(int event) {
  Fields text(getData2(gRaceEvents_HHCNoList[event], "/"));
  std::vector<Prize::Horse> horses;
  while (std::ssize(horses) < gRaceEvents_NoofHHCNo[event] && !text.ended()) {
    Prize::Horse& horse = horses.emplace_back();
    read_into(text, horse.number, horse.grade, decoded(horse.name), horse.born, unused);
  }
  return horses;
}

Prize read_prize(Fields& text, const std::vector<Prize::Horse>& horses) {
  Prize prize;
  read_into(text, prize.first_rank, prize.last_rank, prize.gold, prize.credits, prize.coin);
  if (text.text() == "Y")
    for (int food = 1; food <= foods; ++food) prize.food[food] = text.num();
  prize.coupons = text.num();
  const bool has_horses = text.num() != 0;
  for (Fields numbers(getData2(text.text(), "/")); has_horses && !numbers.ended();) {
    const int number = numbers.num();
    for (const Prize::Horse& horse : horses)
      if (horse.number == number) prize.horses.push_back(horse);
  }
  return prize;
}

// Gives back the top of the line that it has come to.
float draw_goods(const Prize& prize, Point corner) {
  constexpr Point coin{38, 38}, ticket{50, 40};
  Point at{0, 100};
  const auto draw = [&](std::int64_t amount, Texture icon, Point size, float indent, float room, float text_size) {
    if (amount == 0) return false;
    const float left = corner.x + at.x, top = corner.y + at.y + 8;
    DrawF::DrawSimpleTexture(icon, left + 20, top, size.x, size.y);
    draw_text(CStr(amount), left + indent, top, room, 40, {.size = text_size, .color = {1, 1, 0, 0.9f}, .fit = true});
    return true;
  };
  const auto next_line = [&] { at = {0, at.y + 50}; };
  if (draw(prize.gold, Texicon_gold_tag, ticket, 80, 200, 0.95f)) next_line();
  if (draw(prize.coin, Texicon_diamond, coin, 70, 58, 0.95f)) at.x = 110;
  if (draw(prize.credits, Texicon_coin, coin, 70, 110, 0.95f)) next_line();
  if (draw(prize.coupons, Texicon_jockey_ticket, ticket, 80, 100, 0.95f)) next_line();
  for (int food = 1; food <= foods; ++food)
    if (draw(prize.food[food], icon_of(Good(food)), coin, 65, 42, 0.9f) && (at.x += 90) >= 200) next_line();
  return corner.y + at.y;
}

void draw_horses(const std::vector<Prize::Horse>& horses, float left, float top) {
  for (const Prize::Horse& horse : horses) {
    DrawF::DrawSimpleTexture(Texicon_horse_stand, left + 13, top - 35, 60, 60);
    DrawStar(horse.grade, 0, horse.born, int(left) + 80, int(top) - 35, 26, 26);
    draw_text(horse.name, left + 80, top - 10, 200, 36, {.fit = true});
    top += 65;
  }
}

}  // namespace

// Of two prizes for one rank the later holds.
const Prize* PrizePanel::prize_of(int event, int rank) {
  if (const std::string texts = gRaceEvents_GiftList[event] + gRaceEvents_HHCNoList[event]; texts != read_from_) {
    read_from_ = texts;
    prizes_.clear();
    const std::vector<Prize::Horse> horses = read_horses(event);
    for (Fields text(getData2(gRaceEvents_GiftList[event], "~")); !text.ended();)
      prizes_.push_back(read_prize(text, horses));
  }
  const auto found = std::find_if(prizes_.rbegin(), prizes_.rend(), [&](const Prize& prize) {
    return prize.first_rank != 0 && prize.first_rank <= rank && rank <= prize.last_rank;
  });
  return found == prizes_.rend() ? nullptr : &*found;
}

void PrizePanel::draw(const BoxPlace& ranking_box, int event, int rank) {
  const Point corner{ranking_box.x + 980, ranking_box.y};
  BoxF::Draw_NewBox(ranking::side_color, corner.x, corner.y + 45, 300, 655, false);
  if (rank < 1) return;
  draw_text(TxtF::WinChamp_Gift, corner.x + 20, corner.y + 60, 260, 40, {.size = 0.95f, .fit = true});
  if (const Prize* const prize = prize_of(event, rank))
    draw_horses(prize->horses, corner.x, draw_goods(*prize, corner) + 85);
}

}  // namespace RecordF
