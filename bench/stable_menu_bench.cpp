// The home menu over the stable.
#include "bench/screen.h"
#include "ui/base/hooks/stable.h"

namespace {

const ScreenBenchmarks menu("HomeMenu", [](Player& player) {
  player.log_in();
  FuncListF::Start_FuncList();
});

}  // namespace
