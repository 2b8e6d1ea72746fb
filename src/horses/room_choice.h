// An open GI race is run in every room and once for the whole region: the player chooses whom he runs against.
#pragma once
#include "ui/base/tap.h"

namespace HorseListF {

class RoomChoice {
 public:
  void draw();
  void tap();

 private:
  Button ButSelectRoomLocalClose;
  Buttons ButSelectRoomLocal;  // by the value of gSelectRoomLocal
};

}  // namespace HorseListF
