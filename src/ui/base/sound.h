// All sounds go through the four channels of a scene: 0 effects, 1 music, 2 and 3 the crowd of a race. The player's
// switches count here.
#pragma once
#include "core/checked.h"
#include "engine/platform/sound.h"
#include "state/sound.h"

namespace SoundF {

inline constexpr float gBGMusicVolume = 0.2f, gSoundVolume = 0.08f;
inline Array<AudioSource, 4> AudSource;

#define SHARED_SOUND(field, name) inline Sound field;
#include "ui/base/sounds.inc"
#undef SHARED_SOUND

void Prepare_AudioChannel(int lNoofChannel);  // the channels that the scene needs, 1 to 4
void Prepare_PubSound();                      // those of sounds.inc, once a run
void SoundPlay(int lChannel, Sound lSound, float lVolume, bool lLoop);
void play(Sound effect);  // once, on channel 0, at the usual volume
void StopAllSound();

}  // namespace SoundF
