// What a page needs before it can draw with the toolkit of ui/, and a scene that is not reached from the start screen.
#pragma once

void load_toolkit();     // the shared pictures and texts, and where the design space lies
void prepare_toolkit();  // on every pass of a page: all that, and the ground
