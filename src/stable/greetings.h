// What the home screen shows by itself when the player has arrived, one after the other.
#pragma once

namespace MainScrF {

void greet_player();        // polled: the daily gift and the hint at the missions, once a run
bool greetings_are_over();  // and nothing else is announced: a dialog may open by itself

}  // namespace MainScrF
