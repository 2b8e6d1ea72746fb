// The sign of the course, painted on the grass where a camera would see nothing else. As on any pitch it is drawn out
// away from the camera, and looks right only from there.
#include <algorithm>
#include <array>
#include <glm/geometric.hpp>

#include "content/scenes/racecourse/kit.h"
#include "race/calendar/courses.h"

namespace racecourse {
namespace {

constexpr float half_width = 3.2f, half_height = 0.62f;  // as it seems
constexpr std::size_t views_apart = 14;

// Turf that the field seldom runs on, or lawn beyond the borders
bool can_be_painted(const Site& site, Vec3 place) {
  const Stretch& track =
      *std::ranges::min_element(site.plan.stretches, {}, [&](const Stretch& one) { return one.distance(place); });
  const float clearance = track.distance(place);
  if (site.is_reserved(place, 1)) return false;
  if (clearance > 0) return clearance > 10.5f && site.is_in(Zone::away, place);
  const bool turf = calendar::lands[track.land - 1].ground == 1;
  return turf && clearance < -0.5f && (track.locate(place).y > 6 || !site.plan.is_raced(place));
}

bool add_sign(Site& site, const SightLine& view, float high) {
  const Vec3 way = glm::normalize(view.way_to(0, high));
  if (way.y > -0.1f || way.y < -0.7f) return false;
  const Vec3 middle = view.eye + way * ((view.aim.y - view.eye.y) / way.y);
  const std::array places = view.painted(middle, half_width, half_height);
  if (!std::ranges::all_of(places, [&](Vec3 place) { return can_be_painted(site, place); })) return false;
  const float below = site.plan.clearance(middle) < 0 ? -0.04f : 0.06f;
  const auto corner = [&](std::size_t i, Point uv) {
    return Model::Vertex{.position = places[i] - up * below, .uv = uv, .color = site.light(middle)};
  };
  add_quad(site.tile({.picture = site.look.sign, .alpha = 0.55f}, middle),
           {corner(0, {0, 0}), corner(1, {1, 0}), corner(2, {1, 1}), corner(3, {0, 1})});
  if (below > 0)
    for (const Vec3 place : {(places[0] + places[1]) / 2.0f, middle, (places[2] + places[3]) / 2.0f})
      site.reserve(place, half_width);
  return true;
}

}  // namespace

void add_signs(Site& site) {
  const auto views = site.views();
  for (std::size_t i = 8; i + 4 < views.size(); ++i)
    if (add_sign(site, views[i], -0.3f) || add_sign(site, views[i], -0.45f)) i += views_apart;
}

}  // namespace racecourse
