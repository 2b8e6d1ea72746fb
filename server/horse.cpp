#include "server/horse.h"

#include <algorithm>
#include <limits>
#include <set>
#include <stdexcept>

#include "rules/jockey_table.h"
#include "server/clock.h"

namespace server {
namespace {

constexpr int names = 24 * 24;  // of two words

constexpr std::array<Kind, kinds> kind_table{{
    {"Amber Dawn", 1, 1, 1200, 2000},
    {"Bold Spark", 3, 2, 1000, 1400},
    {"Copper Gale", 5, 3, 1200, 1600},
    {"Dusk Dancer", 7, 1, 1400, 1800},
    {"Even Tide", 9, 6, 1600, 2000},
    {"Frost Arrow", 11, 3, 1600, 2200},
    {"Grand Ridge", 13, 1, 1800, 2400},
    {"High Comet", 14, 2, 2000, 3200},
}};

int drawn_stars(Luck& luck) {
  const int drawn = luck.below(100);
  return drawn < 60 ? 3 : drawn < 88 ? 4 : drawn < 98 ? 5 : 6;
}

// Three, of whom the first asks for no coupons.
std::vector<int> drawn_jockeys(Luck& luck) {
  std::vector<int> offers;
  while (offers.size() < 3) {
    const JockeyRow& jockey = luck.one_of(jockey_table);
    if (offers.empty() ? jockey.grade < 6 : !std::ranges::count(offers, jockey.number)) offers.push_back(jockey.number);
  }
  return offers;
}

std::string parent_name(const World& world, Id parent, std::string_view side, int kind, std::string_view mate = "") {
  if (world.horses.contains(parent)) return world.horses.at(parent).name;
  Luck luck(world.seed, side, kind);
  std::string name = drawn_name(luck);
  while (name == mate) name = drawn_name(luck);
  return name;
}

bool stands_in(const Horse& horse, const Player& owner, Place place, int region) {
  const bool regional = place == Place::ranch || place == Place::stable;
  return horse.owner == owner.id && horse.place == place && (!regional || horse.region == region);
}

// Those of a kind can be combined: a number tells the owner's apart.
std::string name_after_kind(const World& world, const Horse& horse) {
  std::set<std::string> taken;
  for (const auto& [id, other] : world.horses)
    if (other.owner == horse.owner && id != horse.id) taken.insert(other.name);
  const std::string kind(kind_of(horse.kind).name);
  std::string name = kind;
  for (int number = 2; taken.contains(name); ++number) name = kind + ' ' + std::to_string(number);
  return name;
}

int first_free_stall(const World& world, const Player& owner, int region) {
  const auto others = horses_in(world, owner, Place::stable, region);
  int stall = 1;
  while (std::ranges::count(others, stall, &Horse::stall)) ++stall;
  return stall;
}

// What a training or a food does, in the arrows of the client's hints.
struct Effect {
  int speed_and_power = 0, fit = 0, weight = 0, allowance = 0;
  int style = 0;
  std::array<int, 2> skills{};
};
constexpr int by_style = -1;  // gates for a horse that runs in front, else burst
constexpr int full_thirst = 3, full_allowance = 10;

bool is_growing(const Horse& horse) { return horse.age <= 2 * year + 72 * month + 24 * horse.skills[longevity]; }

Effect effect_of_training(const Horse& horse, int training) {
  if (horse.allowance < 1 && training != spell) return {-2, -2, -2};
  const int grows = is_growing(horse), watered = horse.thirst > 0, gain = grows * watered;
  const std::array<Effect, 8> effects{{
      {gain, gain, -grows, -1},
      {2 * gain, 2 * gain, -2 * grows, -1, 0, {watered * by_style}},
      {0, gain, -grows, -1, -1, {watered * by_style}},
      {0, gain, -grows, -1, 1, {watered * by_style}},
      {0, 0, 2, 2, 0, {temper}},
      {gain, gain, -grows, -1, 0, {watered * wet}},
      {0, gain, -grows, -1, 0, {watered * slope}},
      {0, 0, 0, -1, 0, {watered * clockwise, watered * anticlockwise}},
  }};
  return effects.at(training - 1);
}

Effect effect_of_food(const Horse& horse, int food) {
  const int grows = is_growing(horse), watered = horse.thirst > 0, thirsty = !watered;
  const std::array<Effect, 12> effects{{
      {.weight = grows, .allowance = watered},
      {.allowance = watered},
      {.allowance = thirsty},
      {.weight = 1, .allowance = thirsty},
      {.speed_and_power = 2, .fit = 2, .allowance = 2 * watered},
      {.skills = {longevity}},
      {.weight = 2 * grows, .allowance = watered},
      {.allowance = 2 * watered},
      {.weight = 1, .allowance = 2 * thirsty},
      {.skills = {fertility}},
      {.skills = {adaptability}},
      {.skills = {by_style}},
  }};
  return effects.at(food - 1);
}

bool has_full_bars(const Horse& horse) { return horse.speed + horse.power + horse.fit == 300; }

void undergo(World& world, Horse& horse, const Effect& effect, char mark) {
  const bool was_full = has_full_bars(horse);
  change_bars(horse, 5 * effect.speed_and_power, 5 * effect.fit);
  horse.weight = std::clamp(horse.weight + 4 * effect.weight, 900, 1200);
  horse.allowance = std::clamp(horse.allowance + effect.allowance, 0, full_allowance);
  horse.style = std::clamp(horse.style + effect.style, 1, 4);
  for (const int skill : effect.skills)
    if (skill) raise_skill(horse, skill != by_style ? skill : horse.style <= 2 ? gates : burst, 2);
  horse.trainings.insert(0, 1, mark);
  ++horse.sessions;
  if (!was_full && has_full_bars(horse)) did(world, world.players.at(horse.owner), Deed::filled_bars);
}

}  // namespace

const Kind& kind_of(int kind) { return kind_table.at(kind - 1); }

bool suits(int kind, int distance) {
  const Kind& range = kind_of(kind);
  if (distance >= 2400) return range.longest > 2200;
  const int counted = distance == 1650 ? 1600 : distance == 1000 ? 1200 : distance;
  return range.shortest <= counted && counted <= range.longest;
}

void raise_skill(Horse& horse, int skill, int points) {
  horse.skills.at(skill) = std::min(horse.skills.at(skill) + points, skill_limit(skill));
}

std::string raisable_skills(const Horse& horse) {
  std::string codes;
  for (int skill = gates; skill <= fertility; ++skill)
    if (horse.skills[skill] < skill_limit(skill)) codes += skill_codes[skill];
  return codes;
}

std::string numbered_name(std::uint64_t number) {
  constexpr const char* first[] = {"Silver", "Golden", "Royal",  "Lucky", "Swift",  "Noble", "Wild",   "Merry",
                                   "Velvet", "Iron",   "Misty",  "Brave", "Winter", "Jade",  "Secret", "Flying",
                                   "Ocean",  "Desert", "Little", "Red",   "Polar",  "Happy", "Night",  "Sunny"};
  constexpr const char* second[] = {"Star",  "Wind",  "Legend", "Dream", "Flame", "River", "Echo",  "Spirit",
                                    "Crown", "Storm", "Waltz",  "Pearl", "Lark",  "Quest", "Charm", "Falcon",
                                    "Bell",  "Blaze", "Voyage", "Song",  "Moon",  "Glory", "Rebel", "Harbour"};
  const std::uint64_t mixed = number % names * 175 % names;  // so that neighbours share no word
  return first[mixed % std::size(first)] + (' ' + std::string(second[mixed / std::size(first)]));
}

std::string drawn_name(Luck& luck) { return numbered_name(luck.below(names)); }

std::string father_name(const World& world, const Horse& horse) {
  return parent_name(world, horse.father, "father", horse.kind);
}

std::string mother_name(const World& world, const Horse& horse) {
  return parent_name(world, horse.mother, "mother", horse.kind, father_name(world, horse));
}

Horse& new_horse(World& world, const Player& owner, const Wish& wish) {
  Horse horse{.id = world.new_id(), .owner = owner.id, .region = owner.region, .birth = world.now};
  Luck luck(world.seed, "horse", horse.id);
  fulfil(world, horse,
         {.kind = wish.kind.value_or(luck.between(1, kinds)),
          .stars = wish.stars.value_or(drawn_stars(luck)),
          .born = wish.born.value_or(luck.percent(25) ? luck.between(1, 2) : 0)});
  if (horse.born == 0) horse.female = luck.percent(50);
  horse.style = luck.between(1, 4);
  std::fill(horse.skills.begin() + 1, horse.skills.end(), 20);
  horse.jockeys = drawn_jockeys(luck);
  return world.horses[horse.id] = horse;
}

void fulfil(const World& world, Horse& horse, const Wish& wish) {
  horse.kind = wish.kind.value_or(horse.kind);
  horse.name = name_after_kind(world, horse);
  horse.stars = wish.stars.value_or(horse.stars);
  horse.born = wish.born.value_or(horse.born);
  if (horse.born != 0) horse.female = horse.born == 1;
}

std::vector<const Horse*> horses_in(const World& world, const Player& owner, Place place, int region) {
  std::vector<const Horse*> found;
  for (const auto& [id, horse] : world.horses)
    if (stands_in(horse, owner, place, region)) found.push_back(&horse);
  return found;
}

int count_in(const World& world, const Player& owner, Place place, int region) {
  return static_cast<int>(horses_in(world, owner, place, region).size());
}

int unseen_in(const World& world, const Player& owner, Place place) {
  return static_cast<int>(std::ranges::count_if(horses_in(world, owner, place, owner.region), &Horse::unseen));
}

int seen_at_ranch(const World& world, const Player& owner) {
  return count_in(world, owner, Place::ranch, owner.region) - unseen_in(world, owner, Place::ranch);
}

int free_places(const World& world, const Player& owner, Place place, int region) {
  const auto taken = [&](Place where) { return count_in(world, owner, where, region); };
  switch (place) {
    case Place::ranch: return is_open(owner, region) ? owner.holdings[region].ranch_places - taken(place) : 0;
    case Place::stable: return is_open(owner, region) ? owner.holdings[region].stalls - taken(place) : 0;
    case Place::farm:
    case Place::foal: return owner.farm_places - taken(Place::farm) - taken(Place::foal);
    default: return std::numeric_limits<int>::max();
  }
}

Horse* own_horse(World& world, const Player& owner, Id id, Place place) {
  const auto found = world.horses.find(id);
  return found != world.horses.end() && stands_in(found->second, owner, place, owner.region) ? &found->second : nullptr;
}

bool move(World& world, Horse& horse, Place to) {
  return move(world, horse, to, world.players.at(horse.owner), horse.region);
}

bool move(World& world, Horse& horse, Place to, Player& owner, int region) {
  const auto is_pending = [&](const Run& run) { return run.horse == horse.id && !run.collected(); };
  if (free_places(world, owner, to, region) < 1 || std::ranges::any_of(world.runs, is_pending)) return false;
  if (to == Place::stable && horse.stars >= 5) did(world, owner, Deed::stabled_five_stars);
  horse.stall = to == Place::stable ? first_free_stall(world, owner, region) : 0;
  if (to == Place::stable) horse.stabled = world.now;
  horse.unseen = to == Place::foal || (to != Place::stable && (owner.id != horse.owner || region != horse.region));
  horse.owner = owner.id;
  horse.place = to;
  horse.region = region;
  return true;
}

void must(bool has_moved) {
  if (!has_moved) throw std::logic_error("a horse that was free to move has stayed");
}

bool may_train(const World& world, const Horse& horse) { return horse.trained < next_race(world.now); }
bool may_feed(const World& world, const Horse& horse) { return horse.fed < next_race(world.now); }

void train(World& world, Horse& horse, int training) {
  undergo(world, horse, effect_of_training(horse, training), static_cast<char>('D' + training - 1));
  horse.age += month;  // as far as the player can see it
  horse.thirst = std::max(horse.thirst - 1, 0);
  horse.trained = next_race(world.now);
}

void feed(World& world, Horse& horse, int food) {
  undergo(world, horse, effect_of_food(horse, food), skill_codes.at(food));
  horse.age += month / 10;
  if (food == 3 || food == 4 || food == 9) horse.thirst = full_thirst;
  horse.fed = next_race(world.now);
  if (food >= honey) did(world, world.players.at(horse.owner), food == honey ? Deed::fed_honey : Deed::fed_item);
}

std::array<int, 2> gallop_times(const Horse& horse) {
  if (horse.trainings.find_first_of("DE") == std::string::npos) return {};
  const int first = 300 - 5 * horse.stars - horse.speed / 4;
  return {first, first + 290 - 5 * horse.stars - horse.power / 4};
}

void change_bars(Horse& horse, int speed_and_power, int fit) {
  horse.speed = std::clamp(horse.speed + speed_and_power, 0, 100);
  horse.power = std::clamp(horse.power + speed_and_power, 0, 100);
  horse.fit = std::clamp(horse.fit + fit, 0, 100);
}

}  // namespace server
