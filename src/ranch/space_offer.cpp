#include "ranch/space_offer.h"

#include "ui/toolkit.h"

void SpaceOffer::draw(Texture picture, std::string_view first_line, std::string_view second_line, int medals) {
  draw_picture_dialog(ButClose, picture, 330, 155);
  draw_text(first_line, 360, 455, 340, 30, {.fit = true});
  draw_text(second_line, 360, 485, 340, 30, {.fit = true});
  draw_item_button(ButAddSpace, ItemType::medals, {740, 463, 180}, {.quantity = medals});
}
