// What a screen costs: the two GUI passes of a frame with 2,000 pictures and 4,000 letters; and how long the game takes
// to its first frame.
#include <benchmark/benchmark.h>

#include <array>
#include <filesystem>
#include <string>

#include "bench/process.h"
#include "engine/engine.h"
#include "engine/gui/canvas.h"
#include "engine/gui/gui.h"
#include "engine/scene.h"
#include "gallery/gallery.h"

namespace {

constexpr int picture_count = 2000, letter_count = 4000;

// The same 20 pictures and the same letters over and over, spread over the screen.
Point place_of(int number) { return {float(number * 37 % 1240), float(number * 91 % 690)}; }

struct Texts {
  std::vector<std::string> texts;
  explicit Texts(int length) {
    for (int i = 0; i < letter_count / length; ++i) {
      std::string text;
      for (int k = 0; k < length; ++k) text += char('!' + (i * 7 + k * 3) % 90);
      texts.push_back(text);
    }
  }
};

std::string temporary_folder() { return (std::filesystem::temp_directory_path() / "gui_bench").string(); }

void gui_two_passes(benchmark::State& state) {
  static const bool started = Engine::start(
      {.output = EngineOptions::offscreen, .data_folder = temporary_folder(), .sound = false, .first_scene = ""});
  if (!started) return state.SkipWithError("no graphics");
  static const auto pictures = [] {
    std::array<Texture, 20> made;
    for (Texture& picture : made)
      picture = make_picture("picture", {24, 24, std::vector<std::uint8_t>(24 * 24 * 4, 200)});
    return made;
  }();
  const Texts texts(int(state.range(0)));
  for (auto _ : state) {
    Canvas::begin();
    for (const bool shown : {false, true}) {
      Gui::begin_pass(shown);
      for (int i = 0; i < picture_count; ++i) {
        const Point place = place_of(i);
        Gui::picture({place.x, place.y, 24, 24}, pictures[std::size_t(i) % 20]);
      }
      for (std::size_t i = 0; i < texts.texts.size(); ++i) {
        const Point place = place_of(int(i));
        Gui::label({place.x, place.y, 200, 24}, texts.texts[i], {.size = 13});
      }
      Gui::end_pass();
    }
  }
}

void start_to_first_frame(benchmark::State& state) {
  for (auto _ : state) {
    Engine::start(
        {.output = EngineOptions::offscreen, .data_folder = temporary_folder(), .sound = false, .first_scene = ""});
    add_gallery_scenes();
    load_scene("Gallery");
    Engine::frame();
    state.SetIterationTime(seconds_since_process_start());
  }
}

}  // namespace

// The argument is the number of letters that are drawn at once: the toolkit draws them one by one.
BENCHMARK(gui_two_passes)->Arg(1)->Arg(10)->Unit(benchmark::kMicrosecond);
BENCHMARK(start_to_first_frame)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(1);
