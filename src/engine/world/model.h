// What a thing of the scene looks like and how it moves. Plain data, made by code once and shared by all objects that
// show it. Metres, y up, forward is +z, right is +x. Bones and animations may be left out.
#pragma once
#include <array>
#include <cstdint>
#include <functional>
#include <glm/vec3.hpp>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "core/geometry.h"

struct Model {
  struct Vertex {
    glm::vec3 position{0};
    glm::vec3 normal{0, 1, 0};                 // 0: it shines by itself, whatever the light
    Point uv{};                                // 0..1 from the picture's top left corner; beyond that it repeats
    glm::vec3 color{1};                        // 0..2, multiplies the picture: shades the folds, or paints without one
    float gloss = 0;                           // 0..1, on models with bones: how it mirrors sun and sky
    Point spread{};                            // metres to the right and up, as the camera sees it: leaves that face it
    std::array<std::uint8_t, 4> bones{};       // up to four that carry it; few are quicker
    std::array<float, 4> weights{1, 0, 0, 0};  // sum 1, the greatest first
  };

  // What the shader makes of a surface's corners.
  enum class Form : std::uint8_t {
    plain,
    // Rails and posts, which stay smooth however thin they are. The corners lie on the axis in pairs; the normal runs
    // along it, and spread.x is the radius, either way.
    wire,
    // People in a crowd: upright cards with holes, which turn to the camera. All of a model show their faces to who
    // stands before it, or their backs. Gloss is how high one jumps.
    figure
  };

  // The part of the model that wears one material. Its place in the list is the number of the material.
  struct Surface {
    std::vector<std::uint32_t> corners;  // three a triangle: (b - a) x (c - a) points outwards
    std::string picture{};               // by name; "" is plain white, an object can wear its own
    Color tint{};                        // an alpha below 1 is see-through
    bool thin = false;                   // leaves, mane, nets: seen from both sides, with holes where the picture has
    Form form = Form::plain;
  };

  // At rest no bone is turned: all axes are the model's own, so a knee bends about x wherever the leg points.
  struct Bone {
    std::string name;
    int parent = -1;     // stands earlier in the list
    glm::vec3 joint{0};  // the point it turns about, in the model at rest
  };
  struct Turn {
    glm::vec3 degrees{0};  // about the joint, applied z, x, y as everywhere
    glm::vec3 shift{0};    // metres
  };
  using Pose = std::span<Turn>;  // one a bone, all at rest to begin with

  struct State {
    std::string name;
    float length = 1;                                    // seconds at speed 1
    std::function<void(float phase, Pose pose)> pose{};  // phase 0..1 through the clip
    bool loops = true;
    std::string then{};  // once it has ended; "": it keeps its last pose. An integer does not cut it short
    float fade = 0.2f;   // seconds in which the pose before turns into this one
    float lasts = 0;     // seconds for which one that loops is not cut short either
  };
  // Setting an integer parameter leads into a state. Several parameters can lead into the same one.
  struct Lead {
    std::string parameter;
    int value;
    std::string state;
  };
  // A float parameter turns a bone on top of the clip. Several rows can share a parameter, as for neck and head.
  struct Bend {
    std::string parameter;
    int bone;
    glm::vec3 degrees;  // for a value of 1
  };

  std::vector<Vertex> vertices;
  std::vector<Surface> surfaces;
  // Of a large model of one surface, as a whole course's grass: where its pieces begin among the corners. Those that
  // nobody sees are left out.
  std::vector<std::uint32_t> pieces;
  std::vector<Bone> bones;    // up to 64
  std::vector<State> states;  // the first is the one it begins in
  std::vector<Lead> leads;
  std::vector<Bend> bends;
  bool rides = false;  // high above its origin, and casts its shadow there
  // The same bones and surfaces with fewer corners, for where it is small in the picture.
  std::shared_ptr<const Model> far{};
  bool for_shadows = false;  // a far one that is too coarse for anything else, but for what is tiny
};
