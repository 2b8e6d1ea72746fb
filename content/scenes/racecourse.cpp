#include "content/scenes/racecourse.h"

#include "content/models/scenery.h"
#include "content/scenes/racecourse/kit.h"

Racecourse build_racecourse(int quality, std::span<const SightLine> views, glm::vec3 sun_way) {
  using namespace racecourse;
  forget_kept_models();
  forget_scenery();
  forget_props();
  Site site(quality, views, sun_way);
  for (const auto step : {add_gate, add_lines, add_posts, add_tracks, add_rails, add_ground, add_landmarks, add_emblems,
                          add_lakes, add_signs, add_bands, add_rows, add_woods, add_skyline, add_hills}) {
    step(site);
    site.put_up_tiles(false);
  }
  site.put_up_tiles(true);
  return site.objects;
}
