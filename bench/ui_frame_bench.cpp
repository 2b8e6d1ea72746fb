// The fullest bars, those of the home screen, and the fullest input box. Two passes, as in a frame of the game.
#include <benchmark/benchmark.h>

#include <filesystem>

#include "engine/canvas.h"
#include "engine/engine.h"
#include "engine/frame.h"
#include "engine/gui.h"
#include "race/calendar/race_table.h"
#include "state/frame.h"
#include "state/groups.h"
#include "state/open.h"
#include "text/language.h"
#include "ui/boxes.h"
#include "ui/frame.h"
#include "ui/input_box.h"
#include "ui/language.h"
#include "ui/textures.h"

namespace {

bool start() {
  const std::string folder = (std::filesystem::temp_directory_path() / "ui_bench").string();
  if (!Engine::start({.output = EngineOptions::offscreen,
                      .data_folder = folder,
                      .content_folder = CONTENT_DIR,
                      .sound = false,
                      .first_scene = ""}))
    return false;
  PubF::gScreenRect = {0, 0, 1280, 720};
  PubF::gTimeElapsed = 16;
  PubF::PlatformSetup();
  TxtF::Init_Language();
  PubF::LoadPublicTexture();
  BoxF::Init_Texture();
  RaceF::getRaceList(1);
  return true;
}

void measure(benchmark::State& state, void (*draw)()) {
  for (auto _ : state) {
    Canvas::begin();
    for (const bool shown : {false, true}) {
      Gui::begin_pass(shown);
      draw();
      Gui::end_pass();
    }
  }
}

void home_bars(benchmark::State& state) {
  static const bool started = start();
  if (!started) return state.SkipWithError("no graphics");
  LoadingBoxF::gCurrentScene = "MainScr";
  measure(state, [] { PubF::Draw_TopBar(1, true); });
}
BENCHMARK(home_bars)->Unit(benchmark::kMicrosecond);

void payment_to_a_group(benchmark::State& state) {
  while (UserGroupF::gGroupMember.size() < 100) UserGroupF::gGroupMember.add();
  MsgBoxF::Start_InputBox(Input::group_payment, "", "", "");
  measure(state, MsgBoxF::input_box.draw);
  MsgBoxF::CloseInputBox();
}
BENCHMARK(payment_to_a_group)->Unit(benchmark::kMicrosecond);

}  // namespace
