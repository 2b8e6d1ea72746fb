// The pages of one texture in which the GUI's pictures and letters lie together.
#pragma once
#include <cstdint>

#include "engine/pictures/pictures.h"

namespace Atlas {
inline unsigned texture = 0;       // an array of pages; none before the first frame
inline int page_size = 0;          // pixels along a side
inline std::uint32_t edition = 1;  // a full atlas begins anew: spots of an earlier edition are gone

void begin_frame();
void shrink();  // to one page, at the end of a scene
void stop();    // the graphics context has taken the texture with it

Spot store(Pixels pixels);

bool fits(const Picture& picture);
// The copy of a picture that is as large as it is shown, when that is smaller than the picture: small letters and icons
// stay sharp, which no filter of the graphics card can do.
const Spot& spot_of(Picture& picture, int width, int height);
void forget(Picture& picture);
}  // namespace Atlas
