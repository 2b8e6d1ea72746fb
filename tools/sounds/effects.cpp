#include "effects.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <memory>
#include <numbers>

namespace {

constexpr double turn = 2 * std::numbers::pi;

// A knock on wood: short, round, pitched.
void knock(Clip& clip, double start, double frequency, double volume) {
  add(clip, start, 0.12, volume, 0, [=](double t) {
    return (std::sin(turn * frequency * t) + 0.4 * std::sin(turn * frequency * 2.76 * t) * std::exp(-60 * t)) *
           std::exp(-42 * t) * std::min(1.0, t * 2500);
  });
}

Clip taps(std::initializer_list<std::array<double, 2>> knocks) {  // when, how high
  Clip clip(0.25);
  for (const auto& [start, frequency] : knocks) knock(clip, start, frequency, 1);
  return clip;
}

Clip coins() {
  Clip clip(0.9);
  Dice dice(3);
  for (int i = 0; i < 7; ++i) {
    const double frequency = dice.within(2900, 4700);
    add(clip, i * 0.055 + dice.within(0, 0.02), 0.45, 1 - i * 0.09, dice() * 0.4, [=](double t) {
      return (std::sin(turn * frequency * t) + 0.7 * std::sin(turn * frequency * 1.483 * t) +
              0.5 * std::sin(turn * frequency * 2.17 * t)) *
             std::exp(-17 * t) * std::min(1.0, t * 3000);
    });
  }
  return clip;
}

// One hoof on turf: the thud in the ground, the knock of the horn and the grass that tears. Of the thud a phone's
// speaker plays nothing.
void hoof(Clip& clip, double start, double volume, double pan, Dice& dice) {
  const double low = dice.within(62, 92);
  const auto noise = std::make_shared<Dice>(std::uint32_t(dice.within(1, 1e6)));
  const auto ground = std::make_shared<Band>(dice.within(170, 300), 1.1), grass = std::make_shared<Band>(1500, 0.7);
  const auto horn = std::make_shared<Band>(dice.within(430, 680), 2.5);
  add(clip, start, 0.2, volume, pan, [=](double t) {
    const double hiss = (*noise)();
    return 0.45 * std::sin(turn * low * t * (1 + 0.5 * std::exp(-50 * t))) * std::exp(-24 * t) +
           2.6 * (*ground)(hiss)*std::exp(-34 * t) + 5 * (*horn)(hiss * std::exp(-70 * t)) +
           0.25 * (*grass)(hiss)*std::exp(-26 * t);
  });
}

// The field at full gallop: each horse puts down its four feet quickly one after the other, then flies.
Clip field() {
  Clip clip(12);
  Dice dice(11);
  for (int horse = 0; horse < 6; ++horse) {
    const int strides = 26 + horse % 4;  // whole strides, so that the end meets the start
    const double first = dice.within(0, 0.4), near = horse == 0 ? 1 : dice.within(0.1, 0.34),
                 pan = horse == 0 ? 0 : dice() * 0.8;
    for (int i = 0; i < strides; ++i) {
      const double start = first + i * clip.size() / double(rate) / strides;
      for (const double foot : {0.0, 0.085, 0.15, 0.235})
        hoof(clip, start + foot + dice() * 0.006, near * (foot > 0.2 ? 1 : 0.75), pan, dice);
    }
  }
  return clip;
}

// A voice that says nothing: a buzz through two vowels' resonances that slide.
void voice(Clip& clip, double start, double length, double pitch, double volume, double pan, Dice& dice) {
  const auto first = std::make_shared<Band>(dice.within(380, 800), 5),
             second = std::make_shared<Band>(dice.within(1000, 2100), 7);
  const double rise = dice.within(-0.12, 0.2);
  add(clip, start, length, volume, pan, [=](double t) {
    const double phase = pitch * t * (1 + rise * t / length);
    const double buzz = 2 * (phase - std::floor(phase)) - 1;
    return ((*first)(buzz) + 0.7 * (*second)(buzz)) * std::sin(std::numbers::pi * t / length);
  });
}

Clip crowd() {
  Clip clip(14);
  Dice dice(21);
  for (const double side : {-0.8, 0.8}) {
    const auto roar = std::make_shared<Band>(560, 0.6), air = std::make_shared<Band>(1300, 0.9);
    const auto far = std::make_shared<Low>(1500);  // the stands are a furlong away
    const auto noise = std::make_shared<Dice>(side > 0 ? 5 : 6);
    const double length = double(clip.size()) / rate, over = 1.0;
    add(clip, 0, length + over, 0.55, side, [=](double t) {  // runs a second past the end, and fades across
      const double edge = std::min({1.0, t / over, (length + over - t) / over});
      const double hiss = (*noise)(),
                   swell = 1 + 0.25 * std::sin(turn * 3 * t / length) + 0.12 * std::sin(turn * 7 * t / length);
      return (*far)((*roar)(hiss) + 0.6 * (*air)(hiss)) * swell * std::sqrt(edge);
    });
  }
  for (int i = 0; i < 620; ++i)
    voice(clip, dice.within(0, 14), dice.within(0.25, 0.9), dice.within(110, 330), dice.within(0.05, 0.2), dice(),
          dice);
  for (int i = 0; i < 45; ++i)
    voice(clip, dice.within(0, 14), dice.within(0.5, 1.3), dice.within(330, 620), dice.within(0.1, 0.28), dice(), dice);
  add_room(clip, 0.5, 1.6);
  return clip;
}

Clip neigh(double high, double length) {
  Clip clip(length + 0.3);
  const auto throat = std::make_shared<Band>(1500, 1.3), nose = std::make_shared<Band>(2900, 2);
  const auto breath = std::make_shared<Dice>(9);
  const auto phase = std::make_shared<double>(0);
  add(clip, 0.02, length, 1, 0, [=](double t) {
    const double part = t / length;
    const double pitch =
        high * (0.55 + 0.75 * std::sin(std::numbers::pi * std::min(1.0, part * 1.6 + 0.18)) - 0.35 * part);
    *phase += pitch * (1 + 0.07 * std::sin(turn * (9 + 4 * part) * t)) / rate;
    const double buzz =
        std::tanh(2.5 * std::sin(turn * *phase)) + 0.5 * std::sin(turn * 2 * *phase) + 0.25 * (*breath)();
    const double flutter = 0.65 + 0.35 * std::sin(turn * (9 + 4 * part) * t);
    return ((*throat)(buzz) + 0.6 * (*nose)(buzz)) * flutter * std::sin(std::numbers::pi * std::pow(part, 0.6));
  });
  add_room(clip, 0.25, 0.6);
  return clip;
}

Clip snort() {
  Clip clip(0.9);
  const auto breath = std::make_shared<Dice>(4);
  const auto nose = std::make_shared<Band>(520, 0.8), air = std::make_shared<Band>(1900, 0.7);
  add(clip, 0.01, 0.75, 1, 0, [=](double t) {
    const double hiss = (*breath)(), lips = t > 0.18 ? 0.45 + 0.55 * std::sin(turn * 27 * t) : 1;
    return ((*nose)(hiss)*1.6 + (*air)(hiss)) * lips * std::min(1.0, t * 30) * std::exp(-3.4 * t);
  });
  return clip;
}

Clip whip() {
  Clip clip(0.45);
  const auto noise = std::make_shared<Dice>(8);
  const auto swish = std::make_shared<Band>(1500, 1.2), crack = std::make_shared<Band>(3200, 0.6);
  add(clip, 0, 0.4, 1, 0, [=](double t) {
    const double hiss = (*noise)();
    return 0.7 * (*swish)(hiss)*std::exp(-std::pow((t - 0.09) / 0.045, 2)) +
           (t > 0.14 ? 2.6 * (*crack)(hiss)*std::exp(-75 * (t - 0.14)) : 0);
  });
  add_room(clip, 0.12, 0.4);
  return clip;
}

// The stalls spring open: a latch, twelve doors of steel, and the frame that rings.
Clip gate() {
  Clip clip(1.7);
  Dice dice(14);
  for (int door = 0; door < 12; ++door) {
    const double base = dice.within(240, 520), start = 0.02 + dice.within(0, 0.05);
    const auto noise = std::make_shared<Dice>(std::uint32_t(door + 30));
    const auto steel = std::make_shared<Band>(dice.within(1400, 2600), 2);
    add(clip, start, 0.9, dice.within(0.5, 1), dice() * 0.8, [=](double t) {
      double ring = 0;
      for (const double mode : {1.0, 2.76, 5.4, 8.93})
        ring += std::sin(turn * base * mode * t) / mode * std::exp(-(7 + 3 * mode) * t);
      return 0.5 * ring + 1.6 * (*steel)((*noise)()) * std::exp(-42 * t);
    });
    hoof(clip, start + 0.03, 0.9, dice() * 0.7, dice);
  }
  for (int i = 0; i < 34; ++i) hoof(clip, 0.3 + dice.within(0, 1.1), dice.within(0.25, 0.6), dice() * 0.8, dice);
  add_room(clip, 0.2, 0.9);
  return clip;
}

// The starter's bell, and the stands that answer.
Clip start_of_race() {
  Clip clip(4.2);
  Dice dice(17);
  for (int i = 0; i < 9; ++i) {
    add(clip, 0.05 + i * 0.11, 1.1, i ? 0.8 : 1, 0.1, [](double t) {
      double ring = 0;
      for (const double mode : {1.0, 2.0, 2.95, 4.2, 5.43})
        ring += std::sin(turn * 1060 * mode * t) / mode * std::exp(-(4 + 2 * mode) * t);
      return ring * 0.55;
    });
  }
  const auto noise = std::make_shared<Dice>(6);
  const auto roar = std::make_shared<Band>(700, 0.5);
  add(clip, 0.6, 3.4, 1.1, 0,
      [=](double t) { return (*roar)((*noise)()) * std::min(1.0, t / 0.7) * std::min(1.0, (3.4 - t) / 1.8); });
  for (int i = 0; i < 130; ++i)
    voice(clip, dice.within(0.7, 2.7), dice.within(0.3, 1), dice.within(160, 480), dice.within(0.08, 0.28), dice(),
          dice);
  add_room(clip, 0.3, 1.4);
  return clip;
}

}  // namespace

