#include "account/secretary_choice.h"

#include "net/kit.h"
#include "state/identity.h"
#include "state/prices.h"
#include "state/views.h"
#include "state/wallet.h"
#include "storage/save_data.h"
#include "text/messages.h"
#include "ui/dialogs/ask.h"
#include "ui/toolkit.h"

using namespace PubF;
using UserInfoF::gTempGirlNo;

namespace {

constexpr int points_needed = 100;

void PrepareUserUpgradeGirl() { gGold < secretary_gold ? MsgBoxF::NoGold() : NetProcessF::start_request("U26"); }

void offer_next() {
  if (gGirlPoint < points_needed)
    return MsgBoxF::Start_MsgBox(TxtF::getMsg("UserUpdateGirl_NotenoughPoint"), BoxMode::notice);
  ask(TxtF::getMsg("UserUpdateGirl_Confirm"), BoxMode::items, {.second = PrepareUserUpgradeGirl},
      {{ItemType::cancel}, {ItemType::medals, secretary_gold}});
}

}  // namespace

void SecretaryChoice::draw() {
  const bool has_next = gMaxGirlNo < TexGirl.size() - 1, can_unlock = gGirlPoint >= points_needed;
  SecretaryCards::draw(gTempGirlNo, has_next);
  if (!has_next) return;
  draw_text_button(ButUpgradeGirlPoint, TxtF::gUpgradeGirl, {beside_confirm.x, beside_confirm.y, 160},
                   {.color = can_unlock ? gColorBornNew : Color{0.1f, 0.1f, 0.1f, 1},
                    .ink = can_unlock ? Colors::black : Colors::grey});
}

bool SecretaryChoice::tap() {
  if (const auto girl = ButSelectGirl.clicked(SoundF::AudSelect)) gTempGirlNo = *girl;
  if (ButUpgradeGirlPoint.clicked(SoundF::AudClick)) offer_next();
  if (!ButSelectGirlConfirm.clicked(SoundF::AudClick)) return ButSelectGirlClose.clicked(SoundF::AudClick);
  gGirlNo = gTempGirlNo;
  LoadGirl();
  SaveDataF::SaveSetting();
  SaveDataF::DataSave();
  return true;
}

void NetProcessF::UserUpdateGirlPoint(Body& b) { b.head().account().transaction(); }

void NetProcessF::Result_UserUpdateGirlPoint(Reply& r) {
  if (r.num(1) < 1) throw DamagedReply("no secretary");  // before the medals are taken from it
  read_into(r, gGold, gMaxGirlNo, gGirlPoint);
}

void NetProcessF::Refused_UserUpdateGirlPoint(Reply& r) { explain(r, {{1, "UserUpdateGirl_NotenoughPoint"}}); }
