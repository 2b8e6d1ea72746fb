#include "services/video.h"
#include "state/frame.h"
#include "tests/support/game_test.h"
#include "tests/support/video.h"
#include "ui/base/loading.h"
#include "ui/pass.h"

namespace {

struct Video : GameTest {
  Video() { log_in_at("Gift"); }  // a scene that knows nothing of videos
  void offer(int& reward) {
    AdmobF::Admob_ShowRewardVideo([&reward] { ++reward; });
  }
  bool screen_is_free() {
    wait(0.2f);
    return !PubF::gSystemProcessing && LoadingBoxF::CurShowBox().empty();
  }
  int chest = 0, horse = 0;
};

TEST_F(Video, PaysOnceForWhatItWasAskedFor) {
  offer(chest);
  EXPECT_FALSE(screen_is_free());
  EXPECT_TRUE(sees("Simulated video"));
  close_video_early(*this);
  EXPECT_TRUE(screen_is_free());

  offer(horse);
  watch_video(*this);
  VideoEvents::rewarded("told twice", 1);
  EXPECT_TRUE(screen_is_free());
  EXPECT_EQ(chest, 0);
  EXPECT_EQ(horse, 1);
}

TEST_F(Video, ThatBreaksOffOrIsGivenUpPaysNothing) {
  simulated_video.breaks = true;
  offer(chest);
  watch_video(*this);
  EXPECT_TRUE(screen_is_free());

  offer(chest);
  PubF::ClearSystemProcess();
  EXPECT_TRUE(screen_is_free());
  VideoEvents::rewarded("too late", 1);
  EXPECT_TRUE(screen_is_free());
  EXPECT_EQ(chest, 0);
}

TEST_F(Video, IsWaitedForNineSeconds) {
  simulated_video.has_videos = false;
  simulated_video.loads = 0;
  offer(chest);
  wait(8.5f);
  EXPECT_FALSE(screen_is_free());
  wait(0.7f);
  EXPECT_TRUE(screen_is_free());
  EXPECT_EQ(simulated_video.loads, 4);

  offer(horse);
  wait(4);
  simulated_video.has_videos = true;
  watch_video(*this);
  EXPECT_EQ(chest, 0);
  EXPECT_EQ(horse, 1);
}

}  // namespace
