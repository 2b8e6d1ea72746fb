// How the runners of the open race card look, by post number. A picture is made when it is first asked for, and kept
// from the parade ring over the race to the results.
#pragma once
#include "engine/world/object.h"

Texture runner_coat(int runner);   // with saddle cloth, number and tack
Texture runner_silks(int runner);  // as the jockey's model wears them
Texture runner_shirt(int runner);  // the same as a small jacket and cap, 128 x 128
void renew_own_silks();            // the player has changed his since the card came
void forget_runner_looks();        // another card has come
void forget_runner_coats();        // the race is over: the results show none

void dress_horse(Object model, int runner);  // coat and mane
