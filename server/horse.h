// A horse's life: how it comes to be, where it stands, and what training does to it. Only move() changes its place.
#pragma once
#include <optional>
#include <string_view>

#include "server/luck.h"
#include "server/world.h"

namespace server {

struct Kind {
  std::string_view name;
  int coat, mane;
  int shortest, longest;  // metres
};
constexpr int kinds = 8, all_rounder = 1;  // the kind that suits 1200 to 2000 metres
const Kind& kind_of(int kind);             // 1 to 8
bool suits(int kind, int distance);

enum Skill {
  gates = 1,
  burst,
  temper,
  turf,
  dirt,
  wet,
  clockwise,
  anticlockwise,
  slope,
  adaptability,
  longevity,
  fertility
};
constexpr std::string_view skill_codes = " 123456789ABC";
constexpr std::string_view growth_code = "21260";  // ordinary; its prime begins after 12 months and lasts 60
constexpr int month = 100, year = 12 * month;      // of Horse::age
constexpr int lightest_good = 1040, heaviest_good = 1060;
constexpr int most_stars = 6, most_gear = 10, most_stalls = 20, most_spurts = 99;
constexpr int skill_limit(int skill) { return skill >= longevity ? 50 : 70; }
void raise_skill(Horse& horse, int skill, int points);  // up to its limit
std::string raisable_skills(const Horse& horse);        // their codes

std::string numbered_name(std::uint64_t number);  // 576 in a row differ
std::string drawn_name(Luck& luck);
std::string father_name(const World& world, const Horse& horse);
std::string mother_name(const World& world, const Horse& horse);
inline const char* sex_of(const Horse& horse) { return horse.female ? "F" : "M"; }

// What is not wished for is drawn.
struct Wish {
  std::optional<int> kind{}, stars{}, born{};
};
Horse& new_horse(World& world, const Player& owner, const Wish& wish = {});  // at his ranch, however full that is
void fulfil(const World& world, Horse& horse, const Wish& wish);             // one that has just come

// The stable and the ranch are those of a region; farm, foals and legends are of all regions.
std::vector<const Horse*> horses_in(const World& world, const Player& owner, Place place, int region);
int count_in(const World& world, const Player& owner, Place place, int region);
int free_places(const World& world, const Player& owner, Place place, int region);  // foals take places of the farm
int unseen_in(const World& world, const Player& owner, Place place);      // in his region; no list has shown them yet
int seen_at_ranch(const World& world, const Player& owner);               // the client adds the two
Horse* own_horse(World& world, const Player& owner, Id id, Place place);  // null when it is not his, or not there

// False, and nothing done, without room or with a race not yet collected. The stable gives it the first free stall.
[[nodiscard]] bool move(World& world, Horse& horse, Place to);
[[nodiscard]] bool move(World& world, Horse& horse, Place to, Player& owner, int region);
void must(bool has_moved);  // for a move that has been checked before: throws if it has failed

// Once each between two races. They do what the client's hints promise; the caller takes the price.
constexpr int spell = 5, honey = 5;  // a training, and a food
bool may_train(const World& world, const Horse& horse);
bool may_feed(const World& world, const Horse& horse);
void train(World& world, Horse& horse, int training);  // 1 to 8
void feed(World& world, Horse& horse, int food);       // 1 to 12
void change_bars(Horse& horse, int speed_and_power, int fit);
std::array<int, 2> gallop_times(const Horse& horse);  // in tenths of a second; 0 without a gallop since its last race

}  // namespace server
