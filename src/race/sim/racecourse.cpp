/*
 * Lays the course out along one axis, in cm from the start, and tells where bends, stalls and
 * marks lie on it. Init_TrackPoint measures the parts from the scene's markers, chains them
 * backward from the finish into a route, adds the run-out and then derives the marks; each stage
 * reads arrays that an earlier one has filled. The bend queries read those shared arrays too, so
 * they hold only after it has run for the present race.
 */
#include "race/sim/racecourse.h"

#include <cmath>
#include <string>

#include "core/log.h"
#include "core/number.h"
#include "core/text.h"
#include "race/calendar/courses.h"
#include "race/sim/runners.h"
#include "race/sim/six_bends.h"
#include "race/sim/tracks.h"
#include "state/race_class.h"
#include "state/race_course.h"
#include "state/race_run.h"
#include "state/race_table.h"

using namespace RunV;
using namespace MainF;
using namespace RacecourceF;

namespace {

const tracks::Track& track() { return tracks::track_of(gRacLand); }
float finish() { return gRacDistance * 100; }

float distance(const CoursePoint& a, const CoursePoint& b) {
  const float x = a.x - b.x, y = a.y - b.y, z = a.z - b.z;
  return std::sqrt(x * x + y * y + z * z);
}

// An arc is its share of the full circle: radius 100 and a turn of 90 degrees give 157.08. The
// radius is taken at the entry marker alone, so both markers should lie equally far from the
// centre.
float bend_length(const CoursePoint& centre, const CoursePose& from, const CoursePose& to) {
  const float radius = distance(from.place, centre);
  log_line("lRadius=" + PubF::CStr(radius));
  return CalAngle(from, to) / 360 * (2 * radius * gPI);
}

void measure_parts() {
  gPart_Distance.fill(0);
  gPart_Center.fill(0);
  if (gRacLand == six_bends::land) {
    for (int part = 1; part <= 13; ++part) {
      gPart_Distance[part] = six_bends::parts[part].length;
      gPart_Center[part] = six_bends::parts[part].centre;
    }
  }
  for (const auto& [part, next, centre] : track().parts) {
    const CoursePose &from = gMarkers.points[part], &to = gMarkers.points[next];
    gPart_Center[part] = centre;
    // A part without a centre is straight and gets the direct line between its markers; the factor
    // 100 turns the markers' metres into cm.
    gPart_Distance[part] =
        (centre ? bend_length(gMarkers.centres[centre], from, to) : distance(from.place, to.place)) * 100;
  }
  if (gRacLand == land::nakayama_dirt) gPart_Distance[28] += 5000;
}

// The parts that lead to the finish, the last of which begins there.
void lay_route(std::initializer_list<int> parts) {
  const bool six_bends_course = gRacLand == six_bends::land;
  int last = 0, bend = 0;
  for (const int part : parts) {
    gTrackSeq[++last] = part;
    gTrackCenter[last] = gPart_Center[part];
  }
  gTrackPointDistance[last] = finish();
  // Each part begins where the next one does, less its own length: with the finish at 120000, a
  // part of 30000 before it begins at 90000. Bends are thus numbered from the finish back, bend 1
  // being the last.
  for (int e = last - 1; e >= 1; --e) {
    const int part = gTrackSeq[e];
    const float end = gTrackPointDistance[e + 1];
    float length = gPart_Distance[part];
    if (six_bends_course && part == 2 && e < last - 1) length += gPart_Distance[1];  // past the post as well
    if (six_bends_course && part == 3) gRoundVerAdj[e] = -215;
    gTrackPointDistance[e] = length > 0 ? end - length : 0;
    if (six_bends_course || gPart_Center[part] == 0) continue;  // that course knows its own bends
    gRacRoundStart[++bend] = gTrackPointDistance[e];
    gRacRoundEnd[bend] = end;
    gRacRoundLength[bend] = length;
  }
}

// What runners pass behind the finish, as far as there is room.
void lay_run_out() {
  int element = 1;
  while (element <= 20 && gTrackSeq[element]) ++element;
  for (const int part : track().run_out) {
    if (element > 20) return;
    gTrackSeq[element] = part;
    gTrackCenter[element] = gPart_Center[part];
    gTrackPointDistance[element] = gTrackPointDistance[element - 1] + gPart_Distance[gTrackSeq[element - 1]];
    ++element;
  }
}

// The zeros are needed as end marks: lay_run_out looks for the first empty element, and bend_at
// stops at the first bend without length.
void lay_track() {
  gTrackSeq.fill(0);
  gTrackCenter.fill(0);
  gTrackPointDistance.fill(0);
  gRoundVerAdj.fill(0);
  gRacRoundStart.fill(0);
  gRacRoundEnd.fill(0);
  gRacRoundLength.fill(0);
  int metres = to_int(gRacDistance);
  if (gRacLand == land::ascot && metres == 1600 && gRacClass == RaceClass::g1)
    metres = 1400;  // the straight mile begins where that does
  // Nothing stops at the first match; a second route covering the same distance would be laid over
  // the first.
  for (const tracks::Route& route : tracks::routes)
    if (route.land == gRacLand && route.covers(metres)) lay_route(route.parts);
  lay_run_out();
}

float place_of(const tracks::Mark& mark) {
  float length = 0;
  for (const int part : mark.parts) length += gPart_Distance[part];
  return finish() - mark.distance - length;
}

void set_marks() {
  for (int i = 1; i <= 10; ++i) {
    gRacFirstDistance[i] = static_cast<float>(i * 10000);
    gRacLastDistance[i] = finish() - static_cast<float>(i * 10000);
  }
  gRacRunDistance[1] = gRacFirstDistance[2];
  gRacRunDistance[2] = gRacFirstDistance[gRacLand == land::flemington ? 5 : 4];
  gRacRunDistance[3] = place_of(track().last_bend);
  gRacRunDistance[4] = place_of(track().home_straight);
  if (gRacLand == six_bends::land) {
    // prepare fills the tables that the next two calls read; both marks replace those worked out
    // above.
    six_bends::prepare();
    gRacRunDistance[3] = six_bends::last_bend();
    gRacRunDistance[4] = six_bends::home_straight();
  }
  gRacControlLFEnd = gRacRunDistance[4];
  gRacControlLFStart = gRacRunDistance[4] - (gRacLand == land::longchamp ? 4000 : 12000);
}

}  // namespace

