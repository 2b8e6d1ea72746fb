// The ground plan of a racecourse: where horses can run, where they do in this race, and how high the ground lies.
// Everything is in metres.
#pragma once
#include <functional>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <vector>

namespace racecourse {

using Vec2 = glm::vec2;
using Vec3 = glm::vec3;

inline constexpr Vec3 up{0, 1, 0};
inline constexpr float rail_gap = 0.4f;  // between the rail and the nearest that a runner comes

// A place with the direction of running, and the level one across it.
struct Station {
  Vec3 place, ahead, outward;

  Vec3 at(float along, float out, float height = 0) const {
    return place + ahead * along + outward * out + up * height;
  }
  Vec2 locate(Vec3 point) const;  // along, out
};

enum class Side { inner, outer };

// A straight or a bend, from rail to rail. "along" is measured on the inner rail, "out" from it.
struct Stretch {
  int land = 0, part = 0;
  Station start{};
  float radius = 0;  // 0: straight
  float length = 0, width = 0;
  float to_post = 0;  // from its start

  Station at(float along, float out = 0) const;
  Vec2 locate(Vec3 point) const;     // along, out
  float distance(Vec3 point) const;  // below 0 within it
  Stretch between(float from, float to) const;

  // Follows a side, so far beyond its rail, in steps of about that length. There "outward" leads away from the track.
  using Step = std::function<void(const Station& from, const Station& to, int number)>;
  void walk(Side side, float gap, float step, const Step& visit) const;
};

class Plan {
 public:
  Plan();  // of the race whose track has been measured

  std::vector<Stretch> stretches;  // of all lands of the scene; first those that the race uses
  std::vector<Stretch> raced;      // from behind the gate to where the runners pull up

  float clearance(Vec3 point) const;  // from the nearest track; below 0 on one
  bool is_raced(Vec3 point) const;
  // Parts share their rails where one lies on another. Only the first of them puts things up there.
  bool is_first_beside(const Stretch& stretch, Vec3 point) const;
  float ground(Vec3 point) const;  // a little below the tracks
  Station finish(int land) const;

  Vec3 low{0}, high{0};  // of all tracks
};

Station on_route(float run);  // on the inner rail, so far from the start of the race

}  // namespace racecourse
