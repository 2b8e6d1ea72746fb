#include "synth.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <memory>
#include <numbers>
#include <numeric>
#include <stdexcept>

namespace {

constexpr double turn = 2 * std::numbers::pi;

double frequency_of(double pitch) { return 440 * std::pow(2, (pitch - 69) / 12); }

// From 0 to 1 within "rise" seconds, and back to 0 from the end on within "fall".
double swell(double t, double length, double rise, double fall) {
  const double up = std::min(1.0, t / rise);
  return t < length ? up : std::max(0.0, 1 - (t - length) / fall) * std::min(1.0, length / rise);
}

// Its step is rounded over two samples: a hard one folds back as tones that are out of tune.
double saw(double frequency, double t) {
  const double phase = frequency * t - std::floor(frequency * t), step = frequency / rate;
  const double after = std::max(1 - phase / step, 0.0), before = std::max(1 - (1 - phase) / step, 0.0);
  return 2 * phase - 1 + after * after - before * before;
}

// Time as a tone with vibrato has it: the pitch goes up and down by this share, five times a second.
double wavering(double t, double depth) {
  constexpr double speed = turn * 5.2;
  return t + depth / speed * std::sin(speed * t);
}

// A string that was plucked: noise that runs round in a loop as long as the tone's wave and loses its high part.
struct String {
  std::vector<double> loop;
  std::size_t at = 0;
  double damping, last = 0, fraction;

  String(double frequency, double brightness, double decay, Dice& dice) : damping(decay) {
    const double wave = rate / frequency - 0.5;
    loop.resize(std::size_t(wave) + 1);
    fraction = double(loop.size()) - wave;
    Low soft(brightness);
    for (double& sample : loop) sample = soft(dice()) * 2;
    const double offset = std::reduce(loop.begin(), loop.end()) / double(loop.size());  // it would never die away
    for (double& sample : loop) sample -= offset;
  }
  double operator()() {
    const std::size_t next = (at + 1) % loop.size();
    const double out = loop[at] * (1 - fraction) + loop[next] * fraction;
    loop[at] = damping * (0.5 * out + 0.5 * last);
    last = out;
    at = next;
    return out;
  }
};

}  // namespace

Band::Band(double frequency, double q) {
  const double w = turn * frequency / rate, alpha = std::sin(w) / (2 * q);
  a0_ = alpha / (1 + alpha);
  b1_ = -2 * std::cos(w) / (1 + alpha);
  b2_ = (1 - alpha) / (1 + alpha);
}

double Band::operator()(double in) {
  const double out = a0_ * (in - x2_) - b1_ * y1_ - b2_ * y2_;
  x2_ = x1_;
  x1_ = in;
  y2_ = y1_;
  return y1_ = out;
}

Low::Low(double frequency) : share_(1 - std::exp(-turn * frequency / rate)) {}

void add(Clip& clip, double start, double length, double volume, double pan,
         const std::function<double(double)>& sample) {
  const double left = std::cos((pan + 1) * std::numbers::pi / 4) * volume;
  const double right = std::sin((pan + 1) * std::numbers::pi / 4) * volume;
  std::size_t at = std::size_t(start * rate) % clip.size();
  const int count = int(length * rate), fade = std::min(count / 8, rate / 20);  // an end that is cut off clicks
  for (int i = 0; i < count; ++i) {
    const double value = sample(i / double(rate)) * std::min(1.0, double(count - i) / fade);
    clip.left[at] += float(value * left);
    clip.right[at] += float(value * right);
    if (++at == clip.size()) at = 0;
  }
}

