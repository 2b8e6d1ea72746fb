// The horse in the proportions of its first summer: each bone's part grows by a measure of its own.
#include "content/models/foal.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/gtc/matrix_transform.hpp>
#include <glm/matrix.hpp>

#include "content/models/horse.h"
#include "content/models/horse_bones.h"
#include "content/models/horse_gaits.h"
#include "content/models/scenery.h"

namespace {

using namespace Horse;
using Vec3 = glm::vec3;

constexpr Vec3 trunk{0.56f, 0.53f, 0.48f};
constexpr float leg_length = 0.76f, elbow = 0.93f;
constexpr float step = 0.72f;  // of the way that a horse's hoof or body moves

glm::mat3 scaled(Vec3 by) { return glm::scale(glm::mat4(1), by); }
glm::mat3 pitched(float degrees) { return glm::rotate(glm::mat4(1), glm::radians(degrees), {1, 0, 0}); }
// Along and across something that slopes down by so many degrees.
glm::mat3 scaled_on_slope(float degrees, Vec3 by) { return pitched(degrees) * scaled(by) * pitched(-degrees); }

glm::mat3 growth_of(int bone) {
  if (bone >= legs && bone < reins) return scaled((bone - legs) % 5 == upper ? trunk : Vec3(0.62f, leg_length, 0.62f));
  if (bone >= tail && bone < legs) return pitched(22) * scaled({0.72f, 0.33f, 0.66f});
  if (bone == left_ear || bone == right_ear) return scaled(Vec3(0.88f));
  if (bone == head || bone == jaw) return pitched(-4) * scaled_on_slope(50, {0.78f, 0.70f, 0.60f});  // a short nose
  if (bone >= neck && bone < tail) return pitched(-14) * scaled_on_slope(-30, {0.66f, 0.56f, 0.54f});
  return scaled(trunk);
}

class Growth {
 public:
  explicit Growth(const std::vector<Model::Bone>& bones) {
    for (const Model::Bone& bone : bones) {
      const Vec3 joint = bone.parent >= 0 ? place(bone.parent, bone.joint)
                                          : bone.joint * trunk + Vec3(0, elbow * (leg_length - trunk.y), 0);
      parts_.push_back({bone.joint, joint, growth_of(int(parts_.size()))});
    }
    // The hind leg has other measures than the foreleg, and must reach the same ground.
    for (int leg = 0; leg < 4; ++leg)
      for (int joint = cannon; joint <= hoof; ++joint) {
        Part& part = parts_[std::size_t(leg_bone(leg, joint))];
        part.to.y = part.from.y * leg_length;
      }
  }

  Vec3 joint(std::size_t bone) const { return parts_[bone].to; }

  void reshape(Model::Vertex& vertex) const {
    Vec3 position(0), normal(0);
    for (std::size_t i = 0; i < vertex.bones.size(); ++i) {
      const int bone = vertex.bones[i];
      const bool lock = bone >= mane && bone < tail;  // it stands up as a brush, and no wind moves it
      const Vec3 bristle = lock ? Vec3(-0.14f, 0.43f, -0.10f) : Vec3(0);
      position += vertex.weights[i] * place(bone, vertex.position + bristle);
      normal += vertex.weights[i] * (vertex.normal * glm::inverse(parts_[std::size_t(bone)].growth));
      if (lock) vertex.bones[i] = std::uint8_t(neck + bone - mane);
    }
    vertex.position = position;
    vertex.normal = glm::normalize(normal);
    vertex.gloss *= vertex.gloss < 1 ? 0.4f : 1;  // the coat is woolly; the eyes shine
  }

 private:
  struct Part {
    Vec3 from, to;  // its joint in the horse and in the foal
    glm::mat3 growth;
  };

  Vec3 place(int bone, Vec3 in_horse) const {
    const Part& part = parts_[std::size_t(bone)];
    return part.to + part.growth * (in_horse - part.from);
  }

  std::vector<Part> parts_;
};

Model reshaped(Model model) {
  const Growth growth(model.bones);
  for (Model::Vertex& vertex : model.vertices) growth.reshape(vertex);
  for (std::size_t bone = 0; bone < model.bones.size(); ++bone) model.bones[bone].joint = growth.joint(bone);
  if (model.far) model.far = std::make_shared<Model>(reshaped(*model.far));
  return model;
}

}  // namespace

const Model& foal() {
  return scenery([] {
    constexpr Walk lively{.stride = 1.6f, .spirit = 0.7f};
    Model made = reshaped(stable_horse());
    made.states.push_back({"FoalWalk", step * lively.stride / foal_walk_speed,
                           [lively](float phase, Model::Pose pose) { walk(phase, pose, lively); }});
    for (Model::State& state : made.states)
      state.pose = [as_horse = state.pose](float phase, Model::Pose pose) {
        as_horse(phase, pose);
        for (Model::Turn& turn : pose) turn.shift *= step;
      };
    return made;
  });
}
