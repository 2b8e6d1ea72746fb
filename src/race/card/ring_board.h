// The board below the picture of the parade ring: who the horse in view is.
#pragma once
#include "engine/pictures/resources.h"

class RingBoard {
 public:
  void draw(int runner, float alpha) const;

 private:
  const Texture Texboard_paddock_normal = load_picture("board_paddock_normal");
  const Texture Texboard_paddock_inter = load_picture("board_paddock_inter");
};
