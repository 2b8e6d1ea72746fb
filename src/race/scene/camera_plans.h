// How each land is filmed: the shots of the main camera, by the distance that the leader has run. Lengths are cm.
#pragma once
#include <optional>
#include <span>

#include "engine/world/object.h"
#include "race/sim/marks.h"

struct Shot {
  enum Aim {
    leader,
    window,  // abreast of the leader, but no nearer to the rail and no further from it than the plan allows
    field    // its middle
  };

  Races tried_in;
  int number;  // a glide sets out anew only when this changes
  Mark until;
  float distance;    // from the camera to what it aims at
  float pitch, yaw;  // degrees that it then turns away
  float field_of_view;
  float seconds;  // a third of the time in which it glides there; 0 cuts
  Aim aim;
  Vec3 anchor;                    // from where it looks; 0: the plan's usual one
  Races holds_in = marks::every;  // in others the next shot is laid over it
  std::optional<Vec3> angles{};   // of the camera, in place of aiming
};

struct CameraPlan {
  Vec3 anchor;
  float window_from, window_to;  // from the rail
  std::span<const Shot> shots;
};

const CameraPlan& camera_plan(int land);
