#include "race/card/jockey_guide.h"

#include "core/number.h"
#include "core/text.h"
#include "net/kit.h"
#include "race/calendar/open_race.h"
#include "race/card/race_start.h"
#include "state/race_card.h"
#include "state/wallet.h"

using namespace PubF;
using namespace RaceCardF;
using namespace RaceF;

void RaceCardF::preset_jockey_guide() {
  const int own = own_runner();
  if (own == 0 || is_medal_race()) return;
  const auto is_method = [](int method) { return method >= 1 && method <= 4; };
  const int told = gRAC_HOR_ChangeRunningMethod[own], natural = to_int(Val(Left(gRAC_HOR_RunningMethod[own], 1)));
  if (is_method(told))
    gRaceCardChangeRM = told;
  else if (is_method(natural))
    gRaceCardChangeRM = natural;
}

void NetProcessF::RaceJockeyGuide(Body& b) {
  b.filler().head().user().password().add(gRaceCardCount, gRaceCardRacNo, gRaceCardServerNo, gRaceCardChangeRM);
  b.login().transaction();
}

void NetProcessF::Result_RaceJockeyGuide(Reply& r) {
  read_into(r, gCredits);
  if (const int own = own_runner()) gRAC_HOR_ChangeRunningMethod[own] = gRaceCardChangeRM;
  show_message("RaceCard_JockeyGuideSuccess");
}

void NetProcessF::Refused_RaceJockeyGuide(Reply& r) {
  explain(
      r, {{1, "RaceCard_NotStart"}, {2, "RaceCard_RaceStart"}, {3, "RaceCard_NoHorseRegister"}, {4, short_of_credits}});
}
