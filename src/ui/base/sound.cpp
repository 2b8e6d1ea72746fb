#include "ui/base/sound.h"

#include <algorithm>

#include "state/identity.h"

namespace SoundF {
namespace {

constexpr int music = 1, first_of_crowd = 2;

// What plays goes on, even if it is another sound; only its volume follows.
void keep_playing(AudioSource& source, Sound sound, float volume) {
  if (!source.playing())
    source.play(sound, volume);
  else if (source.volume() != volume)
    source.set_volume(volume);
}

}  // namespace

void Prepare_AudioChannel(int lNoofChannel) {
  for (int i = 0; i < std::min(lNoofChannel, AudSource.size()); ++i)
    if (!AudSource[i]) AudSource[i] = add_audio_source();
}

void Prepare_PubSound() {
#define SHARED_SOUND(field, name) field = load_sound(name);
#include "ui/base/sounds.inc"
#undef SHARED_SOUND
}

void SoundPlay(int lChannel, Sound lSound, float lVolume, bool lLoop) {
  if (lChannel >= first_of_crowd && PubF::gDisplayLevel < 2) return;
  if ((lChannel == music ? gBGMusic : gSoundOpen) != 1) return;
  AudioSource& source = AudSource[lChannel];
  if (!source) return;
  if (lChannel == music || lLoop) return keep_playing(source, lSound, lVolume);
  source.stop();
  source.play_once(lSound, lVolume);
}

void play(Sound effect) { SoundPlay(0, effect, gSoundVolume, false); }

void StopAllSound() {
  for (AudioSource& source : AudSource)
    if (source) source.stop();
}

}  // namespace SoundF
