// The first ten of the race along the bottom of the screen, in their silks. They slide past each other as places
// change.
#pragma once
#include <array>
#include <string>
#include <vector>

#include "engine/pictures/resources.h"

class RunningOrder {
 public:
  RunningOrder();                 // for the race that has been set up
  void update(float ms);          // they slide
  void draw(int lift = 0) const;  // so much higher than its own place

 private:
  struct Entry {
    Texture shirt, plate;
    std::array<std::string, 2> name;  // in two lines
    float left = 0;
  };
  void draw_entry(int runner, int top) const;

  std::vector<Entry> entries_;  // by post number
};
