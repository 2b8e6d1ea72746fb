// A phone for tests: it runs the game frame by frame with a clock that the test moves, taps where a player taps, and
// reads what a player sees. Places are on the design space of 1280 x 720, whatever the size of the screen.
#pragma once
#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <functional>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>

#include "core/date.h"
#include "core/log.h"
#include "engine/engine.h"
#include "engine/gui/recording.h"
#include "engine/pictures/image_file.h"
#include "engine/platform/device.h"
#include "engine/platform/pointer.h"
#include "engine/scene.h"
#include "state/frame.h"
#include "tests/support/scratch_folder.h"

class Phone {
 public:
  // Records what is drawn; with EngineOptions::offscreen it draws as well.
  explicit Phone(EngineOptions options = {.output = EngineOptions::recorded, .sound = false, .first_scene = ""})
      : width_(float(options.width)), height_(float(options.height)) {
    if (options.data_folder.empty()) options.data_folder = own_folder_.emplace().path.string();
    options.record = true;
    Pointer::reaction_time = 0;  // a test knows what will come
    set_device_clock([] { return now; });
    if (!Engine::start(options)) throw std::runtime_error("the engine does not start: " + logged().back());
    PubF::gScreenRect = {0, 0, width_, height_};
  }
  ~Phone() {
    Engine::stop();
    set_device_clock(nullptr);
  }
  Phone(const Phone&) = delete;
  Phone& operator=(const Phone&) = delete;

  static inline const float players_reaction_time = Pointer::reaction_time;  // as the game knows it
  static inline Time now = std::chrono::local_days{std::chrono::year{2024} / 5 / 20} + std::chrono::hours{12};

  bool draws_every_frame = true;  // or only those that are saved
  std::function<void()> after_frame;

  void frame(float seconds = 0.02f) {
    now += std::chrono::milliseconds(std::lround(seconds * 1000));
    draws_every_frame ? Engine::frame(seconds) : Engine::frame_unseen(seconds);
    if (after_frame) after_frame();
  }
  void run(float seconds) {
    for (float left = seconds; left > 0.0001f; left -= 0.02f) frame(std::min(left, 0.02f));
  }

  // Puts a screen up without a scene of the game; it lives until the next one, or as long as the phone.
  template <class Shown, class... Arguments>
  Shown& show(Arguments&&... arguments) {
    auto screen = std::make_unique<Shown>(std::forward<Arguments>(arguments)...);
    Shown& shown = *screen;
    waiting = std::move(screen);
    load_scene(SceneRow{"Test", [] { return std::move(waiting); }, nullptr});
    frame(0);
    return shown;
  }
  void show(std::function<void()> gui) { show<Drawing>(std::move(gui)); }  // called twice a frame

  void press(float x, float y) {
    Pointer::press(on_screen(x, y));
    frame();
  }
  void move(float x, float y) {
    Pointer::move(on_screen(x, y));
    frame();
  }
  void release() {
    Pointer::release();
    frame();
  }
  void tap(float x, float y) {
    press(x, y);
    release();
  }
  void tap(const Drawn* drawn) {  // what find_text or find_picture found
    if (!drawn) throw std::runtime_error("there is nothing to tap");
    const Rect place = drawn->place;
    Pointer::press({place.x + place.width / 2, place.y + place.height / 2});
    frame();
    release();
  }
  void drag(Point from, Point to, int steps = 5) {
    press(from.x, from.y);
    for (int i = 1; i <= steps; ++i) {
      const float part = float(i) / float(steps);
      move(from.x + (to.x - from.x) * part, from.y + (to.y - from.y) * part);
    }
    release();
  }
  void type(const char* text) {  // into the field that was tapped; "\b" deletes
    Pointer::type(text);
    frame();
  }
  void press_back() {
    Pointer::press_back();
    frame();
  }

  const Drawn* text(std::string_view part) const { return Recording::find_text(part); }
  const Drawn* picture(std::string_view name) const { return Recording::find_picture(name); }

  // A frame as the player sees it; for a phone that draws off screen.
  void save(const std::string& png) {
    Device::capture_screen(std::filesystem::absolute(png).string());
    Engine::frame(0);
  }
  Pixels look() {
    save(Device::data_folder() + "/look.png");
    return read_pixels(Device::load_file("look.png"));
  }

 private:
  struct Drawing : Component {
    explicit Drawing(std::function<void()> gui) : draw(std::move(gui)) {}
    void gui() override { draw(); }
    std::function<void()> draw;
  };
  static inline std::unique_ptr<Component> waiting;

  Point on_screen(float x, float y) const { return {x * width_ / 1280, y * height_ / 720}; }

  float width_, height_;
  std::optional<ScratchFolder> own_folder_;
};
