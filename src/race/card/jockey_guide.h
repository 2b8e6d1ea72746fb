// Telling the jockey of the player's runner how to ride (R05). The server knows the request; the card has no control
// that sends it.
#pragma once
#include "core/lifetime.h"

namespace RaceCardF {

inline int& gRaceCardChangeRM = of_login;  // the running method to be asked for, 1 to 4

void preset_jockey_guide();  // what his jockey was told, or else the horse's own method

}  // namespace RaceCardF
