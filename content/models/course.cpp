#include "content/models/course.h"

#include "content/models/course_fixtures.h"
#include "content/models/course_props.h"
#include "content/models/solid.h"

namespace {

constexpr glm::vec3 white{0.96f, 0.96f, 0.94f}, green{0.10f, 0.30f, 0.19f};

}  // namespace

const Model& rail() {
  static const Model model = [] {
    Model made;
    add_surface(made);
    add_tube(made, {0, 1.12f, -0.03f}, {0, 1.12f, rail_length + 0.03f}, 0.065f, 6, {white});
    add_tube(made, {0.30f, 0, rail_length / 2}, {0.24f, 0.95f, rail_length / 2}, 0.035f, 4, {white});
    add_tube(made, {0.24f, 0.95f, rail_length / 2}, {0, 1.10f, rail_length / 2}, 0.035f, 4, {white});
    return made;
  }();
  return model;
}

const Model& grandstand() { return prop(Prop::club_stand).model; }

const Model& winning_post() {
  static const Model model = make_winning_post(green, true);
  return model;
}

const Model& starting_gate() {
  static const Model model = [] {
    std::vector<float> stalls;
    for (int stall = 0; stall < 12; ++stall) stalls.push_back(0.96f * (float(stall) - 5.5f));
    return make_starting_gate(stalls, green);
  }();
  return model;
}
