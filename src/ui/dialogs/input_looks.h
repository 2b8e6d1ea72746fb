// What the input box shows beside the fields of a mode.
#pragma once
#include <string_view>

#include "ui/base/boxes.h"

// The fields stand below each other.
struct InputRows {
  float left = 50, top = 65, width = 500;
  Color bar{0, 0.1f, 0.2f, 0.9f};
  float hint = 0.5f;  // how bright it is
  static constexpr float height = 105;
};

namespace Input {

void draw_label(std::string_view label, float left, float top, float width);

void draw_social_login(const BoxPlace& box);
void draw_dice(const BoxPlace& box);
void draw_mail(const BoxPlace& box);
void draw_notice(const BoxPlace& box);
void draw_medals(const BoxPlace& box);  // how many the player has
void draw_exchange(const BoxPlace& box);
void draw_horse_transport(const BoxPlace& box);
void draw_foal_transport(const BoxPlace& box);

}  // namespace Input
