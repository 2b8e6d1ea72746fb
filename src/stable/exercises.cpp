#include "stable/exercises.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <glm/common.hpp>
#include <optional>
#include <utility>
#include <vector>

#include "core/random.h"
#include "panels/horse_looks.h"
#include "rules/horse_store.h"
#include "rules/training.h"
#include "state/frame.h"

using namespace PubF;

Exercise::Exercise(std::string_view ground, std::string_view camera, std::string_view horse, const Shot& shot)
    : ground_(find_object(ground)), horse_(ground_.find(horse)), camera_(ground_.find(camera)), shot_(shot) {
  ground_.show(true);
}

void Exercise::go_on(float since_start) {
  move(since_start);
  camera_.set_position(horse_.position());
  camera_.set_angles(
      {shot_.pitch, std::lerp(shot_.yaw_from, shot_.yaw_to, glm::smoothstep(0.0f, 8000.0f, since_start)), 0});
  camera_.move(shot_.offset);
  camera_.look_at(horse_.position() + Vec3(0, shot_.aim_at, 0));
  // The report comes to cover the right third of the picture.
  const float aside = 0.3f * camera_.field_of_view() * glm::smoothstep(1500.0f, 3500.0f, since_start);
  camera_.set_angles(camera_.angles() + Vec3(0, aside, 0));
}

namespace {

enum Gait { easy = 1, brisk = 2, flat_out = 8 };

// A horse with its rider, and the turf that it throws up
class Mount {
 public:
  explicit Mount(int lane)
      : horse_(find_object("RaceHorse" + CStr(lane))),
        model_(horse_.find("Horse_Model" + CStr(lane))),
        rider_(find_object("Ridder" + CStr(lane))),
        turf_(find_object("Grass_Particle" + CStr(lane))),
        puff_(turf_.find("Grass_PS" + CStr(lane))) {}

  Object horse() const { return horse_; }

  void show(bool on) {
    for (Object one : {horse_, rider_, turf_}) one.show(on);
  }

  void face(float yaw) {
    for (Object one : {horse_, rider_, turf_}) one.set_angles({0, yaw, 0});
  }

  void jump_off(int row, Vec3 place, Gait gait) {
    equip_horse(model_, row);
    put(place);
    const float tempo = Rnd() * 0.2f + 1.2f;
    horse_.play("HorseReady");
    rider_.play("JockeyReady");
    change_to(gait);
    horse_.set_parameter("HeadUpDown", Rnd() * 2.5f - 1);
    horse_.set_parameter("HeadLR", Rnd() * 2 - 1);
    rider_.set_parameter("RiderHeadUpDn", Rnd() * 0.5f + 2.5f);
    horse_.set_play_speed(tempo);
    rider_.set_play_speed(tempo);
  }

  void change_to(Gait gait) {
    horse_.set_parameter("HorseAction", int{gait});
    rider_.set_parameter("JockeyAction", int{gait});
  }

  void advance(float metres) {
    put(horse_.to_world({0, 0, metres}));
    until_puff_ -= gTimeElapsed;
    if (until_puff_ >= 0) return;
    until_puff_ = 500 + 1500 * uniform();
    puff_.set_scale(Vec3{uniform(), uniform(), uniform()} * 0.9f + 0.8f);
  }

 private:
  void put(Vec3 place) {
    for (Object one : {horse_, rider_, turf_}) one.set_position(place);
  }

  Object horse_, model_, rider_, turf_, puff_;
  float until_puff_ = 0;  // ms
};

// The four trainings on the race course. A pace is in ms for a metre, before a draw adds up to 5.
constexpr float usual_pace = 50;
struct Work {
  float heading;
  std::vector<Point> starts;  // x and z: of the player's horse, then of its partners
  float spurt_time, spurt_pace;
  Gait spurt_gait;
  Exercise::Shot shot;  // that keeps the partners in the picture
};
const Work& work_of(int training) {
  // clang-format off
  static const Work works[] = {
      {270, {{2186.42f, 3.31f}, {2187.1f, 5}},                               0,    0,          easy,     {14, 62, 6, {0.5f, 1, -15}}},
      {90,  {{1917.65f, 282.88f}, {1917.65f, 284.18f}, {1917.65f, 285.44f}}, 5000, usual_pace, flat_out, {-66, -30, 12, {-0.1f, -0.5f, -20}}},
      {270, {{2181.12f, 5}, {2187.1f, 5}, {2187.391f, 3.31f}},               5000, 45,         brisk,    {48, 72, 5, {1.5f, 1, -18}}},
      {270, {{2201.17f, 1.48f}, {2187.1f, 5}, {2187.1f, 3.31f}},             6000, 40,         flat_out, {-64, 70, 7, {-0.1f, 1, -18}}},
  };
  // clang-format on
  return works[training - Training::gallop];
}

// Stablemates where there are any; else the horse has to do for its own partner.
std::array<int, 3> horse_and_partners(int row) {
  const int horses = MainScrF::horse_count();
  if (horses < 3) return {row, horses, horses};
  return {row, row == 2 ? 1 : 2, row == 3 ? 1 : 3};
}

// In a trial each horse runs as it would in a race: the front runner is quickest away.
std::optional<float> trial_pace(std::string_view running_method) {
  constexpr float paces[] = {46, 48, 52, 54};
  if (running_method.empty() || running_method[0] < '1' || running_method[0] > '4') return std::nullopt;
  return paces[running_method[0] - '1'];
}

class CourseWork final : public Exercise {
 public:
  CourseWork(int training, int row, Hoofprints& hoofprints)
      : Exercise("Racecource_Prefab", "RunCamera", "RaceHorse1", work_of(training).shot),
        work_(work_of(training)),
        is_trial_(training == Training::trials),
        own_pace_(is_trial_ ? trial_pace(gHORRunningMethod[row]) : work_.spurt_pace),
        hoofprints_(hoofprints) {
    hoofprints_.clear();
    for (std::size_t lane = 0; lane < mounts_.size(); ++lane) {
      mounts_[lane].show(lane < work_.starts.size());
      if (lane >= work_.starts.size()) continue;
      mounts_[lane].face(work_.heading);
      mounts_[lane].jump_off(horse_and_partners(row)[lane], {work_.starts[lane].x, 0, work_.starts[lane].y}, easy);
    }
    if (is_trial_) ground_.find("TrialGate").play("OpenGate");
  }

