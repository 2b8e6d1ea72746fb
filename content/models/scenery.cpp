/*
 * Keeps finished models in two maps, by maker or by maker and kind, until both are emptied.
 */
#include "content/models/scenery.h"

#include <map>
#include <utility>

namespace {

std::map<Model (*)(), Model> made;
std::map<std::pair<Model (*)(int), int>, Model> kinds;

}  // namespace

const Model& scenery(Model (*make)()) {
  const auto present = made.find(make);
  // Map entries don't move, so references handed out earlier survive later additions.
  return present != made.end() ? present->second : made[make] = make();
}

const Model& scenery(Model (*make)(int), int kind) {
  const auto present = kinds.find({make, kind});
  return present != kinds.end() ? present->second : kinds[{make, kind}] = make(kind);
}

void forget_scenery() {
  made.clear();
  kinds.clear();
}
