#include "content/scenes/arcade.h"

#include <cmath>
#include <glm/common.hpp>
#include <numbers>
#include <string>

#include "content/models/arcade.h"
#include "content/models/horse.h"
#include "content/models/rider.h"
#include "content/scenes/plain.h"
#include "content/scenes/portrait.h"
#include "engine/scene.h"

using namespace Arcade;

namespace {

constexpr float pi = std::numbers::pi_v<float>;
constexpr Vec3 stage_place{9, 0, 1};
constexpr float toy_scale = 0.155f, stop_x = 2.75f;

// Seconds from the start
struct Act {
  float from, to;
  float at(float time) const { return glm::smoothstep(from, to, time); }
};
constexpr Act race{0.4f, 3.7f}, swing{3.6f, 4.4f}, opening{4.2f, 5};

// The winner lets the others go and takes them on the line.
struct Runner {
  int lane;
  float surge, beaten_by;  // metres: ahead at half way, behind at the end
};
constexpr Runner runners[] = {{5, -0.4f, 0},    {7, 0.5f, 0.3f},  {9, 0.2f, 0.42f}, {4, 0.3f, 0.55f}, {3, -0.2f, 0.45f},
                              {8, -0.1f, 0.7f}, {1, 0.1f, 0.62f}, {6, 0.15f, 0.8f}, {2, 0.5f, 0.75f}, {10, 0.6f, 0.6f}};

struct Metal {
  Color horse, rider;
};
Metal metal_of(int grade) {
  switch (grade) {
    case 6: return {{1.35f, 0.92f, 0.18f, 1}, {1.1f, 0.12f, 0.14f, 1}};
    case 5: return {{0.78f, 0.84f, 0.96f, 1}, {0.6f, 0.22f, 1.0f, 1}};
    case 4: return {{0.85f, 0.42f, 0.2f, 1}, {0.16f, 0.45f, 1.1f, 1}};
    default: return {{0.36f, 0.3f, 0.28f, 1}, {0.95f, 0.92f, 0.8f, 1}};
  }
}

std::string numbered(const char* name, std::size_t number) { return name + std::to_string(number); }

void add_toys(Object set) {
  for (std::size_t i = 0; i < std::size(runners); ++i) {
    const Object pole = set.add(numbered("Toy", i), &toy_pole());
    Object figure = pole.add("Figure");
    figure.cast_shadows_on(pole);
    figure.set_scale(Vec3(toy_scale));
    figure.add("Body", &race_horse());
    figure.add("Rider", &jockey_model());
  }
  Object sparks = set.find("Toy0").add("Sparks");
  sparks.set_local_position({0, pole_height, 0});
  sparks.set_local_angles({0, 90, 0});
  sparks.set_scale(Vec3(toy_scale));
  sparks.make_particles("sparks", 90);
}

void add_stage(Object set) {
  Object place = set.add("Stage", &stage());
  place.set_position(stage_place);
  place.add("Rays", &rays()).set_local_position({0, 1.6f, 2.3f});
  for (const std::size_t side : {0, 1})
    place.add(numbered("Curtain", side), &curtain())
        .set_local_position({side ? curtain_width : -curtain_width, 0, -1.95f});
  Object pair = place.add("RaceHorseDummy");
  pair.set_local_position({0, stage_height, 0});
  pair.add("Horse02", &race_horse());
  pair.add("Ridder_Model1", &jockey_close_up());
  Object confetti = place.add("Confetti");
  confetti.set_local_position({0, 3.3f, 0});
  confetti.set_scale(Vec3(0.7f));
  confetti.make_particles("confetti", 70);
}

}  // namespace

void build_arcade_scene() {
  build_plain_scene();
  set_ambient({1.05f, 1.0f, 0.98f, 1}, {0.72f, 0.68f, 0.7f, 1}, {0.5f, 0.46f, 0.46f, 1});
  Object set = scene_root().add("Arcade_BuyHorsePrefab");
  Object light = set.add("Light");
  light.make_sun({1.7f, 1.55f, 1.3f, 1});
  light.set_angles({38, -24, 0});
  set.add("Table", &table());
  for (const std::size_t i : {0, 1, 2}) set.add(numbered("Bulbs", i), &bulbs(int(i)));
  add_toys(set);
  add_stage(set);
  Object camera = set.add("ArcadeCamera");
  camera.make_camera(30);
  fit_to_screen([camera]() mutable { camera.set_field_of_view(portrait_field_of_view(30)); });
  set.add("UI_Canvas").show(false);
  set.show(false);
}

