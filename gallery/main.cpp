// Starts the gallery. Beside the options of app/launch.h:
//   --page NAME    the page to open                   --scene NAME   a scene instead: the gallery's or the game's
#include "app/launch.h"
#include "gallery/gallery.h"
#include "gallery/toolkit.h"

int main(int count, char** words) {
  LaunchOptions options{.engine = {.first_scene = ""}, .own = {{"--page", ""}, {"--scene", "Gallery"}}};
  if (!read_options(count, words, options)) return 2;
  if (!Engine::start(options.engine)) return 1;
  add_gallery_scenes();
  load_toolkit();
  const std::string& page = options.own["--page"];
  const bool found = page.empty() ? load_scene(options.own["--scene"]) : Gallery::open(page);
  if (found || load_scene("Gallery")) run_until_closed(options);
  Engine::stop();
}