void MainF::Init_TrackPoint(const CourseMarkers& markers) {
  gMarkers = markers;
  gTrack_LeftRight = RaceCardF::gCur_RaceLeftRightTurn;
  measure_parts();
  lay_track();
  set_marks();
}

// With rising angles, 350 to 20 is 360 - 350 + 20 = 30; the other way, 20 to 350 is 30 as well.
// Both angles must lie within one turn, from 0 to 360.
float MainF::CalAngle(const CoursePose& lStart, const CoursePose& lEnd) {
  const float from = lStart.angles.y, to = lEnd.angles.y;
  if (gTrack_LeftRight == 1) return from < to ? to - from : 360 - from + to;
  return from < to ? from + (360 - to) : from - to;
}

bool RacecourceF::CheckStraight(int lRegion, int lRacNo) { return RaceF::gRaceTurnRoundLevel[lRegion][lRacNo] == 0; }

// Both ends count, so on a border shared by two bends the one nearer the finish is returned.
int RacecourceF::bend_at(float distance) {
  for (int bend = 1; bend <= 10 && gRacRoundLength[bend] > 0; ++bend)
    if (gRacRoundStart[bend] <= distance && distance <= gRacRoundEnd[bend]) return bend;
  return 0;
}

bool RacecourceF::CheckisRound(int lHorseNo) {
  const float at = gRacRunHor[lHorseNo];
  return (gRacLand == six_bends::land ? RunF::CheckisRound_HV(at) : bend_at(at)) > 0;
}

float RacecourceF::stall_from_rail(int stall) {
  const auto [width, first, before_gap, gap] = track().stalls;
  int rail = first;
  if (gRacLand == land::sha_tin && gRacDistance == 1000) rail += 1200;
  if (gRacLand == land::flemington && gRacDistance <= 1200) rail += 400;
  // With width 100, first 200 and a gap of 150 after stall 12, stall 13 stands at 1300 + 200 + 150
  // = 1650.
  return static_cast<float>(width * stall + rail + (gap && stall > before_gap ? gap : 0));
}

void RacecourceF::Init_HorseStartPos() {
  for (int i = 1; i <= gNoofRacingHorse; ++i) {
    gRacRunHor[i] = 0;
    gRacRunVer[i] = stall_from_rail(gRacRunStandNo[i]);
  }
}

// A positive mark counts from the start, a negative one from the finish, and 0 leaves the gate
// standing: -20000 in a race of 2400 m means 220000.
bool RacecourceF::SetGateHide() {
  const auto [long_race, in_long_race, in_short_race] = track().gate_end;
  const float mark = gRacDistance >= static_cast<float>(long_race) ? in_long_race : in_short_race;
  const float leader = gRacRunHor[gRacRunSortHor[1]];
  return gGateOpen && mark != 0 && leader > (mark > 0 ? mark : finish() + mark);
}