void play(Clip& clip, const std::string& instrument, double start, double length, double pitch, double volume,
          double pan, Dice& dice) {
  const double frequency = frequency_of(pitch);
  if (instrument == "guitar" || instrument == "harp" || instrument == "bass") {
    const bool deep = instrument == "bass";
    const auto string = std::make_shared<String>(frequency,
                                                 deep                   ? 900
                                                 : instrument == "harp" ? 2600
                                                                        : 4200,
                                                 deep ? 0.9975 : 0.9965, dice);
    const auto wood = std::make_shared<Band>(190, 1.2);
    const double ring = instrument == "harp" ? 1.6 : 0.25;
    return add(clip, start, length + ring, volume, pan, [=](double t) {
      const double tone = (*string)();
      return (tone + 0.7 * (*wood)(tone) + (deep ? 0.5 * std::sin(turn * frequency * t) * std::exp(-3 * t) : 0)) *
             swell(t, length, 0.002, ring);
    });
  }
  if (instrument == "strings") {
    const auto soft = std::make_shared<std::array<Low, 2>>(std::array{Low(1500), Low(2600)});
    const double a = dice.within(0, 1), b = dice.within(0, 1);
    const double rise = std::min(0.16, length * 0.3), fall = std::min(0.5, length * 0.7);  // short notes are bowed hard
    return add(clip, start, length + fall, volume * 0.5, pan, [=](double t) {
      const double tone =
          saw(frequency * 0.9975, wavering(t, 0.004) + a) + saw(frequency * 1.0025, t + b) + saw(frequency, t);
      return (*soft)[1]((*soft)[0](tone)) * swell(t, length, rise, fall);
    });
  }
  if (instrument == "horn") {
    const auto state = std::make_shared<std::pair<double, double>>();
    return add(clip, start, length + 0.12, volume, pan, [=](double t) {
      const double loud = swell(t, length, 0.05, 0.12) * (0.75 + 0.25 * std::exp(-4 * t));
      const double share = 1 - std::exp(-turn * (350 + 1500 * loud) / rate);  // louder is brighter
      const double tone = saw(frequency, wavering(t, 0.003)) + 0.4 * saw(2 * frequency, wavering(t, 0.003));
      state->first += share * (tone - state->first);
      state->second += share * (state->first - state->second);
      return state->second * loud * 0.8;
    });
  }
  if (instrument == "flute") {
    const auto breath = std::make_shared<Band>(frequency * 2, 1.5);
    const auto air = std::make_shared<Dice>(std::uint32_t(start * 1000 + pitch));
    return add(clip, start, length + 0.1, volume, pan, [=](double t) {
      const double phase = turn * frequency * wavering(t, 0.007 * std::min(1.0, t * 2));
      return (std::sin(phase) + 0.22 * std::sin(2 * phase) + 0.07 * std::sin(3 * phase) + 0.12 * (*breath)((*air)())) *
             swell(t, length, 0.06, 0.1) * 0.6;
    });
  }
  if (instrument == "harmonica") {
    const auto reed = std::make_shared<Band>(1400, 0.8);
    return add(clip, start, length + 0.08, volume, pan, [=](double t) {
      const double tone = std::tanh(3 * std::sin(turn * frequency * t)) + 0.5 * saw(frequency * 1.003, t);
      return (0.25 * tone + 0.9 * (*reed)(tone)) * swell(t, length, 0.05, 0.08) *
             (0.85 + 0.15 * std::sin(turn * 5.5 * t)) * 0.4;
    });
  }
  if (instrument == "bell") {
    return add(clip, start, 1.8, volume, pan, [=](double t) {
      const double strike = std::exp(-9 * t), ring = std::exp(-2.6 * t);
      return 0.5 * ring * std::sin(turn * frequency * t + 1.4 * strike * std::sin(turn * 3.5 * frequency * t));
    });
  }
  throw std::runtime_error("no instrument " + instrument);
}

