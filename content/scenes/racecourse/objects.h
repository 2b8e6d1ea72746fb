// What a race needs of its racecourse. All stands where it belongs.
#pragma once
#include <vector>

#include "engine/world/object.h"
#include "race/sim/marks.h"

struct Racecourse {
  // Happens once, when the leader has come by.
  struct Change {
    Mark at;
    Object object;
    bool shown;
  };

  Object gate, post, finish_line;
  std::vector<Change> changes;  // rails that are moved, and the lines across the home straight
};
