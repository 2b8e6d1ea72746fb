// The panels that tell what a race has brought (panels/results.h), on the results screen and at home. They only draw.
#pragma once
#include "panels/results.h"
#include "rules/bet_selections.h"
#include "ui/base/animated.h"

namespace RaceResultF {

// These three are 580 x 635. Their last row shows `total`: all that was won, or what is still to be counted of it.
void Draw_HorseResult(int lLeft, int lTop, const Money& total);
void draw_medal_result(int left, int top);
void Draw_BetResult(int lLeft, int lTop, int lRacNo, FirstThree order, const Payouts& payouts, std::int64_t total);

Payouts payouts_on_card(FirstThree order);  // by the odds and the confirmed stakes of the open race card
std::int64_t total_of(const Payouts& payouts);

// How the race has changed the selected horse, on two sheets that slide in. The caller keeps the first one's place.
void Draw_HorseUpgrade(DrawF::MoveIn& report);

void draw_place_frame(int place, int left, int top, int width, int height);  // gold, silver or bronze
void DrawMMNo(int lLeft, int lTop, int lNo, int lMaxHorse);                  // a runner's number on its ball

}  // namespace RaceResultF
