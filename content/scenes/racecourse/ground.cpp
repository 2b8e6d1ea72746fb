// The tracks, and the ground that they lie on.
#include <algorithm>
#include <array>
#include <cmath>
#include <glm/common.hpp>
#include <glm/trigonometric.hpp>

#include "content/models/dice.h"
#include "content/scenes/racecourse/kit.h"
#include "race/calendar/courses.h"
#include "state/race_card.h"

namespace racecourse {
namespace {

constexpr Material turf{"course_turf"}, dirt{"course_dirt"};
constexpr float picture_length = 16, picture_width = 18;  // metres of track in those
constexpr float stripe = 9, verge = 1.1f;
constexpr float layer_step = 0.012f;
constexpr int lanes = 8;

// Two dirt races begin on grass: so many metres of their chutes are turf.
float turf_start(const Stretch& stretch) {
  if (stretch.land == land::tokyo_dirt && stretch.part == 16) return 132;
  if (stretch.land == land::nakayama_dirt && stretch.part == 22) return 150;
  return 0;
}

// How near an earlier stretch comes to the lanes of this one.
float nearest(const Stretch& stretch, const Stretch& earlier, float inset) {
  float least = 1e9f;
  const int steps = int(stretch.length / 12) + 1;
  for (int i = 0; i <= steps; ++i)
    for (const float out : {1.0f, stretch.width - 1}) {
      const float along = glm::mix(inset, stretch.length - inset, float(i) / float(steps));
      least = std::min(least, earlier.distance(stretch.at(along, out).place));
    }
  return least;
}

// Where tracks cross, the later one lies a little lower, so that the two never flicker.
std::vector<int> layers_of(const std::vector<Stretch>& stretches) {
  std::vector<int> layers(stretches.size());
  for (std::size_t i = 0; i < stretches.size(); ++i)
    for (std::size_t earlier = 0; earlier < i; ++earlier)
      if (nearest(stretches[i], stretches[earlier], layers[earlier] ? -1.0f : 1.0f) < 0)
        layers[i] = std::max(layers[i], layers[earlier] + 1);
  return layers;
}

// Grass that was mown away from the eye looks lighter than grass mown towards it.
float mown(Mowing mowing, int band, int lane) {
  const float across = band % 2 ? 1.0f : -1.0f, lengthwise = lane % 2 ? 1.0f : -1.0f;
  if (mowing == Mowing::across) return 1 + 0.085f * across + 0.012f * lengthwise;
  if (mowing == Mowing::lengthwise) return 1 + 0.075f * lengthwise + 0.015f * across;
  return 1 + 0.06f * across + 0.045f * lengthwise;
}

// Hooves wear the going near the rail; the edges lie in the rails' shade.
Vec3 wear(Vec3 place, float out, float width, bool on_turf) {
  const float trodden = (1 - glm::smoothstep(2.0f, 9.0f, out)) * patchiness(place, 23);
  const float edge = out < 0 || out >= width ? 0.88f : 1;
  const Vec3 worn = on_turf ? Vec3(1.2f, 1.0f, 0.95f) : Vec3(0.82f, 0.80f, 0.78f);
  return glm::mix(Vec3(1), worn, trodden) * (edge * (0.94f + 0.12f * patchiness(place, 41)));
}

// Where a lane begins. The first and the last are the verges beyond the rails.
float lane_edge(const Stretch& stretch, int lane) {
  if (lane == 0) return -rail_gap - verge;
  if (lane == lanes + 2) return stretch.width + verge;
  return glm::mix(-rail_gap, stretch.width, float(lane - 1) / lanes);
}

void add_track(Site& site, const Stretch& stretch, int layer) {
  const int bands = 2 * std::max(1, int(std::lround(stretch.length / stripe / 2)));
  const int cuts = stretch.radius > 0 ? 2 : 1, steps = bands * cuts;
  const float overlap = layer > 0 ? 0.5f : 0;  // under its neighbours, so that no crack shows
  const float repeats = std::max(1.0f, std::round(stretch.length / picture_length));
  for (int step = 0; step < steps; ++step) {
    const Vec2 share = Vec2(step, step + 1) / float(steps), along = share * (stretch.length + 2 * overlap) - overlap;
    const Station ends[] = {stretch.at(along.x), stretch.at(along.y)};
    const bool on_turf = calendar::lands[stretch.land - 1].ground == 1 || along.y < turf_start(stretch);
    Model& model = site.tile(on_turf ? turf : dirt, ends[0].place);
    for (int lane = 0; lane < lanes + 2; ++lane) {
      const float harrowed = lane % 2 ? 1.025f : 0.975f;
      const Vec3 color =
          on_turf ? site.look.turf * mown(site.look.mowing, step / cuts, lane) : site.look.dirt * harrowed;
      const auto corner = [&](int end, int edge) {
        const float out = lane_edge(stretch, edge);
        Vec3 place = ends[end].at(0, out, -layer_step * float(layer));
        if (edge == 0 || edge == lanes + 2) place.y = site.plan.ground(place) - 0.02f;
        return Model::Vertex{.position = place,
                             .uv = {share[end] * repeats, out / picture_width},
                             .color = color * wear(place, out, stretch.width, on_turf) * site.light(place)};
      };
      add_quad(model, {corner(0, lane), corner(1, lane), corner(1, lane + 1), corner(0, lane + 1)});
    }
  }
}

// Rain stands in the furrows of a dirt track, and mirrors the sky.
void add_puddles(Site& site, const Stretch& stretch) {
  Dice dice(std::uint32_t(stretch.part));
  for (float along = turf_start(stretch) + 4; along < stretch.length - 4; along += dice.between(0.3f, 1.7f)) {
    const Station middle = stretch.at(along, dice.between(0.5f, stretch.width - 1));
    const Vec2 half{dice.between(0.6f, 2.6f), dice.between(0.08f, 0.36f)};
    std::array<Model::Vertex, 10> shore;
    for (std::size_t i = 0; i < shore.size(); ++i) {
      const float turn = glm::radians(36 * float(i));
      const Vec2 at = half * Vec2(std::cos(turn), std::sin(turn)) * dice.between(0.6f, 1.1f);
      shore[i] = {.position = middle.at(at.x, at.y, 0.015f), .color = Vec3(1.2f, 1.25f, 1.35f)};
    }
    Model& water = site.tile({.alpha = 0.24f}, middle.place);
    for (std::size_t i = 0; i < 4; ++i) add_quad(water, {shore[i], shore[i + 1], shore[8 - i], shore[9 - i]});
  }
}

// Close together about the tracks, and one more far beyond the horizon on either side.
std::vector<float> grid_lines(float low, float high, float cell) {
  constexpr float margin = 160, beyond = 3000;
  std::vector<float> lines{low - beyond};
  for (float at = low - margin; at < high + margin; at += cell) lines.push_back(at);
  lines.push_back(high + beyond);
  return lines;
}

}  // namespace

void add_tracks(Site& site) {
  const std::vector<int> layers = layers_of(site.plan.stretches);
  for (std::size_t i = 0; i < layers.size(); ++i) add_track(site, site.plan.stretches[i], layers[i]);
  const bool wet = RaceF::gRaceWeather >= 3 && calendar::lands[RunV::gRacLand - 1].ground != 1;
  if (wet && site.quality > 1)
    for (const Stretch& stretch : site.plan.raced) add_puddles(site, stretch);
}

void add_ground(Site& site) {
  constexpr float picture_size = 17, cells = 5000;
  const Vec3 low = site.plan.low, high = site.plan.high;
  const float cell = std::sqrt((high.x - low.x + 320) * (high.z - low.z + 320) / cells);
  const std::vector<float> xs = grid_lines(low.x, high.x, cell), zs = grid_lines(low.z, high.z, cell);
  std::vector<Model::Vertex> corners;
  for (const float z : zs)
    for (const float x : xs) {
      const Vec3 place{x, site.plan.ground({x, 0, z}), z};
      const float dry = 0.6f * patchiness(place, 130) + 0.4f * patchiness(place, 47);
      corners.push_back({.position = place,
                         .uv = {x / picture_size, z / picture_size},
                         .color = glm::mix(site.look.lush, site.look.dry, dry) * site.light(place)});
    }
  const std::size_t row = xs.size();
  for (std::size_t z = 0; z + 1 < zs.size(); ++z)
    for (std::size_t x = 0; x + 1 < row; ++x) {
      const std::size_t i = z * row + x;
      const bool rim = x == 0 || z == 0 || x + 2 == row || z + 2 == zs.size();
      const Material material{.picture = site.look.ground, .tile = rim ? 1e6f : 200};
      add_quad(site.tile(material, rim ? Vec3(0) : corners[i].position),
               {corners[i], corners[i + 1], corners[i + row + 1], corners[i + row]});
    }
}

}  // namespace racecourse
