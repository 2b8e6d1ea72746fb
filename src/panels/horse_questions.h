// The boxes in which the player names the selected horse, a row of gHOR, or writes a note on it. They send the answer.
#pragma once

void ask_for_horse_name(int row);
void ask_for_horse_comment(int row);
