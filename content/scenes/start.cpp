#include "content/scenes/start.h"

#include <array>
#include <cmath>
#include <future>
#include <numbers>
#include <string>

#include "content/models/horse.h"
#include "content/models/rider.h"
#include "content/scenes/gallery_course.h"
#include "engine/world/object.h"
#include "ui/widgets/coats.h"
#include "ui/widgets/silks.h"

namespace {

constexpr float speed = 15.5f, stride_speed = 13.8f;  // metres a second; that of the clip

struct Runner {
  int coat, mane;
  float behind, out;  // metres, of the leader and from the rail
  RaceDress dress;
  Silks silks;
};
const std::array runners{
    Runner{1, 1, 0, 9.0f, {.number = 7, .reins = 1}, {{2, 15, 1}, {3, 25, 26}, {2, 25, 26}}},
    Runner{8, 6, 1.9f, 10.7f, {.number = 3, .reins = 20}, {{3, 24, 26}, {9, 24, 1}, {5, 1, 24}}},
    Runner{11, 1, 3.6f, 7.7f, {.number = 12, .reins = 1}, {{4, 18, 1}, {1, 18, 1}, {6, 18, 1}}},
    Runner{5, 1, 5.2f, 9.7f, {.number = 5, .reins = 1}, {{2, 9, 1}, {2, 9, 1}, {2, 1, 9}}},
};
struct Pair {
  Object horse, jockey;
};
std::array<Pair, runners.size()> pairs;

auto& pictures() {
  static std::array<OwnPicture, 2 * runners.size()> coats_and_silks;
  return coats_and_silks;
}

void light_the_evening() {
  set_sky(Sky::sunny2);
  set_ambient({1.15f, 1.05f, 1.1f, 1}, {1.0f, 0.86f, 0.72f, 1}, {0.7f, 0.66f, 0.45f, 1});
  set_fog({1.0f, 0.80f, 0.58f, 1}, 60, 900);
  Object sun = find_object("Sun");
  sun.set_angles({27, 65, 0});
  sun.make_sun({1.7f, 1.3f, 0.85f, 1});
}

}  // namespace

void build_gallop() {
  const auto models = std::async(std::launch::async, [] { race_horse(), jockey_model(); });  // meanwhile
  build_gallery_course();
  for (std::size_t i = 0; i < runners.size(); ++i) {
    const Runner& runner = runners[i];
    auto& [horse, jockey] = pairs[i];
    horse = scene_root().add("Horse", &race_horse());
    jockey = scene_root().add("Jockey", &jockey_model());
    horse.set_texture(pictures()[2 * i] = PubF::Prepare_HorseTexture(runner.coat, runner.dress));
    horse.set_texture(load_picture("IR_HorseHair" + std::to_string(runner.mane)), 1);
    jockey.set_texture(pictures()[2 * i + 1] = PubF::Prepare_UserShirtTexture(runner.silks));
    horse.play("RaceHsAddSp01");
    jockey.play("RidAddSp01");
    for (Object one : {horse, jockey}) one.set_play_speed(speed / stride_speed * (1 + 0.013f * float(i)));
  }
  find_object("Main Camera").set_field_of_view(31);
}

void forget_gallop() { pictures() = {}; }

void build_start_scene() {
  build_gallop();
  light_the_evening();
}

void move_gallop(double time) {
  const auto now = float(std::fmod(time, 3600)) - 3;  // the first seconds lead past the grandstand
  for (std::size_t i = 0; i < runners.size(); ++i) {
    // They gain on each other and fall back, each in his own time.
    const float gains = 0.5f * std::sin(now * (0.21f + 0.07f * float(i)) + float(i));
    const OnCourse spot = on_course(speed * now - runners[i].behind + gains, runners[i].out);
    for (Object one : {pairs[i].horse, pairs[i].jockey}) {
      one.set_position(spot.place);
      one.set_angles({0, spot.yaw, 0});
    }
  }
  // From within the course in the home straight, so that the grandstand shows, and from without on the other side.
  // The camera stays between the rails, which would cut the legs.
  const float lap = std::cos(speed * now / course_length * 2 * std::numbers::pi_v<float>), turn = -1.0f * lap;
  const Object leader = pairs[0].horse;
  Object camera = find_object("Main Camera");
  camera.set_position(leader.to_world({9.5f * std::sin(turn), 1.9f + 0.6f * lap, 9.5f * std::cos(turn) - 1}));
  camera.look_at(leader.to_world({0.2f, 1.45f, -1.5f}));
}
