// The game's noises: clicks, coins, hooves, the gate, the crowd.
#pragma once
#include <map>
#include <string>

#include "synth.h"

// By the name of their clip. How loud each one is follows from the volume that the game plays it at, so that all sound
// as if they came from one place.
std::map<std::string, Clip> make_effects();
