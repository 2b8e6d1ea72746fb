#include "ranch/breeding/film.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/trigonometric.hpp>
#include <numbers>
#include <string>

#include "panels/horse_looks.h"
#include "ranch/breeding/rows.h"
#include "ui/base/sound.h"

using namespace BreedF;

namespace {

constexpr float pi = std::numbers::pi_v<float>;
constexpr float pace = 1.3f;                           // metres a second
constexpr float meeting = 2.2f, foal_has_come = 7.2f;  // seconds
constexpr float foal_rests = 6, round_radius = 1.05f;  // then it walks a round, and rests again
constexpr float music_lasts = 32;
constexpr Vec3 foal_place{0, 0, -1.3f};

constexpr char parameter[] = "StableHorse";
enum Action { standing = 1, looking_left, looking_right, nodding, walking = 10 };

void dress(Object horse, Role role) {
  const int row = selected(role);
  horse.set_texture(coat_of(row), 0);
  horse.set_texture(mane_picture(gBHO_Hair[row]), 1);
}

void act(Object horse, Action action) {
  if (horse.int_parameter(parameter) != action) horse.set_parameter(parameter, int(action));
}

}  // namespace

BreedingFilm::BreedingFilm() {
  for (int number = 0; Object & heart : hearts_) heart = set_.find("Heart" + std::to_string(number++));
  show(false);
}

void BreedingFilm::show(bool on) {
  runs_ = on;
  for (const char* const name : {"Main Camera", "Directional light"}) find_object(name).show(!on);
  set_.show(on);
}

void BreedingFilm::start() {
  show(true);
  dress(stallion_, Role::stallion);
  dress(mare_, Role::mare);
  dress(foal_, Role::foal);
  time_ = 0;
  SoundF::StopAllSound();
  SoundF::SoundPlay(0, lBreeding_sound, 1, false);
}

void BreedingFilm::end() {
  show(false);
  SoundF::StopAllSound();
}

void BreedingFilm::update(float seconds) {
  time_ += seconds;
  if (time_ >= music_lasts) return end();
  move_parent(stallion_, 1);
  move_parent(mare_, -1);
  move_foal();
  move_hearts();
  move_camera();
}

// They walk up to each other until they stand cheek to cheek, and later bow their heads to the foal.
void BreedingFilm::move_parent(Object horse, float side) const {
  horse.set_local_position({side * (1.58f + pace * std::max(meeting - time_, 0.f)), 0, 0.12f * side});
  act(horse, time_ < meeting - 0.2f ? walking : standing);
  const float fondness = glm::smoothstep(foal_has_come - 1, foal_has_come + 1, time_);
  horse.set_parameter("HPHorseHeadUPDN", -fondness * (1.2f + 0.8f * std::sin(0.7f * time_ + side)));
}

void BreedingFilm::move_foal() {
  constexpr float round_time = 2 * pi * round_radius / pace;
  const float since = time_ - foal_has_come, in_turn = std::fmod(std::max(since, 0.f), foal_rests + round_time);
  const float turn = std::max(in_turn - foal_rests, 0.f) * pace / round_radius;
  foal_.set_local_position(foal_place + Vec3(pace * std::min(since, 0.f), 0, 0) +
                           round_radius * Vec3(std::sin(turn), 0, std::cos(turn) - 1));
  foal_.set_local_angles({0, 90 + glm::degrees(turn), 0});
  act(foal_, since < 0 || turn > 0 ? walking : in_turn > 0.8f && in_turn < 2 ? looking_right : standing);
}

// One after the other they rise from the muzzles, swell and vanish.
void BreedingFilm::move_hearts() {
  constexpr float life = 3.5f;
  for (float number = 0; Object heart : hearts_) {
    const float age = std::max(time_ - meeting - number * life / float(hearts_.size()), 0.f);
    const float phase = std::fmod(age, life) / life, drift = std::sin(2.4f * number + 4 * phase);
    heart.show(age > 0);
    heart.set_local_position({0.55f * phase * drift, 2.05f + 1.15f * phase, -0.2f});
    heart.set_local_angles({0, 0, -14 * drift});
    heart.set_scale(Vec3(0.01f + std::sqrt(std::max(std::sin(pi * phase), 0.f))));
    ++number;
  }
}

void BreedingFilm::move_camera() {
  const float near = glm::smoothstep(0.f, foal_has_come + 2, time_);
  camera_.set_local_position({1.6f * std::sin(0.22f * time_), 1.9f - 0.45f * near, -12.5f + 2.6f * near});
  camera_.look_at(set_.to_world({0, 1.3f, 0}));
}
