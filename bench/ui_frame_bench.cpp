// The fullest bars, those of the home screen, and the fullest input box. Two passes, as in a frame of the game.
#include "bench/stage.h"
#include "state/frame.h"
#include "state/groups.h"
#include "ui/dialogs/input_box.h"
#include "ui/frame/frame.h"

namespace {

void home_bars(benchmark::State& state) {
  if (!set_stage(state)) return;
  LoadingBoxF::gCurrentScene = "MainScr";
  measure_frames(state, [] { PubF::Draw_TopBar(); });
}
BENCHMARK(home_bars)->Unit(benchmark::kMicrosecond);

void payment_to_a_group(benchmark::State& state) {
  if (!set_stage(state)) return;
  while (UserGroupF::gGroupMember.size() < 100) UserGroupF::gGroupMember.add();
  MsgBoxF::Start_InputBox(Input::group_payment, "", "", "");
  measure_frames(state, MsgBoxF::input_box.draw);
  MsgBoxF::CloseInputBox();
}
BENCHMARK(payment_to_a_group)->Unit(benchmark::kMicrosecond);

}  // namespace
