// The show with which a purchase is revealed. A toy runs for each horse and the first of them wins; then the camera
// swings to a stage, whose curtain opens on the horse itself. At its end the show switches "UI_Canvas" on.
#pragma once
#include <array>

#include "engine/world/object.h"

void build_arcade_scene();  // the show is hidden

class ToyRace {
 public:
  ToyRace();  // in that scene

  void set_toy(int toy, int grade);  // 1 to 10, in the metal of its stars; below 0: it stays away
  Object horse() const { return horse_; }
  Object jockey() const { return jockey_; }

  void start();
  void update(float seconds);
  void hide();
  bool has_ended() const { return canvas_.shown(); }

 private:
  void move_toys(float run);
  void move_camera(float run);
  void open_stage();

  Object set_, canvas_, camera_, stage_, horse_, jockey_, rays_, confetti_, sparks_;
  std::array<Object, 10> toys_;
  std::array<Object, 3> bulbs_;
  std::array<Object, 2> curtains_;
  float time_ = 0;
};
