/*
 * Turns the markers of the race into stretches of track, straight or bent, and answers where a
 * point lies in relation to them. A Plan first lays out the stretches that the race uses, then
 * those of every land in the same scene, and sorts the raced ones to the front. Most questions go
 * through Stretch::at, which leads from a distance along and outward to a place, and
 * Stretch::locate, which leads back. The markers and the race's land, distance and track must be
 * set before a Plan is made.
 */
#include "content/scenes/racecourse/plan.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>
#include <numbers>

#include "race/calendar/courses.h"
#include "race/sim/layouts.h"
#include "race/sim/placement.h"
#include "race/sim/racecourse.h"
#include "race/sim/six_bends.h"
#include "race/sim/tracks.h"
#include "state/race_course.h"

namespace racecourse {
namespace {

constexpr float pi = std::numbers::pi_v<float>;
constexpr float behind_gate = 15, pulling_up = 300;

// Its lengths are given and not measured, so the race has no table of its parts.
constexpr tracks::Part happy_valley[] = {{1, 12, 0}, {12, 11, 6}, {11, 10, 5}, {10, 8, 4}, {8, 7, 0},
                                         {7, 6, 3},  {6, 4, 2},   {4, 3, 0},   {3, 2, 1},  {2, 1, 0},
                                         {5, 4, 0},  {9, 7, 0},   {13, 2, 0}};

std::vector<tracks::Part> parts_of(int land) {
  if (land == six_bends::land) return {std::begin(happy_valley), std::end(happy_valley)};
  std::vector<tracks::Part> parts = tracks::track_of(land).parts;
  // No race comes near these: the far end of Newmarket's long course, and the way back to Longchamp's far side.
  std::erase_if(parts, [&](const tracks::Part& part) {
    return (land == land::newmarket && part.number > 4) || (land == land::newmarket_july && part.number < 8) ||
           (land == land::longchamp && part.number == 7);
  });
  return parts;
}

// The straight sprints of Sha Tin and Flemington start far from the rail.
float width_of(int land, int part) {
  if (land == land::sha_tin && part <= 3) return RunV::gRacDistance == 1000 ? 35 : 23;
  if (land == land::flemington && (part == 1 || part == 9 || part == 10)) return 26;
  return 23;
}

Vec3 vector_of(const CoursePoint& point) { return {point.x, point.y, point.z}; }

Station station_of(const CoursePose& pose, int land) {
  const float yaw = glm::radians(pose.angles.y), side = calendar::lands[land - 1].turn == 1 ? 1.0f : -1.0f;
  // Outward points away from the inside of the turn on courses of either direction, so the rest of
  // the code needs no case for left or right.
  return {vector_of(pose.place), {std::cos(yaw), 0, -std::sin(yaw)}, side * Vec3(std::sin(yaw), 0, std::cos(yaw))};
}

Stretch stretch_of(int land, const tracks::Part& part) {
  const CoursePose &from = MainF::gMarkers.points[part.number], &to = MainF::gMarkers.points[part.next];
  Stretch made{.land = land, .part = part.number, .start = station_of(from, land)};
  made.width = width_of(land, part.number);
  if (land == six_bends::land && part.number == 3) made.start.place = made.start.at(0, -2.15f);  // as its runners are
  if (!part.centre) {
    made.length = made.start.locate(vector_of(to.place)).x;
    return made;
  }
  made.radius = glm::distance(made.start.place, vector_of(MainF::gMarkers.centres[part.centre]));
  // Adding 720 keeps the difference positive across north: from 350 to 90 degrees gives 460, and
  // so a turn of 100. Where the course turns the other way, the same headings mean 260.
  const float turn = std::fmod(to.angles.y - from.angles.y + 720, 360.0f);
  made.length = glm::radians(calendar::lands[land - 1].turn == 1 ? turn : 360 - turn) * made.radius;
  return made;
}

// Adds up lengths from part to part until the post, where part 1 begins. Stopping there matters,
// as the table is a ring: part 1 leads on to 12. Part 13 counts its own length and that of part 2.
float way_to_post(int part) {
  if (part == 1) return 0;
  const tracks::Part& own = *std::ranges::find(happy_valley, part, &tracks::Part::number);
  const float given = six_bends::parts[part].length / 100;
  return (given > 0 ? given : stretch_of(six_bends::land, own).length) + way_to_post(own.next);
}

void add_land(std::vector<Stretch>& stretches, int land) {
  const std::vector<tracks::Part> parts = parts_of(land);
  for (const tracks::Part& part : parts) {
    Stretch made = stretch_of(land, part);
    if (made.length < 1) continue;
    if (land == six_bends::land) made.to_post = way_to_post(part.number);
    // A straight that no part leads into is a chute, such as 5, 9 and 13 of Happy Valley. It is
    // drawn out backwards to leave ground behind the gate.
    const bool chute = !part.centre && std::ranges::count(parts, part.number, &tracks::Part::next) == 0;
    stretches.push_back(chute ? made.between(-behind_gate, made.length) : made);
  }
}

std::vector<Stretch> raced_stretches() {
  using namespace MainF;
  std::vector<Stretch> raced;
  for (int element = 1; element < 20 && gTrackSeq[element + 1]; ++element) {
    Stretch whole = stretch_of(RunV::gRacLand, {gTrackSeq[element], gTrackSeq[element + 1], gTrackCenter[element]});
    const float begin = gTrackPointDistance[element] / 100, end = gTrackPointDistance[element + 1] / 100;
    const float from = element == 1 ? -behind_gate : begin, to = std::min(end, RunV::gRacDistance + pulling_up);
    // Fits the race's own distances to the measured length. If a part runs from 1100 to 1600 but
    // measures 480, the scale is 0.96, and a race of 1200, cut off at 1500, uses 384 metres of it.
    const float scale = whole.length / std::max(end - begin, 1.0f);
    if (to > from) raced.push_back(whole.between((from - begin) * scale, (to - begin) * scale));
  }
  return raced;
}

}  // namespace

Vec2 Station::locate(Vec3 point) const { return {glm::dot(point - place, ahead), glm::dot(point - place, outward)}; }

Station Stretch::at(float along, float out) const {
  Station there = start;
  if (radius > 0) {
    const float sine = std::sin(along / radius), cosine = std::cos(along / radius);
    there.ahead = start.ahead * cosine - start.outward * sine;
    there.outward = start.outward * cosine + start.ahead * sine;
    there.place = start.at(0, -radius) + there.outward * (radius + out);
  } else {
    there.place = start.at(along, out);
  }
  if (land == six_bends::land) there.place.y = RunF::CalHVActualUpDown((RunV::gRacDistance - to_post + along) * 100);
  return there;
}

Vec2 Stretch::locate(Vec3 point) const {
  const Vec2 level = start.locate(point);
  if (radius == 0) return level;
  float turn = std::atan2(level.x, level.y + radius);
  // Puts the jump in the angle opposite the middle of the bend. In a half turn, a point 10 degrees
  // past the end comes out as -170 and becomes 190, so it isn't taken for one before the start.
  if (turn < length / radius / 2 - pi) turn += 2 * pi;
  return {turn * radius, glm::length(level + Vec2(0, radius)) - radius};
}

float Stretch::distance(Vec3 point) const {
  Vec2 own = locate(point);
  float beyond = std::max(-own.x, own.x - length);
  if (radius > 0 && beyond > 0) {  // off the ends of a bend, its own measure is bent
    own = (own.x < 0 ? start : at(length)).locate({point.x, 0, point.z});
    beyond = std::abs(own.x);
  }
  // Negative on the track: 20 metres out on a width of 23 gives -3.
  const float aside = std::max(-rail_gap - own.y, own.y - width);
  return beyond > 0 ? glm::length(Vec2(beyond, std::max(aside, 0.0f))) : aside;
}

Stretch Stretch::between(float from, float to) const {
  Stretch piece = *this;
  piece.start = at(from);
  piece.length = to - from;
  piece.to_post -= from;
  return piece;
}

void Stretch::walk(Side side, float gap, float step, const Step& visit) const {
  const float out = side == Side::outer ? width + gap : -rail_gap - gap;
  const float way = radius > 0 ? length * (radius + out) / radius : length;
  if (way <= 0) return;
  // Rounds to whole steps so that the last one ends exactly at the end of the stretch: 100 metres
  // in steps of 40 become three of 33.3.
  const int count = std::max(1, int(std::lround(way / step)));
  const auto station = [&](int number) {
    Station there = at(length * float(number) / float(count), out);
    if (side == Side::inner) there.outward = -there.outward;
    return there;
  };
  for (int number = 0; number < count; ++number) visit(station(number), station(number + 1), number);
}

Plan::Plan() : raced(raced_stretches()) {
  for (int land = 1; land <= land_count; ++land)
    if (racecourse_scene(land) == racecourse_scene(RunV::gRacLand)) add_land(stretches, land);
  // The order decides who owns a shared rail, since is_first_beside favours the earlier stretch.
  std::ranges::stable_sort(stretches, {}, [&](const Stretch& stretch) {
    if (stretch.land != RunV::gRacLand) return 2;
    return std::ranges::count(raced, stretch.part, &Stretch::part) ? 0 : 1;
  });
  low = high = stretches.front().start.place;
  for (const Stretch& stretch : stretches)
    stretch.walk(Side::outer, 0, 40, [&](const Station& from, const Station& to, int) {
      low = glm::min(low, glm::min(from.place, to.place));
      high = glm::max(high, glm::max(from.place, to.place));
    });
}

float Plan::clearance(Vec3 point) const {
  float nearest = 1e9f;
  for (const Stretch& stretch : stretches) {
    const Vec2 level = stretch.start.locate(point);
    // The 40 metres exceed the greatest width, 35, so no nearer bend is passed over.
    const bool too_far = stretch.radius > 0 && nearest > 0 &&
                         std::abs(glm::length(level + Vec2(0, stretch.radius)) - stretch.radius) > nearest + 40;
    if (!too_far) nearest = std::min(nearest, stretch.distance(point));
  }
  return nearest;
}

bool Plan::is_raced(Vec3 point) const {
  return std::ranges::any_of(raced, [&](const Stretch& stretch) { return stretch.distance(point) < -0.15f; });
}

// The stretch must be the element in stretches itself and not a copy, as the loop ends at its
// address.
bool Plan::is_first_beside(const Stretch& stretch, Vec3 point) const {
  const float out = stretch.locate(point).y;
  for (const Stretch* other = stretches.data(); other != &stretch; ++other) {
    const Vec2 there = other->locate(point);
    const bool abreast = there.x >= 0 && there.x <= other->length && other->width == stretch.width;
    if (abreast && std::abs(there.y - out) < 0.02f) return false;
  }
  return true;
}

float Plan::ground(Vec3 point) const {
  if (RunV::gRacLand != six_bends::land) return -0.1f;
  float sum = 0, weights = 0;
  for (const Stretch& stretch : stretches) {
    // The fourth power lets the nearest track set the height: one 36 metres off weighs a
    // ten-thousandth of one underfoot. The 4 also prevents a division by zero.
    const float near = 1 / (std::max(stretch.distance(point), 0.0f) + 4), weight = near * near * near * near;
    sum += weight * stretch.at(std::clamp(stretch.locate(point).x, 0.0f, stretch.length)).place.y;
    weights += weight;
  }
  return sum / weights - 0.25f;
}

Station Plan::finish(int land) const {
  const tracks::Route& route = *std::ranges::find(tracks::routes, land, &tracks::Route::land);
  return station_of(MainF::gMarkers.points[*std::rbegin(route.parts)], land);
}

Station on_route(float run) { return station_of(MainF::track_pose(run * 100, 0), RunV::gRacLand); }

}  // namespace racecourse
