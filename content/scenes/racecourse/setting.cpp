// What stands about the tracks, from the grandstand to the hills.
#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <numbers>

#include "content/models/dice.h"
#include "content/scenes/racecourse/kit.h"
#include "engine/world/effects.h"

namespace racecourse {
namespace {

constexpr float full_turn = 2 * std::numbers::pi_v<float>;

// Sets equal things side by side, each a full width further back from the post: with a half width
// of 10 they stand at x, x - 20 and x - 40. While one of them lacks room the whole row moves away
// in steps of 3 m, at most 60 m, so it stays straight.
void add_landmark(Site& site, const Landmark& landmark) {
  const PropModel& thing = prop(landmark.prop);
  // A negative y lies on the inner side of the post. There "away" leads further inward, and as
  // put_up faces things against "outward", they still look towards the track.
  const Vec3 away = landmark.place.y < 0 ? -site.post.outward : site.post.outward;
  std::vector<Station> places;
  for (int i = 0; i < landmark.count; ++i)
    places.push_back(
        {site.post.at(landmark.place.x - 2 * thing.half_width * float(i), landmark.place.y), site.post.ahead, away});
  const auto fits = [&](const Station& station) { return site.has_room(thing, station, 1); };
  for (int tries = 0; tries < 20 && !std::ranges::all_of(places, fits); ++tries)
    for (Station& station : places) station.place += away * 3.0f;
  // What still doesn't fit is dropped before the first is put up. put_up reserves ground, so
  // testing in between could make a thing fail because of its own neighbour.
  std::erase_if(places, std::not_fn(fits));
  for (const Station& station : places) site.put_up(thing, station, 1);
}

// On an oval round all tracks, so far beyond them.
Vec3 round_about(const Plan& plan, float turn, float out) {
  // 0.62 of the full extent, not 0.5, so the oval already lies beyond the tracks on its axes.
  // Tracks of 1000 by 400 m give half axes of 620 and 248 m, plus "out".
  const Vec3 middle = (plan.low + plan.high) / 2.0f, half = (plan.high - plan.low) * 0.62f;
  return {middle.x + (half.x + out) * std::cos(turn), 0, middle.z + (half.z + out) * std::sin(turn)};
}

// So far beyond its shore, which winds a little.
Vec3 on_shore(const Site& site, const Lake& lake, float turn, float out) {
  // Stays between 0.8 and 1, so the shore never passes the lake's half size. The place shifts the
  // wave, so that two lakes of equal size needn't look alike.
  const float winding = 0.9f + 0.07f * std::sin(3 * turn + lake.place.x) + 0.03f * std::sin(8 * turn);
  const Vec2 place = lake.place + Vec2(std::cos(turn), std::sin(turn)) * (lake.half * winding + out);
  const Vec3 there = site.post.at(place.x, place.y);
  return {there.x, site.plan.ground(there) + 0.04f, there.z};
}

// The water is a fan of 84 quads with two corners in the middle, which makes them triangles. It
// becomes an object of its own because its effects need one, while the gravel round it goes into
// the tiles.
void add_lake(Site& site, const Lake& lake) {
  constexpr int steps = 84;
  Vec3 middle = site.post.at(lake.place.x, lake.place.y);
  middle.y = site.plan.ground(middle) + 0.04f;
  Model water = model_of({"course_water"});
  const auto corner = [&](Vec3 place, float light, float picture_size) {
    return Model::Vertex{
        .position = place, .uv = {place.x / picture_size, place.z / picture_size}, .color = light * site.light(place)};
  };
  for (int i = 0; i < steps; ++i) {
    const float from = full_turn * float(i) / steps, to = full_turn * float(i + 1) / steps;
    const Vec3 one = on_shore(site, lake, from, 0), next = on_shore(site, lake, to, 0);
    add_quad(water,
             {corner(one, 0.8f, 14), corner(next, 0.8f, 14), corner(middle, 1.15f, 14), corner(middle, 1.15f, 14)});
    add_quad(site.tile({"course_gravel"}, one),
             {corner(one, 0.6f, 5), corner(next, 0.6f, 5), corner(on_shore(site, lake, to, 1.3f), 1, 5),
              corner(on_shore(site, lake, from, 1.3f), 1, 5)});
    // Circles near the shore, and fewer but larger ones further in, keep other things out of the
    // water. With a half.y of 50 they have radii of 15 and 22.5 m.
    site.reserve(glm::mix(middle, one, 0.8f), lake.half.y * 0.3f);
    if (i % 2) site.reserve(glm::mix(middle, one, 0.4f), lake.half.y * 0.45f);
  }
  // Heights become relative to the surface, and the object is then raised to that level. The x and
  // z of the corners remain those of the scene, so the object must stay at 0 in both.
  for (Model::Vertex& vertex : water.vertices) vertex.position.y -= middle.y;
  Object surface = site.root.add("Lake", &keep(std::move(water)));
  surface.set_position({0, middle.y, 0});
  // Quality 1 has only a moving texture, 2 has waves, 3 waves and a mirror.
  if (site.quality == 1) return scroll_texture(surface);
  make_waves(surface, {.Height = 0.1f});
  if (site.quality == 3) make_mirror(surface);
}

// Far trees are one picture each, which always looks at the camera.
void add_far_tree(Site& site, Vec3 foot, float size, Vec3 color) {
  // All four corners have the foot as their position, and "spread" holds their distance from it in
  // the picture plane. A tree of size 10 is 10 m wide and reaches from 0.8 m below its foot to 9.2
  // m above.
  Model& model = site.tile({.picture = "course_tree", .thin = true, .tile = 150}, foot);
  const auto corner = [&](float x, float y) {
    return Model::Vertex{.position = foot,
                         .uv = {0.5f + 0.49f * x, 0.98f - 0.97f * y},
                         .color = color * (0.8f + 0.3f * y),
                         .spread = {x * size / 2, (y - 0.08f) * size}};
  };
  add_quad(model, {corner(-1, 1), corner(1, 1), corner(1, 0), corner(-1, 0)});
}

}  // namespace

void add_landmarks(Site& site) {
  for (const Landmark& landmark : site.look.landmarks) add_landmark(site, landmark);
}

// A lake doesn't ask for room, it only reserves its ground. What should keep out of the water must
// therefore be placed after it.
void add_lakes(Site& site) {
  for (const Lake& lake : site.look.lakes) add_lake(site, lake);
}

void add_rows(Site& site) {
  constexpr float kept_shares[] = {0.35f, 0.75f, 1};  // of scattered rows, by quality
  // The land is the seed, so that each land draws a series of its own.
  Dice dice(std::uint32_t(site.look.land));
  for (const Row& row : site.look.rows)
    for (const Stretch& stretch : site.plan.stretches)
      stretch.walk(row.side, row.gap, row.spacing, [&](const Station& from, const Station& to, int) {
        const PropModel& thing = prop(row.props[std::size_t(dice.next() * float(row.props.size()))]);
        // All draws are made before anything is rejected. A step that is skipped thus uses up as
        // many as one that is kept, and the quality changes only how many things stand, not which
        // or where.
        const float share = dice.between(0.1f, 0.9f), back = dice.next() * row.scatter, size = dice.between(0.8f, 1.2f);
        const bool scattered = row.scatter > 0, wanted = dice.next() < kept_shares[site.quality - 1] || !scattered;
        // Without scatter a thing stands in the middle of its step at its own size, which gives an
        // even row.
        Station station{glm::mix(from.place, to.place, scattered ? share : 0.5f), glm::normalize(to.place - from.place),
                        glm::normalize(from.outward + to.outward)};
        // A place may be nearer to a track than the row's gap by a tenth: with a gap of 10 m it is
        // refused below 9 m.
        if (!wanted || !site.is_in(row.zone, station.place) || site.plan.clearance(station.place) < row.gap * 0.9f)
          return;
        if (!site.plan.is_first_beside(stretch, station.place)) return;
        // Only now does it move back from the row. The tests above are for the line of the row,
        // the one for room is for where it will stand.
        station.place = station.at(0, back);
        if (site.has_room(thing, station, scattered ? size : 1)) site.put_up(thing, station, scattered ? size : 1);
      });
}

// One tree at most in each cell of a grid, moved at random within it. Cells of 16 m instead of 30
// allow about three and a half times as many trees. A belt closes the view at the far edge, and
// loose woods stand nearer.
void add_woods(Site& site) {
  constexpr float reach = woods_reach, cells[] = {30, 21, 16};
  if (site.look.woods == 0) return;
  const float cell = cells[site.quality - 1];
  Dice dice(3);
  for (float z = site.plan.low.z - reach; z < site.plan.high.z + reach; z += cell)
    for (float x = site.plan.low.x - reach; x < site.plan.high.x + reach; x += cell) {
      const Vec3 foot{x + dice.next() * cell, -0.3f, z + dice.next() * cell};
      const float clear = site.plan.clearance(foot), grown = dice.between(12, 19) + clear / 50;
      // In a vista the belt goes on with trees of less than half the size, while the woods leave
      // it free.
      const bool open = site.is_kept_open(foot);
      const float size = open ? 0.45f * grown : grown;
      // patchiness stays between 0 and 1, so from woods of 0.4 on the limit is at least 1 and the
      // belt has hardly a gap.
      const bool belt = clear > reach - 70 && patchiness(foot, 330) < 0.2f + 2 * site.look.woods;
      const bool wood = clear > 110 && clear < 260 && patchiness(foot, 170) < site.look.woods;
      if (clear > reach || !(belt || (wood && !open)) || site.is_reserved(foot, size / 2)) continue;
      // Only trees that passed the tests draw a colour. A change to those tests therefore also
      // alters the trees that come after.
      const Vec3 green = glm::mix(Vec3(0.30f, 0.48f, 0.26f), Vec3(0.52f, 0.66f, 0.27f), dice.next());
      if (belt || !site.blocks_view(foot, size / 2, size)) add_far_tree(site, foot, size, green * site.light(foot));
    }
}

void add_skyline(Site& site) {
  const std::vector<Prop>& props = site.look.skyline;
  // 90, 130 or 170 by quality. Without props it is 0, and the loop that divides by it and picks
  // from the list never runs.
  const int count = props.empty() ? 0 : 50 + 40 * site.quality;
  Dice dice(11);
  for (int i = 0; i < count; ++i) {
    // Each has its own share of the circle and a random place within it, so they are uneven but
    // leave no wide gap.
    const float turn = full_turn * (float(i) + dice.next()) / float(count);
    const Vec3 place = round_about(site.plan, turn, dice.between(300, 470));
    const Model& model = prop(props[std::size_t(dice.next() * float(props.size()))]).model;
    const float scale = 0.35f + 0.75f * patchiness(place, 500) * dice.between(0.6f, 1.2f);
    if (!site.is_kept_open(place)) site.put(model, place, site.post.place - place, scale);
  }
}

// Five rings round the oval, from 480 to 920 m beyond it, joined by quads. The innermost lies a
// metre below 0, and the rises lift the others in turn.
void add_hills(Site& site) {
  constexpr int steps = 144;
  constexpr float rises[] = {0, 0.3f, 0.55f, 0.85f, 1}, first = 480, each = 110;
  const auto at = [&](int step, int ring) {
    // The remainder makes the last step meet the first exactly, so the ring has no seam. corner
    // also asks for the step after its own.
    const Vec3 place = round_about(site.plan, full_turn * float(step % steps) / steps, first + each * float(ring));
    const float height = 0.25f + 0.55f * patchiness(place, 900) + 0.3f * patchiness(place, 230);
    return place + up * (site.look.hills * rises[ring] * height - 1);
  };
  const auto corner = [&](int step, int ring) {
    const Vec3 place = at(step, ring), along = at(step + 1, ring) - place;
    // The slope comes from the next step and from the rings on both sides. At the first and last
    // ring the clamp leaves only one side.
    const Vec3 slope =
        glm::normalize(glm::cross(along, at(step, std::min(ring + 1, 4)) - at(step, std::max(ring - 1, 0))));
    return Model::Vertex{.position = place,
                         .normal = slope.y < 0 ? -slope : slope,
                         .uv = {place.x / 160, place.z / 160 + place.y / 60},
                         .color = site.look.hill_color * (0.75f + 0.5f * patchiness(place, 150))};
  };
  const Material cover{.picture = site.look.woods > 0 ? "course_hedge" : site.look.ground, .tile = 500};
  for (int step = 0; step < steps; ++step)
    for (int ring = 0; ring < 4; ++ring)
      add_quad(site.tile(cover, at(step, ring)),
               {corner(step, ring), corner(step + 1, ring), corner(step + 1, ring + 1), corner(step, ring + 1)});
}

}  // namespace racecourse
