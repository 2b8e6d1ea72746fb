#include "ui/base/trim.h"

#include "ui/base/colors.h"
#include "ui/base/draw.h"
#include "ui/base/trim_pieces.h"

namespace Trim {
namespace {

DrawF::Pieces pieces_of(const Row& row) { return {row[0], row[1], row[2]}; }

void draw(const Row& row, const Rect& place) {
  const DrawF::Pieces pieces = pieces_of(row);
  if (pieces.left) draw_row(pieces, own_ends(pieces), place.x, place.y, place.width, {.height = place.height});
}

}  // namespace

void draw_round_box(const Rect& place) {
  const DrawF::Pieces head = pieces_of(box_head), body = pieces_of(box_body);
  if (!head.left) return;
  const DrawF::Tint plain(Colors::white);
  const DrawF::Ends corners = own_ends(head);
  draw_frame(head, {body.left, {}, body.right}, pieces_of(box_bottom), corners, corners, place);
}

void draw_on_button(const Rect& place, bool is_tall, Color tint) {
  const DrawF::Tint tinted(tint);
  draw(is_tall ? tall_button : button, place);
}

void draw_tile(const Rect& place) { draw(tile, place); }

}  // namespace Trim
