// Sounds made from nothing: tones, noise, filters and a room, and the instruments built from them.
#pragma once
#include <cstdint>
#include <functional>
#include <string>
#include <vector>

constexpr int rate = 44100;

// Samples in -1..1; left and right.
struct Clip {
  std::vector<float> left, right;
  explicit Clip(double seconds = 0) : left(std::size_t(seconds * rate)), right(left.size()) {}
  std::size_t size() const { return left.size(); }
};

// A stream of its own for each sound, so that a change to one leaves the others as they were.
class Dice {
 public:
  explicit Dice(std::uint32_t seed) : state_(seed * 2654435761u + 1) {}
  double operator()() {  // -1..1
    state_ ^= state_ << 13;
    state_ ^= state_ >> 17;
    state_ ^= state_ << 5;
    return state_ / 2147483648.0 - 1;
  }
  double within(double low, double high) { return low + ((*this)() + 1) / 2 * (high - low); }

 private:
  std::uint32_t state_;
};

// A resonance, or a band of noise: narrow for a large q.
class Band {
 public:
  Band(double frequency, double q);
  double operator()(double in);

 private:
  double a0_, b1_, b2_, x1_ = 0, x2_ = 0, y1_ = 0, y2_ = 0;
};

// Lets through what is lower than the frequency.
class Low {
 public:
  explicit Low(double frequency);
  double operator()(double in) { return out_ += share_ * (in - out_); }

 private:
  double share_, out_ = 0;
};

// Adds what "sample(seconds)" gives, from a moment on; what runs past the end goes on at the start, so that it loops.
void add(Clip& clip, double start, double length, double volume, double pan,
         const std::function<double(double)>& sample);

// instrument: guitar, bass, strings, horn, flute, harmonica, bell, harp; pitch in half tones, 69 is A at 440 Hz
void play(Clip& clip, const std::string& instrument, double start, double length, double pitch, double volume,
          double pan, Dice& dice);

// drum: kick, snare, brush, shaker, timpani, clop (a hoof on stone), clap
void beat(Clip& clip, const std::string& drum, double start, double volume, double pan, Dice& dice);

void add_room(Clip& clip, double share, double seconds);   // goes round the end, too
void cut_rumble(Clip& clip, double frequency);             // what a phone cannot play only takes the room of the rest
void set_peak(Clip& clip, double peak, double press = 1);  // press above 1 makes the quiet parts louder
