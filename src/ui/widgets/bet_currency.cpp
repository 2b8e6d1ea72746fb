#include "ui/widgets/bet_currency.h"

#include "ui/base/textures.h"

namespace PubF {

Texture Beticon(int lRacNo) { return isCreditsBet(lRacNo) ? Texicon_coin : Texicon_diamond; }
Color BetColor(int lRacNo) { return isCreditsBet(lRacNo) ? Color{0.9f, 0.9f, 0, 0.9f} : Color{0.4f, 0.9f, 0.9f, 1}; }

}  // namespace PubF