ToyRace::ToyRace()
    : set_(find_object("Arcade_BuyHorsePrefab")),
      canvas_(set_.find("UI_Canvas")),
      camera_(set_.find("ArcadeCamera")),
      stage_(set_.find("RaceHorseDummy")),
      horse_(set_.find("Horse02")),
      jockey_(set_.find("Ridder_Model1")),
      rays_(set_.find("Rays")),
      confetti_(set_.find("Confetti")),
      sparks_(set_.find("Sparks")) {
  for (std::size_t i = 0; i < toys_.size(); ++i) toys_[i] = set_.find(numbered("Toy", i));
  for (std::size_t i = 0; i < bulbs_.size(); ++i) bulbs_[i] = set_.find(numbered("Bulbs", i));
  for (std::size_t i = 0; i < curtains_.size(); ++i) curtains_[i] = set_.find(numbered("Curtain", i));
}

void ToyRace::set_toy(int toy, int grade) {
  Object one = toys_.at(std::size_t(toy - 1));
  one.show(grade >= 0);
  const Metal metal = metal_of(grade);
  for (const int material : {0, 1}) one.find("Body").set_tint(metal.horse, material);
  one.find("Rider").set_tint(metal.rider);
}

void ToyRace::start() {
  set_.show(true);
  canvas_.show(false);
  for (std::size_t i = 0; i < toys_.size(); ++i) {
    const float phase = 0.37f * float(i % 3);
    toys_[i].find("Body").play("RaceHsAddSp02", phase);
    toys_[i].find("Rider").play("RidAddSp02", phase);
  }
  time_ = 0;
  update(0);
}

void ToyRace::hide() { set_.show(false); }

void ToyRace::update(float seconds) {
  if (!set_.shown()) return;
  time_ += seconds;
  const float run = race.at(time_);
  move_toys(run);
  move_camera(run);
  open_stage();
  for (std::size_t i = 0; i < bulbs_.size(); ++i) {
    const bool lit = std::size_t(time_ * 9) % bulbs_.size() == i || run > 0.9f;
    bulbs_[i].set_tint(lit ? Color{1.5f, 1.4f, 0.9f, 1} : Color{0.62f, 0.36f, 0.12f, 1});
  }
  if (time_ >= opening.to) canvas_.show(true);
}

void ToyRace::move_toys(float run) {
  const float pace = std::sin(pi * run);
  for (std::size_t i = 0; i < toys_.size(); ++i) {
    const Runner& runner = runners[i];
    const float x = glm::mix(start_x, stop_x - runner.beaten_by, run) + 1.5f * runner.surge * pace * pace;
    const float rocks = std::sqrt(std::abs(pace)) * std::sin(13 * time_ + 2.3f * float(i));
    toys_[i].set_local_position({x, table_height, lane_z(runner.lane)});
    Object figure = toys_[i].find("Figure");
    figure.set_local_position({0, pole_height + 0.02f * rocks, 0});
    figure.set_local_angles({7 * rocks, 90, 0});
    figure.find("Body").set_play_speed(std::sqrt(std::abs(pace)));
    figure.find("Rider").set_play_speed(std::sqrt(std::abs(pace)));
  }
  sparks_.show(run > 0.55f && time_ < swing.to);
}

// It runs ahead of the field and lets it come level at the line.
void ToyRace::move_camera(float run) {
  const Vec3 field{glm::mix(start_x, stop_x - 0.25f, run), table_height + 0.25f, -0.15f};
  const Vec3 eye = field + glm::mix(Vec3(1.9f, 0.65f, -2.2f), Vec3(0.3f, 1.35f, -3.0f), run);
  const float swung = swing.at(time_), far = 1 - opening.at(time_ - 0.3f);
  camera_.set_position(glm::mix(eye, stage_place + Vec3(0, 1.55f, -8.6f - 0.6f * far), swung));
  camera_.look_at(glm::mix(field, stage_place + Vec3(0, 1.1f, 0), swung));
}

void ToyRace::open_stage() {
  const float open = opening.at(time_), gathered = glm::mix(1.f, 0.42f, open);
  curtains_[0].set_scale({gathered, 1, 1});
  curtains_[1].set_scale({-gathered, 1, 1});
  stage_.show(time_ > opening.from);
  stage_.set_local_angles({0, 112 + 50 * (1 - open) + 9 * std::sin(0.6f * time_), 0});
  rays_.show(time_ > opening.from);
  rays_.set_local_angles({0, 0, 9 * time_});
  confetti_.show(time_ > opening.from && time_ < opening.to + 4);
}
