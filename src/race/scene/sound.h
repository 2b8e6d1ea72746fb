// What is heard of a race: the start, the hooves, the crowd, and the music of the replay.
#pragma once

class RaceSound {
 public:
  void Init_Sound() {}    // the clips and the channels
  void start() {}         // the countdown is over
  void SoundControl() {}  // in every frame in which the runners are placed
  void stop() {}          // the live race is over
};
