// Rails run round all tracks. Where two tracks meet they are left open, but for those that guide this race and those
// that the race opens and closes.
#include <algorithm>
#include <glm/geometric.hpp>
#include <map>
#include <string>
#include <vector>

#include "content/models/solid.h"
#include "content/scenes/racecourse/kit.h"
#include "race/calendar/courses.h"

namespace racecourse {
namespace {

using namespace marks;

constexpr Vec3 white{1.0f, 1.0f, 0.99f};
// One post stands in the middle of each step, so this is the distance between posts as well as the
// length of a rail piece.
constexpr float post_spacing = 3, rail_height = 1.12f;

// A piece of rail that closes a chute or a crossing: a side of a part, where it crosses another track.
struct Rail {
  // A change while the race runs. It counts only if "in" holds for this race, and only for a rail
  // on the race's own land.
  struct Move {
    Races in;
    Mark at;
    bool stands = false;  // from then on
  };
  int land, part;
  Side side = Side::inner;
  int across = 0;                  // only this part; 0: any
  Races stands = every;            // races on its own land
  Races stands_for_other = every;  // races on the other land of the racecourse
  std::vector<Move> moves{};       // before the field comes round to it
};

// clang-format off
const Rail rails[] = {
    {.land = land::sha_tin, .part = 3, .stands = over<1000>},
    {.land = land::sha_tin, .part = 6, .stands = over<1600, 1800>},
    {.land = land::tokyo, .part = 2, .across = 16, .stands_for_other = not_over<1600>},
    {.land = land::tokyo, .part = 2, .side = Side::outer, .across = 16, .stands_for_other = not_over<1600>},
    {.land = land::tokyo, .part = 10, .stands = over<1800>, .stands_for_other = never},
    {.land = land::tokyo, .part = 8, .stands = over<2000>, .stands_for_other = never},
    {.land = land::tokyo, .part = 6, .stands = over<1600, 2000>, .stands_for_other = over<1600>},
    {.land = land::rosehill, .part = 9, .stands = over<2000>},
    {.land = land::rosehill, .part = 10, .stands = over<1500>},
    {.land = land::longchamp, .part = 16, .stands = over<1400>},
    {.land = land::meydan, .part = 8, .stands = between<1600, 2000>},
    {.land = land::flemington, .part = 10, .stands = over<1000, 1200, 3200>, .moves = {{over<3200>, start(1500)}}},
    {.land = land::ascot, .part = 8, .stands = straight_course},
    {.land = land::ascot, .part = 9, .stands = round_mile},
    {.land = land::ascot, .part = 2, .side = Side::outer, .across = 10, .stands = not_over<2410>},
    {.land = land::nakayama, .part = 23, .stands = over<1200, 3000>, .moves = {{over<3000>, start(800)}}},
    {.land = land::nakayama, .part = 15, .stands = over<1400>},
    {.land = land::nakayama, .part = 26, .side = Side::outer, .across = 15, .stands = not_over<1400>},
    {.land = land::nakayama, .part = 24, .stands = over<2000, 2200>, .moves = {{over<2000, 2200>, start(600)}}},
    {.land = land::nakayama, .part = 8, .stands = not_over<1400, 1800, 2000>,
     .moves = {{over<2400, 2500>, start(800)}, {over<3200>, finish(-2000)}}},
    {.land = land::nakayama, .part = 3, .stands = not_over<1200, 1400, 1800, 2000, 2400, 2500>,
     .stands_for_other = not_over<1200>, .moves = {{over<3200>, finish(-2000)}}},
    {.land = land::nakayama, .part = 16, .stands = not_over<1200, 1400, 1800, 2000, 2200, 2400, 2500, 2600, 3000>,
     .moves = {{over<3200>, finish(-2000)}}},
    {.land = land::nakayama, .part = 26, .side = Side::outer, .stands = not_over<1200, 1600, 2200, 2600, 3000, 3200>,
     .stands_for_other = not_over<1200>, .moves = {{over<3200>, finish(-2000), true}}},
    {.land = land::nakayama_dirt, .part = 22, .stands = over<1200>, .stands_for_other = never},
    {.land = land::nakayama, .part = 11, .across = 22, .stands_for_other = not_over<1200>},
};
// clang-format on

bool is_own(const Rail& rail) { return rail.land == RunV::gRacLand; }
// The land of the race decides which of the two conditions is asked. A rail on another land
// ignores "stands", and its moves as well.
bool stands(const Rail& rail) { return is_own(rail) ? rail.stands() : rail.stands_for_other(); }
// Such a rail must be built even if it doesn't stand at the start, since a move may bring it in
// later.
bool is_moved(const Rail& rail) {
  return is_own(rail) && std::ranges::any_of(rail.moves, [](const Rail::Move& move) { return move.in(); });
}

// Only the place is halfway. The directions are those of "from", which on a bend are half a step
// behind.
Station between(const Station& from, const Station& to) {
  return {(from.place + to.place) / 2.0f, from.ahead, from.outward};
}

// The rail hangs over the track from posts that lean back, so that no horse strikes one.
void add_piece(Model& model, const Station& from, const Station& to) {
  // The foot is 0.36 m outside the rail and 0.15 m below the ground. The post rises almost upright
  // to 0.78 m and then bends in over the last 0.36 m to meet the rail, which has "out" 0.
  const Station post = between(from, to);
  add_wire(model,
           {{post.at(0, 0.36f, -0.15f), up},
            {post.at(0, 0.32f, 0.78f), up - post.outward * 0.4f},
            {post.at(0, 0, rail_height), up - post.outward}},
           0.033f, {white});
  // Each end takes the direction of its own station, so that on a bend a piece can follow the
  // curve and meet its neighbour without a kink.
  add_wire(model, {{from.at(0, 0, rail_height), from.ahead}, {to.at(0, 0, rail_height), to.ahead}}, 0.054f, {white});
}

// One end on the raced ground is enough, so a piece that only reaches into it counts too.
bool is_in_the_way(const Plan& plan, const Station& from, const Station& to) {
  return plan.is_raced(from.place) || plan.is_raced(to.place);
}

// For rails that stay as they are throughout the race. They go into the shared tiles and can't be
// hidden later. Those that may change go into models of their own in add_side.
void add_fixed_piece(Site& site, const Station& from, const Station& to) {
  if (is_in_the_way(site.plan, from, to)) return;
  add_piece(site.tile(wires, from.place), from, to);
  const Station post = between(from, to);
  // Only rails with raced ground a metre to their inside get shadows. For the others the shadow
  // would be more geometry far from the field.
  if (!site.plan.is_raced(post.at(0, -1))) return;
  site.cast_shadow(from.at(0, 0, rail_height), to.at(0, 0, rail_height), 0.026f, post.place.y);
  site.cast_shadow(post.at(0, 0.34f), post.at(0, 0.15f, rail_height), 0.016f, post.place.y);
}

// Part 0 matches wherever the rail runs. Otherwise the place must lie within a stretch of that
// number, whichever land it belongs to.
bool crosses(const Plan& plan, int part, Vec3 place) {
  return !part || std::ranges::any_of(plan.stretches, [&](const Stretch& other) {
    return other.part == part && other.distance(place) < 0;
  });
}

// The first match wins, so an entry for one crossing must come before the one for any crossing. On
// the outer side of Nakayama's part 26 the entry across 15 is found first, and the other takes
// what is left. The address returned also serves as the key under which add_side collects the
// pieces.
const Rail* rail_at(const Plan& plan, const Stretch& stretch, Side side, Vec3 place) {
  const auto found = std::ranges::find_if(rails, [&](const Rail& one) {
    return one.land == stretch.land && one.part == stretch.part && one.side == side && crosses(plan, one.across, place);
  });
  return found == std::end(rails) ? nullptr : found;
}

// Raced ground half a metre inside the rail and none 0.3 m outside means that the rail borders the
// runners' way, even if another track lies beyond it.
bool guides_the_race(const Plan& plan, const Station& middle) {
  return plan.is_raced(middle.at(0, -0.5f)) && !plan.is_raced(middle.at(0, 0.3f));
}

// Sorts the pieces of one side. Where no track lies beyond the rail, or where it guides the race,
// the piece is fixed. Where it would close a crossing listed in the table, it joins the model of
// that entry. At other crossings there is a gap.
void add_side(Site& site, const Stretch& stretch, Side side, std::map<const Rail*, Model>& movable) {
  const Plan& plan = site.plan;
  stretch.walk(side, 0, post_spacing, [&](const Station& from, const Station& to, int) {
    const Station middle = between(from, to);
    // Looks 0.3 m beyond the rail. A clearance below 0 there means that another track begins right
    // behind it.
    const bool crossing = plan.clearance(middle.at(0, 0.3f)) < 0;
    const Rail* const rail = crossing ? rail_at(plan, stretch, side, middle.place) : nullptr;
    if (rail) {
      // A rail that moves may cross the raced ground, as it can be gone when the field comes. One
      // without moves loses its pieces there, whatever its conditions say.
      if (is_moved(*rail) || !is_in_the_way(plan, from, to))
        add_piece(movable.try_emplace(rail, model_of(wires)).first->second, from, to);
    } else if ((!crossing || guides_the_race(plan, middle)) && plan.is_first_beside(stretch, middle.place)) {
      add_fixed_piece(site, from, to);
    }
  });
}

// Across the dead end of a chute. way: -1 at its start, 1 at its end
void add_end(Site& site, const Stretch& stretch, float way) {
  // Where Newmarket's two courses end side by side, the July course has no rails.
  if (RunV::gRacLand == land::newmarket_july && way == (stretch.land == land::newmarket_july ? 1 : -1)) return;
  // The end is followed like a side: it runs outward from just inside the inner rail, and its
  // "outward" points out of the chute. With way -1 that is against the running, with way 1 along
  // with it.
  const Station corner = stretch.at(way < 0 ? 0 : stretch.length, -rail_gap);
  const Stretch across{.start = {corner.place, corner.outward, corner.ahead * way}, .length = stretch.width + rail_gap};
  across.walk(Side::outer, 0, post_spacing, [&](const Station& from, const Station& to, int) {
    // Only a dead end has free ground a metre further on. Where another stretch continues, the
    // clearance is below 0 there and the way stays open.
    if (site.plan.clearance(between(from, to).at(0, 1)) > 0.3f) add_fixed_piece(site, from, to);
  });
}

}  // namespace

// All stretches are gone through before any movable rail is shown, because one entry may gather
// pieces from several walks. The fixed pieces need no more work here, as they wait in the tiles.
void add_rails(Site& site) {
  std::map<const Rail*, Model> movable;
  for (const Stretch& stretch : site.plan.stretches) {
    for (const Side side : {Side::inner, Side::outer}) add_side(site, stretch, side, movable);
    for (const float way : {-1.0f, 1.0f}) add_end(site, stretch, way);
  }
  for (auto& [rail, model] : movable) {
    // Neither standing now nor due to change: it would stay hidden for the whole race, so no
    // object is made.
    if (!stands(*rail) && !is_moved(*rail)) continue;
    const std::string crossed = rail->across ? " at " + std::to_string(rail->across) : "";
    Object shown = site.root.add("Rail " + std::to_string(rail->part) + crossed, &keep(std::move(model)));
    // This is the state at the start. In a race for which over<3200> holds, the second entry for
    // the outer side of Nakayama's part 26 starts hidden, and its move shows it at finish(-2000).
    shown.show(stands(*rail));
    for (const Rail::Move& move : rail->moves)
      if (is_own(*rail) && move.in()) site.objects.changes.push_back({move.at, shown, move.stands});
  }
}

}  // namespace racecourse
