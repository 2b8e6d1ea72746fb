// What the tables of races have in common. They draw into the table of ui/widgets/table.h, in rows 60 high. Ask
// enter_international_race before you draw an international race.
#pragma once
#include <string_view>

#include "core/geometry.h"
#include "race/calendar/race_clock.h"
#include "ui/base/tap.h"

RaceNo race_from_next(int later);          // 0 is the next race to start, -1 the one that started last
inline constexpr int races_to_enter = 30;  // so many behind the next one take entries

void set_slot_cell(int column, int region, int slot);  // before the row's bar is drawn
void draw_name_cell(int column, int top, int region, int slot, Color color = {0, 0, 0, 0}, int kept_free = 0);

// Who must win all races of a series
namespace SeriesWinner {
enum : int { horse = 1, player };  // of gRSE_Type
}

// 50 x 40: orange when one horse must win the series, purple when one player must. With a button it can be tapped.
void draw_series_tag(int region, int series, int left, int top);
void draw_series_tag(Button& button, int region, int series, int left, int top, bool lit = false);

// Those of the player's region that one horse or one player has won, a digit each, up to so many
void draw_won_series(std::string_view won, int winner, int most, int left, int top);

void draw_own_result(int column, int top, RaceNo race);  // place and horse, in the last three race counts
