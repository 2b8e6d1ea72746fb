// Starts the gallery. Beside the options of app/launch.h:
//   --page NAME    the page to open                   --scene NAME   a scene instead: the gallery's or the game's
//   --race LAND,METRES[,WEATHER[,CLASS[,QUALITY]]]    a race instead; class 9 is an international one
//   --film PREFIX  saves pictures of that race        --every N[,FROM,TO]   metres between them, and where
//   --help         lists them all, and the lands with their distances
#include <cstdio>

#include "app/launch.h"
#include "engine/platform/device.h"
#include "gallery/gallery.h"
#include "gallery/made_up_race.h"
#include "gallery/race_film.h"
#include "gallery/toolkit.h"
#include "race/calendar/courses.h"
#include "state/identity.h"
#include "state/race_course.h"

namespace {

bool is_land(int number) { return number >= 1 && number <= land_count; }

// Of this land, or of all when it is none
void list_races(int of_land = 0) {
  for (int land = 1; land <= land_count; ++land) {
    if (is_land(of_land) && land != of_land) continue;
    std::fprintf(stderr, "  land %d, %s:", land, land_names[land - 1]);
    for (const calendar::Route& route : calendar::lands[land - 1].routes)
      if (route.distance > 0) std::fprintf(stderr, " %d", route.distance);
    std::fprintf(stderr, "\n");
  }
}

bool open_race(const std::string& text) {
  MadeUpRace race{.land = 0, .distance = 0, .spurts = true, .race_class = 8};
  std::sscanf(text.c_str(), "%d,%d,%d,%d,%d", &race.land, &race.distance, &race.weather, &race.race_class,
              &PubF::gDisplayLevel);
  race.international = race.race_class > 8;
  race.race_class = std::min(race.race_class, 8);
  Device::set_quality(PubF::gDisplayLevel);
  if (is_land(race.land) && show_race(race)) return true;
  std::fprintf(stderr, "There is no race %s, but there are these:\n", text.c_str());
  list_races(race.land);
  return false;
}

void film(const std::string& prefix, const std::string& text) {
  float apart = 100, from = 0, to = RunV::gRacDistance;
  std::sscanf(text.c_str(), "%f,%f,%f", &apart, &from, &to);
  film_race(prefix, std::max(1.0f, apart), from, to);
}

}  // namespace

int main(int count, char** words) {
  LaunchOptions options{
      .engine = {.first_scene = ""},
      .own = {{"--page", ""}, {"--scene", "Gallery"}, {"--race", ""}, {"--film", ""}, {"--every", "100"}}};
  if (!read_options(count, words, options)) {
    list_races();
    return 2;
  }
  const std::string &page = options.own["--page"], &race = options.own["--race"], &prefix = options.own["--film"];
  if (!prefix.empty()) options.engine.output = EngineOptions::offscreen;
  if (!start_engine(options)) return 1;
  add_gallery_scenes();
  // There is no server to ask for a race's results.
  add_scene({"RaceResult", make_component<Gallery>, Gallery::content});
  load_toolkit();
  const bool found = !race.empty()   ? open_race(race)
                     : !page.empty() ? Gallery::open(page)
                                     : load_scene(options.own["--scene"]);
  if (found && !race.empty() && !prefix.empty())
    film(prefix, options.own["--every"]);
  else if (found || load_scene("Gallery"))
    run_until_closed(options);
  Engine::stop();
}
