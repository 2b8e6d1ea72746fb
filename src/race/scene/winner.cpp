/*
 * Builds the whole picture in advance, but hidden: winner, jockey, confetti, light and camera hang
 * on one group that is placed beside the winning post. show reveals the group, and from then on
 * update brings the camera closer. In a race that is not international the group stays empty and
 * camera_ is not set up.
 */
#include "race/scene/winner.h"

#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include "content/models/horse.h"
#include "content/models/rider.h"
#include "panels/runner_looks.h"
#include "race/sim/marks.h"
#include "race/sim/placement.h"
#include "state/race_run.h"

WinnerPhoto::WinnerPhoto(Vec3 winning_post) : character_(scene_root().add("WinPointCharacter")) {
  character_.show(false);
  if (RunV::gRacINT != 1) return;
  const auto [place, angles] = MainF::track_pose(marks::finish(-1).distance(), 0);
  character_.set_position({place.x, place.y, place.z});
  character_.set_angles({0, angles.y + 90, 0});
  // He stands before the winning post, at whichever rail that is.
  const Vec3 right = character_.to_world({1, 0, 0}) - character_.position();
  // Measured along the group's own x axis, so its position and angles have to be set before. With
  // the post at 2 and the middle at -10, side_ is -1 and the group goes to 2 - 8.2 = -6.2.
  const float post = glm::dot(winning_post - character_.position(), right);
  const float middle_of_track = MainF::gTrack_LeftRight == 1 ? -10 : 10;
  side_ = glm::sign(middle_of_track - post);
  character_.set_position(character_.position() + right * (post + 8.2f * side_));

  const int winner = RunV::gRacRunAIWinner[1];
  Object pair = character_.add("WinPhotoHorseRider");
  pair.set_local_angles({0, 2 * side_, 0});
  Object horse = pair.add("hpHorse", &race_horse()), jockey = pair.add("Ridder", &jockey_close_up());
  dress_horse(horse, winner);
  horse.set_parameter("HeadLR", -1.5f * side_);
  horse.set_parameter("HeadUpDown", 1.0f);
  jockey.set_texture(runner_silks(winner));
  jockey.set_parameter("RiderHeadLR", side_);
  jockey.play("RidSalute");

  Object confetti = character_.add("Confetti");
  confetti.set_local_position({0, 3.8f, 0});
  confetti.make_particles("confetti", 100);
  Object light = character_.add("WinPhotoLight");  // takes the place of the sun
  light.make_sun({1.5f, 1.42f, 1.25f, 1});
  light.set_local_angles({35, -125 * side_, 0});
  camera_ = character_.add("WinPhotoCamera");
  camera_.make_camera(26);
  update(0);
}

void WinnerPhoto::update(float seconds) {
  if (character_.shown()) shown_seconds_ += seconds;
  // Falls from 1 to about 0.41 after one second and 0.07 after three, so that x (for a side_ of 1)
  // goes from 14 over 10.6 to 8.6, on its way to 8.2. It is taken from the total time, so the
  // frame rate does not change the path.
  const float far = std::exp(-shown_seconds_ * 0.9f);
  camera_.set_local_position(glm::mix(Vec3(8.2f * side_, 1.3f, 3.2f), Vec3(14 * side_, 3.5f, 0), far));
  camera_.look_at(character_.to_world({0, 1.62f, 0.7f}));
}
