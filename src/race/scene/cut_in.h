// Announces a spurt: a band of frosted glass opens across the race, and the runner gallops into it, close up.
#pragma once
#include "engine/pictures/own_picture.h"
#include "engine/world/object.h"

class CutIn {
 public:
  explicit CutIn(Object race_camera);

  // Begins anew, and ends by itself. The close-up keeps to the half of the picture in which the leader is not.
  void Ready_SkillHorse(int runner, Vec3 leader);
  void end();  // before its time: the race has leapt on
  void update(float seconds);
  void draw() const;

 private:
  void switch_on(bool on);
  void draw_band(const Rect& band) const;
  void draw_words(float alpha) const;

  Object race_camera_, studio_, horse_, jockey_;
  Texture close_up_, frosted_;
  OwnPicture plain_;
  int runner_ = 0;  // 0 while nobody is announced
  bool on_the_right_ = false;
  float seconds_ = 0;  // since it began
};
