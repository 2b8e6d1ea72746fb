#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <glm/mat4x4.hpp>
#include <map>
#include <span>
#include <string>
#include <vector>

#include "content/models/course.h"
#include "content/models/foal.h"
#include "content/models/groom.h"
#include "content/models/horse.h"
#include "content/models/horse_bones.h"
#include "content/models/person.h"
#include "content/models/rider.h"
#include "engine/world/animation.h"

namespace {

using glm::vec3;

// One clip of a model, stopped at any phase.
class Clip {
 public:
  Clip(const Model& model, std::string_view name) : model_(model), places_(model.bones.size()) {
    one_.states = {*std::ranges::find(model.states, name, &Model::State::name)};
    one_.bones = model.bones;
    clip_ = one_.states[0].pose;
    one_.states[0].pose = [this](float, Model::Pose pose) { clip_(phase_, pose); };
  }
  void go_to(float phase) {
    phase_ = phase;
    Animation(one_).place_bones(places_);
  }
  vec3 at(int bone, vec3 rest) const { return places_[std::size_t(bone)] * glm::vec4(rest, 1); }
  vec3 joint(int bone) const { return at(bone, model_.bones[std::size_t(bone)].joint); }
  // The lowest point of what a bone alone carries.
  vec3 lowest(int bone) const {
    vec3 low(1e9f);
    for (const Model::Vertex& vertex : model_.vertices)
      if (vertex.bones[0] == bone && vertex.weights[0] > 0.99f)
        if (const vec3 place = at(bone, vertex.position); place.y < low.y) low = place;
    return low;
  }

