/*
 * Poses a jockey by formula and packs the results into two models that differ in fineness. A table
 * pairs names and lengths with functions that take a phase from 0 to 1 and fill in a pose; the
 * builder turns its rows into states and leads. The pose functions start from one shared crouch,
 * move saddle and pelvis first, and then place feet, hands and whip. Here x runs to the right, y
 * up and z forwards.
 */
#include "content/models/rider.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "content/models/horse_gaits.h"
#include "content/models/person.h"

namespace {

using Person::Figure, Person::Vec3, Person::left, Person::right;

// The body is modelled in this posture and the pose functions start from it, so a change here
// shifts them all. From hips to chest the back rises 0.155 over 0.435 forwards, about 20 degrees
// above level.
const Person::Posture crouch{.hips = {0, 1.80f, 0.17f},
                             .chest = {0, 1.955f, 0.605f},
                             .neck = {0, 1.99f, 0.69f},
                             .crown = {0, 2.225f, 0.795f},
                             .arm = {Vec3(0.165f, 1.935f, 0.585f), {0.260f, 1.715f, 0.52f}, {0.055f, 1.745f, 0.72f}},
                             .leg = {Vec3(0.085f, 1.79f, 0.18f), {0.255f, 1.615f, 0.56f}, {0.315f, 1.325f, 0.335f}},
                             .toes = {0.335f, 1.315f, 0.505f},
                             .tool = Person::Tool::whip,
                             .tool_end = {0.34f, 1.24f, 0.60f}};

// One full swing per unit of phase. Whole multiples, as in wave(5 * phase), end where they began,
// so a state can repeat without a jump.
float wave(float phase) { return std::sin(2 * std::numbers::pi_v<float> * phase); }
float held(float phase) {  // a gesture that comes and goes
  // Rises in the first quarter, stays at 1 from 0.25 to 0.75 and falls in the last. At phase
  // 0.0625 share is 0.25, which the next line eases to about 0.16.
  const float share = std::clamp(4 * std::min(phase, 1 - phase), 0.0f, 1.0f);
  return share * share * (3 - 2 * share);
}

constexpr Vec3 knee_out{0.55f, 0.2f, 1}, elbow_out{1, -0.7f, -0.5f}, whip_rest{0.285f, -0.50f, -0.19f};

// Up from the saddle: 0 in the crouch, 1 sitting upright. The feet stay in the stirrups.
void sit(Figure& rider, float up) {
  rider.shift(Person::pelvis, Vec3(0, -0.13f, -0.05f) * up);
  rider.turn(Person::pelvis, {-24 * up, 0, 0});
  rider.turn(Person::chest, {-22 * up, 0, 0});
  // The head turns against the trunk: at up = 1 it gets 34 against 24 + 22, which takes most of
  // the tilt back out.
  rider.turn(Person::head, {34 * up, 0, 0});
}

// Callers run this once the pelvis has its final place, so that the legs are fitted to it.
void feet(Figure& rider) {
  for (const int side : {left, right}) rider.foot(side, {}, knee_out);
}

// The defaults are a full gallop with the whip at rest; the table names only what differs.
struct Ride {
  float effort = 1;  // as the horse's
  float push = 1;    // how far the hands go with the neck
  float up = 0;      // out of the crouch
  float lean = 0;    // degrees to the right
  // The order must match the strokes table in strike, which is indexed by this value.
  enum Whip { none, behind, high, shoulder } whip = none;
  int whip_side = right;
};

// The whip falls once a stride, when the horse is gathered.
void strike(Figure& rider, float phase, const Ride& ride) {
  // Highest at phase 0.15, lowest at 0.65.
  const float raised = 0.5f + 0.5f * wave(phase + 0.1f);
  struct Stroke {
    Vec3 low, high, way_low, way_high;
  };
  // The empty first entry belongs to none and keeps the others at their index; gallop doesn't call
  // strike for it.
  static constexpr Stroke strokes[] = {
      {},
      {{0.32f, 0.02f, -0.42f}, {0.34f, 0.30f, -0.30f}, {-0.02f, -0.45f, -1}, {0.3f, 0.9f, -0.5f}},
      {{0.34f, 0.06f, -0.40f}, {0.26f, 0.58f, -0.12f}, {-0.04f, -0.50f, -1}, {0.2f, 1, 0.4f}},
      {{0.20f, 0.00f, 0.02f}, {0.26f, 0.16f, 0.06f}, {0.25f, -1, -0.15f}, {0.7f, 0.4f, 0.4f}},
  };
  const Stroke& stroke = strokes[ride.whip];
  // Only the whip's direction is flipped for the left side here; the offsets go to hand alike for
  // both.
  const float side = ride.whip_side == right ? 1.0f : -1.0f;
  const Vec3 way = stroke.way_low + (stroke.way_high - stroke.way_low) * raised;
  rider.hand(ride.whip_side, stroke.low + (stroke.high - stroke.low) * raised, {1, 0.1f, -0.8f});
  rider.hold(ride.whip_side, {side * way.x, way.y, way.z});
}

void gallop(float phase, Model::Pose pose, const Ride& ride) {
  Figure rider(crouch, pose);
  const Horse::Seat seat = Horse::gallop_seat(phase, ride.effort);
  // The seat's shift is flat: its x is forwards, which is z here.
  rider.shift(Person::ground, {0, seat.shift.y, seat.shift.x});
  rider.turn(Person::ground, {seat.pitch, 0, ride.lean});
  // Knees and hips take up what the saddle does, so that the rider hovers.
  rider.shift(Person::pelvis, {0, -0.75f * seat.shift.y - 0.07f, -0.5f * seat.shift.x});
  const float low = 9 * ride.effort;  // the faster, the flatter his back
  // Takes back 0.6 of the saddle's pitch and half of the lean: with lean 6 the ground turns by 6
  // and the pelvis by -3.
  rider.turn(Person::pelvis, {low - 0.6f * seat.pitch + 2 * wave(phase), 0, -0.5f * ride.lean});
  const float drive = ride.push * wave(phase - 0.25f);
  rider.turn(Person::chest, {3 * drive + 0.3f * low, 0, 0});
  // Pelvis and chest bend by 1.3 * low together and the head takes back 1.2 * low, so the face
  // stays up as the back flattens. At effort 1 that is 11.7 against 10.8 degrees.
  rider.turn(Person::head, {-4 * drive - 4 - 1.2f * low, 0, -0.3f * ride.lean});
  if (ride.up > 0) sit(rider, ride.up);
  feet(rider);
  const Vec3 reins = Horse::rein_push(phase, ride.push);
  for (const int side : {left, right}) rider.hand(side, reins, elbow_out);
  rider.hold(right, whip_rest);
  // Goes last, because it places one hand and the whip anew, over the rest position set just
  // above.
  if (ride.whip != Ride::none) strike(rider, phase, ride);
}

void ready(float phase, Model::Pose pose) {
  Figure rider(crouch, pose);
  const Horse::Seat seat = Horse::jump_seat(phase);
  rider.shift(Person::ground, {0, seat.shift.y, seat.shift.x});
  rider.turn(Person::ground, {seat.pitch, 0, 0});
  rider.turn(Person::pelvis, {-0.7f * seat.pitch, 0, 0});
  // Begins 0.35 out of the crouch and is fully down at phase 1, where RidAddSp01 follows.
  sit(rider, 0.35f * (1 - phase));
  feet(rider);
  for (const int side : {left, right}) rider.hand(side, Vec3(0, 0.02f, 0.08f) * held(phase), elbow_out);
  rider.hold(right, whip_rest);
}

enum class Wait { plain, goggles, look, pat, reins, salute };

void wait(float phase, Model::Pose pose, Wait wait) {
  Figure rider(crouch, pose);
  // Most gestures are scaled by this, so they grow out of the plain stance and are gone again when
  // RidStandA follows. The salute, which repeats, keeps its arm up throughout.
  const float on = held(phase);
  sit(rider, 0.85f + 0.02f * wave(phase));
  rider.turn(Person::head, {0, 5 * wave(phase), 0});
  if (wait == Wait::look) {
    rider.turn(Person::chest, {0, 14 * on, 0});
    rider.turn(Person::head, {0, 42 * on, 0});
  }
  if (wait == Wait::pat) rider.turn(Person::chest, {16 * on, 0, 0});
  feet(rider);
  Vec3 one{0.02f, 0.02f, -0.12f}, other = one;
  // Blends towards a fixed offset instead of adding to the resting one, so at on = 1 only the
  // target counts.
  if (wait == Wait::goggles) one += (Vec3(0.02f, 0.42f, -0.14f) - one) * on;
  // Five pats in each run of the phase, with the hand going 0.03 up and down.
  if (wait == Wait::pat) one += Vec3(0.09f, 0.02f + 0.03f * wave(5 * phase), 0.24f) * on;
  if (wait == Wait::reins) {
    one += Vec3(0.05f, 0.10f, -0.06f) * on;
    other += Vec3(0, 0.03f, 0.06f) * on * wave(3 * phase);
  }
  rider.hand(left, one, elbow_out);
  // Leaves early, as the lines below would put the right hand and the whip back to rest.
  if (wait == Wait::salute) {
    rider.hand(right, {0.30f + 0.05f * wave(2 * phase), 0.86f, -0.16f}, {1, -0.2f, 0.1f}, {-75, 0, 0});
    return rider.hold(right, {0.3f, 1, 0});
  }
  rider.hand(right, other, elbow_out);
  rider.hold(right, whip_rest);
}

// The winner's poses: he stands up in the stirrups while the horse gallops on.
enum class Triumph { ease, whip_up, point, fist, salute, look_back, both_arms };

void celebrate(float phase, Model::Pose pose, Triumph triumph) {
  // The gallop is written first; the second Figure then takes the same pose, and the changes below
  // come on top.
  gallop(phase, pose, {.effort = 0.4f, .push = 0.5f, .up = triumph == Triumph::ease ? 0.15f : 0.55f});
  Figure rider(crouch, pose);
  rider.shift(Person::pelvis, {0, 0.10f, 0});
  feet(rider);
  const float beat = 0.03f * wave(phase);
  // The whip's direction counts for the right hand only, so calls for the left pass an empty one.
  const auto lift = [&](int side, Vec3 to, Vec3 whip) {
    rider.hand(side, to + Vec3(0, beat, 0), {1, -0.2f, 0.1f}, {-75, 0, 0});
    if (side == right) rider.hold(right, whip);
  };
  switch (triumph) {
    case Triumph::ease: break;
    case Triumph::whip_up: lift(right, {0.24f, 0.86f, -0.12f}, {0.25f, 1, -0.1f}); break;
    case Triumph::point: lift(right, {0.30f, 0.72f, 0.10f}, {0.5f, 0.6f, 0.8f}); break;
    case Triumph::fist: lift(left, {0.24f, 0.84f, -0.10f}, {}); break;
    case Triumph::salute: lift(left, {0.42f, 0.60f, -0.05f}, {}); break;
    case Triumph::look_back:
      rider.turn(Person::head, {0, 60, 0});
      lift(right, {0.40f, 0.35f, -0.30f}, {0.6f, 0.5f, -0.7f});
      break;
    case Triumph::both_arms:
      lift(right, {0.30f, 0.84f, -0.12f}, {0.4f, 1, 0});
      lift(left, {0.30f, 0.84f, -0.12f}, {});
      break;
  }
}

struct Row {
  // 0 for a state that gets no JockeyAction lead.
  int number;
  const char* name;
  float length;
  std::function<void(float, Model::Pose)> pose;
  const char* then = "";  // of those that play once
};

std::vector<Row> rows() {
  // The settings are captured by value, since these functions live on in the model after rows()
  // has returned.
  const auto ride = [](Ride how) { return [how](float phase, Model::Pose pose) { gallop(phase, pose, how); }; };
  const auto stay = [](Wait how) { return [how](float phase, Model::Pose pose) { wait(phase, pose, how); }; };
  const auto win = [](Triumph how) { return [how](float phase, Model::Pose pose) { celebrate(phase, pose, how); }; };
  const auto whip = [&](Ride::Whip how, int side) { return ride({.push = 0.7f, .whip = how, .whip_side = side}); };
  constexpr float stride = Horse::gallop_time;
  return {
      {13, "RidStandA", Horse::stand_time, stay(Wait::plain)},
      {1, "RidAddSp01", stride, ride({.effort = 0.4f, .push = 0.5f})},
      {2, "RidAddSp02", stride, ride({.effort = 0.7f, .push = 1})},
      {3, "RidSlowDn", Horse::slow_time, ride({.effort = 0, .push = 0.3f, .up = 0.45f})},
      {4, "RidSp01TurnLA", stride, ride({.effort = 0.5f, .push = 0.7f, .lean = -3})},
      {5, "RidSp01TurnLB", stride, ride({.effort = 0.6f, .push = 0.9f, .lean = -6})},
      {6, "RidSp01TurnRA", stride, ride({.effort = 0.5f, .push = 0.7f, .lean = 3})},
      {7, "RidSp01TurnRB", stride, ride({.effort = 0.6f, .push = 0.9f, .lean = 6})},
      {8, "RidAddSp03", stride, ride({.push = 1.5f})},
      {9, "RidAddSp03LFGA", stride, whip(Ride::behind, left)},
      {10, "RidAddSp03LFGB", stride, whip(Ride::high, left)},
      {11, "RidAddSp03RFGA", stride, whip(Ride::behind, right)},
      {12, "RidAddSp03RFGB", stride, whip(Ride::high, right)},
      {14, "RidStandB", 1.6f, stay(Wait::goggles), "RidStandA"},
      {15, "RidStandC", 1.8f, stay(Wait::look), "RidStandA"},
      {16, "RidStandD", 1.6f, stay(Wait::pat), "RidStandA"},
      {17, "RidStandE", 1.6f, stay(Wait::reins), "RidStandA"},
      {18, "RidAddSp03LFGC", stride, whip(Ride::shoulder, left)},
      {19, "RidAddSp03RFGC", stride, whip(Ride::shoulder, right)},
      {20, "Finish20", stride, win(Triumph::ease)},
      {21, "Finish21", stride, win(Triumph::whip_up)},
      {22, "Finish22", stride, win(Triumph::point)},
      {23, "Finish23", stride, win(Triumph::fist)},
      {24, "Finish24", stride, win(Triumph::salute)},
      {25, "Finish25", stride, win(Triumph::look_back)},
      {26, "Finish26", stride, win(Triumph::both_arms)},
      {0, "RidSalute", 2, stay(Wait::salute)},
      {0, "JockeyReady", Horse::jump_time, ready, "RidAddSp01"},
  };
}

Model jockey(int finest) {
  Model made = Person::body_model(crouch, finest);
  for (const Row& row : rows()) {
    // The fourth value is true for a row with no follower.
    made.states.push_back({row.name, row.length, row.pose, row.then[0] == 0, row.then});
    // Picked by the start of the name, so a new winner's pose must be called Finish-something to
    // last this long.
    if (made.states.back().name.starts_with("Finish")) made.states.back().lasts = Horse::finish_time;
    if (row.number) made.leads.push_back({"JockeyAction", row.number, row.name});
  }
  made.rides = true;
  made.bends = {{"RiderHeadLR", Person::head, {0, 30, 0}}, {"RiderHeadUpDn", Person::head, {-6, 0, 0}}};
  return made;
}

}  // namespace

const Model& jockey_model() {
  // Built on the first call and kept for the rest of the run, so the reference stays good.
  static const Model model = jockey(2);
  return model;
}

const Model& jockey_close_up() {
  static const Model model = jockey(4);
  return model;
}
