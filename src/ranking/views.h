// The looks of the rankings. Which ranking has which stands in ranking/kinds.inc.
#pragma once
#include "ranking/view.h"

namespace ranking::views {

// championship_views.cpp: the standings, with room for the prizes at their right, and the past winners
extern const View trainer_wins, horse_wins, medal_wins, group_wins, trainer_points, horse_points, horse_king,
    international_points, group_points, betting, best_bets;
extern const View past_trainer_wins, past_horse_wins, past_medal_wins, past_group_wins, past_trainer_points,
    past_horse_points, past_horse_king, past_international_points, past_group_points, past_betting, past_best_bets;

// record_views.cpp
extern const View world_trainers, region_trainers, world_groups, full_wins, trainer_series, horse_series,
    international_winners, selected_horses, room_trainers, room_horses;

// sheet_views.cpp: plain tables, which only the gallery shows
extern const View top_trainers, top_horses, top_groups, last_top_groups, past_top_trainers, past_top_horses,
    past_top_groups, trainer_titles, owner_titles, bet_jackpots;
View champion_horses(int page, bool past_winners);  // pages 1 to 3: points, wins, places; any other: prizes

}  // namespace ranking::views
