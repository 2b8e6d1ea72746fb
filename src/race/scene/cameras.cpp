#include "race/scene/cameras.h"

#include <array>
#include <glm/common.hpp>
#include <utility>

#include "race/sim/placement.h"
#include "state/frame.h"
#include "state/race_run.h"
#include "state/race_signals.h"

using namespace RunV;
using namespace MainF;

namespace {

CameraRig::Jump take_jump() {
  if (std::exchange(lReplyStart, false)) return CameraRig::Jump::replay;
  if (lLast400 != 1) return CameraRig::Jump::none;
  lLast400 = 2;
  return CameraRig::Jump::skip;
}

}  // namespace

RaceCameras::RaceCameras(Presentation& shown)
    : shown_(shown),
      main_(scene_root().add("Main Camera")),
      inset_(scene_root().add("RaceCamera")),
      rig_(camera_plan(gRacLand)) {
  main_.make_camera(30);
  inset_.make_camera(58);
  shown_.RTRaceHorse = inset_.draw_to_picture(512, 170);
  inset_.show(false);
}

void RaceCameras::follow(bool stepped, float share, std::span<const Runner> runners) {
  const int runner = front_runner();
  const CoursePoint middle = CalAllHorsePos();
  const CameraRig::Jump jump = take_jump();
  if (stepped) before_ = now_;
  now_ = {gRacRunHor[runner], gRacRunVer[runner], {middle.x, middle.y, middle.z}};
  if (jump != CameraRig::Jump::none || now_.run == 0) before_ = now_;
  rig_.follow(now_, PubF::gTimeElapsed, jump);

  std::array<Vec3, gMaxRacingHorse> places;
  for (std::size_t i = 0; i < runners.size(); ++i) places[i] = runners[i].object().position();
  std::swap(places.front(), places[std::size_t(runner - 1)]);
  const Subject drawn{glm::mix(before_.run, now_.run, share), now_.from_rail,
                      glm::mix(before_.middle, now_.middle, share)};
  const CameraView& view = rig_.view(drawn, std::span(places).first(runners.size()));
  main_.set_position(view.eye);
  main_.set_angles(view.angles);
  main_.set_field_of_view(view.field_of_view);
}

void RaceCameras::aim_inset(Object horse) {
  inset_.show(true);
  const bool behind = shown_.lRaceCameraPos == 1;
  inset_.set_position(horse.position() + Vec3(0, behind ? 3.4f : 2.8f, 0) + horse.forward() * (behind ? -6.0f : 6.0f));
  // The panel has room for the upper third of a view of 46 or 58 degrees, and only that is drawn.
  inset_.set_field_of_view(behind ? 14.9f : 18.5f);
  inset_.look_at(horse.position());
  inset_.set_angles(inset_.angles() - Vec3(behind ? 15.6f : 13.8f, 0, 0));
  if (gRacMode == 2) shown_.lRaceCameraClosing = true;
}
