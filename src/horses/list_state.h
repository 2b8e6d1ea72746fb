// What the parts of the horse list share, and what it remembers from one opening to the next. Its tab and the choice
// among the kinds of race stand in state/home.h, since other screens set them.
#pragma once
#include "core/geometry.h"
#include "core/lifetime.h"
#include "state/home.h"

namespace HorseListF {

inline bool shows_races() {  // beside a narrow table
  return gHorseListScreen == Tab::local_races || gHorseListScreen == Tab::international_races ||
         gHorseListScreen == Tab::medal_races;
}
inline bool shows_entries() { return shows_races() || gHorseListScreen == Tab::horse_king; }
inline int& gRegisterGroupNo = of_login;  // the tab of the kind of race that was chosen last; 0: none yet

// Each covers the whole list, so only one is open at a time.
enum class Dialog { none, room_choice, jockey_choice, international_help, medal_help, retirement };
inline Dialog& open_dialog = of_login(Dialog::none);

// A help button pulses until the player has used it.
inline bool &gRaceINTHelpShrink = of_login(true), &gHorseKingHelpShrink = of_login(true),
            &gGoldChampHelpShrink = of_login(true);

inline constexpr float list_left = 5, list_top = 45;  // of its box
inline constexpr float switch_top = list_top + 10;    // of the titles that have arrows

inline constexpr Color red_ground{0.6f, 0, 0, 1}, green_ground{0, 0.4f, 0, 1}, orange_ground{0.8f, 0.5f, 0, 1};
inline constexpr Color divider{0.4f, 0.4f, 0.4f, 0.5f};

}  // namespace HorseListF
