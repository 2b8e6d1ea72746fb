#include "race/scene/course_objects.h"

#include <algorithm>
#include <cmath>
#include <initializer_list>

#include "core/text.h"
#include "race/sim/racecourse.h"

using namespace RunV;
using namespace MainF;
using namespace marks;

namespace {

bool land_is(std::initializer_list<int> lands) { return std::ranges::count(lands, gRacLand) > 0; }
bool never() { return false; }

// Pieces of rail that close a chute or a crossing. Those that no row names stand.
struct Rail {
  int land;
  const char* name;
  Races stands_in;
};
constexpr Rail rails[] = {
    {1, "PlayGround_HK_SaiTin_Track/Lugger_W_Race1000", over<1000>},
    {1, "PlayGround_HK_SaiTin_Track/Lugger_W_Race1800", over<1600, 1800>},
    {4, "TokyoAllFence_Prefab/FenceMoving_G1800m", over<1800>},
    {4, "TokyoAllFence_Prefab/FenceMoving_G2000m", over<2000>},
    {4, "TokyoAllFence_Prefab/FencMoving_M1600m", over<1600, 2000>},
    {5, "TokyoAllFence_Prefab/FenceMoving_NormalA", not_over<1600>},
    {5, "TokyoAllFence_Prefab/FenceMoving_NormalB", not_over<1600>},
    {5, "TokyoAllFence_Prefab/FenceMoving_G1800m", never},
    {5, "TokyoAllFence_Prefab/FenceMoving_G2000m", never},
    {5, "TokyoAllFence_Prefab/FencMoving_M1600m", over<1600>},
    {5, "TokyoPlayground_Prefab_20180827/Endpoint01", never},
    {6, "HideLugger1", over<2000>},
    {6, "HideLugger2", over<1500>},
    {7, "ChurchillDowns_Prefab/ChurchillDonw_Building/CD_EndPoint", never},
    {9, "LongchampRacecourse_Prefab/LongchampRacecourse_Building/LCFenceGroup_S1400_Block", over<1400>},
    {10, "HideLugger_Grass", [] { return at_least<1600>() && !longer_than<2000>(); }},
    {12, "HideLugger1", over<1000, 1200, 3200>},
    {13, "Ascot_Playground_Prefab/Hide_Fence", straight_course},
    {13, "HideLugger1600_C7", round_mile},
    {13, "HideLugger2410", not_over<2410>},
    {15, "NM_Playground_Prefab/HideLugger", over<1600>},
    {15, "NM_Playground_Prefab/HideLugger1", at_least<2000>},
    {16, "HideLugger1200", over<1200, 3000>},
    {16, "HideLugger1400_1", over<1400>},
    {16, "HideLugger1400_2", not_over<1400>},
    {16, "HideLugger2000", over<2000, 2200>},
    {16, "HideLuggerOutSide1", not_over<1400, 1800, 2000>},
    {16, "HideLuggerOutSide2", not_over<1200, 1400, 1800, 2000, 2400, 2500>},
    {16, "HideLuggerOutSide3", not_over<1200, 1400, 1800, 2000, 2200, 2400, 2500, 2600, 3000>},
    {16, "HideLuggerInSide1", not_over<1200, 1600, 2200, 2600, 3000, 3200>},
    {16, "HideLuggerDirt1", never},
    {17, "HideLuggerDirt1", over<1200>},
    {17, "HideLuggerDirt2", not_over<1200>},
    {17, "HideLuggerOutSide2", not_over<1200>},
    {17, "HideLuggerInSide1", not_over<1200>},
};

// Those that are moved during the race, before the field comes round to them
struct MovedRail {
  int land;
  const char* name;
  Races moved_in;
  Mark at;
  bool stands = false;
};
constexpr MovedRail moved_rails[] = {
    {12, "HideLugger1", over<3200>, start(1500)},          {16, "HideLugger1200", over<3000>, start(800)},
    {16, "HideLugger2000", over<2000, 2200>, start(600)},  {16, "HideLuggerOutSide1", over<2400, 2500>, start(800)},
    {16, "HideLuggerOutSide1", over<3200>, finish(-2000)}, {16, "HideLuggerOutSide2", over<3200>, finish(-2000)},
    {16, "HideLuggerOutSide3", over<3200>, finish(-2000)}, {16, "HideLuggerInSide1", over<3200>, finish(-2000), true},
};

const CoursePose& track_point(int element) { return gMarkers.points[gTrackSeq[element]]; }
Vec3 vec3(const CoursePoint& point) { return {point.x, point.y, point.z}; }

float length_of(int element) {
  const CoursePoint &from = track_point(element).place, &to = track_point(element + 1).place;
  return std::hypot(to.x - from.x, to.y - from.y, to.z - from.z);
}

// The gate is measured from its seventh stall.
Object SetGatePos() {
  Object gate = find_object(gRacLand == 14 ? "PlayGround_HK_StartPointGate_long" : "PlayGround_HK_StartPointGate");
  const float from_rail = RacecourceF::stall_from_rail(7) + gRunHorseActualHeight / 2;
  const auto& [place, angles] = track_point(1);
  gate.set_position(vec3(place));
  gate.set_angles(vec3(angles));
  gate.move(vec3(RacecourceF::setGateStartPos(length_of(1), gTrack_LeftRight == 2 ? -from_rail : from_rail)));
  const bool lies_down = gRacLand <= 5 || gRacLand >= 14, faces_back = land_is({4, 5, 9, 16, 17});
  gate.set_angles({lies_down ? 270 : 0, angles.y + (faces_back ? 180.0f : 0), 0});
  gate.play("idle");
  return gate;
}

// Its middle lies so many metres from the rail.
void lay_line(Object line, float distance, float middle) {
  for (int element = 1; element <= 19 && gTrackSeq[element + 1]; ++element) {
    const float begin = gTrackPointDistance[element], end = gTrackPointDistance[element + 1];
    if (distance < begin || distance > end || end == begin) continue;
    const auto& [place, angles] = track_point(element);
    line.set_position({place.x, 0.2f, place.z});
    line.set_angles(vec3(angles) - Vec3(90, 0, 0));
    line.move({length_of(element) * (distance - begin) / (end - begin), gTrack_LeftRight == 2 ? middle : -middle, 0});
  }
}

void Prepare_winning_post() {
  const bool international = gRacINT == 1;
  const bool replaced = land_is({4, 5, 6, 9, 10, 11, 16, 17});
  if (international && replaced) find_object("winning_post/winning_post_base").show(false);
  if (international) return;
  if (land_is({1, 3})) find_object("winning_Post").show(false);
  if (land_is({7, 8}) || replaced) find_object("winning_post/winning_post_INT").show(false);
}

}  // namespace

