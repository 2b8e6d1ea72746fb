#include "race/sim/placement.h"

#include <algorithm>
#include <cmath>

#include "race/sim/racecourse.h"
#include "race/sim/runners.h"
#include "race/sim/six_bends.h"
#include "state/frame.h"
#include "state/race_course.h"
#include "state/race_run.h"

using namespace RunV;

namespace {

struct Sway {
  float lean = 0, wobble = 0, turn = 0;  // degrees
  bool back = false;                     // the wobble returns
};
PerRunner<Sway> sways;

float radians(float degrees) { return degrees * gPI / 180; }
float degrees(float radians) { return radians * 180 / gPI; }

// The element of the route at a distance. Before the first one and behind the last one the course goes on as it was.
int element_at(float distance) {
  int element = 1;
  while (element < 19 && MainF::gTrackSeq[element + 2] && distance > MainF::gTrackPointDistance[element + 1]) ++element;
  return element;
}

CoursePose moved(CoursePose pose, float ahead, float up, float left) {
  const float yaw = radians(pose.angles.y), sine = std::sin(yaw), cosine = std::cos(yaw);
  pose.place.x += ahead * cosine + left * sine;
  pose.place.y += up;
  pose.place.z += left * cosine - ahead * sine;
  return pose;
}

CoursePose turned_about(CoursePose pose, const CoursePoint& centre, float yaw) {
  const float sine = std::sin(radians(yaw)), cosine = std::cos(radians(yaw));
  const float x = pose.place.x - centre.x, z = pose.place.z - centre.z;
  pose.place.x = centre.x + x * cosine + z * sine;
  pose.place.z = centre.z + z * cosine - x * sine;
  pose.angles.y += yaw;
  return pose;
}

// left: cm, below 0 on counter-clockwise courses; ahead: metres from there, along the start of the element
CoursePose pose_at(float distance, float left, float ahead) {
  using namespace MainF;
  const int element = element_at(distance);
  const CoursePose &from = gMarkers.points[gTrackSeq[element]], &to = gMarkers.points[gTrackSeq[element + 1]];
  const float begin = gTrackPointDistance[element], end = gTrackPointDistance[element + 1];
  const float part = (distance - begin) / (end - begin);
  const float up = gRacLand == six_bends::land ? RunF::CalHVActualUpDown(distance) : 0;
  const CoursePose start{{from.place.x, 0, from.place.z}, {0, from.angles.y, 0}};
  if (gTrackCenter[element] == 0) {
    const float length = std::hypot(to.place.x - from.place.x, to.place.z - from.place.z);
    return moved(start, ahead + length * part, up, left / 100);
  }
  const float angle = CalAngle(from, to) * part;
  return turned_about(moved(start, ahead, up, (left + gRoundVerAdj[element]) / 100),
                      gMarkers.centres[gTrackCenter[element]], gTrack_LeftRight == 2 ? -angle : angle);
}

float toward(float value, float target, float step) {
  return value < target ? std::min(value + step, target) : std::max(value - step, target);
}

// Out and back, once for every two bumps
void wobble(int runner) {
  auto& [lean, wobble, turn, back] = sways[runner];
  const bool outward = gRacRunLeftBoom[runner] >= 1;
  int& bumps = outward ? gRacRunLeftBoom[runner] : gRacRunRightBoom[runner];
  if (bumps < 1) {
    wobble = 0;
    return;
  }
  const float side = outward ? 1.f : -1.f;
  wobble += (back ? -side : side) * PubF::gTimeElapsed * 0.04f;
  if (back ? wobble * side >= 0 : wobble * side <= 1) return;
  wobble = back ? 0 : side;
  back = !back;
  --bumps;
}

// He turns a little toward where he moves.
void turn(int runner) {
  const float step = PubF::gTimeElapsed * 0.02f, ver = gRacRunVer[runner], hor = gRacRunHor[runner];
  float &turn = sways[runner].turn, &last_ver = gRacRunTempVer[runner], &last_hor = gRacRunTempHor[runner];
  if (last_ver != ver) {
    turn = toward(turn, last_ver > ver ? 2.f : -2.f, step);
    last_ver = ver;
  } else if (last_hor != hor) {
    turn = toward(turn, 0, step);
    last_hor = hor;
  }
}

// Turned about its z axis, and then about its new y axis
void tilt(CoursePose& pose, float about_z, float about_y) {
  const float z = radians(about_z), y = radians(about_y);
  pose.angles = {degrees(std::asin(-std::sin(y) * std::sin(z))),
                 pose.angles.y + degrees(std::atan2(std::sin(y) * std::cos(z), std::cos(y))),
                 degrees(std::atan2(std::cos(y) * std::sin(z), std::cos(z)))};
}

}  // namespace

namespace MainF {

void stand_upright() { sways.fill({}); }

CoursePose track_pose(float distance, float left) { return pose_at(distance, left, 0); }

void CalActualHorPosition_New(int lHorseNo) {
  const float distance = gRacRunHor[lHorseNo], outward = gRacRunVer[lHorseNo] + gRunHorseActualHeight / 2;
  CoursePose& pose = lHorsePos[lHorseNo];
  pose = pose_at(distance, gTrack_LeftRight == 2 ? -outward : outward, -2.15f);
  sway(lHorseNo);
  const auto& [lean, wobble, turn, back] = sways[lHorseNo];
  tilt(pose, -(lean + wobble), turn);
}

void sway(int runner) {
  const bool bend = gTrackCenter[element_at(gRacRunHor[runner])] > 0;
  float& lean = sways[runner].lean;
  lean = toward(lean, !bend ? 0 : gTrack_LeftRight == 2 ? -4.f : 4.f, PubF::gTimeElapsed * 0.01f);
  wobble(runner);
  turn(runner);
}

int front_runner() {
  int front = 1;
  for (int runner = 2; runner <= gNoofRacingHorse; ++runner)
    if (gRacRunHor[runner] > gRacRunHor[front]) front = runner;
  if (gRacRunHor[front] != 0) return front;
  for (int runner = 1; runner <= gNoofRacingHorse; ++runner)
    if (RaceF::gRAC_DrawNo[runner] == 1) return runner;
  return front;
}

CoursePoint CalAllHorsePos() {
  CoursePoint low = lHorsePos[1].place, high = low;
  for (int i = 2; i <= gNoofRacingHorse; ++i) {
    const CoursePoint& place = lHorsePos[i].place;
    low = {std::min(low.x, place.x), low.y, std::min(low.z, place.z)};
    high = {std::max(high.x, place.x), low.y, std::max(high.z, place.z)};
  }
  return {(low.x + high.x) / 2, low.y, (low.z + high.z) / 2};
}

}  // namespace MainF
