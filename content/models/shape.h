// Makes smooth bodies out of cross-sections. Points are shared where parts meet, so that the light runs over the joint
// without a seam, while each face keeps its own place in the picture.
#pragma once
#include <array>
#include <functional>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <span>
#include <vector>

#include "engine/model.h"

using Vec2 = glm::vec2;
using Vec3 = glm::vec3;

// A cross-section of something that is the same on its left and its right, told by what is seen from the side. It
// reaches from one end to the other: from the top of a body to its bottom, or from the front of a leg to its back.
struct Section {
  Vec2 from, to;                // z and y
  float width = 0;              // half of it
  float widest = 0.5f;          // where that is, from 0 to 1
  float blunt = 2, blunt2 = 2;  // of the two ends: 2 is round, more is boxier, less is sharper
  float bow = 0;                // how far the middle is bent out of the plane, to the left of the way
  float x = 0;                  // of its middle
};

// Points from one end to the other, on the side of positive x, evenly spaced.
std::vector<Vec3> half_section(const Section& section, int steps);
// All round: out on the side of positive x, and back on the other. 2 * steps points.
std::vector<Vec3> whole_section(const Section& section, int steps);

class Shape {
 public:
  struct Carrier {
    int bone;
    float weight;
  };
  using Carriers = std::vector<Carrier>;  // of one point; their weights need not add up to 1
  struct Corner {
    int point;
    Vec2 uv;  // in pixels of the picture
  };

  struct Spot {
    Vec3 place, normal{0}, color{1};
    Carriers carriers{};
  };
  std::vector<Spot> points;

  explicit Shape(int surfaces) : faces_(std::size_t(surfaces)) {}

  int add(Vec3 place, Carriers carriers);
  // Three or four corners, clockwise as seen from outside in the scene's left-handed space.
  void face(int surface, std::vector<Corner> corners);

  // Lets the points settle between their neighbours: softness is 0 for those that stay, up to 1.
  void relax(int times, const std::function<float(const Spot&)>& softness);
  // Adds the other half; points on the middle plane stay single. What the picture shows on the half that was there can
  // lie elsewhere than on the new one.
  void mirror(const std::function<int(int bone)>& other_bone, const std::function<Vec2(Vec2 uv)>& own_uv);

  void smooth_normals();  // from all faces so far
  // Darkens the points that other parts of the body keep from the sky, as armpits and the insides of legs.
  void shade(float strength);

  // Pictures of a size each.
  void write(Model& model, std::span<const float> picture_sizes) const;

 private:
  std::vector<std::vector<std::vector<Corner>>> faces_;
};
