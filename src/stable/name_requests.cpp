// H08 names the selected horse, H06 keeps the owner's comment on it, H04 enlarges the stable.
#include "core/log.h"
#include "net/kit.h"
#include "net/notices.h"
#include "rules/horse_store.h"
#include "rules/told_lesson.h"
#include "state/career.h"
#include "state/home.h"
#include "state/identity.h"
#include "state/notices.h"
#include "state/ranch.h"
#include "state/wallet.h"
#include "ui/base/hooks/stable.h"

using namespace PubF;
using namespace MainScrF;

void NetProcessF::HorseChangeName(Body& b) {
  b.filler().head().account().transaction().add(gHORID[selected_horse()]).encoded(gSendHorseName);
}

void NetProcessF::Result_HorseChangeName(Reply& r) {
  const int row = selected_horse();
  read_into(r, gHORChangeName[row]);
  gNewUser = Lesson::known_or_none(r.num());
  read_deeds(r);
  log_line("PubF.gNewUser=" + CStr(gNewUser));
  gHORName[row] = gSendHorseName;
  gHaveUpdateStableHorse = true;  // for the card over its stall
  show_message("Horse_ChangeNameFinish", gSendHorseName);
}

void NetProcessF::Refused_HorseChangeName(Reply& r) {
  const auto name_is_fixed = [&] {
    constexpr int by_an_entry = 1;
    const int why = gHORChangeName[selected_horse()] = r.num();
    show_message(why == by_an_entry ? TxtF::Key("Horse_ChangeNameRegistered") : TxtF::Key("Horse_ChangeNameAlready"));
  };
  explain(r, {{1, name_is_fixed}});
}

void MainScrF::PrepareHorseComment() { NetProcessF::start_request("H06"); }

void NetProcessF::HorseComment(Body& b) { b.head().add(gHORID[selected_horse()]).encoded(gHorseComment); }
void NetProcessF::Result_HorseComment(Reply&) { gHORComment[selected_horse()] = gHorseComment; }

void NetProcessF::Failed_HorseComment(Reply& r) {
  gHorseInfoConnected = false;  // it may be there
  tell_standard_error(r.status, r.payload);
}

void NetProcessF::HorseAddSpace(Body& b) { b.filler().version().filler().language().device().account().transaction(); }

void NetProcessF::Result_HorseAddSpace(Reply& r) {
  read_into(r, gGold, gURG_MaxHorse);
  RanchF::gRanchScreen = 0;
  show_message("Horse_AddSpaceFinish", gURG_MaxHorse);
}

void NetProcessF::Refused_HorseAddSpace(Reply& r) {
  explain(r, {{2, "Horse_SpaceFull", [&] { gURG_MaxHorse = r.num(); }}});
}
