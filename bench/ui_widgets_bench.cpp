// The widgets of the game: what horses and jockeys wear is composed, and a framed screen shows a ranking.
#include <benchmark/benchmark.h>

#include <filesystem>
#include <string>

#include "core/text.h"
#include "engine/canvas.h"
#include "engine/engine.h"
#include "engine/frame.h"
#include "race/calendar/race_table.h"
#include "state/frame.h"
#include "text/language.h"
#include "ui/boxes.h"
#include "ui/coats.h"
#include "ui/draw.h"
#include "ui/frame.h"
#include "ui/language.h"
#include "ui/silks.h"
#include "ui/table.h"
#include "ui/textures.h"

namespace {

bool started() {
  static const bool on = Engine::start({.output = EngineOptions::offscreen,
                                        .data_folder = (std::filesystem::temp_directory_path() / "ui_bench").string(),
                                        .content_folder = CONTENT_DIR,
                                        .sound = false,
                                        .first_scene = ""});
  return on;
}

// A coat with all that a horse can wear.
void racing_coat(benchmark::State& state) {
  if (!started()) return state.SkipWithError("no graphics");
  const RaceDress dress{
      .cloth = 1, .number = 7, .reins = 15, .hood1 = 24, .hood2 = 4, .pacifiers1 = 9, .pacifiers2 = 10, .bandages = 25};
  OwnPicture coat;
  for (auto _ : state) coat = PubF::Prepare_HorseTexture(1, dress);
}
BENCHMARK(racing_coat)->Unit(benchmark::kMicrosecond);

void silks(benchmark::State& state) {
  if (!started()) return state.SkipWithError("no graphics");
  const Silks silks{.cap = {15, 1, 24, 25}, .body = {58, 15, 23, 20}, .sleeves = {25, 4, 17, 18}};
  OwnPicture shirt;
  for (auto _ : state) shirt = PubF::Prepare_UserShirtTexture(silks);
}
BENCHMARK(silks)->Unit(benchmark::kMicrosecond);

void draw_ranking() {
  PubF::ClearHeaderArr();
  PubF::SetHeaderArr("Trainer", 280, 3);
  for (int column = 1; column < 9; ++column) PubF::SetHeaderArr("Column", 120);
  PubF::Draw_New_Bar_Heading(1, 20, 50);
  for (int row = 0; row < 12; ++row) {
    PubF::SetDetailArr(0, "Trainer of Winners", 1, 3);
    for (int column = 1; column < 9; ++column) PubF::SetDetailArr(column, PubF::CStr(1000 + row * column), 1, 4);
    PubF::Draw_New_Bar_Detail(1, 0, row == 3, 20, 102 + row * 48, row == 7);
  }
}

// Two passes, as in a frame of the game.
void framed_table(benchmark::State& state) {
  if (!started()) return state.SkipWithError("no graphics");
  PubF::gScreenRect = {0, 0, 1280, 720};
  PubF::gTimeElapsed = 16;
  PubF::PlatformSetup();
  TxtF::Init_Language();
  PubF::LoadPublicTexture();
  BoxF::Init_Texture();
  RaceF::getRaceList(1);
  for (auto _ : state) {
    Canvas::begin();
    for (const bool shown : {false, true}) {
      Gui::begin_pass(shown);
      DrawF::Draw_BG();
      draw_ranking();
      PubF::Draw_TopBar(1, true);
      Gui::end_pass();
    }
  }
}
BENCHMARK(framed_table)->Unit(benchmark::kMicrosecond);

}  // namespace
