// The post numbers of the open race card in their colours, as card, race and results show them. Places are design
// units.
#pragma once
#include "core/geometry.h"

namespace RaceCardF {

// Eight colours; in a larger field neighbours share one, from the outside in.
Color getBetNoColor(int lNo, int lMaxHorse);

// On a tag that points the way the race is run, outlined when a player owns the horse.
void Draw_HorseNo(int lLeft, int lTop, int lHorseNo);
// On a ball, with the number's picture centred on it.
void DrawBetNo(int lNo, int lLeft, int lTop, int ball_size, int number_size);
// As a banker or a leg in a line of tierce or trio, 34 x 34.
void draw_line_number(int lNo, int lLeft, int lTop, bool banker);

}  // namespace RaceCardF
