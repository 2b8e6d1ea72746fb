// What a player does with a rewarded video. Each waits for the video first, and afterwards for what its reward sends.
#pragma once
#include "services/simulated_video.h"
#include "state/open.h"
#include "tests/support/player.h"

inline bool video_shows() { return New_ResultLogger::gRewardStatus == VideoStatus::showing; }

inline void watch_video(Player& player) {
  player.until(video_shows);
  player.see("video");
  player.until([] { return New_ResultLogger::gRewardStatus == VideoStatus::idle; });
  player.settle();
}

inline void close_video_early(Player& player) {
  player.until(video_shows);
  player.wait(0.2f);
  player.tap(simulated_video.ButClose);
  player.settle();
}
