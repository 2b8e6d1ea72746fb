// The cameras see little above the horizon, and each race has its own. So what a place is famous for does not stand
// where a map has it, but where this race will show it.
#include <algorithm>
#include <cmath>
#include <functional>
#include <glm/geometric.hpp>

#include "content/scenes/racecourse/kit.h"

namespace racecourse {
namespace {

constexpr float out_of_scale = 100;  // from so far away nobody can tell that a thing is smaller than it should be

struct Choice {
  Vec3 from, place;
  float scale;
  float seen = 0;
};

Vec3 level_way(Vec3 way) { return glm::normalize(way * Vec3(1, 0, 1)); }

// How high in a picture the gate hides what stands at x
float top_of_gate(const SightLine& view, const Station& gate, float x) {
  const Vec3 inner = view.in_picture(gate.at(0, -1, 4)), outer = view.in_picture(gate.at(0, 17, 4));
  const bool before = inner.z > 1 && x > std::min(inner.x, outer.x) - 0.25f && x < std::max(inner.x, outer.x) + 0.25f;
  return before ? std::max(inner.y, outer.y) : -1;
}

class Placer {
 public:
  Placer(Site& site, const Emblem& emblem) : site_(site), emblem_(emblem), thing_(prop(emblem.prop)) {}

  void put_in_race() {
    std::vector<Choice> choices;
    for (std::size_t i = 0; i < site_.views().size(); i += 5)
      for (const float aside : {-0.7f, 0.0f, 0.7f})
        for (const float further : {1.0f, 1.4f, 2.0f, 2.6f}) {
          consider(choices, site_.views()[i], aside, further * emblem_.nearest, emblem_.scale);
          if (emblem_.nearest > out_of_scale)
            consider(choices, site_.views()[i], aside, further * emblem_.nearest, 0.6f * emblem_.scale);
        }
    std::ranges::stable_sort(choices, std::greater(), &Choice::seen);
    for (const Choice& choice : choices)
      if (put(choice)) return;
  }

  // The winner is photographed from the stands' side, and the picture has room behind his horse's tail.
  void put_in_photo() {
    const Station post = on_route(RunV::gRacDistance);
    const float far = std::max(5.5f * thing_.height * emblem_.scale, emblem_.nearest),
                scale = far / (5.5f * thing_.height);
    for (const float out : {far, 1.2f * far, 1.5f * far, 2 * far})
      if (put({post.place, post.at(4 - 0.6f * out, 15 - out), scale})) return;
  }

 private:
  // Only the whole of a thing tells what it is. The first shot stands for seconds, and has no minimap over it.
  float seen_in(const SightLine& view, const Choice& choice) const {
    const bool first = &view == site_.views().data();
    const Vec3 foot = view.in_picture(choice.place);
    const float top = first ? 1 : 0.7f;
    if (std::abs(foot.x) > 0.85f || foot.y > top || foot.y < -0.5f) return 0;
    const float head = view.in_picture(choice.place + up * (thing_.height * choice.scale)).y;
    const float seen = std::min(head, top) - std::max(foot.y, top_of_gate(view, gate_, foot.x));
    const float share = std::max(seen, 0.0f) / (head - foot.y);
    return share * share * share * std::min(seen, 0.5f) * (first ? 4 : 1);
  }

  void consider(std::vector<Choice>& choices, const SightLine& view, float aside, float behind, float scale) const {
    const float far = glm::distance(view.eye, view.aim) + behind;
    Choice choice{view.aim, view.eye + level_way(view.way_to(aside, 0)) * far, scale};
    choice.place.y = view.aim.y;
    if (seen_in(view, choice) < 0.05f) return;
    if (emblem_.nearest > woods_reach && site_.plan.clearance(choice.place) < woods_reach) return;
    for (const SightLine& other : site_.views()) choice.seen += seen_in(other, choice);
    choices.push_back(choice);
  }

  // With nothing tall before it
  bool put(const Choice& choice) {
    const Vec3 away = level_way(choice.place - choice.from), aside = glm::cross(up, away);
    const float half_width = thing_.half_width * choice.scale;
    std::vector<Station> places;
    for (int i = 0; i < emblem_.count; ++i)
      places.push_back({choice.place + aside * (half_width * float(2 * i + 1 - emblem_.count)), aside, away});
    if (!std::ranges::all_of(places, [&](const Station& one) { return site_.has_room(thing_, one, choice.scale); }))
      return false;
    for (const Station& one : places) site_.put_up(thing_, one, choice.scale);
    const float far = glm::distance(choice.from, choice.place),
                open = std::min(half_width * float(emblem_.count), 50.0f);
    for (float on = 0; on < far; on += 16) site_.keep_open(choice.from + away * on, 16 + open * on / far);
    return true;
  }

  Site& site_;
  const Emblem& emblem_;
  const PropModel& thing_;
  const Station gate_ = on_route(0);
};

}  // namespace

void add_emblems(Site& site) {
  const std::vector<Emblem>& emblems = site.look.emblems;
  if (RunV::gRacINT == 1 && !emblems.empty()) Placer(site, emblems.front()).put_in_photo();
  for (const Emblem& emblem : emblems) Placer(site, emblem).put_in_race();
}

}  // namespace racecourse
