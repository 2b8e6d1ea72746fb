// Keeps the list of medal races (gFCR) fresh. The server sends only what has changed since the stamp that it is told.
#include <algorithm>

#include "core/log.h"
#include "core/sorting.h"
#include "horses/entry.h"
#include "horses/list_state.h"
#include "net/kit.h"
#include "state/card_replies.h"
#include "state/open.h"
#include "state/race_table.h"
#include "ui/base/hooks/horses.h"
#include "ui/dialogs/modal_box.h"

using namespace PubF;
using namespace RaceF;

namespace {

// clang-format off
const FieldTable medal_race_fields{
    gFCR_No, gFCR_Region, gFCR_RAC_No, date_from_now(gFCR_EndDate), gFCR_NoofRegister, gFCR_Weather,
    gFCR_RegisterGold, gFCR_FirstGold, gFCR_SecondGold, gFCR_ThirdGold,
    gFCR_RegisterCoin, gFCR_FirstCoin, gFCR_SecondCoin, gFCR_ThirdCoin,
    gFCR_RegisterActionPoint, gFCR_FirstCredits, gFCR_SecondCredits, gFCR_ThirdCredits, gFCR_Status};
// clang-format on

bool& awaits_list = of_login(true);  // he is told once if it does not come; what follows takes no touch

// No race is offered beyond its entries. Dates have no fractions: the server has surely closed them a second later.
void rest() {
  Time next = Fresh::in(std::chrono::seconds{15});
  for (int row = 1; row < gFCR.size(); ++row)
    if (const Time end = ClientToServerDate(gFCR_EndDate[row]); end > getCurDateTime())
      next = std::min(next, end + std::chrono::seconds{1});
  gFCR_Fresh.until({next});
  gFCR_List_Fresh.until({Fresh::in(std::chrono::hours{1})});
}

int row_for(int number) {
  const int known = gFCR_No.row_of(number);
  return known != 0 ? known : gFCR.add();
}

// He may just choose a jockey for a race that has another row now, or none.
void follow_choice() {
  using namespace HorseListF;
  gSelectFCR_ArrNo = gFCR_No.row_of(gSelectFCR_No);
  if (gSelectFCR_ArrNo != 0 || gRegisterType != EntryKind::medal || open_dialog != Dialog::jockey_choice) return;
  open_dialog = Dialog::none;
  show_message("GoldChamp_Error3");
}

}  // namespace

void HorseListF::PrepareGoldChampList() {
  if (NetProcessF::gConnectType == "R14") return rest();  // its pause begins when it is over, and its error box closed
  if (NetProcessF::gNetProcessStart || MsgBoxF::CheckShowBox()) return;
  const bool is_awaited = gShowHorseList && awaits_list;  // home follows his entries by itself
  // Beside another quiet request this one would not be sent, and yet rest.
  if (!is_awaited && NetProcessF::quiet_request_runs()) return;
  if (gFCR_Fresh || (!is_awaited && device_now() < NetProcessF::end_of_rest("R14").value_or(Time{}))) return;
  if (gFCR_List_Fresh.has_ended()) {
    gFCR_UpdateDateTime.clear();
    log_line("Clear R14");
  }
  rest();
  if (!is_awaited) return void(NetProcessF::start_quiet_request("R14"));
  NetProcessF::gNetDispalyBoxTime = 1500;
  NetProcessF::start_request("R14");
}

// The open races come first.
void HorseListF::SortGoldChampList(int lArrNo) {
  if (lArrNo >= 1 && lArrNo < gFCR.size()) gFCR_SortStr[lArrNo] = CStr(gFCR_Status[lArrNo]);
  gFCR_SortNo.assign(SortArray_String(gFCR_SortStr, 1));
}

void NetProcessF::GoldChampRaceList(Body& b) { b.head().key_and_time().not_private(gFCR_UpdateDateTime); }

void NetProcessF::Result_GoldChampRaceList(Reply& r) {
  rest();
  awaits_list = false;
  const std::string stamp = r.text();
  if (stamp.empty()) return;
  const std::string running = r.text();
  const int most_horses = r.num(), count = r.count();  // first: a damaged reply changes nothing
  gFCR_OnlineRace = running.empty() ? "~" : running;   // "" would mean that nothing is known
  gFCR_MaxRegisterUser = most_horses;
  log_line("RaceF.gFCR_OnlineRace=" + gFCR_OnlineRace);
  if (gFCR_UpdateDateTime.empty()) gFCR.clear();
  for (int i = 0; i < count; ++i) {
    const int row = row_for(r.num(r.place()));
    medal_race_fields.read(r, row);
    gFCR_SortStr[row] = CStr(gFCR_Status[row]);
  }
  HorseListF::SortGoldChampList(0);
  follow_choice();
  gFCR_UpdateDateTime = stamp;
  rest();  // as the new ones close
}

void NetProcessF::Refused_GoldChampRaceList(Reply& r) {
  rest();
  awaits_list = false;
  explain(r, {});
}

void NetProcessF::Failed_GoldChampRaceList(Reply& r) {
  rest();
  awaits_list = false;
  tell_standard_error(r.status, r.payload);
}
