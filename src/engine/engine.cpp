#include "engine/engine.h"

#include <GLES3/gl3.h>
#include <SDL.h>

#include <algorithm>
#include <chrono>
#include <filesystem>
#include <memory>
#include <optional>
#include <thread>

#include "core/log.h"
#include "engine/gui/canvas.h"
#include "engine/gui/gui.h"
#include "engine/gui/letters.h"
#include "engine/gui/recording.h"
#include "engine/pictures/image_file.h"
#include "engine/pictures/pictures.h"
#include "engine/pictures/web_picture.h"
#include "engine/platform/device.h"
#include "engine/platform/memory.h"
#include "engine/platform/pointer.h"
#include "engine/platform/preferences.h"
#include "engine/platform/sound.h"
#include "engine/platform/window.h"
#include "engine/scene.h"
#include "engine/world/world.h"

namespace {

using Clock = std::chrono::steady_clock;

bool running = false;
EngineOptions::Output drawn_to = EngineOptions::recorded;
std::optional<Clock::time_point> frame_began;

bool closed = false, in_background = false;
bool new_scene = false;  // in this frame

std::string default_data_folder() {
  const std::unique_ptr<char, decltype(&SDL_free)> folder(SDL_GetPrefPath("", "racing"), SDL_free);
  return folder ? folder.get() : ".";
}

// Beside the program, or beside its folder, as in the build.
std::string default_content_folder() {
  const std::unique_ptr<char, decltype(&SDL_free)> folder(SDL_GetBasePath(), SDL_free);
  const std::string own = folder ? folder.get() : "";
  return own + (std::filesystem::exists(own + "content/pictures.pack") ? "content" : "../content");
}

bool open_screen(const EngineOptions& options) {
  drawn_to = options.output;
  if (drawn_to == EngineOptions::recorded) return true;
  if (drawn_to == EngineOptions::window) {
    const bool display = Window::has_display();
    if (display && Window::open(options.width, options.height, true)) return Canvas::start();
    log_line(display ? "The game draws off screen instead" : "There is no display: the game draws off screen");
  }
  drawn_to = EngineOptions::offscreen;
  return Window::open(options.width, options.height, false) && Canvas::start();
}

Point on_screen(int x, int y) {
  int width = 1, height = 1;
  SDL_GetWindowSize(SDL_GetMouseFocus() ? SDL_GetMouseFocus() : SDL_GL_GetCurrentWindow(), &width, &height);
  const Point screen = Device::screen_size();
  return {float(x) * screen.x / float(width), float(y) * screen.y / float(height)};
}

void send_to_background(bool on) {
  if (in_background == on) return;
  in_background = on;
  if (Device::runs_in_background()) return;
  Sounds::pause(on);
  on ? Scenes::pause() : Scenes::resume();
  frame_began.reset();
}

void follow_window() {
  const Point size = Window::size();
  if (size.x < 1 || size.y < 1) return;
  Device::set_screen_size(size);
  Scenes::resize();
}

void press_key(SDL_Keycode key) {
  static constexpr std::pair<SDL_Keycode, char> editing[] = {
      {SDLK_LEFT, Key::left},    {SDLK_RIGHT, Key::right},    {SDLK_HOME, Key::home},   {SDLK_END, Key::end},
      {SDLK_RETURN, Key::enter}, {SDLK_BACKSPACE, Key::back}, {SDLK_DELETE, Key::erase}};
  if (key == SDLK_AC_BACK || key == SDLK_ESCAPE) return Pointer::press_back();
  for (const auto& [code, edit] : editing)
    if (key == code) Pointer::type(std::string(1, edit).c_str());
}

void take(const SDL_Event& event) {
  switch (event.type) {
    case SDL_QUIT: closed = true; break;
    case SDL_MOUSEBUTTONDOWN:
      if (event.button.button == SDL_BUTTON_LEFT) Pointer::press(on_screen(event.button.x, event.button.y));
      break;
    case SDL_MOUSEBUTTONUP:
      if (event.button.button == SDL_BUTTON_LEFT) Pointer::release();
      break;
    case SDL_MOUSEMOTION: Pointer::move(on_screen(event.motion.x, event.motion.y)); break;
    case SDL_KEYDOWN:
      TextFields::press_key();
      press_key(event.key.keysym.sym);
      break;
    case SDL_TEXTINPUT: TextFields::write(event.text.text); break;
    case SDL_TEXTEDITING: TextFields::compose(event.edit.text); break;
    case SDL_TEXTEDITING_EXT:  // a long one
      TextFields::compose(event.editExt.text);
      SDL_free(event.editExt.text);
      break;
    case SDL_APP_WILLENTERBACKGROUND: send_to_background(true); break;
    case SDL_APP_DIDENTERFOREGROUND: send_to_background(false); break;
    case SDL_WINDOWEVENT:
      if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) follow_window();
      if (event.window.event == SDL_WINDOWEVENT_MINIMIZED) send_to_background(true);
      if (event.window.event == SDL_WINDOWEVENT_RESTORED) send_to_background(false);
      break;
    default: break;
  }
}

