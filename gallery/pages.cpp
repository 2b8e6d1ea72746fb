#include "gallery/pages.h"
#include "gallery/gallery.h"

namespace {
void draw_gui_over_horses() {
  draw_horse_page();
  draw_gui_page();
}

constexpr GalleryPage rows[] = {
    {"Horses", draw_horse_page, build_horse_page},
    {"Race", draw_race_page},
    {"Foal", draw_foal_page, build_foal_page},
    {"GUI", draw_gui_over_horses, build_horse_page},
    {"Texts", draw_texts_page},
    {"Boxes", draw_boxes_page},
    {"Buttons", draw_buttons_page},
    {"Messages", draw_box_page},
    {"3D scene", draw_world_page, build_world_page},
    {"Coats", draw_coats_page},
    {"Silks", draw_silks_page},
    {"Horse panels", draw_horse_panels_page},
    {"Race panels", draw_race_panels_page},
    {"Table", draw_table_page},
    {"Top places", draw_top_places_page},
    {"People", draw_people_page},
    {"Courses", draw_courses_page},
    {"Frame", draw_frame_page},
};
}  // namespace
const std::span<const GalleryPage> gallery_pages = rows;
