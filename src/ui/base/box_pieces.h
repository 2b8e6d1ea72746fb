// The pictures that boxes and bars are put together from.
#pragma once
#include "core/checked.h"
#include "engine/pictures/resources.h"

namespace BoxF {

void Init_Texture();  // loads the pieces that are still missing

// The pieces, by look; 0 is empty.
inline Array<Texture, 7> Texbox_body_1, Texbox_body_2, Texbox_body_3, Texbox_bottom_1, Texbox_bottom_2, Texbox_bottom_3,
    Texbox_head_1, Texbox_head_2, Texbox_head_3, Texbox_title_1, Texbox_title_2, Texbox_title_3, Texbox_close_1,
    Texbox_close_2, Texbox_bar_body_1, Texbox_bar_body_2, Texbox_bar_body_3, Texbox_bar_bottom_1, Texbox_bar_bottom_2,
    Texbox_bar_bottom_3, Texbox_bar_head_1, Texbox_bar_head_2, Texbox_bar_head_3;
inline Texture Texbox_bar_cover_1, Texbox_bar_cover_2, Texbox_bar_cover_3, Texbar_H60, Texbar_H60_light_1,
    Texbar_H60_light_2, Texbar_H60_light_3, Texbtn_filter_dark_1, Texbtn_filter_dark_2, Texbtn_filter_dark_3,
    Texbtn_filter_H70_1, Texbtn_filter_H70_2, Texbtn_filter_H70_3, Texbtn_filter_H70_light_1, Texbtn_filter_H70_light_2,
    Texbtn_filter_H70_light_3;

}  // namespace BoxF