CourseObjects::CourseObjects() : gate_(SetGatePos()) {
  Prepare_FinalLine();
  Prepare_winning_post();
  Prepare_HideLugger();
}

// The top class counts down the home straight.
void CourseObjects::Prepare_FinalLine() {
  for (int metres = 0; metres <= 500; metres += 100) {
    Object line = find_object("Final_Line_Prefab/Line_" + (metres ? PubF::CStr(metres) + "m" : "Finish"));
    line.show(false);
    const float distance = finish(float(-metres)).distance();
    if (metres > 0 && (gRacClass <= 7 || (metres > 200 && distance <= gRacRunDistance[4]))) continue;
    lay_line(line, distance, metres ? 11 : 27);
    lines_.push_back(line);
    changes_.push_back({finish(-800), line, true});
  }
}

void CourseObjects::Prepare_HideLugger() {
  for (const Rail& rail : rails)
    if (rail.land == gRacLand) find_object(rail.name).show(rail.stands_in());
  for (const MovedRail& rail : moved_rails)
    if (rail.land == gRacLand && rail.moved_in()) changes_.push_back({rail.at, find_object(rail.name), rail.stands});
}

void CourseObjects::follow_leader() {
  if (!lGateHide) {
    lGateHide = RacecourceF::SetGateHide();
    if (lGateHide) gate_.destroy();
  }
  std::erase_if(changes_, [](Change change) {
    if (!change.at.passed_by_leader()) return false;
    change.object.show(change.shown);
    return true;
  });
}
