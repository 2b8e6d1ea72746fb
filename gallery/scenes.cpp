// The scenes that the gallery brings beside those of the game.
#include "gallery/gallery.h"
#include "gallery/pages.h"

namespace {
constexpr SceneRow rows[] = {
    {"Gallery", make_component<Gallery>, Gallery::content},
    {"Frame", make_frame_screen, nullptr},
    {"Stop 1", make_boxes_screen, nullptr},
    {"Stop 2", make_boxes_screen, nullptr},
};
}  // namespace

void add_gallery_scenes() {
  for (const SceneRow& row : rows) add_scene(row);
}
