// What the shared pass costs a frame, so twice: with nothing in front of the screen, and with a full message box.
#include <benchmark/benchmark.h>

#include <filesystem>
#include <string>

#include "engine/canvas.h"
#include "engine/engine.h"
#include "engine/frame.h"
#include "engine/gui.h"
#include "state/frame.h"
#include "state/identity.h"
#include "text/language.h"
#include "ui/boxes.h"
#include "ui/language.h"
#include "ui/screen.h"
#include "ui/textures.h"

namespace {

struct EmptyScreen : Screen {
  void Draw_Main() override {}
};

bool start() {
  const std::string folder = (std::filesystem::temp_directory_path() / "ui_bench").string();
  if (!Engine::start({.output = EngineOptions::offscreen, .data_folder = folder, .sound = false, .first_scene = ""}))
    return false;
  Engine::frame(0.016f);
  PubF::gScreenRect = {0, 0, 1280, 720};
  PubF::PlatformSetup();
  TxtF::Init_Language();
  PubF::LoadPublicTexture();
  BoxF::Init_Texture();
  return true;
}

void shared_pass(benchmark::State& state) {
  static const bool started = start();
  if (!started) return state.SkipWithError("no graphics");
  std::string text;
  while (text.size() < 500) text += "The race has been run and your horse was second by a neck. ";
  if (state.range(0) == 1) MsgBoxF::Start_MsgBox(text, 2);
  EmptyScreen screen;
  for (auto _ : state) {
    Canvas::begin();
    for (const bool shown : {false, true}) {
      Gui::begin_pass(shown);
      screen.gui();
      Gui::end_pass();
    }
  }
  MsgBoxF::CloseMsgBox();
}
BENCHMARK(shared_pass)->ArgName("box")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

}  // namespace
