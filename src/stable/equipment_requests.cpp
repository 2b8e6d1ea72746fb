// I01 raises an item of the selected horse by one level, I02 changes the colours of one.
#include "net/kit.h"
#include "net/notices.h"
#include "rules/equipment.h"
#include "rules/horse_store.h"
#include "rules/told_lesson.h"
#include "state/equipment.h"
#include "state/identity.h"
#include "state/open.h"
#include "state/wallet.h"
#include "ui/base/hooks/stable.h"

using namespace PubF;
using namespace MainScrF;

namespace {

void tell_limit(int level) {
  show_message(level >= top_item_level ? TxtF::Key("Item_UpgradeMax") : TxtF::Key("Item_UpgradeFull"));
}

void correct_level(Reply& r) {
  if (!has_level(gChangeItem)) return;
  const int row = selected_horse();
  read_into(r, item_levels(gChangeItem)[row], item_limits(gChangeItem)[row]);
  tell_limit(item_levels(gChangeItem)[row]);
}

}  // namespace

void MainScrF::PrepareItemUpgrade() {
  const int row = selected_horse();
  if (row == 0 || !has_level(gChangeItem)) return show_message("Item_UpgradeFull");
  const int level = item_levels(gChangeItem)[row];
  if (!can_be_raised(gChangeItem, row)) return tell_limit(level);
  const auto [amount, in_diamonds] = price_of_level(level + 1);
  if (in_diamonds && gCoin < amount) return MsgBoxF::NoCoin();
  if (!in_diamonds && gCredits < amount) return MsgBoxF::NoCredits();
  NetProcessF::start_request("I01");
}

void NetProcessF::ItemUpgrade(Body& b) {
  b.filler().head().account().add(gHORID[selected_horse()], gChangeItem).transaction();
}

void NetProcessF::Result_ItemUpgrade(Reply& r) {
  const int row = selected_horse();
  read_into(r, gCredits, gCoin, gHORHA[row], gHORHB[row], gHORHC[row], gHORHD[row]);
  gNewUser = Lesson::known_or_none(r.num());
  read_deeds(r);
  gHORTrainTexture[row] = {};  // saddle and horseshoes show their level
  gChangeItem = 0;
  if (!HorseListF::gShowHorseList) show_message("Item_UpgradeFinish");
}

void NetProcessF::Refused_ItemUpgrade(Reply& r) {
  explain(r, {{1, short_of_credits}, {2, short_of_coin}, {3, correct_level}});
}

void NetProcessF::ItemChangeColor(Body& b) {
  b.version().language().filler().device().account();
  b.add(gHORID[selected_horse()], gSelectChangeColorItem, gSelectChangeColor1, gSelectChangeColor2).transaction();
}

void NetProcessF::Result_ItemChangeColor(Reply& r) {
  const int row = selected_horse();
  read_into(r, gCredits, gHORHBColor[row], gHORHEColor1[row], gHORHEColor2[row]);
  read_into(r, gHORHFColor1[row], gHORHFColor2[row], gHORHGColor1[row]);
  gHORTrainTexture[row] = {};
  show_message("Item_ChangeColorFinish");
}

void NetProcessF::Refused_ItemChangeColor(Reply& r) { explain(r, {{1, short_of_credits}}); }
