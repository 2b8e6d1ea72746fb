// The rankings that belong to no championship, and what the rows of all rankings are made of.
#pragma once
#include <functional>

#include "server/replies.h"

namespace server {

Record rank_trainers_of_region(Request& request);   // D51
Record rank_trainers_of_world(Request& request);    // D52
Record rank_groups(Request& request);               // D19
Record list_full_wins(Request& request);            // D07
Record list_series_winners(Request& request);       // D08
Record list_selected_horses(Request& request);      // D53
Record list_international_races(Request& request);  // D54

// The rows from the rank `cursor` on, behind the cursor of the next page, or 0. Ranks count from 1.
Record page_of(int rows, int cursor, const std::function<void(Record&, int rank)>& add_row);

}  // namespace server
