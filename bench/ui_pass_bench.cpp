// What the shared pass costs a frame, so twice: with nothing in front of the screen, and with a full message box.
#include <string>

#include "bench/stage.h"
#include "state/identity.h"
#include "ui/screen.h"

namespace {

struct EmptyScreen : Screen {
  void Draw_Main() override {}
};

void shared_pass(benchmark::State& state) {
  if (!set_stage(state)) return;
  std::string text;
  while (text.size() < 500) text += "The race has been run and your horse was second by a neck. ";
  if (state.range(0) == 1) MsgBoxF::Start_MsgBox(text, 2);
  EmptyScreen screen;
  measure_frames(state, [&] { screen.gui(); });
  MsgBoxF::CloseMsgBox();
}
BENCHMARK(shared_pass)->ArgName("box")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

}  // namespace
