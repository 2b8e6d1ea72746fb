// What a frame of the game costs the processor: two passes of a message box over a list that fills the screen, about
// 600 pieces and 1,500 letters. The list has 20 rows or 1,000, of which 10 are in view.
#include <string>

#include "bench/stage.h"
#include "ui/base/buttons.h"
#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/base/scroll_list.h"
#include "ui/widgets/badges.h"

namespace {

constexpr Color white{1, 1, 1, 1};

void draw_row(float top) {
  DrawF::Draw_HighLight(0, top, 1240, 56);
  for (int column = 0; column < 6; ++column) {
    const float left = float(column) * 205;
    BoxF::Draw_NewBar(column + 1, left, top + 4, 200, 48, "", white, 4);
    DrawF::DrawSimpleTexture(PubF::Texicon_horse_small, left + 4, top + 8, 40, 40);
    DrawF::DrawText("Golden Arrow 1234 GII", left + 50, top, 150, 56, 0.6f, white, white, 3);
  }
}

void draw_screen(int rows) {
  DrawF::Draw_BG();
  ScrollList list{{20, 60, 1240, 600}, 60};
  list.position = 120;
  list.draw(rows, [](int, float top) { draw_row(top); });

  DrawF::Draw_Dark_BG();
  BoxF::Draw_NewBox(7, 1000, 500, true, "Race 7");
  const std::string sentence = "The race has been run and your horse was second by a neck. ";
  DrawF::DrawText(sentence + sentence + sentence + sentence, 180, 180, 920, 300, 1, white, white, 4, true);
  Button confirm, cancel;
  draw_item_button(confirm, ItemType::confirm, {400, 530, 200});
  draw_item_button(cancel, ItemType::cancel, {680, 530, 200});
}

void message_box_over_list(benchmark::State& state) {
  if (!set_stage(state)) return;
  measure_frames(state, [&] { draw_screen(int(state.range(0))); });
}
BENCHMARK(message_box_over_list)->Arg(20)->Arg(1000)->Unit(benchmark::kMicrosecond);

}  // namespace
