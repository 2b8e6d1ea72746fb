// The racecourses from above, as their races run: the way of each from its start to behind the post. A tap shows the
// next one.
#include <algorithm>
#include <array>
#include <cmath>
#include <string>
#include <vector>

#include "core/text.h"
#include "engine/gui/gui.h"
#include "engine/platform/device.h"
#include "engine/platform/pointer.h"
#include "gallery/pages.h"
#include "race/calendar/courses.h"
#include "race/sim/layouts.h"
#include "race/sim/placement.h"
#include "race/sim/racecourse.h"
#include "state/race_card.h"
#include "state/race_course.h"

namespace {

constexpr int width = 1040, height = 680;  // of the map, beside the list of pages

struct Mark {
  CoursePoint place;
  std::string text;
};

// Metres on the ground to pixels of the map
struct Map {
  // The limits start inside out, so the first point included sets all four. Until then scale() and
  // place() give nothing of use.
  float left = 1e9f, right = -1e9f, bottom = 1e9f, top = -1e9f;

  void include(const CoursePoint& point) {
    left = std::min(left, point.x - 90);
    right = std::max(right, point.x + 90);
    bottom = std::min(bottom, point.z - 90);
    top = std::max(top, point.z + 90);
  }
  // The smaller of the two ratios, so that the course fits both ways and keeps its shape. Bounds
  // of 2000 by 1000 metres give 0.52 and 0.68, and the map takes 0.52 pixels to the metre.
  float scale() const { return std::min(width / (right - left), height / (top - bottom)); }
  // Puts the middle of the bounds in the middle of the map. Pixel rows count downward, so a
  // greater z has to give a smaller y.
  Point place(const CoursePoint& point) const {
    return {width / 2.f + (point.x - (left + right) / 2) * scale(),
            height / 2.f - (point.z - (bottom + top) / 2) * scale()};
  }
};

using Paint = std::array<std::uint8_t, 3>;

// Paints a square of three by three pixels. What falls outside the map is left out, as it would
// land in another row or beyond the buffer. Only three of the four bytes are written, so alpha
// keeps its 255.
void dot(Pixels& pixels, Point at, const Paint& paint) {
  for (int y = int(at.y) - 1; y <= int(at.y) + 1; ++y)
    for (int x = int(at.x) - 1; x <= int(at.x) + 1; ++x) {
      if (x < 0 || y < 0 || x >= width || y >= height) continue;
      std::copy(paint.begin(), paint.end(), pixels.rgba.begin() + (y * width + x) * 4);
    }
}

// Writes to the state that the game's own races use. point_at names no land or distance: it
// answers for the track laid last, so this must come before it. Lands count from 1, and the table
// from 0.
void lay_track(int land, int distance, const CourseMarkers& markers) {
  RunV::gRacLand = land;
  RunV::gRacDistance = float(distance);
  RunV::gRacClass = 7;
  RaceCardF::gCur_RaceLeftRightTurn = calendar::lands[land - 1].turn;
  MainF::Init_TrackPoint(markers);
}

// A point of the course, so many metres outward of the rail
CoursePoint point_at(float metres, float outward) {
  // The track is measured in centimetres. The sign follows the direction of the turn, so that a
  // positive outward leads away from the rail on left and right turns alike.
  return MainF::track_pose(metres * 100, (MainF::gTrack_LeftRight == 1 ? 100.f : -100.f) * outward).place;
}

struct Course {
  std::string_view scene;
  Texture picture;
  std::vector<Mark> marks;
};

// Lays the track of each race before it calls the action, so the action can use point_at for that
// race. Routes with distance 0 are empty places in the table and are skipped.
template <class Action>
void for_each_race(std::string_view scene, Action action) {
  const CourseMarkers markers = course_markers(scene);
  for (int land = 1; land <= land_count; ++land) {
    if (racecourse_scene(land) != scene) continue;
    for (const calendar::Route& route : calendar::lands[land - 1].routes) {
      if (!route.distance) continue;
      lay_track(land, route.distance, markers);
      action(land, float(route.distance));
    }
  }
}

// Goes over the races three times. The bounds come first, because no dot can be placed before the
// scale is known. Then comes the ground of all races, and last the rails, starts and posts, or the
// ground of a later race would cover the marks of an earlier one.
Course draw_course(std::string_view scene) {
  constexpr Paint turf{60, 140, 60}, dirt{165, 120, 75}, rail{240, 240, 240}, start{230, 40, 40}, post{250, 220, 40};
  Map map;
  for_each_race(scene, [&](int, float distance) {
    for (float at = 0; at < distance + 150; at += 25) map.include(point_at(at, 27));
  });
  Pixels pixels{width, height, {}};
  for (int i = 0; i < width * height; ++i) pixels.rgba.insert(pixels.rgba.end(), {30, 60, 35, 255});
  Course course{scene, {}, {}};
  // Two pixels from dot to dot, while a dot is three wide, so that neighbours overlap and leave no
  // gaps. At 0.52 pixels to the metre that is about 3.8 metres.
  const float dots = 2 / map.scale();  // metres from dot to dot
  const auto across = [&](float at, const Paint& paint) {
    for (float outward = 0; outward <= 27; outward += dots) dot(pixels, map.place(point_at(at, outward)), paint);
  };
  for_each_race(scene, [&](int land, float distance) {
    for (float at = 0; at < distance + 150; at += dots) {
      for (float outward = 1; outward < 27; outward += dots)
        dot(pixels, map.place(point_at(at, outward)), calendar::lands[land - 1].ground == 1 ? turf : dirt);
    }
  });
  for_each_race(scene, [&](int land, float distance) {
    for (float at = 0; at < distance + 150; at += dots) dot(pixels, map.place(point_at(at, 0)), rail);
    across(0, start);
    across(distance, post);
    // Still in metres here, 45 outward and so clear of the track, which is painted to 27.
    course.marks.push_back({point_at(0, 45), PubF::CStr(land) + ": " + PubF::CStr(distance)});
  });
  // From here on the marks hold pixels of the map, with the row in y, as draw_courses_page reads
  // them.
  for (Mark& mark : course.marks) {
    const Point place = map.place(mark.place);
    mark.place = {place.x, place.y, 0};
  }
  course.picture = make_picture("course", pixels);
  return course;
}

// Lands that share a scene share one picture, and the lowest number stands for them all. Land 1
// has none before it and so is always a first, which lets the search in draw_courses_page end.
bool is_first_of_its_scene(int land) {
  for (int other = 1; other < land; ++other)
    if (racecourse_scene(other) == racecourse_scene(land)) return false;
  return true;
}

}  // namespace

void draw_courses_page() {
  static int land = 1;
  static Course course = draw_course(racecourse_scene(land));
  const Point screen = Device::screen_size();
  if (Gui::takes_input() && Pointer::lifted() && Pointer::place().x > screen.x * 220 / 1280) {
    // Goes from the last land back to 1: with 17 lands, 17 % 17 + 1 is 1.
    do land = land % land_count + 1;
    while (!is_first_of_its_scene(land));
    // The course holds a plain Texture, so the old picture is given back by hand before its handle
    // is overwritten.
    release_picture(course.picture);
    course = draw_course(racecourse_scene(land));
  }
  Gui::scale(screen.x / 1280, screen.y / 720);
  Gui::color = {};
  Gui::picture({220, 30, width, height}, course.picture);
  Gui::label({230, 2, 800, 26}, course.scene, {.size = 20});
  for (const auto& [place, text] : course.marks)
    Gui::label({220 + place.x - 40, 30 + place.y - 10, 80, 20}, text, {.size = 13, .anchor = Gui::Anchor::middle});
}