std::map<std::string, Clip> make_effects() {
  std::map<std::string, Clip> clips;
  const auto put = [&](const std::string& name, Clip clip, double peak, double press) {
    cut_rumble(clip, 60);
    set_peak(clip, peak, press);
    clips.emplace(name, std::move(clip));
  };
  // Played at 0.04 to 0.08: as loud as a clip can be, less what packing adds to its peaks.
  put("AudSelect", taps({{{0, 880}}, {{0.045, 1320}}}), 0.88, 1.5);
  put("AudClick", taps({{{0, 1170}}}), 0.88, 1.5);  // above the stable's music
  put("AudClose", taps({{{0, 560}}, {{0.05, 370}}}), 0.88, 1.5);
  put("AudCredits", coins(), 0.8, 1.6);
  put("Last5Sec", taps({{{0, 1500}}, {{0.09, 1180}}}), 0.88, 1.5);
  put("HorseSound1", neigh(900, 1.5), 0.9, 1.4);
  put("HorseSound2", snort(), 0.75, 1.4);
  put("whip1", whip(), 0.78, 1.3);
  // Played at 0.2 to 0.5.
  put("Horse1", field(), 0.88, 2.2);
  put("PeopleBG", crowd(), 0.35, 1.6);  // the hoofs must be heard before it
  put("RacingStart", start_of_race(), 0.28, 1.4);
  put("StandOpen", gate(), 0.2, 1.5);  // at 1
  return clips;
}
