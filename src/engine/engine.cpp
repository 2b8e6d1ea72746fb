#include "engine/engine.h"

#include <chrono>
#include <filesystem>

#include "core/log.h"
#include "engine/device.h"
#include "engine/frame.h"
#include "engine/kept_texts.h"
#include "engine/pictures.h"
#include "engine/scene.h"
#include "engine/world.h"

namespace {

bool running = false;
float last_frame = 0;
double elapsed = 0;

}  // namespace

bool Engine::start(const EngineOptions& options) {
  const std::string content = options.content_folder.empty() ? CONTENT_DIR : options.content_folder;
  std::error_code error;
  std::filesystem::create_directories(options.data_folder, error);
  Device::start({float(options.width), float(options.height)}, options.data_folder);
  KeptTexts::open(options.data_folder);
  Recording::start(options.record || options.output == EngineOptions::recorded);
  Pictures::start(content, false);
  World::start(false);
  elapsed = last_frame = 0;
  running = true;
  return options.first_scene.empty() || load_scene(options.first_scene);
}

void Engine::frame(float seconds) {
  last_frame = seconds;
  elapsed += seconds;
  Pointer::sample();
  Scenes::change();
  Scenes::update(seconds);
  World::update(seconds);
  for (const bool shown : {false, true}) {
    if (shown) Recording::clear();
    Gui::begin_pass(shown);
    Scenes::gui();
    Gui::end_pass();
  }
}

void Engine::stop() {
  if (!running) return;
  running = false;
  Scenes::stop();
  KeptTexts::save();
  World::stop();
  Pictures::stop();
}

float Engine::delta() { return last_frame; }
double Engine::run_time() { return elapsed; }
