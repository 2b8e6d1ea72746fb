// The cards of the skill panel and the training panel, which stand in two columns on the right of the home screen.
#pragma once
#include <string_view>

#include "core/geometry.h"
#include "ui/base/tap.h"

inline constexpr Rect card_panel{615, 45, 590, 636};

struct CardPlace {
  float left, top;
};
// Of the card that is the nth from 0, in reading order. first_top: within the panel.
CardPlace card_place(int nth, float first_top, float row_height);

// Its ground and its title. Its picture, 80 wide, overhangs the left edge.
void draw_card(Button& button, CardPlace at, std::string_view title, Color tint, bool lit, bool dead = false);
void draw_red_dot(float left, float top);  // there is something to do here
void draw_skill_flash(float left, float top);
