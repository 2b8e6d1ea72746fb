#include "content/scenes/plain.h"

#include "engine/world/object.h"

void build_plain_scene() {
  scene_root().add("AudioChannel");
  scene_root().add("Main Camera").make_camera(60);
}
