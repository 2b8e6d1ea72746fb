#include "race/scene/race_screen.h"

#include <algorithm>
#include <utility>

#include "core/random.h"
#include "engine/world/world.h"
#include "race/scene/weather.h"
#include "race/sim/layouts.h"
#include "race/sim/placement.h"
#include "race/sim/race.h"
#include "race/sim/race_setup.h"
#include "race/sim/replay.h"
#include "state/frame.h"
#include "state/identity.h"
#include "state/race_run.h"
#include "state/race_signals.h"
#include "ui/base/loading.h"

using namespace RunV;
using namespace MainF;

RaceScreen::Stage::Stage(Presentation& shown, Racecourse racecourse) : course(std::move(racecourse)), cameras(shown) {
  for (int number = 1; number <= gNoofRacingHorse; ++number) runners.emplace_back(number);
}

// All that the race's random stream decides is drawn by load_race, with or without a window.
void RaceScreen::Init() {
  load_race(course_markers(racecourse_scene(gRacLand)));
  const Vec3 sun_way = SetRainOrNight_Lighting();
  std::vector<SightLine> views;
  for (const CameraView& view : planned_views()) views.push_back(sight_line_of(view));
  stage_.emplace(shown_, build_racecourse(PubF::gDisplayLevel, views, sun_way));
  shown_.Init_Photo = [this] { Init_Photo(); };
  overlay_.LoadPrivateTexture();
  sound_.Init_Sound();
  World::rehearse();
}

void RaceScreen::Update() {
  if (!stage_) return;
  const std::pair before(gRacTotalTime, gRacReplayCount);
  lGetOnlineValue = true;
  CalHorsePos(*this);
  if (lLast400 == 1) stage_->cut_in.end();
  const bool stepped = before != std::pair(gRacTotalTime, gRacReplayCount);
  const float share = share_of_step();
  move_runners(stepped, share);
  stage_->cameras.follow(stepped, share, stage_->runners);
  if (stage_->cameras.tracks_leader()) sway(front_runner());
  if (shown_.lRaceCameraOn)
    stage_->cameras.aim_inset(runner(shown_.lRaceCameraNo).object());
  else
    stage_->cameras.hide_inset();
  stage_->course.follow_leader();
  stage_->cut_in.update(PubF::gTimeElapsed / 1000);
  stage_->winner.update(PubF::gTimeElapsed / 1000);
  overlay_.update(PubF::gTimeElapsed);
}

void RaceScreen::Draw_Main() {
  if (stage_) stage_->cut_in.draw();
  overlay_.draw();
}

void RaceScreen::move_runners(bool stepped, float share) {
  for (Runner& each : stage_->runners) {
    if (lGetOnlineValue) each.place(stepped);
    if (lRacingFinish) continue;
    each.glide(share);
    each.move_heads();
    if (!lGetOnlineValue) continue;
    stage_->footprints.Draw_FootPrint(each.number(), each.object());
    each.animate();
  }
  if (lGetOnlineValue) sound_.SoundControl();
}

void RaceScreen::spurt_begins(int number) {
  if (lLast400 == 1) return;                          // leapt over
  const int leader = std::max(gRacRunSortHor[1], 1);  // there is none before the first step
  stage_->cut_in.Ready_SkillHorse(number, runner(leader).object().position());
}

void RaceScreen::replay_begins() {
  for (Runner& each : stage_->runners) each.begin_replay();
  stage_->footprints.clear();
}

void RaceScreen::Init_Photo() {
  if (!lRacingFinish) {
    clear_replay();
    PubF::gRndSeed.clear();
    PubF::gRndClickSeed.clear();
    for (const Runner& each : stage_->runners) each.object().show(false);
    stage_->course.hide_finish_line();
    stage_->footprints.clear();
    lRacingFinish = true;
  }
  if (gRacINT != 1) return LoadingBoxF::GoScene("RaceResult");
  stage_->winner.show();
  shown_.lTakePhotoOn = true;
}
