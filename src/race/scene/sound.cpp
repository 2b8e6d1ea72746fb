#include "race/scene/sound.h"

#include <algorithm>

#include "core/random.h"
#include "state/frame.h"
#include "state/identity.h"
#include "state/race_class.h"
#include "state/race_course.h"
#include "state/race_run.h"
#include "ui/base/sound.h"

using namespace RunV;
using SoundF::SoundPlay;

namespace {

enum Channel { effects, music, crowd, crowd_swell };

constexpr float crowd_ramp = 0.1f;  // of the volume, in a second

// The coin is not tossed with the race's stream, which must stay the same on every device.
const char* replay_music() {
  if (gRacINT == 1) return "Race_INT_1";
  if (gRacClass == RaceClass::g1) return "Race_G1";
  const bool first = uniform() >= 0.5f;
  if (gRacClass == RaceClass::g2) return first ? "Race_G2_1" : "Race_G2_2";
  return first ? "Race_G3_1" : "Race_G3_2";
}

}  // namespace

void RaceSound::Init_Sound() {
  const bool with_crowd = PubF::gDisplayLevel > 1;
  AudHorseRun = load_sound("Horse1");
  AudRacingStart = load_sound("RacingStart");
  AudStandOpen = load_sound("StandOpen");
  if (with_crowd) AudPeopleBG = load_sound("PeopleBG");
  AudRunningBG = load_sound(replay_music());
  SoundF::Prepare_AudioChannel(with_crowd ? 4 : 2);
}

void RaceSound::start() {
  SoundPlay(crowd, AudRacingStart, 0.5f, false);
  SoundPlay(effects, AudStandOpen, 1, false);
}

void RaceSound::stop() { SoundF::StopAllSound(); }

void RaceSound::SoundControl() {
  const float leader = gRacRunHor[gRacRunSortHor[1]], seconds = PubF::gTimeElapsed / 1000;
  const bool past_finish = leader > gRacDistance * 100;
  if (gRacMode == 2) return play_replay_music(past_finish, seconds);
  if (gRacStatus < RaceStatus::running) return;

  SoundPlay(music, AudHorseRun, 0.2f, true);
  const float home_straight = gRacRunDistance[4];
  if (past_finish)
    fade_crowd(seconds);
  else if (leader >= home_straight - 5000)
    swell_crowd(seconds);
}

void RaceSound::swell_crowd(float seconds) {
  steady_volume_ = std::min(steady_volume_ + crowd_ramp * seconds, 0.2f);
  SoundPlay(crowd, AudPeopleBG, steady_volume_, true);
  if (swell_wait_ < 1) {
    swell_wait_ += seconds;
    return;
  }
  const float turning_point = swell_falls_ ? 0.2f : 0.3f, step = crowd_ramp * seconds;
  swell_volume_ = std::clamp(turning_point, swell_volume_ - step, swell_volume_ + step);
  if (swell_volume_ == turning_point) swell_falls_ = !swell_falls_;
  SoundPlay(crowd_swell, AudPeopleBG, swell_volume_, true);
}

void RaceSound::fade_crowd(float seconds) {
  swell_volume_ -= crowd_ramp * seconds;
  if (swell_volume_ <= 0) return;
  SoundPlay(crowd, AudPeopleBG, swell_volume_, true);
  SoundPlay(crowd_swell, AudPeopleBG, swell_volume_, true);
}

void RaceSound::play_replay_music(bool past_finish, float seconds) {
  if (photo_) return;  // two volumes in every frame would crackle
  lRunningSoundVolume = past_finish ? lRunningSoundVolume - 0.4f * seconds : 0.4f;
  const float great_race = gRacClass == RaceClass::g2 || gRacClass == RaceClass::g1 ? 0.4f : 0;
  if (lRunningSoundVolume >= 0) SoundPlay(music, AudRunningBG, lRunningSoundVolume + great_race, true);
}

void RaceSound::play_for_photo() {
  photo_ = true;
  SoundPlay(music, AudRunningBG, 0.8f, true);
}
