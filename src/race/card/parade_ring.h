// The parade ring of the open card: grooms lead the runners round, and the camera glides to the one that is picked.
// It is built when the player first goes there.
#pragma once
#include "engine/pictures/own_picture.h"
#include "engine/world/object.h"
#include "race/card/ring_board.h"
#include "state/race_card.h"
#include "ui/base/tap.h"

class ParadeRing {
 public:
  ParadeRing();

  void show(bool on);
  void follow(int runner) { lPRingFoucsHorse = runner; }
  void UpdateHorseWalkPos(float seconds);
  void Draw_PRing();
  void MouseUp();

 private:
  static constexpr float far = 23, near = 15;  // of the camera, as it glides in

  void lead_in(int runner);
  void aim_camera();
  void draw_tag(int runner);

  Object ring_, camera_;
  PerRunner<Object> lPRingHorseGroup;
  PerRunner<float> lHorseWalkPos;  // metres along the path
  OwnPicture livery_;              // of the grooms
  int lPRingFoucsHorse = 1;
  float lCamDistance = far;

  RingBoard board_;
  Buttons ButPRingFoucsHorse;
  Button ButTakePhoto;
};
