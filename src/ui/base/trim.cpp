#include "ui/base/trim.h"

#include "ui/base/colors.h"
#include "ui/base/draw.h"
#include "ui/base/textures.h"

using namespace PubF;

namespace Trim {
namespace {

void draw(const DrawF::Pieces& pieces, const Rect& place) {
  if (pieces.left) draw_row(pieces, own_ends(pieces), place.x, place.y, place.width, {.height = place.height});
}

}  // namespace

void draw_round_box(const Rect& place) {
  const DrawF::Pieces head{Textrim_box_head_1, Textrim_box_head_2, Textrim_box_head_3};
  if (!head.left) return;
  const DrawF::Tint plain(Colors::white);
  const DrawF::Ends corners = own_ends(head);
  draw_frame(head, {Textrim_box_body_1, {}, Textrim_box_body_3},
             {Textrim_box_bottom_1, Textrim_box_bottom_2, Textrim_box_bottom_3}, corners, corners, place);
}

void draw_on_button(const Rect& place, bool is_tall, Color tint) {
  const DrawF::Tint tinted(tint);
  is_tall ? draw({Textrim_button_70_1, Textrim_button_70_2, Textrim_button_70_3}, place)
          : draw({Textrim_button_56_1, Textrim_button_56_2, Textrim_button_56_3}, place);
}

void draw_tile(const Rect& place) { draw({Textrim_tile_1, Textrim_tile_2, Textrim_tile_3}, place); }

}  // namespace Trim
