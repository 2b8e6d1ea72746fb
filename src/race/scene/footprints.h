// The marks that the field leaves on the track. There are only so many: the oldest one is moved to the front.
#pragma once
#include <vector>

#include "engine/world/object.h"

class Footprints {
 public:
  Footprints();

  void Draw_FootPrint(int runner, Object horse);  // whenever the runner has been placed
  void clear();

 private:
  std::vector<Object> pool_;
  std::size_t next_ = 0;
};
