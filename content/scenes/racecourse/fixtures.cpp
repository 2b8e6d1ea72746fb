// The gate, the lines and the posts.
#include <algorithm>
#include <array>
#include <cmath>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>
#include <string>

#include "content/models/course_fixtures.h"
#include "content/scenes/racecourse/kit.h"
#include "race/sim/racecourse.h"
#include "race/sim/tracks.h"
#include "state/race_run.h"
#include "state/race_track.h"

namespace racecourse {
namespace {

using RacecourceF::stall_from_rail;
using RunV::gRacLand;

bool land_is(std::initializer_list<int> lands) { return std::ranges::count(lands, gRacLand) > 0; }

float outward_is_left() { return MainF::gTrack_LeftRight == 1 ? 1.0f : -1.0f; }

// To the right of stall 7. There are as many as the field needs, and no fewer than fourteen.
std::vector<float> stall_places() {
  int count = 14;
  for (int runner = 1; runner <= RunV::gNoofRacingHorse; ++runner)
    count = std::clamp(RunV::gRacRunStandNo[runner], count, 20);
  std::vector<float> places;
  for (int stall = 1; stall <= count; ++stall)
    places.push_back(outward_is_left() * (stall_from_rail(7) - stall_from_rail(stall)) / 100);
  return places;
}

// Of a line. The race lays it down by pitching it: its y leads to the right, its z up, and it is held above the ground.
// corners: along and out; origin: how far out the line has its own
void paint(Model& line, float origin, const std::array<Vec2, 4>& corners, Rect cell) {
  const auto corner = [&](std::size_t i, float u, float v) {
    return Model::Vertex{.position = {corners[i].x, (origin - corners[i].y) * outward_is_left(), -0.18f},
                         .normal = {0, 0, 1},
                         .uv = {cell.x + u * cell.width, cell.y + v * cell.height}};
  };
  add_quad(line, {corner(0, 0, 0), corner(1, 1, 0), corner(2, 1, 1), corner(3, 0, 1)});
}

Model make_line(float origin, float width, float half) {
  Model made = model_of({.picture = "course_marks", .alpha = 0.9f});
  paint(made, origin, {{{-half, -rail_gap}, {half, -rail_gap}, {half, width}, {-half, width}}}, blank_mark);
  return made;
}

// They are to be read by the camera that films the field there.
void paint_figures(Site& site, Model& line, int metres) {
  if (site.views().empty()) return;
  const Station station = on_route(RunV::gRacDistance - float(metres));
  const SightLine& view =
      site.views()[site.views().size() - 1 - std::min(std::size_t(metres / 10), site.views().size() - 1)];
  const Vec3 middle = station.at(0, 11);
  const std::array places = view.painted(middle, 1.5f, 0.55f);
  std::array<Vec2, 4> corners;
  std::ranges::transform(places, corners.begin(), [&](Vec3 place) { return station.locate(place); });
  const float beyond = 0.3f - std::ranges::min(corners, {}, [](Vec2 corner) { return corner.x; }).x;
  for (Vec2& corner : corners) corner.x += beyond;
  paint(line, 11, corners, distance_mark(metres));
  site.reserve(middle + station.ahead * beyond, 9);
}

float width_at_finish(const Site& site) {
  const Vec3 finish = on_route(RunV::gRacDistance - 1).at(0, 1);
  return std::ranges::min(site.plan.stretches, {}, [&](const Stretch& one) { return one.distance(finish); }).width;
}

bool is_filmed_from_within(const Site& site) {
  return !site.views().empty() && on_route(RunV::gRacDistance).locate(site.views().back().eye).y < 0;
}

void put_beside(Object post, const Station& station, float out) {
  post.set_position(station.at(0, out));
  const Vec3 to_track = out < 0 ? station.outward : -station.outward;
  post.set_angles({0, glm::degrees(std::atan2(to_track.x, to_track.z)), 0});
}

void add_winning_posts(Site& site) {
  const Station finish = on_route(RunV::gRacDistance);
  constexpr float within = -1.7f;
  const float out = is_filmed_from_within(site) ? width_at_finish(site) + 1.1f : within;  // behind the runners
  const Model &everyday = keep(make_winning_post(site.look.livery, false)),
              &festive = keep(make_winning_post(site.look.livery, true));
  // At Sha Tin and Churchill Downs the everyday post stays, within the festive one.
  const bool sha_tin = land_is({1, 3}), one_form = land_is({2, 12, 13, 14, 15});
  put_beside(site.add_named("winning_post/winning_post_base", one_form ? &festive : &everyday), finish, out);
  if (!one_form)
    put_beside(site.add_named(sha_tin ? "winning_Post" : "winning_post/winning_post_INT", &festive), finish, out);

  // The outer course's mirror, which is taken away for races on the inner one.
  const auto add_mirror = [&](std::string_view path, int land) {
    put_beside(site.add_named(path, &finish_mirror()), site.plan.finish(land), -0.7f);
  };
  if (land_is({4, 5})) add_mirror("TokyoPlayground_Prefab_20180827/Endpoint01", 4);
  if (land_is({7, 8})) add_mirror("ChurchillDowns_Prefab/ChurchillDonw_Building/CD_EndPoint", 8);
}

}  // namespace

// The race turns the gate in its own way on each land, and sets it beside the stalls. The frame within undoes both.
void add_gate(Site& site) {
  constexpr float to_noses = 1.42f;
  Object gate = scene_root().add(gRacLand == 14 ? "PlayGround_HK_StartPointGate_long" : "PlayGround_HK_StartPointGate");
  gate.set_angles({gRacLand <= 5 || gRacLand >= 14 ? 270 : 0, land_is({4, 5, 9, 16, 17}) ? 180 : 0, 0});
  Object frame = gate.add("Stalls", &keep(make_starting_gate(stall_places(), site.look.livery)));
  frame.set_position({to_noses, 0, -tracks::tracks[gRacLand - 1].gate_aside});
  frame.set_angles({0, 90, 0});
  site.reserve(on_route(-2).at(0, -1), 2.5f);
}

void add_lines(Site& site) {
  const float width = width_at_finish(site);
  site.add_named("Final_Line_Prefab/Line_Finish", &keep(make_line(27, width, 0.14f)));
  for (int metres = 100; metres <= 500; metres += 100) {
    Model line = make_line(11, width, 0.09f);
    paint_figures(site, line, metres);
    site.add_named("Final_Line_Prefab/Line_" + std::to_string(metres) + "m", &keep(std::move(line)));
  }
}

void add_posts(Site& site) {
  add_winning_posts(site);
  std::vector<Vec3> taken{on_route(RunV::gRacDistance).place};
  for (int metres = 100; metres < std::min(int(RunV::gRacDistance), 2100); metres += metres < 400 ? 100 : 200) {
    const Station station = on_route(RunV::gRacDistance - float(metres));
    const auto is_near = [&](Vec3 other) { return glm::distance(other, station.place) < 60; };  // on the second lap
    if (site.plan.clearance(station.at(0, -1.3f)) < 0 || std::ranges::any_of(taken, is_near)) continue;
    taken.push_back(station.place);
    put_beside(site.root.add("Pole", &keep(make_distance_pole(metres, site.look.livery))), station, -1.3f);
  }
}

}  // namespace racecourse
