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

namespace DrawF {
namespace {

constexpr Color dark{0.3f, 0.3f, 0.3f, 1}, darker{0.2f, 0.2f, 0.2f, 1};
using ButtonLook::filter;

Pieces ground_of(int type) {
  if (type == filter) return {BoxF::Texbtn_filter_H70_1, BoxF::Texbtn_filter_H70_2, BoxF::Texbtn_filter_H70_3};
  return {PubF::Texbtn_1[type], PubF::Texbtn_2[type], PubF::Texbtn_3[type]};
}

Pieces light_of(int type) {
  if (type == filter)
    return {BoxF::Texbtn_filter_H70_light_1, BoxF::Texbtn_filter_H70_light_2, BoxF::Texbtn_filter_H70_light_3};
  if (type == ButtonLook::tinted) return {PubF::Texbtn_1_light_1, PubF::Texbtn_1_light_2, PubF::Texbtn_1_light_3};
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

}  // namespace

Rect DrawTextButtonDown(std::string_view lText, Texture lTexture, float lLeft, float lTop, float lWidth,
                        bool lMouseDown, int lButtonType, Color lButtonColor, Color lTextColor, bool lLightOn,
                        bool lShrink) {
  const bool is_tinted = lButtonType == ButtonLook::tinted, is_dead = lButtonType == ButtonLook::dead;
  const float height = ground_of(lButtonType == filter ? filter : ButtonLook::tinted).left.height();
  const float squeezed = lMouseDown ? 2 : 0;

  Color text_color = lButtonType == ButtonLook::paper ? dark : is_dead ? Colors::grey : lTextColor;
  Color icon_color = is_dead ? darker : Gui::color;
  if (lMouseDown) {
    text_color = DarkColor(text_color);
    if (!is_dead) icon_color = DarkColor(icon_color);
  }
  if (is_tinted || lButtonType == filter)
    draw_enamelled(lButtonType, lButtonColor, lTextColor, {lLeft, lTop, lWidth, height}, lMouseDown);
  else
    draw_ground(ground_of(lButtonType), Gui::color, lLeft, lTop, lWidth, squeezed);
  if (lLightOn)
    draw_row(light_of(lButtonType), {50, 50}, lLeft, lTop + squeezed, lWidth,
             {.trim = 2 * squeezed, .pulse = lShrink ? 1 : 0});

  const std::string_view text = lText == "0" ? "" : lText;
  if (Inspection::caption_watcher && text.empty() && !lTexture)
    Inspection::caption_watcher(Inspection::Flaw::empty, "a button", {lLeft, lTop, lWidth, height});
  float icon_width = 0;
  if (lTexture) {
    const float icon_height = height - (is_tinted ? 12 : 16);
    icon_width = icon_height * static_cast<float>(lTexture.width()) / static_cast<float>(lTexture.height());
    const float x = text.empty() ? (lWidth - icon_width) / 2 : 15;
    const float y = (height - icon_height) / 2 - 3 + squeezed;
    const Tint tint(icon_color);
    DrawSimpleTexture(lTexture, lLeft + x, lTop + y, icon_width, icon_height - 2 * squeezed);
  }
  const bool number = PubF::CheckisNumber(text);
  const float size = number ? 1.2f : 0.9f;
  const float left = lTexture ? 20 + icon_width : 0, right = lTexture ? 8 : 0;
  const float narrowed = lTexture ? std::min((lWidth - left - right) / (text_width(text, size) + 4), 1.f) : 1;
  const TextScale scale{size * narrowed, lMouseDown ? size - 0.1f : size};
  DrawText(text, lLeft + left, lTop - (is_tinted ? 2 : 4), lWidth - left - right, height, scale, text_color,
           PubF::gDefaultColor, Align::centre);
  return touchable({lLeft, lTop, lWidth, height});
}

Rect DrawTextButtonDown(std::string_view lText, Texture lTexture, float lLeft, float lTop, float lWidth,
                        bool lMouseDown, Color lButtonColor, Color lTextColor, bool lLightOn, bool lShrink) {
  return DrawTextButtonDown(lText, lTexture, lLeft, lTop, lWidth, lMouseDown, ButtonLook::tinted, lButtonColor,
                            lTextColor, lLightOn, lShrink);
}

Rect DrawTextButtonDown(std::string_view lText, Texture lTexture, float lLeft, float lTop, float lWidth,
                        bool lMouseDown, int lButtonType, bool lLightOn, bool lShrink) {
  return DrawTextButtonDown(lText, lTexture, lLeft, lTop, lWidth, lMouseDown, lButtonType, Colors::white, Colors::white,
                            lLightOn, lShrink);
}

Rect DrawItemButton(int lButtonType, int lButtonQty, int lLeft, int lTop, int lWidth, bool lMouseDown, bool lLightOn,
                    bool lShrink) {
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
  if (lButtonType < 1 || lButtonType > static_cast<int>(std::size(looks))) return {};
  const Look& look = looks[lButtonType - 1];
  const std::string caption = &look.caption == &amount ? CStr(lButtonQty) : std::string(look.caption);
  return DrawTextButtonDown(caption, look.icon, lLeft, lTop, lWidth, lMouseDown, look.button, look.text, lLightOn,
                            lShrink);
}

Rect DrawItem(int lItem, int lQty, int lLeft, int lTop, int lWidth, int lHeight, bool lisButton, bool lMouseDown) {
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
  const auto width = static_cast<float>(lWidth), height = static_cast<float>(lHeight);
  const float across = width / 128, down = height / 120;
  const auto draw = [&](Texture picture, float left, float top, float w, float h) {
    return DrawButtonDown(picture, lLeft + left, lTop + top, w, h, lisButton && lMouseDown);
  };
  Rect place = draw(PubF::Texicon_box, 0, 0, width, height);
  if (lItem >= 1 && lItem <= 5) {
    const Icon& icon = icons[lItem - 1];
    place = draw(icon.picture, icon.left * across, icon.top * down, width - icon.narrower * across,
                 height - icon.lower * down);
  }
  if (lQty != 0)
    DrawText("x" + PubF::CStr(lQty), lLeft, lTop + lHeight, width, 30, {0.6f * across + 0.6f, 0.6f * down + 0.6f},
             Colors::white, PubF::gDefaultColor, Align::top);
  return lisButton ? place : Rect{};
}

Rect DrawItem(int lItem, int lQty, int lLeft, int lTop) { return DrawItem(lItem, lQty, lLeft, lTop, false, false); }
Rect DrawItem(int lItem, int lQty, int lLeft, int lTop, int lWidth, int lHeight) {
  return DrawItem(lItem, lQty, lLeft, lTop, lWidth, lHeight, false, false);
}
Rect DrawItem(int lItem, int lQty, int lLeft, int lTop, bool lisButton, bool lMouseDown) {
  return DrawItem(lItem, lQty, lLeft, lTop, 128, 120, lisButton, lMouseDown);
}

}  // namespace DrawF
