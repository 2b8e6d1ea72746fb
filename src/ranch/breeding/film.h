// The film after a breeding: the selected stallion and mare meet in a meadow, and the selected foal joins them. It
// ends with its music, or with a tap.
#pragma once
#include <array>

#include "engine/platform/sound.h"
#include "engine/world/object.h"

class BreedingFilm {
 public:
  BreedingFilm();

  void start();
  void update(float seconds);
  void end();
  bool runs() const { return runs_; }

 private:
  void show(bool on);
  void move_parent(Object horse, float side) const;
  void move_foal();
  void move_hearts();
  void move_camera();

  bool runs_ = false;
  float time_ = 0;
  Object set_ = find_object("Breeding_Group"), camera_ = set_.find("Breeding_Camera");
  Object stallion_ = set_.find("fhpHorse"), mare_ = set_.find("mhpHorse"), foal_ = set_.find("BabyHorse");
  std::array<Object, 5> hearts_;
  const Sound lBreeding_sound = load_sound("Breeding_sound");
};
