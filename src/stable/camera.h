// The stable's camera. It stays in the middle of the aisle and glides from stall to stall in one second.
#pragma once
#include "engine/world/object.h"

// Stalls 1 to 5 and 11 to 15 stand in one row; 6 to 10 and 16 to 20, the far ones, face them.
inline bool is_far_stall(int stall) { return (stall - 1) / 5 % 2 == 1; }

class StableCamera {
 public:
  struct View {
    float x, yaw, field_of_view, pitch = 0;
  };

  StableCamera();
  StableCamera(const StableCamera&) = delete;  // the scene fits this one to the screen
  void show(bool on) { camera_.show(on); }

  void glide_to(int stall);    // the first time in a scene it is there at once
  void move_on(bool at_once);  // every frame
  void glide_to_trough(int stall);
  void jump_to(int stall);
  void widen();  // every frame, while there is no horse to look at: down the aisle

  void look_at_item_horse();
  void look_at_door(int stall, Vec3 horse_place);  // of a horse that is away

 private:
  void take(const View& view);
  void open_to(float field_of_view);  // on a narrow screen further, or a horse stands beyond its edge

  Object camera_;
  View view_{}, from_{}, to_{};
  float field_of_view_ = 0;
  float glided_ = 1;  // seconds
  bool lFirstLoad = true;
};
