// The offer of action points: a few for a video, or all of them for diamonds (U04).
#include "core/log.h"
#include "net/kit.h"
#include "rules/player.h"
#include "services/video.h"
#include "state/prices.h"
#include "state/wallet.h"
#include "ui/base/hooks/shop.h"
#include "ui/dialogs/ask.h"

using namespace PubF;

namespace {

enum Recovery { for_video = 1, for_diamonds };
constexpr int points_for_video = 5;

Recovery gRecoverActionPointType = for_video;

void PrepareRecoverAP(Recovery lActionPointType) {
  log_line("lActionPointType=" + CStr(int{lActionPointType}));
  if (lActionPointType == for_diamonds && gCoin < gRecoverActionPointCoin) return MsgBoxF::NoCoin();
  gRecoverActionPointType = lActionPointType;
  NetProcessF::start_request("U04");
}

bool are_full() { return getCurActionPoint() >= gMaxActionPoint; }

// They may all have come back while the offer stood open and the phone slept: nobody pays or watches for nothing.
void recover(Recovery way) {
  if (are_full()) return show_message("RecoverAP_Full");
  if (way == for_diamonds) return PrepareRecoverAP(for_diamonds);
  AdmobF::Admob_ShowRewardVideo([] { PrepareRecoverAP(for_video); });
}

}  // namespace

void MainScrF::Start_RecoverAP() {
  ask(TxtF::getMsg("User_CoinToActionPoint"), BoxMode::items,
      {.first = [] { recover(for_video); }, .second = [] { recover(for_diamonds); }},
      {{ItemType::video}, {ItemType::diamonds, gRecoverActionPointCoin}});
}

void NetProcessF::UserCoinToActionPoint(Body& b) {
  b.filler().head().user().add(int{gRecoverActionPointType}).password().login().transaction();
}

void NetProcessF::Result_UserCoinToActionPoint(Reply& r) {
  read_into(r, gCoin, gActionCount, gActionRacNo);
  if (gRecoverActionPointType == for_video && !are_full()) return show_message("User_AddActionPoint", points_for_video);
  show_message("User_AddActionPoint_Full");
}

// The last missing point may have come back by itself while he read the offer or watched the video.
void NetProcessF::Refused_UserCoinToActionPoint(Reply& r) {
  if (are_full()) return show_message("RecoverAP_Full");
  explain(r, {});
}
