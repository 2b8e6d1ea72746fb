// Horses and jockeys look about by themselves: into the bend, and where they move aside.
#pragma once
#include "engine/world/object.h"

class RunnerHeads {
 public:
  RunnerHeads(int runner, Object horse, Object jockey);  // in the first pose, which was drawn with the race

  void HorseHeadMove();  // both in every frame
  void JockeyHeadMove();

 private:
  struct Head {
    Object model;
    const char *up_down_name, *left_right_name;
    float until_next_ms;
    float wanted_up, wanted_turn = 0;
    float up = wanted_up, turn = 0;

    bool is_due();
    void move(float extra_turn);
  };

  int runner_;
  Head horse_, jockey_;
};
