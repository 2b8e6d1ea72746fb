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
#include "state/race_run.h"
#include "state/race_track.h"

namespace racecourse {
namespace {

using RacecourceF::stall_from_rail;

// To the right of stall 7. There are as many as the field needs, and no fewer than fourteen.
std::vector<float> stall_places() {
  int count = 14;
  for (int runner = 1; runner <= RunV::gNoofRacingHorse; ++runner)
    count = std::clamp(RunV::gRacRunStandNo[runner], count, 20);
  std::vector<float> places;
  for (int stall = 1; stall <= count; ++stall)
    places.push_back((MainF::gTrack_LeftRight == 1 ? 1.0f : -1.0f) * (stall_from_rail(7) - stall_from_rail(stall)) /
                     100);
  return places;
}

// corners: along and out
void paint(Model& line, const Station& station, const std::array<Vec2, 4>& corners, Rect cell) {
  const auto corner = [&](std::size_t i, float u, float v) {
    return Model::Vertex{.position = station.at(corners[i].x, corners[i].y, 0.02f),
                         .uv = {cell.x + u * cell.width, cell.y + v * cell.height}};
  };
  add_quad(line, {corner(0, 0, 0), corner(1, 1, 0), corner(2, 1, 1), corner(3, 0, 1)});
}

// They are to be read by the camera that films the field there.
void paint_figures(Site& site, Model& line, const Station& station, int metres) {
  if (site.views().empty()) return;
  const SightLine& view =
      site.views()[site.views().size() - 1 - std::min(std::size_t(metres / 10), site.views().size() - 1)];
  const Vec3 middle = station.at(0, 11);
  const std::array places = view.painted(middle, 1.5f, 0.55f);
  std::array<Vec2, 4> corners;
  std::ranges::transform(places, corners.begin(), [&](Vec3 place) { return station.locate(place); });
  const float beyond = 0.3f - std::ranges::min(corners, {}, [](Vec2 corner) { return corner.x; }).x;
  for (Vec2& corner : corners) corner.x += beyond;
  paint(line, station, corners, distance_mark(metres));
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
  const bool festive = RunV::gRacINT == 1 || site.look.post == Post::always_festive;
  for (const bool form : {false, true}) {
    if (form != festive && (form || site.look.post != Post::gets_frame)) continue;
    site.objects.post = site.root.add("Winning post", &keep(make_winning_post(site.look.livery, form)));
    put_beside(site.objects.post, finish, out);
  }
  if (site.look.mirror == RunV::gRacLand) put_beside(site.root.add("Mirror", &finish_mirror()), finish, -0.7f);
}

}  // namespace

// Its middle is the seventh stall.
void add_gate(Site& site) {
  const Station start = on_route(0);
  Object& gate = site.objects.gate;
  gate = site.root.add("Gate", &keep(make_starting_gate(stall_places(), site.look.livery)));
  gate.set_position(start.at(0, (stall_from_rail(7) + RunV::gRunHorseActualHeight / 2) / 100, 0.02f));
  gate.set_angles({0, glm::degrees(std::atan2(start.ahead.x, start.ahead.z)), 0});
  gate.play("idle");
  site.reserve(on_route(-2).at(0, -1), 2.5f);
}

// The top class counts down the home straight. The lines are seen when the leader is near.
void add_lines(Site& site) {
  const float width = width_at_finish(site);
  for (int metres = 0; metres <= 500; metres += 100) {
    const Mark at = marks::finish(float(-metres));
    if (metres > 0 && (RunV::gRacClass < RaceClass::g1 || (metres > 200 && at.distance() <= RunV::gRacRunDistance[4])))
      continue;
    const Station station = on_route(at.distance() / 100);
    const float half = metres ? 0.09f : 0.14f;
    Model line = model_of({.picture = "course_marks", .alpha = 0.9f});
    paint(line, station, {{{-half, -rail_gap}, {half, -rail_gap}, {half, width}, {-half, width}}}, blank_mark);
    if (metres) paint_figures(site, line, station, metres);
    const Object shown = site.root.add("Line " + std::to_string(metres), &keep(std::move(line)));
    site.objects.changes.push_back({marks::finish(-800), shown, true});
    if (!metres) site.objects.finish_line = shown;
  }
  for (Racecourse::Change& line : site.objects.changes) line.object.show(false);
}

void add_posts(Site& site) {
  add_winning_posts(site);
  std::vector<Vec3> taken{on_route(RunV::gRacDistance).place};
  for (int metres = 100; metres < std::min(int(RunV::gRacDistance), 2100); metres += metres < 400 ? 100 : 200) {
    const Station station = on_route(RunV::gRacDistance - float(metres));
    const auto is_near = [&](Vec3 other) { return glm::distance(other, station.place) < 60; };  // on the second lap
    if (site.plan.clearance(station.at(0, -1.3f)) < 0 || std::ranges::any_of(taken, is_near)) continue;
    taken.push_back(station.place);
    site.build_in(keep(make_distance_pole(metres, site.look.livery)), station.at(0, -1.3f), station.outward);
  }
}

}  // namespace racecourse
