#include "services/simulated_video.h"

#include <cmath>

#include "text/messages.h"
#include "ui/toolkit.h"

SimulatedVideo simulated_video;

void SimulatedVideo::load(std::string_view) {
  ++loads;
  wanted_ = true;
  if (has_videos) VideoEvents::loaded();
}

void SimulatedVideo::show() {
  wanted_ = false;
  played_ = 0;
}

void SimulatedVideo::play(float ms) {
  played_ += ms;
  if (breaks && played_ >= length / 2) return VideoEvents::failed("the simulated video broke off");
  if (played_ < length) return;
  VideoEvents::rewarded("simulated", 1);
  VideoEvents::dismissed("video");
}

void SimulatedVideo::draw() {
  const BoxPlace box = draw_dialog(ButClose, 840, 610, TxtF::getMsg("Simulated_Video"));
  const float left = box.x + 36, width = 768;
  DrawF::DrawSimpleTexture(PubF::TexLC_main_bg, left, box.y + 66, width, 432);
  DrawF::DrawSimpleTexture(PubF::Texpower_bar_bg_single, left, box.y + 506, width, 14);
  DrawF::DrawSimpleTexture(PubF::Textable_power_bar_green, left, box.y + 506, width * played_ / length, 14);
  const int seconds_left = static_cast<int>(std::ceil((length - played_) / 1000));
  draw_text(TxtF::getMsg("Simulated_VideoReward", seconds_left), left, box.y + 530, width, 56,
            {.size = 1.2f, .align = Align::centre});
}

void SimulatedVideo::tap() {
  if (ButClose.clicked(SoundF::AudClose)) VideoEvents::dismissed("video");
}
