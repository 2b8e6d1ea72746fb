// The player's two sound switches, kept with the settings.
#pragma once

namespace SoundF::inline of_run {
inline int gBGMusic = 1, gSoundOpen = 1;
}
