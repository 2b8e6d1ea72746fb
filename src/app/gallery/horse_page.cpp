// Horses with their jockeys gallop round a turf oval, and the camera goes with them.
#include <array>
#include <cmath>
#include <future>
#include <numbers>
#include <string>

#include "content/models/horse.h"
#include "content/models/rider.h"
#include "content/scenes/gallery_course.h"
#include "engine/engine.h"
#include "engine/object.h"
#include "ui/coats.h"
#include "ui/silks.h"

namespace {

constexpr float speed = 15.5f, stride_speed = 13.8f;  // metres a second; that of the clip

struct Runner {
  int coat, hair;
  float ahead, out;  // metres, of the first and from the rail
  RaceDress dress;
  Silks silks;
};
const std::array runners{
    Runner{1, 1, 0, 2.6f, {.number = 7, .reins = 1}, {{2, 15, 1}, {3, 25, 26}, {2, 25, 26}}},
    Runner{8, 6, -2.6f, 4.6f, {.number = 3, .reins = 20}, {{3, 24, 26}, {9, 24, 1}, {5, 1, 24}}},
    Runner{11, 1, -5.2f, 2.4f, {.number = 12, .reins = 1}, {{4, 18, 1}, {1, 18, 1}, {6, 18, 1}}},
};

void dress(Object horse, Object jockey, const Runner& runner) {
  static std::array<OwnPicture, 2 * runners.size()> pictures;
  OwnPicture* const own = &pictures[std::size_t(&runner - runners.data()) * 2];
  own[0] = PubF::Prepare_HorseTexture(runner.coat, runner.dress);
  own[1] = PubF::Prepare_UserShirtTexture(runner.silks);
  horse.set_texture(own[0]);
  horse.set_texture(load_picture("IR_HorseHair" + std::to_string(runner.hair)), 1);
  jockey.set_texture(own[1]);
}

}  // namespace

void build_horse_page() {
  const auto models = std::async(std::launch::async, [] { race_horse(), jockey_model(); });  // meanwhile
  build_gallery_course();
  for (std::size_t i = 0; i < runners.size(); ++i) {
    const std::string number = std::to_string(i + 1);
    Object horse = scene_root().add("RaceHorse" + number, &race_horse());
    Object jockey = scene_root().add("Ridder" + number, &jockey_model());
    dress(horse, jockey, runners[i]);
    horse.play("RaceHsAddSp01");
    jockey.play("RidAddSp01");
    for (Object one : {horse, jockey}) one.set_play_speed(speed / stride_speed * (1 + 0.012f * float(i)));
  }
  find_object("Main Camera").set_field_of_view(35);
}

void draw_horse_page() {
  const auto time = float(std::fmod(Engine::run_time(), 1000));
  for (std::size_t i = 0; i < runners.size(); ++i) {
    const OnCourse spot = on_course(speed * time + runners[i].ahead, runners[i].out);
    for (const char* const name : {"RaceHorse", "Ridder"}) {
      Object one = find_object(name + std::to_string(i + 1));
      one.set_position(spot.place);
      one.set_angles({0, spot.yaw, 0});
    }
  }
  // From within the course in the home straight, so that the grandstand shows, and from without on the other side.
  const float lap = speed * time / course_length * 2 * std::numbers::pi_v<float>;
  const float turn = -1.2f * std::cos(lap);
  const Object first = find_object("RaceHorse1");
  Object camera = find_object("Main Camera");
  const float height = 2.4f + 0.7f * std::cos(lap);  // over the rail from within
  camera.set_position(first.to_world({9.5f * std::sin(turn), height, 9.5f * std::cos(turn)}));
  camera.look_at(first.to_world({0.3f, 1.25f, -0.3f}));
}
