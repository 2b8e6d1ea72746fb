// The court of honour: a legend, "HorseHPmodel", on a dais before a colonnade, and on either side three plinths for its
// trophies, "Cup03_0" to "Cup03_2" and "Cup05_0" to "Cup05_2".
#pragma once

void build_legends_scene();
