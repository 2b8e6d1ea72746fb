#include "ranch/combination.h"

#include <algorithm>
#include <utility>

#include "net/hooks.h"
#include "net/pump.h"
#include "net/refusals.h"
#include "ranch/horse_table.h"
#include "ranch/rows.h"
#include "ranch/skill_icons.h"
#include "state/prices.h"
#include "state/wallet.h"
#include "ui/toolkit.h"
#include "ui/widgets/table.h"

using namespace PubF;
using namespace RanchF;

namespace {

constexpr int needed = 5;

void draw_conditions(float top) {
  for (const TxtF::Label condition : {TxtF::Ranch_CombineCond1, TxtF::Ranch_CombineCond2, TxtF::Ranch_CombineCond3}) {
    draw_text("- ", 840, top, 390, 56, {.align = Align::top_left});
    draw_text(condition, 860, top, 360, 56, {.align = Align::top_left, .wrap = true, .fit = true});
    top += 65;
  }
}

}  // namespace

void Combination::open() {
  candidates_.clear();
  for (int row = 1; row < gRanch.size(); ++row)
    if (gRanchHHCNo[row] == gRanchHHCNo[gRanchSelect] && gRanchGrade[row] == gRanchGrade[gRanchSelect] &&
        !is_at_auction(row))
      candidates_.push_back({row, candidates_.size() < needed});
  cursor_ = 1;
  list_.position = 0;
  gRanchScreen = RanchView::combination;
}

void Combination::draw() {
  const BoxPlace box = draw_dialog(ButRanchCombineClose, 1200, 500, TxtF::Ranch_Combine);
  ClearHeaderArr();
  SetHeaderArr("", 80);
  SetHeaderArr(TxtF::Horse_Name, 300);
  SetHeaderArr(TxtF::Race_HorsSkill, 300);
  SetHeaderArr("", 80);
  Draw_New_Bar_Heading(int(box.x) + 10, int(box.y) + 52);
  list_.area = {box.x + 10, box.y + 107, 775, 375};
  list_.draw(candidates_.size(), [&](int number, float top) { draw_candidate(number, int(top)); });

  BoxF::Draw_NewBox(Color{0, 0.1f, 0.2f, 1}, 820, box.y + 45, 420, 455, false);
  draw_conditions(box.y + 80);
  draw_item_button(ButCombineConfirm, ItemType::diamonds, {1050, box.y + 420, 160}, {.quantity = gCombineHorseCoin});
}

void Combination::draw_candidate(int number, int top) const {
  const auto [row, ticked] = candidates_[number - 1];
  SetDetailArr(0, CStr(number), 1, Colors::white, Align::centre);
  ticked ? SetDetailArr(3, Texicon_tick, 50, 40) : SetDetailArr(3);
  Draw_New_Bar_Detail(RowColor::dark, false, number == cursor_, 0, top);
  draw_ranch_horse(row, gHeaderLeft[1], top);
  draw_skill_icons(gRanchSkill[row], gHeaderLeft[2] + 6, top + 8, 40);
}

void Combination::tap() {
  if (ButRanchCombineClose.clicked(SoundF::AudSelect)) gRanchScreen = RanchView::list;
  if (const auto number = list_.tapped(SoundF::AudClick)) tap_candidate(*number);
  if (ButCombineConfirm.clicked(SoundF::AudCoin)) confirm();
}

// The first tap brings the cursor, the second ticks.
void Combination::tap_candidate(int number) {
  if (std::exchange(cursor_, number) != number) return;
  bool& ticked = candidates_[number - 1].ticked;
  if (!ticked && ticks() >= needed) return show_message("Ranch_CombineSelect5Horse");
  ticked = !ticked;
}

void Combination::confirm() const {
  if (ticks() != needed) return show_message("Ranch_Combine5Horse");
  if (gCoin < gCombineHorseCoin) return MsgBoxF::NoCoin();
  for (int place = 1; const Candidate& candidate : candidates_)
    if (candidate.ticked) gRanchCombineURRNo[place++] = gRanchID[candidate.row];
  NetProcessF::start_request("B09");
}

int Combination::ticks() const { return int(std::ranges::count(candidates_, true, &Candidate::ticked)); }
