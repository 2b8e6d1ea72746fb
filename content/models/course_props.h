// What stands about a racecourse, each made when it is first asked for. All stand on y = 0 and face +z.
#pragma once
#include "engine/world/model.h"

// clang-format off
enum class Prop {
  oak, lime, poplar, cedar, birch, gum, cherry, jacaranda, maple, palm, bush, gorse, azalea, topiary,
  marquee, striped_marquee, parasol, flag, lamp, floodlight, screen, hurdle, goal,
  red_car, white_car, blue_car, ambulance, tram,
  bungalow, cottage, villa, barn, tea_house, pavilion, windmill,
  flats, pink_flats, tower, lit_house, lit_flats, lit_tower, needle_tower, iron_tower, volcano,
  club_stand, city_stand, night_stand, glass_stand, golden_stand, white_stand, spire_stand, crescent_stand
};
// clang-format on

struct PropModel {
  Model model;
  float half_width = 0, front = 0, back = 0, height = 0;  // how far it reaches from its origin
};

const PropModel& prop(Prop kind);
void forget_props();  // no object may show any of them
