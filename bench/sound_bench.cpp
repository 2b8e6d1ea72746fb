// How the game sounds to a player's ear. It plays some moments in real time, lets SDL write what the sound card would
// get into a file, and prints for each how loud it is, its highest peak, and how often the sound breaks off:
//   bench --benchmark_filter=Sound
#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdint>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <functional>
#include <iterator>
#include <numbers>
#include <numeric>
#include <string>
#include <thread>
#include <vector>

#include "state/race_course.h"
#include "state/race_run.h"
#include "tests/support/tour.h"
#include "ui/frame/frame.h"

namespace {

// The recording is raw, without a header that tells its format, so these two must agree with what
// SDL writes.
constexpr int rate = 44100, channels = 2;
using Samples = std::vector<double>;  // left and right by turns, in -1..1

// ---- Loudness as broadcasters measure it (ITU-R BS.1770): what the ear hears louder counts for more, and silence
// between the sounds does not count.

struct Filter {
  // Coefficients already divided by a0, then the last two inputs and outputs. As it remembers
  // these, one filter can serve only one channel.
  double b0, b1, b2, a1, a2;
  double x1 = 0, x2 = 0, y1 = 0, y2 = 0;
  double operator()(double x) {
    const double y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
    x2 = std::exchange(x1, x);
    y2 = std::exchange(y1, y);
    return y;
  }
};

// The coefficients are worked out for this rate, as the standard's own table holds for 48 kHz. Low
// tones pass unchanged, while the highest are raised by the factor high, about 1.58 or 4 dB.
Filter head_shelf() {
  const double k = std::tan(std::numbers::pi * 1681.974450955533 / rate), q = 0.7071752369554196;
  const double high = std::pow(10, 3.999843853973347 / 20), band = std::pow(high, 0.4996667741545416);
  const double a0 = 1 + k / q + k * k;
  return {(high + band * k / q + k * k) / a0, 2 * (k * k - high) / a0, (high - band * k / q + k * k) / a0,
          2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0};
}

// The weights 1, -2, 1 add up to zero, so a constant offset in the sound vanishes and deep tones
// count for little.
Filter low_cut() {
  const double k = std::tan(std::numbers::pi * 38.13547087602444 / rate), q = 0.5003270373238773;
  const double a0 = 1 + k / q + k * k;
  return {1, -2, 1, 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0};
}

// Zero power has no logarithm. It gets -100, which lies below the first gate of -70.
double in_lufs(double power) { return power > 0 ? -0.691 + 10 * std::log10(power) : -100; }

// Filters both channels, adds their squares frame by frame, and averages the power of the blocks
// that pass two gates. A sound shorter than one block gives -100.
double loudness(const Samples& samples) {
  Samples energy(samples.size() / channels);
  for (int channel = 0; channel < channels; ++channel)
    for (Filter shelf = head_shelf(), cut = low_cut(); double& sum : energy) {
      // The place of sum in energy is the frame number: frame 3 of the right channel is sample 3 *
      // 2 + 1 = 7. Both filters are made anew for each channel, so nothing of the left leaks into
      // the right.
      const double heard = cut(shelf(samples[std::size_t(&sum - energy.data()) * channels + std::size_t(channel)]));
      sum += heard * heard;
    }
  // A block is 17,640 frames, or 400 ms, and the next begins 4,410 frames later, so neighbours
  // share three quarters.
  constexpr std::size_t block = rate * 4 / 10, step = block / 4;
  std::vector<double> powers;
  for (std::size_t at = 0; at + block <= energy.size(); at += step)
    powers.push_back(std::accumulate(&energy[at], &energy[at] + block, 0.0) / block);
  // The first round drops blocks below -70, the second those more than 10 below the mean of the
  // rest. Blocks at -20 and -40 average about -23, so the gate rises to -33, the quiet one goes
  // and the result is -20.
  double gate = -70, mean = 0;
  for (int round = 0; round < 2; ++round) {
    std::erase_if(powers, [&](double power) { return in_lufs(power) < gate; });
    if (powers.empty()) return -100;
    mean = std::accumulate(powers.begin(), powers.end(), 0.0) / double(powers.size());
    gate = in_lufs(mean) - 10;
  }
  return in_lufs(mean);
}

double peak(const Samples& samples) {
  // Keeps the logarithm finite: full silence reads -100 dB.
  double highest = 1e-5;
  for (const double sample : samples) highest = std::max(highest, std::abs(sample));
  return 20 * std::log10(highest);
}

// A sound that ends in the middle of its wave, or begins there
int clicks(const Samples& samples) {
  // 882 samples, left and right together. Shorter runs of zeros are passed over, since a wave may
  // touch zero on its way.
  constexpr std::size_t silence = rate * channels / 100;  // 10 ms
  constexpr double heard = 0.003;
  int found = 0;
  for (std::size_t i = 0; i < samples.size(); ++i) {
    if (samples[i] != 0) continue;
    const std::size_t from = i;
    while (i < samples.size() && samples[i] == 0) ++i;
    if (i - from < silence) continue;
    // Compares the sample one frame before the silence, which is of the same channel as its first
    // zero. A gap can count twice, once for the sound cut off before it and once for the one that
    // starts abruptly after it.
    found += from >= channels && std::abs(samples[from - channels]) > heard;
    found += i < samples.size() && std::abs(samples[i]) > heard;
  }
  return found;
}

// ---- The moments

class Listener {
 public:
  explicit Listener(Player& player) : player_(player) {
    // The driver and its file must be set before the login starts the phone with its sound.
    setenv("SDL_AUDIODRIVER", "disk", 1);
    setenv("SDL_DISKAUDIOFILE", file_.c_str(), 1);
    player.phone_options.sound = true;
    player.phone_options.output = EngineOptions::offscreen;
    player.log_in(server::far_along);
    player.phone->draws_every_frame = false;
    std::printf("%-28s %8s %8s %8s\n", "", "LUFS", "peak dB", "clicks");
  }
  ~Listener() { std::filesystem::remove(file_); }

