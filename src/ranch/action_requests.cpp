// What becomes of the selected horse of the ranch: it goes to another player (B03), retires (B04), goes to the stable
// (B08), is combined (B09) or flies to another region (B17). More places (B11), and the right to give horses (B18).
#include "net/kit.h"
#include "net/notices.h"
#include "ranch/giving.h"
#include "ranch/market.h"
#include "ranch/region_dialog.h"
#include "ranch/rows.h"
#include "rules/horse_store.h"
#include "rules/told_lesson.h"
#include "state/career.h"
#include "state/home.h"
#include "state/identity.h"
#include "state/lessons.h"
#include "state/wallet.h"
#include "text/labels.h"
#include "ui/base/loading.h"

using namespace PubF;
using namespace RanchF;

namespace {

constexpr int box_without_buttons = 13;

std::int64_t selected_id() {
  if (gRanchSelect == 0) throw RowHasGone{};
  return gRanchID[gRanchSelect];
}

void selected_horse_leaves() {
  DeleteRanchList(gRanchSelect);
  gRanchScreen = RanchView::list;
}

void offer_stalls(Reply& r) {
  read_into(r, gURG_Horse, gURG_MaxHorse);
  gRanchScreen = RanchView::stable_full;
}

std::string destination() { return region_name(gSelectTransferToRegion); }

}  // namespace

void NetProcessF::RanchTransfer(Body& b) {
  b.filler().head().account().transaction().add(gTransferToUserID, selected_id());
}

void NetProcessF::Result_RanchTransfer(Reply& r) {
  read_into(r, gCredits, gURG_RanchHorse);
  selected_horse_leaves();
  tell_receiver(r);
}

void NetProcessF::Refused_RanchTransfer(Reply& r) { explain_no_gift(r, "RanchTransfer_Full"); }

void NetProcessF::RanchRetire(Body& b) {
  b.filler().version().filler().language().device().filler().account().transaction().add(selected_id());
}

void NetProcessF::Result_RanchRetire(Reply& r) {
  read_into(r, gURG_RanchHorse, gCredits);
  selected_horse_leaves();
}

void NetProcessF::RanchToRace(Body& b) {
  b.filler().head().user().filler().password().login().transaction();
  b.add(selected_id()).encoded(gRanchName[gRanchSelect]);
}

void NetProcessF::Result_RanchToRace(Reply& r) {
  gNewUser = Lesson::known_or_none(r.num());
  read_into(r, gURG_Horse, gURG_RanchHorse);
  read_deeds(r);
  append_horse(r);
  selected_horse_leaves();
  if (gNewUser == 0) return show_message("Ranch_HorseToRaceFinish");
  if (gNewUser != Lesson::has_stabled) return;
  MainScrF::select_horse(1);
  LoadingBoxF::GoScene("MainScr");
}

void NetProcessF::Refused_RanchToRace(Reply& r) {
  explain(r, {{3, offer_stalls},
              {20, [] { show_text(TxtF::InputName_InputEnglish); }},
              {100, [] { show_text(TxtF::InputName_InvalidWord); }}});
}

void NetProcessF::RanchCombine(Body& b) {
  b.version().filler().language().device().account().transaction();
  for (int horse = 1; horse < gRanchCombineURRNo.size(); ++horse) b.add(gRanchCombineURRNo[horse]);
}

void NetProcessF::Result_RanchCombine(Reply& r) {
  for (int horse = 2; horse < gRanchCombineURRNo.size(); ++horse)
    if (const int row = gRanchID.row_of(gRanchCombineURRNo[horse])) DeleteRanchList(row);
  const int row = gRanchID.row_of(gRanchCombineURRNo[1]);
  read_into(r, gCoin, gURG_RanchHorse, gRanchGrade[row], gRanchSkill[row], gRanchNotTransfer[row]);
  gRanchIsNew[row] = true;
  SortRanchList();
  HighlightRanchNo(1);
  gRanchScreen = RanchView::list;
  show_message("RanchMix_Success");
}

void NetProcessF::Refused_RanchCombine(Reply& r) {
  explain(r, {{1, "Ranch_Combine5Horse"}, {2, "Ranch_Combine6Star"}});
}

void NetProcessF::RanchAddSpace(Body& b) { b.version().filler().filler().language().device().account().transaction(); }

void NetProcessF::Result_RanchAddSpace(Reply& r) {
  read_into(r, gGold, gURG_MaxRanchHorse);
  BuyHorseF::gBuyHorseScreen = MarketView::main;
  MsgBoxF::Start_MsgBox(TxtF::getMsg("Ranch_AddSpaceFinish", gURG_MaxRanchHorse), box_without_buttons);
}

void NetProcessF::Refused_RanchAddSpace(Reply& r) {
  explain(r, {{2, "Ranch_SpaceFull", [&] { read_into(r, gURG_MaxRanchHorse); }}});
}

void NetProcessF::RanchTransferOversea(Body& b) {
  b.head().account().transaction().add(gSelectTransferToRegion, selected_id());
}

void NetProcessF::Result_RanchTransferOversea(Reply& r) {
  read_into(r, gGold, gURG_RanchHorse);
  selected_horse_leaves();
  show_message("RanchTransfer_OverseaSuccess", destination());
}

void NetProcessF::Refused_RanchTransferOversea(Reply& r) {
  explain(r, {{1, [] { show_message("RanchTransfer_UserHavenotRanch", destination()); }},
              {2, [] { show_message("RanchTransfer_RegionFull", destination()); }}});
}

void NetProcessF::RanchTransferOpen(Body& b) { b.head().account().transaction(); }

void NetProcessF::Result_RanchTransferOpen(Reply& r) {
  read_into(r, gGold);
  gUSR_TransferHorse = 1;
  show_message("RanchTransferOpen_Success");
}
