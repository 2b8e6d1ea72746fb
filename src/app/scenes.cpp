#include "engine/scene.h"

#include "app/gallery/gallery.h"
#include "net/transport.h"

namespace {
const SceneRow rows[] = {
    {"Gallery", make_component<Gallery>, Gallery::content},
};
void (*const each_frame[])(float) = {NetF::Update};
}  // namespace
const std::span<const SceneRow> scenes = rows;
const std::span<void (*const)(float)> every_frame = each_frame;
