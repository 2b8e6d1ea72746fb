// One horse that stands in a scene to be looked at: in its coat and mane, and now and then doing something else.
//
//   HorseOnDisplay horse_{find_object("HorseHPmodel")};  // a stable_horse() or a foal(), in a child "hpHorse"
//   horse_.show({.id = id, .coat = coat, .mane = mane});  // every frame; show({}) hides it
//   horse_.idle();
#pragma once
#include <cstdint>
#include <optional>

#include "engine/pictures/own_picture.h"
#include "engine/world/object.h"

class HorseOnDisplay {
 public:
  struct Look {
    std::int64_t id = 0;
    int coat = 0;  // below 1: there is no horse to show
    int mane = 1;
    std::optional<float> turn{};  // degrees; without it the horse stands as the scene has put it
    float head = 0;               // -1 low to 1 high
    Texture made_coat{};          // of a horse that keeps its own
    bool operator==(const Look&) const = default;
  };

  explicit HorseOnDisplay(Object horse);

  void show(const Look& look);  // costs nothing while the look stays the same
  void idle();                  // draws a number in each frame in which it merely stands

 private:
  void act(int action);

  Object horse_, body_;
  Look look_;
  OwnPicture coat_;
  int action_;
};
