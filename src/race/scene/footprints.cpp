#include "race/scene/footprints.h"

#include "content/models/hoof_marks.h"
#include "content/models/surfaces.h"
#include "core/random.h"
#include "race/sim/marks.h"
#include "state/race_run.h"
#include "state/race_signals.h"

Footprints::Footprints() : pool_(500) {
  const bool turf = RaceCardF::gCur_RaceGround == 1;
  for (Object& print : pool_) {
    print = scene_root().add("FootPrint", &hoof_marks());
    print.set_texture(dent());
    print.set_tint(turf ? Color{0.2f, 0.17f, 0.07f, 0.62f} : Color{0.22f, 0.14f, 0.08f, 0.5f});
  }
  clear();
}

void Footprints::Draw_FootPrint(int runner, Object horse) {
  int& steps = MainF::lFootPrintCount[runner];
  if (steps < 8) return;
  steps = 1;
  const float run = RunV::gRacRunHor[runner];
  if (run <= 0 || run >= marks::finish(50).distance()) return;
  Object print = pool_[next_];
  next_ = (next_ + 1) % pool_.size();
  print.set_position(horse.position());
  print.set_angles({0, horse.angles().y, 0});
  print.set_scale({uniform() * 0.7f + 0.5f, 1, uniform() * 0.7f + 0.5f});
  print.draw(true);
}

void Footprints::clear() {
  for (Object print : pool_) print.draw(false);
}
