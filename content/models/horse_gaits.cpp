#include "content/models/horse_gaits.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>
#include <numbers>

#include "content/models/horse_bones.h"

namespace Horse {
namespace {

using Vec2 = glm::vec2;  // z and y, as seen from the side
using Vec3 = glm::vec3;
constexpr float pi = std::numbers::pi_v<float>;
constexpr Vec2 body_joint{0.1f, 1.2f}, loin_joint{-0.2f, 1.42f};

float wave(float phase) { return std::sin(2 * pi * phase); }
float part_of(float phase) { return phase - std::floor(phase); }
// Rises from 0 to 1 and falls back while the phase goes from one end to the other.
float bump(float phase, float from, float to) {
  const float share = glm::clamp((phase - from) / (to - from), 0.0f, 1.0f);
  return 0.5f - 0.5f * std::cos(2 * pi * share);
}
// Rises to 1, stays there, and falls back.
float held(float phase, float from, float full, float until, float to) {
  return glm::smoothstep(from, full, phase) * (1 - glm::smoothstep(until, to, phase));
}

// Positive degrees swing what hangs down backwards.
Vec2 turned(Vec2 way, float degrees) {
  const float angle = glm::radians(degrees), c = std::cos(angle), s = std::sin(angle);
  return {way.x * c + way.y * s, way.y * c - way.x * s};
}
float angle_of(Vec2 way) { return glm::degrees(std::atan2(-way.x, -way.y)); }

// Where a hoof is. Its toe is told from where it stands at rest.
struct Foot {
  Vec2 toe{0};
  float pitch = 0;    // degrees, positive with the heel up
  float pastern = 0;  // the same for the bone above the hoof; negative when weight presses the fetlock down
  float tuck = 0;     // how much of the leg's bend the knee takes, beyond what a standing leg does
};

class Figure {
 public:
  explicit Figure(Model::Pose pose) : pose_(pose) {}

  void turn(int bone, Vec3 degrees) { pose_[std::size_t(bone)].degrees += degrees; }
  void pitch(int bone, float degrees) { turn(bone, {degrees, 0, 0}); }
  void shift(Vec2 by) { pose_[body].shift += Vec3(0, by.y, by.x); }
  void shift(int bone, Vec3 by) { pose_[std::size_t(bone)].shift += by; }
  float pitch_of(int bone) const { return pose_[std::size_t(bone)].degrees.x; }
  void lower_neck(float low, float middle, float top, float poll) {
    pitch(neck, low);
    pitch(neck + 1, middle);
    pitch(neck + 2, top);
    pitch(head, poll);
  }

