#include "engine/world/animation.h"

#include <algorithm>
#include <cmath>
#include <glm/gtc/matrix_transform.hpp>

#include "core/fault.h"
#include "engine/world/rotation.h"

namespace {

template <class Value>
Value value_of(const std::map<std::string, Value, std::less<>>& parameters, std::string_view name) {
  const auto place = parameters.find(name);
  return place == parameters.end() ? Value{} : place->second;
}

int state_of(const Model& model, std::string_view name) {
  const auto place = std::ranges::find(model.states, name, &Model::State::name);
  return place == model.states.end() ? -1 : static_cast<int>(place - model.states.begin());
}

glm::mat4 turned(const Model::Bone& bone, const Model::Turn& turn) {
  glm::mat4 matrix = glm::translate(glm::mat4(1), bone.joint + turn.shift);
  if (turn.degrees.y != 0) matrix = glm::rotate(matrix, glm::radians(turn.degrees.y), {0, 1, 0});
  if (turn.degrees.x != 0) matrix = glm::rotate(matrix, glm::radians(turn.degrees.x), {1, 0, 0});
  if (turn.degrees.z != 0) matrix = glm::rotate(matrix, glm::radians(turn.degrees.z), {0, 0, 1});
  return glm::translate(matrix, -bone.joint);
}

// What turns about several axes, as an arm, keeps to the way round that was the short one when the fade began: its
// angles may leap by a whole turn, and while both poses move the short way may change sides. What only pitches keeps
// its angle: a folded leg may have passed half a turn.
glm::vec3 between(glm::vec3 from, glm::vec3 to, const glm::dquat& apart, float share) {
  if (from.y == 0 && from.z == 0 && to.y == 0 && to.z == 0) return glm::mix(from, to, share);
  return angles_of(rotation_of(to) * glm::slerp(apart, glm::dquat(1, 0, 0, 0), double(share)));
}

}  // namespace

int Animation::state_for(std::string_view parameter, int value) const {
  const auto lead = std::ranges::find_if(
      model_->leads, [&](const Model::Lead& row) { return row.value == value && row.parameter == parameter; });
  return lead == model_->leads.end() ? -1 : state_of(*model_, lead->state);
}

bool Animation::plays(std::string_view parameter, int value) const {
  return state_for(parameter, value) == static_cast<int>(playing_.state);
}

bool Animation::may_leave() const {
  const Model::State& state = model_->states[playing_.state];
  return state.loops ? playing_.seconds >= state.lasts : playing_.phase >= 1;
}

void Animation::set(std::string_view parameter, int value) {
  wholes_.insert_or_assign(std::string(parameter), value);
  const int state = state_for(parameter, value);
  if (state < 0) return report_lack(std::string(parameter) + " " + std::to_string(value));
  next_ = -1;
  if (static_cast<std::size_t>(state) == playing_.state) return;
  if (may_leave())
    enter(static_cast<std::size_t>(state), true);
  else
    next_ = state;
}

void Animation::set(std::string_view parameter, float value) {
  const bool is_new = reals_.insert_or_assign(std::string(parameter), value).second;
  if (is_new && std::ranges::count(model_->bends, parameter, &Model::Bend::parameter) == 0) report_lack(parameter);
}

int Animation::whole(std::string_view parameter) const { return value_of(wholes_, parameter); }
float Animation::real(std::string_view parameter) const { return value_of(reals_, parameter); }

void Animation::play(std::string_view state, float phase) {
  const int place = state_of(*model_, state);
  if (place < 0) return report_lack(state);
  enter(static_cast<std::size_t>(place), false);
  playing_.phase = phase;
}

void Animation::report_lack(std::string_view what) const {
  if (!state().empty()) report_missing("animation", what);  // a missing object has been named in the log already
}

void Animation::restart() { enter(playing_.state, false); }

// A gait that follows a gait keeps its step, so that the legs do not stumble over the change.
void Animation::enter(std::size_t state, bool fade) {
  const bool in_step = fade && model_->states[state].loops && model_->states[playing_.state].loops;
  if (!fade || faded_ > 0.5f) before_ = playing_;
  faded_ = fade && model_->states[state].fade > 0 ? 0 : 1;
  playing_ = {state, in_step ? playing_.phase : 0};
  next_ = -1;
  if (faded_ >= 1) return;
  thread_local std::vector<Model::Turn> from, to;
  take_pose(from, before_);
  take_pose(to, playing_);
  apart_.resize(to.size());
  for (std::size_t i = 0; i < to.size(); ++i)
    apart_[i] = glm::inverse(rotation_of(to[i].degrees)) * rotation_of(from[i].degrees);
}

void Animation::take_pose(std::vector<Model::Turn>& pose, const Playing& playing) const {
  pose.assign(model_->bones.size(), {});
  if (const auto& clip = model_->states[playing.state].pose) clip(playing.phase, pose);
}

void Animation::advance(Playing& playing, float seconds) const {
  const Model::State& state = model_->states[playing.state];
  playing.seconds += seconds;
  playing.phase += seconds / std::max(state.length, 0.001f);
  playing.phase = state.loops ? playing.phase - std::floor(playing.phase) : std::min(playing.phase, 1.0f);
}

// What ended in the last frame is left only now: however short, every state can be seen for a frame.
void Animation::update(float seconds) {
  const Model::State& state = model_->states[playing_.state];
  if (may_leave() && (next_ >= 0 || !state.loops)) {
    const int then = next_ >= 0 ? next_ : state_of(*model_, state.then);
    if (then >= 0) enter(static_cast<std::size_t>(then), true);
  }
  advance(playing_, seconds * speed);
  if (faded_ >= 1) return;
  advance(before_, seconds * speed);
  faded_ = std::min(1.0f, faded_ + seconds / std::max(model_->states[playing_.state].fade, 0.001f));
}

void Animation::place_bones(std::span<glm::mat4> bones) const {
  thread_local std::vector<Model::Turn> pose, fading;
  take_pose(pose, playing_);
  if (faded_ < 1) {
    take_pose(fading, before_);
    const float share = faded_ * faded_ * (3 - 2 * faded_);
    for (std::size_t i = 0; i < pose.size(); ++i) {
      pose[i].degrees = between(fading[i].degrees, pose[i].degrees, apart_[i], share);
      pose[i].shift = glm::mix(fading[i].shift, pose[i].shift, share);
    }
  }
  for (const Model::Bend& bend : model_->bends)
    pose[static_cast<std::size_t>(bend.bone)].degrees += bend.degrees * real(bend.parameter);

  for (std::size_t i = 0; i < bones.size(); ++i) {
    const Model::Bone& bone = model_->bones[i];
    bones[i] = turned(bone, pose[i]);
    if (bone.parent >= 0) bones[i] = bones[static_cast<std::size_t>(bone.parent)] * bones[i];
  }
}
