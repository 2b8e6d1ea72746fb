#include "race/scene/overlay.h"

#include "race/sim/race_texts.h"
#include "services/screenshot.h"
#include "state/race_course.h"
#include "state/race_run.h"
#include "state/race_signals.h"
#include "ui/toolkit.h"

using namespace RunV;
using namespace DrawF;
using SoundF::AudClick;

namespace {

bool in_replay() { return gRacMode == 2; }
float leader_at() { return gRacRunHor[gRacRunSortHor[1]]; }

// The live race is under way, and has more than so many hundred metres to go.
bool running_before_last(int hundreds) {
  return gRacMode == 1 && gRacStatus == RaceStatus::running && leader_at() > 0 &&
         leader_at() < gRacLastDistance[hundreds];
}

void draw_time(std::string_view time, int top, float size, Color color) {
  draw_text(time, 22, top + 2, 200, 100, {.size = size, .color = Colors::black, .align = Align::top_left});
  draw_text(time, 20, top, 200, 100, {.size = size, .color = color, .align = Align::top_left});
}

// The times stand on it, for the crowd and the boards run by behind them.
void draw_plate(int top, int height) {
  const Tint dark({0, 0, 0, 0.65f});
  DrawSimpleTexture(PubF::Texbox_body_2[BoxLook::pale], 12, top, 124, height);
}

// The clock stops with the winner. Until then the times of the sections stand under it.
void Display_RacTime() {
  if (gRacStatus != RaceStatus::running) return;
  const int winner = gRacRunResult[1];
  draw_plate(127, 41);
  draw_time(RunF::DispRacTime(winner ? gRacRunTime[winner] : gRacTotalTime, 2), 130, 1.4f, Colors::yellow);
  if (winner || leader_at() >= gRacDistance * 100) return;
  const int sections = 3 + (gRacDistance > 1200) + (gRacDistance > 1600) + (gRacDistance > 2000);
  for (int section = 1; section <= sections; ++section) {
    if (gRacTime[section] <= 0) continue;
    const int top = 165 + 22 * (section - 1);
    draw_plate(top + 3, 22);
    draw_time(gRacTimeStr[section], top, 1.1f, Colors::white);
  }
}

}  // namespace

void RaceOverlay::update(float ms) {
  if (!strips_) return;
  strips_->minimap.update(ms);
  strips_->order.update(ms);
  inset_.update(ms);
  if (shown_.lTakePhotoOn) sound_.play_for_photo();
}

void RaceOverlay::draw() {
  if (!strips_) return;
  if (!shown_.lTakePhotoOn) strips_->minimap.draw();
  if (CaptureScrF::gCapScreenStatus == 0) in_replay() ? draw_replay_buttons() : draw_race_buttons();
  if (running_before_last(1) && !inset_.fully_up()) {
    strips_->order.draw(strips_->stakes.empty() ? 0 : 18);  // the stakes would cover the second line of names
    strips_->stakes.draw();
  }
  inset_.draw();
  if (!shown_.lTakePhotoOn) Display_RacTime();
}

void RaceOverlay::draw_race_buttons() {
  if (MainF::lLast400 == 0 && running_before_last(4))
    draw_glass_button(ButLast400, TxtF::Race_Last400, {1110, 130, 160});
  draw_button(ButRaceCameraOn, Texfocus_btn, {1210, 190, 60, 60});
  if (shown_.lRaceCameraOn) draw_on_button(ButRaceCameraOn, Texfocus_btn_light, {1210, 190, 60, 60});
}

void RaceOverlay::draw_replay_buttons() {
  const bool photo = shown_.lTakePhotoOn;
  if (photo)
    draw_button(ButClose, PubF::Texbox_close_2[1], {1220, 17});
  else
    draw_glass_button(ButSkip, TxtF::Race_Skip, {1150, 130, 120});
  draw_button(ButTakePhoto, PubF::Texcamera_btn, {1213, photo ? 80 : 200, 60, 60});
}

void RaceOverlay::MouseUp() {
  if (ButClose.clicked(AudClick)) return LoadingBoxF::GoScene("RaceResult");
  if (ButSkip.clicked(AudClick)) return shown_.Init_Photo();
  if (ButTakePhoto.clicked(AudClick))
    return CaptureScrF::Start_CaptureScr(shown_.lTakePhotoOn ? Screenshot::winner : Screenshot::replay);
  if (ButRaceCameraOn.clicked(AudClick)) return inset_.toggle();
  if (ButLast400.clicked(AudClick))
    MainF::lLast400 = 1;
  else if (!in_replay())
    inset_.MouseUp();
}
