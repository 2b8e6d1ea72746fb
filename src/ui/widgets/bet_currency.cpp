#include "ui/widgets/bet_currency.h"

#include "state/identity.h"
#include "state/race_card.h"
#include "state/race_table.h"
#include "state/wallet.h"
#include "ui/base/textures.h"

namespace PubF {
namespace {

bool in_credits(int slot) { return isCreditsBet(slot, RaceF::gRaceLocal[gUserRegion][slot]); }

}  // namespace

bool isCreditsBet(int lRacNo, int lLocal) { return lRacNo < 61 && lLocal != 1; }
Texture Beticon(int lRacNo) { return in_credits(lRacNo) ? Texicon_coin : Texicon_diamond; }
Color BetColor(int lRacNo) { return in_credits(lRacNo) ? Color{0.9f, 0.9f, 0, 0.9f} : Color{0.4f, 0.9f, 0.9f, 1}; }
int BetMaxBet() { return in_credits(RaceCardF::gRaceCardRacNo) ? gMaxBet : 30; }

}  // namespace PubF
