#include "stable/hoofprints.h"

#include "core/random.h"

Hoofprints::Hoofprints() {
  const Object first = find_object("FootPrint");
  for (Object& print : ObjFootPrint) print = &print == &ObjFootPrint.front() ? first : first.clone();
}

void Hoofprints::clear() {
  for (Object& print : ObjFootPrint) print.set_position({0, -100, 0});
}

void Hoofprints::Draw_FootPrint(int lane, Object horse) {
  constexpr int frames_apart = 8;
  int& frames = lFootPrintCount.at(static_cast<std::size_t>(lane));
  if (frames++ < frames_apart) return;
  frames = 1;
  lFootPrintNo = (lFootPrintNo + 1) % ObjFootPrint.size();
  Object& print = ObjFootPrint[lFootPrintNo];
  print.set_position(horse.position());
  print.set_angles(horse.angles());
  print.set_scale({0.5f + 0.7f * uniform(), 1, 0.5f + 0.7f * uniform()});
}
