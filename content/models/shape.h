// Makes smooth bodies out of cross-sections. Points are shared where parts meet, so that the light runs over the joint
// without a seam, while each face keeps its own place in the picture.
#pragma once
#include <array>
#include <functional>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <initializer_list>
#include <span>
#include <vector>

#include "engine/world/model.h"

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
  // The bones that carry a point. Their weights need not add up to 1.
  class Carriers {
   public:
    Carriers() = default;
    Carriers(std::initializer_list<Carrier> all) { add(all); }
    void add(int bone, float weight);
    void add(std::span<const Carrier> all, float share = 1) {
      for (const Carrier& one : all) add(one.bone, one.weight * share);
    }
    auto begin() const { return all_.begin(); }
    auto end() const { return all_.begin() + count_; }

   private:
    std::array<Carrier, 8> all_;
    int count_ = 0;
  };
  struct Corner {
    int point;
    Vec2 uv;  // in pixels of the picture
  };

  struct Spot {
    Vec3 place, normal{0}, color{1};
    float gloss = 0;
    Carriers carriers{};
  };
  std::vector<Spot> points;

  explicit Shape(int surfaces) : faces_(std::size_t(surfaces)) {}

  int add(Vec3 place, Carriers carriers);
  // Three or four corners, clockwise as seen from outside in the scene's left-handed space.
  void face(int surface, std::initializer_list<Corner> corners);

  // Lets the points settle between their neighbours: softness is 0 for those that stay, up to 1.
  void relax(int times, const std::function<float(const Spot&)>& softness);
  // Adds the other half; points on the middle plane stay single. What the picture shows on the half that was there can
  // lie elsewhere than on the new one.
  void mirror(const std::function<int(int bone)>& other_bone, const std::function<Vec2(Vec2 uv)>& own_uv);

  // Cuts each face into as many as it has corners, and rounds the whole: what there is turns into the cage of a smooth
  // body. (Catmull and Clark)
  void refine();
  // Raises every point along its normal.
  void swell(const std::function<float(const Spot&)>& height);

  void smooth_normals();  // from all faces so far
  // Darkens the points that parts of a body keep from the sky, as armpits and the insides of legs. A rough shape of the
  // same body will do.
  void shade(float strength, const Shape& body);

  // Pictures of a size each.
  void write(Model& model, std::span<const float> picture_sizes) const;

 private:
  std::vector<float> areas() const;  // of the faces, shared out among their points

  struct Face {
    std::array<Corner, 4> corners;
    int count = 0;

    std::size_t size() const { return std::size_t(count); }
    const Corner& operator[](std::size_t i) const { return corners[i]; }
    auto begin() { return corners.begin(); }
    auto end() { return corners.begin() + count; }
    auto begin() const { return corners.begin(); }
    auto end() const { return corners.begin() + count; }
  };
  std::vector<std::vector<Face>> faces_;
};
