// The widgets of the game: what horses and jockeys wear is composed, and a framed screen shows a ranking.
#include <string>

#include "bench/stage.h"
#include "core/text.h"
#include "ui/base/draw.h"
#include "ui/frame/frame.h"
#include "ui/widgets/coats.h"
#include "ui/widgets/silks.h"
#include "ui/widgets/table.h"

namespace {

// A coat with all that a horse can wear.
void racing_coat(benchmark::State& state) {
  // When this is false, set_stage has already marked the benchmark as skipped.
  if (!set_stage(state)) return;
  const RaceDress dress{
      .cloth = 1, .number = 7, .reins = 15, .hood1 = 24, .hood2 = 4, .pacifiers1 = 9, .pacifiers2 = 10, .bandages = 25};
  OwnPicture coat;
  // Each round composes the coat anew and puts it in place of the last one, so that replacement is
  // timed too.
  for (auto _ : state) coat = PubF::Prepare_HorseTexture(1, dress);
}
BENCHMARK(racing_coat)->Unit(benchmark::kMicrosecond);

void silks(benchmark::State& state) {
  if (!set_stage(state)) return;
  const Silks silks{.cap = {15, 1, 24, 25}, .body = {58, 15, 23, 20}, .sleeves = {25, 4, 17, 18}};
  OwnPicture shirt;
  for (auto _ : state) shirt = PubF::Prepare_UserShirtTexture(silks);
}
BENCHMARK(silks)->Unit(benchmark::kMicrosecond);

void draw_ranking() {
  // This runs twice a frame, once per pass, so the headings of the pass before must go first.
  PubF::ClearHeaderArr();
  PubF::SetHeaderArr("Trainer", 280, 3);
  // One heading of 280 and eight of 120 make 1,240, which leaves 20 on either side of the 1,280
  // wide screen.
  for (int column = 1; column < 9; ++column) PubF::SetHeaderArr("Column", 120);
  PubF::Draw_New_Bar_Heading(20, 50);
  for (int row = 0; row < 12; ++row) {
    PubF::SetDetailArr(0, "Trainer of Winners", 1, 3);
    // The numbers run from 1000 to 1088, so every cell has four digits.
    for (int column = 1; column < 9; ++column) PubF::SetDetailArr(column, PubF::CStr(1000 + row * column), 1, 4);
    // Rows lie 48 apart, from 102 down to 630. Rows 3 and 7 each set one of the two flags.
    PubF::Draw_New_Bar_Detail(1, 0, row == 3, 20, 102 + row * 48, row == 7);
  }
}

void framed_table(benchmark::State& state) {
  if (!set_stage(state)) return;
  measure_frames(state, [&] {
    DrawF::Draw_BG();
    draw_ranking();
    PubF::Draw_TopBar();
  });
}
BENCHMARK(framed_table)->Unit(benchmark::kMicrosecond);

}  // namespace