  // Bends the leg so that the hoof comes to its place. The body must stand as it will.
  void place(int leg, const Foot& foot) {
    const bool fore = leg < left_hind;
    const Vec2* const rest = fore ? fore_joints : hind_joints;
    const Vec2 toe = fore ? Vec2(0.72f, 0) : Vec2(-0.60f, 0);
    const Vec2 coronet = toe + foot.toe + turned(rest[hoof] - toe, foot.pitch);
    const Vec2 fetlock = coronet - turned(rest[hoof] - rest[pastern], foot.pastern);

    // As seen from the body, or from the hindquarters.
    const Vec3 moved = pose_[body].shift;
    Vec2 wanted = body_joint + turned(fetlock - body_joint - Vec2(moved.z, moved.y), -pitch_of(body));
    float above = pitch_of(body);
    if (!fore) {
      wanted = loin_joint + turned(wanted - loin_joint, -pitch_of(hind));
      above += pitch_of(hind);
    }
    // The shoulder blade glides along the ribs, and down as far as the step needs it: so a straight leg reaches out.
    Vec2 glide{0};
    if (fore) {
      glide.x = glm::clamp(0.25f * (wanted.x - rest[pastern].x), -0.14f, 0.14f);
      const Vec2 way = wanted - rest[upper] - glide;
      const float missing = glm::length(way) - glm::length(rest[pastern] - rest[upper]) + 0.002f;
      glide += glm::normalize(way) * glm::clamp(missing, 0.0f, 0.10f);
    }
    wanted -= rest[upper] + glide;

    const float second = fore ? -1 : 1, third = fore ? 1.9f * foot.tuck : -1.05f;
    const auto reach = [&](float bend) {
      return rest[lower] - rest[upper] + turned(rest[cannon] - rest[lower], second * bend) +
             turned(rest[pastern] - rest[cannon], (second + third) * bend);
    };
    float straight = fore ? 0 : -32, bent = fore && foot.tuck > 0.2f ? 75 : 100;
    for (int i = 0; i < 12; ++i) {
      const float bend = (straight + bent) / 2;
      (glm::length(reach(bend)) > glm::length(wanted) ? straight : bent) = bend;
    }
    const float bend = straight, swing = angle_of(wanted) - angle_of(reach(bend));
    set(leg, upper, std::remainder(swing, 360.0f));
    set(leg, lower, second * bend);
    set(leg, cannon, third * bend);
    set(leg, pastern, foot.pastern - above - std::remainder(swing, 360.0f) - (second + third) * bend);
    set(leg, hoof, foot.pitch - foot.pastern);
    pose_[std::size_t(leg_bone(leg, upper))].shift = {0, glide.y, glide.x};
  }
  void stand_on_all() {
    for (int leg = 0; leg < 4; ++leg) place(leg, {});
  }

 private:
  void set(int leg, int joint, float degrees) { pose_[std::size_t(leg_bone(leg, joint))].degrees.x = degrees; }

