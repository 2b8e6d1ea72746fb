#include "server/pedigree.h"

#include <vector>

#include "server/horse.h"

namespace server {
namespace {

constexpr int generations = 4, strong_level = 50;

// One that was never in the game. All about it follows from its name, so it is the same wherever it stands.
Horse forebear(const World& world, const std::string& name) {
  Luck luck(world.seed, "forebear " + name);
  Horse horse{.region = luck.between(1, regions), .name = name};
  horse.kind = luck.between(1, kinds);
  horse.stars = luck.between(3, 6);
  for (int skill = gates; skill < longevity; ++skill) horse.skills[skill] = luck.between(20, 45 + 3 * horse.stars);
  return horse;
}

Horse parent_of(const World& world, const Horse& horse, bool is_father) {
  const Id id = is_father ? horse.father : horse.mother;
  if (world.horses.contains(id)) return world.horses.at(id);
  if (horse.id != 0) return forebear(world, is_father ? father_name(world, horse) : mother_name(world, horse));
  Luck luck(world.seed, "parent of " + horse.name, is_father);
  return forebear(world, drawn_name(luck));
}

// Each field ends with "~".
std::string summary_of(const Horse& horse) {
  std::vector<int> strong;
  for (int skill = gates; skill < longevity; ++skill)
    if (horse.skills[skill] >= strong_level) strong.push_back(skill);
  Record fields;
  add(fields, horse.place == Place::foal ? 0 : horse.id, Encoded{replaced(horse.name, "~", "-")});
  add(fields, horse.kind, Encoded{kind_of(horse.kind).name}, horse.region, horse.stars, unused, strong.size());
  for (const int skill : strong) add(fields, skill);
  return replaced(fields.text(), PubF::gSep, "~");
}

void add_line(Record& reply, const World& world, const Horse& horse, int generations_left) {
  add(reply, summary_of(horse));
  if (generations_left == 0) return;
  for (const bool is_father : {true, false})
    add_line(reply, world, parent_of(world, horse, is_father), generations_left - 1);
}

}  // namespace

void add_pedigree(Record& reply, const World& world, const Horse& horse) {
  const bool is_foal = horse.place == Place::foal;
  add(reply, is_foal ? 0 : horse.id, is_foal ? horse.id : 0, horse.kind);
  add_line(reply, world, horse, generations);
}

}  // namespace server
