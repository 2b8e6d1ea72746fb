#include "content/scenes/office.h"

#include <utility>

#include "content/models/office.h"
#include "content/models/surfaces.h"
#include "content/models/trophies.h"
#include "content/scenes/plain.h"
#include "content/scenes/portrait.h"
#include "engine/scene.h"
#include "engine/world/object.h"

using namespace Office;

namespace {

constexpr float room_yaw = 270;  // its back wall lies towards -x

// The cabinet stands left of the middle, clear of the record panel, whatever the shape of the screen.
void place_camera() {
  constexpr float field_of_view = 33, distance = 6.9f, aside = 0.17f;
  const float half_width = distance * portrait_half_width(field_of_view);
  Object camera = find_object("Main Camera");
  camera.set_field_of_view(portrait_field_of_view(field_of_view));
  camera.set_position({distance - shelf_z, 1.95f, middle_x + aside * half_width});
  camera.set_angles({4.2f, room_yaw, 0});
}

}  // namespace

Vec3 UserInfoF::getWinCupPos(int slot) {
  if (slot < 1 || slot > shelf_slots) return Vec3(0);
  return {-shelf_z, slot <= 5 ? upper_shelf : lower_shelf, middle_x + slot_width * float(2 - (slot - 1) % 5)};
}

void build_office_scene() {
  build_plain_scene();
  fit_to_screen(place_camera);
  set_ambient({1.2f, 1.16f, 1.08f, 1}, {0.8f, 0.77f, 0.72f, 1}, {0.5f, 0.46f, 0.42f, 1});
  Object sun = scene_root().add("Sun");
  sun.make_sun({1.2f, 1.1f, 0.95f, 1});
  sun.set_angles({20, room_yaw + 25, 0});

  Object office = scene_root().add("Office", &room());
  office.set_angles({0, room_yaw, 0});
  office.set_texture(planks(), wood);
  const Object group = office.add("Cup_Group");
  using enum Trophy;
  for (const auto& [name, kind] : {std::pair{"Cup11", bronze_goblet},
                                   {"Cup10", crown},
                                   {"Cup09", globe},
                                   {"Cup08", plate},
                                   {"Cup03", star},
                                   {"Cup02", cup},
                                   {"Cup04", goblet},
                                   {"Cup05", horse}})
    group.add(name, &trophy(kind));
  int row = 0;
  for (const char* name : {"Book002", "Book003", "Book002_1", "Book003_1"}) {
    const Vec3 place{middle_x + (row % 2 ? 0.72f : -0.72f), row < 2 ? upper_shelf : lower_shelf, shelf_z};
    group.add(name, &books(row++)).set_local_position(place);
  }
}
