// The post numbers of the open race card in their colours, as card, race and results show them. Places are design
// units.
#pragma once
#include "state/badge_colors.h"
#include "ui/base/tap.h"

namespace RaceCardF {

// Eight colours; in a larger field neighbours share one, from the outside in.
NumberGround getBetNoColor(int lNo, int lMaxHorse);

// On a tag that points the way the race is run, outlined when a player owns the horse.
void Draw_HorseNo(int lLeft, int lTop, int lHorseNo);
// On a ball. One of two digits is no larger than the ball, so that it stays on it. It goes down with its button.
void DrawBetNo(int runner, int field, const Rect& ball, const Rect& digit, const Button& on = {});
// As a banker or a leg in a line of tierce or trio, 34 x 34.
void draw_line_number(int lNo, int lLeft, int lTop, bool banker);

}  // namespace RaceCardF
