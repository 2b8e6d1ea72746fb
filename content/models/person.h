// A person made for one posture, which deforms best around it: a jockey in his crouch, a groom on his feet.
#pragma once
#include <array>
#include <glm/mat4x4.hpp>
#include <glm/vec3.hpp>

#include "engine/world/model.h"

namespace Person {

using Vec3 = glm::vec3;

enum Bone { ground, pelvis, chest, head, arms, legs = arms + 6, tool = legs + 6, tool_end, bone_count };
enum Side { left, right };
// Three joints a limb: shoulder, elbow and wrist; hip, knee and ankle.
inline int arm(int side, int joint = 0) { return arms + side * 3 + joint; }
inline int leg(int side, int joint = 0) { return legs + side * 3 + joint; }

enum class Tool { whip, rope, brush };

// Joints at rest; those of the limbs on the right side. The tool lies in the right hand.
struct Posture {
  Vec3 hips, chest, neck, crown;
  std::array<Vec3, 3> arm, leg;
  Vec3 toes;
  Tool tool;
  Vec3 tool_end;
};
Model body_model(const Posture& posture, int finest = 2);  // 1 for a distance, 2, or 4 for a close-up

Vec3 mirrored(Vec3 place, int side);          // what is told for the right side, on that side
Vec3 grip(const Posture& posture, int side);  // the middle of the closed hand

// Puts a person into a pose: first the trunk, then hands and feet to their places.
class Figure {
 public:
  Figure(const Posture& posture, Model::Pose pose) : posture_(&posture), pose_(pose) {}

  void turn(int bone, Vec3 degrees) { pose_[std::size_t(bone)].degrees += degrees; }
  void shift(int bone, Vec3 by) { pose_[std::size_t(bone)].shift += by; }
  // Away from where they are at rest, as seen from the saddle or the ground. The elbow or knee points along `out`.
  void hand(int side, Vec3 away, Vec3 out, Vec3 degrees = Vec3(0));
  void foot(int side, Vec3 away, Vec3 out, Vec3 degrees = Vec3(0));
  void hold(int side, Vec3 way);  // the tool, in that hand, pointing that way

 private:
  glm::mat4 place_of(int bone) const;  // of ground, pelvis, chest or head
  void reach(int first, const std::array<Vec3, 3>& rest, int parent, int side, Vec3 away, Vec3 out, Vec3 degrees);

  const Posture* posture_;
  Model::Pose pose_;
  std::array<Vec3, 2> hands_{};
};

}  // namespace Person
