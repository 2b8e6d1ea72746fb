// A mare and her foal at grass. The camera goes round them, and the foal shows one idle action after the other.
#include <array>
#include <cmath>

#include "content/models/foal.h"
#include "content/models/horse.h"
#include "content/scenes/gallery_course.h"
#include "engine/engine.h"
#include "engine/world/object.h"
#include "gallery/pages.h"
#include "ui/widgets/coats.h"

void build_foal_page() {
  static std::array<OwnPicture, 2> coats;
  build_gallery_course();
  Object mare = scene_root().add("Mare", &stable_horse()), young = scene_root().add("Foal", &foal());
  mare.set_position({-0.9f, 0, -1.1f});
  young.set_position({0.3f, 0, 1.2f});
  mare.set_texture(coats[0] = PubF::Prepare_HorseTexture(1));
  young.set_texture(coats[1] = PubF::Prepare_HorseTexture(8));
  mare.set_texture(load_picture("IR_HorseHair1"), 1);
  young.set_texture(load_picture("IR_HorseHair3"), 1);
  find_object("Main Camera").set_field_of_view(26);
}

void draw_foal_page() {
  const auto now = float(Engine::run_time());
  find_object("Foal").set_parameter("StableHorse", 1 + int(now / 4) % 9);
  Object camera = find_object("Main Camera");
  camera.set_position({7 * std::cos(0.15f * now), 1.4f, 7 * std::sin(0.15f * now)});
  camera.look_at({0, 1, 0});
}
