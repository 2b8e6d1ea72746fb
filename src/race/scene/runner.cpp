#include "race/scene/runner.h"

#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include "content/models/horse.h"
#include "content/models/rider.h"
#include "core/random.h"
#include "core/text.h"
#include "panels/runner_looks.h"
#include "race/calendar/courses.h"
#include "race/sim/marks.h"
#include "race/sim/placement.h"
#include "state/frame.h"
#include "state/identity.h"
#include "state/race_run.h"

using namespace RunV;

namespace {

constexpr float longest_step = 5;  // metres; more is a leap of the race, as at the start of the replay

// Two dirt races start on the turf.
bool is_on_turf(float run) {
  if (gRacLand == land::tokyo_dirt && marks::over<1600>() && run < 9000) return true;
  if (gRacLand == land::nakayama_dirt && marks::over<1200>() && run < 10000) return true;
  return RaceCardF::gCur_RaceGround == 1;
}

Object emitter(Object above, const std::string& name, std::string_view kind, float per_second) {
  Object made = above.add(name);
  made.make_particles(kind, per_second * (PubF::gDisplayLevel == 1 ? 0.4f : PubF::gDisplayLevel == 2 ? 1 : 1.8f));
  return made;
}

}  // namespace

Runner::Runner(int number)
    : number_(number),
      body_(scene_root().add("RaceHorse" + PubF::CStr(number))),
      horse_(body_.add("Horse_Model" + PubF::CStr(number), &race_horse())),
      jockey_(body_.add("Ridder_Model" + PubF::CStr(number), &jockey_model())),
      spurt_(emitter(body_, "RaceHorseSkillActionParticle" + PubF::CStr(number), "sparks", 320)),
      grass_(emitter(body_, "Grass_Particle" + PubF::CStr(number), "turf", 55)),
      mud_(emitter(body_, "Muddy_Particle" + PubF::CStr(number), "dirt", 60)),
      actions_(number, horse_, jockey_),
      heads_(number, horse_, jockey_) {
  dress_horse(horse_, number);
  jockey_.set_texture(runner_silks(number));
  horse_.play("RaceHsStandA", uniform());
  jockey_.play("RidStandA", uniform());
  const bool dry = RaceF::gRaceWeather != 3 && RaceF::gRaceWeather != 4;
  if (dry && PubF::gDisplayLevel > 1) emitter(mud_, "Dust", "dust", 5);
  for (Object effect : {spurt_, grass_, mud_}) effect.show(false);
}

void Runner::place(bool stepped) {
  MainF::CalActualHorPosition_New(number_);
  const auto& [place, angles] = MainF::lHorsePos[number_];
  if (stepped) before_ = now_;
  // The course looks along x and a horse along z: as angles, a turn about the course's z becomes the horse's roll.
  now_ = {{place.x, place.y, place.z}, {angles.x, angles.y + 90, angles.z}};
  if (glm::distance(before_.place, now_.place) > longest_step) before_ = now_;
  before_.angles.y = now_.angles.y - std::remainder(now_.angles.y - before_.angles.y, 360.0f);
  Draw_RunningParticle();
}

void Runner::glide(float share) {
  body_.set_position(glm::mix(before_.place, now_.place, share));
  body_.set_angles(glm::mix(before_.angles, now_.angles, share));
}

void Runner::animate() {
  actions_.ChangeAnimationAction();
  actions_.ChangeAnimationSpeed();
}

void Runner::move_heads() {
  heads_.HorseHeadMove();
  heads_.JockeyHeadMove();
}

void Runner::Draw_RunningParticle() {
  const float run = gRacRunHor[number_];
  if (run <= 0) return;
  const bool turf = is_on_turf(run);
  grass_.show(turf);
  mud_.show(!turf);
  if (same_size_ms_ >= 0) {
    same_size_ms_ -= PubF::gTimeElapsed;
    return;
  }
  same_size_ms_ = std::floor(uniform() * 1500) + 500;
  grass_.set_scale(Vec3(uniform() * 0.9f + 1));
  mud_.set_scale(Vec3(uniform() * 1.1f + 0.4f));
}
