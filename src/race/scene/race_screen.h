// A race as it is shown: the countdown, the race itself, the last 200 m again, and the winner's photo. Every racecourse
// has a scene of its own, and this is the screen of them all.
#pragma once
#include <optional>
#include <vector>

#include "panels/runner_looks.h"
#include "race/scene/cameras.h"
#include "race/scene/course_objects.h"
#include "race/scene/cut_in.h"
#include "race/scene/footprints.h"
#include "race/scene/overlay.h"
#include "race/scene/presentation.h"
#include "race/scene/runner.h"
#include "race/scene/sound.h"
#include "race/scene/winner.h"
#include "race/sim/race_events.h"
#include "state/frame.h"
#include "ui/screen.h"

class RaceScreen final : public Screen, private RaceEvents {
 public:
  RaceScreen() : Screen(0) {}  // saving draws from the race's random stream
  ~RaceScreen() override { forget_runner_coats(); }

 private:
  // All that stands in the scene beside the racecourse. It can be made once the race has been loaded.
  struct Stage {
    Stage(Presentation& shown, Racecourse racecourse);

    std::vector<Runner> runners;
    Footprints footprints;
    CourseObjects course;
    RaceCameras cameras;
    CutIn cut_in{cameras.main()};
    WinnerPhoto winner{course.winning_post()};
  };

  void Init() override;
  void Update() override;
  void Draw_Main() override;
  void MouseUp() override { overlay_.MouseUp(); }

  void gate_opens_soon() override { sound_.start(); }
  void gate_opens() override { stage_->course.open_gate(); }
  void spurt_begins(int number) override;
  void show_spurt(int number, bool on) override { runner(number).show_spurt(on); }
  void finished() override { sound_.stop(); }
  void replay_begins() override;
  void presentation_over() override {
    if (CaptureScrF::gCapScreenStatus == 0) Init_Photo();  // else when his picture is taken, and closed
  }

  void move_runners(bool stepped, float share);
  void Init_Photo();
  Runner& runner(int number) { return stage_->runners.at(std::size_t(number - 1)); }

  Presentation shown_;
  RaceSound sound_;
  RaceOverlay overlay_{shown_, sound_};
  std::optional<Stage> stage_;
};
