#include "stable/cards.h"

#include "ui/base/animated.h"
#include "ui/toolkit.h"

CardPlace card_place(int nth, float first_top, float row_height) {
  return {card_panel.x + (nth % 2 == 0 ? 25 : 315), card_panel.y + first_top + row_height * float(nth / 2)};
}

void draw_card(Button& button, CardPlace at, std::string_view title, Color tint, bool lit, bool dead) {
  draw_text_button(button, "", {at.left, at.top, 260},
                   {.ground = Ground::filter, .color = tint, .lit = lit, .dead = dead});
  draw_text(title, at.left + 75, at.top + 4, 170, 36, {.size = 1.1f, .color = PubF::gDefaultWhite, .fit = true});
}

void draw_red_dot(float left, float top) { DrawF::DrawTextureShrink(PubF::Texhints_red_dot, left, top, 1); }

void draw_skill_flash(float left, float top) {
  constexpr int frame_times[] = {750, 25, 25, 25, 1500};
  DrawF::draw_animation({PubF::Texbtn_skill_launch.begin(), PubF::Texbtn_skill_launch.end()}, frame_times,
                        {left, top, 90, 70});
}
