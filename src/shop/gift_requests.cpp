// The list of gifts (G01), and claiming the selected one (G02).
#include <algorithm>
#include <utility>

#include "net/kit.h"
#include "panels/reward.h"
#include "shop/gifts.h"
#include "state/notices.h"
#include "state/open.h"
#include "state/wallet.h"
#include "ui/base/loading.h"

using namespace GiftF;
using namespace PubF;

namespace {

// Sent as the seconds from now, and kept in server time, as all that shows them expects.
std::string read_date(Fields& r) { return DateToStr(NowAddSec(r.num() + NetProcessF::gServerDiffSec)); }

Reward read_contents(Fields& r) {
  Reward contents;
  read_goods(r, contents, {Order::money, Order::stock});
  return contents;
}

// clang-format off
const FieldTable gift_fields{
    gUGT_ID, converted(gUGT_Date, read_date), converted(gUGT_ExpiredDate, read_date),
    converted(gUGT_Reward, read_contents), gUGT_EVT_No, as_sent(gUGT_GiftMsg), decoded(gUGT_UserName)};
// clang-format on

// One that is listed already stays as it is: he may just have claimed it.
void read_gift(Reply& r) {
  const bool is_listed = gUGT_ID.row_of(r.whole(r.place())) != 0;
  const int row = gUGT.add();
  gift_fields.read(r, row);
  if (is_listed) gUGT.erase(row);
}

void waits_no_more() { gNewGift = std::max(gNewGift - 1, 0); }

void mark_claimed() {
  gUGT_Status[gCurUGTArrNo] = 1;
  waits_no_more();
}

bool& looks_only = of_login;  // a sale asks whether he has the good already

}  // namespace

int GiftF::unclaimed_gift_with(Good good) {
  for (int row = 1; row < gUGT.size(); ++row)
    if (gUGT_Status[row] != 1 && gUGT_Reward[row][good] > 0 && getCurDateTime() < StrToDate(gUGT_ExpiredDate[row]))
      return row;
  return 0;
}

void GiftF::look_through_gifts() {
  looks_only = true;
  NetProcessF::start_request("G01");
}

void NetProcessF::GiftList(Body& b) { b.filler().head().account(); }

void NetProcessF::Result_GiftList(Reply& r) {
  const bool renews_open_box = quiet_request_runs();
  const bool shows = !std::exchange(looks_only, false) && !BuyItemF::gShowBuyItem && !renews_open_box;
  const int count = r.count();
  const std::int64_t selected = gCurUGTArrNo < gUGT.size() ? gUGT_ID[gCurUGTArrNo] : 0;
  if (!renews_open_box) gUGT.clear();
  for (int gift = 0; gift < count; ++gift) read_gift(r);
  gCurUGTArrNo = gUGT_ID.row_of(selected);
  gUserGiftConnected.until({Fresh::in(std::chrono::minutes{3})});
  if (shows) LoadingBoxF::GoScene("Gift");
}

void NetProcessF::Refused_GiftList(Reply& r) {
  if (!std::exchange(looks_only, false)) explain(r, {});
}

void NetProcessF::Failed_GiftList(Reply& r) {
  looks_only = false;
  tell_standard_error(r.status, r.payload);
}

void NetProcessF::GiftGet(Body& b) {
  if (gCurUGTArrNo == 0 || gCurUGTArrNo >= gUGT.size()) throw RowHasGone{};
  b.filler().filler().head().account().add(gUGT_ID[gCurUGTArrNo]).transaction();
}

void NetProcessF::Result_GiftGet(Reply& r) {
  read_wallet(r, {Order::money});
  read_into(r, gActionCount, gActionRacNo);
  read_wallet(r, {Order::stock});
  mark_claimed();
  BuyItemF::gCloseBuyItem = BuyItemF::gShowBuyItem;
  show_message("Gift_Get_Success");
}

void NetProcessF::Refused_GiftGet(Reply& r) {
  explain(r, {{1, "Gift_Expired", waits_no_more}, {2, "Gift_Get", mark_claimed}});
}
