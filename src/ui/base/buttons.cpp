#include "ui/base/buttons.h"

#include "core/text.h"
#include "engine/gui/gui.h"
#include "state/frame.h"
#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/base/scale.h"
#include "ui/base/scroll.h"
#include "ui/base/textures.h"
#include "ui/base/trim.h"

using namespace DrawF;

namespace {

constexpr Color disabled{0.4f, 0.4f, 0.4f, 1}, pressed_tab{0.8f, 0.4f, 0.4f, 1};
constexpr int light_pulse = 3;

Rect with_size(const Rect& place, Texture picture) {
  return place.width != 0 ? place : Rect{place.x, place.y, float(picture.width()), float(picture.height())};
}

Rect reach_of(const Rect& place, const auto& look) {
  return look.dead ? Rect{} : touchable(look.reach == Rect{} ? place : look.reach);
}

void draw_pressable(Texture picture, const Rect& r, bool down) {
  const Tint tint(down ? DarkColor(Gui::color) : Gui::color);
  const float lower = down ? 2 : 0;
  DrawSimpleTexture(picture, r.x, r.y + lower, r.width, r.height - 2 * lower);
}

void draw_light(Texture light, const Rect& r, Color color, bool pulses) {
  const Tint tint(color);
  if (pulses) return DrawTextureShrink(light, r.x, r.y, r.width, r.height, light_pulse);
  DrawSimpleTexture(light, r.x, r.y, r.width, r.height);
}

void draw_pressable_row(const Pieces& pieces, Ends ends, const Rect& r, bool pressed) {
  const Tint tint(pressed ? DarkColor(Gui::color) : Gui::color);
  const float lower = pressed ? 2 : 0;
  draw_row(pieces, ends, r.x, r.y + lower, r.width, {.height = r.height, .trim = 2 * lower});
}

Pieces tab_frame() { return {PubF::TexPT_btn_highlight_1, PubF::TexPT_btn_highlight_2, PubF::TexPT_btn_highlight_3}; }

void draw_tab_ground(const Rect& r, int edge) {
  if (edge == Edge::all) return Trim::draw_tile(r);
  DrawSimpleTexture(PubF::Texbth_bg_px, r.x, r.y, r.width, r.height);
  const Tint brass({0.9f, 0.74f, 0.36f, 0.35f});
  if (edge == Edge::left) DrawSimpleTexture(PubF::TexPT_line1, r.x, r.y, 1, r.height);
  if (edge == Edge::top) DrawSimpleTexture(PubF::TexPT_line2, r.x, r.y, r.width, 1);
  if (edge == Edge::right) DrawSimpleTexture(PubF::TexPT_line1, r.x + r.width - 1, r.y, 1, r.height);
  if (edge == Edge::bottom) DrawSimpleTexture(PubF::TexPT_line2, r.x, r.y + r.height - 1, r.width, 1);
}

}  // namespace

void draw_button(Button& button, Texture picture, const Place& place, const ButtonLook& look) {
  const Rect r = with_size(place, picture);
  {
    const Tint tint(look.disabled ? disabled : Gui::color);
    draw_pressable(picture, r, button.down() && !look.disabled);
  }
  if (look.lit || look.pulses) draw_light(PubF::Texbtn_light, r, Colors::white, look.pulses);
  button = reach_of(r, look);
}

void draw_tab(Button& button, Texture picture, const Place& place, const TabLook& look) {
  const Rect r = with_size(place, picture);
  const bool down = button.down() && !look.disabled;
  draw_tab_ground(r, look.edge);
  if (look.lit || look.pulses) {
    draw_light(PubF::Texbtn_light_white, r, {1, 0.85f, 0.35f, 1}, look.pulses);
    draw_row(tab_frame(), own_ends(tab_frame()), r.x, r.y, r.width,
             {.height = r.height, .pulse = look.pulses ? light_pulse : 0});
  }
  {
    const Tint tint(down ? pressed_tab : look.disabled ? disabled : Gui::color);
    DrawSimpleTexture(picture, r.x, r.y, r.width, r.height);
  }
  if (look.framed) draw_pressable_row(tab_frame(), own_ends(tab_frame()), r, down);
  button = reach_of(r, look);
}

void draw_bar_tab(Button& button, Texture picture, float left, TabLook look) {
  look.reach = {left - 10, 1, 80, 50};
  draw_tab(button, picture, {left, 1, 55, 40}, look);
}

void draw_on_button(const Button& button, Texture picture, const Place& place) {
  draw_pressable(picture, with_size(place, picture), button.down());
}

void draw_heading_buttons(Button& left, Button& right, std::string_view title, const Place& place) {
  const bool down = left.down() || right.down();
  const Rect r{place.x, place.y, place.width, float(PubF::Texbtn_filter_1.height())};
  draw_pressable_row({PubF::Texbtn_filter_1, PubF::Texbtn_filter_2, PubF::Texbtn_filter_3}, {49, 49}, r, down);
  draw_pressable(PubF::Texbtn_H40_arrow_L, with_size({r.x + 7, r.y + 13}, PubF::Texbtn_H40_arrow_L), down);
  draw_pressable(PubF::Texbtn_H40_arrow_R, with_size({r.x + r.width - 22, r.y + 13}, PubF::Texbtn_H40_arrow_R), down);
  draw_text(title, r.x + 24, r.y, r.width - 48, r.height,
            {.size = down ? 0.8f : 0.9f, .align = Align::centre, .fit = true});
  left = PubF::ARect(r.x, r.y, r.width / 2, r.height);
  right = PubF::ARect(r.x + r.width / 2, r.y, r.width / 2, r.height);
}

void DrawF::DrawItem(int lItem, int lQty, const Place& place) {
  // How far the icon stands within a box of 128 x 120
  struct Icon {
    Texture picture;
    float left, top, narrower, lower;
  };
  const Icon icons[] = {{PubF::Texicon_diamond, 17, 12, 34, 26},
                        {PubF::Texicon_coin, 17, 10, 34, 28},
                        {PubF::Texicon_energy, 25, 10, 50, 28},
                        {PubF::Texicon_jockey_ticket, 17, 18, 34, 40},
                        {PubF::Texicon_gold_tag, 17, 18, 34, 40}};
  const auto& [left, top, width, height] = static_cast<const Rect&>(place);
  const float across = width / 128, down = height / 120;
  DrawSimpleTexture(PubF::Texicon_box, left, top, width, height);
  if (lItem >= 1 && lItem <= 5) {
    const Icon& icon = icons[lItem - 1];
    DrawSimpleTexture(icon.picture, left + icon.left * across, top + icon.top * down, width - icon.narrower * across,
                      height - icon.lower * down);
  }
  if (lQty != 0)
    DrawText("x" + PubF::CStr(lQty), left, top + height, width, 30, {0.6f * across + 0.6f, 0.6f * down + 0.6f},
             Colors::white, PubF::gDefaultColor, Align::top);
}
