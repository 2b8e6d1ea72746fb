#include "race/card/parade_ring.h"

#include <algorithm>
#include <cmath>
#include <string>

#include "content/scenes/parade_ring.h"
#include "core/random.h"
#include "panels/runner_looks.h"
#include "panels/runner_numbers.h"
#include "services/screenshot.h"
#include "state/stakes.h"
#include "ui/base/motion.h"
#include "ui/toolkit.h"
#include "ui/widgets/countdown.h"
#include "ui/widgets/silks.h"

using namespace PubF;
using RunV::gNoofRacingHorse;

namespace {

constexpr float walking_speed = 1.5f, gliding_speed = 5;  // metres a second

// The better the tip and the form, the livelier the walk.
std::string walk_of(int runner) {
  constexpr const char* walks[] = {"WalkB(b)", "WalkB(a)", "WalkA(a)", "WalkA(b)", "WalkC"};
  constexpr int by_tip[5][5] = {{3, 1, 2, 3, 3}, {4, 2, 3, 3, 3}, {4, 3, 3, 3, 4}, {4, 3, 3, 4, 4}, {5, 3, 4, 4, 4}};
  const int tip = RaceF::gRAC_HOR_PredNo[runner], form = RaceF::gRAC_HOR_Condition[runner];
  const int style = by_tip[tip >= 1 && tip <= 8 ? (tip - 1) / 2 : 4][std::min(Rnd_below(5), 4)];
  return walks[std::min(style + (form == 1 ? 0 : form == 2 ? 1 : 2), 5) - 1];
}

// From where a horse is filmed that has come so far
Vec3 camera_post(float walked) {
  if (walked <= 50 || walked >= 140) return {76.48f, 8.47f, 7.7f};
  return walked <= 70 ? Vec3{33.4f, 6.311f, 26.49f} : Vec3{100.86f, 5.76f, 54.5f};
}

}  // namespace

ParadeRing::ParadeRing()
    : ring_(build_parade_ring()), camera_(ring_.find("PRingCamera")), livery_(Prepare_UserShirtTexture(grooms_livery)) {
  find_object("Main Camera").show(false);  // or it would draw the ring behind the table
  for (int runner = 1; runner <= gNoofRacingHorse; ++runner) lead_in(runner);
}

void ParadeRing::lead_in(int runner) {
  auto [group, horse, groom] = add_led_horse(ring_, runner);
  dress_horse(horse, runner);
  groom.set_texture(livery_);
  const std::string walk = walk_of(runner);
  const float out_of_step = std::fmod(0.37f * float(runner), 1.0f);
  horse.play("Horse" + walk, out_of_step);
  groom.play("Worker" + walk, out_of_step);
  lPRingHorseGroup[runner] = group;
  lHorseWalkPos[runner] = ring_length / float(gNoofRacingHorse) * float(runner - 1);
}

// The ring itself stays shown: what is shown again forgets how it walked.
void ParadeRing::show(bool on) {
  if (camera_.shown() != on) camera_.show(on);
}

void ParadeRing::UpdateHorseWalkPos(float seconds) {
  lCamDistance = std::max(lCamDistance - gliding_speed * seconds, near);
  for (int runner = 1; runner <= gNoofRacingHorse; ++runner) {
    float& walked = lHorseWalkPos[runner];
    walked = std::fmod(walked + walking_speed * seconds, ring_length);
    const OnRing spot = on_ring(walked);
    lPRingHorseGroup[runner].set_position(spot.place);
    lPRingHorseGroup[runner].set_angles({0, spot.heading, 0});
  }
  aim_camera();
}

void ParadeRing::aim_camera() {
  const Vec3 hooves = lPRingHorseGroup[lPRingFoucsHorse].position();
  camera_.set_position(MovePointBetweenVector(camera_post(lHorseWalkPos[lPRingFoucsHorse]), hooves, lCamDistance));
  camera_.look_at(hooves);
  camera_.turn({-3, 0, 0});
}

void ParadeRing::Draw_PRing() {
  const bool photographed = CaptureScrF::gCapScreenStatus != 0;
  for (int runner = 1; runner <= gNoofRacingHorse && !photographed; ++runner) draw_tag(runner);
  if (const float alpha = 1 - (lCamDistance - near) / 4; alpha > 0) board_.draw(lPRingFoucsHorse, alpha);
  if (!photographed) draw_button(ButTakePhoto, Texcamera_btn, {1128, 588, 60, 60});
}

// Ten at the right edge, the others at the left; that of the horse in view is larger.
void ParadeRing::draw_tag(int runner) {
  const bool right = runner <= 10, followed = runner == lPRingFoucsHorse;
  const float x = right ? 1220 : 15, y = float(right ? 15 + 60 * runner : 60 * runner - 585);
  const float width = float(TexMM_tag.width()), height = float(TexMM_tag.height()), more = followed ? 20 : 0;
  const NumberGround color = RaceCardF::getBetNoColor(runner, gNoofRacingHorse);
  Button& button = ButPRingFoucsHorse[runner];
  {
    const DrawF::Tint tint(color);
    draw_on_button(button, right ? TexMM_tag : TexMM_tag_R,
                   {right ? x - more : x, y - more / 2, width + more, height + more});
  }
  const float number_left = !right ? x : followed ? x - 11 : x + 7;
  draw_on_button(button, getMMNoTex(runner, color), {number_left, y - 3 - more / 2, 38 + more, 38 + more});
  if (!followed) button = ARect(x - 20, y - 10, width + 40, height + 20);
}

void ParadeRing::MouseUp() {
  if (ButTakePhoto.clicked(SoundF::AudClick)) return CaptureScrF::Start_CaptureScr(Screenshot::parade_ring);
  if (const auto runner = ButPRingFoucsHorse.clicked(SoundF::AudClick)) {
    lPRingFoucsHorse = RaceCardF::gSelectRaceHorseNo = *runner;
    lCamDistance = far;
  }
}
