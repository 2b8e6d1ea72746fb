// Rails run round all tracks. Where two tracks meet they are left open, but for those that guide this race and those
// that the race moves by name.
#include <algorithm>
#include <glm/geometric.hpp>

#include "content/models/solid.h"
#include "content/scenes/racecourse/kit.h"
#include "race/sim/layouts.h"
#include "state/race_run.h"

namespace racecourse {
namespace {

constexpr Vec3 white{1.0f, 1.0f, 0.99f};
constexpr float post_spacing = 3, rail_height = 1.12f;

// A side of a part, where it crosses another track.
struct Movable {
  int land;
  std::string_view path;
  int part;
  Side side = Side::inner;
  int across = 0;               // only this part; 0: any
  std::vector<int> moved_at{};  // races in which it stands across the way until it is moved
};

// clang-format off
const Movable movables[] = {
    {1, "PlayGround_HK_SaiTin_Track/Lugger_W_Race1000", 3},
    {1, "PlayGround_HK_SaiTin_Track/Lugger_W_Race1800", 6},
    {4, "TokyoAllFence_Prefab/FenceMoving_NormalA", 2, Side::inner, 16},
    {4, "TokyoAllFence_Prefab/FenceMoving_NormalB", 2, Side::outer, 16},
    {4, "TokyoAllFence_Prefab/FenceMoving_G1800m", 10},
    {4, "TokyoAllFence_Prefab/FenceMoving_G2000m", 8},
    {4, "TokyoAllFence_Prefab/FencMoving_M1600m", 6},
    {6, "HideLugger1", 9},
    {6, "HideLugger2", 10},
    {9, "LongchampRacecourse_Prefab/LongchampRacecourse_Building/LCFenceGroup_S1400_Block", 16},
    {10, "HideLugger_Grass", 8},
    {12, "HideLugger1", 10, Side::inner, 0, {3200}},
    {13, "Ascot_Playground_Prefab/Hide_Fence", 8},
    {13, "HideLugger1600_C7", 9},
    {13, "HideLugger2410", 2, Side::outer, 10},
    {16, "HideLugger1200", 23, Side::inner, 0, {3000}},
    {16, "HideLugger1400_1", 15},
    {16, "HideLugger1400_2", 26, Side::outer, 15},
    {16, "HideLugger2000", 24, Side::inner, 0, {2000, 2200}},
    {16, "HideLuggerOutSide1", 8, Side::inner, 0, {2400, 2500, 3200}},
    {16, "HideLuggerOutSide2", 3, Side::inner, 0, {3200}},
    {16, "HideLuggerOutSide3", 16, Side::inner, 0, {3200}},
    {16, "HideLuggerInSide1", 26, Side::outer, 0, {3200}},
    {17, "HideLuggerDirt1", 22},
    {16, "HideLuggerDirt2", 11, Side::inner, 22},
};
// clang-format on

// Newmarket's two courses do not cross. Its movable rails close their far ends: 1 is behind the post, -1 the start.
struct MovableEnd {
  int land;
  float way;
  std::string_view path;
};
constexpr MovableEnd movable_ends[] = {{15, 1, "NM_Playground_Prefab/HideLugger"},
                                       {14, -1, "NM_Playground_Prefab/HideLugger1"}};

Station between(const Station& from, const Station& to) {
  return {(from.place + to.place) / 2.0f, from.ahead, from.outward};
}

// The rail hangs over the track from posts that lean back, so that no horse strikes one.
void add_piece(Model& model, const Station& from, const Station& to) {
  const Station post = between(from, to);
  add_wire(model,
           {{post.at(0, 0.36f, -0.15f), up},
            {post.at(0, 0.32f, 0.78f), up - post.outward * 0.4f},
            {post.at(0, 0, rail_height), up - post.outward}},
           0.033f, {white});
  add_wire(model, {{from.at(0, 0, rail_height), from.ahead}, {to.at(0, 0, rail_height), to.ahead}}, 0.054f, {white});
}

bool is_in_the_way(const Plan& plan, const Station& from, const Station& to) {
  return plan.is_raced(from.place) || plan.is_raced(to.place);
}

void add_fixed_piece(Site& site, const Station& from, const Station& to) {
  if (is_in_the_way(site.plan, from, to)) return;
  add_piece(site.tile(wires, from.place), from, to);
  const Station post = between(from, to);
  if (!site.plan.is_raced(post.at(0, -1))) return;
  site.cast_shadow(from.at(0, 0, rail_height), to.at(0, 0, rail_height), 0.026f, post.place.y);
  site.cast_shadow(post.at(0, 0.34f), post.at(0, 0.15f, rail_height), 0.016f, post.place.y);
}

bool crosses(const Plan& plan, int part, Vec3 place) {
  return !part || std::ranges::any_of(plan.stretches, [&](const Stretch& other) {
    return other.part == part && other.distance(place) < 0;
  });
}

const Movable* movable_at(const Plan& plan, const Stretch& stretch, Side side, Vec3 place) {
  const auto found = std::ranges::find_if(movables, [&](const Movable& one) {
    return one.land == stretch.land && one.part == stretch.part && one.side == side && crosses(plan, one.across, place);
  });
  return found == std::end(movables) ? nullptr : found;
}

bool guides_the_race(const Plan& plan, const Station& middle) {
  return plan.is_raced(middle.at(0, -0.5f)) && !plan.is_raced(middle.at(0, 0.3f));
}

void add_side(Site& site, const Stretch& stretch, Side side, std::map<const Movable*, Model>& moved) {
  const Plan& plan = site.plan;
  stretch.walk(side, 0, post_spacing, [&](const Station& from, const Station& to, int) {
    const Station middle = between(from, to);
    const bool crossing = plan.clearance(middle.at(0, 0.3f)) < 0;
    const Movable* const movable = crossing ? movable_at(plan, stretch, side, middle.place) : nullptr;
    if (movable) {
      const bool later = RunV::gRacLand == movable->land && std::ranges::count(movable->moved_at, RunV::gRacDistance);
      if (later || !is_in_the_way(plan, from, to)) add_piece(moved.at(movable), from, to);
    } else if ((!crossing || guides_the_race(plan, middle)) && plan.is_first_beside(stretch, middle.place)) {
      add_fixed_piece(site, from, to);
    }
  });
}

// Across the dead end of a chute. way: -1 at its start, 1 at its end
void add_end(Site& site, const Stretch& stretch, float way) {
  const Station corner = stretch.at(way < 0 ? 0 : stretch.length, -rail_gap);
  const Stretch across{.start = {corner.place, corner.outward, corner.ahead * way}, .length = stretch.width + rail_gap};
  const auto named = std::ranges::find_if(
      movable_ends, [&](const MovableEnd& end) { return end.land == stretch.land && end.way == way; });
  Model moved = model_of(wires);
  across.walk(Side::outer, 0, post_spacing, [&](const Station& from, const Station& to, int) {
    if (site.plan.clearance(between(from, to).at(0, 1)) <= 0.3f) return;
    named == std::end(movable_ends) ? add_fixed_piece(site, from, to) : add_piece(moved, from, to);
  });
  if (!moved.vertices.empty()) site.add_named(named->path, &keep(std::move(moved)));
}

}  // namespace

void add_rails(Site& site) {
  std::map<const Movable*, Model> moved;
  for (const Movable& movable : movables)
    if (racecourse_scene(movable.land) == racecourse_scene(RunV::gRacLand)) moved[&movable] = model_of(wires);
  for (const Stretch& stretch : site.plan.stretches) {
    for (const Side side : {Side::inner, Side::outer}) add_side(site, stretch, side, moved);
    for (const float way : {-1.0f, 1.0f}) add_end(site, stretch, way);
  }
  for (auto& [movable, model] : moved)
    site.add_named(movable->path, model.vertices.empty() ? nullptr : &keep(std::move(model)));
}

}  // namespace racecourse
