// The trainings, foods and skills by their numbers.
#pragma once

namespace Training {
enum : int { gallop = 1, trials, lead, stayer, spell, swim, hill, walker };
}

// Up to honey they are paid for when they are eaten; the others come from the player's stock.
namespace Food {
enum : int { carrot = 1, muesli, water, beer, honey, ginseng, big_carrot, oats, stout, vitamins, corn_flakes, mint };
}

namespace HorseSkill {
enum : int {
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
}

inline constexpr int honey_points = 100;  // the special points that honey takes, besides its price

constexpr bool is_training(int number) { return number >= Training::gallop && number <= Training::walker; }
constexpr bool is_stocked(int food) { return food >= Food::ginseng && food <= Food::mint; }
constexpr int stock_of(int food) { return food - Food::honey; }          // its place in gUserFood
constexpr char skill_code(int skill) { return " 123456789ABC"[skill]; }  // in a text that lists skills