  Model::Pose pose_;
};

// One leg's way through a stride: on the ground from phase 0 until `ground`, where it goes back evenly, then through
// the air to the front again.
struct Step {
  float stride;  // metres that the ground passes
  float ground;  // share of the stride
  float middle;  // of the stance, from where the hoof is at rest
  float lift;    // metres
  float fold;    // degrees the hoof turns up behind
  float load;    // degrees the fetlock gives way
  float tuck;
};

Foot foot_at(float phase, const Step& step) {
  const float way = step.stride * step.ground;
  if (phase < step.ground) {
    const float share = phase / step.ground, leaving = glm::smoothstep(0.72f, 1.0f, share);
    return {{step.middle + way * (0.5f - share), 0},
            30 * leaving,
            40 * leaving - step.load * std::sin(pi * std::min(1.0f, share * 1.15f)),
            0.15f * step.tuck * leaving};
  }
  // It leaves and meets the ground at the speed of the ground.
  const float share = (phase - step.ground) / (1 - step.ground), back = -step.stride * (1 - step.ground);
  const float s2 = share * share, s3 = s2 * share;
  const float slow = 0.55f;  // the hoof is pulled up before it has gone that far back
  const float z = -way / 2 * (2 * s3 - 3 * s2 + 1) + back * slow * (s3 - 2 * s2 + share) + way / 2 * (3 * s2 - 2 * s3) +
                  back * slow * (s3 - s2);
  const float up = std::sin(pi * std::pow(share, 0.85f));
  const float turned_up = std::pow(1 - share, 1.1f) * std::sin(pi * std::min(1.0f, 0.22f + share * 0.9f));
  const float toe_up = bump(share, 0.62f, 1.0f);
  return {{step.middle + z, step.lift * up * up * 0.55f + step.lift * up * 0.45f},
          30 * (1 - glm::smoothstep(0.0f, 0.3f, share)) + step.fold * turned_up - 14 * toe_up,
          40 * (1 - glm::smoothstep(0.0f, 0.3f, share)) + step.fold * 0.9f * turned_up - 8 * toe_up,
          step.tuck * glm::smoothstep(0.0f, 0.25f, share) * (1 - 0.9f * glm::smoothstep(0.6f, 1.0f, share)) +
              0.15f * step.tuck * (1 - glm::smoothstep(0.0f, 0.25f, share))};
}

void breathe(Figure& horse, float phase) { horse.pitch(neck, 0.6f * wave(phase)); }

// Every joint follows the one above it a little later, and hangs down more.
void swing_tail(Figure& horse, float phase, float lift, float aside, float wave_height = 0) {
  for (int i = 0; i < tail_joints; ++i) {
    const float later = phase - 0.13f * float(i);
    horse.turn(tail + i,
               {(i ? -0.09f * lift : lift) + wave_height * wave(later), 0.5f * aside * wave(later + 0.3f), 0});
  }
}

// The wind carries the tail level, whatever the hindquarters do, and a wave runs down it that grows towards the tip.
void stream_tail(Figure& horse, float phase, float wind) {
  constexpr float lifts[tail_joints] = {56, 80, 82, 84, 88};  // degrees from where each joint hangs
  float above = horse.pitch_of(body) + horse.pitch_of(hind);
  for (int i = 0; i < tail_joints; ++i) {
    const float later = phase - 0.17f * float(i), lift = wind * (lifts[i] + (4 + 4 * float(i)) * wave(later));
    horse.turn(tail + i, {lift - above, 0, 3 * wind * wave(later + 0.3f)});
    above = lift;
  }
}

// The wind lifts the free ends above the crest and lays them back; they flutter twice a stride.
void blow_mane(Figure& horse, float phase, float wind) {
  for (int i = 0; i < 3; ++i) {
    const float later = phase + 0.21f * float(i), gust = 0.6f * wave(later) + 0.4f * wave(2 * later + 0.3f * float(i));
    horse.shift(mane + i, Vec3(-0.05f + 0.03f * wave(2 * later), 0.31f + 0.06f * gust, -0.31f + 0.03f * gust) * wind);
  }
}

void ears(Figure& horse, float back, float aside = 0) {  // degrees
  horse.turn(left_ear, {-back, -aside, 0});
  horse.turn(right_ear, {-back, -aside, 0});
}

}  // namespace

// The body is gathered in the air at the end of the stride, and stretched while the hind legs push.
Seat gallop_seat(float phase, float effort) {
  return {{0.02f * wave(phase + 0.1f), -0.09f + 0.035f * wave(phase + 0.42f)},
          (2.0f + effort) * wave(phase - 0.22f) + 1.5f};
}

Vec3 rein_push(float phase, float effort) { return Vec3(0, -0.015f, 0.045f) * effort * wave(phase - 0.25f); }

void gallop(float phase, Model::Pose pose, const Gallop& way) {
  Figure horse(pose);
  const Seat seat = gallop_seat(phase, way.effort);
  horse.shift(seat.shift);
  horse.turn(body, {seat.pitch, 0, way.lean});
  horse.pitch(hind, -7 - 9 * wave(phase + 0.33f));
  const float nod = wave(phase - 0.25f);
  horse.lower_neck(9 + 8 * way.effort + 5 * nod, 2 + 3 * nod, -4 + 2 * nod, -16 - 6 * way.effort - 5 * nod);
  pose[reins].shift = rein_push(phase, way.effort);
  ears(horse, 25 + 25 * way.effort);
  stream_tail(horse, phase, 0.9f + 0.1f * way.effort);
  blow_mane(horse, phase, 0.92f + 0.08f * way.effort);

  constexpr float falls[] = {0.36f, 0.52f, 0, 0.13f};  // trailing fore, leading fore, trailing hind, leading hind
  for (int leg = 0; leg < 4; ++leg) {
    const bool fore = leg < left_hind, leading = leg % 2 == (way.left_lead ? 0 : 1);
    const float own = part_of(phase - falls[(fore ? 0 : 2) + (leading ? 1 : 0)]);
    const float ground = std::min(0.24f, 1.30f / way.stride);
    horse.place(leg, foot_at(own, fore ? Step{way.stride, ground, leading ? 0.08f : 0.0f, 0.42f, 95, 22, 1}
                                       : Step{way.stride, ground, leading ? 0.20f : 0.10f, 0.36f, 85, 18, 0}));
  }
}

void slow_down(float phase, Model::Pose pose) {
  Figure horse(pose);
  const Seat seat = gallop_seat(phase, 0);
  horse.shift(seat.shift * 0.7f);
  horse.pitch(body, seat.pitch - 3);
  horse.pitch(hind, -6 - 5 * wave(phase + 0.33f));
  const float nod = wave(phase - 0.25f);
  horse.lower_neck(-12 + 4 * nod, -6 + 2 * nod, 4, 14 - 4 * nod);
  ears(horse, 30);
  stream_tail(horse, phase, 0.6f);
  blow_mane(horse, phase, 0.8f);
  constexpr float falls[] = {0.52f, 0.36f, 0.13f, 0};
  for (int leg = 0; leg < 4; ++leg)
    horse.place(leg,
                foot_at(part_of(phase - falls[leg]), leg < left_hind ? Step{4.2f, 0.27f, 0.04f, 0.32f, 80, 18, 1}
                                                                     : Step{4.2f, 0.27f, 0.14f, 0.26f, 60, 14, 0}));
}

void walk(float phase, Model::Pose pose, const Walk& way) {
  Figure horse(pose);
  horse.shift({0, -0.02f + 0.008f * wave(2 * phase + 0.1f)});
  horse.turn(body, {0.4f * wave(2 * phase), 0.8f * wave(phase), 0.8f * wave(phase + 0.25f)});
  horse.turn(hind, {0, 1.5f * wave(phase + 0.5f), 1.2f * wave(phase)});
  const float nod = wave(2 * phase + 0.25f), low = 16 - 26 * way.spirit;
  horse.lower_neck(low + 2.5f * nod, low * 0.4f + 1.5f * nod, 1.0f * nod, -low * 0.8f - 2 * nod + 10 * way.spirit);
  ears(horse, 14 - 18 * way.spirit, 6 * wave(phase));
  swing_tail(horse, phase, 3 + 8 * way.spirit, 10, 1.5f);
  constexpr float falls[] = {0.25f, 0.75f, 0, 0.5f};
  for (int leg = 0; leg < 4; ++leg) {
    const float height = 0.09f + 0.08f * way.spirit;
    horse.place(leg, foot_at(part_of(phase - falls[leg]),
                             leg < left_hind ? Step{way.stride, 0.62f, -0.02f, height, 45, 9, 1}
                                             : Step{way.stride, 0.62f, 0.06f, height * 0.5f, 16, 8, 0}));
  }
}

void swim(float phase, Model::Pose pose) {
  Figure horse(pose);
  horse.shift({0, 0.03f * wave(2 * phase)});
  horse.pitch(body, -9 + 1.5f * wave(2 * phase + 0.2f));
  horse.lower_neck(-4 + 2 * wave(2 * phase), -4, 2, -8);
  ears(horse, 20);
  swing_tail(horse, phase, 50, 16);
  constexpr float falls[] = {0, 0.5f, 0.55f, 0.05f};
  for (int leg = 0; leg < 4; ++leg) {
    Foot foot = foot_at(part_of(phase - falls[leg]), {1.7f, 0.5f, leg < left_hind ? 0.15f : -0.1f, 0.35f, 70, 0, 1});
    foot.toe.y += 0.22f;
    horse.place(leg, foot);
  }
}

Seat jump_seat(float phase) {
  const float crouch = bump(phase, 0, 0.35f), leap = bump(phase, 0.2f, 0.85f);
  return {{-0.10f * crouch + 0.06f * leap, -0.10f * crouch - 0.05f * leap}, -11 * leap + 3 * bump(phase, 0.7f, 1)};
}

void jump_out(float phase, Model::Pose pose) {
  Figure horse(pose);
  const Seat seat = jump_seat(phase);
  horse.shift(seat.shift);
  horse.pitch(body, seat.pitch);
  horse.pitch(hind, -16 * bump(phase, 0, 0.4f) + 8 * bump(phase, 0.35f, 0.8f));
  const float leap = bump(phase, 0.15f, 0.9f);
  horse.lower_neck(-10 * leap + 14 * phase, 4 * phase, 0, 6 * leap - 18 * phase);
  ears(horse, 45 * phase);
  stream_tail(horse, phase, 0.9f * phase);
  blow_mane(horse, 2 * phase, 0.9f * phase);
  // The hind legs push until they are left behind; the forelegs fold and reach out.
  for (int leg = 0; leg < 4; ++leg) {
    const bool left = leg % 2 == 0;
    if (leg < left_hind) {
      const float own = glm::clamp((phase - (left ? 0.16f : 0.24f)) / 0.7f, 0.0f, 1.0f);
      horse.place(leg, {{0.62f * glm::smoothstep(0.2f, 0.9f, own) - 0.1f * bump(own, 0, 0.4f), 0.62f * bump(own, 0, 1)},
                        80 * bump(own, 0, 0.7f),
                        70 * bump(own, 0, 0.7f),
                        bump(own, 0, 0.9f)});
    } else {
      const float push = phase < 0.62f ? glm::smoothstep(0.12f, 0.62f, phase) : 1 - glm::smoothstep(0.62f, 1.0f, phase);
      const float lift = bump(phase, 0.6f, 1.1f);
      horse.place(leg, {{(left ? 0.10f : 0.24f) * bump(phase, 0, 0.4f) - 0.62f * push, 0.25f * lift},
                        35 * push + 20 * lift,
                        40 * push + 20 * lift,
                        0});
    }
  }
}

void stand(float phase, Model::Pose pose, Idle idle) {
  Figure horse(pose);
  std::array<Foot, 4> feet{};
  const float spell = idle == Idle::at_ease ? part_of(at_ease_spells * phase) : phase;  // as long as a plain idle
  breathe(horse, 2 * spell);
  float lean = 0.012f * wave(spell);
  const float on = held(phase, 0, 0.25f, 0.7f, 1);  // the pose that the idle takes, and gives up again
  const auto look = [&](float side, float far) {
    horse.turn(neck, {-3 * far, 10 * side * far, 0});
    horse.turn(neck + 1, {0, 16 * side * far, 0});
    horse.turn(neck + 2, {0, 18 * side * far, 0});
    horse.turn(head, {2 * far, 14 * side * far, 4 * side * far});
    ears(horse, -8 * far, 10 * side * far);
  };
  switch (idle) {
    case Idle::at_ease: {  // it looks round, dozes a little, and looks at who stands there
      const float dozes = held(phase, 0.36f, 0.44f, 0.52f, 0.58f);
      look(-1, held(phase, 0.10f, 0.13f, 0.20f, 0.24f));
      look(1, 0.7f * held(phase, 0.64f, 0.67f, 0.76f, 0.80f));
      horse.lower_neck(12 * dozes - 5 * bump(phase, 0.84f, 0.94f), 4 * dozes, 0, -6 * dozes);
      [[fallthrough]];
    }
    case Idle::plain:
      horse.lower_neck(2 * wave(spell), 1, 0, 2 * wave(spell + 0.2f));
      ears(horse, 6 * wave(spell), 22 * bump(spell, 0.2f, 0.4f) - 16 * bump(spell, 0.6f, 0.7f));
      break;
    case Idle::look_left: look(-1, on); break;
    case Idle::look_right: look(1, on); break;
    case Idle::nod: {
      const float nod = on * wave(4 * phase);
      horse.lower_neck(-6 * on + 9 * nod, 3 * nod, 2 * nod, -8 * nod);
      ears(horse, 15 * on);
      break;
    }
    case Idle::rest_leg:  // one hip drops, the hoof stands on its toe
      horse.turn(hind, {0, 0, -3 * on});
      horse.lower_neck(10 * on, 4 * on, 0, -6 * on);
      ears(horse, 22 * on, 12 * on);
      feet[right_hind] = {{0.10f * on, 0}, 32 * on, 38 * on, 0};
      lean = -0.02f * on;
      break;
    case Idle::paw: {
      const float scrape = on * (0.5f + 0.5f * wave(4 * phase - 0.25f)), back = on * wave(4 * phase);
      horse.lower_neck(16 * on, 5 * on, 0, -10 * on);
      feet[left_fore] = {{0.22f * on * scrape - 0.12f * back, 0.22f * scrape}, 45 * scrape, 45 * scrape, 0.9f * on};
      lean = -0.02f * on;
      break;
    }
    case Idle::shake: {  // the head, then the mane
      const float quick = on * wave(9 * phase);
      horse.lower_neck(14 * on, 8 * on, 0, -6 * on);
      horse.turn(neck + 1, {0, 0, 6 * quick});
      horse.turn(neck + 2, {0, 0, 10 * on * wave(9 * phase - 0.1f)});
      horse.turn(head, {0, 0, 14 * on * wave(9 * phase - 0.2f)});
      ears(horse, 20 * on, 25 * quick);
      break;
    }
    case Idle::stretch:
      horse.lower_neck(34 * on, 14 * on, 2 * on, -34 * on);
      horse.shift({0.05f * on, -0.01f * on});
      ears(horse, 10 * on);
      break;
    case Idle::chew:  // from a trough in front of the chest
    case Idle::graze: {
      const bool grass = idle == Idle::graze;
      const float down = grass ? 1 : held(phase, 0, 0.10f, 0.90f, 1), bite = wave(12 * phase);
      const float low = (grass ? 72.0f : 41.0f) * down;
      horse.lower_neck(low + 1.5f * wave(3 * phase), (grass ? 17 : 10) * down, (grass ? 3 : 2) * down,
                       (grass ? -58 : -34) * down + 2 * bite * down);
      horse.turn(head, {0, 5 * down * wave(2 * phase), 0});
      horse.turn(jaw, {5 * down * std::max(0.0f, bite), 0, 0});
      ears(horse, 18 * down, 10 * wave(3 * phase));
      if (grass) {
        horse.shift({0.05f, -0.02f});
        horse.pitch(body, 2.5f);
        feet[left_fore] = {{0.24f, 0}, 0, -3, 0};
        feet[right_fore] = {{-0.14f, 0}, 0, 4, 0};
      }
      break;
    }
    case Idle::restless: {  // treads from one foreleg to the other
      const float left = on * bump(part_of(3 * phase), 0, 0.5f), right = on * bump(part_of(3 * phase), 0.5f, 1);
      feet[left_fore] = {{0, 0.12f * left}, 30 * left, 30 * left, left};
      feet[right_fore] = {{0, 0.12f * right}, 30 * right, 30 * right, right};
      horse.lower_neck(-10 * on, -3 * on, 0, 10 * on + 5 * on * wave(3 * phase));
      ears(horse, -8 * on, 12 * wave(5 * phase));
      break;
    }
    case Idle::step_back:
      horse.shift({-0.10f * on, -0.015f * on});
      horse.lower_neck(-14 * on, -5 * on, 3 * on, 14 * on);
      feet[right_hind] = {{-0.16f * on, 0.07f * (bump(phase, 0, 0.25f) + bump(phase, 0.7f, 1))}, 0, 0, 0};
      ears(horse, 30 * on);
      break;
  }
  pose[reins].shift = {0, 0.02f, -0.12f};  // the rider sits up
  horse.shift({0.5f * lean, -0.004f});
  horse.turn(body, {0, 0, 30 * lean});
  swing_tail(horse, spell, 2, 8);
  swing_tail(horse, 6 * spell, 0, 26 * bump(spell, 0.55f, 0.9f));  // at the flies
  for (int leg = 0; leg < 4; ++leg) horse.place(leg, feet[std::size_t(leg)]);
}

}  // namespace Horse
