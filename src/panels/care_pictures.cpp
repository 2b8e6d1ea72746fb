#include "panels/care_pictures.h"

#include <span>
#include <string>
#include <string_view>

namespace {

constexpr std::string_view trainings[] = {"2_partner_jump", "3_gate",     "4_front", "5_back",
                                          "1_grass",        "6_swimming", "7_slope", "8_walk_machine"};
constexpr std::string_view foods[] = {"1_carrot",    "2_wheat",   "4_water",       "3_beer",
                                      "12_honey",    "5_ginseng", "10_carrot_big", "6_oat",
                                      "7_dark_beer", "8_vitamin", "9_corn_flake",  "11_mints"};
constexpr std::string_view items[] = {"3_saddle", "2_reins", "5_mouth", "1_shoes", "4_face", "6_eye", "7_leg"};

Texture picture_of(std::string family, std::span<const std::string_view> names, int number, bool dark) {
  if (number < 1 || number > std::ssize(names)) return {};
  return load_picture(family.append(names[static_cast<std::size_t>(number - 1)]).append(dark ? "_dark" : ""));
}

}  // namespace

Texture training_picture(int training, bool dark) { return picture_of("table_train_", trainings, training, dark); }
Texture feed_picture(int food, bool dark) { return picture_of("table_food_", foods, food, dark); }
Texture item_picture(int item) { return picture_of("table_equipment_", items, item, false); }