  void hear(const std::string& name, float seconds) {
    // The lambda keeps its own countdown, one frame less at each call, so 8 seconds take about 400
    // frames.
    hear(name, [&, left = seconds]() mutable { return (left -= frame) < 0; });
  }
  void hear(const std::string& name, const std::function<bool()>& is_over) {
    // The file grows through all moments, so the size now marks where this one begins.
    const auto began = std::filesystem::file_size(file_);
    for (auto next = std::chrono::steady_clock::now(); !is_over(); std::this_thread::sleep_until(next)) {
      player_.phone->frame(frame);
      // The next time is counted from the last planned one, so a slow frame does not delay all
      // that follow.
      next += std::chrono::milliseconds(int(frame * 1000));
    }
    std::ifstream file(file_, std::ios::binary);
    file.seekg(std::streamoff(began));
    const std::string bytes(std::istreambuf_iterator<char>(file), {});
    Samples samples(bytes.size() / 2);
    // The low byte comes first and is made unsigned, or its sign would spill over the high byte.
    // The bytes 00 80 give -32768, hence -1.0.
    for (std::size_t i = 0; i < samples.size(); ++i)
      samples[i] = std::int16_t(std::uint8_t(bytes[2 * i]) | bytes[2 * i + 1] << 8) / 32768.0;
    std::printf("%-28s %8.1f %8.1f %8d\n", name.c_str(), loudness(samples), peak(samples), clicks(samples));
  }

 private:
  static constexpr float frame = 0.02f;
  Player& player_;
  const std::string file_ = (std::filesystem::temp_directory_path() / "racing_heard.raw").string();
};

void listen(benchmark::State& state) {
  for (auto _ : state) {
    Player player;
    Listener listener(player);
    listener.hear("the stable", 8);
    const Stop& reveal = stop_named("NewHorses");
    approach(player, reveal);
    reveal.way(player);
    listener.hear("new horses", 8);
    leave(player, reveal);
    player.tap(PubF::ButBack);
    listener.hear("back to the stable", 6);
    const Stop& race = stop_named("PlayGround_HK_SaiTin");
    approach(player, race);
    race.enter(player);
    using namespace RunV;
    // The places are in hundredths of the unit of gRacDistance. The leader is looked up anew at
    // each frame, as the lead may change.
    const auto leader_past = [](float place) { return [=] { return gRacRunHor[gRacRunSortHor[1]] >= place; }; };
    listener.hear("the gate and the start", leader_past(10000));
    listener.hear("the back straight", leader_past(gRacRunDistance[4] - 5000));
    listener.hear("the home straight", leader_past(gRacDistance * 100));
    listener.hear("past the post", 6);
  }
}
BENCHMARK(listen)->Name("Sound/moments")->Iterations(1)->Unit(benchmark::kSecond);

}  // namespace
