// What is heard of a race: the start, the hooves, the crowd, and the music of the replay.
#pragma once
#include "engine/platform/sound.h"

class RaceSound {
 public:
  void Init_Sound();    // the clips and the channels
  void start();         // the countdown is over
  void SoundControl();  // in every frame in which the runners are placed
  void stop();          // the live race is over
  void play_for_photo();

 private:
  void swell_crowd(float seconds);
  void fade_crowd(float seconds);
  void play_replay_music(bool past_finish, float seconds);

  Sound AudHorseRun, AudRacingStart, AudStandOpen, AudPeopleBG, AudRunningBG;

  // The crowd has two layers: a steady one, and one that joins it a second later and goes up and down.
  float steady_volume_ = 0, swell_volume_ = 0;
  float swell_wait_ = 0;  // seconds
  bool swell_falls_ = false;

  float lRunningSoundVolume = 0;
  bool photo_ = false;
};
