#include "race/scene/camera_rig.h"

#include <algorithm>
#include <glm/common.hpp>

#include "engine/platform/device.h"
#include "race/sim/placement.h"
#include "race/sim/race_texts.h"
#include "ui/base/motion.h"

using namespace marks;

namespace {

// Small angles at an even speed, and quickly over the gap between two runners
Vec3 turned_towards(Vec3 angles, Vec3 goal, float seconds) {
  const Vec3 step = (10.0f + 4.0f * glm::abs(goal - angles)) * seconds;
  return glm::clamp(goal, angles - step, angles + step);
}

Vec3 on_course(float run, float from_rail) {
  const auto [x, y, z] = MainF::track_pose(run, MainF::gTrack_LeftRight == 2 ? -from_rail : from_rail).place;
  return {x, y, z};
}

}  // namespace

void CameraRig::follow(const Subject& subject, float elapsed_ms, Jump jump) {
  if (subject.run == 0) lCamCurVer = subject.from_rail;
  set_anchor(plan_.anchor);
  float seconds = 0;
  for (const Shot& shot : plan_.shots) {
    if (!shot.tried_in() || shot.until.passed_at(subject.run)) continue;
    apply(shot, subject, elapsed_ms, jump == Jump::skip);
    seconds = jump == Jump::none ? shot.seconds : 0;
    if (shot.holds_in()) break;
  }
  held_ = finish(0).passed_at(subject.run);
  if (held_) return;
  for (auto& [now, target, span] : gliding_) {
    if (lCamStatus != lCamPrevStatus) span = RunF::CalFlagBySecond(now, target, seconds);
    now = RunF::CalNewCur(target, now, span, seconds, elapsed_ms);
  }
  const bool cut = jump != Jump::none || (seconds == 0 && lCamStatus != lCamPrevStatus);
  turning_seconds_ = cut ? 1 : elapsed_ms / 1000;
  lCamPrevStatus = lCamStatus;
}

void CameraRig::apply(const Shot& shot, const Subject& subject, float elapsed_ms, bool skip) {
  move_aside(shot, subject, elapsed_ms, skip);
  shot_ = &shot;
  lCamStatus = shot.number;
  gliding_[distance].target = shot.distance;
  gliding_[pitch].target = shot.pitch;
  gliding_[yaw].target = shot.yaw;
  gliding_[field_of_view].target = shot.field_of_view;
  if (shot.anchor != Vec3(0)) set_anchor(shot.anchor);
}

void CameraRig::move_aside(const Shot& shot, const Subject& subject, float elapsed_ms, bool skip) {
  const bool windowed = shot.aim == Shot::window;
  const auto within = [&](float place) { return std::clamp(place, plan_.window_from, plan_.window_to); };
  if (skip || (shot.seconds == 0 && shot.number != lCamStatus)) {
    lCamCurVer = windowed ? within(subject.from_rail) : subject.from_rail;
    return;
  }
  // While the field sorts itself out after the start, the lead changes from one side to the other.
  if (!windowed && subject.run > 0 && !start(100).passed_at(subject.run)) return;
  const bool outside = within(lCamCurVer) != lCamCurVer;
  const float goal = !windowed ? subject.from_rail : within(outside ? lCamCurVer : subject.from_rail);
  const float step = 0.2f * elapsed_ms;
  lCamCurVer = std::clamp(goal, lCamCurVer - step, lCamCurVer + step);
}

void CameraRig::set_anchor(Vec3 anchor) {
  for (int axis = 0; axis < 3; ++axis) gliding_[anchor_x + axis].target = anchor[axis];
}

const CameraView& CameraRig::view(const Subject& subject, std::span<const Vec3> runners) {
  if (held_ || !shot_) return view_;
  const Vec3 anchor = Vec3(gliding_[anchor_x].now, gliding_[anchor_y].now, gliding_[anchor_z].now) / 100.0f;
  view_.aim = shot_->aim == Shot::field ? subject.middle : on_course(subject.run, lCamCurVer);
  // An anchor on the very point gives no direction: the camera stays where it was.
  if (anchor != view_.aim) view_.eye = PubF::MovePointBetweenVector(anchor, view_.aim, gliding_[distance].now / 100);
  const Vec3 away{gliding_[pitch].now, gliding_[yaw].now, 0};
  view_.angles = shot_->angles.value_or(angles_along(view_.aim - view_.eye) + away);
  view_.field_of_view = gliding_[field_of_view].now;
  const Point screen = Device::screen_size();
  if (screen.y > 0) view_.shape = screen.x / screen.y;
  if (shot_->angles) {
    view_.eye = eye_over_aim(view_);
  } else {
    Vec3 wanted = shot_->aim == Shot::window && !runners.empty()
                      ? turn_to_leader(view_, runners.front(), subject.middle)
                      : turn_to_runners(view_, runners, subject.middle, turned_);
    wanted = turn_to_company(view_, runners, wanted);
    turned_ = crosses_a_gap(view_, wanted - turned_) ? wanted : turned_towards(turned_, wanted, turning_seconds_);
    view_.angles += turned_;
    tilted_ = glm::mix(tilted_, tilt_to_field(view_, runners), std::min(1.5f * turning_seconds_, 1.0f));
    view_.angles += tilted_;
  }
  return view_;
}

std::vector<CameraView> planned_views() {
  constexpr float step = 1000, ms_a_step = 450, from_rail = 400;
  CameraRig rig(camera_plan(RunV::gRacLand));
  std::vector<CameraView> views;
  for (float run = 0; !finish(0).passed_at(run); run += step) {
    const Subject subject{run, from_rail, on_course(std::max(0.0f, run - 800), 2 * from_rail)};
    std::vector<Vec3> runners;
    for (const float behind : {0.0f, 800.0f, 1600.0f, 2400.0f})
      runners.push_back(on_course(std::max(0.0f, run - behind), 150 + behind / 8));
    rig.follow(subject, ms_a_step);
    views.push_back(rig.view(subject, runners));
  }
  return views;
}
