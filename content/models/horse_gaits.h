// How a horse moves: every function sets the joints for a phase of 0 to 1. Hooves that stand on the ground stay where
// they are, or go back at the speed at which the ground passes.
#pragma once
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include "engine/world/model.h"

namespace Horse {

// Seconds at playing speed 1. The rider's clips are as long.
inline constexpr float gallop_time = 0.5f, slow_time = 0.62f, jump_time = 0.45f, stand_time = 4;
inline constexpr int at_ease_spells = 5;  // of standing, in its idle
inline constexpr float finish_time = 12;  // for which horse and rider keep the pose in which they cross the line

struct Gallop {
  float stride = 6.9f;    // metres
  float effort = 1;       // 0 held back, 1 all out
  float lean = 0;         // degrees to the right, for a step aside
  bool left_lead = true;  // which foreleg strikes out last
};
void gallop(float phase, Model::Pose pose, const Gallop& gallop);
void slow_down(float phase, Model::Pose pose);  // a canter with the head up against the reins

struct Walk {
  float stride = 1.75f;
  float spirit = 0.5f;  // 0 tired, 1 on its toes
};
void walk(float phase, Model::Pose pose, const Walk& walk);

void swim(float phase, Model::Pose pose);
void jump_out(float phase, Model::Pose pose);  // out of the starting gate, into the gallop

// Standing, with one thing more that the horse does. All begin and end in the plain stance.
enum class Idle {
  plain,
  at_ease,
  look_left,
  look_right,
  nod,
  rest_leg,
  paw,
  shake,
  stretch,
  chew,
  graze,
  restless,
  step_back
};
void stand(float phase, Model::Pose pose, Idle idle);

// How the saddle moves above the ground: metres forwards and up, and degrees nose down. The rider goes with it.
struct Seat {
  glm::vec2 shift;
  float pitch;
};
Seat gallop_seat(float phase, float effort);
glm::vec3 rein_push(float phase, float effort);  // how the rider's hands go with the neck, as seen from the saddle
Seat jump_seat(float phase);

}  // namespace Horse
