// What the home screen shows by itself when the player has arrived, one after the other.
#pragma once

namespace MainScrF {

void greet_player();        // polled: the daily gift once a day, the missions' light once a run, the hint at them once
void missions_are_told();   // so that nobody tells them again
bool greetings_are_over();  // and nothing else is announced: a dialog may open by itself

}  // namespace MainScrF
