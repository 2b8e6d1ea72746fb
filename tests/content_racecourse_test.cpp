#include <gtest/gtest.h>

#define GLM_ENABLE_EXPERIMENTAL
#include <glm/gtx/intersect.hpp>

#include "content/scenes/racecourse.h"
#include "content/scenes/racecourse/plan.h"
#include "engine/world/node.h"
#include "engine/world/object.h"
#include "engine/world/world.h"
#include "gallery/made_up_race.h"
#include "race/calendar/courses.h"
#include "race/sim/layouts.h"
#include "race/sim/racecourse.h"
#include "tests/support/phone.h"

namespace {

using racecourse::on_route;

struct Solid {
  std::string name;
  Vec3 low{1e9f}, high{-1e9f};
  std::vector<Vec3> corners{};  // three a triangle
};

// All but the gate, which the race takes away.
std::vector<Solid> build(int land, int distance, int quality, std::span<const SightLine> (*views)() = nullptr) {
  World::clear();
  EXPECT_TRUE(start_race({.land = land, .distance = distance}, 1));
  MainF::Init_TrackPoint(course_markers(racecourse_scene(land)));
  build_racecourse(quality, views ? views() : std::span<const SightLine>());
  Node::update_places();
  std::vector<Solid> solids;
  for (const Node& node : Node::all) {
    if (!node.model || node.name == "Gate") continue;
    solids.emplace_back(node.name);
    for (const Model::Surface& surface : node.model->surfaces)
      for (std::size_t i = 0; i < surface.corners.size(); ++i) {
        if (surface.tint.a < 1) continue;
        const std::uint32_t corner = surface.corners[i];
        Solid& solid =
            std::ranges::binary_search(node.model->pieces, i) ? solids.emplace_back(node.name) : solids.back();
        const Model::Vertex& vertex = node.model->vertices[corner];
        const float thickness = surface.form == Model::Form::wire ? vertex.spread.x : 0;
        const Vec3 place = node.in_world * glm::vec4(vertex.position + Vec3(0, thickness, 0), 1);
        solid.corners.push_back(place);
        solid.low = glm::min(solid.low, place);
        solid.high = glm::max(solid.high, place);
      }
  }
  return solids;
}

// The name of what lies between two places; "" for nothing.
std::string between(const std::vector<Solid>& solids, Vec3 from, Vec3 to) {
  const Vec3 low = glm::min(from, to), high = glm::max(from, to);
  for (const Solid& solid : solids) {
    if (glm::any(glm::lessThan(high, solid.low)) || glm::any(glm::greaterThan(low, solid.high))) continue;
    for (std::size_t i = 0; i < solid.corners.size(); i += 3) {
      glm::vec2 within;
      float share = 0;
      const Vec3* const corner = &solid.corners[i];
      if (glm::intersectRayTriangle(from, to - from, corner[0], corner[1], corner[2], within, share) && share > 0 &&
          share < 1)
        return solid.name;
    }
  }
  return "";
}

class Racecourse : public testing::TestWithParam<std::pair<int, int>> {
  Phone phone_;
};

// Races from chutes, which cross other tracks; in none of them is a rail moved on the way. And one on every other land.
std::vector<std::pair<int, int>> one_on_each_land() {
  std::vector<std::pair<int, int>> races{{1, 1800},  {2, 1200},  {4, 2000},  {5, 1600},  {6, 1100},
                                         {8, 1600},  {9, 1400},  {10, 1400}, {11, 2000}, {12, 1600},
                                         {13, 2410}, {15, 1400}, {16, 1400}, {17, 1200}};
  for (int land = 1; land <= land_count; ++land)
    if (!std::ranges::count(races, land, &std::pair<int, int>::first))
      races.emplace_back(land, calendar::lands[land - 1].routes[0].distance);
  return races;
}
INSTANTIATE_TEST_SUITE_P(Races, Racecourse, testing::ValuesIn(one_on_each_land()));

TEST_P(Racecourse, RunnersHaveGroundUnderThemAndNothingInTheirWay) {
  const auto [land, distance] = GetParam();
  const std::vector<Solid> solids = build(land, distance, 1);
  constexpr float step = 14;
  for (float run = 0.3f; run < float(distance) + 100; run += step)
    for (const float out : {0.8f, 20.5f}) {
      const racecourse::Station here = on_route(run), next = on_route(run + step);
      ASSERT_NE(between(solids, here.at(0, out, 0.12f), here.at(0, out, -0.085f)), "") << run << " m, " << out;
      ASSERT_EQ(between(solids, here.at(0, out, 1.12f), next.at(0, out, 1.12f)), "") << run << " m, " << out;
    }
}

// From where the stands, the trees and the houses would be.
std::span<const SightLine> views_from_outside() {
  static std::vector<SightLine> views;
  for (float run = 0; run < RunV::gRacDistance; run += 50)
    views.push_back({on_route(run).at(10, 70, 9), on_route(run).at(0, 3, 1.3f)});
  return views;
}

TEST(RacecourseSetting, NothingStandsBetweenACameraAndTheField) {
  const Phone phone;
  const std::vector<Solid> solids = build(2, 1650, 2, views_from_outside);
  for (const SightLine& view : views_from_outside()) EXPECT_EQ(between(solids, view.eye, view.aim), "");
}

TEST(RacecourseSetting, EachQualityLevelDrawsMoreThanTheOneBelow) {
  const Phone phone;
  std::size_t below = 0;
  for (const int quality : {1, 2, 3}) {
    std::size_t corners = 0;
    for (const Solid& solid : build(9, 1600, quality)) corners += solid.corners.size();
    EXPECT_GT(corners, below + below / 8);
    below = corners;
  }
}

}  // namespace
