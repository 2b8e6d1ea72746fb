// The animation of one object: which state of its model plays, how far it has come, and what its parameters say.
#pragma once
#include <glm/gtc/quaternion.hpp>
#include <glm/mat4x4.hpp>
#include <map>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/world/model.h"

class Animation {
 public:
  explicit Animation(const Model& model) : model_(&model) {}

  void set(std::string_view parameter, int value);
  void set(std::string_view parameter, float value);
  int whole(std::string_view parameter) const;

  void play(std::string_view state, float phase = 0);
  bool plays(std::string_view parameter, int value) const;
  std::string_view state() const { return model_->states[playing_.state].name; }
  void restart();
  void update(float seconds);

  // One matrix a bone, from the model at rest to the model as it stands now.
  void place_bones(std::span<glm::mat4> bones) const;

  float speed = 1;

 private:
  struct Playing {
    std::size_t state = 0;
    float phase = 0;
    float seconds = 0;  // since it began
  };
  float real(std::string_view parameter) const;
  int state_for(std::string_view parameter, int value) const;  // -1 for none
  void report_lack(std::string_view what) const;
  bool may_leave() const;
  void enter(std::size_t state, bool fade);
  void advance(Playing& playing, float seconds) const;
  void take_pose(std::vector<Model::Turn>& pose, const Playing& playing) const;

  const Model* model_;
  Playing playing_, before_;       // before_ goes on while it fades away
  float faded_ = 1;                // 1: nothing of it is left
  std::vector<glm::dquat> apart_;  // by bone: from the new pose to the one before, as the fade began
  int next_ = -1;                  // the state to enter once a one-shot has ended
  std::map<std::string, int, std::less<>> wholes_;
  std::map<std::string, float, std::less<>> reals_;
};
