// The place to look at a piece of drawing by itself. pages.cpp lists the pages, scenes.cpp its own scenes.
#pragma once
#include <span>
#include <string_view>

#include "engine/scene.h"

struct GalleryPage {
  const char* name;
  void (*draw)();               // on every pass, under the list, with a plain transform
  void (*content)() = nullptr;  // builds the objects of the 3D scene when the page is opened
};
extern const std::span<const GalleryPage> gallery_pages;

void add_gallery_scenes();  // before any of them is loaded

class Gallery : public Component {
 public:
  static void content();
  static bool open(std::string_view page);  // loads the scene anew, with that page; false when there is none

  void update() override;
  void gui() override;
};
