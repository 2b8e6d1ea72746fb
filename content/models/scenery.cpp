#include "content/models/scenery.h"

#include <map>

namespace {

std::map<Model (*)(), Model> made;

}  // namespace

const Model& scenery(Model (*make)()) {
  const auto present = made.find(make);
  return present != made.end() ? present->second : made[make] = make();
}

void forget_scenery() { made.clear(); }
