/*
 * Turns a short description of each track into the positions of its numbered points and bend
 * centres. Every land has a row in layouts, a start and a walk; lay_out follows the walk step by
 * step, carries one Spot along and notes it at each at. course_markers runs the walks of all lands
 * that share a racecourse and gathers them in one CourseMarkers. A from goes back to a point noted
 * earlier in the same walk, so the order within a row matters.
 */
#include "race/sim/layouts.h"

#include <cmath>
#include <initializer_list>
#include <iterator>
#include <numbers>

#include "race/calendar/courses.h"
#include "state/scene_name.h"

namespace {

// A walk along the inner rail, in the direction of running. Negative lengths and angles lead back.
struct Walk {
  // For a bend, metres holds the radius. A field that a kind does not use stays 0.
  enum { from, at, ahead, aside, bend } kind;
  int number = 0;  // of a track point, or of the centre of a bend
  double metres = 0, degrees = 0;
};
constexpr Walk from(int point) { return {Walk::from, point}; }
constexpr Walk at(int point) { return {Walk::at, point}; }
constexpr Walk ahead(double metres) { return {Walk::ahead, 0, metres}; }
constexpr Walk aside(double metres) { return {Walk::aside, 0, metres}; }
constexpr Walk bend(double radius, double degrees, int centre) { return {Walk::bend, centre, radius, degrees}; }

struct Spot {
  double x = 0, z = 0, yaw = 0;
};

// A row is found by its position, land 1 first, so rows cannot change places without the lands
// being renumbered. Several lands may name the same scene.
struct Layout {
  SceneName scene;  // of its racecourse
  Spot start;
  std::initializer_list<Walk> walk;
};

// clang-format off
// By land
const Layout layouts[] = {
{"PlayGround_HK_SaiTin", {960, 60, 0},
{at(1), ahead(100), at(7), bend(130, 180, 2), at(5), ahead(550), at(4), bend(130, 180, 1), at(2), from(1),
 ahead(-1040), at(3), from(4), ahead(-980), at(6)}},
{"PlayGround_HK_HappyValley", {265, -115, 0},
{at(1), ahead(11), at(12), bend(197.6, 26.1, 6), at(11), bend(150.5, 47.6, 5), at(10), bend(119.7, 57.6, 4),
 at(8), ahead(62.7), at(7), bend(81, 28.2, 3), at(6), bend(129.1, 39.4, 2), at(4), ahead(344.1), at(3),
 bend(94.8, 161.1, 1), at(2), from(4), ahead(-87.4), at(5), from(7), ahead(-158.4), at(9), from(2), ahead(-47.1),
 at(13), from(3), aside(2.15), at(3)}},
{"PlayGround_HK_SaiTin", {960, 29, 0},
{at(8), ahead(100), at(12), bend(99, 180, 4), at(11), ahead(550), at(10), bend(99, 180, 3), at(9)}},
{"PlayGround_Tokyo", {195, 400, 180},
{at(1), ahead(50), at(2), bend(148, 180, 1), at(3), ahead(590), at(4), bend(148, 180, 2), at(5), from(4),
 ahead(-620), at(6), bend(90, -38, 3), at(7), ahead(-340), at(8), from(3), bend(148, -40, 1), at(9), ahead(-130),
 at(10)}},
{"PlayGround_Tokyo", {195, 369, 180},
{at(11), ahead(50), at(12), bend(117, 180, 1), at(13), ahead(590), at(14), bend(117, 180, 2), at(15), from(14),
 ahead(-720), at(16)}},
{"PlayGround_RoseHill", {245, 210, 0},
{at(1), bend(140, 90, 1), at(8), ahead(165), at(7), bend(140, 90, 4), at(6), ahead(440), at(5), bend(140, 90, 3),
 at(4), ahead(165), at(3), bend(140, 90, 2), at(2), from(7), ahead(-315), at(9), from(5), ahead(-475), at(10),
 from(3), bend(138, -20, 5), at(11), ahead(-510), at(12)}},
{"PlayGround_ChurchillDowns", {-75, 181, 180},
{at(9), ahead(45), at(10), bend(88, 180, 4), at(11), ahead(420), at(12), bend(88, 180, 5), at(13), from(10),
 ahead(-470), at(14)}},
{"PlayGround_ChurchillDowns", {-75, 210, 180},
{at(1), ahead(45), at(2), bend(117, 180, 1), at(3), ahead(420), at(4), bend(117, 180, 2), at(5), from(3),
 ahead(-60), at(6), bend(110, -50, 3), at(7), ahead(-300), at(8), from(2), ahead(-490), at(15)}},
{"PlayGround_Longchamp", {335, 290, 0},
{at(1), ahead(170), at(2), at(3), bend(180, 90, 1), at(4), ahead(200), at(5), at(6), ahead(50), at(7), from(1),
 ahead(-500), at(15), bend(150, -40, 7), at(14), ahead(-240), at(13), bend(207, -25, 6), at(12),
 bend(207, -25, 5), at(11), bend(207, -25, 4), at(10), bend(207, -25, 3), at(9), bend(207, -25, 2), at(8),
 ahead(-1145), at(17), from(12), ahead(-505), at(16)}},
{"PlayGround_Meydan", {325, -385, 0},
{at(1), ahead(115), at(2), bend(125, 180, 1), at(3), ahead(505), at(4), bend(125, 60, 2), at(5),
 bend(125, 60, 3), at(6), bend(125, 60, 4), at(7), from(3), ahead(-735), at(8), from(1), ahead(-1230), at(9)}},
{"PlayGround_Meydan", {325, -354, 0},
{at(10), ahead(115), at(11), bend(94, 60, 5), at(12), bend(94, 60, 6), at(13), bend(94, 60, 7), at(14),
 ahead(505), at(15), bend(94, 90, 8), at(16), bend(94, 90, 9), at(17), from(14), ahead(-40), at(18), from(14),
 bend(94, -58, 7), at(20), ahead(-350), at(19), from(10), ahead(-570), at(21)}},
{"PlayGround_Flemington", {395, -190, 0},
{at(1), ahead(55), at(2), bend(175, 60, 1), at(3), bend(175, 60, 2), at(4), bend(175, 60, 3), at(5), ahead(665),
 at(6), bend(175, 60, 4), at(7), bend(175, 60, 4), at(8), bend(175, 60, 4), at(9), from(9), ahead(-620), at(10),
 from(8), ahead(-630), at(11), from(7), bend(180, -40, 5), at(12), ahead(-520), at(13), from(5), ahead(-195),
 at(14)}},
{"PlayGround_Acsot", {300, 260, 0},
{at(1), ahead(115), at(2), bend(95, 130, 2), at(3), ahead(771.5), at(4), bend(90, 123, 1), at(5), ahead(606.3),
 at(6), bend(105, 107, 3), at(7), from(7), ahead(-1080), at(8), from(5), ahead(-280), at(9), from(4),
 ahead(-895), at(10)}},
{"PlayGround_Newmarket", {-965, -1305, 180},
{at(1), ahead(300), at(10), from(1), ahead(-2040), at(2), bend(200, -60, 2), at(3), ahead(-300), at(4),
 ahead(-300), at(5), bend(200, -60, 1), at(6), ahead(-200), at(7)}},
{"PlayGround_Newmarket", {-760, 170, 180},
{at(8), ahead(300), at(11), from(8), ahead(-600), at(9), ahead(-830), at(12)}},
{"PlayGround_Nakayama", {5, 20, 180},
{at(1), ahead(60), at(2), bend(124, 45, 1), at(3), at(26), bend(124, 68, 1), at(11), bend(124, 67, 1), at(12),
 ahead(370), at(13), bend(124, 135, 5), at(9), bend(124, 45, 5), at(10), from(3), ahead(50), at(4),
 bend(124, 135, 2), at(5), ahead(440.7), at(6), bend(124, 68, 3), at(7), bend(124, 67, 4), at(8), from(10),
 ahead(-60), at(14), from(11), ahead(-200), at(15), from(4), ahead(-220), at(16), from(5), ahead(-140), at(23),
 from(10), ahead(-220), at(24), from(7), ahead(-400), at(25), from(8), ahead(-445), at(27)}},
{"PlayGround_Nakayama", {5, 51, 180},
{at(17), ahead(60), at(18), bend(93, 180, 6), at(19), ahead(370), at(20), bend(93, 180, 7), at(21), from(19),
 ahead(-260), at(22), from(17), ahead(-450), at(28)}},
};
// clang-format on
static_assert(std::size(layouts) == land_count, "each land needs a layout");

double radians(double degrees) { return degrees * std::numbers::pi / 180; }

// Yaw 0 runs along +x with +z on the left; yaw 90 runs along -z with +x on the left. Negative
// values go back, or to the right.
Spot moved(Spot spot, double ahead, double left) {
  const double sine = std::sin(radians(spot.yaw)), cosine = std::cos(radians(spot.yaw));
  return {spot.x + ahead * cosine + left * sine, spot.z - ahead * sine + left * cosine, spot.yaw};
}

// To the millimetre, so that no device's own sine decides a race.
float rounded(double value) { return static_cast<float>(std::round(value * 1000) / 1000); }

CoursePoint point_of(const Spot& spot) { return {rounded(spot.x), 0, rounded(spot.z)}; }

void lay_out(int land, CourseMarkers& markers) {
  const Layout& layout = layouts[land - 1];
  const int outward = calendar::lands[land - 1].turn == 1 ? 1 : -1;  // clockwise courses have it on the left
  // Unrounded, and for this walk only: from takes up the exact spot, so that rounding does not add
  // up along the way, and points noted by another land cannot be reached. The numbers in the table
  // go up to 28.
  Array<Spot, 29> points;
  Spot spot = layout.start;
  for (const auto& [kind, number, metres, degrees] : layout.walk) {
    if (kind == Walk::from) spot = points[number];
    if (kind == Walk::ahead) spot = moved(spot, metres, 0);
    if (kind == Walk::aside) spot = moved(spot, 0, outward * metres);
    // Steps from the rail to the centre, turns there, and steps out again by the same radius. In
    // the first row, if outward is 1, the bend at (1060, 60) with yaw 0 has its centre at (1060,
    // -70); after the turn to 180 the spot is (1060, -200), and the 550 metres ahead lead to x =
    // 510.
    if (kind == Walk::bend) {
      spot = moved(spot, 0, -outward * metres);
      markers.centres[number] = point_of(spot);
      // fmod keeps the sign of its argument, so 360 is added for bends that turn the yaw below 0:
      // 0 - 40 becomes 320.
      spot.yaw = std::fmod(spot.yaw + outward * degrees + 360, 360);
      spot = moved(spot, 0, outward * metres);
    }
    if (kind == Walk::at) {
      // A number noted twice keeps the later spot. PlayGround_HK_HappyValley relies on it: point 3
      // begins a bend, and at the end of the walk it is moved outward by 2.15 metres while the
      // bend stays where it was.
      points[number] = spot;
      markers.points[number] = {point_of(spot), {0, rounded(spot.yaw), 0}};
    }
  }
}

}  // namespace

// Lands count from 1; a number outside the table gives an empty name.
std::string_view racecourse_scene(int land) {
  return land >= 1 && land <= land_count ? std::string_view(layouts[land - 1].scene) : "";
}

// Lands of one scene write into the same markers, so a number that two of them use has to mean the
// same place, or the later land wins. The two of PlayGround_Tokyo share centres 1 and 2: if
// outward is -1, centre 1 has z = 400 - 148 = 252 in one and 369 - 117 = 252 in the other. For a
// scene that no land names the markers are returned as they were created.
CourseMarkers course_markers(std::string_view scene) {
  CourseMarkers markers;
  for (int land = 1; land <= land_count; ++land)
    if (racecourse_scene(land) == scene) lay_out(land, markers);
  return markers;
}