void beat(Clip& clip, const std::string& drum, double start, double volume, double pan, Dice& dice) {
  const auto noise = std::make_shared<Dice>(std::uint32_t(start * 977 + dice.within(0, 9999)));
  const auto band = [](double frequency, double q) { return std::make_shared<Band>(frequency, q); };
  if (drum == "kick") {
    return add(clip, start, 0.4, volume, pan,
               [](double t) { return std::sin(turn * (48 * t + 3.2 * (1 - std::exp(-28 * t)))) * std::exp(-9 * t); });
  }
  if (drum == "timpani") {
    return add(clip, start, 1.2, volume, pan, [](double t) {
      const double fall = 1 + 0.06 * std::exp(-14 * t);
      return (std::sin(turn * 98 * fall * t) + 0.5 * std::sin(turn * 147 * fall * t) +
              0.25 * std::sin(turn * 196 * t)) *
             std::exp(-4 * t) * 0.6;
    });
  }
  if (drum == "snare") {
    const auto skin = band(1900, 0.5);
    return add(clip, start, 0.22, volume, pan, [=](double t) {
      return 1.3 * (*skin)((*noise)()) * std::exp(-19 * t) + 0.35 * std::sin(turn * 190 * t) * std::exp(-30 * t);
    });
  }
  if (drum == "brush" || drum == "shaker") {
    const bool brush = drum == "brush";
    const auto air = band(brush ? 3800 : 7500, 0.9);
    return add(clip, start, 0.2, volume, pan, [=](double t) {
      return (*air)((*noise)()) * std::min(1.0, t * (brush ? 60 : 140)) * std::exp(-(brush ? 22 : 34) * t);
    });
  }
  if (drum == "clop") {
    const double tone = dice.within(620, 700) * (pan > 0 ? 1.28 : 1);
    const auto shell = band(tone, 9), hollow = band(tone * 2.1, 7);
    return add(clip, start, 0.16, volume, pan, [=](double t) {
      const double hit = t < 0.0035 ? (*noise)() : 0;
      return 9 * (*shell)(hit) + 5 * (*hollow)(hit);
    });
  }
  if (drum == "clap") {
    const auto hands = band(1300, 1.2);
    return add(clip, start, 0.2, volume, pan, [=](double t) {
      const double burst = t < 0.03 ? std::exp(-180 * std::fmod(t, 0.01)) : std::exp(-24 * (t - 0.03));
      return 1.6 * (*hands)((*noise)()) * burst;
    });
  }
  throw std::runtime_error("no drum " + drum);
}

void add_room(Clip& clip, double share, double seconds) {
  const Clip dry = clip;
  constexpr std::array lengths{1557, 1617, 1491, 1422, 1277, 1356};
  for (int side = 0; side < 2; ++side) {
    const std::vector<float>& in = side ? dry.right : dry.left;
    std::vector<float>& out = side ? clip.right : clip.left;
    std::vector<double> wet(out.size());
    for (const int length : lengths) {
      std::vector<double> echo(std::size_t(length + side * 23));
      const double back = std::pow(0.001, double(echo.size()) / rate / seconds);
      Low wall(3800);
      std::size_t at = 0;
      for (int round = 0; round < 2; ++round) {  // the second time the room already rings from the end
        for (std::size_t i = 0; i < in.size(); ++i) {
          const double heard = echo[at];
          echo[at] = in[i] + back * wall(heard);
          at = (at + 1) % echo.size();
          if (round) wet[i] += heard;
        }
      }
    }
    for (std::size_t i = 0; i < out.size(); ++i) out[i] += float(share * wet[i] / lengths.size() * 2);
  }
}

void cut_rumble(Clip& clip, double frequency) {
  for (auto* side : {&clip.left, &clip.right})
    for (int pass = 0; pass < 2; ++pass) {
      Low rumble(frequency);
      for (const float sample : *side) rumble(sample);  // so that the start goes on from the end
      for (float& sample : *side) sample -= float(rumble(sample));
    }
}

void set_peak(Clip& clip, double peak, double press) {
  float loudest = 0;
  for (const auto* side : {&clip.left, &clip.right})
    for (const float sample : *side) loudest = std::max(loudest, std::abs(sample));
  if (loudest == 0) return;
  for (auto* side : {&clip.left, &clip.right})
    for (float& sample : *side) sample = float(peak * std::tanh(press * sample / loudest) / std::tanh(press));
}
