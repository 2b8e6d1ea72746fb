#include "stable/camera.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "content/scenes/portrait.h"
#include "engine/engine.h"
#include "engine/scene.h"

namespace {

constexpr float eye_height = 1.5f, aisle = 5.27f;
constexpr StableCamera::View whole_stable{26.07f, 270, 70};

// Where the camera stands for each pair of stalls that face each other
constexpr float stands[] = {24.0f, 19.9f, 15.8f, 11.7f, 7.5f, 3.4f, -0.7f, -4.8f, -8.9f, -13.1f};

StableCamera::View view_of(int stall) {
  return {stands[(stall - 1) % 5 + (stall > 10 ? 5 : 0)], is_far_stall(stall) ? 326.0f : 236.0f, 30};
}

}  // namespace

StableCamera::StableCamera() : camera_(find_object("StableCamera")) {
  take(whole_stable);
  fit_to_screen([this] { open_to(field_of_view_); });
}

void StableCamera::open_to(float field_of_view) {
  field_of_view_ = field_of_view;
  camera_.set_field_of_view(portrait_field_of_view(field_of_view));
}

void StableCamera::take(const View& view) {
  view_ = view;
  camera_.set_position({view.x, eye_height, aisle});
  camera_.set_angles({view.pitch, view.yaw, 0});
  open_to(view.field_of_view);
}

void StableCamera::glide_to(int stall) {
  if (lFirstLoad) return jump_to(stall);
  from_ = view_;
  to_ = view_of(stall);
  glided_ = 0;
}

// Down, wider, and to the right, where the report comes.
void StableCamera::glide_to_trough(int stall) {
  glide_to(stall);
  to_ = {to_.x, to_.yaw + 5, 40, 7};
}

void StableCamera::move_on(bool at_once) {
  if (glided_ >= 1) return;
  glided_ = at_once ? 1 : std::min(glided_ + Engine::delta(), 1.0f);
  take({std::lerp(from_.x, to_.x, glided_), std::lerp(from_.yaw, to_.yaw, glided_),
        std::lerp(from_.field_of_view, to_.field_of_view, glided_), std::lerp(from_.pitch, to_.pitch, glided_)});
}

void StableCamera::jump_to(int stall) {
  lFirstLoad = false;
  glided_ = 1;
  take(view_of(stall));
}

void StableCamera::widen() {
  constexpr float degrees_a_second = 40;
  glided_ = 1;
  const float wider = view_.field_of_view + degrees_a_second * Engine::delta();
  take({whole_stable.x, whole_stable.yaw, std::min(wider, whole_stable.field_of_view)});
}

void StableCamera::look_at_item_horse() {
  camera_.set_position({-15.63f, 1.36f, 5.82f});
  camera_.set_angles({0, -90, 0});
  open_to(40);
}

// From as far back as the opposite stall allows
void StableCamera::look_at_door(int stall, Vec3 horse_place) {
  camera_.set_position(horse_place);
  camera_.set_angles({0, is_far_stall(stall) ? 0.0f : 180.0f, 0});
  camera_.move({0, eye_height, -5.7f});
  open_to(40);
}
