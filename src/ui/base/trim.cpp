#include "ui/base/trim.h"

#include <string>

#include "ui/base/colors.h"
#include "ui/base/draw.h"
#include "ui/base/textures.h"

namespace Trim {
namespace {

DrawF::Pieces box_head, box_body, box_bottom, button, tall_button, tile;

void load(DrawF::Pieces& pieces, const std::string& name) {
  pieces.left = PubF::LoadTextureFromRes(pieces.left, name + "_1");
  pieces.middle = PubF::LoadTextureFromRes(pieces.middle, name + "_2");
  pieces.right = PubF::LoadTextureFromRes(pieces.right, name + "_3");
}

void draw(const DrawF::Pieces& pieces, const Rect& place) {
  if (pieces.left) draw_row(pieces, own_ends(pieces), place.x, place.y, place.width, {.height = place.height});
}

}  // namespace

void load() {
  load(box_head, "trim_box_head");
  load(box_body, "trim_box_body");
  load(box_bottom, "trim_box_bottom");
  load(button, "trim_button_56");
  load(tall_button, "trim_button_70");
  load(tile, "trim_tile");
}

void draw_round_box(const Rect& place) {
  if (!box_head.left) return;
  const DrawF::Tint plain(Colors::white);
  const DrawF::Ends corners = own_ends(box_head);
  draw_frame(box_head, {box_body.left, {}, box_body.right}, box_bottom, corners, corners, place);
}

void draw_on_button(const Rect& place, bool is_tall, Color tint) {
  const DrawF::Tint tinted(tint);
  draw(is_tall ? tall_button : button, place);
}

void draw_tile(const Rect& place) { draw(tile, place); }

}  // namespace Trim
