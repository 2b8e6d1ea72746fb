// What a camera sees of the scene, and how finely that is drawn.
#pragma once
#include <glm/mat4x4.hpp>

#include "engine/world/node.h"

struct Detail {
  float triangles;   // of a model that is as high as the picture
  float outlined;    // share of the picture's height from which a body casts its own shadow, not just a spot
  float resolution;  // of the screen's
  float most;        // triangles in a frame; where there would be more, all models get fewer
};
const Detail& detail_of(int quality);  // 1 to 3

struct SceneView {
  SceneView(const Node& camera, float aspect, const Detail& fineness);

  // What a mirror shows of this view. A reflection stands on its head.
  SceneView through(const Node& mirror) const;

  bool sees(Vec3 middle, float radius) const;
  bool sees_box(const glm::mat4& place, Vec3 low_corner, Vec3 high_corner) const;  // slower, and closer for flat things
  float size_of(Vec3 middle, float radius) const;  // 1 for what is as high as the picture
  float depth(Vec3 place) const;

  glm::mat4 matrix;
  Vec3 eye, ahead, right, up;
  float wide, high;  // half the picture, a metre ahead
  float reach = far_plane;
  Detail detail;
  bool in_mirror = false;
  bool rehearsal = false;  // it sees everything, hidden or not, and close up
  static constexpr float near_plane = 0.3f, far_plane = 3000;

 private:
  glm::mat4 projection() const;
};