 private:
  void move(float since_start) override {
    for (std::size_t lane = 0; lane < work_.starts.size(); ++lane) {
      Mount& mount = mounts_[lane];
      const bool spurts = work_.spurt_time > 0 && since_start <= work_.spurt_time && (lane == 0 || is_trial_);
      if (std::exchange(spurting_[lane], spurts) != spurts) mount.change_to(spurts ? work_.spurt_gait : easy);
      const std::optional<float> pace = spurts && lane == 0 ? own_pace_ : usual_pace;
      if (pace) mount.advance(gTimeElapsed / (Rnd() * 5 + *pace));
      hoofprints_.Draw_FootPrint(int(lane), mount.horse());
    }
  }

  const Work& work_;
  const bool is_trial_;
  const std::optional<float> own_pace_;  // while it spurts; without one it stays behind
  Hoofprints& hoofprints_;
  std::array<Mount, 3> mounts_{Mount(1), Mount(2), Mount(3)};
  std::array<bool, 3> spurting_{};
};

class HillGallop final : public Exercise {
 public:
  HillGallop(int row, Hoofprints& hoofprints)
      : Exercise("ClimbUpHill", "HillCamera", "RaceHorse4", {246, 188, 9, {0, 1, -10.5f}, 1.3f}),
        hoofprints_(hoofprints) {
    hoofprints_.clear();
    mount_.jump_off(row, {-1132.66f, 1.22f, 9.129997f}, brisk);
  }

 private:
  void move(float since_start) override {
    mount_.advance(gTimeElapsed / 60);
    if (since_start <= 3000) hoofprints_.Draw_FootPrint(0, mount_.horse());
  }

  Hoofprints& hoofprints_;
  Mount mount_{4};
};

// It strolls a few steps, stands, and begins to graze.
class Spell final : public Exercise {
  enum Move { stand, stroll, graze };

 public:
  explicit Spell(int row) : Exercise("HorseFarmRanch", "RanchCamera", "RanchHorse", {80, 100, 3, {0, 1, -10}}) {
    groom_horse(horse_.find("hpHorse"), row);
    const bool goes_left = Rnd_below(2) == 0;
    horse_.set_angles({0, goes_left ? 337.0f : 157.0f, 0});
    horse_.set_local_position({0, 0, float(Rnd_below(4) + (goes_left ? 5 : 9))});
    horse_.set_play_speed(2);
    horse_.play("PRing_HorseWalk01");
    horse_.set_parameter("RanchMove", int{stroll});
    gTrainingEatTime = float(Rnd_below(3000) + 1000);
  }

 private:
  void move(float since_start) override {
    if (horse_.state() == "PRing_HorseWalk01") {
      if (since_start >= gTrainingEatTime) horse_.set_parameter("RanchMove", int{stand});
      horse_.move({0, 0, gTimeElapsed / 3000});
    } else if (horse_.state() == "StableIdleA") {
      horse_.set_play_speed(2.5f);
      horse_.set_parameter("RanchMove", int{graze});
    }
  }

  float gTrainingEatTime = 0;
};

// In the pool and in the machine the horse keeps its place, and all else moves by itself.
class Swim final : public Exercise {
 public:
  explicit Swim(int row)
      : Exercise("SwimmingPool_Prefab", "PoolCamera", "Horse_swimming", {172, 146, 13, {0, 1.6f, -6.8f}, 1.7f}) {
    groom_horse(horse_.find("hpHorse"), row);
  }
};

class Walk final : public Exercise {
 public:
  explicit Walk(int row)
      : Exercise("WalkingMachine", "WalkerCamera", "ParadeRing_Horse_Walk01", {222, 268, 17, {0, 1, -7.4f}, 1.45f}) {
    groom_horse(horse_.find("hpHorse"), row);
    horse_.play("PRing_HorseWalk02");
  }

 private:
  // The horse keeps its place, and the ground goes by at the pace of its walk.
  void move(float since_start) override {
    constexpr float degrees_a_second = 13;
    park_.set_local_angles({0, degrees_a_second * since_start / 1000, 0});
  }

  Object park_ = ground_.find("WalkerPark");
};

}  // namespace

std::unique_ptr<Exercise> begin_exercise(int training, int row, Hoofprints& hoofprints) {
  switch (training) {
    case Training::spell: return std::make_unique<Spell>(row);
    case Training::swim: return std::make_unique<Swim>(row);
    case Training::hill: return std::make_unique<HillGallop>(row, hoofprints);
    case Training::walker: return std::make_unique<Walk>(row);
    default: return is_training(training) ? std::make_unique<CourseWork>(training, row, hoofprints) : nullptr;
  }
}
