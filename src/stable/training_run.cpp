// After the server's reply the player watches his horse train or eat. The report joins after three seconds; a tap
// brings it at once, and the next one ends the run.
#include <algorithm>
#include <optional>

#include "engine/gui/gui.h"
#include "panels/horse_report.h"
#include "rules/horse_store.h"
#include "rules/horses.h"
#include "rules/training.h"
#include "stable/exercises.h"
#include "stable/part.h"
#include "stable/stable.h"
#include "stable/training_request.h"
#include "state/home.h"
#include "state/identity.h"
#include "state/lessons.h"
#include "ui/base/hooks/horses.h"
#include "ui/toolkit.h"

using namespace PubF;
using namespace MainScrF;

namespace {

enum Status { idle, replied, running, eating, finished };  // of gTrainingStatus

constexpr float report_time = 3000;

// A new player is not kept waiting.
float end_time() {
  const bool is_new = gNewUser >= 1;
  if (!is_training(gSelectTrainNo)) return is_new ? 8000 : 15000;
  return is_new && gSelectTrainNo <= Training::stayer ? 6000 : 9000;
}

class TrainingRun final : public HomePart {
  void Update() override {
    if (gTrainingStatus == idle && exercise_) return Training_Finish();  // someone else has ended it
    if (gTrainingStatus == replied) return TrainingStart();
    if (gTrainingStatus == finished) return Training_Finish();
    if (gTrainingStatus != idle) go_on();
  }

  void TrainingStart() {
    gTrainingStatus = running;
    if (!stable().selected_stall_horse()) return;
    if (!is_training(gSelectTrainNo)) return stable().start_eating();
    if (!hoofprints_) hoofprints_.emplace();
    stable().show_indoors(false);
    exercise_ = begin_exercise(gSelectTrainNo, selected_horse(), *hoofprints_);
    exercise_->go_on(0);
  }

  void go_on() {
    filmed_ = std::min(gTrainingInterval, filmed_ + 4 * gTimeElapsed);
    exercise_ ? exercise_->go_on(filmed_) : watch_meal();
    gTrainingInterval += gTimeElapsed;
    if (gTrainingInterval >= end_time()) gTrainingStatus = finished;
  }

  void watch_meal() {
    const std::string_view plays = stable().selected_stall_horse().state();
    if (gTrainingStatus == running && plays == "Eating") gTrainingStatus = eating;
    if (gTrainingStatus == eating && plays == "StablesIdleA") gTrainingStatus = finished;
  }

  void Training_Finish() {
    if (exercise_ || is_training(gSelectTrainNo)) {
      exercise_.reset();
      stable().show_indoors(true);
      if (gNewUser == Lesson::has_trained) {
        gNewUser = Lesson::about_feeding;
        gSelectTrainOrEat = CarePage::foods;
      }
    } else {
      stable().stop_eating();
      if (gNewUser == Lesson::has_fed) {
        gNewUser = Lesson::about_naming;
        gSelectHorseInfo = HomePanel::none;
      }
    }
    gTrainingStatus = gSelectTrainNo = gSelectEatNo = 0;
    gTrainingInterval = filmed_ = 0;
    slid_ = {};
  }

  void Draw_Main() override {
    ButTrainingClose = DrawF::touchable({0, 0, 1280, 720});
    const int row = selected_horse();
    if (exercise_ && gSelectTrainNo == Training::gallop) Draw_TrainingTime(row);
    if (gTrainingInterval >= report_time) Draw_TrainingResult(row);
  }

  void Draw_TrainingResult(int row) {
    const DrawF::Tint fading(Gui::color);
    const auto [x, y] = report_sheet(TxtF::Training_Report, 860, slid_);
    int top = report_horse(row, x, y, gOldTrain);
    for (int skill = 1; skill <= HorseSkill::fertility; ++skill)
      top = report_skill(x, top, skill, skill_levels(skill)[row], gOldTrain.skills[skill]);
    report_health(row, x, top, gOldTrain);
    const char* const stamp = gTrainSuccess == training_failed ? "tag_failure" : "tag_success";
    DrawF::DrawSimpleTexture(load_picture(stamp + gLangStr), x + 220, y + 475);
  }

  static void Draw_TrainingTime(int row) {
    const std::string time = HorseListF::getTrainTimeStr(row);
    draw_text(time, 42, 602, 500, 44, {.size = 1.5f, .color = Colors::black});
    draw_text(time, 40, 600, 500, 44, {.size = 1.5f});
  }

  void MouseUp() override {
    if (!ButTrainingClose.clicked(SoundF::AudSelect)) return;
    if (gTrainingInterval >= report_time) return Training_Finish();
    gTrainingInterval = report_time;
  }

  float gTrainingInterval = 0;  // ms since the start
  float filmed_ = 0;            // the same for the camera, which catches up after a tap
  DrawF::MoveIn slid_;
  std::optional<Hoofprints> hoofprints_;
  std::unique_ptr<Exercise> exercise_;  // none while it eats
  Button ButTrainingClose;
};

}  // namespace

std::unique_ptr<HomePart> MainScrF::make_training_run() { return std::make_unique<TrainingRun>(); }
