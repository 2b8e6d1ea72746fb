// What the four channels play as a race goes on.
#include <gtest/gtest.h>

#include "race/scene/sound.h"
#include "state/identity.h"
#include "state/race_course.h"
#include "state/race_run.h"
#include "tests/support/phone.h"
#include "ui/base/sound.h"

using namespace RunV;
using SoundF::AudSource;

namespace {

class RaceSounds : public testing::Test {
 protected:
  void begin(int display_level, int race_class) {
    phone.show([] {});
    PubF::gDisplayLevel = display_level;
    gRacClass = race_class;
    gRacDistance = 1200;
    gRacRunDistance[4] = 80000;
    gRacRunSortHor[1] = 3;
    gRacMode = 1;
    gRacStatus = RaceStatus::running;
    SoundF::Prepare_AudioChannel(1);  // as for every screen
    sound.Init_Sound();
  }

  void run(float leader_at, int quarter_seconds) {
    gRacRunHor[3] = leader_at;
    PubF::gTimeElapsed = 250;
    for (int i = 0; i < quarter_seconds; ++i) sound.SoundControl();
  }

  Phone phone;
  RaceSound sound;
};

}  // namespace

TEST_F(RaceSounds, TheCrowdSwellsInTheStraightAndFadesBehindTheFinish) {
  begin(2, 7);
  run(74999, 4);
  EXPECT_EQ(AudSource[1].sound(), load_sound("Horse1"));
  EXPECT_FALSE(AudSource[2].playing());
  run(75000, 4);
  EXPECT_NEAR(AudSource[2].volume(), 0.1, 0.001);
  EXPECT_FALSE(AudSource[3].playing());
  run(90000, 12);
  EXPECT_NEAR(AudSource[2].volume(), 0.2, 0.001);
  EXPECT_NEAR(AudSource[3].volume(), 0.3, 0.001);
  run(100000, 4);
  EXPECT_NEAR(AudSource[3].volume(), 0.2, 0.03);
  run(120001, 20);
  EXPECT_LT(AudSource[2].volume(), 0.03);
  EXPECT_LT(AudSource[3].volume(), 0.03);
}

TEST_F(RaceSounds, TheLowestQualityHasNoCrowdButTheMusicOfTheReplay) {
  begin(1, 8);
  sound.start();
  EXPECT_EQ(AudSource[0].sound(), load_sound("StandOpen"));
  run(90000, 8);
  EXPECT_FALSE(AudSource[2]);

  sound.stop();
  gRacMode = 2;
  run(110000, 1);
  EXPECT_EQ(AudSource[1].sound(), load_sound("Race_G1"));
  EXPECT_NEAR(AudSource[1].volume(), 0.8, 0.001);
  run(120001, 20);
  EXPECT_NEAR(AudSource[1].volume(), 0.45, 0.06);

  sound.play_for_photo();
  run(110000, 1);
  run(120001, 1);
  EXPECT_NEAR(AudSource[1].volume(), 0.8, 0.001);
}
