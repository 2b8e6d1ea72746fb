// The first ten of the race along the bottom of the screen, in their silks. They slide past each other as places
// change.
#pragma once
#include <string>
#include <vector>

#include "engine/pictures/resources.h"

class RunningOrder {
 public:
  RunningOrder();  // for the race that has been set up
  void draw();

 private:
  struct Entry {
    Texture shirt, plate;
    std::string name[2];  // in two lines
    int left = 0;
  };
  void draw_entry(int runner) const;

  std::vector<Entry> entries_;  // by post number
};
