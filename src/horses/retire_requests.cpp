// The selected horse leaves the stable: it retires (H03), goes to the breeding farm (H07) or to the legends (H10).
#include "horses/list_state.h"
#include "horses/retire_dialog.h"
#include "net/kit.h"
#include "panels/farm_offer.h"
#include "race/calendar/race_clock.h"
#include "rules/farm_store.h"
#include "rules/horse_store.h"
#include "rules/legends.h"
#include "state/career.h"
#include "state/notices.h"
#include "state/wallet.h"
#include "ui/base/hooks/horses.h"

using namespace HorseListF;
using namespace PubF;
using MainScrF::selected_horse;

namespace {

constexpr int breeding_cards = 8;  // among the foods

std::string let_go() {  // gives back its name
  std::string name = gHORName[selected_horse()];
  MainScrF::DeleteHorseInfo(selected_horse());
  open_dialog = Dialog::none;
  return name;
}

// The server knows of an entry that the phone did not.
void take_local_entry(Reply& r) {
  const int row = selected_horse();
  read_into(r, gHORRegisterRaceCount[row], gHORRegisterRaceNo[row], gHORRegisterJOC_ID[row]);
  RaceF::find_nearest_entry();
  show_message("Horse_RetireRegistered", gHORName[row]);
}

void take_international_entry(Reply& r) {
  const int row = selected_horse();
  read_into(r, gHORRegisterIntRaceCount[row], gHORRegisterIntRaceNo[row], gHORRegisterIntJOC_ID[row]);
  show_message("Horse_RetireINTRegistered", gHORName[row]);
}

}  // namespace

void NetProcessF::HorseRetire(Body& b) { b.head().filler().account().transaction().add(gHORID[selected_horse()]); }

void NetProcessF::Result_HorseRetire(Reply& r) {
  int cards = 0;
  read_into(r, gURG_Horse, cards, gUserFood[breeding_cards]);
  let_go();
  if (cards > 0) show_message("HorseRetire_Return", cards);
}

void NetProcessF::Refused_HorseRetire(Reply& r) { explain(r, {{1, take_local_entry}, {2, take_international_entry}}); }

void NetProcessF::HorseToBorn(Body& b) { b.filler().head().account().transaction().add(gHORID[selected_horse()]); }

void NetProcessF::Result_HorseToBorn(Reply& r) {
  read_into(r, gURG_Horse, gBornHorse);
  if (gBornHorseListConnected) append_born_horse(r);
  show_message("Horse_SendToBreedFinish", let_go());
}

void NetProcessF::Refused_HorseToBorn(Reply& r) {
  explain(r, {{1, take_local_entry},
              {2, take_full_farm},
              {3, "Breed_HorseToBornOnly"},
              {4, "Breed_Win1G1ToRecover"},
              {5, "Breed_CoinChamp"},
              {6, "Breed_Win1G1ToBorn2"},
              {7, take_international_entry},
              {8, "Breed_NoenoughSkill"}});
}

void NetProcessF::HorseToLegend(Body& b) {
  b.version().language().filler().device().account().transaction().add(gHORID[selected_horse()]);
}

void NetProcessF::Result_HorseToLegend(Reply& r) {
  read_into(r, gCoin, gURG_Horse, gNoofLegHorse);
  LegHorseF::welcome_legend(r);
  show_message("Horse_ConfirmRetireLegend_Finish", let_go());
}

void NetProcessF::Refused_HorseToLegend(Reply& r) {
  explain(r, {{1, take_local_entry},
              {3, [] { show_message("Horse_ConfirmRetireLegend_Error", gHORName[selected_horse()]); }},
              {5, "Breed_CoinChamp"},
              {7, take_international_entry},
              {8, "Breed_NoenoughSkill"}});
}
