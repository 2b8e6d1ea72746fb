/*
 * Shows one page at a time with a list of all pages over it. A tap on a name goes through open(),
 * which notes the page and loads the Gallery scene anew; content() then makes it the shown page
 * and builds its objects. Until a page has been opened, the first of the list is shown.
 */
#include "gallery/gallery.h"

#include "engine/gui/gui.h"
#include "engine/platform/device.h"
#include "engine/platform/pointer.h"

namespace {

constexpr Rect list{0, 0, 200, 720};  // design units
constexpr float row = 34;

const GalleryPage* page = nullptr;
const GalleryPage* next_page = nullptr;  // it shows when its scene has been built

const GalleryPage& shown_page() { return page ? *page : gallery_pages.front(); }

// The page whose name was tapped, or null.
const GalleryPage* tapped_page() {
  const Point screen = Device::screen_size(), finger = Pointer::place();
  // From pixels to design units, then to a row: on a screen 1440 high a finger at 150 is at 75,
  // and 75 / 34 gives row 2.
  const auto number = std::size_t(finger.y * list.height / screen.y / row);
  if (!Pointer::lifted() || finger.x * 1280 / screen.x > list.width || number >= gallery_pages.size()) return nullptr;
  return &gallery_pages[number];
}

}  // namespace

void Gallery::content() {
  // The change waits until here, so that a page's draw() does not run before its own objects are
  // built.
  page = next_page;
  if (shown_page().content) shown_page().content();
}

bool Gallery::open(std::string_view name) {
  for (const GalleryPage& candidate : gallery_pages) {
    if (candidate.name != name) continue;
    next_page = &candidate;
    return load_scene("Gallery");
  }
  return false;
}

void Gallery::update() {
  if (const GalleryPage* const tapped = tapped_page()) open(tapped->name);
}

void Gallery::gui() {
  // The page comes first, so that the list lies over it. Colour and scale are set again
  // afterwards, as a page may leave its own.
  shown_page().draw();
  Gui::color = {};
  const Point screen = Device::screen_size();
  Gui::scale(screen.x / 1280, screen.y / 720);
  static const Texture plain = make_picture("plain", {1, 1, {20, 30, 40, 200}});
  Gui::picture(list, plain);
  float top = 0;
  for (const GalleryPage& candidate : gallery_pages) {
    Gui::color = &candidate == &shown_page() ? Color{1, 0.85f, 0.4f, 1} : Color{};
    Gui::label({16, top, list.width - 16, row}, candidate.name, {.size = 22, .anchor = Gui::Anchor::left});
    top += row;
  }
}
