// A race as it is shown: the countdown, the race itself, the last 200 m again, and the winner's photo. Every racecourse
// has a scene of its own, and this is the screen of them all.
#pragma once
#include "race/scene/overlay.h"
#include "race/scene/presentation.h"
#include "race/scene/sound.h"
#include "race/sim/race_events.h"
#include "ui/screen.h"

class RaceScreen final : public Screen, private RaceEvents {
 public:
  RaceScreen() : Screen(0) {}  // saving draws from the race's random stream

 private:
  void Init() override;
  void Update() override;
  void Draw_Main() override { overlay_.draw(); }
  void MouseUp() override { overlay_.MouseUp(); }

  void gate_opens_soon() override { sound_.start(); }
  void finished() override { sound_.stop(); }
  void presentation_over() override { Init_Photo(); }

  void Init_Photo();

  Presentation shown_;
  RaceSound sound_;
  RaceOverlay overlay_{shown_, sound_};
};
