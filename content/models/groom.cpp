#include "content/models/groom.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "content/models/person.h"
#include "content/models/scenery.h"

namespace {

using Person::Figure, Person::Vec3, Person::left, Person::right;

constexpr Person::Posture upright(Person::Tool tool, Vec3 tool_end) {
  return {.hips = {0, 0.93f, 0},
          .chest = {0, 1.385f, -0.01f},
          .neck = {0, 1.455f, 0},
          .crown = {0, 1.71f, 0.02f},
          .arm = {Vec3(0.175f, 1.365f, -0.01f), {0.225f, 1.095f, -0.04f}, {0.235f, 0.85f, 0.05f}},
          .leg = {Vec3(0.09f, 0.90f, 0), {0.098f, 0.49f, 0.025f}, {0.10f, 0.095f, -0.02f}},
          .toes = {0.125f, 0.075f, 0.16f},
          .tool = tool,
          .tool_end = tool_end};
}
const Person::Posture leading = upright(Person::Tool::rope, {0.72f, 1.30f, 0.28f});
const Person::Posture brushing = upright(Person::Tool::brush, {0.235f, 0.70f, 0.08f});

constexpr Vec3 knee_out{0.1f, 0, 1}, elbow_out{0.6f, -0.3f, -1}, holds_rope{0.04f, 0.26f, 0.24f};

float wave(float phase) { return std::sin(2 * std::numbers::pi_v<float> * phase); }

struct Stroll {
  float stride = 1.45f;  // metres, of two steps
  float spirit = 0.5f;   // how straight he walks
};

void walk(float phase, Model::Pose pose, const Stroll& way) {
  constexpr float ground = 0.6f;  // of the stride, for one foot
  Figure groom(leading, pose);
  groom.shift(Person::pelvis, {0, -0.022f + 0.024f * wave(2 * phase - 0.35f), 0});  // highest over a straight leg
  groom.turn(Person::pelvis, {0, 5 * wave(phase + 0.2f), 0});
  groom.turn(Person::chest, {10 - 10 * way.spirit, -9 * wave(phase + 0.2f), 0});
  groom.turn(Person::head, {8 - 12 * way.spirit, 4 * wave(phase + 0.2f) + 6, 0});
  for (const int side : {left, right}) {
    const float own = phase + (side == left ? 0 : 0.5f), share = own - std::floor(own);
    const float reach = way.stride * ground;
    if (share < ground) {
      const float on = share / ground, leaving = std::max(0.0f, on - 0.65f) / 0.35f;
      groom.foot(side, {-0.02f, 0.07f * leaving * leaving, reach * (0.5f - on)}, knee_out,
                 {-14 * std::max(0.0f, 1 - 6 * on) + 38 * leaving, 6, 0});
    } else {
      const float air = (share - ground) / (1 - ground), eased = air * air * (3 - 2 * air);
      groom.foot(side,
                 {-0.02f, 0.07f * (1 - air) * (1 - air) + 0.10f * std::sin(std::numbers::pi_v<float> * air),
                  reach * (eased - 0.5f)},
                 knee_out, {38 * (1 - air) * (1 - air) - 14 * air, 6, 0});
    }
  }
  groom.hand(left, {0.02f, 0.05f, -0.02f + 0.20f * wave(phase + 0.45f)}, elbow_out);
  groom.hand(right, holds_rope + Vec3(0, 0.012f, 0) * wave(2 * phase), elbow_out, {-50, 0, 0});
}

void stand(float phase, Model::Pose pose) {
  Figure groom(leading, pose);
  groom.turn(Person::chest, {1 + wave(phase), 0, 0});
  groom.turn(Person::head, {3 * wave(phase), 14 + 16 * wave(phase), 0});
  for (const int side : {left, right})
    groom.foot(side, {0.02f, 0, side == left ? 0.03f : -0.03f}, knee_out, {0, 10, 0});
  groom.hand(left, {0.01f, 0.02f, 0}, elbow_out);
  groom.hand(right, holds_rope, elbow_out, {-50, 0, 0});
}

// Long strokes along the coat, each a little lower.
void brush(float phase, Model::Pose pose) {
  Figure groom(brushing, pose);
  const float stroke = wave(4 * phase), low = 0.5f + 0.5f * wave(phase);
  groom.turn(Person::pelvis, {4 + 6 * low, 0, 0});
  groom.turn(Person::chest, {6 + 8 * low, 12 * stroke, 0});
  groom.turn(Person::head, {4, -6 * stroke, 0});
  for (const int side : {left, right})
    groom.foot(side, {0.05f, 0, side == left ? 0.10f : -0.08f}, knee_out, {0, 10, 0});
  groom.hand(left, {0.02f, 0.42f - 0.1f * low, 0.42f}, elbow_out, {-90, 0, 0});
  groom.hand(right, {-0.08f + 0.26f * stroke, 0.52f - 0.32f * low, 0.42f}, elbow_out, {-90, 0, 0});
  groom.hold(right, {0, -1, 0.1f});
}

Model::State walking(const char* name, const Stroll& way) {
  return {name, way.stride / 1.5f, [way](float phase, Model::Pose pose) { walk(phase, pose, way); }};
}

}  // namespace

const Model& groom_model() {
  return scenery([] {
    Model made = Person::body_model(leading);
    made.states = {walking("WorkerWalkA(a)", {}),
                   walking("WorkerWalkA(b)", {.spirit = 0.35f}),
                   walking("WorkerWalkB(a)", {.stride = 1.4f, .spirit = 0.8f}),
                   walking("WorkerWalkB(b)", {.stride = 1.35f, .spirit = 1}),
                   walking("WorkerWalkC", {.stride = 1.5f, .spirit = 0}),
                   {"WorkerStand", 5, stand}};
    return made;
  });
}

const Model& brushing_groom_model() {
  return scenery([] {
    Model made = Person::body_model(brushing);
    made.states = {{"WorkerBrush", 6, brush}};
    return made;
  });
}