 private:
  const Model& model_;
  Model one_;
  std::function<void(float, Model::Pose)> clip_;
  std::vector<glm::mat4> places_;
  float phase_ = 0;
};

std::vector<const Model*> animated() {
  return {&race_horse(),   &parade_horse(), &stable_horse(),         &ranch_horse(),   &swimming_horse(),
          &jockey_model(), &groom_model(),  &brushing_groom_model(), &starting_gate(), &foal()};
}

TEST(Models, hold_together) {
  for (const Model* const model : animated()) {
    EXPECT_LE(model->bones.size(), 64u);
    for (const Model::Vertex& vertex : model->vertices) {
      const auto& w = vertex.weights;
      ASSERT_NEAR(w[0] + w[1] + w[2] + w[3], 1, 1e-4f);
      ASSERT_GE(w[0], w[1]);
      ASSERT_LT(std::ranges::max(vertex.bones), model->bones.size());
      ASSERT_NEAR(glm::length(vertex.normal), 1, 0.01f);
    }
    for (const Model::State& state : model->states) {
      std::vector<Model::Turn> pose(model->bones.size());
      for (const float phase : {0.0f, 0.3f, 0.77f, 1.0f}) {
        std::ranges::fill(pose, Model::Turn{});
        if (state.pose) state.pose(phase, pose);
        for (const Model::Turn& turn : pose)
          ASSERT_TRUE(std::isfinite(glm::dot(turn.degrees + turn.shift, vec3(1)))) << state.name << " " << phase;
      }
    }
  }
}

// The faces look outwards, and a horse weighs half a ton.
TEST(Models, have_the_bulk_of_their_kind) {
  const auto litres = [](const Model& model) {
    double volume = 0;
    const auto& corners = model.surfaces[0].corners;
    for (std::size_t i = 0; i < corners.size(); i += 3) {
      const auto at = [&](std::size_t corner) { return model.vertices[corners[i + corner]].position; };
      volume += glm::dot(at(0), glm::cross(at(1), at(2))) / 6;
    }
    return volume * 1000;
  };
  EXPECT_NEAR(litres(stable_horse()), 500, 80);
  EXPECT_NEAR(litres(jockey_model()), 60, 15);
}

TEST(Horse, keeps_its_hooves_on_the_ground_that_passes) {
  struct Gait {
    const Model& model;
    const char* clip;
    float stride, stance;  // metres; the share of the time that a hoof is down
  };
  for (const Gait& gait :
       {Gait{parade_horse(), "HorseWalkA(a)", 1.75f, 0.62f}, Gait{race_horse(), "RaceHSAddSp03", 6.9f, 0.18f},
        Gait{stable_horse(), "StablesIdleA", 0, 1}}) {
    Clip clip(gait.model, gait.clip);
    constexpr int steps = 200;
    for (int leg = 0; leg < 4; ++leg) {
      const int hoof = Horse::leg_bone(leg, Horse::hoof);
      int down = 0;
      float slid = 0, last = 0;
      bool was_down = false;
      for (int i = 0; i <= steps; ++i) {
        clip.go_to(float(i) / steps);
        const vec3 low = clip.lowest(hoof);
        EXPECT_GT(low.y, -0.03f) << gait.clip << " leg " << leg << " at " << i;
        const vec3 toe = clip.at(hoof, {0, 0, leg < 2 ? 0.72f : -0.60f});
        const float place = toe.z;
        const bool is_down = toe.y < 0.012f;
        if (is_down && was_down) slid = std::max(slid, std::abs(place - last + gait.stride / steps));
        down += is_down;
        was_down = is_down;
        last = place;
      }
      EXPECT_NEAR(float(down) / steps, gait.stance, 0.1f) << gait.clip << " leg " << leg;
      EXPECT_LT(slid, 0.02f) << gait.clip << " leg " << leg;
    }
  }
}

TEST(Horse, carries_its_tail_level_all_through_the_gallop) {
  Clip clip(race_horse(), "RaceHSAddSp03");
  for (int i = 0; i < 20; ++i) {
    clip.go_to(float(i) / 20);
    const vec3 way = clip.joint(Horse::tail + Horse::tail_joints - 1) - clip.joint(Horse::tail);
    EXPECT_LT(std::abs(way.y), -0.4f * way.z) << i;
  }
}

TEST(Foal, stands_on_the_ground_whatever_it_does) {
  for (const Model::State& state : foal().states) {
    Clip clip(foal(), state.name);
    clip.go_to(0.5f);
    int down = 0;
    for (int leg = 0; leg < 4; ++leg) {
      const float height = clip.lowest(Horse::leg_bone(leg, Horse::hoof)).y;
      EXPECT_GT(height, -0.03f) << state.name << " leg " << leg;
      down += height < 0.02f;
    }
    EXPECT_GE(down, 2) << state.name;
  }
}

TEST(Jockey, stays_in_the_saddle_and_holds_the_reins) {
  for (const auto& [horse_clip, jockey_clip] : std::map<const char*, const char*>{
           {"RaceHSAddSp03", "RidAddSp03"}, {"RaceHsAddSp01", "RidAddSp01"}, {"HorseReady", "JockeyReady"}}) {
    Clip horse(race_horse(), horse_clip), jockey(jockey_model(), jockey_clip);
    for (int i = 0; i <= 20; ++i) {
      horse.go_to(float(i) / 20);
      jockey.go_to(float(i) / 20);
      const float above = jockey.joint(Person::pelvis).y - horse.at(Horse::body, {0, 1.53f, 0.15f}).y;
      EXPECT_GT(above, 0.08f) << jockey_clip << " at " << i;
      EXPECT_LT(above, 0.40f) << jockey_clip << " at " << i;
      const vec3 hand = jockey.joint(Person::arm(Person::right, 2)),
                 rein = horse.at(Horse::reins, {0.045f, 1.735f, 0.79f});
      EXPECT_LT(glm::distance(hand, rein), 0.13f) << jockey_clip << " at " << i;
    }
  }
}

// Its picture shows it from above, with the front at the bottom.
TEST(Jockey, wears_the_left_of_his_caps_picture_on_his_right) {
  constexpr float middle = 24.0f / 128;
  int seen = 0;
  for (const Model::Vertex& corner : jockey_model().vertices) {
    if (std::max(corner.uv.x, corner.uv.y) > 2 * middle || std::abs(corner.position.x) < 0.01f) continue;
    EXPECT_GT((middle - corner.uv.x) * corner.position.x, 0);
    ++seen;
  }
  EXPECT_GT(seen, 20);
}

TEST(Clips, lead_where_the_scenes_expect_them) {
  struct Way {
    const Model& model;
    const char* parameter;
    int number;
    const char* state;
    const char* after;  // ten seconds later
  };
  const Way ways[] = {
      {race_horse(), "HorseAction", 8, "RaceHSAddSp03", "RaceHSAddSp03"},
      {race_horse(), "HorseAction", 9, "RaceHsSP03LFG_ABC", "RaceHsSP03LFG_ABC"},
      {race_horse(), "HorseAction", 13, "RaceHsStandE", "RaceHsStandA"},
      {race_horse(), "HorseAction", 23, "Finish23", "Finish23"},
      {jockey_model(), "JockeyAction", 12, "RidAddSp03RFGB", "RidAddSp03RFGB"},
      {jockey_model(), "JockeyAction", 17, "RidStandE", "RidStandA"},
      {jockey_model(), "JockeyAction", 26, "Finish26", "Finish26"},
      {stable_horse(), "StableHorse", 8, "StablesIdle8", "StablesIdleA"},
      {stable_horse(), "StableHorse", 9, "Eating", "StablesIdleA"},
      {ranch_horse(), "RanchMove", 1, "PRing_HorseWalk01", "PRing_HorseWalk01"},
  };
  for (const Way& way : ways) {
    Animation animation(way.model);
    animation.set(way.parameter, way.number);
    animation.update(0.02f);
    EXPECT_EQ(animation.state(), way.state);
    for (int i = 0; i < 500; ++i) animation.update(0.02f);
    EXPECT_EQ(animation.state(), way.after);
  }
  for (const Model* const model : animated())
    for (const Model::State& state : model->states)
      EXPECT_TRUE(state.loops || state.then.empty() ||
                  std::ranges::count(model->states, state.then, &Model::State::name))
          << state.name;
}

}  // namespace
