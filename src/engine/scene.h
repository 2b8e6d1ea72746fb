// Scenes: one live component each, loaded by name without blocking.
#pragma once
#include <functional>
#include <memory>
#include <span>
#include <string_view>

class Component {
 public:
  virtual ~Component() = default;
  virtual void start() {}   // once, when the scene has loaded
  virtual void update() {}  // every frame
  virtual void gui() {}     // twice a frame: see engine/gui/gui.h
  virtual void pause() {}   // the app goes to the background
  virtual void resume() {}
  virtual void resize() {}  // the window has another size
  virtual void quit() {}    // the app closes
  virtual void end() {}     // another scene takes over
};

struct SceneRow {
  const char* name;
  std::unique_ptr<Component> (*component)();  // may be null
  void (*content)();                          // builds the scene's objects; may be null
};
template <class T>
std::unique_ptr<Component> make_component() {
  return std::make_unique<T>();
}

// Both tables stand in app/scenes.cpp.
extern const std::span<const SceneRow> scenes;
extern const std::span<void (*const)(float seconds)> every_frame;  // runs in every scene, before its update

void add_scene(const SceneRow& row);  // beside those of the table: for the gallery, and for tests
bool has_scene(std::string_view name);

// Starts to load a scene; false when there is none of that name. It takes over between two frames.
bool load_scene(std::string_view name);
void load_scene(const SceneRow& row);  // one that stands in no table, for tests
float load_progress();                 // 1 once the new scene's start has run
std::string_view shown_scene();

// Places what a scene has to place by the shape of the screen, such as its camera: now, and again whenever that changes
void fit_to_screen(std::function<void()> place);

// For the frame
namespace Scenes {
bool change();  // to the one that was asked for; false when there is none
void update(float seconds);
void gui();
void pause();
void resume();
void resize();
void stop();
}  // namespace Scenes
