// The bars that frame most screens: at the top the next race and the ways to other screens, at the bottom what the
// player owns. A screen draws them in its Draw_Main and hands its touch to them, see ui/frame/navigation.h.
#pragma once
#include <cstdint>

#include "ui/base/tap.h"

namespace PubF {

void follow_next_race();  // every frame: the race clock, its weather, and the ticks of the last half minute

// With lDisplayCurRace the next race is shown, else the one that is given. The bottom bar is drawn too.
void Draw_TopBar(bool lDisplayCurRace = true, std::int64_t lRacCount = 0, int lRacNo = 0, bool lMedalRace = false);
void Draw_BottomBar(int lRacNo);
void Draw_SideBar();  // the dimmed strip at the right edge, before the top bar

// Each is there only in the scenes that show it.
inline Button ButBack, ButRegion, ButHorseList, ButShop, ButBag, ButGift, ButBuyHorse, ButFuncList, ButInfo, ButMission,
    ButRanch, ButRace, ButCup, ButPackage, ButUserDetail, ButUserRecord, ButChangeShirt, ButGirl;
inline Button ButAddCredits, ButAddCoin, ButAddGold, ButAddActionPoint, ButChat, ButRoom, ButRaceStart, ButAddBetUnit,
    ButReductBetUnit;

}  // namespace PubF
