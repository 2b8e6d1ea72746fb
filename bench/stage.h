// What the benchmarks of drawing stand on: the engine off screen, with the game's pictures and English texts.
#pragma once
#include <benchmark/benchmark.h>

#include <cstdlib>
#include <filesystem>

#include "engine/engine.h"
#include "engine/gui/canvas.h"
#include "engine/gui/gui.h"
#include "race/calendar/race_table.h"
#include "state/frame.h"
#include "text/language.h"
#include "ui/base/boxes.h"
#include "ui/base/language.h"
#include "ui/base/textures.h"

// False where there is no graphics. Sounds are read and mixed as for a player, but nobody hears them.
inline bool set_stage(benchmark::State& state, bool with_sound = false) {
  static const bool on = [&] {
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    if (!Engine::start({.output = EngineOptions::offscreen,
                        .data_folder = (std::filesystem::temp_directory_path() / "ui_bench").string(),
                        .sound = with_sound,
                        .first_scene = ""}))
      return false;
    Engine::frame(0.016f);
    PubF::gScreenRect = {0, 0, 1280, 720};
    PubF::gTimeElapsed = 16;
    PubF::PlatformSetup();
    TxtF::Init_Language();
    PubF::LoadPublicTexture();
    RaceF::getRaceList(1);
    return true;
  }();
  if (!on) state.SkipWithError("no graphics");
  return on;
}

// Two passes of the GUI, as in a frame of the game.
template <class Draw>
void measure_frames(benchmark::State& state, const Draw& draw) {
  for (auto _ : state) {
    Canvas::begin();
    for (const bool shown : {false, true}) {
      Gui::begin_pass(shown);
      draw();
      Gui::end_pass();
    }
  }
}
