// What is written on a shared picture of a race: which race it was, and who won.
#pragma once

void draw_replay_caption();  // at the bottom; it names the winner only when that is the player's horse
void draw_winner_caption();  // at the top: horse, jockey and owner
