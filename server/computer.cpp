#include "server/computer.h"

#include <algorithm>

#include "server/horse.h"
#include "server/luck.h"
#include "server/silks.h"

namespace server {
namespace {

constexpr const char* names[regions][trainers_a_region] = {
    {"Ka Ho",   "Wing Yan", "Tsz Lok", "Mei Ling",  "Chun Kit",  "Hoi Lam", "Siu Ming",
     "Yuk Fai", "Lai Kuen", "Pak Hei", "陳大文",    "海港馬房",  "Kin Wah", "Sum Yi",
     "Ho Yin",  "金龍",     "Man Kit", "Suet Ying", "Chi Keung", "Lok Yiu"},
    {"Bluey",       "Matilda", "Lachlan", "Kylie",   "Banjo",  "Darcy",     "Sheila", "Hamish",   "Tamsin", "Clancy",
     "Wattle Park", "Bindi",   "Angus",   "Narelle", "Jarrah", "Coral Bay", "Mitch",  "Adelaide", "Dusty",  "Kirra"},
    {"Haruto", "Sakura", "Ren", "Yui",  "Daichi", "Aoi",    "さくら牧場", "Kenji",  "Hinata", "Sora",
     "北の風", "Takumi", "Mio", "Riku", "Nanami", "はやて", "Shun",       "Koharu", "Itsuki", "Akane"},
    {"Alfie", "Beatrice", "Rupert", "Imogen", "Barnaby", "Poppy",     "Oakley Yard", "Harriet", "Monty",   "Philippa",
     "Giles", "Maisie",   "Percy",  "Rowena", "Fergus",  "Elm Lodge", "Tabitha",     "Nigel",   "Bronwen", "Hugo"},
    {"Wyatt",  "Savannah", "Hank",      "Dolly",  "Colt",    "Cheyenne",  "Blue Creek", "Earl",     "Loretta", "Boone",
     "Dakota", "Chuck",    "Peggy Sue", "Travis", "Georgia", "Lone Pine", "Buck",       "Maybelle", "Cody",    "June"},
    {"Amelie", "Gaston", "Colette", "Thierry", "Margaux", "Lucien",    "Val Fleuri", "Odile",  "Remy",   "Sylvie",
     "Armand", "Manon",  "Didier",  "Blanche", "Pascal",  "Clos Vert", "Yvette",     "Marcel", "Elodie", "Fabrice"},
};
constexpr const char* group_names[regions][2] = {{"Harbour Lights", "Jade Circle"}, {"Southern Cross", "Outback Club"},
                                                 {"Rising Sun", "Maple Riders"},    {"Heath Society", "Old Paddock"},
                                                 {"Bluegrass Band", "West Wind"},   {"Les Etoiles", "Cercle Bleu"}};

constexpr int horses_a_crop = 6;  // of a trainer

// The trainers do not all renew their stables in the same count.
std::int64_t crop_of(Id trainer, std::int64_t count) { return (count + trainer % counts_a_crop) / counts_a_crop; }

struct Origin {
  explicit Origin(Id horse) {
    const std::int64_t number = horse - first_computer_horse;
    which = static_cast<int>(number % horses_a_crop);
    trainer = first_computer + number / horses_a_crop % computer_trainers;
    crop = number / horses_a_crop / computer_trainers;
  }
  int which;
  Id trainer;
  std::int64_t crop;
};

}  // namespace

int region_of(Id computer) {
  if (is_computer_horse(computer)) return region_of(Origin(computer).trainer);
  return static_cast<int>(computer - first_computer) / trainers_a_region + 1;
}

std::vector<Id> computers_of(int region) {
  std::vector<Id> ids;
  for (Id id = first_computer; is_computer(id); ++id)
    if (!is_region(region) || region_of(id) == region) ids.push_back(id);
  return ids;
}

std::string name_of(const World& world, Id trainer) {
  if (is_computer(trainer)) return names[region_of(trainer) - 1][(trainer - first_computer) % trainers_a_region];
  const Player* const person = world.find(trainer);
  return person ? person->name : "";
}

Player trainer_of(const World& world, Id id) {
  if (!is_computer(id)) return world.find(id) ? *world.find(id) : Player{};
  Luck luck(world.seed, "trainer", id);
  return {.id = id,
          .name = name_of(world, id),
          .region = region_of(id),
          .room = static_cast<int>(id % rooms) + 1,
          .open_regions = std::to_string(region_of(id)),
          .silks = drawn_silks(luck)};
}

Build build_of(const World& world, Id computer_horse) {
  Luck luck(world.seed, "build", computer_horse);
  const Origin from(computer_horse);
  const int grade = from.which / 2;
  return {.kind = luck.between(1, kinds),
          .stars = 3 + grade,
          .bars = luck.between(65, 95),
          .skills = luck.between(20, 30) + 5 * grade,
          .gear = luck.between(0, 2 + grade),
          .style = luck.between(1, 4),
          .born = luck.percent(25) ? 2 - from.which % 2 : 0};
}

Id computer_horse_id(Id trainer, const Sought& sought, std::int64_t count) {
  const std::int64_t crop = crop_of(trainer, count) - (sought.age - youngest);
  return first_computer_horse + (crop * computer_trainers + trainer - first_computer) * horses_a_crop +
         2 * sought.grade + sought.female;
}

std::int64_t first_count_of(Id computer_horse) {
  const Origin from(computer_horse);
  const bool waits_a_year = from.which / 2 == 2;
  return (from.crop + waits_a_year) * counts_a_crop - from.trainer % counts_a_crop;
}

std::string name_of_horse(const World& world, Id computer_horse) {
  constexpr std::uint64_t apart = 295;  // no two alike among those of a region that could meet, and few of others
  const auto& [which, owner, crop] = Origin(computer_horse);
  return numbered_name(world.seed + owner + apart * (crop * horses_a_crop + which));
}

Horse horse_of(const World& world, Id id) { return horse_of(world, id, count_at(world.now)); }

Horse horse_of(const World& world, Id id, std::int64_t count) {
  if (!is_computer_horse(id)) return world.horses.contains(id) ? world.horses.at(id) : Horse{};
  const auto& [which, owner, crop] = Origin(id);
  const Build build = build_of(world, id);
  Luck luck(world.seed, "looks", id);
  Horse horse{.id = id, .owner = owner, .place = Place::stable, .region = region_of(owner)};
  horse.name = name_of_horse(world, id);
  horse.kind = build.kind;
  horse.stars = build.stars;
  horse.female = which % 2;
  horse.born = build.born;
  constexpr std::int64_t most = 1000;  // a request may name any number
  horse.age = (youngest + static_cast<int>(std::clamp(crop_of(owner, count) - crop, -most, most))) * year;
  horse.rating = 80 + 14 * (build.stars - 3) + luck.below(12);
  horse.weight = luck.between(1025, 1075);
  horse.speed = horse.power = horse.fit = build.bars;
  horse.style = build.style;
  std::fill(horse.skills.begin() + 1, horse.skills.end(), build.skills);
  horse.gear.fill(build.gear);
  const auto silks = trainer_of(world, owner).silks;
  const bool hood = luck.percent(40), bandages = luck.percent(50);
  horse.colours = {silks[1], hood * silks[1], hood * silks[2], 0, 0, bandages * silks[2]};
  while (horse.trainings.size() < 5) horse.trainings += luck.one_of(std::string_view("1234DEFGIJK"));
  return horse;
}

// Two groups of eight in each region; four trainers are left to join those of people.
World new_world(std::uint64_t seed) {
  constexpr int positions[8] = {Member::leader, Member::deputy, Member::senior, Member::senior};
  World world{.seed = seed};
  for (int region = 1; region <= regions; ++region) {
    int index = 0;
    for (const char* const name : group_names[region - 1]) {
      Group group{.id = world.new_id(), .name = name, .private_notice = "New members are welcome.", .region = region};
      for (const int position : positions) group.members.push_back({computer_id(region, index++), position});
      world.groups[group.id] = group;
    }
  }
  return world;
}

}  // namespace server
