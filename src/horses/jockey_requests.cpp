// Those who have ridden for the player (J01), and the search for one more who offers to ride a horse (J02).
#include "horses/entry.h"
#include "net/kit.h"
#include "rules/horse_store.h"
#include "rules/jockeys.h"
#include "state/home.h"
#include "state/jockeys.h"
#include "state/views.h"
#include "state/wallet.h"

using namespace HorseListF;
using namespace JockeyF;
using namespace PubF;

namespace {

const FieldTable jockey_fields{gUJO_JOC_ID, gUJO_Friend, gUJO_INT, gUJO_G1, gUJO_G2, gUJO_G3, gUJO_NoofRace};

void take_offers(Reply& r) {
  if (const int row = gHORID.row_of(scouting_horse)) read_into(r, gHORJockeyTime[row], gHORJockeyTimeAdd[row]);
}

}  // namespace

void NetProcessF::JockeyList(Body& b) { b.head().user(); }

void NetProcessF::Result_JockeyList(Reply& r) {
  const int count = r.count();
  ClearUserJockeyList();
  jockey_fields.append(r, count, gUJO);
  gUJO_getData = true;
  if (gRaceRegisterScreen == 1) return open_jockey_choice();
  FuncListF::gShowUserJockeyList = true;
}

void NetProcessF::JockeyAdd(Body& b) { b.head().account().add(scouting_horse, gAddJockeyUseAdv).transaction(); }

// The new one stands first among the offers.
void NetProcessF::Result_JockeyAdd(Reply& r) {
  read_into(r, gCoin);
  take_offers(r);
  ReadyShowSelectJockey();
  show_message("JockeyAdd_HaveJockey", gJOCName[to_whole(Left(r.text(1), 3))]);
}

void NetProcessF::Refused_JockeyAdd(Reply& r) {
  explain(r, {{1, short_of_coin}, {2, "JockeyAdd_NotJockey", take_offers}});
}
