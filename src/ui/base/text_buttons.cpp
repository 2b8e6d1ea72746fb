// Buttons with a text and an icon on a ground of three pieces, and what is built on them.
#include <algorithm>

#include "core/checks.h"
#include "core/text.h"
#include "engine/gui/gui.h"
#include "state/frame.h"
#include "text/labels.h"
#include "ui/base/boxes.h"
#include "ui/base/buttons.h"
#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/base/inspection.h"
#include "ui/base/palette.h"
#include "ui/base/scroll.h"
#include "ui/base/textures.h"
#include "ui/base/trim.h"

using namespace DrawF;

namespace {

constexpr Color dark{0.3f, 0.3f, 0.3f, 1}, darker{0.2f, 0.2f, 0.2f, 1};
using Ground::filter;

Pieces ground_of(int type) {
  if (type == filter) return {PubF::Texbtn_filter_H70_1, PubF::Texbtn_filter_H70_2, PubF::Texbtn_filter_H70_3};
  return {PubF::Texbtn_1[type], PubF::Texbtn_2[type], PubF::Texbtn_3[type]};
}

Pieces light_of(int type) {
  if (type == filter)
    return {PubF::Texbtn_filter_H70_light_1, PubF::Texbtn_filter_H70_light_2, PubF::Texbtn_filter_H70_light_3};
  if (type == Ground::tinted) return {PubF::Texbtn_1_light_1, PubF::Texbtn_1_light_2, PubF::Texbtn_1_light_3};
  return {PubF::Texbtn_light_1, PubF::Texbtn_light_2, PubF::Texbtn_light_3};
}

void draw_ground(const Pieces& pieces, Color color, float left, float top, float width, float lower) {
  const Tint tint(color);
  draw_row(pieces, {49, 49}, left, top + lower, width, {.trim = 2 * lower});
}

// A dark grey button is one that does nothing or little: its brass is dull.
void draw_enamelled(int type, Color color, Color caption, const Rect& place, bool pressed) {
  const bool has_dark_caption = caption.g < 0.5f, is_dull = Palette::is_grey(color) && !has_dark_caption;
  const Color paint = has_dark_caption ? Palette::under_black(color) : Palette::under_white(color);
  const float lower = pressed ? 2 : 0;
  draw_ground(ground_of(type), pressed ? DarkColor(paint) : paint, place.x, place.y, place.width, lower);
  Trim::draw_on_button({place.x, place.y + lower, place.width, place.height - 2 * lower}, type == filter,
                       is_dull ? Color{0.55f, 0.6f, 0.7f, 1} : Colors::white);
}

// Gives back the place with its height.
Rect draw_plate(std::string_view caption, const Rect& place, const TextButtonLook& look, bool down) {
  if (caption == "0") caption = "";  // no amount
  const bool is_tinted = look.ground == Ground::tinted, is_dead = look.ground == Ground::dead;
  const float left = place.x, top = place.y, width = place.width;
  const float height = ground_of(look.ground == filter ? filter : Ground::tinted).left.height();
  const float squeezed = down ? 2 : 0;

  Color ink = look.ground == Ground::paper ? dark : is_dead ? Colors::grey : look.ink;
  Color icon_color = is_dead ? darker : Gui::color;
  if (down) {
    ink = DarkColor(ink);
    if (!is_dead) icon_color = DarkColor(icon_color);
  }
  if (is_tinted || look.ground == filter)
    draw_enamelled(look.ground, look.color, look.ink, {left, top, width, height}, down);
  else
    draw_ground(ground_of(look.ground), Gui::color, left, top, width, squeezed);
  if (look.lit || look.pulses)
    draw_row(light_of(look.ground), {50, 50}, left, top + squeezed, width,
             {.trim = 2 * squeezed, .pulse = look.pulses ? 1 : 0});

  if (Inspection::caption_watcher && caption.empty() && !look.icon)
    Inspection::caption_watcher(Inspection::Flaw::empty, "a button", {left, top, width, height});
  float icon_width = 0;
  if (look.icon) {
    const float icon_height = height - (is_tinted ? 12 : 16);
    icon_width = icon_height * static_cast<float>(look.icon.width()) / static_cast<float>(look.icon.height());
    const float x = caption.empty() ? (width - icon_width) / 2 : 15;
    const float y = (height - icon_height) / 2 - 3 + squeezed;
    const Tint tint(icon_color);
    DrawSimpleTexture(look.icon, left + x, top + y, icon_width, icon_height - 2 * squeezed);
  }
  const float size = PubF::CheckisNumber(caption) ? 1.2f : 0.9f;
  const float edge = std::min(12.f, width / 12);  // no caption touches it
  const float before = look.icon ? 20 + icon_width : edge;
  const float room = width - before - edge, narrowed = std::min(room / (text_width(caption, size) + 4), 1.f);
  DrawText(caption, left + before, top - (is_tinted ? 2 : 4), room, height,
           {size * narrowed, down ? size - 0.1f : size}, ink, PubF::gDefaultColor, Align::centre);
  return {left, top, width, height};
}

}  // namespace

