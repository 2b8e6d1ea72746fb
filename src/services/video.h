// A reward for watching a video. One call does it all, in any scene or popup:
//
//   AdmobF::Admob_ShowRewardVideo([horse] { scout_jockey(horse); });
//
// Until the video has ended nothing else takes the touch. The reward runs once if it was watched to its end, and never
// if it was closed early, broke off or was not to be had.
#pragma once
#include <functional>

class VideoService;

namespace AdmobF {

// The reward may outlive the screen that offered it: it captures what it needs by value, and never `this`.
void Admob_ShowRewardVideo(std::function<void()> reward);

void Admob_RequestRewardVideo();  // loads one ahead of time
void Admob_RewardProcess();       // the one poll; every screen does it, once a frame

extern VideoService* video_service;  // the simulated one, until a build has another

}  // namespace AdmobF
