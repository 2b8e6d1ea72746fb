/*
 * Picks one of five fixed sets of light, hands it to the sky, the ambient light and the fog, and
 * adds a sun and rain to the scene. A course that races at night takes the floodlit set whatever
 * the weather, yet rain still falls there. The sun is turned by the last of the planned views, so
 * at least one has to exist before the call.
 */
#include "race/scene/weather.h"

#include "content/scenes/racecourse/looks.h"
#include "engine/world/object.h"
#include "race/scene/camera_rig.h"
#include "state/race_card.h"

namespace {

struct Light {
  Sky look;
  Color sky, equator, ground;
  Color sun;
  float haze_from, haze_to;  // metres
};

// clang-format off
constexpr Light
floodlit {Sky::night,  {1.6f, 1.6f, 1.6f, 1.6f}, {1.3f, 1.257942f, 1.194853f, 1.3f}, {0.5f, 0.4595588f, 0.4748986f, 0.5f},
          {0.9f, 0.92f, 1, 1}, 150, 2600},
sunny    {Sky::sunny,  {1.8f, 1.8f, 1.8f, 1.8f}, {1, 1, 1, 1},                       {1.8f, 1.757647f, 1.665882f, 1.8f},
          {1.45f, 1.33f, 1.1f, 1}, 150, 2600},
cloudy   {Sky::sunny2, {1.5f, 1.5f, 1.5f, 1.5f}, {1.129412f, 1.148235f, 1.2f, 1.2f}, {1.213333f, 1.233726f, 1.3f, 1.3f},
          {0.85f, 0.82f, 0.75f, 1}, 120, 2400},
rain     {Sky::rain,   {0.8f, 0.8f, 0.8f, 0.8f}, {1.2f, 1.2f, 1.2f, 1.2f},           {0.4609375f, 0.46875f, 0.5f, 0.5f},
          {0.8f, 0.83f, 0.9f, 1}, 10, 1600},
downpour {Sky::rain,   {0.5f, 0.5f, 0.5f, 0.5f}, {1.2f, 1.2f, 1.2f, 1.2f},           {0.4609375f, 0.46875f, 0.5f, 0.5f},
          {0.75f, 0.8f, 0.92f, 1}, 0, 1000};
// clang-format on

const Light& light_by_day(int weather) {
  // A weather without a case of its own, 2 for example, counts as cloudy.
  return weather == 1 ? sunny : weather == 3 ? rain : weather == 4 ? downpour : cloudy;
}

}  // namespace

Vec3 SetRainOrNight_Lighting() {
  const int weather = RaceF::gRaceWeather;
  const bool night = racecourse::look_of(RunV::gRacLand).night;
  const Light& light = night ? floodlit : light_by_day(weather);
  set_sky(light.look);
  set_ambient(light.sky, light.equator, light.ground);
  set_fill_light(light.look == Sky::rain ? 0.55f : 0.4f);
  set_fog(horizon_of(light.look), light.haze_from, light.haze_to);

  // Over the shoulder of the camera that films the finish
  Object sun = scene_root().add("Sun");
  sun.make_sun(light.sun);
  sun.set_angles({40, planned_views().back().angles.y + 62, 0});

  Object drops = scene_root().add("Rain Particle");
  // Only weather 4 at night gets 800; by day it has 200, the same as weather 3.
  drops.make_particles("rain", night && weather == 4 ? 800 : 200);
  drops.show(weather == 3 || weather == 4);
  // Has to come after show, since shown() tells here whether it rains. A cloudy day still returns
  // a direction.
  return night || drops.shown() ? Vec3(0) : sun.forward();
}
