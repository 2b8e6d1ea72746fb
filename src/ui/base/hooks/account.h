// What other features call in account/.
#pragma once

// The way home after a login, and back after a change of region. The last thing that the reader of each list does:
namespace Flow {
void race_list_is_here(int region);  // R09
void horses_are_here();              // H01, all pages
void ranch_is_here();                // C01, all pages
}  // namespace Flow
