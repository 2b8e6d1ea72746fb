#include "content/models/course_props.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "content/models/course_buildings.h"
#include "content/models/course_furniture.h"
#include "content/models/course_plants.h"
#include "content/models/course_stands.h"

namespace {

using Vec3 = glm::vec3;

constexpr Vec3 white{1.0f, 1.0f, 0.97f}, cream{0.95f, 0.89f, 0.74f}, brick{0.62f, 0.34f, 0.25f},
    concrete{0.80f, 0.79f, 0.76f}, slate{0.30f, 0.33f, 0.38f}, tiles{0.68f, 0.30f, 0.19f}, green{0.10f, 0.36f, 0.22f},
    navy{0.12f, 0.22f, 0.48f}, red{0.74f, 0.12f, 0.13f}, gold{0.92f, 0.72f, 0.30f}, leaf{0.52f, 0.74f, 0.30f};

Model make(Prop kind) {
  using enum Prop;
  using Roof = StandStyle::Roof;
  switch (kind) {
    case oak: return make_course_tree(Tree::oak, leaf, 1.25f);
    case lime: return make_course_tree(Tree::lime, leaf, 1.2f);
    case poplar: return make_course_tree(Tree::poplar, leaf, 1.3f);
    case cedar: return make_course_tree(Tree::pine, leaf, 1.3f);
    case birch: return make_course_tree(Tree::birch, leaf, 1);
    case gum: return make_course_tree(Tree::birch, {0.46f, 0.58f, 0.50f}, 1.5f);
    case cherry: return make_course_tree(Tree::oak, {1.85f, 1.32f, 1.72f}, 0.8f);
    case jacaranda: return make_course_tree(Tree::oak, {1.05f, 0.74f, 1.70f}, 0.9f);
    case maple: return make_course_tree(Tree::lime, {1.12f, 0.42f, 0.30f}, 0.7f);
    case palm: return make_palm();
    case bush: return make_course_tree(Tree::bush, leaf, 0.9f);
    case gorse: return make_course_tree(Tree::bush, {1.05f, 0.92f, 0.24f}, 0.8f);
    case azalea: return make_course_tree(Tree::bush, {1.5f, 0.48f, 0.95f}, 0.6f);
    case topiary: return make_topiary();
    case marquee: return make_marquee(white);
    case striped_marquee: return make_marquee(red);
    case parasol: return make_parasol(green);
    case flag: return make_flag(red, gold);
    case lamp: return make_floodlight(9, 2);
    case floodlight: return make_floodlight(30, 6);
    case screen: return make_screen();
    case hurdle: return make_hurdle();
    case goal: return make_goal();
    case red_car: return make_car(red);
    case white_car: return make_car(white);
    case blue_car: return make_car(navy);
    case ambulance: return make_van({5.6f, 2.1f, 1}, white, red);
    case tram: return make_van({9, 2.1f, 2}, green, cream);
    case bungalow: return make_house({.size = {13, 3, 8}, .wall = brick, .roof = tiles});
    case cottage: return make_house({.size = {16, 3, 7}, .wall = white, .roof = {0.56f, 0.46f, 0.28f}, .pitch = 1.1f});
    case villa: return make_house({.size = {16, 6, 9}, .wall = cream, .roof = slate});
    case barn: return make_house({.size = {30, 3, 9}, .wall = white, .roof = green, .pitch = 0.5f, .stable = true});
    case tea_house: return make_house({.size = {11, 6, 8}, .wall = concrete, .roof = slate, .pitch = 0.5f});
    case pavilion: return make_house({.size = {12, 3, 5}, .wall = white, .roof = slate, .pitch = 0.4f, .spires = true});
    case windmill: return make_windmill();
    case flats: return make_block({27, 96, 21}, "course_flats", white, false);
    case pink_flats: return make_block({33, 72, 18}, "course_flats", {1.0f, 0.84f, 0.78f}, false);
    case tower: return make_block({30, 132, 30}, "course_glass", white, false);
    case lit_house: return make_block({18, 27, 12}, "course_flats_lit", {1.25f, 1.1f, 1.0f}, true);
    case lit_flats: return make_block({24, 84, 18}, "course_flats_lit", white, true);
    case lit_tower: return make_block({27, 132, 24}, "course_glass_lit", {1.5f, 1.45f, 1.3f}, true);
    case needle_tower: return make_needle_tower();
    case iron_tower: return make_iron_tower();
    case volcano: return make_volcano();
    case club_stand:
      return make_stand({.wall = brick, .trim = green, .tiers = 1, .roof = Roof::pitched, .cover = slate});
    case city_stand: return make_stand({.wall = concrete, .trim = green, .tiers = 3});
    case night_stand: return make_stand({.wall = concrete, .trim = navy, .tiers = 4, .lit = true});
    case glass_stand: return make_stand({.wall = white, .trim = navy, .tiers = 3, .roof = Roof::vaulted});
    case golden_stand: return make_stand({.wall = gold, .trim = gold, .tiers = 3, .cover = gold});
    case white_stand:
      return make_stand({.wall = white, .trim = green, .tiers = 2, .roof = Roof::pitched, .cover = slate});
    case spire_stand:
      return make_stand({.wall = white, .trim = green, .tiers = 1, .roof = Roof::spires, .cover = slate});
    case crescent_stand:
      return make_stand({.wall = concrete, .trim = gold, .tiers = 4, .roof = Roof::crescent, .lit = true});
  }
  return {};
}

PropModel measured(Model model) {
  PropModel made{std::move(model)};
  for (const Model::Vertex& corner : made.model.vertices) {
    if (corner.position.y < 0.1f && corner.normal.y == 1) continue;  // its shade
    const float leaves = std::abs(corner.spread.x);
    made.half_width = std::max(made.half_width, std::abs(corner.position.x) + leaves);
    made.front = std::max(made.front, corner.position.z + leaves);
    made.back = std::max(made.back, leaves - corner.position.z);
    made.height = std::max(made.height, corner.position.y + corner.spread.y);
  }
  return made;
}

std::map<Prop, PropModel> made;

}  // namespace

const PropModel& prop(Prop kind) {
  const auto present = made.find(kind);
  return present != made.end() ? present->second : made[kind] = measured(make(kind));
}

void forget_props() { made.clear(); }
