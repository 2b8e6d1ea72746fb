// Stands in for an advertising service: its video is a card that counts down, and can be closed early.
#pragma once
#include "services/video_service.h"
#include "ui/base/tap.h"

class SimulatedVideo final : public VideoService {
 public:
  static constexpr float length = 5000;  // ms

  // What a test can make of it
  bool has_videos = true;  // or it stays silent when one is asked for
  bool breaks = false;     // half way through
  int loads = 0;           // how often one was asked for

  void load(std::string_view unit) override;
  bool is_ready() const override { return wanted_ && has_videos; }
  void show() override;
  void play(float ms) override;
  void draw() override;
  void tap() override;

  Button ButClose;

 private:
  bool wanted_ = false;
  float played_ = 0;  // ms
};

extern SimulatedVideo simulated_video;
