// What a page needs before it can draw with the toolkit of ui/: the shared pictures and texts, and the ground.
#pragma once

void prepare_toolkit();
