// The pictures that animated models wear. Those of one size are layers of one texture, so that a whole field of runners
// is drawn in one go, whatever each wears.
#pragma once
#include "engine/pictures/resources.h"

namespace Wardrobe {
struct Place {
  unsigned texture = 0;
  int layer = 0;
};
Place place_of(Texture picture);  // ask for it each time you draw
void give_away();                 // once all is drawn: what has become too small
void clear();
}  // namespace Wardrobe
