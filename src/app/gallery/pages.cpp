#include "app/gallery/gallery.h"

void draw_gui_page();

namespace {
constexpr GalleryPage rows[] = {
    {"GUI", draw_gui_page},
};
}  // namespace
const std::span<const GalleryPage> gallery_pages = rows;
