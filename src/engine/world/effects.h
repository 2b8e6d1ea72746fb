// What an object of the scene can do by itself, once it has been told to.
//
//   make_waves(lake, {.Height = 0.2f});
//   make_mirror(lake);
#pragma once
#include <optional>

#include "engine/world/effect_options.h"
#include "engine/world/object.h"

// Its picture moves on by a tenth of the direction in a second.
void scroll_texture(Object object, Point uv_direction = {0.5f, 0.5f}, int material = 0);

// Its model, which is flat and lies at height 0, rises and falls, and its first picture drifts.
void make_waves(Object object, const Waves& waves = {});

// The plane through the object, level as the object is, shows the scene once more. That doubles the work of every frame
// in which the object is seen.
void make_mirror(Object object, const Mirror& mirror = {});

// What the camera on the screen sees, blurred, as a picture for the GUI. It is made anew in every frame, until this is
// called without a blur.
Texture blur_view(Object camera, std::optional<GaussianBlur> blur);

// The picture that this camera draws into has neither sky nor ground colour.
void leave_background_clear(Object camera);

// Its children in rows along x, in the columns 0 to last_column; the rows follow each other along z.
void arrange_in_grid(Object parent, Vec3 item_size, int last_column);

namespace Effects {
void update(float seconds);
void clear();
}  // namespace Effects
