#include "app/gallery/gallery.h"

void draw_gui_page();
void draw_texts_page();
void draw_boxes_page();
void draw_buttons_page();

namespace {
constexpr GalleryPage rows[] = {
    {"GUI", draw_gui_page},
    {"Texts", draw_texts_page},
    {"Boxes", draw_boxes_page},
    {"Buttons", draw_buttons_page},
};
}  // namespace
const std::span<const GalleryPage> gallery_pages = rows;