void rest_in_background() {
  SDL_Event event;
  while (in_background && !Device::runs_in_background() && !closed)
    if (SDL_WaitEvent(&event)) take(event);
}

void read_input() {
  SDL_Event event;
  while (SDL_PollEvent(&event)) take(event);
}

// Where showing a picture does not wait for the display, as in software or while the window is covered, a still screen
// would take a whole core: then the frames wait by themselves, for the rate of the display, 60 at most. Whether the
// display would make them wait shows only without that, so now and then some try again.
void keep_to_display() {
  using seconds = std::chrono::duration<double>;
  constexpr int several = 10, many = 600;
  static int too_quick = 0;  // frames in a row, and then those that have waited by themselves
  if (drawn_to != EngineOptions::window || !frame_began) return;
  const int rate = Window::refresh_rate();
  if (too_quick < several) {
    too_quick = Clock::now() - *frame_began < seconds(0.8 / rate) ? too_quick + 1 : 0;
  } else {
    std::this_thread::sleep_until(*frame_began + seconds(1.0 / std::min(rate, 60)));
    too_quick = (too_quick + 1) % many;
  }
}

void draw() {
  const Point screen = Device::screen_size();
  glViewport(0, 0, int(screen.x), int(screen.y));
  glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
  World::draw(int(screen.x), int(screen.y));
  Canvas::draw();
  Memory::end_frame();
}

Pixels blank_screen() {
  const Point screen = Device::screen_size();
  Pixels blank{int(screen.x), int(screen.y), {}};
  blank.rgba.resize(std::size_t(blank.width) * std::size_t(blank.height) * 4, 255);
  return blank;
}

// What the player has done until now he did before he saw this frame.
void end_frame() {
  read_input();
  if (new_scene) {
    Pointer::reset();
    frame_began.reset();  // its loading is no time of its own
  }
  Pointer::frame_is_shown();
}

void capture(const std::string& file) {
  if (!write_png(file, Canvas::on ? Window::read() : blank_screen()))
    log_line("The picture of the screen cannot be written to " + file);
  Memory::give_back_soon();
}

}  // namespace

bool Engine::start(const EngineOptions& options) {
  Memory::start();
  if (!open_screen(options)) return false;
  const std::string data = options.data_folder.empty() ? default_data_folder() : options.data_folder;
  const std::string content = options.content_folder.empty() ? default_content_folder() : options.content_folder;
  std::error_code error;
  std::filesystem::create_directories(data, error);
  if (error) log_line("The data folder " + data + " cannot be made: " + error.message());
  Device::start(Canvas::on ? Window::size() : Point{float(options.width), float(options.height)}, data,
                drawn_to == EngineOptions::window && Window::has_graphics_card());
  Preferences::open(data);
  Recording::start(options.record || drawn_to == EngineOptions::recorded);
  Device::pretend_to_open(Recording::on);
  Pictures::start(content, Canvas::on);
  Letters::start();
  Sounds::start(content, options.sound && drawn_to != EngineOptions::recorded);
  World::start(Canvas::on);
  Pointer::reset();
  reset_clock();
  frame_began.reset();
  closed = in_background = false;
  running = true;
  return options.first_scene.empty() || load_scene(options.first_scene);
}

EngineOptions::Output Engine::output() { return drawn_to; }

bool Engine::frame() {
  rest_in_background();
  keep_to_display();
  read_input();
  if (closed) return false;
  const auto now = Clock::now();
  const std::chrono::duration<float> passed = now - frame_began.value_or(now);
  frame_began = now;
  frame(passed.count());
  return true;
}

static void advance(float seconds) {
  Engine::advance_clock(seconds);
  Pointer::sample();
  new_scene = Scenes::change();
  if (new_scene) Pointer::reset();
  Scenes::update(seconds);
  World::update(seconds);
  Sounds::update();
  if (Canvas::on) Canvas::begin();
  for (const bool shown : {false, true}) {
    if (shown) Recording::clear();
    Gui::begin_pass(shown);
    Scenes::gui();
    Gui::end_pass();
  }
}

void Engine::frame_unseen(float seconds) {
  advance(seconds);
  if (const std::string file = Device::take_capture(); !file.empty()) {
    if (Canvas::on) draw();  // the game takes a picture of this very frame
    capture(file);
  }
  end_frame();
}

void Engine::frame(float seconds) {
  advance(seconds);
  if (Canvas::on) draw();
  if (const std::string file = Device::take_capture(); !file.empty()) capture(file);
  if (Canvas::on) Window::show();
  end_frame();
}

void Engine::stop() {
  if (!running) return;
  running = false;
  Scenes::stop();
  Preferences::save();
  WebPictures::stop();
  Sounds::stop();
  World::stop();
  Pictures::stop();
  Letters::stop();
  if (Canvas::on) {
    Canvas::stop();
    Window::close();
  }
  SDL_Quit();
}
