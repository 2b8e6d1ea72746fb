/*
 * Collects the geometry of the racecourse and decides where things may stand. Small parts are
 * merged into tiles by material and square, and put_up_tiles later turns these into objects, while
 * larger models become objects at once. Whoever places a thing asks has_room first and then calls
 * put_up, which reserves the ground for the questions that follow. The answers rest on the plan,
 * the reserved plots, the vistas and the cameras' lines of sight to the runners. Models given to
 * objects live in one common store until forget_kept_models.
 */
#include "content/scenes/racecourse/site.h"

#include <algorithm>
#include <cmath>
#include <deque>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>
#include <map>

#include "content/models/solid.h"
#include "engine/world/world.h"

namespace racecourse {
namespace {

// A deque, because adding at its end leaves the earlier models where they are. Objects are given
// their addresses.
std::deque<Model> kept;

Vec2 level(Vec3 place) { return {place.x, place.z}; }

// A camera aims at the leader or beside him, and films those behind him too.
std::vector<SightLine> on_whole_field(const Plan& plan, std::span<const SightLine> views) {
  // Four lines for each view: to the aim itself, and to places 2 m off the inner rail level with
  // it, 16 m and 32 m behind. All end a metre above the plan, and blocks_view allows for that
  // metre.
  std::vector<SightLine> lines;
  for (const SightLine& view : views) {
    const Stretch& stretch =
        *std::ranges::min_element(plan.raced, {}, [&](const Stretch& one) { return one.distance(view.aim); });
    const Vec2 aim = stretch.locate(view.aim);
    for (const Vec2 runner : {aim, Vec2(aim.x, 2), Vec2(aim.x - 16, 2), Vec2(aim.x - 32, 2)})
      lines.push_back({view.eye, stretch.at(runner.x, runner.y).place + up});
  }
  return lines;
}

// Quads come in rows, and neighbours have the same corners: those are kept once.
std::uint32_t shared_corner(Model& model, const Model::Vertex& corner) {
  // Only the latest corners are searched, so the cost doesn't grow with the tile. An equal corner
  // from further back is simply stored again.
  constexpr std::size_t neighbours = 24;
  const std::size_t count = model.vertices.size();
  for (std::size_t i = count - std::min(count, neighbours); i < count; ++i) {
    const Model::Vertex& other = model.vertices[i];
    if (other.position.x != corner.position.x || other.position != corner.position) continue;
    if (other.normal == corner.normal && other.color == corner.color && other.uv == corner.uv &&
        other.spread == corner.spread)
      return std::uint32_t(i);
  }
  model.vertices.push_back(corner);
  return std::uint32_t(count);
}

// Appends one square to the whole. The start of its corners is noted before they are added, and
// their numbers are shifted by the vertices already there.
void add_piece(Model& whole, const Model& piece) {
  const auto first = std::uint32_t(whole.vertices.size());
  std::vector<std::uint32_t>& corners = whole.surfaces[0].corners;
  whole.pieces.push_back(std::uint32_t(corners.size()));
  for (const std::uint32_t corner : piece.surfaces[0].corners) corners.push_back(first + corner);
  whole.vertices.insert(whole.vertices.end(), piece.vertices.begin(), piece.vertices.end());
}

struct Footing {
  Vec3 place, facing;
  float scale = 1;
};

// Copies one surface into a tile, turned so that the model's z axis points along "facing", which
// must be level and not zero. The tint is worked into the vertex colours, since the tile has one
// of its own for all that it holds.
void add_surface(Model& tile, const Model& model, const Model::Surface& surface, const Footing& footing) {
  const Vec3 ahead = glm::normalize(footing.facing), right = glm::cross(up, ahead);
  const auto turned = [&](Vec3 way) { return right * way.x + up * way.y + ahead * way.z; };
  const auto first = std::uint32_t(tile.vertices.size());
  std::map<std::uint32_t, std::uint32_t> taken;
  for (const std::uint32_t corner : surface.corners) {
    // A corner used again keeps its first number. If the tile has 100 vertices, corners 7, 9, 7
    // become 100, 101, 100. This holds because new vertices are appended in just the order in
    // which they are numbered.
    const auto [number, is_new] = taken.try_emplace(corner, first + std::uint32_t(taken.size()));
    tile.surfaces[0].corners.push_back(number->second);
    if (!is_new) continue;
    Model::Vertex vertex = model.vertices[corner];
    vertex.position = footing.place + turned(vertex.position) * footing.scale;
    vertex.normal = turned(vertex.normal);
    vertex.spread = {vertex.spread.x * footing.scale, vertex.spread.y * footing.scale};
    vertex.color *= Vec3(surface.tint.r, surface.tint.g, surface.tint.b);
    tile.vertices.push_back(vertex);
  }
}

struct Spot {
  Vec3 place;
  float radius;
};

// A wide thing covers its ground better by several circles than by one.
std::vector<Spot> footprint(const PropModel& thing, const Station& station) {
  // With a half width of 20, 4 m in front and 6 behind, the radius is 5 and the reach 15. That
  // gives 6 steps, so seven circles 5 m apart, with their centres 1 m behind the station.
  const float radius = std::max((thing.front + thing.back) / 2, 1.0f),
              reach = std::max(thing.half_width - radius, 0.0f);
  const int steps = int(std::ceil(2 * reach / radius));
  std::vector<Spot> spots;
  for (int i = 0; i <= steps; ++i)
    spots.push_back({station.at(steps ? reach * (2 * float(i) / float(steps) - 1) : 0, radius - thing.front), radius});
  return spots;
}

}  // namespace

// Makes exactly one surface, still empty. Those who fill tiles write to surfaces[0] and count on
// it.
Model model_of(const Material& material) {
  Model made;
  made.surfaces.push_back({{}, std::string(material.picture), {1, 1, 1, material.alpha}, material.thin, material.form});
  return made;
}

const Model& keep(Model model) { return kept.emplace_back(std::move(model)); }
// Ends all references that keep has returned, so nothing that uses these models may outlive the
// call.
void forget_kept_models() { kept.clear(); }

// The post and the lines to the runners are worked out from the plan, and the post from the look
// too. Those members must be declared before them, as that sets the order in which they are made.
Site::Site(int wanted_quality, std::span<const SightLine> views, Vec3 sun_way)
    : look(look_of_race()),
      quality(std::clamp(wanted_quality, 1, 3)),
      post(plan.finish(look.land)),
      root(scene_root().add("Racecourse")),
      sun_way_(sun_way),
      views_(views),
      to_runners_(on_whole_field(plan, views)) {}

Model& Site::tile(const Material& material, Vec3 place) {
  // Rounds down rather than towards 0, so the squares on both sides of 0 stay apart: with tiles of
  // 150 m, x = -10 falls into square -1 and x = 10 into 0.
  const Vec2 square = glm::floor(level(place) / material.tile);
  Model& model = tiles_[material][{int(square.x), int(square.y)}];
  if (model.surfaces.empty()) model = model_of(material);
  return model;
}

// Makes one object of each material, with its squares as pieces. What can be seen through waits
// until "complete", as shadows and the like are still being added to it. Squares are cleared once
// shown, so another call puts up only what is new.
void Site::put_up_tiles(bool complete) {
  for (auto& [material, squares] : tiles_) {
    if (squares.empty() || (material.alpha < 1 && !complete)) continue;
    Model& whole = kept.emplace_back(model_of(material));
    for (auto& [square, model] : squares) {
      add_piece(whole, model);
      model = {};
    }
    World::take_corners(whole);
    root.add("Tiles", &whole);
    squares.clear();
  }
}

bool Site::is_in(Zone zone, Vec3 place) const {
  const Vec2 from_post = post.locate(place);
  // Home reaches from 340 m before the post to 110 m past it, and from 85 m inside the rail to 150
  // m outside.
  const bool home = from_post.x > -340 && from_post.x < 110 && from_post.y > -85 && from_post.y < 150;
  return zone == Zone::all || home == (zone == Zone::home);
}

bool Site::is_reserved(Vec3 place, float radius) const {
  return std::ranges::any_of(plots_, [&](const Plot& plot) {
    const Vec2 way = level(place - plot.place);
    return glm::dot(way, way) < (radius + plot.radius) * (radius + plot.radius);
  });
}

bool Site::is_kept_open(Vec3 place) const {
  return std::ranges::any_of(vistas_,
                             [&](const Plot& plot) { return glm::length(level(place - plot.place)) < plot.radius; });
}

// Looks from above for the nearest point of each line of sight, then compares heights there.
// "share" is 0 at the eye and 1 at the aim.
bool Site::blocks_view(Vec3 foot, float radius, float height) const {
  // The cameras of the real race stray from their plan, as its field does. A tree in the lens is worse than a hedge.
  const float reach = radius + (height > 4 ? 8 : 3);
  return std::ranges::any_of(to_runners_, [&](const SightLine& view) {
    const Vec2 way = level(view.aim - view.eye), own = level(foot - view.eye);
    const float square = std::max(glm::dot(way, way), 1.0f);
    const float share = std::clamp(glm::dot(own, way) / square, 0.0f, 1.0f);
    const Vec2 off = own - way * share;
    if (glm::dot(off, off) > reach * reach) return false;
    // A line that falls towards the runners is lowest over the far edge of the thing. With the eye
    // at 11 m, the aim at 1 m and that edge halfway, the line is at 6 m, so a top above 5 m is in
    // the way.
    const float far_edge = std::min(share + radius / std::sqrt(square), 1.0f);
    return foot.y + height > glm::mix(view.eye.y, view.aim.y, far_edge) - 1;
  });
}

// By day all is plain white. At night the track has pools of light, which between 3 m inside its
// edge and 14 m outside give way to the lamps of the stands or to a dusk that darkens up to 70 m.
Vec3 Site::light(Vec3 place) const {
  if (!look.night) return Vec3(1);
  constexpr Vec3 lamplight{0.9f, 0.84f, 0.76f}, dusk{0.52f, 0.55f, 0.68f}, dark{0.22f, 0.25f, 0.38f};
  const float away = plan.clearance(place), pool = 0.72f + 0.5f * patchiness(place, 34);
  const bool by_the_stands = is_in(Zone::home, place) && post.locate(place).y > 0;
  const Vec3 beyond = by_the_stands ? lamplight : glm::mix(dusk, dark, glm::smoothstep(10.0f, 70.0f, away));
  return glm::mix(pool * Vec3(1, 1, 1.08f), beyond, glm::smoothstep(-3.0f, 14.0f, away));
}

void Site::cast_shadow(Vec3 from, Vec3 to, float radius, float ground) {
  if (sun_way_ == Vec3(0) || quality == 1) return;
  // Slides both ends along the sun's rays to the ground. With a sun way of (0.5, -1, 0) an end
  // 1.12 m up lands 0.56 m to the side. The way must therefore not be level. Zero stands for no
  // sun.
  for (Vec3* const end : {&from, &to}) *end += sun_way_ * ((ground - end->y) / sun_way_.y) + up * radius;
  add_wire(tile({.thin = true, .alpha = 0.3f, .form = Model::Form::wire}, from), from, to, radius, {Vec3(0)});
}

// The height of "place" isn't used here: the thing stands on the plan's ground, raised by "lift".
// No ground is reserved, that is left to put_up.
void Site::put(const Model& model, Vec3 place, Vec3 facing, float scale, float lift) {
  Object one = root.add("Thing", &model);
  one.set_local_position({place.x, plan.ground(place) + lift, place.z});
  one.set_local_angles({0, glm::degrees(std::atan2(facing.x, facing.z)), 0});
  one.set_scale(Vec3(scale));
  // No two are quite alike. At night only what is lit from within stays bright far from the track.
  const float own = 0.9f + 0.2f * patchiness(place, 3);
  const Vec3 dusk = light(place);
  for (std::size_t i = 0; i < model.surfaces.size(); ++i) {
    const Model::Surface& surface = model.surfaces[i];
    if (surface.corners.empty()) continue;
    // See-through surfaces move into the tiles, where put_up_tiles can hold them back, and are
    // made invisible on the object. This needs the object's position to be set already.
    if (surface.tint.a < 1) {  // its shade, or the halo of a lamp
      add_surface(tile({.picture = surface.picture, .thin = surface.thin, .alpha = surface.tint.a}, place), model,
                  surface, {one.position(), facing, scale});
      one.set_tint({0, 0, 0, 0}, int(i));
      continue;
    }
    // A first corner without a normal marks a surface that is lit from within, so it gets no dusk.
    const Vec3 tint = model.vertices[surface.corners[0]].normal == Vec3(0) ? Vec3(own) : own * dusk;
    one.set_tint({tint.r, tint.g, tint.b, 1}, int(i));
  }
}

// Unlike put, this makes no object and keeps the height it is given. Neither the light of the
// place nor the tint's alpha is applied.
void Site::build_in(const Model& model, Vec3 place, Vec3 facing) {
  for (const Model::Surface& surface : model.surfaces)
    if (!surface.corners.empty())
      add_surface(tile({.picture = surface.picture, .thin = surface.thin}, place), model, surface, {place, facing});
}

bool Site::has_room(const PropModel& thing, const Station& station, float scale) const {
  return std::ranges::all_of(footprint(thing, station), [&](const Spot& spot) {
    // For a radius of 5 m the centre must be over 4.5 m from a track. put_up reserves 0.8 of a
    // radius and 0.6 is tested here, so two such things may stand 7 m apart, a little into each
    // other's circles.
    const float radius = spot.radius * scale;
    return plan.clearance(spot.place) > radius * 0.8f + 0.5f && !is_reserved(spot.place, radius * 0.6f) &&
           (thing.height < 3 || !is_kept_open(spot.place)) &&
           !blocks_view(spot.place, radius * 1.2f, thing.height * scale);
  });
}

void Site::put_up(const PropModel& thing, const Station& station, float scale) {
  put(thing.model, station.place, -station.outward, scale);
  for (const Spot& spot : footprint(thing, station)) reserve(spot.place, spot.radius * scale * 0.8f);
}

// The corners must go round the edge, in either direction. The two triangles are turned to face
// the way of the first corner's normal; without a normal, or with all corners in one place, the
// given order stays.
void add_quad(Model& model, const Model::Vertex (&corners)[4]) {
  std::uint32_t numbers[4];
  for (std::size_t i = 0; i < 4; ++i) numbers[i] = shared_corner(model, corners[i]);
  const Vec3 out = glm::cross(corners[2].position - corners[0].position, corners[3].position - corners[1].position);
  const std::uint32_t one = glm::dot(out, corners[0].normal) >= 0 ? 1 : 3, other = 4 - one;
  for (const std::uint32_t corner : {0u, one, 2u, 0u, 2u, other}) model.surfaces[0].corners.push_back(numbers[corner]);
}

void sweep(Model& model, const Station& from, const Station& to, std::span<const Outline> outline, Vec3 color, Vec2 u) {
  for (std::size_t i = 1; i < outline.size(); ++i) {
    const Outline &last = outline[i - 1], &next = outline[i];
    // At a right angle to the line between the two points, so their order decides which side is
    // the front: a level line leading outward faces up, a rising one faces the track. Two equal
    // points in a row have no direction and mustn't occur.
    const Vec2 facing = glm::normalize(Vec2(last.height - next.height, next.out - last.out));
    const auto corner = [&](const Station& station, const Outline& point, float along) {
      return Model::Vertex{.position = station.at(0, point.out, point.height),
                           .normal = station.outward * facing.x + up * facing.y,
                           .uv = {along, point.v},
                           .color = color * point.shade};
    };
    add_quad(model, {corner(from, last, u.x), corner(to, last, u.y), corner(to, next, u.y), corner(from, next, u.x)});
  }
}

// Smooth waves between 0 and 1, with larger patches for a larger size. The same place always gives
// the same value, so neighbouring things agree without sharing any state. Callers build their
// limits on that range.
float patchiness(Vec3 place, float size) {
  const Vec2 at = level(place) * (3.3f / size);
  return 0.5f + 0.27f * std::sin(at.x + 1.7f * std::sin(at.y * 0.73f)) +
         0.23f * std::sin(at.y * 1.31f + 2.1f * std::sin(at.x * 0.57f + 1));
}

}  // namespace racecourse
