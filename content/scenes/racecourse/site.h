// A racecourse while it is being built: its plan and its look, what has been put up, and the room that is left.
#pragma once
#include <map>
#include <span>
#include <string_view>
#include <utility>

#include "content/scenes/racecourse/looks.h"
#include "content/scenes/racecourse/objects.h"
#include "content/scenes/racecourse/plan.h"
#include "content/scenes/racecourse/sight_line.h"
#include "engine/world/model.h"
#include "engine/world/object.h"

namespace racecourse {

struct Material {
  std::string_view picture{};
  bool thin = false;
  float alpha = 1;
  float tile = 60;  // metres: what lies in one such square is drawn, or left out, together
  Model::Form form = Model::Form::plain;

  auto operator<=>(const Material&) const = default;
};
inline constexpr Material wires{.thin = true, .form = Model::Form::wire};
inline constexpr Material shade{.picture = "course_shade", .alpha = 0.5f};  // under things that stand there

Model model_of(const Material& material);  // empty, of one surface

// Models that were made for one course live until the next is built.
const Model& keep(Model model);
void forget_kept_models();

class Site {
 public:
  Site(int quality, std::span<const SightLine> views, Vec3 sun_way);

  const Plan plan;
  const Look look;
  const int quality;
  const Station post;  // the places of the look are told from here
  const Object root;

  // The model into which goes what is made of a material near a place. Its corners are places in the world.
  Model& tile(const Material& material, Vec3 place);
  void put_up_tiles(bool complete);  // what one sees through waits until they are, and is drawn together then

  bool is_in(Zone zone, Vec3 place) const;
  void reserve(Vec3 place, float radius) { plots_.push_back({place, radius}); }
  bool is_reserved(Vec3 place, float radius) const;
  void keep_open(Vec3 place, float radius) { vistas_.push_back({place, radius}); }  // for low things only
  bool is_kept_open(Vec3 place) const;
  bool blocks_view(Vec3 foot, float radius, float height) const;
  std::span<const SightLine> views() const { return views_; }  // in the order of the race
  Vec3 light(Vec3 place) const;  // 1 by day; at night it lies in pools on the tracks, and fades away from them

  void cast_shadow(Vec3 from, Vec3 to, float radius, float ground);  // of a rail or a post, onto ground that high

  void put(const Model& model, Vec3 place, Vec3 facing, float scale = 1, float lift = 0);
  void build_in(const Model& model, Vec3 place,
                Vec3 facing);  // for what stands there once: it becomes part of the tiles
  // The station's "outward" leads to the thing's back.
  bool has_room(const PropModel& thing, const Station& station, float scale) const;
  void put_up(const PropModel& thing, const Station& station, float scale);  // and takes that room

  Racecourse objects;  // handed over to the race

 private:
  struct Plot {
    Vec3 place;
    float radius;
  };
  Vec3 sun_way_;
  std::span<const SightLine> views_;
  std::vector<SightLine> to_runners_;
  std::vector<Plot> plots_, vistas_;
  std::map<Material, std::map<std::pair<int, int>, Model>> tiles_;
};

// Four corners in turn, either way round: the face looks where the first one's normal points.
void add_quad(Model& model, const Model::Vertex (&corners)[4]);

// A point of a cross-section. They are listed from the track's side over the top.
struct Outline {
  float out, height;
  float shade = 1;
  float v = 0;  // in the picture
};
// Draws a cross-section from one station to the next. The picture runs from u.x to u.y on the way.
void sweep(Model& model, const Station& from, const Station& to, std::span<const Outline> outline, Vec3 color,
           Vec2 u = {});

// Rises and falls softly between 0 and 1, about once in so many metres.
float patchiness(Vec3 place, float size);

}  // namespace racecourse
