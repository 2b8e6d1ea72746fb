#include "ui/base/box_pieces.h"

#include <string>

#include "ui/base/textures.h"
#include "ui/base/trim_pieces.h"

namespace BoxF {
namespace {

void load_trim() {
  const auto load = [](Trim::Row& row, const std::string& name) {
    for (int number = 1; Texture & piece : row)
      piece = PubF::LoadTextureFromRes(piece, name + "_" + std::to_string(number++));
  };
  load(Trim::box_head, "trim_box_head");
  load(Trim::box_body, "trim_box_body");
  load(Trim::box_bottom, "trim_box_bottom");
  load(Trim::button, "trim_button_56");
  load(Trim::tall_button, "trim_button_70");
  load(Trim::tile, "trim_tile");
}

}  // namespace

void Init_Texture() {
  using ByLook = Array<Texture, 7>;
  struct Row {
    ByLook &left, &middle, &right;
    std::string name;
  };
  const Row rows[] = {{Texbox_body_1, Texbox_body_2, Texbox_body_3, "_body_"},
                      {Texbox_bottom_1, Texbox_bottom_2, Texbox_bottom_3, "_bottom_"},
                      {Texbox_head_1, Texbox_head_2, Texbox_head_3, "_head_"},
                      {Texbox_title_1, Texbox_title_2, Texbox_title_3, "_title_"},
                      {Texbox_bar_body_1, Texbox_bar_body_2, Texbox_bar_body_3, "_bar_body_"},
                      {Texbox_bar_bottom_1, Texbox_bar_bottom_2, Texbox_bar_bottom_3, "_bar_bottom_"},
                      {Texbox_bar_head_1, Texbox_bar_head_2, Texbox_bar_head_3, "_bar_head_"}};
  for (const Row& row : rows) {
    load_numbered(row.left, 1, "box_", row.name + "1");
    load_numbered(row.middle, 1, "box_", row.name + "2");
    load_numbered(row.right, 1, "box_", row.name + "3");
  }
  load_numbered(Texbox_close_1, 1, "box_close_", "_1");
  load_numbered(Texbox_close_2, 1, "box_close_", "_2");
#define PIECE(name) {Tex##name, #name}
  load_pictures({PIECE(box_bar_cover_1), PIECE(box_bar_cover_2), PIECE(box_bar_cover_3), PIECE(bar_H60),
                 PIECE(bar_H60_light_1), PIECE(bar_H60_light_2), PIECE(bar_H60_light_3), PIECE(btn_filter_dark_1),
                 PIECE(btn_filter_dark_2), PIECE(btn_filter_dark_3), PIECE(btn_filter_H70_1), PIECE(btn_filter_H70_2),
                 PIECE(btn_filter_H70_3), PIECE(btn_filter_H70_light_1), PIECE(btn_filter_H70_light_2),
                 PIECE(btn_filter_H70_light_3)});
#undef PIECE
  load_trim();
}

}  // namespace BoxF
