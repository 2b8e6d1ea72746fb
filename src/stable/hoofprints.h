// The marks that training horses leave on the turf. The oldest one makes way for the next.
#pragma once
#include <array>

#include "engine/world/object.h"

class Hoofprints {
 public:
  Hoofprints();
  void clear();
  void Draw_FootPrint(int lane, Object horse);  // every frame in which the horse of lane 0 to 2 moves

 private:
  std::array<Object, 50> ObjFootPrint;
  std::array<int, 3> lFootPrintCount{};  // frames since the lane's last one
  std::size_t lFootPrintNo = 0;
};
