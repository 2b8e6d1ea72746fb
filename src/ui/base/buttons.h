// Buttons. One call draws a button, sets where it can be touched, and shows it pressed while the finger rests on it:
//
//   draw_button(ButAdd, PubF::Texbtn_add, {1000, 620});                                    // in Draw_Main
//   draw_text_button(ButBet, TxtF::Race_Bet, {220, 625, 180}, {.ground = Ground::orange});
//   if (ButAdd.clicked(SoundF::AudSelect)) return add_place();                             // in MouseUp
//
#pragma once
#include <string_view>

#include "core/geometry.h"
#include "engine/pictures/resources.h"
#include "ui/base/colors.h"
#include "ui/base/kinds.h"
#include "ui/base/tap.h"

// Where it stands, in design units, also inside a scroll view: {left, top}, with a width, or with a height too. Without
// a size it has that of its picture.
struct Place : Rect {
  constexpr Place(auto left, auto top, auto... size) : Rect{float(left), float(top), float(size)...} {}
  constexpr Place(const Rect& place) : Rect(place) {}
};

struct ButtonLook {
  bool lit = false;       // it is the chosen one
  bool pulses = false;    // lit by a light that comes and goes: the player is meant to find it
  bool disabled = false;  // dark. It can still be tapped, to say why
  bool dead = false;      // it is drawn, but not there to be tapped
  Rect reach = {};        // where it can be touched, if that is more than its place
};
void draw_button(Button& button, Texture picture, const Place& place, const ButtonLook& look = {});

// A picture on a plain ground, which shines when it is lit: the picture has none of its own. One with lines all round
// stands by itself, the others are a part of a bar.
struct TabLook {
  int edge = Edge::all;  // the side that has a line
  bool lit = false, pulses = false, disabled = false;
  bool framed = false;  // what it opens is open
  bool dead = false;
  Rect reach = {};
};
void draw_tab(Button& button, Texture picture, const Place& place, const TabLook& look = {});
void draw_bar_tab(Button& button, Texture picture, float left, TabLook look = {.edge = Edge::none});  // in the top bar

// A caption, an icon or both. The place has no height of its own.
struct TextButtonLook {
  int ground = Ground::tinted;
  Color color = Colors::white, ink = Colors::white;  // of a `tinted` or a `filter` ground, and of its caption
  Texture icon = {};
  bool lit = false, pulses = false, dead = false;
  Rect reach = {};
};
void draw_text_button(Button& button, std::string_view caption, const Place& place, const TextButtonLook& look = {});

// One of a few of which one is chosen: that one is gold and lit, the others are leather.
void draw_choice(Button& button, std::string_view caption, const Place& place, bool is_chosen);

// One of the usual ones: to confirm, to close, or to pay with. type: an ItemType.
struct ItemButtonLook {
  int quantity = 0;  // the price
  bool pulses = false, dead = false;
  Rect reach = {};
};
void draw_item_button(Button& button, int type, const Place& place, const ItemButtonLook& look = {});

// The title of a column with an arrow at both ends: two halves that can be touched. Not for scroll views.
void draw_heading_buttons(Button& left, Button& right, std::string_view title, const Place& place);

// A further picture on a button that has been drawn: it goes down with it.
void draw_on_button(const Button& button, Texture picture, const Place& place);

namespace DrawF {

// One of the player's goods in a box, with its amount below. lItem: one of Goods.
void DrawItem(int lItem, int lQty, const Place& place);

}  // namespace DrawF
