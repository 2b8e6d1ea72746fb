// The steps in which a racecourse is built.
#pragma once
#include "content/scenes/racecourse/site.h"

namespace racecourse {

inline constexpr float woods_reach = 420;  // from the tracks; what lies further stands behind all trees

// What depends on the race. They fill in site.objects.
void add_gate(Site& site);
void add_lines(Site& site);
void add_posts(Site& site);  // the winning posts, and the poles that count down to them
void add_rails(Site& site);

void add_tracks(Site& site);
void add_ground(Site& site);

// The setting. Each takes the room that those before it have left.
void add_landmarks(Site& site);
void add_emblems(Site& site);
void add_lakes(Site& site);
void add_signs(Site& site);
void add_bands(Site& site);
void add_rows(Site& site);
void add_woods(Site& site);
void add_skyline(Site& site);
void add_hills(Site& site);

}  // namespace racecourse