void draw_text_button(Button& button, std::string_view caption, const Place& place, const TextButtonLook& look) {
  const Rect drawn = draw_plate(caption, place, look, button.down());
  button = look.dead ? Rect{} : touchable(look.reach == Rect{} ? drawn : look.reach);
}

void draw_choice(Button& button, std::string_view caption, const Place& place, bool is_chosen) {
  draw_text_button(button, caption, place, {.ground = is_chosen ? Ground::gold : Ground::leather, .lit = is_chosen});
}

void draw_item_button(Button& button, int type, const Place& place, const ItemButtonLook& look) {
  using namespace PubF;
  static const TxtF::Label amount, none, facebook = "Facebook", most = "Max";
  constexpr Color red{1, 0.5f, 0.5f, 1}, blue{0.4f, 0.7f, 1, 1}, deep_red{0.6f, 0, 0, 1};
  struct Look {
    const TxtF::Label& caption;
    const Texture& icon;
    Color button, text;
  };
  static const Texture no_icon;
  static const Look looks[] = {
      {TxtF::But_Confirm, Texicon_tick, red, Colors::white},
      {TxtF::But_Cancel, Texicon_cross, Colors::grey, Colors::white},
      {amount, Texicon_diamond, blue, Colors::white},
      {amount, Texicon_coin, {0.9f, 1, 1, 1}, dark},
      {amount, Texicon_energy, {1, 1, 0.8f, 1}, {0.1f, 0.1f, 0.3f, 1}},
      {amount, Texicon_jockey_ticket, {0.2f, 0.2f, 0.6f, 1}, Colors::white},
      {amount, Texicon_gold_tag, {1, 1, 0.3f, 1}, dark},
      {amount, Texicon_ads, blue, Colors::white},
      {TxtF::But_Close, Texicon_cross, Colors::grey, Colors::white},
      {TxtF::Mail_Send, TexPT_icon_email, Colors::white, dark},
      {facebook, Texicon_FB, {0, 0.3f, 0.6f, 1}, Colors::white},
      {TxtF::But_Upgrade, no_icon, deep_red, Colors::white},
      {TxtF::But_Upgrade, no_icon, deep_red, Colors::white},
      {TxtF::But_Upgrade, no_icon, deep_red, Colors::white},
      {TxtF::Horse_ItemUpgrade, Texicon_cross, darker, Colors::grey},
      {most, Texicon_tick, red, Colors::white},
      {amount, Texicon_diamond, darker, Colors::grey},
      {amount, Texicon_coin, darker, Colors::grey},
      {amount, Texicon_gold_tag, darker, Colors::grey},
      {none, Texicon_tick, red, Colors::white},
      {none, Texicon_cross, Colors::grey, Colors::white},
      {amount, Texicon_breeding_right, {0.925f, 0.267f, 0.125f, 1}, Colors::white},
  };
  if (type < 1 || type > static_cast<int>(std::size(looks))) return;
  const Look& kind = looks[type - 1];
  const std::string caption = &kind.caption == &amount ? CStr(look.quantity) : std::string(kind.caption);
  draw_text_button(button, caption, place,
                   {.color = kind.button,
                    .ink = kind.text,
                    .icon = kind.icon,
                    .pulses = look.pulses,
                    .dead = look.dead,
                    .reach = look.reach});
}
