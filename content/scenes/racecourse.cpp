#include "content/scenes/racecourse.h"

#include "content/models/scenery.h"
#include "content/scenes/racecourse/kit.h"

void build_racecourse(int quality, std::span<const SightLine> views) {
  using namespace racecourse;
  forget_kept_models();
  forget_scenery();
  Site site(quality, views);
  add_gate(site);
  add_lines(site);
  add_posts(site);
  add_tracks(site);
  add_rails(site);
  add_ground(site);
  add_landmarks(site);
  add_lakes(site);
  add_bands(site);
  add_rows(site);
  add_woods(site);
  add_skyline(site);
  add_hills(site);
  site.finish();
}
